/*
 * Keeps the search text, the "selected only" switch and the name of the trailer to create, and
 * hands a press on a row to its command. Sign-out and loading come first and replace the whole
 * state; the other actions change one field each. Which trailers are selected isn't kept here.
 */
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
import {
  driverTrailerSelectionRules,
  initialDriverTrailerSelectionState,
} from '#driver/trailers/driver_trailer_selection_state.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { restoreFields } from '#frame/persistence/restored_values.ts';

export const driverTrailerSelectionReducer: Reducer<DriverTrailerSelectionState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverTrailerSelectionState;
  if (globalLoaded.guard(action)) {
    // Takes stored fields by the rules of the slice: trailerToCreate returns if it is a record
    // whose name is text, while search text and switch start from their initial values.
    return restoreFields(
      initialDriverTrailerSelectionState,
      action.payload.driverTrailerSelection,
      driverTrailerSelectionRules,
    );
  }
  // Stored with its blanks, as the search bar shows this very text; trimming is left to the
  // selectors.
  if (driverSetTrailerSelectionSearchQuery.guard(action)) return withSearchQuery(state, action.payload);
  if (driverResetTrailerSelectionSearchQuery.guard(action)) return withSearchQuery(state, '');
  // Trimmed on the way in, unlike the search text: ' Tanker 9 ' is stored as 'Tanker 9'.
  if (driverSetTrailerToCreate.guard(action))
    return { ...state, trailerToCreate: { name: action.payload.name.trim() } };
  if (driverToggleTrailerSelectionShowSelectedOnly.guard(action))
    return { ...state, showSelectedOnly: !state.showSelectedOnly };
  if (driverResetTrailerSelectionShowSelectedOnly.guard(action)) {
    // A switch that is off already gives back the same object, so a needless reset doesn't look
    // like a change.
    return state.showSelectedOnly ? { ...state, showSelectedOnly: false } : state;
  }
  if (driverPressTrailer.guard(action)) return withSilentSideEffect(state, driverPressTrailerCommand(action.payload));
  return state;
};

function withSearchQuery(state: DriverTrailerSelectionState, searchQuery: string): DriverTrailerSelectionState {
  // Typing the same text again, or resetting an empty search, keeps the object's identity too.
  return state.searchQuery === searchQuery ? state : { ...state, searchQuery };
}
