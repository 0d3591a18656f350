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
import {
  driverChangeFleetId,
  driverChangePassword,
  driverChangeUsername,
  driverStartNextAuthFlow,
} from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuth,
  selectDriverAuthState,
  selectDriverCurrentAuthTask,
} from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { isTestEnv, pretendTestEnv } from '#core/build/test_env.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverPassengerStartSigninFlow } from '#driver/current_drivers/co_driver_actions.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { organizations } from '#local/cloud/demo/organizations.ts';
import { findSignOutButton } from './alert_buttons.ts';
import type { WorldTime } from './screenless_app.ts';
import { DEFAULT_NOW_MS, openScreenlessApp, PATIENCE_MS, ScreenlessApp } from './screenless_app.ts';

/** The world begins anew, and a new phone starts the app. Both end with the test. */
export async function startDriverApp({ nowMs = DEFAULT_NOW_MS } = {}): Promise<DriverApp> {
  const { app, close } = openDriverApp(nowMs);
  onTestFinished(close);
  await app.start();
  return app;
}

/** The same for a script, which starts the app and ends both itself. */
export function openDriverApp(time: WorldTime = DEFAULT_NOW_MS): { readonly app: DriverApp; close(): Promise<void> } {
  return openScreenlessApp((phone) => new DriverApp(phone), time);
}

export class DriverApp extends ScreenlessApp {
  protected readonly logic = driverAppLogic;

  protected override describeState(): object {
    const { status, currentTask } = this.select(selectDriverAuth);
    return { status, currentTask };
  }

  /** Fills in the sign-in page, and presses its button. */
  startSignIn(username: DemoDriver, password?: string): void {
    const driver = drivers.get(demoDrivers[username]);
    this.dispatch(driverChangeFleetId(organizations.get(driver.organizationId).loginDomain));
    this.dispatch(driverChangeUsername(username));
    this.dispatch(driverChangePassword(password ?? driver.password));
    this.dispatch(driverStartNextAuthFlow());
  }

  /** Ends on the driver's first page, with the first answer to each of his live queries. */
  async signIn(username: DemoDriver): Promise<void> {
    // Under the test runner the app would choose the driver's first page without waiting for his logs.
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

  /** Whatever the driver is asked, he goes off duty and signs out. */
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

  /** Ends when the app is signed in or signed out. */
  override async start(): Promise<void> {
    await super.start();
    await this.until((state) => !selectDriverCurrentAuthTask(state));
  }
}
