import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { SnapPoints } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';

export const globalSnapBottomSheet = makeSimpleActionCreator<SnapPoints>('GLOBAL_SNAP_BOTTOM_SHEET', {
  middle: SnapPoints.Middle,
});

/** The sheet has come to rest this many points below its open position. */
export const globalBottomSheetSnapped = makeSimpleActionCreator<number>('GLOBAL_BOTTOM_SHEET_SNAPPED', { open: 0 });
