// The driver's store, offline, with a hundred logs today; and the making of the Canadian report's events.

import '#test/apps/as_driver_app.ts';

import { flushSync } from 'react-dom';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceClock } from '#device/time/clock.ts';
import { queries } from '#documents/operations.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { mockDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { sampleDownload, sampleTime } from '#driver/hos/mocks/downloads/download_builders.ts';
import { sampleLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import { initialDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import { makeLogEventMaker, prepareLogsForCanadaReport } from '#driver/roadside_inspection/canada_report/log_events.ts';
import {
  selectDriverHosCanadaHosReportDutyStatusEvents,
  selectDriverHosCanadaHosReportIntermediateLogEvents,
  selectDriverHosCanadaHosReportSpecialDrivingEvents,
} from '#driver/roadside_inspection/canada_report/log_events_selectors.ts';
import { assignSequenceNumbersTo } from '#driver/roadside_inspection/canada_report/sequence_number_producers.ts';
import { DriverHosDotInspectionPageComponent } from '#driver/roadside_inspection/us_page/driver_hos_dot_inspection_page_component.tsx';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { millisecondsOf } from '../timing.ts';

/**
 * Times the roadside inspection page, both its opening and its following of the clock, and apart
 * from that the computing of the Canadian report's events. At load the device clock is replaced,
 * and the store is made, registered and filled with one download of logs. measureReport draws the
 * page from that store, whereas measureCanadianEvents makes its own logs and touches neither the
 * store nor the screen. The two share nowMs, which every run of measureReport moves on by 20
 * seconds.
 */
const today = new CivilDate(2024, 6, 3);
const ROWS = 100;
const HEARTBEATS = 20;

let nowMs = sampleTime(today, 20);
const browser = deviceClock.current;
// The clock looks nowMs up at each call, so the heartbeats below can move it by changing the
// variable.
deviceClock.replace({ ...browser, nowMs: () => nowMs });

const store = createStore(driverAppLogic, {
  ...defaultReduxState,
  persistence: 'loaded',
  heartbeat: nowMs,
  driverAuth: mockDriverAuthState,
  driverCurrentDrivers: mockDriverCurrentDriversState,
  driverOrganization: sampleDriverOrganization,
});
registerInfraStoreReferenceForLogging(store);
registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
driverAppLogic.prepare?.(store);

/**
 * There is one log fewer than the rows that measureReport waits for: 99 logs against 100 rows.
 * They run from hour 1 to hour 13.25 in steps of an eighth, all before hour 20, where the clock
 * starts. The two statuses alternate, so each log is a real change of duty, and the odometer rises
 * by one with each.
 */
const hosLogs = Array.from({ length: ROWS - 1 }, (_, i) =>
  sampleLog(sampleTime(today, 1 + i / 8), i % 2 ? DRIVING_ID : ON_DUTY_ID, LOG_TYPE.EXPLICIT_DUTY_CHANGE, {
    id: i + 1,
    odometerMeters: 400_000_000 + i,
  }),
);
store.dispatch(
  globalUpdate({ query: queries.BrixDriverHosEld, result: sampleDownload({ hosLogs }), state: 'subscribed' }),
);
const show = makeTestScreen(store);

const countRows = () => document.querySelectorAll('[data-testid="roadside-table-row"]').length;
/** With the layout that the browser owes for it. */
const settle = () => document.body.offsetHeight;

/**
 * Opens the page once and then sends it 20 heartbeats, giving the first time whole and the second
 * as a mean. The opening ends only when enough rows are in the document; with fewer than 100 the
 * promise stays pending and the call never finishes.
 */
async function measureReport(): Promise<{ openingMs: number; heartbeatMs: number }> {
  // An empty screen and no chosen date give each run the same start, so a second call opens the
  // page again instead of updating it.
  show(null);
  store.dispatch(driverSetHosLogSelectedDate(undefined));
  await timeout(200);
  // The observer is set up before the date is chosen and the page shown, so no change to the
  // document escapes it. Rows may arrive in several goes, and they are counted after each. Once
  // there are enough, the observer is disconnected first, and the promise is then resolved with
  // the undefined which that returns.
  const openingMs = await millisecondsOf(async () => {
    const drawn = new Promise((resolve) =>
      new MutationObserver((_, observer) => countRows() >= ROWS && resolve(observer.disconnect())).observe(
        document.body,
        { childList: true, subtree: true },
      ),
    );
    store.dispatch(driverSetHosLogSelectedDate(today));
    show(<DriverHosDotInspectionPageComponent />);
    await drawn;
    settle();
  });
  // Keeps work left over from the opening out of the heartbeats' time.
  await timeout(200);
  const textBefore = document.body.textContent;
  const heartbeatsMs = await millisecondsOf(async () => {
    for (let i = 0; i < HEARTBEATS; i += 1) {
      // The clock goes first, so that whatever reads it during the dispatch finds the same time as
      // the heartbeat carries.
      nowMs += MILLISECONDS_IN_SECOND;
      flushSync(() => store.dispatch(globalHeartbeat(nowMs)));
      // Lets the microtasks already queued by the dispatch run, so that changes they make are part
      // of the layout measured next.
      await Promise.resolve();
      settle();
    }
  });
  // If the text is unchanged after 20 seconds of the app's time, the heartbeats drew nothing and
  // their time would mean nothing.
  if (document.body.textContent === textBefore) throw new Error('The last row has not followed the clock');
  return { openingMs, heartbeatMs: heartbeatsMs / HEARTBEATS };
}

/** A single one takes a millisecond or two, of which a pause of the browser's own would be the most. */
const REPORTS = 10;

async function measureCanadianEvents(count: number): Promise<number> {
  // The logs lie an hour apart and the last is an hour old. With a count of 3 they are three, two
  // and one hours before nowMs.
  const timeOf = (i: number) => nowMs - (count - i) * MILLISECONDS_IN_HOUR;
  const statuses = [ON_DUTY_ID, DRIVING_ID, YARD_MOVE_ID, OFF_DUTY_ID] as const;
  const logs = Array.from(
    { length: count },
    (_, i): HosLog => ({
      logAtMs: timeOf(i),
      dutyStatus: statuses[i % statuses.length],
      vehicleId: 1,
      odometerMeters: 1000 * i,
      engineSeconds: 60 * i,
    }),
  );
  // Each engine event comes one second before the log of the same index, so the two lists
  // interleave and no times coincide. The codes alternate between 1 and 3. The engine hours agree
  // with the logs' seconds: index 30 has 1800 seconds there and 0.5 hours here.
  const engineActivityEvents = logs.map((_, i) => ({
    timeMs: timeOf(i) - 1000,
    eventCode: i % 2 ? 3 : 1,
    vehicle: { id: 1 },
    totalEngineHours: i / 60,
    totalOdometerMeters: 1000 * i,
  }));
  // Going through resultFunc hands the inputs straight to each selector's computation, without a
  // store and without a remembered result. Each repetition therefore does the whole work again.
  const buildReport = () => {
    // Prepared once for each report and spread into all three computations. The const assertion
    // keeps the pair a tuple, so that it fits their two parameters.
    const inputs = [
      prepareLogsForCanadaReport(logs, undefined, 'America/Toronto', 0, nowMs),
      makeLogEventMaker(engineActivityEvents, [{ id: 1 }]),
    ] as const;
    const report = {
      ...initialDriverHosCanadaHosReportState,
      engineActivityEvents,
      dutyStatusEvents: selectDriverHosCanadaHosReportDutyStatusEvents.resultFunc(...inputs),
      specialDrivingEvents: selectDriverHosCanadaHosReportSpecialDrivingEvents.resultFunc(...inputs),
      intermediateLogEvents: selectDriverHosCanadaHosReportIntermediateLogEvents.resultFunc(...inputs),
    };
    return assignSequenceNumbersTo(report, sampleTime(today, 0));
  };
  const reportsMs = await millisecondsOf(() => {
    for (let i = 0; i < REPORTS; i += 1) buildReport();
  });
  return reportsMs / REPORTS;
}

Object.assign(window, { measureReport, measureCanadianEvents });
