import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverEuHosSetStatus,
  driverEuHosStatusChangeComponentSetSelectedStatusId,
} from '#driver/eu_hos/driver_eu_hos_status_actions.ts';
import {
  selectDriverCurrentDriverIsInEuHosDrivingStatus,
  selectDriverEuHosCurrentStatusType,
  selectDriverEuHosDurationInCurrentStatusString,
  selectDriverEuHosIsTachographRecordingDriving,
  selectDriverEuHosStatusHourDurationInCurrentStatus,
  selectDriverEuHosStatusLastHeardMs,
} from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import { EuHosSource, ViewMode } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { selectDriverEuHoursViewMode } from '#driver/eu_hos/eu_hours_view_mode_selectors.ts';
import {
  selectDriverLiveTachographStatus,
  selectDriverLiveTachographTimeUntilBreak,
  selectDriverLiveTachographTotalShiftTime,
} from '#driver/eu_hos/live_tachograph/live_tachograph_selectors.ts';
import { selectDriverTachographLastHeardMs } from '#driver/eu_hos/tachograph_silence_selectors.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { storageKeyOf } from '#frame/persistence/persisted_keys_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { euStatusesOf } from '#local/cloud/eu_hours/eu_statuses.ts';
import { levers } from '#local/levers/levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

const { DRIVING, WORKING, REST, OFF_DUTY } = EuHosStatusType;

function setStatus(app: DriverApp, status: number): void {
  app.dispatch(globalNavigate(KorvaneDriverPaths.euHosStatusChange));
  app.dispatch(driverEuHosStatusChangeComponentSetSelectedStatusId(status));
  app.dispatch(driverEuHosSetStatus({}));
}

test.each<[DemoDriver, number[], ViewMode | null]>([
  ['jana', [], ViewMode.EuTachoOnly],
  ['jana', [EuHosSource.AllTachograph], ViewMode.EuTachoOnly],
  ['jana', [EuHosSource.Mobile, EuHosSource.AllTachograph], ViewMode.EuHosTacho],
  ['jana', [EuHosSource.LiveTachograph], null],
  ['piet', [EuHosSource.Mobile], ViewMode.EuHosOnly],
])('%s, with the sources %j, has the view %s', async (username, sources, mode) => {
  const app = await startDriverApp();
  levers.setOrganizationSettings({
    organizationId: drivers.get(demoDrivers[username]).organizationId,
    settings: { euHosSettings: { sources } },
  });
  await app.signIn(username);
  expect(app.select(selectDriverEuHoursViewMode)).toBe(mode);
});

test("a driver's waiting status and his tachograph are not his co-driver's", async () => {
  const app = await startDriverApp();
  const view = (username: DemoDriver) => app.dispatch(driverChangeViewingDriverId(demoDrivers[username]));
  await app.signIn('uwe');
  await app.addCoDriver('piet');
  view('uwe');
  app.dispatch(globalNavigate(KorvaneDriverPaths.euHours));
  await app.until(selectDriverLiveTachographTimeUntilBreak);
  expect([
    app.select(selectDriverEuHosCurrentStatusType),
    app.select(selectDriverLiveTachographTimeUntilBreak),
  ]).toEqual([WORKING, -20 * MILLISECONDS_IN_MINUTE]);

  app.goOffline();
  setStatus(app, REST);
  view('piet');
  expect([app.select(selectDriverEuHosCurrentStatusType), app.select(selectDriverLiveTachographStatus)]).toEqual([
    OFF_DUTY,
    undefined,
  ]);
  view('uwe');
  expect(app.select(selectDriverEuHosCurrentStatusType)).toBe(REST);

  view('piet');
  app.goOnline();
  await app.untilSent();
  await app.pass(2000);
  expect([app.select(selectDriverEuHosCurrentStatusType), euStatusesOf(demoDrivers.uwe).at(-1)?.status]).toEqual([
    OFF_DUTY,
    REST,
  ]);
});

test('without a network each of a team has his own status, also after a restart, and it is as old as it is', async () => {
  const app = await startDriverApp();
  const view = async (username: DemoDriver) => {
    app.dispatch(driverChangeViewingDriverId(demoDrivers[username]));
    await app.pass(5000);
  };
  const read = () => [app.select(selectDriverEuHosCurrentStatusType), app.select(selectDriverEuHosStatusLastHeardMs)];
  await app.signIn('uwe');
  levers.setTachographActivity({ vehicleId: demoVehicles.van4, activity: 'DRIVING' });
  await app.pass(5000);
  const heardAtMs = app.phone.clock.nowMs();
  await app.addCoDriver('piet');
  await view('piet');
  setStatus(app, WORKING);
  await view('uwe');
  await view('piet');
  await app.pass(MILLISECONDS_IN_HOUR);
  app.goOffline();
  for (const restart of [false, true]) {
    if (restart) await app.restart();
    await view('uwe');
    const [status, lastHeardMs = 0] = read();
    expect(status).toBe(DRIVING);
    expect(Math.abs(lastHeardMs - heardAtMs)).toBeLessThan(2 * MILLISECONDS_IN_MINUTE);
    expect(app.select(selectDriverEuHosIsTachographRecordingDriving)).toBe(false);
    await view('piet');
    expect(read()).toEqual([WORKING, undefined]);
  }
});

test('without a network a tachograph counts on for three minutes, says how old it is, and locks nothing', async () => {
  const app = await startDriverApp();
  await app.signIn('uwe');
  levers.setTachographActivity({ vehicleId: demoVehicles.van4, activity: 'DRIVING' });
  app.dispatch(globalNavigate(KorvaneDriverPaths.euHours));
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  const read = () => ({
    status: app.select(selectDriverLiveTachographStatus),
    left: app.select(selectDriverLiveTachographTimeUntilBreak),
    shift: app.select(selectDriverLiveTachographTotalShiftTime),
    row: app.select(selectDriverEuHosDurationInCurrentStatusString),
  });
  const isLocked = () => [
    app.select(selectDriverCurrentDriverIsInEuHosDrivingStatus),
    app.select(selectDriverEuHosIsTachographRecordingDriving),
  ];
  expect([isLocked(), app.select(selectDriverTachographLastHeardMs)]).toEqual([[true, true], undefined]);

  app.goOffline();
  const lostAtMs = app.phone.clock.nowMs();
  await app.pass(10 * MILLISECONDS_IN_MINUTE);
  const old = read();
  expect(app.select(selectDriverTachographLastHeardMs)).toBeGreaterThan(lostAtMs - 2 * MILLISECONDS_IN_MINUTE);
  await app.pass(MILLISECONDS_IN_HOUR);
  expect(read()).toEqual(old);
  await app.restart();
  expect(app.select(selectDriverEuHosStatusLastHeardMs)).toBeLessThan(lostAtMs);
  expect(isLocked()).toEqual([false, false]);

  app.goOnline();
  await app.pass(5000);
  expect([isLocked(), app.select(selectDriverEuHosStatusLastHeardMs)]).toEqual([[true, true], undefined]);
});

test('a phone that was updated while the tachograph recorded driving locks nothing without a network either', async () => {
  const app = await startDriverApp();
  await app.signIn('uwe');
  levers.setTachographActivity({ vehicleId: demoVehicles.van4, activity: 'DRIVING' });
  await app.pass(MILLISECONDS_IN_MINUTE);
  app.goOffline();
  await app.kill();
  // The version before knew only the status, not when it was heard.
  expect(app.phone.storage.disk.delete(storageKeyOf('driverTachographAnswers'))).toBe(true);
  app.phone.clock.sleep(MILLISECONDS_IN_HOUR);
  await app.start();
  await app.pass(5000);
  expect([
    app.select(selectDriverEuHosCurrentStatusType),
    app.select(selectDriverEuHosIsTachographRecordingDriving),
  ]).toEqual([DRIVING, false]);
});

test.each([
  ['one that began earlier', REST],
  ['none', OFF_DUTY],
])('where the backend replaces a driver’s status by %s, he sees that', async (_, corrected) => {
  const app = await startDriverApp();
  await app.signIn('piet');
  setStatus(app, WORKING);
  await app.untilSent();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(app.select(selectDriverEuHosCurrentStatusType)).toBe(WORKING);
  const earlier = { status: corrected, setAtMs: now() - MILLISECONDS_IN_HOUR, source: EuHosSource.Mobile };
  const euHosCurrentStatus = corrected === OFF_DUTY ? null : earlier;
  const result = { driver: { id: demoDrivers.piet, euHosCurrentStatus } };
  app.dispatch(globalUpdateWithSubscribedState({ query: queries.BrixDriverEuHosCurrentStatus, result }));
  expect(app.select(selectDriverEuHosCurrentStatusType)).toBe(corrected);
});

test('a change that is newer than the clock has lasted no time', () => {
  const live = { currentDeviceId: 1, currentState: 'WORK', lastStateChangeAt: 90_000, shiftStartedAt: 90_000 };
  expect(selectDriverLiveTachographStatus.resultFunc(live, 60_000)).toMatchObject({ durationInCurrentState: 0 });
  expect(selectDriverEuHosStatusHourDurationInCurrentStatus.resultFunc(90_000, 60_000, undefined)).toBe(0);
});
