/**
 * The fleet app on a test's phone:
 *
 *     const fleet = await openFleetApp(phone);
 *     await fleet.signIn('ines');
 */

import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import type { FleetBottomNavButtonType } from '#navigation/fleet_paths_constants.ts';
import { AppPhone } from '../app_phone.ts';
import type { TestPhone } from '../phone.ts';
import { signIn } from '../web_users.ts';

interface Options {
  /** A user is asked once whether he wants notifications. He puts that off, unless the story is about it. */
  readonly skipsQuestion?: boolean;
  /** Whether the app may know the phone's position. If not, it asks for that when it starts. */
  readonly allowsLocation?: boolean;
  readonly operatingSystem?: 'android' | 'ios';
}

export async function openFleetApp(
  phone: TestPhone,
  { skipsQuestion = true, allowsLocation = true, operatingSystem }: Options = {},
): Promise<FleetPhone> {
  const fleet = new FleetPhone(phone);
  const later = fleet.control('fleet-settings-opt-in-modal-secondary-button');
  if (skipsQuestion) await phone.page.addLocatorHandler(later, () => later.tap());
  if (allowsLocation) await phone.page.context().grantPermissions(['geolocation']);
  await phone.open(App.admin, operatingSystem);
  return fleet;
}

export class FleetPhone extends AppPhone {
  protected readonly bundleId = App.admin;

  tab(type: FleetBottomNavButtonType): Locator {
    return this.control(`fleet-bottom-nav-${type}`);
  }

  get signInPage(): Locator {
    return this.pageNamed('webview_signinPage');
  }

  /** Shows whenever the map does. */
  get sheet(): Locator {
    return this.control('fleet-bottom-sheet');
  }

  /** Fills in the sign-in page, and presses its button. */
  async startSignIn(name: DemoUser): Promise<void> {
    await signIn(this.page, users.get(demoUsers[name]));
  }

  /** Ends on the map. */
  async signIn(name: DemoUser): Promise<void> {
    await this.startSignIn(name);
    await this.sheet.waitFor();
  }

  /** Opens a row of the More page by its title, from a page with the bottom navigation. */
  async openFromMore(title: string): Promise<void> {
    await this.tab('more').tap();
    await this.control(`more-navigation-row-${title}`).tap();
  }

  /** Switches to another organization, from a page with the bottom navigation. Ends on the map. */
  async switchTo(organizationId: number): Promise<void> {
    await this.tab('more').tap();
    await this.control('fleet-more-switch-organization').tap();
    await this.control(`fleet-org-switcher-org-entry-${organizationId}`).tap();
    await this.page.getByText('Apply', { exact: true }).tap();
    await this.sheet.waitFor();
  }

  async signOut(): Promise<void> {
    await this.openFromMore('Sign Out');
    await this.signInPage.waitFor();
  }

  /** Where the sheet's upper edge is right now. */
  async sheetTop(): Promise<number> {
    return Math.round((await this.sheet.boundingBox())?.y ?? Number.NaN);
  }

  /** Draws the sheet up by its handle. Only then can the rows further down be pressed. */
  async openSheet(): Promise<void> {
    // Unlike the mouse's own moves, this waits until the handle stands still and takes touches.
    await this.control('fleet-bottom-sheet-handle').hover();
    await this.page.mouse.down();
    await this.page.mouse.move(200, 0, { steps: 20 });
    await this.page.mouse.up();
    await expect.poll(() => this.sheetTop()).toBe(0);
  }
}
