import type { UpdateNotificationAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalEnqueueUpdateNotificationBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { createSelector } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { driverClearUpdateNotificationToDisplay } from '#driver/update_notifications/update_notifications_actions.ts';
import { selectDriverUpdateNotificationToDisplay } from '#driver/update_notifications/update_notifications_selectors.ts';
import { useStoreChanges } from '#frame/store_binding.tsx';

const selectNotificationDueNow = createSelector(
  'selectNotificationDueNow',
  selectDriverIsHomePageHidden,
  selectDriverUpdateNotificationToDisplay,
  (isHomePageHidden, notification) => (isHomePageHidden ? undefined : notification),
);

interface Props {
  readonly showAlert: (content: UpdateNotificationAlertContent) => void;
  readonly clear: () => void;
}

/** What was fetched during the sign-in waits until the driver is on the home page. */
function DriverUpdateNotificationListener({ showAlert, clear }: Props) {
  useStoreChanges(selectNotificationDueNow, (notification) => {
    if (!notification) return;
    showAlert({ url: notification.url ?? undefined, description: notification.text });
    clear();
  });
  return null;
}

export const DriverUpdateNotificationListenerComponent = makeConnectedComponent({
  name: 'DriverUpdateNotificationListener',
  component: DriverUpdateNotificationListener,
  selectors: {},
  mapDispatchToProps: {
    showAlert: globalEnqueueUpdateNotificationBlockingAlert,
    clear: driverClearUpdateNotificationToDisplay,
  },
  mocks: {},
});
