/**
 * The working days of the vehicles that drive by themselves: from the yard by way of a truck stop to a customer, and back.
 * A shift begins every 24 hours, five days in seven, for ever in both directions; so any day is made without the others.
 */
import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { firstStartMs } from '../world_clock.ts';
import type { HighwayId } from './highway_courses.ts';
import { roadLengthMeters } from './road_positions.ts';
import { stopsOf } from './stops.ts';

export interface Timetable {
  readonly roadId: HighwayId;
  /** The vehicle's place in the lane of the yard, and of each stop: from 0 up to 1. */
  readonly space: number;
  /** How long before the world's first start the shift of day 0 began. Below a day. */
  readonly shiftBegunMinutes: number;
  /** This day and the next are free, in every seven. From 1 to 5, so that day 0 is worked. */
  readonly firstFreeDay: number;
  readonly speedMph: number;
  /** How long each of the four drives of day 0 takes, for a vehicle that is held up on that day. */
  readonly heldUpDriveMinutes?: number;
}

export type Activity = 'preTrip' | 'drive' | 'fuel' | 'unload' | 'rest' | 'postTrip';

/** Begins and ends on a whole minute. */
export interface ShiftStep {
  readonly activity: Activity;
  readonly startMs: number;
  readonly endMs: number;
  readonly isEngineOn: boolean;
  /** 0 except on a drive. */
  readonly speedMph: number;
  /** Where the step begins on the road's round trip. */
  readonly roadMeters: number;
  readonly meters: number;
}

export interface Shift {
  /** 0 is the day of the last shift that began before the world's first start. */
  readonly day: number;
  readonly startMs: number;
  readonly endMs: number;
  readonly steps: readonly ShiftStep[];
}

const DAYS_IN_WEEK = 7;

/**
 * The shifts that have begun by `untilMs` and end after `fromMs`, oldest first. The last may have steps still to come.
 */
export function shiftsBetween(timetable: Timetable, fromMs: number, untilMs: number): readonly Shift[] {
  const shifts: Shift[] = [];
  for (let day = dayAt(timetable, fromMs); day <= dayAt(timetable, untilMs); day++) {
    if (isWorked(timetable, day)) shifts.push(shiftOn(timetable, day));
  }
  return shifts.filter(({ endMs }) => endMs > fromMs);
}

/** The day of the last shift that has begun by then. */
export function lastWorkedDayAt(timetable: Timetable, atMs: number): number {
  let day = dayAt(timetable, atMs);
  while (!isWorked(timetable, day)) day--;
  return day;
}

/** How many days are worked from day 0 until this day begins. Negative for a day before day 0. */
export function workedDaysBefore(timetable: Timetable, day: number): number {
  const weeks = Math.floor(day / DAYS_IN_WEEK);
  const days = day - weeks * DAYS_IN_WEEK;
  return weeks * (DAYS_IN_WEEK - 2) + days - Math.min(2, Math.max(0, days - timetable.firstFreeDay));
}

function isWorked(timetable: Timetable, day: number): boolean {
  return workedDaysBefore(timetable, day + 1) > workedDaysBefore(timetable, day);
}

function dayAt(timetable: Timetable, atMs: number): number {
  return Math.floor((atMs - startOfDay(timetable, 0)) / MILLISECONDS_IN_DAY);
}

function startOfDay({ shiftBegunMinutes }: Timetable, day: number): number {
  return floorMinutes(firstStartMs()) - shiftBegunMinutes * MILLISECONDS_IN_MINUTE + day * MILLISECONDS_IN_DAY;
}

export function shiftOn(timetable: Timetable, day: number): Shift {
  const { yard, truckStop, customer } = stopsOf(timetable.roadId, timetable.space);
  const roundTripMeters = 2 * roadLengthMeters(timetable.roadId);
  const steps: ShiftStep[] = [];
  const startMs = startOfDay(timetable, day);
  let endMs = startMs;

  function add(activity: Activity, minutes: number, roadMeters: number, isEngineOn: boolean, meters = 0): void {
    const durationMs = minutes * MILLISECONDS_IN_MINUTE;
    const speedMph = meters / METERS_PER_MILE / (durationMs / MILLISECONDS_IN_HOUR);
    steps.push({ activity, startMs: endMs, endMs: endMs + durationMs, isEngineOn, speedMph, roadMeters, meters });
    endMs += durationMs;
  }

  function drive(roadMeters: number, meters: number): void {
    const usualMinutes = Math.round((meters / METERS_PER_MILE / timetable.speedMph) * 60);
    add('drive', (day === 0 && timetable.heldUpDriveMinutes) || usualMinutes, roadMeters, true, meters);
  }

  add('preTrip', 20, yard, true);
  drive(yard, truckStop - yard);
  add('fuel', 10, truckStop, false);
  drive(truckStop, customer - truckStop);
  add('unload', 40, customer, true);
  // The truck turns at the customer's: from here on it is on the round trip's way back.
  drive(roundTripMeters - customer, customer - truckStop);
  add('rest', 35, roundTripMeters - truckStop, false);
  drive(roundTripMeters - truckStop, truckStop - yard);
  add('postTrip', 10, yard, true);
  return { day, startMs, endMs, steps };
}
