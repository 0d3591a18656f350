/** What cameras and video recorders report to the cloud, and how their streams are set. The livestream uses only `VideoInfo`. */

import { DashcamState } from '#fleet/installer/device_state_constants.ts';
import {
  AssetType,
  BitrateControlType,
  Codec,
  DashcamTrack,
  DeviceType,
  EventType,
  IdrIntervalSeconds,
  NVRConnectivityState,
  RecordingState,
  SetupState,
  TriggerReason,
  VideoResolutionEnum,
} from '#fleet/livestream/protocol/hub_enumeration_constants.ts';
import { makeMessageType } from '#fleet/livestream/protocol/message_type.ts';

/**
 * The number in each entry identifies the field on the wire, so a property may be renamed, but its
 * number must stay.
 */
export const VideoInfo = makeMessageType({
  bitrate: [1, 'uint32'],
  framerate: [2, 'uint32'],
  codec: [3, Codec],
  resolution: [4, VideoResolutionEnum],
  bitrateControl: [5, BitrateControlType],
  idrIntervalSeconds: [6, IdrIntervalSeconds],
});

export const AudioInfo = makeMessageType({ samplerate: [1, 'uint32'] });

/**
 * `sint32` is zigzag-encoded, so small negative numbers stay short. Changing it to `int32` would
 * make the same bytes read as other values.
 */
export const JpegSettings = makeMessageType({ quality: [1, 'sint32'], heightPixels: [2, 'sint32'] });

/** One stream of a camera of a video management system. */
export const VmsStreamTrack = makeMessageType({
  cameraDeviceId: [1, 'sint64'],
  streamId: [2, 'sint64'],
  channel: [3, 'sint32'],
});

/**
 * The same fields and numbers as `UpdateTrackOptions`, so the two have the same encoding.
 */
export const DashcamTrackOptions = makeMessageType({ track: [1, DashcamTrack], videoInfo: [2, VideoInfo] });

/** A camera has made a still or a video. */
export const CameraEvent = makeMessageType({
  recallId: [1, 'int64'],
  unixEventTimeMs: [2, 'int64'],
  assetType: [3, AssetType],
  triggerReason: [4, TriggerReason],
});

export const CameraState = makeMessageType({ cameraState: [1, DashcamState] });

/**
 * The 64-bit ids may decode as Long objects, which are compared by identity. Pass them through
 * `longToNumber` before using them as keys.
 */
export const NVRCameraSlotInfo = makeMessageType({
  slotId: [1, 'int32'],
  connectedState: [2, 'bool'],
  cameraName: [3, 'string'],
  cameraSerial: [4, 'string'],
  cameraResolution: [5, 'string'],
  recordingState: [6, RecordingState],
  cameraId: [7, 'int64'],
  trackId: [8, 'int64'],
});

/**
 * Number 2 has no entry. Should a record with it arrive, decoding skips it like any unknown field.
 */
export const NVRConnectionState = makeMessageType({
  nvrId: [1, 'int64'],
  nvrSerial: [3, 'string'],
  slotInfo: [4, NVRCameraSlotInfo, 'repeated'],
  unixTimeMs: [5, 'int64'],
});

/**
 * Numbers count per message: `unixTimeMs` is 2 here, but 1 in `NVRActivation` and 5 in
 * `NVRConnectionState`.
 */
export const NVRConnected = makeMessageType({
  nvrConnectivityState: [1, NVRConnectivityState],
  unixTimeMs: [2, 'int64'],
  deviceType: [3, DeviceType],
});

export const NVRActivation = makeMessageType({ unixTimeMs: [1, 'int64'], setupState: [2, SetupState] });

/**
 * An `isException` that was not sent reads as false from the prototype.
 */
export const NVRLogEvent = makeMessageType({
  eventTimeMs: [1, 'int64'],
  metaId: [2, 'string'],
  isException: [3, 'bool'],
  eventType: [4, EventType],
});
