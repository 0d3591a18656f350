/** An app without its screens, before the local cloud in this process, on a clock that the test moves. */

import type { BlockingAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { sharedLogic } from '#app/shared_logic.ts';
import { makeRootReducer } from '#app/store.ts';
import { globalMutationFailure } from '#connection/mutations/mutation_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import { globalError } from '#core/store/global_actions.ts';
import type { Store } from '#core/store/store.ts';
import { makeStore } from '#core/store/store.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import type { DeviceInfo } from '#device/system/device_info.ts';
import { deviceInfo } from '#device/system/device_info.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { QueryName } from '#documents/operations.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import { installedLogic, joinLogic } from '#frame/installed_logic.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { makeHoursOfLastDays } from '#local/cloud/hours/driver_hours.ts';
import { beginWorldOn } from '#local/world_clock.ts';
import { keepLiveQueries } from '../screens/live_queries.ts';
import { alertButtonsOf, pressAlertButton, shownAlertOf } from './alert_buttons.ts';
import { numberNextPhone } from './cloud_in_process.ts';
import { CloudLine } from './cloud_line.ts';
import type { RunningApp } from './running_app.ts';
import { startApp } from './running_app.ts';

/** A Monday, at one in the afternoon in Chicago. */
export const DEFAULT_NOW_MS = Date.UTC(2024, 5, 3, 18);
export const PATIENCE_MS = 2 * MILLISECONDS_IN_MINUTE;
/** Of the drivers, before the world begins: enough for every cycle. */
const WORKED_DAYS = 15;
/** A heartbeat and a write. */
const SAVED_AFTER_MS = 3200;

/** The instant at which the world begins anew, or the clock of the world that a further phone joins. */
export type WorldTime = number | FakeClock;

/** A new phone. `close` ends it, and the world with the phone that began it. */
export function openScreenlessApp<A extends ScreenlessApp>(
  makeApp: (phone: FakePhone) => A,
  time: WorldTime,
): { readonly app: A; close(): Promise<void> } {
  const isFirst = typeof time === 'number';
  const identity = deviceIdentity.current;
  const phone = installFakePhone(
    isFirst ? { nowMs: time, identity } : { clock: time, identity, serial: numberNextPhone() },
  );
  const endWorld = isFirst ? beginWorldOn(phone.clock.nowMs) : () => undefined;
  const endHours = isFirst ? makeHoursOfLastDays(WORKED_DAYS) : () => undefined;
  const app = makeApp(phone);
  phone.push.configure = ({ onRegister }) => void onRegister({ token: `token-of-${app.line.id.browserId}` });
  const { clock } = phone;
  const ownClock = { ...clock, nowMs: () => clock.nowMs() + app.clockAheadMs };
  const restores = [
    endWorld,
    endHours,
    deviceClock.replace(ownClock),
    cookieJars.replace(app.line.cookieJars),
    deviceInfo.replace(answeringDeviceInfo),
  ];
  const close = async () => {
    await app.kill();
    for (const restore of restores) restore();
    phone.restore();
  };
  return { app, close };
}

/** Knows nothing, but says so: the app waits for it before it names its phone. */
const answeringDeviceInfo = new Proxy({}, { get: () => async () => undefined }) as DeviceInfo;

export abstract class ScreenlessApp {
  readonly phone: FakePhone;
  readonly line: CloudLine;
  /** How far the phone's clock is ahead of the world's. Somebody may set it while the app runs. */
  clockAheadMs = 0;
  /** Everything that has reached the reducers since the app was last started. */
  actions: Action[] = [];
  /** An action for which it answers true is lost before any reducer sees it: so a task is held up. Until the next kill. */
  swallows: ((action: Action) => boolean) | undefined;
  /** The live queries that it keeps. A long run that does without most of them takes a fraction of the time. */
  keepsQuery: (name: QueryName) => boolean = () => true;
  protected abstract readonly logic: AppLogic;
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
    const errors = this.actions.filter(globalError.guard).map(({ payload }) => payload.message);
    const seen = {
      ...this.describeState(),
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

  /** Starts it on what the disk holds. */
  async start(): Promise<void> {
    this.running = startApp(() => this.makeStore());
    await this.until(selectGlobalIsLoaded);
  }

  /** Gives it the time to save, kills it, and starts it again. */
  async restart(): Promise<void> {
    await this.pass(SAVED_AFTER_MS);
    await this.kill();
    await this.start();
  }

  /** What tells most about a wait that was in vain. */
  protected abstract describeState(): object;

  private makeStore(): Store {
    const actions: Action[] = [];
    this.actions = actions;
    const logic = joinLogic(sharedLogic, this.logic);
    installedLogic.replace(logic);
    const reduce = makeRootReducer(logic);
    const store = makeStore((state, action) => {
      if (this.swallows?.(action)) return state;
      actions.push(action);
      return reduce(state, action);
    }, defaultReduxState);
    keepLiveQueries(store, ({ query }) => this.keepsQuery(query.name));
    return store;
  }
}
