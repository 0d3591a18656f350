/** How the active ruleset reads on the screens. The labels are the law's own words, in every language. */
import { createSelector, EMPTY_OBJECT } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { selectDriverHosEldCurrentStateSummaryForCurrentDriver } from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import { selectDriverHosCycleSettingLabelForSelectedChartDate } from '#driver/hos/charts/selected_chart_selectors.ts';
import {
  selectDriverHosActiveRuleset,
  selectDriverHosActiveRulesetCycleSettings,
} from '#driver/hos/rules/active_ruleset_selectors.ts';
import { getShiftCycle, usShortHaulActiveRulesetDescription } from '#driver/hos/rules/ruleset_settings.ts';
import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverHasShowDriverHosLogCycle } from '#frame/feature_flags/driver_features_selectors.ts';
import { restartOptionInForce } from '#hos_rules/cycle_restart.ts';
import { RESTBREAK, RESTBREAK_MODIFIERS, RESTBREAK_OPTIONS } from '#hos_rules/rest_break_constants.ts';
import { CYCLE_RESTART_OPTIONS, SHIFT_CYCLE_OPTIONS } from '#hos_rules/rule_setting_constants.ts';
import { TimeRemaining } from '#localization/time_remaining.ts';

/**
 * An unknown cycle code gives an empty text, just as a missing ruleset does.
 */
export const selectDriverHosActiveRulesetCycleDescription = createSelector(
  'selectDriverHosActiveRulesetCycleDescription',
  selectDriverHosActiveRulesetCycleSettings,
  (cycle) => cycle?.label ?? '',
);

/**
 * With the feature on, the label belongs to the day selected in the chart; otherwise each day
 * shows the cycle that is active now.
 */
export const selectDriverHosRulesetForChartDay = createSelector(
  'selectDriverHosRulesetForChartDay',
  selectDriverHasShowDriverHosLogCycle,
  selectDriverHosCycleSettingLabelForSelectedChartDate,
  selectDriverHosActiveRulesetCycleDescription,
  (showsCycleOfDay, labelOfDay, activeLabel) => (showsCycleOfDay ? labelOfDay : activeLabel),
);

export const selectDriverHosActiveShiftCycleDescription = createSelector(
  'selectDriverHosActiveShiftCycleDescription',
  selectDriverHosActiveRuleset,
  (ruleset) => {
    if (!ruleset) return '';
    // The pair of codes may have no option in the tables: cycle 2 with shift 1 gives option 1,
    // cycle 200 with shift 1 gives undefined.
    const option = getShiftCycle(ruleset.cycle, ruleset.shift);
    // A short-haul shift has a label of its own that depends on the shift alone, so it is tried
    // before the label of the pair.
    return (
      usShortHaulActiveRulesetDescription(ruleset.shift) ?? (option ? (SHIFT_CYCLE_OPTIONS[option]?.label ?? '') : '')
    );
  },
);

/**
 * The restart code is not looked up directly: restartOptionInForce settles it together with the
 * shift first.
 */
export const selectDriverHosActiveRulesetCycleRestartDescription = createSelector(
  'selectDriverHosActiveRulesetCycleRestartDescription',
  selectDriverHosActiveRuleset,
  (ruleset) => (ruleset && CYCLE_RESTART_OPTIONS[restartOptionInForce(ruleset.shift, ruleset.restart)]?.label) ?? '',
);

/**
 * Goes through restbreakInForce because modifiers can override the ruleset's restbreak code.
 */
export const selectDriverHosActiveRulesetRestBreakDescription = createSelector(
  'selectDriverHosActiveRulesetRestBreakDescription',
  selectDriverHosActiveRuleset,
  (ruleset) => (ruleset && RESTBREAK_OPTIONS[restbreakInForce(ruleset)]?.label) ?? '',
);

export const selectDriverHosCycleDurationUsedDescriptionVariables = createSelector(
  'selectDriverHosCycleDurationUsedDescriptionVariables',
  selectDriverHosActiveRulesetCycleSettings,
  selectDriverHosEldCurrentStateSummaryForCurrentDriver,
  (cycle, summary): { readonly cycleTakenHours?: number; readonly maxOnHours?: number } => {
    // Both the maximum and the engine's remainder are needed; without either, the shared empty
    // object leaves the variables out.
    if (!cycle || !summary) return EMPTY_OBJECT;
    // The engine reports what is left, so the time taken is the maximum less that: 70 h - 45 h 31
    // min = 24 h 29 min.
    const takenMs = cycle.maxOnHours * MILLISECONDS_IN_HOUR - summary.CycleRemainingMs;
    // Rounds to the nearest hour, so 24 h 29 min reads as 24 and 24 h 31 min as 25.
    return { cycleTakenHours: Math.round(takenMs / MILLISECONDS_IN_HOUR), maxOnHours: cycle.maxOnHours };
  },
  { outputsAreEqual: shallowEqual },
);

export const selectDriverHosCycleAvailableTomorrowDescriptionVariables = createSelector(
  'selectDriverHosCycleAvailableTomorrowDescriptionVariables',
  selectDriverHosActiveRulesetCycleSettings,
  selectDriverHosEldCurrentStateSummaryForCurrentDriver,
  (cycle, summary): { readonly hoursAvailTomorrow?: string } => {
    if (!cycle || !summary) return EMPTY_OBJECT;
    // TimeRemaining keeps a negative value from showing: -5 ms reads as 0:00, while 10.5 hours
    // read as 10:30.
    const available = new TimeRemaining(summary.CycleTomorrowMs, cycle.maxOnHours * MILLISECONDS_IN_HOUR);
    // A new object arises at each computation, so the shallow comparison below keeps the old one
    // while the text is the same.
    return { hoursAvailTomorrow: available.toString() };
  },
  { outputsAreEqual: shallowEqual },
);

/**
 * Gives the code whose label is shown, with the modifiers going before the ruleset's own
 * restbreak.
 */
function restbreakInForce({ restbreak, restbreakModifiers }: HosRuleset): number {
  // Has to be tested before NONE: a ruleset that carries both modifiers still requires the break.
  if (restbreakModifiers.includes(RESTBREAK_MODIFIERS.HAZMAT)) return RESTBREAK.HAZMAT;
  return restbreakModifiers.includes(RESTBREAK_MODIFIERS.NONE) ? RESTBREAK.NONE : restbreak;
}
