/**
 * The Sites app on a test's phone:
 *
 *     const sites = await openSitesApp(phone);
 *     await sites.signIn('ines');
 *     await sites.openCamera(demoCameras.loadingDock);
 */
import type { CDPSession, Locator } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import type { Point } from '#device/input/pointers.ts';
import { foods, haulage, organizations } from '#local/cloud/demo/organizations.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { getStandInCamera } from '#local/sites/stand_in_cameras.ts';
import { AppPhone } from '../app_phone.ts';
import type { TestPhone } from '../phone.ts';
import { signIn } from '../web_users.ts';

export async function openSitesApp(phone: TestPhone, operatingSystem?: 'android' | 'ios'): Promise<SitesPhone> {
  await phone.open(App.workforceVideo, operatingSystem);
  return new SitesPhone(phone);
}

export async function openSitesAppBy(phone: TestPhone, link: string): Promise<SitesPhone> {
  const sites = new SitesPhone(phone);
  await sites.startBy(link);
  return sites;
}

export class SitesPhone extends AppPhone {
  protected readonly bundleId = App.workforceVideo;
  private touches: Promise<CDPSession> | undefined;

  tab(name: 'Views' | 'Activity' | 'Cameras'): Locator {
    return this.control(`sites-tab-${name}`);
  }

  /** Fills in the sign-in page, and presses its button. */
  async startSignIn(name: DemoUser): Promise<void> {
    await signIn(this.page, users.get(demoUsers[name]));
  }

  /** Ends on the views. */
  async signIn(name: DemoUser): Promise<void> {
    await this.startSignIn(name);
    await this.pageNamed('WorkforceVideoViewsList').waitFor();
  }

  /** Northfield Foods has the seamless player and the filter cards. Ends on its views. */
  async signInToNorthfield(): Promise<void> {
    await this.signIn('paul');
    await this.switchOrganization(haulage, foods);
    await this.text('Whole plant').waitFor();
  }

  async chooseInMenu(title: string): Promise<void> {
    await this.control('sites-settings').tap();
    await this.text(title).tap();
  }

  async signOut(): Promise<void> {
    await this.chooseInMenu('Sign out');
    await this.pageNamed('webview_signinPage').waitFor();
  }

  /** Ends on the views. */
  async switchOrganization(fromId: number, toId: number): Promise<void> {
    await this.chooseInMenu(organizations.get(fromId).name);
    await this.control(`fleet-org-switcher-org-entry-${toId}`).tap();
    await this.text('Apply').tap();
    await this.pageNamed('WorkforceVideoViewsList').waitFor();
  }

  /** Opens a camera from a page with the tabs. */
  async openCamera(id: number): Promise<void> {
    await this.tab('Cameras').tap();
    await this.text(getStandInCamera(id).name).tap();
  }

  /** Presses "Copy" in the share alert, and answers what the clipboard holds once it is a link. */
  async copyLink(): Promise<string> {
    await this.page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
    await this.text('Copy').tap();
    const read = () => this.page.evaluate(() => navigator.clipboard.readText());
    await expect.poll(read).toMatch(/^http/);
    return read();
  }

  /** Does what starts a download, and answers the file that the browser was handed. */
  async saveDownload(start: () => Promise<void>): Promise<{ readonly name: string; readonly content: Uint8Array }> {
    const [download] = await Promise.all([this.page.waitForEvent('download'), start()]);
    const content = Buffer.concat(await (await download.createReadStream()).toArray());
    return { name: download.suggestedFilename(), content };
  }

  /** Picks a day in the date picker that is open. */
  async pickDate(dayMs: number): Promise<void> {
    const picker = this.page.getByRole('dialog');
    const day = await picker.evaluate((_, ms) => new Date(ms).toLocaleDateString('sv'), dayMs);
    await picker.locator('input[type=date]').fill(day);
    await picker.getByRole('button').last().tap();
  }

  async turn(): Promise<void> {
    const { width = 0, height = 0 } = this.page.viewportSize() ?? {};
    await this.page.setViewportSize({ width: height, height: width });
  }

  /** A finger comes down on the middle of something and moves this far. It stays there until `lift`. */
  async drag(what: Locator, by: Partial<Point>): Promise<void> {
    const { x, y } = await middleOf(what);
    await this.moveFingers((share) => [{ x: x + (by.x ?? 0) * share, y: y + (by.y ?? 0) * share }]);
  }

  /** Lifts the finger after a rest, so that nothing glides on. */
  async lift(): Promise<void> {
    await this.touch('touchEnd', [], Date.now() + 200);
  }

  /** Two fingers on the middle of something part to this many times their distance. */
  async pinch(what: Locator, factor: number): Promise<void> {
    const { x, y } = await middleOf(what);
    await this.moveFingers((share) => [-40, 40].map((side) => ({ x: x + side * (1 + (factor - 1) * share), y })));
    await this.lift();
  }

  private async moveFingers(placesAt: (share: number) => Point[]): Promise<void> {
    const steps = 10;
    await this.touch('touchStart', placesAt(0));
    for (let step = 1; step <= steps; step += 1) await this.touch('touchMove', placesAt(step / steps));
    // The last step is drawn a frame after it was taken.
    await this.page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))));
  }

  private async touch(type: 'touchStart' | 'touchMove' | 'touchEnd', places: Point[], atMs = Date.now()) {
    this.touches ??= this.page.context().newCDPSession(this.page);
    const touchPoints = places.map((place, id) => ({ ...place, id }));
    await (await this.touches).send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: atMs / 1000 });
  }
}

/** The middle of an element, once it stands still and takes touches. */
async function middleOf(what: Locator): Promise<Point> {
  await what.tap({ trial: true });
  const box = await what.boundingBox();
  if (!box) throw new Error(`${what} is not on the screen`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}
