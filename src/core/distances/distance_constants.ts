export const METERS_PER_KILOMETER = 1000;
/** The international mile. */
export const METERS_PER_MILE = 1609.344;
export const MPH_PER_MILLIKNOT = 1.15077945 / 1000;
