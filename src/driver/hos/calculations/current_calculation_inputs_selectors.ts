/** The viewed driver's records, ready for the hours engine. */

import { selectDriverGroupId } from '#accounts/driver_auth_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { driverHosEldCalculations } from '#driver/hos/calculations/hos_calculation_inputs.ts';
import {
  selectDriverHosExemptionClaimEventsForViewingDriver,
  selectDriverHosFeatureFlags,
} from '#driver/hos/calculations/hos_calculation_inputs_selectors.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosPersistedHosChartsForEldCalculations } from '#driver/hos/charts/persisted_charts_selectors.ts';
import { selectDriverHosCodriversRecordsForSelectedChartDate } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosShiftsWithExemptionViolationMetadataForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosNumFetchedHosChartDaysForEldCalculations } from '#driver/hos/days/chart_day_count_selectors.ts';
import {
  selectDriverHosQueryWindowEndMsWithMinutesPrecision,
  selectDriverHosQueryWindowEndMsWithSecondsPrecision,
} from '#driver/hos/days/query_window_selectors.ts';
import { selectDriverHosLogsWithPlaces } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import {
  selectDriverHosActiveRuleset,
  selectDriverHosActiveRulesetWithMinutePrecision,
} from '#driver/hos/rules/active_ruleset_selectors.ts';
import { selectDriverHosRulesets } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverHosEldSettingsForViewingDriver,
  selectDriverHosSettingsTimezone,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCodriverRecordsWithTeamOnPhone } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalNowMsWithSecondsPrecision,
} from '#frame/clocks/heartbeat_selectors.ts';

/** What a run calculates with. New every second: for commands, never for a screen. */
export const selectDriverHosEldCalculationsHosInputs = createSelector(
  'selectDriverHosEldCalculationsHosInputs',
  selectDriverGroupId,
  selectDriverHosRulesets,
  selectDriverHosSettingsTimezone,
  selectDriverHosNumFetchedHosChartDaysForEldCalculations,
  selectGlobalNowMsWithSecondsPrecision,
  selectDriverHosQueryWindowEndMsWithSecondsPrecision,
  selectDriverHosFeatureFlags,
  selectDriverHosExemptionClaimEventsForViewingDriver,
  selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver,
  selectDriverCodriverRecordsWithTeamOnPhone,
  selectDriverHosPersistedHosChartsForEldCalculations,
  selectDriverHosLogsWithPlaces,
  selectDriverHosEldSettingsForViewingDriver,
  selectDriverHosActiveRuleset,
  driverHosEldCalculations,
);

/** With the selected day and its shifts, for asking which exemptions can be claimed there. */
export const selectDriverHosEldCalculationsHosInputsWithMinutePrecision = createSelector(
  'selectDriverHosEldCalculationsHosInputsWithMinutePrecision',
  selectDriverGroupId,
  selectDriverHosRulesets,
  selectDriverHosSettingsTimezone,
  selectDriverHosNumFetchedHosChartDaysForEldCalculations,
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverHosQueryWindowEndMsWithMinutesPrecision,
  selectDriverHosFeatureFlags,
  selectDriverHosExemptionClaimEventsForViewingDriver,
  selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver,
  selectDriverHosCodriversRecordsForSelectedChartDate,
  selectDriverHosPersistedHosChartsForEldCalculations,
  selectDriverHosLogsWithPlaces,
  selectDriverHosEldSettingsForViewingDriver,
  selectDriverHosActiveRulesetWithMinutePrecision,
  selectDriverHosShiftsWithExemptionViolationMetadataForSelectedChart,
  selectDriverHosChartDetailForSelectedChartDate,
  driverHosEldCalculations,
);
