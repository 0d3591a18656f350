/** A month of inspections of Truck 18, two a day, and the last one of the small firm's rig. */

import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DvirInspectionType } from '#driver/dvirs/model/dvir_constants.ts';
import { DVIRDefects } from '#driver/dvirs/model/dvir_defect_constants.ts';
import { DriverMediaUploadType } from '#driver/media_uploads/media_upload_types.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import { firstStartMs } from '../../world_clock.ts';
import { papersOf } from '../equipment/vehicle_papers.ts';
import type { Inspection, InspectionDefect } from '../inspections/inspection_records.ts';
import type { MediaUpload } from '../storage/media_uploads.ts';
import { makeDemoUpload } from './demo_pictures.ts';
import { demoDrivers } from './drivers.ts';
import { haulage } from './organizations.ts';
import { demoVehicles, vehicles } from './vehicles.ts';

/**
 * Ids count down from this number, so the newest report gets 60 and the oldest 1. The rig's report
 * takes the next number, 61.
 */
const REPORT_COUNT = 60;
const METERS_BETWEEN_REPORTS = 300_000;

/**
 * The `uuid` joins a defect's photo to its upload, so both lamp pictures need their own although
 * they share a file. `reportsAgo` must equal the key in `makeFindings` under which the picture is
 * used, or the photo's time would not match its report.
 */
const pictures = {
  tire: { uuid: '5d0f6a52-7c1e-4b8a-9e31-000000000001', file: 'worn_tire.jpg', reportsAgo: 1 },
  lamp: { uuid: '5d0f6a52-7c1e-4b8a-9e31-000000000002', file: 'broken_lamp.jpg', reportsAgo: 1 },
  formerLamp: { uuid: '5d0f6a52-7c1e-4b8a-9e31-000000000003', file: 'broken_lamp.jpg', reportsAgo: 4 },
} as const;

/**
 * Reports lie twelve hours apart, the newest nine hours back, plus 0 to 49 minutes so that they
 * look less regular. For 4 that is 57 hours back plus 68 % 50 = 18 minutes, so 56:42 before the
 * full hour. The minutes stay far below twelve hours, so a higher `reportsAgo` is always earlier.
 */
function signedAtMs(reportsAgo: number): number {
  const firstHourMs = Math.floor(firstStartMs() / MILLISECONDS_IN_HOUR) * MILLISECONDS_IN_HOUR;
  return firstHourMs - (reportsAgo * 12 + 9) * MILLISECONDS_IN_HOUR + ((reportsAgo * 17) % 50) * MILLISECONDS_IN_MINUTE;
}

function startedAtMs(reportsAgo: number): number {
  return signedAtMs(reportsAgo) - 12 * MILLISECONDS_IN_MINUTE;
}

/**
 * The photo's time comes from the picture's own `reportsAgo`, not from the report that holds the
 * defect.
 */
function makeDefect(id: number, defectType: number, comment: string, picture: keyof typeof pictures): InspectionDefect {
  const { uuid, reportsAgo } = pictures[picture];
  return {
    id,
    defectType,
    dvirDefectType: null,
    comment,
    defectPhotos: [{ uuid, createdAtMs: startedAtMs(reportsAgo) }],
  };
}

/** By how many reports have come since. All others are Tom's, and found nothing. */
function makeFindings(): Readonly<Record<number, Partial<Inspection>>> {
  // Each entry is spread over a finished report and replaces whole fields. The smashed lamp of
  // report 4 counts as resolved at the moment report 3 is signed.
  return {
    4: {
      defectsNeedCorrection: true,
      vehicleDefects: [
        {
          ...makeDefect(1, DVIRDefects.LIGHTS, 'Left tail lamp is smashed', 'formerLamp'),
          resolvedAtMs: signedAtMs(3),
        },
      ],
      mechanicNotes: 'Replaced the lamp and its seal. The wiring is sound.',
    },
    3: { authorDriverId: demoDrivers.noah },
    1: {
      vehicleDefects: [
        makeDefect(2, DVIRDefects.LIGHTS, 'Right tail lamp has a cracked lens, still works', 'lamp'),
        makeDefect(3, DVIRDefects.TIRES, 'Left steer tire wears on the outer edge', 'tire'),
      ],
    },
  };
}

function makeReport(id: number, vehicleId: number, authorDriverId: number, reportsAgo: number): Inspection {
  const vehicle = vehicles.get(vehicleId);
  // One reading, at the first start, serves all reports; each takes 300,000 m off per step. From
  // 1,000,000 m, report 2 shows 100,000, and report 3 would fall below zero and shows 0.
  const { odometerMeters } = vehicleReadingAt(vehicleId, firstStartMs());
  return {
    id,
    orgId: vehicle.organizationId,
    vehicleId,
    trailerId: 0,
    trailerName: '',
    authorDriverId,
    authorSignedAtMs: signedAtMs(reportsAgo),
    createdAtMs: startedAtMs(reportsAgo),
    inspectionType: reportsAgo % 2 === 0 ? DvirInspectionType.preTrip : DvirInspectionType.postTrip,
    odometerMeters: Math.max(0, Math.round(odometerMeters) - (reportsAgo + 1) * METERS_BETWEEN_REPORTS),
    vin: vehicle.vin,
    licensePlate: papersOf(vehicle).licensePlate,
    address: vehicle.organizationId === haulage ? 'Joliet, IL' : 'Bend, OR',
    dvirTemplateUuid: null,
    dvirTemplateVersion: null,
    defectsNeedCorrection: false,
    vehicleDefects: [],
    trailerDefects: [],
    walkaroundPhotos: [],
    mechanicNotes: '',
  };
}

export function makeDemoInspections(): readonly Inspection[] {
  const findings = makeFindings();
  // Newest first. The findings must be spread last to win over the blank defaults; where there is
  // no entry, spreading undefined changes nothing.
  const ofTruck18 = Array.from({ length: REPORT_COUNT }, (_, reportsAgo) => ({
    ...makeReport(REPORT_COUNT - reportsAgo, demoVehicles.truck18, demoDrivers.tom, reportsAgo),
    ...findings[reportsAgo],
  }));
  return [
    ...ofTruck18,
    { ...makeReport(REPORT_COUNT + 1, demoVehicles.pine1, demoDrivers.sam, 1), trailerName: 'Log trailer' },
  ];
}

export function makeDemoInspectionMedia(): readonly MediaUpload[] {
  // Times come from `startedAtMs`, as in `makeDefect`, so an upload and its photo agree to the
  // millisecond.
  return Object.values(pictures).map(({ uuid, file, reportsAgo }) =>
    makeDemoUpload(file, {
      id: uuid,
      orgId: haulage,
      driverId: demoDrivers.tom,
      type: DriverMediaUploadType.DVIR,
      createdAtMs: startedAtMs(reportsAgo),
    }),
  );
}
