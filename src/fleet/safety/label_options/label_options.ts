/** The rows of the label options page, and what applying them changes. */

import { groupBy } from '#core/values/lists.ts';
import type { LabelConfig, LabelGroup } from '#safety_events/labels/label_types.ts';
import { HARSH_EVENT_LABEL_TYPE } from '#safety_events/labels/label_types.ts';
import type { BehaviorLabel } from '#safety_events/safety_event_types.ts';

/** What the manager has set on this visit, by `readLabelValue`, in the order in which he first set each label. */
export type LabelToggles = ReadonlyMap<string, boolean>;

type SelectedLabel = LabelConfig & { readonly selected: boolean };
export type LabelOption = SelectedLabel & { readonly disabled: boolean };

export function makeLabelOptionGroups(
  offered: readonly LabelConfig[],
  behaviorLabels: readonly BehaviorLabel[],
  toggles: LabelToggles,
): ReadonlyMap<LabelGroup, readonly LabelOption[]> {
  const options = offered.map(setSelectedBehaviorLabels(behaviorLabels, toggles)).map(setDisabledBehaviorLabels);
  return groupBy(
    options.filter(({ mutateLabelValue }) => mutateLabelValue),
    ({ labelGroup }) => labelGroup,
  );
}

export function setSelectedBehaviorLabels(behaviorLabels: readonly BehaviorLabel[], toggles: LabelToggles) {
  return (config: LabelConfig): SelectedLabel => ({
    ...config,
    selected: toggles.get(config.readLabelValue) ?? config.getLabelEnabledWithSource(behaviorLabels) !== undefined,
  });
}

/** While one harsh-event label is chosen, the others can't be. */
export function setDisabledBehaviorLabels(
  row: SelectedLabel,
  _index: number,
  rows: readonly SelectedLabel[],
): LabelOption {
  const isHarshEvent = ({ labelType }: LabelConfig) => labelType === HARSH_EVENT_LABEL_TYPE;
  return {
    ...row,
    disabled: isHarshEvent(row) && !row.selected && rows.some((each) => each.selected && isHarshEvent(each)),
  };
}

export function getAllChangedLabels(behaviorLabels: readonly BehaviorLabel[], toggles: LabelToggles) {
  const changed = [...toggles.keys()].filter(
    (key) => toggles.get(key) !== behaviorLabels.some(({ labelType }) => labelType === key),
  );
  return {
    enabledLabels: changed.filter((key) => toggles.get(key)),
    disabledLabels: changed.filter((key) => !toggles.get(key)),
  };
}

export function createToastMessage(added: number, removed: number): string {
  const labels = (count: number) => `${count} ${count === 1 ? 'label' : 'labels'}`;
  if (added === 0) return `You removed ${labels(removed)}.`;
  return removed === 0 ? `You added ${labels(added)}.` : `You added ${labels(added)} and removed ${removed}.`;
}
