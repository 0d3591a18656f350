// The categories of 49 CFR 395, appendix A, table 4.

export interface EldMalfunctionFlags {
  readonly powerFault: boolean;
  readonly engineSyncFault: boolean;
  readonly timing: boolean;
  readonly positioning: boolean;
  readonly dataRecording: boolean;
  readonly dataTransfer: boolean;
  readonly other: boolean;
}

export interface EldDataDiagnosticFlags {
  readonly powerFault: boolean;
  readonly engineSyncFault: boolean;
  readonly missingRequiredDataElements: boolean;
  readonly dataTransfer: boolean;
  readonly unidentifiedDrivingRecords: boolean;
  readonly other: boolean;
}
