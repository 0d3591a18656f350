/*
 * Checks what a press of the phone's back button does for a driver, with the listener and the
 * driver's own rules working together. Each case sets up a route history and a state, catches the
 * handler that the listener registers, and calls it once. Compared are its return value, which
 * says whether the press was handled, and the types of the dispatched actions.
 */
import { render } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import { makeStore } from '#core/store/store.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import { GlobalBackButtonListenerComponent } from '#design_system/navigators/global_back_button_listener_component.tsx';
import { backButton } from '#device/input/back_button.ts';
import { answerDriverBackButton } from '#driver/root/driver_back_button_actions.ts';
import { installedLogic, joinLogic, noLogic } from '#frame/installed_logic.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

const driverId = 7;
/**
 * Spread over the default state in each case, before the case's own part.
 */
const signedIn: Partial<RootState> = {
  driverAuth: { ...defaultReduxState.driverAuth, status: 'signedIn', viewingDriverId: driverId },
  driverCurrentDrivers: { currentDrivers: [{ id: driverId, name: 'Ana Ruiz', username: 'ana' }] },
};
/**
 * The wizard is filed under the same driver who is signed in; under another ID it would not be
 * his.
 */
const inWizard: Partial<RootState> = {
  driverWizards: { driverWizards: { [driverId]: { wizards: {}, currentWizardIsActive: true } } },
};
const inspection = '/driver/hos/dotInspection';

// The columns are the name, the visited paths with the current one last, extra state, whether the
// press is handled, and the expected action types. A wizard takes the press without any action,
// yet at the root the same state lets the phone leave the app.
test.each<[string, readonly string[], Partial<RootState>, boolean, readonly string[]]>([
  ['at the root the phone leaves the app, in a wizard too', [], inWizard, false, []],
  ['a page is left', ['/driver/settings'], {}, true, ['GLOBAL_POP_NAVIGATION']],
  ['a wizard is not', ['/driver/settings'], inWizard, true, []],
  [
    'a duty status that was not saved is given up',
    ['/driver/hos/dutyStatus/change'],
    {},
    true,
    ['DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_CANCEL'],
  ],
  ['an inspection is left by its own way', [inspection], {}, true, ['DRIVER_HOS_ROADSIDE_INSPECTION_NAVIGATE_AWAY']],
])('%s', (_, visited, state, isHandled, types) => {
  const dispatched: Action[] = [];
  // No visited paths give an empty history, which stands for the root.
  const history = new OrderedMap(visited.map((path) => [path, 'in'] as const));
  const store = makeStore(
    (current, action) => {
      // Actions are only noted, so the history stays as it was set up.
      dispatched.push(action);
      return current;
    },
    { ...defaultReduxState, ...signedIn, ...state, navigator: { history, direction: 'in' } },
  );
  // Installs the driver's answer alone, with `noLogic` for the rest, and puts the former logic
  // back even if the test fails.
  onTestFinished(installedLogic.replace(joinLogic({ ...noLogic, answerBackButton: answerDriverBackButton })));
  // Replaced as soon as the listener registers. If it never did, the cases that expect a handled
  // press would fail on this false.
  let press = () => false;
  const restore = backButton.replace({
    onPress(handle) {
      press = handle;
      return () => {};
    },
  });
  render(
    <StoreProvider store={store}>
      <GlobalBackButtonListenerComponent />
    </StoreProvider>,
  );
  // The order matters: `press()` has to run before the dispatched actions are read.
  expect([press(), dispatched.map(({ type }) => type)]).toEqual([isHandled, types]);
  restore();
});
