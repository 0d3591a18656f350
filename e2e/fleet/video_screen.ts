/** A page with the review's player: a safety event's, or a retrieved video's. */

import { readFileSync } from 'node:fs';
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { haulage } from '#local/cloud/demo/organizations.ts';
import type { SafetyCase } from '#local/cloud/demo/safety_events.ts';
import { makeLongLink } from '#local/cloud/demo/short_links.ts';
import { SafetyEventDeepLinkType } from '#platform/deep_links/deep_link_type_constants.ts';
import type { TestWorld } from '../world.ts';
import type { FleetPhone } from './fleet_phone.ts';

export class VideoScreen {
  /** The names of the video files that the phone has asked for, in order. */
  readonly requestedClips: string[] = [];
  private readonly fleet: FleetPhone;

  constructor(fleet: FleetPhone) {
    this.fleet = fleet;
    fleet.page.on('request', (request) => {
      const [, clip] = /\/footage\/.*\/(\w+)\.mp4/.exec(decodeURIComponent(request.url())) ?? [];
      if (clip) this.requestedClips.push(clip);
    });
  }

  /** Opens a safety event by the link of its e-mail. */
  async openEvent(world: TestWorld, name: SafetyCase, organizationId: number = haulage): Promise<void> {
    const { deviceId, eventMs } = await world.pull('findSafetyCase', { name });
    const query = { activeFolder: 'inbox', selectedEvent: `${deviceId}-${eventMs}` };
    await this.fleet.openLink(makeLongLink({ deepLinkType: SafetyEventDeepLinkType, organizationId, path: {}, query }));
  }

  get videos(): Locator {
    return this.fleet.page.locator('video');
  }

  /** Where each video is, from the top one on, in seconds. */
  positions(): Promise<number[]> {
    return this.videos.evaluateAll((videos: HTMLVideoElement[]) => videos.map(({ currentTime }) => currentTime));
  }

  /** Waits until this many videos show, and all of them run. */
  async untilPlaying(count: number): Promise<void> {
    const read = (videos: HTMLVideoElement[]) => videos.map(({ paused, currentTime }) => !paused && currentTime > 0);
    await expect.poll(() => this.videos.evaluateAll(read)).toEqual(Array.from({ length: count }, () => true));
  }

  /** Waits until each video is within half a second of this position. */
  async untilAt(seconds: number): Promise<void> {
    const offBy = async () => Math.max(...(await this.positions()).map((position) => Math.abs(position - seconds)));
    await expect.poll(offBy).toBeLessThan(0.5);
  }

  /** Plays to the end and starts again, so that the pause has the whole clip to come in time, even on a slow machine. */
  async replayAndPause(): Promise<void> {
    await this.fleet.control('fleet-safety-video-refresh').tap();
    await this.untilPlaying(await this.videos.count());
    await this.tapVideo();
    await this.fleet.control('fleet-safety-video-pause').tap();
    await this.fleet.control('fleet-safety-video-play-arrow').waitFor();
  }

  /** Taps the video beside its play button. */
  tapVideo(): Promise<void> {
    return this.fleet.control('fleet-safety-video-surface').tap({ position: { x: 60, y: 150 } });
  }

  /** Takes the knob to that share of the clip, and holds it there. */
  async dragKnobTo(fraction: number): Promise<void> {
    const { mouse } = this.fleet.page;
    const track = await this.fleet.control('global-video-scrubber-track').boundingBox();
    await this.fleet.control('global-video-scrubber-knob').hover();
    await mouse.down();
    if (track) await mouse.move(track.x + fraction * track.width, track.y, { steps: 60 });
  }

  async openDownloads(actionsButton = 'fleet-safety-event-review-actions-button'): Promise<void> {
    await this.fleet.control(actionsButton).tap();
    await this.fleet.control('fleet-safety-event-review-actions-download-video-button').tap();
  }

  /** Presses an entry of the download list, and expects the phone to save that clip. */
  async expectDownload(entry: Locator, clip: string): Promise<void> {
    const [download] = await Promise.all([this.fleet.page.waitForEvent('download'), entry.tap()]);
    const saved = Buffer.concat(await (await download.createReadStream()).toArray());
    expect(download.suggestedFilename()).toBe(`${clip}.mp4`);
    expect(saved.equals(readFileSync(`local/cloud/footage/clips/${clip}.mp4`))).toBe(true);
    await this.fleet.control('fleet-safety-download-saved').waitFor();
  }

  async closeDownloads(): Promise<void> {
    await this.fleet.control('global-blocking-alert-manager').tap({ position: { x: 5, y: 5 } });
    await this.fleet.control('fleet-safety-download').waitFor({ state: 'hidden' });
  }
}
