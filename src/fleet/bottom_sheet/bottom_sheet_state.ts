import { NO_SNAP_TARGET, SnapPoints } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';

export interface BottomSheetState {
  /** Where the sheet last came to rest, in points below its open position. */
  readonly snapPoint: number;
  /** The rest that was asked for, until the sheet reports one. */
  readonly snapTarget: SnapPoints | typeof NO_SNAP_TARGET;
  /** The `snapPoint` of the last change of layout, to which a sign-out returns. */
  readonly startPoint?: number;
}

export const initialBottomSheetState: BottomSheetState = { snapPoint: 0, snapTarget: NO_SNAP_TARGET };

export const mockBottomSheetState: BottomSheetState = { snapPoint: 0, snapTarget: SnapPoints.Middle };
