/**
 * Who is in which vehicle: at the wheel, or as a passenger. Which session is current depends on the clock, which may
 * have been wrong: so this is asked anew each minute.
 */

import {
  selectDriverAllDriverIds,
  selectDriverCurrentDriver,
  selectDriverCurrentDriverId,
  selectDriverCurrentDrivers,
} from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { notEmpty } from '#core/values/lists.ts';
import {
  selectDriverCodriversRecordsForViewingDriver,
  selectDriverHosEld,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { CodriverRecord, VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { UNASSIGNED_VEHICLE_ID } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { TeamMember } from '#driver/hos_state/vehicle_assignments.ts';
import {
  getDriverCurrentDriverVehicleAssignment,
  getDriverCurrentVehicleAssignmentPassengerIds,
  getDriverCurrentVehicleIdFromAssignments,
  getDriverVehicleAssignmentAtTime,
  getDriverVehicleAssignmentsByDriverId,
  wasDrivenAt,
  withTeamOnPhone,
} from '#driver/hos_state/vehicle_assignments.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';

export const selectDriverHosVehicleAssignments = createSelector(
  'selectDriverHosVehicleAssignments',
  selectDriverHosEld,
  (hos) => hos.vehicleAssignments,
);

const selectDriverTeamOnPhone = createSelector(
  'selectDriverTeamOnPhone',
  selectDriverHosVehicleAssignments,
  selectDriverCurrentDrivers,
  selectDriverCurrentDriverId,
  (assignments, drivers, ownId): readonly TeamMember[] => {
    const others = drivers.map(({ id, name, username }) => ({ id, name, username, sessions: assignments[id] ?? [] }));
    return notEmpty(others.filter(({ id, sessions }) => id !== ownId && sessions.length > 0)) ?? EMPTY_ARRAY;
  },
);

export const selectDriverCurrentVehicleAssignments = createSelector(
  'selectDriverCurrentVehicleAssignments',
  selectDriverHosVehicleAssignments,
  selectDriverCurrentDriver,
  selectDriverTeamOnPhone,
  (assignments, driver, team): readonly VehicleAssignment[] => {
    const sessions = getDriverVehicleAssignmentsByDriverId(assignments, driver?.id) ?? EMPTY_ARRAY;
    if (team.length === 0) return sessions;
    return sessions.map((session) => ({
      ...session,
      codriverRecords: withTeamOnPhone(session.codriverRecords, [session], team),
    }));
  },
);

/** Newest first. */
export const selectDriverCodriverRecordsWithTeamOnPhone = createSelector(
  'selectDriverCodriverRecordsWithTeamOnPhone',
  selectDriverCodriversRecordsForViewingDriver,
  selectDriverCurrentVehicleAssignments,
  selectDriverTeamOnPhone,
  (records, sessions, team): readonly CodriverRecord[] =>
    team.length === 0 ? records : withTeamOnPhone(records, sessions, team).toSorted((a, b) => b.startMs - a.startMs),
);

/** 0 while the viewing driver is signed into no vehicle. */
export const selectDriverCurrentVehicleId = createSelector(
  'selectDriverCurrentVehicleId',
  selectDriverCurrentVehicleAssignments,
  getDriverCurrentVehicleIdFromAssignments,
);

/** The vehicle in which the driver was last, also after he has left it. */
export const selectDriverLastVehicleId = createSelector(
  'selectDriverLastVehicleId',
  selectDriverCurrentVehicleAssignments,
  (assignments) => assignments.at(-1)?.vehicleId ?? UNASSIGNED_VEHICLE_ID,
);

/**
 * The driver at the wheel of the vehicle in which the shown driver is: another one of this phone's team may have gone
 * on in another vehicle, with his own phone. While the shown driver is in none, it is the one with the lowest id, since
 * a table lists its numeric keys in ascending order.
 */
export const selectDriverHosCurrentSteeringWheelDriverId = createSelector(
  'selectDriverHosCurrentSteeringWheelDriverId',
  selectDriverHosVehicleAssignments,
  selectDriverCurrentVehicleId,
  selectGlobalNowMsWithMinutesPrecision,
  (assignments, vehicleId, _minuteMs) => {
    const atTheWheel = Object.values(assignments).flatMap(
      (list) => getDriverCurrentDriverVehicleAssignment(list) ?? EMPTY_ARRAY,
    );
    return atTheWheel.find((held) => !vehicleId || held.vehicleId === vehicleId)?.driverId;
  },
);

/** The passengers who ride with the driver who is shown. While he is in no vehicle, those who ride with nobody else. */
export const selectDriverHosCurrentPassengerDriverIds = createSelector(
  'selectDriverHosCurrentPassengerDriverIds',
  selectDriverHosVehicleAssignments,
  selectDriverCurrentVehicleId,
  selectDriverAllDriverIds,
  selectGlobalNowMsWithMinutesPrecision,
  (assignments, vehicleId, idsOnPhone, _minuteMs): readonly number[] => {
    const ridesAlong = (held: VehicleAssignment) =>
      vehicleId
        ? held.vehicleId === vehicleId
        : !wasDrivenAt(assignments, held.vehicleId, now()) && !isWithAnotherPhone(held, idsOnPhone);
    const ids = Object.values(assignments).flatMap((list) =>
      getDriverCurrentVehicleAssignmentPassengerIds(list.filter(ridesAlong)),
    );
    return notEmpty(ids) ?? EMPTY_ARRAY;
  },
);

function isWithAnotherPhone({ codriverRecords }: VehicleAssignment, idsOnPhone: readonly number[]): boolean {
  return codriverRecords.some(({ codriverId, endMs }) => !endMs && !idsOnPhone.includes(codriverId));
}

/**
 * Whether the viewing driver rides with a driver who is signed in on another phone, and looks at his own hours here.
 */
export const selectDriverIsPassengerOfAnotherPhone = createSelector(
  'selectDriverIsPassengerOfAnotherPhone',
  selectDriverCurrentVehicleAssignments,
  selectDriverAllDriverIds,
  (sessions, idsOnPhone) => {
    const last = sessions.at(-1);
    return last !== undefined && !last.endMs && last.isPassenger && isWithAnotherPhone(last, idsOnPhone);
  },
);

/** Undefined also where the driver at the wheel is not signed in on this phone. */
export const selectDriverSteeringWheelDriver = createSelector(
  'selectDriverSteeringWheelDriver',
  selectDriverCurrentDrivers,
  selectDriverHosCurrentSteeringWheelDriverId,
  (drivers, driverId) => drivers?.find(({ id }) => id === driverId),
);

export const selectDriverSteeringWheelDriverId = createSelector(
  'selectDriverSteeringWheelDriverId',
  selectDriverSteeringWheelDriver,
  (driver) => driver?.id,
);

/** The viewing driver is the one at the wheel. */
export const selectDriverCurrentDriverIsTeamDriver = createSelector(
  'selectDriverCurrentDriverIsTeamDriver',
  selectDriverHosCurrentSteeringWheelDriverId,
  selectDriverCurrentDriverId,
  (wheelDriverId, driverId) => driverId !== undefined && wheelDriverId === driverId,
);

export const selectDriverSteeringWheelDriverVehicleAssignments = createSelector(
  'selectDriverSteeringWheelDriverVehicleAssignments',
  selectDriverHosVehicleAssignments,
  selectDriverSteeringWheelDriver,
  (assignments, driver) => getDriverVehicleAssignmentsByDriverId(assignments, driver?.id) ?? EMPTY_ARRAY,
);

/**
 * The minute only makes the selector look again: a session that began in this minute must count, so the clock itself is
 * read.
 */
export const selectDriverSteeringWheelCurrentOpenVehicleAssignment = createSelector(
  'selectDriverSteeringWheelCurrentOpenVehicleAssignment',
  selectDriverSteeringWheelDriverVehicleAssignments,
  selectGlobalNowMsWithMinutesPrecision,
  (assignments, _minuteMs) => getDriverVehicleAssignmentAtTime(assignments),
);

export const selectDriverSteeringWheelDriverSessionUuid = createSelector(
  'selectDriverSteeringWheelDriverSessionUuid',
  selectDriverSteeringWheelCurrentOpenVehicleAssignment,
  (assignment) => assignment?.sessionUuid,
);
