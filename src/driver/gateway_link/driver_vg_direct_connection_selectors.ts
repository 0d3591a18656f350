import { createSelector, selectState } from '#core/selectors.ts';

export const selectDriverVgDirectConnection = createSelector(
  'selectDriverVgDirectConnection',
  selectState,
  (state) => state.driverVgDirectConnection,
);

export const selectDriverVgDirectConnectionVgTimeSyncedAtLocalMs = createSelector(
  'selectDriverVgDirectConnectionVgTimeSyncedAtLocalMs',
  selectDriverVgDirectConnection,
  (link) => link.vgTimeSyncedAtLocalMs,
);

export const selectDriverVgDirectConnectionVgTimeOffsetMs = createSelector(
  'selectDriverVgDirectConnectionVgTimeOffsetMs',
  selectDriverVgDirectConnection,
  (link) => link.vgTimeOffsetMs,
);

export const selectDriverVgDirectConnectionVgTimeMs = createSelector(
  'selectDriverVgDirectConnectionVgTimeMs',
  selectDriverVgDirectConnection,
  (link) => link.vgTimeMs,
);
