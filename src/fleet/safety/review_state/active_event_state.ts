import type { ResultOf } from '#documents/operations.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';

export type ActiveSafetyEvent = NonNullable<ResultOf<'BrixFleetSafetyEventReview'>['safetyEvent']>;

/** The event that was downloaded last, with the manager's waiting changes. It stays when he opens another. */
export type FleetActiveSafetyEventState = ActiveSafetyEvent | null;

export const initialFleetActiveSafetyEventState: FleetActiveSafetyEventState = null;

export function isNamedEvent(event: ActiveSafetyEvent, id: Partial<SafetyEventId> | null): boolean {
  return event.device.id === id?.deviceId && event.harshEventMs === id.eventMs;
}

/** The last features that the label configuration was told of. */
export type FleetSafetyHydratorState = Partial<ResultOf<'BrixFleetFeatures'>>;

export const initialFleetSafetyHydratorState: FleetSafetyHydratorState = {};
