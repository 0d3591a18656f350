/*
 * Supplies one sample event, with dashcam footage and no multicam asset, for the mocks of the
 * review page and its menu.
 */
import type { ActiveSafetyEvent } from '#fleet/safety/review_state/active_event_state.ts';
import { mockDashcamFootage } from '#safety_events/video/footage_mocks.ts';

/**
 * Months count from 0 in Date.UTC, so the 5 means the sixth month. The graph data is present but
 * has no points.
 */
export const mockReviewedEvent: ActiveSafetyEvent = {
  harshEventMs: Date.UTC(2024, 5, 3, 16, 42),
  coachingState: 'NEEDS_REVIEW',
  behaviorLabels: [{ labelType: 'Braking', labelSource: 'SYSTEM' }],
  device: {
    id: 17,
    name: 'Truck 17',
    hasCamera: true,
    cameraProductId: 43,
    viewerCanSafetyEventCoachingWrite: true,
    viewerCanDownloadSafetyEventVideo: true,
    multicamStreamInfo: null,
  },
  trip: { driver: { id: 1, name: 'Maria Alvarez', phone: '+13125550117', viewerCanDriverCoachingWrite: true } },
  location: null,
  harshEvent: { accelType: 'haBraking', graphData: { points: [] } },
  dashcamEvent: mockDashcamFootage,
  multicamAsset: null,
};
