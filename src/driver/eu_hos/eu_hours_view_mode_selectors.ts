/*
 * Works out, from the driver's card number, a feature flag and the organization's settings, where
 * a driver's EU hours come from, and what the app shows because of it. The card and the flag
 * decide whether the live tachograph can be shown. That answer and the organization's sources give
 * the view mode, or null for no mode. The tile and the destination of the home page row both read
 * the mode instead of the sources, so a change to the mode's rules reaches them too.
 */
import { selectDriverCurrentDriver } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { EuHosSource, ViewMode } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import {
  selectDriverOrganizationState,
  selectDriverOrgHasEuHosEnabled,
  selectDriverOrgHasHosEnabled,
} from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverHasEUHoursLiveTacho } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

const SHORTEST_CARD_NUMBER = 14;
const LONGEST_CARD_NUMBER = 16;

export const selectDriverShouldSeeLiveTachograph = createSelector(
  'selectDriverShouldSeeLiveTachograph',
  selectDriverCurrentDriver,
  selectDriverHasEUHoursLiveTacho,
  (driver, hasFlag) => {
    // A missing driver or card number counts as length 0, which fails the lower bound.
    const length = driver?.tachographCardNumber?.length ?? 0;
    return hasFlag && length >= SHORTEST_CARD_NUMBER && length <= LONGEST_CARD_NUMBER;
  },
);

export const selectDriverEuHoursViewMode = createSelector(
  'selectDriverEuHoursViewMode',
  selectDriverOrganizationState,
  selectDriverShouldSeeLiveTachograph,
  (org, hasLiveTachograph): ViewMode | null => {
    if (!org) return null;
    const sources = org.euHosSettings?.sources ?? [];
    // The phone is looked for first, so a list with both Mobile and AllTachograph gives one of the
    // two phone modes and never the tachograph alone.
    if (sources.includes(EuHosSource.Mobile)) return hasLiveTachograph ? ViewMode.EuHosTacho : ViewMode.EuHosOnly;
    // An empty or absent list counts as reading the tachograph, so an organization without these
    // settings still gets that mode if the driver can see the live tachograph.
    const readsTachograph = sources.length === 0 || sources.includes(EuHosSource.AllTachograph);
    return hasLiveTachograph && readsTachograph ? ViewMode.EuTachoOnly : null;
  },
);

export const selectDriverShouldSeeEuHoursTile = createSelector(
  'selectDriverShouldSeeEuHoursTile',
  selectDriverEuHoursViewMode,
  (mode) => mode === ViewMode.EuTachoOnly || mode === ViewMode.EuHosTacho,
);

/** The home page has the row only where there are no US logs. It leads to the choice where the phone sets statuses. */
export const selectDriverHomePageEuStatusDestination = createSelector(
  'selectDriverHomePageEuStatusDestination',
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasEuHosEnabled,
  selectDriverEuHoursViewMode,
  (hasUsHours, hasEuHours, mode) => {
    if (hasUsHours || !hasEuHours) return undefined;
    // A null mode leads to the hours page, as the tachograph alone does.
    return mode && mode !== ViewMode.EuTachoOnly ? KorvaneDriverPaths.euHosStatusChange : KorvaneDriverPaths.euHours;
  },
);
