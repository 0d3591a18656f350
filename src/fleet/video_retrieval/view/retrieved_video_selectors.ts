/** The retrieved video that the route names. */

import { createSelector } from '#core/store/selectors.ts';
import { selectFleetVideoRetrievalView } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import type { RetrievedVideoRecord } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { isAnswerFor, selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { recorderStreamsOf } from '#safety_events/video/camera_streams.ts';
import type { CameraRotations } from '#safety_events/video/cameras.ts';

/**
 * The latest value of the subscription, whichever video it is about. After a change of route it
 * may still hold the previous answer, so the selector below checks it against the route.
 */
export const selectFleetVideoRetrievalViewVideo = createSelector(
  'selectFleetVideoRetrievalViewVideo',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetSafetyVideoRetrievalView?.value,
);

/**
 * The device from the answer, provided that it belongs to the route. The selectors below build on
 * this one rather than on the raw value, so none of them shows data of another video.
 */
export const selectFleetVideoRetrievalViewDevice = createSelector(
  'selectFleetVideoRetrievalViewDevice',
  selectFleetVideoRetrievalViewVideo,
  selectFleetVideoRetrievalView,
  (result, route) => {
    const device = result?.device ?? undefined;
    // Both ids have to match, since two videos of one vehicle share the device id: with the route
    // on event 8 and an answer for event 7, the device alone would pass.
    const isAsked =
      isAnswerFor(route?.deviceId, device?.id) && isAnswerFor(route?.eventId, device?.historicalVideoRequest?.eventId);
    return isAsked ? device : undefined;
  },
);

export const selectFleetVideoRetrievalMulticamStreams = createSelector(
  'selectFleetVideoRetrievalMulticamStreams',
  selectFleetVideoRetrievalViewDevice,
  (device) => recorderStreamsOf(device?.historicalVideoRequest?.cameraAsset),
);

/**
 * Flattens the device and its request into the record that the page, the menu and the details
 * sheet share. Undefined means that there is nothing to play yet: no route, no matching answer, or
 * a request with neither dashcam nor recorder footage.
 */
export const selectFleetVideoRetrievalViewDeviceAndVideo = createSelector(
  'selectFleetVideoRetrievalViewDeviceAndVideo',
  selectFleetVideoRetrievalViewDevice,
  selectFleetVideoRetrievalMulticamStreams,
  selectFleetVideoRetrievalView,
  (device, multicamStreams, route): RetrievedVideoRecord | undefined => {
    const request = device?.historicalVideoRequest;
    if (!route || !device || !request || !(request.cameraAsset || request.dashcamEvent)) return undefined;
    // Sorted by time so that the first and last entries are the ends of the route: times 30, 10,
    // 20 give a start at 10 and an end at 30. The spread matters, because sort works in place and
    // would otherwise reorder the array held in the store.
    const locations = [...(request.dashcamEvent?.locationsWithSpeedLimits ?? [])].sort((a, b) => a.time - b.time);
    // A missing name or phone becomes an empty string, which the details sheet relies on for its
    // fallback. A location is given just where the request has the matching time, and is undefined
    // too when the list is empty.
    return {
      cameraAsset: request.cameraAsset,
      dashcamEvent: request.dashcamEvent,
      multicamStreams,
      multicamStreamInfo: device.multicamStreamInfo,
      vehicleName: device.name ?? '',
      driverName: device.trip?.driver?.name ?? '',
      driverPhone: device.trip?.driver?.phone ?? '',
      startLocation: request.startMs ? locations[0] : undefined,
      endLocation: request.endMs ? locations.at(-1) : undefined,
      videoStartMs: request.startMs,
      timeScale: request.timeScale,
    };
  },
);

/**
 * False until the matching device has arrived, so the right is not assumed in the meantime.
 */
export const selectFleetSafetyVideoRetrievalViewHasCanDownloadVideo = createSelector(
  'selectFleetSafetyVideoRetrievalViewHasCanDownloadVideo',
  selectFleetVideoRetrievalViewDevice,
  (device) => device?.viewerCanDownloadSafetyEventVideo ?? false,
);

/**
 * Rotations by camera id for the multicam player. Without a device or its stream info the map is
 * empty; if an id came twice, the later entry would win.
 */
export const selectFleetSafetyVideoRetrievalCameraIdToRotationMap = createSelector(
  'selectFleetSafetyVideoRetrievalCameraIdToRotationMap',
  selectFleetVideoRetrievalViewDevice,
  (device): CameraRotations =>
    Object.fromEntries(
      device?.multicamStreamInfo?.map(({ cameraId, cameraRotation }) => [cameraId, cameraRotation]) ?? [],
    ),
);
