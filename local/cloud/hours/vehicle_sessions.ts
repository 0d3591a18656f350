/** The drivers' sessions in vehicles, present and past. */
import { byStart } from '#core/time/time_ranges.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { timeTogether } from '#driver/hos_state/vehicle_assignments.ts';
import { drivers, regularDriverOf } from '../demo/drivers.ts';
import { timetableSessionsOf } from '../demo/hours/timetable_hours.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { hasEverOwned, vehicles } from '../demo/vehicles.ts';
import { Refusal } from '../records.ts';
import { hoursOf, hoursOfOrganization, keepsTimetable } from './driver_hours.ts';

/** Oldest first. */
export function sessionsOfVehicle(vehicleId: number): readonly VehicleAssignment[] {
  const organizationId = vehicles.findEver(vehicleId)?.organizationId;
  if (organizationId === undefined) return [];
  const regular = regularDriverOf(vehicleId);
  return hoursOfOrganization(organizationId)
    .flatMap(({ sessions }) => sessions.filter((session) => session.vehicleId === vehicleId))
    .concat(regular && keepsTimetable(regular) ? timetableSessionsOf(regular.id, vehicleId) : [])
    .sort(byStart);
}

export function openSessionOf(driverId: number): VehicleAssignment | undefined {
  const last = hoursOf(driverId).sessions.at(-1);
  return last?.endMs ? undefined : last;
}

/** The driver's sessions, each with the others who were in the vehicle meanwhile. */
export function sessionsWithCodrivers(driverId: number): readonly VehicleAssignment[] {
  const othersByVehicle = new Map<number, readonly VehicleAssignment[]>();
  return hoursOf(driverId).sessions.map((session) => {
    const others =
      othersByVehicle.get(session.vehicleId) ??
      sessionsOfVehicle(session.vehicleId).filter((other) => other.driverId !== driverId);
    othersByVehicle.set(session.vehicleId, others);
    return {
      ...session,
      codriverRecords: others.flatMap((other) => timeTogether(session, other, drivers.get(other.driverId))),
    };
  });
}

/** Refuses a vehicle of another organization. */
export function vehicleOfDriver(driverId: number, vehicleId: number): Vehicle {
  const vehicle = vehicles.get(vehicleId);
  if (vehicle.organizationId !== drivers.get(driverId).organizationId) {
    throw new Refusal('Not a vehicle of this organization', 'unauthorized');
  }
  return vehicle;
}

/**
 * The same for what the driver has done in the vehicle in the past: it may have belonged to his organization then, or
 * he may have worked for the one that owns it.
 */
export function assertWasVehicleOfDriver(driverId: number, vehicleId: number): void {
  const { organizationId, formerOrganizationIds = [] } = drivers.get(driverId);
  const isKnown = [organizationId, ...formerOrganizationIds].some((id) => hasEverOwned(id, vehicleId));
  if (!isKnown) vehicleOfDriver(driverId, vehicleId);
}

/** Only such a vehicle's driving is recorded. */
export function isRegulated(vehicleId: number): boolean {
  const vehicle = vehicles.find(vehicleId);
  return vehicle !== undefined && !vehicle.isNoVehicleELDDevice && !vehicle.deviceSettings?.unregulatedVehicle;
}
