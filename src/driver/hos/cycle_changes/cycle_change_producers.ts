import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import { CanadaCycleOne, CYCLE_RESTART_36_HOURS, CYCLE_RESTART_72_HOURS, CYCLES } from '#hos_rules/cycle_constants.ts';
import { CanadaNorth, CanadaSouth } from '#hos_rules/jurisdiction_constants.ts';

/** By zone: the first cycle and the second. */
const canadianCycles: ReadonlyMap<string, readonly [number, number]> = new Map([
  [
    CanadaSouth,
    [
      CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_SEVEN_DAYS_SEVENTY_HOURS,
      CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_FOURTEEN_DAYS_HUNDRED_TWENTY_HOURS,
    ],
  ],
  [
    CanadaNorth,
    [
      CYCLES.CANADA_EXTRAPROVINCIAL_NORTH_SEVEN_DAYS_EIGHTY_HOURS,
      CYCLES.CANADA_EXTRAPROVINCIAL_NORTH_FOURTEEN_DAYS_HUNDRED_TWENTY_HOURS,
    ],
  ],
]);

/** The rests that start the first cycle and the second anew (SOR/2005-313, s. 28). */
const canadianRestarts: readonly number[] = [CYCLE_RESTART_36_HOURS, CYCLE_RESTART_72_HOURS];

/** A driver follows one cycle in both zones of Canada. Other rulesets stay as they are. */
export function withCanadaCycle(ruleset: HosRuleset, cycleNum: number): HosRuleset {
  const cycles = canadianCycles.get(ruleset.boundingUsState);
  if (!cycles) return ruleset;
  const [cycle, restart] =
    cycleNum === CanadaCycleOne ? [cycles[0], CYCLE_RESTART_36_HOURS] : [cycles[1], CYCLE_RESTART_72_HOURS];
  return { ...ruleset, cycle, restart: canadianRestarts.includes(ruleset.restart) ? restart : ruleset.restart };
}

/**
 * In a driver's history the rulesets in force get successors, as the backend will give them: the days before keep their
 * cycle. One that has the cycle already, as in a download that brings this change, stays.
 */
export function withCanadaCycleFrom(
  history: readonly HosRuleset[],
  cycleNum: number,
  createdAtMs: number,
): readonly HosRuleset[] {
  const ended = history.filter(
    (ruleset) => !ruleset.deleted && withCanadaCycle(ruleset, cycleNum).cycle !== ruleset.cycle,
  );
  if (ended.length === 0) return history;
  return [
    ...history.map((ruleset) => (ended.includes(ruleset) ? { ...ruleset, deleted: true } : ruleset)),
    ...ended.map((ruleset) => ({ ...withCanadaCycle(ruleset, cycleNum), createdAtMs })),
  ];
}
