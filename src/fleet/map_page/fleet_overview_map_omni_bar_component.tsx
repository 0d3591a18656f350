import { StyleSheet } from 'react-native';
import { globalEnqueueOrgSwitcherBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalVerticalDividerComponent } from '#design_system/layout/global_vertical_divider_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { buttonShadow, flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectFleetHasMoreNavigation } from '#frame/feature_flags/fleet_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { opens } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly hasMoreNavigation: boolean | undefined;
  readonly onSearch: () => void;
  readonly onSettings: () => void;
}

const HIT_SLOP = { top: 10, bottom: 10, left: 10, right: 10 };

/** Looks like a search field, and opens the page that has one. */
function FleetOverviewMapOmniBar({ hasMoreNavigation, onSearch, onSettings, translate, theme }: Props) {
  const styles = themedStyles[theme];
  const { gray800 } = themedColors[theme];
  return (
    <GlobalTouchableComponent
      hitSlop={HIT_SLOP}
      onPress={onSearch}
      spokenId="fleetOverview-search-placeholder"
      testID="fleet-overview-omni-bar"
      withoutFeedback
    >
      <GlobalViewComponent style={styles.bar}>
        <GlobalViewComponent pointerEvents="none" style={flexOne}>
          <GlobalTextInputComponent
            allowFontScaling={false}
            containerStyle={styles.field}
            disabled
            IconLeft={<GlobalIconComponent color={gray800} name="search" set="MaterialIcon" size={24} />}
            inputStyle={styles.field}
            placeholder={translate('fleetOverview-search-placeholder')}
          />
        </GlobalViewComponent>
        {!hasMoreNavigation && <GlobalVerticalDividerComponent inset={distances.small} />}
        {!hasMoreNavigation && (
          <GlobalTouchableComponent
            onPress={onSettings}
            style={styles.settings}
            testID="fleet-overview-omni-bar-settings-button"
          >
            <GlobalIconComponent color={gray800} name="settings" set="MaterialIcon" size={24} />
          </GlobalTouchableComponent>
        )}
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

const themedStyles = createThemedObject(({ white }) =>
  StyleSheet.create({
    bar: {
      ...buttonShadow,
      shadowOpacity: 0.25,
      flexDirection: 'row',
      height: heights.medium,
      borderRadius: borderRadii.medium,
      backgroundColor: white,
    },
    field: { backgroundColor: 'transparent', borderWidth: 0 },
    settings: { width: heights.medium, alignItems: 'center', justifyContent: 'center' },
  }),
);

export const FleetOverviewMapOmniBarComponent = makeConnectedComponent({
  name: 'FleetOverviewMapOmniBar',
  component: withTranslate(withTheme(FleetOverviewMapOmniBar)),
  selectors: { hasMoreNavigation: selectFleetHasMoreNavigation },
  mapDispatchToProps: {
    onSearch: opens(KorvaneFleetPaths.fleetSearch, 'up'),
    onSettings: () => globalEnqueueOrgSwitcherBlockingAlert({}),
  },
  mocks: { hasMoreNavigation: [true, false] },
});
