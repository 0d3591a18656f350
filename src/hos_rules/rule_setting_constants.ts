/**
 * The rule tables as selectors and screens read them: the fields that they need, under the app's own kind of names.
 * They are shared; whoever changes a setting for one ruleset works on a copy.
 */
import type { CycleRestartOption, CycleSetting } from '#hos_rules/cycle_constants.ts';
import { CycleRestartOptions } from '#hos_rules/cycle_constants.ts';
import type { DailyOffDutySetting } from '#hos_rules/daily_off_duty_constants.ts';
import { DailyOffDutySettings } from '#hos_rules/daily_off_duty_constants.ts';
import type { RestbreakSetting } from '#hos_rules/rest_break_constants.ts';
import { RestbreakSettings } from '#hos_rules/rest_break_constants.ts';
import type { ShiftCycleOption } from '#hos_rules/ruleset_option_constants.ts';
import { ShiftCycleOptions } from '#hos_rules/ruleset_option_constants.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';

/**
 * The four types follow what the converters below return, so a field added to a converter shows up
 * here without a second edit.
 */
export type AppShiftSetting = ReturnType<typeof shiftSettingFromRivudiShiftSetting>;
export type AppCycleSetting = ReturnType<typeof cycleSetting>;
export type AppRestbreakSetting = ReturnType<typeof restbreakSetting>;
export type AppDailyOffDutySetting = ReturnType<typeof dailyOffDutySetting>;

/**
 * These tables are filled while the module loads, before the converters further down are reached.
 * That works because function declarations are hoisted; as `const` arrows they would throw here.
 */
export const CYCLE_RESTART_OPTIONS = viewOf(CycleRestartOptions, cycleRestartOption);
export const SHIFT_CYCLE_OPTIONS = viewOf(ShiftCycleOptions, shiftCycleOption);
/** No entry for the rest break "none". */
export const RESTBREAK_SETTINGS = viewOf(RestbreakSettings, restbreakSetting);
/**
 * Built once from the rows as they stand at load. The keys stay the same, so a daily off-duty type
 * finds its row in either table.
 */
export const DAILY_OFF_DUTY_SETTINGS = viewOf(DailyOffDutySettings, dailyOffDutySetting);

/** In durations of the calculation engine: the rule doesn't apply to the driver. */
export const RuleIsNotActive = -1;

/** Also for the shift setting that the calculation engine answers for an instant. */
export function shiftSettingFromRivudiShiftSetting(setting: ShiftSetting) {
  // Split-sleeper and exemption data are left behind. A 0 in the last three limits is passed on as
  // it is and still means no limit: Texas, shift 4300, gives `maxShiftHours` 15 but
  // `maxOnDutyHours` 0, so test for 0 before comparing hours with it.
  return {
    label: setting.Label,
    region: setting.Region,
    maxDrivingHours: setting.MaxDrivingHours,
    maxShiftHours: setting.MaxShiftHours,
    minOffHours: setting.MinOffHours,
    maxOnDutyHours: setting.MaxOnDutyHours,
    maxDailyDrivingHours: setting.MaxDailyDrivingHours,
    maxDailyOnDutyHours: setting.MaxDailyOnDutyHours,
  };
}

export function cycleSetting({ Label, Region, MaxDays, MaxOnHours, MinOffHours }: CycleSetting) {
  return { label: Label, region: Region, maxDays: MaxDays, maxOnHours: MaxOnHours, minOffHours: MinOffHours };
}

function cycleRestartOption({ CycleRestart, Label, MinOffHours }: CycleRestartOption) {
  return { cycleRestart: CycleRestart, label: Label, minOffHours: MinOffHours };
}

/**
 * The nested rows shrink to their type numbers, to be looked up again by whoever needs the hours.
 * Option 3 gives `shift: 2`.
 */
function shiftCycleOption({ Label, Shift, Cycle }: ShiftCycleOption) {
  return { label: Label, shift: Shift.ShiftType, cycle: Cycle.CycleType };
}

/**
 * Only these two fields go through, so the property and hazmat breaks look alike here: both are
 * enabled with 30 minutes.
 */
function restbreakSetting({ Enabled, MinBreakMinutes }: RestbreakSetting) {
  return { enabled: Enabled, minBreakMinutes: MinBreakMinutes };
}

function dailyOffDutySetting(setting: DailyOffDutySetting) {
  // A setting without a deferral keeps its empty value below, because `&&` stops before any field
  // of it is read.
  const deferral = setting.DailyOffDutyDeferralSetting;
  // The two lists of states are handed on by reference, so changing one in a view would change the
  // rule table too.
  return {
    label: setting.Label,
    enabled: setting.Enabled,
    requiredTotalOffDutyHours: setting.RequiredTotalOffDutyHours,
    requiredNonResetOffDutyHours: setting.RequiredNonResetOffDutyHours,
    resetBreakThresholdHours: setting.ResetBreakThresholdHours,
    qualifyingThresholdMinutes: setting.QualifyingThresholdMinutes,
    dailyOffDutyDeferralSetting: deferral && {
      deferralAllowanceHours: deferral.DeferralAllowanceHours,
      twoDayMinOffDutyHours: deferral.TwoDayMinOffDutyHours,
      twoDayMaxDrivingHours: deferral.TwoDayMaxDrivingHours,
    },
    qualifyingOffDutyStates: setting.QualifyingOffDutyStates,
    qualifyingDrivingStates: setting.QualifyingDrivingStates,
    adverseWeatherExemptOffDutyHours: setting.AdverseWeatherExemptOffDutyHours,
  };
}

/**
 * Applies `view` to each row under its old key. `Object.entries` turns the keys into strings, but
 * reading by number still finds them; a type without a row reads as undefined.
 */
function viewOf<Row, View>(
  table: Readonly<Record<number, Row>>,
  view: (row: Row) => View,
): Readonly<Record<number, Readonly<View>>> {
  return Object.fromEntries(Object.entries(table).map(([key, row]) => [key, view(row)]));
}
