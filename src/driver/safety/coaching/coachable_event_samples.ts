import roadByDay from '#design_system/images/road_by_day.webp';
import sampleClip from '#design_system/video/sample_clip.mp4';
import type { CoachableEvent } from '#driver/safety/coaching/coachable_event_types.ts';

const EVENT_MS = Date.UTC(2024, 5, 3, 14, 41);

/** For the gallery. */
export const mockDriverCoachableEvent: CoachableEvent = {
  harshEventMs: EVENT_MS,
  deviceId: 17,
  coachingState: 'NEEDS_REVIEW',
  device: { id: 17, name: 'Truck 17', hasCamera: true },
  behaviorLabels: ['Braking', 'LateResponse'].map((labelType) => ({ labelType, labelSource: 'SYSTEM' })),
  harshEvent: { accelType: 'haBraking' },
  dashcamEvent: {
    startTime: EVENT_MS - 5000,
    endTime: EVENT_MS + 5000,
    triggerReason: 'HARSH_EVENT',
    forwardStillUrl: roadByDay,
    driverStillUrl: roadByDay,
    forwardBlurredVideoUrl: sampleClip,
    driverBlurredVideoUrl: sampleClip,
    device: null,
    parsedUrls: null,
    locationsWithSpeedLimits: [],
  },
};
