/** Which labels an organization may add and filter by. */

import { safelyGetLabelConfig } from '#safety_events/labels/label_configs.ts';
import {
  BehaviorLabelsBackedByHarshAccel,
  LabelConfigsBaseFromBehaviorLabels,
  LabelConfigsFollowingDistance,
  LabelConfigsForwardCollisionWarning,
  LabelConfigsNoMask,
  LabelConfigsRailroadCrossingViolation,
  LabelConfigsRolloverYawControlFromBehaviorLabels,
  LabelConfigsTailgating,
} from '#safety_events/labels/label_lists.ts';
import type { LabelConfig } from '#safety_events/labels/label_types.ts';

interface OrgFeatures {
  readonly hasShowTailgatingLabels?: boolean;
  readonly hasRolloverYawControl?: boolean;
  /**
   * A negative flag: when it is absent, the warning counts as enabled.
   */
  readonly hasVexaForwardCollisionWarningDisabled?: boolean;
  readonly hasSafetyInboxBetaFolder?: boolean;
  readonly hasFollowingDistance?: boolean;
  readonly hasShowNoMask?: boolean;
  readonly backendFeature?: { readonly devicesEnabled?: boolean } | null;
}

interface LabelUser {
  readonly isKorvaneSupport?: boolean;
  readonly adminDemoModeEnabled?: boolean;
  readonly isKorvaneAdmin?: boolean;
  readonly isSuperuserModeEnabled?: boolean;
}

/**
 * The values are unknown, so a stage is tested for truthiness alone.
 */
type ReleaseStages = Readonly<Record<string, unknown>>;

/** In the order in which they follow the base list. */
const listsBySwitch = [
  ['shouldShowTailgatingFeatures', LabelConfigsTailgating],
  ['shouldShowRolloverYawControl', LabelConfigsRolloverYawControlFromBehaviorLabels],
  ['shouldShowForwardCollisionWarning', LabelConfigsForwardCollisionWarning],
  ['shouldShowFollowingDistance', LabelConfigsFollowingDistance],
  ['shouldShowNoMask', LabelConfigsNoMask],
  ['shouldShowRailroadCrossingViolation', LabelConfigsRailroadCrossingViolation],
] as const;

/**
 * Takes its keys from the table above, whose "as const" keeps the names literal. A new row there
 * makes getHarshEventLabelFeatureFlags fail to compile until it returns that switch too.
 */
type ShowSwitches = Readonly<Record<(typeof listsBySwitch)[number][0], boolean>>;

/**
 * Joins the base list with the list of each switch that is on, then turns the keys into configs. A
 * missing switch counts as off, so a call without arguments offers the base list alone.
 */
export function getHarshEventLabelConfigsForOrg(
  switches: Partial<ShowSwitches> & { readonly shouldShowHarshEventAccelBasedBehaviorsOnly?: boolean } = {},
): readonly LabelConfig[] {
  const isAccelOnly = switches.shouldShowHarshEventAccelBasedBehaviorsOnly;
  // The filter runs after the lists are joined, so it cuts the optional labels as well as the base
  // ones. List entries serve just for their labelKey: the config is looked up at each call and
  // thus follows the current label features, and a key without a config drops out instead of
  // leaving a hole.
  return [
    ...LabelConfigsBaseFromBehaviorLabels,
    ...listsBySwitch.flatMap(([name, list]) => (switches[name] ? list : [])),
  ]
    .filter(({ labelKey }) => !isAccelOnly || BehaviorLabelsBackedByHarshAccel.has(labelKey))
    .flatMap(({ labelKey }) => safelyGetLabelConfig(labelKey) ?? []);
}

/** What the fleet app's pages offer: it knows only three of the switches. */
export function getLabelConfigsForFleetFeatures(features: OrgFeatures): readonly LabelConfig[] {
  // The three switches left out stay off. Forward collision warning depends here on the disabling
  // flag alone, so an empty features object still offers it.
  return getHarshEventLabelConfigsForOrg({
    shouldShowTailgatingFeatures: Boolean(features.hasShowTailgatingLabels),
    shouldShowRolloverYawControl: Boolean(features.hasRolloverYawControl),
    shouldShowForwardCollisionWarning: !features.hasVexaForwardCollisionWarningDisabled,
  });
}

/**
 * Works out all six switches from the organization, the user and the release stages. Without
 * features, five of them are false; railroad crossing can still be true, since it doesn't read the
 * features. The acceleration-only option is not among them and has to be added by the caller.
 */
export function getHarshEventLabelFeatureFlags(
  features?: OrgFeatures,
  user?: LabelUser,
  releaseStages?: ReleaseStages,
): ShowSwitches {
  return {
    shouldShowTailgatingFeatures: shouldShowTailgatingFeatures(features, user),
    shouldShowRolloverYawControl: shouldShowRolloverYawControl(features),
    shouldShowForwardCollisionWarning: shouldShowForwardCollisionWarning(features),
    shouldShowFollowingDistance: shouldShowFollowingDistance(features),
    shouldShowNoMask: shouldShowNoMask(features),
    shouldShowRailroadCrossingViolation: shouldShowRailroadCrossingViolation(user, releaseStages),
  };
}

export function shouldShowTailgatingFeatures(features?: OrgFeatures, user?: LabelUser): boolean {
  // Demo mode cancels the support role but not the organization's own flag.
  const isSupportAtWork = user?.isKorvaneSupport && !user.adminDemoModeEnabled;
  // Features must be present even for support staff: with {} a support user outside demo mode gets
  // true, with undefined false.
  return Boolean(features && (isSupportAtWork || features.hasShowTailgatingLabels));
}

export function shouldShowRolloverYawControl(features?: OrgFeatures): boolean {
  return Boolean(features?.hasRolloverYawControl);
}

export function shouldShowForwardCollisionWarning(features?: OrgFeatures): boolean {
  // Without this check the negated flag below would turn missing features into true.
  if (!features) return false;
  const { hasVexaForwardCollisionWarningDisabled, backendFeature, hasSafetyInboxBetaFolder } = features;
  // The disabling flag wins only if neither enabled devices nor the beta folder brings the warning
  // back: disabled with devicesEnabled true still gives true.
  return Boolean(!hasVexaForwardCollisionWarningDisabled || backendFeature?.devicesEnabled || hasSafetyInboxBetaFolder);
}

export function shouldShowFollowingDistance(features?: OrgFeatures): boolean {
  // Either flag is enough, so the beta folder brings this label along without the feature of its
  // own.
  return Boolean(features?.hasFollowingDistance || features?.hasSafetyInboxBetaFolder);
}

export function shouldShowNoMask(features?: OrgFeatures): boolean {
  return Boolean(features?.hasShowNoMask);
}

export function shouldShowRailroadCrossingViolation(user?: LabelUser, releaseStages?: ReleaseStages): boolean {
  // Any one of the three suffices. An admin or a superuser sees the label whatever the release
  // stage, and demo mode plays no part here.
  return Boolean(
    releaseStages?.['edge-railroad-crossing-release-stage'] || user?.isKorvaneAdmin || user?.isSuperuserModeEnabled,
  );
}
