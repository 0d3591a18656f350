/**
 * The safety events. Those that follow from the timetables and the alerts are worked out when asked for, and join the table
 * when somebody changes them.
 */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { uniqueBy } from '#core/values/lists.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { safetyEventKey } from '#safety_events/safety_event_types.ts';
import { timetableEndMs, vehicleReadingAt } from '../../fleet/simulation.ts';
import { seededRandom } from '../../seeded_random.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { alertsBetween } from '../alerts/alert_events.ts';
import { unitId } from '../demo/fleet_devices.ts';
import { haulage } from '../demo/organizations.ts';
import { makeDemoSafetyEvents, makeUnitsEvent } from '../demo/safety_events.ts';
import { vehicles } from '../demo/vehicles.ts';
import { makeTable, onRecordsReset, Refusal, tellChange } from '../records.ts';
import type { CloudSafetyEvent } from './event_kinds.ts';
import { everydayKinds } from './event_kinds.ts';

const keptEvents = makeTable<CloudSafetyEvent>('safety event', makeDemoSafetyEvents);

/** The newest first; both ends of the range count. */
export function safetyEventsBetween(organizationId: number, range: TimeRange): readonly CloudSafetyEvent[] {
  const { startMs } = range;
  const endMs = Math.min(range.endMs, worldNowMs());
  const kept = keptEvents.all().filter(({ deviceId }) => vehicles.find(deviceId)?.organizationId === organizationId);
  const derived = [
    ...eventsOfAlerts(organizationId, { startMs, endMs }),
    ...(organizationId === haulage ? arrivalsBetween(startMs, endMs) : []),
  ];
  return uniqueBy([...kept, ...derived], ({ id }) => id)
    .filter(({ eventMs }) => startMs <= eventMs && eventMs <= endMs)
    .sort(newestFirst);
}

export function newestFirst(a: SafetyEventId, b: SafetyEventId): number {
  return b.eventMs - a.eventMs || b.deviceId - a.deviceId;
}

export function findSafetyEvent({ deviceId, eventMs }: SafetyEventId): CloudSafetyEvent | undefined {
  const device = vehicles.find(deviceId);
  const atThatTime = device && safetyEventsBetween(device.organizationId, { startMs: eventMs, endMs: eventMs });
  return atThatTime?.find((event) => event.deviceId === deviceId);
}

export function getSafetyEvent(id: SafetyEventId): CloudSafetyEvent {
  const event = findSafetyEvent(id);
  if (!event) throw new Refusal(`There is no safety event ${safetyEventKey(id)}`, 'not found');
  return event;
}

export function putSafetyEvent(event: CloudSafetyEvent): CloudSafetyEvent {
  return keptEvents.put(event);
}

/** The alerts' inbox opens the event behind such an alert. */
function eventsOfAlerts(organizationId: number, range: TimeRange): readonly CloudSafetyEvent[] {
  return alertsBetween(organizationId, range, ['harshEvent']).map(({ vehicleId, happenedAtMs }) =>
    makeUnitsEvent('braking', vehicleId, happenedAtMs),
  );
}

const FIRST_ARRIVAL_AFTER_MS = 10 * MILLISECONDS_IN_MINUTE;
const ARRIVAL_PERIOD_MS = 30 * MILLISECONDS_IN_MINUTE;
/** Of the units with a driver, from 101 on. */
const UNITS_WITH_ARRIVALS = 46;

const arrivals = new Map<number, CloudSafetyEvent | undefined>();
let arrivalNotice: ReturnType<typeof setTimeout> | undefined;

onRecordsReset(() => {
  arrivals.clear();
  clearTimeout(arrivalNotice);
  arrivalNotice = undefined;
});

/** An arrival changes no record, so the live queries have to be told of the next. Asking again then asks for the one after. */
export function watchForArrival(): void {
  const nowMs = worldNowMs();
  clearTimeout(arrivalNotice);
  arrivalNotice = setTimeout(tellChange, arrivalMsOf(countArrivalsUntil(nowMs)) + 1 - nowMs).unref();
}

function arrivalsBetween(startMs: number, endMs: number): readonly CloudSafetyEvent[] {
  const events: CloudSafetyEvent[] = [];
  for (let number = countArrivalsUntil(startMs - 1); number < countArrivalsUntil(endMs); number++) {
    const atMs = arrivalMsOf(number);
    if (!arrivals.has(atMs)) arrivals.set(atMs, makeArrival(number));
    const event = arrivals.get(atMs);
    if (event) events.push(event);
  }
  return events;
}

function countArrivalsUntil(atMs: number): number {
  return Math.max(0, Math.floor((atMs - arrivalMsOf(0)) / ARRIVAL_PERIOD_MS) + 1);
}

function arrivalMsOf(number: number): number {
  return firstStartMs() + FIRST_ARRIVAL_AFTER_MS + number * ARRIVAL_PERIOD_MS;
}

/** A new event on one of the trucks that are on the road then, if any is. */
function makeArrival(number: number): CloudSafetyEvent | undefined {
  const random = seededRandom(number);
  const atMs = arrivalMsOf(number);
  const first = random.integer(0, UNITS_WITH_ARRIVALS - 1);
  const deviceId = Array.from({ length: UNITS_WITH_ARRIVALS }, (_, step) =>
    unitId(101 + ((first + step) % UNITS_WITH_ARRIVALS)),
  ).find((id) => vehicles.get(id).hasDashcam && atMs < timetableEndMs(id) && vehicleReadingAt(id, atMs).speedMph > 0);
  return deviceId === undefined ? undefined : makeUnitsEvent(random.pick(everydayKinds), deviceId, atMs);
}
