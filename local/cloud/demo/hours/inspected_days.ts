/** What is out of the ordinary in the last days of the two demo drivers whose reports fill every table. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { CanadaCycleOne, CanadaCycleTwo } from '#hos_rules/cycle_constants.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';
import { vehicleReadingAt } from '../../../fleet/simulation.ts';
import { firstStartMs } from '../../../world_clock.ts';
import type { DriverHours, MalfunctionEvent } from '../../hours/hours_types.ts';
import { demoDrivers } from '../drivers.ts';
import { demoVehicles } from '../vehicles.ts';

const HOUR = MILLISECONDS_IN_HOUR;

/** In days before the world began. Both drivers work on these. */
export const inspectedDays = {
  twoTrucks: 1,
  shortHaul: 2,
  utility: 3,
  deferral: 3,
  additionalHours: 4,
  unidentifiedRun: 2,
} as const;

/**
 * Only two drivers get changed hours, each by rules of their own country. For anybody else the
 * very object that came in goes back, uncopied.
 */
export function withInspectedDays(hours: DriverHours): DriverHours {
  if (hours.id === demoDrivers.irene) return withUsDays(hours);
  return hours.id === demoDrivers.marc ? withCanadianDays(hours) : hours;
}

/**
 * Lays the fields that `change` returns over a copy of each chart. The merge is shallow, so a
 * nested object such as `usShortHaulMetadata` replaces the former one whole. The charts must run
 * from the oldest to the latest, since the days are counted from the end: of 14 charts, index 13
 * is 0 days ago and index 10 is 3 days ago.
 */
function changeDays(
  { hosCharts }: DriverHours,
  change: (daysAgo: number, chart: HosChart) => Partial<HosChart>,
): readonly HosChart[] {
  return hosCharts.map((chart, index) => ({ ...chart, ...change(hosCharts.length - 1 - index, chart) }));
}

/**
 * Counts from the end as `changeDays` does, so that both mean the same day by the same number: 0
 * reads `at(-1)`, 3 reads `at(-4)`. When the list doesn't reach back that far the result is 0, the
 * epoch.
 */
function dayStartOf({ hosCharts }: DriverHours, daysAgo: number): number {
  return hosCharts.at(-1 - daysAgo)?.startMs ?? 0;
}

/**
 * A fault is a pair of events with the same code and truck: one with `isLogged` true, and a
 * quarter of an hour later one with it false.
 */
function makeFault(code: MalfunctionEvent['code'], vehicleId: number, timeMs: number): readonly MalfunctionEvent[] {
  return [
    { code, vehicleId, timeMs, isLogged: true },
    { code, vehicleId, timeMs: timeMs + HOUR / 4, isLogged: false },
  ];
}

/**
 * The order of the spread matters: the changed logs and sessions come first, then the charts and
 * events are laid over them. The charts can be taken from the original `hours` because the change
 * of truck leaves them alone. Each day gets short-haul metadata, but the claim is true on one day
 * only.
 */
function withUsDays(hours: DriverHours): DriverHours {
  return {
    ...withChangeOfTruck(hours, dayStartOf(hours, inspectedDays.twoTrucks), demoVehicles.truck23),
    hosCharts: changeDays(hours, (daysAgo) => ({
      utilityExemptionEnabled: daysAgo === inspectedDays.utility,
      usShortHaulMetadata: {
        hasDriverClaimedUsShortHaul: daysAgo === inspectedDays.shortHaul,
        isLocationStartIneligible: false,
        isLocationEndIneligible: false,
        isLocationRadiusIneligible: false,
      },
    })),
    malfunctionEvents: makeFault(
      MalfunctionDiagnosticCodes.PowerMalfunction,
      demoVehicles.truck31,
      floorMinutes(firstStartMs()) - HOUR / 2,
    ),
  };
}

/** At the customer's the driver takes over another truck, and brings that home. */
function withChangeOfTruck(hours: DriverHours, dayStartMs: number, vehicleId: number): DriverHours {
  // Takes the first session and the first unloading from that day's start onwards. Nothing limits
  // the search to the day itself, so the driver must have worked on it. If either is missing, the
  // hours stay as they are.
  const session = hours.sessions.find(({ startMs }) => startMs >= dayStartMs);
  const change = hours.hosLogs.find(({ logAtMs, annotation }) => logAtMs >= dayStartMs && annotation === 'Unloading');
  if (!session || !change) return hours;
  // Both trucks are read at the same instant, so the difference between them is one fixed offset
  // for all logs. With 500 km on his own truck and 800 km on the other, a log at 480 km becomes
  // 780 km, and the distances between logs are kept.
  const [own, other] = [
    vehicleReadingAt(session.vehicleId, firstStartMs()),
    vehicleReadingAt(vehicleId, firstStartMs()),
  ];
  const inOtherTruck = ({ odometerMeters = 0, engineSeconds: seconds = 0, ...log }: HosLog): HosLog => {
    const engineSeconds = seconds + other.engineSeconds - own.engineSeconds;
    // 360 seconds are a tenth of an hour, so the engine hours are rounded to one decimal: 45,000
    // seconds give 125, then 12.5.
    return {
      ...log,
      vehicleId,
      odometerMeters: odometerMeters + other.odometerMeters - own.odometerMeters,
      engineSeconds,
      totalEngineHours: Math.round(engineSeconds / 360) / 10,
    };
  };
  // A quarter of an hour into the unloading. Unloading in a plain shift takes at least 30 minutes,
  // so there the change comes before the drive home.
  const changeMs = change.logAtMs + HOUR / 4;
  // The new entry keeps the duty status and readings of the unloading; `inOtherTruck` converts
  // them below, as its time is `changeMs` itself. Its id is free as long as no log has an id above
  // the number of logs.
  const after = { ...change, id: hours.hosLogs.length + 1, logAtMs: changeMs, annotation: 'Change of truck' };
  const logs = [...hours.hosLogs, after].sort((a, b) => a.logAtMs - b.logAtMs);
  // Both bounds are inclusive, so the entry at the very end of the session also moves to the other
  // truck. The session is split at `changeMs` without a gap, and the second half needs its own id,
  // hence the changed first digit.
  return {
    ...hours,
    hosLogs: logs.map((log) =>
      log.logAtMs >= changeMs && log.logAtMs <= (session.endMs ?? 0) ? inOtherTruck(log) : log,
    ),
    sessions: hours.sessions.flatMap((one) =>
      one === session
        ? [
            { ...one, endMs: changeMs },
            { ...one, vehicleId, startMs: changeMs, sessionUuid: one.sessionUuid.replace(/^0/, '1') },
          ]
        : [one],
    ),
  };
}

function withCanadianDays(hours: DriverHours): DriverHours {
  // Spreading `false` adds nothing, so days that match no condition keep their charts. The
  // deferral covers two days in a row: the first is 3 days ago, the second 2 days ago. Its one
  // hour is the hour that `withLongEvening` takes from the first day's rest.
  return {
    ...hours,
    hosLogs: withLongEvening(hours, dayStartOf(hours, inspectedDays.deferral)),
    hosCharts: changeDays(hours, (daysAgo, { startMs }) => ({
      ...(daysAgo === inspectedDays.additionalHours && { additionalHoursOption: AdditionalHoursOption.NotRecorded }),
      ...(daysAgo === inspectedDays.deferral && {
        deferOffDutyEnabled: true,
        deferralOffDutyMetadata: {
          deferralDurationMs: HOUR,
          dayOneConfirmationMs: startMs + 14 * HOUR,
          dayTwoPromptShown: false,
        },
      }),
      ...(daysAgo === inspectedDays.deferral - 1 && {
        deferralOffDutyMetadata: { dayTwoConfirmationMs: startMs + 3 * HOUR, dayTwoPromptShown: true },
      }),
    })),
    // Each change of cycle comes at the end of two days off.
    cycleChanges: [
      { atMs: dayStartOf(hours, 12) + 3 * HOUR, cycleNumber: CanadaCycleTwo },
      { atMs: dayStartOf(hours, 5) + 3 * HOUR, cycleNumber: CanadaCycleOne },
    ],
    malfunctionEvents: makeFault(
      MalfunctionDiagnosticCodes.PositioningMalfunction,
      demoVehicles.unit303,
      dayStartOf(hours, 4) + 8 * HOUR,
    ),
  };
}

/** The driver waits at the yard until the day lacks an hour of the ten that he must be off duty. */
function withLongEvening({ hosLogs }: DriverHours, dayStartMs: number): readonly HosLog[] {
  // From 19:40 to midnight leaves 4 h 20 min. For a shift that begins at four with a break of 40
  // minutes, the day has 4 h + 40 min + 4 h 20 min = 9 hours off duty.
  const endMs = dayStartMs + 19 * HOUR + 40 * MILLISECONDS_IN_MINUTE;
  // This should be the entry that ends the shift, so the shift must be over before `endMs`. With
  // no earlier entry the index is -1, `evening` is undefined, and the logs go back unchanged.
  const index = hosLogs.findLastIndex(({ logAtMs }) => logAtMs < endMs);
  const evening = hosLogs[index];
  if (!evening) return hosLogs;
  const lastId = hosLogs.reduce((highest, { id = 0 }) => Math.max(highest, id), 0);
  const waiting = { ...evening, dutyStatus: ON_DUTY_ID, annotation: 'Waiting for a trailer' };
  // The waiting takes over the place, time and id of the old entry, whose copy follows at `endMs`
  // under a new id. The order by time holds, because all later entries are at `endMs` or after it.
  // `toSpliced` leaves the given list untouched.
  return hosLogs.toSpliced(index, 1, waiting, { ...evening, id: lastId + 1, logAtMs: endMs });
}
