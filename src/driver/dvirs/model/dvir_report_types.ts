/** Signed reports: as the backend lists them, and as they are sent there. */

import type { DvirInspectionType, DvirSafetyResolutionStatus } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirDefectResolutionStatus } from '#driver/dvirs/model/dvir_defect_constants.ts';
import type { AnnotatedDvirDefect, DvirTarget } from '#driver/dvirs/model/dvir_form_types.ts';
import type { DvirDefectType } from '#driver/dvirs/model/dvir_template_types.ts';

export interface DvirPhotoReference {
  readonly uuid: string;
  readonly createdAtMs: number;
}

export interface DvirDefectRecord {
  /** 0 for every defect of a report that waits for its upload. */
  readonly id: number;
  /** A catalogue number; it says nothing where `dvirDefectType` is set. */
  readonly defectType?: number | undefined;
  readonly dvirDefectType: DvirDefectType | null;
  readonly comment: string;
  readonly defectPhotos: readonly DvirPhotoReference[];
  readonly vehicleId: number;
  readonly trailerId: number;
  readonly resolved: boolean;
  readonly resolutionStatus: DvirDefectResolutionStatus;
}

export interface DvirRecord {
  /** 0 until the backend has it. */
  readonly id: number;
  readonly orgId: number;
  /** 0 for a trailer's report. */
  readonly vehicleId: number;
  readonly trailerId: number;
  readonly trailerName: string;
  readonly authorDriverId: number;
  readonly authorDriver: { readonly name: string } | null;
  readonly authorUser: { readonly email: string } | null;
  /** When the author signed. */
  readonly logAtMs: number;
  /** When the form was started. The backend keeps it, so it tells which of its reports is one that was sent. */
  readonly createdAtMs: number;
  readonly inspectionType: DvirInspectionType;
  readonly odometerMeters: number;
  readonly vin: string | null;
  readonly licensePlate: string | null;
  readonly address: string | null;
  readonly dvirTemplateUuid: string | null;
  readonly dvirTemplateVersion: number | null;
  readonly vehicleDefects: readonly DvirDefectRecord[];
  readonly trailerDefects: readonly DvirDefectRecord[];
  /** The author declared it unsafe. */
  readonly defectsNeedCorrection: boolean;
  readonly defectsCorrected: boolean;
  readonly defectsIgnored: boolean;
  /** A `SafetyStatus`; older reports have only the three flags above. */
  readonly safetyStatus?: number | undefined;
  readonly mechanicNotes: string;
  /** The next safe report, whose author signs as the mechanic or agent. */
  readonly nextSafeDvirId: number;
  readonly nextSafeDvirSignedAtMs: number;
  readonly nextSafeDvirDriver: { readonly name: string } | null;
  readonly nextSafeDvirUser: { readonly email: string } | null;
  readonly nextDriverDvirId: number;
  readonly nextDriverSignedAtMs: number;
  readonly nextDriver: { readonly name: string } | null;
  /** The backend gives this time as a text. */
  readonly walkaroundPhotos: readonly { readonly uuid: string; readonly name: string; readonly createdAtMs: string }[];
}

export interface DvirTargetResult {
  readonly dvirs: readonly DvirRecord[];
  /** Kept as downloaded; nothing reads it. */
  readonly unsafeDvirs: readonly unknown[];
  /** What the next report offers for resolution. Absent: not downloaded yet, which is not the same as none. */
  readonly defects?: readonly DvirDefectRecord[] | undefined;
}

export interface DvirVehicleResult extends DvirTargetResult {
  /** Lists that older versions have stored lack it. */
  readonly id?: number | undefined;
}

export interface DvirTrailerResult extends DvirTargetResult {
  readonly id: number;
  readonly name: string;
}

export type ListedDvirDefect = AnnotatedDvirDefect<
  Pick<DvirDefectRecord, 'comment' | 'resolved' | 'resolutionStatus'> & {
    readonly photos: readonly DvirPhotoReference[];
  }
>;

export interface DvirListEntry extends DvirRecord {
  /** The name of its vehicle or trailer. */
  readonly label: string;
  readonly isUploading: boolean;
  readonly hasCaSignatureRow: boolean;
  readonly safetyResolution: DvirSafetyResolutionStatus;
  readonly vehicleName: string | undefined;
  readonly annotatedVehicleDefects: readonly ListedDvirDefect[];
  readonly annotatedTrailerDefects: readonly ListedDvirDefect[];
}

export interface DvirDefectInput {
  /** Absent for a template's defect. */
  readonly defectType?: number;
  /** Empty for one of the catalogue. */
  readonly defectTypeUuid: string;
  readonly comment: string;
  /** The backend's older field; always empty. */
  readonly defectPhotos: readonly string[];
  readonly photos: readonly DvirPhotoReference[];
}

export interface DvirInput {
  readonly dvirTemplateUuid: string | null;
  readonly dvirTemplateVersion: number | null;
  readonly vehicleId: number;
  readonly inspectionType: DvirInspectionType;
  readonly trailerName: string;
  readonly trailerDeviceId: number | null;
  readonly licensePlate: string;
  readonly address?: string;
  readonly vin: string | null;
  readonly odometerMeters: number;
  readonly defectsNeedCorrection: boolean;
  readonly vehicleDefects: readonly DvirDefectInput[];
  readonly trailerDefects: readonly DvirDefectInput[];
  readonly authorDriverId: number;
  readonly createdAtMs: number;
  readonly walkaroundPhotos: readonly (DvirPhotoReference & { readonly name: string })[];
  readonly authorSignedAtMs: number;
  readonly previousDefectsCorrected: boolean;
  readonly previousDefectsIgnored: boolean;
  readonly resolvedDefectIds: readonly number[];
}

/** What is sent, with what the list needs to show it meanwhile. It waits in a queue on the disk: plain JSON only. */
export interface DvirVariablesWithMetadata {
  readonly variables: { readonly orgId: number; readonly groupId: number; readonly dvirs: readonly DvirInput[] };
  readonly driverName: string;
  /** By the keys of the form's answers. */
  readonly defectTypes: Readonly<Record<string, DvirDefectType | null>>;
}

export interface DvirSubmission {
  readonly variablesWithMetadata: DvirVariablesWithMetadata;
  readonly target: DvirTarget;
  /** Of the queued change. */
  readonly uuid: string;
}
