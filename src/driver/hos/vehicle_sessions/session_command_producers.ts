/**
 * Between the slice and the engine's sessions: the slice as the engine reads it, and the engine's commands applied to
 * it.
 */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { newELD } from '#driver/eld_engine/eld_engine_facade.ts';
import { withDriverLogs, withDriverState, withLogInserted } from '#driver/hos/download/driver_state_producers.ts';
import { statusAt } from '#driver/hos/logs/logs_in_force.ts';
import { statusInNextVehicle } from '#driver/hos/vehicle_sessions/carried_status_producers.ts';
import { withDrivingEndedAfterSession } from '#driver/hos/vehicle_sessions/driving_end_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { assignmentCovers, getDriverVehicleAssignmentAtTime } from '#driver/hos_state/vehicle_assignments.ts';
import type { EldAssignmentCommand, EldAssignmentRecord, EldHandle } from '#eld_recording/vehicle_session_types.ts';
import { SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';

export function mapStateToELD(
  state: DriverHosEldState,
  orgId: number,
  vehicleId: number,
  timeMs: number,
): EldHandle | null {
  const present = Object.values(state.vehicleAssignments)
    .flatMap((assignments) => getDriverVehicleAssignmentAtTime(assignments, timeMs) ?? [])
    .filter((assignment) => assignment.vehicleId === vehicleId)
    .map(toEldAssignmentRecord);
  return newELD(
    orgId,
    vehicleId,
    timeMs,
    present.filter(({ IsPassenger }) => !IsPassenger),
    present.filter(({ IsPassenger }) => IsPassenger),
  );
}

function toEldAssignmentRecord(assignment: VehicleAssignment): EldAssignmentRecord {
  return {
    ID: 0,
    OrgID: assignment.orgId,
    VehicleID: assignment.vehicleId,
    DriverID: assignment.driverId,
    StartMs: assignment.startMs,
    EndMs: assignment.endMs || null,
    IsPassenger: assignment.isPassenger,
    SessionUUID: assignment.sessionUuid,
  };
}

export function produceStateFromCommands(
  state: DriverHosEldState,
  commands: readonly EldAssignmentCommand[],
): DriverHosEldState {
  const changed = commands.reduce((current, command) => {
    switch (command.CommandType) {
      case 'CreateSession':
        return withSessionCreated(current, command.Session);
      case 'EndSessionAt':
        return withSessionEnded(current, command.Session, command.EndAtMs);
      default:
        return current;
    }
  }, state);
  return endsSinceThen(state, changed).reduce(withDrivingEnded, changed);
}

/**
 * At any instant a driver is in at most one vehicle, and a vehicle has at most one driver at the wheel. A session may
 * have begun without a network: it can come after those that followed it, and ends where the first of them begins.
 */
function withSessionCreated(state: DriverHosEldState, session: EldAssignmentRecord): DriverHosEldState {
  const { OrgID: orgId, DriverID: driverId, VehicleID: vehicleId, StartMs: startMs } = session;
  const created = { driverId, vehicleId, startMs, isPassenger: session.IsPassenger };
  const all = Object.values(state.vehicleAssignments).flat();
  const excluded = all.filter((held) => excludeEachOther(held, created, all, state));
  const nextStartMs = Math.min(...excluded.map((held) => held.startMs).filter((ms) => ms > startMs));
  const alone = excluded.reduce(
    (current, held) => withSessionEnded(current, toEldAssignmentRecord(held), startMs),
    state,
  );
  const logged = withDriverLogs(alone, driverId, (logs) =>
    withLogInserted(logs, startMs, (before) => ({
      orgId,
      groupId: state.groupId,
      driverId,
      vehicleId,
      logAtMs: startMs,
      dutyStatus: statusInNextVehicle(before),
      logType: LOG_TYPE.EXPLICIT_VEHICLE_SIGN_IN,
    })),
  );
  const endMs = Math.min(session.EndMs || Infinity, nextStartMs);
  const assignment: VehicleAssignment = {
    ...created,
    orgId,
    endMs: endMs === Infinity ? undefined : endMs,
    sessionUuid: session.SessionUUID,
    codriverRecords: [],
  };
  const assignments = [...(alone.vehicleAssignments[driverId] ?? []), assignment].sort((a, b) => a.startMs - b.startMs);
  return withAssignments(logged, driverId, assignments);
}

type Seat = Pick<VehicleAssignment, 'driverId' | 'vehicleId' | 'startMs' | 'isPassenger'>;

/**
 * Passengers who haven't left stay with the next driver if he takes the wheel within this time. One who is asleep in
 * the berth does at any time.
 */
const RELIEVED_WITHIN_MS = MILLISECONDS_IN_HOUR;

function excludeEachOther(
  held: Seat,
  created: Seat,
  all: readonly VehicleAssignment[],
  { stateByDriverId }: DriverHosEldState,
): boolean {
  if (held.driverId === created.driverId) return true;
  if (held.vehicleId !== created.vehicleId) return false;
  if (!held.isPassenger && !created.isPassenger) return true;
  const [earlier, later] = held.startMs < created.startMs ? [held, created] : [created, held];
  if (!earlier.isPassenger || earlier.startMs === later.startMs) return false;
  const isAsleep = statusAt(stateByDriverId[earlier.driverId]?.hosLogs ?? [], later.startMs) === SLEEPER_ID;
  return takesOver(later, all, isAsleep ? Infinity : RELIEVED_WITHIN_MS);
}

/**
 * Whether a new driver takes the vehicle over without those who were riding in it. He hasn't come with them, and they
 * would count as his team: but they have left with their driver, who is still signed in or has been gone for long.
 */
function takesOver(
  { driverId, vehicleId, startMs, isPassenger }: Seat,
  all: readonly VehicleAssignment[],
  relievedWithinMs: number,
): boolean {
  const earlier = all
    .filter((held) => held.vehicleId === vehicleId && held.startMs < startMs)
    .map((held) => ({ ...held, endMs: held.endMs || Infinity }));
  const wasAboard = earlier.some((held) => held.driverId === driverId && startMs <= held.endMs);
  const leftMs = Math.max(0, ...earlier.filter((held) => !held.isPassenger).map(({ endMs }) => endMs));
  return !isPassenger && !wasAboard && (startMs <= leftMs || startMs - leftMs > relievedWithinMs);
}

/** The end of a session only ever moves back, and never before the start. */
function withSessionEnded(state: DriverHosEldState, session: EldAssignmentRecord, endMs: number): DriverHosEldState {
  const assignments = state.vehicleAssignments[session.DriverID] ?? [];
  const index = assignments.findIndex(({ sessionUuid }) => sessionUuid === session.SessionUUID);
  const assignment = assignments[index];
  if (!assignment || !assignmentCovers(assignment, endMs)) return state;
  return withAssignments(state, session.DriverID, assignments.with(index, { ...assignment, endMs }));
}

function endsSinceThen(before: DriverHosEldState, after: DriverHosEldState): readonly VehicleAssignment[] {
  return Object.entries(after.vehicleAssignments).flatMap(([driverId, assignments]) => {
    const former = before.vehicleAssignments[Number(driverId)];
    return former === assignments ? [] : assignments.filter((held) => held.endMs && !former?.includes(held));
  });
}

/**
 * A stop is known only minutes after it: the driver may have left the vehicle, or lost it to another driver, while his
 * log still says Driving.
 */
function withDrivingEnded(state: DriverHosEldState, ended: VehicleAssignment): DriverHosEldState {
  return withDriverState(state, ended.driverId, ({ hosLogs }) => ({
    hosLogs: withDrivingEndedAfterSession(hosLogs, ended, state.groupId),
  }));
}

function withAssignments(
  state: DriverHosEldState,
  driverId: number,
  assignments: readonly VehicleAssignment[],
): DriverHosEldState {
  return { ...state, vehicleAssignments: { ...state.vehicleAssignments, [driverId]: assignments } };
}
