/** What a ruleset's numbers mean. They come from the backend, so any of them can lack a row. */

import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import { CycleSettings } from '#hos_rules/cycle_constants.ts';
import { restartHoursOf, restartOptionInForce } from '#hos_rules/cycle_restart.ts';
import { RESTBREAK_MODIFIERS } from '#hos_rules/rest_break_constants.ts';
import type {
  AppCycleSetting,
  AppDailyOffDutySetting,
  AppRestbreakSetting,
} from '#hos_rules/rule_setting_constants.ts';
import {
  cycleSetting,
  DAILY_OFF_DUTY_SETTINGS,
  RESTBREAK_SETTINGS,
  SHIFT_CYCLE_OPTIONS,
} from '#hos_rules/rule_setting_constants.ts';
import { US_SHORT_HAUL_SHIFTS, UsShortHaulRulesetTypeEnum } from '#hos_rules/short_haul_constants.ts';

type Ruleset = Partial<HosRuleset>;
type RestbreakInForce = Pick<AppRestbreakSetting, 'enabled'> & Partial<AppRestbreakSetting>;

export function getDailyOffDutySettings({ dailyOffDuty }: Ruleset): AppDailyOffDutySetting | undefined {
  return rowOf(DAILY_OFF_DUTY_SETTINGS, dailyOffDuty);
}

/** For a ruleset without a rest break this says only that it has none. */
export function getRestbreakSettings({ restbreak, restbreakModifiers = [] }: Ruleset): RestbreakInForce {
  const settings = rowOf(RESTBREAK_SETTINGS, restbreak) ?? { enabled: false };
  const isSwitchedOff =
    restbreakModifiers.includes(RESTBREAK_MODIFIERS.NONE) && !restbreakModifiers.includes(RESTBREAK_MODIFIERS.HAZMAT);
  return isSwitchedOff ? { ...settings, enabled: false } : settings;
}

/** With the rest that restarts the cycle under this ruleset: 0 hours where none does. */
export function getCycleSettings({
  cycle,
  shift,
  restart,
  cycleRestart = restart,
}: Ruleset & { readonly cycleRestart?: number }): AppCycleSetting | undefined {
  const row = cycle === undefined ? undefined : CycleSettings[cycle];
  return row && { ...cycleSetting(row), minOffHours: restartHoursOf(row, restartOptionInForce(shift, cycleRestart)) };
}

/** The number of the ruleset option that pairs the two. */
export function getShiftCycle(cycle: number, shift: number): number | undefined {
  const option = Object.entries(SHIFT_CYCLE_OPTIONS).find(([, row]) => row.cycle === cycle && row.shift === shift);
  return option && Number(option[0]);
}

export function rulesetIsDefaultForGroup(ruleset: Ruleset | null | undefined): boolean {
  return Boolean(ruleset) && ruleset?.boundingUsState === '' && !ruleset.driverId && !isShortHaulRuleset(ruleset);
}

export function isShortHaulRuleset(ruleset: Ruleset | null | undefined): boolean {
  const type = ruleset?.usShortHaulRulesetType;
  return type != null && type !== UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_NONE;
}

export function isShortHaulShift(shift: number): boolean {
  return US_SHORT_HAUL_SHIFTS.has(shift);
}

export function isPerDriverRuleset({ driverId }: Ruleset): boolean {
  return Boolean(driverId);
}

/** Cycles below 100 are the federal ones. */
export function isDefaultPerDriverRuleset(ruleset: Ruleset): boolean {
  return isPerDriverRuleset(ruleset) && ruleset.cycle !== undefined && ruleset.cycle < 100;
}

/** What the settings page says of a short-haul shift, in place of the ruleset option's label. */
export function usShortHaulActiveRulesetDescription(shift: number): string | undefined {
  return US_SHORT_HAUL_SHIFTS.get(shift);
}

/** A deep copy: the tables are shared. */
function rowOf<Row>(table: Readonly<Record<number, Row>>, key: number | null | undefined): Row | undefined {
  return key == null ? undefined : structuredClone(table[key]);
}
