/** What is particular to each behavior label. What follows from its key is added in `label_configs.ts`. */
import type { LabelColor, LabelConfig, LabelGroup } from '#safety_events/labels/label_types.ts';
import { HARSH_EVENT_LABEL_TYPE } from '#safety_events/labels/label_types.ts';

/**
 * What an entry has to state about its label, and what it may leave out. The fields under
 * `Partial` have defaults in `makeBaseConfig`: the key as `labelType`, the pair of true and false
 * as `mutateLabelValue`, and false for `showOnlyForDualCameras`. The fields of the first `Pick`
 * are optional already and simply stay absent. Since the facts are spread over the defaults,
 * writing `mutateLabelValue: undefined` is not the same as omitting it: the first takes the toggle
 * away, the second keeps it. A field added here also lands in the finished config, unless
 * `makeBaseConfig` takes it out as it does `text` and `groups`.
 */
export interface LabelFacts
  extends Pick<LabelConfig, 'modalText' | 'isFilteredByThreshold' | 'manual'>,
    Partial<Pick<LabelConfig, 'labelType' | 'mutateLabelValue' | 'showOnlyForDualCameras'>> {
  /** The label's text in English, and the key of its translations. */
  readonly text: readonly [string, string];
  /** The label's group in the base form, and in the risk-factor form. */
  readonly groups: readonly [keyof typeof LabelGroup, keyof typeof LabelGroup];
  /**
   * Used as a style name in `eventLabelStyles`, so a new color needs an entry there and in
   * `LabelColor`. The color belongs to the label and is the same in both forms, even where the
   * group changes. It mostly goes with the base group: orange for HarshDriving, yellow for
   * LegacyRoadRisk, blue for LegacyDriverRisk, purple for LegacyFollowingDistance and teal for
   * LegacyOther. ForwardCollisionWarning in red and PolicyViolationMask in purple depart from
   * this, so the color can't be derived from the group.
   */
  readonly labelColor: LabelColor;
  /**
   * Has no default, because it can't be derived from the key: HarshTurn has SHARP_TURN, and
   * RollingStop has ROLLED_STOP_SIGN. It isn't unique either. TAILGATING stands for four labels
   * and DISTRACTED_DRIVING for two, so a label can't be found again from this value alone. The
   * type is a plain string, which means that the compiler won't notice a misspelled one.
   */
  readonly coachableItemType: string;
}

/** The keys are the backend's names, "NearCollison" included. */
export const labelFacts = {
  Acceleration: {
    text: ['Harsh Accel', 'safety-label-acceleration'],
    groups: ['HarshDriving', 'HarshDriving'],
    labelColor: 'orange',
    coachableItemType: 'ACCEL',
    labelType: HARSH_EVENT_LABEL_TYPE,
    isFilteredByThreshold: true,
    modalText: 'Harsh Acceleration',
  },
  Braking: {
    text: ['Harsh Brake', 'safety-label-braking'],
    groups: ['HarshDriving', 'HarshDriving'],
    labelColor: 'orange',
    coachableItemType: 'BRAKING',
    labelType: HARSH_EVENT_LABEL_TYPE,
    isFilteredByThreshold: true,
    modalText: 'Harsh Braking',
  },
  Crash: {
    text: ['Crash', 'safety-label-crash'],
    groups: ['HarshDriving', 'Crash'],
    labelColor: 'orange',
    coachableItemType: 'CRASH',
    labelType: HARSH_EVENT_LABEL_TYPE,
    isFilteredByThreshold: true,
    modalText: 'A Crash',
  },
  HarshTurn: {
    text: ['Harsh Turn', 'safety-label-harshTurn'],
    groups: ['HarshDriving', 'HarshDriving'],
    labelColor: 'orange',
    coachableItemType: 'SHARP_TURN',
    labelType: HARSH_EVENT_LABEL_TYPE,
    isFilteredByThreshold: true,
    modalText: 'Harsh Turning',
  },
  RolloverProtection: {
    text: ['Rollover Protection', 'safety-label-rolloverProtection'],
    groups: ['HarshDriving', 'HarshDriving'],
    labelColor: 'orange',
    coachableItemType: 'ROLLOVER_PROTECTION',
    labelType: HARSH_EVENT_LABEL_TYPE,
    mutateLabelValue: undefined,
  },
  YawControl: {
    text: ['Yaw Control', 'safety-label-yawControl'],
    groups: ['HarshDriving', 'HarshDriving'],
    labelColor: 'orange',
    coachableItemType: 'YAW_CONTROL',
    labelType: HARSH_EVENT_LABEL_TYPE,
    mutateLabelValue: undefined,
  },
  Speeding: {
    text: ['Speeding', 'safety-label-speeding'],
    groups: ['LegacyRoadRisk', 'Speeding'],
    labelColor: 'yellow',
    coachableItemType: 'SPEEDING',
    manual: true,
  },
  RollingStop: {
    text: ['Rolling Stop', 'safety-label-rollingStop'],
    groups: ['LegacyRoadRisk', 'TrafficSignsAndSignals'],
    labelColor: 'yellow',
    coachableItemType: 'ROLLED_STOP_SIGN',
  },
  EdgeRailroadCrossingViolation: {
    text: ['Railroad Crossing Violation', 'safety-label-railroadcrossingviolation'],
    groups: ['LegacyRoadRisk', 'TrafficSignsAndSignals'],
    labelColor: 'yellow',
    coachableItemType: 'TILE_ROLLING_RAILROAD_CROSSING',
  },
  NoSeatbelt: {
    text: ['No Seatbelt', 'safety-label-noSeatbelt'],
    groups: ['LegacyDriverRisk', 'PolicyViolations'],
    labelColor: 'blue',
    coachableItemType: 'SEATBELT_POLICY',
    showOnlyForDualCameras: true,
  },
  NearCollison: {
    text: ['Near Collision', 'safety-label-nearCollision'],
    groups: ['LegacyRoadRisk', 'CollisionRisk'],
    labelColor: 'yellow',
    coachableItemType: 'NEAR_COLLISION',
  },
  MobileUsage: {
    text: ['Mobile Usage', 'safety-label-mobileUsage'],
    groups: ['LegacyDriverRisk', 'PolicyViolations'],
    labelColor: 'blue',
    coachableItemType: 'PHONE_POLICY',
    showOnlyForDualCameras: true,
    manual: true,
  },
  Drowsy: {
    text: ['Drowsy', 'safety-label-drowsy'],
    groups: ['LegacyDriverRisk', 'DistractedDriving'],
    labelColor: 'blue',
    coachableItemType: 'DROWSY',
    showOnlyForDualCameras: true,
    manual: true,
  },
  DefensiveDriving: {
    text: ['Defensive Driving', 'safety-label-defensiveDriving'],
    groups: ['LegacyOther', 'CollisionRisk'],
    labelColor: 'teal',
    coachableItemType: 'DEFENSIVE_DRIVING',
    manual: true,
  },
  ObstructedCamera: {
    text: ['Obstructed Camera', 'safety-label-obstructedCamera'],
    groups: ['LegacyDriverRisk', 'PolicyViolations'],
    labelColor: 'blue',
    coachableItemType: 'DRIVER_OBSTRUCTION_POLICY',
  },
  DidNotYield: {
    text: ['Did Not Yield', 'safety-label-didNotYield'],
    groups: ['LegacyRoadRisk', 'TrafficSignsAndSignals'],
    labelColor: 'yellow',
    coachableItemType: 'DID_NOT_YIELD',
    manual: true,
  },
  GenericDistraction: {
    text: ['Distracted', 'safety-label-genericDistraction'],
    groups: ['LegacyDriverRisk', 'DistractedDriving'],
    labelColor: 'blue',
    coachableItemType: 'DISTRACTED_DRIVING',
    modalText: 'Distracted Driving',
    showOnlyForDualCameras: true,
    manual: true,
  },
  EdgeDistractedDriving: {
    text: ['Distracted', 'safety-label-edgeDistractedDriving'],
    groups: ['LegacyDriverRisk', 'DistractedDriving'],
    labelColor: 'blue',
    coachableItemType: 'DISTRACTED_DRIVING',
    modalText: 'Distracted Driving',
    showOnlyForDualCameras: true,
  },
  GenericTailgating: {
    text: ['Tailgating', 'safety-label-genericTailgating'],
    groups: ['LegacyFollowingDistance', 'LegacyOther'],
    labelColor: 'purple',
    coachableItemType: 'TAILGATING',
    manual: true,
  },
  LaneDeparture: {
    text: ['Lane Departure', 'safety-label-laneDeparture'],
    groups: ['LegacyRoadRisk', 'TrafficSignsAndSignals'],
    labelColor: 'yellow',
    coachableItemType: 'LANE_DEPARTURE',
    manual: true,
  },
  FollowingDistanceSevere: {
    text: ['Following of 1–2s', 'safety-label-followingDistanceSevere'],
    groups: ['LegacyFollowingDistance', 'CollisionRisk'],
    labelColor: 'purple',
    coachableItemType: 'TAILGATING',
    manual: true,
  },
  FollowingDistanceModerate: {
    text: ['Following of 3–4s', 'safety-label-followingDistanceModerate'],
    groups: ['LegacyFollowingDistance', 'CollisionRisk'],
    labelColor: 'purple',
    coachableItemType: 'TAILGATING',
    manual: true,
  },
  LateResponse: {
    text: ['Late Response', 'safety-label-lateResponse'],
    groups: ['LegacyDriverRisk', 'CollisionRisk'],
    labelColor: 'blue',
    coachableItemType: 'LATE_RESPONSE',
    manual: true,
  },
  RanRedLight: {
    text: ['Ran Red Light', 'safety-label-ranRedLight'],
    groups: ['LegacyRoadRisk', 'TrafficSignsAndSignals'],
    labelColor: 'yellow',
    coachableItemType: 'RAN_RED_LIGHT',
    manual: true,
  },
  ForwardCollisionWarning: {
    text: ['Forward Collision Warning', 'safety-label-forwardCollisionWarning'],
    groups: ['LegacyRoadRisk', 'CollisionRisk'],
    labelColor: 'red',
    coachableItemType: 'FORWARD_COLLISION_WARNING',
  },
  EatingDrinking: {
    text: ['Eating/Drinking', 'safety-label-eatingDrinking'],
    groups: ['LegacyDriverRisk', 'PolicyViolations'],
    labelColor: 'blue',
    coachableItemType: 'FOOD_DRINK_POLICY',
    manual: true,
  },
  Smoking: {
    text: ['Smoking', 'safety-label-smoking'],
    groups: ['LegacyDriverRisk', 'PolicyViolations'],
    labelColor: 'blue',
    coachableItemType: 'SMOKING_POLICY',
    manual: true,
  },
  FollowingDistance: {
    text: ['Following Distance', 'safety-label-followingDistance'],
    groups: ['LegacyFollowingDistance', 'CollisionRisk'],
    labelColor: 'purple',
    coachableItemType: 'TAILGATING',
  },
  PolicyViolationMask: {
    text: ['No Mask', 'safety-label-policyViolationMask'],
    groups: ['LegacyDriverRisk', 'PolicyViolations'],
    labelColor: 'purple',
    coachableItemType: 'MASK_POLICY',
  },
  Drinking: {
    text: ['Drinking', 'safety-label-drinking'],
    groups: ['LegacyDriverRisk', 'LegacyOther'],
    labelColor: 'blue',
    coachableItemType: 'DRINK_POLICY',
    showOnlyForDualCameras: true,
  },
  Eating: {
    text: ['Eating', 'safety-label-eating'],
    groups: ['LegacyDriverRisk', 'LegacyOther'],
    labelColor: 'blue',
    coachableItemType: 'FOOD_POLICY',
    showOnlyForDualCameras: true,
  },
} as const satisfies Record<string, LabelFacts>;

/**
 * The exact union of the keys above. `satisfies` checks each entry against `LabelFacts` but leaves
 * the keys as they are; with a type annotation of `Record<string, LabelFacts>` this would be just
 * `string`, and the checks that rest on it would be lost. A new entry above enters the config maps
 * by itself, and `coachingScripts` won't compile until it has a text for it. The lists in
 * `label_lists.ts` are written by hand, and the compiler doesn't ask for the new key there.
 * Removing or renaming a key, on the other hand, breaks every place that spells it out.
 */
export type LabelKey = keyof typeof labelFacts;

/**
 * Shared by the two distraction labels, which in the risk-factor form have the same English text
 * and the same translation key. In the base form they share only the English "Distracted" and have
 * a key each. Code that must tell them apart therefore has to go by `labelKey`. The translation
 * key is also that of the group DistractedDriving, to which both belong in this form, so a new
 * translation changes the group's heading along with the labels. `as const` keeps the pair a
 * tuple; as a plain array of strings it would not fit `LabelFacts['text']`.
 */
const distractedDriving = ['Distracted Driving', 'safety-labelGroup-distractedDriving'] as const;

/** The labels that the risk-factor form calls otherwise. */
export const riskFactorLabelTexts: { readonly [Key in LabelKey]?: LabelFacts['text'] } = {
  GenericDistraction: distractedDriving,
  EdgeDistractedDriving: distractedDriving,
  FollowingDistanceSevere: ['Following of 0-2s', 'safety-label-followingDistanceSevereV2'],
  FollowingDistanceModerate: ['Following of 2-4s', 'safety-label-followingDistanceModerateV2'],
};

/** By an event's `accelType`, the label that it was raised for. Most types have none. */
export const HarshAccelTypeToSafetyBehaviorLabelType: Readonly<Record<string, LabelKey>> = {
  haAccel: 'Acceleration',
  haBraking: 'Braking',
  haSharpTurn: 'HarshTurn',
  haCrash: 'Crash',
  haRolloverProtectionBrakeControlActivated: 'RolloverProtection',
  haRolloverProtectionEngineControlActivated: 'RolloverProtection',
  haYawControlBrakeControlActivated: 'YawControl',
  haYawControlEngineControlActivated: 'YawControl',
  haRolledStopSign: 'RollingStop',
  haEvent: 'GenericDistraction',
};
