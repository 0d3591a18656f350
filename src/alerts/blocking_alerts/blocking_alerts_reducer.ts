/*
 * Keeps the queue of blocking alerts and works out what else must happen when it changes.
 * Enqueueing, dismissing and certain sign-outs build a new array instead of changing the old one,
 * so the two can be compared afterwards. From that comparison, or from the alerts that were
 * closed, come follow-up actions that play a sound or finish a rating, and they travel with the
 * new state in the reducer's result.
 */
import type { BlockingAlert } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import {
  globalDismissBlockingAlert,
  isEnqueueBlockingAlertAction,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { GlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { globalFinishAppRating } from '#alerts/feedback/feedback_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { globalPlayAudio } from '#frame/audio/audio_actions.ts';

/** Signing out leaves the queue alone: an alert raised around it still has to be read, but by nobody else. */
export function globalBlockingAlertManagerReducer(
  state: GlobalBlockingAlertManagerState,
  action: Action,
): ReducerResult<GlobalBlockingAlertManagerState> {
  if (isEnqueueBlockingAlertAction(action)) {
    const alert = action.payload;
    // A high priority alert goes ahead of even the current front, so the latest of several comes
    // first: [A], then B and C with high priority, gives [C, B, A].
    const alertsQueue = alert.highPriority ? [alert, ...state.alertsQueue] : [...state.alertsQueue, alert];
    return withFollowUps({ alertsQueue }, soundOfNewFront(state.alertsQueue, alertsQueue));
  }
  if (globalDismissBlockingAlert.guard(action)) {
    const dismissed = state.alertsQueue.find(({ id }) => id === action.payload);
    // A second dismissal of the same id ends here, so it can't finish a rating twice.
    if (!dismissed) return state;
    const alertsQueue = state.alertsQueue.filter(({ id }) => id !== action.payload);
    // With [A, B], dismissing A brings B to the front and plays B's sound. Dismissing B leaves A
    // in front, and nothing sounds.
    return withFollowUps({ alertsQueue }, [
      ...endOfRating([dismissed]),
      ...soundOfNewFront(state.alertsQueue, alertsQueue),
    ]);
  }
  if (globalResetStateOnSignout.guard(action) && action.payload.isAnotherUserIn)
    return withFollowUps({ alertsQueue: [] }, endOfRating(state.alertsQueue));
  return state;
}

function endOfRating(closed: readonly BlockingAlert[]): readonly Action[] {
  return closed.some(({ content }) => content.key === 'rating') ? [globalFinishAppRating()] : [];
}

/** An alert sounds when it reaches the front, not when it is queued. */
function soundOfNewFront(before: readonly BlockingAlert[], after: readonly BlockingAlert[]): readonly Action[] {
  const [front] = after;
  // Compared by identity, which works because both arrays hold the same alert objects. An empty
  // queue has no front and gives no sound.
  return front?.audioSource && front !== before[0] ? [globalPlayAudio(front.audioSource)] : [];
}

function withFollowUps(
  state: GlobalBlockingAlertManagerState,
  actions: readonly Action[],
): ReducerResult<GlobalBlockingAlertManagerState> {
  return actions.length > 0 ? withActions(state, ...actions) : state;
}
