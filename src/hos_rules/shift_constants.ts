import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID, WAITING_TIME_ID } from '#hos_rules/duty_status_constants.ts';
import type { ExemptionSetting } from '#hos_rules/exemption_constants.ts';
import {
  ExemptionTypeAdverseWeather,
  exemptionsByShift,
  formerAdverseWeatherExemption,
} from '#hos_rules/exemption_constants.ts';
import { REVISED_RULES_FROM_MS } from '#hos_rules/rule_revision_constants.ts';

/** The shift types that code names. */
export const SHIFTS = {
  US_INTERSTATE_PROPERTY: 1,
  US_SHORT_HAUL_PROPERTY: 2,
  US_SHORT_HAUL_PASSENGER: 3,
  US_SHORT_HAUL_HUNDRED_FIFTY_NON_CDL_PROPERTY: 4,
  US_INTERSTATE_PASSENGER: 200,
  AK_INTRASTATE_PASSENGER: 202,
  TX_INTRASTATE: 4300,
  CANADA_EXTRAPROVINCIAL_SOUTH_SHIFT: 10000,
  CANADA_EXTRAPROVINCIAL_NORTH_SHIFT: 10001,
} as const;
type NamedShift = (typeof SHIFTS)[keyof typeof SHIFTS];
type ShiftRow = Omit<ShiftSetting, 'ShiftType' | 'Exemptions'>;

/** How a rest split between the sleeper berth and another period can stand for the rest that ends a shift. */
export interface SplitSleeperSetting {
  /** The shortest rest that can pair with the period in the sleeper berth. */
  readonly MinQualifyingRestBreakHours: number;
  readonly MinConsecutiveSleeperBerthHours: number;
  /** The period doesn't count against the duty window. */
  readonly ExcludeMinConsecutiveSleeperBerthFromCharge: boolean;
  readonly ExcludeQualifyingRestBreaksFromCharge: boolean;
  /** 0: the two periods add up to the shift's `MinOffHours`. */
  readonly MinTotalRestHoursOverride: number;
  readonly QualifyingStates: readonly DutyStatusId[];
}

export interface ShiftSetting {
  readonly ShiftType: number;
  readonly Label: string;
  /** 'USA', 'Canada South', 'Canada North' or the code of the state whose intrastate rule it is. */
  readonly Region: string;
  readonly MaxDrivingHours: number;
  readonly MaxShiftHours: number;
  /** Consecutive hours off duty that end the shift. */
  readonly MinOffHours: number;
  readonly SingleSplitSleeper: SplitSleeperSetting | null;
  /** By exemption type; null where the shift offers none. */
  readonly Exemptions: Readonly<Record<number, ExemptionSetting>> | null;
  /** For this limit and the two below it, 0 means that there is none. */
  readonly MaxOnDutyHours: number;
  readonly MaxDailyDrivingHours: number;
  readonly MaxDailyOnDutyHours: number;
}

/** Only the time in the berth is left out of the duty window, not the other rest. */
const eightHoursInBerth: SplitSleeperSetting = {
  MinQualifyingRestBreakHours: 2,
  MinConsecutiveSleeperBerthHours: 8,
  ExcludeMinConsecutiveSleeperBerthFromCharge: true,
  ExcludeQualifyingRestBreaksFromCharge: false,
  MinTotalRestHoursOverride: 0,
  QualifyingStates: [OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID, WAITING_TIME_ID],
};

/** 49 CFR 395.1(g)(1)(ii): seven hours in the sleeper berth do; (iii): neither half counts in the window. */
const sevenHoursInBerth: SplitSleeperSetting = {
  ...eightHoursInBerth,
  MinConsecutiveSleeperBerthHours: 7,
  ExcludeQualifyingRestBreaksFromCharge: true,
};

const sleeperOnly: SplitSleeperSetting = {
  MinQualifyingRestBreakHours: 2,
  MinConsecutiveSleeperBerthHours: 2,
  ExcludeMinConsecutiveSleeperBerthFromCharge: false,
  ExcludeQualifyingRestBreaksFromCharge: false,
  MinTotalRestHoursOverride: 0,
  QualifyingStates: [SLEEPER_ID],
};

/** `drive` is the driving limit, `window` the length of the duty window, `off` the rest that ends the shift: hours. */
const shiftRows = {
  1: shift(
    'US Interstate Property',
    'USA',
    { drive: 11, window: 14, off: 10 },
    { SingleSplitSleeper: sevenHoursInBerth },
  ),
  // 49 CFR 395.1(e)(1)(ii).
  2: shift('US 100 Air-Mile (Property)', 'USA', { drive: 11, window: 14, off: 10 }),
  3: shift('US 100 Air-Mile (Passenger)', 'USA', { drive: 10, window: 14, off: 8 }),
  4: shift('US 150 Air-Mile (Non-CDL Property)', 'USA', { drive: 11, window: 14, off: 10 }),
  200: shift('US Interstate Passenger', 'USA', { drive: 10, window: 15, off: 8 }, { SingleSplitSleeper: sleeperOnly }),
  201: shift('Alaska Intrastate Property', 'AK', { drive: 15, window: 20, off: 10 }),
  202: shift('Alaska Intrastate Passenger', 'AK', { drive: 15, window: 20, off: 8 }),
  500: shift('California Intrastate School/FLV', 'CA', { drive: 10, window: 16, off: 8 }),
  501: shift('California Intrastate Farm', 'CA', { drive: 12, window: 16, off: 8 }),
  502: shift(
    'California Intrastate Property',
    'CA',
    { drive: 12, window: 16, off: 10 },
    { SingleSplitSleeper: eightHoursInBerth },
  ),
  503: shift('California Intrastate Flammable Liquid', 'CA', { drive: 10, window: 16, off: 10 }),
  504: shift('California Intrastate Passenger', 'CA', { drive: 10, window: 15, off: 8 }),
  505: shift('California Intrastate Motion Picture', 'CA', { drive: 12, window: 15, off: 8 }),
  900: shift('Florida Intrastate', 'FL', { drive: 12, window: 16, off: 10 }),
  2700: shift('Nebraska Intrastate', 'NE', { drive: 12, window: 16, off: 8 }),
  3300: shift('North Carolina Intrastate', 'NC', { drive: 12, window: 16, off: 8 }),
  3600: shift('Oklahoma Intrastate', 'OK', { drive: 12, window: 14, off: 8 }),
  3700: shift('Oregon Intrastate', 'OR', { drive: 12, window: 16, off: 10 }),
  4000: shift('South Carolina Intrastate', 'SC', { drive: 12, window: 16, off: 8 }),
  4300: shift('Texas Intrastate', 'TX', { drive: 12, window: 15, off: 8 }, { SingleSplitSleeper: sleeperOnly }),
  4900: shift('Wisconsin Intrastate', 'WI', { drive: 12, window: 16, off: 10 }),
  10000: shift(
    'Canada South',
    'Canada South',
    { drive: 13, window: 16, off: 8 },
    { MaxOnDutyHours: 14, MaxDailyDrivingHours: 13, MaxDailyOnDutyHours: 14 },
  ),
  10001: shift('Canada North', 'Canada North', { drive: 15, window: 20, off: 8 }, { MaxOnDutyHours: 18 }),
} as const satisfies Record<number, ShiftRow> & Record<NamedShift, ShiftRow>;

/** By shift type. */
export const ShiftSettings: Readonly<Record<number, ShiftSetting>> = Object.fromEntries(
  Object.entries(shiftRows).map(([key, row]) => {
    const ShiftType = Number(key);
    return [ShiftType, { ShiftType, ...row, Exemptions: exemptionsByShift[ShiftType] ?? null }];
  }),
);

/** How rows differed before the federal rules were revised, on 2020-09-29. */
const formerShifts: Readonly<Record<number, Partial<ShiftSetting>>> = {
  1: {
    SingleSplitSleeper: eightHoursInBerth,
    Exemptions: { ...exemptionsByShift[1], [ExemptionTypeAdverseWeather]: formerAdverseWeatherExemption },
  },
  2: { MaxShiftHours: 12 },
  3: { MaxShiftHours: 12 },
  200: { Exemptions: { ...exemptionsByShift[200], [ExemptionTypeAdverseWeather]: formerAdverseWeatherExemption } },
};

export function shiftSettingAt(shiftType: number, atMs: number): ShiftSetting | undefined {
  const setting = ShiftSettings[shiftType];
  const former = atMs < REVISED_RULES_FROM_MS ? formerShifts[shiftType] : undefined;
  return setting && former ? { ...setting, ...former } : setting;
}

function shift(
  Label: string,
  Region: string,
  hours: { drive: number; window: number; off: number },
  further: Partial<ShiftSetting> = {},
) {
  return {
    Label,
    Region,
    MaxDrivingHours: hours.drive,
    MaxShiftHours: hours.window,
    MinOffHours: hours.off,
    SingleSplitSleeper: null,
    MaxOnDutyHours: 0,
    MaxDailyDrivingHours: 0,
    MaxDailyOnDutyHours: 0,
    ...further,
  };
}
