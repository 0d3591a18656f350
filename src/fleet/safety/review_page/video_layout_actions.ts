/*
 * Defines the action that carries a newly chosen video layout from the header to the reducer.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { FleetSafetyVideoPlayerState } from '#fleet/safety/review_page/video_layout_state.ts';

export const fleetSafetyVideoSetLayout = makeSimpleActionCreator<FleetSafetyVideoPlayerState>(
  'FLEET_SAFETY_VIDEO_SET_LAYOUT',
);
