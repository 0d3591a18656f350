import { describe, expect, test } from 'vitest';
import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { driverSignoutFlowSignOutOfVehicle } from '#driver/auth/sign_out_actions.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { sampleAssignment } from '#driver/hos/mocks/downloads/download_builders.ts';
import {
  driverChangeSteeringWheelDriverId,
  driverHosPassengerSigninVehicle,
  driverSelectTeamDriving,
} from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import {
  selectDriverCurrentDriverIsTeamDriver,
  selectDriverCurrentVehicleId,
  selectDriverHosCurrentPassengerDriverIds,
  selectDriverLastVehicleId,
  selectDriverSteeringWheelDriverId,
  selectDriverSteeringWheelDriverSessionUuid,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  driverLeaveVehicle,
  driverSignDriverAndPassengersIntoVehicle,
} from '#driver/vehicles/driver_vehicles_actions.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { driverSetPendingVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import { selectDriverLastSelectedVehicle } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { selectDriverShouldShowUnassignedDrivingTimeAlert } from '#frame/toggles/toggles_selectors.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { atClock, downloadedDayLogs, firstDriver } from '#test/hours/hours_day.ts';
import type { HoursStore } from '#test/hours/hours_store.ts';
import { sampleTruck, secondDriver, startHoursStore } from '#test/hours/hours_store.ts';

const { driverId, orgId, groupId } = firstDriver;
const timeMs = atClock('12:00');
const otherTruck = { ...sampleTruck, id: 77, name: 'Truck 77' };
const state = { driverVehicles: { vehicles: [sampleTruck, otherTruck] } };
const hosLogs = downloadedDayLogs('OFF 00:00');
const atTheWheel = { hosLogs, vehicleAssignments: [sampleAssignment(atClock('06:00'), 0, { sessionUuid: 'wheel' })] };
const beside = {
  vehicleAssignments: [
    sampleAssignment(atClock('06:00'), 0, { driverId: secondDriver.id, isPassenger: true, sessionUuid: 'seat' }),
  ],
};

function chooseVehicle(app: HoursStore, vehicle: DriverVehicle): void {
  app.dispatch(driverSetPendingVehicle({ vehicle }));
  app.dispatch(driverSignDriverAndPassengersIntoVehicle());
}

test('a team changes trucks together, and takes the new one from the driver who had it', () => {
  const app = startHoursStore({ driver: atTheWheel, codriver: beside, state });
  const held = { driverId: 5, startMs: 1, isPassenger: false, endMs: 0, sessionUuid: 'theirs' };
  chooseVehicle(app, { ...otherTruck, vehicleAssignments: [held] });
  app.download();
  const session = { orgId, vehicleId: 77, timeMs, sessionUUID: expect.any(String) };
  expect(app.sent()).toEqual([
    ['BrixDriverSignInToVehicle', { ...session, driverId, forceSignOutSessionUUID: 'theirs', mobileAppId: 0 }],
    ['BrixDriverSignInPassengerToVehicle', { ...session, driverId: secondDriver.id }],
  ]);
  expect([app.select(selectDriverCurrentVehicleId), app.select(selectDriverLastSelectedVehicle)?.id]).toEqual([77, 77]);
  expect(app.select(selectDriverShouldShowUnassignedDrivingTimeAlert)).toBe(true);
});

test("a former team's passenger, whose sign-in still waits, is not taken along", () => {
  const app = startHoursStore({ driver: { hosLogs }, state });
  app.dispatch(driverHosPassengerSigninVehicle({ orgId, driverId: 5, vehicleId: 77, timeMs, sessionUUID: 'theirs' }));
  app.download();
  chooseVehicle(app, sampleTruck);
  expect(app.sentNames()).toEqual(['BrixDriverSignInPassengerToVehicle', 'BrixDriverSignInToVehicle']);
});

test('a status chosen in the second of the sign-in counts', async () => {
  const app = startHoursStore({ driver: { hosLogs }, state });
  await app.pass(700);
  chooseVehicle(app, sampleTruck);
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(ON_DUTY_ID));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit());
  expect(app.select(selectDriverHosCurrentDutyStatusId)).toBe(ON_DUTY_ID);
});

test('the two change seats', async () => {
  const app = startHoursStore({ driver: atTheWheel, codriver: beside, state });
  const seats = () => [
    app.select(selectDriverSteeringWheelDriverId),
    app.select(selectDriverHosCurrentPassengerDriverIds),
    app.select(selectDriverCurrentDriverIsTeamDriver),
  ];
  expect(seats()).toEqual([driverId, [secondDriver.id], true]);
  const request = { orgId, oldDriverId: driverId, oldDriverSessionUUID: 'wheel', newDriverId: secondDriver.id };
  app.dispatch(driverChangeSteeringWheelDriverId(request));
  expect(seats()).toEqual([secondDriver.id, [driverId], false]);
  await app.pass();
  expect(app.sent()).toEqual([
    [
      'BrixDriverChangeSteeringWheelDriver',
      {
        ...request,
        vehicleId: sampleTruck.id,
        timeMs,
        oldPassengerSessionUUID: 'seat',
        newDriverSessionUUID: app.select(selectDriverSteeringWheelDriverSessionUuid),
        newPassengerSessionUUID: expect.any(String),
      },
    ],
  ]);
});

test.each([
  [
    'with a session',
    atTheWheel,
    [
      [
        'BrixDriverLeaveVehicle',
        expect.objectContaining({ vehicleId: sampleTruck.id, orgId, groupId, driverId, timeMs, sessionUUID: 'wheel' }),
      ],
    ],
  ],
  ['without one nothing is sent', { hosLogs }, []],
])('leaving the vehicle closes the page, and is no loss of it: %s', (_, driver, sent) => {
  const app = startHoursStore({ driver, state });
  app.dispatch(navigateToVehiclePicker());
  app.dispatch(driverLeaveVehicle());
  app.download();
  expect(app.sent()).toEqual(sent);
  expect([app.select(selectDriverCurrentVehicleId), app.select(selectGlobalCurrentPath)]).toEqual([0, undefined]);
});

describe('the sign-out from the app', () => {
  const hasGoneOn = (app: HoursStore) =>
    app.actions.some(
      (action) =>
        driverExecuteNextAuthTask.guard(action) && action.payload === 'DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_VEHICLE',
    );

  test.each([
    [
      true,
      globalMutationSuccess,
      [
        { driverId, dutyStatus: 1 },
        { driverId: secondDriver.id, dutyStatus: 2 },
      ],
    ],
    [false, globalMutationFailure, []],
  ])(
    'ends the session, and waits for the outcome; the statuses go along: %s',
    async (hasBackendSignoutFromVehicleOffDuty, outcome, dutyStatusChanges) => {
      const driverAuth = {
        ...mockDriverAuthState,
        dutyStatusesAfterSignout: { [secondDriver.id]: DutyStatuses.SleeperBerth },
      };
      const app = startHoursStore({
        driver: atTheWheel,
        codriver: beside,
        flags: { hasBackendSignoutFromVehicleOffDuty },
        state: { ...state, driverAuth },
      });
      app.dispatch(driverSignoutFlowSignOutOfVehicle());
      expect(app.sent()).toEqual([
        [
          'BrixDriverSignOutFromVehicle',
          {
            vehicleId: sampleTruck.id,
            orgId,
            driverId,
            timeMs,
            sessionUUID: 'wheel',
            mobileAppId: 0,
            dutyStatusChanges,
          },
        ],
      ]);
      expect([app.select(selectDriverCurrentVehicleId), app.select(selectDriverLastVehicleId), hasGoneOn(app)]).toEqual(
        [0, sampleTruck.id, false],
      );
      app.dispatch(outcome({ name: 'BrixDriverSignOutFromVehicle', uuid: 'any', result: '' }));
      await app.pass();
      expect(hasGoneOn(app)).toBe(true);
    },
  );

  test('goes on at once without a vehicle', () => {
    const app = startHoursStore({ driver: { hosLogs } });
    app.dispatch(driverSignoutFlowSignOutOfVehicle());
    expect([app.sent(), hasGoneOn(app)]).toEqual([[], true]);
  });
});

test.each([
  ['needs a vehicle', { hosLogs }, true, ['Select a vehicle'], undefined],
  ['is not for the support staff', atTheWheel, true, ['You cannot use team driving while impersonating'], undefined],
  ['opens otherwise', atTheWheel, false, [], KorvaneDriverPaths.teamDriving],
])('team driving %s', (_, driver, isImpersonationMode, alerts, path) => {
  const app = startHoursStore({
    driver,
    state: { ...state, driverAuth: { ...mockDriverAuthState, isImpersonationMode } },
  });
  app.dispatch(driverSelectTeamDriving());
  expect([app.alertTitles(), app.select(selectGlobalCurrentPath)]).toEqual([alerts, path]);
});
