export const DriverDispatchRoutesNotificationType = { ArrivedAtJob: 'arrivedAtJob' } as const;
export type DriverDispatchRoutesNotificationType =
  (typeof DriverDispatchRoutesNotificationType)[keyof typeof DriverDispatchRoutesNotificationType];

/** Of the notification, and of the plain alert. */
export const STOP_ARRIVAL_TITLE = 'routeStopArrival-title-stopArrival-2';

export const driverDispatchRoutesNotificationText = {
  arrivedAtJob: {
    title: (currentStopNumber: number) => ({ id: STOP_ARRIVAL_TITLE, variables: { currentStopNumber } }),
    message: (jobName: string, formattedDateTime: string) => ({
      id: 'routeStopArrival-message-stopArrival',
      variables: { jobName, formattedDateTime },
    }),
  },
} as const satisfies Record<DriverDispatchRoutesNotificationType, object>;
