// Codes of the events that an electronic logging device records: 49 CFR 395, Subpart B, Appendix A.

/** Events of the automatic duty status about personal conveyance, yard moves and engine restarts. */
export const AutoDutyEventTypes = {
  PERSONAL_CONVEYANCE_DISTANCE_LIMIT_EXCEEDED: 1,
  PERSONAL_CONVEYANCE_DISTANCE_LIMIT_RESET: 2,
  PERSONAL_CONVEYANCE_DISTANCE_UPDATE: 3,
  YARD_MOVE_SPEED_LIMIT_EXCEEDED: 4,
  ENGINE_RESTART_PROMPT_PERSONAL_CONVEYANCE: 5,
  ENGINE_RESTART_PROMPT_YARD_MOVE: 6,
  STILL_DRIVING_PROMPT: 7,
} as const;

export const MalfunctionDiagnosticCodes = {
  PowerMalfunction: 'P',
  EngineSyncMalfunction: 'E',
  TimingMalfunction: 'T',
  PositioningMalfunction: 'L',
  DataRecordingMalfunction: 'R',
  DataTransferMalfunction: 'S',
  OtherEldMalfunction: 'O',
  PowerDiagnostic: '1',
  EngineSyncDiagnostic: '2',
  MissingRequiredDataDiagnostic: '3',
  DataTransferDiagnostic: '4',
  UnidentifiedDrivingDiagnostic: '5',
  OtherEldDiagnostic: '6',
} as const;
type MalfunctionDiagnosticCode = (typeof MalfunctionDiagnosticCodes)[keyof typeof MalfunctionDiagnosticCodes];

/** As the Canadian inspection report prints them, after the code. */
export const MalfunctionDiagnosticLabels: Readonly<Record<string, string>> = {
  [MalfunctionDiagnosticCodes.PowerMalfunction]: 'Power',
  [MalfunctionDiagnosticCodes.EngineSyncMalfunction]: 'Engine synchronization',
  [MalfunctionDiagnosticCodes.TimingMalfunction]: 'Timing',
  [MalfunctionDiagnosticCodes.PositioningMalfunction]: 'Positioning',
  [MalfunctionDiagnosticCodes.DataRecordingMalfunction]: 'Data recording',
  [MalfunctionDiagnosticCodes.DataTransferMalfunction]: 'Data transfer',
  [MalfunctionDiagnosticCodes.OtherEldMalfunction]: 'Other ELD',
  [MalfunctionDiagnosticCodes.PowerDiagnostic]: 'Power',
  [MalfunctionDiagnosticCodes.EngineSyncDiagnostic]: 'Engine synchronization',
  [MalfunctionDiagnosticCodes.MissingRequiredDataDiagnostic]: 'Missing required data elements',
  [MalfunctionDiagnosticCodes.DataTransferDiagnostic]: 'Data transfer',
  [MalfunctionDiagnosticCodes.UnidentifiedDrivingDiagnostic]: 'Unidentified driving',
  [MalfunctionDiagnosticCodes.OtherEldDiagnostic]: 'Other ELD',
} satisfies Record<MalfunctionDiagnosticCode, string>;

export { MalfunctionDiagnosticLabels as MALFUNCTION_DIAGNOSTIC_LABELS };

/** The reduced codes are events recorded with reduced precision of the location. */
export const EngineActivityEventCodes = {
  EnginePowerUp: 1,
  EnginePowerUpReducedPrecision: 2,
  EnginePowerDown: 3,
  EnginePowerDownReducedPrecision: 4,
} as const;

export const SpecialDrivingEventCodes = {
  ClearPCOrYM: 0,
  PersonalConveyance: 1,
  YardMove: 2,
} as const;

export const EventRecordStatus = {
  Active: 1,
  InactiveChanged: 2,
  InactiveChangeRequested: 3,
  InactiveChangeRejected: 4,
} as const;

export const EventRecordOrigin = {
  ELD: 1,
  Driver: 2,
  Carrier: 3,
  AssumedFromUnidentifiedDriver: 4,
} as const;

/**
 * The record's *status* in the backend's numbering, in spite of its name: a log's `eventRecordStatus`. There is no 1.
 */
export const BackendProtoEventRecordOrigin = {
  ACTIVE: 0,
  INACTIVE_CHANGED: 2,
  INACTIVE_CHANGE_REQUESTED: 3,
  INACTIVE_CHANGE_REJECTED: 4,
} as const;
