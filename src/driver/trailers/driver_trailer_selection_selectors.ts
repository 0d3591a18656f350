/*
 * Reads the trailer selection slice for the pages and for storage. The search text passes through
 * a chain: raw for the search bar, then trimmed for searching, then reduced to whether there is
 * anything to search for. A separate selector prepares the part that is worth storing.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import type { DriverTrailerSelectionState } from '#driver/trailers/driver_trailer_selection_state.ts';
import {
  driverTrailerSelectionRules,
  initialDriverTrailerSelectionState,
} from '#driver/trailers/driver_trailer_selection_state.ts';
import { restoredPartOf } from '#frame/persistence/restored_values.ts';

export const selectDriverTrailerSelectionState = createSelector(
  'selectDriverTrailerSelectionState',
  selectState,
  ({ driverTrailerSelection }) => driverTrailerSelection,
);

/** As the driver has typed it, for the search bar alone: without its last blank he could type no second word. */
export const selectDriverTrailerSelectionSearchText = createSelector(
  'selectDriverTrailerSelectionSearchText',
  selectDriverTrailerSelectionState,
  ({ searchQuery }) => searchQuery,
);

/**
 * 'Flatbed 2 ' becomes 'Flatbed 2' here, so a blank at either end doesn't change what is looked
 * for.
 */
export const selectDriverTrailerSelectionSearchQuery = createSelector(
  'selectDriverTrailerSelectionSearchQuery',
  selectDriverTrailerSelectionSearchText,
  (text) => text.trim(),
);

/**
 * Built on the trimmed text: two blanks become '' and count as no search.
 */
export const selectDriverHasTrailerSearchQuery = createSelector(
  'selectDriverHasTrailerSearchQuery',
  selectDriverTrailerSelectionSearchQuery,
  (searchQuery) => searchQuery !== '',
);

export const selectDriverTrailerSelectionShowSelectedOnly = createSelector(
  'selectDriverTrailerSelectionShowSelectedOnly',
  selectDriverTrailerSelectionState,
  ({ showSelectedOnly }) => showSelectedOnly,
);

export const selectDriverTrailerToCreate = createSelector(
  'selectDriverTrailerToCreate',
  selectDriverTrailerSelectionState,
  ({ trailerToCreate }) => trailerToCreate,
);

export const selectDriverNameOfTrailerToCreate = createSelector(
  'selectDriverNameOfTrailerToCreate',
  selectDriverTrailerToCreate,
  ({ name }) => name,
);

/**
 * Lays the restorable part over the initial state, so the result has each field but carries no
 * search text or switch position. A new object is built on each run; comparing by content keeps a
 * keystroke in the search bar from looking like something new to store.
 */
export const selectDriverPersistableTrailerSelection = createSelector(
  'selectDriverPersistableTrailerSelection',
  selectDriverTrailerSelectionState,
  (selection): DriverTrailerSelectionState => ({
    ...initialDriverTrailerSelectionState,
    ...restoredPartOf(selection, driverTrailerSelectionRules),
  }),
  { outputsAreEqual: deepEquals },
);
