/** Every change of a log passes here: it gets its server's fields, and the days that it touches lose their certification. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { proposeAnew } from '#driver/hos/carrier_edits/edit_proposals.ts';
import { uncertified } from '#driver/hos/days/hos_chart.ts';
import { withCertificationRenewed } from '#driver/hos/download/driver_state_producers.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isDrivingLog } from '#driver/hos/logs/kept_readings.ts';
import { changedRanges } from '#driver/hos/logs/log_changes.ts';
import { hasAttribute } from '#driver/hos/logs/log_type.ts';
import { BackendProtoEventRecordOrigin, EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { drivers } from '../demo/drivers.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { ownerOf } from './hours_settings.ts';
import { isOpenAt, logInForceAt, vehicleOfLog } from './log_lookups.ts';
import { logReadingsOf } from './vehicle_readings.ts';

export interface LogChange {
  /** When it was made, on the phone or in the office. */
  readonly atMs: number;
  /** The maker of the new entries: one of `EventRecordOrigin`. */
  readonly origin: number;
  /** The driver certifies the days that the change touches with the change itself: 49 CFR 395.30(b)(2). */
  readonly isSigned?: boolean;
  /** The entries that come from another change, which is made once more over this one. */
  readonly madeBy?: ReadonlyMap<HosLog, OtherChange | undefined>;
}

export interface OtherChange extends Pick<LogChange, 'atMs' | 'origin'> {
  /** Of an entry that goes on with the remark of one that the change has cut. */
  readonly remark: Remark | undefined;
}

type Remark = Pick<HosLog, 'originator' | 'notesUpdatedAtMs'>;

/** `records` are those that an edit covers, or has covered: where they come back they are the same. */
export function changeLogs(
  driverId: number,
  logs: readonly HosLog[],
  change: LogChange,
  records: readonly HosLog[] = [],
): void {
  changeHours(driverId, ({ hosLogs: before, hosCharts, pendingCarrierEdits, queuedCarrierEdits }) => {
    const hosLogs = asRecords(driverId, before, logs, change, records);
    const changed = changedRanges(before, hosLogs, change.atMs);
    const isTouched = (range: TimeRange) => changed.some((stretch) => timeRangesOverlap(stretch, range));
    return {
      hosLogs,
      pendingCarrierEdits: proposeAnew(pendingCarrierEdits, hosLogs, changed, vehicleOfLog),
      queuedCarrierEdits: proposeAnew(queuedCarrierEdits, hosLogs, changed, vehicleOfLog),
      hosCharts: change.isSigned
        ? withCertificationRenewed(hosCharts, changed, change.atMs)
        : hosCharts.map((chart) => (isTouched(chart) ? uncertified(chart) : chart)),
    };
  });
}

/** Gives the new ones their server's fields. */
export function asRecords(
  driverId: number,
  before: readonly HosLog[],
  logs: readonly HosLog[],
  change: LogChange,
  others: readonly HosLog[],
): readonly HosLog[] {
  const { sessions } = hoursOf(driverId);
  const storedAt = new Map(before.map((log) => [log.logAtMs, log]));
  const known = new Set(others);
  const inForce = before.filter(isLogInForce);
  let lastId = [...before, ...others].reduce((highest, { id = 0 }) => Math.max(highest, id), 0);
  return logs.map((log, index): HosLog => {
    const stored = storedAt.get(log.logAtMs);
    // The phone's algebra drops the fields that it doesn't know, also of entries that it leaves alone.
    if (stored && saysTheSame(stored, log)) {
      // Driving that a co-driver has taken over took a part of the entry's distance with it.
      if (!change.madeBy?.has(log)) return withJoinedWay(stored, log);
      const { gpsDistanceMeters } = log;
      return gpsDistanceMeters === stored.gpsDistanceMeters ? stored : { ...stored, gpsDistanceMeters };
    }
    if (log.id && known.has(log)) return log;
    const other = change.madeBy?.get(log);
    const { atMs, origin } = other ?? change;
    lastId += 1;
    const vehicleId = log.vehicleId || sessions.findLast((session) => isOpenAt(session, log.logAtMs))?.vehicleId;
    // The vehicles' own data reaches back to the beginning of the world.
    const hasData = vehicleId && log.logAtMs >= floorMinutes(firstStartMs());
    const readings = hasData ? logReadingsOf(vehicleId, log.logAtMs) : {};
    // A driver is in the vehicle that he drives, also where he has taken over the driving and was signed in to another
    // vehicle.
    const isInVehicle =
      isDrivingLog(log) || sessions.some((held) => held.vehicleId === vehicleId && isOpenAt(held, log.logAtMs));
    // A log that cuts another has the place and the readings of its beginning, though the vehicle has gone on since: also
    // under one who rests in it while his co-driver drives.
    const cut = logInForceAt(inForce, log.logAtMs);
    const hasMoved = cut && (isDrivingLog(cut) || (isInVehicle && cut.odometerMeters !== readings.odometerMeters));
    const remark = other ? other.remark : remarkThatGoesOn(log, cut);
    const isOnTheWay = hasMoved && cut.logAtMs < log.logAtMs && cut.vehicleId === vehicleId;
    // The status to which a driver goes back after driving that he has taken over still had the readings from before
    // that driving.
    const last = logs.slice(0, index).findLast(isLogInForce);
    const endsDrive = last && isDrivingLog(last) && last.vehicleId === vehicleId;
    return {
      ...readings,
      ...withoutAbsent(log),
      ...(hasData && isInVehicle && countersOf(readings)),
      ...((isOnTheWay || endsDrive) && readings),
      ...ownerOf(driverId),
      id: lastId,
      vehicleId,
      clientCreatedAtMs: atMs,
      createdAtMs: worldNowMs(),
      eventRecordOrigin: origin,
      originator: log.originator ?? remark?.originator,
      notesUpdatedAtMs: remark ? remark.notesUpdatedAtMs : log.annotation ? atMs : undefined,
      eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE,
    };
  });
}

/**
 * Where a change cuts an entry, its remark goes on, under its author's name and from his time. A driver who enters a
 * new status there writes a new remark, even in the same words.
 */
export function remarkThatGoesOn(log: HosLog, cut: HosLog | undefined): Remark | undefined {
  if (!log.annotation || log.annotation !== cut?.annotation) return undefined;
  if (cut.logAtMs < log.logAtMs && hasAttribute(log.logType ?? 0, LOG_TYPE.EXPLICIT_DUTY_CHANGE)) return undefined;
  return { originator: authorOf(cut), notesUpdatedAtMs: cut.notesUpdatedAtMs ?? cut.createdAtMs };
}

/** The author of the log's remark. Undefined for a log that the device or the cloud has made. */
export function authorOf({ originator, eventRecordOrigin, driverId = 0 }: HosLog): HosLog['originator'] {
  const driver = eventRecordOrigin === EventRecordOrigin.Driver ? drivers.find(driverId) : undefined;
  return originator ?? (driver && { username: driver.username });
}

function countersOf({ odometerMeters, engineSeconds, totalEngineHours }: Partial<HosLog>): Partial<HosLog> {
  return { odometerMeters, engineSeconds, totalEngineHours };
}

function saysTheSame(a: HosLog, b: HosLog): boolean {
  return (
    a.dutyStatus === b.dutyStatus &&
    a.logType === b.logType &&
    (a.annotation || '') === (b.annotation || '') &&
    (a.manualLocation || '') === (b.manualLocation || '') &&
    (b.vehicleId || a.vehicleId) === a.vehicleId
  );
}

/** An edit may have joined later pieces of a drive to its first, which then has their distance, too. */
function withJoinedWay(stored: HosLog, { gpsDistanceMeters = 0 }: HosLog): HosLog {
  return gpsDistanceMeters > (stored.gpsDistanceMeters ?? 0) ? { ...stored, gpsDistanceMeters } : stored;
}

function withoutAbsent(log: HosLog): HosLog {
  return { ...Object.fromEntries(Object.entries(log).filter(([, value]) => value != null)), logAtMs: log.logAtMs };
}
