export interface DriverDispatchRoutesNotificationsState {
  /** Since a notification was last asked for. */
  readonly localArrivedAtJobNotificationShown: boolean;
}

export const initialDriverDispatchRoutesNotificationsState: DriverDispatchRoutesNotificationsState = {
  localArrivedAtJobNotificationShown: false,
};
