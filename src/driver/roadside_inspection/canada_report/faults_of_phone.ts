/** What the phone itself remembers of the device's faults, for a Canadian officer whom it meets without a network. */

import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { uniqueBy } from '#core/values/lists.ts';
import type { EldDataDiagnosticFlags, EldMalfunctionFlags } from '#driver/hos/malfunctions/malfunction_types.ts';
import type { DownloadedMalfunctions } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { CanadaHosReportMalfunctionEvent } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { EventRecordOrigin, EventRecordStatus, MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';

/**
 * Translates the device's fault flags into the codes that the report shows, and merges downloaded
 * faults into the events of a report. Two tables map flag names to codes, one for malfunctions and
 * one for diagnostics, and listActiveCodes reads both. withDownloadedFaults works on events
 * instead: it brings the downloaded ones into the report's shape, removes duplicates and sorts by
 * time.
 */
const Codes = MalfunctionDiagnosticCodes;

/**
 * The satisfies clause makes the compiler demand a code for each flag, so a flag added to the type
 * can't be forgotten here.
 */
const malfunctionCodes = {
  powerFault: Codes.PowerMalfunction,
  engineSyncFault: Codes.EngineSyncMalfunction,
  timing: Codes.TimingMalfunction,
  positioning: Codes.PositioningMalfunction,
  dataRecording: Codes.DataRecordingMalfunction,
  dataTransfer: Codes.DataTransferMalfunction,
  other: Codes.OtherEldMalfunction,
} satisfies Record<keyof EldMalfunctionFlags, string>;

const diagnosticCodes = {
  powerFault: Codes.PowerDiagnostic,
  engineSyncFault: Codes.EngineSyncDiagnostic,
  missingRequiredDataElements: Codes.MissingRequiredDataDiagnostic,
  dataTransfer: Codes.DataTransferDiagnostic,
  unidentifiedDrivingRecords: Codes.UnidentifiedDrivingDiagnostic,
  other: Codes.OtherEldDiagnostic,
} satisfies Record<keyof EldDataDiagnosticFlags, string>;

export function listActiveCodes(malfunctions: EldMalfunctionFlags, diagnostics: EldDataDiagnosticFlags) {
  // Walks the table and not the flags, so the codes come out in the table's order. With only
  // timing and powerFault set, the power code stands first.
  const activeOf = <Name extends string>(codes: Record<Name, string>, flags: Readonly<Record<Name, boolean>>) =>
    (Object.keys(codes) as Name[]).filter((name) => flags[name]).map((name) => codes[name]);
  return {
    malfunctionCodes: activeOf(malfunctionCodes, malfunctions),
    diagnosticCodes: activeOf(diagnosticCodes, diagnostics),
  };
}

/** Those of the last report, and what has been downloaded of the last day since. */
export function withDownloadedFaults(
  events: readonly CanadaHosReportMalfunctionEvent[],
  { id: driverId, hosMalfunctionsAndDiagnosticsList: downloaded }: DownloadedMalfunctions,
  vehicles: readonly NonNullable<CanadaHosReportMalfunctionEvent['vehicle']>[],
): readonly CanadaHosReportMalfunctionEvent[] {
  // Downloaded faults carry miles and a bare vehicle id, so the distance is converted to metres
  // and the name looked up. The name stays undefined for a vehicle not in the list.
  const later = downloaded.map((fault) => ({
    timeMs: fault.baseELDEvent.timeMs,
    eventCode: fault.eventCode,
    malfunctionDiagnosticCode: fault.malfunctionDiagnosticCode,
    driverId,
    vehicle: { id: fault.vehicleId, name: vehicles.find(({ id }) => id === fault.vehicleId)?.name },
    recordStatus: EventRecordStatus.Active,
    recordOrigin: EventRecordOrigin.ELD,
    totalVehicleMeters: fault.totalVehicleMiles * METERS_PER_MILE,
    totalEngineHours: fault.totalEngineHours,
  }));
  // A fault found in both lists has the same time, event code and fault code, and so appears once.
  // The ascending order matters to isPositioningAtFault, which takes the last match.
  return uniqueBy([...events, ...later], ({ timeMs, eventCode, malfunctionDiagnosticCode }) =>
    [timeMs, eventCode, malfunctionDiagnosticCode].join(),
  ).sort((a, b) => a.timeMs - b.timeMs);
}
