/** Hours on duty allowed within a rolling number of days. */
export interface CycleSetting {
  /**
   * The row's key in CycleSettings. It is filled in from that key when the table is built, so the
   * rows don't write it.
   */
  readonly CycleType: number;
  /**
   * Written by hand in each row, with the hours and days in the text: a change to MaxOnHours or
   * MaxDays has to be made here too.
   */
  readonly Label: string;
  /** 'USA', 'Canada South', 'Canada North' or the code of the state whose intrastate rule it is. */
  readonly Region: string;
  readonly MaxDays: number;
  /**
   * Counted over MaxDays together, not per day: cycle type 1 allows 60 hours in 7 days.
   */
  readonly MaxOnHours: number;
  /** Consecutive hours off duty that restart the cycle. The ruleset's restart option goes before it. */
  readonly MinOffHours: number;
  /** The days within which the next field's rest must be taken. Here and below, 0 means that there is no such rule. */
  readonly MaxDaysBeforeRequiredMandatoryRest: number;
  /**
   * Also the mark by which isCanadian tells a Canadian cycle. A value above 0 on a US row would
   * make restartHoursOf raise a shorter restart option to that row's MinOffHours.
   */
  readonly MinMandatoryConsecutiveRestHours: number;
  /** The hours on duty after which a consecutive rest must come before any more. */
  readonly MaxOnHoursBeforeRequiredConsecutiveRest: number;
  /**
   * Goes with the field above: cycle type 10001 asks for 24 hours of rest after 70 on duty, 10003
   * for 24 after 80.
   */
  readonly MinRequiredConsecutiveRestAfterMaxOnHours: number;
}

/**
 * What a row must write itself. The other fields are optional because `common` or the row's key
 * supplies them.
 */
type CycleRow = Pick<CycleSetting, 'Label' | 'Region' | 'MaxDays' | 'MaxOnHours'> & Partial<CycleSetting>;

/**
 * Spread before each row, so a row's own value wins. The US rows keep the 34 hours, while the
 * Canadian ones put 36 or 72 in their place.
 */
const common = {
  MinOffHours: 34,
  MaxDaysBeforeRequiredMandatoryRest: 0,
  MinMandatoryConsecutiveRestHours: 0,
  MaxOnHoursBeforeRequiredConsecutiveRest: 0,
  MinRequiredConsecutiveRestAfterMaxOnHours: 0,
};
/**
 * Each Canadian row needs this spread: without it the row falls back to the zeros of `common`, and
 * isCanadian no longer recognizes the cycle.
 */
const canadianRest = { MaxDaysBeforeRequiredMandatoryRest: 14, MinMandatoryConsecutiveRestHours: 24 };

// Federal cycles are 1 and 2; a state's are 100 times its place in the alphabetical list of states, and what follows.
const cycleRows: Readonly<Record<number, CycleRow>> = {
  1: { Label: 'USA 60 hour / 7 day', Region: 'USA', MaxDays: 7, MaxOnHours: 60 },
  2: { Label: 'USA 70 hour / 8 day', Region: 'USA', MaxDays: 8, MaxOnHours: 70 },
  200: { Label: 'AK 80 hour / 8 day', Region: 'AK', MaxDays: 8, MaxOnHours: 80 },
  201: { Label: 'AK 70 hour / 7 day', Region: 'AK', MaxDays: 7, MaxOnHours: 70 },
  500: { Label: 'CA 80 hour / 8 day', Region: 'CA', MaxDays: 8, MaxOnHours: 80 },
  501: { Label: 'CA 112 hour / 8 day', Region: 'CA', MaxDays: 8, MaxOnHours: 112 },
  900: { Label: 'FL 80 hour / 8 day', Region: 'FL', MaxDays: 8, MaxOnHours: 80 },
  901: { Label: 'FL 70 hour / 7 day', Region: 'FL', MaxDays: 7, MaxOnHours: 70 },
  2700: { Label: 'NE 80 hour / 8 day', Region: 'NE', MaxDays: 8, MaxOnHours: 80 },
  2701: { Label: 'NE 70 hour / 7 day', Region: 'NE', MaxDays: 7, MaxOnHours: 70 },
  3300: { Label: 'NC 80 hour / 8 day', Region: 'NC', MaxDays: 8, MaxOnHours: 80 },
  3301: { Label: 'NC 70 hour / 7 day', Region: 'NC', MaxDays: 7, MaxOnHours: 70 },
  3600: { Label: 'OK 70 hour / 8 day', Region: 'OK', MaxDays: 8, MaxOnHours: 70 },
  3601: { Label: 'OK 60 hour / 7 day', Region: 'OK', MaxDays: 7, MaxOnHours: 60 },
  3700: { Label: 'OR 80 hour / 8 day', Region: 'OR', MaxDays: 8, MaxOnHours: 80 },
  3701: { Label: 'OR 70 hour / 7 day', Region: 'OR', MaxDays: 7, MaxOnHours: 70 },
  4000: { Label: 'SC 80 hour / 8 day', Region: 'SC', MaxDays: 8, MaxOnHours: 80 },
  4001: { Label: 'SC 70 hour / 7 day', Region: 'SC', MaxDays: 7, MaxOnHours: 70 },
  4300: { Label: 'TX 70 hour / 7 day', Region: 'TX', MaxDays: 7, MaxOnHours: 70 },
  4900: { Label: 'WI 80 hour / 8 day', Region: 'WI', MaxDays: 8, MaxOnHours: 80 },
  4901: { Label: 'WI 70 hour / 7 day', Region: 'WI', MaxDays: 7, MaxOnHours: 70 },
  10000: {
    Label: 'Canada South Cycle 1 (70 hour / 7 day)',
    Region: 'Canada South',
    MaxDays: 7,
    MaxOnHours: 70,
    MinOffHours: 36,
    ...canadianRest,
  },
  10001: {
    Label: 'Canada South Cycle 2 (120 hour / 14 day)',
    Region: 'Canada South',
    MaxDays: 14,
    MaxOnHours: 120,
    MinOffHours: 72,
    ...canadianRest,
    ...restAfterOnDutyHours(70),
  },
  10002: {
    Label: 'Canada North Cycle 1 (80 hour / 7 day)',
    Region: 'Canada North',
    MaxDays: 7,
    MaxOnHours: 80,
    MinOffHours: 36,
    ...canadianRest,
  },
  10003: {
    Label: 'Canada North Cycle 2 (120 hour / 14 day)',
    Region: 'Canada North',
    MaxDays: 14,
    MaxOnHours: 120,
    MinOffHours: 72,
    ...canadianRest,
    ...restAfterOnDutyHours(80),
  },
} satisfies Record<number, CycleRow> & Record<NamedCycle, CycleRow>;

/** By cycle type. */
export const CycleSettings: Readonly<Record<number, CycleSetting>> = Object.fromEntries(
  Object.entries(cycleRows).map(([key, row]) => [key, { CycleType: Number(key), ...common, ...row }]),
);

/**
 * A choice that restartHoursOf puts before the cycle's own MinOffHours.
 */
export interface CycleRestartOption {
  readonly CycleRestart: number;
  readonly Label: string;
  /** 0: no rest restarts the cycle. */
  readonly MinOffHours: number;
}

/**
 * There must be no row 0: restartHoursOf looks up a missing option as 0 and relies on finding
 * nothing, so that the cycle's own hours count. Option 2 gives 24 hours for cycle type 1, but 36
 * for 10000, whose MinOffHours is the floor. Option 3 gives 0 for both, as the floor applies only
 * to hours above 0. The satisfies clause makes each CycleRestart equal its key.
 */
export const CycleRestartOptions: Readonly<Record<number, CycleRestartOption>> = {
  1: { CycleRestart: 1, Label: '34-hour Restart', MinOffHours: 34 },
  2: { CycleRestart: 2, Label: '24-hour Restart', MinOffHours: 24 },
  3: { CycleRestart: 3, Label: 'None', MinOffHours: 0 },
  4: { CycleRestart: 4, Label: '36-hour Restart', MinOffHours: 36 },
  5: { CycleRestart: 5, Label: '72-hour Restart', MinOffHours: 72 },
} satisfies { [Restart in CycleRestart]: CycleRestartOption & { CycleRestart: Restart } };

/**
 * These numbers are keys, not in order of length: 34 hours is 1 and 24 hours is 2. Compare
 * restarts by MinOffHours.
 */
export const CYCLE_RESTART_34_HOURS = 1;
export const CYCLE_RESTART_24_HOURS = 2;
/**
 * Not the same as having no option: this one turns the restart off, whereas null leaves the
 * cycle's own hours in force.
 */
export const CYCLE_RESTART_NONE = 3;
export const CYCLE_RESTART_36_HOURS = 4;
export const CYCLE_RESTART_72_HOURS = 5;
/**
 * Listed by hand: a new constant must be added here before the compiler asks for its row in
 * CycleRestartOptions.
 */
type CycleRestart =
  | typeof CYCLE_RESTART_34_HOURS
  | typeof CYCLE_RESTART_24_HOURS
  | typeof CYCLE_RESTART_NONE
  | typeof CYCLE_RESTART_36_HOURS
  | typeof CYCLE_RESTART_72_HOURS;

/** The cycle types that code names. */
export const CYCLES = {
  SEVEN_DAYS_SIXTY_HOURS: 1,
  EIGHT_DAYS_SEVENTY_HOURS: 2,
  TX_SEVEN_DAYS_SEVENTY_HOURS: 4300,
  CANADA_EXTRAPROVINCIAL_SOUTH_SEVEN_DAYS_SEVENTY_HOURS: 10000,
  CANADA_EXTRAPROVINCIAL_SOUTH_FOURTEEN_DAYS_HUNDRED_TWENTY_HOURS: 10001,
  CANADA_EXTRAPROVINCIAL_NORTH_SEVEN_DAYS_EIGHTY_HOURS: 10002,
  CANADA_EXTRAPROVINCIAL_NORTH_FOURTEEN_DAYS_HUNDRED_TWENTY_HOURS: 10003,
} as const;
/**
 * Used in the check on cycleRows, so a cycle named in CYCLES can't lose its row unnoticed.
 */
type NamedCycle = (typeof CYCLES)[keyof typeof CYCLES];
/**
 * Chosen by the prefix of the name, so a new CANADA_ entry in CYCLES must also get a number in
 * RulesetCycleToCanadaCycle.
 */
type CanadianCycle = (typeof CYCLES)[Extract<keyof typeof CYCLES, `CANADA_${string}`>];

/** The numbers by which Canadian drivers know their cycles. */
export const CanadaCycleOne = 1;
export const CanadaCycleTwo = 2;

/**
 * Keyed by 1 and 2, not by cycle type: 10003 first goes through RulesetCycleToCanadaCycle, which
 * gives 2. South and North share a label, which therefore names the days and not the hours, since
 * those differ for cycle 1.
 */
export const CanadaCycleLabels: Readonly<Record<number, string>> = {
  [CanadaCycleOne]: 'Cycle 1 (7 days)',
  [CanadaCycleTwo]: 'Cycle 2 (14 days)',
} satisfies Record<typeof CanadaCycleOne | typeof CanadaCycleTwo, string>;

/** Cycle type to Canadian cycle number. */
export const RulesetCycleToCanadaCycle: Readonly<Record<number, number>> = {
  [CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_SEVEN_DAYS_SEVENTY_HOURS]: CanadaCycleOne,
  [CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_FOURTEEN_DAYS_HUNDRED_TWENTY_HOURS]: CanadaCycleTwo,
  [CYCLES.CANADA_EXTRAPROVINCIAL_NORTH_SEVEN_DAYS_EIGHTY_HOURS]: CanadaCycleOne,
  [CYCLES.CANADA_EXTRAPROVINCIAL_NORTH_FOURTEEN_DAYS_HUNDRED_TWENTY_HOURS]: CanadaCycleTwo,
} satisfies Record<CanadianCycle, number>;

export { RulesetCycleToCanadaCycle as RULESET_CYCLE_TO_CANADA_CYCLE_NUM };

/** Days of the longest cycles. */
export const MaxCycleDaysUnitedStates = 8;
export const MaxCycleDaysCanada = 14;
/**
 * Not derived from the table: a row with more than 14 MaxDays would need this raised by hand.
 */
export const MaxCycleDaysAnyRuleset = 14;
export const MaxCycleRestartDays = 2;

/** Days before today that an inspector sees. */
export const NumOfPastDaysForRoadsideInspectionUnitedStates = 7;
/**
 * Today comes on top of these, which makes 15 days.
 */
export const NumOfPastDaysForRoadsideInspectionCanada = 14;

export {
  MaxCycleDaysCanada as MAX_CYCLE_DAYS_CANADA,
  MaxCycleDaysUnitedStates as MAX_CYCLE_DAYS_UNITED_STATES,
  NumOfPastDaysForRoadsideInspectionCanada as NUM_OF_PAST_DAYS_FOR_ROADSIDE_INSPECTION_CANADA,
  NumOfPastDaysForRoadsideInspectionUnitedStates as NUM_OF_PAST_DAYS_FOR_ROADSIDE_INSPECTION_UNITED_STATES,
};

/**
 * Must stay a function declaration: cycleRows calls it while the module loads, before this point
 * is reached, and a const arrow function would throw there. It sets both fields at once, so the
 * limit of hours comes with its rest.
 */
function restAfterOnDutyHours(hours: number) {
  return { MaxOnHoursBeforeRequiredConsecutiveRest: hours, MinRequiredConsecutiveRestAfterMaxOnHours: 24 };
}
