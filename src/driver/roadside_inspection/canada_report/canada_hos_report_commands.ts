/** Fetches the Canadian report, and completes it from the phone's own logs. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { concernsDriver } from '#connection/queues/changed_records.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { isHeldBack } from '#connection/queues/queue_order_producers.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceClock } from '#device/time/clock.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverHosNamedVehicles } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosEldMalfunctionIndicatorCurrentDriver } from '#driver/hos/malfunctions/malfunction_selectors.ts';
import {
  driverHosFetchCanadaHosReportOffline,
  driverHosFetchCanadaHosReportSuccess,
  driverSetEngineActivityData,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_actions.ts';
import {
  readHosDayStartMs,
  selectDriverHosCanadaHosReport,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_selectors.ts';
import { initialDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import type { DriverHosCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { selectDriverHosCanadaHosReportEventsOfPhone } from '#driver/roadside_inspection/canada_report/events_of_phone_selectors.ts';
import { withDownloadedFaults } from '#driver/roadside_inspection/canada_report/faults_of_phone.ts';
import {
  selectDriverHosCanadaHosReportDutyStatusEvents,
  selectDriverHosCanadaHosReportIntermediateLogEvents,
  selectDriverHosCanadaHosReportSpecialDrivingEvents,
} from '#driver/roadside_inspection/canada_report/log_events_selectors.ts';

type EventsOfPhone = ReturnType<typeof selectDriverHosCanadaHosReportEventsOfPhone>;
type Certifications = DriverHosCanadaHosReport['certificationEvents'];

/** A week more than is shown, for engines that were started before. */
const QUERY_WINDOW_DAYS = 21;

/** How long an officer may look at empty tables. */
const PATIENCE_MS = 3 * MILLISECONDS_IN_SECOND;

export const driverHosCanadaHosReportQueryCommand = makeCommand(
  'driverHosCanadaHosReportQueryCommand',
  async (getState, dispatch) => {
    const driverId = selectDriverCurrentDriverId(getState());
    if (!driverId) throw new Error('Missing driver id');
    const isStillViewed = () => selectDriverCurrentDriverId(getState()) === driverId;
    const showWhatThePhoneHas = () => {
      if (isStillViewed()) dispatch(driverHosFetchCanadaHosReportOffline(readReportOfPhone(getState())));
    };

    const ofPhone = hasChangesOnTheWay(getState(), driverId)
      ? selectDriverHosCanadaHosReportEventsOfPhone(getState())
      : undefined;
    const timer = deviceClock.current.setTimeout(showWhatThePhoneHas, PATIENCE_MS);
    // Whatever went wrong, the officer is told the same.
    const report = await fetchReport(getState, dispatch, driverId).catch(() => undefined);
    deviceClock.current.clearTimeout(timer);

    if (!isStillViewed()) return;
    if (report) return dispatch(driverSetEngineActivityData(ofPhone ? withEventsOfPhone(report, ofPhone) : report));
    dispatch(
      globalCreateToastMessage({
        id: 'hos-driver-canada-hos-report',
        icon: 'error',
        title: 'Error',
        message: 'Failed to fetch the roadside inspection report',
      }),
    );
    showWhatThePhoneHas();
  },
);

/**
 * The driver may have signed or changed trucks just now, or before the network was back: the backend's report lacks it.
 */
function hasChangesOnTheWay(state: RootState, driverId: number): boolean {
  const { driverHosEld: changes = EMPTY_ARRAY } = selectGlobalPendingActionsQueuesMap(state);
  return changes.some((change) => concernsDriver(change, driverId) && !isHeldBack(change));
}

/** The report that was last fetched, if any since the start, with what the phone knows of the time since. */
function readReportOfPhone(state: RootState): DriverHosCanadaHosReport {
  const report = withEventsOfPhone(
    selectDriverHosCanadaHosReport(state),
    selectDriverHosCanadaHosReportEventsOfPhone(state),
  );
  const downloaded = selectDriverHosEldMalfunctionIndicatorCurrentDriver(state);
  if (!downloaded) return report;
  const vehicles = selectDriverHosNamedVehicles(state);
  return {
    ...report,
    malfunctionDiagnosticEvents: withDownloadedFaults(report.malfunctionDiagnosticEvents, downloaded, vehicles),
  };
}

function withEventsOfPhone(report: DriverHosCanadaHosReport, ofPhone: EventsOfPhone): DriverHosCanadaHosReport {
  const certificationEvents = withLatestCertifications(report.certificationEvents, ofPhone.certificationEvents);
  return { ...report, ...ofPhone, certificationEvents, isOfPhone: true };
}

/**
 * The phone knows the last certification of each day. The event code counts a day's certifications. One that was
 * waiting has its time from the backend now.
 */
function withLatestCertifications(listed: Certifications, latest: Certifications): Certifications {
  const known = listed.filter(({ isWaiting }) => !isWaiting);
  const added = latest.filter(
    ({ timeMs, dateOfCertMs }) =>
      !known.some((event) => event.timeMs === timeMs || (event.dateOfCertMs === dateOfCertMs && event.timeMs > timeMs)),
  );
  const countOf = (dayMs: number) => known.filter(({ dateOfCertMs }) => dateOfCertMs === dayMs).length;
  return [...known, ...added.map((event) => ({ ...event, eventCode: countOf(event.dateOfCertMs) + 1 }))];
}

async function fetchReport(
  getState: GetState,
  dispatch: Dispatch,
  driverId: number,
): Promise<DriverHosCanadaHosReport> {
  const nowMs = now();
  const { driver } = await queryOnce(getState, dispatch, queries.BrixDriverHosCanadaHosReport, {
    driverId,
    startMs: readHosDayStartMs(getState(), nowMs, -QUERY_WINDOW_DAYS),
    dayStartMs: readHosDayStartMs(getState(), nowMs),
  });
  if (!driver?.canadaHosReport) throw new Error(`Missing canadaHosReport for driver id:${driverId}`);
  // Driving that the driver has claimed began with a start of the engine when nobody was signed in to it.
  const engineActivity = [
    ...(driver.engineActivityEvents ?? EMPTY_ARRAY),
    ...(driver.canadaHosReport.unassignedDriverEngineActivityEvents ?? EMPTY_ARRAY),
  ];
  return {
    ...initialDriverHosCanadaHosReportState,
    ...driver.canadaHosReport,
    allEngineActivityForVehicles: engineActivity.sort((a, b) => a.timeMs - b.timeMs),
  };
}

/** Without a report the stored one gets the present logs. */
export function driverHosCanadaMergeHosReportOneShotQueryWithPersistedDataCommand(
  report?: DriverHosCanadaHosReport,
): Command {
  return makeCommand(
    'driverHosCanadaMergeHosReportOneShotQueryWithPersistedDataCommand',
    async (getState, dispatch) => {
      const state = getState();
      dispatch(
        driverHosFetchCanadaHosReportSuccess({
          ...(report ?? selectDriverHosCanadaHosReport(state)),
          dutyStatusEvents: selectDriverHosCanadaHosReportDutyStatusEvents(state),
          specialDrivingEvents: selectDriverHosCanadaHosReportSpecialDrivingEvents(state),
          intermediateLogEvents: selectDriverHosCanadaHosReportIntermediateLogEvents(state),
        }),
      );
    },
  );
}
