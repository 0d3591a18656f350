/**
 * The cloud's automatic duty status: it writes the vehicles' samples into the logs of the drivers at the wheel, by the
 * functions that the phones use offline. It writes under a driver's own edits, as if there were none. Time that was
 * recorded is looked at again only for an entry of his that arrives late.
 */

import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { containsMs, partsOutside } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute } from '#driver/hos/logs/log_type.ts';
import { convertHosLogToEldStateMachineHosLog } from '#driver/hos/offline_auto_duty/log_conversions.ts';
import { summarizePersonalWay } from '#driver/hos/offline_auto_duty/personal_way.ts';
import { findLogBeforeReplay, splitHosLogsForReplay } from '#driver/hos/offline_auto_duty/replay_window.ts';
import { withCarriedStatuses } from '#driver/hos/vehicle_sessions/carried_status_producers.ts';
import { withDrivingEndedAfterSession } from '#driver/hos/vehicle_sessions/driving_end_producers.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { makeAutoDutyOperations } from '#eld_recording/auto_duty.ts';
import type { EldStateMachineOptions, PersonalConveyanceSoFar } from '#eld_recording/auto_duty_types.ts';
import { measureWay } from '#eld_recording/odometer.ts';
import { motionChangeAsInput } from '#eld_recording/vehicle_inputs.ts';
import { PERSONAL_CONVEYANCE_ID } from '#hos_rules/duty_status_constants.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { isRecordedLogType, LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { motionChangesOf, movesBetween } from '../../fleet/motion.ts';
import { lookUpPlaceInWorld } from '../../fleet/places.ts';
import { lastSampleMsBefore, STOP_WINDOW_MS, samplesBetween } from '../../fleet/samples.ts';
import { drivenVehicleIds } from '../../fleet/simulation.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { flagsOf, settingsOf } from '../demo/driver_app_setup.ts';
import { makeTable, onRecordsChanged } from '../records.ts';
import { dropEvents, recordEventsOfReplay, recordNextRestart } from './auto_duty_events.ts';
import { hoursOf } from './driver_hours.ts';
import { sessionsOfOthers } from './driving_of_others.ts';
import { coveredLogsOf } from './edited_logs.ts';
import { hoursSettingsOf, ownerOf } from './hours_settings.ts';
import type { OpenedLog } from './log_edits.ts';
import { openLog } from './log_edits.ts';
import { logsFrom } from './log_lookups.ts';
import { takeLostDriving } from './lost_driving.ts';
import { withChoicesEndedByStops } from './own_edits.ts';
import { isRecorded, measureDistances } from './recorded_distances.ts';
import { isRegulated, sessionsOfVehicle } from './vehicle_sessions.ts';

interface Recording {
  /** The ids of driver and session together: phones choose the uuids, and nothing says that no two are the same. */
  readonly id: string;
  readonly untilMs: number;
  /** The highest id among the entries that no device recorded: one with a higher id has arrived since. */
  readonly lastEntryId: number;
  /** The session's end, as it was known then; 0 for none. */
  readonly endMs: number;
}

const recordings = makeTable<Recording>('recording of a session');
const idOf = ({ driverId, sessionUuid }: VehicleAssignment) => `${driverId} ${sessionUuid}`;
const engine = makeAutoDutyOperations(lookUpPlaceInWorld);

/**
 * Records as samples are taken, and whenever a record changes, before the live queries look. The returned function ends
 * it.
 */
export function startRecordingDriving(): () => void {
  const timer = setInterval(recordDriving, MILLISECONDS_IN_SECOND).unref();
  const stopListening = onRecordsChanged(recordDriving);
  return () => {
    clearInterval(timer);
    stopListening();
  };
}

/**
 * Brings all logs up to the last sample. A second call changes nothing: what the recording writes is no reason to record anew,
 * so it ends, whatever sessions it is given.
 */
export function recordDriving(): void {
  const sessions = drivenVehicleIds().filter(isRegulated).flatMap(sessionsOfVehicle).filter(isRecorded);
  // Entries behind a session's end go first, in all vehicles: the recording of the driver's next vehicle would take
  // them for its own.
  for (const session of sessions) {
    const former = recordings.find(idOf(session));
    if (former && former.endMs !== (session.endMs ?? 0)) dropRecordedAfterEnd(session);
  }
  const haveChanged = sessions.map(recordSession).includes(true);
  if (haveChanged) takeLostDriving();
}

/** Answers whether its beginning or its end is news. */
function recordSession(session: VehicleAssignment): boolean {
  const { driverId, endMs = 0 } = session;
  const id = idOf(session);
  // A stop just before the session's end is known only after it.
  const untilMs = Math.min(lastSampleMsBefore(worldNowMs()), (endMs || Infinity) + STOP_WINDOW_MS);
  const former = recordings.find(id);
  const fromMs = findReplayStartMs(session, former);
  const isNews =
    former?.untilMs !== untilMs || former.endMs !== endMs || former.lastEntryId !== lastEntryIdOf(driverId);
  if (!isNews) return false;
  const moves = movesBetween(session.vehicleId, fromMs - STOP_WINDOW_MS, untilMs);
  // What was in force at a restart is known after the replay, and what a restart ends changes what follows it.
  let restartMs: number | undefined = fromMs;
  while (restartMs !== undefined) {
    if (moves) replaySession(session, fromMs, untilMs);
    restartMs = recordNextRestart(session, restartMs, untilMs);
  }
  if (!moves) {
    // Otherwise the session's end would stay news, and what was recorded there would be dropped and recorded anew
    // without end.
    const hasEnded = former !== undefined && former.endMs !== endMs;
    if (hasEnded) {
      // The session's last drive had the distance up to now.
      measureDistances(session);
      recordings.put({ ...former, endMs });
    }
    return hasEnded;
  }
  // A driver whose session has ended has left the vehicle, and is not asked whether he still drives.
  recordEventsOfReplay(driverId, fromMs, Math.min(untilMs, (endMs || Infinity) - 1));
  measureDistances(session);
  recordings.put({ id, untilMs, endMs, lastEntryId: lastEntryIdOf(driverId) });
  return former?.endMs !== endMs;
}

function findReplayStartMs({ driverId, startMs }: VehicleAssignment, former: Recording | undefined): number {
  const firstMs = Math.max(startMs, firstStartMs());
  if (!former) return firstMs;
  const arrived = [...logsFrom(hoursOf(driverId).hosLogs, firstMs), ...coveredLogsOf(driverId)].filter(
    ({ id = 0, logType = 0 }) => id > former.lastEntryId && hasAttribute(logType, LOG_TYPE.EXPLICIT_DUTY_CHANGE),
  );
  const arrivedMs = Math.min(...arrived.map(({ logAtMs }) => logAtMs));
  return Math.max(firstMs, Math.min(former.untilMs - STOP_WINDOW_MS, arrivedMs - 1));
}

/** The limit on personal conveyance counts the same places each time, or it would be reached a little earlier or later. */
function findCountStartMs({ driverId, startMs }: VehicleAssignment, fromMs: number): number {
  const { hosLogs } = hoursOf(driverId);
  const isPersonal = ({ dutyStatus }: HosLog) => dutyStatus === PERSONAL_CONVEYANCE_ID;
  if (!logsFrom(hosLogs, fromMs).some(isPersonal)) return fromMs;
  const personal = logsFrom(hosLogs, fromMs - MILLISECONDS_IN_DAY).find(isPersonal);
  return Math.max(startMs, firstStartMs(), Math.min(fromMs, personal?.logAtMs ?? fromMs));
}

function replaySession(session: VehicleAssignment, newsFromMs: number, untilMs: number): void {
  const { orgId, driverId, vehicleId } = session;
  const options = optionsOf(orgId);
  const hasPersonalLimit = options.CanadaEldMandateEnabled && options.PcDailyDistanceLimitEnabled;
  const fromMs = findCountStartMs(session, newsFromMs);
  const opened = openLog(driverId, fromMs);
  const hosLogs = withChoicesEndedByStops(driverId, opened.hosLogs, fromMs);
  const lastMs = Math.min(untilMs, (session.endMs || Infinity) - 1);
  const { logsToKeep, logsToReplay, logsToKeepAfter } = splitHosLogsForReplay(hosLogs, fromMs, lastMs);
  const rows = new Map(logsToReplay.map((row) => [convertHosLogToEldStateMachineHosLog(row), row]));
  const prevLog = findLogBeforeReplay(logsToKeep);
  const motions = motionChangesOf(vehicleId, untilMs).map(motionChangeAsInput).map(engine.NewMotionStatusInput);
  const places = samplesBetween(vehicleId, lastSampleMsBefore(fromMs + 1), lastMs).map(
    ({ atMs, latitude, longitude }) =>
      engine.NewLocationEventInput({ timeMs: atMs, latitude, longitude, city: '', state: '' }),
  );
  const [entries] = engine.ReplayLogsAndInputs({
    orgID: orgId,
    vehicleID: vehicleId,
    driverID: driverId,
    prevHosLog: prevLog ? convertHosLogToEldStateMachineHosLog(prevLog) : null,
    prevVehicleMotionStatusInput: motions.findLast(({ timeMs }) => timeMs <= fromMs) ?? null,
    prevVehicleLocationEventInput: places[0] ?? null,
    logsToReplay: [...rows.keys()],
    vehicleInputsToReplay: [...motions, ...places].filter(({ timeMs }) => fromMs < timeMs && timeMs <= lastMs),
    eldStateMachineOptions: options,
    personalConveyance: hasPersonalLimit ? readPersonalWay(driverId, fromMs, lastMs) : undefined,
  });
  const isSame = entries.length === rows.size && entries.every((entry) => rows.has(entry));
  const written = entries.map(
    (entry) =>
      rows.get(entry) ?? {
        logAtMs: entry.LogMs,
        dutyStatus: entry.StatusCode,
        logType: entry.LogType,
        annotation: entry.Notes || undefined,
        manualLocation: entry.ManualLocation || undefined,
        vehicleId,
      },
  );
  const settled = logsToReplay.filter(({ logAtMs }) => logAtMs <= newsFromMs);
  const news = written.filter(({ logAtMs }) => logAtMs > newsFromMs);
  recordLogs(session, opened, isSame ? hosLogs : [...logsToKeep, ...settled, ...news, ...logsToKeepAfter]);
}

function readPersonalWay(driverId: number, startMs: number, endMs: number): PersonalConveyanceSoFar {
  const { timezone, eldDayStartHour: dayStartHour } = hoursSettingsOf(driverId);
  const measure = ({ vehicleId = 0, gpsDistanceMeters = 0 }: HosLog, fromMs: number, untilMs: number) => {
    if (fromMs < firstStartMs() || !vehicleId) return gpsDistanceMeters;
    // A driver's entry goes on where another driver has taken the vehicle from him, but the way since then isn't his.
    const way = { vehicleId, startMs: fromMs, endMs: untilMs };
    return partsOutside(way, sessionsOfOthers(driverId, way)).reduce(
      (sum, part) => sum + measureWay(samplesBetween(vehicleId, part.startMs, part.endMs)),
      0,
    );
  };
  return summarizePersonalWay(hoursOf(driverId).hosLogs, { timezone, dayStartHour }, { startMs, endMs }, measure);
}

/** Writes what was recorded into the log. Driving ends with a session that is over. */
function recordLogs(session: VehicleAssignment, { hosLogs, close }: OpenedLog, logs: readonly HosLog[]): void {
  const ended = withDrivingEndedAfterSession(logs, session, ownerOf(session.driverId).groupId);
  if (ended === hosLogs) return;
  close(withCarriedStatuses(hosLogs, ended), { atMs: worldNowMs(), origin: EventRecordOrigin.ELD });
}

function optionsOf(organizationId: number): EldStateMachineOptions {
  const flags = flagsOf(organizationId);
  const compliance = settingsOf(organizationId).settingsProto?.organizationComplianceSettings;
  return {
    YmSpeedLimitEnabled: Boolean(compliance?.autoDutyYmSpeedLimitEnabled),
    PcDailyDistanceLimitEnabled: Boolean(compliance?.autoDutyPcDailyDistanceLimitEnabled),
    CanadaEldMandateEnabled: Boolean(flags.hasCanadaEldFeaturesTest),
    PersistIntermediateLogsEnabled: Boolean(flags.hasPersistIntermediateLogsEnabled),
  };
}

/**
 * The cloud may hear late that a driver has left or lost the vehicle. What it has recorded in his name since then
 * belongs to somebody else.
 */
function dropRecordedAfterEnd(session: VehicleAssignment): void {
  const { driverId, vehicleId, endMs } = session;
  if (!endMs) return;
  const others = hoursOf(driverId).sessions.filter(
    ({ isPassenger, sessionUuid }) => !isPassenger && sessionUuid !== session.sessionUuid,
  );
  // The driving may have ended at the end of another session, whose last entry this is then.
  const isOfOther = (atMs: number, held: VehicleAssignment) =>
    containsMs({ startMs: held.startMs, endMs: held.endMs || Infinity }, atMs, true);
  const opened = openLog(driverId, endMs);
  const isStray = ({ logAtMs, logType = 0, ...log }: HosLog) =>
    logAtMs >= endMs &&
    log.vehicleId === vehicleId &&
    (isRecordedLogType(logType) || logType === LOG_TYPE.IMPLICIT_ENGINE_RESTART) &&
    !others.some((held) => held.vehicleId === vehicleId && isOfOther(logAtMs, held));
  const hosLogs = opened.hosLogs.filter((log) => !isStray(log));
  recordLogs(session, opened, hosLogs.length < opened.hosLogs.length ? hosLogs : opened.hosLogs);
  dropEvents(driverId, ({ timeMs }) => timeMs >= endMs && !others.some((held) => isOfOther(timeMs, held)));
}

function lastEntryIdOf(driverId: number): number {
  return [...hoursOf(driverId).hosLogs, ...coveredLogsOf(driverId)].reduce(
    (highest, { id = 0, logType = 0 }) => (id > highest && !isRecordedLogType(logType) ? id : highest),
    0,
  );
}
