import { queries } from '#documents/operations.ts';

/**
 * Signing in and out are lists of tasks that run one after another. A task is named by the type of the action that starts
 * it.
 */
export const driverSigninTasks = [
  'DRIVER_START_SIGNIN_FLOW',
  'DRIVER_GET_CSRF_TOKEN',
  'DRIVER_AUTH',
  'DRIVER_GET_GRAPHQL_TOKEN',
  'DRIVER_CONFIGURE_PUSH_NOTIFICATIONS',
  'DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH',
  'DRIVER_WAIT_FOR_HOME_PAGE_QUERIES',
  'DRIVER_FETCH_WIZARDS',
  'DRIVER_LOAD_AND_SET_CURRENT_SHIPPING_IDS',
  'DRIVER_GET_UPDATE_NOTIFICATIONS',
  'DRIVER_WAIT_FOR_APP_TO_LOAD',
  'DRIVER_WRITE_SHARED_CREDENTIALS',
  'DRIVER_FINISH_SIGNIN_FLOW',
] as const;

export const passengerSigninTasks = [
  'DRIVER_PASSENGER_START_SIGNIN_FLOW',
  'DRIVER_PASSENGER_AUTH',
  'DRIVER_PASSENGER_GET_GRAPHQL_TOKEN',
  'DRIVER_PASSENGER_SIGNIN_VEHICLE',
  'DRIVER_PASSENGER_SIGNIN_TRAILERS',
  'DRIVER_PASSENGER_FETCH_WIZARDS',
  'DRIVER_WRITE_SHARED_CREDENTIALS',
  'DRIVER_PASSENGER_FINISH_SIGNIN_FLOW',
] as const;

export const driverSignoutTasks = [
  'DRIVER_START_SIGNOUT_FLOW',
  'DRIVER_INITIATE_CODEPUSH_UPDATE_CHECK',
  'DRIVER_SIGNOUT_FLOW_CHECK_PENDING_CARRIER_EDITS',
  'DRIVER_SIGNOUT_FLOW_CHECK_UNSUBMITTED_CHARTS',
  'DRIVER_SIGNOUT_FLOW_CHECK_CONFIGURATION',
  'DRIVER_SIGNOUT_FLOW_PROMPT_FOR_RATING',
  'DRIVER_SIGNOUT_FLOW_CONFIRM_SIGNOUT',
  'DRIVER_SIGNOUT_FLOW_CANCEL_CLEAR_PUSH_NOTIFICATIONS',
  'DRIVER_SIGNOUT_FLOW_CHECK_DUTY_STATUS',
  'DRIVER_SIGNOUT_FLOW_SET_GOOD_STATE',
  'DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_VEHICLE',
  'DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_TRAILERS',
  'DRIVER_SIGNOUT_FLOW_UNREGISTER_PUSH_NOTIFICATIONS',
  'DRIVER_SIGNOUT_FLOW_CALL_SIGNOUT_ENDPOINT',
  'DRIVER_WRITE_SHARED_CREDENTIALS',
  'DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH',
  'DRIVER_FINISH_SIGNOUT_FLOW',
] as const;

export type AuthTask =
  (typeof driverSigninTasks)[number] | (typeof passengerSigninTasks)[number] | (typeof driverSignoutTasks)[number];

/** The tasks that are left are stored, so a list may name one that only another version of the app knows. */
export function isAuthTask(task: string): task is AuthTask {
  const lists: readonly (readonly string[])[] = [driverSigninTasks, passengerSigninTasks, driverSignoutTasks];
  return lists.some((tasks) => tasks.includes(task));
}

/** A sign-in waits for the first result of each. */
export const homePageQueries = [
  queries.BrixDriverCurrentDrivers,
  queries.BrixDriverFeatures,
  queries.BrixDriverLaunchDarklyFeatures,
  queries.BrixDriverVehicleList,
] as const;
