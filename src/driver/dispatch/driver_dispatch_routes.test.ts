import '#test/apps/as_driver_app.ts';
import { describe, expect, test } from 'vitest';
import { globalDismissBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { globalPendingActionAttemptUploadForQueue } from '#connection/queues/pending_actions_actions.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import {
  selectDriverDispatchOutOfSeqArrivalEvent,
  selectDriverDispatchRoutePendingEvents,
} from '#driver/dispatch/arrivals/out_of_sequence_selectors.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import {
  driverChangeUnassignedDispatchRoutesSearchQuery,
  driverDispatchRouteManualEventSubmitted,
  driverDispatchRouteManualEventTimeSet,
  driverStartRoutePressed,
  driverUpdateDispatchRouteDriverAssignment,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  selectDriverCalendarDayToDispatchRoutes,
  selectDriverDispatchJobArrived,
  selectDriverDispatchRoutesAll,
  selectDriverDispatchRoutesFromState,
  selectDriverDispatchRoutesUnassignedSearchQuery,
} from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { findStop, withJob, withJobs } from '#driver/dispatch/route_rules.ts';
import { driverResumeWizard, driverSetDispatchJobWizard } from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { demoRoutes, demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import type { Flags } from '#local/cloud/demo/driver_app_flags.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { dispatchRoutes, enterStop, leaveStop, takeRoute } from '#local/cloud/dispatch/dispatch_routes.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToDriverDispatchRouteManualEventPage,
  navigateToDriverDispatchUnassignedRoutesListPage,
} from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

const { Scheduled, Completed, Arrived } = DispatchRouteJobState;
const { southBend, elkhart, fortWayne, toledo } = demoStops;

/** Rosa, on her way to South Bend. */
async function startOnRoute(flags: Flags = {}): Promise<DriverApp> {
  const app = await startDriverApp({ nowMs: new Date(2024, 5, 3, 13).getTime() });
  driverAppLevers.setFlags({ organizationId: haulage, flags });
  await app.signIn('rosa');
  await app.until((state) => selectDriverDispatchRoutesAll(state).length > 0);
  return app;
}

/** The office does something, and the phone hears of it. */
async function afterDownload(app: DriverApp, pull: () => void): Promise<void> {
  const before = app.select(selectDriverDispatchRoutesAll);
  pull();
  await app.until((state) => selectDriverDispatchRoutesAll(state) !== before);
}

const enter = (app: DriverApp, dispatchJobId: number) => afterDownload(app, () => enterStop(dispatchJobId));
/** A download that says nothing new of any arrival. */
const touch = (app: DriverApp) =>
  afterDownload(app, () => dispatchRoutes.change(demoRoutes.live, { notes: `Note of ${now()}` }));
const stopOf = (app: DriverApp, jobId: number) => findStop(app.select(selectDriverDispatchRoutesAll), jobId)?.job;
const alertsOf = (app: DriverApp) => app.select(selectGlobalBlockingAlertAlertsQueue);
const heard = (routeId: number = demoRoutes.live) =>
  dispatchRoutes.get(routeId).history.filter(({ clientCreatedAtMs }) => clientCreatedAtMs);

describe('by hand', () => {
  test('a picked time outlasts downloads while its page is open, and each kind of event reads its own', async () => {
    const app = await startOnRoute();
    const pickedMs = now() - 600_000;
    app.dispatch(navigateToDriverDispatchRouteManualEventPage(demoRoutes.live, southBend));
    app.dispatch(driverDispatchRouteManualEventTimeSet({ manualArrivalTimeMs: pickedMs }));
    await touch(app);
    app.dispatch(driverDispatchRouteManualEventSubmitted({ eventType: 'driverCompletion' }));
    app.dispatch(driverDispatchRouteManualEventSubmitted({ eventType: 'driverArrival' }));
    app.dispatch(globalPopNavigation());
    await app.untilSent();
    await touch(app);
    expect(heard()).toMatchObject([{ kind: 'driverArrival', atMs: pickedMs }]);
    expect(stopOf(app, southBend)).toMatchObject({ jobState: Arrived, arrivalTimeMs: pickedMs });
    expect([stopOf(app, southBend)?.manualArrivalTimeMs, app.alert]).toEqual([undefined, undefined]);
  });

  test('what is unsent lies over each download, and an unchanged one changes nothing', async () => {
    const app = await startOnRoute();
    app.swallows = globalPendingActionAttemptUploadForQueue.guard;
    app.dispatch(navigateToDriverDispatchRouteManualEventPage(demoRoutes.live, southBend));
    app.dispatch(driverDispatchRouteManualEventTimeSet({ manualDepartureTimeMs: now() }));
    app.dispatch(driverDispatchRouteManualEventSubmitted({ eventType: 'driverCompletion' }));
    await touch(app);
    expect([heard(), stopOf(app, southBend)?.jobState]).toEqual([[], Completed]);

    const slice = app.select(selectDriverDispatchRoutesFromState);
    const download = app.actions.findLast((action) => guardUpdateAction(queries.BrixDriverDispatchRoutes, action));
    await app.pass(1000);
    app.dispatch(download ?? expect.unreachable());
    expect(app.select(selectDriverDispatchRoutesFromState)).toBe(slice);
  });

  test.each([
    ['ends the live one', false, ['driverRouteStart'], ['driverRouteEnd']],
    ['that is refused leaves the live one alone', true, [], []],
  ])('the start of a route, offline, %s', async (_, isStartedMeanwhile, ofNew, ofLive) => {
    const app = await startOnRoute();
    await afterDownload(app, () => dispatchRoutes.change(demoRoutes.evening, { scheduledStartMs: now() + 600_000 }));
    app.dispatch(driverStartRoutePressed({ dispatchRouteId: demoRoutes.evening, dispatchRouteName: 'Aurora shuttle' }));
    if (isStartedMeanwhile) await afterDownload(app, () => leaveStop(demoRoutes.evening * 100 + 1));
    app.goOffline();
    app.press('manualRouteStart-alert-startButton');
    await app.restart();
    app.goOnline();
    await app.untilSent();
    expect([heard(demoRoutes.evening), heard()].map((events) => events.map(({ kind }) => kind))).toEqual([
      ofNew,
      ofLive,
    ]);
  });

  test('before a start the driver is reminded of the stops that he skipped on a route that is still followed', async () => {
    const app = await startOnRoute();
    await afterDownload(app, () => {
      dispatchRoutes.remove(demoRoutes.live);
      dispatchRoutes.change(demoRoutes.yesterday, { scheduledEndMs: now() - 600_000 });
      dispatchRoutes.change(demoRoutes.evening, { scheduledStartMs: now() });
    });
    app.dispatch(driverStartRoutePressed({ dispatchRouteId: demoRoutes.evening, dispatchRouteName: 'Aurora shuttle' }));
    expect(app.alert).toMatchObject({
      subtitles: [{ subtitle: { variables: { stopNumberSkipped: 3 } }, fontColor: 'red' }, {}],
    });
  });
});

describe('arrivals', () => {
  test('without checks of the sequence a plain alert names the stop, and goes when the truck does', async () => {
    const app = await startOnRoute({ hasDispatchMobileOutOfSequenceArrivalAlert: false });
    await enter(app, elkhart);
    await touch(app);
    expect(alertsOf(app)).toMatchObject([
      {
        content: {
          title: { variables: { currentStopNumber: 4 } },
          subtitle: expect.stringMatching(/^Maple Coachworks\n.*\n3 tasks$/),
        },
      },
    ]);
    expect([...app.alertButtons.keys()]).toEqual([
      'wizard-node-enterShippingIds',
      'routeStopArrival-button-viewStopDetails-2',
      'reusable-verb-close',
    ]);
    await afterDownload(app, () => leaveStop(elkhart));
    expect(app.alert).toBeUndefined();
    await enter(app, toledo);
    expect([stopOf(app, toledo)?.jobState, app.alert]).toMatchObject([
      Completed,
      { title: { variables: { currentStopNumber: 6 } } },
    ]);
  });

  test('a stop that was completed before its route came to the phone is not announced', async () => {
    const app = await startDriverApp({ nowMs: new Date(2024, 5, 3, 13).getTime() });
    const ofMaria = withJobs(dispatchRoutes.get(demoRoutes.live), (job) => ({
      ...job,
      jobState: Completed,
      arrivalTimeMs: now(),
    }));
    dispatchRoutes.put({ ...ofMaria, driverId: demoDrivers.maria });
    await app.signIn('rosa');
    await app.until((state) => selectDriverDispatchRoutesAll(state).length > 0);
    expect(app.alert).toBeUndefined();
    await app.addCoDriver('maria');
    await app.until(() => stopOf(app, toledo));
    expect(app.alert).toBeUndefined();
  });

  test('a stop out of sequence has one alert and one wizard, however many downloads come', async () => {
    const app = await startOnRoute();
    await enter(app, elkhart);
    const [first] = alertsOf(app);
    await touch(app);
    expect(alertsOf(app)).toEqual([first]);
    expect(first?.content).toMatchObject({ wizardTaskCount: 3, skipIndicatorText: { variables: { stopNumber: 3 } } });

    app.dispatch(globalDismissBlockingAlert(first?.id ?? ''));
    app.dispatch(driverResumeWizard(KorvaneDriverPaths.dispatchRoutesListUnassigned));
    await app.until(selectDriverCurrentWizardIsActive);
    await touch(app);
    expect([
      app.actions.filter(driverSetDispatchJobWizard.guard).length,
      app.select(selectDriverCurrentWizardIsActive),
    ]).toEqual([1, true]);
  });

  test('a stop that the driver has left is not called skipped, whatever he has done on another route since', async () => {
    const app = await startOnRoute();
    const other = dispatchRoutes.get(demoRoutes.yesterday);
    await afterDownload(app, () =>
      dispatchRoutes.put(withJobs(other, (job) => ({ ...job, scheduledArrivalTime: now() }))),
    );
    await enter(app, elkhart);
    expect(app.alert).toMatchObject({ skipIndicatorText: { variables: { stopNumber: 3 } } });
  });

  test('an ordinary arrival has the ordinary alert and its own time while another stop is out of sequence', async () => {
    const app = await startOnRoute();
    await enter(app, fortWayne);
    await app.pass(5 * MILLISECONDS_IN_MINUTE);
    enterStop(southBend);
    await app.until(selectDriverDispatchJobArrived);
    app.press();
    expect(app.alert).toMatchObject({
      stopName: 'Northfield Foods',
      arrivalTime: formatDateTime(now(), 'L LT'),
      primaryButtonText: 'routeStopArrival-primary-default',
    });
    expect(app.alert).not.toHaveProperty('skipIndicatorText');
  });

  test('a confirmed stop keeps the time at which the truck came', async () => {
    const app = await startOnRoute();
    await enter(app, fortWayne);
    const cameAtMs = app.select(selectDriverDispatchOutOfSeqArrivalEvent)?.event.eventAt;
    app.press('routeStopArrival-primary-outOfSequence');
    await touch(app);
    await app.pass(30_000);
    app.dispatch(
      driverDispatchRouteManualEventSubmitted({ eventType: 'driverConfirmPendingEvent', askedJobId: fortWayne }),
    );
    await app.until((state) => selectDriverDispatchRoutePendingEvents(state).length === 0);
    expect([stopOf(app, fortWayne), app.alert]).toMatchObject([
      { jobState: Arrived, arrivalTimeMs: cameAtMs },
      undefined,
    ]);
  });

  test('a truck that comes again to a declined stop is asked about anew', async () => {
    const app = await startOnRoute();
    await enter(app, fortWayne);
    app.press('routeStopArrival-secondary-outOfSequence');
    expect(app.alert).toMatchObject({ arrivalDeclined: true });
    app.press();
    await app.untilSent();
    await enter(app, fortWayne);
    expect(app.alert).toMatchObject({ arrivalDeclined: false });
  });

  test('a declined arrival that the backend keeps is told once, and hides no other question and no later arrival', async () => {
    const app = await startOnRoute();
    await enter(app, elkhart);
    const asked = app.select(selectDriverDispatchOutOfSeqArrivalEvent) ?? expect.unreachable();
    app.press('routeStopArrival-secondary-outOfSequence');
    app.press();
    await app.untilSent();
    const latestAuditLog = { pendingEvents: [{ ...asked, dismissingEvent: asked.event }] };
    await afterDownload(app, () => dispatchRoutes.change(demoRoutes.live, { latestAuditLog }));
    expect(app.alert).toBeUndefined();

    await enter(app, fortWayne);
    expect(app.alert).toMatchObject({ stopName: 'Three Rivers Cold Storage', arrivalDeclined: false });
    app.press();
    const arrival = { jobState: Arrived, arrivalTimeMs: now() };
    await afterDownload(app, () =>
      dispatchRoutes.put({ ...withJob(dispatchRoutes.get(demoRoutes.live), elkhart, arrival), latestAuditLog }),
    );
    expect(app.alert).toMatchObject({
      stopName: 'Maple Coachworks',
      arrivalDeclined: false,
      primaryButtonText: 'routeStopArrival-primary-default',
      wizardButton: expect.anything(),
    });
  });

  test('in the background the driver is told of the stop that he reached last, though he never left another', async () => {
    const app = await startOnRoute({ hasDispatchMobileOutOfSequenceArrivalAlert: false });
    await enter(app, southBend);
    app.press();
    app.dispatch(globalUpdateAppState('background'));
    await app.pass(MILLISECONDS_IN_MINUTE);
    await enter(app, demoRoutes.evening * 100 + 2);
    expect([...app.phone.notifications.shown.values()]).toMatchObject([{ title: 'Arrival at stop 2 detected' }]);
  });

  test('an answer to a question that is closed marks no other stop', async () => {
    const app = await startOnRoute();
    await enter(app, fortWayne);
    const answers = [...app.alertButtons.values()];
    const path = app.select(selectGlobalCurrentPath);
    await afterDownload(app, () => {
      dispatchRoutes.change(demoRoutes.live, { latestAuditLog: null });
      enterStop(toledo);
    });
    for (const press of answers) press?.();
    app.dispatch(
      driverDispatchRouteManualEventSubmitted({
        eventType: 'driverConfirmPendingEvent',
        dispatchRouteId: demoRoutes.live,
        askedJobId: fortWayne,
      }),
    );
    await app.untilSent();
    expect([heard(), stopOf(app, toledo)?.jobState, app.select(selectGlobalCurrentPath)]).toEqual([
      [],
      Scheduled,
      path,
    ]);
  });
});

test('a driver is told once that another has taken the route, also where a download came between', async () => {
  const app = await startOnRoute();
  const dispatchRouteId = demoRoutes.firstUnassigned;
  const download = app.actions.findLast((action) => guardUpdateAction(queries.BrixDriverDispatchRoutes, action));
  await touch(app);
  takeRoute(dispatchRouteId, drivers.get(demoDrivers.maria));
  app.dispatch(
    driverUpdateDispatchRouteDriverAssignment({
      dispatchRouteId,
      dispatchRouteName: 'Aurora express',
      driverId: demoDrivers.rosa,
    }),
  );
  app.dispatch(download ?? expect.unreachable());
  await app.until(() => app.alert);
  app.dispatch(driverChangeUnassignedDispatchRoutesSearchQuery('gary'));
  expect(alertsOf(app)).toMatchObject([{ content: { subtitle: { variables: { routeName: 'Aurora express' } } } }]);
});

test('a driver who picks a route without a network is told of that, and not that the route is somebody else’s', async () => {
  const app = await startOnRoute();
  app.goOffline();
  app.dispatch(
    driverUpdateDispatchRouteDriverAssignment({
      dispatchRouteId: demoRoutes.firstUnassigned,
      dispatchRouteName: 'Aurora express',
      driverId: demoDrivers.rosa,
    }),
  );
  await app.until(() => app.alert);
  expect(app.alert).toMatchObject({ title: { id: 'reusable-noun-connectivityError' } });
});

test('a search for a route begins empty, however the last one was left', async () => {
  const app = await startOnRoute();
  app.dispatch(navigateToDriverDispatchUnassignedRoutesListPage());
  app.dispatch(driverChangeUnassignedDispatchRoutesSearchQuery('gary'));
  app.dispatch(globalPopNavigation());
  app.dispatch(navigateToDriverDispatchUnassignedRoutesListPage());
  expect(app.select(selectDriverDispatchRoutesUnassignedSearchQuery)).toBe('');
});

test('after midnight the calendar has moved on, and its new last day has its routes', async () => {
  const app = await startDriverApp({ nowMs: new Date(2024, 5, 3, 23, 59).getTime() });
  dispatchRoutes.change(demoRoutes.later, { scheduledStartMs: new Date(2024, 5, 6, 8).getTime(), scheduledEndMs: 0 });
  await app.signIn('rosa');
  await app.pass(90_000);
  const [dayMs, routes] = [...app.select(selectDriverCalendarDayToDispatchRoutes)].at(-1) ?? [];
  expect([dayMs, routes?.map(({ id }) => id)]).toEqual([new Date(2024, 5, 6).getTime(), [demoRoutes.later]]);
});
