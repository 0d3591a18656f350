/*
 * Derives what the add-cameras screens and commands need from the slice, the gateways and the
 * organization's cameras. The lists build on the cameras of a successful scan, narrowed by the
 * keys selected in the form: locked ones go to the login, open ones to the creation. After the
 * creation, the same sent list supplies stills for the new cameras. Where there is no scan, shared
 * empty values are returned, so that the result keeps its identity between calls.
 */
import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import type {
  CameraForCreate,
  CamerasByDisplayGrouping,
  UnauthedCameraDevice,
} from '#workforce_video/add_cameras/add_cameras_types.ts';
import { convertAuthStatusToDisplayGrouping } from '#workforce_video/add_cameras/camera_lists.ts';
import { selectWorkforceVideoSiteGatewaysMap } from '#workforce_video/add_cameras/site_gateways_selectors.ts';
import { cleanIpAddress } from '#workforce_video/streams/camera_addresses.ts';
import { selectWorkforceVideoCameraDevicesMap } from '#workforce_video/streams/camera_streams_selectors.ts';
import type { WorkforceVideoCameraDevice } from '#workforce_video/streams/streams_types.ts';

/**
 * Hands out the whole slice, so that a command can read form and result from one and the same
 * state.
 */
export const selectWorkforceVideoCamerasAdd = createSelector(
  'selectWorkforceVideoCamerasAdd',
  (state: RootState) => state.workforceVideoCamerasAdd,
  (slice) => slice,
);

/**
 * Changes identity with every stored form, even when only a typed name differs, so selectors built
 * on it are computed again.
 */
export const selectWorkforceVideoCamerasAddForm = createSelector(
  'selectWorkforceVideoCamerasAddForm',
  selectWorkforceVideoCamerasAdd,
  ({ form }) => form,
);

export const selectWorkforceVideoCamerasAddDiscoveryResult = createSelector(
  'selectWorkforceVideoCamerasAddDiscoveryResult',
  selectWorkforceVideoCamerasAdd,
  ({ discoveryResult }) => discoveryResult,
);

export const selectWorkforceVideoCamerasAddAuthResult = createSelector(
  'selectWorkforceVideoCamerasAddAuthResult',
  selectWorkforceVideoCamerasAdd,
  ({ authResult }) => authResult,
);

/**
 * Returns the stored object itself and no copy. The create command depends on this, as it
 * recognizes its request by the identity of the "loading" record; the same holds for the scan and
 * login results.
 */
export const selectWorkforceVideoCamerasAddCreationResult = createSelector(
  'selectWorkforceVideoCamerasAddCreationResult',
  selectWorkforceVideoCamerasAdd,
  ({ creationResult }) => creationResult,
);

/**
 * `undefined` both before a gateway is picked and when the picked one is not in the map.
 */
export const selectWorkforceVideoCamerasAddGateway = createSelector(
  'selectWorkforceVideoCamerasAddGateway',
  selectWorkforceVideoCamerasAddForm,
  selectWorkforceVideoSiteGatewaysMap,
  ({ vmsId }, gateways) => (vmsId === undefined ? undefined : gateways.get(vmsId)),
);

/**
 * Loading, error and no scan all come out as `undefined`. While a new scan runs, the lists built
 * on this are therefore empty, even if keys are still selected in the form.
 */
const selectDiscoveredCameras = createSelector(
  'selectWorkforceVideoCamerasAddDiscoveredCameras',
  selectWorkforceVideoCamerasAddDiscoveryResult,
  (result) => (result?.state === 'success' ? result.camerasByAuthStatus : undefined),
);

/**
 * One constant for all calls without a scan, since a new object each time would look like a change
 * to whatever compares by identity.
 */
const noGroups: CamerasByDisplayGrouping = {
  korvane: EMPTY_ARRAY,
  thirdParty: EMPTY_ARRAY,
  previouslyAdded: EMPTY_ARRAY,
};

/**
 * Sorting and grouping depend on the scan alone, so selecting a camera or typing a name does not
 * repeat them.
 */
export const selectWorkforceVideoCamerasAddCamerasByDisplayGrouping = createSelector(
  'selectWorkforceVideoCamerasAddCamerasByDisplayGrouping',
  selectDiscoveredCameras,
  (cameras) => (cameras ? convertAuthStatusToDisplayGrouping(cameras) : noGroups),
);

/** The selected cameras that are still locked. */
export const selectWorkforceVideoCamerasAddCamerasForAuth = createSelector(
  'selectWorkforceVideoCamerasAddCamerasForAuth',
  selectDiscoveredCameras,
  selectWorkforceVideoCamerasAddForm,
  (cameras, { cameraKeys }): readonly UnauthedCameraDevice[] =>
    cameras?.unauthedCameraDevices.filter(({ key }) => cameraKeys?.includes(key)) ?? EMPTY_ARRAY,
);

/** The selected cameras that are open, in the form in which the backend takes them. */
export const selectWorkforceVideoCamerasAddCamerasForCreate = createSelector(
  'selectWorkforceVideoCamerasAddCamerasForCreate',
  selectDiscoveredCameras,
  selectWorkforceVideoCamerasAddForm,
  (cameras, { cameraKeys, cameraKeyToName = {} }): readonly CameraForCreate[] =>
    cameras?.authedCameraDevices
      .filter(({ key }) => cameraKeys?.includes(key))
      .map((camera) => ({
        ...camera,
        name: ownEntry(cameraKeyToName, camera.key) ?? camera.name,
        macAddress: null,
        macAddressInt64: camera.macAddress,
      })) ?? EMPTY_ARRAY,
);

/**
 * The created cameras that have arrived in the organization's list. The backend may have no still of them yet: the
 * scan's stands in.
 */
export const selectWorkforceVideoCamerasAddCreatedCameras = createSelector(
  'selectWorkforceVideoCamerasAddCreatedCameras',
  selectWorkforceVideoCamerasAddCreationResult,
  selectWorkforceVideoCamerasAddCamerasForCreate,
  selectWorkforceVideoCameraDevicesMap,
  (result, sent, camerasById): readonly WorkforceVideoCameraDevice[] => {
    // Before a success there is nothing to show, and the cameras sent are not yet created ones.
    if (result?.state !== 'success') return EMPTY_ARRAY;
    const scanStills = new Map(
      sent.map(({ ipAddress, streams }) => [cleanIpAddress(ipAddress), streams[0]?.stillS3Url]),
    );
    // Keeps the order of the creation's answer. A camera that is not in the map yet is skipped,
    // and appears once the map has it, as the map is an input of this selector.
    return result.cameras.flatMap(({ id }) => {
      const camera = camerasById.get(id);
      return camera ? [withFallbackStill(camera, scanStills.get(camera.ipAddress))] : [];
    });
  },
);

/**
 * Adds the scan's still beside the camera's own `stillUrl` values and replaces none but
 * `fallbackUrl`.
 */
function withFallbackStill(
  camera: WorkforceVideoCameraDevice,
  fallbackUrl: string | null | undefined,
): WorkforceVideoCameraDevice {
  // Keeps the first stream alone, which is also the one whose still was taken from the scan. A
  // camera without streams gets an empty list, and without a fallback the stream passes unchanged.
  const cameraStreams = camera.cameraStreams
    .slice(0, 1)
    .map((stream) => (fallbackUrl ? { ...stream, stillUrl: { ...stream.stillUrl, fallbackUrl } } : stream));
  // A copy, because the camera belongs to the organization's list, which other screens read.
  return { ...camera, cameraStreams };
}
