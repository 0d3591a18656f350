import type { EventSafetyManager, SafetyEventActivity } from '#fleet/safety/comments/activities_types.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';

export interface FleetSafetyEventReviewActivitiesState {
  /** Whose feed it is. It stays when the manager opens another event. */
  readonly event: SafetyEventId | null;
  /** The oldest first. */
  readonly activities: readonly SafetyEventActivity[];
}

export const initialFleetSafetyEventReviewActivitiesState: FleetSafetyEventReviewActivitiesState = {
  event: null,
  activities: [],
};

export const initialFleetSafetyEventReviewSafetyManagersState: readonly EventSafetyManager[] = [];
