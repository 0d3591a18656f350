/*
 * Runs the whole app through sign-in, co-driver sign-in and sign-out, and checks that the queue of
 * tasks comes to rest whatever happens to a task: it is answered, swallowed, overtaken by an
 * update, or cut off when the app dies. Most cases start an app, steer its phone and let time go
 * by with app.pass, then read the store and the recorded actions. One case calls the reducer
 * directly, and the last compares two tables. expectSignedOutWhole is shared by the cases in which
 * an app restarts without a driver.
 */
import '#test/apps/as_driver_app.ts';
import { describe, expect, test } from 'vitest';
import {
  driverChangePassword,
  driverChangeUsername,
  driverExecuteNextAuthTask,
  driverStartNextAuthFlow,
} from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuth,
  selectDriverAuthState,
  selectDriverCurrentAuthTask,
} from '#accounts/driver_auth_selectors.ts';
import type { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { defaultReduxState } from '#app/default_state.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalError, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { LocalPackage, RemotePackage } from '#device/system/update_service.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { AuthTask } from '#driver/auth/driver_auth_tasks_constants.ts';
import {
  driverSigninTasks,
  driverSignoutTasks,
  isAuthTask,
  passengerSigninTasks,
} from '#driver/auth/driver_auth_tasks_constants.ts';
import { actionCreatorForTask } from '#driver/auth_flows/auth_task_actions.ts';
import { TIMED_OUT_LATENCY_MS } from '#driver/auth_flows/auth_time_limit_constants.ts';
import { driverAuthReducer } from '#driver/auth_flows/driver_auth_reducer.ts';
import { driverPassengerStartSigninFlow } from '#driver/current_drivers/co_driver_actions.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { translate } from '#localization/translate.ts';
import { actionDestinations } from '#platform/analytics/action_destination_constants.ts';
import { globalInteractionLatencyReportingRecordInteractionLatency } from '#platform/interaction_latency/interaction_latency_actions.ts';
import { selectGlobalCodepushIsInstalling } from '#platform/script_updates/codepush_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

/** The tasks that have run, in order, and those of them that ran into their time limit. */
function readTasks({ actions }: DriverApp) {
  // Two sources feed these records: the reducer reports the measured time of a task when the next
  // one starts, and a time-out reports the fixed TIMED_OUT_LATENCY_MS. Comparing with that
  // constant tells them apart.
  const durations = actions
    .filter(globalInteractionLatencyReportingRecordInteractionLatency.guard)
    .map(({ payload }) => payload);
  // A type alone isn't enough to count as a run: only actions whose payload carries authInfo are
  // taken, and of those only the types that isAuthTask knows. The order is that of the recorded
  // actions.
  return {
    ran: actions
      .filter(({ payload }) => isRecord(payload) && 'authInfo' in payload)
      .map(({ type }) => type)
      .filter(isAuthTask),
    timedOut: durations
      .filter(({ latencyMs }) => latencyMs === TIMED_OUT_LATENCY_MS)
      .map(({ interactionKey }) => interactionKey),
  };
}

describe('every task gets an answer', () => {
  // Each row is a title, the driver and his co-driver. With undefined the driver goes through both
  // flows alone, and no passenger task is expected.
  test.each<[string, DemoDriver, DemoDriver | undefined]>([
    ['a team in no truck', 'maria', 'eli'],
    ['a team in a truck, with logs to look after', 'tom', 'dana'],
    ['Canadians', 'claire', 'luc'],
    ['a firm that sends no flags', 'sam', undefined],
    ['a courier without US hours', 'jana', undefined],
  ])('%s', async (_, driver, coDriver) => {
    const app = await startDriverApp();
    await app.signIn(driver);
    if (coDriver) await app.addCoDriver(coDriver);
    await app.signOut();

    // The co-driver's list is expected from its second task on, as a flow begun through startFlow
    // counts its first task as done and never runs it. The comparison is of whole lists, so a task
    // that runs twice, is missing or comes out of order fails the test.
    const ran = [...driverSigninTasks, ...(coDriver ? passengerSigninTasks.slice(1) : []), ...driverSignoutTasks];
    expect(readTasks(app)).toEqual({ ran, timedOut: [] });
    expect(app.actions.filter(globalError.guard).map(({ payload }) => payload.message)).toEqual([]);
    expect(app.phone.crashes).toEqual([]);
  });
});

describe('a task that nobody answers', () => {
  // The columns are the task, its limit in seconds, the status once the limit has passed, and the
  // titles of the alerts. A row without alerts is a task that is skipped, so that its flow goes on
  // to its normal end. A row with one is a task whose flow is cancelled: a sign-in falls back to
  // signedOut, while a co-driver's sign-in or a sign-out falls back to signedIn.
  test.each<[AuthTask, number, DriverAuthStatus, string[]]>([
    ['DRIVER_CONFIGURE_PUSH_NOTIFICATIONS', 5, 'signedIn', []],
    ['DRIVER_FETCH_WIZARDS', 5, 'signedIn', []],
    ['DRIVER_LOAD_AND_SET_CURRENT_SHIPPING_IDS', 5, 'signedOut', ['Signin Failed']],
    ['DRIVER_PASSENGER_SIGNIN_VEHICLE', 10, 'signedIn', ['Signin Failed']],
    ['DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_VEHICLE', 5, 'signedOut', []],
    ['DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_TRAILERS', 5, 'signedIn', [translate('en', 'reusable-error-unexpectedError')]],
  ])('%s is given %i s, and the driver ends %s', async (task, limitSeconds, status, dialogs) => {
    const app = await startDriverApp();
    // The reducer makes a task current in the same step that sends its action out. With the action
    // swallowed, the task therefore stays current without anything that could end it but its
    // limit.
    app.swallows = ({ type }) => type === task;
    app.startSignIn('maria');
    // Tasks that aren't in the driver's own sign-in list need a driver who is already signed in.
    // The prefix of the task then decides between the co-driver's sign-in and the sign-out.
    if (!driverSigninTasks.some((known) => known === task)) {
      await app.untilStatus('signedIn');
      app.dispatch(driverChangeUsername('eli'));
      app.dispatch(driverChangePassword('roadside'));
      app.dispatch(task.startsWith('DRIVER_PASSENGER') ? driverPassengerStartSigninFlow() : driverStartNextAuthFlow());
    }
    await app.until((state) => selectDriverCurrentAuthTask(state) === task);

    // For a limit of 5 s this is 4999 ms, at which the task must still be current.
    await app.pass(limitSeconds * 1000 - 1);
    expect(app.select(selectDriverCurrentAuthTask)).toBe(task);
    // The limit is only looked at when a heartbeat comes, so the time-out can be somewhat late.
    // The 3 s leave room for that and for the tasks that still follow.
    await app.pass(3000);
    expect(app.select(selectDriverAuth)).toMatchObject({ status });
    expect(readTasks(app).timedOut).toEqual([task]);
    expect(app.phone.alerts.map(({ title }) => title)).toEqual(dialogs);
  });

  test('a task of another version of the app is passed over', () => {
    // The reducer takes the first task that isAuthTask knows, here at index 1, and keeps what
    // comes after it. The unknown task before it is dropped, while 'LAST', unknown as well, stays
    // in the list until its turn.
    const state = { ...mockDriverAuthState, tasks: ['DRIVER_OF_ANOTHER_VERSION', 'DRIVER_START_SIGNOUT_FLOW', 'LAST'] };
    const started = getReducedState(driverAuthReducer(state, driverStartNextAuthFlow()));
    expect(started).toMatchObject({ currentTask: 'DRIVER_START_SIGNOUT_FLOW', tasks: ['LAST'] });
    // Neither a second press nor the answer to another task moves the flow.
    expect(driverAuthReducer(started, driverStartNextAuthFlow())).toBe(started);
    // toBe asks for the very same object, so the reducer must neither copy the state nor attach an
    // effect to it.
    expect(driverAuthReducer(started, driverExecuteNextAuthTask('DRIVER_AUTH'))).toBe(started);
  });
});

describe('an update that is found during a flow', () => {
  function offerUpdate(app: DriverApp, download: RemotePackage['download']): void {
    // The constant facts is declared further down, which works because offerUpdate is called only
    // from within tests, after the body of describe has run.
    app.phone.offeredPackage = { ...facts, downloadUrl: 'https://updates.example/1', download };
  }
  const facts = { label: 'v2', appVersion: '*', packageHash: 'hash' };
  // Its install resolves without doing anything, so the test has to restart the app itself.
  const downloaded = async (): Promise<LocalPackage> => ({ ...facts, install: async () => undefined });

  test('is waited for 5 s while it makes no progress, and 2 minutes while it does', async () => {
    for (const [receivedBytes, seconds] of [
      [0, 5],
      [40, 120],
    ] as const) {
      const app = await startDriverApp();
      // The download reports its progress once and then never settles. With 0 of 100 bytes it
      // counts as stalled and gets the short limit; with 40 the long one holds, even though no
      // further progress comes.
      offerUpdate(app, (onProgress) => new Promise(() => onProgress({ receivedBytes, totalBytes: 100 })));
      app.startSignIn('maria');
      // The time is counted from the start of the sign-in, a little before the waiting task
      // begins, so that task must still be current here. It has to be over 2 s later.
      await app.pass(seconds * 1000);
      expect(app.select(selectDriverCurrentAuthTask)).toBe('DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH');
      await app.pass(2000);
      expect(app.select(selectDriverAuthState)).toBe('signedIn');
      await app.kill();
    }
  });

  test('is installed by a sign-out, and the restarted app keeps nothing of the driver', async () => {
    const app = await startDriverApp();
    await app.signIn('tom');
    offerUpdate(app, downloaded);
    app.dispatch(driverStartNextAuthFlow());
    await app.answerSignOut(() => app.select(selectGlobalCodepushIsInstalling));
    await app.pass(1000);
    // Withdrawn before the restart, so that the app that comes up isn't offered the same update
    // again.
    app.phone.offeredPackage = undefined;
    await app.kill();
    await app.start();

    expectSignedOutWhole(app);
    await app.restart();
    expect(app.actions.filter(globalResetStateOnSignout.guard)).toEqual([]);
  });
});

/**
 * The username isn't looked at, since asSignedOut keeps it, along with the fleet, for the next
 * sign-in.
 */
function expectSignedOutWhole(app: DriverApp): void {
  const { driverAuth, driverCurrentDrivers, driverHosEld, connection } = app.store.getState();
  expect(driverAuth).toMatchObject({
    status: 'signedOut',
    driverId: null,
    viewingDriverId: null,
    orgId: null,
    password: '',
  });
  expect({ driverCurrentDrivers, driverHosEld }).toEqual({
    driverCurrentDrivers: defaultReduxState.driverCurrentDrivers,
    driverHosEld: defaultReduxState.driverHosEld,
  });
  expect(connection.graphqlToken).toBeNull();
}

describe('an app that dies at a task comes back whole', () => {
  // From this task on, a sign-in that has reached the disk is resumed after a restart. A death in
  // any earlier task leads back to signed out.
  const firstResumed = driverSigninTasks.indexOf('DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH');
  // The border of the sign-out: a death on reaching this task still brings the driver back signed
  // in, but 3200 ms into it he comes back signed out.
  const endpointCall = driverSignoutTasks.indexOf('DRIVER_SIGNOUT_FLOW_CALL_SIGNOUT_ENDPOINT');
  // The app dies at once, or hangs in the task until the disk holds it. One that dies at once in the endpoint's task
  // hasn't called the endpoint yet.
  const deaths = [
    ...driverSigninTasks.flatMap((task, at) => [
      { flow: 'sign-in', task, hangsMs: 0, isSignedIn: false },
      { flow: 'sign-in', task, hangsMs: 3200, isSignedIn: at >= firstResumed },
    ]),
    ...driverSignoutTasks.flatMap((task, at) => [
      { flow: 'sign-out', task, hangsMs: 0, isSignedIn: at <= endpointCall },
      { flow: 'sign-out', task, hangsMs: 3200, isSignedIn: at < endpointCall },
    ]),
  ];

  test.each(deaths)('$flow, $hangsMs ms into $task', async ({ flow, task, hangsMs, isSignedIn }) => {
    const app = await startDriverApp();
    if (flow === 'sign-out') {
      await app.signIn('tom');
      // Gives the signed-in state time to reach the disk, or the restart would find an older one.
      await app.pass(3200);
    }
    let isReached = false;
    // The predicate also notices when the task is reached. Until then it lets
    // driverExecuteNextAuthTask through, without which the flow would never get as far as the
    // task.
    app.swallows = (action) => {
      isReached ||= action.type === task;
      // Some tasks are also ended by what arrives meanwhile.
      return action.type === task || (isReached && driverExecuteNextAuthTask.guard(action));
    };
    if (flow === 'sign-out') app.dispatch(driverStartNextAuthFlow());
    else app.startSignIn('tom');
    await app.answerSignOut(() => isReached);
    await app.pass(hangsMs);
    await app.kill();
    await app.start();
    await app.pass(1000);

    if (!isSignedIn) {
      expectSignedOutWhole(app);
      // Another driver signs in on the same phone, which would bring to light anything that the
      // first has left behind.
      await app.signIn('maria');
    }
    // Either way one driver is on the phone, the cloud knows him there, and no other's logs are left.
    const driverId = isSignedIn ? demoDrivers.tom : demoDrivers.maria;
    expect(app.select(selectDriverAuth)).toMatchObject({ status: 'signedIn', viewingDriverId: driverId, password: '' });
    const downloaded = app.select(selectGlobalSubscriptionState).BrixDriverCurrentDrivers?.value.currentDrivers;
    expect(downloaded?.map(({ id }) => id)).toEqual([driverId]);
    // Searches the whole hours state as text, so that a log of Tom's is found wherever it is kept.
    // It must be there if he was resumed, and nowhere if Maria has taken over.
    expect(JSON.stringify(app.store.getState().driverHosEld).includes(`"driverId":${demoDrivers.tom}`)).toBe(
      isSignedIn,
    );
  });
});

// Its table is shared by all apps, and so names the actions by their types.
test('analytics hears of every task, and of each start and cancel of a flow', () => {
  // Filtering for the missing types, instead of checking each, makes a failure name them.
  expect(Object.keys(actionCreatorForTask).filter((type) => !actionDestinations.driver.has(type))).toEqual([]);
});
