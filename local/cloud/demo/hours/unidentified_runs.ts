/** One evening the workshop takes a Canadian truck for a test drive, round the terminal and without signing in. */

import { roundWithPrecision } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import { firstStartMs } from '../../../world_clock.ts';
import { readingsAt } from '../../canada_report/event_readings.ts';
import type { UnidentifiedRun } from '../../canada_report/unidentified_events.ts';
import { hoursSettingsOf } from '../../hours/hours_settings.ts';
import { demoDrivers } from '../drivers.ts';
import { demoVehicles } from '../vehicles.ts';
import { inspectedDays } from './inspected_days.ts';

const RUN_MS = 70 * MILLISECONDS_IN_MINUTE;
/**
 * At this speed the 70 minutes of the run come to 35 km.
 */
const METERS_PER_HOUR = 30_000;

/**
 * Only one truck has such a run; any other gets an empty list. Nobody is signed in, so the
 * Canadian driver lends his time zone and his readings.
 */
export function demoUnidentifiedRunsOf(vehicleId: number): readonly UnidentifiedRun[] {
  if (vehicleId !== demoVehicles.unit303) return [];
  const { timezone } = hoursSettingsOf(demoDrivers.marc);
  // Six in the evening, counted as 18 hours from the start of the day two days before the world's
  // first start.
  const startMs =
    getHosDayStartTime(timezone, firstStartMs(), -inspectedDays.unidentifiedRun, 0) + 18 * MILLISECONDS_IN_HOUR;
  const parked = readingsAt(demoDrivers.marc, vehicleId, startMs);
  // Adds the run to the readings of the parked truck. After 35 minutes that is 17,500 metres and,
  // rounded, 0.6 engine hours more. An instant before the start counts as zero hours and gives the
  // parked values.
  const readAt = (atMs: number) => {
    const hours = Math.max(0, atMs - startMs) / MILLISECONDS_IN_HOUR;
    return {
      ...parked,
      odometerMeters: (parked.odometerMeters ?? 0) + Math.round(hours * METERS_PER_HOUR),
      totalEngineHours: roundWithPrecision((parked.totalEngineHours ?? 0) + hours, 1),
    };
  };
  return [{ startMs, endMs: startMs + RUN_MS, readAt }];
}
