/** What a card's entries leave of a driver's limits. */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import type { TachographActivity } from '#driver/eu_hos/eu_hos_constants.ts';
import {
  DailyDriveExtension,
  FourHalfHourDriveTime,
  MinDailyRestPeriod,
  MinReducedDailyRestPeriod,
  NormalDailyDrivePeriod,
} from '#driver/eu_hos/eu_hos_constants.ts';
import type { TachographEntry } from './tachograph_cards.ts';

/** Regulation (EC) 561/2006, article 7: a break of 45 minutes, or one of 15 and a later one of 30. */
const BREAK_MS = 45 * MILLISECONDS_IN_MINUTE;
const FIRST_PART_MS = 15 * MILLISECONDS_IN_MINUTE;
const SECOND_PART_MS = 30 * MILLISECONDS_IN_MINUTE;
/** Article 4(g): with such a rest before it in the same day, one of nine hours is no reduced one. */
const FIRST_PART_OF_DAILY_REST_MS = 3 * MILLISECONDS_IN_HOUR;
const LONGEST_DAILY_DRIVE_MS = NormalDailyDrivePeriod + DailyDriveExtension;

interface Stretch extends TimeRange {
  readonly activity: TachographActivity;
}

/** `weekStartMs` is from when extensions and reduced rests are counted. */
export function computeTachographTimes(entries: readonly TachographEntry[], nowMs: number, weekStartMs: number) {
  let drivenSinceBreakMs = 0;
  let hasTakenFirstPart = false;
  let drivenTodayMs = 0;
  let shiftStartedAt = 0;
  let hasTakenPartOfRest = false;
  const week = { numExtendedDriveTimeTaken: 0, numReducedDailyBreaksTaken: 0 };
  const stretches = toStretches(entries, nowMs);
  for (const stretch of stretches) {
    const durationMs = timeRangeDuration(stretch);
    if (stretch.activity !== 'BREAK/REST') {
      shiftStartedAt ||= stretch.startMs;
      if (stretch.activity !== 'DRIVING') continue;
      drivenSinceBreakMs += durationMs;
      drivenTodayMs += durationMs;
      continue;
    }
    const isWholeBreak: boolean = durationMs >= (hasTakenFirstPart ? SECOND_PART_MS : BREAK_MS);
    // The parts of a break interrupt driving: a rest before any driving is none.
    const isFirstPart = durationMs >= FIRST_PART_MS && drivenSinceBreakMs > 0;
    if (isWholeBreak) drivenSinceBreakMs = 0;
    hasTakenFirstPart = !isWholeBreak && (hasTakenFirstPart || isFirstPart);
    if (durationMs < MinReducedDailyRestPeriod) {
      if (shiftStartedAt && durationMs >= FIRST_PART_OF_DAILY_REST_MS) hasTakenPartOfRest = true;
      continue;
    }
    // An extended day of driving and a reduced rest count only when they are over: until then the driver is within the
    // limits.
    if (shiftStartedAt && stretch.startMs >= weekStartMs) {
      if (drivenTodayMs > NormalDailyDrivePeriod) week.numExtendedDriveTimeTaken += 1;
      const isReduced = durationMs < MinDailyRestPeriod && !hasTakenPartOfRest;
      if (isReduced && stretch !== stretches.at(-1)) week.numReducedDailyBreaksTaken += 1;
    }
    drivenTodayMs = 0;
    shiftStartedAt = 0;
    hasTakenPartOfRest = false;
  }
  const last = entries.at(-1);
  const timeUntilBreak = FourHalfHourDriveTime - drivenSinceBreakMs;
  const remainingDailyDriveTime = LONGEST_DAILY_DRIVE_MS - drivenTodayMs;
  const driverState = {
    currentDeviceId: last?.vehicleId ?? 0,
    currentState: last?.activity ?? '',
    lastStateChangeAt: last?.atMs ?? 0,
    shiftStartedAt,
    timeUntilBreak,
    remainingDailyDriveTime,
    drivingBreakAt: nowMs + timeUntilBreak,
    dailyDriveTimeExhaustedAt: nowMs + remainingDailyDriveTime,
  };
  return { driverState, week };
}

/** A rest goes on when the card is taken out. */
function toStretches(entries: readonly TachographEntry[], nowMs: number): readonly Stretch[] {
  return entries
    .filter(({ activity }, index) => activity !== entries[index - 1]?.activity)
    .map(({ atMs, activity }, index, changes) => ({
      activity,
      startMs: atMs,
      endMs: changes[index + 1]?.atMs ?? Math.max(atMs, nowMs),
    }));
}
