import '#test/apps/as_driver_app.ts';
import { describe, expect, onTestFinished, test } from 'vitest';
import { driverSetDriverAuthStatus, driverToggleImpersonationSignin } from '#accounts/driver_auth_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverCurrentDriverIsInDrivingStatus } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  driverLegacyPinAppToVehicle,
  driverPinAppToVehicle,
  driverUnpinAppFromVehicle,
} from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import { driverAppPinnedVehicleReducer } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_reducer.ts';
import {
  selectDriverAppOrDriverHasPinnedVehicle,
  selectDriverAppPinnedVehicleState,
} from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { driverSuggestedVehiclesSelectionLogs } from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import { makeVehiclePickerPath } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import {
  driverLeaveVehicle,
  driverShowInvalidStatusToChangeVehiclePrompt,
  driverSignInToVehicle,
  driverUpdateVehicleName,
} from '#driver/vehicles/driver_vehicles_actions.ts';
import {
  selectDriverCurrentVehicleName,
  selectDriverHasVehicle,
  selectDriverVehicles,
} from '#driver/vehicles/driver_vehicles_selectors.ts';
import { mangoTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import { selectDriverOrgSearchVehiclesQuery } from '#driver/vehicles/vehicle_list_selectors.ts';
import { driverClaimDespiteMutex, driverStepBackFromMutex } from '#driver/vehicles/vehicle_pages_actions.ts';
import {
  driverLocationBasedVehicleSelectionSubmitFeedback,
  driverSetPendingVehicle,
  driverSetVehicleListSearchQuery,
  driverShowVehicleCannotBeSelectedPrompt,
} from '#driver/vehicles/vehicle_selection_actions.ts';
import {
  selectDriverPendingSelectedVehicle,
  selectDriverVehicleSelectionState,
} from '#driver/vehicles/vehicle_selection_selectors.ts';
import { selectDriverHasRovenhillFF } from '#frame/feature_flags/driver_features_selectors.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { getItem, setItem } from '#frame/persistence/device_storage_commands.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { recordDriving } from '#local/cloud/hours/auto_duty.ts';
import { changeHours } from '#local/cloud/hours/driver_hours.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { equipmentLevers } from '#local/levers/equipment_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { keepRecording } from '#test/driver/cab.ts';
import { confirmVehicle, queuedMutations, untilSettled } from '#test/driver/driver_equipment.ts';
import { choose, drive, logOf, stop, untilMinute } from '#test/driver/hours_of_drivers.ts';

const { dana, eli, maria, tom } = demoDrivers;
const { truck17, truck18, truck21, truck22 } = demoVehicles;
const vehicleInOffice = (driverId: number) => equipmentLevers.readEquipment({ driverId }).vehicleId;

async function signedIn(username: DemoDriver) {
  const app = await startDriverApp();
  await app.signIn(username);
  return app;
}

test.each([
  ['the assignments page', {}, true, KorvaneDriverPaths.assignments],
  ['the trailers’ tab without that page', { hasAssignmentsPage: false }, true, makeVehiclePickerPath(1)],
  ['home without trailers either', { hasAssignmentsPage: false }, false, KorvaneDriverPaths.home],
])('confirming a free vehicle signs in, and leads to %s', async (_, flags, trailerSelectionEnabled, path) => {
  const app = await startDriverApp();
  driverAppLevers.setFlags({ organizationId: haulage, flags });
  driverAppLevers.setOrganizationSettings({ organizationId: haulage, settings: { trailerSelectionEnabled } });
  await app.signIn('maria');
  await confirmVehicle(app, truck17);

  expect(app.select(selectGlobalCurrentPath)).toBe(path);
  expect(app.select(selectDriverCurrentVehicleName)).toBe('Truck 17');
  expect(app.select(selectDriverPendingSelectedVehicle)).toBeUndefined();
  const statistics = app.actions.find(driverSuggestedVehiclesSelectionLogs.guard)?.payload;
  expect(statistics).toMatchObject({ isSuggestedVehicle: true, isDirectlyConnected: false });
  await app.untilSent();
  expect(vehicleInOffice(maria)).toBe(truck17);
});

test('a vehicle that another driver holds is taken only when the driver claims it', async () => {
  const app = await signedIn('maria');
  await confirmVehicle(app, truck18);
  expect(app.select(selectGlobalCurrentPath)).toBe(makeMutexWarningPath('vehicle'));
  app.dispatch(driverStepBackFromMutex('vehicle'));
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehiclePicker);
  expect(app.select(selectDriverPendingSelectedVehicle)).toBeUndefined();

  await confirmVehicle(app, truck18);
  await app.untilSent();
  expect([maria, tom].map(vehicleInOffice)).toEqual([0, truck18]);
  app.dispatch(driverClaimDespiteMutex('vehicle'));
  await app.untilSent();
  expect([maria, tom].map(vehicleInOffice)).toEqual([truck18, 0]);
  expect(app.select(selectGlobalCurrentPath)).toBe(KorvaneDriverPaths.assignments);
});

test('a vehicle that only a search finds stays known after the sign-in, also offline and over a restart', async () => {
  const app = await startDriverApp();
  for (let id = 1; id <= 40; id += 1) vehicles.put({ ...vehicles.get(truck17), id, name: `Spare ${id}` });
  await app.signIn('maria');
  expect(app.select(selectDriverVehicles).map(({ id }) => id)).not.toContain(40);

  app.dispatch(driverSetVehicleListSearchQuery('spare 40'));
  await app.until((state) => selectDriverOrgSearchVehiclesQuery(state) === 'spare 40');
  app.goOffline();
  await confirmVehicle(app, 40);
  app.dispatch(driverSetPendingVehicle({ vehicle: mangoTeaVehicle }));
  await app.restart();

  expect(app.select(selectDriverCurrentVehicleName)).toBe('Spare 40');
  expect(app.select(selectDriverVehicleSelectionState)).toMatchObject({ searchQuery: '' });
  expect(app.select(selectDriverPendingSelectedVehicle)).toBeUndefined();
});

test('leaving closes the picker, and queues nothing where there is no session', async () => {
  const app = await signedIn('tom');
  app.goOffline();
  for (const _ of ['with a session', 'without']) {
    app.dispatch(navigateToVehiclePicker());
    app.dispatch(driverLeaveVehicle());
    await app.pass(10);
    expect(app.select(selectDriverCurrentPath)).not.toBe(KorvaneDriverPaths.vehiclePicker);
    expect(queuedMutations(app, QueueId.driverHosEld)).toEqual(['BrixDriverLeaveVehicle']);
  }
  app.goOnline();
  await app.untilSent();
  expect(vehicleInOffice(tom)).toBe(0);
});

test('a new name shows at once, outlives a download that lacks it, and arrives', async () => {
  const app = await signedIn('tom');
  const result = app.select(selectGlobalSubscriptionState).BrixDriverVehicleList?.value ?? { currentDriver: null };
  app.goOffline();
  app.dispatch(driverUpdateVehicleName({ vehicleId: truck18, newValue: 'Old Faithful' }));
  app.dispatch(globalUpdateWithSubscribedState({ query: queries.BrixDriverVehicleList, result }));
  expect(app.select(selectDriverCurrentVehicleName)).toBe('Old Faithful');
  app.goOnline();
  await app.untilSent();
  expect(vehicles.get(truck18).name).toBe('Old Faithful');
});

test('a far vehicle is picked with a comment, where the firm allows that', async () => {
  const app = await signedIn('maria');
  app.dispatch(driverShowVehicleCannotBeSelectedPrompt({ vehicle: mangoTeaVehicle }));
  expect(app.alert).toMatchObject({ subtitle: { variables: { distance: 250 } } });
  app.press('driver-vehicle-cannot-be-selected-select-anyway');
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.locationBasedVehicleSelectionFeedback);
  app.dispatch(driverLocationBasedVehicleSelectionSubmitFeedback('It is in the shop'));
  await app.pass(10);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehicleConfirm);

  driverAppLevers.setFlags({ organizationId: haulage, flags: { hasRovenhillFF: true } });
  await app.until(selectDriverHasRovenhillFF);
  app.dispatch(driverShowVehicleCannotBeSelectedPrompt({ vehicle: mangoTeaVehicle }));
  expect([...app.alertButtons.keys()]).toEqual(['driver-vehicle-cannot-be-selected-okay']);
});

test('only a driver who is driving is told that he can’t change his vehicle', async () => {
  const app = await signedIn('tom');
  app.dispatch(driverShowInvalidStatusToChangeVehiclePrompt());
  expect(app.alert).toBeUndefined();
  truckLevers.driveTruck({ vehicleId: truck18 });
  await app.pass(10_000);
  recordDriving();
  await app.until(selectDriverCurrentDriverIsInDrivingStatus);
  app.dispatch(driverShowInvalidStatusToChangeVehiclePrompt());
  expect(app.alert).toMatchObject({ title: { id: 'home-error-invalidStatusToChangeVehicle' } });
});

describe('a pinned vehicle', () => {
  const downloadDrivers = (app: DriverApp) => {
    const result = app.select(selectGlobalSubscriptionState).BrixDriverCurrentDrivers?.value ?? { currentDrivers: [] };
    app.dispatch(globalUpdateWithSubscribedState({ query: queries.BrixDriverCurrentDrivers, result }));
  };
  const signIns = (app: DriverApp) =>
    app.actions.filter(driverSignInToVehicle.guard).map(({ payload }) => [payload.driverId, payload.vehicleId]);

  test('takes each driver who signs in on the device, but for one with a permanent vehicle', async () => {
    const app = await signedIn('maria');
    app.dispatch(driverPinAppToVehicle(truck17));
    await app.signOut();
    await app.restart();
    await app.signIn('eli');
    await untilSettled(app);
    expect(signIns(app)).toEqual([[demoDrivers.eli, truck17]]);

    await app.signOut();
    equipmentLevers.pinVehicle({ driverId: maria, vehicleId: truck21 });
    await app.signIn('maria');
    await untilSettled(app);
    expect(vehicleInOffice(maria)).toBe(truck21);
  });

  test('of an older version is moved into the store', async () => {
    const app = await startDriverApp();
    await setItem('PinnedVehicleId', JSON.stringify(truck17));
    await app.signIn('maria');
    await app.until(selectDriverHasVehicle);
    expect(app.select(selectDriverAppPinnedVehicleState)).toEqual({ appPinnedVehicleId: truck17 });
    expect(await getItem('PinnedVehicleId')).toBeNull();
  });

  test('that another driver holds opens the conflict page once, where the device can be unlocked', async () => {
    const app = await signedIn('maria');
    app.dispatch(driverPinAppToVehicle(truck18));
    downloadDrivers(app);
    downloadDrivers(app);
    await app.pass(2000);
    const conflictPage = makeMutexWarningPath('pinnedVehicle');
    expect(
      app.actions.filter(globalNavigate.guard).filter(({ payload }) => payload.destination === conflictPage),
    ).toHaveLength(1);
    expect(signIns(app)).toEqual([]);

    app.dispatch(driverStepBackFromMutex('pinnedVehicle'));
    app.press('reusable-interjection-okAllCaps');
    expect(app.select(selectDriverAppOrDriverHasPinnedVehicle)).toBe(false);
    expect(app.select(selectGlobalCurrentPath)).not.toBe(conflictPage);
  });

  test('that a driver has left to another is asked about again only for the other’s next session', async () => {
    const app = await startDriverApp();
    equipmentLevers.pinVehicle({ driverId: maria, vehicleId: truck18 });
    await app.signIn('maria');
    const isAsked = async () => {
      downloadDrivers(app);
      await untilSettled(app);
      return app.select(selectGlobalCurrentPath) === makeMutexWarningPath('pinnedVehicle');
    };
    expect(await isAsked()).toBe(true);
    app.dispatch(driverStepBackFromMutex('pinnedVehicle'));
    app.press('reusable-interjection-okAllCaps');
    expect(await isAsked()).toBe(false);
    await confirmVehicle(app, truck21);
    expect(await isAsked()).toBe(false);

    const begin = (session: VehicleAssignment) => ({ ...session, sessionUuid: `next ${session.sessionUuid}` });
    changeHours(tom, (hours) => ({ ...hours, sessions: hours.sessions.map(begin) }));
    expect(await isAsked()).toBe(true);
  });

  test('takes back a driver who has lost it to another', async () => {
    const app = await signedIn('tom');
    app.dispatch(driverPinAppToVehicle(truck18));
    choose(app, ON_DUTY_ID);
    equipmentLevers.removeFromVehicle({ driverId: tom });
    await untilSettled(app);
    expect(vehicleInOffice(tom)).toBe(0);
    downloadDrivers(app);
    await untilSettled(app);
    expect(vehicleInOffice(tom)).toBe(truck18);
  });

  test('that the office gives a driver while he drives another is his once he has parked', async () => {
    const app = await signedIn('tom');
    onTestFinished(keepRecording(app.phone.clock));
    drive(truck18);
    await untilMinute(app, 30);
    equipmentLevers.pinVehicle({ driverId: tom, vehicleId: truck22 });
    await untilMinute(app, 60);
    expect([logOf(app, 'tom'), vehicleInOffice(tom)]).toEqual([expect.stringMatching(/D\* \d$/), truck18]);
    await app.kill();
    stop(truck18);
    app.phone.clock.sleep(10 * MILLISECONDS_IN_MINUTE);
    await app.start();
    await untilSettled(app);
    expect(vehicleInOffice(tom)).toBe(truck22);
  });

  test('that the office gives a team takes them all there', async () => {
    const app = await signedIn('eli');
    await confirmVehicle(app, truck17);
    await app.addCoDriver('dana');
    await untilSettled(app);
    for (const driverId of [eli, dana]) equipmentLevers.pinVehicle({ driverId, vehicleId: truck21 });
    await untilSettled(app);
    expect([eli, dana].map(vehicleInOffice)).toEqual([truck21, truck21]);
  });

  test('that its own driver is in goes to another driver only when she claims it', async () => {
    const app = await signedIn('maria');
    equipmentLevers.pinVehicle({ driverId: tom, vehicleId: truck18 });
    await untilSettled(app);
    await confirmVehicle(app, truck18);
    expect(app.select(selectGlobalCurrentPath)).toBe(makeMutexWarningPath('vehicle'));
    expect(vehicleInOffice(tom)).toBe(truck18);
  });

  test('of a co-driver doesn’t take her out of the one in which she rides along', async () => {
    const app = await signedIn('eli');
    equipmentLevers.pinVehicle({ driverId: eli, vehicleId: truck17 });
    equipmentLevers.pinVehicle({ driverId: dana, vehicleId: truck21 });
    await untilSettled(app);
    await app.addCoDriver('dana');
    app.dispatch(driverChangeViewingDriverId(dana));
    app.phone.clock.sleep(14 * MILLISECONDS_IN_HOUR);
    downloadDrivers(app);
    await untilSettled(app);
    expect([eli, dana].map(vehicleInOffice)).toEqual([truck17, truck17]);

    equipmentLevers.pinVehicle({ driverId: dana, vehicleId: truck17 });
    choose(app, ON_DUTY_ID);
    app.dispatch(driverLeaveVehicle());
    await app.restart();
    await untilSettled(app);
    expect(vehicleInOffice(dana)).toBe(0);
    expect(app.select(selectGlobalCurrentPath)).not.toBe(makeMutexWarningPath('pinnedVehicle'));
  });

  test.each<[string, (app: DriverApp) => void, number]>([
    ['two answers sign in once', downloadDrivers, 1],
    [
      'an answer during the sign-out signs nobody in',
      (app) => app.dispatch(driverSetDriverAuthStatus('signingOut')),
      0,
    ],
    ['nor does one after the device was unlocked', (app) => app.dispatch(driverUnpinAppFromVehicle()), 0],
    ['nor does one for support staff', (app) => app.dispatch(driverToggleImpersonationSignin()), 0],
  ])('%s', async (_, meanwhile, count) => {
    const app = await signedIn('maria');
    app.dispatch(driverPinAppToVehicle(truck17));
    downloadDrivers(app);
    meanwhile(app);
    await app.pass(2000);
    expect(signIns(app)).toHaveLength(count);
  });
});

test('a pin from the time before the phone kept it itself never replaces one that it keeps', () => {
  const pinnedAfter = (appPinnedVehicleId: number) =>
    driverAppPinnedVehicleReducer({ appPinnedVehicleId }, driverLegacyPinAppToVehicle(7));
  expect([0, 3].map(pinnedAfter)).toEqual([{ appPinnedVehicleId: 7 }, { appPinnedVehicleId: 3 }]);
});
