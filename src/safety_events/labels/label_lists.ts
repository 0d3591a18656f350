/** The labels as the product lists them. */

import { BaseLabelConfigsMap } from '#safety_events/labels/label_configs.ts';
import type { LabelKey } from '#safety_events/labels/label_facts_constants.ts';
import type { LabelConfig } from '#safety_events/labels/label_types.ts';

/**
 * Keeps the order of the arguments. The configs are those of the base form, taken when the module
 * loads, so these lists don't follow a change in `LabelConfigStore`. For the risk-factor form,
 * look the label up again by its `labelKey`.
 */
function configsOf(...keys: readonly LabelKey[]): readonly LabelConfig[] {
  // `get` may return undefined as far as the compiler knows; the empty array lets `flatMap` drop
  // such a gap.
  return keys.flatMap((key) => BaseLabelConfigsMap.get(key) ?? []);
}

/** The labels that every organization is offered. */
export const LabelConfigsBaseFromBehaviorLabels = configsOf(
  'Acceleration',
  'Braking',
  'HarshTurn',
  'Crash',
  'GenericDistraction',
  'RollingStop',
  'EatingDrinking',
  'Smoking',
  'DefensiveDriving',
  'DidNotYield',
  'Drowsy',
  'MobileUsage',
  'NearCollison',
  'NoSeatbelt',
  'ObstructedCamera',
  'Speeding',
  'LaneDeparture',
  'FollowingDistanceModerate',
  'FollowingDistanceSevere',
  'LateResponse',
  'RanRedLight',
  'Drinking',
  'Eating',
);
export const LabelConfigsTailgating = configsOf('GenericTailgating');
export const LabelConfigsRolloverYawControlFromBehaviorLabels = configsOf('RolloverProtection', 'YawControl');
export const LabelConfigsForwardCollisionWarning = configsOf('ForwardCollisionWarning');
export const LabelConfigsFollowingDistance = configsOf('FollowingDistance');
export const LabelConfigsNoMask = configsOf('PolicyViolationMask');
export const LabelConfigsRailroadCrossingViolation = configsOf('EdgeRailroadCrossingViolation');
/**
 * Chosen by hand and not by group: Eating is here, though neither of its groups is
 * PolicyViolations. Except for PolicyViolationMask, these labels are in the base list too, so
 * joining the two lists yields duplicates.
 */
export const LabelConfigsPolicyViolationLabels = configsOf(
  'MobileUsage',
  'Eating',
  'Drinking',
  'Smoking',
  'PolicyViolationMask',
  'ObstructedCamera',
  'NoSeatbelt',
);

/**
 * Not the same as the labels with the `labelType` "HarshEvent": Smoking is in this set, but has
 * its own key as type. Typed for any string, so that unchecked keys can be tested, while
 * `Set<LabelKey>` still checks the spelling here.
 */
export const BehaviorLabelsBackedByHarshAccel: ReadonlySet<string> = new Set<LabelKey>([
  'Acceleration',
  'Braking',
  'HarshTurn',
  'Crash',
  'RolloverProtection',
  'YawControl',
  'GenericDistraction',
  'FollowingDistance',
  'RollingStop',
  'ForwardCollisionWarning',
  'Smoking',
  'Eating',
  'Drinking',
  'MobileUsage',
  'PolicyViolationMask',
  'NoSeatbelt',
  'ObstructedCamera',
  'EdgeRailroadCrossingViolation',
]);

/**
 * Exactly the labels whose base group is LegacyDriverRisk. Nothing derives the list from the
 * facts, so a label that joins or leaves that group must be changed here too.
 */
export const DriverRiskLabelKeys: readonly LabelKey[] = [
  'NoSeatbelt',
  'MobileUsage',
  'Drowsy',
  'ObstructedCamera',
  'GenericDistraction',
  'EdgeDistractedDriving',
  'LateResponse',
  'EatingDrinking',
  'Smoking',
  'PolicyViolationMask',
  'Eating',
  'Drinking',
];

/** The gravest first. */
export const HarshEventLabelPriorities: readonly LabelKey[] = [
  'Crash',
  'Braking',
  'Acceleration',
  'HarshTurn',
  'RolloverProtection',
  'YawControl',
  'NearCollison',
  'FollowingDistance',
  'LateResponse',
  'DefensiveDriving',
  'EatingDrinking',
  'Smoking',
  'GenericDistraction',
  'MobileUsage',
  'Drowsy',
  'NoSeatbelt',
  'FollowingDistanceSevere',
  'FollowingDistanceModerate',
  'GenericTailgating',
  'LaneDeparture',
  'RollingStop',
  'EdgeRailroadCrossingViolation',
  'DidNotYield',
  'Speeding',
  'RanRedLight',
  'ObstructedCamera',
];
