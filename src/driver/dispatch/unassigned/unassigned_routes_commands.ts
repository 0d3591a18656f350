/*
 * Holds the requests behind the list of routes without a driver: one command fetches them, one
 * assigns a route, and one shows the alert for a route that was already taken. The reducer starts
 * all three. The fetch reports back by returning or throwing, while the assignment dispatches its
 * success itself and throws only when the backend has refused.
 */
import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { mutateOnce } from '#connection/session/mutate_once_commands.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import { GraphqlError } from '#connection/transports/graphql_errors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { mutations, queries } from '#documents/operations.ts';
import type { RouteAssignment } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  driverClearUpdateDispatchRouteDriverAssignmentError,
  driverUpdateDispatchRouteDriverAssignmentSuccess,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { isUnassignedDispatchRoute } from '#driver/dispatch/route_checks.ts';
import { restoreList } from '#frame/persistence/restored_values.ts';

/**
 * 30 × 1000 = 30,000 ms, after which the fetch counts as failed.
 */
const FETCH_TIME_LIMIT_MS = 30 * MILLISECONDS_IN_SECOND;

export const driverFetchOrgUnassignedRoutesCommand = makeCommand(
  'driverFetchOrgUnassignedRoutesCommand',
  async (getState, dispatch) => {
    const orgId = selectDriverOrgId(getState());
    // Throwing leads to the reducer's failure action, so the page shows its error notice. An empty
    // list would look as if there were no routes to take.
    if (!orgId) throw new Error('No organization to ask for its routes');
    const query = queries.BrixDriverDispatchRoutesUnassigned;
    const { organization } = await queryOnce(getState, dispatch, query, { orgId }, FETCH_TIME_LIMIT_MS);
    return restoreList(organization?.unassignedDispatchRoutes, isUnassignedDispatchRoute);
  },
);

/** Through no queue: by the time that the phone has a network again, the route is likely somebody else's. */
export const driverUpdateDispatchRouteDriverAssignmentCommand = ({ dispatchRouteId, driverId }: RouteAssignment) =>
  makeCommand('driverUpdateDispatchRouteDriverAssignmentCommand', async (getState, dispatch) => {
    const mutation = mutations.BrixDriverUpdateDispatchRouteDriverAssignment;
    // Remembered before the request, to be compared with the current driver once the answer is
    // there.
    const askerId = selectDriverCurrentDriverId(getState());
    try {
      await mutateOnce(getState, dispatch, mutation, { dispatchRouteId, driverId });
    } catch (error) {
      // Only the backend knows that somebody else was faster.
      if (error instanceof GraphqlError) throw error;
      // The reducer stored the route's name when the attempt began; this takes it out again, since
      // no alert about a taken route will follow.
      dispatch(driverClearUpdateDispatchRouteDriverAssignmentError());
      dispatch(
        globalEnqueueBaseBlockingAlert({
          dismissOnPressMask: true,
          title: { id: 'reusable-noun-connectivityError' },
          subtitle: { id: 'reusable-message-checkConnectivity' },
          primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
        }),
      );
      // Returning instead of throwing keeps the reducer's failure action, and with it the alert
      // that the route is taken, from following this one.
      return;
    }
    // The success opens the driver's routes, and by now the phone may be another driver's.
    if (selectDriverCurrentDriverId(getState()) !== askerId) return;
    dispatch(driverUpdateDispatchRouteDriverAssignmentSuccess(undefined));
  });

export const driverShowRouteTakenAlertCommand = (routeName: string) =>
  makeCommand('driverShowRouteTakenAlertCommand', async (_getState, dispatch) => {
    dispatch(
      globalEnqueueBaseBlockingAlert({
        dismissOnPressMask: true,
        title: { id: 'unassigned-routes-error-title' },
        subtitle: { id: 'unassigned-routes-error-body', variables: { routeName } },
        primaryButtonText: { id: 'unassigned-routes-error-primary-action' },
        // Clears the remembered route name and also the mutation error.
        primaryButtonCallback: () => dispatch(driverClearUpdateDispatchRouteDriverAssignmentError()),
      }),
    );
  });
