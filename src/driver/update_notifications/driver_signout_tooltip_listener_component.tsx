import type { BaseAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { deviceClock } from '#device/time/clock.ts';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import {
  driverViewedTooltipNotification,
  driverViewedTooltipNotificationAlert,
} from '#driver/update_notifications/update_notifications_actions.ts';
import { selectDriverSignoutMovedToolTip } from '#driver/update_notifications/update_notifications_selectors.ts';
import { selectDriverHasWizards } from '#frame/feature_flags/driver_features_selectors.ts';
import { useStoreChanges } from '#frame/store_binding.tsx';

const BUBBLE_MS = 5 * MILLISECONDS_IN_SECOND;
const tooltipValue = 'driverSignoutMoved';

/** Only with wizards is the way out in the header, where the tooltip points. */
const selectTooltipStep = createSelector(
  'selectTooltipStep',
  selectDriverIsHomePageHidden,
  selectDriverHasWizards,
  selectDriverSignoutMovedToolTip,
  (isHomePageHidden, hasWizards, tooltip) => {
    if (isHomePageHidden || !hasWizards || !tooltip) return undefined;
    return tooltip.displayedAlert ? 'bubble' : 'alert';
  },
);

interface Props {
  readonly showAlert: (content: BaseAlertContent & { readonly dismissOnPressMask: boolean }) => void;
  readonly acknowledge: () => void;
  readonly markViewed: () => void;
}

/** First an alert says that the button has moved, then a bubble points at it for a moment. */
function DriverSignoutTooltipListener({ showAlert, acknowledge, markViewed }: Props) {
  useStoreChanges(selectTooltipStep, (step) => {
    if (step === 'bubble') deviceClock.current.setTimeout(markViewed, BUBBLE_MS);
    if (step !== 'alert') return;
    showAlert({
      title: 'The signout button has moved.',
      primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
      primaryButtonCallback: acknowledge,
      dismissOnPressMask: true,
    });
  });
  return null;
}

export const DriverSignoutTooltipListenerComponent = makeConnectedComponent({
  name: 'DriverSignoutTooltipListener',
  component: DriverSignoutTooltipListener,
  selectors: {},
  mapDispatchToProps: {
    showAlert: globalEnqueueBaseBlockingAlert,
    acknowledge: () => driverViewedTooltipNotificationAlert({ tooltipValue }),
    markViewed: () => driverViewedTooltipNotification({ tooltipValue }),
  },
  mocks: {},
});
