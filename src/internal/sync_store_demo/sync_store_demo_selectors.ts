import { createSelector, selectState } from '#core/selectors.ts';

export const selectInternalPersistableSyncStoreDemo = createSelector(
  'selectInternalPersistableSyncStoreDemo',
  selectState,
  ({ internalSyncStoreDemo }) => internalSyncStoreDemo,
);
