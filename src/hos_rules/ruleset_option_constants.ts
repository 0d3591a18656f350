/*
 * Pairs shift rules with cycle rules into the rulesets a carrier can pick, each under a fixed
 * number and label. The table is filled while the module loads: `option` looks up both halves by
 * type number and puts the rows themselves into the entry. `ShiftCycleTypes` gives code a name for
 * the numbers it refers to, and the type check on the table demands a row for each name. The shift
 * and cycle tables must therefore be complete before this module runs.
 */
import type { CycleSetting } from '#hos_rules/cycle_constants.ts';
import { CycleSettings } from '#hos_rules/cycle_constants.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';
import { ShiftSettings } from '#hos_rules/shift_constants.ts';

/** The Canadian options have no name here. */
export const ShiftCycleTypes = {
  US_PROPERTY_8_70: 1,
  US_PROPERTY_7_60: 2,
  US_SHORT_HAUL_PROPERTY_8_70: 3,
  US_SHORT_HAUL_PROPERTY_7_60: 4,
  US_SHORT_HAUL_PASSENGER_8_70: 5,
  US_SHORT_HAUL_PASSENGER_7_60: 6,
  US_SHORT_HAUL_HUNDRED_FIFTY_NON_CDL_PROPERTY_8_70: 7,
  US_SHORT_HAUL_HUNDRED_FIFTY_NON_CDL_PROPERTY_7_60: 8,
  US_PASSENGER_8_70: 200,
  US_PASSENGER_7_60: 201,
  AK_PROPERTY_8_80: 202,
  AK_PROPERTY_7_70: 203,
  AK_PASSENGER_8_80: 204,
  AK_PASSENGER_7_70: 205,
  CA_SCHOOL_FLV_8_80: 500,
  CA_FARM_8_112: 501,
  CA_PROPERTY_8_80: 502,
  CA_FLAMMABLE_LIQUID_8_80: 503,
  CA_PASSENGER_8_80: 504,
  CA_MOTION_PICTURE_8_80: 505,
  FL_8_80: 900,
  FL_7_70: 901,
  NE_8_80: 2700,
  NE_7_70: 2701,
  NC_8_80: 3300,
  NC_7_70: 3301,
  OK_8_70: 3600,
  OK_7_60: 3601,
  OR_8_80: 3700,
  OR_7_70: 3701,
  SC_8_80: 4000,
  SC_7_70: 4001,
  TX_7_70: 4300,
  WI_8_80: 4900,
  WI_7_70: 4901,
} as const;
/**
 * Used in the `satisfies` check at the end of the table: a name added above without a row there
 * doesn't compile. The Canadian rows, 10000 to 10003, pass as plain numbers.
 */
type ShiftCycleType = (typeof ShiftCycleTypes)[keyof typeof ShiftCycleTypes];

/** A named pair of a shift and a cycle that a carrier can choose. */
export interface ShiftCycleOption {
  /**
   * Written out for the option itself, not put together from the labels of its shift and cycle.
   * `option` also quotes it in its error.
   */
  readonly Label: string;
  /**
   * The row as it holds under the revised rules. For an earlier instant, pass its `ShiftType` to
   * `shiftSettingAt`: for option 1 that gives eight hours in the sleeper berth in place of the
   * seven found here.
   */
  readonly Shift: ShiftSetting;
  /**
   * Options can share one row: 1, 3, 5, 7 and 200 all point to cycle 2, so a change to that cycle
   * reaches all five.
   */
  readonly Cycle: CycleSetting;
}

/** By shift-cycle type. */
export const ShiftCycleOptions: Readonly<Record<number, ShiftCycleOption>> = {
  1: option('USA Property (8/70)', { shift: 1, cycle: 2 }),
  2: option('USA Property (7/60)', { shift: 1, cycle: 1 }),
  3: option('USA 150 Air-Mile (Property) (8/70)', { shift: 2, cycle: 2 }),
  4: option('USA 150 Air-Mile (Property) (7/60)', { shift: 2, cycle: 1 }),
  5: option('USA 150 Air-Mile (Passenger) (8/70)', { shift: 3, cycle: 2 }),
  6: option('USA 150 Air-Mile (Passenger) (7/60)', { shift: 3, cycle: 1 }),
  7: option('USA 150 Air-Mile (Non-CDL Property) (8/70)', { shift: 4, cycle: 2 }),
  8: option('USA 150 Air-Mile (Non-CDL Property) (7/60)', { shift: 4, cycle: 1 }),
  200: option('USA Passenger (8/70)', { shift: 200, cycle: 2 }),
  201: option('USA Passenger (7/60)', { shift: 200, cycle: 1 }),
  202: option('Alaska Property (8/80)', { shift: 201, cycle: 200 }),
  203: option('Alaska Property (7/70)', { shift: 201, cycle: 201 }),
  204: option('Alaska Passenger (8/80)', { shift: 202, cycle: 200 }),
  205: option('Alaska Passenger (7/70)', { shift: 202, cycle: 201 }),
  500: option('California School/FLV (8/80)', { shift: 500, cycle: 500 }),
  501: option('California Farm (8/112)', { shift: 501, cycle: 501 }),
  502: option('California Property (8/80)', { shift: 502, cycle: 500 }),
  503: option('California Flammable Liquid (8/80)', { shift: 503, cycle: 500 }),
  504: option('California Passenger (8/80)', { shift: 504, cycle: 500 }),
  505: option('California Motion Picture (8/80)', { shift: 505, cycle: 500 }),
  900: option('Florida (8/80)', { shift: 900, cycle: 900 }),
  901: option('Florida (7/70)', { shift: 900, cycle: 901 }),
  2700: option('Nebraska (8/80)', { shift: 2700, cycle: 2700 }),
  2701: option('Nebraska (7/70)', { shift: 2700, cycle: 2701 }),
  3300: option('North Carolina (8/80)', { shift: 3300, cycle: 3300 }),
  3301: option('North Carolina (7/70)', { shift: 3300, cycle: 3301 }),
  3600: option('Oklahoma (8/70)', { shift: 3600, cycle: 3600 }),
  3601: option('Oklahoma (7/60)', { shift: 3600, cycle: 3601 }),
  3700: option('Oregon (8/80)', { shift: 3700, cycle: 3700 }),
  3701: option('Oregon (7/70)', { shift: 3700, cycle: 3701 }),
  4000: option('South Carolina (8/80)', { shift: 4000, cycle: 4000 }),
  4001: option('South Carolina (7/70)', { shift: 4000, cycle: 4001 }),
  4300: option('Texas (7/70)', { shift: 4300, cycle: 4300 }),
  4900: option('Wisconsin (8/80)', { shift: 4900, cycle: 4900 }),
  4901: option('Wisconsin (7/70)', { shift: 4900, cycle: 4901 }),
  10000: option('Canada South Cycle 1 (70 hour / 7 day)', { shift: 10000, cycle: 10000 }),
  10001: option('Canada South Cycle 2 (120 hour / 14 day)', { shift: 10000, cycle: 10001 }),
  10002: option('Canada North Cycle 1 (80 hour / 7 day)', { shift: 10001, cycle: 10002 }),
  10003: option('Canada North Cycle 2 (120 hour / 14 day)', { shift: 10001, cycle: 10003 }),
} satisfies Record<number, ShiftCycleOption> & Record<ShiftCycleType, ShiftCycleOption>;

/**
 * Must stay a function declaration, since the table above calls it before this point is reached.
 * The two numbers are passed by name because they are easily confused: option 201 joins shift 200
 * with cycle 1, and swapped bare numbers would still compile.
 */
function option(Label: string, types: { shift: number; cycle: number }): ShiftCycleOption {
  const Shift = ShiftSettings[types.shift];
  const Cycle = CycleSettings[types.cycle];
  // A mistyped number stops the module from loading, with the option's label in the message,
  // instead of surfacing later as an undefined rule. The check also narrows both lookups to real
  // rows for the return below.
  if (!Shift || !Cycle) throw new Error(`${Label}: no such shift or cycle`);
  // Both rows go in by reference, so an option shows the very objects of the shift and cycle
  // tables. Copy them before altering a setting for one ruleset.
  return { Label, Shift, Cycle };
}
