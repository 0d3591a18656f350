/** One driver's time in one vehicle, in the engine's spelling. */
export interface EldAssignmentRecord {
  readonly ID: number;
  readonly OrgID: number;
  readonly VehicleID: number;
  readonly DriverID: number;
  readonly StartMs: number;
  /** Null while it is open. */
  readonly EndMs: number | null;
  readonly IsPassenger: boolean;
  readonly SessionUUID: string;
}

export type EldAssignmentCommand =
  | { readonly CommandType: 'CreateSession'; readonly Session: EldAssignmentRecord }
  | { readonly CommandType: 'EndSessionAt'; readonly Session: EldAssignmentRecord; readonly EndAtMs: number };

export type EldSessionAnswer = readonly [
  commands: readonly EldAssignmentCommand[],
  error: { readonly Description: string } | null,
];

/** The drivers in a vehicle at an instant. Callers only hand this on. */
export interface EldHandle {
  readonly orgId: number;
  readonly vehicleId: number;
  readonly timeMs: number;
  readonly drivers: readonly EldAssignmentRecord[];
  readonly passengers: readonly EldAssignmentRecord[];
}

/** Says which sessions end and begin. Null: no engine is installed. A session that begins is given no end. */
export interface VehicleSessionOperations {
  newELD(
    orgId: number,
    vehicleId: number,
    timeMs: number,
    drivers: readonly EldAssignmentRecord[],
    passengers: readonly EldAssignmentRecord[],
  ): EldHandle | null;
  signInDriver(
    eld: EldHandle,
    orgId: number,
    vehicleId: number,
    driverId: number,
    timeMs: number,
    endMs: null,
    sessionUuid: string,
    forceSignOutSessionUuid: string | null,
  ): EldSessionAnswer | null;
  signInPassenger(
    eld: EldHandle,
    orgId: number,
    vehicleId: number,
    driverId: number,
    timeMs: number,
    endMs: null,
    sessionUuid: string,
  ): EldSessionAnswer | null;
  signOut(
    eld: EldHandle,
    orgId: number,
    vehicleId: number,
    driverId: number,
    timeMs: number,
    sessionUuid: string,
  ): EldSessionAnswer | null;
  changeDriver(
    eld: EldHandle,
    orgId: number,
    vehicleId: number,
    oldDriverId: number,
    newDriverId: number,
    timeMs: number,
    driverEndMs: null,
    passengerEndMs: null,
    oldDriverSessionUuid: string,
    newDriverSessionUuid: string,
    oldPassengerSessionUuid: string,
    newPassengerSessionUuid: string,
  ): EldSessionAnswer | null;
}
