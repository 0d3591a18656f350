import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectDriverUpdateNotifications = createSelector(
  'selectDriverUpdateNotifications',
  selectState,
  ({ driverUpdateNotifications }) => driverUpdateNotifications.unseenUpdateNotifications,
);

export const selectDriverUpdateNotificationToDisplay = createSelector(
  'selectDriverUpdateNotificationToDisplay',
  selectDriverUpdateNotifications,
  (notifications) => notifications[0],
);

export const selectDriverToolTips = createSelector(
  'selectDriverToolTips',
  selectState,
  ({ driverUpdateNotifications }) => driverUpdateNotifications.unseenUIToolTips,
);

export const selectDriverSignoutMovedToolTip = createSelector(
  'selectDriverSignoutMovedToolTip',
  selectDriverToolTips,
  (tooltips) => tooltips.find(({ value }) => value === 'driverSignoutMoved'),
);

/** The bubble follows the alert that announces it. */
export const selectDriverShouldShowSignoutMovedToolTip = createSelector(
  'selectDriverShouldShowSignoutMovedToolTip',
  selectDriverSignoutMovedToolTip,
  (tooltip) => tooltip?.displayedAlert === true,
);
