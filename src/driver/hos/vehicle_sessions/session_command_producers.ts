/** Between the slice and the engine's sessions: the slice as the engine reads it, and the engine's commands applied to it. */

import { newELD } from '#driver/eld_engine/eld_engine_facade.ts';
import { withDriverLogs, withLogInserted } from '#driver/hos/download/driver_state_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { assignmentCovers, getDriverVehicleAssignmentAtTime } from '#driver/hos_state/vehicle_assignments.ts';
import type { EldAssignmentCommand, EldAssignmentRecord, EldHandle } from '#eld_recording/vehicle_session_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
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
  return commands.reduce((current, command) => {
    switch (command.CommandType) {
      case 'CreateSession':
        return withSessionCreated(current, command.Session);
      case 'EndSessionAt':
        return withSessionEnded(current, command.Session, command.EndAtMs);
      default:
        return current;
    }
  }, state);
}

/** Both are moves of one vehicle, and don't go on in another session. */
export function withoutSpecialDriving(dutyStatus: DutyStatusId): DutyStatusId {
  if (dutyStatus === PERSONAL_CONVEYANCE_ID) return OFF_DUTY_ID;
  return dutyStatus === YARD_MOVE_ID ? ON_DUTY_ID : dutyStatus;
}

function withSessionCreated(state: DriverHosEldState, session: EldAssignmentRecord): DriverHosEldState {
  const { OrgID: orgId, DriverID: driverId, VehicleID: vehicleId, StartMs: startMs } = session;
  const logged = withDriverLogs(state, driverId, (logs) =>
    withLogInserted(logs, startMs, (inForce) => ({
      orgId,
      groupId: state.groupId,
      driverId,
      vehicleId,
      logAtMs: startMs,
      dutyStatus: withoutSpecialDriving(inForce),
      logType: LOG_TYPE.EXPLICIT_VEHICLE_SIGN_IN,
    })),
  );
  const assignment: VehicleAssignment = {
    orgId,
    vehicleId,
    driverId,
    startMs,
    endMs: session.EndMs || undefined,
    isPassenger: session.IsPassenger,
    sessionUuid: session.SessionUUID,
    codriverRecords: [],
  };
  const assignments = [...(state.vehicleAssignments[driverId] ?? []), assignment].sort((a, b) => a.startMs - b.startMs);
  return withAssignments(logged, driverId, assignments);
}

/** An end only ever moves back, and never before the start. */
function withSessionEnded(state: DriverHosEldState, session: EldAssignmentRecord, endMs: number): DriverHosEldState {
  const assignments = state.vehicleAssignments[session.DriverID] ?? [];
  const index = assignments.findIndex(({ sessionUuid }) => sessionUuid === session.SessionUUID);
  const assignment = assignments[index];
  if (!assignment || !assignmentCovers(assignment, endMs)) return state;
  return withAssignments(state, session.DriverID, assignments.with(index, { ...assignment, endMs }));
}

function withAssignments(
  state: DriverHosEldState,
  driverId: number,
  assignments: readonly VehicleAssignment[],
): DriverHosEldState {
  return { ...state, vehicleAssignments: { ...state.vehicleAssignments, [driverId]: assignments } };
}
