/*
 * Plays the duty status page against a store whose clock stands at 12:00, from the driver's choice
 * to the log, the request and the alerts that come of it. Most tests go through one helper that
 * opens the page, fills it in and presses Save; what differs between them is the setting they
 * start from. They then compare the logs as short text, such as 'ON 08:00, SB 12:00', where a
 * change that was refused leaves the first entry alone.
 */
import { describe, expect, test } from 'vitest';
import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { driverCancelSignoutFlow } from '#driver/auth/sign_out_actions.ts';
import { DisabledDutyStatusReasonId } from '#driver/hos/duty_status/duty_status_types.ts';
import {
  driverHosDutyStatusChangeComponentSaveManualLocation,
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSaveRemark,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentShowDisabledDutyStatusPrompt,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow,
  selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
  selectDriverHosDutyStatusChangeComponentState,
} from '#driver/hos/duty_status_change/duty_status_change_selectors.ts';
import { sampleAssignment } from '#driver/hos/mocks/downloads/download_builders.ts';
import { inCalgary } from '#driver/hos/mocks/mock_places.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';
import { atClock, downloadedDayLogs, firstDriver, statusNamed } from '#test/hours/hours_day.ts';
import type { HoursSetting, HoursStore } from '#test/hours/hours_store.ts';
import { canadaFlags, secondDriver, startHoursStore } from '#test/hours/hours_store.ts';

const { driverId, orgId, groupId } = firstDriver;
/**
 * The usual start: on duty since 08:00, with Yard Move available, which the remark tests choose.
 */
const onDuty = { hosLogs: downloadedDayLogs('ON 08:00'), hasDutyStatusYm: true };
/**
 * Turns off the question about a missing location, so that it doesn't get in the way of tests
 * about other things. The second flag forces nothing by itself: saves without a location still
 * pass until the organization asks for one too.
 */
const quietFlags = { hasLocationEditAndPrompt: false, hasForceManualLocationForDutyStatusChanges: true };
/**
 * The organization's half of the rule. Together with the flag above it makes a missing location an
 * objection.
 */
const forcesLocation = {
  driverOrganization: {
    ...sampleDriverOrganization,
    settingsProto: { organizationComplianceSettings: { forceManualLocationForDutyStatusChanges: true } },
  },
};

function save(setting: HoursSetting, status: string, remark?: string, location?: string): HoursStore {
  // Flags are merged one by one, but a driver in the setting replaces the usual one whole, Yard
  // Move included. A test that brings its own driver has to give all that it needs.
  const app = startHoursStore({ driver: onDuty, ...setting, flags: { ...quietFlags, ...setting.flags } });
  // The page is opened first so that a test can see whether saving closed it: the path is
  // undefined afterwards, or still this one.
  app.dispatch(globalNavigate(KorvaneDriverPaths.hosDutyStatusChange));
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(statusNamed(status)));
  app.dispatch(driverHosDutyStatusChangeComponentSaveRemark(remark));
  app.dispatch(driverHosDutyStatusChangeComponentSaveManualLocation(location));
  app.dispatch(driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt());
  return app;
}

test('saving records the status, sends what was typed, and closes the page empty', () => {
  // The blanks around both texts are there to be trimmed: the request below carries 'Meal' and
  // 'Depot'.
  const app = save({}, 'SB', ' Meal ', ' Depot ');
  expect(app.logs()).toBe('ON 08:00, SB 12:00');
  const input = {
    annotation: 'Meal',
    manualLocation: 'Depot',
    createdAtMs: atClock('12:00'),
    driverID: driverId,
    groupID: groupId,
    orgID: orgId,
    dutyStatus: 2,
    oldDutyStatus: 2,
    mobileAppID: 0,
    vehicleID: 0,
  };
  expect(app.sent()).toEqual([['BrixDriverHosSetCurrentDutyStatus', { input }]]);
  // Only the sign-out flag is left. The chosen status, the remark and the location are gone, so
  // the next visit starts empty.
  expect(app.select(selectDriverHosDutyStatusChangeComponentState)).toEqual({ isOffDutySignOutFlow: false });
  expect([app.alerts(), app.select(selectGlobalCurrentPath)]).toEqual([[], undefined]);
});

/**
 * The second driver's assignment from 06:00 is what makes the first driver a passenger, and so
 * bars him from Driving.
 */
const passenger = {
  codriver: { vehicleAssignments: [sampleAssignment(atClock('06:00'), 0, { driverId: secondDriver.id })] },
};
// Remarks are measured after trimming: ' abc ' has 3 characters and is too short, while five
// blanks leave nothing and count as a missing remark. Several faults come in one alert, parted by
// blank lines, in the order remark, location, passenger.
test.each<[string, HoursSetting, string, string, string]>([
  ['a short remark', {}, 'YM', ' abc ', 'Remark must be at least 4 characters long'],
  ['a remark of blanks', {}, 'YM', '     ', 'Please enter a remark for Yard Move.'],
  [
    'several faults',
    { ...passenger, state: forcesLocation },
    'D',
    'a',
    'Remark must be at least 4 characters long\n\nPlease enter a location for Driving.\n\nDriving cannot be selected as a passenger. Only the current vehicle driver can be in a driving status.',
  ],
])('%s: nothing is recorded, and the page keeps what the driver chose', (_, setting, status, remark, objection) => {
  const app = save(setting, status, remark);
  expect([app.alertTitles(), app.sent()]).toEqual([[objection], []]);
  // The choice survives the refusal, so the driver can mend the fault without starting again.
  expect(app.select(selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId)).toBe(statusNamed(status));
});

test('a missing location that is not required is asked about', () => {
  // Here the question is turned on again, over the quiet default. The organization doesn't force a
  // location, so the driver may decline to give one.
  const app = save({ flags: { hasLocationEditAndPrompt: true } }, 'SB');
  app.press('Cancel - I will manually add a location');
  expect(app.logs()).toBe('ON 08:00');
  app.press('Set duty status - My log will not have a location');
  expect(app.logs()).toBe('ON 08:00, SB 12:00');
});

test('in Canada the driver is told of a silent engine and of a missing vehicle, and the change is made', () => {
  // The case needs both the logs in Calgary and the Canadian flags, and a vehicle whose engine is
  // not connected.
  const driver = {
    hosLogs: downloadedDayLogs('ON 08:00', inCalgary()),
    currentVehicle: { id: 7, engineIsConnected: false },
  };
  const app = save({ driver, flags: canadaFlags }, 'SB');
  expect(app.alerts()).toMatchObject([
    { buttons: [{ testID: 'driver-engine-disconnected-prompt-button' }] },
    { buttons: [{ testID: 'driver-no-vehicle-prompt-button' }] },
  ]);
  // No button has been pressed: these alerts only inform, and the change doesn't wait for them.
  expect(app.logs()).toBe('ON 08:00, SB 12:00');
});

describe('going off duty', () => {
  test('asks whether the day is done, unless the driver is off duty already', () => {
    const app = save({}, 'OFF');
    expect([app.alertTitles(), app.logs()]).toEqual([['Done for the day?'], 'ON 08:00']);
    app.press('Go Off Duty');
    expect(app.logs()).toBe('ON 08:00, OFF 12:00');
    // Off duty to off duty raises no question, so the second entry is recorded at once.
    expect(save({ driver: { hosLogs: downloadedDayLogs('OFF 08:00') } }, 'OFF').logs()).toBe('OFF 08:00, OFF 12:00');
  });

  test('can start the sign-out; a cancelled one leaves no trace', () => {
    const app = save({}, 'OFF');
    app.press('Go Off Duty & Sign Out');
    // The flag tells that going off duty is part of a sign-out. It must fall again on cancelling,
    // or a later plain change would be taken for one.
    expect(app.select(selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow)).toBe(true);
    expect(app.actions.some(driverExecuteNextAuthTask.guard)).toBe(true);
    app.dispatch(driverCancelSignoutFlow({ reason: DriverAuthCancelReason.timeout }));
    expect(app.select(selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow)).toBe(false);
  });

  test('starts no sign-out while the page objects', () => {
    const app = save({ state: forcesLocation }, 'OFF', 'abc');
    app.press('Go Off Duty & Sign Out');
    const objection = 'Remark must be at least 4 characters long\n\nPlease enter a location for Off Duty.';
    // The question comes first and the objection only after the answer, so the checks run on the
    // way to signing out as well.
    expect([app.alertTitles(), app.logs()]).toEqual([['Done for the day?', objection], 'ON 08:00']);
    expect(app.actions.some(driverExecuteNextAuthTask.guard)).toBe(false);
  });
});

test('without an organization the page stays, and without a group the phone says that it failed', () => {
  // Without an organization nothing is saved, and the driver remains on the page that he was on.
  expect(save({ state: { driverOrganization: null } }, 'SB').select(selectGlobalCurrentPath)).toBe(
    KorvaneDriverPaths.hosDutyStatusChange,
  );
  const app = save({ state: { driverAuth: { ...mockDriverAuthState, groupId: null } } }, 'SB');
  // This failure is read from the phone's own alerts, not from the app's as in the other tests.
  expect([app.logs(), app.phone.alerts]).toMatchObject(['ON 08:00', [{ title: 'Change Duty Status Failed' }]]);
});

test('a dimmed status says why', () => {
  const app = startHoursStore();
  // Going through the values covers reason 0 too, which a test for truth would pass over.
  for (const reason of Object.values(DisabledDutyStatusReasonId))
    app.dispatch(driverHosDutyStatusChangeComponentShowDisabledDutyStatusPrompt(reason));
  // Sorted, so that the order of the reasons doesn't matter.
  expect(app.alertTitles().toSorted()).toEqual([
    'End Personal Conveyance and End Yard Move unavailable',
    'Personal Conveyance and Yard Move unavailable',
    'Personal Conveyance unavailable',
  ]);
});
