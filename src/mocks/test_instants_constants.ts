/**
 * Instants by the date, the hour and the zone of the clock that shows them. `Pst` and `Est` follow the local clock, so in
 * summer they stand for daylight time.
 */

export const dec_31_2018_12am_Utc = 1_546_214_400_000;
/**
 * Each UTC constant from here on lies 43,200,000 ms, or twelve hours, after the one before.
 */
export const dec_31_2018_12pm_Utc = 1_546_257_600_000;
export const jan_1_2019_12am_Utc = 1_546_300_800_000;
export const jan_1_2019_12pm_Utc = 1_546_344_000_000;
export const jan_2_2019_12am_Utc = 1_546_387_200_000;
export const jan_2_2019_12pm_Utc = 1_546_430_400_000;
export const jan_3_2019_12am_Utc = 1_546_473_600_000;
export const jan_3_2019_12pm_Utc = 1_546_516_800_000;

/**
 * Winter time, eight hours behind UTC: midnight here is the UTC midnight of the same date plus
 * 28,800,000 ms.
 */
export const dec_31_2018_12am_Pst = 1_546_243_200_000;
export const dec_31_2018_12pm_Pst = 1_546_286_400_000;
export const jan_1_2019_12am_Pst = 1_546_329_600_000;
export const jan_1_2019_1am_Pst = 1_546_333_200_000;
export const jan_1_2019_2am_Pst = 1_546_336_800_000;
export const jan_1_2019_12pm_Pst = 1_546_372_800_000;
/**
 * The same instant as `jan_2_2019_12am_Est`, since the east coast is three hours ahead.
 */
export const jan_1_2019_9pm_Pst = 1_546_405_200_000;
export const jan_1_2019_10pm_Pst = 1_546_408_800_000;
export const jan_1_2019_11pm_Pst = 1_546_412_400_000;
export const jan_2_2019_12am_Pst = 1_546_416_000_000;
export const jan_2_2019_1am_Pst = 1_546_419_600_000;
export const jan_2_2019_2am_Pst = 1_546_423_200_000;
export const jan_2_2019_3am_Pst = 1_546_426_800_000;
export const jan_2_2019_4am_Pst = 1_546_430_400_000;
export const jan_2_2019_5am_Pst = 1_546_434_000_000;
export const jan_2_2019_12pm_Pst = 1_546_459_200_000;
export const jan_3_2019_12am_Pst = 1_546_502_400_000;
export const jan_3_2019_1am_Pst = 1_546_506_000_000;
export const jan_3_2019_2am_Pst = 1_546_509_600_000;
export const jan_3_2019_12pm_Pst = 1_546_545_600_000;
export const jan_3_2019_10pm_Pst = 1_546_581_600_000;
export const mar_9_2019_12am_Pst = 1_552_118_400_000;
/**
 * Clocks went forward at 2 am on this day, so it has only 23 hours, and the next midnight is
 * 82,800,000 ms later, not 86,400,000.
 */
export const mar_10_2019_12am_Pst = 1_552_204_800_000;
export const nov_2_2019_12am_Pst = 1_572_678_000_000;
/**
 * Still daylight time at midnight, seven hours behind UTC. Clocks went back at 2 am, so this day
 * has 25 hours.
 */
export const nov_3_2019_12am_Pst = 1_572_764_400_000;
/**
 * Daylight time, seven hours behind UTC, although the name says `Pst`.
 */
export const aug_22_2020_12am_Pst = 1_598_079_600_000;
export const aug_23_2020_12am_Pst = 1_598_166_000_000;
export const aug_24_2020_12am_Pst = 1_598_252_400_000;
export const aug_25_2020_12am_Pst = 1_598_338_800_000;
/** Noon, despite its name. */
export const aug_26_2020_12am_Pst = 1_598_468_400_000;
/**
 * Standard time again, eight hours behind UTC. That year's change lay before this day, so the
 * midnights from here on are 24 hours apart.
 */
export const nov_3_2020_12am_Pst = 1_604_390_400_000;
export const nov_4_2020_12am_Pst = 1_604_476_800_000;
export const nov_5_2020_12am_Pst = 1_604_563_200_000;
export const nov_6_2020_12am_Pst = 1_604_649_600_000;
export const nov_7_2020_12am_Pst = 1_604_736_000_000;
export const nov_8_2020_12am_Pst = 1_604_822_400_000;
export const nov_9_2020_12am_Pst = 1_604_908_800_000;
export const nov_9_2020_2am_Pst = 1_604_916_000_000;
export const nov_9_2020_5am_Pst = 1_604_926_800_000;
export const nov_9_2020_7am_Pst = 1_604_934_000_000;
export const nov_10_2020_12am_Pst = 1_604_995_200_000;
export const nov_10_2020_1am_Pst = 1_604_998_800_000;
export const nov_10_2020_2am_Pst = 1_605_002_400_000;
export const nov_10_2020_4am_Pst = 1_605_009_600_000;
export const nov_10_2020_8am_Pst = 1_605_024_000_000;
export const nov_10_2020_10am_Pst = 1_605_031_200_000;
export const nov_10_2020_4pm_Pst = 1_605_052_800_000;
export const nov_10_2020_8pm_Pst = 1_605_067_200_000;
export const nov_11_2020_12am_Pst = 1_605_081_600_000;
export const nov_11_2020_3pm_Pst = 1_605_135_600_000;
export const nov_13_2020_12am_Pst = 1_605_254_400_000;

/**
 * Here the suffix does name daylight time; the offset of seven hours is the same as in the August
 * constants with `Pst`.
 */
export const aug_10_2019_12am_Pdt = 1_565_420_400_000;
export const sept_10_2019_12am_Pdt = 1_568_098_800_000;

/**
 * Five hours behind UTC in winter, so each of these is three hours earlier than the `Pst` constant
 * of the same date and hour.
 */
export const dec_31_2018_12am_Est = 1_546_232_400_000;
export const dec_31_2018_12pm_Est = 1_546_275_600_000;
export const jan_1_2019_12am_Est = 1_546_318_800_000;
export const jan_1_2019_12pm_Est = 1_546_362_000_000;
export const jan_2_2019_12am_Est = 1_546_405_200_000;
export const jan_2_2019_12pm_Est = 1_546_448_400_000;
export const jan_3_2019_12am_Est = 1_546_491_600_000;
export const jan_3_2019_12pm_Est = 1_546_534_800_000;
/**
 * Daylight time, four hours behind UTC, so this is 14,400,000 ms after the UTC midnight of that
 * date.
 */
export const sept_29_2020_12am_Est = 1_601_352_000_000;
export const sept_30_2020_12am_Est = 1_601_438_400_000;

/** And 14.475 seconds: for what must not lie on a whole minute. */
export const sept_21_2020_821am_Cdt = 1_600_694_474_475;
