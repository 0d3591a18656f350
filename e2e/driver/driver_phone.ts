/**
 * The driver app on a test's phone:
 *
 *     const driver = await openDriverApp(phone);
 *     await driver.signIn('maria');
 */
import type { Locator } from 'playwright-core';
import { App } from '#core/build/app_identity.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { organizations } from '#local/cloud/demo/organizations.ts';
import { AppPhone } from '../app_phone.ts';
import type { TestPhone } from '../phone.ts';
import { tapWhileShown } from '../phone.ts';

/** The buttons by which a driver who means it gets through the questions of a sign-out. */
const signOutButtons = [
  'driver-pending-carrier-alert-signout-anyway',
  'hos-alerts-uncertified-logs-signout-anyway',
  'feedback-prompt-close',
  'globalBaseAlert_confirm_button',
  'hosRemainInDutyStatusSignoutPrompt_goOffDuty_button',
  'auth-network-error-signout-anyway',
];

interface Options {
  /** A driver with uncertified logs is reminded of them when he has signed in. He skips that, unless the story is about it. */
  readonly skipsReminder?: boolean;
  /** On Android the app pauses for a second before each warning that it sets: an impatient clock overtakes it. */
  readonly operatingSystem?: 'android' | 'ios';
}

export async function openDriverApp(
  phone: TestPhone,
  { skipsReminder = true, operatingSystem }: Options = {},
): Promise<DriverPhone> {
  const driver = new DriverPhone(phone);
  const skip = driver.control('hos-certify-on-sign-in-skip');
  if (skipsReminder) await phone.page.addLocatorHandler(skip, () => tapWhileShown(skip));
  await phone.open(App.driver, operatingSystem);
  return driver;
}

export class DriverPhone extends AppPhone {
  protected readonly bundleId = App.driver;

  get signInPage(): Locator {
    return this.pageNamed('DriverSigninPage');
  }

  /** Shows only while the home page does. */
  get home(): Locator {
    return this.control('driver-home-name');
  }

  /** Fills in the sign-in page, and presses its button. */
  async startSignIn(username: DemoDriver, password?: string): Promise<void> {
    const driver = drivers.get(demoDrivers[username]);
    await this.control('driver-signin-page-fleet-id-input').fill(organizations.get(driver.organizationId).loginDomain);
    await this.control('driver-signin-page-username-input').fill(username);
    await this.control('driver-signin-page-password-input').fill(password ?? driver.password);
    await this.control('driver-signin-page-signin-button').tap();
  }

  /** Ends on the driver's first page: home if he is in a vehicle, or else the page on which he chooses one. */
  async signIn(username: DemoDriver): Promise<void> {
    await this.startSignIn(username);
    await this.waitForFirstPage();
  }

  async waitForFirstPage(): Promise<void> {
    const newAssignment = this.control('driver-assignments-notification-not-now');
    await this.home.or(this.control('driver-assignments-done')).or(newAssignment).first().waitFor();
  }

  /** Goes home from the driver's first page, without choosing a vehicle. */
  async goHome(): Promise<void> {
    await this.waitForFirstPage();
    const notNow = this.control('driver-assignments-notification-not-now');
    if (await notNow.isVisible()) await notNow.tap();
    if (!(await this.home.isVisible())) await this.control('driver-assignments-done').tap();
    await this.home.waitFor();
  }

  /** Chooses a vehicle on the assignments page. Returns to that page unless another driver holds the vehicle. */
  async chooseVehicle(vehicleId: number): Promise<void> {
    await this.control('driver-assignments-vehicle').tap();
    await this.control(`driver-vehicle-list-select-vehicle-${vehicleId}`).tap();
    await this.control('driver-vehicle-confirm').tap();
  }

  /**
   * Changes the duty status from the home page. `letters` are those that the status has on a log. Ends with the press
   * of "Save", after which the app may ask something.
   */
  async changeStatus(letters: string, remark: string): Promise<void> {
    await this.prepareStatus(letters, remark);
    await this.control('dutyStatusChangePage_save_button').tap();
  }

  /** Goes from home to the page of a new status, and fills it in. It then only has to be saved. */
  async prepareStatus(letters: string, remark: string): Promise<void> {
    await this.control('driver-hos-duty-status-row').tap();
    await this.control(`hosDutyStatusEmblem_status${letters}_button`).tap();
    await this.control('dutyStatusChangePage_remark_button').tap();
    await this.control('globalInputTextPage-text-input').fill(remark);
    await this.control('globalInputTextPage-confirm-button').tap();
  }

  /** Signs out from the home page. Whatever the driver is asked, he goes off duty and signs out. */
  async signOut(): Promise<void> {
    await this.control('driver-home-signOut').tap();
    await this.answerSignOut(this.signInPage);
  }

  /** Answers the questions of a sign-out that is under way, until `end` shows. */
  async answerSignOut(end: Locator): Promise<void> {
    const buttons = signOutButtons.map((testID) => this.control(testID));
    for (;;) {
      await buttons
        .reduce((any, button) => any.or(button), end)
        .first()
        .waitFor();
      if (await end.isVisible()) return;
      for (const button of buttons) {
        const [shown] = await button.elementHandles();
        await shown?.tap();
        // A team is asked the same question twice, so the pressed button has to go before the next press.
        await shown?.waitForElementState('hidden');
        if (shown) break;
      }
    }
  }
}
