/** What the automatic duty status has done that the driver is to be asked about, or told of. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { withLogInserted } from '#driver/hos/download/driver_state_producers.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isExplicit } from '#driver/hos/logs/log_type.ts';
import { withCarriedStatuses } from '#driver/hos/vehicle_sessions/carried_status_producers.ts';
import type { AutoDutyEvent, VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { AutoDutyEventTypes, EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { isRecordedChange, LogTypes } from '#hos_rules/log_type_constants.ts';
import { legsOf } from '../../fleet/simulation.ts';
import { worldNowMs } from '../../world_clock.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { hoursSettingsOf } from './hours_settings.ts';
import { openLog } from './log_edits.ts';
import { isOpenAt, logInForceAt } from './log_lookups.ts';

const { STILL_DRIVING_PROMPT, YARD_MOVE_SPEED_LIMIT_EXCEEDED, PERSONAL_CONVEYANCE_DISTANCE_LIMIT_EXCEEDED } =
  AutoDutyEventTypes;

/** The statuses that only their limit turns into driving, with the event that tells of it. */
const limitEvents: Readonly<Partial<Record<DutyStatusId, number>>> = {
  [YARD_MOVE_ID]: YARD_MOVE_SPEED_LIMIT_EXCEEDED,
  [PERSONAL_CONVEYANCE_ID]: PERSONAL_CONVEYANCE_DISTANCE_LIMIT_EXCEEDED,
};
const replayedTypes: readonly number[] = [STILL_DRIVING_PROMPT, ...Object.values(limitEvents)];

/** After a replay: its events are made anew from its entries, as those were from the samples. */
export function recordEventsOfReplay(driverId: number, fromMs: number, lastMs: number): void {
  const { hosLogs, autoDutyEvents } = hoursOf(driverId);
  const isReplayed = (atMs: number) => fromMs < atMs && atMs <= lastMs;
  const made = hosLogs.flatMap((log, index) => {
    const eventType = isReplayed(log.logAtMs) ? findEventType(hosLogs[index - 1], log, hosLogs[index + 1]) : undefined;
    return eventType ? [{ timeMs: log.logAtMs, eventType }] : [];
  });
  const kept = autoDutyEvents.filter(
    ({ timeMs, eventType }) => !isReplayed(timeMs) || !replayedTypes.includes(eventType),
  );
  setEvents(driverId, [...kept, ...made]);
}

function findEventType(before: HosLog | undefined, log: HosLog, next: HosLog | undefined): number | undefined {
  if (!isRecordedChange(log.logType)) return undefined;
  if (log.dutyStatus === DRIVING_ID) return limitEvents[before?.dutyStatus ?? OFF_DUTY_ID];
  // A driver who has chosen a status before the stop was known is not asked.
  const isAnswered = next !== undefined && isExplicit(next.logType ?? 0) && next.logAtMs - log.logAtMs < STOP_MS;
  return isAnswered ? undefined : STILL_DRIVING_PROMPT;
}

/** 49 CFR 395, appendix A, 4.3.2.2.2: neither status outlasts a power cycle unless the driver confirms it. */
const endedByRestart: Readonly<Partial<Record<DutyStatusId, { next: DutyStatusId; eventType: number }>>> = {
  [YARD_MOVE_ID]: { next: ON_DUTY_ID, eventType: AutoDutyEventTypes.ENGINE_RESTART_PROMPT_YARD_MOVE },
  [PERSONAL_CONVEYANCE_ID]: {
    next: OFF_DUTY_ID,
    eventType: AutoDutyEventTypes.ENGINE_RESTART_PROMPT_PERSONAL_CONVEYANCE,
  },
};

/**
 * Records what a restart of the engine ends, for the driver at the wheel in that session. A restart is looked at again,
 * since his status may arrive long after it, and the one after that later still. Answers when the first one was that
 * has ended another status than was known.
 */
export function recordNextRestart(session: VehicleAssignment, fromMs: number, untilMs: number): number | undefined {
  const { driverId, vehicleId } = session;
  for (const { startMs: offMs, endMs: atMs } of timesWithEngineOff(vehicleId)) {
    if (atMs <= fromMs || atMs > untilMs || !isOpenAt(session, atMs)) continue;
    const { hosLogs, close } = openLog(driverId, offMs);
    const isRestart = (log: HosLog) => log.logAtMs === atMs && log.logType === LogTypes.IMPLICIT_ENGINE_RESTART;
    const others = hosLogs.filter((log) => !isRestart(log));
    const inForce = logInForceAt(others, atMs);
    // A status that the driver chose with the engine off is meant for the way that now begins.
    const ended = (inForce?.logAtMs ?? 0) > offMs ? undefined : endedByRestart[inForce?.dutyStatus ?? OFF_DUTY_ID];
    if (hosLogs.find(isRestart)?.dutyStatus === ended?.next) continue;
    const restart = { logAtMs: atMs, logType: LogTypes.IMPLICIT_ENGINE_RESTART, vehicleId };
    const restarted = ended ? withLogInserted(others, atMs, () => ({ ...restart, dutyStatus: ended.next })) : others;
    close(withCarriedStatuses(hosLogs, restarted), { atMs: worldNowMs(), origin: EventRecordOrigin.ELD });
    const { hosLogs: present, autoDutyEvents } = hoursOf(driverId);
    const events = autoDutyEvents.filter(({ timeMs, eventType }) => timeMs !== atMs || !isRestartEvent(eventType));
    // A driver who has since entered into his log what he did there is asked nothing.
    const isAsked = ended && present.some(isRestart);
    setEvents(driverId, isAsked ? [...events, { timeMs: atMs, eventType: ended.eventType }] : events);
    return atMs;
  }
  return undefined;
}

function isRestartEvent(eventType: number): boolean {
  return Object.values(endedByRestart).some((ended) => ended.eventType === eventType);
}

/** Each from a switching off to the next start. */
function timesWithEngineOff(vehicleId: number): readonly TimeRange[] {
  const switches = legsOf(vehicleId).filter(
    ({ isEngineOn }, i, legs) => isEngineOn !== (legs[i - 1] ?? legs[0])?.isEngineOn,
  );
  return switches.flatMap(({ isEngineOn, startMs }, i) => {
    const off = switches[i - 1];
    return isEngineOn && off ? [{ startMs: off.startMs, endMs: startMs }] : [];
  });
}

/** The limit on personal conveyance is one of a day: with the next one it no longer counts. */
export function autoDutyEventsOf(driverId: number): readonly AutoDutyEvent[] {
  const { timezone, eldDayStartHour } = hoursSettingsOf(driverId);
  const events = hoursOf(driverId).autoDutyEvents.flatMap((event) => {
    if (event.eventType !== PERSONAL_CONVEYANCE_DISTANCE_LIMIT_EXCEEDED) return [event];
    const timeMs = getHosDayStartTime(timezone, event.timeMs, 1, eldDayStartHour);
    const eventType = AutoDutyEventTypes.PERSONAL_CONVEYANCE_DISTANCE_LIMIT_RESET;
    return timeMs <= worldNowMs() ? [event, { timeMs, eventType }] : [event];
  });
  return events.sort((a, b) => a.timeMs - b.timeMs);
}

export function dropEvents(driverId: number, isDropped: (event: AutoDutyEvent) => boolean): void {
  setEvents(
    driverId,
    hoursOf(driverId).autoDutyEvents.filter((event) => !isDropped(event)),
  );
}

function setEvents(driverId: number, events: readonly AutoDutyEvent[]): void {
  const autoDutyEvents = events.toSorted((a, b) => a.timeMs - b.timeMs);
  if (!deepEquals(autoDutyEvents, hoursOf(driverId).autoDutyEvents)) changeHours(driverId, () => ({ autoDutyEvents }));
}
