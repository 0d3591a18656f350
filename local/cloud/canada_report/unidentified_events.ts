/** What a vehicle did while nobody was signed in to it, as the Canadian report lists it. */
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { UNIDENTIFIED_DRIVER_ID } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { EngineActivityEventCodes, MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';
import { demoUnidentifiedRunsOf } from '../demo/hours/unidentified_runs.ts';
import { hourlyMarksMs } from '../hours/hourly_marks.ts';
import { isOpenAt } from '../hours/log_lookups.ts';
import { unassignedSegmentsOf } from '../hours/unassigned_driving.ts';
import { logReadingsOf } from '../hours/vehicle_readings.ts';
import { sessionsOfVehicle } from '../hours/vehicle_sessions.ts';
import { ignitionEventsOf, makeEngineEvent, makeFaultEvent, makePlacedCanadaEvent } from './event_readings.ts';

/** The standard raises a diagnostic for more unidentified driving than this. */
const TOLERATED_MS = 30 * MILLISECONDS_IN_MINUTE;

/**
 * A run brings its own way to read the vehicle, because demo runs and segments from the simulation
 * get their readings from different sources.
 */
export interface UnidentifiedRun extends TimeRange {
  readonly readAt: (atMs: number) => Partial<HosLog>;
}

/**
 * Joins the demo's past runs with the unassigned segments of the vehicle, and derives duty
 * statuses, hourly marks and faults from that one list. Engine events come from the past runs and
 * from the ignition instead.
 */
export function unidentifiedEventsOf(vehicleId: number) {
  const sessions = sessionsOfVehicle(vehicleId);
  const past = demoUnidentifiedRunsOf(vehicleId);
  const runs = [
    ...past,
    ...unassignedSegmentsOf(vehicleId).map((segment) => ({
      ...segment,
      readAt: (atMs: number) => logReadingsOf(vehicleId, atMs),
    })),
  ];
  const ignition = ignitionEventsOf(vehicleId);
  const makeLogEvent = (run: UnidentifiedRun, timeMs: number, eventCode: number) => {
    const readings = run.readAt(timeMs);
    // Distance and engine hours accumulate from the latest power-up at or before the event: with
    // 95,000 m on the odometer then and 120,000 m now, the event reports 25,000 m. If there was no
    // power-up, the start of the run is the base, and the run's first event reports 0. The search
    // relies on ignition being in order of time.
    const powerUpMs = ignition.findLast(
      (event) => event.timeMs <= timeMs && event.eventCode === EngineActivityEventCodes.EnginePowerUp,
    )?.timeMs;
    const atPowerUp = run.readAt(powerUpMs ?? run.startMs);
    return {
      ...makePlacedCanadaEvent(timeMs, eventCode, vehicleId, readings),
      accumulatedEngineHours: (readings.totalEngineHours ?? 0) - (atPowerUp.totalEngineHours ?? 0),
      accumulatedOdometerMeters: (readings.odometerMeters ?? 0) - (atPowerUp.odometerMeters ?? 0),
    };
  };
  // A run becomes a driving event at its start and an on-duty event at its end, with codes one
  // above the duty status ids. Past runs get a power-up and a power-down made at their two ends.
  // Turns of the key are listed if no session of the vehicle was open at that moment.
  return {
    dutyStatuses: runs.flatMap((run) => [
      makeLogEvent(run, run.startMs, DRIVING_ID + 1),
      makeLogEvent(run, run.endMs, ON_DUTY_ID + 1),
    ]),
    hourlyMarks: runs.flatMap((run) => hourlyMarksMs(run).map((atMs) => makeLogEvent(run, atMs, 1))),
    engine: [
      ...past.flatMap(({ startMs, endMs, readAt }) => [
        makeEngineEvent(startMs, true, vehicleId, readAt(startMs)),
        makeEngineEvent(endMs, false, vehicleId, readAt(endMs)),
      ]),
      ...ignition.filter(({ timeMs }) => !sessions.some((session) => isOpenAt(session, timeMs))),
    ],
    faults: runs
      .filter((run) => timeRangeDuration(run) > TOLERATED_MS)
      .map(({ startMs, readAt }) => {
        // The fault is dated to the moment the tolerance ran out, not to the end of the run: a run
        // from 08:00 to 08:45 raises it at 08:30. A run of exactly 30 minutes raises none.
        const fault = {
          timeMs: startMs + TOLERATED_MS,
          code: MalfunctionDiagnosticCodes.UnidentifiedDrivingDiagnostic,
          isLogged: true,
          vehicleId,
        };
        return makeFaultEvent(fault, UNIDENTIFIED_DRIVER_ID, readAt(fault.timeMs));
      }),
  };
}
