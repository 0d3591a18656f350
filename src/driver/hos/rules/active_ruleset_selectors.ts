/** The ruleset that governs where the driver is, as the last calculation found, and what it allows. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { shiftSettingForShiftTypeAndTimeMs } from '#driver/eld_engine/eld_engine_facade.ts';
import { selectDriverBorderCheckEnabled } from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { selectDriverHosEldCurrentStateSummaryForCurrentDriver } from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import {
  selectDriverHosQueryWindowEndMsWithMinutesPrecision,
  selectDriverHosQueryWindowEndMsWithSecondsPrecision,
} from '#driver/hos/days/query_window_selectors.ts';
import { driverRulesetForTimeMs } from '#driver/hos/geo/current_place.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverBoundingStateSettingsMap } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { getCycleSettings, getDailyOffDutySettings } from '#driver/hos/rules/ruleset_settings.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import type { HosCurrentStateSummary } from '#hos_engine/hos_engine_types.ts';
import { MAX_CYCLE_DAYS_CANADA, MAX_CYCLE_DAYS_UNITED_STATES } from '#hos_rules/cycle_constants.ts';
import type { AppShiftSetting } from '#hos_rules/rule_setting_constants.ts';
import { shiftSettingFromRivudiShiftSetting } from '#hos_rules/rule_setting_constants.ts';
import { ShiftSettings } from '#hos_rules/shift_constants.ts';

/**
 * The shared empty array keeps the reference stable while there is no summary, so the selectors
 * built on it need not compute again.
 */
export const selectDriverHosSummaryRuleRanges = createSelector(
  'selectDriverHosSummaryRuleRanges',
  selectDriverHosEldCurrentStateSummaryForCurrentDriver,
  (summary): HosCurrentStateSummary['RuleRanges'] => summary?.RuleRanges ?? EMPTY_ARRAY,
);

/** At the end of the logs that are shown: now, unless the driver reads older ones. */
export const selectDriverHosActiveRuleset = createSelector(
  'selectDriverHosActiveRuleset',
  selectDriverHosSummaryRuleRanges,
  selectDriverBoundingStateSettingsMap,
  selectDriverHosQueryWindowEndMsWithSecondsPrecision,
  (ranges, rulesets, timeMs) => driverRulesetForTimeMs(ranges, rulesets, timeMs),
  { outputsAreEqual: deepEquals },
);

/**
 * The same lookup as above, but its time input moves by the minute, not the second, so it runs
 * less often. It suits readers that need not notice a change of rules to the second.
 */
export const selectDriverHosActiveRulesetWithMinutePrecision = createSelector(
  'selectDriverHosActiveRulesetWithMinutePrecision',
  selectDriverHosSummaryRuleRanges,
  selectDriverBoundingStateSettingsMap,
  selectDriverHosQueryWindowEndMsWithMinutesPrecision,
  (ranges, rulesets, timeMs) => driverRulesetForTimeMs(ranges, rulesets, timeMs),
  { outputsAreEqual: deepEquals },
);

/**
 * Undefined without a ruleset, and also when its cycle code is not in the tables; readers have to
 * handle both.
 */
export const selectDriverHosActiveRulesetCycleSettings = createSelector(
  'selectDriverHosActiveRulesetCycleSettings',
  selectDriverHosActiveRuleset,
  (ruleset) => ruleset && getCycleSettings(ruleset),
);

/**
 * Built on the ruleset that is in force at the end of the shown logs, so the settings change with
 * it when the driver moves into another jurisdiction.
 */
export const selectDriverHosActiveRulesetDailyOffDutySettings = createSelector(
  'selectDriverHosActiveRulesetDailyOffDutySettings',
  selectDriverHosActiveRuleset,
  (ruleset) => ruleset && getDailyOffDutySettings(ruleset),
);

/** The engine knows when the law changed a limit; where it gives no answer, the rule table stands in. */
export const selectDriverHosActiveRulesetShiftSettings = createSelector(
  'selectDriverHosActiveRulesetShiftSettings',
  selectDriverHosActiveRuleset,
  selectGlobalNowMsWithMinutesPrecision,
  (ruleset, nowMs): AppShiftSetting | undefined => {
    // Without a ruleset there is no shift code to ask the engine about.
    if (!ruleset) return undefined;
    // The limit is looked up for the present time, while the ruleset itself is the one at the end
    // of the shown logs. The table is used just where the engine returns null or undefined.
    const setting = shiftSettingForShiftTypeAndTimeMs(ruleset.shift, nowMs) ?? ShiftSettings[ruleset.shift];
    // A shift code that neither source knows leaves the setting undefined, and it must not reach
    // the conversion.
    return setting && shiftSettingFromRivudiShiftSetting(setting);
  },
  { outputsAreEqual: shallowEqual },
);

/** A border check previews rules that are not the driver's own, so it counts the longest cycle of its country. */
export const selectDriverHosMaxCycleDays = createSelector(
  'selectDriverHosMaxCycleDays',
  selectDriverHosActiveRulesetCycleSettings,
  selectDriverBorderCheckEnabled,
  selectDriverHosCurrentlyInCanada,
  (cycle, isBorderCheckEnabled, isInCanada) => {
    // A cycle of 7 days counts as 7 while no border check runs. An unknown cycle takes the other
    // path even then, so the result is a number in either case.
    if (cycle && !isBorderCheckEnabled) return cycle.maxDays;
    // Here the country decides alone: with a cycle of 7 days of his own, a driver who checks the
    // rules of the United States gets 8 and one who checks those of Canada 14.
    return isInCanada ? MAX_CYCLE_DAYS_CANADA : MAX_CYCLE_DAYS_UNITED_STATES;
  },
);
