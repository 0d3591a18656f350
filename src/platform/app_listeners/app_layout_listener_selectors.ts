/*
 * Reads the app's last stored layout from the `appLayoutListener` slice.
 */
import { createSelector, selectState } from '#core/selectors.ts';

export const selectGlobalAppLayout = createSelector(
  'selectGlobalAppLayout',
  selectState,
  ({ appLayoutListener }) => appLayoutListener.appLayout,
);
