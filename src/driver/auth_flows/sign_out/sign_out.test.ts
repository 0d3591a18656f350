/*
 * Plays whole sign-outs of the driver app against a local cloud, and checks both ends: the store
 * and the alerts on the phone, and the logs, sessions and requests that reach the cloud. Helpers
 * bring the app to a chosen question, and the tests then press a button, cut the network, let time
 * pass or restart the app. Time runs on a simulated clock. After a spell offline the tests go
 * online and wait until the phone has sent its changes before they read the cloud.
 */
import '#test/apps/as_driver_app.ts';
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuth,
  selectDriverAuthState,
  selectDriverDutyStatusesAfterSignout,
} from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { isEnqueueBlockingAlertAction } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import { selectGlobalCurrentHttpsUrl } from '#connection/session/connection_selectors.ts';
import { wirePaths } from '#connection/wire_types.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { floorSeconds } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { storageErrorTexts } from '#device/storage/key_value_storage.ts';
import { readSessionCookie } from '#driver/auth/cookie_jar_commands.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { driverSignoutTasks } from '#driver/auth/driver_auth_tasks_constants.ts';
import { driverSubmitFeedbackAndSignout } from '#driver/auth_flows/sign_out/rating/signout_rating_actions.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { BORDER_CHECK_NOTE, BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import { driverHosOnPressCertifyCharts } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSaveRemark,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { shouldShowClockDriftPrompt, shouldTriggerTimingMalfunction } from '#driver/hos/prompts/prompt_rules.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverHosCurrentPassengerDriverIds,
  selectDriverHosCurrentSteeringWheelDriverId,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { canadians, haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { logInForceAt, statusAt } from '#local/cloud/hours/log_lookups.ts';
import { addDriverLog } from '#local/cloud/hours/phone_producers.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { setFaults } from '#local/faults.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { driverLevers } from '#local/levers/driver_levers.ts';
import { hoursLevers } from '#local/levers/hours_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { translate, translatedProp } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalHasPushRegistrations } from '#platform/push_notifications/push_notifications_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { keepRecording } from '#test/driver/cab.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

const { maria, tom, dana, claire } = demoDrivers;
/**
 * Has to equal the testID that the duty status question gives to its button for staying.
 */
const STAY = 'hosRemainInDutyStatusSignoutPrompt_remainInDutyStatus_button';
const OFFLINE_ANYWAY = 'auth-network-error-signout-anyway';

/**
 * Serves tests that need nothing prepared in the cloud before the sign-in; the others start the
 * app and sign in by themselves.
 */
async function startSignedIn(driver: DemoDriver): Promise<DriverApp> {
  const app = await startDriverApp();
  await app.signIn(driver);
  return app;
}

/** Starts a sign-out, and answers its questions up to the one with this button. */
async function signOutUntil(app: DriverApp, button: string): Promise<void> {
  app.dispatch(driverStartNextAuthFlow());
  // Stops while the button is on the screen and doesn't press it, so the test itself gives that
  // answer or lets the question stand.
  await app.answerSignOut(() => app.alertButtons.has(button));
}

/** Starts from the page where the driver chooses his status. */
async function goOffDutyAndSignOutUntil(app: DriverApp, button: string): Promise<void> {
  app.dispatch(globalNavigate(KorvaneDriverPaths.hosDutyStatusChange));
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(OffDuty.Id));
  // Off duty has to be selected before this, and the prompt has to be up when it returns, because
  // the press follows with no time passing in between.
  app.dispatch(driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt());
  app.press('driver-prompt-offDutyAndSignOut');
  await app.answerSignOut(() => app.alertButtons.has(button));
}

/**
 * Reads the recorded actions and not the screen, so questions that have been answered count too.
 * An alert without a title is listed by its key.
 */
const askedTitles = ({ actions }: DriverApp) =>
  actions
    .filter(isEnqueueBlockingAlertAction)
    .map(({ payload: { content } }) => ('title' in content ? translatedProp('en', content.title) : content.key));
/**
 * Takes the latest sign-out request and keeps what follows the question mark. The result is
 * undefined if no such request was made.
 */
const lastSignOutQuery = ({ phone }: DriverApp) =>
  phone.http.requests.findLast(({ url }) => url.includes(wirePaths.driverSignOut))?.url.split('?')[1];
const heldSession = (app: DriverApp) => readSessionCookie(app.select(selectGlobalCurrentHttpsUrl));
/**
 * Reads the cloud's logs at the present moment of the simulated world, so the result depends on
 * when it is called.
 */
const statusInCloud = (driverId: number) => statusAt(hoursOf(driverId).hosLogs, worldNowMs());
const { OffDuty, OnDuty, SleeperBerth } = DutyStatuses;

test('a driver who is off duty with clean logs is asked nothing', async () => {
  const app = await startSignedIn('maria');
  await app.signOut();
  expect(askedTitles(app)).toEqual([]);
  // The status goes out as a pair of driver id and status, joined by a colon. Which vehicle id
  // follows doesn't matter here, as long as it is a number.
  expect(lastSignOutQuery(app)).toMatch(new RegExp(`^dutyStatus=${maria}:${OffDuty.backendProtoEnum}&vehicleId=\\d+$`));
  // Fleet and user name are the two things that outlast the sign-out; the rest has to be back at
  // its initial value.
  expect(app.select(selectDriverAuth)).toEqual({ ...initialDriverAuthState, fleetId: 'demo', username: 'maria' });
  expect(await heldSession(app)).toBeUndefined();
});

test('the next driver’s hours hold nothing of the former one’s, whose last changes are still laid over downloads', async () => {
  const app = await startSignedIn('maria');
  const current = app.select(selectDriverHosCurrentHosLog);
  if (!current) return expect.unreachable();
  // A change made right before the sign-out, with a word that can be searched for later in the
  // next driver's hours.
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs: worldNowMs(), annotation: 'Weighed' }));
  await app.signOut();
  await app.signIn('tom');
  // Object keys are strings, so the id is turned into one before the comparison.
  expect(Object.keys(app.store.getState().driverHosEld.stateByDriverId)).toEqual([String(tom)]);
  // Searching the whole slice as text also finds the word in places other than the list of logs,
  // such as changes laid over a download.
  expect(JSON.stringify(app.store.getState().driverHosEld)).not.toContain('Weighed');
});

test.each<[string, { eldExempt: boolean }, string]>([
  [
    'a driver who passes over his carrier edits is not asked about uncertified logs as well',
    { eldExempt: false },
    'hos-alerts-pendingCarrierAlerts',
  ],
  ['a driver who is exempt is only asked whether he means it', { eldExempt: true }, 'auth-prompt-signOutConfirm'],
])('%s', async (_, settings, title) => {
  const app = await startDriverApp();
  // Set before the sign-in, so that the hours the app first loads already carry the setting.
  hoursLevers.setHoursSettings({ driverId: tom, settings });
  await app.signIn('tom');
  await app.signOut();
  // The lists must match in length and order: first the question of the case, then the one about
  // the duty status, and nothing about uncertified logs.
  expect(askedTitles(app)).toEqual(
    [title, 'hos-remain-in-duty-status-signout-prompt-title-driver'].map((key) => translate('en', key)),
  );
  // The helper's answer to the duty status question was to go off duty, and the cloud has to have
  // heard that as well as the end of the vehicle session.
  expect(statusInCloud(tom)).toBe(OffDuty.Id);
  expect(openSessionOf(tom)).toBeUndefined();
});

test('reviewing the carrier edits ends the sign-out quietly, and the next one starts from its beginning', async () => {
  const app = await startSignedIn('tom');
  await signOutUntil(app, 'driver-pending-carrier-alert-review');
  app.press('driver-pending-carrier-alert-review');
  await app.pass(100);
  // The full list of tasks with no current one means that the next sign-out begins at its first
  // task, not after the one that was broken off.
  expect(app.select(selectDriverAuth)).toMatchObject({
    status: 'signedIn',
    tasks: driverSignoutTasks,
    currentTask: undefined,
  });
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.hosCarrierEdits);
  expect(app.phone.alerts).toEqual([]);
});

test.each([
  ['tom', 'driver-pending-carrier-alert-review', KorvaneDriverPaths.hosCarrierEdits],
  ['noah', 'hos-alerts-uncertified-logs-primary', KorvaneDriverPaths.hosCertifyLog],
] as const)('a driver who reviews logs after "Go Off Duty & Sign Out" is off duty: %s', async (name, review, page) => {
  const app = await startDriverApp();
  app.phone.clock.sleep(MILLISECONDS_IN_DAY);
  // Puts the driver on duty beforehand; without this, being off duty at the end could be his
  // status from earlier and would prove nothing.
  addDriverLog(demoDrivers[name], { logAtMs: worldNowMs(), dutyStatus: OnDuty.Id });
  await app.signIn(name);
  // Taken before the helper opens the duty status page, as the way back from the review has to
  // lead here and not to that page.
  const pageBefore = app.select(selectDriverCurrentPath);
  await goOffDutyAndSignOutUntil(app, review);
  app.press(review);
  await untilSettled(app);
  expect([statusInCloud(demoDrivers[name]), app.select(selectDriverCurrentPath)]).toEqual([OffDuty.Id, page]);
  // One step back is enough: the duty status page must not be left lying under the review page.
  app.dispatch(globalPopNavigation());
  expect(app.select(selectDriverCurrentPath)).toBe(pageBefore);
});

test.each<[string, (app: DriverApp) => unknown]>([
  ['cancels', (app) => app.press('hos-alerts-uncertified-logs-cancel')],
  ['puts the phone away', (app) => app.pass(MILLISECONDS_IN_MINUTE).then(() => app.restart())],
])('a driver who %s at the questions after "Go Off Duty & Sign Out" is off duty since then', async (_, end) => {
  const app = await startDriverApp();
  app.phone.clock.sleep(MILLISECONDS_IN_DAY);
  const { noah } = demoDrivers;
  addDriverLog(noah, { logAtMs: worldNowMs(), dutyStatus: OnDuty.Id });
  await app.signIn('noah');
  // Sets the sign-in and the press a minute apart, so that a log dated at the wrong one of the two
  // would be noticed.
  await app.pass(MILLISECONDS_IN_MINUTE);
  const pressedMs = worldNowMs();
  await goOffDutyAndSignOutUntil(app, 'hos-alerts-uncertified-logs-primary');
  // Either cancels or restarts the app after a minute with the question still open; the status
  // must have been saved by then without an answer.
  await end(app);
  await untilSettled(app);
  const log = logInForceAt(hoursOf(noah).hosLogs, worldNowMs());
  // Both times are cut to whole seconds, so milliseconds between the press and the log don't
  // count. The log must bear the time of the press, not that of the cancelling or the restart.
  expect([log?.dutyStatus, floorSeconds(log?.logAtMs ?? 0)]).toEqual([OffDuty.Id, floorSeconds(pressedMs)]);
  expect(app.select(selectDriverAuthState)).toBe('signedIn');
  expect(app.select(selectDriverCurrentPath)).not.toBe(KorvaneDriverPaths.hosDutyStatusChange);
});

test('a driver who stays on duty is on duty in the cloud', async () => {
  const app = await startSignedIn('tom');
  await signOutUntil(app, STAY);
  app.press(STAY);
  await app.untilStatus('signedOut');
  // Compared as a whole, so another driver's status or a further parameter in the request would
  // fail the test.
  expect(lastSignOutQuery(app)).toBe(`dutyStatus=${tom}:${OnDuty.backendProtoEnum}&vehicleId=${demoVehicles.truck18}`);
  expect(statusInCloud(tom)).toBe(OnDuty.Id);
});

test('of a team each driver who may stay is asked, and all are signed out', async () => {
  const app = await startSignedIn('tom');
  await app.addCoDriver('dana');
  await signOutUntil(app, STAY);
  // Tom's question comes first, which makes sure that the press below answers for him and not for
  // his co-driver.
  expect(app.alert).toMatchObject({ subtitle: { variables: { driverName: 'Tom Becker' } } });
  app.press(STAY);
  // The condition is met at the end of the sign-out, so the helper answers whatever is still
  // asked, the co-driver's question included.
  await app.answerSignOut(() => app.select(selectDriverAuthState) === 'signedOut');
  // Both drivers travel in one request, their pairs parted by a comma: Tom on duty, as he
  // answered, and Dana off duty.
  expect(lastSignOutQuery(app)).toContain(
    `dutyStatus=${tom}:${OnDuty.backendProtoEnum},${dana}:${OffDuty.backendProtoEnum}&`,
  );
});

test('a driver who goes off duty and signs out by one button doesn’t end the sleep of his co-driver', async () => {
  const app = await startSignedIn('tom');
  await app.addCoDriver('dana');
  addDriverLog(dana, { logAtMs: worldNowMs(), dutyStatus: SleeperBerth.Id });
  // The berth was entered in the cloud, and the phone has to have heard of it before the sign-out
  // reads her status.
  await untilSettled(app);
  await goOffDutyAndSignOutUntil(app, STAY);
  // The first question of this kind is already Dana's, since Tom's press of the button has
  // answered for him and findCandidates leaves him out.
  expect(app.alert).toMatchObject({ subtitle: { variables: { driverName: expect.stringContaining('Dana') } } });
  app.press(STAY);
  await app.untilStatus('signedOut');
  // Had Tom's choice been applied to the whole team, the second entry would be off duty too.
  expect([tom, dana].map(statusInCloud)).toEqual([OffDuty.Id, SleeperBerth.Id]);
});

describe('without a network', () => {
  test('trying later puts the driver back into his truck, and his answers don’t count for the next sign-out', async () => {
    const app = await startSignedIn('tom');
    app.goOffline();
    await signOutUntil(app, STAY);
    app.press(STAY);
    await app.until(() => app.alertButtons.has(OFFLINE_ANYWAY));
    // By the time of the network question the phone has already let go of the vehicle, so trying
    // later has something to put back.
    expect(app.select(selectDriverHasVehicle)).toBe(false);
    app.press('auth-network-error-cancel');
    app.goOnline();
    // The cloud's session is checked below, and it is settled only when the phone's waiting
    // changes have gone out.
    await app.untilSent();

    expect(app.select(selectDriverAuthState)).toBe('signedIn');
    expect(app.select(selectDriverCurrentVehicleId)).toBe(demoVehicles.truck18);
    expect(openSessionOf(tom)?.vehicleId).toBe(demoVehicles.truck18);
    // The sign-out that was put off must leave the phone registered for push messages, as it was
    // before.
    expect(app.select(selectGlobalHasPushRegistrations)).toBe(true);
    expect(app.phone.alerts).toEqual([]);

    app.dispatch(driverStartNextAuthFlow());
    await app.pass(100);
    // Tom's answer that he would stay on duty was given in the first sign-out; if it had been
    // kept, it would show here under his id before he was asked again.
    expect(app.select(selectDriverDutyStatusesAfterSignout)).toEqual({});
  });

  test('a driver who puts the sign-out off, because its answer was lost, stays on duty until the next one', async () => {
    const app = await startDriverApp();
    addDriverLog(maria, { logAtMs: worldNowMs(), dutyStatus: OnDuty.Id });
    await app.signIn('maria');
    await app.pass(MILLISECONDS_IN_MINUTE);
    // Sends requests on as usual, but for the sign-out gives the phone undefined instead of an
    // answer, after two seconds on its own clock. The phone can't tell whether the cloud has heard
    // it.
    app.phone.http.answer = async (request) => {
      const isAnswerLost = request.url.includes(wirePaths.driverSignOut);
      const answer = await app.line.send(request, { isAnswerLost });
      if (!isAnswerLost) return answer;
      await new Promise<void>((resolve) => app.phone.clock.setTimeout(resolve, 2000));
      return undefined;
    };
    await signOutUntil(app, OFFLINE_ANYWAY);
    app.press('auth-network-error-cancel');
    // The normal line is back before time moves on, so what the phone sends after the cancelling
    // does get its answer.
    app.phone.http.answer = (request) => app.line.send(request);
    await app.pass(MILLISECONDS_IN_MINUTE);
    // A minute is left for the phone to put right whatever the lost sign-out did; the status must
    // then be what it was before.
    expect(statusInCloud(maria)).toBe(OnDuty.Id);
    await app.signOut();
    // Shows that putting the sign-out off hasn't blocked the next one, which does take the driver
    // off duty.
    expect(statusInCloud(maria)).toBe(OffDuty.Id);
  });

  test('trying later after "Go Off Duty & Sign Out" leaves the driver off duty, and in his truck', async () => {
    const app = await startSignedIn('tom');
    app.goOffline();
    // The remark belongs to the change to off duty that follows, and the end of the test checks
    // that it goes no further.
    app.dispatch(driverHosDutyStatusChangeComponentSaveRemark('Parked'));
    await goOffDutyAndSignOutUntil(app, OFFLINE_ANYWAY);
    app.press('auth-network-error-cancel');
    await app.pass(1000);
    // Checked while still offline, so this status comes from the phone's own changes and not from
    // the cloud.
    expect(app.select(selectDriverHosCurrentDutyStatusId)).toBe(OffDuty.Id);
    app.goOnline();
    await untilSettled(app);
    // Two things are kept apart here: the choice to go off duty stands, while the release of the
    // truck is undone.
    expect([statusInCloud(tom), openSessionOf(tom)?.vehicleId]).toEqual([OffDuty.Id, demoVehicles.truck18]);

    app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(OnDuty.Id));
    app.dispatch(driverHosDutyStatusChangeComponentSubmit());
    // A new change starts without a remark; "Parked" must not be carried over from the change that
    // was made at the sign-out.
    expect(app.select(selectDriverHosCurrentHosLog)).toMatchObject({ dutyStatus: OnDuty.Id, annotation: undefined });
  });

  test.each([
    ['the one at the wheel', tom],
    ['the passenger', dana],
  ])('trying later puts a team back into its seats while %s is viewed', async (_, viewedId) => {
    const app = await startSignedIn('tom');
    await app.addCoDriver('dana');
    // The seats must come back the same whichever of the two is looking at the phone when the
    // sign-out starts.
    app.dispatch(driverChangeViewingDriverId(viewedId));
    await app.pass(5000);
    app.goOffline();
    await signOutUntil(app, OFFLINE_ANYWAY);
    app.press('auth-network-error-cancel');
    await app.pass(1000);
    // Read before going online, so the phone has to restore both seats from what it remembers
    // itself.
    expect(app.select(selectDriverHosCurrentSteeringWheelDriverId)).toBe(tom);
    expect(app.select(selectDriverHosCurrentPassengerDriverIds)).toEqual([dana]);

    app.goOnline();
    await app.untilSent();
    // The cloud must agree on the seats: the same truck for both, with just the co-driver as
    // passenger. Swapped seats would show as swapped flags.
    expect([openSessionOf(tom), openSessionOf(dana)]).toMatchObject([
      { vehicleId: demoVehicles.truck18, isPassenger: false },
      { vehicleId: demoVehicles.truck18, isPassenger: true },
    ]);
    // Tom had said that he would go off duty, and the vehicle's sign-out has told the cloud so.
    expect(statusInCloud(tom)).toBe(OnDuty.Id);
  });

  test.each([
    ['without a vehicle', 'maria', true, undefined],
    ['from his vehicle, which says nothing of his status', 'tom', false, 'Joliet'],
    ['from his vehicle, which does', 'tom', true, 'Joliet'],
  ] as const)('a driver who signs out anyway is off duty in the cloud as well: %s', async (_, name, flag, locCity) => {
    const app = await startDriverApp();
    // The flag is part of the case: for the same driver and truck it tells apart a vehicle
    // sign-out that reports the status from one that doesn't, and the log must be the same for
    // both.
    const flags = { hasBackendSignoutFromVehicleOffDuty: flag };
    driverAppLevers.setFlags({ organizationId: haulage, flags });
    const driverId = demoDrivers[name];
    addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus: OnDuty.Id });
    await app.signIn(name);
    app.goOffline();
    await app.signOut();
    // Kept apart from the upload, which comes a minute later, to show that the log is dated by the
    // sign-out.
    const signedOutMs = worldNowMs();
    await app.pass(60_000);
    app.goOnline();
    await app.untilSent();
    const { hosLogs } = hoursOf(driverId);
    // A log dated at the upload would not yet be in force at this moment, and the status found
    // would still be on duty.
    const log = logInForceAt(hosLogs, signedOutMs);
    // The city is expected just for the driver with a truck. The last entry makes sure that no
    // vehicle session is left open in either case.
    expect([log?.dutyStatus, log?.locCity, openSessionOf(driverId)]).toEqual([OffDuty.Id, locCity, undefined]);
  });

  test.each<[string, number, (app: DriverApp) => unknown]>([
    ['off duty where the app ends while he is asked', OffDuty.Id, (app) => app.pass(5000).then(() => app.restart())],
    ['on duty where he tries later', OnDuty.Id, (app) => app.press('auth-network-error-cancel')],
  ])('a driver without a vehicle is %s', async (_, dutyStatus, end) => {
    const app = await startDriverApp();
    addDriverLog(maria, { logAtMs: worldNowMs(), dutyStatus: OnDuty.Id });
    await app.signIn('maria');
    app.goOffline();
    // Both cases stop at the same unanswered question, so what happens next is all that sets them
    // apart.
    await signOutUntil(app, OFFLINE_ANYWAY);
    // A restart counts as having left, and she ends off duty; cancelling counts as staying, and
    // the status from before holds.
    await end(app);
    app.goOnline();
    await app.untilSent();
    expect(statusInCloud(maria)).toBe(dutyStatus);
  });

  test('what the driver’s vehicle has recorded out of the phone’s reach ends with the sign-out', async () => {
    const app = await startDriverApp();
    // What keepRecording returns is run when the test finishes, also when it fails, so the
    // recording doesn't go on into the next test.
    onTestFinished(keepRecording(app.phone.clock));
    const flags = { hasBackendSignoutFromVehicleOffDuty: false };
    driverAppLevers.setFlags({ organizationId: haulage, flags });
    const vehicleId = demoVehicles.truck22;
    await app.signIn('maria');
    await claimVehicle(app, vehicleId);
    await untilSettled(app);
    // The phone is cut off before the truck moves, so it can't learn of the drive while that goes
    // on.
    app.goOffline();
    truckLevers.driveTruck({ vehicleId });
    app.phone.clock.sleep(10 * MILLISECONDS_IN_MINUTE);
    truckLevers.stopTruck({ vehicleId });
    app.phone.clock.sleep(10 * MILLISECONDS_IN_MINUTE);
    await app.pass(15_000);
    // The drive has put her on duty in the cloud although the phone is offline. Without this check
    // the end of the test could pass with her never having been on duty.
    expect(statusInCloud(maria)).toBe(OnDuty.Id);
    await app.signOut();
    app.goOnline();
    await app.untilSent();
    // The sign-out was made without knowledge of that drive, and must still end the duty it left
    // behind once the phone is online.
    expect(statusInCloud(maria)).toBe(OffDuty.Id);
  });

  test.each([
    ['his session has ended', async (app: DriverApp) => endSession(lastSessionOf(app.line.id))],
    [
      'he has heard that it has',
      async (app: DriverApp) => {
        endSession(lastSessionOf(app.line.id));
        // The app takes a while to notice the ended session, so up to ten simulated minutes are
        // allowed for its prompt to come up.
        await app.until(() => app.alertButtons.has('driver-prompt-notNow'), 10 * MILLISECONDS_IN_MINUTE);
        app.press('driver-prompt-notNow');
      },
    ],
    ['the phone has lost his cookies', () => cookieJars.current.clear('http')],
  ])('a driver who signs out where %s is off duty in the cloud as soon as he is back', async (_, end) => {
    const app = await startDriverApp();
    addDriverLog(maria, { logAtMs: worldNowMs(), dutyStatus: OnDuty.Id });
    await app.signIn('maria');
    // The session is lost in one of three ways while the app still counts her as signed in, so the
    // sign-out that follows has none to work with.
    await end(app);
    await app.signOut();
    const signedOutMs = worldNowMs();
    await app.pass(MILLISECONDS_IN_MINUTE);
    await app.signIn('maria');
    await app.untilSent();
    // Looks back at the moment of the sign-out, a minute before she signed in again; a log dated
    // at her return would not count.
    expect(logInForceAt(hoursOf(maria).hosLogs, signedOutMs)?.dutyStatus).toBe(OffDuty.Id);
  });

  test.each([
    ['signs out anyway', OffDuty.Id, OFFLINE_ANYWAY],
    ['tries later', OnDuty.Id, 'auth-network-error-cancel'],
  ])('the border check of a driver who %s leaves no remark in the log', async (_, dutyStatus, button) => {
    const app = await startDriverApp();
    const flags = { hasBackendSignoutFromVehicleOffDuty: false };
    driverAppLevers.setFlags({ organizationId: canadians, flags });
    await app.signIn('claire');
    await claimVehicle(app, demoVehicles.unit301);
    // Entered after the vehicle is claimed, and different for the two cases, so both start from a
    // known status.
    addDriverLog(claire, { logAtMs: worldNowMs(), dutyStatus });
    await untilSettled(app);
    // This has to be set while the driver holds the vehicle and before the network goes, so that
    // the sign-out finds a border check under way.
    app.dispatch(driverSetBorderCheckRegion(BorderCheckRegions.US));
    app.goOffline();
    await signOutUntil(app, button);
    // The button that the helper waited for is also the answer, which lets one body serve both
    // cases.
    app.press(button);
    await app.pass(5000);
    app.goOnline();
    await app.untilSent();
    // Looks through the driver's whole list of logs, not just the latest, as the remark could sit
    // on a log that a later one has followed.
    expect(hoursOf(claire).hosLogs.map(({ annotation }) => annotation)).not.toContain(BORDER_CHECK_NOTE);
  });

  test('a day that the driver certified before he signed out stays certified', async () => {
    const app = await startDriverApp();
    const flags = { hasBackendSignoutFromVehicleOffDuty: false };
    driverAppLevers.setFlags({ organizationId: haulage, flags });
    await app.signIn('maria');
    await claimVehicle(app, demoVehicles.truck22);
    await untilSettled(app);
    // Gives the day an off-duty log before it is certified, so the driver's status is the same
    // before and after the sign-out.
    addDriverLog(maria, { logAtMs: worldNowMs(), dutyStatus: OffDuty.Id, annotation: 'At home' });
    await app.pass(15_000);
    // The day has to be selected before the certifying, which is given no date of its own.
    app.dispatch(driverSetHosLogSelectedDate(app.select(selectDriverHosTodayChartCivilDate)));
    app.dispatch(driverHosOnPressCertifyCharts());
    await untilSettled(app);
    app.goOffline();
    await app.signOut();
    app.goOnline();
    await app.untilSent();
    // Checked after the sign-out's waiting changes have been uploaded, because it is those that
    // could open the day again.
    expect(hoursOf(maria).hosCharts.at(-1)).toMatchObject({ submitted: true });
  });

  test('what a driver leaves behind arrives under his own name, and the next one sees nothing of him', async () => {
    const app = await startSignedIn('tom');
    app.goOffline();
    await app.signOut();
    // After the restart nothing is left in memory, so what follows depends on what the phone has
    // stored.
    await app.restart();
    expect(await heldSession(app)).toBeUndefined();
    // Offline the cloud can't have heard of the sign-out yet; this shows that Tom's change is
    // still waiting when Maria signs in.
    expect(openSessionOf(tom)).toBeDefined();

    app.goOnline();
    await app.signIn('maria');
    await app.untilSent();
    // Maria is the one signed in, yet the change that was sent has closed Tom's session, and so it
    // went out as his.
    expect(openSessionOf(tom)).toBeUndefined();
    expect(app.select(selectDriverAllDriverIds)).toEqual([maria]);
    // What waits to be uploaded outlives a sign-out.
    const { pendingActions, globalEventLogger, ...shown } = app.store.getState();
    // Tom is a peer of Maria's, and she may see how he ranks.
    const { BrixDriverLeaderboard, BrixDriverSafetyScore, ...subscriptions } = shown.subscriptions;
    // Searches the remaining state as text, so his name would be found at whatever depth it was
    // kept.
    expect(JSON.stringify(withoutSecrets({ ...shown, subscriptions }))).not.toContain('Tom Becker');
  });
});

test('a full disk brings nobody back who has signed out, and keeps the changes that he had left on it', async () => {
  const app = await startSignedIn('tom');
  await app.untilSent();
  app.goOffline();
  const logAtMs = worldNowMs();
  const current = app.select(selectDriverHosCurrentHosLog);
  // The time stored in this change serves as its mark: the last line of the test finds the log in
  // the cloud by it.
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus: SLEEPER_ID }));
  // Leaves time for the change to be written while the disk still takes it, before the fault is
  // set.
  await app.pass(5000);
  const fault = new Error(storageErrorTexts.diskFull);
  // Fails just multiSet; for other operations it returns undefined, so they work as before,
  // reading included.
  app.phone.storage.findFault = (operation) => (operation === 'multiSet' ? fault : undefined);
  await app.signOut();
  await app.restart();
  // The sign-out was made while writing failed, so the storage could still hold Tom as signed in;
  // the restart must not take that up.
  expect([app.select(selectDriverAuthState), app.select(selectDriverAllDriverIds)]).toEqual(['signedOut', []]);
  app.goOnline();
  await app.untilSent();
  // Though nobody is signed in, the change that was left on the disk is still uploaded, with the
  // time it was made.
  expect(hoursOf(tom).hosLogs.some((log) => log.logAtMs === logAtMs)).toBe(true);
});

test('an answer of 500 counts as done, and the session leaves the jars', async () => {
  const app = await startSignedIn('maria');
  setFaults(app.line.id, { answers500: true });
  await app.signOut();
  // A server error is treated differently from having no network: the driver isn't asked whether
  // to sign out anyway.
  expect(askedTitles(app)).toEqual([]);
  expect(await heldSession(app)).toBeUndefined();
});

describe('the question how the driver likes the app', () => {
  async function startAsked(): Promise<DriverApp> {
    const app = await startDriverApp();
    // Made eligible before the sign-in; the other tests leave this out and don't get the rating
    // question.
    driverLevers.changeDriverAccount({ driverId: maria, isEligibleForRatingPrompt: true });
    await app.signIn('maria');
    return app;
  }
  // Lists the numbers in the order they were reported. Other mutations become empty arrays, which
  // flatMap drops.
  const reported = ({ actions }: DriverApp) =>
    actions
      .filter(globalMutate.guard)
      .flatMap(({ payload }) =>
        payload.mutation === 'BrixDriverRecordRatingAction' ? [payload.variables.action] : [],
      );

  // By the numbers of DriverRatingActionType, liking the app and then cancelling gives 0 for the
  // prompt, 1 for the like and 5 for the dismissal. Closing the first prompt gives 0 and 5.
  test.each([
    [['feedback-prompt-close'], [0, 5]],
    [
      ['feedback-prompt-loveIt', 'feedback-prompt-cancel'],
      [0, 1, 5],
    ],
    [
      ['feedback-prompt-needsWork', 'feedback-prompt-cancel'],
      [0, 2, 5],
    ],
  ])('%j is reported as %j, and the sign-out goes on', async (buttons, numbers) => {
    const app = await startAsked();
    await signOutUntil(app, 'feedback-prompt-close');
    // No time passes between the presses, so the second prompt has to be up as soon as the first
    // is answered.
    for (const button of buttons) app.press(button);
    await app.untilStatus('signedOut');
    expect(reported(app)).toEqual(numbers);
  });

  test('a driver who has been sent to the store is not asked again on this phone', async () => {
    const app = await startAsked();
    await signOutUntil(app, 'feedback-prompt-loveIt');
    app.press('feedback-prompt-loveIt');
    app.press('feedback-prompt-rateNow');
    await app.untilStatus('signedOut');
    // Pressing to rate opens the store page once, and the sign-out doesn't wait for the driver to
    // come back from it.
    expect(app.phone.openedLinks).toEqual(['market://details?id=com.korvane.driver']);

    await app.restart();
    // Makes her eligible again in the cloud, so that what the phone has stored is the one reason
    // left for not asking.
    driverLevers.changeDriverAccount({ driverId: maria, isEligibleForRatingPrompt: true });
    await app.signIn('maria');
    await app.signOut();
    // An empty list also shows that the mark on the phone has outlived both the sign-out and the
    // restart.
    expect(askedTitles(app)).toEqual([]);
  });

  test('the sign-out waits on the feedback page, and sends what was written', async () => {
    const app = await startAsked();
    await signOutUntil(app, 'feedback-prompt-needsWork');
    app.press('feedback-prompt-needsWork');
    app.press('feedback-prompt-sendFeedback');
    // A whole minute goes by to show that no timer moves the sign-out on; it takes the submit
    // action below.
    await app.pass(60_000);
    expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.settingsFeedback);

    // Set up before the feedback is submitted, to catch the console line in which its text turns
    // up and keep it out of the test's own output.
    const printed = vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // Registered at once, so that the console is given back even if a later expectation fails.
    onTestFinished(() => printed.mockRestore());
    app.dispatch(globalChangeField({ field: 'driverFeedback.text', value: 'Bigger buttons' }));
    app.dispatch(driverSubmitFeedbackAndSignout());
    await app.untilStatus('signedOut');
    expect(printed).toHaveBeenCalledWith(expect.stringContaining('Bigger buttons'));
  });
});

// The limits themselves are still allowed: at 180,000 ms, or three minutes, nothing happens, and
// one millisecond more brings the prompt. Ten minutes brings the prompt alone, and one millisecond
// beyond that the malfunction as well. The negative rows show that a clock off in the other
// direction counts too.
test.each([
  [180_000, false, false],
  [180_001, true, false],
  [-600_000, true, false],
  [-600_001, true, true],
])('a clock that is %i ms off: prompt %s, malfunction %s', (driftMs, isPrompted, isMalfunction) => {
  expect([shouldShowClockDriftPrompt(driftMs), shouldTriggerTimingMalfunction(driftMs)]).toEqual([
    isPrompted,
    isMalfunction,
  ]);
});
