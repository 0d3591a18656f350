/** The time that a driver may still drive, as his dial shows it: to him, and to his manager. */
import type { HosCurrentStateSummary } from '#hos_engine/hos_engine_types.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';

type CanadianClock =
  'DriveRemainingMs' | 'DailyDriveRemainingMs' | 'ShiftRemainingMs' | 'OnDutyRemainingMs' | 'DailyOnDutyRemainingMs';
export type CanadianClocks = Readonly<Pick<HosCurrentStateSummary, CanadianClock>>;

/** Driving ends with the shift, unless the carrier wants the two clocks shown apart. */
export function unitedStatesDriveTimeMs(driveMs: number, shiftMs: number, isIndependent: boolean): number {
  return isIndependent ? driveMs : Math.min(driveMs, shiftMs);
}

export function canadianOnDutyTimeMs({
  OnDutyRemainingMs,
  DailyOnDutyRemainingMs,
}: Pick<CanadianClocks, 'OnDutyRemainingMs' | 'DailyOnDutyRemainingMs'>): number {
  return DailyOnDutyRemainingMs === RuleIsNotActive
    ? OnDutyRemainingMs
    : Math.min(OnDutyRemainingMs, DailyOnDutyRemainingMs);
}

export function canadianDriveTimeMs(clocks: CanadianClocks, isIndependent: boolean): number {
  const { DriveRemainingMs, DailyDriveRemainingMs, ShiftRemainingMs } = clocks;
  if (DailyDriveRemainingMs === RuleIsNotActive) return DriveRemainingMs;
  const driveMs = Math.min(DriveRemainingMs, DailyDriveRemainingMs);
  return isIndependent ? driveMs : Math.min(driveMs, ShiftRemainingMs, canadianOnDutyTimeMs(clocks));
}

/** Only Canada limits the time on duty. */
export function driveTimeMs(clocks: CanadianClocks, isIndependent: boolean): number {
  return clocks.OnDutyRemainingMs === RuleIsNotActive
    ? unitedStatesDriveTimeMs(clocks.DriveRemainingMs, clocks.ShiftRemainingMs, isIndependent)
    : canadianDriveTimeMs(clocks, isIndependent);
}
