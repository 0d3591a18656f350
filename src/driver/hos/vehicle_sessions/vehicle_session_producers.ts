/**
 * What entering and leaving a vehicle does to the slice. A change that can't be made here shows with the next download.
 */

import { changeDriver, signInDriver, signInPassenger, signOut } from '#driver/eld_engine/eld_engine_facade.ts';
import { withDriverState, withLogInserted } from '#driver/hos/download/driver_state_producers.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute } from '#driver/hos/logs/log_type.ts';
import { statusAt } from '#driver/hos/logs/logs_in_force.ts';
import { statusAfterLeaving, withCarriedStatuses } from '#driver/hos/vehicle_sessions/carried_status_producers.ts';
import type {
  DriverSessionChange,
  DriverSignIn,
  PassengerSignIn,
  SteeringWheelChange,
} from '#driver/hos/vehicle_sessions/session_change_types.ts';
import { mapStateToELD, produceStateFromCommands } from '#driver/hos/vehicle_sessions/session_command_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { assignmentCovers } from '#driver/hos_state/vehicle_assignments.ts';
import type { LeaveVehiclePayload } from '#driver/vehicles/driver_vehicles_actions.ts';
import type { EldAssignmentCommand, EldSessionAnswer } from '#eld_recording/vehicle_session_types.ts';
import { SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';

export function produceStateAfterSignInToVehicle(state: DriverHosEldState, signIn: DriverSignIn): DriverHosEldState {
  const { orgId, driverId, vehicleId, timeMs, sessionUuid } = signIn;
  if (hasSession(state, driverId, sessionUuid)) return state;
  const eld = mapStateToELD(state, orgId, vehicleId, timeMs);
  if (!eld) return state;
  const forcedUuid = signIn.forceSignOutSessionUuid ?? null;
  const entering = signInDriver(eld, orgId, vehicleId, driverId, timeMs, null, sessionUuid, forcedUuid);
  // Whatever the engine objects to: the driver sits in this vehicle now.
  return produceStateFromCommands(state, [...commandsToLeaveAt(state, driverId, timeMs), ...(entering?.[0] ?? [])]);
}

export function produceStateAfterPassengerSignInToVehicle(
  state: DriverHosEldState,
  signIn: PassengerSignIn,
): DriverHosEldState {
  const { orgId, driverId, vehicleId, timeMs, sessionUUID } = signIn;
  if (hasSession(state, driverId, sessionUUID)) return state;
  const eld = mapStateToELD(state, orgId, vehicleId, timeMs);
  const answer = eld && signInPassenger(eld, orgId, vehicleId, driverId, timeMs, null, sessionUUID);
  const entering = commandsOf(answer);
  if (entering.length === 0) return state;
  // With a session still open in the team's former vehicle, the passenger could never leave this one.
  return produceStateFromCommands(state, [...commandsToLeaveAt(state, driverId, timeMs), ...entering]);
}

export function produceStateAfterChangeSteeringWheelDriver(
  state: DriverHosEldState,
  change: SteeringWheelChange,
): DriverHosEldState {
  const { orgId, vehicleId, oldDriverId, newDriverId, timeMs } = change;
  if (
    hasSession(state, newDriverId, change.newDriverSessionUUID) ||
    hasSession(state, oldDriverId, change.newPassengerSessionUUID)
  )
    return state;
  const eld = mapStateToELD(state, orgId, vehicleId, timeMs);
  const answer =
    eld &&
    changeDriver(
      eld,
      orgId,
      vehicleId,
      oldDriverId,
      newDriverId,
      timeMs,
      null,
      null,
      change.oldDriverSessionUUID,
      change.newDriverSessionUUID,
      change.oldPassengerSessionUUID,
      change.newPassengerSessionUUID,
    );
  // A phone without a network may have shown the old driver at the wheel though he was in another vehicle by then.
  // There he stays.
  const hasGoneOn = (findSessionAt(state, oldDriverId, timeMs)?.vehicleId ?? vehicleId) !== vehicleId;
  const commands = commandsOf(answer).filter(({ Session }) => !hasGoneOn || Session.DriverID !== oldDriverId);
  return produceStateFromCommands(state, commands);
}

export function produceStateAfterSignOutOfVehicle(
  state: DriverHosEldState,
  change: DriverSessionChange,
): DriverHosEldState {
  return produceStateFromCommands(state, commandsToEnd(state, change));
}

type Leaving = DriverSessionChange & { readonly groupId: number; readonly place?: LeaveVehiclePayload['place'] };

/** Signs the driver out, and records in his log that he has left the vehicle. */
export function produceStateAfterLeaveVehicle(state: DriverHosEldState, change: Leaving): DriverHosEldState {
  const commands = commandsToEnd(state, change);
  if (commands.length > 0) return produceStateFromCommands(withLeaveLog(state, change), commands);
  const lost = findLostSession(state, change);
  if (!lost) return state;
  const ridesOn = sleptAtEndOf(lost, state.stateByDriverId[change.driverId]?.hosLogs ?? []);
  // After a lost session neither the vehicle's place nor its odometer is the driver's, unless he rode on.
  return withLeaveLog(state, ridesOn ? change : { ...change, vehicleId: 0 });
}

/**
 * Whether a passenger slept in the berth when his session ended. Then he rides on with the next driver, also where the
 * cloud has heard too late that the former one had left, and has ended both their sessions.
 */
export function sleptAtEndOf({ isPassenger, endMs = 0 }: VehicleAssignment, hosLogs: readonly HosLog[]): boolean {
  return isPassenger && statusAt(hosLogs, endMs) === SLEEPER_ID;
}

/**
 * The session of a driver who leaves a vehicle that somebody else had taken before. A phone without a network knows
 * nothing of that: the driver leaves the vehicle all the same.
 */
function findLostSession(
  state: DriverHosEldState,
  { driverId, sessionUuid, timeMs }: Leaving,
): VehicleAssignment | undefined {
  const last = state.vehicleAssignments[driverId]?.findLast(({ startMs }) => startMs <= timeMs);
  const isLost = last?.sessionUuid === sessionUuid && (last.endMs || Infinity) < timeMs;
  const isLogged = ({ logAtMs, logType = 0 }: HosLog) =>
    logAtMs === timeMs && hasAttribute(logType, LOG_ATTRIBUTES.DRIVER_LEAVE_VEHICLE);
  return isLost && !state.stateByDriverId[driverId]?.hosLogs.some(isLogged) ? last : undefined;
}

function withLeaveLog(state: DriverHosEldState, change: Leaving): DriverHosEldState {
  const { orgId, groupId, driverId, vehicleId, timeMs, place } = change;
  return withDriverState(state, driverId, ({ hosLogs }) => {
    const left = withLogInserted(hosLogs, timeMs, () => ({
      groupId,
      ...place,
      driverId,
      orgId,
      vehicleId,
      logAtMs: timeMs,
      createdAtMs: timeMs,
      logType: LOG_TYPE.EXPLICIT_LEAVE_VEHICLE,
      dutyStatus: statusAfterLeaving(
        hosLogs.filter(({ logAtMs }) => logAtMs <= timeMs),
        timeMs,
      ),
    }));
    // The cloud may hear of this only when the driver has entered the next vehicle.
    return { hosLogs: withCarriedStatuses(hosLogs, left) };
  });
}

/** Ends the driver's session in whichever vehicle he is at that time. */
function commandsToLeaveAt(
  state: DriverHosEldState,
  driverId: number,
  timeMs: number,
): readonly EldAssignmentCommand[] {
  const session = findSessionAt(state, driverId, timeMs);
  return (session && askToSignOut(state, { ...session, timeMs })?.[0]) ?? [];
}

/** Empty for a session that has ended by then. */
function commandsToEnd(state: DriverHosEldState, change: DriverSessionChange): readonly EldAssignmentCommand[] {
  const session = findSessionAt(state, change.driverId, change.timeMs);
  return session?.sessionUuid === change.sessionUuid ? commandsOf(askToSignOut(state, change)) : [];
}

function askToSignOut(state: DriverHosEldState, change: DriverSessionChange): EldSessionAnswer | null {
  const { orgId, vehicleId, driverId, timeMs, sessionUuid } = change;
  const eld = mapStateToELD(state, orgId, vehicleId, timeMs);
  return eld && signOut(eld, orgId, vehicleId, driverId, timeMs, sessionUuid);
}

function commandsOf(answer: EldSessionAnswer | null): readonly EldAssignmentCommand[] {
  const [commands, error] = answer ?? [];
  return error ? [] : (commands ?? []);
}

function findSessionAt(state: DriverHosEldState, driverId: number, timeMs: number): VehicleAssignment | undefined {
  return state.vehicleAssignments[driverId]?.find((assignment) => assignmentCovers(assignment, timeMs));
}

function hasSession(state: DriverHosEldState, driverId: number, uuid: string): boolean {
  return state.vehicleAssignments[driverId]?.some(({ sessionUuid }) => sessionUuid === uuid) ?? false;
}
