import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { LabelToggles } from '#fleet/safety/label_options/label_options.ts';
import {
  createToastMessage,
  getAllChangedLabels,
  makeLabelOptionGroups,
} from '#fleet/safety/label_options/label_options.ts';
import { fleetSafetyUpdateBehaviorLabel } from '#fleet/safety/review_state/active_event_actions.ts';
import {
  selectFleetSafetyEventCoachingStateDisabled,
  selectFleetSafetyEventReviewActiveEventBehaviorLabels,
} from '#fleet/safety/review_state/active_event_selectors.ts';
import type { FleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';
import { selectFleetAllFeatures } from '#frame/feature_flags/fleet_features_selectors.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { eventLabelStyles } from '#safety_events/labels/event_label_styles.ts';
import { getLabelConfigsForFleetFeatures } from '#safety_events/labels/offered_labels.ts';
import type { BehaviorLabel } from '#safety_events/safety_event_types.ts';

interface Props extends ThemedProps {
  readonly behaviorLabels: readonly BehaviorLabel[];
  readonly features: Partial<FleetFeatures>;
  /** Whether the event isn't loaded yet, or the manager may not change it. */
  readonly isReadOnly: boolean;
  readonly goBack: () => void;
  readonly updateBehaviorLabel: (labelKey: string, newValue: boolean) => void;
  readonly createSavedEventsToast: (message: string) => void;
}

function FleetSafetyBehaviorLabelOptionsPage(props: Props) {
  const { behaviorLabels, goBack, updateBehaviorLabel, theme } = props;
  const [toggles, setToggles] = useState<LabelToggles>(new Map());
  const groups = makeLabelOptionGroups(getLabelConfigsForFleetFeatures(props.features), behaviorLabels, toggles);
  const apply = () => {
    const { enabledLabels, disabledLabels } = getAllChangedLabels(behaviorLabels, toggles);
    for (const key of disabledLabels) updateBehaviorLabel(key, false);
    for (const key of enabledLabels) updateBehaviorLabel(key, true);
    goBack();
    if (enabledLabels.length + disabledLabels.length === 0) return;
    props.createSavedEventsToast(createToastMessage(enabledLabels.length, disabledLabels.length));
  };
  const labelStyles = eventLabelStyles[theme];
  return (
    <GlobalPageComponent testID="FleetSafetyBehaviorLabelOptionsPage">
      <GlobalNavbarComponent leftButton="x" leftButtonOnPress={goBack} title="Harsh Event" />
      <ScrollView>
        {[...groups].map(([group, options]) => (
          <GlobalViewComponent key={group}>
            <GlobalViewComponent style={styles.header}>
              <GlobalViewComponent
                style={[labelStyles.eventIconDefault, labelStyles[options[0]?.labelColor ?? 'orange']]}
              />
              <GlobalTextComponent fontSize="small" fontWeight="medium" letterSpacing="xl" numberOfLines={1} uppercase>
                {group}
              </GlobalTextComponent>
            </GlobalViewComponent>
            {options.map(({ readLabelValue: key, eventLabelText, selected, disabled }) => (
              <GlobalSelectableRowComponent
                key={key}
                disabled={disabled}
                header={eventLabelText}
                onPress={() => setToggles((former) => new Map(former).set(key, !selected))}
                selectState={selected ? 'selected' : 'unselected'}
                style="check"
                testID={`fleet-safety-label-option-${key}`}
              />
            ))}
          </GlobalViewComponent>
        ))}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: 'Apply',
          color: 'primary',
          style: 'medium',
          isDisabled: props.isReadOnly,
          onPress: apply,
          testID: 'fleet-safety-label-options-apply-button',
        }}
      />
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: distances.xl,
    paddingTop: distances.xl,
    paddingBottom: distances.xs,
  },
});

export const FleetSafetyBehaviorLabelOptionsPageComponent = makeConnectedComponent({
  name: 'FleetSafetyBehaviorLabelOptionsPage',
  component: withTheme(FleetSafetyBehaviorLabelOptionsPage),
  selectors: {
    behaviorLabels: selectFleetSafetyEventReviewActiveEventBehaviorLabels,
    features: selectFleetAllFeatures,
    isReadOnly: selectFleetSafetyEventCoachingStateDisabled,
  },
  mapDispatchToProps: {
    goBack: popNavigationCallback,
    updateBehaviorLabel: (labelType: string, newValue: boolean) =>
      fleetSafetyUpdateBehaviorLabel({ labelType, newValue }),
    createSavedEventsToast: (message: string) =>
      globalCreateToastMessage({ icon: 'check', title: { id: 'fleet-safety-harshEventSaved' }, message, bottom: true }),
  },
  mocks: {
    behaviorLabels: [[{ labelType: 'Braking', labelSource: 'SYSTEM' }], []],
    features: [{}, { hasShowTailgatingLabels: true }],
    isReadOnly: [false, true],
  },
});
