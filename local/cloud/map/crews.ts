/** The drivers in a vehicle, and the trailers that it pulls. */
import type { Driver } from '../demo/drivers.ts';
import { drivers } from '../demo/drivers.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { trackedTrailersOf, vehicles } from '../demo/vehicles.ts';
import { trailerSessions } from '../equipment/trailer_sessions.ts';
import { trailers } from '../equipment/trailers.ts';
import { isOpenAt } from '../hours/log_lookups.ts';
import { sessionsOfVehicle } from '../hours/vehicle_sessions.ts';

/**
 * Of several open sessions that aren't a passenger's, the last in the list wins. Undefined comes
 * back for anything but a vehicle, for one that nobody drives at `atMs`, and for a driver whom
 * `drivers.find` doesn't know.
 */
export function driverOf({ id, kind }: Vehicle, atMs: number): Driver | undefined {
  if (kind !== 'vehicle') return undefined;
  const session = sessionsOfVehicle(id).findLast((session) => !session.isPassenger && isOpenAt(session, atMs));
  return session && drivers.find(session.driverId);
}

export function codriversOf({ id }: Vehicle, atMs: number): readonly Driver[] {
  return sessionsOfVehicle(id)
    .filter((session) => session.isPassenger && isOpenAt(session, atMs))
    .map(({ driverId }) => drivers.get(driverId));
}

export function tractorOf({ tractorId }: Vehicle): Vehicle | undefined {
  return tractorId === undefined ? undefined : vehicles.find(tractorId);
}

/** The trailers with a tracker, and those that the vehicle's driver had chosen on his phone. */
export function trailersPulledBy(vehicle: Vehicle, atMs: number): readonly { readonly name: string }[] {
  const driverId = driverOf(vehicle, atMs)?.id;
  // A choice belongs to the driver and not to the vehicle, so it follows him to whichever vehicle
  // he drives at `atMs`. The trailers with a tracker are asked for without an instant.
  const chosen = trailerSessions.all().filter((session) => session.driverId === driverId && isOpenAt(session, atMs));
  return [...trackedTrailersOf(vehicle), ...chosen.map(({ trailerId }) => trailers.recall(trailerId))];
}
