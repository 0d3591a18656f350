import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/selectors.ts';

export const selectDriverDrivingRestModePopupState = createSelector(
  'selectDriverDrivingRestModePopupState',
  (state: RootState) => state.driverDrivingRestModePopup,
  (popup) => popup,
);

export const selectDriverDrivingRestModeIsThemeOverridden = createSelector(
  'selectDriverDrivingRestModeIsThemeOverridden',
  selectDriverDrivingRestModePopupState,
  (popup) => popup.isThemeOverridden,
);
