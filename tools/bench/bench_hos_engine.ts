// What an hours calculation costs. Every phone of a driver runs one each minute; the JSON text of its arguments and its
// answer, which the engine's own page needs anyway, is the measure.
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type { EngineArguments, EngineLog } from '#hos_engine/hos_engine_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { instantOf, sampleArguments, sampleLog } from '#test/hours/hos_scenarios.ts';
import { millisecondsOf } from './timing.ts';

export const name = 'hours calculation';

const DAYS = 183;
const ROUNDS = 200;
const nowMs = instantOf('2025-06-30 16:00');
const states = [DutyStatusId.OnDuty, DutyStatusId.Driving, DutyStatusId.OffDuty, DutyStatusId.Driving];

export async function run() {
  const half = sixMonths(2000);
  const full = sixMonths(4000);
  const result = logsDetailedHistory(...half);
  const times = { json: [] as number[], halfTwice: [] as number[], full: [] as number[] };
  // In turns, so that the warm-up and a busy moment of the machine hit all three alike.
  for (let round = 0; round < ROUNDS; round += 1) {
    times.json.push(await millisecondsOf(() => JSON.parse(JSON.stringify([half, result]))));
    // Twice, to last as long as the full one: other programs disturb a long run more often than a short one.
    times.halfTwice.push(await millisecondsOf(() => [logsDetailedHistory(...half), logsDetailedHistory(...half)]));
    times.full.push(await millisecondsOf(() => logsDetailedHistory(...full)));
  }
  const halfMs = undisturbed(times.halfTwice) / 2;
  return [
    {
      figure: 'six months with 2,000 logs, against the JSON round trip of its arguments and answer',
      value: halfMs / undisturbed(times.json),
      limit: 3,
    },
    {
      figure: 'twice the logs, against the time for half of them',
      value: undisturbed(times.full) / halfMs,
      limit: 2.2,
    },
  ];
}

/** The days of a driver who is often interrupted, with ten hours off each night. */
function sixMonths(count: number): EngineArguments {
  const perDay = Math.ceil(count / DAYS);
  const logs: EngineLog[] = [sampleLog(0, DutyStatusId.OffDuty)];
  for (let index = 1; index < count; index += 1) {
    const day = Math.floor(index / perDay);
    const place = index % perDay;
    const startMs = nowMs - (DAYS - day) * MILLISECONDS_IN_DAY;
    const state = place === perDay - 1 ? DutyStatusId.OffDuty : (states[place % states.length] ?? DutyStatusId.OnDuty);
    logs.push(
      sampleLog(startMs + (place * 13 * MILLISECONDS_IN_HOUR) / perDay, state, {
        VehicleId: 281474976710000 + (day % 3),
        Location: 'Bloomington, IL',
        GeoState: day % 5 === 0 ? 'IN' : 'IL',
        Lat: 40.484203,
        Lng: -88.993687,
        Address: '3 mi SE Bloomington, IL',
        GpsDistanceMeters: 48213.4,
        OdometerMeters: 412345678 + index * 48213,
      }),
    );
  }
  return sampleArguments(logs, nowMs);
}

/** What the work takes while nothing else runs: other programs only ever add time. */
function undisturbed(timesMs: readonly number[]): number {
  return [...timesMs].sort((a, b) => a - b)[Math.floor(timesMs.length / 10)] ?? Number.NaN;
}
