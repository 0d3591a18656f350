/*
 * Combines facts about the firm and the driver into the conditions for two optional parts of the
 * settings page. Both need the hours feature and a driver who is not exempt, but they differ in
 * whose locale counts.
 */
import { selectDriverLocale } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import {
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasHosFeatureEnabled,
  selectDriverOrgInEldLocale,
} from '#driver/organization/driver_organization_selectors.ts';

export const selectDriverShowsHosSettingsRow = createSelector(
  'selectDriverShowsHosSettingsRow',
  selectDriverOrgHasHosFeatureEnabled,
  selectDriverOrgInEldLocale,
  selectDriverIsEldExempt,
  (hasHosFeature, isInEldLocale, isExempt) => Boolean(hasHosFeature) && isInEldLocale && !isExempt,
);

/**
 * Checks the driver's own locale, not the firm's: a driver with the locale id 'ca' gets false here
 * but can still see the hours row. A missing locale gives false too.
 */
export const selectDriverShowsAutoOpenSwitches = createSelector(
  'selectDriverShowsAutoOpenSwitches',
  selectDriverOrgHasHosFeatureEnabled,
  selectDriverOrgHasHosEnabled,
  selectDriverLocale,
  selectDriverIsEldExempt,
  (hasHosFeature, hasUsHos, locale, isExempt) => Boolean(hasHosFeature && hasUsHos) && locale?.id === 'us' && !isExempt,
);
