/** Each label in its two forms: the base form, and that of organizations which group by risk factor. */

import { ownEntry } from '#core/values/own_keys.ts';
import { coachingScripts } from '#safety_events/labels/coaching_scripts_constants.ts';
import { LabelConfigStore } from '#safety_events/labels/label_config_store.ts';
import type { LabelFacts, LabelKey } from '#safety_events/labels/label_facts_constants.ts';
import { labelFacts, riskFactorLabelTexts } from '#safety_events/labels/label_facts_constants.ts';
import type { LabelConfig } from '#safety_events/labels/label_types.ts';
import { LabelBackendSource, LabelGroup } from '#safety_events/labels/label_types.ts';

type LabelConfigs = ReadonlyMap<string, LabelConfig>;

/**
 * `Object.keys` returns plain strings, hence the cast. The order of the facts becomes the order of
 * the maps below.
 */
const labelKeys = Object.keys(labelFacts) as readonly LabelKey[];

/**
 * Built once, when the module loads, and never rebuilt. It must stand below `labelKeys` and above
 * `LabelConfigsMap`, whose first value is read from it.
 */
export const BaseLabelConfigsMap: LabelConfigs = new Map(labelKeys.map((key) => [key, makeBaseConfig(key)]));

/** All labels, in the form that holds for the organization now. */
export let LabelConfigsMap = GetLabelConfigsMap();

// The store sets its flag before it calls the listeners, so the rebuilt map already sees the new
// value. Importers follow the new binding, but a map that somebody kept in a variable stays in the
// old form.
LabelConfigStore.on('change', () => {
  LabelConfigsMap = GetLabelConfigsMap();
});

/** `force` asks for the risk-factor form whatever the organization has. */
export function GetLabelConfigsMap(force = false): LabelConfigs {
  if (!groupsByRiskFactor(force)) return BaseLabelConfigsMap;
  // Makes a new map on each call, whereas the base form is the same object every time. Don't
  // compare by identity here.
  return new Map(labelKeys.map((key) => [key, getRiskFactorLabelConfigForLabelKey(key)]));
}

export function safelyGetLabelConfig(labelKey: string): LabelConfig | null {
  return LabelConfigsMap.get(labelKey) ?? null;
}

export function getRiskFactorLabelGroup(labelKey: string): LabelGroup {
  // The second group is the risk-factor one: Crash gives "Crash", though its base group is "Harsh
  // Driving". An unknown key falls back to "Other".
  return LabelGroup[ownEntry<LabelFacts>(labelFacts, labelKey)?.groups[1] ?? 'LegacyOther'];
}

/**
 * A known key has a base config, so the result is complete. For other strings the result may be no
 * more than a `labelGroup`, which the second overload admits by `Partial`.
 */
export function getRiskFactorLabelConfigForLabelKey(labelKey: LabelKey): LabelConfig;
export function getRiskFactorLabelConfigForLabelKey(labelKey: string): Partial<LabelConfig>;
export function getRiskFactorLabelConfigForLabelKey(labelKey: string): Partial<LabelConfig> {
  const text = ownEntry(riskFactorLabelTexts, labelKey);
  // Later entries win, so group and text replace those of the base form while color, filter key
  // and the rest stay. FollowingDistanceSevere changes from "Following of 1–2s" to "Following of
  // 0-2s". Without a text of its own, a label keeps the base one.
  return {
    ...BaseLabelConfigsMap.get(labelKey),
    labelGroup: getRiskFactorLabelGroup(labelKey),
    ...(text && { eventLabelText: text[0], mobileTranslationKey: text[1] }),
  };
}

export function getLabelGroupDisplayOrder(force = false): readonly LabelGroup[] {
  const names: readonly (keyof typeof LabelGroup)[] = groupsByRiskFactor(force)
    ? [
        'Crash',
        'CollisionRisk',
        'HarshDriving',
        'DistractedDriving',
        'Speeding',
        'TrafficSignsAndSignals',
        'PolicyViolations',
      ]
    : ['HarshDriving', 'LegacyDriverRisk', 'LegacyRoadRisk', 'LegacyFollowingDistance', 'LegacyOther'];
  return names.map((name) => LabelGroup[name]);
}

/** Whether a person applies the label, and no camera. There are two labels that a camera can be set to detect. */
export function isManualEvent(labelKey: string, detectsObstruction = false, detectsSeatbelt = false): boolean {
  // The facts of these two labels don't set `manual`, so they must be answered before the lookup.
  // Without the flags both count as manual, while an unknown key does not.
  if (labelKey === 'NoSeatbelt') return !detectsSeatbelt;
  if (labelKey === 'ObstructedCamera') return !detectsObstruction;
  return BaseLabelConfigsMap.get(labelKey)?.manual ?? false;
}

function groupsByRiskFactor(force: boolean): boolean {
  return force || LabelConfigStore.getFeatures().hasRiskFactorLabelGroups;
}

function makeBaseConfig(labelKey: LabelKey): LabelConfig {
  // `text` and `groups` are taken out here because the config holds them under other names.
  // Whatever remains is copied as it is.
  const { text, groups, ...particulars }: LabelFacts = labelFacts[labelKey];
  // `particulars` is spread last so that the facts override the defaults: Braking ends up with the
  // `labelType` "HarshEvent" instead of its key. A fact that is explicitly undefined overrides
  // too, which is how RolloverProtection loses its `mutateLabelValue`.
  return {
    labelKey,
    eventLabelText: text[0],
    mobileTranslationKey: text[1],
    labelGroup: LabelGroup[groups[0]],
    labelType: labelKey,
    filterKey: labelKey,
    readLabelValue: labelKey,
    mutateLabelValue: { enableLabelValue: true, disableLabelValue: false },
    // Compares with the key and not with the config's own `labelType`, which is "HarshEvent" for
    // several labels and could not tell them apart.
    getLabelEnabledWithSource: (labels) => labels.find(({ labelType }) => labelType === labelKey),
    labelBackendSource: LabelBackendSource.BehaviorLabels,
    showOnlyForDualCameras: false,
    coachingScript: coachingScripts[labelKey],
    ...particulars,
  };
}
