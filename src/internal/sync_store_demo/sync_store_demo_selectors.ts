/*
 * Reads the demo gateway's name, or null, from the root state, in the form in which it is
 * persisted.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectInternalPersistableSyncStoreDemo = createSelector(
  'selectInternalPersistableSyncStoreDemo',
  selectState,
  ({ internalSyncStoreDemo }) => internalSyncStoreDemo,
);
