/*
 * Runs the driver app's equipment pages against a demo cloud, from picking a vehicle to conflicts,
 * trailers, pinning and team driving. A test signs a demo driver in, goes to a path and renders
 * one page over the app's own store, then taps by test id or changes the cloud's side through
 * levers. After letting time pass or waiting until things settle, it compares the screen, the
 * store, the alert and the open sessions. Navigation changes the path in the store but not the
 * rendered page, so where a driver ends up is read from the path. The bare import stands first so
 * that it is evaluated before the app's modules.
 */
import '#test/apps/as_driver_app.ts';
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { describe, expect, test } from 'vitest';
import { selectDriverCurrentDriverHasPermanentVehicleAssignment } from '#accounts/driver_current_drivers_selectors.ts';
import { AppProviders } from '#app/app_providers.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { DriverAssignmentsReviewPageComponent } from '#driver/assignments/pages/driver_assignments_review_page_component.tsx';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverSteeringWheelDriverIsDriving } from '#driver/hos/logs/driver_hos_team_logs_selectors.ts';
import { driverSelectTeamDriving } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import {
  selectDriverHosCurrentSteeringWheelDriverId,
  selectDriverSteeringWheelDriver,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { driverPinAppToVehicle } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import { DriverPinVehiclePageComponent } from '#driver/pinned_vehicle/driver_pin_vehicle_page_component.tsx';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { DriverTeamDrivingPageComponent } from '#driver/team_driving/driver_team_driving_page_component.tsx';
import { driverSetTrailerToCreate } from '#driver/trailers/driver_trailer_selection_actions.ts';
import { driverReplaceDriverTrailersState } from '#driver/trailers/driver_trailers_actions.ts';
import {
  selectDriverMadeNewTrailerSelections,
  selectDriverSignedInTrailerNames,
} from '#driver/trailers/driver_trailers_selectors.ts';
import { initialDriverTrailersState } from '#driver/trailers/driver_trailers_state.ts';
import { mockDriverTrailersStates } from '#driver/trailers/mock_trailers.ts';
import { DriverTrailerCreationPageComponent } from '#driver/trailers/picker/driver_trailer_creation_page_component.tsx';
import { selectDriverNewlyCreatedTrailer } from '#driver/trailers/trailer_list_selectors.ts';
import { DriverMutexSignedOutAlertPageComponent } from '#driver/vehicle_picker/conflicts/driver_mutex_signed_out_alert_page_component.tsx';
import { DriverMutexWarningConfirmPageComponent } from '#driver/vehicle_picker/conflicts/driver_mutex_warning_confirm_page_component.tsx';
import { DriverVehicleConfirmPageComponent } from '#driver/vehicle_picker/driver_vehicle_confirm_page_component.tsx';
import { DriverVehiclePickerPageComponent } from '#driver/vehicle_picker/driver_vehicle_picker_page_component.tsx';
import { makeVehiclePickerPath } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import { driverLeaveVehicle, driverSignInToVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import {
  driverConfirmPendingVehicle,
  driverPickVehicle,
  driverStepBackFromMutex,
} from '#driver/vehicles/vehicle_pages_actions.ts';
import {
  selectDriverPendingSelectedVehicle,
  selectDriverVehicleSelectionCancellationCount,
} from '#driver/vehicles/vehicle_selection_selectors.ts';
import type { Flags } from '#local/cloud/demo/driver_app_flags.ts';
import type { DriverAppSettings } from '#local/cloud/demo/driver_app_setup.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { trailers } from '#local/cloud/equipment/trailers.ts';
import { recordDriving } from '#local/cloud/hours/auto_duty.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { equipmentLevers } from '#local/levers/equipment_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToVehicleConfirm, navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { confirmVehicle, trailerNamed, untilSettled } from '#test/driver/driver_equipment.ts';

const { truck17, truck21 } = demoVehicles;
/**
 * Throws unless exactly one element has the id, so a press also proves that its target is on
 * screen.
 */
const press = (testID: string) => fireEvent.click(screen.getByTestId(testID));
/**
 * Asks for all matches, so a missing text gives false and a repeated one does not throw. A string
 * has to match the whole text of an element, while a regular expression may match a part of it.
 */
const isShown = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

/**
 * Flags and settings are set before the sign-in, so the app does not start with other values and
 * change under the test.
 */
async function signedIn(username: DemoDriver, flags: Flags = {}, settings: DriverAppSettings = {}) {
  const app = await startDriverApp();
  driverAppLevers.setFlags({ organizationId: haulage, flags });
  driverAppLevers.setOrganizationSettings({ organizationId: haulage, settings });
  await app.signIn(username);
  return app;
}

/** Answers how to let time pass. */
function show(app: DriverApp, path: string, page: ReactNode) {
  // The path is set before rendering because pages depend on it: the picker, for one, is frozen
  // while another path is current.
  app.dispatch(globalNavigate(path));
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>{page}</SafeAreaProvider>
    </AppProviders>,
  );
  // Wrapped in act so that the updates made in that time are rendered before the next check.
  // Callers that need one second at once write show(...)().
  return (ms = 1000) => act(() => app.pass(ms));
}

describe('the vehicle picker', () => {
  // A constant tuple, so that it can be spread into the last two parameters of show.
  const picker = [makeVehiclePickerPath(0), <DriverVehiclePickerPageComponent key="picker" />] as const;

  // The columns are the assignments page flag, the pinned vehicle, the title and the lists on
  // screen. The second row is the one with tabs, where the trailer list must be absent while the
  // vehicle tab is open. The last has nothing to pick and still carries the trailer title.
  test.each([
    [true, false, 'Select Vehicle', ['DriverVehicleList']],
    [false, false, 'Select', ['DriverVehicleList']],
    [false, true, 'Select Trailer', ['DriverTrailerList']],
    [true, true, 'Select Trailer', []],
  ])('with the assignments page: %s, in the pinned vehicle: %s', async (hasAssignmentsPage, isPinned, title, lists) => {
    const app = await signedIn('tom', { hasAssignmentsPage });
    if (isPinned) app.dispatch(driverPinAppToVehicle(demoVehicles.truck18));
    await show(app, ...picker)();
    expect(screen.getByLabelText('globalNavbar_title_label').textContent).toBe(title);
    // Filtering both ids proves at once which list is there and which is not.
    expect(['DriverVehicleList', 'DriverTrailerList'].filter((list) => screen.queryByTestId(list))).toEqual(lists);
  });

  test('leads home where a pinned device has nothing to pick, and takes back a driver who has lost its vehicle', async () => {
    const app = await signedIn('tom', {}, { trailerSelectionEnabled: false });
    await confirmVehicle(app, demoVehicles.truck18);
    app.dispatch(driverPinAppToVehicle(demoVehicles.truck18));
    await untilSettled(app);
    equipmentLevers.removeFromVehicle({ driverId: demoDrivers.tom });
    await untilSettled(app);
    // Makes sure that the session is really gone before the page opens, so the one found at the
    // end must come from the page's return to the pinned vehicle.
    expect(openSessionOf(demoDrivers.tom)).toBeUndefined();
    await show(app, ...picker)();
    // The way home is checked before anything settles, as the sign-in to the truck takes longer
    // than the navigation.
    expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.home);
    await act(() => untilSettled(app));
    expect(openSessionOf(demoDrivers.tom)).toMatchObject(atWheel(demoVehicles.truck18));
  });

  test('asks a driver who has left her pinned vehicle to another about it again: she can pick nothing else', async () => {
    const app = await signedIn('maria', {}, { trailerSelectionEnabled: false });
    equipmentLevers.pinVehicle({ driverId: demoDrivers.maria, vehicleId: demoVehicles.truck18 });
    await untilSettled(app);
    // Stepping back raises an alert, which has to be answered before the page is shown.
    app.dispatch(driverStepBackFromMutex('pinnedVehicle'));
    app.press('reusable-interjection-okAllCaps');
    await show(app, ...picker)();
    await act(() => untilSettled(app));
    // The warning is the current path although the page goes home as well, which holds as long as
    // it goes home before it returns to the pinned vehicle.
    expect(app.select(selectGlobalCurrentPath)).toBe(makeMutexWarningPath('pinnedVehicle'));
  });

  test('refuses even the last vehicle where only near ones may be picked', async () => {
    const settingsProto = { organizationDriverAppSettings: { useLocationBasedVehicleSelection: true } };
    const app = await signedIn('maria', {}, { settingsProto });
    await show(app, ...picker)();
    // The label must be missing too, so that the row does not recommend a vehicle which a tap
    // would refuse.
    expect(isShown('Last selected')).toBe(false);
    press(`driver-vehicle-list-select-vehicle-${truck17}`);
    expect(app.alert).toMatchObject({ title: { id: 'driver-vehicle-cannot-be-selected-title' } });
    // The alert alone would not prove a refusal: the vehicle must not wait for confirmation behind
    // it either.
    expect(app.select(selectDriverPendingSelectedVehicle)).toBeUndefined();
  });
});

test('the confirm page doubts a vehicle that was not suggested, and goes back from itself alone', async () => {
  const app = await signedIn('maria');
  app.dispatch(navigateToVehiclePicker());
  // Picked by action and not by a tap, since the confirm page is the one rendered here. Truck 21
  // is not among Maria's suggestions, which is what raises the question.
  app.dispatch(driverPickVehicle(truck21));
  const pass = show(app, KorvaneDriverPaths.vehicleConfirm, <DriverVehicleConfirmPageComponent />);
  expect(isShown(/Is this the right vehicle/)).toBe(true);
  press('driver-vehicle-cancel');
  await pass();
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehiclePicker);
  // The picker uses this count as the key of its tabs, so a step from 0 to 1 is what restarts the
  // lists.
  expect(app.select(selectDriverVehicleSelectionCancellationCount)).toBe(1);

  // The confirm path is opened again without a new pick and no button is pressed. The page, still
  // mounted, has to find its way back to the picker within the second.
  act(() => app.dispatch(navigateToVehicleConfirm()));
  await pass();
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehiclePicker);
});

test('the conflict page names all trailers, also while it slides away', async () => {
  const app = await signedIn('maria');
  // Without a network no download can replace the trailer state that is put in by hand below.
  app.goOffline();
  app.dispatch(driverReplaceDriverTrailersState(initialDriverTrailersState));
  app.dispatch(driverReplaceDriverTrailersState(mockDriverTrailersStates.conflicting));
  await show(app, makeMutexWarningPath('trailer'), <DriverMutexWarningConfirmPageComponent />)();
  press('driver-mutex-step-back');
  // No time passes between the press and these checks. The selections are already gone from the
  // store, yet the page must go on naming all three trailers and not shrink its sentence while it
  // is still visible.
  expect(app.select(selectDriverMadeNewTrailerSelections)).toBe(false);
  expect(isShown('Another driver is currently using trailer T1, T2 and T3')).toBe(true);
});

test('a driver who is told that he has lost his truck, and is back in it, is told so no longer', async () => {
  const app = await signedIn('tom');
  // Nothing is pressed here: opening the alert for Tom and letting one second pass must be enough
  // to lead him home.
  await show(app, KorvaneDriverPaths.mutexAlert, <DriverMutexSignedOutAlertPageComponent />)();
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.home);
});

// Each row gives the ending of the name, whether the driver cancels at 19 s, and the title of the
// alert expected afterwards.
test.each([
  ['gives up after 20 s', false, { id: 'hos-alert-creationTimedOut' }],
  ['is silent once the driver has left', true, undefined],
])('a trailer’s creation without a network %s, and signs into nothing later', async (_, leaves, title) => {
  const app = await signedIn('maria');
  app.goOffline();
  app.dispatch(driverSetTrailerToCreate({ name: 'Tanker 1' }));
  const pass = show(app, KorvaneDriverPaths.trailerCreation, <DriverTrailerCreationPageComponent />);
  press('vehiclePicker_confirmSelection_button');
  // Stops just short of the limit of 20 s, when the page must still be waiting. The 2 s below
  // bring the total to 21 s, past the limit, with the cancelling press in between.
  await pass(19_000);
  expect(isShown('Creating…')).toBe(true);
  if (leaves) press('vehiclePicker_cancelSelection_button');
  await pass(2000);
  // An alert of another kind counts as undefined here, just as no alert does, because a title is
  // read from the 'base' kind alone.
  expect(app.alert?.key === 'base' ? app.alert.title : undefined).toEqual(title);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.assignments);

  // The creation goes through once the network is back, even though the driver gave up or left.
  // The trailer may appear as newly created, but must not become one that she is signed in to.
  app.goOnline();
  await act(() => app.until(selectDriverNewlyCreatedTrailer));
  expect(app.select(selectDriverSignedInTrailerNames)).toEqual([]);
});

test('the review’s ticks outlive a download, but not another trailer in the same place', async () => {
  const app = await signedIn('noah');
  const pass = show(app, KorvaneDriverPaths.assignmentsReview, <DriverAssignmentsReviewPageComponent />);
  press('driver-assignments-review-tick-T101');
  // The download comes after the tick, so the count of 1 shows that the tick has survived fresh
  // data.
  await act(() => untilSettled(app));
  expect(isShown('Accept (1)')).toBe(true);

  // Both trailers are looked up before the renaming, because afterwards the name T101 would find
  // the other one.
  const [offered, other] = [trailerNamed(app, 'T101'), trailerNamed(app, 'T100')];
  // T101 gives up its name before T100 takes it, so no two trailers share it at any moment. A tick
  // remembered by name or by place would now pass to a trailer that the driver has not accepted;
  // the expected text shows that it does not.
  trailers.change(offered.trailer.id, { name: 'Scrapped' });
  trailers.change(other.trailer.id, { name: 'T101' });
  await pass(3000);
  expect(isShown('This assignment is incorrect')).toBe(true);
});

test('the pin page locks the device to the current vehicle, unless the office has', async () => {
  const app = await signedIn('maria');
  show(app, KorvaneDriverPaths.pinVehicle, <DriverPinVehiclePageComponent />);
  expect(isShown('You don’t have a vehicle selected')).toBe(true);
  // Confirmed after the page is rendered, so the same mounted page has to change from having no
  // vehicle to offering the lock.
  await act(() => confirmVehicle(app, truck17));
  fireEvent.click(screen.getByRole('switch'));
  expect(isShown('This device is locked to vehicle (Truck 17) for all drivers.')).toBe(true);
  // The office pins the same truck that the driver has just locked. The vehicle therefore stays
  // the same, and what changes is who may undo the lock.
  equipmentLevers.pinVehicle({ driverId: demoDrivers.maria, vehicleId: truck17 });
  await act(() => app.until(selectDriverCurrentDriverHasPermanentVehicleAssignment));
  expect(isShown('Contact your Fleet Manager to change the locked vehicle.')).toBe(true);
});

test('a team changes its driver, but not while he drives', async () => {
  const { dana, eli } = demoDrivers;
  const app = await signedIn('dana');
  await confirmVehicle(app, truck21);
  await app.addCoDriver('eli');
  await untilSettled(app);
  const pass = show(app, KorvaneDriverPaths.teamDriving, <DriverTeamDrivingPageComponent />);
  // Dana confirmed the truck first and so has the wheel. The driver at the wheel gets no button to
  // take it.
  expect(screen.queryByTestId(`driver-team-set-as-driver-${dana}`)).toBeNull();
  press(`driver-team-set-as-driver-${eli}`);
  await act(() => untilSettled(app));
  expect(app.select(selectDriverHosCurrentSteeringWheelDriverId)).toBe(eli);

  // Moving the truck is not enough by itself: after 10 s the driving is recorded, and the test
  // waits until the app knows of it. Before that the switch back to Dana would still be allowed.
  truckLevers.driveTruck({ vehicleId: truck21 });
  await pass(10_000);
  recordDriving();
  await act(() => app.until(selectDriverSteeringWheelDriverIsDriving));
  // Answers whatever alerts the driving has raised until none is left, so the alert checked below
  // comes from the press that follows.
  while (app.alert) act(() => app.press());
  press(`driver-team-set-as-driver-${dana}`);
  expect(app.alert).toMatchObject({ subtitle: { id: 'drivingTeam-label-stopDrivingToSwitch' } });
  // The refusal must leave Eli at the wheel, not just show the alert.
  expect(app.select(selectDriverHosCurrentSteeringWheelDriverId)).toBe(eli);
});

test('of a team whose session has ended the passenger, back alone, takes the wheel by choosing the truck', async () => {
  const app = await signedIn('dana');
  await confirmVehicle(app, truck21);
  await app.addCoDriver('eli');
  await untilSettled(app);
  // Ends the session in the cloud and not on the phone, after which Eli starts to sign in again as
  // the co-driver.
  endSession(lastSessionOf(app.line.id));
  app.startCoDriverSignIn('eli');
  // The press has to wait until the app sees nobody at the wheel. While Dana still counted as
  // driver it would be a change within the team, as in the test before, and not a choice of
  // vehicle.
  await app.until((state) => !selectDriverSteeringWheelDriver(state));
  show(app, KorvaneDriverPaths.teamDriving, <DriverTeamDrivingPageComponent />);
  press(`driver-team-set-as-driver-${demoDrivers.eli}`);
  // With the wheel empty the button does not seat Eli at once but leads to the confirm page for
  // the truck.
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehicleConfirm);
});

/**
 * Must stand above the table below, which calls both helpers while the module loads. The use
 * further up is inside a test body, which runs after the module has loaded, so it may come earlier
 * in the text.
 */
const atWheel = (vehicleId: number) => ({ vehicleId, isPassenger: false });
const asPassenger = (vehicleId: number) => ({ vehicleId, isPassenger: true });

// The columns are the end of the name, the truck that Dana goes to, whether Eli has the wheel at
// the start, the alert button to press, and the expected sessions of Dana and Eli in that order.
// In the last row the answer Truck 17 sends Eli after Dana: he gets the wheel there and she
// becomes the passenger. In the two rows before it the answer Truck 21 leaves each alone at the
// wheel of a different truck.
test.each([
  ['has gone home', undefined, false, undefined, [undefined, atWheel(truck21)]],
  ['works in another', truck17, false, 'Truck 21', [atWheel(truck17), atWheel(truck21)]],
  ['works in another, while he drives theirs', truck17, true, 'Truck 21', [atWheel(truck17), atWheel(truck21)]],
  ['has changed to another, and he with her', truck17, false, 'Truck 17', [asPassenger(truck17), atWheel(truck17)]],
])(
  'a driver takes the wheel of his truck on the team’s phone, which shows his partner, who %s',
  async (_, nextId, isAtWheel, answer, seats) => {
    const { dana, eli } = demoDrivers;
    // The one who signs in first and confirms the truck gets the wheel, and the one added later is
    // the passenger. Swapping the names is thus enough to start with Eli driving.
    const app = await signedIn(isAtWheel ? 'eli' : 'dana');
    await confirmVehicle(app, truck21);
    await app.addCoDriver(isAtWheel ? 'dana' : 'eli');
    await untilSettled(app);
    // Dana leaves the truck with a phone of her own.
    const [timeMs, sessionUuid] = [app.phone.clock.nowMs(), 'hers'];
    // The action for leaving is given no driver, so the app has to be viewing Dana before it is
    // dispatched.
    app.dispatch(driverChangeViewingDriverId(dana));
    app.dispatch(driverLeaveVehicle());
    if (nextId) {
      // The sign-in goes through this app's store but carries a session id of its own, so that it
      // counts as one made on her phone and not as part of the session here.
      const signIn = { orgId: haulage, driverId: dana, vehicleId: nextId, timeMs, sessionUuid, reason: 'Hers' };
      app.dispatch(driverSignInToVehicle(signIn));
    }
    // A locked phone offers Eli no vehicle, as he is in the phone's own.
    else app.dispatch(driverPinAppToVehicle(truck21));
    await untilSettled(app);

    app.dispatch(driverSelectTeamDriving());
    // Compared as a pair, so a failure shows the alert that kept the page from opening together
    // with the path. No question may come up yet: that is left to the press below.
    expect([app.alert, app.select(selectDriverCurrentPath)]).toEqual([undefined, KorvaneDriverPaths.teamDriving]);
    show(app, KorvaneDriverPaths.teamDriving, <DriverTeamDrivingPageComponent />);
    press(`driver-team-set-as-driver-${eli}`);
    // In the row without an answer Dana has no other truck, so there is nothing to choose between
    // and no button to press.
    if (answer) act(() => app.press(answer));
    // Stands in for the confirm page's button, as the team page is the one rendered here.
    act(() => app.dispatch(driverConfirmPendingVehicle()));
    await act(() => untilSettled(app));
    // An undefined entry means that the driver has no open session, which is how the first row
    // expects to find Dana.
    expect([dana, eli].map((id) => openSessionOf(id))).toMatchObject(seats);
  },
);
