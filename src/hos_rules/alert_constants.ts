/**
 * The kinds of violation that the calculation engine reports: 1 and 2 limits of the shift, 100s rest breaks, 200s the
 * cycle, 300 certification, 400 use of exemptions, 1000s the Canadian on-duty, daily and deferral rules.
 */
export const AlertTypes = {
  SHIFT_HOURS: 1,
  SHIFT_DRIVING_HOURS: 2,
  RESTBREAK_MISSED: 100,
  CALIFORNIA_MEALBREAK_MISSED: 101,
  CYCLE_HOURS_ON: 200,
  CYCLE_OFF_HOURS_AFTER_ON_DUTY_HOURS: 201,
  UNSUBMITTED_LOGS: 300,
  BIG_DAY_EXEMPTION_ONCE_PER_CYCLE: 400,
  SHIFT_ON_DUTY_HOURS: 1000,
  DAILY_ON_DUTY_HOURS: 1001,
  DAILY_DRIVING_HOURS: 1002,
  DAILY_OFF_DUTY_TOTAL_HOURS: 1003,
  DAILY_OFF_DUTY_NON_RESET_HOURS: 1004,
  DAILY_OFF_DUTY_DEFERRAL_NOT_PART_MANDATORY: 1005,
  DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_OFF_DUTY: 1006,
  DAILY_OFF_DUTY_DEFERRAL_ADD_TO_DAY2_CONSECUTIVE: 1007,
  DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_DRIVING_LIMIT: 1008,
  MANDATORY_24_HOURS_OFF_DUTY: 1009,
} as const;
/**
 * The union of the numbers above, which `as const` keeps from widening to plain number. A kind
 * added to AlertTypes joins it by itself, and AlertDescriptions then stops compiling until it has
 * a text for the new kind.
 */
export type AlertType = (typeof AlertTypes)[keyof typeof AlertTypes];

/**
 * Keyed by AlertTypes numbers. The declared type lets callers look up any number, and one that
 * isn't a key gives undefined. The satisfies clause checks the literal before that wider type
 * hides its keys, so a kind without a text is a compile error.
 */
export const AlertDescriptions: Readonly<Record<number, string>> = {
  [AlertTypes.SHIFT_HOURS]: 'Shift Duty Limit',
  [AlertTypes.SHIFT_DRIVING_HOURS]: 'Shift Driving Limit',
  [AlertTypes.RESTBREAK_MISSED]: 'Missed Rest Break',
  [AlertTypes.CALIFORNIA_MEALBREAK_MISSED]: 'Missed California Meal Break',
  [AlertTypes.CYCLE_HOURS_ON]: 'Cycle Limit',
  [AlertTypes.CYCLE_OFF_HOURS_AFTER_ON_DUTY_HOURS]: 'Cycle 2 Limit',
  [AlertTypes.UNSUBMITTED_LOGS]: 'Missing Driver Certification',
  [AlertTypes.BIG_DAY_EXEMPTION_ONCE_PER_CYCLE]: '16-Hour Short-Haul may only be claimed once per cycle',
  [AlertTypes.SHIFT_ON_DUTY_HOURS]: 'Shift On-Duty Limit',
  [AlertTypes.DAILY_ON_DUTY_HOURS]: 'Daily On-Duty Limit',
  [AlertTypes.DAILY_DRIVING_HOURS]: 'Daily Driving Limit',
  [AlertTypes.DAILY_OFF_DUTY_TOTAL_HOURS]: 'Daily Off-Duty Time',
  [AlertTypes.DAILY_OFF_DUTY_NON_RESET_HOURS]: 'Daily Off-Duty Time: Non-Reset',
  [AlertTypes.DAILY_OFF_DUTY_DEFERRAL_NOT_PART_MANDATORY]: 'Daily Off-Duty Deferral: Not Part Of Mandatory',
  [AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_OFF_DUTY]: 'Daily Off-Duty Deferral: 2 Day Off Duty',
  [AlertTypes.DAILY_OFF_DUTY_DEFERRAL_ADD_TO_DAY2_CONSECUTIVE]: 'Daily Off-Duty Deferral: Add To Day2 Consecutive',
  [AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_DRIVING_LIMIT]: 'Daily Off-Duty Deferral: 2 Day Driving Limit',
  [AlertTypes.MANDATORY_24_HOURS_OFF_DUTY]: '24 Hours of Off Duty required',
} satisfies Record<AlertType, string>;

/** The same kinds in the backend's own numbering. Nothing converts between the two. */
export const BackendProtoDriverHosAlertTypes = {
  DriverHosAlertType_Invalid: 0,
  DriverHosAlertType_ShiftHours: 1,
  DriverHosAlertType_ShiftDrivingHours: 2,
  DriverHosAlertType_RestbreakMissed: 3,
  DriverHosAlertType_CycleHoursOn: 4,
  DriverHosAlertType_UnsubmittedLogs: 5,
  DriverHosAlertType_ShiftOnDutyHours: 6,
  DriverHosAlertType_DailyOnDutyHours: 7,
  DriverHosAlertType_DailyDrivingHours: 8,
  DriverHosAlertType_CaliforniaMealbreakMissed: 9,
} as const;
/**
 * Takes in 0, the invalid kind, so the check on the table below has to exclude it by hand.
 */
type BackendAlertType = (typeof BackendProtoDriverHosAlertTypes)[keyof typeof BackendProtoDriverHosAlertTypes];

/**
 * Keyed by the backend's numbers, so 3 is the missed rest break here, while AlertDescriptions has
 * that under 100 and nothing under 3. Since 1 and 2 mean the same in both tables, a mix-up shows
 * only from 3 on. 0 has no text and gives undefined. The wording matches AlertDescriptions for the
 * same kinds, but nothing ties the two, so a changed text has to be changed in both.
 */
export const BackendProtoDriverHosAlertDescriptions: Readonly<Record<number, string>> = {
  1: 'Shift Duty Limit',
  2: 'Shift Driving Limit',
  3: 'Missed Rest Break',
  4: 'Cycle Limit',
  5: 'Missing Driver Certification',
  6: 'Shift On-Duty Limit',
  7: 'Daily On-Duty Limit',
  8: 'Daily Driving Limit',
  9: 'Missed California Meal Break',
} satisfies Record<Exclude<BackendAlertType, 0>, string>;
