/** The stills that a dashcam sends while its engine runs. None is stored: each is painted when its address is called. */

import { BASE_DOMAIN } from '#connection/hosts/deployment_constants.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { legsBetween } from '../../fleet/simulation.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { lastHeardMs } from '../map/reports.ts';
import type { ObjectPlace } from '../storage/objects.ts';
import { signLastingQuery } from '../storage/objects.ts';

export type DashcamLens = 'forward' | 'driver';

export interface DashcamEvent {
  readonly triggerTime: number;
  readonly forwardStillUrl: string;
  readonly driverStillUrl: string;
}

export const stillPath = '/dashcam_stills/:key';

export const STILL_PERIOD_MS = 2 * MILLISECONDS_IN_MINUTE;
/**
 * Counted back from the last report, not from now, so a device that has long been silent still
 * shows its last still.
 */
const KEPT_MS = MILLISECONDS_IN_WEEK;

/** Undefined for a device without a dashcam. */
export function dashcamEventAt(device: Vehicle, atMs: number): DashcamEvent | undefined {
  if (!device.hasDashcam) return undefined;
  return {
    triggerTime: atMs,
    forwardStillUrl: addressOfStill(device, atMs, 'forward'),
    driverStillUrl: addressOfStill(device, atMs, 'driver'),
  };
}

export function lastDashcamEventOf(device: Vehicle, nowMs: number): DashcamEvent | undefined {
  const heardMs = lastHeardMs(device, nowMs);
  if (heardMs === undefined || !device.hasDashcam) return undefined;
  const legs = legsBetween(device.id, heardMs - KEPT_MS, heardMs);
  // Without a run in that week the index is -1, and `legs[-1]` is undefined.
  const index = legs.findLastIndex(({ isEngineOn }) => isEngineOn);
  const lastRun = legs[index];
  if (!lastRun) return undefined;
  // The run ends where the next leg starts; if it is the last leg, it lasts until the report.
  const untilMs = legs[index + 1]?.startMs ?? heardMs;
  // Rounded down to a whole period, so the address stays the same until the next still is due. A
  // run from 10:01 to 10:07 gives 10:06. One from 10:01:00 to 10:01:40 would give 10:00, before
  // the engine ran, so its start is taken instead.
  return dashcamEventAt(device, Math.max(lastRun.startMs, untilMs - (untilMs % STILL_PERIOD_MS)));
}

function addressOfStill({ id }: Vehicle, atMs: number, lens: DashcamLens): string {
  const place = placeOfStill(`${id}_${atMs}_${lens}`);
  // The key goes in unescaped, which works because it is made of the id, the time and the lens,
  // joined by underscores.
  return `https://${place.hostname}${stillPath.replace(':key', place.key)}?${signLastingQuery(place)}`;
}

export function placeOfStill(key: string): ObjectPlace {
  return { hostname: `media.${BASE_DOMAIN}`, key };
}
