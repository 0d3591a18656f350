import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverPressTrailer,
  driverResetTrailerSelectionSearchQuery,
  driverResetTrailerSelectionShowSelectedOnly,
  driverSetTrailerSelectionSearchQuery,
  driverSetTrailerToCreate,
  driverToggleTrailerSelectionShowSelectedOnly,
} from '#driver/trailers/driver_trailer_selection_actions.ts';
import { driverPressTrailerCommand } from '#driver/trailers/driver_trailer_selection_commands.ts';
import type { DriverTrailerSelectionState } from '#driver/trailers/driver_trailer_selection_state.ts';
import { initialDriverTrailerSelectionState } from '#driver/trailers/driver_trailer_selection_state.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isRecord, isText, restoreFields } from '#frame/persistence/restored_values.ts';

export const driverTrailerSelectionReducer: Reducer<DriverTrailerSelectionState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverTrailerSelectionState;
  if (globalLoaded.guard(action)) {
    return restoreFields(initialDriverTrailerSelectionState, action.payload.driverTrailerSelection, {
      trailerToCreate: hasName,
    });
  }
  if (driverSetTrailerSelectionSearchQuery.guard(action)) return withSearchQuery(state, action.payload);
  if (driverResetTrailerSelectionSearchQuery.guard(action)) return withSearchQuery(state, '');
  if (driverSetTrailerToCreate.guard(action)) return { ...state, trailerToCreate: action.payload };
  if (driverToggleTrailerSelectionShowSelectedOnly.guard(action))
    return { ...state, showSelectedOnly: !state.showSelectedOnly };
  if (driverResetTrailerSelectionShowSelectedOnly.guard(action)) {
    return state.showSelectedOnly ? { ...state, showSelectedOnly: false } : state;
  }
  if (driverPressTrailer.guard(action)) return withSilentSideEffect(state, driverPressTrailerCommand(action.payload));
  return state;
};

function hasName(value: unknown): value is { readonly name: string } {
  return isRecord(value) && isText(value.name);
}

function withSearchQuery(state: DriverTrailerSelectionState, searchQuery: string): DriverTrailerSelectionState {
  return state.searchQuery === searchQuery ? state : { ...state, searchQuery };
}
