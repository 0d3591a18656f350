/*
 * Checks that a driver's standing follows the world clock, his own log entries and the timetable.
 * Each test starts at the same fixed moment, and reads the outcome back through `standingOf`.
 */
import { beforeEach, expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { beginWorldOn, moveWorldClock, worldNowMs } from '../../world_clock.ts';
import { drivers, driversOf } from '../demo/drivers.ts';
import { fleetCases } from '../demo/fleet_devices.ts';
import { driverCases } from '../demo/fleet_drivers.ts';
import { haulage } from '../demo/organizations.ts';
import { hoursOf, keepsTimetable } from './driver_hours.ts';
import { addDriverLog } from './phone_producers.ts';
import { standingOf } from './standings.ts';
import { openSessionOf } from './vehicle_sessions.ts';

/**
 * Months count from zero, so 2 is March. Most US zones put their clocks forward in the following
 * night, which places the 23-hour day inside the tested week.
 */
const START_MS = Date.UTC(2024, 2, 9, 18);

beforeEach(() => beginWorldOn(() => START_MS));

test('a timetable driver’s log grows with the clock, and breaks no rule in a week that has a day of 23 hours', () => {
  const id = driverCases.driving;
  const before = hoursOf(id).hosLogs;
  expect(standingOf(id).summary).toMatchObject({
    currentDutyStatusCode: DRIVING_ID,
    timeInCurrentStatusMs: 30 * MILLISECONDS_IN_MINUTE,
  });
  const statuses = new Set<number>();
  for (let hour = 0; hour < 7 * 24; hour += 1) {
    moveWorldClock(MILLISECONDS_IN_HOUR);
    const { summary, days } = standingOf(id);
    statuses.add(summary.currentDutyStatusCode);
    expect(days.flatMap(({ alerts }) => alerts)).toEqual([]);
    if (summary.currentDutyStatusCode === DRIVING_ID) expect(openSessionOf(id)?.vehicleId).toBe(fleetCases.driving);
  }
  // Over the 168 hourly samples each of these statuses must turn up, and no other may.
  expect(statuses).toEqual(new Set([OFF_DUTY_ID, DRIVING_ID, ON_DUTY_ID]));
  // Growth must only add: the entry that was last before the week has to be there unchanged.
  expect(hoursOf(id).hosLogs).toContainEqual(before.at(-1));
});

test('every driver of the demo can be judged, under whichever rules', () => {
  for (const { id } of drivers.all()) expect(standingOf(id).cycleLimitHours).toBeGreaterThan(0);
});

test('a driver’s own change counts at once, and takes nobody but him off the timetable', () => {
  // Two seconds are less than the five-second step of the standings, so the new entry lies after
  // the rounded time and must count nevertheless.
  moveWorldClock(2000);
  addDriverLog(driverCases.offDuty, { logAtMs: worldNowMs(), dutyStatus: ON_DUTY_ID });
  expect(standingOf(driverCases.offDuty).summary).toMatchObject({
    currentDutyStatusCode: ON_DUTY_ID,
    driverIsOffDuty: false,
  });
  // An array given to `toMatchObject` must also match in length, so a second driver off the
  // timetable would fail this.
  expect(driversOf(haulage).filter((driver) => driver.regularVehicleId && !keepsTimetable(driver))).toMatchObject([
    { id: driverCases.offDuty },
  ]);
});
