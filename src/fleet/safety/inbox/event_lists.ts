/** Lists of events with the newest first. They are searched by halving: a tab may hold thousands. */

import { countLeading } from '#core/values/lists.ts';
import type { SafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_types.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';

type Events = readonly SafetyInboxEvent[];

export function idOfInboxEvent({ deviceId, harshEventMs }: SafetyInboxEvent): SafetyEventId {
  return { deviceId, eventMs: harshEventMs };
}

/** Where the events from `newestMs` down to `oldestMs` stand, as `slice` takes it. */
export function findSpan(events: Events, newestMs: number, oldestMs: number): readonly [number, number] {
  return [
    countLeading(events, ({ harshEventMs }) => harshEventMs > newestMs),
    countLeading(events, ({ harshEventMs }) => harshEventMs >= oldestMs),
  ];
}

export function findInboxEvent(events: Events, { deviceId, eventMs }: SafetyEventId): SafetyInboxEvent | undefined {
  return events.slice(...findSpan(events, eventMs, eventMs)).find((event) => event.deviceId === deviceId);
}

export function hasInboxEvent(events: Events, event: SafetyInboxEvent): boolean {
  return findInboxEvent(events, idOfInboxEvent(event)) !== undefined;
}

/** Returns the same list where it has none of the unwanted events. */
export function withoutInboxEvents(events: Events, unwanted: Events): Events {
  const found = new Set(unwanted.flatMap((event) => findInboxEvent(events, idOfInboxEvent(event)) ?? []));
  return found.size === 0 ? events : events.filter((event) => !found.has(event));
}

/** Events of one millisecond keep the order in which they are given. */
export function mergeInboxEvents(...lists: readonly Events[]): Events {
  return lists.flat().sort((a, b) => b.harshEventMs - a.harshEventMs);
}
