/**
 * An edit rebuilds the entries of its range and the one at its end, and the algebra of the logs knows nothing of
 * readings. But no edit may lose what the vehicle has measured.
 */

import { containsMs } from '#core/time/time_ranges.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import { DRIVING_STATES, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

type Logs = readonly HosLog[];
export type Readings = Pick<HosLog, 'odometerMeters' | 'gpsOdometerMeters' | 'engineSeconds' | 'totalEngineHours'>;

type Place = Pick<
  HosLog,
  'manualLocation' | 'locCity' | 'locState' | 'locLat' | 'locLng' | 'eldLocation' | 'eldLocationMetadata'
>;

const nothing: Readings & Place = {};

export function isDrivingLog({ dutyStatus = OFF_DUTY_ID }: HosLog): boolean {
  return DRIVING_STATES.includes(dutyStatus);
}

/**
 * The readings of the log in force, as long as the vehicle can't have moved since: in the middle of a drive only its
 * own data tells them.
 */
export function readingsOfLogAt(logs: Logs, atMs: number): Readings {
  const { odometerMeters, gpsOdometerMeters, engineSeconds, totalEngineHours } = stillTrueAt(logs, atMs);
  return { odometerMeters, gpsOdometerMeters, engineSeconds, totalEngineHours };
}

export function placeOfLogAt(logs: Logs, atMs: number): Place {
  const { manualLocation, locCity, locState, locLat, locLng, eldLocation, eldLocationMetadata } = stillTrueAt(
    logs,
    atMs,
  );
  return { manualLocation, locCity, locState, locLat, locLng, eldLocation, eldLocationMetadata };
}

function stillTrueAt(logs: Logs, atMs: number): Readings & Place {
  const log = logInForceAt(logs, atMs);
  return log && (log.logAtMs === atMs || !isDrivingLog(log)) ? log : nothing;
}

/** `edited` are the logs from the start of the edit on; a log of `before` that is not among them was replaced. */
export function withReadingsKept(before: Logs, edited: Logs): readonly HosLog[] {
  const known = new Set(before);
  const kept = new Set(edited);
  const replaced = before.filter((log) => !kept.has(log));
  const inForce = before.filter(isLogInForce);
  return edited.map((log, i) => {
    const stretch = { startMs: log.logAtMs, endMs: edited[i + 1]?.logAtMs ?? Infinity };
    const covered = replaced.filter(({ logAtMs }) => containsMs(stretch, logAtMs));
    const isNew = !known.has(log);
    if (covered.length === 0 && !isNew) return log;
    const gpsDistanceMeters = [log, ...covered].reduce((sum, entry) => sum + (entry.gpsDistanceMeters ?? 0), 0);
    return { ...log, ...(isNew && readingsOfLogAt(inForce, log.logAtMs)), gpsDistanceMeters };
  });
}
