/** A driver's own events in the Canadian report, from what the cloud holds of his hours. */

import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { groupBy } from '#core/values/lists.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { findAdditionalHours, findZoneChanges } from '#driver/roadside_inspection/canada_report/log_events.ts';
import { DeferralOffDutyDayOne, DeferralOffDutyDayTwo } from '#hos_rules/daily_off_duty_constants.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import { certificationTimesOf } from '../hours/former_certifications.ts';
import { makeBlankChart } from '../hours/hours_settings.ts';
import { isOpenAt } from '../hours/log_lookups.ts';
import { deferredIntoDayOf } from '../hours/standings.ts';
import {
  hasOwnVehicleData,
  ignitionEventsOf,
  inOrderOfTime,
  makeCanadaEvent,
  makeEngineEvent,
  makeFaultEvent,
  makePlacedCanadaEvent,
  readingsAt,
} from './event_readings.ts';

const { Driver: BY_DRIVER } = EventRecordOrigin;

export function vehicleIdAt(driverId: number, atMs: number): number | undefined {
  return hoursOf(driverId).sessions.findLast(({ startMs }) => startMs <= atMs)?.vehicleId;
}

/** The session's start and, once it is over, its end. */
function edgesOf({ startMs, endMs, vehicleId }: VehicleAssignment) {
  return [
    { timeMs: startMs, isStart: true, vehicleId },
    ...(endMs ? [{ timeMs: endMs, isStart: false, vehicleId }] : []),
  ];
}

export function loginEventsOf(driverId: number) {
  return hoursOf(driverId)
    .sessions.flatMap(edgesOf)
    .map(({ timeMs, isStart, vehicleId }) => {
      const { odometerMeters, totalEngineHours: engineHours } = readingsAt(driverId, vehicleId, timeMs);
      return { ...makeCanadaEvent(timeMs, isStart ? 1 : 2, vehicleId, BY_DRIVER), odometerMeters, engineHours };
    });
}

/** Before the world began, an engine ran from just before its driver's first log until he left the vehicle. */
export function engineEventsOfDriver(driverId: number) {
  const atTheWheel = hoursOf(driverId).sessions.filter(({ isPassenger }) => !isPassenger);
  const past = atTheWheel
    .flatMap(edgesOf)
    .filter(({ timeMs }) => !hasOwnVehicleData(timeMs))
    .map(({ timeMs, isStart, vehicleId }) =>
      makeEngineEvent(
        isStart ? timeMs - MILLISECONDS_IN_SECOND : timeMs,
        isStart,
        vehicleId,
        readingsAt(driverId, vehicleId, timeMs),
      ),
    );
  const simulated = [...groupBy(atTheWheel, ({ vehicleId }) => vehicleId)].flatMap(([vehicleId, sessions]) =>
    ignitionEventsOf(vehicleId).filter(({ timeMs }) => sessions.some((session) => isOpenAt(session, timeMs))),
  );
  return inOrderOfTime([...past, ...simulated]);
}

/**
 * The engine events of each vehicle that is in the driver's log or in which he sat, whoever turned the key: driving
 * that he did, claimed or took over counts from there.
 */
export function engineEventsOfVehicles(driverId: number) {
  const { sessions, hosLogs } = hoursOf(driverId);
  const vehicleIds = new Set([...sessions, ...hosLogs].map(({ vehicleId }) => vehicleId ?? 0));
  const past = engineEventsOfDriver(driverId).filter(({ timeMs }) => !hasOwnVehicleData(timeMs));
  return inOrderOfTime([...past, ...[...vehicleIds].filter(Boolean).flatMap(ignitionEventsOf)]);
}

/** The code counts the certifications of a day. */
export function certificationEventsOf(driverId: number) {
  return hoursOf(driverId).hosCharts.flatMap((chart) =>
    certificationTimesOf(driverId, chart).map((atMs, index) => ({
      ...makeCanadaEvent(atMs, index + 1, vehicleIdAt(driverId, atMs), BY_DRIVER),
      timezone: chart.timezone,
      dateOfCertMs: chart.startMs,
    })),
  );
}

export function faultEventsOf(driverId: number) {
  return hoursOf(driverId).malfunctionEvents.map((fault) =>
    makeFaultEvent(fault, driverId, readingsAt(driverId, fault.vehicleId, fault.timeMs)),
  );
}

export function cycleEventsOf(driverId: number) {
  return hoursOf(driverId).cycleChanges.map(({ atMs, cycleNumber }) =>
    makeCanadaEvent(atMs, cycleNumber, vehicleIdAt(driverId, atMs), BY_DRIVER),
  );
}

/**
 * Rest that is deferred on one day is owed on the next. Only when the first day is over is it known how much that is:
 * until then, what the driver declared.
 */
export function deferralEventsOf(driverId: number, nowMs: number) {
  const { hosCharts } = hoursOf(driverId);
  return hosCharts.flatMap(({ deferOffDutyEnabled, deferralOffDutyMetadata: deferral, startMs, endMs }) => {
    if (!deferOffDutyEnabled) return [];
    const { deferralOffDutyMetadata: dayTwo } = hosCharts.find((chart) => chart.startMs === endMs) ?? {};
    const days = [
      [deferral?.dayOneConfirmationMs || startMs, DeferralOffDutyDayOne],
      [dayTwo?.dayTwoConfirmationMs || endMs, DeferralOffDutyDayTwo],
    ] as const;
    const lastMsOfDayTwo = makeBlankChart(driverId, endMs).endMs - 1;
    const deferredMs = nowMs < endMs ? undefined : deferredIntoDayOf(driverId, Math.min(nowMs, lastMsOfDayTwo));
    return days
      .filter(([timeMs]) => timeMs <= nowMs)
      .map(([timeMs, day]) => ({
        ...makeCanadaEvent(timeMs, day, vehicleIdAt(driverId, timeMs), BY_DRIVER),
        deferralDurationMs: deferredMs ?? deferral?.deferralDurationMs ?? 0,
      }));
  });
}

export function zoneEventsOf(driverId: number) {
  return findZoneChanges(hoursOf(driverId).hosLogs).map(({ log, zone }) =>
    makePlacedCanadaEvent(log.logAtMs, zone, log.vehicleId, log),
  );
}

export function additionalHoursEventsOf(driverId: number, nowMs: number) {
  const { hosCharts, hosLogs } = hoursOf(driverId);
  return findAdditionalHours(hosCharts, hosLogs, nowMs).map((hours) => ({
    ...makeCanadaEvent(hours.startMs, 1, vehicleIdAt(driverId, hours.startMs), BY_DRIVER),
    ...hours,
  }));
}
