/**
 * Walks through a driver's entries and his vehicle's inputs in the order of time, and writes the log that they make.
 */

import { truthyGuard } from '#core/values/lists.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import type {
  EldStateMachineHosLog,
  PlaceLookup,
  ReplayRequest,
  VehicleInput,
} from '#eld_recording/auto_duty_types.ts';
import type { NewEntry } from '#eld_recording/duty_recorder.ts';
import { makeDutyRecorder } from '#eld_recording/duty_recorder.ts';
import { makeCoverage } from '#eld_recording/input_coverage.ts';
import { keepPlausibleInputs } from '#eld_recording/vehicle_inputs.ts';
import { DRIVING_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { isMark, isRecordedLogType, LogAttributes, LogTypes } from '#hos_rules/log_type_constants.ts';

interface Instant {
  readonly inputs: VehicleInput[];
  /**
   * Entries that stand before what the inputs make, such as the backend's at an engine restart: a start at the same
   * instant still follows them.
   */
  readonly before: EldStateMachineHosLog[];
  /**
   * Entries that replace what the inputs make: the driver's answer "stay in Driving" begins at the very instant of the
   * stop.
   */
  readonly instead: EldStateMachineHosLog[];
  /** Entries that an earlier replay has recorded, and that are to be made anew. */
  readonly former: EldStateMachineHosLog[];
}

export function replayLog(request: ReplayRequest, lookUpPlace: PlaceLookup): EldStateMachineHosLog[] {
  const recorder = makeDutyRecorder(request);
  const log: EldStateMachineHosLog[] = [];
  const write = (entry: EldStateMachineHosLog) => {
    log.push(entry);
    recorder.enter(entry);
  };
  const { instants, isCovered } = sortIntoInstants(request);
  const editedAtMs = findEditsUpToNow(request);
  const followsDriving = findWhatFollowsDriving(request);
  for (const { inputs, before, instead, former } of instants) {
    before.forEach(write);
    let made: NewEntry | undefined;
    for (const input of inputs) made = recorder.hear(input) ?? made;
    if (instead.length > 0) {
      const stopMs = recorder.standsSinceMs();
      // What the driver entered while the stop wasn't known yet went on with the driving that this stop has ended.
      const hasEnded = (entry: EldStateMachineHosLog) =>
        stopMs !== undefined &&
        (isEdgeOverRecordedDriving(entry) || wasUnknown(stopMs, entry.LogMs, editedAtMs.get(entry))) &&
        entry.VehicleID === request.vehicleID &&
        // Behind a lost link, the driving with which the entry went on is known to have ended before it.
        (isCovered(entry) || (followsDriving.has(entry) && recorder.status() !== DRIVING_ID));
      for (const entry of instead) write(hasEnded(entry) ? asOnDuty(entry) : entry);
    } else if (made) write(findSame(made, former) ?? makeEntry(made, request, lookUpPlace));
    else former.filter((entry) => recorder.mayStand(entry, inputs)).forEach(write);
  }
  return log;
}

function sortIntoInstants(request: ReplayRequest) {
  const { logsToReplay, vehicleInputsToReplay, prevVehicleLocationEventInput } = request;
  const inputs = keepPlausibleInputs(vehicleInputsToReplay, prevVehicleLocationEventInput).sort(byTimeAndMotionFirst);
  const isCovered = makeCoverage([...listEarlierInputs(request), ...inputs]);

  const instants = new Map<number, Instant>();
  const at = (timeMs: number) => {
    const instant = instants.get(timeMs) ?? { inputs: [], before: [], instead: [], former: [] };
    instants.set(timeMs, instant);
    return instant;
  };
  for (const input of inputs) at(input.timeMs).inputs.push(input);
  let last = request.prevHosLog;
  for (const entry of logsToReplay) {
    const { before, instead, former } = at(entry.LogMs);
    const endsEdit = !isMark(entry.LogType) && last !== null && isEditedToYmPc(last);
    if (isRecordedLogType(entry.LogType)) (isCovered(entry) && !endsEdit ? former : instead).push(entry);
    // Entries of one instant keep their order.
    else (entry.LogType & LogAttributes.EXPLICIT || instead.length > 0 ? instead : before).push(entry);
    if (!isMark(entry.LogType)) last = entry;
  }
  return { instants: [...instants].sort(([a], [b]) => a - b).map(([, instant]): Instant => instant), isCovered };
}

/**
 * Whether the entry begins an edit to a yard move or personal conveyance. Such an edit may end with a recorded entry,
 * which nothing would make anew: in these statuses a vehicle may move and stand.
 */
function isEditedToYmPc({ StatusCode, LogType }: EldStateMachineHosLog): boolean {
  return (
    (LogType & LogAttributes.RANGE_START) !== 0 &&
    (StatusCode === YARD_MOVE_ID || StatusCode === PERSONAL_CONVEYANCE_ID)
  );
}

/**
 * Whether the entry is an edge of an edit that has left recorded driving as it was. An edit of the office's to driving
 * is a change, whatever the vehicle did.
 */
export function isEdgeOverRecordedDriving({ StatusCode, LogType }: EldStateMachineHosLog): boolean {
  const isEdge = (LogType & (LogAttributes.RANGE_START | LogAttributes.RANGE_END)) !== 0;
  const isOfOffice = (LogType & LogAttributes.CARRIER_EDIT) !== 0;
  return StatusCode === DRIVING_ID && isEdge && !isOfOffice && (LogType & LogAttributes.WAS_AUTO_DRIVING) !== 0;
}

function findWhatFollowsDriving({ prevHosLog, logsToReplay }: ReplayRequest): ReadonlySet<EldStateMachineHosLog> {
  const changes = logsToReplay.filter(({ LogType }) => !isMark(LogType));
  return new Set(changes.filter((_, index) => (changes[index - 1] ?? prevHosLog)?.StatusCode === DRIVING_ID));
}

/**
 * When the driver made an edit to driving up to now, for each entry that belongs to one. Such an edit ends with his
 * choice of driving. The office's edits don't count.
 */
function findEditsUpToNow({ prevHosLog, logsToReplay }: ReplayRequest): ReadonlyMap<EldStateMachineHosLog, number> {
  const own = [...(prevHosLog ? [prevHosLog] : []), ...logsToReplay].filter(
    ({ LogType }) => !isRecordedLogType(LogType),
  );
  const isEdge = ({ StatusCode, LogType }: EldStateMachineHosLog) =>
    StatusCode === DRIVING_ID &&
    (LogType & (LogAttributes.RANGE_START | LogAttributes.CARRIER_EDIT)) === LogAttributes.RANGE_START;
  return new Map(
    own.flatMap((choice, index) => {
      if (choice.StatusCode !== DRIVING_ID || choice.LogType !== LogTypes.EXPLICIT_DUTY_CHANGE) return [];
      const edges = own.slice(own.slice(0, index).findLastIndex((entry) => !isEdge(entry)) + 1, index);
      return edges.length === 0 ? [] : [...edges, choice].map((entry) => [entry, choice.LogMs] as const);
    }),
  );
}

/** Whether the stop lies before the entry, and was not known yet when the driver made the edit. */
function wasUnknown(stopMs: number, entryMs: number, editedAtMs = Infinity): boolean {
  return stopMs < entryMs && editedAtMs < stopMs + STOP_MS;
}

/** The driver has not chosen On Duty: the entry is the end of his edit. */
function asOnDuty(entry: EldStateMachineHosLog): EldStateMachineHosLog {
  const isChoice = entry.LogType === LogTypes.EXPLICIT_DUTY_CHANGE;
  const LogType = isChoice ? LogTypes.EXPLICIT_RANGE_END : entry.LogType & ~LogAttributes.WAS_AUTO_DRIVING;
  return { ...entry, StatusCode: ON_DUTY_ID, LogType };
}

/** The last change before the replay, however long ago, still holds at the last place before it. */
function listEarlierInputs(request: ReplayRequest): VehicleInput[] {
  const { prevVehicleLocationEventInput: place, prevVehicleMotionStatusInput: motion } = request;
  const stillHolding = motion && { ...motion, timeMs: Math.max(motion.timeMs, place?.timeMs ?? -Infinity) };
  return [place, stillHolding].filter(truthyGuard);
}

function byTimeAndMotionFirst(a: VehicleInput, b: VehicleInput): number {
  return a.timeMs - b.timeMs || Number(b.kind === 'motion') - Number(a.kind === 'motion');
}

/** An entry that comes out as before keeps what was added to it since: a remark, the odometer. */
function findSame(made: NewEntry, former: readonly EldStateMachineHosLog[]): EldStateMachineHosLog | undefined {
  return former.find(
    ({ StatusCode, LogType }) => StatusCode === made.StatusCode && isMark(LogType) === isMark(made.LogType),
  );
}

function makeEntry(
  { StatusCode, LogType, input }: NewEntry,
  { orgID, vehicleID, driverID }: ReplayRequest,
  lookUpPlace: PlaceLookup,
): EldStateMachineHosLog {
  const told =
    input.kind === 'motion' ? input.eldLocationMetadata.NearestCity : { City: input.city, State: input.state };
  const { City, State } = told.City ? told : (lookUpPlace(input.latitude, input.longitude)?.NearestCity ?? told);
  return {
    OrgID: orgID,
    VehicleID: vehicleID,
    DriverID: driverID,
    LogMs: input.timeMs,
    StatusCode,
    LogType,
    Notes: '',
    ManualLocation: '',
    Latitude: input.latitude,
    Longitude: input.longitude,
    City,
    State,
    OdometerMeters: 0,
    TotalEngineHours: 0,
  };
}
