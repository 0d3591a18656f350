/*
 * Checks how answers of a gateway are joined and how cameras are grouped for the selection. The
 * joins run on a compact notation in which two characters stand for a camera, so that one pair of
 * answers shows how the three merges differ. The grouping runs on sample cameras with changed
 * names, models and addresses.
 */
import { expect, test } from 'vitest';
import { mockWorkforceVideoCamerasByAuthStatus } from '#mocks/sites/camera_scan_samples_constants.ts';
import type {
  CameraDevicesByAuthStatus,
  ExistingCameraDevice,
  UnauthedCameraDevice,
} from '#workforce_video/add_cameras/add_cameras_types.ts';
import {
  convertAuthStatusToDisplayGrouping,
  mergeAuthedWorkforceCameraDevices,
  mergeAutoAuthedWorkforceCameraDevices,
  mergeForceAddedCameraDevices,
} from '#workforce_video/add_cameras/camera_lists.ts';

const sample = mockWorkforceVideoCamerasByAuthStatus;

/**
 * Makes one copy of the first sample camera per change, so that tests state only the fields that
 * matter. An empty sample gives an empty list.
 */
function having<Camera>([first]: readonly Camera[], changes: readonly Partial<Camera>[]): Camera[] {
  return first ? changes.map((change) => ({ ...first, ...change })) : [];
}

/** Each camera as its key and its dedupe key: "a1". */
function lists(locked: string, open: string, existing: string): CameraDevicesByAuthStatus {
  // Each match is a two-character string, which is destructured into its characters: "a1 b2" gives
  // key "a" with dedupe key "1", then "b" with "2". No match gives `null`, hence the empty list.
  const keys = (text: string) => (text.match(/\w\d/g) ?? []).map(([key = '', dedupeKey = '']) => ({ key, dedupeKey }));
  return {
    unauthedCameraDevices: having(sample.unauthedCameraDevices, keys(locked)),
    authedCameraDevices: having(sample.authedCameraDevices, keys(open)),
    existingCameraDevices: having(sample.existingCameraDevices, keys(existing)),
  };
}

// All rows use the same two answers. A login unlocks "a" and "b" and leaves "c3"; "e4" and "x4"
// repeat dedupe key 4 and go, as "d4" came first. A second scan unlocks nothing, so "a1" is both
// locked and open, and "y3" gives way to "c3". Forced cameras keep all of "d4 e4 a1 x4", and the
// incoming existing ones are ignored.
test.each([
  ['a login', mergeAuthedWorkforceCameraDevices, lists('c3', 'd4 a1', 'f6 b2')],
  ['a second scan', mergeAutoAuthedWorkforceCameraDevices, lists('a1 b2 c3 g7', 'd4 a1', 'f6 b2')],
  ['forced cameras', mergeForceAddedCameraDevices, lists('b2 c3', 'd4 e4 a1 x4', 'f6')],
])('the answer to %s joins what was known', (_, merge, merged) => {
  expect(merge(lists('a1 b2 c3', 'd4 e4', 'f6'), lists('g7 y3', 'a1 x4', 'b2 z6'))).toEqual(merged);
});

test('cameras are grouped by make, and sorted by the text of their address', () => {
  // Covers the fallbacks too: an empty name with and without a serial number, an address with a
  // port, and an existing entry without a device.
  const groups = convertAuthStatusToDisplayGrouping({
    unauthedCameraDevices: having<UnauthedCameraDevice>(sample.unauthedCameraDevices, [
      { ipAddress: '10.0.0.9:80', name: '' },
      { ipAddress: '10.0.0.2', korvaneDisplayModelName: 'LP60' },
    ]),
    authedCameraDevices: having(sample.authedCameraDevices, [{ ipAddress: '10.0.0.10', name: '', serialNumber: 'S1' }]),
    existingCameraDevices: having<ExistingCameraDevice>(sample.existingCameraDevices, [{}, { cameraDevice: null }]),
  });
  expect(groups).toMatchObject({
    korvane: [{ ipAddress: '10.0.0.2', model: 'LP60', isAuthed: false }],
    thirdParty: [
      { ipAddress: '10.0.0.10', name: 'S1', model: 'OC-220', isAuthed: true },
      { ipAddress: '10.0.0.9', name: undefined, model: undefined, isAuthed: false },
    ],
    previouslyAdded: [{ ipAddress: '10.0.0.83', name: 'Side Door', isAuthed: true, isKorvaneModel: false }],
  });
});
