import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { Leg, Legs } from './legs.ts';
import { advance } from './legs.ts';
import type { Shift, Timetable } from './timetables.ts';
import { lastWorkedDayAt, shiftOn, workedDaysBefore } from './timetables.ts';

type Counters = Pick<Leg, 'odometerMeters' | 'engineSeconds'>;

/** The map asks for the same day of every vehicle again and again. */
const lastAsked = new WeakMap<Timetable, { readonly day: number; readonly legs: Legs }>();

/** The legs of whole days, which cover both instants. `counters` are those at the beginning of day 0. */
export function legsByTimetable(timetable: Timetable, counters: Counters, fromMs: number, untilMs: number): Legs {
  const firstDay = lastWorkedDayAt(timetable, fromMs);
  const day = lastWorkedDayAt(timetable, untilMs);
  const known = lastAsked.get(timetable);
  let legs = known?.day === day ? known.legs : legsOn(timetable, counters, day);
  if (legs !== known?.legs) lastAsked.set(timetable, { day, legs });
  for (let earlier = day; earlier > firstDay; ) {
    earlier = lastWorkedDayAt(timetable, legs[0].startMs - 1);
    legs = [...legsOn(timetable, counters, earlier), ...legs];
  }
  return legs;
}

/** The shift's steps, and the night in the yard. */
function legsOn(timetable: Timetable, counters: Counters, day: number): Legs {
  const shift = shiftOn(timetable, day);
  // Only a day that was held up differs from the others.
  const isEverHeldUp = timetable.heldUpDriveMinutes !== undefined;
  const usual = totalsOf(isEverHeldUp ? shiftOn(timetable, 1) : shift);
  const delay = isEverHeldUp && day > 0 ? totalsOf(shiftOn(timetable, 0)).engineSeconds - usual.engineSeconds : 0;
  const days = workedDaysBefore(timetable, day);
  const parked = { isEngineOn: false, speedMph: 0, roadId: timetable.roadId };
  let last: Leg = {
    ...parked,
    startMs: shift.startMs,
    roadMeters: 0,
    odometerMeters: counters.odometerMeters + days * usual.odometerMeters,
    engineSeconds: counters.engineSeconds + days * usual.engineSeconds + delay,
  };
  const [first = last, ...others] = shift.steps.map(({ startMs, isEngineOn, speedMph, roadMeters }) => {
    last = { ...advance(last, startMs), isEngineOn, speedMph, roadMeters };
    return last;
  });
  return [first, ...others, { ...advance(last, shift.endMs), ...parked }];
}

function totalsOf({ steps }: Shift): Counters {
  const running = steps.filter(({ isEngineOn }) => isEngineOn);
  return {
    odometerMeters: running.reduce((total, { meters }) => total + meters, 0),
    engineSeconds: running.reduce((total, { startMs, endMs }) => total + endMs - startMs, 0) / MILLISECONDS_IN_SECOND,
  };
}
