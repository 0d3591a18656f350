/*
 * Fills a span of time with random duty logs, each starting where the one before ends, with
 * lengths that often fall on or next to the limits of rules.
 */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { EngineLog } from '#hos_engine/hos_engine_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { sampleLog } from './hos_scenarios.ts';

/** Lengths at which rules change their mind, in minutes. */
const restLimits = [29, 30, 120, 180, 420, 480, 600, 1440, 2040, 2160];
const workLimits = [30, 60, 180, 300, 480];
/**
 * A status named twice is drawn twice as often.
 */
const restStatuses = [
  DutyStatusId.OffDuty,
  DutyStatusId.SleeperBerth,
  DutyStatusId.SleeperBerth,
  DutyStatusId.PersonalConveyance,
  DutyStatusId.Disconnected,
  DutyStatusId.WaitingTime,
];
const workStatuses = [DutyStatusId.Driving, DutyStatusId.Driving, DutyStatusId.OnDuty, DutyStatusId.YardMove];

/** Random logs. No rest is shorter than a minute: such rests count or not depending on what comes after them. */
export function randomHosLogs(random: SeededRandom, fromMs: number, toMs: number): readonly EngineLog[] {
  const logs: EngineLog[] = [];
  for (let ms = fromMs; ms < toMs; ) {
    const isRest = random.integer(1, 100) <= 45;
    logs.push(sampleLog(ms, random.pick(isRest ? restStatuses : workStatuses)));
    const limitMs = random.pick(isRest ? restLimits : workLimits) * MILLISECONDS_IN_MINUTE;
    // The 1s are milliseconds: a limit of 30 minutes gives 1,799,999, 1,800,000 or 1,800,001 ms,
    // or up to 90 minutes more.
    const beyondMs = random.pick([-1, 0, 1, random.integer(0, 90) * MILLISECONDS_IN_MINUTE]);
    const anyMs = random.integer(1, (4 * MILLISECONDS_IN_HOUR) / MILLISECONDS_IN_MINUTE) * MILLISECONDS_IN_MINUTE;
    // Each choice is at least a minute, so time advances and the loop ends; the last log may reach
    // beyond toMs.
    ms += random.pick([limitMs + beyondMs, anyMs]);
  }
  return logs;
}
