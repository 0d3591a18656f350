import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import type { StripReading } from '#local/sites/picture/picture_format.ts';
import type { TestPhone } from '../phone.ts';
import { waitForPicture } from './site_picture.ts';
import type { SitesPhone } from './sites_phone.ts';
import { openSitesApp } from './sites_phone.ts';

/** The seamless stream page, as a person sees it. */
export class SeamlessScreen {
  readonly video: Locator;
  readonly preview: Locator;
  readonly spinner: Locator;
  readonly list: Locator;
  private readonly sites: SitesPhone;

  constructor(sites: SitesPhone) {
    this.sites = sites;
    this.video = sites.page.getByTestId('seamless-video').locator('video');
    this.preview = sites.control('seamless-preview').locator('video');
    this.spinner = sites.control('video-spinner');
    this.list = sites.control('WorkforceVideoSeamlessScrubber-flatList');
  }

  /** A button of the page, by its test id without "seamless-". */
  press(button: string): Promise<void> {
    return this.sites.control(`seamless-${button}`).tap();
  }

  /** The latest instant, up to now, with the time of day that a label shows. */
  readTime(label: 'playhead' | 'selection-Start' | 'selection-End' = 'playhead'): Promise<number> {
    return this.sites.control(`seamless-${label}`).evaluate(({ textContent }) => {
      const time = new Date(`${new Date().toDateString()} ${textContent}`);
      return time.getTime() > Date.now() + 60_000 ? time.setDate(time.getDate() - 1) : time.getTime();
    });
  }

  /** Waits until the picture, without a spinner on it, and the playhead both show this time. For a paused player. */
  async waitForTime(timeMs: number): Promise<void> {
    const isNear = (seenMs: number) => Math.abs(seenMs - timeMs) <= 2000;
    await waitForPicture(this.video, (picture) => isNear(picture.timeMs));
    await expect.poll(() => this.readTime()).toSatisfy(isNear);
    await this.spinner.waitFor({ state: 'detached' });
  }

  async waitForLive(): Promise<StripReading> {
    await this.sites.control('stream-is-live').waitFor();
    return waitForPicture(this.video, ({ timeMs }) => Math.abs(Date.now() - timeMs) <= 10_000);
  }

  /**
   * Pauses a live video after a jump back, since the present can't be paused. Returns where it stands, with the
   * controls shown.
   */
  async pauseBehindLive(): Promise<number> {
    await this.press('video-touch');
    await this.press('jump-backward');
    await this.sites.control('stream-go-live').waitFor();
    await this.press('pause');
    await this.sites.control('seamless-play').waitFor();
    const timeMs = await this.readTime();
    await this.waitForTime(timeMs);
    return timeMs;
  }

  async pickDate(dayMs: number): Promise<void> {
    await this.press('date');
    await this.sites.pickDate(dayMs);
  }
}

/** Signs in, and opens one of Northfield's cameras, live. */
export async function openSeamlessStream(phone: TestPhone, cameraId: number) {
  const sites = await openSitesApp(phone);
  await sites.signInToNorthfield();
  await sites.openCamera(cameraId);
  const stream = new SeamlessScreen(sites);
  await stream.waitForLive();
  return { sites, stream };
}
