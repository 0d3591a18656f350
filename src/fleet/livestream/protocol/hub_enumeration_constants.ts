/** The enumerations of the messages that dashcams and video recorders exchange with the cloud and the phone. */

export const DashcamTrack = Object.freeze({
  INVALID: 0,
  FORWARD_CAMERA: 1,
  DRIVER_CAMERA: 2,
  MICROPHONE: 5,
  SPEAKER: 6,
  CONTROL: 7,
  METADATA: 10,
});

/**
 * H264 is 0, which is also what an unset field reads as. A codec that was not sent therefore looks
 * like H264 unless own properties are checked.
 */
export const Codec = Object.freeze({ H264: 0, H265: 1, JPEG: 2 });

/** Between two key frames. */
export const IdrIntervalSeconds = Object.freeze({ INVALID: 0, ONE: 1, TWO: 2 });

/**
 * An enumeration serves directly as a field's type: verification accepts just the numbers listed
 * here, while decoding keeps others as they come.
 */
export const VideoResolutionEnum = Object.freeze({
  RESOLUTION_INVALID: 0,
  RESOLUTION_640X360: 1,
  RESOLUTION_1280X720: 2,
  RESOLUTION_1920X1080: 3,
});

export const BitrateControlType = Object.freeze({
  BITRATE_CONTROL_INVALID: 0,
  BITRATE_CONTROL_VARIABLE: 1,
  BITRATE_CONTROL_CONSTANT: 2,
  BITRATE_CONTROL_MAX: 3,
});

/**
 * Stills and videos of both device families share one numbering, so a single field can carry
 * either.
 */
export const AssetType = Object.freeze({
  UNKNOWN_ASSET_TYPE: 0,
  DASHCAM_STILL: 1,
  DASHCAM_VIDEO: 2,
  DASHCAM_VIDEO_HYPERLAPSE: 3,
  NVR_STILL: 4,
  NVR_VIDEO: 5,
  NVR_VIDEO_HYPERLAPSE: 6,
});

export const TriggerReason = Object.freeze({
  INVALID_TRIGGER_REASON: 0,
  PERIODIC: 1,
  RECALL: 2,
  ACCELEROMETER_EVENT: 3,
});

/**
 * NOT_RECORDING is 1 and therefore truthy. Compare with a member instead of testing the bare
 * value.
 */
export const RecordingState = Object.freeze({ INVALID_RECORDING_STATE: 0, NOT_RECORDING: 1, RECORDING: 2 });

/**
 * DISCONNECTED is truthy too; only the invalid state is 0.
 */
export const NVRConnectivityState = Object.freeze({ INVALID_CONNECTIVITY_STATE: 0, DISCONNECTED: 1, CONNECTED: 2 });

export const SetupState = Object.freeze({
  INVALID_SETUP_STATE: 0,
  IN_PROGRESS: 1,
  FIRMWARE_DOWNLOAD_IN_PROGRESS: 2,
  COMPLETE: 3,
});

/**
 * A number missing here still decodes, so code that maps events to texts must expect unknown ones.
 */
export const EventType = Object.freeze({
  UNKNOWN_EVENT_TYPE: 0,
  POWER_ON: 1,
  POWER_OFF: 2,
  UNKNOWN_EXCEPTION: 3,
  NET_BROKEN_EXCEPTION: 4,
  IPC_DISCONNECT_EXCEPTION: 5,
  STOP_ABNORMAL: 6,
  HARD_DRIVE_EXCEPTION: 7,
  RECORD_ERROR_EXCEPTION: 8,
  IP_CONFLICT_EXCEPTION: 9,
  UNDER_VOLTAGE_EXCEPTION: 10,
  DOWN_VOLTAGE_EXCEPTION: 11,
  DEVICE_RECYCLE: 12,
  REMOTE_SET_DEVICE_ACTIVE: 13,
  REMOTE_PLAY_BY_FILE: 14,
  REMOTE_POWER_RECYCLE: 15,
  REMOTE_PARAM_FACTORY_DEFAULT: 16,
});

/**
 * Here 0 is a real state, not a marker for an invalid one.
 */
export const RearCameraFrameState = Object.freeze({
  NOT_RECEIVING_FRAMES: 0,
  RECEIVING_FRAMES: 1,
  RECEIVING_FRAMES_WITH_SIGNAL_LOCK: 2,
});

/**
 * As above, 0 is an ordinary state, so an absent value and NOTOVERHEATED can't be told apart by
 * number alone.
 */
export const ThermalLimiterState = Object.freeze({ NOTOVERHEATED: 0, OVERHEATED1: 1, OVERHEATED2: 2, SAFEMODE: 3 });

/** Of a video recorder. */
export const DeviceType = Object.freeze({
  UNKNOWN: 0,
  FIRST_FAMILY: 1,
  FIRST_FAMILY_WITH_GATEWAY: 2,
  SECOND_FAMILY: 3,
  SECOND_FAMILY_WITH_GATEWAY: 4,
});
