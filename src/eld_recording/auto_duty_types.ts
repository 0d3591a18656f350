import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** One reading of the gateway. */
export interface VehicleMotionSample {
  readonly happenedAtMs: number;
  readonly gpsSpeedMph: number;
  readonly ecuSpeedMph: number;
  /** Whether the engine computer tells a speed. */
  readonly hasEcu: boolean;
  /** Both are 0 without satellites. */
  readonly latitude: number;
  readonly longitude: number;
  /** The place is the last one known, from before the satellites were lost. */
  readonly isPlaceOld?: boolean;
}

export interface VehicleMotionOptions {
  readonly ecuPreferred: boolean;
  /** A standstill is a stop only after five minutes. */
  readonly matchBackendAutoDutyStopThreshold: boolean;
}

export interface VehicleMotionStatusChangedEvent {
  readonly InMotion: boolean;
  readonly ChangedAtMs: number;
  /** City and state are empty far from any town. */
  readonly Location: { readonly City: string; readonly State: string; readonly Lat: number; readonly Lng: number };
}

/** A point as seen from the nearest town. */
export interface PlaceRelativeToCity {
  readonly NearestCity: { readonly City: string; readonly State: string };
  readonly MetersFromNearestCity: number;
  readonly HeadingFromNearestCity: string;
}

/** Undefined far from any town. It never throws. */
export type PlaceLookup = (latitude: number, longitude: number) => PlaceRelativeToCity | undefined;

/** An entry of the log as the replay knows it: zeroes and empty texts stand for what is unknown. */
export interface EldStateMachineHosLog {
  readonly OrgID: number;
  readonly VehicleID: number;
  readonly DriverID: number;
  readonly LogMs: number;
  readonly StatusCode: DutyStatusId;
  readonly LogType: number;
  readonly Notes: string;
  readonly ManualLocation: string;
  readonly Latitude: number;
  readonly Longitude: number;
  readonly City: string;
  readonly State: string;
  readonly OdometerMeters: number;
  readonly TotalEngineHours: number;
}

export interface MotionStatusInput {
  readonly kind: 'motion';
  readonly timeMs: number;
  readonly moving: boolean;
  readonly latitude: number;
  readonly longitude: number;
  readonly eldLocationMetadata: PlaceRelativeToCity;
}

export interface LocationEventInput {
  readonly kind: 'location';
  readonly timeMs: number;
  readonly latitude: number;
  readonly longitude: number;
  readonly state: string;
  readonly city: string;
}

export type VehicleInput = MotionStatusInput | LocationEventInput;

export interface EldStateMachineOptions {
  readonly YmSpeedLimitEnabled: boolean;
  readonly PcDailyDistanceLimitEnabled: boolean;
  readonly CanadaEldMandateEnabled: boolean;
  readonly PersistIntermediateLogsEnabled: boolean;
}

export interface ReplayRequest {
  readonly orgID: number;
  readonly vehicleID: number;
  readonly driverID: number;
  /** The entry in force where the replay begins, and the last inputs up to there. */
  readonly prevHosLog: EldStateMachineHosLog | null;
  readonly prevVehicleMotionStatusInput: MotionStatusInput | null;
  readonly prevVehicleLocationEventInput: LocationEventInput | null;
  readonly logsToReplay: readonly EldStateMachineHosLog[];
  /** In any order. */
  readonly vehicleInputsToReplay: readonly VehicleInput[];
  readonly eldStateMachineOptions: EldStateMachineOptions;
  /** Without it, all inputs count as those of one day. */
  readonly personalConveyance?: PersonalConveyanceSoFar | undefined;
}

export interface PersonalConveyanceSoFar {
  /** The starts of the driver's own days, from that of the first input to that of the last. */
  readonly dayStartsMs: readonly number[];
  /** The way in personal conveyance from the first of these starts to the first input. */
  readonly metersBefore: number;
}

/** The logs that take the place of the replayed ones. One that stays is the very object that was given. */
export type ReplayAnswer = readonly [
  logs: readonly EldStateMachineHosLog[],
  error: { readonly Description: string } | null,
];

/** What records driving, on the phone and in the backend alike. */
export interface AutoDutyOperations {
  getVehicleMotionStatusChanges(
    wasInMotion: boolean,
    samples: readonly VehicleMotionSample[],
    options: VehicleMotionOptions,
    gatewayNowMs: number,
  ): readonly VehicleMotionStatusChangedEvent[];
  NewMotionStatusInput(input: Omit<MotionStatusInput, 'kind'>): MotionStatusInput;
  NewLocationEventInput(input: Omit<LocationEventInput, 'kind'>): LocationEventInput;
  CreateEldStateMachineOptions(options: EldStateMachineOptions): EldStateMachineOptions;
  ReplayLogsAndInputs(request: ReplayRequest): ReplayAnswer;
}
