/*
 * Checks the two texts made from a segment, its download URL and its file name.
 */
import { expect, test } from 'vitest';
import { makeSegmentDownloadUrl, makeSegmentFileName } from '#workforce_video/export/segment_export.ts';

const segment = (name: string) => ({
  hostUrl: 'https://cloud.example',
  cameraDevice: { id: 2, vmsId: 1, name },
  stream: { id: 3 },
  startMs: 5000,
  endMs: 65_000,
});

test('a segment is asked for by its start and its length', () => {
  // The second number is the length, 65000 - 5000 = 60000, not the end.
  expect(makeSegmentDownloadUrl(segment('Lobby'))).toBe(
    'https://cloud.example/r/device/1/vision_server/rest/download/camera_devices/2/streams/3/5000-60000.mp4',
  );
});

// Each replaced character gives its own dash, so two control characters plus the separator make
// three. Dots stay.
test.each([
  ['Loading Dock 2', 'Loading-Dock-2-5000.mp4'],
  ['../../logs\\today', '..-..-logs-today-5000.mp4'],
  ['Tor\nSüd\u0000\u007f', 'Tor-Süd---5000.mp4'],
])('the camera %j gives the file %s', (name, file) => expect(makeSegmentFileName(segment(name))).toBe(file));
