/** Six months of work for each demo driver, from a seed, up to the moment at which the world began. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { makeCarrierEdits } from '#driver/hos/carrier_edits/edit_proposals.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { PendingCarrierEdit, VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin, EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { firstShifts } from '../../../fleet/first_shifts.ts';
import { vehicleReadingAt } from '../../../fleet/simulation.ts';
import { seededRandom } from '../../../seeded_random.ts';
import { firstStartMs } from '../../../world_clock.ts';
import { hoursSettingsOf, makeBlankChart, ownerOf } from '../../hours/hours_settings.ts';
import type { DriverHours } from '../../hours/hours_types.ts';
import { makeEmptyHours } from '../../hours/hours_types.ts';
import { vehicleOfLog } from '../../hours/log_lookups.ts';
import { logReadingsOf } from '../../hours/vehicle_readings.ts';
import { demoDrivers } from '../drivers.ts';
import { demoVehicles } from '../vehicles.ts';
import type { RunTown, Terminal } from './runs.ts';
import { bendTerminal, jolietTerminal, mississaugaBorderRun, mississaugaTerminal, tollRoadRun } from './runs.ts';
import type { Step } from './shifts.ts';
import {
  durationMsOf,
  METERS_PER_DRIVEN_MINUTE,
  makePlainShift,
  stepsOfLongDay,
  stepsOnRoute,
  withLegsOf,
} from './shifts.ts';

/**
 * Today and the 183 days before it.
 */
const DAYS = 184;

interface Story {
  readonly terminal: Terminal;
  /**
   * Its last three digits also seed the shifts, and its last digits go into the numbers of bills
   * and trailers, so another vehicle changes the whole story.
   */
  readonly vehicleId: number;
  /** The days on which the driver works, in each seven counted back from today, which is 0. */
  readonly workDays: readonly number[];
  /** For a team: one driver rests in the berth while the other drives. The first of the two takes the wheel first. */
  readonly team?: readonly [first: number, second: number];
  /** The steps so far of a shift that is still going on. */
  readonly stepsOfToday?: readonly Step[];
  /**
   * Takes effect on `DAY_OF_VIOLATION` alone, so that day has to be among the work days.
   */
  readonly hasViolation?: boolean;
  /** The last days are not certified, and edits of the carrier wait. */
  readonly hasPaperwork?: boolean;
  /** An edit of the carrier waits months back, so the driver's hours page offers the older logs. */
  readonly hasOldEdit?: boolean;
}

const { maria, tom, dana, eli, rosa, noah, claire, luc, sam, wanda } = demoDrivers;
/**
 * Today and the day six days ago stay free, and so do the same days of each earlier week.
 */
const fiveDays = [1, 2, 3, 4, 5];
/**
 * Dana and Eli share one object, so that the hours of either are planned from the same seed and
 * the same shifts.
 */
const team: Story = {
  terminal: jolietTerminal,
  vehicleId: demoVehicles.truck21,
  workDays: [2, 3, 4, 5],
  team: [dana, eli],
};

/**
 * A driver who isn't listed here gets charts without logs. A story with `stepsOfToday` leaves 0
 * out of its work days, or today would get a second shift.
 */
const stories: Readonly<Record<number, Story>> = {
  [maria]: { terminal: jolietTerminal, vehicleId: demoVehicles.truck17, workDays: fiveDays },
  [tom]: {
    terminal: jolietTerminal,
    vehicleId: demoVehicles.truck18,
    workDays: [2, 3, 4, 5],
    stepsOfToday: stepsOfLongDay,
    hasViolation: true,
    hasPaperwork: true,
  },
  [dana]: team,
  [eli]: team,
  [rosa]: {
    terminal: tollRoadRun,
    vehicleId: demoVehicles.truck32,
    workDays: [1, 3, 4, 5],
    stepsOfToday: stepsOnRoute,
  },
  [noah]: { terminal: jolietTerminal, vehicleId: demoVehicles.truck22, workDays: fiveDays, hasOldEdit: true },
  // Somebody has driven Wanda's truck on her days off.
  [wanda]: { terminal: jolietTerminal, vehicleId: demoVehicles.truck25, workDays: [3, 4, 5, 6], hasPaperwork: true },
  // Claire has rested long enough to change her cycle.
  [claire]: { terminal: mississaugaTerminal, vehicleId: demoVehicles.unit301, workDays: [3, 4, 5, 6] },
  [luc]: { terminal: mississaugaTerminal, vehicleId: demoVehicles.unit302, workDays: fiveDays },
  [sam]: { terminal: bendTerminal, vehicleId: demoVehicles.pine1, workDays: fiveDays },
  [demoDrivers.joel]: { terminal: bendTerminal, vehicleId: demoVehicles.pine2, workDays: fiveDays },
  [demoDrivers.nora]: { terminal: bendTerminal, vehicleId: demoVehicles.pine3, workDays: [2, 3, 4, 5] },
  [demoDrivers.irene]: { terminal: jolietTerminal, vehicleId: demoVehicles.truck31, workDays: fiveDays },
  [demoDrivers.marc]: { terminal: mississaugaBorderRun, vehicleId: demoVehicles.unit303, workDays: fiveDays },
};

/** Counted back from today. */
const DAY_OF_VIOLATION = 3;
/**
 * Days 0 to 3 stay open, and day 4 is the first that is certified.
 */
const UNCERTIFIED_DAYS = 3;
const DAY_OF_OLD_EDIT = 121;

/**
 * `driverId` is whoever is at the wheel, which in a team may be the partner of the driver whose
 * hours are being made.
 */
interface Shift extends TimeRange {
  readonly daysAgo: number;
  readonly driverId: number;
  readonly steps: readonly Step[];
  readonly towns: readonly RunTown[];
  /** The shift is still going on. */
  readonly isOpen?: boolean;
}

/**
 * Each driver's hours, with all that they were made from. They are kept because a test begins a new world for each
 * case, mostly at the same instant.
 */
const made = new Map<number, { readonly source: string; readonly hours: DriverHours }>();

/**
 * Hours are made again only when the start, the driver's settings, his owner record or the
 * vehicle's reading differ from last time. The same object goes to each caller until then, so
 * nobody may change it in place. One entry is kept per driver, and a new one replaces it.
 */
export function makeDemoHours(driverId: number): DriverHours {
  const startMs = firstStartMs();
  const story = stories[driverId];
  const reading = story && vehicleReadingAt(story.vehicleId, startMs);
  const source = JSON.stringify([startMs, hoursSettingsOf(driverId), ownerOf(driverId), reading]);
  const known = made.get(driverId);
  if (known?.source === source) return known.hours;
  const hours = makeHours(driverId, story, floorMinutes(startMs));
  made.set(driverId, { source, hours });
  return hours;
}

/**
 * Plans the shifts first, then derives logs, charts, sessions and edits from that one plan, so
 * that all of them agree on times and places.
 */
function makeHours(driverId: number, story: Story | undefined, nowMs: number): DriverHours {
  const { timezone, eldDayStartHour } = hoursSettingsOf(driverId);
  // The newest day comes first here, so that the index is the number of days ago. The charts are
  // turned round only after they are filled, because filling them needs that index.
  const days = Array.from({ length: DAYS }, (_, daysAgo) =>
    makeBlankChart(driverId, getHosDayStartTime(timezone, nowMs, -daysAgo, eldDayStartHour)),
  );
  // A driver without a story has no logs, and has certified his empty days.
  if (!story)
    return {
      ...makeEmptyHours(driverId),
      hosCharts: days.map((day, daysAgo) => certify(day, daysAgo > 0)).toReversed(),
      sessions: driverId === demoDrivers.uwe ? [sessionInVan(driverId, nowMs)] : [],
    };
  const shifts = planShifts(driverId, story, days, nowMs);
  const hosLogs = makeLogs(driverId, story, shifts);
  // A team driver gets sessions for his partner's shifts too, as a passenger. The last part of the
  // session's UUID is the driver's id times 1000 plus the shift's index: the first shift of driver
  // 1001 ends in 000001001000. With fewer than 1000 shifts, no two drivers meet.
  return {
    ...makeEmptyHours(driverId),
    hosLogs,
    hosCharts: days.map((day, daysAgo) => fillChart(day, daysAgo, story, shifts)).toReversed(),
    sessions: shifts.map((shift, index) => ({
      orgId: ownerOf(driverId).orgId,
      driverId,
      vehicleId: story.vehicleId,
      startMs: shift.startMs,
      endMs: shift.isOpen ? undefined : shift.endMs,
      isPassenger: shift.driverId !== driverId,
      sessionUuid: `00000000-0000-4000-8000-${String(driverId * 1000 + index).padStart(12, '0')}`,
      codriverRecords: [],
    })),
    pendingCarrierEdits: [
      ...(story.hasOldEdit ? makeOldEdit(hosLogs, shifts) : []),
      ...(story.hasPaperwork ? makeWaitingEdits(hosLogs, shifts) : []),
    ],
  };
}

/** Uwe's session in his van, which began when he put his card into its tachograph. */
function sessionInVan(driverId: number, nowMs: number): VehicleAssignment {
  return {
    orgId: ownerOf(driverId).orgId,
    driverId,
    vehicleId: demoVehicles.van4,
    startMs: nowMs - 320 * MILLISECONDS_IN_MINUTE,
    endMs: undefined,
    isPassenger: false,
    sessionUuid: `00000000-0000-4000-8000-${String(driverId * 1000).padStart(12, '0')}`,
    codriverRecords: [],
  };
}

/** The oldest first. A team has the shifts of both drivers. */
function planShifts(driverId: number, story: Story, days: readonly HosChart[], nowMs: number): readonly Shift[] {
  // All choices come from this one generator, in the order in which the code asks for them. One
  // more draw, or two in another order, changes every later shift of the vehicle.
  const random = seededRandom(story.vehicleId % 1000);
  const shifts: Shift[] = [];
  const add = (daysAgo: number, startMs: number, steps: readonly Step[], atTheWheel = driverId) => {
    const towns = [story.terminal.town, ...random.pick(story.terminal.runs)];
    const shift = { daysAgo, startMs, endMs: startMs + durationMsOf(steps), driverId: atTheWheel, steps, towns };
    shifts.push(shift);
    return shift;
  };
  // Going from the oldest day to today keeps the shifts sorted, which `makeLogs` and the makers of
  // edits rely on.
  for (const [daysAgo, day] of [...days.entries()].reverse()) {
    if (!story.workDays.includes(daysAgo % 7)) continue;
    const steps = makePlainShift(random);
    const isTooLong = story.hasViolation && daysAgo === DAY_OF_VIOLATION;
    // The shift begins up to 20 minutes before the fourth hour of the driver's day is over:
    // between 3:40 and 4:00 if his day starts at midnight.
    const startMs = day.startMs + 4 * MILLISECONDS_IN_HOUR - random.integer(0, 20) * MILLISECONDS_IN_MINUTE;
    // Without a team the last argument is undefined, and the default puts the driver himself at
    // the wheel.
    const first = add(daysAgo, startMs, isTooLong ? withLegsOf(170, steps) : steps, story.team?.[0]);
    // The second driver takes over at the very moment when the first stops, and `makeLogs` looks
    // for this equality of times.
    if (story.team) add(daysAgo, first.endMs, makePlainShift(random), story.team[1]);
  }
  const { stepsOfToday } = story;
  if (!stepsOfToday) return shifts;
  // Counted back from now, so that the last step ends exactly at the world's start.
  const present = add(0, nowMs - durationMsOf(stepsOfToday), stepsOfToday);
  // The shift of today was added last, so it is the one at -1 that is replaced by its open copy.
  return shifts.with(-1, { ...present, isOpen: true });
}

function makeLogs(driverId: number, { vehicleId, terminal }: Story, shifts: readonly Shift[]): readonly HosLog[] {
  // Counts the steps of both drivers of a team, since the truck's readings rise whoever drives.
  const minutesOf = (statuses: readonly number[]) =>
    shifts
      .flatMap(({ steps }) => steps)
      .reduce((total, step) => total + (statuses.includes(step.dutyStatus) ? step.minutes : 0), 0);
  // The readings are counted back, so that the last entry meets the truck as it stands today.
  const today = vehicleReadingAt(vehicleId, firstStartMs());
  // Begins with the reading before the oldest shift. The loop below adds each driven minute again,
  // and so arrives at today's reading after the last one. The engine counts only while driving:
  // 600 driven minutes take 36,000 seconds off.
  let odometerMeters = today.odometerMeters - minutesOf([DRIVING_ID]) * METERS_PER_DRIVEN_MINUTE;
  let engineSeconds = today.engineSeconds - minutesOf([DRIVING_ID]) * 60;

  const logs: HosLog[] = [];
  // Each entry takes the odometer and engine readings as they stand at the call, so it must be
  // added before they are moved on. Ids count from 1. Engine hours are rounded to a tenth: 45,000
  // seconds give 12.5. What is in `more` comes last and wins.
  const add = (logAtMs: number, dutyStatus: DutyStatusId, town: RunTown, more: Partial<HosLog> = {}) =>
    logs.push({
      ...ownerOf(driverId),
      ...placeIn(town),
      id: logs.length + 1,
      logAtMs,
      dutyStatus,
      logType: LOG_TYPE.EXPLICIT_DUTY_CHANGE,
      eventRecordOrigin: EventRecordOrigin.Driver,
      eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE,
      createdAtMs: logAtMs,
      clientCreatedAtMs: logAtMs,
      vehicleId,
      odometerMeters,
      engineSeconds,
      totalEngineHours: Math.round(engineSeconds / 360) / 10,
      ...more,
    });

  shifts.forEach(({ driverId: atTheWheel, startMs, endMs, steps, towns, isOpen }, index) => {
    // While the partner drives, this driver has a single entry in the berth. The partner's steps
    // still run through the loop, to move the clock and the readings on.
    if (atTheWheel !== driverId) add(startMs, SLEEPER_ID, terminal.town);
    let atMs = startMs;
    for (const { dutyStatus, minutes, stop, annotation } of steps) {
      const drivenMinutes = dutyStatus === DRIVING_ID ? minutes : 0;
      const gpsDistanceMeters = drivenMinutes * METERS_PER_DRIVEN_MINUTE;
      // Driving is entered as recorded by the device, with its distance. Other steps keep the
      // driver as their origin and carry the annotation.
      const recorded = {
        logType: LOG_TYPE.IMPLICIT_DUTY_CHANGE,
        eventRecordOrigin: EventRecordOrigin.ELD,
        gpsDistanceMeters,
      };
      // In an open shift of a vehicle that has an entry in `firstShifts`, the readings for that
      // moment replace the counted ones. Otherwise the spread adds nothing.
      if (atTheWheel === driverId)
        add(atMs, dutyStatus, towns[stop] ?? terminal.town, {
          ...(drivenMinutes ? recorded : { annotation }),
          ...(isOpen && firstShifts[vehicleId] && logReadingsOf(vehicleId, atMs)),
        });
      atMs += minutes * MILLISECONDS_IN_MINUTE;
      odometerMeters += gpsDistanceMeters;
      engineSeconds += drivenMinutes * 60;
    }
    // No entry when the next shift begins at the same instant, as at a change of drivers, or two
    // statuses would share one time. After the last shift there is no next start to compare, so a
    // finished one does go off duty.
    if (!isOpen && shifts[index + 1]?.startMs !== endMs) add(endMs, OFF_DUTY_ID, terminal.town);
  });
  return logs;
}

/** Yards and docks lie a little outside the town. */
function placeIn({ city, state, lat, lng }: RunTown): Partial<HosLog> {
  // 0.029 degrees of latitude are about 3,220 meters or 2 miles, so the coordinates, the text and
  // the metadata tell the same place. Change them together.
  return {
    locCity: city,
    locState: state,
    locLat: lat - 0.029,
    locLng: lng,
    eldLocation: `2 mi S of ${city}, ${state}`,
    eldLocationMetadata: { nearestCity: { city, state }, metersFromNearestCity: 3220, headingFromNearestCity: 'S' },
  };
}

/**
 * A certified day counts as signed one minute before it ended.
 */
function certify(day: HosChart, submitted: boolean): HosChart {
  return { ...day, submitted, submittedMs: submitted ? day.endMs - MILLISECONDS_IN_MINUTE : null };
}

function fillChart(day: HosChart, daysAgo: number, story: Story, shifts: readonly Shift[]): HosChart {
  const certified = certify(day, daysAgo > (story.hasPaperwork ? UNCERTIFIED_DAYS : 0));
  // The oldest shift that touches the day wins, so a day into which yesterday's shift runs on
  // shows yesterday's papers.
  const shift = shifts.find((worked) => timeRangesOverlap(worked, day));
  if (!shift) return certified;
  const remark = {
    id: daysAgo + 1,
    timeMs: shift.startMs + 5 * MILLISECONDS_IN_HOUR,
    notes: `Waited at the gate in ${shift.towns[2]?.city}`,
  };
  // The bill number uses the shift's day and not the chart's, so one shift keeps its number across
  // midnight. For a vehicle id ending in 18 and a shift three days ago it is 18,000 + 184 - 3,
  // BOL-18181, with trailer T108. Days 4, 11, 18 and so on get the remark if a shift touches them.
  return {
    ...certified,
    shippingDocs: `BOL-${(story.vehicleId % 100) * 1000 + DAYS - shift.daysAgo}`,
    trailerName: `T${100 + (story.vehicleId % 10)}`,
    remarks: daysAgo % 7 === 4 ? [remark] : [],
  };
}

/**
 * Edits on the two newest days that the driver has certified: at both ends of one shift, and at the end of the other.
 */
function makeWaitingEdits(logs: readonly HosLog[], shifts: readonly Shift[]): readonly PendingCarrierEdit[] {
  // The shifts run from old to new, so the last two that pass the filter are the newest. Tom works
  // on days 2 to 5, which gives day 5 as the earlier and day 4 as the later. With fewer than two
  // there are no edits.
  const [earlier, later] = shifts.filter(({ daysAgo }) => daysAgo > UNCERTIFIED_DAYS).slice(-2);
  if (!earlier || !later) return [];
  return [
    ...proposeHalfHourOnDuty(logs, earlier.endMs, 'Paperwork in the office'),
    ...proposeHalfHourOnDuty(logs, later.startMs - 30 * MILLISECONDS_IN_MINUTE, 'Safety meeting before the run'),
    ...proposeHalfHourOnDuty(logs, later.endMs, 'Truck wash'),
  ];
}

function makeOldEdit(logs: readonly HosLog[], shifts: readonly Shift[]): readonly PendingCarrierEdit[] {
  // The first match is the oldest shift not older than that day. Noah works on day 121, as 121 % 7
  // is 2, so it is the shift of that very day.
  const shift = shifts.find(({ daysAgo }) => daysAgo <= DAY_OF_OLD_EDIT);
  return shift ? proposeHalfHourOnDuty(logs, shift.endMs, 'Fuel receipt after the run') : [];
}

/**
 * The caller gives the beginning of the half hour. For an edit before a shift it must therefore
 * pass a time 30 minutes ahead of the shift's start.
 */
function proposeHalfHourOnDuty(logs: readonly HosLog[], startMs: number, notes: string): readonly PendingCarrierEdit[] {
  const range = { startMs, endMs: startMs + 30 * MILLISECONDS_IN_MINUTE };
  return makeCarrierEdits(logs, { ...range, pendingStatusCode: ON_DUTY_ID, notes }, vehicleOfLog);
}
