/*
 * Renders the label chip against a store and checks its text, then checks the label lookup and the
 * list offered to an organization. Label wording depends on LabelConfigStore, which is shared by
 * the whole module, so tests that switch its features rely on the reset after each test.
 */
import { screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import type { GlobalSafetyEventLabelProps } from '#safety_events/labels/global_safety_event_label_component.tsx';
import { GlobalSafetyEventLabelComponent } from '#safety_events/labels/global_safety_event_label_component.tsx';
import { LabelConfigStore } from '#safety_events/labels/label_config_store.ts';
import { safelyGetLabelConfig } from '#safety_events/labels/label_configs.ts';
import {
  getHarshEventLabelConfigsForOrg,
  getHarshEventLabelFeatureFlags,
} from '#safety_events/labels/offered_labels.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

// Runs even when a test fails halfway, so a switch left on can't change the wording that the next
// test expects.
afterEach(() => LabelConfigStore.setFeatures({ hasRiskFactorLabelGroups: false }));

const onReviewPage = {
  triggerHarshAccelType: 'haBraking',
  getTriggerBehaviorOnly: true,
  getAdditionalBehaviorNum: true,
  behaviorsInSingleString: false,
  enableBackground: true,
};

// Each row overrides onReviewPage. With the haBraking trigger, Braking is named although it stands
// second in its row; without Braking, the first behavior is named. The last row uses a property
// name that plain objects inherit, which must not be taken for a label.
test.each<[string[], Partial<GlobalSafetyEventLabelProps>, string]>([
  [[], {}, 'no label applied'],
  [['DefensiveDriving', 'Braking'], {}, 'harsh brake+1'],
  [['DefensiveDriving', 'Acceleration'], {}, 'defensive driving+1'],
  [['Braking', 'Acceleration'], { behaviorsInSingleString: true }, 'harsh brake (+1)'],
  [['Braking', 'Drowsy', 'Eating'], { getTriggerBehaviorOnly: false }, '3 harsh events+2'],
  [['constructor'], { triggerHarshAccelType: 'constructor' }, ''],
])('the chip of %j with %j', (behaviorTypes, settings, text) => {
  showWithStore(<GlobalSafetyEventLabelComponent {...onReviewPage} {...settings} behaviorTypes={behaviorTypes} />);
  expect(screen.getByTestId('safety-event-label').textContent?.toLowerCase()).toBe(text);
});

test('the form of the labels follows the switch, in both directions', () => {
  // Looks the configs up anew at each call, so a result kept from before the switch would fail the
  // test.
  const read = () => [
    safelyGetLabelConfig('GenericDistraction')?.eventLabelText,
    safelyGetLabelConfig('Crash')?.labelGroup,
  ];
  LabelConfigStore.setFeatures({ hasRiskFactorLabelGroups: true });
  expect(read()).toEqual(['Distracted Driving', 'Crash']);
  LabelConfigStore.setFeatures({ hasRiskFactorLabelGroups: false });
  expect(read()).toEqual(['Distracted', 'Harsh Driving']);
});

test('what an organization is offered follows its features', () => {
  const all = {
    hasShowTailgatingLabels: true,
    hasRolloverYawControl: true,
    hasFollowingDistance: true,
    hasShowNoMask: true,
  };
  const switches = [
    getHarshEventLabelFeatureFlags(),
    getHarshEventLabelFeatureFlags({}, { isKorvaneSupport: true, adminDemoModeEnabled: true }),
    getHarshEventLabelFeatureFlags(all, { isKorvaneAdmin: true }),
    { shouldShowHarshEventAccelBasedBehaviorsOnly: true },
  ];
  // The base list gives 23. Features without any flag add forward collision warning, making 24, as
  // demo mode cancels the support role. With all six switches on there are 30, and the
  // acceleration filter leaves 12 of the base list.
  expect(switches.map((each) => getHarshEventLabelConfigsForOrg(each).length)).toEqual([23, 24, 30, 12]);
});
