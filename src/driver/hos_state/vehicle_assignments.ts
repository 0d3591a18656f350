/** Questions to a driver's list of sessions, which is in the order of their starts. "Current" reads the synced clock. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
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

/** By somebody whose sessions the phone knows. */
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

/** Nothing for a passenger. */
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
