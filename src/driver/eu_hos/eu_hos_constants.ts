/** The limits of Regulation (EC) 561/2006, articles 4 and 6 to 8, and the numbers by which the backend names things. */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';

export const MinDailyRestPeriod = 11 * MILLISECONDS_IN_HOUR;
export const MinReducedDailyRestPeriod = 9 * MILLISECONDS_IN_HOUR;
export const MinWeeklyRestPeriod = 45 * MILLISECONDS_IN_HOUR;
export const MinReducedWeeklyRestPeriod = 24 * MILLISECONDS_IN_HOUR;
/** After which a break is due. */
export const FourHalfHourDriveTime = 4.5 * MILLISECONDS_IN_HOUR;
export const NormalDailyDrivePeriod = 9 * MILLISECONDS_IN_HOUR;
/** What a day's driving may be extended by. */
export const DailyDriveExtension = MILLISECONDS_IN_HOUR;
export const MaxWeeklyDriveTime = 56 * MILLISECONDS_IN_HOUR;
export const MaxBiweeklyDriveTime = 90 * MILLISECONDS_IN_HOUR;

// Times in a week.
export const MaxExtendedDriveTimeAvailable = 2;
export const MaxReducedDailyRestAvailable = 3;

/** The numbers are not those of the US duty statuses. */
export const EuHosStatusType = Object.freeze({
  OFF_DUTY: 0,
  WORKING: 1,
  REST: 2,
  DRIVING: 3,
  AVAILABLE: 4,
  IGNORE: 5,
} as const);

export const ViolationOrigin = Object.freeze({ UNKNOWN: 0, EU: 1, FR: 2, DE: 3, UK: 4 } as const);
export const TravelExpenseCategory = Object.freeze({ Breakfast: 0, Lunch: 1, Dinner: 2, Lodging: 3 } as const);

/** What a tachograph records, each with the status that it means. */
export const tachographActivityStatuses = {
  DRIVING: EuHosStatusType.DRIVING,
  AVAILABILITY: EuHosStatusType.AVAILABLE,
  WORK: EuHosStatusType.WORKING,
  'BREAK/REST': EuHosStatusType.REST,
} as const;
export type TachographActivity = keyof typeof tachographActivityStatuses;
