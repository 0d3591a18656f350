/*
 * Runs the driver app against the simulated backend and checks what becomes of a driver's changes
 * when the network, his session, the office or the disk gets in their way. `setStatus` makes a
 * change on the phone and hands back its moment; once the trouble is over, `statusInCloud` asks
 * the backend's own hours about that same moment. The order in which a test goes offline, makes
 * changes, signs out and goes online again is what sets up its case. Several tests also replace
 * `phone.http.answer` to refuse or lose chosen requests while the others pass through `app.line`.
 */
import '#test/apps/as_driver_app.ts';
import { describe, expect, test } from 'vitest';
import { driverToggleImpersonationSignin } from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverDriverName } from '#accounts/driver_current_drivers_selectors.ts';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { selectDriverHasLostSession } from '#driver/auth/ended_session_selectors.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverDocumentListRows } from '#driver/documents/list/document_list_selectors.ts';
import { driverHosOnPressCertifyCharts } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetails } from '#driver/hos/charts/chart_details_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { readStoredMedia } from '#driver/media_uploads/library/stored_media_commands.ts';
import { selectDriverMediaUploads } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import { selectDriverOrgHasHosEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { newFirm } from '#local/cloud/demo/organizations.ts';
import { vehicles } from '#local/cloud/demo/vehicles.ts';
import { documentTemplates } from '#local/cloud/documents/documents.ts';
import { changeHours, hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { statusAt } from '#local/cloud/hours/log_lookups.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { mediaUploads } from '#local/cloud/storage/media_uploads.ts';
import { driverLevers } from '#local/levers/driver_levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { editLogOnPage, openDay } from '#test/driver/driver_app_days.ts';
import {
  receivedPhotos,
  selectIsNothingPending,
  startWithEngine,
  submitReceipt,
} from '#test/driver/driver_paperwork.ts';

async function startAs(driver: DemoDriver): Promise<DriverApp> {
  const app = await startDriverApp();
  await app.signIn(driver);
  return app;
}

/** Tells when the status was set. */
function setStatus(app: DriverApp, dutyStatus: DutyStatusId, vehicleId?: number): number {
  // The new log is a copy of the current one, so whatever isn't overwritten below carries over,
  // the truck included.
  const current = app.select(selectDriverHosCurrentHosLog);
  const logAtMs = worldNowMs();
  // Both times are the same instant of the simulated world, and the caller gets it back as the key
  // for `statusInCloud`. Without a `vehicleId`, or with 0, the spread adds nothing and the current
  // log's truck stays.
  const log = { ...current, logAtMs, createdAtMs: logAtMs, dutyStatus, ...(vehicleId && { vehicleId }) };
  app.dispatch(driverSetCurrentDutyStatus(log));
  return logAtMs;
}

/**
 * Reads the backend's records and not the app's state: the app shows a change before it has been
 * sent, so only this tells that it arrived.
 */
const statusInCloud = (driver: DemoDriver, atMs: number) => statusAt(hoursOf(demoDrivers[driver]).hosLogs, atMs);

test.each<[string, DemoDriver, DemoDriver]>([
  ['his firm has not switched on sessions for each driver', 'joel', 'nora'],
  ['only his own firm has switched on sessions for each driver', 'tom', 'sam'],
  ['only the next driver’s firm has switched on sessions for each driver', 'sam', 'tom'],
])('what a driver did without a network goes out under his name, where %s', async (_, former, next) => {
  const app = await startAs(former);
  app.goOffline();
  const formerAtMs = setStatus(app, ON_DUTY_ID);
  // The sign-out takes the driver off duty.
  await app.pass(5000);
  // Signing out while still offline leaves the former driver's change on the phone when the next
  // one signs in. The five seconds before it give the off-duty log of the sign-out a later time,
  // so that the backend can still hold ON_DUTY at `formerAtMs`.
  await app.signOut();
  app.goOnline();
  await app.signIn(next);
  const nextAtMs = setStatus(app, SLEEPER_ID);
  await app.untilSent();
  // Each status is looked up under the driver who set it, at his own moment. A change sent under
  // the wrong name would be missing from one set of hours.
  expect([statusInCloud(former, formerAtMs), statusInCloud(next, nextAtMs)]).toEqual([ON_DUTY_ID, SLEEPER_ID]);
});

describe('the office meanwhile', () => {
  test('sells a truck: what the driver did in it is accepted, and holds up nothing', async () => {
    const app = await startAs('tom');
    // If no truck were assigned, the 0 would make `setStatus` keep the current log's truck.
    const vehicleId = app.select(selectDriverCurrentVehicleId) ?? 0;
    app.goOffline();
    const atMs = setStatus(app, SLEEPER_ID, vehicleId);
    await app.pass(5000);
    await app.signOut();
    // The sale happens while the phone is offline, so the change was made for a truck that belongs
    // to another firm by the time it is sent.
    vehicles.change(vehicleId, { organizationId: newFirm });
    app.goOnline();
    // Another driver signs in, so Tom's change has to go up while he is no longer the one using
    // the phone.
    await app.signIn('maria');
    await app.untilSent();
    // Besides the accepted status, no vehicle session of Tom's may remain open in the sold truck.
    expect([statusInCloud('tom', atMs), openSessionOf(demoDrivers.tom)]).toEqual([SLEEPER_ID, undefined]);
  });

  test('moves the driver to another firm: what he did for the former one is accepted', async () => {
    const app = await startWithEngine('queue');
    const vehicleId = app.select(selectDriverCurrentVehicleId) ?? 0;
    app.goOffline();
    await submitReceipt(app, ['photo']);
    const atMs = setStatus(app, SLEEPER_ID, vehicleId);
    await app.pass(5000);
    // The driver changes firms after the receipt and the status were made and before either could
    // be sent.
    drivers.change(demoDrivers.sam, { organizationId: newFirm });
    app.goOnline();
    await app.untilSent();
    await app.until(selectIsNothingPending);
    expect([statusInCloud('sam', atMs), receivedPhotos('sam')]).toEqual([SLEEPER_ID, [['photo']]]);
  });

  test('takes a truck and a template away: the driver’s hours and documents arrive, and he sees them', async () => {
    const app = await startWithEngine('queue');
    const vehicleId = app.select(selectDriverCurrentVehicleId) ?? 0;
    // Counted before the receipt is made, so that the test doesn't depend on how many documents
    // the demo driver has.
    const known = app.select(selectDriverDocumentListRows).length;
    app.goOffline();
    await submitReceipt(app, ['photo']);
    const atMs = setStatus(app, SLEEPER_ID, vehicleId);
    await app.pass(5000);
    for (const { id } of documentTemplates.all()) documentTemplates.remove(id);
    vehicles.remove(vehicleId);
    app.goOnline();
    await app.untilSent();
    await app.until(selectIsNothingPending);
    // What the app held in memory is gone after this, so the list below can't be a leftover of the
    // page on which the receipt was made.
    await app.restart();
    await app.until((state) => selectDriverDocumentListRows(state).length === known + 1);
    expect([statusInCloud('sam', atMs), receivedPhotos('sam')]).toEqual([SLEEPER_ID, [['photo']]]);
    // An empty object matches any row, so only the newest document is checked closely. The array
    // must still have the exact length: with 3 known rows, 4 are expected, the submitted one
    // first.
    expect(app.select(selectDriverDocumentListRows)).toMatchObject([
      { statusLabel: 'Submitted' },
      ...Array(known).fill({}),
    ]);
  });
});

test.each([
  ['of an earlier day', 2],
  ['of today', 0],
])(
  'a certification %s that the backend refuses for good doesn’t stay, and the driver hears of it; his hours go on',
  async (_, daysAgo) => {
    // With `daysAgo` 2 the certified day is over, with 0 it is still running. The two cases run
    // alike up to the last line, where they must differ.
    const app = await startAs('tom');
    const { startMs } = await openDay(app, daysAgo);
    // Finds the day by its start, and gives undefined if the day isn't listed. The strict
    // comparisons with true and false below therefore also demand that the day is there.
    const isCertified = () => app.select(selectDriverHosChartDetails).find((day) => day.startMs === startMs)?.submitted;
    let isRefusing = true;
    // The refusal is a proper answer with an error in its body, not a broken connection. Only the
    // two mutations that certify get it; the duty status and all other requests reach the backend.
    app.phone.http.answer = (request) =>
      isRefusing && /mutation BrixDriver(BatchCertify|HosChartsActions)/.test(request.body)
        ? Promise.resolve({ body: JSON.stringify({ error: 'You may not certify' }) })
        : app.line.send(request);
    app.dispatch(driverHosOnPressCertifyCharts());
    await app.pass(5000);
    // The app shows the day as certified before the backend has agreed. This proves that there is
    // something to take back.
    expect(isCertified()).toBe(true);
    const atMs = setStatus(app, SLEEPER_ID);
    // Leaves time for repeated attempts, until the app gives the certification up.
    await app.pass(6 * MILLISECONDS_IN_MINUTE);
    // The status was set after the refused certification. Its arrival shows that a refused change
    // doesn't block the ones behind it.
    expect([isCertified(), statusInCloud('tom', atMs)]).toEqual([false, SLEEPER_ID]);
    expect(app.select(selectGlobalToastMessages).map(({ icon }) => icon)).toContain('error');
    // Sent later, a certification of today would sign hours that the driver hasn't seen.
    isRefusing = false;
    await app.restart();
    await app.pass(3 * MILLISECONDS_IN_MINUTE);
    // For the earlier day (2 > 0) the certification must have come back after the restart and been
    // accepted; for today (0 > 0 is false) it must stay dropped.
    expect(isCertified()).toBe(daysAgo > 0);
  },
);

describe('the backend ends the driver’s session', () => {
  // The driver's name, the number of his logs and whether his firm uses hours, in this order; the
  // checks below go by index. The logs are always Tom's, whoever is signed in.
  const heldOf = (app: DriverApp) => [
    app.select(selectDriverDriverName),
    app.select(selectDriverHosLogsStateByDriverId)[demoDrivers.tom]?.hosLogs.length,
    app.select(selectDriverOrgHasHosEnabled),
  ];

  test.each([
    ['and he restarts the app', (app: DriverApp) => app.restart()],
    ['while he uses it', async () => undefined],
  ])('%s: he keeps his logs, is asked to sign in again, and then all goes up', async (_, goOn) => {
    const app = await startAs('tom');
    await app.pass(5000);
    const held = heldOf(app);
    // The session ends in the backend only. The phone has to find out by itself, which is why the
    // test later waits for the sign-in button.
    endSession(lastSessionOf(app.line.id));
    await goOn(app);
    const firstAtMs = setStatus(app, SLEEPER_ID);
    await app.until(() => app.alertButtons.has('auth-label-signIn'));
    // Putting the prompt off must not cost him anything, so the second snapshot is taken right
    // after it.
    app.press('driver-prompt-notNow');
    const heldNow = heldOf(app);
    await app.restart();
    // A second change, made after a restart and still without a session, so both sides of the
    // restart are covered when everything goes up.
    const secondAtMs = setStatus(app, ON_DUTY_ID);
    await app.pass(5 * MILLISECONDS_IN_MINUTE);
    expect([held[0], held[2], heldNow[0], heldNow[2]]).toEqual(['Tom Becker', true, 'Tom Becker', true]);
    // Not an exact match, because the status set meanwhile may have added a log. Had there been no
    // logs at first, `Number(undefined)` would be NaN and the comparison would fail.
    expect(heldNow[1]).toBeGreaterThanOrEqual(Number(held[1]));
    expect(app.select(selectDriverHosCurrentHosLog)?.dutyStatus).toBe(ON_DUTY_ID);

    app.press('auth-label-signIn');
    // He signs in again on the page for adding a passenger, hence `startCoDriverSignIn` although
    // he is the driver himself.
    expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.teamDrivingAddPassenger);
    app.startCoDriverSignIn('tom');
    await app.untilSent();
    expect([statusInCloud('tom', firstAtMs), statusInCloud('tom', secondAtMs)]).toEqual([SLEEPER_ID, ON_DUTY_ID]);
    // A further minute, so that a prompt which wrongly comes back would be seen by the check
    // below.
    await app.pass(MILLISECONDS_IN_MINUTE);
    expect([heldOf(app)[0], app.alert, app.select(selectDriverHasLostSession)]).toEqual([
      'Tom Becker',
      undefined,
      false,
    ]);
  });
});

describe('while a driver’s session has ended', () => {
  // Gives back an app whose prompt has already appeared and been put off. A co-driver has to join
  // before the session ends, since his sign-in would otherwise fall into the state under test.
  async function startWithEndedSession(driver: DemoDriver, coDriver?: DemoDriver): Promise<DriverApp> {
    const app = await startAs(driver);
    if (coDriver) await app.addCoDriver(coDriver);
    await app.pass(15_000);
    endSession(lastSessionOf(app.line.id));
    await app.until(() => app.alertButtons.has('auth-label-signIn'), 6 * MILLISECONDS_IN_MINUTE);
    app.press('driver-prompt-notNow');
    return app;
  }

  test('nobody else can sign in where the phone asks for him, and work on with his data', async () => {
    const app = await startWithEndedSession('tom');
    const atMs = setStatus(app, SLEEPER_ID);
    app.startCoDriverSignIn('maria');
    await app.pass(MILLISECONDS_IN_MINUTE);
    expect([app.select(selectDriverDriverName), app.select(selectDriverHasLostSession)]).toEqual(['Tom Becker', true]);
    // Exactly one alert, whatever it says.
    expect(app.phone.alerts).toMatchObject([{}]);
    app.startCoDriverSignIn('tom');
    await app.untilSent();
    expect(statusInCloud('tom', atMs)).toBe(SLEEPER_ID);
  });

  test('the changes of each driver of a team wait for his own sign-in', async () => {
    const app = await startWithEndedSession('dana', 'eli');
    const danasMs = setStatus(app, ON_DUTY_ID);
    await app.pass(5000);
    // From here the changes count for Eli, so the next status is his.
    app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
    await app.pass(5000);
    const elisMs = setStatus(app, SLEEPER_ID);
    app.startCoDriverSignIn('dana');
    // Waits for Dana's change alone: Eli's is still held back for his own sign-in, so not
    // everything can be sent yet.
    await app.until(() => statusInCloud('dana', danasMs) === ON_DUTY_ID);
    await app.pass(MILLISECONDS_IN_MINUTE);
    expect(app.alert).toMatchObject({ subtitle: 'Eli Whitfield' });
    app.press('auth-label-signIn');
    expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.teamDrivingAddPassenger);
    const waiting = Object.values(app.select(selectGlobalPendingActionsQueuesMap)).flat();
    // Whatever still waits is marked as lacking a session and has no refusal counted against it.
    // The expected list is built from the same entries, so their number doesn't matter.
    expect(waiting.map(({ refusalCount, lacksSession }) => [refusalCount, lacksSession])).toEqual(
      waiting.map(() => [undefined, true]),
    );
    app.startCoDriverSignIn('eli');
    await app.untilSent();
    expect(statusInCloud('eli', elisMs)).toBe(SLEEPER_ID);
  });
});

test('an answer that was lost for half an hour hides nothing that the driver has changed elsewhere since', async () => {
  const app = await startAs('tom');
  await app.pass(15_000);
  let isLost = false;
  app.phone.http.answer = async (request) => {
    if (isLost || !/mutation BrixDriverHosSet/.test(request.body)) return app.line.send(request);
    // Set before the request goes out, so that only the first such mutation is treated this way
    // and a repeat passes normally.
    isLost = true;
    // The backend carries the change out, but the phone never hears of it. For the phone the
    // change is still unsent.
    await app.line.send(request, { isAnswerLost: true });
    app.goOffline();
    return undefined;
  };
  const atMs = setStatus(app, ON_DUTY_ID);
  await app.pass(30 * MILLISECONDS_IN_MINUTE);
  expect(statusInCloud('tom', atMs)).toBe(ON_DUTY_ID);
  // Plays a correction made elsewhere: the same log, found by its time, now says SLEEPER in the
  // backend.
  changeHours(demoDrivers.tom, ({ hosLogs }) => ({
    hosLogs: hosLogs.map((log) => (log.logAtMs === atMs ? { ...log, dutyStatus: SLEEPER_ID } : log)),
  }));
  app.goOnline();
  // The phone still holds its own ON_DUTY for that moment. It must come to show the backend's
  // later value instead of laying the old change over it.
  await app.until((state) => {
    const { hosLogs = [] } = selectDriverHosLogsStateByDriverId(state)[demoDrivers.tom] ?? {};
    return statusAt(hosLogs, atMs) === SLEEPER_ID;
  }, 5 * MILLISECONDS_IN_MINUTE);
});

test('the end of a visit of support staff drops what they tried out, and nothing that the driver has made', async () => {
  const app = await startAs('tom');
  // Status changes get no answer, while sign-in and sign-out work. So the driver's change and the
  // one tried during the visit are both unsent when the visit ends.
  app.phone.http.answer = (request) =>
    /mutation BrixDriverHosSet/.test(request.body) ? undefined : app.line.send(request);
  const ownAtMs = setStatus(app, ON_DUTY_ID);
  await app.pass(5000);
  await app.signOut();

  app.dispatch(driverToggleImpersonationSignin());
  // The token is for the same driver, so his id alone can't tell the two changes apart.
  app.startSignIn('tom', driverLevers.issueImpersonationToken({ driverId: demoDrivers.tom }));
  await app.untilStatus(DriverAuthStatus.signedIn);
  await app.pass(5000);
  const triedAtMs = setStatus(app, SLEEPER_ID);
  await app.pass(5000);
  await app.signOut();
  await app.restart();
  app.phone.http.answer = (request) => app.line.send(request);
  await app.untilSent();
  // The driver's own ON_DUTY arrives. At the later moment the backend has the OFF_DUTY of his
  // sign-out, not the SLEEPER that was tried out.
  expect([statusInCloud('tom', ownAtMs), statusInCloud('tom', triedAtMs)]).toEqual([ON_DUTY_ID, OFF_DUTY_ID]);
});

test.each(['queue', 'library'] as const)(
  'a photo that support staff have taken without a network doesn’t go up after their visit (%s)',
  async (engine) => {
    const app = await startWithEngine(engine);
    await app.signOut();
    app.dispatch(driverToggleImpersonationSignin());
    app.startSignIn('sam', driverLevers.issueImpersonationToken({ driverId: demoDrivers.sam }));
    await app.untilStatus(DriverAuthStatus.signedIn);
    await app.pass(15_000);
    app.goOffline();
    await submitReceipt(app, ['tried']);
    await app.pass(5000);
    // Joins the ids from the store and from the stored media, so the check suits both engines, and
    // a photo found in both counts once. They are read before the sign-out, which ends the visit.
    const triedIds = Object.keys({ ...app.select(selectDriverMediaUploads), ...(await readStoredMedia()) });
    await app.signOut();
    app.goOnline();
    await app.signIn('sam');
    // A photo of the driver's own shows that uploads work again, so the missing one was dropped
    // and isn't merely late.
    await submitReceipt(app, ['own'], 'Own Fuel');
    await app.pass(10 * MILLISECONDS_IN_MINUTE);
    expect([triedIds.length, triedIds.filter((uuid) => mediaUploads.find(uuid))]).toEqual([1, []]);
    expect(receivedPhotos('sam', 'Own Fuel')).toEqual([['own']]);
  },
);

test('what support staff have tried out without a network is dropped also after an update', async () => {
  const app = await startDriverApp();
  app.dispatch(driverToggleImpersonationSignin());
  app.startSignIn('tom', driverLevers.issueImpersonationToken({ driverId: demoDrivers.tom }));
  await app.untilStatus(DriverAuthStatus.signedIn);
  await app.pass(15_000);
  app.goOffline();
  const triedAtMs = setStatus(app, SLEEPER_ID);
  await app.pass(5000);
  await app.kill();
  // The former version kept neither visits nor the order of the changes.
  const { disk } = app.phone.storage;
  // A reviver that returns undefined removes the key, at whatever depth it lies. The rest of the
  // stored queues stays as it was.
  const queues = JSON.parse(disk.get('STATE_pendingActions') ?? '', (key, value) =>
    ['order', 'isVisit'].includes(key) ? undefined : value,
  );
  disk.set('STATE_pendingActions', JSON.stringify(queues));
  await app.start();
  app.swallows = ({ type }) => type === 'GLOBAL_PENDING_ACTION_ATTEMPT_UPLOAD_FOR_QUEUE';
  await app.signOut();
  await app.restart();
  app.goOnline();
  await app.signIn('tom');
  await app.untilSent();
  // Any other status will do: what counts is that the tried one never arrived.
  expect(statusInCloud('tom', triedAtMs)).not.toBe(SLEEPER_ID);
});

test('a driver’s unsent hours outlive a storage that one bad row has cleared', async () => {
  const app = await startAs('tom');
  app.goOffline();
  const atMs = setStatus(app, SLEEPER_ID);
  await submitReceipt(app, []);
  await app.pass(5000);
  await app.kill();
  const { disk } = app.phone.storage;
  // Reading this row fails for as long as it is on the disk. Once the app has cleared it,
  // `disk.has` is false and reads succeed again.
  app.phone.storage.findFault = (operation, keys) =>
    /get/i.test(operation) && keys.includes('STATE_driverHosEld') && disk.has('STATE_driverHosEld')
      ? new Error("Couldn't read row 0, col 0")
      : undefined;
  await app.start();
  app.goOnline();
  await app.untilSent();
  // No name means that nobody is signed in any more, and still the status has reached the backend.
  expect([app.select(selectDriverDriverName), statusInCloud('tom', atMs)]).toEqual([undefined, SLEEPER_ID]);
});

test('a disk that is read late brings the driver’s earlier edits', async () => {
  const app = await startAs('tom');
  const { startMs } = await openDay(app, 1);
  const hour = (hours: number) => startMs + hours * MILLISECONDS_IN_HOUR;
  app.goOffline();
  await editLogOnPage(app, { startMs: hour(20), endMs: hour(21) }, SLEEPER_ID);
  await app.pass(10_000);
  await app.kill();
  app.goOnline();
  const fail = () => Promise.reject(new Error('disk I/O error'));
  // Only these two reads fail; the other operations of the storage are kept. The app thus starts
  // without the edit that lies on the disk.
  const restoreDisk = keyValueStorage.replace({ ...keyValueStorage.current, multiGet: fail, getAllKeys: fail });
  await app.start();
  await app.signIn('tom');
  await openDay(app, 1);
  await editLogOnPage(app, { startMs: hour(21), endMs: hour(23) }, ON_DUTY_ID);
  // The newer edit has to be in the backend before the disk becomes readable, so that the older
  // one is sure to come second.
  await app.until(() => statusInCloud('tom', hour(22)) === ON_DUTY_ID);
  restoreDisk();
  await app.pass(MILLISECONDS_IN_MINUTE);
  await app.untilSent();
  // The edit from the disk covers hours 20 to 21 and the newer one 21 to 23. Both must hold: the
  // late one arrives and doesn't undo the other.
  expect([20, 22].map((hours) => statusInCloud('tom', hour(hours)))).toEqual([SLEEPER_ID, ON_DUTY_ID]);
});
