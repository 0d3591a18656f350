/** Holds "true" once a driver has been sent to the store from this phone. */
export const DRIVER_DEVICE_RATING_STATUS_KEY = 'driverHasRated';

/** What the backend is told of each step, by its number. */
export const DriverRatingActionType = { Prompt: 0, Like: 1, Dislike: 2, Rate: 3, Feedback: 4, Dismiss: 5 } as const;
export type DriverRatingActionType = (typeof DriverRatingActionType)[keyof typeof DriverRatingActionType];
