import { createSelector, EMPTY_ARRAY } from '#core/selectors.ts';
import { selectDriverAllFeatures, selectDriverUseRuleRangesV1 } from '#driver/features/driver_features_selectors.ts';
import { sortDriverHosExemptionClaimEvents } from '#driver/hos/exemptions/exemption_claims.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos/state/driver_hos_eld_selectors.ts';
import type { ExemptionClaimEvent } from '#driver/hos/state/driver_hos_eld_types.ts';
import { selectDriverHosSettingsCanadaHosEnabled } from '#driver/hos/state/driver_hos_settings_selectors.ts';
import type { EngineFlags } from '#hos_engine/hos_engine_types.ts';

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
  (features, usesRuleRangesV1, isCanadaHosEnabled, isRestEveryNDaysEnabled): EngineFlags => ({
    SubOneMinuteSegmentFilterDisabled: features.hasSubOneMinuteSegmentFilterDisabled,
    DailyOffDutyRuleEnabled: isCanadaHosEnabled,
    UseRuleRangesV1: Boolean(usesRuleRangesV1),
    ShouldDeprecateRuleRangesLegacy: features.shouldDeprecateRuleRangesLegacy,
    USShortHaulEnabled: features.hasUsShortHaulEnabled,
    USShortHaulAutoRerunEnabled: features.hasUsShortHaulAutoRerunEnabled,
    MobileIndependentDriveShiftClocks: features.hasIndependentDriveShiftClocks,
    CanadaHOSHistoricRulesetsEnabled: features.hasCanadaHOSHistoricRulesetsEnabled,
    ShowDriverHosLogCycle: features.hasShowDriverHosLogCycle,
    HasReturnToIntrastateAfterCycleResetEnabled: features.hasReturnToIntrastateAfterCycleResetEnabled,
    DriverCanOnlyClaimBigDayExemptionOncePerCycle: features.hasDriverCanOnlyClaimBigDayExemptionOncePerCycleEnabled,
    ShiftBasedBigDayExemption: features.hasShiftBasedBigDayExemptionEnabled,
    CaliforniaMealbreakEnabled: features.hasCaliforniaMealbreakRestbreakEnabled,
    CanadaCycle2RuleEnabled: features.hasCanadaCycle2Rule,
    Canada24HourBreakEnabled: isRestEveryNDaysEnabled,
    SplitSleeperRulesEngineEnabled: features.hasSplitSleeperRulesEngineEnabled,
    AddNonCoreHoursToDailyNonResetHoursEnabled: features.hasAddNonCoreHoursToDailyNonResetHoursEnabled,
  }),
);

export const selectDriverHosExemptionClaimEventsForViewingDriver = createSelector(
  'selectDriverHosExemptionClaimEventsForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState): readonly ExemptionClaimEvent[] =>
    driverState?.exemptionClaimEvents.length
      ? sortDriverHosExemptionClaimEvents(driverState.exemptionClaimEvents)
      : EMPTY_ARRAY,
);
