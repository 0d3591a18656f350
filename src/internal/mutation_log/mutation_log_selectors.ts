import { createSelector, selectState } from '#core/selectors.ts';

export const selectInternalMutationLogState = createSelector(
  'selectInternalMutationLogState',
  selectState,
  (state) => state.internalMutationLog,
);
