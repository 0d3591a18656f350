/*
 * Derives what the hours calculations need from the store: the engine's flags, and the exemption
 * claims of the driver being viewed. The rest rule's result is itself one of the inputs of the
 * flags. The claims start from the downloaded events, take in the unconfirmed changes one after
 * another, and are then narrowed to one driver and sorted.
 */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { makeEngineFlags } from '#driver/hos/calculations/hos_calculation_inputs.ts';
import { selectDriverHosUnconfirmedChanges } from '#driver/hos/download/unconfirmed_changes_selectors.ts';
import { sortDriverHosExemptionClaimEvents, withClaimChange } from '#driver/hos/exemptions/exemption_claims.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { ExemptionClaimEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverHosSettingsCanadaHosEnabled } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectDriverAllFeatures,
  selectDriverUseRuleRangesV1,
} from '#frame/feature_flags/driver_features_selectors.ts';

/** Canada asks for a rest of 24 hours every 14 days. */
export const selectDriverHosRestbreakEveryNDaysEnabled = createSelector(
  'selectDriverHosRestbreakEveryNDaysEnabled',
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverAllFeatures,
  selectDriverHosCurrentlyInCanada,
  (isCanadaHosEnabled, { hasCanada24HourRuleEnabled }, isInCanada) =>
    isCanadaHosEnabled && hasCanada24HourRuleEnabled && isInCanada,
);

/**
 * The results of the four selectors reach makeEngineFlags as its arguments by position, so their
 * order here must match its parameters.
 */
export const selectDriverHosFeatureFlags = createSelector(
  'selectDriverHosFeatureFlags',
  selectDriverAllFeatures,
  selectDriverUseRuleRangesV1,
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverHosRestbreakEveryNDaysEnabled,
  makeEngineFlags,
);

/**
 * The claims as the driver has left them: one counts from the moment he makes it, and one that he has withdrawn counts
 * no more, whether or not the backend knows it yet.
 */
export const selectDriverHosExemptionClaimEventsForViewingDriver = createSelector(
  'selectDriverHosExemptionClaimEventsForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  selectDriverHosUnconfirmedChanges,
  (driverState, changes): readonly ExemptionClaimEvent[] => {
    // Without a downloaded state there is no driver to filter by, so unconfirmed changes alone
    // yield no claims.
    if (!driverState) return EMPTY_ARRAY;
    const { driverId, exemptionClaimEvents } = driverState;
    // Each change is applied to the outcome of the one before it, so the order of the changes
    // counts. With no changes the downloaded events pass through as they are.
    const claims = changes.reduce<readonly ExemptionClaimEvent[]>(withClaimChange, exemptionClaimEvents);
    // The filter comes after the changes, so a claim that a change adds for another driver is
    // dropped too. It makes a new array on every run, hence the comparison by value below.
    return sortDriverHosExemptionClaimEvents(claims.filter((claim) => claim.driverId === driverId));
  },
  { outputsAreEqual: deepEquals },
);
