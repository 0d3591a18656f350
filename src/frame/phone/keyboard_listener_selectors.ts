/*
 * Reads the keyboard slice from the root state and derives visibility and height from it, so both
 * come from the same update.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectGlobalKeyboardListener = createSelector(
  'selectGlobalKeyboardListener',
  selectState,
  ({ keyboardListener }) => keyboardListener,
);

export const selectGlobalKeyboardIsVisible = createSelector(
  'selectGlobalKeyboardIsVisible',
  selectGlobalKeyboardListener,
  ({ isVisible }) => isVisible,
);

/**
 * The height is held in the field `position`.
 */
export const selectGlobalKeyboardHeight = createSelector(
  'selectGlobalKeyboardHeight',
  selectGlobalKeyboardListener,
  ({ position }) => position,
);
