/*
 * Reads what is known about script updates out of the `globalCodepush` part of the store. The
 * other selectors reach that part through `selectGlobalCodepushState`, some directly and some by
 * way of a package selector, so a change of its place in the store touches one line. The loading
 * pages draw on the installing flag and the percentage, while the last selector cuts the state
 * down to what its field rules let return after a restart.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { restoredPartOf } from '#frame/persistence/restored_values.ts';
import type { GlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import { globalCodepushRules } from '#platform/script_updates/codepush_state.ts';

export const selectGlobalCodepushState = createSelector(
  'selectGlobalCodepushState',
  selectState,
  ({ globalCodepush }) => globalCodepush,
);

/**
 * The field is optional, so a state that has never seen an installation gives false, not
 * undefined.
 */
export const selectGlobalCodepushIsInstalling = createSelector(
  'selectGlobalCodepushIsInstalling',
  selectGlobalCodepushState,
  ({ isInstalling }) => Boolean(isInstalling),
);

/** Whole percent; nothing while no download runs. */
export const selectGlobalCodepushDownloadProgress = createSelector(
  'selectGlobalCodepushDownloadProgress',
  selectGlobalCodepushState,
  ({ downloadProgress }) => downloadProgress,
);

export const selectGlobalCodepushRemotePackage = createSelector(
  'selectGlobalCodepushRemotePackage',
  selectGlobalCodepushState,
  ({ remotePackage }) => remotePackage,
);

/**
 * `Boolean` tests whether there is a package at all; what the package contains plays no part.
 */
export const selectGlobalCodepushHasUpdateToDownload = createSelector(
  'selectGlobalCodepushHasUpdateToDownload',
  selectGlobalCodepushRemotePackage,
  Boolean,
);

export const selectGlobalCodepushLocalPackage = createSelector(
  'selectGlobalCodepushLocalPackage',
  selectGlobalCodepushState,
  ({ localPackage }) => localPackage,
);

export const selectGlobalCodepushHasUpdateToInstall = createSelector(
  'selectGlobalCodepushHasUpdateToInstall',
  selectGlobalCodepushLocalPackage,
  Boolean,
);

/**
 * The object exists even without an update: `url` and `appVersion` are then undefined, and the
 * progress is passed on as it stands.
 */
export const selectDriverCodepushInfo = createSelector(
  'selectDriverCodepushInfo',
  selectGlobalCodepushDownloadProgress,
  selectGlobalCodepushRemotePackage,
  (downloadProgress, remotePackage) => ({
    downloadProgress,
    url: remotePackage?.downloadUrl,
    appVersion: remotePackage?.appVersion,
  }),
);

/** Packages and progress belong to this start: the update service itself knows what it holds. */
export const selectGlobalPersistableCodepush = createSelector(
  'selectGlobalPersistableCodepush',
  selectGlobalCodepushState,
  (codepush): GlobalCodepushState => restoredPartOf(codepush, globalCodepushRules),
  { outputsAreEqual: deepEquals },
);
