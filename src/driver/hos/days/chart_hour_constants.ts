/**
 * The texts above the hour columns of a day's chart; M is midnight, N noon. On the day that daylight saving ends, the
 * hour from one to two stands there twice; on the day that it starts, that from two to three is missing.
 */
const oneToEleven = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '11'];
const withoutTwo = oneToEleven.filter((hour) => hour !== '2');

const untilNoon = { none: ['M', ...oneToEleven], extra: ['M', '1', ...oneToEleven], skip: ['M', ...withoutTwo] };
const untilMidnight = ['N', ...oneToEleven];

/** How many hours a day has: 24, one more or one less. */
export type ChartHourChange = keyof typeof untilNoon;

export const chartHoursMidnightNoDaylightSavings: readonly string[] = [...untilNoon.none, ...untilMidnight];
export const chartHoursMidnightAddDaylightSavings: readonly string[] = [...untilNoon.extra, ...untilMidnight];
export const chartHoursMidnightSubDaylightSavings: readonly string[] = [...untilNoon.skip, ...untilMidnight];
export const chartHoursNoonNoDaylightSavings: readonly string[] = [...untilMidnight, ...untilNoon.none];
export const chartHoursNoonAddDaylightSavings: readonly string[] = [...untilMidnight, ...untilNoon.extra];
export const chartHoursNoonSubDaylightSavings: readonly string[] = [...untilMidnight, ...untilNoon.skip];

export const defaultChartHours = chartHoursMidnightNoDaylightSavings;

const hoursByDayStart: Readonly<Record<number, Readonly<Record<ChartHourChange, readonly string[]>>>> = {
  0: {
    none: chartHoursMidnightNoDaylightSavings,
    extra: chartHoursMidnightAddDaylightSavings,
    skip: chartHoursMidnightSubDaylightSavings,
  },
  12: {
    none: chartHoursNoonNoDaylightSavings,
    extra: chartHoursNoonAddDaylightSavings,
    skip: chartHoursNoonSubDaylightSavings,
  },
};

/** Empty for a day that starts at another hour than midnight or noon. */
export function generateHoursArrayForChart(dayStartHour: number, change: ChartHourChange = 'none'): readonly string[] {
  return hoursByDayStart[dayStartHour]?.[change] ?? [];
}
