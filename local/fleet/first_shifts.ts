/** What trucks without a timetable did on the day on which the world began: out along their home road, and back. */

import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import type { Step } from '../cloud/demo/hours/shifts.ts';
import { durationMsOf, METERS_PER_DRIVEN_MINUTE, stepsOfLongDay } from '../cloud/demo/hours/shifts.ts';
import { demoVehicles } from '../cloud/demo/vehicles.ts';
import type { Leg, Legs } from './legs.ts';
import { advance } from './legs.ts';
import { roadLengthMeters } from './road_positions.ts';

/** The steps of each vehicle's first shift. The driver's log of that day is made from the same ones. */
export const firstShifts: Readonly<Record<number, readonly Step[]>> = { [demoVehicles.truck18]: stepsOfLongDay };

/** Puts the vehicle's first shift before `legs`, which begin in the yard at the world's first start. */
export function withFirstShift(vehicleId: number, legs: Legs): Legs {
  const steps = firstShifts[vehicleId];
  if (!steps) return legs;
  const [parked] = legs;
  const drivenMinutes = steps.reduce((sum, step) => sum + (step.dutyStatus === DRIVING_ID ? step.minutes : 0), 0);
  let last: Leg = {
    ...parked,
    startMs: floorMinutes(parked.startMs) - durationMsOf(steps),
    odometerMeters: parked.odometerMeters - drivenMinutes * METERS_PER_DRIVEN_MINUTE,
    engineSeconds: parked.engineSeconds - drivenMinutes * 60,
  };
  const [first = parked, ...others] = steps.map(({ dutyStatus, minutes, stop }) => {
    const isDriving = dutyStatus === DRIVING_ID;
    // The truck turns at the customer's: from there on it is on the round trip's way back.
    const turns = isDriving && stop === 2;
    const leg = {
      ...last,
      isEngineOn: isDriving,
      speedMph: isDriving ? (METERS_PER_DRIVEN_MINUTE * 60) / METERS_PER_MILE : 0,
      roadMeters: turns ? 2 * roadLengthMeters(last.roadId) - last.roadMeters : last.roadMeters,
    };
    last = advance(leg, leg.startMs + minutes * MILLISECONDS_IN_MINUTE);
    return leg;
  });
  return [first, ...others, ...legs];
}
