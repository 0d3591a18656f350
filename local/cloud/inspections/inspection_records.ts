import type { DvirPhotoReference } from '#driver/dvirs/model/dvir_report_types.ts';
import type { DvirDefectType } from '#driver/dvirs/model/dvir_template_types.ts';
import { makeDemoInspections } from '../demo/inspections.ts';
import { makeTable } from '../records.ts';

export interface InspectionDefect {
  readonly id: number;
  readonly defectType: number;
  /** As the template had it then. */
  readonly dvirDefectType: DvirDefectType | null;
  readonly comment: string;
  /** Their files may come later than the report. */
  readonly defectPhotos: readonly DvirPhotoReference[];
  /** The time of the signature under the report that resolved it. */
  readonly resolvedAtMs?: number;
}

/** One of the two is 0. A vehicle that is inspected with its trailer is the target of that report. */
export interface InspectionTarget {
  readonly vehicleId: number;
  readonly trailerId: number;
}

/** What its author signed. The later signatures follow from the reports after it. */
export interface Inspection extends InspectionTarget {
  readonly id: number;
  readonly orgId: number;
  readonly trailerName: string;
  readonly authorDriverId: number;
  readonly authorSignedAtMs: number;
  readonly createdAtMs: number;
  readonly inspectionType: number;
  readonly odometerMeters: number;
  readonly vin: string | null;
  readonly licensePlate: string;
  readonly address: string | null;
  readonly dvirTemplateUuid: string | null;
  readonly dvirTemplateVersion: number | null;
  readonly defectsNeedCorrection: boolean;
  readonly vehicleDefects: readonly InspectionDefect[];
  readonly trailerDefects: readonly InspectionDefect[];
  readonly walkaroundPhotos: readonly (DvirPhotoReference & { readonly name: string })[];
  readonly mechanicNotes: string;
  /** The demo's have none: they came as soon as they were signed. */
  readonly arrival?: Arrival;
}

/** When a report came, and from which phone: until then no other could show it. */
export interface Arrival {
  readonly atMs: number;
  readonly phone: string;
}

export const inspections = makeTable<Inspection>('inspection', makeDemoInspections);

/** The oldest first. */
export function inspectionsOf({ vehicleId, trailerId }: InspectionTarget): readonly Inspection[] {
  return inspections
    .all()
    .filter((report) => report.vehicleId === vehicleId && report.trailerId === trailerId)
    .sort((a, b) => a.authorSignedAtMs - b.authorSignedAtMs || a.id - b.id);
}

export function defectsOfInspection({ vehicleDefects, trailerDefects }: Inspection): readonly InspectionDefect[] {
  return [...vehicleDefects, ...trailerDefects];
}
