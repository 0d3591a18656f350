/*
 * Names the events of picking and creating trailers for the reducer that answers them. Search
 * text, name and pressed row travel as payload; resets and the toggle carry none, because the
 * reducer works out the new value itself.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';

export const driverSetTrailerSelectionSearchQuery = makeSimpleActionCreator<string>(
  'DRIVER_SET_TRAILER_SELECTION_SEARCH_QUERY',
);

export const driverResetTrailerSelectionSearchQuery = makePayloadlessActionCreator(
  'DRIVER_RESET_TRAILER_SELECTION_SEARCH_QUERY',
);

/**
 * Depends on the state it meets: two in a row cancel out, whereas the reset below ends at false
 * from either value.
 */
export const driverToggleTrailerSelectionShowSelectedOnly = makePayloadlessActionCreator(
  'DRIVER_TOGGLE_TRAILER_SELECTION_SHOW_SELECTED_ONLY',
);

export const driverResetTrailerSelectionShowSelectedOnly = makePayloadlessActionCreator(
  'DRIVER_RESET_TRAILER_SELECTION_SHOW_SELECTED_ONLY',
);

export const driverSetTrailerToCreate = makeSimpleActionCreator<{ readonly name: string }>(
  'DRIVER_SET_TRAILER_TO_CREATE',
);

/** A press on a row of the list. */
export const driverPressTrailer = makeSimpleActionCreator<DriverTrailerResult>('DRIVER_PRESS_TRAILER');
