/** Reads the lists of reports, from the backend or from the disk. One damaged record costs only itself. */

import { DvirInspectionType } from '#driver/dvirs/model/dvir_constants.ts';
import { DvirDefectResolutionStatuses } from '#driver/dvirs/model/dvir_defect_constants.ts';
import type {
  DvirDefectRecord,
  DvirRecord,
  DvirTargetResult,
  DvirTrailerResult,
  DvirVehicleResult,
} from '#driver/dvirs/model/dvir_report_types.ts';
import type { DvirDefectType } from '#driver/dvirs/model/dvir_template_types.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isOneOf,
  isRecord,
  isText,
  readBy,
  restoreFields,
  restoreList,
  restoreValue,
} from '#frame/persistence/restored_values.ts';

export const blankDvirRecord: DvirRecord = {
  id: 0,
  orgId: 0,
  vehicleId: 0,
  trailerId: 0,
  trailerName: '',
  authorDriverId: 0,
  authorDriver: null,
  authorUser: null,
  logAtMs: 0,
  createdAtMs: 0,
  inspectionType: DvirInspectionType.untyped,
  odometerMeters: 0,
  vin: null,
  licensePlate: null,
  address: null,
  dvirTemplateUuid: null,
  dvirTemplateVersion: null,
  vehicleDefects: [],
  trailerDefects: [],
  defectsNeedCorrection: false,
  defectsCorrected: false,
  defectsIgnored: false,
  mechanicNotes: '',
  nextSafeDvirId: 0,
  nextSafeDvirSignedAtMs: 0,
  nextSafeDvirDriver: null,
  nextSafeDvirUser: null,
  nextDriverDvirId: 0,
  nextDriverSignedAtMs: 0,
  nextDriver: null,
  walkaroundPhotos: [],
};

export const blankDvirDefectRecord: DvirDefectRecord = {
  id: 0,
  dvirDefectType: null,
  comment: '',
  defectPhotos: [],
  vehicleId: 0,
  trailerId: 0,
  resolved: false,
  resolutionStatus: DvirDefectResolutionStatuses.UNRESOLVED,
};

export function readVehicleResult(value: unknown): DvirVehicleResult | null {
  return isRecord(value) ? { ...readTargetResult(value), ...(isFiniteNumber(value.id) && { id: value.id }) } : null;
}

export function readTrailerDvirLists(value: unknown): { id: number; trailers: readonly DvirTrailerResult[] } | null {
  if (!isRecord(value)) return null;
  const trailers = restoreList(value.trailers, isNamed).map((trailer) => ({
    ...readTargetResult(trailer),
    id: restoreValue(trailer.id, isFiniteNumber, 0),
    name: trailer.name,
  }));
  return { id: restoreValue(value.id, isFiniteNumber, 0), trailers };
}

function readTargetResult({ dvirs, unsafeDvirs, defects }: StoredRecord): DvirTargetResult {
  return {
    dvirs: restoreList(dvirs, hasId).map(readReport),
    unsafeDvirs: restoreList(unsafeDvirs, isRecord),
    ...(Array.isArray(defects) && { defects: readDefects(defects) }),
  };
}

function readReport(record: StoredRecord): DvirRecord {
  return restoreFields(blankDvirRecord, record, {
    id: isFiniteNumber,
    orgId: isFiniteNumber,
    vehicleId: isFiniteNumber,
    trailerId: isFiniteNumber,
    trailerName: isText,
    authorDriverId: isFiniteNumber,
    authorDriver: isNamed,
    authorUser: hasEmail,
    logAtMs: isFiniteNumber,
    createdAtMs: isFiniteNumber,
    inspectionType: isOneOf(Object.values(DvirInspectionType)),
    odometerMeters: isFiniteNumber,
    vin: isText,
    licensePlate: isText,
    address: isText,
    dvirTemplateUuid: isText,
    dvirTemplateVersion: isFiniteNumber,
    defectsNeedCorrection: isFlag,
    defectsCorrected: isFlag,
    defectsIgnored: isFlag,
    safetyStatus: isFiniteNumber,
    mechanicNotes: isText,
    nextSafeDvirId: isFiniteNumber,
    nextSafeDvirSignedAtMs: isFiniteNumber,
    nextSafeDvirDriver: isNamed,
    nextSafeDvirUser: hasEmail,
    nextDriverDvirId: isFiniteNumber,
    nextDriverSignedAtMs: isFiniteNumber,
    nextDriver: isNamed,
    vehicleDefects: readBy(readDefects),
    trailerDefects: readBy(readDefects),
    walkaroundPhotos: readBy((photos) =>
      restoreList(photos, hasUuid).map(({ uuid, name, createdAtMs }) => ({
        uuid,
        name: restoreValue(name, isText, ''),
        createdAtMs: restoreValue(createdAtMs, isText, '0'),
      })),
    ),
  });
}

function readDefects(value: unknown): readonly DvirDefectRecord[] {
  return restoreList(value, hasId).map((record) =>
    restoreFields(blankDvirDefectRecord, record, {
      id: isFiniteNumber,
      defectType: isFiniteNumber,
      dvirDefectType: isDefectType,
      comment: isText,
      vehicleId: isFiniteNumber,
      trailerId: isFiniteNumber,
      resolved: isFlag,
      resolutionStatus: isOneOf(Object.values(DvirDefectResolutionStatuses)),
      defectPhotos: readBy((photos) =>
        restoreList(photos, hasUuid).map(({ uuid, createdAtMs }) => ({
          uuid,
          createdAtMs: restoreValue(createdAtMs, isFiniteNumber, 0),
        })),
      ),
    }),
  );
}

function hasId(value: unknown): value is StoredRecord {
  return isRecord(value) && isFiniteNumber(value.id);
}

function hasUuid(value: unknown): value is StoredRecord & { readonly uuid: string } {
  return isRecord(value) && isText(value.uuid);
}

function isNamed(value: unknown): value is StoredRecord & { readonly name: string } {
  return isRecord(value) && isText(value.name);
}

function hasEmail(value: unknown): value is { readonly email: string } {
  return isRecord(value) && isText(value.email);
}

function isDefectType(value: unknown): value is DvirDefectType {
  return hasUuid(value) && isText(value.label) && isFiniteNumber(value.section);
}
