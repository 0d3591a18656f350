/*
 * Tests the full-screen dials from the change of duty status that opens them to the page that
 * shows them. The first table sends one change through the popup's reducer in a store and reads
 * the outcome from the actions recorded there. The next one checks when the latest gateway event
 * counts as motion. The last two tests render the page itself and tap the duty status and the
 * theme switch. The clock stands at noon throughout, so the times in the log strings are to be
 * read against 12:00.
 */
import { fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalTheme } from '#design_system/themes/theme_selectors.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import type { VgEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { driverAutoShowDrivingRestModePopupAndToast } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_actions.ts';
import { driverDrivingRestModePopupReducer } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_reducer.ts';
import { selectDriverDrivingRestModePopupDisplayType } from '#driver/hos/driving_rest_mode_popup/popup_display_selectors.ts';
import { selectDriverDrivingRestModePopupVehicleIsInMotion } from '#driver/hos/driving_rest_mode_popup/vehicle_in_motion_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { DriverDrivingRestModePopupPageComponent } from '#driver/hos_pages/driving_rest_mode_popup/driver_driving_rest_mode_popup_page_component.tsx';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { HoursOptions } from '#test/driver/driver_hours_state.ts';
import {
  DRIVER_ID,
  GROUP_ID,
  inCanada,
  makeCalculatedState,
  makeHoursState,
  timeOfDayMs,
} from '#test/driver/driver_hours_state.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const { SleeperBerth, Driving, OnDuty } = DutyStatusId;
/**
 * Canada's rules for the device need both the place and the feature; a row below leaves the
 * feature out to show that the place alone gives no dials.
 */
const canadaEld: HoursOptions = { ...inCanada(), features: { hasCanadaEldFeatures: true } };
const restMode: HoursOptions = { features: { hasRestModeScreen: true } };

/**
 * Puts a gateway event into the state, dated back from the state's own heartbeat, so that its age
 * is fixed whatever the real time is.
 */
function moving(state: RootState, agoMs: number, Data: Partial<VgEvent['Data']>): RootState {
  const latestVgEvent = { Type: 'gps', Data: { HappenedAtMs: state.heartbeat - agoMs, ...Data } };
  return { ...state, driverVgDirectConnection: { ...state.driverVgDirectConnection, latestVgEvent } };
}

// Vitest runs a function returned from beforeEach after the test, so restore takes the fake phone
// away again.
beforeEach(() => installFakePhone({ nowMs: timeOfDayMs('12:00') }).restore);

// After the name come the hours state, the status before, whether both automatic popups are on,
// and what the driver gets. The present status comes from the log: 'OFF 11:00' after Driving is a
// rest that has just begun, while after SleeperBerth both statuses are rest and nothing has
// started.
test.each<[string, HoursOptions, DutyStatusId, boolean, string]>([
  ['driving opens the dials', { log: 'D 11:00' }, OnDuty, true, 'popup'],
  [
    'a driver who turned them off is told of driving that the truck recorded',
    { hosLogs: [recordedDriving()] },
    OnDuty,
    false,
    'toast',
  ],
  ['a driver is not told of driving that he entered himself', { log: 'D 11:00' }, OnDuty, false, ''],
  ["Canada's rules open them anyway", { ...canadaEld, log: 'D 11:00' }, OnDuty, false, 'popup'],
  ['without those rules Canada has none', { ...inCanada(), log: 'D 11:00' }, OnDuty, true, ''],
  ['a rest opens its own dials', { ...restMode, log: 'OFF 11:00' }, Driving, true, 'popup'],
  ['only with their feature', { log: 'OFF 11:00', features: { hasRestModeScreen: false } }, Driving, true, ''],
  ['a rest that goes on opens nothing', { ...restMode, log: 'OFF 11:00' }, SleeperBerth, true, ''],
])('%s', async (_, options, prevDutyStatusId, isWanted, expected) => {
  const state = makeHoursState(options);
  const store = startFrameStore({ driverDrivingRestModePopup: driverDrivingRestModePopupReducer }, state);
  // The actions are read right after this call, without awaiting anything. An await in the command
  // ahead of its dispatches would leave them out of the list.
  store.dispatch(
    driverAutoShowDrivingRestModePopupAndToast({
      prevDutyStatusId,
      currentDutyStatusId: selectDriverHosCurrentDutyStatusId(state),
      enabledInMotionScreenAutoPopup: isWanted,
      enabledRestModeAutoPopup: isWanted,
      currentRoute: KorvaneDriverPaths.home,
      drivingRestModePopupDisplayType: selectDriverDrivingRestModePopupDisplayType(state),
    }),
  );
  const shown = [
    store.actions.some(globalNavigate.guard) && 'popup',
    store.actions.some(globalCreateToastMessage.guard) && 'toast',
  ];
  // False entries drop out, so neither action gives an empty text, and both together would give
  // 'popup,toast' and fail.
  expect(shown.filter(Boolean).join()).toBe(expected);
});

/**
 * Driving with the log type of an automatic change. The toast depends on that type: the row with a
 * plain 'D 11:00' differs in it and gets none.
 */
function recordedDriving(): HosLog {
  const logType = LOG_TYPE.IMPLICIT_DUTY_CHANGE;
  return {
    driverId: DRIVER_ID,
    groupId: GROUP_ID,
    orgId: 1,
    logAtMs: timeOfDayMs('11:00'),
    dutyStatus: Driving,
    logType,
  };
}

// The limit of 30 seconds is inclusive, so 30,000 ms still counts and 31,000 ms doesn't. With
// HasEcu the ECU speed decides even when it is 0 and the GPS speed is 9; without it the GPS speed
// does.
test.each<[number, Partial<VgEvent['Data']>, boolean]>([
  [30_000, { HasEcu: true, EcuSpeedMilliknots: 1 }, true],
  [31_000, { HasEcu: true, EcuSpeedMilliknots: 1 }, false],
  [0, { HasEcu: true, EcuSpeedMilliknots: 0, GpsSpeedMilliknots: 9 }, false],
  [0, { HasEcu: false, EcuSpeedMilliknots: 0, GpsSpeedMilliknots: 9 }, true],
])('an event of %d ms ago with %j means motion: %s', (agoMs, data, expected) => {
  expect(selectDriverDrivingRestModePopupVehicleIsInMotion(moving(makeHoursState(), agoMs, data))).toBe(expected);
});

// The speed is the same in both rows and only the age differs: after 31 seconds the event no
// longer counts as motion, so the tap opens the duty status page. In motion the path stays
// undefined and one blocking alert is queued. The element to tap has another test id in each case.
test.each([
  ['rolls', 10_000, undefined, 1],
  ['stands', 31_000, KorvaneDriverPaths.hosDutyStatusChange, 0],
])('a tap on the duty status while the truck %s in Canada', (_, agoMs, path, alerts) => {
  const state = makeCalculatedState({ ...canadaEld, log: 'D 11:00' });
  const { store } = showWithStore(
    <DriverDrivingRestModePopupPageComponent />,
    moving(state, agoMs, { GpsSpeedMilliknots: 1 }),
  );
  fireEvent.click(screen.getByTestId(path ? 'driver-hos-duty-status-row' : 'hos-drivingMode-dutyStatusComponent'));
  expect(selectGlobalCurrentPath(store.getState())).toBe(path);
  expect(store.getState().globalBlockingAlertManager.alertsQueue).toHaveLength(alerts);
});

test('the other theme lasts as long as the page', () => {
  const { store, unmount } = showWithStore(
    <DriverDrivingRestModePopupPageComponent />,
    makeCalculatedState({ ...restMode, log: 'D 09:00, OFF 11:50' }),
  );
  // The rest began at 11:50, so at noon ten minutes of a thirty-minute break are over and twenty
  // are left.
  expect(screen.getByTestId('rest-mode-drive-reset').textContent).toBe('0:20');
  const theme = selectGlobalTheme(store.getState());
  fireEvent.click(screen.getByTestId('DriverDrivingRestModePopUpSwitchTheme'));
  expect(selectGlobalTheme(store.getState())).not.toBe(theme);
  // Leaving the page has to undo the switch, or the other theme would stay on for the pages that
  // follow.
  unmount();
  expect(selectGlobalTheme(store.getState())).toBe(theme);
});
