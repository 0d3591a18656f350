/**
 * What the law says beyond the app's rule tables: where each limit comes from, how it is counted, and what changed on
 * 2020-09-29. The tables hold the federal rules as they were before that date.
 */
import { SEPT_29_2020_12AM_EDT } from '#core/time/time_constants.ts';
import { DailyOffDutyTypes } from '#hos_rules/daily_off_duty_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { ExemptionTypeAdverseWeather } from '#hos_rules/exemption_constants.ts';
import type { RestbreakSetting } from '#hos_rules/rest_break_constants.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';

/** The revised federal rules hold from here on (85 FR 33396). */
export const REVISED_RULES_FROM_MS = SEPT_29_2020_12AM_EDT;

/** Where neither the tables nor the law are clear, the reading that can't let a driver go on too long. */
const cautious = 'a cautious reading';
const california = '13 CCR 1212.5';
const florida = 'Florida Statutes 316.302';
const texas = '37 TAC 4.12';

export interface ShiftCounting {
  readonly source: string;
  /** The duty window holds hours of work, not the time since the shift began. */
  readonly isWindowOfWork: boolean;
  /** Waiting at a well site counts in the duty window. */
  readonly isWaitingInWindow: boolean;
  /** Waiting at a well site is off duty; else it is neither rest nor work. */
  readonly isWaitingRest: boolean;
  /** A long rest restarts the cycle. */
  readonly hasCycleRestart: boolean;
}

/** By shift type. */
export const shiftCountings: Readonly<Record<number, ShiftCounting>> = {
  // Waiting: 49 CFR 395.1(d)(2).
  1: counting('49 CFR 395.3(a)', { isWaitingInWindow: false }),
  2: counting('49 CFR 395.1(e)(1) and, for driving, 395.3(a)(3)'),
  // The restart of 49 CFR 395.3(c) is for property only: 395.5 has none.
  3: counting('49 CFR 395.1(e)(1) and, for driving, 395.5(a)', { hasCycleRestart: false }),
  // The two longer days a week that the clause allows are left out.
  4: counting(`49 CFR 395.1(e)(2), ${cautious}`),
  200: counting('49 CFR 395.5(a)', { isWindowOfWork: true, hasCycleRestart: false }),
  201: counting('49 CFR 395.1(h)(1)', { isWindowOfWork: true }),
  // Nor does Alaska's clause for passengers have one.
  202: counting('49 CFR 395.1(h)(2)', { isWindowOfWork: true, hasCycleRestart: false }),
  500: counting(california),
  501: counting(cautious),
  502: counting(california),
  503: counting(california),
  504: counting(california, { isWindowOfWork: true }),
  505: counting(cautious),
  900: counting(florida),
  2700: counting(cautious),
  3300: counting(cautious),
  3600: counting(cautious),
  3700: counting(cautious),
  4000: counting(cautious),
  4300: counting(texas, { isWindowOfWork: true }),
  4900: counting(cautious),
  10000: counting('SOR/2005-313, s. 12 and 13', { isWaitingRest: false }),
  10001: counting('SOR/2005-313, s. 39', { isWaitingRest: false }),
};

/** Where the hours and days of a cycle come from, by cycle type. */
export const cycleSources: Readonly<Record<number, string>> = {
  1: '49 CFR 395.3(b)(1) and 395.5(b)(1)',
  2: '49 CFR 395.3(b)(2) and 395.5(b)(2)',
  200: '49 CFR 395.1(h)',
  201: '49 CFR 395.1(h)',
  500: california,
  501: cautious,
  900: florida,
  901: florida,
  2700: cautious,
  2701: cautious,
  3300: cautious,
  3301: cautious,
  3600: cautious,
  3601: cautious,
  3700: cautious,
  3701: cautious,
  4000: cautious,
  4001: cautious,
  4300: texas,
  4900: cautious,
  4901: cautious,
  10000: 'SOR/2005-313, s. 26 and 28',
  10001: 'SOR/2005-313, s. 27 and 28',
  10002: 'SOR/2005-313, s. 50 to 53',
  10003: 'SOR/2005-313, s. 50 to 53',
};

/** Daily off-duty types whose hours the law asks for. North of latitude 60° N it asks for none (SOR/2005-313, s. 11 and 37). */
export const isDailyOffDutyRequired: ReadonlySet<number> = new Set([
  DailyOffDutyTypes.CANADA_EXTRAPROVINCIAL_SOUTH_DAILY_OFFDUTY,
]);

/** How two periods in the sleeper berth stand for the rest that ends a shift. */
export interface BerthSplit {
  /** Two periods that meet one of these are a pair. */
  readonly pairs: readonly { readonly eachHours: number; readonly togetherHours: number; readonly isForTeams?: true }[];
  /** The duty window of a driver who splits his rest. */
  readonly windowHours: number;
}

/** By shift type. */
export const berthSplits: Readonly<Record<number, BerthSplit>> = {
  // SOR/2005-313, s. 18 and, for teams, s. 19.
  10000: {
    pairs: [
      { eachHours: 2, togetherHours: 10 },
      { eachHours: 4, togetherHours: 8, isForTeams: true },
    ],
    windowHours: 16,
  },
  // SOR/2005-313, s. 41. A team gains nothing by s. 42: its four and four hours meet this rule too.
  10001: { pairs: [{ eachHours: 2, togetherHours: 8 }], windowHours: 18 },
};

/** Shift settings that changed with the revised rules, by shift type. */
export const revisedShifts: Readonly<Record<number, (before: ShiftSetting) => ShiftSetting>> = {
  // 49 CFR 395.1(g)(1)(ii): seven hours in the sleeper berth do; (iii): neither half counts in the window.
  1: (before) => ({
    ...withLongerWindowInAdverseConditions(before),
    SingleSplitSleeper: before.SingleSplitSleeper && {
      ...before.SingleSplitSleeper,
      MinConsecutiveSleeperBerthHours: 7,
      ExcludeQualifyingRestBreaksFromCharge: true,
    },
  }),
  // 49 CFR 395.1(e)(1)(ii).
  2: (before) => ({ ...before, MaxShiftHours: 14 }),
  3: (before) => ({ ...before, MaxShiftHours: 14 }),
  200: withLongerWindowInAdverseConditions,
};

const everythingButDriving = Object.values(DutyStatusId).filter((status) => status !== DutyStatusId.Driving);

/** 49 CFR 395.3(a)(3)(ii): half an hour without driving after eight hours of it, by rest-break type. */
export const revisedRestBreaks: Readonly<Record<number, Partial<RestbreakSetting>>> = {
  1: { BreakStates: everythingButDriving, ChargeStates: [DutyStatusId.Driving] },
  2: { BreakStates: everythingButDriving, ChargeStates: [DutyStatusId.Driving] },
};

/** 49 CFR 395.1(b)(1). */
function withLongerWindowInAdverseConditions(before: ShiftSetting): ShiftSetting {
  const adverse = before.Exemptions?.[ExemptionTypeAdverseWeather];
  if (!adverse) return before;
  const Exemptions = { ...before.Exemptions, [ExemptionTypeAdverseWeather]: { ...adverse, MaxShiftHoursChange: 2 } };
  return { ...before, Exemptions };
}

function counting(source: string, differences: Partial<ShiftCounting> = {}): ShiftCounting {
  return {
    source,
    isWindowOfWork: false,
    isWaitingInWindow: true,
    isWaitingRest: true,
    hasCycleRestart: true,
    ...differences,
  };
}
