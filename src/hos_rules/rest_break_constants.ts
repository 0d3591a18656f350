import {
  DISCONNECTED_ID,
  DutyStatusId,
  OFF_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  WAITING_TIME_ID,
} from '#hos_rules/duty_status_constants.ts';
import { REVISED_RULES_FROM_MS } from '#hos_rules/rule_revision_constants.ts';

/** What a ruleset's `restbreak` holds. */
export const RESTBREAK = {
  PROPERTY: 1,
  HAZMAT: 2,
  NONE: 3,
  CALIFORNIA_MEALBREAK: 4,
} as const;
type Restbreak = (typeof RESTBREAK)[keyof typeof RESTBREAK];

export const RESTBREAKS = {
  DEFAULT: RESTBREAK.PROPERTY,
  HAZMAT: RESTBREAK.HAZMAT,
  NONE: RESTBREAK.NONE,
  CALIFORNIA_MEALBREAK: RESTBREAK.CALIFORNIA_MEALBREAK,
} as const;

export interface RestbreakSetting {
  readonly RestbreakType: number;
  readonly Enabled: boolean;
  /** Charged hours after which a break is due. */
  readonly MaxOnHours: number;
  readonly MinBreakMinutes: number;
  /** Statuses whose time counts as the break. */
  readonly BreakStates: readonly DutyStatusId[];
  /** Statuses in which going on without the break is a violation. */
  readonly ViolationStates: readonly DutyStatusId[];
  /** Statuses whose time counts towards `MaxOnHours`. */
  readonly ChargeStates: readonly DutyStatusId[];
}

const everyStatus: readonly DutyStatusId[] = Object.values(DutyStatusId);
const { Driving, OnDuty, YardMove } = DutyStatusId;
const everythingButDriving = everyStatus.filter((status) => status !== Driving);
const awayFromWork: readonly DutyStatusId[] = [
  OFF_DUTY_ID,
  SLEEPER_ID,
  PERSONAL_CONVEYANCE_ID,
  DISCONNECTED_ID,
  WAITING_TIME_ID,
];

/** 49 CFR 395.3(a)(3)(ii): half an hour without driving after eight hours of it. */
const federalBreak = {
  Enabled: true,
  MaxOnHours: 8,
  MinBreakMinutes: 30,
  BreakStates: everythingButDriving,
  ViolationStates: [Driving],
  ChargeStates: [Driving],
} satisfies Partial<RestbreakSetting>;

/** By rest-break type. Type 3, no break, has no row. */
export const RestbreakSettings: Readonly<Record<number, RestbreakSetting>> = {
  1: { RestbreakType: 1, ...federalBreak },
  2: { RestbreakType: 2, ...federalBreak },
  4: {
    RestbreakType: 4,
    Enabled: true,
    MaxOnHours: 5,
    MinBreakMinutes: 30,
    BreakStates: awayFromWork,
    ViolationStates: [Driving, OnDuty, YardMove],
    ChargeStates: [Driving, OnDuty, YardMove],
  },
} satisfies { [Type in Exclude<Restbreak, typeof RESTBREAK.NONE>]: RestbreakSetting & { RestbreakType: Type } };

/** The federal breaks before the rules were revised, on 2020-09-29: all time counted, not only that at the wheel. */
const formerRestbreaks: Readonly<Record<number, RestbreakSetting>> = {
  1: { RestbreakType: 1, ...federalBreak, BreakStates: awayFromWork, ChargeStates: everyStatus },
  // 49 CFR 395.1(q): the driver stays with his load, so time on duty counts as his break.
  2: { RestbreakType: 2, ...federalBreak, BreakStates: [...awayFromWork, OnDuty, YardMove], ChargeStates: everyStatus },
};

export function restbreakSettingAt(restbreakType: number, atMs: number): RestbreakSetting | undefined {
  const former = atMs < REVISED_RULES_FROM_MS ? formerRestbreaks[restbreakType] : undefined;
  return former ?? RestbreakSettings[restbreakType];
}

/** How the settings page describes the break. */
export const RESTBREAK_OPTIONS: Readonly<Record<number, { readonly label: string }>> = {
  [RESTBREAK.PROPERTY]: { label: 'Property (on-duty/off-duty/sleeper)' },
  [RESTBREAK.HAZMAT]: { label: 'Explosives/HazMat (on-duty)' },
  [RESTBREAK.NONE]: { label: 'None' },
  [RESTBREAK.CALIFORNIA_MEALBREAK]: { label: 'California Mealbreak (off-duty/sleeper)' },
} satisfies Record<Restbreak, { label: string }>;

/** What a ruleset's `restbreakModifiers` lists. */
export const RESTBREAK_MODIFIERS = { HAZMAT: 1, NONE: 2 } as const;
