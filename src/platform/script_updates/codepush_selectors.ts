import { createSelector, selectState } from '#core/selectors.ts';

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
