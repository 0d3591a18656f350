/**
 * What signing into and out of a vehicle does to its sessions. Nothing is refused: the law wants every sign-in recorded
 * (49 CFR 395, appendix A, 4.5.1.5), and what ends comes before what begins.
 */
import type {
  EldAssignmentCommand,
  EldAssignmentRecord,
  EldHandle,
  VehicleSessionOperations,
} from '#eld_recording/vehicle_session_types.ts';

/** The holder of a session that this phone doesn't know, since he is signed in on another phone. */
const UNKNOWN_DRIVER_ID = 0;

export const eldVehicleSessions: VehicleSessionOperations = {
  newELD: (orgId, vehicleId, timeMs, drivers, passengers) => ({ orgId, vehicleId, timeMs, drivers, passengers }),

  signOut(eld, orgId, vehicleId, driverId, timeMs, sessionUuid) {
    return [[end({ eld, orgId, vehicleId, timeMs }, driverId, sessionUuid)], null];
  },

  signInDriver(eld, orgId, vehicleId, driverId, timeMs, _endMs, sessionUuid, forcedUuid) {
    const at = { eld, orgId, vehicleId, timeMs };
    const forced = forcedUuid ? [end(at, UNKNOWN_DRIVER_ID, forcedUuid)] : [];
    return [[...forced, ...endOwn(at, driverId), begin(at, driverId, sessionUuid, 'driver')], null];
  },

  signInPassenger(eld, orgId, vehicleId, driverId, timeMs, _endMs, sessionUuid) {
    const at = { eld, orgId, vehicleId, timeMs };
    return [[...endOwn(at, driverId), begin(at, driverId, sessionUuid, 'passenger')], null];
  },

  changeDriver(eld, orgId, vehicleId, oldDriverId, newDriverId, timeMs, _driverEndMs, _passengerEndMs, ...uuids) {
    const [oldDriverUuid, newDriverUuid, oldPassengerUuid, newPassengerUuid] = uuids;
    const at = { eld, orgId, vehicleId, timeMs };
    const commands = [
      end(at, oldDriverId, oldDriverUuid),
      ...(oldPassengerUuid ? [end(at, newDriverId, oldPassengerUuid)] : []),
      begin(at, newDriverId, newDriverUuid, 'driver'),
      begin(at, oldDriverId, newPassengerUuid, 'passenger'),
    ];
    return [commands, null];
  },
};

interface Moment {
  readonly eld: EldHandle;
  readonly orgId: number;
  readonly vehicleId: number;
  readonly timeMs: number;
}

function begin(at: Moment, driverId: number, uuid: string, seat: 'driver' | 'passenger'): EldAssignmentCommand {
  return { CommandType: 'CreateSession', Session: makeSession(at, driverId, uuid, seat === 'passenger') };
}

/** `driverId` counts only where the vehicle has no session of that id. */
function end(at: Moment, driverId: number, uuid: string): EldAssignmentCommand {
  const known = sessionsOf(at.eld).find(({ SessionUUID }) => SessionUUID === uuid);
  return { CommandType: 'EndSessionAt', Session: known ?? makeSession(at, driverId, uuid, false), EndAtMs: at.timeMs };
}

function endOwn(at: Moment, driverId: number): EldAssignmentCommand[] {
  return sessionsOf(at.eld)
    .filter(({ DriverID }) => DriverID === driverId)
    .map(({ SessionUUID }) => end(at, driverId, SessionUUID));
}

function sessionsOf({ drivers, passengers }: EldHandle): readonly EldAssignmentRecord[] {
  return [...drivers, ...passengers];
}

function makeSession(
  { orgId, vehicleId, timeMs }: Moment,
  driverId: number,
  uuid: string,
  isPassenger: boolean,
): EldAssignmentRecord {
  return {
    ID: 0,
    OrgID: orgId,
    VehicleID: vehicleId,
    DriverID: driverId,
    StartMs: timeMs,
    EndMs: null,
    IsPassenger: isPassenger,
    SessionUUID: uuid,
  };
}
