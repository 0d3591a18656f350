/*
 * Reads the mutation log from the root state.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectInternalMutationLogState = createSelector(
  'selectInternalMutationLogState',
  selectState,
  (state) => state.internalMutationLog,
);
