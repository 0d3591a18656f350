/** Every change of a log passes here: it gets its server's fields, and the days that it touches lose their certification. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, timeRangesOverlap } from '#core/time/time_ranges.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { changeHours } from './driver_hours.ts';
import { ownerOf } from './hours_settings.ts';
import { isOpenAt, logInForceAt } from './log_lookups.ts';
import { makeCarrierEdits } from './proposed_edits.ts';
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
    // What held before an edit goes on where it ends. Over a log that has changed since, that would undo the change.
    const proposeAnew = (edit: PendingCarrierEdit) =>
      edit.teamDriverSwapUuid || !isTouched(edit)
        ? edit
        : makeCarrierEdits(hosLogs, edit, edit.pendingStatusCode, edit.notes);
    return {
      hosLogs,
      pendingCarrierEdits: pendingCarrierEdits.flatMap(proposeAnew),
      queuedCarrierEdits: queuedCarrierEdits.flatMap(proposeAnew),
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

export function uncertified(chart: HosChart): HosChart {
  return { ...chart, submitted: false, submittedMs: null };
}

function saysTheSame(a: HosLog, b: HosLog): boolean {
  return (
    a.dutyStatus === b.dutyStatus &&
    a.logType === b.logType &&
    (a.annotation || '') === (b.annotation || '') &&
    (a.manualLocation || '') === (b.manualLocation || '')
  );
}

/** Where another status or remark is in force than before. The end of an edit only repeats what was there. */
function changedRanges(before: readonly HosLog[], after: readonly HosLog[], nowMs: number): readonly TimeRange[] {
  const instants = [...new Set([...before, ...after].map(({ logAtMs }) => logAtMs))].sort((a, b) => a - b);
  const readAt = (logs: readonly HosLog[], atMs: number) => {
    const { dutyStatus = OFF_DUTY_ID, annotation = '' } = logInForceAt(logs, atMs) ?? {};
    return `${dutyStatus} ${annotation}`;
  };
  return instants
    .map((startMs, i) => ({ startMs, endMs: instants[i + 1] ?? Math.max(nowMs, startMs + 1) }))
    .filter(({ startMs }) => readAt(before, startMs) !== readAt(after, startMs));
}

function withoutAbsent(log: HosLog): HosLog {
  return { ...Object.fromEntries(Object.entries(log).filter(([, value]) => value != null)), logAtMs: log.logAtMs };
}
