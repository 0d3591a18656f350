/** What the phone's log said without the cloud, held against what the truck did and against the cloud's log. */

import { strict as assert } from 'node:assert';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, containsMs, joinTimeRanges } from '#core/time/time_ranges.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID } from '#hos_rules/duty_status_constants.ts';
import { isRecordedLogType } from '#hos_rules/log_type_constants.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { statusAt } from '#local/cloud/hours/log_lookups.ts';
import { legsBetween, vehicleReadingAt } from '#local/fleet/simulation.ts';
import { firstStartMs } from '#local/world_clock.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
/** A stop is known after five minutes. */
export const SETTLED_AFTER_MS = 7 * MINUTE;
/** The time of a look at the truck, and of what it drives before a link is lost in the same moment. */
const MEASURED_WITHIN_MS = 45 * MILLISECONDS_IN_SECOND;

/** When the phone didn't hear the driver's truck. */
export interface Blind extends TimeRange {
  readonly vehicleId: number;
}

/** A driver's log on the phone, as it stood at an instant, and when the phone couldn't know what its truck did. */
export interface Snapshot {
  readonly driverId: number;
  readonly atMs: number;
  readonly logs: readonly HosLog[];
  readonly blind: readonly Blind[];
}

export function checkSnapshot({ driverId, atMs, logs, blind }: Snapshot, isCanadian: boolean): void {
  const fail = (ms: number, text: string) =>
    `At ${timeOf(atMs)} without the cloud: ${text} at ${timeOf(ms)}. The phone: ${describe(logs)}`;
  for (const { logAtMs, dutyStatus, logType = 0, vehicleId = 0 } of logs) {
    if (logAtMs < firstStartMs() || !isRecordedLogType(logType)) continue;
    // Behind a lost link the phone can tell for how long the truck must have stood, and not when.
    if (dutyStatus === ON_DUTY_ID && blind.some((range) => containsMs(range, logAtMs))) continue;
    const mph = [-1, 0, 1].map((i) => vehicleReadingAt(vehicleId, logAtMs + i * MEASURED_WITHIN_MS).speedMph);
    const isTrue = dutyStatus === ON_DUTY_ID ? mph.includes(0) : Math.max(...mph) > 0;
    assert(isTrue, fail(logAtMs, `${statusShort(dutyStatus ?? 0)} was recorded, and is not true,`));
  }
  const unknown = listUnknownTimes(blind, atMs);
  const { hosLogs } = hoursOf(driverId);
  for (let ms = firstStartMs() + MINUTE; ms < atMs - SETTLED_AFTER_MS; ms += MINUTE / 2) {
    if (unknown.some((range) => containsMs(range, ms))) continue;
    // Where the phone hasn't seen a way, it can't know when that was driven, and so not when the limit was reached.
    const isPersonal = isCanadian && [logs, hosLogs].some((log) => statusAt(log, ms) === PERSONAL_CONVEYANCE_ID);
    if (isPersonal && blind.some(({ startMs }) => startMs <= ms)) continue;
    const [isDriving, wasDriving] = [logs, hosLogs].map((log) => statusAt(log, ms) === DRIVING_ID);
    const isEdge = [-1, 1].some((i) => (statusAt(hosLogs, ms + i * MEASURED_WITHIN_MS) === DRIVING_ID) !== wasDriving);
    assert(isEdge || isDriving === wasDriving, fail(ms, wasDriving ? 'no Driving' : 'Driving'));
  }
}

/**
 * The times of which the phone can't know what the truck did. One that stands where it was last heard hasn't moved
 * meanwhile.
 */
function listUnknownTimes(blind: readonly Blind[], atMs: number): readonly TimeRange[] {
  const ranges = blind.map(({ startMs, endMs }) => ({ startMs: startMs - SETTLED_AFTER_MS, endMs }));
  return joinTimeRanges(ranges.toSorted(byStart)).map((range) => {
    const parkedMs = range.startMs + SETTLED_AFTER_MS - MINUTE;
    const trucks = new Set(
      blind.filter(({ startMs }) => containsMs(range, startMs, true)).map((held) => held.vehicleId),
    );
    const isHeardAgain = range.endMs + SETTLED_AFTER_MS <= atMs && trucks.size === 1;
    const isKnown = isHeardAgain && [...trucks].every((id) => stands(id, parkedMs, range.endMs));
    // A link that has just opened tells of the present alone, and a vehicle that stands there may be at a traffic light.
    return { ...range, endMs: isKnown ? parkedMs : range.endMs + STOP_MS };
  });
}

function stands(vehicleId: number, startMs: number, endMs: number): boolean {
  return legsBetween(vehicleId, startMs, endMs).every(({ speedMph }) => speedMph === 0);
}

export function describe(logs: readonly HosLog[]): string {
  return logs
    .filter(({ logAtMs }) => logAtMs >= firstStartMs())
    .map(
      ({ logAtMs, dutyStatus, logType = 0 }) =>
        `${statusShort(dutyStatus ?? OFF_DUTY_ID)}${isRecordedLogType(logType) ? '*' : ''} ${timeOf(logAtMs)}`,
    )
    .join(', ');
}

export function timeOf(ms: number): string {
  return new Date(ms).toISOString().slice(11, 19);
}
