import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import roadByDay from '#design_system/images/road_by_day.webp';
import clip from '#design_system/video/sample_clip.mp4';
import type { DashcamFootageFragment } from '#documents/documents.generated.ts';
import type { VideoPriorityOptions } from '#safety_events/video/video_priority.ts';

const startTime = Date.UTC(2024, 5, 3, 16, 42);
const stills = { forwardStillUrl: roadByDay, driverStillUrl: roadByDay };

export const mockDashcamFootage: DashcamFootageFragment = {
  ...stills,
  startTime,
  endTime: startTime + 10 * MILLISECONDS_IN_SECOND,
  triggerReason: 'HARSH_EVENT',
  forwardBlurredVideoUrl: null,
  driverBlurredVideoUrl: null,
  device: null,
  parsedUrls: {
    ...stills,
    forwardVideoUrl: clip,
    forwardVideoWithAudioUrl: null,
    forwardOverlaidVideoUrl: null,
    forwardOverlaidVideoWithAudioUrl: null,
    driverVideoUrl: clip,
    driverVideoWithAudioUrl: null,
    driverTrackedVideoUrl: null,
    driverTrackedVideoWithAudioUrl: null,
    driverOverlaidVideoUrl: null,
    driverOverlaidVideoWithAudioUrl: null,
  },
  locationsWithSpeedLimits: [
    { time: startTime, ecuOrGpsSpeed: 58, speedLimitMph: 65, speedLimitSource: null, formatted: 'Joliet, IL' },
  ],
};

export const mockVideoPriorityOptions: VideoPriorityOptions = {
  hasPiiForwardBlurring: false,
  hasPiiInwardBlurring: false,
  hasShowUnblurredAssets: false,
  hasAttachAudioToFrontFacing: false,
  hasForwardCollisionWarningOverlaidVideos: false,
  hasDistractedDrivingDetectionOverlaidVideos: false,
};
