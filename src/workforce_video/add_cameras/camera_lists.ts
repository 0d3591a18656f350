/** Joining the answers of a gateway about the cameras on its network, and grouping them for the selection. */

import { byName, uniqueBy } from '#core/values/lists.ts';
import type {
  CameraDevicesByAuthStatus,
  CamerasByDisplayGrouping,
  DisplayableCamera,
  ExistingCameraDevice,
  UnauthedCameraDevice,
} from '#workforce_video/add_cameras/add_cameras_types.ts';
import { cleanIpAddress } from '#workforce_video/streams/camera_addresses.ts';

/** A camera that a login has opened, or has found to be added already, is no longer locked. */
export function mergeAuthedWorkforceCameraDevices(
  previous: CameraDevicesByAuthStatus,
  incoming: CameraDevicesByAuthStatus,
): CameraDevicesByAuthStatus {
  // The locked list must come after the spread in order to replace the united one. It is built
  // from the earlier cameras alone: those that the answer reports as still locked are known
  // already.
  return {
    ...mergeAutoAuthedWorkforceCameraDevices(previous, incoming),
    unauthedCameraDevices: stillLocked(previous, [...incoming.authedCameraDevices, ...incoming.existingCameraDevices]),
  };
}

/**
 * Joins list by list and does not compare across them, so a camera that was locked and is now open
 * stands in both.
 */
export function mergeAutoAuthedWorkforceCameraDevices(
  previous: CameraDevicesByAuthStatus,
  incoming: CameraDevicesByAuthStatus,
): CameraDevicesByAuthStatus {
  return {
    unauthedCameraDevices: unite(previous.unauthedCameraDevices, incoming.unauthedCameraDevices),
    authedCameraDevices: unite(previous.authedCameraDevices, incoming.authedCameraDevices),
    existingCameraDevices: unite(previous.existingCameraDevices, incoming.existingCameraDevices),
  };
}

/** Cameras that somebody insists on are taken even where they look like known ones. */
export function mergeForceAddedCameraDevices(
  previous: CameraDevicesByAuthStatus,
  { authedCameraDevices: forced }: CameraDevicesByAuthStatus,
): CameraDevicesByAuthStatus {
  // The open cameras are appended without `unite`, which would drop a forced camera whose
  // `dedupeKey` is known. The existing cameras of the answer are not used.
  return {
    unauthedCameraDevices: stillLocked(previous, forced),
    authedCameraDevices: [...previous.authedCameraDevices, ...forced],
    existingCameraDevices: previous.existingCameraDevices,
  };
}

/**
 * Compares by `key` and not by `dedupeKey`: a camera leaves the locked list only if that very
 * entry was opened, not one that resembles it.
 */
function stillLocked(cameras: CameraDevicesByAuthStatus, opened: readonly { readonly key: string }[]) {
  return cameras.unauthedCameraDevices.filter(({ key }) => !opened.some((camera) => camera.key === key));
}

/**
 * The first camera with a `dedupeKey` stays. As the callers pass the earlier list first, known
 * entries keep their `key`, and with it their selection. Repeats within one list are removed as
 * well: "d4 e4" becomes "d4".
 */
function unite<Camera extends { readonly dedupeKey: string }>(...lists: readonly (readonly Camera[])[]): Camera[] {
  return uniqueBy(lists.flat(), ({ dedupeKey }) => dedupeKey);
}

export function convertAuthStatusToDisplayGrouping(cameras: CameraDevicesByAuthStatus): CamerasByDisplayGrouping {
  // Locked and open cameras are sorted as one list, so they mix by address within a group. An open
  // camera without a name shows its serial number.
  const found = [
    ...cameras.unauthedCameraDevices.map((camera) => makeRow(camera, false)),
    ...cameras.authedCameraDevices.map((camera) =>
      makeRow({ ...camera, name: camera.name || camera.serialNumber }, true),
    ),
  ].sort(byAddressText);
  // `filter` keeps the order, so both groups are sorted already. `flatMap` gives a new array, so
  // this `sort` does not reorder the list in the state.
  return {
    korvane: found.filter(({ isKorvaneModel }) => isKorvaneModel),
    thirdParty: found.filter(({ isKorvaneModel }) => !isKorvaneModel),
    previouslyAdded: cameras.existingCameraDevices.flatMap(rowsOfExisting).sort(byAddressText),
  };
}

function rowsOfExisting({ key, cameraDevice }: ExistingCameraDevice): DisplayableCamera[] {
  // `key` and `ipAddress` follow the spread so that they win over the device's own fields: the row
  // must carry the key of the scan entry. An entry without a device or an address gives no row.
  return cameraDevice?.ipAddress ? [makeRow({ ...cameraDevice, key, ipAddress: cameraDevice.ipAddress }, true)] : [];
}

/**
 * The fields that locked, open and existing cameras share. `model` is optional because not every
 * kind of camera has to bring one.
 */
interface DescribedCamera extends Pick<UnauthedCameraDevice, 'key' | 'ipAddress' | 'korvaneDisplayModelName'> {
  readonly name: string | null;
  readonly model?: string | null;
}

function makeRow(camera: DescribedCamera, isAuthed: boolean): DisplayableCamera {
  // `||` turns an empty text as well as `null` into the next choice, and at last into `undefined`.
  // A camera with the display model "LP60" shows that, another its plain model, such as "OC-220".
  // The group depends on whether the display model is `null`, not on the text shown.
  return {
    key: camera.key,
    name: camera.name || undefined,
    model: camera.korvaneDisplayModelName || camera.model || undefined,
    ipAddress: cleanIpAddress(camera.ipAddress),
    isAuthed,
    isKorvaneModel: camera.korvaneDisplayModelName !== null,
  };
}

function byAddressText(a: DisplayableCamera, b: DisplayableCamera): number {
  return byName({ name: a.ipAddress }, { name: b.ipAddress });
}
