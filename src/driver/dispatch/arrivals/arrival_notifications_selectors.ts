import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { driverDispatchRoutesNotificationText } from '#driver/dispatch/arrivals/arrival_notifications_constants.ts';
import {
  selectDriverDispatchJobArrived,
  selectDriverDispatchRoutesAll,
} from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { makeJobPath } from '#driver/dispatch/route_rows.ts';
import { findStop } from '#driver/dispatch/route_rules.ts';
import { selectDriverHasStopArrivalNotifications } from '#frame/feature_flags/driver_features_selectors.ts';
import { translatedProp } from '#localization/translate.ts';

export const selectDriverDispatchRoutesNotificationsState = createSelector(
  'selectDriverDispatchRoutesNotificationsState',
  selectState,
  (state) => state.driverDispatchRoutesNotifications,
);

export const selectDriverDispatchRoutesLocalArrivedAtJobNotificationShown = createSelector(
  'selectDriverDispatchRoutesLocalArrivedAtJobNotificationShown',
  selectDriverDispatchRoutesNotificationsState,
  (slice) => slice.localArrivedAtJobNotificationShown,
);

export const selectDriverDispatchRoutesShouldShowArrivedAtJobNotification = createSelector(
  'selectDriverDispatchRoutesShouldShowArrivedAtJobNotification',
  selectDriverDispatchRoutesLocalArrivedAtJobNotificationShown,
  selectDriverHasStopArrivalNotifications,
  selectDriverDispatchJobArrived,
  (wasShown, hasNotifications, arrived) => !wasShown && hasNotifications && arrived !== undefined,
);

export const selectDriverDispatchRoutesArrivedAtJobNotification = createSelector(
  'selectDriverDispatchRoutesArrivedAtJobNotification',
  selectDriverDispatchRoutesShouldShowArrivedAtJobNotification,
  selectDriverDispatchRoutesAll,
  selectDriverDispatchJobArrived,
  selectDriverLanguage,
  (shouldShow, routes, arrived, language) => {
    const stop = shouldShow ? findStop(routes, arrived?.id) : undefined;
    if (!stop) return undefined;
    const { title, message } = driverDispatchRoutesNotificationText.arrivedAtJob;
    return {
      alertTitle: translatedProp(language, title(stop.stopNumber)),
      alertMsg: translatedProp(
        language,
        message(stop.job.destinationName, formatDateTime(stop.job.arrivalTimeMs, 'LLLL')),
      ),
      navigationPath: makeJobPath(stop),
    };
  },
);
