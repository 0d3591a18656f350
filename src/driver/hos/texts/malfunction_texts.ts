/*
 * Turns the code of a malfunction or diagnostic event into a short English label by looking it up
 * in a fixed table.
 */
import { MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';

/** Short enough for the table of the inspection report. */
const descriptions: ReadonlyMap<string, string> = new Map(
  Object.entries({
    [MalfunctionDiagnosticCodes.PowerMalfunction]: 'Malfunction: Power',
    [MalfunctionDiagnosticCodes.EngineSyncMalfunction]: 'Malfunction: Engine Sync',
    [MalfunctionDiagnosticCodes.TimingMalfunction]: 'Malfunction: Timing',
    [MalfunctionDiagnosticCodes.PositioningMalfunction]: 'Malfunction: Positioning',
    [MalfunctionDiagnosticCodes.DataRecordingMalfunction]: 'Malfunction: Data Record',
    [MalfunctionDiagnosticCodes.DataTransferMalfunction]: 'Malfunction: Data Transfer',
    [MalfunctionDiagnosticCodes.OtherEldMalfunction]: 'Malfunction: Other',
    [MalfunctionDiagnosticCodes.PowerDiagnostic]: 'Diagnostic: Power Data',
    [MalfunctionDiagnosticCodes.EngineSyncDiagnostic]: 'Diagnostic: Engine Sync',
    [MalfunctionDiagnosticCodes.MissingRequiredDataDiagnostic]: 'Diagnostic: Missing Data',
    [MalfunctionDiagnosticCodes.DataTransferDiagnostic]: 'Diagnostic: Data Transfer',
    [MalfunctionDiagnosticCodes.UnidentifiedDrivingDiagnostic]: 'Diagnostic: Unident. Driving',
    [MalfunctionDiagnosticCodes.OtherEldDiagnostic]: 'Diagnostic: Other',
  }),
);

/**
 * The code must match a key exactly, capitals included. An unknown one gives an empty text rather
 * than an error, so a caller that needs to show something has to check for that. Since the table
 * is a Map, words such as "constructor" find nothing either, as they might in a plain object.
 */
export function malfunctionDiagnosticCodeToDesc(code: string): string {
  return descriptions.get(code) ?? '';
}
