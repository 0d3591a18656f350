/** No reducer answers these: analytics forwards them. */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { VideoLayoutType, VideoLoadingTimes } from '#safety_events/video/review_video_types.ts';

export const fleetSafetyVideoCompleteLoading = makeSimpleActionCreator<VideoLoadingTimes>(
  'FLEET_SAFETY_VIDEO_COMPLETE_LOADING',
);

export const fleetSafetyVideoViewed = makeSimpleActionCreator<{ readonly videoLayoutType: VideoLayoutType }>(
  'FLEET_SAFETY_VIDEO_VIEWED',
);
