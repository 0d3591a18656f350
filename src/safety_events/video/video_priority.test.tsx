import { act, renderHook } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { deviceIdentity } from '#device/system/identity.ts';
import type { VideoPriorityOptions } from '#safety_events/video/video_priority.ts';
import { listVideoUrlsByPriority, useVideoPriority, withBlurredStreams } from '#safety_events/video/video_priority.ts';
import type { BaseVideoUrl } from '#safety_events/video/video_url_resolvers.ts';
import {
  BlurDriverNoFallbackVideoUrl,
  BlurDriverVideoUrl,
  BlurForwardNoFallbackVideoUrl,
  BlurForwardVideoUrl,
  DriverVideoUrl,
  ForwardVideoUrl,
  getVideoUrlState,
} from '#safety_events/video/video_url_resolvers.ts';
import type { VideoUrls } from '#safety_events/video/video_urls.ts';
import {
  driverVideoTypeToUrlKey,
  extractVideoUrls,
  forwardVideoTypeToUrlKey,
} from '#safety_events/video/video_urls.ts';

/** Each address is its own key, without "VideoUrl" and the like. */
const nameOf = (key: string) => key.replace('Video', '').replace('Url', '');
const allKeys = [driverVideoTypeToUrlKey, forwardVideoTypeToUrlKey].flatMap((chain) => Object.values(chain));
const parsed: VideoUrls = Object.fromEntries(
  [...allKeys, 'forwardStillUrl'].filter(Boolean).map((key) => [key, nameOf(key)]),
);
const all = extractVideoUrls(parsed, 'driverBlurred', 'forwardBlurred');

const plain: VideoPriorityOptions = {
  hasPiiInwardBlurring: false,
  hasPiiForwardBlurring: false,
  hasShowUnblurredAssets: false,
  hasDistractedDrivingDetectionOverlaidVideos: false,
  hasForwardCollisionWarningOverlaidVideos: false,
  hasAttachAudioToFrontFacing: false,
};
const best = {
  hasDistractedDrivingDetectionOverlaidVideos: true,
  hasForwardCollisionWarningOverlaidVideos: true,
  hasAttachAudioToFrontFacing: true,
};
const blurring = { ...best, hasPiiInwardBlurring: true, hasPiiForwardBlurring: true };

function useSystem(operatingSystem: 'android' | 'ios'): void {
  onTestFinished(deviceIdentity.replace({ ...deviceIdentity.current, operatingSystem }));
}

test('the set has the twelve renditions, and neither stills nor those for debugging', () => {
  expect(Object.keys(all)).toHaveLength(12);
  expect(extractVideoUrls(null, null, undefined)).toEqual({ driverBlurredVideoUrl: '', forwardBlurredVideoUrl: '' });
});

test.each<[string, 'android' | 'ios', Partial<VideoPriorityOptions>, VideoUrls, string, string]>([
  [
    'everything',
    'ios',
    best,
    {},
    'driverOverlaidWithAudio driverOverlaid driverTrackedWithAudio driverTracked driverWithAudio driver',
    'forwardOverlaidWithAudio forwardOverlaid forwardWithAudio forward',
  ],
  [
    'no overlays, no audio',
    'ios',
    {},
    { driverTrackedVideoUrl: '', driverVideoWithAudioUrl: null },
    'driverTrackedWithAudio driver',
    'forward',
  ],
  [
    'Android shows the plain cab',
    'android',
    { ...best, hasAttachAudioToFrontFacing: false },
    {},
    'driver',
    'forwardOverlaid forwardWithAudio forward',
  ],
  ['blurring', 'ios', blurring, {}, 'driverBlurred', 'forwardBlurred'],
  ['blurring without a blurred video', 'ios', blurring, { forwardBlurredVideoUrl: '' }, 'driverBlurred', ''],
  [
    'blurring that may be seen through',
    'ios',
    { ...blurring, hasShowUnblurredAssets: true },
    {},
    'driverBlurred driver',
    'forwardBlurred forward',
  ],
])('as one rendition after the other fails: %s', (_, system, switches, gaps, driver, forward) => {
  useSystem(system);
  const [urls, options] = [
    { ...all, ...gaps },
    { ...plain, ...switches },
  ];
  const { result } = renderHook(() => useVideoPriority(urls, options));
  const shown = Array.from({ length: 8 }, () => {
    const [chosen, stepDriverDown, stepForwardDown] = result.current;
    act(() => [stepDriverDown, stepForwardDown].forEach((stepDown) => void stepDown()));
    return chosen;
  });
  const tried = {
    driver: shown.flatMap(({ driverVideoUrl }) => driverVideoUrl ?? []),
    forward: shown.flatMap(({ forwardVideoUrl }) => forwardVideoUrl ?? []),
  };
  expect([tried.driver.join(' '), tried.forward.join(' ')]).toEqual([driver, forward]);
  expect(listVideoUrlsByPriority(urls, options)).toEqual(tried);
});

test('the failure of an expired address rules out no rendition', () => {
  const urlsUntil = (expires: number) => ({
    forwardOverlaidVideoUrl: `overlaid.mp4?expires=${expires}`,
    forwardVideoUrl: `plain.mp4?expires=${expires}`,
  });
  const { result, rerender } = renderHook((urls: VideoUrls) => useVideoPriority(urls, { ...plain, ...best }), {
    initialProps: urlsUntil(1),
  });
  const failForward = () => act(() => result.current[2]());
  failForward();
  rerender(urlsUntil(9_999_999_999));
  expect(result.current[0].forwardVideoUrl).toContain('overlaid');
  failForward();
  expect(result.current[0].forwardVideoUrl).toContain('plain');
});

test('a blurred side has its blurred stream or none; the recorder’s pass', () => {
  const streams = [9999, 9998, 1].map((id) => ({ id, stillUrl: '', videoUrl: 'plain', cameraProductId: 0 }));
  const urlsOf = (options: Partial<VideoPriorityOptions>) =>
    withBlurredStreams(streams, { ...all, driverBlurredVideoUrl: '' }, { ...plain, ...options }).map(
      ({ videoUrl }) => videoUrl,
    );
  expect(urlsOf(blurring)).toEqual(['forwardBlurred', 'plain']);
  expect(urlsOf({ hasPiiInwardBlurring: true })).toEqual(['plain', 'plain']);
  expect(urlsOf({ ...blurring, hasShowUnblurredAssets: true })).toEqual(['plain', 'plain', 'plain']);
});

const few = {
  driverTrackedVideoUrl: 'tracked',
  driverVideoUrl: 'cab',
  forwardVideoUrl: 'road',
  forwardOverlaidVideoUrl: 'overlaid',
};

test.each<[BaseVideoUrl, string, number]>([
  [new DriverVideoUrl(true, few), 'tracked', 3],
  [new DriverVideoUrl(true, undefined), '', 0],
  [new ForwardVideoUrl(false, true, false, '', few), 'overlaid', 3],
  [new ForwardVideoUrl(false, false, false, '', few), 'road', 1],
  [new ForwardVideoUrl(true, false, true, 'recorder', few), 'recorder', 7],
  [new BlurDriverVideoUrl(few), 'cab', 1],
  [new BlurDriverNoFallbackVideoUrl(few), '', 0],
  [new BlurForwardVideoUrl(all), 'forwardBlurred', 2],
  [new BlurForwardNoFallbackVideoUrl(few), '', 0],
])('resolver %# comes to rest at the first type with an address', (resolver, url, videoType) => {
  expect(getVideoUrlState(resolver)).toMatchObject({ url, videoType });
});
