import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/actions.ts';

export const driverChangeFleetId = makeSimpleActionCreator<string>('DRIVER_CHANGE_FLEET_ID');
export const driverChangeUsername = makeSimpleActionCreator<string>('DRIVER_CHANGE_USERNAME');

/** The type of the task that has just finished; without one the next flow starts, if none is running. */
export const driverExecuteNextAuthTask = makeSimpleActionCreator<string | undefined>('DRIVER_EXECUTE_NEXT_AUTH_TASK');

export const driverAuth = makePayloadlessActionCreator('DRIVER_AUTH');
export const driverGetGraphqlToken = makePayloadlessActionCreator('DRIVER_GET_GRAPHQL_TOKEN');
export const driverPassengerGetGraphqlToken = makePayloadlessActionCreator('DRIVER_PASSENGER_GET_GRAPHQL_TOKEN');
export const driverFinishSignoutFlow = makePayloadlessActionCreator('DRIVER_FINISH_SIGNOUT_FLOW');

export const driverGetCsrfTokenSuccess = makeSimpleActionCreator<string>('DRIVER_GET_CSRF_TOKEN_SUCCESS');
export const driverGetGraphqlTokenSuccess = makeSimpleActionCreator<string>('DRIVER_GET_GRAPHQL_TOKEN_SUCCESS');
export const driverPassengerGetGraphqlTokenSuccess = makeSimpleActionCreator<string>(
  'DRIVER_PASSENGER_GET_GRAPHQL_TOKEN_SUCCESS',
);
