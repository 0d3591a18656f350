import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import type { StripReading } from '#local/sites/picture/picture_format.ts';
import type { TestPhone } from '../phone.ts';
import { waitForPicture } from './site_picture.ts';
import type { SitesPhone } from './sites_phone.ts';
import { openSitesApp } from './sites_phone.ts';

/** The classic stream page, as a person sees it. */
export class StreamScreen {
  readonly video: Locator;
  readonly spinner: Locator;
  readonly scrubber: Locator;
  private readonly sites: SitesPhone;

  constructor(sites: SitesPhone) {
    this.sites = sites;
    this.video = sites.pageNamed('VideoStream').locator('video');
    this.spinner = sites.control('video-spinner');
    this.scrubber = sites.control('stream-scrubber');
  }

  /** A button of the page, by its test id without "stream-". */
  press(button: string): Promise<void> {
    return this.sites.control(`stream-${button}`).tap();
  }

  /** The time above the scrubber, or both ends of the selection. */
  readTimes(): Promise<number[]> {
    // The text has no year: the latest one counts that doesn't make it the future, in the phone's zone.
    return this.sites.control('stream-time').evaluate(({ textContent }) =>
      (textContent ?? '').split(' - ').map((text) => {
        const inYear = (year: number) => Date.parse(text.replace(',', ` ${year}`));
        const year = new Date().getFullYear();
        return inYear(year) > Date.now() + 86_400_000 ? inYear(year - 1) : inYear(year);
      }),
    );
  }

  async readTime(): Promise<number> {
    return (await this.readTimes())[0] ?? Number.NaN;
  }

  /** Waits until the picture, without a spinner on it, and the scrubber both show this time. For a paused player. */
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

  async pickDate(dayMs: number): Promise<void> {
    await this.press('time');
    await this.sites.pickDate(dayMs);
  }
}

/** Signs in, and opens one of Lakeside Haulage's cameras, live. */
export async function openStream(phone: TestPhone, cameraId: number, operatingSystem?: 'android' | 'ios') {
  const sites = await openSitesApp(phone, operatingSystem);
  await sites.signIn('ines');
  await sites.openCamera(cameraId);
  const stream = new StreamScreen(sites);
  await waitForPicture(stream.video);
  return { sites, stream };
}
