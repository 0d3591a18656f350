/** The stored Canadian report, and its header on the selected day. */

import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import {
  selectDriverHosDayStartHourForSelectedChartDate,
  selectDriverHosLogSelectedDate,
  selectDriverHosTimezoneForSelectedChartDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { addressFromEldLocationMetadata } from '#driver/hos/texts/log_location_texts.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import type {
  CanadaHosReportDayDetail,
  CanadaHosReportHeader,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { formatCoordinate } from '#driver/roadside_inspection/canada_report/canada_report_texts.ts';
import { selectDriverHosCanadaHosReportDayOfPhone } from '#driver/roadside_inspection/canada_report/day_of_phone_selectors.ts';

/**
 * The slice starts as the initial report with empty lists, so readers need no check for a missing
 * report. An undefined dayStartMs is what tells that none has been numbered yet.
 */
export const selectDriverHosCanadaHosReport = createSelector(
  'selectDriverHosCanadaHosReport',
  selectState,
  (state) => state.driverHosCanadaHosReport,
);

export const selectDriverAllEngineActivityForVehicles = createSelector(
  'selectDriverAllEngineActivityForVehicles',
  selectDriverHosCanadaHosReport,
  (report) => report.allEngineActivityForVehicles,
);

export const selectDriverHosCanadaHosReportLoginLogoutEvents = createSelector(
  'selectDriverHosCanadaHosReportLoginLogoutEvents',
  selectDriverHosCanadaHosReport,
  (report) => report.loginLogoutEvents,
);

/** The start of the viewed driver's day that holds the instant, moved by whole days. Before his zone is known, no day is shown. */
export function readHosDayStartMs(state: RootState, atMs: number, addDays = 0): number {
  // An empty or missing zone falls back to UTC, so callers get a day start even before the
  // settings are there. A negative addDays goes back in time.
  return getHosDayStartTime(
    selectDriverHosTimezoneForSelectedChartDate(state) || 'UTC',
    atMs,
    addDays,
    selectDriverHosDayStartHourForSelectedChartDate(state),
  );
}

/**
 * Each caller passes its own selector name; only the header is handed to read, so these selectors
 * can't depend on the event lists.
 */
function selectFromHeader<R>(name: string, read: (header: CanadaHosReportHeader) => R) {
  return createSelector(name, selectDriverHosCanadaHosReport, ({ header }) => read(header));
}

export const selectDriverHosCanadaHosReportHeaderEld = selectFromHeader(
  'selectDriverHosCanadaHosReportHeaderEld',
  ({ eld }) => eld,
);
export const selectDriverHosCanadaHosReportHeaderCurrentTotalDistance = selectFromHeader(
  'selectDriverHosCanadaHosReportHeaderCurrentTotalDistance',
  (header) => header.currentTotalDistance,
);
export const selectDriverHosCanadaHosReportHeaderCurrentTotalEngineHours = selectFromHeader(
  'selectDriverHosCanadaHosReportHeaderCurrentTotalEngineHours',
  (header) => header.currentTotalEngineHours,
);
/**
 * The coordinates go on a second line with one decimal, latitude first: 45.52 and a missing
 * longitude give "(45.5, X)". Without any location the text is empty.
 */
export const selectDriverHosCanadaHosReportAddressString = selectFromHeader(
  'selectDriverHosCanadaHosReportAddressString',
  ({ currentEldLocationMetadata: place }) =>
    place
      ? `${addressFromEldLocationMetadata(place, true)} \n(${formatCoordinate(place.lat, 1)}, ${formatCoordinate(place.lng, 1)})`
      : '',
);

export const selectDriverHosCanadaHosReportHeaderDetailForDay = createSelector(
  'selectDriverHosCanadaHosReportHeaderDetailForDay',
  selectDriverHosCanadaHosReport,
  selectDriverHosLogSelectedDate,
  selectDriverHosSettingsTimezone,
  selectDriverHosCanadaHosReportDayOfPhone,
  ({ header, isOfPhone, dayStartMs: shownSinceMs }, date, timezone, dayOfPhone) => {
    // Both are needed to tell which day is meant. The undefined turns into the fallback of each
    // field in selectFromDay.
    if (!date || !timezone) return undefined;
    // Days are matched as civil dates in the driver's zone, not as equal instants, because the
    // header holds day starts in milliseconds and the selection is a date.
    const isOfDate = ({ dayStartMs }: CanadaHosReportDayDetail) =>
      newCivilDateFromTime(dayStartMs, timezone).equals(date);
    const fetched = header.formattedDetailsByDay.find(isOfDate);
    // The backend's day stands unchanged when the report isn't marked isOfPhone. The phone's day
    // is used only once a report has been numbered, and then if the backend has no such day or the
    // report is marked. The result can still be undefined here.
    if (shownSinceMs === undefined || !dayOfPhone || (fetched && !isOfPhone)) return fetched;
    // The driver may have changed trucks since the report was fetched. Of the faults of a past day only the backend
    // knows.
    const withFetched = (codes: readonly string[], before: readonly string[] = []) => [
      ...new Set([...before, ...codes]),
    ];
    // While the driver drives, the phone knows the last reading of the vehicle, and the backend may know a later one.
    const vehiclesUsed = dayOfPhone.vehiclesUsed.map((used) => {
      // The rows follow the phone's list, so a vehicle that only the fetched day names gets no
      // row.
      const known = fetched?.vehiclesUsed.find(({ id }) => id === used.id);
      // The whole row is taken from one side, so that start, end and distance belong together.
      // With 152,000 m on the phone and 153,500 m fetched, the fetched row wins; at equal
      // readings, or when the phone's end reading is 0, the phone's row stays.
      return known && used.endOdometer && known.endOdometer > used.endOdometer ? known : used;
    });
    // Co-drivers and deferral come from the phone alone; only the codes are united. Fetched codes
    // come first and repeats fall away: A, B fetched and B, C on the phone give A, B, C.
    return {
      ...dayOfPhone,
      vehiclesUsed,
      malfunctionCodes: withFetched(dayOfPhone.malfunctionCodes, fetched?.malfunctionCodes),
      diagnosticCodes: withFetched(dayOfPhone.diagnosticCodes, fetched?.diagnosticCodes),
    };
  },
);

/**
 * K ties the fallback to the type of the chosen field. Since ?? replaces only null and undefined,
 * a stored 0 or an empty list is passed on as it is.
 */
function selectFromDay<K extends keyof CanadaHosReportDayDetail>(
  name: string,
  field: K,
  fallback: CanadaHosReportDayDetail[K],
) {
  return createSelector(
    name,
    selectDriverHosCanadaHosReportHeaderDetailForDay,
    (detail): CanadaHosReportDayDetail[K] => detail?.[field] ?? fallback,
  );
}

/**
 * The fault selectors of the day also filter by this list, so while it is empty no fault can
 * qualify through its vehicle.
 */
export const selectDriverHosCanadaHosReportHeaderVehiclesForDay = selectFromDay(
  'selectDriverHosCanadaHosReportHeaderVehiclesForDay',
  'vehiclesUsed',
  EMPTY_ARRAY,
);
export const selectDriverHosCanadaHosReportHeaderCodriversForDay = selectFromDay(
  'selectDriverHosCanadaHosReportHeaderCodriversForDay',
  'codrivers',
  EMPTY_ARRAY,
);
export const selectDriverHosCanadaHosReportHeaderMalfunctionCodesForDay = selectFromDay(
  'selectDriverHosCanadaHosReportHeaderMalfunctionCodesForDay',
  'malfunctionCodes',
  EMPTY_ARRAY,
);
export const selectDriverHosCanadaHosReportHeaderDiagnosticCodesForDay = selectFromDay(
  'selectDriverHosCanadaHosReportHeaderDiagnosticCodesForDay',
  'diagnosticCodes',
  EMPTY_ARRAY,
);
/**
 * The fallback equals the code for no deferral, so a day without details reads like a day without
 * one.
 */
export const selectDriverHosCanadaHosReportHeaderDeferralEventCodeForDay = selectFromDay(
  'selectDriverHosCanadaHosReportHeaderDeferralEventCodeForDay',
  'deferralOffDutyEventCode',
  0,
);
export const selectDriverHosCanadaHosReportHeaderDeferralDurationMsForDay = selectFromDay(
  'selectDriverHosCanadaHosReportHeaderDeferralDurationMsForDay',
  'deferralDurationMs',
  0,
);
