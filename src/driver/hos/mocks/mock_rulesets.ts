import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { HosDriverRuleset } from '#driver/hos_state/hos_download_types.ts';
import {
  CYCLE_RESTART_34_HOURS,
  CYCLE_RESTART_36_HOURS,
  CYCLE_RESTART_NONE,
  CYCLES,
} from '#hos_rules/cycle_constants.ts';
import { DailyOffDutyTypes } from '#hos_rules/daily_off_duty_constants.ts';
import { CanadaNorth, CanadaSouth } from '#hos_rules/jurisdiction_constants.ts';
import { RESTBREAK, RESTBREAKS } from '#hos_rules/rest_break_constants.ts';
import { SHIFTS } from '#hos_rules/shift_constants.ts';
import { UsShortHaulRulesetTypeEnum } from '#hos_rules/short_haul_constants.ts';
import { getDriverId1, testDriverCanada1DriverId } from '#mocks/mock_identities_constants.ts';

export function mockHosDriverRuleset(fields?: Partial<HosRuleset>): HosRuleset {
  return {
    boundingUsState: '',
    name: '',
    cycle: CYCLES.SEVEN_DAYS_SIXTY_HOURS,
    restart: CYCLE_RESTART_34_HOURS,
    restbreak: RESTBREAKS.DEFAULT,
    shift: SHIFTS.US_INTERSTATE_PROPERTY,
    driverId: 1,
    dailyOffDuty: 0,
    restbreakModifiers: [],
    usShortHaulRulesetType: null,
    deleted: false,
    createdAtMs: 0,
    ...fields,
  };
}

export function mockDriverHosRuleset(boundingUsState: string, cycle: number): HosRuleset {
  return mockHosDriverRuleset({
    boundingUsState,
    cycle,
    name: 'test ruleset2',
    driverId: 2,
    dailyOffDuty: 2,
    usShortHaulRulesetType: 0,
  });
}

const usDefault: HosDriverRuleset = {
  name: 'Default',
  boundingUsState: '',
  cycle: CYCLES.SEVEN_DAYS_SIXTY_HOURS,
  shift: SHIFTS.US_INTERSTATE_PROPERTY,
  restart: CYCLE_RESTART_34_HOURS,
  restbreak: RESTBREAK.PROPERTY,
  dailyOffDuty: DailyOffDutyTypes.NONE_DAILY_OFFDUTY,
  driverId: null,
  usShortHaulRulesetType: 0,
};
const canadian = { restart: CYCLE_RESTART_36_HOURS, restbreak: RESTBREAK.NONE };

/** The rulesets that the sample downloads use, by what each has other than the US default. */
const sampleRulesets = {
  us60: {},
  us60WithoutRestart: { restart: CYCLE_RESTART_NONE, usShortHaulRulesetType: null },
  us70: { cycle: CYCLES.EIGHT_DAYS_SEVENTY_HOURS, usShortHaulRulesetType: null },
  shortHaulPassenger: {
    name: 'Short Haul exemption',
    shift: SHIFTS.US_SHORT_HAUL_PASSENGER,
    restbreak: RESTBREAK.NONE,
    driverId: getDriverId1(),
    usShortHaulRulesetType: UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PASSENGER,
  },
  texas: {
    name: 'Texas Intrastate',
    boundingUsState: 'TX',
    cycle: CYCLES.TX_SEVEN_DAYS_SEVENTY_HOURS,
    shift: SHIFTS.TX_INTRASTATE,
    usShortHaulRulesetType: null,
  },
  california: {
    name: 'CA Override',
    boundingUsState: 'CA',
    cycle: 500,
    shift: 502,
    restbreak: RESTBREAK.NONE,
    usShortHaulRulesetType: null,
  },
  alaska: {
    name: `State override of driver ${testDriverCanada1DriverId}`,
    boundingUsState: 'AK',
    cycle: 201,
    driverId: testDriverCanada1DriverId,
  },
  canadaSouth: {
    ...canadian,
    name: 'Default (Canada South)',
    boundingUsState: CanadaSouth,
    cycle: CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_SEVEN_DAYS_SEVENTY_HOURS,
    shift: SHIFTS.CANADA_EXTRAPROVINCIAL_SOUTH_SHIFT,
    dailyOffDuty: DailyOffDutyTypes.CANADA_EXTRAPROVINCIAL_SOUTH_DAILY_OFFDUTY,
  },
  canadaNorth: {
    ...canadian,
    name: 'Default (Canada North)',
    boundingUsState: CanadaNorth,
    cycle: CYCLES.CANADA_EXTRAPROVINCIAL_NORTH_SEVEN_DAYS_EIGHTY_HOURS,
    shift: SHIFTS.CANADA_EXTRAPROVINCIAL_NORTH_SHIFT,
    dailyOffDuty: DailyOffDutyTypes.CANADA_EXTRAPROVINCIAL_NORTH_DAILY_OFFDUTY,
  },
} satisfies Record<string, Partial<HosDriverRuleset>>;

export function sampleRuleset(name: keyof typeof sampleRulesets, fields?: Partial<HosDriverRuleset>): HosDriverRuleset {
  return { ...usDefault, ...sampleRulesets[name], ...fields };
}

/** The rulesets of the Canadian sample driver. */
export const MockedRuleset: readonly HosDriverRuleset[] = [
  sampleRuleset('us60', { driverId: 0 }),
  sampleRuleset('alaska'),
  sampleRuleset('canadaSouth'),
  sampleRuleset('canadaNorth'),
];

/** An entry of a group's history of rulesets; its shift and daily rest follow from its region. */
export function TestHistoricalRulesets(
  cycle: number,
  restart: number,
  boundingUsState: string,
  createdAtMs: number,
  deleted: boolean,
): HosDriverRuleset {
  const { shift, dailyOffDuty } =
    [sampleRulesets.canadaSouth, sampleRulesets.canadaNorth].find(
      (ruleset) => ruleset.boundingUsState === boundingUsState,
    ) ?? usDefault;
  return {
    name: '',
    cycle,
    shift,
    restart,
    restbreak: RESTBREAK.NONE,
    boundingUsState,
    driverId: null,
    dailyOffDuty,
    usShortHaulRulesetType: null,
    createdAtMs,
    deleted,
  };
}
