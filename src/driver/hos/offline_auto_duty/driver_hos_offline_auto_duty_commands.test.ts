import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { globalError } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { AutoDutyBackend } from '#driver/eld_engine/auto_duty_backend.ts';
import { autoDutyBackend } from '#driver/eld_engine/auto_duty_backend.ts';
import {
  selectDriverVgDirectConnectionDeviceId,
  selectDriverVgDirectConnectionMotionStatusChanges,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { selectDriverHosPendingCarrierEdits } from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { driverAcceptRejectCarrierEditsIntent } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import {
  driverSetCurrentDutyStatus,
  driverSetDutyStatusForTimeRange,
} from '#driver/hos/duty_status/duty_status_actions.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  driverHosOfflineAutoDutyLogValidationMetrics,
  driverHosRunOfflineAutoDutyAfterStateDownload,
} from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_actions.ts';
import { driverReplaceHosEldState } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { loadReverseGeolocator } from '#driver/vehicle_locations/reverse_geolocator.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverSendEldStateMachineValidationMetricsInW6 } from '#frame/feature_flags/driver_features_selectors.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';
import { driverAppSetups } from '#local/cloud/demo/driver_app_setup.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { proposeCarrierEdit } from '#local/cloud/hours/carrier_edits.ts';
import { changeHours, hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { changeHoursSettings, ownerOf } from '#local/cloud/hours/hours_settings.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { loseInternet, putAppInCab } from '#test/driver/cab.ts';
import { untilSettled } from '#test/driver/driver_equipment.ts';

const driverId = demoDrivers.tom;
const vehicleId = demoVehicles.truck18;
const MINUTE = MILLISECONDS_IN_MINUTE;
const { Driving, OffDuty, OnDuty, PersonalConveyance } = DutyStatusId;

/** Tom on duty in his truck, linked to its gateway. */
async function startInCab(gatewayOfVehicle: number = vehicleId) {
  const app = await startDriverApp();
  await loadReverseGeolocator();
  putAppInCab(app, gatewayOfVehicle);
  await app.signIn('tom');
  await app.until(selectDriverVgDirectConnectionDeviceId);
  return app;
}

const sinceTheStart = (logs: readonly HosLog[] = []) => logs.filter(({ logAtMs }) => logAtMs > firstStartMs());
const logsOf = (state: RootState) => sinceTheStart(selectDriverHosEld(state).stateByDriverId[driverId]?.hosLogs);
const statusesOf = (app: DriverApp) => app.select(logsOf).map(({ dutyStatus }) => dutyStatus);
const essenceOf = (logs: readonly HosLog[]) => logs.map((log) => [log.logAtMs, log.dutyStatus, log.logType]);

function choose(app: DriverApp, dutyStatus: DutyStatusId): void {
  const log = {
    ...ownerOf(driverId),
    vehicleId,
    logAtMs: app.select(selectGlobalNowMsWithSecondsPrecision),
    dutyStatus,
    logType: LogTypes.EXPLICIT_DUTY_CHANGE,
  };
  app.dispatch(driverSetCurrentDutyStatus(log));
}

/** Until the phone holds the cloud's own logs; fails if it showed another log at any moment in between. */
async function expectSameLogFromCloud(app: DriverApp): Promise<void> {
  const offline = essenceOf(app.select(logsOf));
  const seen = new Set<string>();
  app.store.watch((state) => void seen.add(JSON.stringify(essenceOf(logsOf(state)))));
  app.goOnline();
  await app.until((state) => logsOf(state).every(({ id }) => id));
  await app.pass(MINUTE);
  expect(essenceOf(sinceTheStart(hoursOf(driverId).hosLogs))).toEqual(offline);
  expect([...seen]).toEqual([JSON.stringify(offline)]);
}

test('a trip without a network is recorded with its towns and its hourly entry, as the cloud has it', async () => {
  const app = await startInCab();
  await loseInternet(app);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(10_000);
  expect(app.select(logsOf)).toMatchObject([
    { dutyStatus: Driving, vehicleId, locState: 'IL', locLat: expect.closeTo(41.5, 1), eldLocationMetadata: {} },
  ]);

  await app.pass(61 * MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(5 * MINUTE - 5000);
  expect(statusesOf(app)).toEqual([Driving]);
  await app.pass(15_000);
  expect(statusesOf(app)).toEqual([Driving, Driving, OnDuty]);
  expect(app.select(logsOf).at(-1)?.locCity).toBe('Peru');
  await expectSameLogFromCloud(app);
});

test('a change that the driver has refused stays on record while his driving is recorded', async () => {
  const app = await startInCab();
  const refused = {
    ...ownerOf(driverId),
    id: 1,
    logAtMs: firstStartMs() + 1,
    dutyStatus: OffDuty,
    logType: LogTypes.EXPLICIT_RANGE_START,
    eventRecordStatus: BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REJECTED,
  };
  changeHours(driverId, ({ hosLogs }) => ({ hosLogs: [...hosLogs, refused] }));
  await app.until((state) => logsOf(state).length === 1);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(MINUTE);
  expect(statusesOf(app)).toEqual([OffDuty, Driving]);
});

test('what a driver chose offline undoes what the cloud recorded without knowing of it', async () => {
  const app = await startInCab();
  await loseInternet(app);
  choose(app, PersonalConveyance);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(2 * MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(1000);
  choose(app, OffDuty);
  await app.pass(6 * MINUTE);
  expect(statusesOf(app)).toEqual([PersonalConveyance, OffDuty]);
  expect(sinceTheStart(hoursOf(driverId).hosLogs).map(({ dutyStatus }) => dutyStatus)).toEqual([Driving, OnDuty]);
  await expectSameLogFromCloud(app);
});

test('what a driver drives after he has chosen Driving is recorded by the device, also for a restarted phone', async () => {
  const app = await startInCab();
  await loseInternet(app);
  choose(app, Driving);
  await app.pass(MINUTE);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(2 * MINUTE);
  await app.restart();
  expect(statusesOf(app)).toEqual([Driving, Driving]);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(6 * MINUTE);
  expect(statusesOf(app)).toEqual([Driving, Driving, OnDuty]);
  await expectSameLogFromCloud(app);
});

test.each([OnDuty, Driving])(
  'a driver who drives on after a short halt is recorded, whatever he chose in it: %i',
  async (chosen) => {
    const app = await startInCab();
    await loseInternet(app);
    truckLevers.driveTruck({ vehicleId });
    await app.pass(8 * MINUTE);
    truckLevers.stopTruck({ vehicleId });
    await app.pass(MINUTE);
    choose(app, chosen);
    await app.pass(2 * MINUTE);
    expect(statusesOf(app)).toEqual([Driving, chosen]);
    truckLevers.driveTruck({ vehicleId });
    await app.pass(3 * MINUTE);
    expect(statusesOf(app)).toEqual([Driving, chosen, Driving]);
    await expectSameLogFromCloud(app);
  },
);

function editUpToNow(app: DriverApp, dutyStatus: DutyStatusId = Driving): void {
  const nowMs = app.select(selectGlobalNowMsWithSecondsPrecision);
  const range = { startMs: firstStartMs() + MINUTE, endMs: nowMs, createdAtMs: nowMs };
  const edit = { ...ownerOf(driverId), ...range, dutyStatus, hasEnableEditingPreviouslyUnassignedTime: false };
  app.dispatch(driverSetDutyStatusForTimeRange(edit));
}

function editThereAndBack(app: DriverApp): void {
  editUpToNow(app, PersonalConveyance);
  editUpToNow(app);
}

function acceptOfficeEdit(app: DriverApp): void {
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(app.select(selectDriverHosTodayChartCivilDate)));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
}

test.each<[string, boolean, (app: DriverApp) => void, readonly DutyStatusId[]]>([
  ['an edit of his own to driving, up to now', true, editUpToNow, [Driving, Driving, OnDuty, OnDuty]],
  ['the same without a network', false, editUpToNow, [Driving, Driving, OnDuty, OnDuty]],
  ['an edit of his own, taken back at once', true, editThereAndBack, [Driving, Driving, OnDuty, OnDuty]],
  ['the same without a network', false, editThereAndBack, [Driving, Driving, OnDuty, OnDuty]],
  ['one of the office, accepted without a network', false, acceptOfficeEdit, [Driving, PersonalConveyance, OnDuty]],
])(
  'a driver who has parked drives no further, whatever is edited before the stop is known: %s',
  async (_, isOnline, edit, log) => {
    const app = await startInCab();
    truckLevers.driveTruck({ vehicleId });
    await app.pass(2 * MINUTE);
    truckLevers.stopTruck({ vehicleId });
    await app.pass(MINUTE);
    const range = { startMs: firstStartMs() + MINUTE, endMs: firstStartMs() + 2.5 * MINUTE };
    proposeCarrierEdit(driverId, range, PersonalConveyance, 'Went home');
    changeHours(driverId, ({ queuedCarrierEdits }) => ({ pendingCarrierEdits: queuedCarrierEdits }));
    await app.until((state) => selectDriverHosPendingCarrierEdits(state).length === 1);
    if (!isOnline) await loseInternet(app);
    edit(app);
    await app.pass(5000);
    app.phone.clock.sleep(5 * MINUTE);
    await app.pass(30_000);
    expect(statusesOf(app)).toEqual(log);
    app.goOnline();
    await untilSettled(app);
    expect([statusesOf(app).at(-1), hoursOf(driverId).hosLogs.at(-1)?.dutyStatus]).toEqual([OnDuty, OnDuty]);
  },
);

test('a driver who parks, edits his log and leaves is off duty, also where the stop is known later', async () => {
  const app = await startInCab();
  await loseInternet(app);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(2 * MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(MINUTE);
  editUpToNow(app);
  await app.pass(MINUTE);
  app.dispatch(driverLeaveVehicle());
  await app.pass(6 * MINUTE);
  const log = [Driving, Driving, OnDuty, OnDuty, OffDuty];
  expect(statusesOf(app)).toEqual(log);
  app.goOnline();
  await untilSettled(app);
  await app.pass(MINUTE);
  const cloud = sinceTheStart(hoursOf(driverId).hosLogs).map(({ dutyStatus }) => dutyStatus);
  expect([statusesOf(app), cloud]).toEqual([log, log]);
});

test('an edit that a driver has taken back without a network doesn’t take the next drive from his log', async () => {
  const app = await startInCab();
  await loseInternet(app);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(2 * MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(MINUTE);
  editUpToNow(app, PersonalConveyance);
  await app.pass(MINUTE);
  editUpToNow(app);
  await app.pass(6 * MINUTE);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(10 * MINUTE);
  app.goOnline();
  await untilSettled(app);
  await app.pass(MINUTE);
  const drives = (logs: readonly HosLog[]) => logs.filter(({ dutyStatus }) => dutyStatus === Driving).length;
  expect([drives(app.select(logsOf)), drives(sinceTheStart(hoursOf(driverId).hosLogs))]).toEqual([3, 3]);
});

test.each([
  ['', []],
  [', also under driving that the driver has chosen before it,', [Driving]],
])('recorded driving%s outlives a restart without a network, and its stop is still found', async (_, chosen) => {
  const app = await startInCab();
  await loseInternet(app);
  for (const status of chosen) choose(app, status);
  await app.pass(2 * MINUTE);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(8 * MINUTE);
  await app.restart();
  await app.pass(MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(6 * MINUTE);
  expect(statusesOf(app)).toEqual([...chosen, Driving, OnDuty]);
  await expectSameLogFromCloud(app);
});

test('a driver who chooses driving in a truck that stands has not stopped it', async () => {
  const app = await startInCab();
  await loseInternet(app);
  choose(app, Driving);
  await app.pass(MINUTE);
  app.phone.clock.sleep(10 * MINUTE);
  await app.restart();
  await app.pass(MINUTE);
  expect(statusesOf(app)).toEqual([Driving]);
  await expectSameLogFromCloud(app);
});

test('what the truck did isn’t the driver’s, once a download tells that another one had taken it', async () => {
  const app = await startInCab();
  const former = app.select(selectDriverHosEld);
  await loseInternet(app);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(MINUTE);
  expect(statusesOf(app)).toEqual([Driving]);
  const sessions = former.vehicleAssignments[driverId]?.map((session) => ({ ...session, endMs: firstStartMs() })) ?? [];
  const downloaded = { ...former, vehicleAssignments: { [driverId]: sessions } };
  app.dispatch(driverHosRunOfflineAutoDutyAfterStateDownload(downloaded));
  expect(statusesOf(app)).toEqual([]);
});

test('after a restart, what the cloud recorded without knowing of the driver’s choices never shows', async () => {
  const app = await startInCab();
  await loseInternet(app);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(2 * MINUTE);
  choose(app, OffDuty);
  await app.pass(4 * MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(6 * MINUTE);
  choose(app, PersonalConveyance);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(2 * MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(6 * MINUTE);
  await app.restart();
  expect(statusesOf(app)).toEqual([Driving, OffDuty, Driving, OnDuty, PersonalConveyance]);
  await expectSameLogFromCloud(app);
});

test.each<[string, number, () => void]>([
  ['the gateway of another truck', demoVehicles.truck17, () => undefined],
  ['an exempt driver', vehicleId, () => changeHoursSettings(driverId, { eldExempt: true })],
  [
    'an unregulated vehicle',
    vehicleId,
    () => vehicles.change(vehicleId, { deviceSettings: { unregulatedVehicle: true } }),
  ],
])('nothing is recorded for %s', async (_, moved, prepare) => {
  const app = await startInCab(moved);
  prepare();
  await app.pass(15_000);
  truckLevers.driveTruck({ vehicleId: moved });
  await app.pass(30_000);
  expect(app.select(selectDriverVgDirectConnectionMotionStatusChanges)).toHaveLength(1);
  expect(statusesOf(app)).toEqual([]);
});

test.each<[string, AutoDutyBackend['ReplayLogsAndInputs'], number]>([
  [
    'throws',
    () => {
      throw new Error('broken');
    },
    1,
  ],
  ['answers null', () => null, 1],
  ['refuses', () => [[], { Description: 'no' }], 0],
])('a download is handed on once when the replay %s', async (_, ReplayLogsAndInputs, reports) => {
  const app = await startInCab();
  truckLevers.driveTruck({ vehicleId });
  await app.pass(10_000);
  onTestFinished(autoDutyBackend.replace({ ...autoDutyBackend.current, ReplayLogsAndInputs }));
  const download = { ...app.select(selectDriverHosEld) };
  const before = app.actions.length;
  app.dispatch(driverHosRunOfflineAutoDutyAfterStateDownload(download));
  await app.phone.clock.settle();
  const since = app.actions.slice(before);
  expect(since.filter(driverReplaceHosEldState.guard).map(({ payload }) => payload === download)).toEqual([true]);
  expect(since.filter(globalError.guard)).toHaveLength(reports);
});

test('each automatic log is reported once, where the feature asks for it', async () => {
  const app = await startInCab();
  const { id, flags } = driverAppSetups.get(haulage);
  driverAppSetups.change(id, { flags: { ...flags, sendEldStateMachineValidationMetricsInW6: true } });
  await app.until(selectDriverSendEldStateMachineValidationMetricsInW6);
  await loseInternet(app);
  truckLevers.driveTruck({ vehicleId });
  await app.pass(MINUTE);
  truckLevers.stopTruck({ vehicleId });
  await app.pass(6 * MINUTE);
  expect(
    app.actions.filter(driverHosOfflineAutoDutyLogValidationMetrics.guard).map(({ payload }) => payload),
  ).toMatchObject(
    app.select(logsOf).map(({ logAtMs, dutyStatus }) => ({
      logMs: logAtMs,
      dutyStatus,
      driverId,
      vehicleId,
      actionType: 'ELD/PROCESS_MOTION_STATUS_INPUT',
    })),
  );
  expect(statusesOf(app)).toEqual([Driving, OnDuty]);
});
