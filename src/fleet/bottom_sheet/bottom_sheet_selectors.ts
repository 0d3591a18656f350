import { createSelector, selectState } from '#core/store/selectors.ts';
import { SHEET_TRANSLATION_NAME } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';

export const selectFleetBottomSheet = createSelector(
  'selectFleetBottomSheet',
  selectState,
  ({ bottomSheet }) => bottomSheet,
);

export const selectFleetBottomSheetSnapPoint = createSelector(
  'selectFleetBottomSheetSnapPoint',
  selectFleetBottomSheet,
  ({ snapPoint }) => snapPoint,
);

export const selectFleetBottomSheetSnapTarget = createSelector(
  'selectFleetBottomSheetSnapTarget',
  selectFleetBottomSheet,
  ({ snapTarget }) => snapTarget,
);

/** As a fraction of the app's height; 0 while that isn't known. */
export const selectFleetBottomSheetSnapPercent = createSelector(
  'selectFleetBottomSheetSnapPercent',
  selectFleetBottomSheetSnapPoint,
  selectGlobalAppLayout,
  (snapPoint, { height }) => (height > 0 ? snapPoint / height : 0),
);

export const selectFleetBottomSheetIsUp = createSelector(
  'selectFleetBottomSheetIsUp',
  selectFleetBottomSheetSnapPoint,
  (snapPoint) => snapPoint === 0,
);

export const selectGlobalAnimationState = createSelector(
  'selectGlobalAnimationState',
  selectState,
  ({ animation }) => animation,
);

/** How far the sheet is below its open position, frame by frame. Undefined until a sheet has been drawn. */
export const selectFleetBottomsheetTranslation = createSelector(
  'selectFleetBottomsheetTranslation',
  selectGlobalAnimationState,
  (animations) => animations[SHEET_TRANSLATION_NAME]?.(),
);
