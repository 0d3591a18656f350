/** What the cloud has heard from a device: a position every five seconds while the engine runs, else one an hour. */
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { Leg, VehicleReading } from '../../fleet/legs.ts';
import { legsWithin, readLegs } from '../../fleet/legs.ts';
import { lastSampleMsBefore, SAMPLE_PERIOD_MS } from '../../fleet/samples.ts';
import { legsBetween } from '../../fleet/simulation.ts';
import { firstStartMs } from '../../world_clock.ts';
import type { Vehicle } from '../demo/vehicles.ts';

/** How long a gateway stays awake after its engine, and how far back a trail has every sample. */
const AWAKE_MS = 2 * MILLISECONDS_IN_MINUTE;
/** Of a trail's older part, which gets no longer with more days. */
const THINNED_PERIOD_MS_PER_DAY = MILLISECONDS_IN_MINUTE / 2;

/** The last report, however old. Undefined for a device that had never reported by then. */
export function lastReportOf(device: Vehicle, atMs: number): VehicleReading | undefined {
  const heardMs = lastHeardMs(device, atMs);
  if (heardMs === undefined) return undefined;
  const legs = legsBetween(device.id, heardMs, heardMs);
  const [{ isEngineOn, startMs }] = legs;
  const hourlyMs = floorTo(heardMs, MILLISECONDS_IN_HOUR);
  const asleepMs = Math.max(hourlyMs, floorTo(startMs + AWAKE_MS, SAMPLE_PERIOD_MS));
  return readLegs(legs, isEngineOn ? heardMs : Math.min(heardMs, asleepMs));
}

/** The last instant up to which the cloud knows what the device did. */
export function lastHeardMs(
  { hasNeverReported, firstReportMs = -Infinity, silentForDays }: Vehicle,
  atMs: number,
): number | undefined {
  if (hasNeverReported || atMs < firstReportMs) return undefined;
  const silentMs = silentForDays === undefined ? Infinity : firstStartMs() - silentForDays * MILLISECONDS_IN_DAY;
  return lastSampleMsBefore(Math.min(atMs, silentMs));
}

/** Oldest first, with every start and stop. The last known one is always there, even if it is older than `fromMs`. */
export function trailOf(device: Vehicle, fromMs: number, untilMs: number): readonly VehicleReading[] {
  const last = lastReportOf(device, untilMs);
  if (!last || last.atMs <= fromMs) return last ? [last] : [];
  const firstMs = floorTo(fromMs, SAMPLE_PERIOD_MS);
  const legs = legsBetween(device.id, firstMs, last.atMs);
  const denseFromMs = Math.max(firstMs, last.atMs - AWAKE_MS);
  const hasJustMoved = legsWithin(legs, denseFromMs, last.atMs).some(isMoving);
  const periodMs = THINNED_PERIOD_MS_PER_DAY * Math.max(1, Math.round((untilMs - fromMs) / MILLISECONDS_IN_DAY));
  const thinned = legs.flatMap((leg, index) => {
    const startMs = Math.max(leg.startMs, firstMs);
    const endMs = legs[index + 1]?.startMs ?? last.atMs;
    const changeMs = leg.startMs > firstMs && index > 0 ? [ceilTo(leg.startMs, SAMPLE_PERIOD_MS)] : [];
    return isMoving(leg) ? [...changeMs, ...multiplesOf(periodMs, startMs, endMs)] : changeMs;
  });
  const dense = hasJustMoved ? multiplesOf(SAMPLE_PERIOD_MS, denseFromMs, last.atMs) : [last.atMs];
  return [...new Set([...thinned, ...dense])].sort((a, b) => a - b).map((atMs) => readLegs(legs, atMs));
}

export type EngineActivity = 'off' | 'on' | 'idle';

export function engineActivityOf({ isEngineOn, speedMph }: Pick<Leg, 'isEngineOn' | 'speedMph'>): EngineActivity {
  if (speedMph > 0) return 'on';
  return isEngineOn ? 'idle' : 'off';
}

export interface EngineChange {
  readonly time: number;
  readonly activity: EngineActivity;
}

/** Oldest first, beginning with the one that holds at `fromMs`. */
export function engineChangesOf(device: Vehicle, fromMs: number, untilMs: number): readonly EngineChange[] {
  const heardMs = lastHeardMs(device, untilMs);
  if (heardMs === undefined) return [];
  return legsBetween(device.id, Math.min(fromMs, heardMs), heardMs)
    .map((leg) => ({ time: Math.min(leg.startMs, heardMs), activity: engineActivityOf(leg) }))
    .filter(({ activity }, index, changes) => activity !== changes[index - 1]?.activity);
}

function isMoving({ speedMph }: Leg): boolean {
  return speedMph > 0;
}

/** On a fixed grid, so that a trail's points stay the same from one answer to the next. Both ends count. */
function multiplesOf(periodMs: number, fromMs: number, untilMs: number): number[] {
  const instants: number[] = [];
  for (let atMs = ceilTo(fromMs, periodMs); atMs <= untilMs; atMs += periodMs) instants.push(atMs);
  return instants;
}

function floorTo(atMs: number, periodMs: number): number {
  return Math.floor(atMs / periodMs) * periodMs;
}

function ceilTo(atMs: number, periodMs: number): number {
  return Math.ceil(atMs / periodMs) * periodMs;
}
