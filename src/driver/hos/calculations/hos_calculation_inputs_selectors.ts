import { createSelector, EMPTY_ARRAY } from '#core/selectors.ts';
import { selectDriverAllFeatures, selectDriverUseRuleRangesV1 } from '#driver/features/driver_features_selectors.ts';
import { makeEngineFlags } from '#driver/hos/calculations/hos_calculation_inputs.ts';
import { sortDriverHosExemptionClaimEvents } from '#driver/hos/exemptions/exemption_claims.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos/state/driver_hos_eld_selectors.ts';
import type { ExemptionClaimEvent } from '#driver/hos/state/driver_hos_eld_types.ts';
import { selectDriverHosSettingsCanadaHosEnabled } from '#driver/hos/state/driver_hos_settings_selectors.ts';

/** Canada asks for a rest of 24 hours every 14 days. */
export const selectDriverHosRestbreakEveryNDaysEnabled = createSelector(
  'selectDriverHosRestbreakEveryNDaysEnabled',
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverAllFeatures,
  selectDriverHosCurrentlyInCanada,
  (isCanadaHosEnabled, { hasCanada24HourRuleEnabled }, isInCanada) =>
    isCanadaHosEnabled && hasCanada24HourRuleEnabled && isInCanada,
);

export const selectDriverHosFeatureFlags = createSelector(
  'selectDriverHosFeatureFlags',
  selectDriverAllFeatures,
  selectDriverUseRuleRangesV1,
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverHosRestbreakEveryNDaysEnabled,
  makeEngineFlags,
);

export const selectDriverHosExemptionClaimEventsForViewingDriver = createSelector(
  'selectDriverHosExemptionClaimEventsForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState): readonly ExemptionClaimEvent[] =>
    driverState?.exemptionClaimEvents.length
      ? sortDriverHosExemptionClaimEvents(driverState.exemptionClaimEvents)
      : EMPTY_ARRAY,
);
