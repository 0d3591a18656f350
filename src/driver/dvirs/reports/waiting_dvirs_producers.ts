/** Lays a signed report over the lists until a download holds it. */

import { ownEntry } from '#core/values/own_keys.ts';
import { SafetyStatus } from '#driver/dvirs/model/dvir_constants.ts';
import type {
  DvirDefectInput,
  DvirDefectRecord,
  DvirInput,
  DvirRecord,
  DvirSubmission,
  DvirTargetResult,
  DvirTrailerResult,
  DvirVariablesWithMetadata,
} from '#driver/dvirs/model/dvir_report_types.ts';
import { includesVehicle } from '#driver/dvirs/model/dvir_rules.ts';
import type { DriverDvirsState, DvirLists } from '#driver/dvirs/reports/driver_dvirs_state.ts';
import { blankDvirDefectRecord, blankDvirRecord } from '#driver/dvirs/reports/dvir_records.ts';

/**
 * Returns new lists with the submission's reports added to the device's list or to that of the
 * named trailer, and leaves the given state as it was. Laying the same submission over the result
 * again adds nothing.
 */
export function withWaitingDvirs(
  state: DriverDvirsState,
  { variablesWithMetadata, target }: DvirSubmission,
): DvirLists {
  const lists = state ?? { device: null, organization: null };
  const { instanceId: id, instanceName: name } = target;
  const addTo = <Result extends DvirTargetResult>(result: Result): Result => {
    // A report is known by its createdAtMs, which makeWaitingRecord copies unchanged. If 500 is
    // listed and 500 and 700 were sent, only 700 is missing.
    const missing = variablesWithMetadata.variables.dvirs.filter(
      (sent) => !result.dvirs.some(({ createdAtMs }) => createdAtMs === sent.createdAtMs),
    );
    // Only missing reports take defects away. Once a report is in the list, the list's own defects
    // stand.
    const resolvedIds = new Set(missing.flatMap(({ resolvedDefectIds }) => resolvedDefectIds));
    // A result without defects doesn't gain the field. Waiting records go to the end, so position
    // says nothing about the time of signing.
    return {
      ...result,
      ...(result.defects && { defects: result.defects.filter(({ id }) => !resolvedIds.has(id)) }),
      dvirs: [...result.dvirs, ...missing.map((sent) => makeWaitingRecord(sent, variablesWithMetadata))],
    };
  };
  // Also where the list is another vehicle's: each report names its own, and is shown under that one alone.
  if (includesVehicle(target)) return { ...lists, device: addTo(lists.device ?? { id, dvirs: [], unsafeDvirs: [] }) };

  const organization = lists.organization ?? { id: variablesWithMetadata.variables.orgId, trailers: [] };
  // Trailers are matched by name, not by id. An unknown one is appended with empty lists, which
  // addTo then fills in the same way as for a known one.
  const trailers = organization.trailers.some((trailer) => trailer.name === name)
    ? organization.trailers.map((trailer) => (trailer.name === name ? addTo(trailer) : trailer))
    : [...organization.trailers, addTo<DvirTrailerResult>({ id, name, dvirs: [], unsafeDvirs: [], defects: [] })];
  return { ...lists, organization: { ...organization, trailers } };
}

/** The backend lists as many newer ones as it was asked for: no download will take the place of the waiting copy. */
export function isBeyondList(
  { device, organization }: DvirLists,
  { variablesWithMetadata, target }: DvirSubmission,
  limit: number,
): boolean {
  const result = includesVehicle(target)
    ? device
    : organization?.trailers.find(({ name }) => name === target.instanceName);
  // Entries with id 0 don't count towards the limit. makeWaitingRecord sets no id, so a waiting
  // copy keeps the blank record's.
  const listed = (result?.dvirs ?? []).filter(({ id }) => id !== 0);
  // With a limit of 2 and reports signed at 300 and 400, one signed at 300 or earlier is beyond
  // the list, one signed at 350 isn't. A list shorter than the limit still has room, so the answer
  // is false.
  return (
    listed.length >= limit &&
    variablesWithMetadata.variables.dvirs.every((sent) =>
      listed.every(({ logAtMs }) => logAtMs >= sent.authorSignedAtMs),
    )
  );
}

/**
 * Gives a sent report the shape of a listed one. Fields not set here stay as in the blank record,
 * and empty texts become null.
 */
function makeWaitingRecord(
  sent: DvirInput,
  { variables, driverName, defectTypes }: DvirVariablesWithMetadata,
): DvirRecord {
  // The type is spread in only when given, since undefined would overwrite the blank record's
  // value. A type uuid that isn't in defectTypes yields null.
  const makeDefect = (defect: DvirDefectInput, vehicleId: number): DvirDefectRecord => ({
    ...blankDvirDefectRecord,
    ...(defect.defectType !== undefined && { defectType: defect.defectType }),
    dvirDefectType: ownEntry(defectTypes, defect.defectTypeUuid) ?? null,
    comment: defect.comment,
    defectPhotos: defect.photos,
    vehicleId,
  });
  return {
    ...blankDvirRecord,
    orgId: variables.orgId,
    vehicleId: sent.vehicleId,
    trailerName: sent.trailerName,
    authorDriverId: sent.authorDriverId,
    authorDriver: { name: driverName },
    logAtMs: sent.authorSignedAtMs,
    createdAtMs: sent.createdAtMs,
    inspectionType: sent.inspectionType,
    odometerMeters: sent.odometerMeters,
    vin: sent.vin || null,
    licensePlate: sent.licensePlate || null,
    address: sent.address || null,
    dvirTemplateUuid: sent.dvirTemplateUuid || null,
    dvirTemplateVersion: sent.dvirTemplateVersion || null,
    defectsNeedCorrection: sent.defectsNeedCorrection,
    safetyStatus: sent.defectsNeedCorrection ? SafetyStatus.Unsafe : SafetyStatus.Safe,
    vehicleDefects: sent.vehicleDefects.map((defect) => makeDefect(defect, sent.vehicleId)),
    trailerDefects: sent.trailerDefects.map((defect) => makeDefect(defect, 0)),
    walkaroundPhotos: sent.walkaroundPhotos.map((photo) => ({ ...photo, createdAtMs: String(photo.createdAtMs) })),
  };
}
