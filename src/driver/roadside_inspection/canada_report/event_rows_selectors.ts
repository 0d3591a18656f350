/** The rows of the Canadian report's nine tables. */

import type { AnySelector, ValuesOf } from '#core/store/selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { groupBy } from '#core/values/lists.ts';
import {
  selectDriverHosDayStartHourForSelectedChartDate,
  selectDriverHosTimezoneForSelectedChartDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_selectors.ts';
import type { DriverHosCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import {
  selectDriverHosCanadaHosReportAdditionalHoursEvents,
  selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportCommentsForSelectedChartDate,
  selectDriverHosCanadaHosReportCycleChangeEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportDeferralOffDutyEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportDutyStatusEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportEngineActivityEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportForUnassignedDriverDutyStatusEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportForUnassignedDriverEngineActivityEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportForUnassignedDriverIntermediateEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportForUnassignedDriverMalfunctionDiagnosticEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportIntermediateEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportLoginLogoutEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportMalfunctionDiagnosticEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportOperatingZoneChangeEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportSpecialDrivingEventsForSelectedChartDate,
} from '#driver/roadside_inspection/canada_report/day_events_selectors.ts';
import type { CanadaCommentRow, EldEventDayGroup } from '#driver/roadside_inspection/canada_report/event_row_types.ts';
import {
  makeAdditionalHoursRow,
  makeCertificationRow,
  makeCycleRow,
  makeDeferralRow,
  makeDutyStatusRow,
  makeEngineRow,
  makeIntermediateRow,
  makeLoginRow,
  makeMalfunctionRow,
  makeOperatingZoneRow,
  makeSpecialDrivingRow,
} from '#driver/roadside_inspection/canada_report/event_rows.ts';

/**
 * Feeds the tables of the report page from the event lists of the selected date. Most tables go
 * through selectGroupedRows, which gathers several lists, turns them into rows of one shape and
 * passes these to getEldEventsGroupedByDay. That function sorts a copy by time and groups it by
 * the driver's calendar date, each group being stamped with the start of that day. Comments and
 * additional hours skip the grouping and stay flat lists.
 */
export function getEldEventsGroupedByDay<Row>(
  items: readonly Row[],
  timeOf: (item: Row) => number,
  timezone: string,
  dayStartHour: number,
): readonly EldEventDayGroup<Row>[] {
  // Sorting comes before grouping so that the values of each group are ascending, as
  // EldEventDayGroup promises. The sort is stable: rows of the same time keep the order in which
  // their lists were joined. toSorted leaves the caller's array alone, which matters for data held
  // by selectors.
  const inOrder = items.toSorted((a, b) => timeOf(a) - timeOf(b));
  // The calendar date in the driver's timezone decides the group, and the start hour only goes
  // into its timestamp. Rows at 09:00 and 17:00 on one date share a group; a row of the next date
  // opens another.
  const byDay = groupBy(inOrder, (item) =>
    newCivilDateFromTime(timeOf(item), timezone).dayStartMs(timezone, dayStartHour),
  );
  return [...byDay].map(([timestamp, values]) => ({ timestamp, values }));
}

/** `makeRows` gets the whole report last: what a row says can depend on events of other days. */
function selectGroupedRows<Lists extends readonly AnySelector[], Row extends { readonly timeMs: number }>(
  name: string,
  lists: readonly [...Lists],
  makeRows: (events: ValuesOf<Lists>, report: DriverHosCanadaHosReport) => readonly Row[],
) {
  // Packs a varying number of lists into one tuple, so that the selector below has the same four
  // inputs for one list or three. The suffix keeps the two selector names apart.
  const selectLists = createSelector<Lists, ValuesOf<Lists>>(`${name}.lists`, ...lists, (...events) => events);
  return createSelector(
    name,
    selectLists,
    selectDriverHosCanadaHosReport,
    selectDriverHosTimezoneForSelectedChartDate,
    selectDriverHosDayStartHourForSelectedChartDate,
    (events, report, timezone, dayStartHour) =>
      getEldEventsGroupedByDay(makeRows(events, report), ({ timeMs }) => timeMs, timezone, dayStartHour),
  );
}

/**
 * Only changes and special driving use the driver's manual location. At equal times a change of
 * status stands before an intermediate mark, and that before special driving, because the sort
 * keeps this order.
 */
export const selectDriverHosDotInspectionPageDutyStatusChangeEvents = selectGroupedRows(
  'selectDriverHosDotInspectionPageDutyStatusChangeEvents',
  [
    selectDriverHosCanadaHosReportDutyStatusEventsForSelectedChartDate,
    selectDriverHosCanadaHosReportIntermediateEventsForSelectedChartDate,
    selectDriverHosCanadaHosReportSpecialDrivingEventsForSelectedChartDate,
  ],
  ([changes, marks, specialDriving], report) => [
    ...changes.map((event) => makeDutyStatusRow(event, report, event.manualLocation)),
    ...marks.map((event) => makeIntermediateRow(event, report)),
    ...specialDriving.map((event) => makeSpecialDrivingRow(event, report)),
  ],
);

/**
 * These makers can be handed to map directly because they take the event alone. A maker with a
 * second parameter must be wrapped in an arrow function, or map would pass the index as the
 * report.
 */
export const selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents = selectGroupedRows(
  'selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents',
  [
    selectDriverHosCanadaHosReportLoginLogoutEventsForSelectedChartDate,
    selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate,
    selectDriverHosCanadaHosReportMalfunctionDiagnosticEventsForSelectedChartDate,
  ],
  ([logins, certifications, faults]) => [
    ...logins.map(makeLoginRow),
    ...certifications.map(makeCertificationRow),
    ...faults.map(makeMalfunctionRow),
  ],
);

/**
 * Only the zone maker needs the report, to see whether positioning was at fault at the time of the
 * change.
 */
export const selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents = selectGroupedRows(
  'selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents',
  [
    selectDriverHosCanadaHosReportCycleChangeEventsForSelectedChartDate,
    selectDriverHosCanadaHosReportDeferralOffDutyEventsForSelectedChartDate,
    selectDriverHosCanadaHosReportOperatingZoneChangeEventsForSelectedChartDate,
  ],
  ([cycles, deferrals, zones], report) => [
    ...cycles.map(makeCycleRow),
    ...deferrals.map(makeDeferralRow),
    ...zones.map((event) => makeOperatingZoneRow(event, report)),
  ],
);

/**
 * Even a single list goes in as a tuple, hence the destructuring of the events.
 */
export const selectDriverHosDotInspectionPageEngineEvents = selectGroupedRows(
  'selectDriverHosDotInspectionPageEngineEvents',
  [selectDriverHosCanadaHosReportEngineActivityEventsForSelectedChartDate],
  ([events], report) => events.map((event) => makeEngineRow(event, report)),
);

/**
 * Unlike the driver's own table, this one passes no manual location, so the place comes from the
 * device's metadata and the coordinates can be marked "E" but not "M". It has no special driving
 * rows either.
 */
export const selectDriverHosDotInspectionPageDutyStatusChangeEventsForUnassignedDriver = selectGroupedRows(
  'selectDriverHosDotInspectionPageDutyStatusChangeEventsForUnassignedDriver',
  [
    selectDriverHosCanadaHosReportForUnassignedDriverDutyStatusEventsForSelectedChartDate,
    selectDriverHosCanadaHosReportForUnassignedDriverIntermediateEventsForSelectedChartDate,
  ],
  ([changes, marks], report) => [
    ...changes.map((event) => makeDutyStatusRow(event, report)),
    ...marks.map((event) => makeIntermediateRow(event, report)),
  ],
);

/**
 * Uses the same maker as the driver's engine table, so the two read alike; only the source list
 * differs.
 */
export const selectDriverHosDotInspectionPageEngineEventsForUnassignedDriver = selectGroupedRows(
  'selectDriverHosDotInspectionPageEngineEventsForUnassignedDriver',
  [selectDriverHosCanadaHosReportForUnassignedDriverEngineActivityEventsForSelectedChartDate],
  ([events], report) => events.map((event) => makeEngineRow(event, report)),
);

/**
 * The report is left out of the parameters, since a malfunction row is told by its event alone.
 */
export const selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEventsForUnassignedDriver = selectGroupedRows(
  'selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEventsForUnassignedDriver',
  [selectDriverHosCanadaHosReportForUnassignedDriverMalfunctionDiagnosticEventsForSelectedChartDate],
  ([faults]) => faults.map(makeMalfunctionRow),
);

/**
 * A flat list, ordered by the time of the event commented on and not by when the note was edited.
 * Sorting in place is harmless here, as map has just made a new array.
 */
export const selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents = createSelector(
  'selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents',
  selectDriverHosCanadaHosReportCommentsForSelectedChartDate,
  (comments): readonly CanadaCommentRow[] =>
    comments
      .map(({ timeMs, username, note, noteEditTimeMs, sequenceNumber }) => ({
        timeMs,
        username,
        commentAnnotation: note,
        editTimeMs: noteEditTimeMs,
        sequenceNumber,
      }))
      .sort((a, b) => a.timeMs - b.timeMs),
);

/**
 * Neither grouped nor sorted: the rows keep the order of the events selector.
 */
export const selectDriverHosDotInspectionPageAdditionalHoursEvents = createSelector(
  'selectDriverHosDotInspectionPageAdditionalHoursEvents',
  selectDriverHosCanadaHosReportAdditionalHoursEvents,
  (events) => events.map(makeAdditionalHoursRow),
);
