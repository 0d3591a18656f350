import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectGlobalPersistenceState = createSelector(
  'selectGlobalPersistenceState',
  selectState,
  (state) => state.persistence,
);

export const selectGlobalIsLoaded = createSelector(
  'selectGlobalIsLoaded',
  selectGlobalPersistenceState,
  (persistence) => persistence === 'loaded',
);

export const selectGlobalIsLoading = createSelector(
  'selectGlobalIsLoading',
  selectGlobalIsLoaded,
  (isLoaded) => !isLoaded,
);

/** Names the layout of the stored state. Another code on the device means a layout that nobody here can read. */
export function selectGlobalPersistenceVersionCode(): string {
  return 'brix-1';
}
