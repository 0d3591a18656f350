/** What raises a safety event, and what the office knows of one. */

import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import type { SafetyCase } from '../cloud/demo/safety_events.ts';
import { safetyCase } from '../cloud/demo/safety_events.ts';
import { vehicles } from '../cloud/demo/vehicles.ts';
import { driverOf } from '../cloud/map/crews.ts';
import { Refusal } from '../cloud/records.ts';
import { feedOf, mentionNotices } from '../cloud/safety/event_feeds.ts';
import type { CloudSafetyEvent, SafetyEventKind } from '../cloud/safety/event_kinds.ts';
import { eventKinds, makeSafetyEvent } from '../cloud/safety/event_kinds.ts';
import { getSafetyEvent, putSafetyEvent, safetyEventsBetween } from '../cloud/safety/safety_events.ts';
import { worldNowMs } from '../world_clock.ts';

interface RaisedEvent extends Pick<CloudSafetyEvent, 'footage'> {
  readonly vehicleId: number;
  readonly kind?: SafetyEventKind;
  /** Now, unless told otherwise. */
  readonly eventMs?: number;
}

export const safetyLevers = {
  /** It is the event of whoever is signed in to the vehicle. */
  raiseSafetyEvent({ vehicleId, kind = 'braking', eventMs = worldNowMs(), footage }: RaisedEvent): SafetyEventId {
    // The kind arrives as JSON, where its type guarantees nothing, so it is checked before it is
    // used to make an event.
    if (!Object.hasOwn(eventKinds, kind)) throw new Refusal(`There is no kind of event "${kind}"`, 'invalid');
    // Vehicle and moment together are the event's id. Two events raised for one vehicle at the
    // same millisecond therefore get equal ids.
    const id = { deviceId: vehicleId, eventMs };
    // The driver is looked up for the moment of the event and not for now, so an event dated back
    // goes to whoever had the vehicle then. With nobody there, the event is made without a
    // driver's id.
    const driver = driverOf(vehicles.get(vehicleId), eventMs);
    // Footage is spread in only when it is given; a plain `footage: undefined` would overwrite
    // what `makeSafetyEvent` has set.
    putSafetyEvent({ ...makeSafetyEvent(kind, id, driver?.id), ...(footage && { footage }) });
    return id;
  },
  /** The dashcam has uploaded all of its videos. */
  finishSafetyEventUpload: (id: SafetyEventId) => putSafetyEvent({ ...getSafetyEvent(id), footage: {} }),
  findSafetyCase({ name }: { name: SafetyCase }): SafetyEventId {
    // Only the two fields that make up the id are passed on, whatever else the case holds.
    const { deviceId, eventMs } = safetyCase(name);
    return { deviceId, eventMs };
  },
  readSafetyEvent(id: SafetyEventId) {
    const event = getSafetyEvent(id);
    // The feed is found by the pair of device and moment, but the mentions by the stored event's
    // own `id`, so the event has to be fetched first.
    return {
      ...event,
      feed: feedOf(id),
      mentions: mentionNotices.all().filter(({ eventKey }) => eventKey === event.id),
    };
  },
  /** Of the past week, the newest first. */
  listSafetyEvents: ({ organizationId }: { organizationId: number }) =>
    safetyEventsBetween(organizationId, { startMs: worldNowMs() - MILLISECONDS_IN_WEEK, endMs: worldNowMs() }),
};
