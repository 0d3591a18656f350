/** What the workshop does with the drivers' inspection reports. */

import { listInspections } from '../cloud/inspections/inspection_lists.ts';
import type { InspectionTarget } from '../cloud/inspections/inspection_records.ts';
import { inspections } from '../cloud/inspections/inspection_records.ts';

export const inspectionLevers = {
  /** Of a vehicle or of a trailer, the newest first. */
  readInspections: ({ vehicleId = 0, trailerId = 0 }: Partial<InspectionTarget>) =>
    listInspections({ vehicleId, trailerId }),
  writeMechanicNotes({ id, mechanicNotes }: { id: number; mechanicNotes: string }) {
    inspections.change(id, { mechanicNotes });
  },
};
