/** What the office and the workshop do with the drivers' inspection reports. */

import { vehicles } from '../cloud/demo/vehicles.ts';
import { describeInspection, listInspections } from '../cloud/inspections/inspection_lists.ts';
import type { InspectionTarget } from '../cloud/inspections/inspection_records.ts';
import { inspections } from '../cloud/inspections/inspection_records.ts';

export type OfficeInspection = ReturnType<typeof inspectionLevers.readInspectionsByDriver>[number];

export const inspectionLevers = {
  /** The newest first. */
  readInspectionsByDriver: ({ driverId }: { driverId: number }) =>
    inspections
      .all()
      .filter(({ authorDriverId }) => authorDriverId === driverId)
      .sort((a, b) => b.authorSignedAtMs - a.authorSignedAtMs)
      .map((report) => {
        const { vehicleId, trailerName } = report;
        const vehicleName = vehicleId ? vehicles.get(vehicleId).name : '';
        return { ...describeInspection(report), targetName: [vehicleName, trailerName].filter(Boolean).join(', ') };
      }),
  /** Of a vehicle or of a trailer, the newest first. */
  readInspections: ({ vehicleId = 0, trailerId = 0 }: Partial<InspectionTarget>) =>
    listInspections({ vehicleId, trailerId }),
  writeMechanicNotes({ id, mechanicNotes }: { id: number; mechanicNotes: string }) {
    inspections.change(id, { mechanicNotes });
  },
};
