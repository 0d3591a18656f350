/**
 * Questions to a driver's list of sessions, which is in the order of their starts. "Current" reads the synced clock.
 */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import type { CodriverRecord, VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { UNASSIGNED_VEHICLE_ID } from '#driver/hos_state/driver_hos_eld_types.ts';

type Assignments = readonly VehicleAssignment[] | null | undefined;
type AssignmentsByDriverId = Readonly<Record<number, readonly VehicleAssignment[]>> | null | undefined;

/** An end of 0 is no end. */
export function assignmentCovers({ startMs, endMs }: VehicleAssignment, timeMs: number): boolean {
  return startMs <= timeMs && (!endMs || timeMs < endMs);
}

/** Asks no clock: a session that the backend dates a moment ahead of the phone counts already. */
export function getDriverCurrentVehicleIdFromAssignments(assignments: Assignments): number {
  const last = assignments?.at(-1);
  return last && !last.endMs ? last.vehicleId : UNASSIGNED_VEHICLE_ID;
}

export function getDriverVehicleAssignmentsByDriverId(
  vehicleAssignments: AssignmentsByDriverId,
  driverId: number | null | undefined,
): readonly VehicleAssignment[] | undefined {
  return vehicleAssignments && driverId != null ? vehicleAssignments[driverId] : EMPTY_ARRAY;
}

/** The latest, where several cover the time. */
export function getDriverVehicleAssignmentAtTime(
  assignments: Assignments,
  timeMs = now(),
): VehicleAssignment | undefined {
  return assignments?.findLast((assignment) => assignmentCovers(assignment, timeMs));
}

/** Whether the vehicle was driven by somebody whose sessions the phone knows. */
export function wasDrivenAt(
  vehicleAssignments: AssignmentsByDriverId,
  vehicleId: number | undefined,
  timeMs: number,
): boolean {
  return Object.values(vehicleAssignments ?? {})
    .flat()
    .some((held) => held.vehicleId === vehicleId && !held.isPassenger && assignmentCovers(held, timeMs));
}

export function getCurrentVehicleAssignmentSessionUuidByDriverId(
  vehicleAssignments: AssignmentsByDriverId,
  driverId: number | null | undefined,
): string | undefined {
  return getDriverVehicleAssignmentAtTime(getDriverVehicleAssignmentsByDriverId(vehicleAssignments, driverId))
    ?.sessionUuid;
}

/** Undefined for a passenger. */
export function getDriverCurrentDriverVehicleAssignment(assignments: Assignments): VehicleAssignment | undefined {
  const current = getDriverVehicleAssignmentAtTime(assignments);
  return current?.isPassenger ? undefined : current;
}

export function getDriverCurrentVehicleAssignmentPassengerIds(assignments: Assignments): number[] {
  const nowMs = now();
  return (assignments ?? [])
    .filter((assignment) => assignment.isPassenger && assignmentCovers(assignment, nowMs))
    .map(({ driverId }) => driverId);
}

type Person = Pick<CodriverRecord, 'name' | 'username'> & { readonly id: number };

/** Somebody else who is signed in on this phone, with his sessions. */
export type TeamMember = Person & { readonly sessions: readonly VehicleAssignment[] };

/** What the driver's session says of the other's time in the same vehicle. An end of 0 is no end. */
export function timeTogether(own: VehicleAssignment, other: VehicleAssignment, person: Person): CodriverRecord[] {
  const startMs = Math.max(own.startMs, other.startMs);
  const endMs = Math.min(own.endMs || Infinity, other.endMs || Infinity);
  if (own.vehicleId !== other.vehicleId || startMs >= endMs) return [];
  const { id, name, username } = person;
  return [{ codriverId: id, name, username, startMs, endMs: endMs === Infinity ? 0 : endMs }];
}

/**
 * A team may have changed trucks, or one of them left, since the records were downloaded: their sessions know it at
 * once.
 */
export function withTeamOnPhone(
  records: readonly CodriverRecord[],
  sessions: readonly VehicleAssignment[],
  team: readonly TeamMember[],
): readonly CodriverRecord[] {
  if (team.length === 0) return records;
  return [
    ...records.filter(({ codriverId }) => !team.some(({ id }) => id === codriverId)),
    ...sessions.flatMap((own) =>
      team.flatMap((member) => member.sessions.flatMap((other) => timeTogether(own, other, member))),
    ),
  ];
}
