/** The events that the backend lists for a Canadian officer, as far as the phone itself can tell them. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectDriverHosChartDetails } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosPersistedHosCharts } from '#driver/hos/charts/persisted_charts_selectors.ts';
import { selectDriverHosNamedVehicles } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import {
  selectDriverHosLogs,
  selectDriverHosLogsWithoutBorderCheck,
} from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { selectDriverCurrentVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import type { CanadaHosReportEventLists } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { selectDriverHosCanadaHosReportDeferredMsOfDay } from '#driver/roadside_inspection/canada_report/day_of_phone_selectors.ts';
import { findAdditionalHours, findZoneChanges } from '#driver/roadside_inspection/canada_report/log_events.ts';
import {
  selectDriverHosDotInspectionEngineHoursOfVehicle,
  selectDriverHosDotInspectionOdometerOfVehicle,
} from '#driver/roadside_inspection/vehicles_used_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { DeferralOffDutyDayOne, DeferralOffDutyDayTwo } from '#hos_rules/daily_off_duty_constants.ts';
import { EventRecordOrigin, EventRecordStatus } from '#hos_rules/eld_event_constants.ts';

/**
 * Rebuilds five of the report's event lists from vehicle sessions, charts, logs and changes still
 * queued for sending. One shared maker stamps the time, code, vehicle and record fields, and the
 * selector for each kind adds its own details. Deferrals take their duration from the function
 * that also serves the head of the day, so both show the same figure. The last selector gathers
 * the lists under the names that the backend's report uses.
 */
type EventsOfPhone = Pick<
  CanadaHosReportEventLists,
  | 'loginLogoutEvents'
  | 'certificationEvents'
  | 'deferralOffDutyEvents'
  | 'operatingZoneChangeEvents'
  | 'additionalHoursEvents'
>;

const selectEventMaker = createSelector(
  'selectDriverHosCanadaHosReportEventMakerOfPhone',
  selectDriverCurrentVehicleAssignments,
  selectDriverHosNamedVehicles,
  (sessions, vehicles) => {
    // Picks the last session begun by that time, so the sessions must be ascending. Its end is not
    // checked: after a session from 08:00 to 10:00, an event at 11:00 still gets that vehicle if
    // no other has begun.
    const vehicleIdAt = (atMs: number) => sessions.findLast(({ startMs }) => startMs <= atMs)?.vehicleId;
    // The vehicle is looked up by time only when the caller passes none or undefined. The record
    // origin is the driver unless the caller overrides it after the spread.
    return (timeMs: number, eventCode: number, vehicleId = vehicleIdAt(timeMs)) => ({
      timeMs,
      eventCode,
      vehicle: vehicles.find(({ id }) => id === vehicleId),
      recordStatus: EventRecordStatus.Active,
      recordOrigin: EventRecordOrigin.Driver,
    });
  },
);

const selectLogins = createSelector(
  'selectDriverHosCanadaHosReportLoginsOfPhone',
  selectEventMaker,
  selectDriverCurrentVehicleAssignments,
  selectDriverHosDotInspectionOdometerOfVehicle,
  selectDriverHosDotInspectionEngineHoursOfVehicle,
  (makeEvent, sessions, odometerOf, engineHoursOf) =>
    sessions.flatMap(({ vehicleId, startMs, endMs }) => {
      const [odometerAt, engineHoursAt] = [odometerOf(vehicleId), engineHoursOf(vehicleId)];
      // A session still open has no end and gives a login only.
      const edges = endMs ? [startMs, endMs] : [startMs];
      // The position gives the event code: the start gets 1, which makeLoginRow reads as a login,
      // and the end gets 2. An odometer of 0 counts as unknown.
      return edges.map((timeMs, index) => ({
        ...makeEvent(timeMs, index + 1, vehicleId),
        odometerMeters: odometerAt(timeMs) || undefined,
        engineHours: engineHoursAt(timeMs),
      }));
    }),
);

/**
 * When the driver has certified a day, by its start, as long as that waits to be sent: until the backend knows of it,
 * the day itself doesn't say.
 */
const selectWaitingSignatures = createSelector(
  'selectDriverHosCanadaHosReportWaitingSignatures',
  selectGlobalPendingActionsQueuesMap,
  selectDriverCurrentDriverId,
  (queues, driverId): ReadonlyMap<number, number> =>
    new Map(
      (queues[QueueId.driverHosEld] ?? EMPTY_ARRAY).flatMap((change) => {
        // The queue holds other kinds of change too. The guard skips them and lets the variables
        // below be read with their proper type.
        if (!guardPendingAction('BrixDriverBatchCertifyHosCharts', change)) return [];
        const { variables } = change.mutation;
        const { happenedAtMs } = change.triggeringSourceAction.meta;
        // Changes queued by another driver are left out. If a day was certified twice while
        // waiting, the later entry in the queue wins, as a Map keeps the last value of a key.
        return variables.driverId === driverId
          ? variables.charts.map(({ dayStartMs }) => [dayStartMs, happenedAtMs] as const)
          : [];
      }),
    ),
);

const selectCertifications = createSelector(
  'selectDriverHosCanadaHosReportCertificationsOfPhone',
  selectEventMaker,
  selectDriverHosPersistedHosCharts,
  selectWaitingSignatures,
  (makeEvent, charts = EMPTY_ARRAY, waiting) =>
    charts.flatMap(({ submitted, submittedMs, timezone, startMs: dateOfCertMs }) => {
      // The backend's time comes first, and the queued one only fills the gap. The lookup works
      // only if the chart's start equals the queued day start to the millisecond.
      const signedMs = submittedMs || waiting.get(dateOfCertMs);
      // A day marked as submitted but without either time gives no event, as there is no moment to
      // show.
      return submitted && signedMs
        ? [{ ...makeEvent(signedMs, 1), timezone, dateOfCertMs, isWaiting: !submittedMs }]
        : [];
    }),
);

const selectDeferrals = createSelector(
  'selectDriverHosCanadaHosReportDeferralsOfPhone',
  selectEventMaker,
  selectDriverHosChartDetails,
  selectDriverHosCanadaHosReportDeferredMsOfDay,
  selectGlobalNowMsWithMinutesPrecision,
  (makeEvent, days, deferredMsOf, nowMs) =>
    days.flatMap((day, index) => {
      if (!day.deferOffDutyEnabled) return [];
      // Without a confirmation, day one counts from its start and day two from the end of day one.
      const confirmedMs = day.deferralOffDutyMetadata?.dayOneConfirmationMs || day.startMs;
      // The confirmation of day two sits on the next chart, so the days must be ascending and
      // without gaps. After the last day there is none, and the end of the day is used.
      const confirmedAgainMs = days[index + 1]?.deferralOffDutyMetadata?.dayTwoConfirmationMs || day.endMs;
      // Events still to come are dropped: for a deferral begun today and not yet confirmed for day
      // two, only day one is listed. Both events carry the duration of day one.
      return [makeEvent(confirmedMs, DeferralOffDutyDayOne), makeEvent(confirmedAgainMs, DeferralOffDutyDayTwo)]
        .filter(({ timeMs }) => timeMs <= nowMs)
        .map((event) => ({ ...event, deferralDurationMs: deferredMsOf(day) }));
    }),
);

const selectZoneChanges = createSelector(
  'selectDriverHosCanadaHosReportZoneChangesOfPhone',
  selectEventMaker,
  selectDriverHosLogsWithoutBorderCheck,
  (makeEvent, logs = EMPTY_ARRAY) =>
    findZoneChanges(logs).map(({ log: { logAtMs, vehicleId, locLat: lat, locLng: lng }, zone }) => ({
      ...makeEvent(logAtMs, zone, vehicleId),
      recordOrigin: EventRecordOrigin.ELD,
      lat,
      lng,
      distanceSLVC: 0,
    })),
);

/**
 * An entry is dated by the start of its hours. The hours are spread last, so their fields win over
 * those of the maker.
 */
const selectAdditionalHours = createSelector(
  'selectDriverHosCanadaHosReportAdditionalHoursOfPhone',
  selectEventMaker,
  selectDriverHosPersistedHosCharts,
  selectDriverHosLogs,
  selectGlobalNowMsWithMinutesPrecision,
  (makeEvent, charts = EMPTY_ARRAY, logs = EMPTY_ARRAY, nowMs) =>
    findAdditionalHours(charts, logs, nowMs).map((hours) => ({ ...makeEvent(hours.startMs, 1), ...hours })),
);

export const selectDriverHosCanadaHosReportEventsOfPhone = createSelector(
  'selectDriverHosCanadaHosReportEventsOfPhone',
  selectLogins,
  selectCertifications,
  selectDeferrals,
  selectZoneChanges,
  selectAdditionalHours,
  (
    loginLogoutEvents,
    certificationEvents,
    deferralOffDutyEvents,
    operatingZoneChangeEvents,
    additionalHoursEvents,
  ): EventsOfPhone => ({
    loginLogoutEvents,
    certificationEvents,
    deferralOffDutyEvents,
    operatingZoneChangeEvents,
    additionalHoursEvents,
  }),
);
