/*
 * Keeps the number of each US short-haul ruleset type together with the texts that name it. The
 * plain records end in `satisfies`, so the compiler asks for an entry when a type is added; the
 * two Maps have no such check and must be extended by hand. All tables are keyed by the ruleset
 * type except the one for shifts, whose keys come from `SHIFTS`. Only the revision lists take the
 * day into account.
 */
import { SEPT_29_2020_12AM_EDT } from '#core/time/time_constants.ts';
import { SHIFTS } from '#hos_rules/shift_constants.ts';

/** The `usShortHaulRulesetType` of a ruleset. */
export const UsShortHaulRulesetTypeEnum = {
  US_SHORT_HAUL_RULESET_TYPE_NONE: 0,
  US_SHORT_HAUL_RULESET_TYPE_PASSENGER: 1,
  US_SHORT_HAUL_RULESET_TYPE_PROPERTY: 2,
  US_SHORT_HAUL_RULESET_TYPE_HUNDRED_FIFTY_NON_CDL_PROPERTY: 3,
} as const;
/**
 * The union 0 | 1 | 2 | 3, taken from the values above, so a new type reaches the `satisfies`
 * checks below by itself.
 */
type UsShortHaulRulesetType = (typeof UsShortHaulRulesetTypeEnum)[keyof typeof UsShortHaulRulesetTypeEnum];

/**
 * Only the presence of a key tells something, since the entries are empty. Type 0 is left out on
 * purpose through `Exclude`, so looking it up gives undefined.
 */
export const SupportedUsShortHaulRulesetTypes: Readonly<Record<number, Readonly<Record<string, never>>>> = {
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PASSENGER]: {},
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PROPERTY]: {},
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_HUNDRED_FIFTY_NON_CDL_PROPERTY]: {},
} satisfies Record<Exclude<UsShortHaulRulesetType, 0>, object>;

/**
 * These texts don't depend on a day. Each equals the oldest entry for its type in the revision
 * lists below: type 2 gives '100/Property' here.
 */
export const UsShortHaulRulesetTypeToLabel: Readonly<Record<number, string>> = {
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_NONE]: '',
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PASSENGER]: '100/Passenger',
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PROPERTY]: '100/Property',
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_HUNDRED_FIFTY_NON_CDL_PROPERTY]: '150/Non-CDL',
} satisfies Record<UsShortHaulRulesetType, string>;

/**
 * The longer wording, also without regard to the day: types 1 and 2 read 150 here.
 */
export const UsShortHaulRulesetLabels: Readonly<Record<number, string>> = {
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_NONE]: '',
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PASSENGER]: '150 Air-Mile (Passenger)',
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PROPERTY]: '150 Air-Mile (Property)',
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_HUNDRED_FIFTY_NON_CDL_PROPERTY]: '150 Air-Mile (Non-CDL)',
} satisfies Record<UsShortHaulRulesetType, string>;

/** The short-haul shifts, with what the settings page says of them. */
export const US_SHORT_HAUL_SHIFTS: ReadonlyMap<number, string> = new Map([
  [SHIFTS.US_SHORT_HAUL_PROPERTY, 'US 150 Air-Mile (Property)'],
  [SHIFTS.US_SHORT_HAUL_PASSENGER, 'US 150 Air-Mile (Passenger)'],
  [SHIFTS.US_SHORT_HAUL_HUNDRED_FIFTY_NON_CDL_PROPERTY, 'US 150 Air-Mile (Non-CDL Property)'],
]);

/**
 * One step in a ruleset's naming. It ends where the next entry begins, so a list must stay in
 * ascending order, and its first entry starts at 0 to leave no later day without a label.
 */
export interface ShortHaulLabelRevision {
  readonly Label: string;
  /** The label holds for days that start at this instant or later. */
  readonly RuleRevisionTimeMs: number;
}

/** What each short-haul ruleset was called when, oldest first: the radius grew with the revision of 49 CFR 395.1(e). */
export const LabelRevisionsByUsShortHaulRulesetType: ReadonlyMap<number, readonly ShortHaulLabelRevision[]> = new Map([
  [UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_NONE, [{ Label: '', RuleRevisionTimeMs: 0 }]],
  [
    UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PASSENGER,
    [
      { Label: '100/Passenger', RuleRevisionTimeMs: 0 },
      { Label: '150/Passenger', RuleRevisionTimeMs: SEPT_29_2020_12AM_EDT },
    ],
  ],
  [
    UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PROPERTY,
    [
      { Label: '100/Property', RuleRevisionTimeMs: 0 },
      { Label: '150/Property', RuleRevisionTimeMs: SEPT_29_2020_12AM_EDT },
    ],
  ],
  [
    UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_HUNDRED_FIFTY_NON_CDL_PROPERTY,
    [{ Label: '150/Non-CDL', RuleRevisionTimeMs: 0 }],
  ],
]);
