/*
 * Defines the vocabulary in which the labels are described: their groups, sources and colors, and
 * the shape of a finished config. Facts name a group by its key in `LabelGroup`, and
 * `label_configs.ts` turns that into the English value which a `LabelConfig` holds. That value in
 * turn leads to the group's translation key.
 */
import type { BehaviorLabel } from '#safety_events/safety_event_types.ts';

/**
 * The values serve as keys of `mobileLabelGroupTranslationKeys`, so no two groups may have the
 * same English name. HarshDriving is used in both forms, despite lacking the prefix of the other
 * base groups.
 */
export const LabelGroup = {
  LegacyDriverRisk: 'Driver Risk',
  LegacyRoadRisk: 'Road Risk',
  LegacyFollowingDistance: 'Following Distance',
  LegacyHabitualSpeeding: 'Habitual Speeding',
  LegacyPositiveDrivingBehavior: 'Positive Driving Behavior',
  LegacyOther: 'Other',
  Crash: 'Crash',
  CollisionRisk: 'Collision Risk',
  HarshDriving: 'Harsh Driving',
  DistractedDriving: 'Distracted Driving',
  Speeding: 'Speeding',
  TrafficSignsAndSignals: 'Traffic Signs and Signals',
  PolicyViolations: 'Policy Violations',
} as const;
export type LabelGroup = (typeof LabelGroup)[keyof typeof LabelGroup];

/**
 * Must name every group, or it doesn't compile. Crash and Speeding borrow the translation of the
 * label of the same name.
 */
export const mobileLabelGroupTranslationKeys: Readonly<Record<LabelGroup, string>> = {
  [LabelGroup.LegacyDriverRisk]: 'safety-labelGroup-driverRisk',
  [LabelGroup.LegacyRoadRisk]: 'safety-labelGroup-roadRisk',
  [LabelGroup.LegacyFollowingDistance]: 'safety-labelGroup-followingDistance',
  [LabelGroup.LegacyHabitualSpeeding]: 'safety-labelGroup-habitualSpeeding',
  [LabelGroup.LegacyPositiveDrivingBehavior]: 'safety-labelGroup-positiveDrivingBehavior',
  [LabelGroup.LegacyOther]: 'safety-labelGroup-other',
  [LabelGroup.Crash]: 'safety-label-crash',
  [LabelGroup.CollisionRisk]: 'safety-labelGroup-collisionAvoidance',
  [LabelGroup.HarshDriving]: 'safety-labelGroup-harshDriving',
  [LabelGroup.DistractedDriving]: 'safety-labelGroup-distractedDriving',
  [LabelGroup.Speeding]: 'safety-label-speeding',
  [LabelGroup.TrafficSignsAndSignals]: 'safety-labelGroup-trafficSignsAndSignals',
  [LabelGroup.PolicyViolations]: 'safety-labelGroup-policyViolation',
};

/**
 * `Automated` is 0 and therefore falsy, so compare with the constant instead of testing for truth.
 * The same holds for `LabelBackendSource` below.
 */
export const LabelSource = { Automated: 0, UserGenerated: 1, None: 2 } as const;

export const LabelBackendSource = { BehaviorLabels: 0 } as const;
export type LabelBackendSource = (typeof LabelBackendSource)[keyof typeof LabelBackendSource];

export const SafetyScoreLabel = {
  SafetyScore: 'Safety Score',
  EventScore: 'Event Score',
  SpeedingScore: 'Speeding Score',
} as const;

export const ManualLabelsDisclaimer = '(Based on manual labels)';

/** The `labelType` of the labels of which a manager can choose only one. */
export const HARSH_EVENT_LABEL_TYPE = 'HarshEvent';

/**
 * Narrower than the names in `eventLabelStyles`, which also has styles such as green and gray that
 * no label may use.
 */
export type LabelColor = 'orange' | 'yellow' | 'blue' | 'teal' | 'purple' | 'red';

export interface LabelConfig {
  /**
   * The same in both forms and unique, unlike the texts, so use it to identify a label.
   */
  readonly labelKey: string;
  /** In English. */
  readonly eventLabelText: string;
  readonly mobileTranslationKey: string;
  readonly labelColor: LabelColor;
  /**
   * The English value, such as "Road Risk", and not the key. It depends on the form from which the
   * config was taken.
   */
  readonly labelGroup: LabelGroup;
  /** "HarshEvent", or the label's key. */
  readonly labelType: string;
  /** What the inbox's filter holds for the label. */
  readonly filterKey: string;
  /** What the options page keeps its toggle under. */
  readonly readLabelValue: string;
  /** Undefined for a label that no manager may add or remove. */
  readonly mutateLabelValue?: { readonly enableLabelValue: true; readonly disableLabelValue: false } | undefined;
  readonly getLabelEnabledWithSource: (labels: readonly BehaviorLabel[]) => BehaviorLabel | undefined;
  readonly labelBackendSource: LabelBackendSource;
  readonly modalText?: string;
  readonly showOnlyForDualCameras: boolean;
  /**
   * Absent, not false, where the facts don't set it, since `makeBaseConfig` gives no default. Test
   * for truth instead of comparing with false.
   */
  readonly isFilteredByThreshold?: boolean;
  /** Whether a person applies the label, and no camera. */
  readonly manual?: boolean;
  readonly coachableItemType: string;
  readonly coachingScript: string;
}
