import type { EventSafetyManager, SafetyEventActivity } from '#fleet/safety/comments/activities_types.ts';

/** The feed that was downloaded last, the oldest first. It stays when the manager opens another event. */
export type FleetSafetyEventReviewActivitiesState = readonly SafetyEventActivity[];

export const initialFleetSafetyEventReviewActivitiesState: FleetSafetyEventReviewActivitiesState = [];

export const initialFleetSafetyEventReviewSafetyManagersState: readonly EventSafetyManager[] = [];
