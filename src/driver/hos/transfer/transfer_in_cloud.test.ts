/*
 * Runs the whole driver app against a local cloud and judges a transfer by what ends up in the log
 * outbox there, by the alerts and toasts, and by the page that is open afterwards. The usual
 * course is to sign in, press away the alerts, open the transfer page and submit, with the network
 * cut, slowed or made to refuse at a chosen moment. Many tests turn on order: a change is entered
 * before the transfer is submitted, but has not reached the cloud yet. The transfer then has to
 * wait for it, fail with a reason, or go without it if the driver agrees.
 */
import '#test/apps/as_driver_app.ts';
import { describe, expect, onTestFinished, test } from 'vitest';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import { globalError } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverPressAssignmentsDone } from '#driver/assignments/driver_assignments_page_actions.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { driverAcceptRejectCarrierEditsIntent } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { driverSelectTransferButton } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { driverHosTransferLogsSubmit } from '#driver/hos/transfer/driver_hos_transfer_logs_actions.ts';
import {
  selectDriverHosTransferLogsIsPending,
  selectDriverHosTransferLogsIsWaitingForChanges,
  selectDriverHosTransferLogsVettedErrors,
  selectDriverHosTransferLogsVettedErrorsIsPending,
} from '#driver/hos/transfer/driver_hos_transfer_logs_selectors.ts';
import { driverChangeSteeringWheelDriverId } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverSteeringWheelCurrentOpenVehicleAssignment } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { DatafileTransferValidationReasonCode } from '#hos_rules/log_transfer_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { trailerSessions } from '#local/cloud/equipment/trailer_sessions.ts';
import { proposeSwap } from '#local/cloud/hours/carrier_edits.ts';
import { changeHoursSettings } from '#local/cloud/hours/hours_settings.ts';
import { logOutbox } from '#local/cloud/hours/log_transfers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import type { DriverTransferLogsRequestType } from '#navigation/driver_paths_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToAssignmentsPage, navigateToTransferLogs } from '#navigation/navigate_to_driver_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { keepRecording } from '#test/driver/cab.ts';
import { fillForms, openDay, QUIET_MS } from '#test/driver/driver_app_days.ts';
import { claimVehicle, pressTrailer, trailerNamed, untilSettled } from '#test/driver/driver_equipment.ts';

describe('a transfer', () => {
  // Presses the transfer button and gives the reasons once the check is no longer pending. The
  // extra second lets what follows the check, such as the report of an error, happen before the
  // caller looks.
  async function check(app: DriverApp) {
    app.dispatch(driverSelectTransferButton());
    await app.until((state) => !selectDriverHosTransferLogsVettedErrorsIsPending(state), QUIET_MS);
    await app.pass(MILLISECONDS_IN_SECOND);
    return app.select(selectDriverHosTransferLogsVettedErrors);
  }

  test('is checked first; without a network the check ends, and says why', async () => {
    const app = await startDriverApp();
    // Set before the sign-in, so that the carrier already lacks its number when the first check
    // asks.
    changeHoursSettings(demoDrivers.maria, { carrierUsDotNumber: 0 });
    await app.signIn('maria');
    expect(await check(app)).toEqual([DatafileTransferValidationReasonCode.CarrierDotNumberMissing]);
    app.goOffline();
    // Forgets the actions of the first check, so that an error found below must stem from the one
    // without a network.
    app.actions.length = 0;
    // An empty list is also what a check without findings gives. The error action on the next line
    // is what tells the failed check apart.
    expect(await check(app)).toEqual([]);
    expect(app.actions.some(globalError.guard)).toBe(true);
  });

  // Each row names only the fields that matter for its way; the match ignores the other fields of
  // the transfer.
  test.each<[DemoDriver, DriverTransferLogsRequestType, object]>([
    ['maria', 'wirelessWebServices', { recipient: 'WEBSERVICE', comment: 'A17' }],
    [
      'maria',
      'emailToCustomRecipient',
      { recipient: 'officer@example.com', isCanadaTransfer: false, isEncrypted: false },
    ],
    ['claire', 'emailToTransportCanada', { isCanadaTransfer: true, isEncrypted: true }],
  ])(
    'of %s by %s fails offline, is not kept, and arrives once when sent again',
    async (driver, requestType, transfer) => {
      const app = await startDriverApp();
      await app.signIn(driver);
      while (app.alert) app.press();
      app.dispatch(navigateToTransferLogs(requestType));
      // Both fields are filled for every way, also where the row expects neither of them in the
      // outbox.
      fillForms(app, {
        'driverHosLogsTransferPage.email.text': 'officer@example.com',
        'driverHosLogsTransferPage.comments.text': 'A17',
      });
      const send = async () => {
        app.dispatch(driverHosTransferLogsSubmit());
        await app.until((state) => !selectDriverHosTransferLogsIsPending(state));
        await app.pass(MILLISECONDS_IN_SECOND);
      };
      app.goOffline();
      await send();
      expect(app.alert).toMatchObject({ title: { id: 'hos-error-failedToTransferLogs' } });
      app.goOnline();
      // Time for a wrongly kept first transfer to arrive now that there is a network. It would
      // make two entries in the outbox, where the match below demands exactly one.
      await app.pass(QUIET_MS);
      await send();
      expect(logOutbox.all()).toMatchObject([{ driverId: demoDrivers[driver], ...transfer }]);
      expect(app.select(selectDriverCurrentPath)).not.toBe(KorvaneDriverPaths.hosTransferLogs);
    },
  );

  // Alerts that come up after the sign-in are pressed away first, so that an alert seen later
  // belongs to the transfer. The pause lets the app come to rest before a test cuts the network.
  const openPage = async (app: DriverApp) => {
    await app.signIn('maria');
    while (app.alert) app.press();
    app.dispatch(navigateToTransferLogs('wirelessWebServices'));
    await app.pass(QUIET_MS);
  };
  // Enters a change on top of the current log and gives its time, by which a test can find it
  // again in what was sent. The three minutes afterwards keep the times of successive changes
  // apart: four calls in a row give logs at about 0, 3, 6 and 9 minutes.
  const setStatus = async (app: DriverApp, dutyStatus: DutyStatusId) => {
    const logAtMs = app.phone.clock.nowMs();
    const current = app.select(selectDriverHosCurrentHosLog);
    app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus }));
    await app.pass(3 * MILLISECONDS_IN_MINUTE);
    return logAtMs;
  };

  test('waits for what was entered without a network, and goes once that has arrived', async () => {
    const app = await startDriverApp();
    await openPage(app);
    app.goOffline();
    const times: number[] = [];
    // One after the other, since each call starts from the log that the one before has made
    // current.
    for (const status of [ON_DUTY_ID, SLEEPER_ID, ON_DUTY_ID, OFF_DUTY_ID]) times.push(await setStatus(app, status));
    app.dispatch(driverHosTransferLogsSubmit());
    await app.pass(2 * MILLISECONDS_IN_SECOND);
    // Both halves count: the app says that it waits, and nothing has gone out with changes
    // lacking.
    expect([app.select(selectDriverHosTransferLogsIsWaitingForChanges), logOutbox.all()]).toEqual([true, []]);

    app.goOnline();
    await app.pass(MILLISECONDS_IN_MINUTE);
    const sent = logOutbox.all().map(({ logs }) => logs.map(({ logAtMs }) => logAtMs));
    // One transfer, holding all four times. Other logs of the driver may be in it as well, hence
    // the loose match on the inner list.
    expect(sent).toEqual([expect.arrayContaining(times)]);
  });

  test.each([
    ['the driver', false],
    ['his co-driver', true],
  ])(
    'waits for a trailer that %s has coupled without a network, also without any change of his hours',
    async (_, isTeam) => {
      const app = await startDriverApp();
      const { maria, tom } = demoDrivers;
      await openPage(app);
      // After Tom has joined, the view goes back to Maria, so that the trailer is coupled from her
      // side while the transfer later goes out from his.
      if (isTeam) {
        await claimVehicle(app, demoVehicles.truck21);
        await app.addCoDriver('tom');
        app.dispatch(driverChangeViewingDriverId(maria));
        await untilSettled(app);
      }
      // The driver who sends. In the team it is Tom, whose own trailer session must be in the
      // cloud although Maria pressed the trailer.
      const driverId = isTeam ? tom : maria;
      const { id } = trailerNamed(app, 'T102').trailer;
      // Looks at the sessions of the cloud, not at the state of the app, and counts only one that
      // is still open, without an end.
      const isCoupled = () =>
        trailerSessions
          .all()
          .some((session) => session.driverId === driverId && session.trailerId === id && !session.endMs);
      app.goOffline();
      app.dispatch(navigateToAssignmentsPage());
      pressTrailer(app, 'T102');
      app.dispatch(driverPressAssignmentsDone());
      await app.pass(3 * MILLISECONDS_IN_MINUTE);
      // Changed only after the coupling is done, so that the transfer is asked for by the driver
      // who has not pressed anything himself.
      if (isTeam) app.dispatch(driverChangeViewingDriverId(tom));
      await app.pass(MILLISECONDS_IN_SECOND);
      while (app.alert) app.press();
      app.dispatch(navigateToTransferLogs('wirelessWebServices'));
      app.dispatch(driverHosTransferLogsSubmit());
      await app.pass(2 * MILLISECONDS_IN_SECOND);
      // Neither has reached the cloud yet. This makes sure that the coupling seen below has come
      // with the network and was not there from the start.
      expect([isCoupled(), logOutbox.all()]).toEqual([false, []]);
      app.goOnline();
      await app.until(() => logOutbox.all().length);
      // Looked at as soon as a transfer is in the outbox: had the transfer gone first, the session
      // could still be lacking here.
      expect(isCoupled()).toBe(true);
    },
  );

  test('to a mistyped address gives way, while it waits, to the one that the driver asks for instead', async () => {
    const app = await startDriverApp();
    await openPage(app);
    app.goOffline();
    await setStatus(app, ON_DUTY_ID);
    // The second address replaces the mistyped one while that transfer waits. The third round asks
    // for the same as the second and must not add a transfer: three submissions, one entry.
    for (const email of ['oficer@example.com', 'officer@example.com', 'officer@example.com']) {
      app.dispatch(navigateToTransferLogs('emailToCustomRecipient'));
      fillForms(app, { 'driverHosLogsTransferPage.email.text': email });
      app.dispatch(driverHosTransferLogsSubmit());
      await app.pass(2 * MILLISECONDS_IN_SECOND);
    }
    app.goOnline();
    await app.pass(MILLISECONDS_IN_MINUTE);
    expect(logOutbox.all()).toMatchObject([{ recipient: 'officer@example.com' }]);
  });

  test('to an authority goes, whatever the driver wants to mail to somebody else while it waits', async () => {
    const app = await startDriverApp();
    await openPage(app);
    app.goOffline();
    await setStatus(app, ON_DUTY_ID);
    app.dispatch(driverHosTransferLogsSubmit());
    app.dispatch(navigateToTransferLogs('emailToCustomRecipient'));
    fillForms(app, { 'driverHosLogsTransferPage.email.text': 'office@example.com' });
    // Unlike a mistyped address, a waiting transfer to an authority does not give way. The mail
    // asked for here neither replaces it nor is sent after it, so the outbox ends with one entry.
    app.dispatch(driverHosTransferLogsSubmit());
    app.goOnline();
    await app.pass(MILLISECONDS_IN_MINUTE);
    expect(logOutbox.all()).toMatchObject([{ recipient: 'WEBSERVICE' }]);
  });

  test('that would lack changes fails with the reason, and a next driver is not kept waiting by it', async () => {
    const app = await startDriverApp();
    await openPage(app);
    app.goOffline();
    await setStatus(app, ON_DUTY_ID);
    app.dispatch(driverHosTransferLogsSubmit());
    // The network stays away, so the wait can end only by giving up. The subtitle checked below
    // tells this failure from one of the transfer itself.
    await app.until((state) => !selectDriverHosTransferLogsIsPending(state));
    expect(app.alert).toMatchObject({
      title: { id: 'hos-error-failedToTransferLogs' },
      subtitle: { id: 'hos-error-transferLacksChanges' },
    });
    app.press();
    // A second transfer is left waiting on purpose when the driver signs out. For the next driver
    // it must neither count as pending nor be sent once the network is back.
    app.dispatch(driverHosTransferLogsSubmit());
    await app.signOut();
    app.goOnline();
    await app.signIn('dana');
    await app.pass(2 * MILLISECONDS_IN_MINUTE);
    expect([app.select(selectDriverHosTransferLogsIsPending), logOutbox.all()]).toEqual([false, []]);
  });

  test('names what the backend has refused, and then goes without it if the driver wants', async () => {
    const app = await startDriverApp();
    await openPage(app);
    // Refuses this one mutation and lets every other request through. The refusal comes as a
    // proper answer with an error in it, not as a broken connection, so the app can tell that the
    // backend has said no.
    app.phone.http.answer = (request) =>
      request.body.includes('mutation BrixDriverHosSetCurrentDutyStatus')
        ? Promise.resolve({ body: JSON.stringify({ error: 'No' }) })
        : app.line.send(request);
    await setStatus(app, SLEEPER_ID);
    // Long enough for the app to give the change up before the transfer is asked for. The transfer
    // then finds a refused change rather than one still on its way.
    await app.pass(10 * MILLISECONDS_IN_MINUTE);
    app.dispatch(driverHosTransferLogsSubmit());
    await app.until(() => app.alert);
    // The alert names the refused change by its status and time, so that the driver knows what the
    // file would lack before he agrees.
    expect(app.alert).toMatchObject({ subtitle: { variables: { changes: 'Sleeper Berth, Jun 3, 1:00 PM' } } });
    app.press('reusable-prompt-transferAnyways');
    await app.until(() => logOutbox.all().length === 1);
  });

  test('waits out a short trouble of the backend, which would else have refused the driver’s change for good', async () => {
    const app = await startDriverApp();
    await openPage(app);
    app.phone.http.answer = (request) =>
      request.body.includes('mutation BrixDriverHosSetCurrentDutyStatus')
        ? Promise.resolve({ body: JSON.stringify({ error: 'The database is busy' }) })
        : app.line.send(request);
    const logAtMs = app.phone.clock.nowMs();
    const log = { ...app.select(selectDriverHosCurrentHosLog), logAtMs, createdAtMs: logAtMs };
    app.dispatch(driverSetCurrentDutyStatus({ ...log, dutyStatus: SLEEPER_ID }));
    // Submitted right after the change, with no time in between, so that the transfer begins while
    // the change is still being refused.
    app.dispatch(driverHosTransferLogsSubmit());
    await app.pass(45 * MILLISECONDS_IN_SECOND);
    // The trouble ends after 45 seconds, and from here the same mutation is passed on. The change
    // must still be there to be sent again.
    app.phone.http.answer = (request) => app.line.send(request);
    await app.until((state) => !selectDriverHosTransferLogsIsPending(state));
    // The last log sent is the change itself, known by its time and status. Had it been given up,
    // the list would end with an older log.
    expect(logOutbox.all()[0]?.logs.at(-1)).toMatchObject({ logAtMs, dutyStatus: SLEEPER_ID });
  });

  test('is not held up by what the backend refuses of a co-driver', async () => {
    const app = await startDriverApp();
    await app.signIn('dana');
    await app.addCoDriver('eli');
    // Both drivers send the same mutation, so the refusal goes by the remark in the request: only
    // Eli's change is turned down.
    app.phone.http.answer = (request) =>
      request.body.includes('Remark of eli')
        ? Promise.resolve({ body: JSON.stringify({ error: 'No' }) })
        : app.line.send(request);
    // Eli comes first, so that the loop ends with Dana in view, and the transfer below is hers.
    for (const name of ['eli', 'dana'] as const) {
      app.dispatch(driverChangeViewingDriverId(demoDrivers[name]));
      await app.pass(MILLISECONDS_IN_SECOND);
      const logAtMs = app.phone.clock.nowMs();
      const log = {
        ...app.select(selectDriverHosCurrentHosLog),
        logAtMs,
        createdAtMs: logAtMs,
        dutyStatus: ON_DUTY_ID,
      };
      app.dispatch(driverSetCurrentDutyStatus({ ...log, annotation: `Remark of ${name}` }));
    }
    await app.pass(5 * MILLISECONDS_IN_MINUTE);
    while (app.alert) app.press();
    app.dispatch(navigateToTransferLogs('wirelessWebServices'));
    app.dispatch(driverHosTransferLogsSubmit());
    await app.until((state) => !selectDriverHosTransferLogsIsPending(state));
    expect(logOutbox.all()).toMatchObject([{ driverId: demoDrivers.dana }]);
    // Her own change is in the file, so the transfer has gone out complete and has not merely
    // skipped the wait.
    expect(logOutbox.all()[0]?.logs.at(-1)?.dutyStatus).toBe(ON_DUTY_ID);
  });

  test('waits for the seats that a team has changed without a network, else the wrong driver would have driven', async () => {
    const app = await startDriverApp();
    // The recording starts here, and what the call gives back is run when the test ends, also when
    // it fails.
    onTestFinished(keepRecording(app.phone.clock));
    await app.signIn('dana');
    await claimVehicle(app, demoVehicles.truck21);
    await app.addCoDriver('eli');
    await untilSettled(app);
    app.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
    await untilSettled(app);
    app.goOffline();
    const { orgId = 0, sessionUuid = '' } = app.select(selectDriverSteeringWheelCurrentOpenVehicleAssignment) ?? {};
    const { dana: oldDriverId, eli: newDriverId } = demoDrivers;
    // Hands the wheel from Dana to Eli while the network is away. Until this arrives, the cloud
    // still takes Dana for the driver.
    app.dispatch(
      driverChangeSteeringWheelDriverId({ orgId, oldDriverId, oldDriverSessionUUID: sessionUuid, newDriverId }),
    );
    await app.pass(MILLISECONDS_IN_SECOND);
    // Twenty minutes of driving and ten of standing, all after the change of seats. They are
    // Eli's, but would fall to Dana if the cloud made up the logs before it knew of the change.
    truckLevers.driveTruck({ vehicleId: demoVehicles.truck21 });
    app.phone.clock.sleep(20 * MILLISECONDS_IN_MINUTE);
    truckLevers.stopTruck({ vehicleId: demoVehicles.truck21 });
    app.phone.clock.sleep(10 * MILLISECONDS_IN_MINUTE);
    app.dispatch(driverChangeViewingDriverId(newDriverId));
    await app.pass(MILLISECONDS_IN_SECOND);
    while (app.alert) app.press();
    app.dispatch(navigateToTransferLogs('wirelessWebServices'));
    // With three seconds on the line, the change of seats is still under way when the transfer is
    // submitted right after the network returns. Without the delay, the change might arrive first
    // by mere luck.
    app.line.delayMs = 3 * MILLISECONDS_IN_SECOND;
    app.goOnline();
    app.dispatch(driverHosTransferLogsSubmit());
    await app.until(() => logOutbox.all().length === 1);
    // The last two of Eli's logs are the drive and the stop after it, so the cloud knew who was at
    // the wheel when it put the file together.
    expect(
      logOutbox
        .all()[0]
        ?.logs.slice(-2)
        .map(({ dutyStatus }) => dutyStatus),
    ).toEqual([DRIVING_ID, ON_DUTY_ID]);
  });

  test('waits for the swap that the co-driver has accepted without a network, else both would have driven', async () => {
    const app = await startDriverApp();
    onTestFinished(keepRecording(app.phone.clock));
    const { dana, eli } = demoDrivers;
    await app.signIn('dana');
    await claimVehicle(app, demoVehicles.truck21);
    await app.addCoDriver('eli');
    await untilSettled(app);
    const startMs = app.phone.clock.nowMs();
    // The truck drives from minute 0 to 40, and the middle part, from minute 10 to 30, is to pass
    // from Dana to Eli.
    const half = { startMs: startMs + 10 * MILLISECONDS_IN_MINUTE, endMs: startMs + 30 * MILLISECONDS_IN_MINUTE };
    truckLevers.driveTruck({ vehicleId: demoVehicles.truck21 });
    app.phone.clock.sleep(40 * MILLISECONDS_IN_MINUTE);
    truckLevers.stopTruck({ vehicleId: demoVehicles.truck21 });
    app.phone.clock.sleep(10 * MILLISECONDS_IN_MINUTE);
    expect(proposeSwap(dana, eli, half, app.phone.clock.nowMs())).toBe(true);
    await untilSettled(app);
    app.goOffline();
    // Eli accepts the swap, without a network. The transfer further down is Dana's, so it has to
    // wait for something that her co-driver has done.
    app.dispatch(driverChangeViewingDriverId(eli));
    const { civilDate } = await openDay(app, 0);
    app.dispatch(driverHosCarrierEditNavigateToPendingChart(civilDate));
    app.dispatch(driverAcceptRejectCarrierEditsIntent());
    // The queue has failed so often that it would try again only in a minute.
    await app.pass(5 * MILLISECONDS_IN_MINUTE);
    app.dispatch(driverChangeViewingDriverId(dana));
    await app.pass(MILLISECONDS_IN_SECOND);
    while (app.alert) app.press();
    app.dispatch(navigateToTransferLogs('wirelessWebServices'));
    app.line.delayMs = 3 * MILLISECONDS_IN_SECOND;
    app.goOnline();
    app.dispatch(driverHosTransferLogsSubmit());
    await app.until(() => logOutbox.all().length === 1);
    // The last log that begins at or before minute 10 is the one in force when the swapped part
    // starts. Without the swap that is Dana's drive from minute 0; with it, her status there must
    // be another.
    const sent = logOutbox.all()[0]?.logs.findLast(({ logAtMs }) => logAtMs <= half.startMs);
    expect(sent?.dutyStatus).not.toBe(DRIVING_ID);
  });

  test.each(['under way', 'waiting for changes', 'sent without a refused one'])(
    'of one of a team closes no page of the other, who can send his own then: %s',
    async (way) => {
      const app = await startDriverApp();
      await app.signIn('dana');
      await app.addCoDriver('eli');
      // Presses away alerts after the change of driver and before the page opens, so that none of
      // them stands in front of it.
      const open = async (driverId: number) => {
        app.dispatch(driverChangeViewingDriverId(driverId));
        await app.pass(MILLISECONDS_IN_SECOND);
        while (app.alert) app.press();
        app.dispatch(navigateToTransferLogs('wirelessWebServices'));
      };
      await open(demoDrivers.dana);
      // The refusal has to be settled before the transfer, hence the ten minutes. The page is then
      // opened anew, which also presses away what the refusal has brought up.
      if (way === 'sent without a refused one') {
        app.phone.http.answer = (request) =>
          request.body.includes('mutation BrixDriverHosSetCurrentDutyStatus')
            ? Promise.resolve({ body: JSON.stringify({ error: 'No' }) })
            : app.line.send(request);
        await setStatus(app, ON_DUTY_ID);
        await app.pass(10 * MILLISECONDS_IN_MINUTE);
        await open(demoDrivers.dana);
      }
      // Keeps Dana's transfer on its way for long enough that Eli's page is open before the
      // success arrives.
      app.line.delayMs = 5 * MILLISECONDS_IN_SECOND;
      if (way === 'waiting for changes') {
        app.goOffline();
        await setStatus(app, ON_DUTY_ID);
      }
      app.dispatch(driverHosTransferLogsSubmit());
      if (way === 'sent without a refused one') {
        await app.until(() => app.alert);
        app.press('reusable-prompt-transferAnyways');
      }
      await open(demoDrivers.eli);
      // Matters for the way that waits for changes; in the other two the network was never cut.
      app.goOnline();
      await app.until((state) => !selectDriverHosTransferLogsIsPending(state));
      await app.pass(100);
      expect(logOutbox.all()).toMatchObject([{ driverId: demoDrivers.dana }]);
      // The toast names Dana, since by now the app shows the page of somebody else.
      expect(app.select(selectGlobalToastMessages).map(({ message }) => message)).toContain('Dana Whitfield');
      expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.hosTransferLogs);
      // Sent from the page that has stayed open. Eli's own success does close it, as the last line
      // checks.
      app.dispatch(driverHosTransferLogsSubmit());
      await app.until(() => logOutbox.all().length === 2);
      await app.until((state) => !selectDriverHosTransferLogsIsPending(state));
      expect(logOutbox.all()[1]).toMatchObject({ driverId: demoDrivers.eli });
      expect(app.select(selectDriverCurrentPath)).not.toBe(KorvaneDriverPaths.hosTransferLogs);
    },
  );

  test('that a former driver had sent does not end the one that the next driver is waiting for', async () => {
    const app = await startDriverApp();
    const send = (email: string) => {
      while (app.alert) app.press();
      app.dispatch(navigateToTransferLogs('emailToCustomRecipient'));
      fillForms(app, { 'driverHosLogsTransferPage.email.text': email });
      app.dispatch(driverHosTransferLogsSubmit());
    };
    await app.signIn('dana');
    // The request with Dana's address takes 50 seconds, whoever is signed in by then. The delay of
    // the others is read at each request, so it can still be changed below.
    app.phone.http.answer = (request) =>
      app.line.send(request, { delayMs: request.body.includes('dana@example.com') ? 50_000 : app.line.delayMs });
    send('dana@example.com');
    await app.signOut();
    await app.signIn('maria');
    // Raised only after Maria has signed in, so that the sign-in is not slowed. Her transfer
    // starts later than Dana's and takes 55 seconds instead of 50, so it is bound to end second.
    app.line.delayMs = 55_000;
    send('officer@example.com');

    await app.until(() => logOutbox.all().length === 1);
    await app.pass(MILLISECONDS_IN_SECOND);
    // Dana's transfer has arrived by now, yet Maria's still counts as pending and no toast has
    // told her of a success that is not hers.
    expect([app.select(selectDriverHosTransferLogsIsPending), app.select(selectGlobalToastMessages)]).toEqual([
      true,
      [],
    ]);
    await app.until((state) => !selectDriverHosTransferLogsIsPending(state));
    expect(logOutbox.all()).toMatchObject([{ recipient: 'dana@example.com' }, { recipient: 'officer@example.com' }]);
  });
});
