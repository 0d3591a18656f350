import { expect, test } from 'vitest';
import { makePayloadlessActionCreator } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { firstToSettle, futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { futureActionsReducer } from '#frame/future_actions/future_actions_reducer.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';

const other = makePayloadlessActionCreator('TEST_OTHER');

function start() {
  const store = startFrameStore({ futureActions: futureActionsReducer, toggles: togglesReducer });
  return { ...store, waiting: () => store.getState().futureActions.length };
}

test('everybody who waits for an action is told once, in order, when the store holds what it changed', async () => {
  const { dispatch, getState, waiting } = start();
  const told: string[] = [];
  const tell = (name: string) => () => told.push(`${name}: ${getState().toggles.mapHasLoaded}`);
  const waits = [
    futureAction(dispatch, globalToggleOn.guard).then(tell('first')),
    futureAction(dispatch, () => true).then(tell('second')),
  ];
  dispatch(globalResetStateOnSignout({}));
  expect(waiting()).toBe(2);
  dispatch(globalToggleOn('mapHasLoaded'));
  await Promise.all(waits);
  expect(told).toEqual(['first: true', 'second: true']);
  expect(waiting()).toBe(0);
});

test('a wait that something else has settled leaves the store with the next action', async () => {
  const { dispatch, waiting } = start();
  const winner = await firstToSettle<unknown>((settled) => [
    futureAction(dispatch, globalToggleOn.guard, settled),
    Promise.resolve('timeout'),
  ]);
  expect([winner, waiting()]).toEqual(['timeout', 1]);
  dispatch(other());
  expect(waiting()).toBe(0);
});
