/*
 * Provides a complete download request for component mocks and for tests, which spread it and
 * replace single fields. It holds a forward dashcam video with its still and one recorder camera;
 * with all flags off, no unblurred copy is offered.
 */
import type { VideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import roadByDay from '#design_system/images/road_by_day.webp';

export const mockDownloadRequest: VideoDownloadAlertContent = {
  dashcamVideoUrls: { forwardVideoUrl: 'https://videos.example/forward.mp4' },
  dashcamStillUrls: { forwardStillUrl: roadByDay },
  multicamStreams: [{ cameraId: 3, cameraName: 'Left side', videoUrl: 'https://videos.example/left.mp4' }],
  hasForwardCollisionWarningOverlaidVideos: false,
  hasAttachAudioToFrontFacing: false,
  hasDistractedDrivingDetectionOverlaidVideos: false,
  hasPiiForwardBlurring: false,
  hasPiiInwardBlurring: false,
  hasShowUnblurredAssets: false,
  hasUnblurredVideoDownloadOption: false,
  viewerCanUnblurredVideoDownloadRead: false,
};
