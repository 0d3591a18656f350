/** What a ruleset's numbers mean. They come from the backend, so any of them can lack a row. */

import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import { RESTBREAK_MODIFIER_SETTINGS, RESTBREAK_MODIFIERS } from '#hos_rules/rest_break_constants.ts';
import type {
  AppCycleSetting,
  AppDailyOffDutySetting,
  AppRestbreakSetting,
  AppShiftSetting,
} from '#hos_rules/rule_setting_constants.ts';
import {
  CYCLE_RESTART_OPTIONS,
  CYCLE_SETTINGS,
  DAILY_OFF_DUTY_SETTINGS,
  RESTBREAK_SETTINGS,
  SHIFT_CYCLE_OPTIONS,
  SHIFT_SETTINGS,
} from '#hos_rules/rule_setting_constants.ts';
import { US_SHORT_HAUL_SHIFTS, UsShortHaulRulesetTypeEnum } from '#hos_rules/short_haul_constants.ts';

type Ruleset = Partial<HosRuleset>;

export function getShiftSettings({ shift }: Ruleset): AppShiftSetting | undefined {
  return rowOf(SHIFT_SETTINGS, shift);
}

export function getDailyOffDutySettings({ dailyOffDuty }: Ruleset): AppDailyOffDutySetting | undefined {
  return rowOf(DAILY_OFF_DUTY_SETTINGS, dailyOffDuty);
}

/** A ruleset without a rest break has settings that hold an empty label alone. */
export function getRestbreakSettings({
  restbreak,
  restbreakModifiers = [],
}: Ruleset): Partial<AppRestbreakSetting> & Pick<AppRestbreakSetting, 'label'> {
  const settings = rowOf(RESTBREAK_SETTINGS, restbreak) ?? { label: '' };
  if (restbreakModifiers.includes(RESTBREAK_MODIFIERS.HAZMAT)) {
    return { ...settings, breakStates: [...RESTBREAK_MODIFIER_SETTINGS[RESTBREAK_MODIFIERS.HAZMAT].breakStates] };
  }
  if (restbreakModifiers.includes(RESTBREAK_MODIFIERS.NONE)) {
    return { ...settings, enabled: false, breakStates: [] };
  }
  return settings;
}

/** The rest that restarts the cycle is the ruleset's own choice, and the cycle's where it has made none. */
export function getCycleSettings({
  cycle,
  restart,
  cycleRestart = restart,
}: Ruleset & { readonly cycleRestart?: number }): AppCycleSetting | undefined {
  const settings = rowOf(CYCLE_SETTINGS, cycle);
  const minOffHours = rowOf(CYCLE_RESTART_OPTIONS, cycleRestart)?.minOffHours;
  return settings && { ...settings, minOffHours: minOffHours ?? settings.minOffHours };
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
