import { deepEquals } from '#core/deep_equality.ts';
import { createSelector, selectState } from '#core/selectors.ts';
import type { GlobalCodepushState } from '#platform/script_updates/codepush_state.ts';

export const selectGlobalCodepushState = createSelector(
  'selectGlobalCodepushState',
  selectState,
  ({ globalCodepush }) => globalCodepush,
);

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

/** Packages and progress belong to this start: the update service itself knows what it holds. */
export const selectGlobalPersistableCodepush = createSelector(
  'selectGlobalPersistableCodepush',
  selectGlobalCodepushState,
  ({ downloadProgress, remotePackage, localPackage, isInstalling, ...kept }): GlobalCodepushState => kept,
  { outputsAreEqual: deepEquals },
);
