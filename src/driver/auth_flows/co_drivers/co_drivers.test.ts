/*
 * Plays teams of two drivers on one phone against the demo cloud: how a co-driver joins, what
 * follows when the viewed driver changes, and how changes that are still waiting fare after a
 * sign-out. The tests steer the connection by delaying it, taking the app offline, or replacing
 * app.phone.http.answer, where undefined leaves a request unanswered. They then compare the app's
 * store with what the cloud has recorded, through hoursOf and openSessionOf. Waiting for
 * app.untilSent before looking at the cloud is essential, since changes are queued on the phone
 * first.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { driverChangePassword, driverChangeUsername, driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuth,
  selectDriverAuthId,
  selectDriverAuthViewingDriverId,
  selectDriverUsername,
} from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds, selectDriverDriverName } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalCookieForPrincipalId } from '#connection/credentials/global_cookie_selectors.ts';
import { selectGlobalCurrentHttpsUrl } from '#connection/session/connection_selectors.ts';
import { wirePaths } from '#connection/wire_types.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { queries } from '#documents/operations.ts';
import { readSessionCookie } from '#driver/auth/cookie_jar_commands.ts';
import { selectDriverCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import {
  driverChangeViewingDriverId,
  driverPassengerAbandonSigninFlow,
  driverPassengerStartSigninFlow,
  driverStartPassengerSsoSigninFlow,
} from '#driver/current_drivers/co_driver_actions.ts';
import { driverHosCarrierEditSetLogAsChecked } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  driverHosDutyStatusChangeComponentSaveRemark,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { selectDriverSteeringWheelDriverId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { driverSetTrailerIsPending } from '#driver/trailers/driver_trailers_actions.ts';
import { selectDriverMadeNewTrailerSelections } from '#driver/trailers/driver_trailers_selectors.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { storageKeyOf } from '#frame/persistence/persisted_keys_constants.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { assignEquipment } from '#local/cloud/equipment/carrier_assignments.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToDriverTeamDrivingAddPassengerPage,
  navigateToSettings,
} from '#navigation/navigate_to_driver_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';
import { fillForms, QUIET_MS } from '#test/driver/driver_app_days.ts';

/**
 * Drivers sign in by name, but the store and the cloud know them by these ids.
 */
const { maria, tom, dana, eli } = demoDrivers;

/**
 * Dana signs in first, so she is the viewed driver until a test changes that.
 */
async function startTeam(): Promise<DriverApp> {
  const app = await startDriverApp();
  await app.signIn('dana');
  await app.addCoDriver('eli');
  return app;
}

/**
 * Goes through the page, as the tests below also check which page is open afterwards. It only
 * starts the flow and doesn't wait for its end.
 */
function startPassengerSignIn(app: DriverApp, password = 'roadside'): void {
  app.dispatch(navigateToDriverTeamDrivingAddPassengerPage());
  app.dispatch(driverChangeUsername('eli'));
  app.dispatch(driverChangePassword(password));
  app.dispatch(driverPassengerStartSigninFlow());
}

/**
 * What the cloud has last told this app, as opposed to the app's own choice in
 * selectDriverAuthViewingDriverId. It is undefined until a result has arrived.
 */
const viewedInCloud = (app: DriverApp) =>
  app.select(selectGlobalSubscriptionState).CurrentDriverApp?.value.currentDriverApp?.viewingDriver?.id;

test('a co-driver joins the driver in his truck, and the app goes on showing the driver', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  startPassengerSignIn(app);
  await app.pass(2000);
  await app.untilSent();

  // driverId names whoever signed in last, here the co-driver, while viewingDriverId stays with
  // the driver. The username that was typed for Eli has gone back to Tom's.
  expect(app.select(selectDriverAuth)).toMatchObject({
    status: 'signedIn',
    driverId: eli,
    viewingDriverId: tom,
    username: 'tom',
    password: '',
  });
  expect(app.select(selectDriverAllDriverIds)).toEqual([tom, eli]);
  // Each of the two keeps a session of his own, so the co-driver's cookie mustn't replace the
  // driver's.
  expect(Object.keys(app.select(selectGlobalCookieForPrincipalId))).toEqual([`driver:${tom}`, `driver:${eli}`]);
  expect(openSessionOf(eli)?.vehicleId).toBe(demoVehicles.truck18);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.home);
});

test('a driver who adds himself, or somebody who is there already, changes no seat', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.addCoDriver('eli');
  await app.untilSent();
  // Taken from the cloud once everything is sent, as the state that both further sign-ins have to
  // leave alone.
  const seats = [openSessionOf(tom), openSessionOf(eli)];
  for (const driver of ['tom', 'eli'] as const) {
    app.startCoDriverSignIn(driver);
    await app.pass(2000);
    await app.untilSent();
  }
  expect(app.select(selectDriverAuth)).toMatchObject({ status: 'signedIn', viewingDriverId: tom });
  // Compares the whole sessions, so one that was closed or replaced by a different one would show
  // even if both drivers still sat in the same truck.
  expect([openSessionOf(tom), openSessionOf(eli)]).toEqual(seats);
  expect(app.select(selectDriverSteeringWheelDriverId)).toBe(tom);
});

test('a wrong password leaves the page open; a sign-in that ends after the page was left closes no other', async () => {
  const app = await startDriverApp();
  await app.signIn('dana');
  startPassengerSignIn(app, 'wrong');
  await app.pass(1000);
  expect(app.phone.alerts).toMatchObject([{ title: 'Incorrect Credentials' }]);
  // The name stays for another try, and only the password has to be typed again.
  expect(app.select(selectDriverAuth)).toMatchObject({ status: 'signedIn', username: 'eli', password: '' });
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.teamDrivingAddPassenger);

  // Slows the line so that the sign-in is still under way after 1500 ms, when the page is left.
  app.line.delayMs = 1000;
  startPassengerSignIn(app);
  await app.pass(1500);
  app.dispatch(driverPassengerAbandonSigninFlow());
  app.dispatch(navigateToSettings());
  await app.untilStatus('signedIn');
  await app.pass(100);
  // Leaving the page doesn't undo the sign-in: Eli is signed in all the same, but the end of his
  // flow mustn't navigate away from the settings.
  expect(app.select(selectDriverAuthId)).toBe(eli);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.settings);
});

test('a co-driver whom the backend refuses after the identity provider is led back to the team', async () => {
  const app = await startDriverApp();
  await app.signIn('dana');
  // The team page is opened before the sign-in view, so there is a page to be led back to.
  app.dispatch(globalNavigate(KorvaneDriverPaths.teamDriving));
  app.dispatch(globalNavigate(KorvaneDriverPaths.signinWebview));
  app.dispatch(driverStartPassengerSsoSigninFlow());
  await app.pass(1000);
  expect(app.phone.alerts).toMatchObject([{ title: 'Incorrect Credentials' }]);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.teamDriving);
});

test('a request that outlives its task neither signs the co-driver in nor cancels the sign-out that runs by then', async () => {
  // With either delay the sign-in gives up before its answer comes. The answer then falls due
  // while the sign-out runs.
  for (const delayMs of [12_000, 20_000]) {
    const app = await startDriverApp();
    await app.signIn('tom');
    app.line.delayMs = delayMs;
    startPassengerSignIn(app);
    await app.untilStatus('signedIn');
    app.dispatch(driverStartNextAuthFlow());
    await app.pass(15_000);

    expect(app.phone.alerts).toMatchObject([{ title: 'Signin Failed' }]);
    // Were the late answer let through, driverId would be Eli's; were its failure let through, the
    // status would no longer be signingOut.
    expect(app.select(selectDriverAuth)).toMatchObject({ status: 'signingOut', driverId: tom });
    await app.kill();
  }
});

test('the viewed driver changes at once, holds against an older download, and reaches the cloud', async () => {
  const app = await startTeam();
  // Offline, the change can't reach the cloud yet, so after the restart the app knows of it only
  // from the disk.
  app.goOffline();
  app.dispatch(driverChangeViewingDriverId(eli));
  await app.restart();
  // Plays an older result that still names Dana. The name and username below must remain Eli's, as
  // his change is still waiting to be sent.
  const result = { currentDriverApp: { viewingDriver: { id: dana } } };
  app.dispatch(globalUpdate({ query: queries.CurrentDriverApp, result, state: 'subscribed' }));
  expect(app.select(selectDriverDriverName)).toBe('Eli Whitfield');
  expect(app.select(selectDriverUsername)).toBe('eli');

  app.goOnline();
  await app.until(() => viewedInCloud(app) === eli);
  // Long enough for further downloads to arrive, none of which may turn the view back.
  await app.pass(20_000);
  expect(app.select(selectDriverAuthViewingDriverId)).toBe(eli);
});

test('two teams that change the viewed driver at the same instant each go on seeing their own hours', async () => {
  const app = await startTeam();
  // A second app beside the first, so that both teams send their changes at the same time.
  const other = await startDriverAppBeside(app);
  await other.signIn('tom');
  await other.addCoDriver('maria');
  app.dispatch(driverChangeViewingDriverId(eli));
  other.dispatch(driverChangeViewingDriverId(maria));
  await app.untilSent();
  await other.untilSent();
  // After a restart the second app has to come up with its own team and its own choice, not with
  // those of the first.
  await other.restart();
  await other.pass(QUIET_MS);
  expect([other.select(selectDriverAllDriverIds), viewedInCloud(other)]).toEqual([[tom, maria], maria]);
});

test('what the backend tells of the viewed driver follows a switch at once', async () => {
  const app = await startTeam();
  // Set directly in the cloud and for Dana only, so the app can learn of it only by download.
  assignEquipment(dana, { shippingDocs: 'BOL-1' });
  await app.until(selectDriverCarrierAssignment);
  app.dispatch(driverChangeViewingDriverId(eli));
  await app.pass(500);
  // Dana's papers must be gone within 500 ms, or they would stand under Eli's name.
  expect(app.select(selectDriverCarrierAssignment)).toBeUndefined();
  app.dispatch(driverChangeViewingDriverId(dana));
  await app.pass(500);
  expect(app.select(selectDriverCarrierAssignment)).toMatchObject({ shippingDocs: 'BOL-1' });
});

test('what a driver leaves half entered is neither shown to his co-driver nor saved in his name', async () => {
  const app = await startTeam();
  // A trailer has to be there before one can be picked below.
  await app.until((state) => state.driverTrailers.results.length > 0);
  // Gathers the places where half-entered input is kept. Of the trailers it takes only whether one
  // was picked, computed by calling the selector's resultFunc on the results directly, so that
  // other changes to the trailers don't disturb the comparison.
  const entered = ({
    forms,
    driverHosCarrierEdits,
    driverHosDutyStatusChangeComponent,
    driverTrailers,
  }: RootState) => ({
    forms,
    driverHosCarrierEdits,
    driverHosDutyStatusChangeComponent,
    hasPickedTrailer: selectDriverMadeNewTrailerSelections.resultFunc(driverTrailers.results),
  });
  const before = app.select(entered);
  fillForms(app, { 'driverAddRemark.remark': 'Fuel', 'driverHosTeamDriverSwap.codriverId': eli });
  app.dispatch(driverHosCarrierEditSetLogAsChecked({ logMs: 1000, checked: false }));
  app.dispatch(driverSetTrailerIsPending([app.store.getState().driverTrailers.results[0]?.trailer.id ?? 0, true]));
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(ON_DUTY_ID));
  app.dispatch(driverHosDutyStatusChangeComponentSaveRemark('Fuel'));
  // Makes sure that the pick has registered; otherwise its absence after the switch would prove
  // nothing.
  expect(app.select(entered).hasPickedTrailer).toBe(true);

  app.dispatch(driverChangeViewingDriverId(eli));
  expect(app.select(entered)).toEqual(before);
  // Eli now submits a status without entering a remark, so a 'Fuel' in his log could only come
  // from what Dana had saved.
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(ON_DUTY_ID));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit());
  await app.untilSent();
  expect(hoursOf(eli).hosLogs.at(-1)).toMatchObject({ dutyStatus: ON_DUTY_ID });
  expect(hoursOf(eli).hosLogs.at(-1)?.annotation).not.toBe('Fuel');
});

test('a change of the viewed driver carries a session, which is hidden wherever the change is shown', async () => {
  const app = await startTeam();
  const session = (await readSessionCookie(app.select(selectGlobalCurrentHttpsUrl)))?.value ?? '';
  app.dispatch(driverChangeViewingDriverId(eli));
  await app.pass(1000);
  // Masks each payload before searching it, so the selection also shows that the change can still
  // be recognised once its secrets are hidden.
  const about = app.actions.filter(({ payload }) =>
    JSON.stringify([withoutSecrets(payload)]).includes('ChangeViewingDriver'),
  );
  // Searches the unmasked payloads this time. The session may appear in exactly these three
  // actions, in this order; one more action that carries it fails the test.
  expect(about.filter(({ payload }) => JSON.stringify(payload).includes(session)).map(({ type }) => type)).toEqual([
    'GLOBAL_ENQUEUE_PENDING_ACTION',
    'GLOBAL_MUTATE',
    'GLOBAL_MUTATION_SUCCESS',
  ]);
  expect(JSON.stringify(withoutSecrets(about))).not.toContain(session);
});

test('a change of the viewed driver that waits past the sign-out gives the next driver neither the former one nor his session', async () => {
  const app = await startTeam();
  // The change is made offline and so is still queued when the team signs out.
  app.goOffline();
  app.dispatch(driverChangeViewingDriverId(eli));
  await app.pass(100);
  await app.signOut();

  // The change of the viewed driver is still waiting when the next driver's data comes.
  app.phone.http.answer = (request) =>
    request.body.includes('changeViewingDriver') ? undefined : app.line.send(request);
  app.goOnline();
  await app.signIn('maria');
  await app.pass(5000);
  expect(app.select(selectDriverAuthViewingDriverId)).toBe(maria);

  // Now the held-back change gets its answer too. The restart makes the app take its drivers from
  // the cloud anew, where the former team mustn't come back with it.
  app.phone.http.answer = (request) => app.line.send(request);
  await app.untilSent();
  await app.restart();
  await app.pass(5000);
  expect(app.select(selectDriverAllDriverIds)).toEqual([maria]);
});

test('the changes of a co-driver whose sign-in was never answered arrive after the sign-out too', async () => {
  const app = await startDriverApp();
  await app.signIn('dana');
  // The request does reach the cloud, and only the answer to the sign-in is withheld. The cloud
  // thus counts Eli as signed in, while the phone never hears the reply.
  app.phone.http.answer = async (request) => {
    const answer = await app.line.send(request);
    return request.url.endsWith(wirePaths.driverSignIn) ? undefined : answer;
  };
  app.startCoDriverSignIn('eli');
  // With the reply missing, Eli appears only through the list of current drivers that the cloud
  // sends.
  await app.until((state) => selectDriverAllDriverIds(state).includes(eli));
  app.phone.http.answer = (request) => app.line.send(request);

  // From here on his changes pile up on the phone, through the sign-out and a restart, and are
  // sent only after Maria has signed in.
  app.goOffline();
  app.dispatch(driverChangeViewingDriverId(eli));
  app.dispatch(driverHosDutyStatusChangeComponentSaveRemark('Fuel'));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit());
  await app.signOut();
  await app.restart();
  app.goOnline();
  await app.signIn('maria');
  await app.untilSent();
  expect(hoursOf(eli).hosLogs.at(-1)?.annotation).toBe('Fuel');
});

test('the changes of a driver whose session the disk has lost arrive after the sign-out too', async () => {
  const app = await startDriverApp();
  await app.signIn('dana');
  // Time for the signed-in state to reach the disk, from which just the cookies are then removed
  // while the app is dead.
  await app.pass(5000);
  await app.kill();
  app.phone.storage.disk.delete(storageKeyOf('globalCookie'));
  // Before the start, so that the app comes up without the session and can't ask the cloud for
  // anything.
  app.goOffline();
  await app.start();
  await app.pass(20_000);
  app.dispatch(driverHosDutyStatusChangeComponentSaveRemark('Fuel'));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit());
  await app.signOut();
  app.goOnline();
  await app.signIn('maria');
  await app.untilSent();
  expect(hoursOf(dana).hosLogs.at(-1)?.annotation).toBe('Fuel');
});

test('what a team left waiting arrives when one of them signs in again alone', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  // Kept so that it can be put back later; the replacement passes on to it every request but the
  // one that seats the co-driver.
  const { answer } = app.phone.http;
  app.phone.http.answer = (request) =>
    request.body.includes('SignInPassengerToVehicle') ? undefined : answer(request);
  await app.addCoDriver('eli');
  app.goOffline();
  await app.signOut();
  app.goOnline();
  await app.signIn('tom');
  // Put back only after Tom has signed in alone, so the request to seat Eli is still waiting until
  // then.
  app.phone.http.answer = answer;
  await app.untilSent();
  // Eli never signs in again, yet his seat must arrive: as a passenger, in the vehicle of Tom's
  // latest session.
  expect(hoursOf(eli).sessions.at(-1)).toMatchObject({
    isPassenger: true,
    vehicleId: hoursOf(tom).sessions.at(-1)?.vehicleId,
  });
});
