/*
 * Picks the popup's slice out of the root state and, from that slice, whether the smart dial is
 * on.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectDriverDrivingRestModePopupState = createSelector(
  'selectDriverDrivingRestModePopupState',
  selectState,
  ({ driverDrivingRestModePopup }) => driverDrivingRestModePopup,
);

export const selectDriverDrivingRestModePopupIsSmartDial = createSelector(
  'selectDriverDrivingRestModePopupIsSmartDial',
  selectDriverDrivingRestModePopupState,
  (popup) => popup.isSmartDial,
);
