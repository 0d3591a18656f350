/*
 * Holds the chosen video layout in the store until another is chosen or the user signs out, which
 * brings back the grid.
 */
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { fleetSafetyVideoSetLayout } from '#fleet/safety/review_page/video_layout_actions.ts';
import type { FleetSafetyVideoPlayerState } from '#fleet/safety/review_page/video_layout_state.ts';
import { initialFleetSafetyVideoPlayerState } from '#fleet/safety/review_page/video_layout_state.ts';

export const fleetSafetyVideoPlayerReducer: Reducer<FleetSafetyVideoPlayerState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialFleetSafetyVideoPlayerState;
  // Copies just the layout, so nothing else in a payload can enter the state.
  if (fleetSafetyVideoSetLayout.guard(action)) return { layoutType: action.payload.layoutType };
  // Other actions get the same object back, so nothing appears changed.
  return state;
};
