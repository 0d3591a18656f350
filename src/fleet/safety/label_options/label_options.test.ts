import { afterEach, expect, test } from 'vitest';
import {
  createToastMessage,
  getAllChangedLabels,
  makeLabelOptionGroups,
} from '#fleet/safety/label_options/label_options.ts';
import { LabelConfigStore } from '#safety_events/labels/label_config_store.ts';
import { getLabelConfigsForFleetFeatures } from '#safety_events/labels/offered_labels.ts';

afterEach(() => LabelConfigStore.setFeatures({ hasRiskFactorLabelGroups: false }));

const labelsOf = (...keys: readonly string[]) => keys.map((labelType) => ({ labelType, labelSource: 'SYSTEM' }));

function groupsOf(keys: readonly string[], toggles: Readonly<Record<string, boolean>> = {}) {
  const offered = getLabelConfigsForFleetFeatures({ hasRolloverYawControl: true });
  return makeLabelOptionGroups(offered, labelsOf(...keys), new Map(Object.entries(toggles)));
}

test.each([
  [false, 'Harsh Driving 4, Driver Risk 10, Road Risk 7, Other 1, Following Distance 2'],
  [
    true,
    'Harsh Driving 3, Crash 1, Distracted Driving 2, Traffic Signs and Signals 4, Policy Violations 5, Collision Risk 6, Speeding 1, Other 2',
  ],
])('the sections, by risk factor: %s', (hasRiskFactorLabelGroups, sections) => {
  LabelConfigStore.setFeatures({ hasRiskFactorLabelGroups });
  expect([...groupsOf([])].map(([group, rows]) => `${group} ${rows.length}`).join(', ')).toBe(sections);
});

test.each([
  ['one harsh event bars the others', ['Braking'], {}, ['Acceleration', 'HarshTurn', 'Crash']],
  ['until it is cleared', ['Braking'], { Braking: false }, []],
  ['two stay both', ['Acceleration', 'Braking'], {}, ['HarshTurn', 'Crash']],
  ['one without a row bars all', ['RolloverProtection'], {}, ['Acceleration', 'Braking', 'HarshTurn', 'Crash']],
])('%s', (_, keys, toggles, barred) => {
  const rows = [...groupsOf(keys, toggles).values()].flat();
  expect(rows.filter(({ disabled }) => disabled).map(({ labelKey }) => labelKey)).toEqual(barred);
});

test('only what differs from the event is a change', () => {
  const toggles = new Map(Object.entries({ Smoking: true, Braking: false, Eating: false, Drowsy: true }));
  expect(getAllChangedLabels(labelsOf('Braking', 'Drowsy'), toggles)).toEqual({
    enabledLabels: ['Smoking'],
    disabledLabels: ['Braking'],
  });
});

test.each([
  [1, 0, 'You added 1 label.'],
  [0, 2, 'You removed 2 labels.'],
  [2, 3, 'You added 2 labels and removed 3.'],
])('%i added and %i removed', (added, removed, text) => expect(createToastMessage(added, removed)).toBe(text));
