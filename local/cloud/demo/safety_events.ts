/** The safety events from before the world's first start. Each lies in a time at which its vehicle was driven. */

import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { referenceCustomers } from '#fleet/more/reference_customers_constants.ts';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { shiftsBetween } from '../../fleet/timetables.ts';
import { seededRandom } from '../../seeded_random.ts';
import { firstStartMs } from '../../world_clock.ts';
import type { CloudSafetyEvent, SafetyEventKind } from '../safety/event_kinds.ts';
import { everydayKinds, makeSafetyEvent } from '../safety/event_kinds.ts';
import { demoDrivers, regularDriverOf } from './drivers.ts';
import { unitId } from './fleet_devices.ts';
import { makeDemoHours } from './hours/demo_hours.ts';
import { demoUsers } from './users.ts';
import { demoVehicles, vehicles } from './vehicles.ts';

type CaseName = 'plain' | 'uploading' | 'driverOnly' | 'recorded' | 'missingRendition' | 'commented' | 'crash';

/** The latest event of each of these trucks is something to try. All need review. */
const caseRows: Readonly<Record<CaseName, readonly [unit: number, SafetyEventKind, CloudSafetyEvent['footage']?]>> = {
  plain: [104, 'braking'],
  uploading: [105, 'braking', { only: 'nothing' }],
  driverOnly: [102, 'phone'],
  recorded: [101, 'nearCollision'],
  missingRendition: [
    106,
    'collisionWarning',
    { missing: ['forwardOverlaidVideoWithAudioUrl', 'driverOverlaidVideoWithAudioUrl'] },
  ],
  commented: [108, 'lateResponse'],
  crash: [109, 'crash'],
};

export type SafetyCase = CaseName | 'blurred' | 'withoutBlurredVideo';

/** In turn. The last six are in no tab of the inbox. */
const coachingStates = [
  ...Array.from({ length: 4 }, () => [
    NEEDS_REVIEW,
    'REVIEWED',
    NEEDS_REVIEW,
    'NEEDS_COACHING',
    NEEDS_REVIEW,
    'COACHED',
    NEEDS_REVIEW,
    'DISMISSED',
    NEEDS_REVIEW,
    'REVIEWED',
    NEEDS_REVIEW,
    NEEDS_REVIEW,
  ]).flat(),
  'ARCHIVED',
  'AUTO_DISMISSED',
  'ARCHIVED',
  'AUTO_DISMISSED',
  'NEEDS_RECOGNITION',
  'RECOGNIZED',
  'BETA',
  'INVALID',
  'MANUAL_REVIEW',
  'MANUAL_REVIEW_DISMISSED',
];

/** The units from 147 on have no driver of their own. */
const FIRST_UNIT_OF_BULK = 110;
const UNITS_OF_BULK = 41;

export function makeDemoSafetyEvents(): readonly CloudSafetyEvent[] {
  const cases = Object.keys(caseRows).map((name) => safetyCase(name as CaseName));
  return [...cases, ...makeBulk(), ...makeEventsOfAppDrivers(), ...makeCouriersEvents(), ...makeShowPieces()];
}

/** The event that is there to try this case, as it was at the world's first start. */
export function safetyCase(name: SafetyCase): CloudSafetyEvent {
  if (name === 'blurred') return makeCouriersEvent(0);
  if (name === 'withoutBlurredVideo') return makeCouriersEvent(1);
  const [unit, kind, footage] = caseRows[name];
  const drive = drivesOf(unitId(unit), MILLISECONDS_IN_WEEK).at(-1);
  if (!drive) throw new Error(`Unit ${unit} was not driven in the week before the world began`);
  return {
    ...makeUnitsEvent(kind, unitId(unit), instantIn(drive, 80)),
    ...(footage && { footage }),
    ...(name === 'commented' && { managerId: demoUsers.ines }),
  };
}

function makeBulk(): readonly CloudSafetyEvent[] {
  const random = seededRandom(2030);
  const managerIds = [undefined, demoUsers.ines, undefined, undefined, demoUsers.vera];
  return coachingStates.flatMap((coachingState, index) => {
    const deviceId = unitId(FIRST_UNIT_OF_BULK + (index % UNITS_OF_BULK));
    const drives = drivesOf(deviceId, 6 * MILLISECONDS_IN_DAY);
    if (drives.length === 0) return [];
    const kind = vehicles.get(deviceId).hasDashcam
      ? random.pick(everydayKinds)
      : random.pick(['braking', 'turn'] as const);
    const event = makeUnitsEvent(kind, deviceId, instantIn(random.pick(drives), random.integer(5, 95)));
    const managerId = managerIds[index % managerIds.length];
    return { ...event, coachingState, ...(managerId && { managerId }) };
  });
}

/**
 * Drivers who have safety events in the last four weeks, for their own app to show: one in every so many of their
 * drives.
 */
const drivesPerEvent = [
  [demoDrivers.maria, 13],
  [demoDrivers.tom, 7],
] as const;

function makeEventsOfAppDrivers(): readonly CloudSafetyEvent[] {
  return drivesPerEvent.flatMap(([driverId, step]) => {
    const random = seededRandom(driverId);
    const { hosLogs } = makeDemoHours(driverId);
    const drives = hosLogs.flatMap(({ dutyStatus, logAtMs: startMs, vehicleId }, index) => {
      const endMs = hosLogs[index + 1]?.logAtMs;
      const isRecent = startMs > firstStartMs() - 4 * MILLISECONDS_IN_WEEK;
      return dutyStatus === DRIVING_ID && vehicleId && endMs && isRecent ? { deviceId: vehicleId, startMs, endMs } : [];
    });
    return drives
      .toReversed()
      .filter((_, index) => index % step === 0)
      .map((drive, index) => ({
        ...makeSafetyEvent(
          index === 0 ? 'braking' : random.pick(everydayKinds),
          { deviceId: drive.deviceId, eventMs: instantIn(drive, 40) },
          driverId,
        ),
        coachingState: [NEEDS_REVIEW, 'NEEDS_COACHING'][index] ?? 'COACHED',
        ...(driverId === demoDrivers.tom && index === 1 && { footage: { only: 'nothing' } as const }),
        ...(driverId === demoDrivers.tom && index === 2 && { footage: { only: 'blurred' } as const }),
      }));
  });
}

/** The events of the organization that blurs faces and number plates. */
function makeCouriersEvents(): readonly CloudSafetyEvent[] {
  return [0, 1, 2, 3].map(makeCouriersEvent);
}

function makeCouriersEvent(index: number): CloudSafetyEvent {
  const [deviceId, driverId] =
    index % 2 === 0 ? [demoVehicles.van3, demoDrivers.jana] : [demoVehicles.van4, demoDrivers.uwe];
  const eventMs = instantIn({ startMs: firstStartMs() - (index + 1) * MILLISECONDS_IN_DAY, endMs: firstStartMs() }, 10);
  return {
    ...makeSafetyEvent(index < 2 ? 'braking' : 'following', { deviceId, eventMs }, driverId),
    ...(index === 1 && { footage: { missing: ['forwardBlurredVideoUrl', 'driverBlurredVideoUrl'] } }),
  };
}

/** The events that the maker's staff show, and to which the sample links lead. Their times are fixed, and long past. */
function makeShowPieces(): readonly CloudSafetyEvent[] {
  const kinds = ['nearCollision', 'lateResponse', 'phone'] as const;
  return referenceCustomers
    .flatMap(({ items }) => items)
    .flatMap(({ actions }) => (actions?.type === 'EventReviewInfo' ? actions : []))
    .map(({ deviceId, eventMs }, index) => makeUnitsEvent(kinds[index] ?? 'braking', deviceId, eventMs));
}

export function makeUnitsEvent(kind: SafetyEventKind, deviceId: number, eventMs: number): CloudSafetyEvent {
  return makeSafetyEvent(kind, { deviceId, eventMs }, regularDriverOf(deviceId)?.id);
}

/** The vehicle's drives before the world's first start, by its timetable, and as far as they had got by then. */
function drivesOf(deviceId: number, durationMs: number): readonly TimeRange[] {
  const { timetable } = vehicles.get(deviceId);
  const [fromMs, untilMs] = [firstStartMs() - durationMs, firstStartMs()];
  return (timetable ? shiftsBetween(timetable, fromMs, untilMs) : [])
    .flatMap(({ steps }) => steps)
    .filter(
      ({ speedMph, startMs }) => speedMph > 0 && fromMs < startMs && startMs < untilMs - 5 * MILLISECONDS_IN_MINUTE,
    )
    .map(({ startMs, endMs }) => ({ startMs, endMs: Math.min(endMs, untilMs) }));
}

function instantIn({ startMs, endMs }: TimeRange, percent: number): number {
  return Math.round(startMs + ((endMs - startMs) * percent) / 100);
}
