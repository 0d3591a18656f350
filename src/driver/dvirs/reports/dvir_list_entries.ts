import { describeStoredDefect } from '#driver/dvirs/model/defect_annotations.ts';
import { DvirSafetyResolutionStatus, SafetyStatusMapping } from '#driver/dvirs/model/dvir_constants.ts';
import type {
  DvirDefectRecord,
  DvirListEntry,
  DvirRecord,
  ListedDvirDefect,
} from '#driver/dvirs/model/dvir_report_types.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';

interface Viewer {
  readonly vehicle: DriverVehicle | undefined;
  readonly trailerNames: ReadonlySet<string>;
  readonly isCanadian: boolean;
}

/** The newest first. Reports of other vehicles than the driver's, and of trailers that he doesn't know, are left out. */
export function makeDvirListEntries(reports: readonly DvirRecord[], viewer: Viewer): readonly DvirListEntry[] {
  return reports
    .toSorted((a, b) => b.logAtMs - a.logAtMs)
    .flatMap((report) => {
      const label = labelOf(report, viewer);
      return label ? [makeEntry(report, label, viewer.isCanadian)] : [];
    });
}

function labelOf({ vehicleId, trailerName }: DvirRecord, { vehicle, trailerNames }: Viewer): string | undefined {
  if (vehicleId) return vehicleId === vehicle?.id ? vehicle.name : undefined;
  return trailerNames.has(trailerName) ? trailerName : undefined;
}

function makeEntry(report: DvirRecord, label: string, isCanadian: boolean): DvirListEntry {
  return {
    ...report,
    label,
    isUploading: report.id === 0,
    hasCaSignatureRow: isCanadian && Boolean(report.dvirTemplateUuid),
    safetyResolution: safetyResolutionOf(report),
    vehicleName: report.vehicleId ? label : undefined,
    annotatedVehicleDefects: report.vehicleDefects.map(listDefect),
    annotatedTrailerDefects: report.trailerDefects.map(listDefect),
  };
}

function safetyResolutionOf(report: DvirRecord): DvirSafetyResolutionStatus {
  const { safe, resolved, unsafe } = DvirSafetyResolutionStatus;
  if (report.safetyStatus !== undefined) return SafetyStatusMapping[report.safetyStatus] ?? unsafe;
  if (!report.defectsNeedCorrection) return safe;
  return report.defectsCorrected || report.defectsIgnored ? resolved : unsafe;
}

function listDefect(defect: DvirDefectRecord): ListedDvirDefect {
  const { id, comment, defectPhotos: photos, resolved, resolutionStatus } = defect;
  return { ...describeStoredDefect(defect), key: String(id), comment, photos, resolved, resolutionStatus };
}
