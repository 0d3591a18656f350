/**
 * An edit covers what the driver chose and what the device recorded; it destroys none of it. What comes late, from a phone without
 * a network or because a truck had another driver, belongs under the edits that were made since. So they are lifted, and laid over
 * the log once more.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isDrivingLog } from '#driver/hos/logs/kept_readings.ts';
import { isRange } from '#driver/hos/logs/log_type.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { worldNowMs } from '../../world_clock.ts';
import { withAcceptedEdits } from './accepted_edits.ts';
import { withClaim } from './claims.ts';
import { hoursOf } from './driver_hours.ts';
import type { Edit, EditedLog, MadeEdit } from './edited_logs.ts';
import { editedLogs, editsOf } from './edited_logs.ts';
import { logInForceAt } from './log_lookups.ts';
import type { LogChange, OtherChange } from './logs.ts';
import { asRecords, changeLogs, remarkThatGoesOn } from './logs.ts';
import { withOwnEdit } from './own_edits.ts';
import { measureDistancesSince } from './recorded_distances.ts';

type Logs = readonly HosLog[];

/** A log without the edits that came later: `close` lays them over it again. */
export interface OpenedLog {
  readonly hosLogs: Logs;
  readonly close: (logs: Logs, change: LogChange) => void;
}

/** The log as it is without the edits that are later than what belongs into it from an instant on. */
export function openLog(
  driverId: number,
  fromMs: number,
  isLater: (edit: MadeEdit) => boolean = () => true,
): OpenedLog {
  const { hosLogs } = hoursOf(driverId);
  const record = editedLogs.find(driverId);
  if (!record?.edits.some((edit) => edit.endMs >= fromMs && isLater(edit))) {
    return { hosLogs, close: (logs, change) => changeLogs(driverId, logs, change) };
  }
  const lifted = liftEdits(hosLogs, record, fromMs);
  // An edit behind the first later one is later, too, even if it is about an hour that is long over: it was made over
  // that one.
  const firstLater = lifted.edits.findIndex(isLater);
  const opened = lifted.edits.slice(0, firstLater).reduce(layEdit, lifted);
  return {
    hosLogs: opened.hosLogs,
    close(logs, change) {
      // What an edit covers at once is a record too.
      const records = asRecords(driverId, opened.hosLogs, logs, change, [...hosLogs, ...record.covered]);
      const closed = lifted.edits.slice(firstLater).reduce(layEdit, { ...opened, hosLogs: records });
      storeLayers(record, closed, change, [...records, ...record.covered]);
      measureDistancesSince(driverId, lifted.startMs);
    },
  };
}

/** The driver's log as it is without this edit, and without his later ones. */
export function findLogsUnder(made: MadeEdit): Logs {
  const edits = editsOf(made.driverId);
  const later = new Set(edits.slice(edits.indexOf(made)));
  return openLog(made.driverId, made.startMs, (edit) => later.has(edit)).hosLogs;
}

/**
 * Enters an edit among the driver's others by the time at which it was made. Edits of one phone keep the order in which
 * it sends them, also where somebody has set its clock back.
 */
export function enterEdit(driverId: number, edit: Edit & TimeRange, change: LogChange, phone?: string): void {
  const { hosLogs } = hoursOf(driverId);
  const record = editedLogs.find(driverId) ?? { id: driverId, edits: [], covered: [], editedAtMs: [] };
  const arrivedAtMs = worldNowMs();
  const atMs = Math.min(change.atMs, arrivedAtMs);
  const made: MadeEdit = { ...edit, driverId, atMs, origin: change.origin, phone, arrivedAtMs };
  const isLater = (other: MadeEdit) => other.atMs > atMs && !(phone && other.phone === phone);
  const place = record.edits.findIndex(isLater);
  const edits = record.edits.toSpliced(place < 0 ? record.edits.length : place, 0, made);
  const isCovered = record.edits.some((other) => isLater(other) && other.endMs >= edit.startMs);
  const lifted = isCovered
    ? liftEdits(hosLogs, record, edit.startMs)
    : { ...layersOf(hosLogs, record), startMs: edit.startMs, edits: [] };
  const laid = edits.filter((other) => other === made || lifted.edits.includes(other)).reduce(layEdit, lifted);
  storeLayers({ ...record, edits }, laid, change, record.covered);
  measureDistancesSince(driverId, lifted.startMs);
}

interface Layers {
  readonly hosLogs: Logs;
  readonly covered: Logs;
  /** The entries that edits have made. Those that were there before already have their maker's name. */
  readonly madeBy: NonNullable<LogChange['madeBy']>;
}

function storeLayers(record: EditedLog, { hosLogs, covered, madeBy }: Layers, change: LogChange, records: Logs): void {
  const inForce = hosLogs.filter(isLogInForce);
  const isDriven = (mark: HosLog) => isDrivingLog(logInForceAt(inForce, mark.logAtMs) ?? mark);
  // Where the driver has given back driving that he had taken over, the device's marks are nobody's again too.
  const kept = hosLogs.filter((log) => isLogInForce(log) || !madeBy.has(log) || isDriven(log));
  changeLogs(record.id, kept, { ...change, madeBy }, records);
  editedLogs.put({ ...record, covered, editedAtMs: [...madeBy.keys()].map(timeOf) });
}

function layersOf(hosLogs: Logs, { covered, editedAtMs }: EditedLog): Layers {
  const editedMs = new Set(editedAtMs);
  // A status that the driver has since chosen at such a time is his own, and not the edit's.
  const isOfEdit = (log: HosLog) =>
    editedMs.has(log.logAtMs) && (isRange(log.logType ?? 0) || log.logType === LOG_TYPE.IMPLICIT_INTERMEDIATE);
  return { hosLogs, covered, madeBy: new Map(hosLogs.filter(isOfEdit).map((log) => [log, undefined])) };
}

interface LiftedLayers extends Layers, Pick<EditedLog, 'edits'> {
  readonly startMs: number;
}

/** Takes the edits off the log: from the instant on, and from the start of each edit that reaches there. */
function liftEdits(logs: Logs, record: EditedLog, fromMs: number): LiftedLayers {
  const reaching = record.edits.filter(({ endMs }) => endMs >= fromMs);
  const startMs = Math.min(fromMs, ...reaching.map((edit) => edit.startMs));
  if (startMs < fromMs) return liftEdits(logs, record, startMs);
  const { madeBy } = layersOf(logs, record);
  const present = logs.filter((log) => log.logAtMs < startMs || !madeBy.has(log));
  const takenMs = new Set(present.filter(isLogInForce).map(timeOf));
  const isLifted = ({ logAtMs }: HosLog) => logAtMs >= startMs;
  return {
    startMs,
    edits: reaching,
    hosLogs: [...present, ...record.covered.filter((log) => isLifted(log) && !takenMs.has(log.logAtMs))].sort(
      (a, b) => a.logAtMs - b.logAtMs,
    ),
    covered: record.covered.filter((log) => !isLifted(log)),
    madeBy: new Map([...madeBy].filter(([log]) => !isLifted(log))),
  };
}

function layEdit({ hosLogs, covered, madeBy }: Layers, edit: MadeEdit): Layers {
  const edited = withEdit(hosLogs, edit);
  const [before, after] = [new Set(hosLogs), new Set(edited)];
  const inForce = hosLogs.filter(isLogInForce);
  const { atMs, origin } = edit;
  const makeChange = (log: HosLog): OtherChange => {
    const cut = logInForceAt(inForce, log.logAtMs);
    const maker = cut && madeBy.get(cut);
    // What an edit has just written has no server's fields yet.
    const known = maker
      ? { ...cut, eventRecordOrigin: maker.origin, notesUpdatedAtMs: maker.atMs, ...maker.remark }
      : cut;
    return { atMs, origin, remark: remarkThatGoesOn(log, known) };
  };
  return {
    hosLogs: edited,
    covered: [...covered, ...hosLogs.filter((log) => isLogInForce(log) && !after.has(log) && !madeBy.has(log))],
    madeBy: new Map([
      ...madeBy,
      ...edited.filter((log) => !before.has(log)).map((log) => [log, makeChange(log)] as const),
    ]),
  };
}

function withEdit(logs: Logs, made: MadeEdit): Logs {
  switch (made.kind) {
    case 'own':
      return withOwnEdit(logs, made);
    case 'accepted':
      return withAcceptedEdits(logs, made);
    case 'claim':
      return withClaim(logs, made);
  }
}

function timeOf({ logAtMs }: HosLog): number {
  return logAtMs;
}
