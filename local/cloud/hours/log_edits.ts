/**
 * An edit covers what the driver chose and what the device recorded; it destroys none of it. What comes late, from a phone without
 * a network or because a truck had another driver, belongs under the edits that were made since. So they are lifted, and laid over
 * the log once more.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, cutMultipleRangesFromTimeRanges, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { cutAtLogs, findStretches, makeCarrierEdits } from '#driver/hos/carrier_edits/edit_proposals.ts';
import type { SwappedStretch } from '#driver/hos/carrier_edits/handed_over_driving.ts';
import { withHandedOverDriving } from '#driver/hos/carrier_edits/handed_over_driving.ts';
import { withCarrierEdits } from '#driver/hos/chart_changes/carrier_edit_producers.ts';
import { withRangeEdited } from '#driver/hos/duty_status/duty_status_producers.ts';
import type { DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog, HosLogContext } from '#driver/hos/logs/hos_log_types.ts';
import { isRange, isRecordedDriving } from '#driver/hos/logs/log_type.ts';
import { splitClaim, withClaimedDriving } from '#driver/hos/unassigned_driving/claimed_driving.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { unassignedDrivingSegmentsKey } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import { DRIVING_ID, DRIVING_STATES, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { motionChangesOf } from '../../fleet/motion.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import { hoursOf } from './driver_hours.ts';
import { drivingOfOthers, makesHimDriver, sessionsOfOthers } from './driving_of_others.ts';
import { hoursSettingsOf, ownerOf } from './hours_settings.ts';
import { isOpenAt, logInForceAt, vehicleOfLog } from './log_lookups.ts';
import type { LogChange, OtherChange } from './logs.ts';
import { asRecords, changeLogs, remarkThatGoesOn } from './logs.ts';
import { measureDistancesSince } from './recorded_distances.ts';
import { logReadingsOf, metersDriven } from './vehicle_readings.ts';
import { isRegulated } from './vehicle_sessions.ts';

type Logs = readonly HosLog[];

/** By the driver, from the office or from his co-driver. */
export interface AcceptedEdits {
  readonly edits: readonly (PendingCarrierEdit & Pick<HosLog, 'originator'>)[];
  readonly swapped: readonly Omit<SwappedStretch, 'measureWay'>[];
}

type Edit =
  | { readonly kind: 'own'; readonly edit: DutyStatusRangeEdit }
  | ({ readonly kind: 'accepted' } & AcceptedEdits)
  | { readonly kind: 'claim'; readonly segment: VehicleStretch };

type MadeEdit = Edit &
  TimeRange &
  Pick<LogChange, 'atMs' | 'origin'> & {
    readonly driverId: number;
    /** The one that it was made with, where that counts. */
    readonly phone?: string | undefined;
    readonly arrivedAtMs: number;
  };

interface EditedLog {
  /** The driver's. */
  readonly id: number;
  /** In the order in which they were made. */
  readonly edits: readonly MadeEdit[];
  /** The entries that the edits have taken the place of. */
  readonly covered: Logs;
  /** Where the edits' own entries are. */
  readonly editedAtMs: readonly number[];
}

const editedLogs = makeTable<EditedLog>('edited log');

/** By driver: where he has claimed or accepted driving, and a session that arrived later says that it was another's. */
export function listLostDriving(): readonly { readonly driverId: number; readonly lost: readonly TimeRange[] }[] {
  const findLost = (made: MadeEdit) =>
    made.kind === 'claim'
      ? findClaimedDriving(made.driverId, made.segment).flatMap((part) => sessionsOfOthers(made.driverId, part))
      : findLostDriving(made);
  return editedLogs.all().map(({ id, edits }) => ({ driverId: id, lost: edits.flatMap(findLost) }));
}

function findLostDriving(made: MadeEdit): readonly TimeRange[] {
  if (made.kind === 'claim') return sessionsOfOthers(made.driverId, made.segment);
  if (made.kind === 'own') return [];
  return made.edits.filter(makesHimDriver).flatMap((edit) => drivingOfOthers(made.driverId, edit));
}

/** Of what a vehicle drove with nobody signed in at its wheel: where somebody has accepted from the office that he drove it. */
export function listAcceptedDriving(stretch: VehicleStretch): readonly TimeRange[] {
  const reaches = (edit: MadeEdit) => edit.kind === 'accepted' && timeRangesOverlap(edit, stretch);
  // He may have made it a yard move or personal conveyance since.
  const isInVehicle = (log: HosLog | undefined) =>
    log?.vehicleId === stretch.vehicleId && isRecordedDriving({ state: log.dutyStatus, logType: log.logType }, false);
  return editedLogs
    .all()
    .filter(({ edits }) => edits.some(reaches))
    .flatMap(({ id }) => findStretches(stretch, hoursOf(id).hosLogs, isInVehicle));
}

/** Of what he claims or has claimed: what his log takes, as it is without his later edits. */
export function findClaimedDriving(driverId: number, segment: VehicleStretch): readonly VehicleStretch[] {
  const edits = editedLogs.find(driverId)?.edits ?? [];
  const key = unassignedDrivingSegmentsKey(segment);
  const place = edits.findIndex((made) => made.kind === 'claim' && unassignedDrivingSegmentsKey(made.segment) === key);
  const later = new Set(place < 0 ? [] : edits.slice(place));
  const { hosLogs } = openLog(driverId, segment.startMs, (made) => later.has(made));
  return splitClaim(hosLogs, segment).claimed;
}

export function coveredLogsOf(driverId: number): Logs {
  return editedLogs.find(driverId)?.covered ?? [];
}

/** Lies under the edits that came later: `close` lays them over it. */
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
  // One of an hour that is long over is later too, where it was made over another that is.
  const firstLater = lifted.edits.findIndex(isLater);
  const opened = lifted.edits.slice(0, firstLater).reduce(layEdit, lifted);
  return {
    hosLogs: opened.hosLogs,
    close(logs, change) {
      // What an edit covers at once is a record too.
      const records = asRecords(driverId, opened.hosLogs, logs, change, [...hosLogs, ...record.covered]);
      const closed = lifted.edits.slice(firstLater).reduce(layEdit, { ...opened, hosLogs: records });
      const { madeBy } = closed;
      changeLogs(driverId, closed.hosLogs, { ...change, madeBy }, [...records, ...record.covered]);
      editedLogs.put({ ...record, ...storedLayers(closed) });
      measureDistancesSince(driverId, fromMs);
    },
  };
}

/** One phone sends everything in order, also where somebody has set its clock back. */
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
  const lifted = isCovered ? liftEdits(hosLogs, record, edit.startMs) : { ...layersOf(hosLogs, record), edits: [] };
  const laid = edits.filter((other) => other === made || lifted.edits.includes(other)).reduce(layEdit, lifted);
  changeLogs(driverId, laid.hosLogs, { ...change, madeBy: laid.madeBy }, record.covered);
  editedLogs.put({ id: driverId, edits, ...storedLayers(laid) });
  if (isCovered) measureDistancesSince(driverId, edit.startMs);
}

interface Layers {
  readonly hosLogs: Logs;
  readonly covered: Logs;
  /** The entries that are an edit's; those that were there before have their maker's name already. */
  readonly madeBy: NonNullable<LogChange['madeBy']>;
}

function storedLayers({ covered, madeBy }: Layers): Pick<EditedLog, 'covered' | 'editedAtMs'> {
  return { covered, editedAtMs: [...madeBy.keys()].map(timeOf) };
}

function layersOf(hosLogs: Logs, { covered, editedAtMs }: EditedLog): Layers {
  const editedMs = new Set(editedAtMs);
  // A status that he has chosen there since is his own.
  const isOfEdit = (log: HosLog) => editedMs.has(log.logAtMs) && isRange(log.logType ?? 0);
  return { hosLogs, covered, madeBy: new Map(hosLogs.filter(isOfEdit).map((log) => [log, undefined])) };
}

/** From the instant on, and from the start of each edit that reaches there. */
function liftEdits(logs: Logs, record: EditedLog, fromMs: number): Layers & Pick<EditedLog, 'edits'> {
  const reaching = record.edits.filter(({ endMs }) => endMs >= fromMs);
  const startMs = Math.min(fromMs, ...reaching.map((edit) => edit.startMs));
  if (startMs < fromMs) return liftEdits(logs, record, startMs);
  const { madeBy } = layersOf(logs, record);
  const present = logs.filter((log) => log.logAtMs < startMs || !madeBy.has(log));
  const takenMs = new Set(present.filter(isLogInForce).map(timeOf));
  const isLifted = ({ logAtMs }: HosLog) => logAtMs >= startMs;
  return {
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
  const owner = ownerOf(made.driverId);
  switch (made.kind) {
    case 'own': {
      const chosen = logs.find((log) => isLogInForce(log) && isChosenWith(made, log));
      return partsAtStop(made.edit)
        .reduce(withRangeEdited, logs)
        .map((log) => (chosen?.logAtMs === log.logAtMs ? chosen : log));
    }
    case 'accepted': {
      const lost = findLostDriving(made);
      const edits = made.edits.flatMap((edit) => (makesHimDriver(edit) ? outside(edit, lost) : edit));
      return withAcceptedEdits(logs, { ...made, edits }, owner);
    }
    case 'claim':
      return outside(made.segment, [...findLostDriving(made), ...findClaimedSince(made)]).reduce(
        (claimed, part) =>
          withClaimedDriving(claimed, part, owner, (driven) => ({
            gpsDistanceMeters: metersDriven(driven.vehicleId, driven) ?? 0,
          })),
        logs,
      );
  }
}

/** By others, of what this claim had left: it stays theirs, also where his log turns out to have had room for it. */
function findClaimedSince({ driverId, arrivedAtMs, segment }: MadeEdit & { kind: 'claim' }): readonly TimeRange[] {
  return editedLogs
    .all()
    .filter(({ id }) => id !== driverId)
    .flatMap(({ edits }) => edits)
    .flatMap((made) =>
      made.kind === 'claim' && made.arrivedAtMs > arrivedAtMs && made.segment.vehicleId === segment.vehicleId
        ? made.segment
        : [],
    );
}

function outside<Range extends TimeRange>(range: Range, lost: readonly TimeRange[]): readonly Range[] {
  return cutMultipleRangesFromTimeRanges([range], lost.toSorted(byStart), (part) => part).remaining;
}

/** With an edit up to now he has chosen the status in which he goes on. */
function isChosenWith({ endMs, arrivedAtMs }: MadeEdit, { logAtMs, createdAtMs = 0 }: HosLog): boolean {
  return logAtMs === endMs && createdAtMs >= arrivedAtMs;
}

/** An edit to driving ends at a stop that he couldn't know of: he was on duty from there on. */
function partsAtStop(edit: DutyStatusRangeEdit): readonly DutyStatusRangeEdit[] {
  const stopMs = findUnknownStop(edit);
  if (stopMs === undefined) return [edit];
  const standsFromMs = Math.max(edit.startMs, stopMs);
  const standing = { ...edit, dutyStatus: ON_DUTY_ID, annotation: undefined, manualLocation: undefined };
  return [
    { ...edit, endMs: standsFromMs },
    { ...standing, startMs: standsFromMs },
  ].filter(({ startMs, endMs }) => startMs < endMs);
}

/** Nor does he drive on after such a stop, where the edit was up to now. `logs` are those under the edits. */
export function withChoicesEndedByStops(driverId: number, logs: Logs, fromMs: number): Logs {
  const ended = editedLogs
    .find(driverId)
    ?.edits.filter((made) => made.kind === 'own' && made.endMs >= fromMs && findUnknownStop(made.edit) !== undefined);
  const isEnded = (log: HosLog) => log.dutyStatus === DRIVING_ID && ended?.some((made) => isChosenWith(made, log));
  return logs.some(isEnded) ? logs.map((log) => (isEnded(log) ? { ...log, dutyStatus: ON_DUTY_ID } : log)) : logs;
}

/**
 * A stop is known five minutes after it. An edit to driving that he made before only went on with what it has ended. A phone has
 * the edit in its log, and finds it there: `findEditsUpToNow`.
 */
function findUnknownStop({ driverId, dutyStatus, endMs, createdAtMs }: DutyStatusRangeEdit): number | undefined {
  if (dutyStatus !== DRIVING_ID) return undefined;
  const session = hoursOf(driverId).sessions.findLast((held) => !held.isPassenger && isOpenAt(held, endMs - 1));
  if (!session || !isRegulated(session.vehicleId) || hoursSettingsOf(driverId).eldExempt) return undefined;
  const last = motionChangesOf(session.vehicleId, worldNowMs()).findLast(({ ChangedAtMs }) => ChangedAtMs <= endMs);
  const isUnknown = last && !last.InMotion && createdAtMs - last.ChangedAtMs < STOP_MS;
  return isUnknown ? last.ChangedAtMs : undefined;
}

function withAcceptedEdits(logs: Logs, { edits, swapped }: AcceptedEdits, owner: HosLogContext): Logs {
  const inForce = logs.filter(isLogInForce);
  // A swap is agreed on as a whole, whatever has come late into it; another edit leaves recorded driving as it is.
  const present = edits.flatMap((edit) =>
    edit.teamDriverSwapUuid
      ? cutAtLogs(edit, inForce).map((part) => ({ ...edit, ...part }))
      : makeCarrierEdits(inForce, edit, vehicleOfLog).map((part) => ({
          ...part,
          // He was asked about this one, also where a status has arrived since that names none.
          pendingVehicle: part.pendingVehicle ?? edit.pendingVehicle,
          originator: edit.originator,
        })),
  );
  const edited = swapped.reduce(
    (changed, stretch) => withHandedOverDriving(logs, changed, { ...stretch, measureWay: metersDriven }, owner),
    withCarrierEdits(logs, present, owner),
  );
  return edited.map((log) => {
    const edit = isLogInForce(log) && present.find(({ startMs }) => startMs === log.logAtMs);
    if (!edit) return log;
    const driven = makesHimDriver(edit) ? { ...log, vehicleId: log.vehicleId || edit.pendingVehicle?.id } : log;
    return { ...driven, ...readingsOfAccepted(edit, driven), originator: edit.originator };
  });
}

/** What the vehicle drove with nobody signed in has its way nowhere else: nobody else is asked about it. */
function readingsOfAccepted(edit: PendingCarrierEdit, { vehicleId = 0, logAtMs }: HosLog): Partial<HosLog> {
  if (!makesHimDriver(edit) || DRIVING_STATES.includes(edit.currentStatusCode)) return {};
  const gpsDistanceMeters = metersDriven(vehicleId, edit);
  return gpsDistanceMeters ? { ...logReadingsOf(vehicleId, logAtMs), gpsDistanceMeters } : {};
}

function timeOf({ logAtMs }: HosLog): number {
  return logAtMs;
}
