import { globalEnqueueUpdateNotificationBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations } from '#documents/operations.ts';
import {
  driverClearUpdateNotificationToDisplay,
  driverGetUpdateNotifications,
  driverRetrievedUpdateNotifications,
  driverViewedTooltipNotification,
  driverViewedTooltipNotificationAlert,
} from '#driver/update_notifications/update_notifications_actions.ts';
import { driverGetUpdateNotificationsCommand } from '#driver/update_notifications/update_notifications_commands.ts';
import type {
  DriverUpdateNotificationsState,
  UpdateNotification,
} from '#driver/update_notifications/update_notifications_state.ts';
import {
  initialDriverUpdateNotificationsState,
  isDriverTooltipValue,
} from '#driver/update_notifications/update_notifications_state.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

type State = DriverUpdateNotificationsState;

export const driverUpdateNotificationsReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverUpdateNotificationsState;
  if (driverGetUpdateNotifications.guard(action))
    return withSilentSideEffect(state, driverGetUpdateNotificationsCommand(true));
  if (globalUpdateAppState.guard(action) && action.payload === 'active') {
    return withSilentSideEffect(state, driverGetUpdateNotificationsCommand(false));
  }
  if (driverRetrievedUpdateNotifications.guard(action)) return withRetrieved(state, action);
  if (driverClearUpdateNotificationToDisplay.guard(action)) {
    return state.unseenUpdateNotifications.length > 0 ? { ...state, unseenUpdateNotifications: [] } : state;
  }
  if (driverViewedTooltipNotificationAlert.guard(action)) {
    const tooltip = findTooltip(state, action.payload.tooltipValue);
    if (!tooltip) return state;
    const unseenUIToolTips = state.unseenUIToolTips.map((held) =>
      held === tooltip ? { ...held, displayedAlert: true } : held,
    );
    return { ...state, unseenUIToolTips };
  }
  if (driverViewedTooltipNotification.guard(action)) {
    const { tooltipValue, currentPath } = action.payload;
    const tooltip = findTooltip(state, tooltipValue);
    // The tooltip's bubble is on the home page: on any other page the driver has not seen it.
    if (!tooltip || (tooltipValue === 'driverSignoutMoved' && currentPath !== KorvaneDriverPaths.home)) return state;
    const unseenUIToolTips = state.unseenUIToolTips.filter(({ uuid }) => uuid !== tooltip.uuid);
    return withViewed({ ...state, unseenUIToolTips }, action, [tooltip]);
  }
  return state;
};

function findTooltip(state: State, tooltipValue: UpdateNotification['value']): UpdateNotification | undefined {
  return state.unseenUIToolTips.find(({ value }) => (value ?? '') === (tooltipValue ?? ''));
}

/** Only the newest notification is shown, but all count as viewed. */
function withRetrieved(
  state: State,
  action: ReturnType<typeof driverRetrievedUpdateNotifications>,
): ReducerResult<State> {
  const { unseenUpdateNotifications: fetched, fromSignInFlow } = action.payload;
  const isKnownTooltip = ({ type, value }: UpdateNotification) => type === 'tooltip' && isDriverTooltipValue(value);
  const unseenUIToolTips = fetched
    .filter(isKnownTooltip)
    .map((tooltip) => findTooltip(state, tooltip.value) ?? tooltip);
  const newest = findNewest(fetched.filter((notification) => !isKnownTooltip(notification)));
  // The backend reports a notification until the queue has told it of the viewing.
  if (!newest || state.shownUuids.includes(newest.uuid)) return { ...state, unseenUIToolTips };

  const viewed = fetched.filter(({ type }) => type !== 'tooltip');
  const shownUuids = [...state.shownUuids, newest.uuid];
  // After a sign-in a listener shows the notification, as soon as the driver is on the home page.
  if (fromSignInFlow)
    return withViewed({ unseenUIToolTips, unseenUpdateNotifications: [newest], shownUuids }, action, viewed);
  return withActions(
    withViewed({ unseenUIToolTips, unseenUpdateNotifications: [], shownUuids }, action, viewed),
    globalEnqueueUpdateNotificationBlockingAlert({ url: newest.url ?? undefined, description: newest.text }),
  );
}

/** Of two that are equally new, the first. */
function findNewest(notifications: readonly UpdateNotification[]): UpdateNotification | undefined {
  const [first] = notifications;
  return (
    first &&
    notifications.reduce((newest, next) => (Date.parse(next.createdAt) > Date.parse(newest.createdAt) ? next : newest))
  );
}

function withViewed(state: State, cause: Action, notifications: readonly UpdateNotification[]) {
  const variables = {
    uuids: notifications.map(({ uuid }) => uuid),
    viewedAt: new Date(cause.meta.happenedAtDeviceMs).toISOString(),
  };
  const mutation = { mutation: mutations.BrixDriverViewedUpdateNotifications.name, variables };
  return withQueueingMutation(state, cause, mutation, QueueId.driverUpdateNotifications);
}
