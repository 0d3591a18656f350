/**
 * The driver app without its screens, before the local cloud in this process, on a clock that the test moves:
 *
 *     const app = await startDriverApp();
 *     await app.signIn('maria');
 *     app.dispatch(...);
 *     await app.until(selectSomething);
 *
 * Import it first: many constants depend on the installed app. Listeners are components, and don't run here.
 */
import './as_driver_app.ts';

import { onTestFinished } from 'vitest';
import type { BlockingAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { sharedLogic } from '#app/shared_logic.ts';
import { makeRootReducer } from '#app/store.ts';
import { globalMutationFailure } from '#connection/mutations/mutation_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import type { Action, Dispatchable } from '#core/actions.ts';
import { globalError } from '#core/global_actions.ts';
import type { Store } from '#core/store.ts';
import { makeStore } from '#core/store.ts';
import { isTestEnv, pretendTestEnv } from '#core/test_env.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import type { DeviceInfo } from '#device/system/device_info.ts';
import { deviceInfo } from '#device/system/device_info.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import {
  driverChangeFleetId,
  driverChangePassword,
  driverChangeUsername,
  driverStartNextAuthFlow,
} from '#driver/auth/driver_auth_actions.ts';
import {
  selectDriverAuth,
  selectDriverAuthState,
  selectDriverCurrentAuthTask,
} from '#driver/auth/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#driver/auth/driver_auth_types.ts';
import { driverPassengerStartSigninFlow } from '#driver/co_drivers/co_driver_actions.ts';
import { selectDriverAllDriverIds } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { installedLogic, joinLogic } from '#frame/installed_logic.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import type { DemoDriver } from '../local/cloud/demo/drivers.ts';
import { demoDrivers, drivers } from '../local/cloud/demo/drivers.ts';
import { organizations } from '../local/cloud/demo/organizations.ts';
import { beginWorldOn } from '../local/world_clock.ts';
import { alertButtonsOf, findSignOutButton, pressAlertButton, shownAlertOf } from './alert_buttons.ts';
import { CloudLine } from './cloud_line.ts';
import { keepLiveQueries } from './live_queries.ts';
import type { RunningApp } from './running_app.ts';
import { startApp } from './running_app.ts';

/** A Monday, at one in the afternoon in Chicago. */
const DEFAULT_NOW_MS = Date.UTC(2024, 5, 3, 18);
const PATIENCE_MS = 2 * MILLISECONDS_IN_MINUTE;
/** A heartbeat and a write. */
const SAVED_AFTER_MS = 3200;

/** The world begins anew, and a new phone starts the app. Both end with the test. */
export async function startDriverApp({ nowMs = DEFAULT_NOW_MS } = {}): Promise<DriverApp> {
  const { app, close } = openDriverApp(nowMs);
  onTestFinished(close);
  await app.start();
  return app;
}

/** The same for a script, which starts the app and ends both itself. */
export function openDriverApp(nowMs = DEFAULT_NOW_MS): { readonly app: DriverApp; close(): Promise<void> } {
  const phone = installFakePhone({ nowMs });
  const endWorld = beginWorldOn(phone.clock.nowMs);
  const app = new DriverApp(phone);
  phone.push.configure = ({ onRegister }) => void onRegister({ token: `token-of-${app.line.id.browserId}` });
  const restores = [endWorld, cookieJars.replace(app.line.cookieJars), deviceInfo.replace(answeringDeviceInfo)];
  const close = async () => {
    await app.kill();
    for (const restore of restores) restore();
    phone.restore();
  };
  return { app, close };
}

/** Knows nothing, but says so: the app waits for it before it names its phone. */
const answeringDeviceInfo = new Proxy({}, { get: () => async () => undefined }) as DeviceInfo;

export class DriverApp {
  readonly phone: FakePhone;
  readonly line: CloudLine;
  /** Everything that has reached the reducers since the app was last started. */
  actions: Action[] = [];
  /** An action for which it answers true is lost before any reducer sees it: so a task is held up. Until the next kill. */
  swallows: ((action: Action) => boolean) | undefined;
  private running: RunningApp | undefined;

  constructor(phone: FakePhone) {
    this.phone = phone;
    this.line = new CloudLine(phone);
  }

  get store(): Store {
    if (!this.running) throw new Error('The app is not running');
    return this.running.store;
  }

  dispatch(action: Dispatchable): void {
    this.store.dispatch(action);
  }

  select<T>(selector: (state: RootState) => T): T {
    return selector(this.store.getState());
  }

  /** Lets time go by, with a heartbeat every second. */
  pass(ms: number): Promise<void> {
    return this.phone.clock.advance(ms);
  }

  /** Lets time go by until the selector answers something true, and fails where it never does. */
  async until(isReached: (state: RootState) => unknown, patienceMs = PATIENCE_MS): Promise<void> {
    await this.phone.clock.advance(patienceMs, () => Boolean(this.select(isReached)));
    if (this.select(isReached)) return;
    const { status, currentTask } = this.select(selectDriverAuth);
    const errors = this.actions.filter(globalError.guard).map(({ payload }) => payload.message);
    const seen = {
      status,
      currentTask,
      alert: this.alert?.key,
      dialogs: this.phone.alerts,
      errors: [...new Set(errors)],
      refused: this.actions.findLast(globalMutationFailure.guard)?.payload,
    };
    throw new Error(`Waited in vain for ${isReached}\n${JSON.stringify(seen)}`);
  }

  /** Until every queued change has arrived. */
  untilSent(patienceMs = PATIENCE_MS): Promise<void> {
    return this.until(
      (state) => Object.values(selectGlobalPendingActionsQueuesMap(state)).flat().length === 0,
      patienceMs,
    );
  }

  /** Fills in the sign-in page, and presses its button. */
  startSignIn(username: DemoDriver, password?: string): void {
    const driver = drivers.get(demoDrivers[username]);
    this.dispatch(driverChangeFleetId(organizations.get(driver.organizationId).loginDomain));
    this.dispatch(driverChangeUsername(username));
    this.dispatch(driverChangePassword(password ?? driver.password));
    this.dispatch(driverStartNextAuthFlow());
  }

  /** Ends on his first page, with the first answer to each of his live queries. */
  async signIn(username: DemoDriver): Promise<void> {
    // Under the test runner the app would choose his first page without waiting for his logs.
    const wasTestEnv = isTestEnv();
    pretendTestEnv(false);
    this.startSignIn(username);
    await this.untilStatus(DriverAuthStatus.signedIn).finally(() => pretendTestEnv(wasTestEnv));
    await this.pass(MILLISECONDS_IN_SECOND);
  }

  startCoDriverSignIn(username: DemoDriver): void {
    this.dispatch(driverChangeUsername(username));
    this.dispatch(driverChangePassword(drivers.get(demoDrivers[username]).password));
    this.dispatch(driverPassengerStartSigninFlow());
  }

  async addCoDriver(username: DemoDriver): Promise<void> {
    this.startCoDriverSignIn(username);
    await this.until(
      (state) => !selectDriverCurrentAuthTask(state) && selectDriverAllDriverIds(state).includes(demoDrivers[username]),
    );
  }

  /** Whatever he is asked, he goes off duty and signs out. */
  async signOut(): Promise<void> {
    this.dispatch(driverStartNextAuthFlow());
    await this.answerSignOut(() => this.select(selectDriverAuthState) === DriverAuthStatus.signedOut);
  }

  /** Answers the questions of a sign-out that runs, up to a point. Other alerts are closed. */
  async answerSignOut(isFarEnough: () => boolean, patienceMs = PATIENCE_MS): Promise<void> {
    for (;;) {
      await this.until(() => isFarEnough() || this.alert, patienceMs);
      if (isFarEnough()) return;
      this.press(findSignOutButton(this.store));
    }
  }

  untilStatus(status: DriverAuthStatus): Promise<void> {
    return this.until((state) => selectDriverAuthState(state) === status);
  }

  /** The blocking alert that a screen would show now. */
  get alert(): BlockingAlertContent | undefined {
    return shownAlertOf(this.store)?.content;
  }

  /** Presses a button of that alert, by its test id or else the key of its text. Without a name the alert just closes. */
  press(name?: string): void {
    pressAlertButton(this.store, name);
  }

  get alertButtons(): ReturnType<typeof alertButtonsOf> {
    return alertButtonsOf(this.store);
  }

  goOffline(): void {
    this.line.setOnline(false);
  }

  goOnline(): void {
    this.line.setOnline(true);
  }

  /** Like a flat battery: what was not on the disk yet is lost. */
  async kill(): Promise<void> {
    await this.running?.kill();
    this.running = undefined;
    this.swallows = undefined;
    this.line.closeSockets();
  }

  /** Starts it on what the disk holds, and waits until it is signed in or signed out. */
  async start(): Promise<void> {
    this.running = startApp(() => this.makeStore());
    await this.until(selectGlobalIsLoaded);
    await this.until((state) => !selectDriverCurrentAuthTask(state));
  }

  /** Gives it the time to save, kills it, and starts it again. */
  async restart(): Promise<void> {
    await this.pass(SAVED_AFTER_MS);
    await this.kill();
    await this.start();
  }

  private makeStore(): Store {
    const actions: Action[] = [];
    this.actions = actions;
    const logic = joinLogic(sharedLogic, driverAppLogic);
    installedLogic.replace(logic);
    const reduce = makeRootReducer(logic);
    const store = makeStore((state, action) => {
      if (this.swallows?.(action)) return state;
      actions.push(action);
      return reduce(state, action);
    }, defaultReduxState);
    keepLiveQueries(store);
    return store;
  }
}
