/** The head of the selected day as the phone itself knows it, for days that no fetched report describes. */

import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosSummaryDeferredTimeYesterdayMs } from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import {
  selectDriverHosChartDetailForPrevDay,
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartDetailForToday,
  selectDriverHosChartTimeForSelectedChartDate,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosCodriversForSelectedChartDate } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosChartIsViewingChartForToday } from '#driver/hos/days/chart_date_selectors.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import {
  selectDriverHasPersistedActiveDataDiagnostics,
  selectDriverPersistedActiveMalfunctions,
} from '#driver/hos/malfunctions/malfunction_selectors.ts';
import type { CanadaHosReportDayDetail } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { listActiveCodes } from '#driver/roadside_inspection/canada_report/faults_of_phone.ts';
import { selectDriverHosDotInspectionVehiclesUsed } from '#driver/roadside_inspection/vehicles_used_selectors.ts';
import { DeferralOffDutyDayOne, DeferralOffDutyDayTwo } from '#hos_rules/daily_off_duty_constants.ts';

/**
 * Builds the head of the selected day from charts, vehicles, codrivers and faults already in the
 * store. The deferral takes two steps: one selector yields a function that measures the rest put
 * off on a given day, and the next finds which day the deferral began on and calls that function
 * with it. The last selector joins these parts with the codes of the faults active at present.
 */
const selectActiveCodes = createSelector(
  'selectDriverHosCanadaHosReportActiveCodesOfPhone',
  selectDriverPersistedActiveMalfunctions,
  selectDriverHasPersistedActiveDataDiagnostics,
  listActiveCodes,
);

/**
 * How much rest the driver has put off on a day on which he may. That is known only when the day is over: until then it
 * is what he declared.
 */
export const selectDriverHosCanadaHosReportDeferredMsOfDay = createSelector(
  'selectDriverHosCanadaHosReportDeferredMsOfDay',
  selectDriverHosChartDetailForToday,
  selectDriverHosChartDetailForPrevDay,
  selectDriverHosSummaryDeferredTimeYesterdayMs,
  (today, yesterday, deferredYesterdayMs) => (dayOne: HosChartDetail) => {
    // The days are compared by identity, so the caller must pass the very chart object that the
    // selectors hold. A copy of yesterday's chart would fall through to the last line.
    if (dayOne === yesterday) return deferredYesterdayMs;
    const declaredMs = dayOne.deferralOffDutyMetadata?.deferralDurationMs;
    if (dayOne === today) return declaredMs ?? 0;
    // For older days the declaration is capped by what could be deferred: 2 h declared with 1 h
    // available gives 1 h. With nothing declared, Infinity lets the available time win.
    return Math.min(declaredMs ?? Infinity, dayOne.MaxTimeAvailableToDefer);
  },
);

const selectDeferral = createSelector(
  'selectDriverHosCanadaHosReportDeferralOfPhone',
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  selectDriverHosCanadaHosReportDeferredMsOfDay,
  (day, dayBefore, deferredMsOf) => {
    // The selected day is tried first, so when both days have the flag it counts as day one.
    const dayOne = [day, dayBefore].find((chart) => chart?.deferOffDutyEnabled);
    if (!dayOne) return { deferralOffDutyEventCode: 0, deferralDurationMs: 0 };
    // On day two the duration is still that of day one, since the flag and the declaration sit on
    // that chart.
    return {
      deferralOffDutyEventCode: dayOne === day ? DeferralOffDutyDayOne : DeferralOffDutyDayTwo,
      deferralDurationMs: deferredMsOf(dayOne),
    };
  },
);

/**
 * Gives undefined while no day is selected. The active codes describe the present moment, so a day
 * other than today gets empty lists.
 */
export const selectDriverHosCanadaHosReportDayOfPhone = createSelector(
  'selectDriverHosCanadaHosReportDayOfPhone',
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverHosDotInspectionVehiclesUsed,
  selectDriverHosCodriversForSelectedChartDate,
  selectDriverHosChartIsViewingChartForToday,
  selectActiveCodes,
  selectDeferral,
  (day, vehiclesUsed, codrivers, isToday, activeCodes, deferral): CanadaHosReportDayDetail | undefined =>
    day && {
      dayStartMs: day.startMs,
      vehiclesUsed,
      codrivers,
      ...(isToday ? activeCodes : { malfunctionCodes: [], diagnosticCodes: [] }),
      ...deferral,
    },
);
