/** What the hours pages need to know of the driver himself. */

import { selectDriverCurrentDriver } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import {
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasHosFeatureEnabled,
} from '#driver/organization/driver_organization_selectors.ts';

export const selectDriverIsEldExempt = createSelector(
  'selectDriverIsEldExempt',
  selectDriverCurrentDriver,
  (driver) => driver?.eldExempt === true,
);

/** The driver keeps no log: he is exempt, or his organization has no hours of service, as far as is known. */
export const selectDriverIsEffectivelyEldExempt = createSelector(
  'selectDriverIsEffectivelyEldExempt',
  selectDriverOrgHasHosFeatureEnabled,
  selectDriverOrgHasHosEnabled,
  selectDriverIsEldExempt,
  (hasHosFeature, hasHos, isEldExempt) => !hasHosFeature || !hasHos || Boolean(isEldExempt),
);

export const selectDriverAssignmentsShouldShowShippingIds = createSelector(
  'selectDriverAssignmentsShouldShowShippingIds',
  selectDriverOrgHasHosEnabled,
  selectDriverIsEldExempt,
  (hasHos, isEldExempt) => Boolean(hasHos) && !isEldExempt,
);
