/** Every change of a log passes here: it gets its server's fields, and the days that it touches lose their certification. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { proposeAnew } from '#driver/hos/carrier_edits/edit_proposals.ts';
import { uncertified } from '#driver/hos/days/hos_chart.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { changedRanges } from '#driver/hos/logs/log_changes.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { changeHours } from './driver_hours.ts';
import { ownerOf } from './hours_settings.ts';
import { isOpenAt, vehicleOfLog } from './log_lookups.ts';
import { logReadingsOf } from './vehicle_readings.ts';

export interface LogChange {
  /** When it was made, on the phone or in the office. */
  readonly atMs: number;
  /** Who made the new entries: one of `EventRecordOrigin`. */
  readonly origin: number;
  /** The driver signs for the change itself. */
  readonly keepsCertification?: boolean;
}

export function changeLogs(driverId: number, logs: readonly HosLog[], change: LogChange): void {
  changeHours(driverId, ({ hosLogs: before, hosCharts, sessions, pendingCarrierEdits, queuedCarrierEdits }) => {
    const storedAt = new Map(before.map((log) => [log.logAtMs, log]));
    let lastId = before.reduce((highest, { id = 0 }) => Math.max(highest, id), 0);
    const hosLogs = logs.map((log): HosLog => {
      const stored = storedAt.get(log.logAtMs);
      // The phone's algebra drops the fields that it doesn't know, also of entries that it leaves alone.
      if (stored && saysTheSame(stored, log)) return stored;
      lastId += 1;
      const vehicleId = log.vehicleId || sessions.findLast((session) => isOpenAt(session, log.logAtMs))?.vehicleId;
      return {
        // The vehicles' own data reaches back to the beginning of the world.
        ...(vehicleId && log.logAtMs >= floorMinutes(firstStartMs()) ? logReadingsOf(vehicleId, log.logAtMs) : {}),
        ...withoutAbsent(log),
        ...ownerOf(driverId),
        id: lastId,
        vehicleId,
        clientCreatedAtMs: change.atMs,
        createdAtMs: worldNowMs(),
        eventRecordOrigin: change.origin,
        eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE,
      };
    });
    const changed = changedRanges(before, hosLogs, change.atMs);
    const isTouched = (range: TimeRange) => changed.some((stretch) => timeRangesOverlap(stretch, range));
    return {
      hosLogs,
      pendingCarrierEdits: proposeAnew(pendingCarrierEdits, hosLogs, changed, vehicleOfLog),
      queuedCarrierEdits: proposeAnew(queuedCarrierEdits, hosLogs, changed, vehicleOfLog),
      hosCharts: change.keepsCertification
        ? hosCharts
        : hosCharts.map((chart) => (isTouched(chart) ? uncertified(chart) : chart)),
    };
  });
}

/** An edit rebuilds the entries of its range and the one at its end. What the vehicle measured there is not the driver's to lose. */
export function withReadingsKept(before: readonly HosLog[], edited: readonly HosLog[]): readonly HosLog[] {
  const kept = new Set(edited);
  const replaced = before.filter((log) => !kept.has(log));
  return edited.map((log, i) => {
    const stretch = { startMs: log.logAtMs, endMs: edited[i + 1]?.logAtMs ?? Infinity };
    const covered = replaced.filter(({ logAtMs }) => containsMs(stretch, logAtMs));
    if (covered.length === 0) return log;
    const { odometerMeters, engineSeconds, totalEngineHours } =
      covered.find(({ logAtMs }) => logAtMs === log.logAtMs) ?? log;
    const gpsDistanceMeters = [log, ...covered].reduce((sum, entry) => sum + (entry.gpsDistanceMeters ?? 0), 0);
    return { ...log, odometerMeters, engineSeconds, totalEngineHours, gpsDistanceMeters };
  });
}

function saysTheSame(a: HosLog, b: HosLog): boolean {
  return (
    a.dutyStatus === b.dutyStatus &&
    a.logType === b.logType &&
    (a.annotation || '') === (b.annotation || '') &&
    (a.manualLocation || '') === (b.manualLocation || '')
  );
}

function withoutAbsent(log: HosLog): HosLog {
  return { ...Object.fromEntries(Object.entries(log).filter(([, value]) => value != null)), logAtMs: log.logAtMs };
}
