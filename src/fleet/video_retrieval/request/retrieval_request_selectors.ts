/** The form of a request for footage, and what the server says to it. */

import { createSelector, selectState } from '#core/store/selectors.ts';
import { containsTyped } from '#core/texts/search_items.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { selectFleetSafetyVideoRetrievalRequestTabIdx } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { selectFleetVideoRetrievalSelectedCameras } from '#fleet/safety/inbox/safety_inbox_selectors.ts';
import type { RetrievalQuestion } from '#fleet/video_retrieval/request/retrieval_request_state.ts';
import { selectFleetVideoRetrievalDevicesWithWritePermissions } from '#fleet/video_retrieval/retrieval_devices_selectors.ts';
import type { VideoRetrievalValidationStatus } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { selectFleetHasMulticamAdminAppDisplay } from '#frame/feature_flags/fleet_features_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectField } from '#frame/forms/forms_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { DASHCAM_CAMERA_ID } from '#safety_events/video/cameras.ts';

/**
 * Compared with the tab index of the route; any other index counts as the Video tab.
 */
const HYPERLAPSE_TAB = 1;

/** In minutes. The Video tab offers its own only for a vehicle with a recorder. */
export const offeredDurations = { video: [1, 5], hyperlapse: [5, 10, 15, 20, 25, 30, 35, 40] } as const;

export const selectFleetVideoRetrievalRequestVehicleSearchQuery = createSelector(
  'selectFleetVideoRetrievalRequestVehicleSearchQuery',
  selectState,
  ({ fleetSafetyVideoRetrievalRequest }) => fleetSafetyVideoRetrievalRequest.searchQuery,
);

export const selectFleetVideoRetrievalRequestSentQuestion = createSelector(
  'selectFleetVideoRetrievalRequestSentQuestion',
  selectState,
  ({ fleetSafetyVideoRetrievalRequest }) => fleetSafetyVideoRetrievalRequest.sentQuestion,
);

/**
 * An empty query gives the list itself, unfiltered. While the devices haven't come, the result
 * stays undefined, which differs from an empty list, where no name matches.
 */
export const selectFleetVideoRetrievalDevicesWithWritePermissionsFiltered = createSelector(
  'selectFleetVideoRetrievalDevicesWithWritePermissionsFiltered',
  selectFleetVideoRetrievalDevicesWithWritePermissions,
  selectFleetVideoRetrievalRequestVehicleSearchQuery,
  (devices, query) => (query ? devices?.filter(({ name }) => containsTyped(name, query)) : devices),
);

/**
 * Reads as cleanFormValue once the form has been cleared, and the question selector relies on that
 * to tell an empty field from a chosen one.
 */
export const selectFleetVideoRetrievalRequestDevice = selectField(
  'selectFleetVideoRetrievalRequestDevice',
  'videoRetrievalRequest.device',
  cleanFormValue,
);
export const selectFleetVideoRetrievalRequestTime = selectField(
  'selectFleetVideoRetrievalRequestTime',
  'videoRetrievalRequest.time',
  cleanFormValue,
);
/**
 * In milliseconds, unlike offeredDurations, so the minutes there must be converted before the two
 * are compared.
 */
export const selectFleetVideoRetrievalRequestDuration = selectField(
  'selectFleetVideoRetrievalRequestDuration',
  'videoRetrievalRequest.duration',
  cleanFormValue,
);

export const selectFleetVideoRetrievalRequestHyperlapse = createSelector(
  'selectFleetVideoRetrievalRequestHyperlapse',
  selectFleetSafetyVideoRetrievalRequestTabIdx,
  (tab) => tab === HYPERLAPSE_TAB,
);

/**
 * Looks only among the vehicles that the viewer may request from. An id in the form that isn't
 * among them gives undefined, as does a list that hasn't come yet.
 */
export const selectFleetVideoRetrievalRequestVehicle = createSelector(
  'selectFleetVideoRetrievalRequestVehicle',
  selectFleetVideoRetrievalDevicesWithWritePermissions,
  selectFleetVideoRetrievalRequestDevice,
  (devices, deviceId) => devices?.find(({ id }) => id === deviceId),
);

/**
 * Turns null into undefined, so that readers have a single case for a vehicle without a recorder
 * and for no vehicle at all.
 */
export const selectFleetVideoRetrievalMulticamDevice = createSelector(
  'selectFleetVideoRetrievalMulticamDevice',
  selectFleetVideoRetrievalRequestVehicle,
  (vehicle) => vehicle?.multicamDevice ?? undefined,
);

/**
 * Needs the feature, a primary gateway and a recorder with an id, all three. The duration selector
 * reads this as the sign that the vehicle has a recorder.
 */
export const selectFleetVideoRetrievalRenderMulticamSettingsForSelectedVehicle = createSelector(
  'selectFleetVideoRetrievalRenderMulticamSettingsForSelectedVehicle',
  selectFleetVideoRetrievalRequestVehicle,
  selectFleetHasMulticamAdminAppDisplay,
  (vehicle, hasFeature) => hasFeature && Boolean(vehicle?.isPrimaryVG && vehicle.multicamDevice?.id),
);

/**
 * The dashcam comes first, then the recorder's cameras in the order of streamInfo. A vehicle with
 * a dashcam and one stream of cameraId 1 gives [DASHCAM_CAMERA_ID, 1]; no vehicle gives an empty
 * list.
 */
export const selectFleetVideoRetrievalRequestVehicleCameras = createSelector(
  'selectFleetVideoRetrievalRequestVehicleCameras',
  selectFleetVideoRetrievalRequestVehicle,
  (vehicle): readonly number[] => [
    ...(vehicle?.hasDashcam ? [DASHCAM_CAMERA_ID] : []),
    ...(vehicle?.multicamDevice?.multicamUserConfig?.streamInfo?.map(({ cameraId }) => cameraId) ?? []),
  ],
);

/** In ascending order. */
export const selectFleetVideoRetrievalSelectedCameraIds = createSelector(
  'selectFleetVideoRetrievalSelectedCameraIds',
  selectFleetVideoRetrievalSelectedCameras,
  (cameras): readonly number[] =>
    Object.keys(cameras)
      .map(Number)
      .sort((a, b) => a - b),
);

/** Both tabs write one field: what the other tab has left there, and this one doesn't offer, is no choice. */
export const selectFleetVideoRetrievalRequestOfferedDuration = createSelector(
  'selectFleetVideoRetrievalRequestOfferedDuration',
  selectFleetVideoRetrievalRequestDuration,
  selectFleetVideoRetrievalRequestHyperlapse,
  selectFleetVideoRetrievalRenderMulticamSettingsForSelectedVehicle,
  (durationMs, isHyperlapse, hasRecorder) => {
    // Without a recorder the Video tab offers no choice, so even 5 minutes, which is in its list,
    // is dropped here.
    if (!isHyperlapse && !hasRecorder) return undefined;
    const offered = offeredDurations[isHyperlapse ? 'hyperlapse' : 'video'];
    // Yields the chosen value only if the current tab lists it. After 40 minutes on the hyperlapse
    // tab, the field holds 2,400,000; the Video tab offers 60,000 and 300,000, so the result is
    // undefined. 5 minutes is in both lists and survives the change of tab if the vehicle has a
    // recorder.
    return offered.map((minutes) => minutes * MILLISECONDS_IN_MINUTE).find((ms) => ms === durationMs);
  },
);

/** What the server is asked to judge. Undefined until vehicle and time are chosen. */
export const selectFleetVideoRetrievalRequestQuestion = createSelector(
  'selectFleetVideoRetrievalRequestQuestion',
  selectFleetVideoRetrievalRequestDevice,
  selectFleetVideoRetrievalRequestTime,
  selectFleetVideoRetrievalRequestHyperlapse,
  (deviceId, timeMs, isHyperlapse): RetrievalQuestion | undefined =>
    deviceId === cleanFormValue || timeMs === cleanFormValue ? undefined : { deviceId, timeMs, isHyperlapse },
);

/**
 * The element type is unknown so that includes accepts whatever reason the server sends, undefined
 * among them. A reason that isn't listed here leads to 'fail'.
 */
const allowingReasons: readonly unknown[] = ['ValidVideoRetrievalFootageAvailable', 'ValidVideoRetrievalSuperuser'];

/**
 * Reduces the form, the request on its way and the last validation result to one word. The order
 * of the checks matters: a result is interpreted only after it has been shown to belong to the
 * present question.
 */
const selectVerdict = createSelector(
  'selectVideoRetrievalVerdict',
  selectGlobalSubscriptionState,
  selectFleetVideoRetrievalRequestQuestion,
  selectFleetVideoRetrievalRequestSentQuestion,
  (subscriptions, question, sentQuestion): keyof VideoRetrievalValidationStatus | undefined => {
    // No vehicle or no time means there is nothing to judge, and all four flags of the status end
    // up false.
    if (!question) return undefined;
    // The backend may know a request on its way before its answer has come, and would call it an earlier one.
    if (sentQuestion) return 'checking';
    const entry = subscriptions.BrixFleetSafetyRetrievalRequestValidation;
    const device = entry?.value.device;
    // A result that isn't currently subscribed, or that lacks a device, is no refusal: it reads as
    // still being checked.
    if (entry?.state !== 'subscribed' || !device) return 'checking';
    // Either part may be null. The time is taken from the validity first, then from the earlier
    // request; what neither states is filled in from the question, so it can't cause a mismatch.
    // With both null, only the device id is really compared.
    const { historicalVideoRequestAt: existing, videoRetrievalRequestValidity: validity } = device;
    // The last result stays in the store, whatever has been asked since. A cached one may be out of date.
    const answered = {
      deviceId: device.id,
      timeMs: validity?.timeMs ?? existing?.startMs ?? question.timeMs,
      isHyperlapse: validity?.isHyperlapse ?? question.isHyperlapse,
    };
    // Changing from the Video tab to hyperlapse with the same vehicle and time shows why this is
    // needed: the stored validity still says isHyperlapse false, the question says true, and so
    // the old verdict isn't shown for the new tab.
    if (!shallowEqual(answered, question)) return 'checking';
    // An earlier request takes precedence over the reason, even over one that would allow the
    // footage.
    if (existing) return 'existing';
    // A null validity has no reason, so it ends as 'fail'.
    return allowingReasons.includes(validity?.reason) ? 'success' : 'fail';
  },
);

/**
 * Spreads the single verdict over four flags, so at most one of them is true. With no verdict all
 * are false, which is the form's idle state.
 */
export const selectFleetVideoRetrievalRequestErrorMessage = createSelector(
  'selectFleetVideoRetrievalRequestErrorMessage',
  selectVerdict,
  (verdict): VideoRetrievalValidationStatus => ({
    checking: verdict === 'checking',
    existing: verdict === 'existing',
    fail: verdict === 'fail',
    success: verdict === 'success',
  }),
);
