import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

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
  readonly Label: string;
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
const awayFromWork: readonly DutyStatusId[] = [
  DutyStatusId.OffDuty,
  DutyStatusId.SleeperBerth,
  DutyStatusId.PersonalConveyance,
  DutyStatusId.Disconnected,
  DutyStatusId.WaitingTime,
];

/** By rest-break type. Type 3, no break, has no row. */
export const RestbreakSettings: Readonly<Record<number, RestbreakSetting>> = {
  1: {
    RestbreakType: 1,
    Label: 'Property (off-duty/sleeper)',
    Enabled: true,
    MaxOnHours: 8,
    MinBreakMinutes: 30,
    BreakStates: awayFromWork,
    ViolationStates: [DutyStatusId.Driving],
    ChargeStates: everyStatus,
  },
  2: {
    RestbreakType: 2,
    Label: 'Explosives/HazMat (on-duty)',
    Enabled: true,
    MaxOnHours: 8,
    MinBreakMinutes: 30,
    BreakStates: [
      DutyStatusId.OffDuty,
      DutyStatusId.SleeperBerth,
      DutyStatusId.PersonalConveyance,
      DutyStatusId.YardMove,
      DutyStatusId.Disconnected,
      DutyStatusId.OnDuty,
      DutyStatusId.WaitingTime,
    ],
    ViolationStates: [DutyStatusId.Driving],
    ChargeStates: everyStatus,
  },
  4: {
    RestbreakType: 4,
    Label: 'California Mealbreak (off-duty/sleeper)',
    Enabled: true,
    MaxOnHours: 5,
    MinBreakMinutes: 30,
    BreakStates: awayFromWork,
    ViolationStates: [DutyStatusId.Driving, DutyStatusId.OnDuty, DutyStatusId.YardMove],
    ChargeStates: [DutyStatusId.Driving, DutyStatusId.OnDuty, DutyStatusId.YardMove],
  },
} satisfies { [Type in Exclude<Restbreak, typeof RESTBREAK.NONE>]: RestbreakSetting & { RestbreakType: Type } };

/** How the settings page describes the break. The texts differ from those of the rule rows above. */
export const RESTBREAK_OPTIONS: Readonly<Record<number, { readonly label: string }>> = {
  [RESTBREAK.PROPERTY]: { label: 'Property (on-duty/off-duty/sleeper)' },
  [RESTBREAK.HAZMAT]: { label: 'Explosives/HazMat (on-duty)' },
  [RESTBREAK.NONE]: { label: 'None' },
  [RESTBREAK.CALIFORNIA_MEALBREAK]: { label: 'California Mealbreak (off-duty/sleeper)' },
} satisfies Record<Restbreak, { label: string }>;

/** What a ruleset's `restbreakModifiers` lists. */
export const RESTBREAK_MODIFIERS = { HAZMAT: 1, NONE: 2 } as const;
type RestbreakModifier = (typeof RESTBREAK_MODIFIERS)[keyof typeof RESTBREAK_MODIFIERS];

export const RESTBREAK_MODIFIER_SETTINGS = {
  [RESTBREAK_MODIFIERS.HAZMAT]: {
    label: 'Hazmat',
    // The driver stays with the load: time on duty counts as the break.
    breakStates: [
      DutyStatusId.OffDuty,
      DutyStatusId.SleeperBerth,
      DutyStatusId.OnDuty,
      DutyStatusId.PersonalConveyance,
      DutyStatusId.YardMove,
      DutyStatusId.Disconnected,
      DutyStatusId.WaitingTime,
    ],
  },
  [RESTBREAK_MODIFIERS.NONE]: { label: 'none', enabled: false },
} as const satisfies Record<
  RestbreakModifier,
  { label: string; enabled?: boolean; breakStates?: readonly DutyStatusId[] }
>;
