/*
 * Checks the order of the alert queue and the follow-up actions that the reducer asks for, by
 * calling the reducer directly without a store. `run` feeds it a list of actions and notes the
 * result of each step; follow-ups are only recorded, never dispatched. The last test needs no
 * reducer and looks at the content that the creators make.
 */
import { expect, test } from 'vitest';
import {
  driverEnqueueDispatchRouteStopArrivalBlockingAlert,
  driverEnqueueDriverConfigurationBlockingAlert,
  globalDismissBlockingAlert,
  globalEnqueueBannerBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
  globalEnqueueRatingBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { globalBlockingAlertManagerReducer } from '#alerts/blocking_alerts/blocking_alerts_reducer.ts';
import { initialGlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { fleetRatingContent } from '#alerts/feedback/fleet_rating_content.ts';
import type { Action } from '#core/store/actions.ts';
import { getReducedEffects, getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { AudioSource } from '#frame/audio/audio_constants.ts';

/** The queue after each action, and the types of what was dispatched because of it. */
function run(actions: readonly Action[]) {
  // Starts from the initial state in each run, so no queue leaks from one test into the next.
  let state = initialGlobalBlockingAlertManagerState;
  // `map` goes through the actions in order, and each step builds on the state that the one before
  // it left.
  return actions.map((action) => {
    const result = globalBlockingAlertManagerReducer(state, action);
    state = getReducedState(result);
    // Effects without `actions` are dropped, so these tests say nothing about them.
    const followUps = getReducedEffects(result).flatMap((effect) => ('actions' in effect ? effect.actions : []));
    return { queue: state.alertsQueue.map(({ id }) => id), followUps: followUps.map(({ type }) => type) };
  });
}

const banner = () => globalEnqueueBannerBlockingAlert({ title: 'Saved' });
/**
 * The sound makes an alert's turn visible as 'GLOBAL_PLAY_AUDIO'; a banner has none and comes up
 * without a follow-up.
 */
const ding = (highPriority = false) =>
  globalEnqueueBigButtonBlockingAlert({ title: 'Stop', buttons: [], audioSource: AudioSource.Ding, highPriority });
/**
 * Expected ids are read from the actions, since the counter runs on across the tests and fixed
 * numbers would depend on their order.
 */
const idOf = (action: ReturnType<typeof banner>) => action.payload.id;

test('alerts wait for their turn, and sound when it comes', () => {
  // Each action is made once and kept, because calling the creator again would give another id.
  const [first, second] = [banner(), ding()];
  expect(
    run([first, second, globalDismissBlockingAlert(idOf(first)), globalDismissBlockingAlert(idOf(second))]),
  ).toEqual([
    { queue: [idOf(first)], followUps: [] },
    { queue: [idOf(first), idOf(second)], followUps: [] },
    { queue: [idOf(second)], followUps: ['GLOBAL_PLAY_AUDIO'] },
    { queue: [], followUps: [] },
  ]);
});

test('an urgent alert goes before the one on the screen, which then comes back with its sound', () => {
  const [shown, urgent] = [ding(), ding(true)];
  // The first alert sounds twice: on arrival, and again when the urgent one is gone. The reset on
  // sign-out then leaves it in the queue without a new sound.
  expect(run([shown, urgent, globalDismissBlockingAlert(idOf(urgent)), globalResetStateOnSignout({})])).toEqual([
    { queue: [idOf(shown)], followUps: ['GLOBAL_PLAY_AUDIO'] },
    { queue: [idOf(urgent), idOf(shown)], followUps: ['GLOBAL_PLAY_AUDIO'] },
    { queue: [idOf(shown)], followUps: ['GLOBAL_PLAY_AUDIO'] },
    { queue: [idOf(shown)], followUps: [] },
  ]);
});

test('closing a rating alert ends the rating, wherever it stands', () => {
  // The banner stands in front, so the rating is closed while it still waits. Only the last step
  // is compared.
  const [shown, rating] = [banner(), globalEnqueueRatingBlockingAlert(fleetRatingContent)];
  expect(run([shown, rating, globalDismissBlockingAlert(idOf(rating))]).at(-1)).toEqual({
    queue: [idOf(shown)],
    followUps: ['GLOBAL_FINISH_APP_RATING'],
  });
});

test('whether a tap beside an alert closes it is fixed for most kinds', () => {
  const arrival = {
    header: 'a',
    stopName: 'b',
    arrivalTime: 'c',
    primaryButtonText: 'd',
    primaryButtonOnPress: () => {},
  };
  // In order: a fixed true beats the caller's false, a fixed false beats his true, then a big
  // button follows him and is false when he says nothing.
  expect(
    [
      driverEnqueueDispatchRouteStopArrivalBlockingAlert({ ...arrival, dismissOnPressMask: false }),
      driverEnqueueDriverConfigurationBlockingAlert({ primaryButtonOnPress: () => {}, dismissOnPressMask: true }),
      globalEnqueueBigButtonBlockingAlert({ title: 'a', buttons: [], dismissOnPressMask: true }),
      globalEnqueueBigButtonBlockingAlert({ title: 'a', buttons: [] }),
    ].map(({ payload }) => payload.content.dismissOnPressMask),
  ).toEqual([true, false, true, false]);
});
