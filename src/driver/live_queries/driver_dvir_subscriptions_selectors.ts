import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverDvirDesiredPrevDvirCount } from '#driver/dvirs/form/dvir_form_selectors.ts';
import type { DvirRecord } from '#driver/dvirs/model/dvir_report_types.ts';
import { selectDriverDvirList } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { createSubscriptionSelector } from '#driver/live_queries/subscription_selectors.ts';
import {
  selectDriverSignedInTrailerIds,
  selectDriverSignedInTrailerNames,
} from '#driver/trailers/driver_trailers_selectors.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';

export const selectDriverDvirsSubscription = createSubscriptionSelector(
  'selectDriverDvirsSubscription',
  selectDriverOrgId,
  (state: RootState) => selectDriverCurrentVehicle(state)?.id,
  selectDriverSignedInTrailerNames,
  selectDriverDvirDesiredPrevDvirCount,
  (orgId, vehicleId, trailerNames, limit) =>
    orgId && vehicleId
      ? makeSubscription(queries.DriverDvirList, { vehicleId, trailerNames, limit, orgId })
      : undefined,
);

/**
 * Also the trailers that the driver dropped after signing their reports: only a download can tell that these have
 * arrived, and that the next driver has found the trailer safe.
 */
const selectListedTrailerIds = createSelector(
  'selectDriverDvirListedTrailerIds',
  selectDriverSignedInTrailerIds,
  selectDriverDvirList,
  selectDriverCurrentDriverId,
  (signedInIds, lists, driverId): readonly number[] => {
    const isOwn = ({ id, authorDriverId }: DvirRecord) => id === 0 || authorDriverId === driverId;
    const reported = (lists?.organization?.trailers ?? []).filter(({ dvirs }) => dvirs.some(isOwn));
    return [...new Set([...signedInIds, ...reported.map(({ id }) => id)])];
  },
  { outputsAreEqual: deepEquals },
);

export const selectDriverTrailerDvirsSubscription = createSubscriptionSelector(
  'selectDriverTrailerDvirsSubscription',
  selectDriverOrgId,
  selectListedTrailerIds,
  selectDriverDvirDesiredPrevDvirCount,
  (orgId, trailerIds, limit) =>
    orgId && trailerIds.length > 0
      ? makeSubscription(queries.BrixDriverTrailerDvirList, { trailerIds, limit, orgId })
      : undefined,
);
