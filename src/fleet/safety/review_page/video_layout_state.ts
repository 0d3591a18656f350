import type { VideoLayoutType } from '#safety_events/video/review_video_types.ts';

/** The layout that the manager chose last, on either video page. */
export interface FleetSafetyVideoPlayerState {
  readonly layoutType: VideoLayoutType;
}

export const initialFleetSafetyVideoPlayerState: FleetSafetyVideoPlayerState = { layoutType: 'GRID' };

export const mockFleetSafetyVideoPlayerState = Object.freeze({ ...initialFleetSafetyVideoPlayerState });
