/*
 * Runs the toggles reducer through flipping, sign-out and restoring from storage, comparing plain
 * states.
 */
import { expect, test } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';
import type { TogglesState } from '#frame/toggles/toggles_state.ts';
import { initialTogglesState } from '#frame/toggles/toggles_state.ts';

/**
 * togglesReducer may return a state together with a side effect; getReducedState takes the state
 * out, so both kinds of result compare alike.
 */
const reduce = (state: TogglesState, action: Action) => getReducedState(togglesReducer(state, action));

test('a toggle turns there and back', () => {
  // isFleetMapMoving starts as true, so the first flip gives false and the second brings back the
  // initial state.
  const once = reduce(initialTogglesState, globalToggle('isFleetMapMoving'));
  expect(once.isFleetMapMoving).toBe(false);
  expect(reduce(once, globalToggle('isFleetMapMoving'))).toEqual(initialTogglesState);
});

test('a sign-out forgets only that the sign-in wizard ran', () => {
  // isDebuggingPerf is set as well, to show that a switch other than the wizard's survives the
  // sign-out.
  const state = { ...initialTogglesState, hasShownSigninWizard: true, isDebuggingPerf: true };
  expect(reduce(state, globalResetStateOnSignout({}))).toEqual({ ...state, hasShownSigninWizard: false });
});

test.each([
  ['nothing', undefined, {}],
  ['a damaged record', 'true', {}],
  [
    'flags, one of them damaged',
    { isDebuggingPerf: true, hasShownSigninWizard: 1, mapHasLoaded: true },
    {
      isDebuggingPerf: true,
      hasShownSigninWizard: undefined,
    },
  ],
])('%s is restored from the device', (_, stored, expected) => {
  // The number 1 is no boolean and becomes undefined. The stored mapHasLoaded is ignored because
  // it is not among the restored names, so it stays false in all three cases.
  expect(reduce(initialTogglesState, globalLoaded({ toggles: stored }))).toMatchObject({
    ...expected,
    mapHasLoaded: false,
  });
});
