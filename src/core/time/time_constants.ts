export const MICROSECONDS_IN_MILLISECOND = 1000;

export const MILLISECONDS_IN_SECOND = 1000;
export const MILLISECONDS_IN_MINUTE = 60_000;
export const MILLISECONDS_IN_HOUR = 3_600_000;
export const MILLISECONDS_IN_DAY = 86_400_000;
export const MILLISECONDS_IN_WEEK = 604_800_000;
/** 365 days, as in all constants of a year here. */
export const MILLISECONDS_IN_YEAR = 31_536_000_000;

export const SECONDS_IN_MINUTE = 60;
export const SECONDS_IN_HOUR = 3600;
export const SECONDS_IN_DAY = 86_400;

export const MINUTES_IN_HOUR = 60;
export const MINUTES_IN_DAY = 1440;
export const MINUTES_IN_YEAR = 525_600;

export const HOURS_IN_DAY = 24;
export const HOURS_IN_YEAR = 8760;

export const DAYS_IN_WEEK = 7;

/** 2020-09-29 00:00 in New York: from here on the revised short-haul exception applies (49 CFR 395.1(e)). */
export const SEPT_29_2020_12AM_EDT = 1_601_352_000_000;
