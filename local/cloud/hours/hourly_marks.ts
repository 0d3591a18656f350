/** A device that sees its vehicle driven sets a mark each hour: 49 CFR part 395, subpart B, appendix A 4.5.1.2. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { flagsOf } from '../demo/driver_app_setup.ts';
import { ownerOf } from './hours_settings.ts';

export function hourlyMarksMs(drive: TimeRange): readonly number[] {
  const count = Math.floor(timeRangeDuration(drive) / MILLISECONDS_IN_HOUR);
  return Array.from({ length: count }, (_, hour) => drive.startMs + (hour + 1) * MILLISECONDS_IN_HOUR);
}

/** Puts the marks of a drive with nobody signed in into the log of the driver who has taken over a part of it. */
export function withMarksOfDrive(
  logs: readonly HosLog[],
  driverId: number,
  drive: VehicleStretch,
  part: TimeRange = drive,
): readonly HosLog[] {
  const owner = ownerOf(driverId);
  if (!flagsOf(owner.orgId).hasPersistIntermediateLogsEnabled) return logs;
  const marks = hourlyMarksMs(drive)
    .filter((atMs) => part.startMs < atMs && atMs < part.endMs)
    .map((logAtMs) => ({
      ...owner,
      logAtMs,
      vehicleId: drive.vehicleId,
      dutyStatus: DRIVING_ID,
      logType: LOG_TYPE.IMPLICIT_INTERMEDIATE,
    }));
  return marks.length > 0 ? [...logs, ...marks].sort((a, b) => a.logAtMs - b.logAtMs) : logs;
}
