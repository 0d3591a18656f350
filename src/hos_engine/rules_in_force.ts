/** The limits that a ruleset's codes stand for at an instant, each code read on its own. */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { EngineFlags, EngineRuleset } from '#hos_engine/hos_engine_types.ts';
import type { BerthSplit, ShiftCounting } from '#hos_engine/regulation_constants.ts';
import {
  berthSplits,
  REVISED_RULES_FROM_MS,
  revisedRestBreaks,
  revisedShifts,
  shiftCountings,
} from '#hos_engine/regulation_constants.ts';
import type { CycleSetting } from '#hos_rules/cycle_constants.ts';
import { CycleRestartOptions, CycleSettings } from '#hos_rules/cycle_constants.ts';
import type { DailyOffDutySetting } from '#hos_rules/daily_off_duty_constants.ts';
import { DailyOffDutySettings } from '#hos_rules/daily_off_duty_constants.ts';
import type { RestbreakSetting } from '#hos_rules/rest_break_constants.ts';
import { RESTBREAK, RestbreakSettings } from '#hos_rules/rest_break_constants.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';
import { ShiftSettings } from '#hos_rules/shift_constants.ts';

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
  const shift = shiftSettingAt(codes.Shift, atMs);
  const counting = shiftCountings[shift.ShiftType] ?? row(shiftCountings, fallbackCodes.Shift);
  const cycle = cycleSetting(codes.Cycle);
  const dailyOffDuty = DailyOffDutySettings[codes.DailyOffDuty];
  return {
    shift,
    counting,
    cycle,
    restartMs: counting.hasCycleRestart ? restartMsOf(cycle, codes.Restart) : Number.POSITIVE_INFINITY,
    restBreak: restBreakAt(codes.Restbreak, atMs, flags),
    // 49 CFR 395.3(a)(3)(ii) frees all short haul. With explosives the app keeps the break on, and the two must agree.
    isBreakDue: !isShortHaul || codes.Restbreak === RESTBREAK.HAZMAT,
    dailyOffDuty: flags.DailyOffDutyRuleEnabled && dailyOffDuty?.Enabled ? dailyOffDuty : undefined,
    berthSplit: flags.SplitSleeperRulesEngineEnabled ? berthSplits[shift.ShiftType] : undefined,
  };
}

/** An unknown shift or cycle counts as the federal one. */
export function shiftSettingAt(shiftType: number, atMs: number): ShiftSetting {
  const before = ShiftSettings[shiftType] ?? row(ShiftSettings, fallbackCodes.Shift);
  const revise = atMs < REVISED_RULES_FROM_MS ? undefined : revisedShifts[before.ShiftType];
  return revise ? revise(before) : before;
}

export function cycleSetting(cycleType: number): CycleSetting {
  return CycleSettings[cycleType] ?? row(CycleSettings, fallbackCodes.Cycle);
}

/**
 * The ruleset's restart option goes before the cycle's own hours, but never below what a Canadian cycle needs
 * (SOR/2005-313, s. 28).
 */
export function restartMsOf(cycle: CycleSetting, restart: number): number {
  const chosenHours = CycleRestartOptions[restart]?.MinOffHours ?? cycle.MinOffHours;
  if (chosenHours === 0) return Number.POSITIVE_INFINITY;
  return MILLISECONDS_IN_HOUR * (isCanadian(cycle) ? Math.max(chosenHours, cycle.MinOffHours) : chosenHours);
}

/** Only those ask for a day off in every 14. */
export function isCanadian(cycle: CycleSetting): boolean {
  return cycle.MinMandatoryConsecutiveRestHours > 0;
}

function restBreakAt(restBreakType: number, atMs: number, flags: EngineFlags): RestbreakSetting | undefined {
  const before = RestbreakSettings[restBreakType];
  if (!before?.Enabled) return undefined;
  if (restBreakType === RESTBREAK.CALIFORNIA_MEALBREAK && !flags.CaliforniaMealbreakEnabled) return undefined;
  return atMs < REVISED_RULES_FROM_MS ? before : { ...before, ...revisedRestBreaks[restBreakType] };
}

function row<T>(table: Readonly<Record<number, T>>, key: number): T {
  const found = table[key];
  if (found === undefined) throw new Error(`The rule tables lack row ${key}.`);
  return found;
}
