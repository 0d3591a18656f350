import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** The stored slices have been read: by key, only those that had a value. What the disk held is unchecked. */
export const globalLoaded = makeSimpleActionCreator<Readonly<Record<string, unknown>>>('GLOBAL_LOADED');

export const globalLoadingFail = makePayloadlessActionCreator('GLOBAL_LOADING_FAIL');

/** The phone lets this app store nothing, and no further attempt will change that. */
export const globalStorageDenied = makePayloadlessActionCreator('GLOBAL_STORAGE_DENIED');

/**
 * Some time after a load that failed, the device can be read. A slice that keeps something that is still to be sent
 * takes it from here, and puts it in front of its own; the payload is that of "GLOBAL_LOADED". Every other slice waits
 * for the next start, since the driver has gone on without it.
 */
export const globalLoadedUnsentChanges =
  makeSimpleActionCreator<Readonly<Record<string, unknown>>>('GLOBAL_LOADED_UNSENT_CHANGES');

/** Storage written by another version code was cleared. */
export const globalPersistenceVersionChange = makeSimpleActionCreator<{ readonly from: string; readonly to: string }>(
  'GLOBAL_PERSISTENCE_VERSION_CHANGE',
);
