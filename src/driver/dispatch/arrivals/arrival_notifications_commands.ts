import { makeCommand } from '#core/store/commands.ts';
import { notificationDisplay } from '#device/notifications/notification_display.ts';
import { deviceRandom } from '#device/system/random.ts';
import {
  driverResetDispatchRoutesLocalNotificationsFired,
  driverSetDispatchRoutesLocalNotificationFired,
} from '#driver/dispatch/arrivals/arrival_notifications_actions.ts';
import { DriverDispatchRoutesNotificationType } from '#driver/dispatch/arrivals/arrival_notifications_constants.ts';
import { selectDriverDispatchRoutesArrivedAtJobNotification } from '#driver/dispatch/arrivals/arrival_notifications_selectors.ts';
import { selectDriverIsFillingInForm } from '#driver/routes/form_pages_selectors.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

/**
 * Also opens the stop's page, so that the driver finds it when he comes back to the app; a form that he has left open
 * stays, with an alert over it.
 */
export const driverShowOrScheduleDispatchRoutesNotificationsCommand = makeCommand(
  'driverShowOrScheduleDispatchRoutesNotificationsCommand',
  async (getState, dispatch) => {
    const notification = selectDriverDispatchRoutesArrivedAtJobNotification(getState());
    if (!notification) return dispatch(driverResetDispatchRoutesLocalNotificationsFired());
    const { alertTitle: title, alertMsg: body, navigationPath } = notification;
    notificationDisplay.current.show({ id: deviceRandom.current.uuid(), title, body });
    if (!selectDriverIsFillingInForm(getState())) dispatch(globalNavigate(navigationPath));
    dispatch(
      driverSetDispatchRoutesLocalNotificationFired({
        notificationType: DriverDispatchRoutesNotificationType.ArrivedAtJob,
      }),
    );
  },
);
