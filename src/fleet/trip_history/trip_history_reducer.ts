/*
 * Stores the chosen days of the trip history and whether its tooltip was dismissed. Opening the
 * history changes nothing directly but issues two further actions, one of which comes back here to
 * clear the days.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { addCalendarDays } from '#core/time/date_time.ts';
import {
  fleetTripHistoryChangeDateRange,
  fleetTripHistoryClearDateRange,
  fleetTripHistoryNavigateToEntrypoint,
  fleetTripHistorySetState,
} from '#fleet/trip_history/trip_history_actions.ts';
import type { FleetTripHistoryState } from '#fleet/trip_history/trip_history_state.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isOneOf, notRestored, restoreFields } from '#frame/persistence/restored_values.ts';
import { navigateToVehicleShowTripHistory } from '#navigation/navigate_to_fleet_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

export function fleetTripHistoryReducer(
  state: FleetTripHistoryState,
  action: Action,
): ReducerResult<FleetTripHistoryState> {
  if (
    globalResetStateOnSignout.guard(action) ||
    globalChangeSelectedOrgId.guard(action) ||
    fleetTripHistoryClearDateRange.guard(action)
  ) {
    // The dismissed tooltip isn't touched, so it stays dismissed after a sign-out or a change of
    // organization.
    return withoutRange(state);
  }
  if (fleetTripHistoryChangeDateRange.guard(action)) {
    const [startMs, endMs] = action.payload;
    // The last day is over once the next one has begun. For 2 June, an action at 10:00 on 3 June
    // stores the end; for 3 June it stores null, and the range runs on with the clock. The time
    // comes from the action, so the reducer reads no clock.
    const isOver = action.meta.happenedAtMs > addCalendarDays(endMs, 1);
    return { ...state, timerangeSelectionStartMs: startMs, timerangeSelectionEndMs: isOver ? endMs : null };
  }
  if (fleetTripHistoryNavigateToEntrypoint.guard(action)) {
    // The clearing is listed before the navigation, so that the page opens on the default range.
    return withActions(state, fleetTripHistoryClearDateRange(), navigateToVehicleShowTripHistory(action.payload));
  }
  if (fleetTripHistorySetState.guard(action)) return { ...state, ...action.payload };
  if (globalLoaded.guard(action)) {
    // The days start afresh after a restart. For the tooltip only true is accepted from storage;
    // anything else leaves the present value.
    return restoreFields(state, action.payload.fleetTripHistory, {
      timerangeSelectionStartMs: notRestored,
      timerangeSelectionEndMs: notRestored,
      tripHistoryTooltipHasBeenDismissed: isOneOf([true]),
    });
  }
  return state;
}

function withoutRange(state: FleetTripHistoryState): FleetTripHistoryState {
  // Returning the same object when there is nothing to clear spares the selectors a needless
  // recomputation.
  if (state.timerangeSelectionStartMs === null && state.timerangeSelectionEndMs === null) return state;
  return { ...state, timerangeSelectionStartMs: null, timerangeSelectionEndMs: null };
}
