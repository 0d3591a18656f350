import { expect, test } from 'vitest';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverCurrentDriverIsInDrivingStatus } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  selectDriverAllDriversWithDutyStatus,
  selectDriverSteeringWheelDriverIsDriving,
} from '#driver/hos/logs/driver_hos_team_logs_selectors.ts';
import { sampleAssignment } from '#driver/hos/mocks/downloads/download_builders.ts';
import {
  selectDriverEngineIsDisconnectedForViewingDriver,
  selectDriverHasEldData,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverHosDayStartHourForNewMaterializedChartFragmentByDriverId,
  selectDriverHosSettingsTimezone,
  selectDriverHosTimezoneForNewMaterializedChartFragmentByDriverId,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverHosCurrentPassengerDriverIds,
  selectDriverSteeringWheelDriverId,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { atClock, downloadedDayLogs, firstDriver } from '#test/hours/hours_day.ts';
import { sampleTruck, secondDriver, startHoursStore } from '#test/hours/hours_store.ts';

const { driverId } = firstDriver;
const secondId = secondDriver.id;
const lowerId = Math.min(driverId, secondId);
const drives = (id: number, start = '06:00', endMs = 0) => sampleAssignment(atClock(start), endMs, { driverId: id });
const rides = (id: number, start = '07:00') => ({ ...drives(id, start), isPassenger: true });

test.each([
  ['nobody is in a vehicle', [], [], undefined, [], 0],
  [
    'of two at the wheel the lower id wins',
    [drives(driverId, '09:00')],
    [drives(secondId)],
    lowerId,
    [],
    sampleTruck.id,
  ],
  [
    'a driver sits where his last open session says',
    [drives(driverId), rides(driverId)],
    [drives(secondId)],
    secondId,
    [driverId],
    sampleTruck.id,
  ],
  [
    'a passenger’s former driver is at the wheel of another vehicle',
    [rides(driverId)],
    [{ ...drives(secondId), vehicleId: 77 }],
    undefined,
    [driverId],
    sampleTruck.id,
  ],
  [
    'the driver’s session has ended',
    [drives(driverId, '06:00', atClock('12:00'))],
    [rides(secondId)],
    undefined,
    [secondId],
    0,
  ],
  ['the driver’s session begins a moment ahead', [drives(driverId, '12:00:05')], [], undefined, [], sampleTruck.id],
])('%s', (_, own, others, wheelId, passengerIds, vehicleId) => {
  const app = startHoursStore({ driver: { vehicleAssignments: own }, codriver: { vehicleAssignments: others } });
  expect([
    app.select(selectDriverSteeringWheelDriverId),
    app.select(selectDriverHosCurrentPassengerDriverIds),
    app.select(selectDriverCurrentVehicleId),
  ]).toEqual([wheelId, passengerIds, vehicleId]);
});

test("each of a team has his own status and day, and the wheel's status is read as it is stored", () => {
  const app = startHoursStore({
    driver: { hosLogs: downloadedDayLogs('SB 08:00') },
    codriver: {
      hosLogs: downloadedDayLogs('YM 08:00'),
      vehicleAssignments: [drives(secondId)],
      timezone: 'America/Denver',
      eldDayStartHour: 12,
    },
  });
  const statuses = app.select(selectDriverAllDriversWithDutyStatus);
  // The driver at the wheel has no yard moves.
  expect(statuses.map(({ dutyStatus }) => dutyStatus)).toEqual([DutyStatuses.SleeperBerth, DutyStatuses.OnDuty]);
  expect([
    app.select(selectDriverSteeringWheelDriverIsDriving),
    app.select(selectDriverCurrentDriverIsInDrivingStatus),
  ]).toEqual([true, false]);
  expect(app.select(selectDriverHosDayStartHourForNewMaterializedChartFragmentByDriverId)).toEqual({
    [driverId]: 0,
    [secondId]: 12,
  });
  app.download();
  expect(app.select(selectDriverAllDriversWithDutyStatus)).toBe(statuses);
});

test.each([
  ['refused', BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REJECTED],
  ['only proposed', BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REQUESTED],
])('a change that was %s is nobody’s present status', (_, eventRecordStatus) => {
  const hosLogs = [...downloadedDayLogs('SB 06:00'), ...downloadedDayLogs('D 08:00', { id: 2, eventRecordStatus })];
  const app = startHoursStore({ codriver: { hosLogs, vehicleAssignments: [drives(secondId)] } });
  expect(app.select(selectDriverAllDriversWithDutyStatus)[1]?.dutyStatus).toBe(DutyStatuses.SleeperBerth);
  expect(app.select(selectDriverSteeringWheelDriverIsDriving)).toBe(false);
});

test('a driver whose hours have not come has no zone, but a chart made for him has one', () => {
  const app = startHoursStore({ codriver: {} });
  app.download({});
  app.dispatch(driverChangeViewingDriverId(secondId));
  expect([
    app.select(selectDriverHasEldData),
    app.select(selectDriverHosSettingsTimezone),
    app.select(selectDriverEngineIsDisconnectedForViewingDriver),
  ]).toEqual([false, '', false]);
  expect(app.select(selectDriverHosTimezoneForNewMaterializedChartFragmentByDriverId)[secondId]).toBe(
    'America/Los_Angeles',
  );
});
