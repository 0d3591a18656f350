import type { CivilDate } from '#core/civil_date.ts';
import { newCivilDateFromTime } from '#core/civil_date.ts';
import type { HosChart, HosChartTime } from '#driver/hos/days/hos_chart_types.ts';
import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';

/** The chart of a day that the backend has not stored yet. */
export function newMaterializedDriverHosChartFragment(
  civilDate: CivilDate,
  timezone: string,
  dayStartHour: number,
): HosChart {
  return {
    startMs: civilDate.dayStartMs(timezone, dayStartHour),
    endMs: civilDate.dayEndMs(timezone, dayStartHour),
    submitted: false,
    submittedMs: null,
    timezone,
    shippingDocs: '',
    trailerName: '',
    carrierName: '',
    carrierAddress: '',
    carrierUsDotNumber: 0,
    homeTerminalName: '',
    homeTerminalAddress: '',
    remarks: [],
    bigDayEnabled: false,
    adverseWeatherEnabled: false,
    deferOffDutyEnabled: false,
    canadaAdverseDrivingEnabled: false,
    utilityExemptionEnabled: false,
    distanceOverrideMeters: 0,
    usShortHaulMetadata: null,
    deferralOffDutyMetadata: null,
    additionalHoursOption: AdditionalHoursOption.None,
  };
}

export function newHosChartTime(civilDate: CivilDate, startMs: number, endMs: number): HosChartTime {
  return { civilDate, startMs, endMs };
}

export function newHosChartTimeFromCivilDateAndTimezone(
  civilDate: CivilDate,
  timezone: string,
  dayStartHour = 0,
): HosChartTime {
  return newHosChartTime(
    civilDate,
    civilDate.dayStartMs(timezone, dayStartHour),
    civilDate.dayEndMs(timezone, dayStartHour),
  );
}

export function newHosChartTimeFromTimeRangeAndTimezone(
  startMs: number,
  endMs: number,
  timezone: string,
): HosChartTime {
  return newHosChartTime(newCivilDateFromTime(startMs, timezone), startMs, endMs);
}
