import type { EventSafetyManager, SafetyEventActivity } from '#fleet/safety/comments/activities_types.ts';
import { COMMENT_ACTIVITY_TYPE } from '#fleet/safety/comments/activities_types.ts';

export const mockEventSafetyManagers: readonly EventSafetyManager[] = [
  { id: 7001, displayName: 'Ines Carter' },
  { id: 7003, displayName: 'Vera Lind' },
];

export const mockComment: SafetyEventActivity = {
  activityTypeEnum: COMMENT_ACTIVITY_TYPE,
  content: '@Vera Lind is this his first?',
  prevContent: '',
  createdAtMs: 1_717_419_600_000,
  authorName: 'Ines Carter',
  authorType: 'KORVANE_USER',
};

export const mockStateChange: SafetyEventActivity = {
  ...mockComment,
  activityTypeEnum: 'CoachingStateActivityType',
  content: 'NEEDS_COACHING',
};
