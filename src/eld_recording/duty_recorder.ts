/** The rules of the automatic duty status. "A" is 49 CFR part 395, subpart B, appendix A. */

import { METERS_PER_KILOMETER, METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { greatCircleMeters } from '#core/distances/great_circle.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  INTERMEDIATE_LOG_AFTER_MS,
  LINK_LOST_MS,
  MOVING_FROM_MPH,
  PERSONAL_CONVEYANCE_MAX_METERS,
  YARD_MOVE_MAX_KMH,
} from '#eld_recording/auto_duty_constants.ts';
import type {
  EldStateMachineHosLog,
  LocationEventInput,
  MotionStatusInput,
  ReplayRequest,
  VehicleInput,
} from '#eld_recording/auto_duty_types.ts';
import { isWithinReach } from '#eld_recording/plausible_fixes.ts';
import { fixOfPlace } from '#eld_recording/vehicle_inputs.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  DRIVING_STATES,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { isMark, LogTypes, RECORDED_FOR_DRIVER, RECORDED_FOR_NOBODY } from '#hos_rules/log_type_constants.ts';

export interface NewEntry {
  readonly StatusCode: DutyStatusId;
  readonly LogType: number;
  /** The input that asks for the entry. Its time and place are the entry's. */
  readonly input: VehicleInput;
}

type EntryInForce = Pick<EldStateMachineHosLog, 'LogMs' | 'StatusCode' | 'LogType'>;

/** Is told of entries and inputs in the order of time. */
export interface DutyRecorder {
  status(): DutyStatusId;
  enter(entry: EntryInForce): void;
  /** The entry that the input asks for, if any; it is in force from then on. */
  hear(input: VehicleInput): NewEntry | undefined;
  /** The time of the vehicle's last change, if that was a stop. */
  standsSinceMs(): number | undefined;
  /**
   * Whether an entry of an earlier recording may be right although the inputs of its instant, if any, don't make it.
   */
  mayStand(recorded: EldStateMachineHosLog, inputs: readonly VehicleInput[]): boolean;
}

/** The way from one place to the next. */
interface Leg {
  readonly fromMs: number;
  readonly meters: number;
  readonly metersPerHour: number;
}

export function makeDutyRecorder(request: ReplayRequest): DutyRecorder {
  const { CanadaEldMandateEnabled, PcDailyDistanceLimitEnabled, PersistIntermediateLogsEnabled, YmSpeedLimitEnabled } =
    request.eldStateMachineOptions;
  const hasPersonalLimit = CanadaEldMandateEnabled && PcDailyDistanceLimitEnabled;
  let status = request.prevHosLog?.StatusCode ?? OFF_DUTY_ID;
  let logType = request.prevHosLog?.LogType ?? 0;
  let lastEntryMs = -Infinity;
  let lastMotion = request.prevVehicleMotionStatusInput;
  let isMoving = lastMotion?.moving ?? false;
  let lastPlace = request.prevVehicleLocationEventInput;
  const { dayStartsMs, metersBefore } = request.personalConveyance ?? { dayStartsMs: [], metersBefore: 0 };
  let personalConveyance = { dayStartMs: dayStartsMs[0], meters: metersBefore };
  /** Personal conveyance began before the first place: only an earlier recording knows how far it went. */
  let isPersonalWayCut = false;
  if (request.prevHosLog) enter(request.prevHosLog);

  function enter({ LogMs, StatusCode, LogType }: EntryInForce): void {
    // An hourly mark changes no status: the driver may have edited the log since.
    if (!isMark(LogType)) {
      status = StatusCode;
      logType = LogType;
    }
    isPersonalWayCut ||= status === PERSONAL_CONVEYANCE_ID && !lastPlace;
    lastEntryMs = LogMs;
  }

  function record(input: VehicleInput, StatusCode: DutyStatusId, LogType = LogTypes.IMPLICIT_DUTY_CHANGE): NewEntry {
    enter({ LogMs: input.timeMs, StatusCode, LogType });
    return { StatusCode, LogType, input };
  }

  function hearMotion(input: MotionStatusInput): NewEntry | undefined {
    lastMotion = input;
    isMoving = input.moving;
    // A 4.4.1.1
    if (isMoving) return mayBeginDriving(status, logType) ? record(input, DRIVING_ID) : undefined;
    // A 4.4.1.2
    return status === DRIVING_ID ? record(input, ON_DUTY_ID) : undefined;
  }

  function hearPlace(place: LocationEventInput): NewEntry | undefined {
    const leg = lastPlace && measureLeg(lastPlace, place);
    lastPlace = place;
    if (!leg) return undefined;
    if (leg.fromMs >= lastEntryMs && breaksCanadianLimit(leg)) {
      // Where the vehicle stands by then, no stop would end the driving.
      return record(place, isMoving ? DRIVING_ID : ON_DUTY_ID);
    }
    // A stop is known five minutes late, so "moving" alone proves nothing against a driver who has just parked. And
    // what the vehicle drove behind a lost link doesn't tell whether it still drives: the next place will.
    const wasLost = place.timeMs - leg.fromMs > LINK_LOST_MS;
    if (!isMoving || wasLost || leg.metersPerHour < MOVING_FROM_MPH * METERS_PER_MILE) return undefined;
    if (mayBeginDriving(status, logType) && leg.fromMs > lastEntryMs) return record(place, DRIVING_ID);
    // A 4.5.1.2
    const isDue = PersistIntermediateLogsEnabled && place.timeMs - lastEntryMs >= INTERMEDIATE_LOG_AFTER_MS;
    return isDue && Number.isFinite(lastEntryMs) ? record(place, status, LogTypes.IMPLICIT_INTERMEDIATE) : undefined;
  }

  function breaksCanadianLimit(leg: Leg): boolean {
    if (!CanadaEldMandateEnabled) return false;
    if (status === YARD_MOVE_ID) {
      return YmSpeedLimitEnabled && leg.metersPerHour > YARD_MOVE_MAX_KMH * METERS_PER_KILOMETER;
    }
    // A parked vehicle's fixes wander, and over a night that would add up.
    const isUnderWay = leg.metersPerHour >= MOVING_FROM_MPH * METERS_PER_MILE;
    if (status !== PERSONAL_CONVEYANCE_ID || !hasPersonalLimit || !isUnderWay) return false;
    const dayStartMs = dayStartsMs.findLast((startMs) => startMs <= leg.fromMs);
    const isSameDay = dayStartMs === personalConveyance.dayStartMs;
    personalConveyance = { dayStartMs, meters: (isSameDay ? personalConveyance.meters : 0) + leg.meters };
    return personalConveyance.meters > PERSONAL_CONVEYANCE_MAX_METERS;
  }

  function mayStand({ LogMs, LogType, StatusCode }: EldStateMachineHosLog, inputs: readonly VehicleInput[]): boolean {
    if (inputs.length === 0) {
      if (isMark(LogType)) return StatusCode === status && LogMs - lastEntryMs >= INTERMEDIATE_LOG_AFTER_MS;
      return StatusCode === DRIVING_ID ? mayBeginDriving(status, logType) : status === DRIVING_ID;
    }
    // While the vehicle is under way, only the distance limit ends personal conveyance. Driving that was recorded at a
    // start of the vehicle was recorded without knowing of the driver's choice.
    const isUnderWay = inputs.every(({ kind }) => kind === 'location');
    const isEndOfPersonal = status === PERSONAL_CONVEYANCE_ID && StatusCode === DRIVING_ID && !isMark(LogType);
    return hasPersonalLimit && isPersonalWayCut && isUnderWay && isEndOfPersonal;
  }

  return {
    status: () => status,
    enter,
    hear: (input) => (input.kind === 'motion' ? hearMotion(input) : hearPlace(input)),
    standsSinceMs: () => (lastMotion?.moving === false ? lastMotion.timeMs : undefined),
    mayStand,
  };
}

/**
 * Whether driving is recorded when the vehicle moves while this status is in force. Driving that the driver has chosen
 * says nothing of the vehicle, and he may edit it away: 49 CFR 395.30(c)(2) is about driving that the device has
 * recorded.
 */
export function mayBeginDriving(status: DutyStatusId, logType: number): boolean {
  return status === DRIVING_ID
    ? (logType & (RECORDED_FOR_DRIVER | RECORDED_FOR_NOBODY)) === 0
    : !DRIVING_STATES.includes(status);
}

/**
 * Undefined where no time passed, or no truck could have gone there in that time: then one of the two was a wrong
 * place.
 */
function measureLeg(from: LocationEventInput, to: LocationEventInput): Leg | undefined {
  const meters = greatCircleMeters(from.latitude, from.longitude, to.latitude, to.longitude);
  const hours = (to.timeMs - from.timeMs) / MILLISECONDS_IN_HOUR;
  return hours > 0 && isWithinReach(fixOfPlace(from), fixOfPlace(to))
    ? { fromMs: from.timeMs, meters, metersPerHour: meters / hours }
    : undefined;
}
