/** Samples for the gallery. */

import { DvirInspectionType, DvirSafetyResolutionStatus, DvirTargetType } from '#driver/dvirs/model/dvir_constants.ts';
import type { AnnotatedDvirDefect, DvirChecklistItem, DvirTarget } from '#driver/dvirs/model/dvir_form_types.ts';
import type { DvirDefectRecord, DvirListEntry } from '#driver/dvirs/model/dvir_report_types.ts';
import { blankDvirDefectRecord, blankDvirRecord } from '#driver/dvirs/reports/dvir_records.ts';

export const mockDvirTarget: DvirTarget = { type: DvirTargetType.vehicle, instanceId: 1, instanceName: 'Truck 17' };
export const mockDvirTrailerTarget: DvirTarget = { type: DvirTargetType.trailer, instanceId: 2, instanceName: 'T100' };

/**
 * Written by hand, but equal to what `describeDefectKey` makes of the key '18' without a template:
 * catalogue number 18, section 0.
 */
export const mockDvirChecklistItem: DvirChecklistItem = {
  key: '18',
  label: 'Lights',
  section: 0,
  translationId: 'dvir-defect-Lights',
};

export const mockAnnotatedDvirDefect: AnnotatedDvirDefect = {
  ...mockDvirChecklistItem,
  hasDefect: true,
  comment: 'Left low beam is out',
  photos: [],
};

/**
 * The blank record comes first so that the fields below it win. Its type, 18, has to agree with
 * the key of the checklist item above.
 */
export const mockDvirDefectRecord: DvirDefectRecord = {
  ...blankDvirDefectRecord,
  id: 1,
  defectType: 18,
  comment: 'Left low beam is out',
};

/**
 * Signed 600,000 ms, or ten minutes, after the form was started, at 500,000 km. The resolution and
 * the annotated defects are set by hand, so they do not follow a change of the record's flags or
 * defects. `photos` is added because a listed defect needs it and the record has `defectPhotos`.
 */
export const mockDvirListEntry: DvirListEntry = {
  ...blankDvirRecord,
  id: 1,
  vehicleId: 1,
  authorDriver: { name: 'Maria Lopez' },
  logAtMs: 1_700_000_600_000,
  createdAtMs: 1_700_000_000_000,
  inspectionType: DvirInspectionType.preTrip,
  odometerMeters: 500_000_000,
  licensePlate: 'KV 017',
  vehicleDefects: [mockDvirDefectRecord],
  label: 'Truck 17',
  vehicleName: 'Truck 17',
  isUploading: false,
  hasCaSignatureRow: false,
  safetyResolution: DvirSafetyResolutionStatus.unsafe,
  annotatedVehicleDefects: [{ ...mockDvirDefectRecord, ...mockDvirChecklistItem, photos: [] }],
  annotatedTrailerDefects: [],
};
