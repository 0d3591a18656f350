/** The backend's own numbering. Its answers carry the names, so of all these the app reads only the tracks. */
import {
  DashcamTrack,
  NVRConnectivityState,
  RecordingState,
} from '#fleet/livestream/protocol/hub_enumeration_constants.ts';

export const LivestreamTracksStringToEnum = DashcamTrack;
export const LivestreamTracksEnumToString = namesByNumber(DashcamTrack);

export const Behavior_Label = Object.freeze({
  Invalid: 0,
  GenericTailgating: 1,
  GenericDistraction: 2,
  DefensiveDriving: 3,
  RollingStop: 4,
  NearCollison: 5,
  Speeding: 6,
  ObstructedCamera: 7,
  DidNotYield: 8,
  NoSeatbelt: 9,
  MobileUsage: 10,
  Drowsy: 11,
  LaneDeparture: 12,
  FollowingDistanceSevere: 13,
  FollowingDistanceModerate: 14,
  LateResponse: 15,
  Acceleration: 16,
  Braking: 17,
  HarshTurn: 18,
  Crash: 19,
  RolloverProtection: 20,
  YawControl: 21,
  RanRedLight: 22,
  ForwardCollisionWarning: 23,
  EatingDrinking: 24,
  Smoking: 25,
  FollowingDistance: 26,
  EdgeDistractedDriving: 27,
  PolicyViolationMask: 28,
  Eating: 29,
  Drinking: 30,
  EdgeRailroadCrossingViolation: 31,
});

export const CoachableItemType = Object.freeze({
  INVALID: 0,
  ACCEL: 1,
  BRAKING: 2,
  SHARP_TURN: 3,
  EVENT: 4,
  CRASH: 5,
  FALSE_POSITIVE: 6,
  ROLLOVER_PROTECTION_ENGINE_CONTROL_ACTIVATED: 7,
  ROLLOVER_PROTECTION_BRAKE_CONTROL_ACTIVATED: 8,
  YAW_CONTROL_ENGINE_CONTROL_ACTIVATED: 9,
  YAW_CONTROL_BRAKE_CONTROL_ACTIVATED: 10,
  ROLLED_STOP_SIGN: 11,
  NEAR_COLLISION: 12,
  DISTRACTED_DRIVING: 13,
  TAILGATING: 14,
  SPEEDING: 15,
  TILE_ROLLING_STOP_SIGN: 17,
  TILE_ROLLING_RAILROAD_CROSSING: 18,
  PHONE_POLICY: 19,
  FOOD_POLICY: 20,
  DRINK_POLICY: 21,
  SMOKING_POLICY: 22,
  SEATBELT_POLICY: 23,
  MASK_POLICY: 24,
  DRIVER_OBSTRUCTION_POLICY: 25,
  PASSANGER_POLICY: 26,
  DEFENSIVE_DRIVING: 27,
  DID_NOT_YIELD: 28,
  DROWSY: 29,
  LANE_DEPARTURE: 30,
  LATE_RESPONSE: 31,
  FOOD_DRINK_POLICY: 32,
  ROLLOVER_PROTECTION: 33,
  YAW_CONTROL: 34,
  RAN_RED_LIGHT: 35,
  FORWARD_COLLISION_WARNING: 36,
});

export const CoachingWorkflow_State = Object.freeze({
  INVALID: 0,
  NEEDS_REVIEW: 1,
  COACHED: 2,
  DISMISSED: 3,
  REVIEWED: 4,
  ARCHIVED: 5,
  MANUAL_REVIEW: 6,
  NEEDS_COACHING: 7,
  AUTO_DISMISSED: 8,
  NEEDS_RECOGNITION: 9,
  RECOGNIZED: 10,
  BETA: 11,
  MANUAL_REVIEW_DISMISSED: 12,
});

export const AuthorType = Object.freeze({
  INVALID_AUTHOR_TYPE: 0,
  SYSTEM: 1,
  KORVANE_USER: 2,
  CUSTOMER_USER: 3,
  DATA_MIGRATION: 4,
  DEVICE: 5,
  DRIVER_USER: 6,
});

export const AudioAlertLanguage = Object.freeze({ ENG: 0, SPA: 1, ENG_BR: 2, ITA: 3, GER: 4, FRE: 5, DUT: 6 });

export const HarshAccelSetting = Object.freeze({
  HarshAccelSettingPassenger: 0,
  HarshAccelSettingLightTruck: 1,
  HarshAccelSettingHeavy: 2,
  HarshAccelSettingOff: 3,
  HarshAccelSettingAuto: 4,
});
export const HarshAccelSetting_Value = HarshAccelSetting;

/** The acceleration from which an event is harsh, by the event's kind and the class of the vehicle. */
export const AccelTypeVehicleTypeThresholdMagnitude = Object.freeze({
  Accel_Passenger_Threshold: 0.43,
  Accel_LightTruck_Threshold: 0.33,
  Accel_HeavyDuty_Threshold: 0.29,
  Brake_Passenger_Threshold: 0.61,
  Brake_LightTruck_Threshold: 0.5,
  Brake_HeavyDuty_Threshold: 0.47,
  Turn_Passenger_Threshold: 0.47,
  Turn_LightTruck_Threshold: 0.4,
  Turn_HeavyDuty_Threshold: 0.32,
});

export const MaxAccelTypeThresholdScalar = Object.freeze({
  MaxAccelThresholdScalar: 4,
  MaxBrakeThresholdScalar: 6,
  MaxTurnThresholdScalar: 6,
});

export const MinAccelTypeThresholdScalar = Object.freeze({
  MinAccelThresholdScalar: 0.75,
  MinBrakeThresholdScalar: 0.75,
  MinTurnThresholdScalar: 0.75,
});

/** The keys under which an event names its files. */
export const DashcamAssetsUrls = Object.freeze({
  distractedDrivingDetectionCsvUrl: '',
  driverBlurredStillUrl: '',
  driverBlurredVideoUrl: '',
  driverOverlaidDebugVideoUrl: '',
  driverOverlaidDebugVideoWithAudioUrl: '',
  driverOverlaidVideoUrl: '',
  driverOverlaidVideoWithAudioUrl: '',
  driverStillUrl: '',
  driverTrackedVideoUrl: '',
  driverTrackedVideoWithAudioUrl: '',
  driverVideoUrl: '',
  driverVideoWithAudioUrl: '',
  forwardBlurredStillUrl: '',
  forwardBlurredVideoUrl: '',
  forwardCollisionWarningCsvUrl: '',
  forwardOverlaidDebugVideoUrl: '',
  forwardOverlaidDebugVideoWithAudioUrl: '',
  forwardOverlaidVideoUrl: '',
  forwardOverlaidVideoWithAudioUrl: '',
  forwardStillUrl: '',
  forwardVideoUrl: '',
  forwardVideoWithAudioUrl: '',
  rearStillUrl: '',
  rearVideoUrl: '',
});

export const ForwardCollisionWarningCropWidthPx = 300;

export const CameraDisconnectedObstructionResult = 'no signal: camera disconnected';
export const NotDX5xObstructionResult = 'no signal: not DX5x (no edge detection features)';
export const NotDX57ObstructionResult = 'no signal: not DX57 (no driver-facing camera with edge detection features)';
export const NoCameraFoundObstructionResult = 'no signal: no camera found';
export const VisionManagerDisabledObstructionResult = 'no signal: Vision Manager disabled (no edge detection features)';
export const NoDDDObjStatsObstructionResult = 'no signal: no DDD object stats found';
export const InsufficientTripTimeObstructionResult = 'no signal, not enough trip time';
export const NoFramesObstructionResult = 'no signal: no frames';
export const UnhealthyObstructionResult = 'unhealthy';
export const HealthyObstructionResult = 'healthy';

/** A result's place is its number. */
export const ObstructionResultEnumName = Object.freeze([
  CameraDisconnectedObstructionResult,
  NotDX5xObstructionResult,
  NotDX57ObstructionResult,
  NoCameraFoundObstructionResult,
  VisionManagerDisabledObstructionResult,
  NoDDDObjStatsObstructionResult,
  InsufficientTripTimeObstructionResult,
  NoFramesObstructionResult,
  UnhealthyObstructionResult,
  HealthyObstructionResult,
]);

export const ObstructionResultEnumValue = Object.freeze(
  Object.fromEntries(ObstructionResultEnumName.map((text, number) => [text, number])),
);

export const NVRConnectedNVRConnectivityStateStringToEnum = NVRConnectivityState;
export const NVRConnectedNVRConnectivityStateEnumToString = namesByNumber(NVRConnectivityState);
export const NVRConnectionStateNVRCameraSlotInfoRecordingStateEnumToString = namesByNumber(RecordingState);

export const SafetyReportReleaseType = Object.freeze({
  UnsetReportReleaseType: 0,
  BetaReportReleaseType: 1,
  GAReportReleaseType: 2,
});

export const HistoricalVideoRequestState = Object.freeze({
  videoRequestStatePending: 0,
  videoRequestStateFailed: 1,
  videoRequestStateCompleted: 2,
  videoRequestStateTimedOut: 3,
  videoRequestStateCancelled: 4,
});

function namesByNumber(numbers: Readonly<Record<string, number>>): Readonly<Record<number, string>> {
  return Object.freeze(Object.fromEntries(Object.entries(numbers).map(([name, number]) => [number, name])));
}
