/*
 * Keeps the latest deep link and how far it has got. A triggered link replaces the attempt held
 * before, while the navigated and not-found actions change that attempt's status and leave its URL
 * and data. The link of a tapped notification is handed on as a further action, so it enters the
 * state through the same triggered case as other links.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { workforceVideoOnPushNotification } from '#platform/push_notifications/push_notifications_actions.ts';
import {
  workforceVideoLinksSetDeepLinkNavigated,
  workforceVideoLinksSetDeepLinkNotFound,
  workforceVideoLinksSetDeepLinkTriggered,
  workforceVideoReceiveLink,
} from '#workforce_video/deep_links/links_actions.ts';
import type {
  WorkforceVideoDeepLinkAttempt,
  WorkforceVideoLinksState,
} from '#workforce_video/deep_links/links_state.ts';
import { initialWorkforceVideoLinksState } from '#workforce_video/deep_links/links_state.ts';

type State = WorkforceVideoLinksState;

export const workforceVideoLinksReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialWorkforceVideoLinksState;
  if (workforceVideoLinksSetDeepLinkTriggered.guard(action)) {
    return { deepLinkAttempt: { ...action.payload, status: 'TRIGGERED' } };
  }
  if (workforceVideoLinksSetDeepLinkNavigated.guard(action)) return withStatus(state, 'NAVIGATED');
  if (workforceVideoLinksSetDeepLinkNotFound.guard(action)) return withStatus(state, 'NOT_FOUND');
  if (workforceVideoOnPushNotification.guard(action)) {
    const { userInteraction, data } = action.payload;
    // A notification that came without a tap, or without a link in text form, falls through and
    // leaves the state as it is.
    if (userInteraction && typeof data.link === 'string')
      return withActions(state, workforceVideoReceiveLink(data.link));
  }
  return state;
};

function withStatus(state: State, status: WorkforceVideoDeepLinkAttempt['status']): State {
  // With no attempt held, as after a sign-out, there is nothing to mark.
  return state.deepLinkAttempt ? { deepLinkAttempt: { ...state.deepLinkAttempt, status } } : state;
}
