/*
 * Keeps the state of the routes without a driver, and starts the commands that fetch and assign
 * them. A fetch moves from loading to either a list or an error. An assignment first stores the
 * route's name as the candidate; success clears it and opens the driver's routes, while a refusal
 * keeps it for the alert, whose button clears it.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { UnassignedRoutesErrorTypes } from '#driver/dispatch/dispatch_constants.ts';
import type { UnassignedDispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import {
  driverChangeUnassignedDispatchRoutesSearchQuery,
  driverClearOrgUnassignedRoutes,
  driverClearUpdateDispatchRouteDriverAssignmentError,
  driverFetchOrgUnassignedRoutes,
  driverFetchOrgUnassignedRoutesFailure,
  driverFetchOrgUnassignedRoutesSuccess,
  driverUpdateDispatchRouteDriverAssignment,
  driverUpdateDispatchRouteDriverAssignmentFailure,
  driverUpdateDispatchRouteDriverAssignmentSuccess,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import type { DriverDispatchRoutesState } from '#driver/dispatch/driver_dispatch_routes_state.ts';
import { DAY_RANGE_FOR_ROUTES_LIST } from '#driver/dispatch/route_calendar.ts';
import {
  driverFetchOrgUnassignedRoutesCommand,
  driverShowRouteTakenAlertCommand,
  driverUpdateDispatchRouteDriverAssignmentCommand,
} from '#driver/dispatch/unassigned/unassigned_routes_commands.ts';
import {
  navigateToDriverDispatchRoutesListCalendarPage,
  navigateToDriverDispatchRoutesListPage,
} from '#navigation/navigate_to_driver_actions.ts';

const { None, QueryTimeout, MutationError } = UnassignedRoutesErrorTypes;

/** Finding a route without a driver, and taking it. */
export const reduceUnassignedRoutes: Reducer<DriverDispatchRoutesState> = (state, action) => {
  if (driverFetchOrgUnassignedRoutes.guard(action)) {
    // The routes of an earlier fetch stay in the state meanwhile; the page hides them behind its
    // spinner.
    return withSideEffect(
      { ...state, unassignedRoutesLoading: true, unassignedRoutesError: None },
      driverFetchOrgUnassignedRoutesCommand,
      {
        successActionCreator: driverFetchOrgUnassignedRoutesSuccess,
        failActionCreator: driverFetchOrgUnassignedRoutesFailure,
      },
    );
  }
  if (driverFetchOrgUnassignedRoutesSuccess.guard(action)) return withFetchedRoutes(state, action.payload ?? []);
  if (driverFetchOrgUnassignedRoutesFailure.guard(action)) {
    // Each failure of the fetch ends up as `QueryTimeout`, also a missing organization, because
    // that is the error for which the page has a notice.
    return { ...state, unassignedRoutesLoading: false, unassignedRoutesError: QueryTimeout };
  }
  if (driverClearOrgUnassignedRoutes.guard(action))
    return { ...withFetchedRoutes(state, []), unassignedRoutesSearchQuery: '' };
  if (driverChangeUnassignedDispatchRoutesSearchQuery.guard(action)) {
    return { ...state, unassignedRoutesSearchQuery: action.payload };
  }
  if (driverUpdateDispatchRouteDriverAssignment.guard(action)) {
    // There is no success action here on purpose: the command also returns normally after a
    // connectivity error or a change of driver, and neither may count as a success.
    return withSideEffect(
      withCandidate(state, action.payload.dispatchRouteName),
      driverUpdateDispatchRouteDriverAssignmentCommand(action.payload),
      {
        failActionCreator: driverUpdateDispatchRouteDriverAssignmentFailure,
      },
    );
  }
  if (driverUpdateDispatchRouteDriverAssignmentSuccess.guard(action)) {
    const showRoutes = action.payload.hasMobileRouteListCalendarPage
      ? navigateToDriverDispatchRoutesListCalendarPage(DAY_RANGE_FOR_ROUTES_LIST)
      : navigateToDriverDispatchRoutesListPage(0);
    // The list still contains the route that was just taken, so it is cleared before the driver's
    // own routes open.
    return withActions(withCandidate(state, undefined), driverClearOrgUnassignedRoutes(), showRoutes);
  }
  if (driverUpdateDispatchRouteDriverAssignmentFailure.guard(action)) {
    const failed = { ...state, unassignedRoutesError: MutationError };
    const routeName = state.dispatchRouteSelfAssignCandidateRouteName;
    // The alert names the route, so without a remembered name only the error is recorded.
    return routeName === undefined ? failed : withSilentSideEffect(failed, driverShowRouteTakenAlertCommand(routeName));
  }
  if (driverClearUpdateDispatchRouteDriverAssignmentError.guard(action)) return withCandidate(state, undefined);
  return state;
};

function withFetchedRoutes(
  state: DriverDispatchRoutesState,
  routes: readonly UnassignedDispatchRoute[],
): DriverDispatchRoutesState {
  // Clearing uses this too, with an empty list, and so ends the loading state and removes the
  // error as a finished fetch does.
  return { ...state, dispatchRoutesUnassigned: routes, unassignedRoutesLoading: false, unassignedRoutesError: None };
}

function withCandidate(state: DriverDispatchRoutesState, routeName: string | undefined): DriverDispatchRoutesState {
  // Resets the error at the start of an attempt as well as at its end, so an earlier refusal does
  // not linger.
  return { ...state, dispatchRouteSelfAssignCandidateRouteName: routeName, unassignedRoutesError: None };
}
