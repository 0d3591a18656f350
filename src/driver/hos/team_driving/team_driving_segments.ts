/** When a driver rode as a passenger, and when a co-driver did while he drove. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { TeamDriverType } from '#driver/hos/team_driving/team_driving_constants.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

export interface TeamDrivingSegment {
  readonly startMs: number;
  /** 0: still open. */
  readonly endMs: number;
  readonly isPassenger: boolean;
  readonly codriver?: { readonly id: number; readonly name: string };
}

/** Up to the end of the day that is shown. */
export function getTeamDrivingSegments(
  endMs: number,
  assignments: readonly VehicleAssignment[] | null | undefined,
): TeamDrivingSegment[] {
  return (assignments ?? [])
    .filter(({ startMs }) => startMs <= endMs)
    .flatMap((assignment): TeamDrivingSegment[] => {
      if (assignment.isPassenger) {
        return [{ startMs: assignment.startMs, endMs: assignment.endMs ?? 0, isPassenger: true }];
      }
      return assignment.codriverRecords
        .filter(
          (record) =>
            record.startMs <= endMs &&
            record.startMs >= assignment.startMs &&
            endOf(record.endMs) <= endOf(assignment.endMs),
        )
        .map((record) => ({
          startMs: record.startMs,
          endMs: record.endMs ?? 0,
          isPassenger: false,
          codriver: { id: record.codriverId, name: record.name },
        }));
    });
}

/** Undefined when the driver was alone; of several segments the one that started last counts. */
export function getTeamDriverTypeForLog(
  timeMs: number,
  segments: readonly Pick<TeamDrivingSegment, 'startMs' | 'endMs' | 'isPassenger'>[],
): TeamDriverType | undefined {
  let latest: (typeof segments)[number] | undefined;
  for (const segment of segments) {
    const isCovering = segment.startMs <= timeMs && timeMs < endOf(segment.endMs);
    if (isCovering && (!latest || segment.startMs > latest.startMs)) latest = segment;
  }
  return latest && (latest.isPassenger ? TeamDriverType.Passenger : TeamDriverType.Driver);
}

/**
 * Adds a copy of the log in force where team driving begins, so that the day's list shows a log there. A day without
 * such a place keeps its list.
 */
export function insertMaterializedTeamDrivingLogs(
  logs: readonly HosLog[],
  segments: readonly Pick<TeamDrivingSegment, 'startMs' | 'endMs'>[],
  dayStartMs: number,
): readonly HosLog[] {
  const [first] = logs;
  const last = logs.at(-1);
  if (!first || !last) return logs;
  const segmentsOfDay = segments.filter(
    ({ startMs, endMs }) => startMs >= dayStartMs && (startMs < last.logAtMs || endOf(endMs) > last.logAtMs),
  );
  // Two co-drivers can begin at once.
  const starts = new Set(segmentsOfDay.map(({ startMs }) => startMs));
  const copies = [...starts].flatMap((startMs): HosLog[] => {
    // Before the first log of the list the driver counts as off duty.
    const inForce = logs.findLast(({ logAtMs }) => logAtMs <= startMs) ?? {
      ...first,
      logAtMs: 0,
      dutyStatus: OFF_DUTY_ID,
    };
    return inForce.logAtMs === startMs ? [] : [{ ...inForce, logAtMs: startMs }];
  });
  return copies.length === 0 ? logs : [...logs, ...copies].sort((a, b) => a.logAtMs - b.logAtMs);
}

/** While a swap of team drivers waits for an answer, nothing else may change its time. */
export function overlapsWithPendingTeamDriverSwap(
  startMs: number,
  endMs: number,
  swaps: readonly TimeRange[],
): boolean {
  return swaps.some((swap) => timeRangesOverlap({ startMs, endMs }, swap));
}

function endOf(endMs: number | null | undefined): number {
  return endMs || Number.MAX_SAFE_INTEGER;
}
