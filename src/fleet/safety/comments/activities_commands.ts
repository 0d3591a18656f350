import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalCurrentToastMessage } from '#alerts/toasts/toast_messages_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { selectFleetCurrentSafetyEventReview } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { isRefusalOfUser } from '#fleet/navigation/forbidden_pages_commands.ts';
import { globalResubscribeToQuery } from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

const TOAST_ID = 'fleet-safety-harsh-event-incorrect-permissions-toast';

/**
 * Asks again for an event that was refused while its comments, labels or menu lay over its page. The refusal would not
 * come again, and the page would wait without an end.
 */
export const askAgainForRefusedEventCommand = makeCommand(
  'askAgainForRefusedEventCommand',
  async (getState, dispatch) => {
    const query = queries.BrixFleetSafetyEventReviewActivity;
    const answer = selectGlobalSubscriptionState(getState())[query.name]?.value;
    const isRefused = answer && !answer.safetyActivityView?.hasReadPermission;
    if (isRefused && selectFleetCurrentPath(getState()) === KorvaneFleetPaths.safetyEventReview)
      dispatch(globalResubscribeToQuery({ query }));
  },
);

/** Closes an event that its viewer may not read, and which he has opened by a link, for instance. */
export const refuseSafetyEventCommand = makeCommand('refuseSafetyEventCommand', async (getState, dispatch) => {
  const event = selectFleetCurrentSafetyEventReview(getState());
  const isStillOpen = () => selectFleetCurrentSafetyEventReview(getState()) === event;
  if (!(await isRefusalOfUser(getState, dispatch, isStillOpen)) || !isStillOpen()) return;
  if (selectFleetCurrentPath(getState()) === KorvaneFleetPaths.safetyEventReview) dispatch(globalPopNavigation());
  if (selectGlobalCurrentToastMessage(getState())?.testID === TOAST_ID) return;
  dispatch(
    globalCreateToastMessage({
      id: TOAST_ID,
      testID: TOAST_ID,
      icon: 'error',
      title: { id: 'fleet-vehicle-show-incorrect-permissions-header' },
      message: { id: 'fleet-safety-harsh-event-incorrect-permissions-description' },
      bottom: false,
      sticky: true,
      isDismissable: true,
    }),
  );
});
