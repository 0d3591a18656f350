/** Logs made at random, for tests: the same seed gives the same log. */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time_constants.ts';
import { DutyStatusId } from '#driver/hos/rules/duty_status_constants.ts';
import type { EngineLog } from '#hos_engine/hos_engine_types.ts';
import { sampleLog } from '#hos_engine/scenario_notation.ts';

export interface Random {
  /** From 0 up to, but without, 1. */
  next(): number;
  /** A whole number below the limit. */
  below(limit: number): number;
  pick<T>(items: readonly T[]): T;
}

export function makeRandom(seed: number): Random {
  let state = seed >>> 0;
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const below = (limit: number) => Math.floor(next() * limit);
  return {
    next,
    below,
    pick(items) {
      const item = items[below(items.length)];
      if (item === undefined) throw new Error('nothing to pick from');
      return item;
    },
  };
}

/** Where rules change their mind, in minutes. */
const limits = [29, 30, 120, 180, 420, 480, 600, 1440, 2040];
const restStatuses = [
  DutyStatusId.OffDuty,
  DutyStatusId.SleeperBerth,
  DutyStatusId.SleeperBerth,
  DutyStatusId.PersonalConveyance,
  DutyStatusId.Disconnected,
  DutyStatusId.WaitingTime,
];
const workStatuses = [DutyStatusId.Driving, DutyStatusId.Driving, DutyStatusId.OnDuty, DutyStatusId.YardMove];

/** No rest is shorter than a minute: those count or not depending on what comes after them. */
export function randomLogs(random: Random, fromMs: number, toMs: number): readonly EngineLog[] {
  const logs: EngineLog[] = [];
  for (let ms = fromMs; ms < toMs; ) {
    const isRest = random.next() < 0.45;
    logs.push(sampleLog(ms, random.pick(isRest ? restStatuses : workStatuses)));
    const limit = isRest ? random.pick(limits) : random.pick([30, 60, 180, 300, 480]);
    const slackMs = random.pick([-1, 0, 1, random.below(90) * MILLISECONDS_IN_MINUTE]);
    const isPlain = random.next() < 0.5;
    ms += isPlain
      ? (1 + random.below(240)) * MILLISECONDS_IN_MINUTE
      : Math.min(limit * MILLISECONDS_IN_MINUTE + slackMs, 40 * MILLISECONDS_IN_HOUR);
  }
  return logs;
}
