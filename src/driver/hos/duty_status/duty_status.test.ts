/*
 * Tests duty statuses through a store with a day of logs: what is shown, what the picker offers
 * and dims, which logs make the app ask the driver something, and what is sent after a change.
 * Logs are written as strings such as 'OFF 00:00, ON 08:53', where a status lasts until the next
 * entry, and it is noon. The tests read the store with selectors, or dispatch an action and then
 * look at the logs and the requests.
 */
import { describe, expect, test } from 'vitest';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import {
  selectDriverHosCurrentDutyStatusId,
  selectDriverHosDurationInCurrentDutyStatusString,
} from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  driverSetCurrentDutyStatus,
  driverSetDutyStatusForTimeRange,
} from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  selectDriverDisabledHosDutyStatuses,
  selectDriverHosDutyStatusEntriesToDisplayForPicker,
} from '#driver/hos/duty_status/duty_status_picker_selectors.ts';
import {
  driverHosDutyStatusChangeComponentSaveRemark,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { sampleAssignment, sampleChart } from '#driver/hos/mocks/downloads/download_builders.ts';
import type { LogPlace } from '#driver/hos/mocks/mock_places.ts';
import { inCalgary, inReno } from '#driver/hos/mocks/mock_places.ts';
import {
  selectDriverHosDrivingStoppedHosLog,
  selectDriverHosEngineRestartHosLog,
} from '#driver/hos/prompts/auto_duty_prompt_selectors.ts';
import type { DriverHosEldCurrentDriver } from '#driver/hos_state/hos_download_types.ts';
import { ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { atClock, downloadedDayLogs, firstDriver, sampleDate, statusNamed } from '#test/hours/hours_day.ts';
import { canadaFlags, sampleTruck, startHoursStore } from '#test/hours/hours_store.ts';

const { driverId, orgId, groupId } = firstDriver;
/**
 * Assigned to a truck since midnight, with personal conveyance and yard moves allowed; a row can
 * override any of it.
 */
const inTruck = {
  vehicleAssignments: [sampleAssignment(atClock('00:00'))],
  hasDutyStatusPc: true,
  hasDutyStatusYm: true,
};
const state = { driverVehicles: { vehicles: [sampleTruck] } };

// The text is noon minus the start of the stretch. Two ON logs in a row are one stretch from
// 08:53, hence 03:07. An entry at 12:02 lies ahead of the clock and gives 00:00 instead of a
// negative time, and a day without logs gives no text at all.
test.each([
  ['', 'OFF', ''],
  ['OFF 00:00, ON 08:53, ON 10:00', 'ON', '03:07'],
  // The driver has neither personal conveyance nor waiting time.
  ['ON 00:00, OFF 09:00, PC 10:00, WT 11:00', 'OFF', '03:00'],
  ['OFF 00:00, ON 12:02', 'ON', '00:00'],
])('after "%s" a driver is %s for "%s"', (logs, status, duration) => {
  const app = startHoursStore({ driver: { hosLogs: downloadedDayLogs(logs) } });
  expect([
    app.select(selectDriverHosCurrentDutyStatusId),
    app.select(selectDriverHosDurationInCurrentDutyStatusString),
  ]).toEqual([statusNamed(status), duration]);
});

describe('the picker', () => {
  // The place of the log decides which country's rules apply. The row's driver is spread last, so
  // that it can take the truck away again.
  const start = (status: string, driver: Partial<DriverHosEldCurrentDriver>, place: LogPlace) =>
    startHoursStore({
      driver: { ...inTruck, hosLogs: downloadedDayLogs(`${status} 08:00`, place), ...driver },
      flags: canadaFlags,
      state,
    });

  // In personal conveyance or a yard move in Calgary, the picker shrinks to that status and the
  // entry that ends it, while personal conveyance in Reno still offers the full list. Without a
  // truck, driving and both special statuses are missing.
  test.each([
    [
      'in a truck',
      'PC',
      {},
      inReno(),
      ['OffDuty', 'SleeperBerth', 'OnDuty', 'Driving', 'PersonalConveyance', 'YardMove'],
    ],
    ['without one', 'OFF', { vehicleAssignments: [] }, inReno(), ['OffDuty', 'SleeperBerth', 'OnDuty']],
    ['in Canada', 'PC', {}, inCalgary(), ['OffDutyEndPersonalConveyance', 'PersonalConveyance']],
    ['in Canada', 'YM', {}, inCalgary(), ['OnDutyEndYardMove', 'YardMove']],
  ] as const)('offers %s, in %s', (_, status, driver, place, names) => {
    // Comparing whole arrays checks the order of the entries as well.
    expect(start(status, driver, place).select(selectDriverHosDutyStatusEntriesToDisplayForPicker)).toEqual(
      names.map((name) => DutyStatuses[name]),
    );
  });

  const noEngine = { currentVehicle: { id: 7, engineIsConnected: null } };
  // The events share one time, so only their order in the list can tell which came last: 2, 1, 7
  // dims personal conveyance, and 1, 2 doesn't.
  const events = (...types: number[]) => ({
    autoDutyEvents: types.map((eventType) => ({ timeMs: atClock('07:00'), eventType })),
  });
  // The keys of the expected object are the dimmed statuses, and an empty object means that
  // nothing is dimmed. The first two rows differ only in the place: without the engine, three
  // statuses are dimmed in Calgary and none in Reno.
  test.each([
    [
      'a yard move without the engine',
      'YM',
      noEngine,
      inCalgary(),
      { [YARD_MOVE_ID]: 0, [PERSONAL_CONVEYANCE_ID]: 0, [ON_DUTY_ID]: 2 },
    ],
    ['the same in the United States', 'YM', noEngine, inReno(), {}],
    ['too far in personal conveyance', 'OFF', events(2, 1, 7), inCalgary(), { [PERSONAL_CONVEYANCE_ID]: 1 }],
    ['after the distance was reset', 'OFF', events(1, 2), inCalgary(), {}],
  ])('dims what the driver may not choose: %s', (_, status, driver, place, disabled) => {
    expect(start(status, driver, place).select(selectDriverDisabledHosDutyStatuses)).toEqual(disabled);
  });
});

// The question is about the second log, and its age at noon matters: at eleven minutes (11:49) the
// driver is asked about the stop, at twelve (11:48) no longer. A restart is still asked about when
// driving follows it at 11:57, but not when off duty does.
test.each([
  ['D* 08:00, ON* 11:49', 20, 'stop'],
  ['D* 08:00, ON* 11:48', 20, 'nothing'],
  ['OFF 08:00, ON* 11:55', 20, 'nothing'],
  ['D* 08:00, ON* 11:55', 2052, 'restart'],
  ['YM 08:00, ON* 11:55, D* 11:57', 2052, 'restart'],
  ['YM 08:00, ON* 11:55, OFF 11:57', 2052, 'nothing'],
  ['YM 08:00, ON* 11:48', 2052, 'nothing'],
])('at noon, after "%s" with a second log of type %i, the driver is asked about: %s', (logs, logType, subject) => {
  const app = startHoursStore({
    driver: { hosLogs: downloadedDayLogs(logs).map((log, i) => (i === 1 ? { ...log, logType } : log)) },
  });
  const ids = [app.select(selectDriverHosDrivingStoppedHosLog)?.id, app.select(selectDriverHosEngineRestartHosLog)?.id];
  // The second log has the id 2. One selector at most may find it, and the other must give
  // undefined, so a log can't raise both questions.
  expect(ids).toEqual([subject === 'stop' ? 2 : undefined, subject === 'restart' ? 2 : undefined]);
});

// The page is first filled with another status and remark. The request must still carry the
// on-duty status and 'Weighed' from the action, which shows that nothing is taken from the page.
test('what is sent is what was recorded, whatever stands in the duty-status page', () => {
  const app = startHoursStore({ driver: { hosLogs: downloadedDayLogs('OFF 00:00') } });
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(SLEEPER_ID));
  app.dispatch(driverHosDutyStatusChangeComponentSaveRemark('Half written'));
  app.dispatch(
    driverSetCurrentDutyStatus({
      ...firstDriver,
      logAtMs: atClock('11:30'),
      dutyStatus: ON_DUTY_ID,
      annotation: 'Weighed',
    }),
  );
  // The new log is there at once, without a download.
  expect(app.logs()).toBe('OFF 00:00, ON 11:30');
  expect(app.sent()).toMatchObject([
    [
      'BrixDriverHosSetCurrentDutyStatus',
      { input: { driverID: driverId, createdAtMs: atClock('11:30'), dutyStatus: 4, annotation: 'Weighed' } },
    ],
  ]);
});

describe('an edit of the log', () => {
  const hosLogs = downloadedDayLogs('OFF 00:00');
  // Asks at noon for sleeper berth from 08:00 to the given end. How near that end lies to noon
  // decides which requests are sent.
  const editUntil = (end: string) =>
    driverSetDutyStatusForTimeRange({
      ...firstDriver,
      startMs: atClock('08:00'),
      endMs: atClock(end),
      dutyStatus: SLEEPER_ID,
      createdAtMs: atClock('12:00'),
      hasEnableEditingPreviouslyUnassignedTime: false,
      annotation: 'Slept',
    });

  test('that ends a minute ago is sent alone', () => {
    const app = startHoursStore({ driver: { hosLogs } });
    app.dispatch(editUntil('11:59'));
    // The status from before the edit resumes where the edit ends, which is why a third log
    // appears at 11:59.
    expect(app.logs()).toBe('OFF 00:00, SB 08:00, OFF 11:59');
    const input = {
      driverID: driverId,
      groupID: groupId,
      orgID: orgId,
      dutyStatus: 2,
      createdAtMs: atClock('12:00'),
      startMs: atClock('08:00'),
      endMs: atClock('11:59'),
      annotation: 'Slept',
      mobileAppID: 0,
    };
    // Comparing the full list shows that no second request went out to set the current status.
    expect(app.sent()).toEqual([['BrixDriverHosSetDutyStatusForTimeRange', { input }]]);
  });

  // An end half a minute before noon counts as now, while the full minute in the test above
  // doesn't. Sleeper berth therefore goes on from 11:59:30 instead of falling back to off duty.
  test('up to now goes on as the current status, whatever was left in the duty-status page', () => {
    const app = startHoursStore({ driver: { hosLogs } });
    app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(ON_DUTY_ID));
    app.dispatch(driverHosDutyStatusChangeComponentSaveRemark('Left over'));
    app.dispatch(editUntil('11:59:30'));
    app.download();
    expect(app.logs()).toBe('OFF 00:00, SB 08:00, SB 11:59:30');
    // The request for the current status comes first and has no annotation: neither 'Left over'
    // from the page nor 'Slept' from the edit may reach it.
    expect(app.sent()).toMatchObject([
      ['BrixDriverHosSetCurrentDutyStatus', { input: { dutyStatus: 2, annotation: undefined } }],
      ['BrixDriverHosSetDutyStatusForTimeRange', {}],
    ]);
  });

  test('of a certified day certifies it again', async () => {
    // A submitted chart makes the day a certified one, and the selected date points at the same
    // day.
    const chart = sampleChart(sampleDate, { submitted: true });
    const app = startHoursStore({
      driver: { hosLogs, driverHosCharts: [chart] },
      state: { driverHosLogDateNavBar: { selectedDate: sampleDate } },
    });
    await app.pass();
    app.dispatch(editUntil('09:00'));
    // Only the last request is compared, because the new certification has to follow the edit that
    // made it necessary. The chart's start and time zone tell which day is meant.
    expect(app.sent().at(-1)).toEqual([
      'BrixDriverBatchCertifyHosCharts',
      { orgId, driverId, charts: [{ dayStartMs: chart.startMs, timezone: chart.timezone }] },
    ]);
  });
});
