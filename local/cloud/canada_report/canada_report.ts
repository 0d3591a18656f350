/** Builds what a Canadian officer reads of a driver, for the days of a window that ends now. */

import { createHash } from 'node:crypto';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { uniqueBy } from '#core/values/lists.ts';
import { isSessionOfDay, listVehicleIdsOfDay, measureUseOfVehicle } from '#driver/hos/charts/vehicles_of_day.ts';
import { cutHosLogsWithinTimeRange, isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import { vehicles } from '../demo/vehicles.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import { makeBlankChart } from '../hours/hours_settings.ts';
import type { MalfunctionEvent } from '../hours/hours_types.ts';
import { isDiagnosticCode } from '../hours/malfunctions.ts';
import { sessionsOfVehicle, sessionsWithCodrivers } from '../hours/vehicle_sessions.ts';
import {
  additionalHoursEventsOf,
  certificationEventsOf,
  cycleEventsOf,
  deferralEventsOf,
  engineEventsOfDriver,
  faultEventsOf,
  loginEventsOf,
  vehicleIdAt,
  zoneEventsOf,
} from './driver_events.ts';
import { inOrderOfTime, readingsAt } from './event_readings.ts';
import { unidentifiedEventsOf } from './unidentified_events.ts';

/**
 * The id also goes into the authentication text of the header, together with the driver and the
 * start of the day. Of the 64 hex digits of the hash the first 32 are kept, so reports for the
 * same driver and day carry the same text.
 */
const eld = { id: 'QX4TKV', provider: 'Korvane', certification: 'KV01' };

/**
 * Gathers the driver's own events from all the hours held of him, cuts them to the window, and
 * adds what the vehicles of that window did while nobody was signed in. The uncut lists are kept
 * as well, because the sequence number counts what lies before dayStartMs.
 */
export function buildCanadaReport(driverId: number, window: TimeRange, dayStartMs: number) {
  // The end of the window is exclusive, so the last millisecond inside it serves as the present.
  const nowMs = window.endMs - 1;
  // Checks the start of the window and leaves the end alone; the result is in order of time even
  // where lists of several vehicles were joined.
  const inWindow = <Event extends { readonly timeMs: number }>(events: readonly Event[]) =>
    inOrderOfTime(events.filter(({ timeMs }) => timeMs >= window.startMs));
  const { sessions, hosLogs } = hoursOf(driverId);
  const unidentified = listVehicleIdsOfDay(
    window,
    sessions,
    cutHosLogsWithinTimeRange(window, hosLogs.filter(isLogInForce)),
  ).map(unidentifiedEventsOf);
  // The keys are the names under which the lists appear in the report, so renaming one here
  // changes the answer.
  const own = {
    loginLogoutEvents: loginEventsOf(driverId),
    certificationEvents: certificationEventsOf(driverId),
    engineActivityEvents: engineEventsOfDriver(driverId),
    malfunctionDiagnosticEvents: faultEventsOf(driverId),
    cycleChangeEvents: cycleEventsOf(driverId),
    deferralOffDutyEvents: deferralEventsOf(driverId, nowMs),
    operatingZoneChangeEvents: zoneEventsOf(driverId),
    additionalHoursEvents: additionalHoursEventsOf(driverId, nowMs),
  };
  const ownLists = Object.entries<readonly { readonly timeMs: number }[]>(own);
  // Logs count here whether or not they are in force, unlike those used for the vehicles and the
  // days. With 40 logs and 12 own events before dayStartMs, the initial sequence number is 52; an
  // event exactly at dayStartMs is not counted.
  const times = [
    ...hosLogs.map(({ logAtMs }) => logAtMs),
    ...ownLists.flatMap(([, events]) => events.map(({ timeMs }) => timeMs)),
  ];
  const unidentifiedFaults = inWindow(unidentified.flatMap(({ faults }) => faults));
  // The vehicle of the latest session begun by now, even if that session is over. Without one,
  // lastVehicle is null and the readings in the header are undefined.
  const lastVehicleId = vehicleIdAt(driverId, nowMs);
  const present = readingsAt(driverId, lastVehicleId, nowMs);
  return {
    ...Object.fromEntries(ownLists.map(([name, events]) => [name, inWindow(events)])),
    unassignedDriverDutyStatusEvents: inWindow(unidentified.flatMap(({ dutyStatuses }) => dutyStatuses)),
    unassignedDriverIntermediateLogEvents: inWindow(unidentified.flatMap(({ hourlyMarks }) => hourlyMarks)),
    unassignedDriverEngineActivityEvents: inWindow(unidentified.flatMap(({ engine }) => engine)),
    unassignedDriverMalfunctionDiagnosticEvents: unidentifiedFaults,
    initialSequenceNumber: times.filter((timeMs) => timeMs < dayStartMs).length,
    lastVehicle: lastVehicleId
      ? { vehicleAssignments: sessionsOfVehicle(lastVehicleId).map(({ startMs }) => ({ id: startMs })) }
      : null,
    header: {
      eld: {
        ...eld,
        authentication: createHash('sha256')
          .update(`${eld.id}:${driverId}:${dayStartMs}`)
          .digest('hex')
          .slice(0, 32)
          .toUpperCase(),
      },
      currentEldLocationMetadata: present.eldLocationMetadata && {
        ...present.eldLocationMetadata,
        lat: present.locLat,
        lng: present.locLng,
      },
      currentTotalDistance: present.odometerMeters,
      currentTotalEngineHours: present.totalEngineHours,
      formattedDetailsByDay: listDayDetails(driverId, window, own.deferralOffDutyEvents, unidentifiedFaults),
    },
  };
}

function listDayDetails(
  driverId: number,
  window: TimeRange,
  deferrals: ReturnType<typeof deferralEventsOf>,
  unidentifiedFaults: Readonly<ReturnType<typeof faultEventsOf>>,
) {
  const days: TimeRange[] = [];
  // Each day starts where the blank chart before it ended, so the bounds follow the driver's
  // charts and no length of 24 hours is assumed.
  for (
    let day = makeBlankChart(driverId, window.startMs);
    day.startMs < window.endMs;
    day = makeBlankChart(driverId, day.endMs)
  )
    days.push(day);
  const sessions = sessionsWithCodrivers(driverId);
  const hosLogs = hoursOf(driverId).hosLogs.filter(isLogInForce);
  return days.map((day) => {
    // Half-open, so that an event at midnight belongs to the day that begins and is not listed
    // twice.
    const isOfDay = ({ timeMs }: { readonly timeMs: number }) => day.startMs <= timeMs && timeMs < day.endMs;
    const sessionsOfDay = sessions.filter(isSessionOfDay(day));
    // The last day is cut at the end of the window: when that falls at 14:00, vehicle use is
    // measured over the hours up to 14:00 and not over the rest of the day.
    const passed = { startMs: day.startMs, endMs: Math.min(day.endMs, window.endMs) };
    const logs = cutHosLogsWithinTimeRange(passed, hosLogs);
    // A code that both the driver and an unidentified run have on the same day is listed once. The
    // list is split into malfunctions and diagnostics below.
    const codes = [
      ...new Set([
        ...faultCodesOfDay(driverId, day),
        ...unidentifiedFaults.filter(isOfDay).map((fault) => fault.malfunctionDiagnosticCode),
      ]),
    ];
    // The last deferral event of the day supplies both code and duration; a day without one
    // reports 0 for each.
    const deferral = deferrals.findLast(isOfDay);
    return {
      dayStartMs: day.startMs,
      vehiclesUsed: listVehicleIdsOfDay(passed, sessions, logs).map((vehicleId) => {
        const { name, vin } = vehicles.recall(vehicleId);
        // An unknown odometer is read as 0, so the measuring gets a number in every case.
        const odometerAt = (atMs: number) => readingsAt(driverId, vehicleId, atMs).odometerMeters ?? 0;
        const use = measureUseOfVehicle(vehicleId, { day: passed, sessions, logs }, odometerAt);
        return { id: vehicleId, name, vehicleVin: vin, ...use };
      }),
      codrivers: uniqueBy(
        sessionsOfDay.flatMap(({ codriverRecords }) => codriverRecords.filter(isSessionOfDay(day))),
        ({ codriverId }) => codriverId,
      ),
      malfunctionCodes: codes.filter((code) => !isDiagnosticCode(code)),
      diagnosticCodes: codes.filter(isDiagnosticCode),
      deferralOffDutyEventCode: deferral?.eventCode ?? 0,
      deferralDurationMs: deferral?.deferralDurationMs ?? 0,
    };
  });
}

/** The codes of the faults that were active at some time of the day. */
function faultCodesOfDay(driverId: number, day: TimeRange): readonly string[] {
  const { malfunctionEvents } = hoursOf(driverId);
  // A fault logged on Monday at 15:00 and cleared on Tuesday at 09:00 is active on Monday and
  // Tuesday but not on Wednesday. A clearing at the very start of a day already keeps the fault
  // out of that day, and one from before the fault has no effect on it.
  const isClearedBefore = ({ code, timeMs }: MalfunctionEvent) =>
    malfunctionEvents.some(
      (later) => later.code === code && !later.isLogged && later.timeMs >= timeMs && later.timeMs <= day.startMs,
    );
  return malfunctionEvents
    .filter((fault) => fault.isLogged && fault.timeMs < day.endMs && !isClearedBefore(fault))
    .map(({ code }) => code);
}
