/** What an installer sees of the fleet app, and does with it. */

import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { UserRoles } from '#accounts/user_role_constants.ts';
import type { DeviceType } from '#fleet/installer/installer_types.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { giveCamera } from '../fake_camera.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import type { FleetPhone } from './fleet_phone.ts';
import { openFleetApp } from './fleet_phone.ts';

export async function openInstaller(phone: TestPhone, world: TestWorld, user: DemoUser): Promise<InstallerScreens> {
  await giveCamera(phone.page);
  const installer = new InstallerScreens(await openFleetApp(phone), world);
  await installer.fleet.startSignIn(user);
  if (users.get(demoUsers[user]).memberships[0]?.roleId === UserRoles.installer.id)
    await installer.tap('welcome-start-button');
  return installer;
}

export class InstallerScreens {
  readonly fleet: FleetPhone;
  readonly page: Page;
  private readonly world: TestWorld;

  constructor(fleet: FleetPhone, world: TestWorld) {
    this.fleet = fleet;
    this.page = fleet.page;
    this.world = world;
  }

  /** A control by its test id without "fleet-installer-". */
  control(name: string): Locator {
    return this.fleet.control(`fleet-installer-${name}`);
  }

  async tap(...names: readonly string[]): Promise<void> {
    for (const name of names) {
      await this.dismissToast();
      await this.control(name).tap();
    }
  }

  /** A toast covers the page's button for some seconds. It is dismissed in one step, since it may also go by itself. */
  private dismissToast(): Promise<void> {
    return this.fleet
      .control('global-toast-tappable-dismiss-icon')
      .evaluateAll((icons: HTMLElement[]) => icons[0]?.click());
  }

  /** A tap on a row that still waits for the cloud would be lost. */
  async tapOnceEnabled(name: string): Promise<void> {
    await expect.poll(() => this.control(name).getAttribute('aria-disabled')).not.toBe('true');
    await this.tap(name);
  }

  sees(text: string | RegExp): Promise<void> {
    return this.page.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor();
  }

  /**
   * A toast goes by itself after two seconds, and a busy machine may not look in between. So the page itself watches
   * for it.
   */
  async expectToast(title: string, act: () => Promise<void>): Promise<void> {
    const shown = this.page.evaluate(
      (text) =>
        new Promise<void>((resolve) => {
          const look = () => {
            if (!document.body.textContent?.includes(text)) return;
            changes.disconnect();
            resolve();
          };
          const changes = new MutationObserver(look);
          changes.observe(document.body, { childList: true, characterData: true, subtree: true });
        }),
      title,
    );
    await Promise.all([shown, act()]);
  }

  rowReads(name: string, text: string): Promise<void> {
    return this.control(name).getByText(text, { exact: true }).waitFor();
  }

  done(): Promise<void> {
    return this.tap('single-input-done-button');
  }

  goBack(): Promise<void> {
    return this.fleet.control('nav-bar-left-button-content').tap();
  }

  /** Ticks a tag on a tag page, through the levels above it. */
  async tickTag(...path: readonly string[]): Promise<void> {
    for (const [level, label] of path.entries()) {
      const part = level < path.length - 1 ? 'fleet-tag-parent-row-arrow-to-visit-children' : 'fleet-tag-checkbox';
      const row = this.page.locator('div', { hasText: label, has: this.page.getByTestId(part) }).last();
      await row.getByTestId(part).tap();
    }
  }

  /** Begins an install for these devices, from the list of installs. */
  async begin(...targets: readonly DeviceType[]): Promise<void> {
    await this.tap(
      'create-new-install',
      ...targets.map((type) => `target-device-row-${type}`),
      'select-target-devices',
    );
  }

  /** Enters a serial on the activation page, and submits it. */
  async submitSerial(serial: string): Promise<void> {
    await this.control('serial-number-entry').fill(serial);
    await this.done();
  }

  /** Activates a gateway from its form, and goes back there. */
  async activate(serial: string): Promise<void> {
    await this.tap('expedited-activate-gateway');
    await this.submitSerial(serial);
    await this.rowReads('expedited-activate-gateway', serial);
  }

  /** Calibrates the camera from its form, and goes back there. */
  async calibrate(): Promise<void> {
    await this.untilReported('Connected');
    await this.tap('cm-calibrate-camera-row');
    await this.untilReported('Camera is recording');
    await this.tap('camera-calibration-take-photo-button');
    await this.control('camera-calibration-front-facing-image').waitFor();
    await this.control('camera-calibration-driver-facing-image').waitFor();
    await this.tap('camera-calibration-done-button');
    await this.rowReads('cm-calibrate-camera-row', 'Calibrated');
  }

  /** A live query runs again some seconds after its last run. */
  untilReported(text: string): Promise<void> {
    return this.world.passTimeUntil(5000, async () =>
      expect(await this.page.getByText(text, { exact: true }).count()).toBeGreaterThan(0),
    );
  }
}
