/** What the office does about a driver's vehicle, trailers and load, and sees of them. */

import { vehicles } from '../cloud/demo/vehicles.ts';
import type { AssignedEquipment } from '../cloud/equipment/carrier_assignments.ts';
import { assignEquipment, assignmentOf, withdrawAssignment } from '../cloud/equipment/carrier_assignments.ts';
import { trailerSessions } from '../cloud/equipment/trailer_sessions.ts';
import { trailers } from '../cloud/equipment/trailers.ts';
import type { VehiclePapers } from '../cloud/equipment/vehicle_papers.ts';
import { amendPapers, odometerOf } from '../cloud/equipment/vehicle_papers.ts';
import { pinVehicle } from '../cloud/equipment/vehicle_pins.ts';
import { endSessionAt } from '../cloud/hours/sign_outs.ts';
import { openSessionOf } from '../cloud/hours/vehicle_sessions.ts';
import { worldNowMs } from '../world_clock.ts';

interface OfDriver {
  readonly driverId: number;
}

/**
 * Levers that depend on time pass the world's clock along, so that they agree with a clock that
 * has been moved.
 */
export const equipmentLevers = {
  // Fields that the caller leaves out stay absent from `equipment`; they are not filled in with
  // zero or undefined here.
  assignEquipment: ({ driverId, ...equipment }: OfDriver & Partial<AssignedEquipment>) =>
    assignEquipment(driverId, equipment),
  withdrawAssignment: ({ driverId }: OfDriver) => withdrawAssignment(driverId),
  /** Vehicle 0 takes the pin away. */
  pinVehicle: ({ driverId, vehicleId }: OfDriver & { vehicleId: number }) => pinVehicle(driverId, vehicleId),
  /** The driver's phone tells him that he has lost the vehicle. */
  removeFromVehicle: ({ driverId }: OfDriver) => endSessionAt(driverId, worldNowMs()),
  amendVehiclePapers: ({ vehicleId, papers }: { vehicleId: number; papers: Partial<VehiclePapers> }) =>
    amendPapers(vehicleId, papers),
  readOdometer: ({ vehicleId }: { vehicleId: number }) => odometerOf(vehicles.get(vehicleId), worldNowMs()),
  // Vehicle 0 means that the driver has no open session. A trailer session is open while its
  // `endMs` is 0: of two sessions of this driver that end at 0 and at 5000, only the first gives a
  // trailer name. The names are sorted in the new list that `filter` and `map` have made, so the
  // order of the stored sessions is not disturbed.
  readEquipment: ({ driverId }: OfDriver) => ({
    vehicleId: openSessionOf(driverId)?.vehicleId ?? 0,
    trailerNames: trailerSessions
      .all()
      .filter((session) => session.driverId === driverId && session.endMs === 0)
      .map(({ trailerId }) => trailers.recall(trailerId).name)
      .sort(),
    assignment: assignmentOf(driverId),
  }),
};
