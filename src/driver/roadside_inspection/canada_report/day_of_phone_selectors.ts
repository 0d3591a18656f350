/** The head of the selected day as the phone itself knows it, for days that no fetched report describes. */

import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosSummaryDeferredTimeYesterdayMs } from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import {
  selectDriverHosChartDetailForPrevDay,
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartTimeForSelectedChartDate,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosVehiclesForSelectedChartDate } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosCodriversForSelectedChartDate } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosChartDetailForSelectedChartVehiclesStartAndEndOdometer } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosChartIsViewingChartForToday } from '#driver/hos/days/chart_date_selectors.ts';
import {
  selectDriverHasPersistedActiveDataDiagnostics,
  selectDriverPersistedActiveMalfunctions,
} from '#driver/hos/malfunctions/malfunction_selectors.ts';
import type { CanadaHosReportDayDetail } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { listActiveCodes } from '#driver/roadside_inspection/canada_report/faults_of_phone.ts';
import { DeferralOffDutyDayOne, DeferralOffDutyDayTwo } from '#hos_rules/daily_off_duty_constants.ts';

const selectActiveCodes = createSelector(
  'selectDriverHosCanadaHosReportActiveCodesOfPhone',
  selectDriverPersistedActiveMalfunctions,
  selectDriverHasPersistedActiveDataDiagnostics,
  listActiveCodes,
);

const selectDeferral = createSelector(
  'selectDriverHosCanadaHosReportDeferralOfPhone',
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  selectDriverHosChartDetailForPrevDay,
  selectDriverHosSummaryDeferredTimeYesterdayMs,
  (day, dayBefore, yesterday, deferredYesterdayMs) => {
    const dayOne = [day, dayBefore].find((chart) => chart?.deferOffDutyEnabled);
    if (!dayOne) return { deferralOffDutyEventCode: 0, deferralDurationMs: 0 };
    const declaredMs = dayOne.deferralOffDutyMetadata?.deferralDurationMs ?? 0;
    return {
      deferralOffDutyEventCode: dayOne === day ? DeferralOffDutyDayOne : DeferralOffDutyDayTwo,
      deferralDurationMs: dayOne === yesterday ? deferredYesterdayMs : declaredMs,
    };
  },
);

export const selectDriverHosCanadaHosReportDayOfPhone = createSelector(
  'selectDriverHosCanadaHosReportDayOfPhone',
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverHosVehiclesForSelectedChartDate,
  selectDriverHosChartDetailForSelectedChartVehiclesStartAndEndOdometer,
  selectDriverHosCodriversForSelectedChartDate,
  selectDriverHosChartIsViewingChartForToday,
  selectActiveCodes,
  selectDeferral,
  (day, vehicles, odometers, codrivers, isToday, activeCodes, deferral): CanadaHosReportDayDetail | undefined =>
    day && {
      dayStartMs: day.startMs,
      vehiclesUsed: vehicles.map(({ id, name, vehicleVin }) => {
        const { StartOdometer = 0, EndOdometer = 0 } = odometers.find(({ VehicleId }) => VehicleId === id) ?? {};
        return {
          id,
          name: name ?? '',
          vehicleVin: vehicleVin ?? '',
          startOdometer: StartOdometer,
          endOdometer: EndOdometer,
          distanceToday: EndOdometer - StartOdometer,
        };
      }),
      codrivers,
      ...(isToday ? activeCodes : { malfunctionCodes: [], diagnosticCodes: [] }),
      ...deferral,
    },
);
