/*
 * Signs a driver into a vehicle that has a driver and a passenger aboard, and checks that his own
 * open session is ended before the new one is created, while the other's stays open.
 */
import { expect, test } from 'vitest';
import { eldVehicleSessions } from '#eld_recording/vehicle_sessions.ts';

const [tom, ann] = [7, 8];

test.each([
  ['signInDriver', ann],
  ['signInPassenger', ann],
  ['signInDriver', tom],
] as const)('%s of driver %d ends only what he himself has open on the vehicle', (signIn, driverId) => {
  const openSessionOf = (DriverID: number, IsPassenger: boolean) => ({
    ...{ ID: 0, OrgID: 1, VehicleID: 2, StartMs: 5, EndMs: null },
    ...{ DriverID, IsPassenger, SessionUUID: `of ${DriverID}` },
  });
  // Tom drives and Ann rides along, so the last case signs Tom in again.
  const eld = eldVehicleSessions.newELD(1, 2, 9, [openSessionOf(tom, false)], [openSessionOf(ann, true)]);
  const [commands] = (eld && eldVehicleSessions[signIn](eld, 1, 2, driverId, 9, null, 'new', null)) ?? [];
  expect(commands?.map(({ CommandType, Session }) => `${CommandType} ${Session.SessionUUID}`)).toEqual([
    `EndSessionAt of ${driverId}`,
    'CreateSession new',
  ]);
});
