/** Instants by the date, the hour and the zone of the clock that shows them. */

export const jan_1_2019_12pm_Utc = 1_546_344_000_000;
export const jan_2_2019_12pm_Utc = 1_546_430_400_000;
