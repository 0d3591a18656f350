/*
 * Checks which videos are offered under which rights, and what becomes of a download when the
 * server, the network or the library fails. The first table turns the entries into a short text of
 * camera IDs and renditions. The second runs real transfers on a fake phone with scripted answers
 * and a replaced photo library, and also checks that no copy is left in the cache.
 */
import { expect, onTestFinished, test } from 'vitest';
import type { VideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { photoLibrary } from '#device/media/photo_library.ts';
import { deviceFiles, readExistingFile } from '#device/storage/files.ts';
import type { FakeAnswer } from '#device/testing/fake_network.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { mockDownloadRequest } from '#fleet/safety/download/download_mocks.ts';
import { listDownloadEntries, saveFirstVideo } from '#fleet/safety/download/video_downloads.ts';

/**
 * Each URL is simply the name of its rendition, so `forwardBlurredVideoUrl` holds 'forwardBlurred'
 * and the expected texts can be read directly.
 */
const request: VideoDownloadAlertContent = {
  ...mockDownloadRequest,
  dashcamVideoUrls: Object.fromEntries(
    ['forward', 'driver', 'forwardBlurred', 'driverBlurred'].map((name) => [`${name}VideoUrl`, name]),
  ),
  multicamStreams: [{ cameraId: 3, cameraName: 'Left side', videoUrl: 'left' }],
};
const blurring = { hasPiiForwardBlurring: true, hasPiiInwardBlurring: true };
/**
 * Both flags are needed for the unblurred copies. The second case below sets only the first of
 * them and gets none.
 */
const unblurring = { hasUnblurredVideoDownloadOption: true, viewerCanUnblurredVideoDownloadRead: true };

// The order is part of the expectation: shown dashcam sides, unblurred ones, then the recorder.
// The unblurred copies carry IDs of their own, 9997 and 9996, next to 9999 and 9998.
test.each<[string, Partial<VideoDownloadAlertContent>, string]>([
  ['nothing is blurred', unblurring, '9999 forward, 9998 driver, 3 left'],
  [
    'the viewer may not see through the blurring',
    { ...blurring, hasUnblurredVideoDownloadOption: true },
    '9999 forwardBlurred, 9998 driverBlurred, 3 left',
  ],
  [
    'the viewer may see through it',
    { ...blurring, ...unblurring },
    '9999 forwardBlurred, 9998 driverBlurred, 9997 forward, 9996 driver, 3 left',
  ],
  ['there is only the recorder', { ...blurring, ...unblurring, dashcamVideoUrls: {} }, '3 left'],
])('what is offered where %s', (_, changes, expected) => {
  // `String` serves as the translation and returns each key unchanged.
  const entries = listDownloadEntries({ ...request, ...changes }, String);
  expect(entries.map(({ cameraId, videoUrls }) => `${cameraId} ${videoUrls.join(' ')}`).join(', ')).toBe(expected);
});

/**
 * The body has the four bytes that the header announces. The case that breaks off sends 'fi' under
 * the same header, two bytes short.
 */
const whole = { body: 'film', headers: { 'content-length': '4' } };

// Only a refusal moves on to the next URL. The cases without network, with a break and with a
// stall have a good second answer ready and must fail all the same.
test.each<[string, readonly (FakeAnswer | undefined | Promise<never>)[], boolean, string]>([
  ['a refusal leads to the next rendition', [{ status: 404 }, whole], true, 'saved 1.mp4: film'],
  ['all are refused', [{ status: 404 }, { status: 403 }], true, 'failed'],
  ['there is no network', [undefined, whole], true, 'failed'],
  ['it breaks off', [{ ...whole, body: 'fi' }, whole], true, 'failed'],
  ['it stalls', [new Promise<never>(() => {}), whole], true, 'failed'],
  ['the library is full', [whole], false, 'failed'],
])('a download where %s', async (_, answers, hasRoom, expected) => {
  const phone = installFakePhone();
  onTestFinished(phone.restore);
  // The number of requests so far picks the answer: the first request gets entry 0, the second
  // entry 1.
  phone.http.answer = () => answers[phone.http.requests.length - 1];
  let [cached, saved] = ['', ''];
  onTestFinished(
    photoLibrary.replace({
      async saveVideo(path) {
        cached = path;
        if (!hasRoom) throw new Error('No room');
        // The file is read during the call, since the cached copy is gone once `saveFirstVideo`
        // has finished.
        saved = `${path.split('/').at(-1)}: ${await (await readExistingFile(path)).text()}`;
        return path;
      },
    }),
  );
  const urls = answers.map((_answer, at) => `https://media.example/${at}.mp4?signature`);
  const outcome = saveFirstVideo(urls, () => {}).then(
    () => `saved ${saved}`,
    () => 'failed',
  );
  // The outcome is awaited only afterwards: a stalled transfer ends through the fake clock, and
  // waiting for it first would hang the test.
  if (answers[0] instanceof Promise) await phone.clock.advance(MILLISECONDS_IN_MINUTE);
  expect(await outcome).toBe(expected);
  expect(await deviceFiles.current.read(cached)).toBeUndefined();
});
