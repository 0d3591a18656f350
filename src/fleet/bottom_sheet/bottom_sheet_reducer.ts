/*
 * Keeps where the bottom sheet rests and where it has been asked to go. A request sets only the
 * target. The sheet's own report then sets the new rest and clears the target in one step, so the
 * same rest can be asked for again.
 */
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { globalBottomSheetSnapped, globalSnapBottomSheet } from '#fleet/bottom_sheet/bottom_sheet_actions.ts';
import { NO_SNAP_TARGET, SHEET_INITIAL_SNAP } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import type { BottomSheetState } from '#fleet/bottom_sheet/bottom_sheet_state.ts';
import { initialBottomSheetState } from '#fleet/bottom_sheet/bottom_sheet_state.ts';
import { globalAppLayoutChange } from '#frame/phone/app_layout_listener_actions.ts';

export const bottomSheetReducer: Reducer<BottomSheetState> = (state, action) => {
  if (globalSnapBottomSheet.guard(action)) return { ...state, snapTarget: action.payload };
  if (globalBottomSheetSnapped.guard(action))
    return { ...state, snapPoint: action.payload, snapTarget: NO_SNAP_TARGET };
  // In an app 800 high the sheet starts at 640. A pending target is dropped.
  if (globalAppLayoutChange.guard(action)) return startingAt(action.payload.height * SHEET_INITIAL_SNAP);
  if (globalResetStateOnSignout.guard(action)) {
    // Without a layout so far there is no start to return to.
    return state.startPoint === undefined ? initialBottomSheetState : startingAt(state.startPoint);
  }
  return state;
};

function startingAt(startPoint: number): BottomSheetState {
  return { snapPoint: startPoint, snapTarget: NO_SNAP_TARGET, startPoint };
}
