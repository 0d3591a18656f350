/** What a driver does in one shift, step by step. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import type { SeededRandom } from '../../../seeded_random.ts';

export interface Step {
  readonly dutyStatus: DutyStatusId;
  readonly minutes: number;
  /** Where the step begins: at the terminal, in the town on the way, at the customer. */
  readonly stop: 0 | 1 | 2;
  readonly annotation?: string;
}

export const METERS_PER_DRIVEN_MINUTE = 1400;

/** A shift of under ten hours, so that one which begins at four has had its rest by midnight. */
export function makePlainShift(random: SeededRandom): readonly Step[] {
  const leg = () => random.integer(95, 110);
  return [
    { dutyStatus: ON_DUTY_ID, minutes: random.integer(15, 25), stop: 0, annotation: 'Pre-Trip Inspection' },
    { dutyStatus: DRIVING_ID, minutes: leg(), stop: 0 },
    { dutyStatus: ON_DUTY_ID, minutes: random.integer(8, 12), stop: 1, annotation: 'Fueling' },
    { dutyStatus: DRIVING_ID, minutes: leg(), stop: 1 },
    { dutyStatus: ON_DUTY_ID, minutes: random.integer(30, 45), stop: 2, annotation: 'Unloading' },
    { dutyStatus: DRIVING_ID, minutes: leg(), stop: 2 },
    { dutyStatus: OFF_DUTY_ID, minutes: random.integer(32, 40), stop: 1, annotation: 'Rest Break' },
    { dutyStatus: DRIVING_ID, minutes: leg(), stop: 1 },
    { dutyStatus: ON_DUTY_ID, minutes: random.integer(10, 15), stop: 0, annotation: 'Post-Trip Inspection' },
  ];
}

/**
 * The steps so far of the driver on the live route. They follow the times at which she left, and at which she reached
 * and left its first customer.
 */
export const stepsOnRoute: readonly Step[] = [
  { dutyStatus: ON_DUTY_ID, minutes: 20, stop: 0, annotation: 'Pre-Trip Inspection' },
  { dutyStatus: DRIVING_ID, minutes: 72, stop: 0 },
  { dutyStatus: ON_DUTY_ID, minutes: 30, stop: 1, annotation: 'Unloading' },
  { dutyStatus: DRIVING_ID, minutes: 63, stop: 1 },
  { dutyStatus: ON_DUTY_ID, minutes: 15, stop: 2, annotation: 'Fueling' },
];

/** The steps so far of a driver whose hours are all but used up by slow roads. */
export const stepsOfLongDay: readonly Step[] = [
  { dutyStatus: ON_DUTY_ID, minutes: 19, stop: 0, annotation: 'Pre-Trip Inspection' },
  { dutyStatus: DRIVING_ID, minutes: 148, stop: 0 },
  { dutyStatus: ON_DUTY_ID, minutes: 10, stop: 1, annotation: 'Fueling' },
  { dutyStatus: DRIVING_ID, minutes: 148, stop: 1 },
  { dutyStatus: ON_DUTY_ID, minutes: 42, stop: 2, annotation: 'Unloading' },
  { dutyStatus: DRIVING_ID, minutes: 148, stop: 2 },
  { dutyStatus: OFF_DUTY_ID, minutes: 36, stop: 1, annotation: 'Rest Break' },
  { dutyStatus: DRIVING_ID, minutes: 148, stop: 1 },
  { dutyStatus: ON_DUTY_ID, minutes: 10, stop: 0, annotation: 'Post-Trip Inspection' },
];

/** The same shift on slow roads: each of its drives takes this long. */
export function withLegsOf(minutes: number, steps: readonly Step[]): readonly Step[] {
  return steps.map((step) => (step.dutyStatus === DRIVING_ID ? { ...step, minutes } : step));
}

export function durationMsOf(steps: readonly Step[]): number {
  return steps.reduce((total, { minutes }) => total + minutes, 0) * MILLISECONDS_IN_MINUTE;
}
