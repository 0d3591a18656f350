import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectGlobalToastMessages = createSelector(
  'selectGlobalToastMessages',
  selectState,
  ({ globalToastMessageManager }) => globalToastMessageManager.toastMessages,
);

export const selectGlobalCurrentToastMessage = createSelector(
  'selectGlobalCurrentToastMessage',
  selectGlobalToastMessages,
  (toasts) => toasts[0] ?? null,
);
