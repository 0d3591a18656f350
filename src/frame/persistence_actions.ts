import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/actions.ts';

/** The stored slices have been read: by key, only those that had a value. What the disk held is unchecked. */
export const globalLoaded = makeSimpleActionCreator<Readonly<Record<string, unknown>>>('GLOBAL_LOADED');

export const globalLoadingFail = makePayloadlessActionCreator('GLOBAL_LOADING_FAIL');

/** Storage written by another version code was cleared. */
export const globalPersistenceVersionChange = makeSimpleActionCreator<{ readonly from: string; readonly to: string }>(
  'GLOBAL_PERSISTENCE_VERSION_CHANGE',
);
