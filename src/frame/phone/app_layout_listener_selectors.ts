import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectGlobalAppLayout = createSelector(
  'selectGlobalAppLayout',
  selectState,
  ({ appLayoutListener }) => appLayoutListener.appLayout,
);
