/*
 * Works out which hours-of-service rulesets apply to a driver. The US part is his stored overrides
 * if he has any, else a short-haul variant for one demo driver, else the shared default. The
 * Canadian part is rebuilt on each call from his cycle changes, and exists only while his settings
 * enable Canada. `historicalRulesetsOf` joins the two, US first, and marks superseded Canadian
 * rulesets as deleted; `rulesetsOf` drops those. Only the overrides are stored here, so a new
 * cycle change shows at the next read.
 */
import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  CanadaCycleOne,
  CanadaCycleTwo,
  CYCLE_RESTART_34_HOURS,
  CYCLE_RESTART_36_HOURS,
  CYCLE_RESTART_72_HOURS,
  CYCLES,
} from '#hos_rules/cycle_constants.ts';
import { CanadaNorth, CanadaSouth } from '#hos_rules/jurisdiction_constants.ts';
import { RESTBREAK } from '#hos_rules/rest_break_constants.ts';
import { ShiftCycleOptions } from '#hos_rules/ruleset_option_constants.ts';
import { SHIFTS } from '#hos_rules/shift_constants.ts';
import { UsShortHaulRulesetTypeEnum } from '#hos_rules/short_haul_constants.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { makeTable } from '../records.ts';
import { hoursOf } from './driver_hours.ts';
import { hoursSettingsOf } from './hours_settings.ts';

type Ruleset = Omit<HosRuleset, 'restbreakModifiers'>;

const usProperty: Ruleset = {
  name: 'USA Property (8/70)',
  boundingUsState: '',
  cycle: CYCLES.EIGHT_DAYS_SEVENTY_HOURS,
  shift: SHIFTS.US_INTERSTATE_PROPERTY,
  restart: CYCLE_RESTART_34_HOURS,
  restbreak: RESTBREAK.PROPERTY,
  dailyOffDuty: 0,
  driverId: 0,
};

export const groupRulesets: readonly Ruleset[] = [usProperty];

/** By Canadian cycle number: the shift-cycle types of the South and of the North, and the rest that restarts the cycle. */
const canadianCycles = {
  [CanadaCycleOne]: { south: 10_000, north: 10_002, restart: CYCLE_RESTART_36_HOURS },
  [CanadaCycleTwo]: { south: 10_001, north: 10_003, restart: CYCLE_RESTART_72_HOURS },
};

export function rulesetsOf(driverId: number): readonly Ruleset[] {
  return historicalRulesetsOf(driverId).filter(({ deleted }) => !deleted);
}

/** A change of cycle deletes the driver's Canadian rulesets and creates their successors. */
export function historicalRulesetsOf(driverId: number): readonly Ruleset[] {
  // The entry at 0 puts the driver in cycle one until his first recorded change, so he has
  // Canadian rules even without any change.
  const changes = hoursSettingsOf(driverId).canadaHosEnabled
    ? [{ atMs: 0, cycleNumber: CanadaCycleOne }, ...hoursOf(driverId).cycleChanges]
    : [];
  // Two recorded changes give three entries: those at index 0 and 1 are deleted, and index 2
  // supplies the live pair of South and North. The last entry wins, so `cycleChanges` must run
  // from oldest to newest.
  return [
    ...usRulesetsOf(driverId).map((ruleset) => ({ ...ruleset, createdAtMs: 0, deleted: false })),
    ...changes.flatMap(({ atMs, cycleNumber }, i) =>
      makeCanadianRulesets(cycleNumber).map((ruleset) => ({
        ...ruleset,
        driverId,
        createdAtMs: atMs,
        deleted: i < changes.length - 1,
      })),
    ),
  ];
}

function makeCanadianRulesets(cycleNumber: number): readonly Ruleset[] {
  // Any number other than that of cycle one is treated as cycle two, so the lookup can't miss.
  const { south, north, restart } = canadianCycles[cycleNumber === CanadaCycleOne ? CanadaCycleOne : CanadaCycleTwo];
  return [
    { boundingUsState: CanadaSouth, cycle: south, shift: SHIFTS.CANADA_EXTRAPROVINCIAL_SOUTH_SHIFT, dailyOffDuty: 1 },
    { boundingUsState: CanadaNorth, cycle: north, shift: SHIFTS.CANADA_EXTRAPROVINCIAL_NORTH_SHIFT, dailyOffDuty: 2 },
  ].map((zone) => ({ ...zone, name: ShiftCycleOptions[zone.cycle]?.Label ?? '', restart, restbreak: RESTBREAK.NONE }));
}

const rulesetsOfDrivers = makeTable<{ readonly id: number; readonly rulesets: readonly Partial<Ruleset>[] }>(
  'set of rules of a driver',
);

/** Gives a driver rulesets of his own in place of his organization's. A rule that isn't named stays as there. */
export function changeUsRulesets(driverId: number, rulesets: readonly Partial<Ruleset>[]): void {
  rulesetsOfDrivers.put({ id: driverId, rulesets });
}

/** One demo driver may claim the short-haul exemption. */
function usRulesetsOf(driverId: number): readonly Ruleset[] {
  const own = rulesetsOfDrivers.find(driverId);
  // Each override is laid over the default property ruleset. A stored empty list still counts as
  // his own and leaves him without US rulesets.
  if (own) return own.rulesets.map((ruleset) => ({ ...usProperty, ...ruleset }));
  if (driverId !== demoDrivers.irene) return groupRulesets;
  return [
    { ...usProperty, driverId, usShortHaulRulesetType: UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PROPERTY },
  ];
}
