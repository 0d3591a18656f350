import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import {
  driverRescheduleDispatchRoutesNotifications,
  driverResetDispatchRoutesLocalNotificationsFired,
  driverSetDispatchRoutesLocalNotificationFired,
} from '#driver/dispatch/arrivals/arrival_notifications_actions.ts';
import { driverShowOrScheduleDispatchRoutesNotificationsCommand } from '#driver/dispatch/arrivals/arrival_notifications_commands.ts';
import { DriverDispatchRoutesNotificationType } from '#driver/dispatch/arrivals/arrival_notifications_constants.ts';
import type { DriverDispatchRoutesNotificationsState } from '#driver/dispatch/arrivals/arrival_notifications_state.ts';
import { initialDriverDispatchRoutesNotificationsState } from '#driver/dispatch/arrivals/arrival_notifications_state.ts';

const initial = initialDriverDispatchRoutesNotificationsState;

/** Outlives a sign-out: every request for a notification begins it anew. */
export const driverDispatchRoutesNotificationsReducer: Reducer<DriverDispatchRoutesNotificationsState> = (
  state,
  action,
) => {
  if (driverSetDispatchRoutesLocalNotificationFired.guard(action)) {
    const isArrival = action.payload.notificationType === DriverDispatchRoutesNotificationType.ArrivedAtJob;
    return isArrival ? { localArrivedAtJobNotificationShown: true } : state;
  }
  if (driverRescheduleDispatchRoutesNotifications.guard(action)) {
    return withSilentSideEffect(initial, driverShowOrScheduleDispatchRoutesNotificationsCommand);
  }
  return driverResetDispatchRoutesLocalNotificationsFired.guard(action) ? initial : state;
};
