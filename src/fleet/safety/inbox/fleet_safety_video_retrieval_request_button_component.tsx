import { GlobalFloatingActionButtonComponent } from '#design_system/buttons/global_floating_action_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { FleetAboveTooltipComponent } from '#fleet/bottom_nav/fleet_above_tooltip_component.tsx';
import { videoRetrievalStyles } from '#fleet/safety/inbox/safety_inbox_styles.ts';
import { navigateToSafetyVideoRetrievalRequestPage } from '#navigation/navigate_to_fleet_actions.ts';

function FleetSafetyVideoRetrievalRequestButton({ onPress, theme }: { readonly onPress: () => void } & ThemedProps) {
  const { blue, whiteOnBlue } = themedColors[theme];
  return (
    <FleetAboveTooltipComponent style={videoRetrievalStyles[theme].addIcon}>
      <GlobalFloatingActionButtonComponent
        backgroundColor={blue}
        labelColor={whiteOnBlue}
        materialIcon="add"
        onPress={onPress}
        testID="fleet-safety-video-retrieval-floating-request-button"
      />
    </FleetAboveTooltipComponent>
  );
}

export const FleetSafetyVideoRetrievalRequestButtonComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalRequestButton',
  component: withTheme(FleetSafetyVideoRetrievalRequestButton),
  selectors: {},
  mapDispatchToProps: {
    onPress: () => navigateToSafetyVideoRetrievalRequestPage({ safetyVideoRetrievalRequestTabIdx: 0 }),
  },
  mocks: { onPress: [() => {}] },
});
