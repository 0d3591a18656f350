/** The limits that a ruleset's codes stand for at an instant, each code read on its own. */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { EngineFlags, EngineRuleset } from '#hos_engine/hos_engine_types.ts';
import type { BerthSplit, ShiftCounting } from '#hos_engine/regulation_constants.ts';
import { berthSplits, shiftCountings } from '#hos_engine/regulation_constants.ts';
import type { CycleSetting } from '#hos_rules/cycle_constants.ts';
import { CycleSettings } from '#hos_rules/cycle_constants.ts';
import { restartHoursOf, restartOptionInForce } from '#hos_rules/cycle_restart.ts';
import type { DailyOffDutySetting } from '#hos_rules/daily_off_duty_constants.ts';
import { DailyOffDutySettings } from '#hos_rules/daily_off_duty_constants.ts';
import type { RestbreakSetting } from '#hos_rules/rest_break_constants.ts';
import { RESTBREAK, restbreakSettingAt } from '#hos_rules/rest_break_constants.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';
import { shiftSettingAt } from '#hos_rules/shift_constants.ts';

export type RuleCodes = Pick<EngineRuleset, 'Shift' | 'Cycle' | 'Restart' | 'Restbreak' | 'DailyOffDuty'>;

export interface Rules {
  readonly shift: ShiftSetting;
  readonly counting: ShiftCounting;
  readonly cycle: CycleSetting;
  /** The rest that restarts the cycle; Infinity: none does. */
  readonly restartMs: number;
  readonly restBreak: RestbreakSetting | undefined;
  /** False where the rest break is not asked for, though the ruleset has one. */
  readonly isBreakDue: boolean;
  readonly dailyOffDuty: DailyOffDutySetting | undefined;
  /** The Canadian way to split a rest; the American ones are settings of the shift. */
  readonly berthSplit: BerthSplit | undefined;
}

/** Federal property rules with 60 hours in 7 days: what counts for a driver without a ruleset. */
export const fallbackCodes: RuleCodes = { Shift: 1, Cycle: 1, Restart: 1, Restbreak: 1, DailyOffDuty: 0 };

export function rulesInForce(codes: RuleCodes, atMs: number, flags: EngineFlags, isShortHaul = false): Rules {
  const shift = shiftInForce(codes.Shift, atMs);
  const counting = shiftCountings[shift.ShiftType] ?? required(shiftCountings[fallbackCodes.Shift]);
  const cycle = cycleInForce(codes.Cycle);
  const dailyOffDuty = DailyOffDutySettings[codes.DailyOffDuty];
  return {
    shift,
    counting,
    cycle,
    restartMs: restartMsOf(cycle, restartOptionInForce(shift.ShiftType, codes.Restart)),
    restBreak: restBreakAt(codes.Restbreak, atMs, flags),
    // 49 CFR 395.3(a)(3)(ii) frees all short haul. With explosives the app keeps the break on, and the two must agree.
    isBreakDue: !isShortHaul || codes.Restbreak === RESTBREAK.HAZMAT,
    dailyOffDuty: flags.DailyOffDutyRuleEnabled && dailyOffDuty?.Enabled ? dailyOffDuty : undefined,
    berthSplit: flags.SplitSleeperRulesEngineEnabled ? berthSplits[shift.ShiftType] : undefined,
  };
}

/** An unknown shift or cycle counts as the federal one. */
export function shiftInForce(shiftType: number, atMs: number): ShiftSetting {
  return shiftSettingAt(shiftType, atMs) ?? required(shiftSettingAt(fallbackCodes.Shift, atMs));
}

export function cycleInForce(cycleType: number): CycleSetting {
  return CycleSettings[cycleType] ?? required(CycleSettings[fallbackCodes.Cycle]);
}

export function restartMsOf(cycle: CycleSetting, restart: number): number {
  return MILLISECONDS_IN_HOUR * (restartHoursOf(cycle, restart) || Number.POSITIVE_INFINITY);
}

function restBreakAt(restBreakType: number, atMs: number, flags: EngineFlags): RestbreakSetting | undefined {
  if (restBreakType === RESTBREAK.CALIFORNIA_MEALBREAK && !flags.CaliforniaMealbreakEnabled) return undefined;
  const setting = restbreakSettingAt(restBreakType, atMs);
  return setting?.Enabled ? setting : undefined;
}

function required<T>(row: T | undefined): T {
  if (row === undefined) throw new Error('The rule tables lack the federal rules.');
  return row;
}
