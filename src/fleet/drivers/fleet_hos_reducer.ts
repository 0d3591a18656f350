/*
 * Keeps the state of the drivers' hours: the list's search text and filters, the number of looks
 * at a driver's hours, and what was answered about them. The main reducer handles resets,
 * restoring, arriving results and filters, and passes the remaining actions to a second function
 * for opening, leaving and rating the details. The reducer itself sends nothing; further actions
 * and commands are returned along with the new state. The looks are counted on opening and
 * compared on leaving, and that decides whether the rating page appears.
 */
import type { Action } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { truthyMerge } from '#core/values/truthy_merge.ts';
import { queries } from '#documents/operations.ts';
import { globalSnapBottomSheet } from '#fleet/bottom_sheet/bottom_sheet_actions.ts';
import { SnapPoints } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import {
  fleetHosClearFilterState,
  fleetHosExitDetailsPage,
  fleetHosNavigateToDriverHosDetailsPage,
  fleetHosNavigateToVehicleShowDriverPage,
  fleetHosSetState,
  fleetHosSubmitFeedback,
  fleetHosToggleDutyStatusFilter,
} from '#fleet/driver_hours/fleet_hos_actions.ts';
import type { FleetHosState } from '#fleet/driver_hours/fleet_hos_state.ts';
import { initialFleetHosState, noDriverListFilters } from '#fleet/driver_hours/fleet_hos_state.ts';
import { makeRefuseDriverHoursCommand } from '#fleet/drivers/details/hos_details_commands.ts';
import { fleetHosSubmitFeedbackCommand } from '#fleet/drivers/feedback/hos_feedback_commands.ts';
import { fleetTagClearSelectedTagIds } from '#fleet/tags/tags_actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, isFlag, isOneOf, notRestored, restoreFields } from '#frame/persistence/restored_values.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToFleetDriverHosDetails, navigateToVehicleShowDriver } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

type State = FleetHosState;

/** After so many looks at a driver's hours the manager is asked how he likes them. */
const VIEWS_THAT_ASK_FOR_FEEDBACK = [10, 30, 100];

export const fleetHosReducer: Reducer<State> = (state, action) => {
  // Filters, search text and rating belong to the session and go back to their initial values. The
  // look count, the feedback flag and the dismissed tooltip survive, so that a new sign-in or
  // organization does not start the questions over.
  if (globalResetStateOnSignout.guard(action) || globalChangeSelectedOrgId.guard(action)) {
    const { hosDetailsPageViews, hasSubmittedFeedback, hosTooltipHasBeenDismissed } = state;
    return { ...initialFleetHosState, hosDetailsPageViews, hasSubmittedFeedback, hosTooltipHasBeenDismissed };
  }
  if (globalLoaded.guard(action)) return restore(state, action.payload.fleetHos);
  // A result without a driver, or with one lacking a summary, counts as a refusal. The state stays
  // as it is, and the command gets the id, if there is one, to check that the refused page is
  // still open.
  if (guardSubscribedUpdateAction(queries.BrixFleetDriverHosDetails, action)) {
    const { driver } = action.payload.result;
    return driver?.hosLogsSummary ? state : withSilentSideEffect(state, makeRefuseDriverHoursCommand(driver?.id));
  }
  if (fleetHosSetState.guard(action)) return { ...state, ...action.payload };
  if (fleetHosToggleDutyStatusFilter.guard(action)) {
    const ids = state.driverListFiltersDutyStatusIds;
    // Removes the status if it is there and appends it if not: [1, 2] toggled with 2 gives [1],
    // and with 3 gives [1, 2, 3]. A new array is built both ways, so the old state stays intact.
    const toggled = ids.includes(action.payload) ? ids.filter((id) => id !== action.payload) : [...ids, action.payload];
    return { ...state, driverListFiltersDutyStatusIds: toggled };
  }
  if (fleetHosClearFilterState.guard(action)) {
    // The selected tags are kept outside this state, so clearing them takes an action of their
    // own.
    return withActions(
      { ...state, ...noDriverListFilters },
      fleetTagClearSelectedTagIds({ featureSet: FleetTagSetFeature.DriversListFilters }),
    );
  }
  return reduceDetails(state, action);
};

function reduceDetails(state: State, action: Action): ReducerResult<State> {
  if (fleetHosNavigateToDriverHosDetailsPage.guard(action)) {
    return withActions(withViewCounted(state), navigateToFleetDriverHosDetails(action.payload.driverId));
  }
  if (fleetHosNavigateToVehicleShowDriverPage.guard(action)) {
    const { vehicleId, driverId, resetSnap } = action.payload;
    // The look is counted before the page opens, so the state already includes it when the page is
    // left. A requested snap is added to the same result, after the navigation.
    const opened = withActions(withViewCounted(state), navigateToVehicleShowDriver(vehicleId, driverId));
    return resetSnap ? withActions(opened, globalSnapBottomSheet(SnapPoints.Middle)) : opened;
  }
  if (fleetHosExitDetailsPage.guard(action)) {
    // The count must match exactly: the tenth look asks, the eleventh does not. Skipping leaves
    // the flag unset, so the thirtieth may ask again. The details page is popped first, so that
    // the rating page lies on what was below it and closing it leads back there.
    const asks = !state.hasSubmittedFeedback && VIEWS_THAT_ASK_FOR_FEEDBACK.includes(state.hosDetailsPageViews);
    return withActions(
      state,
      globalPopNavigation(),
      ...(asks ? [globalNavigate(KorvaneFleetPaths.driverHosFeedbackRating)] : []),
    );
  }
  if (fleetHosSubmitFeedback.guard(action)) {
    // The rating is read now and handed over, because the command sets it back to undefined when
    // it is done. It comes after the spread, so the state's value wins over one in the payload.
    return withSilentSideEffect(
      state,
      fleetHosSubmitFeedbackCommand({ ...action.payload, feedbackRating: state.feedbackRating }),
    );
  }
  return state;
}

function withViewCounted(state: State): State {
  return { ...state, hosDetailsPageViews: state.hosDetailsPageViews + 1 };
}

/**
 * What was stored is of unknown shape, so each field names the check it has to pass. The search
 * text and the status filters are left out on purpose: after a restart the list begins unfiltered.
 */
function restore(state: State, stored: unknown): State {
  const restored = restoreFields<Partial<State>>({}, stored, {
    hosDetailsPageViews: isFiniteNumber,
    driverSearchQuery: notRestored,
    driverListFiltersDutyStatusIds: notRestored,
    feedbackRating: isOneOf([1, 2, 3, 4, 5]),
    hasSubmittedFeedback: isFlag,
    hosTooltipHasBeenDismissed: isFlag,
  });
  return truthyMerge(state, restored);
}
