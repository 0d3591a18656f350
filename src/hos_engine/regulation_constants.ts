/** What the law says beyond the app's rule tables: where each limit comes from, and how it is counted. */
import { DailyOffDutyTypes } from '#hos_rules/daily_off_duty_constants.ts';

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
}

/** By shift type. */
export const shiftCountings: Readonly<Record<number, ShiftCounting>> = {
  // Waiting: 49 CFR 395.1(d)(2).
  1: counting('49 CFR 395.3(a)', { isWaitingInWindow: false }),
  2: counting('49 CFR 395.1(e)(1) and, for driving, 395.3(a)(3)'),
  3: counting('49 CFR 395.1(e)(1) and, for driving, 395.5(a)'),
  // The two longer days a week that the clause allows are left out.
  4: counting(`49 CFR 395.1(e)(2), ${cautious}`),
  200: counting('49 CFR 395.5(a)', { isWindowOfWork: true }),
  201: counting('49 CFR 395.1(h)(1)', { isWindowOfWork: true }),
  202: counting('49 CFR 395.1(h)(2)', { isWindowOfWork: true }),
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

/**
 * Daily off-duty types whose hours the law asks for. North of latitude 60° N it asks for none (SOR/2005-313, s. 11 and
 * 37).
 */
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

function counting(source: string, differences: Partial<ShiftCounting> = {}): ShiftCounting {
  return {
    source,
    isWindowOfWork: false,
    isWaitingInWindow: true,
    isWaitingRest: true,
    ...differences,
  };
}
