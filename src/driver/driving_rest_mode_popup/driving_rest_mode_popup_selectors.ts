/*
 * Reads the popup's slice from the root state and, on top of that one selector, its two flags, so
 * that a component can depend on a single flag instead of the whole slice.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectDriverDrivingRestModePopupState = createSelector(
  'selectDriverDrivingRestModePopupState',
  selectState,
  ({ driverDrivingRestModePopup }) => driverDrivingRestModePopup,
);

export const selectDriverDrivingRestModeIsThemeOverridden = createSelector(
  'selectDriverDrivingRestModeIsThemeOverridden',
  selectDriverDrivingRestModePopupState,
  (popup) => popup.isThemeOverridden,
);

export const selectDriverDrivingRestModePopupIsSmartDial = createSelector(
  'selectDriverDrivingRestModePopupIsSmartDial',
  selectDriverDrivingRestModePopupState,
  (popup) => popup.isSmartDial,
);
