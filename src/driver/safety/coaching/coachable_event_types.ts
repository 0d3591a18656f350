import type { ResultOf } from '#documents/operations.ts';

export type CoachableEvent = NonNullable<
  ResultOf<'BrixDriverCoachingEvents'>['coachableSafetyEventsForDriver']
>[number];
