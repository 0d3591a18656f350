import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { FleetVehicleShowLiveShareRequestTimeSettingComponent } from '#fleet/live_share/fleet_vehicle_show_live_share_request_time_setting_component.tsx';
import {
  fleetCreateAndShowLiveShareUrl,
  fleetLiveShareForceResetPending,
  fleetLiveShareSetDescription,
} from '#fleet/live_share/live_share_actions.ts';
import {
  selectFleetLiveShareCurrentDescription,
  selectFleetLiveShareLinkIsPendingForCurrentVehicle,
} from '#fleet/live_share/live_share_selectors.ts';
import { mockFleetLiveShareState } from '#fleet/live_share/live_share_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, Pick<TranslateProps, 'translate'> {
  readonly description: string;
  readonly isPending: boolean;
  readonly onChangeDescription: (description: string) => void;
  readonly onShare: () => void;
  readonly onClose: () => void;
  readonly onAbandonRequest: () => void;
}

function FleetVehicleShowLiveSharePage({ onAbandonRequest, theme, translate, ...props }: Props) {
  useEffect(() => {
    onAbandonRequest();
    return () => onAbandonRequest();
  }, [onAbandonRequest]);

  const label = (id: string) => (
    <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="regular" id={id} />
  );
  return (
    <GlobalPageComponent testID="FleetVehicleShowLiveSharePage">
      <GlobalNavbarComponent
        leftButton="x"
        leftButtonOnPress={props.onClose}
        title={translate('reusable-label-liveShare')}
      />
      <GlobalKeyboardAvoidingViewComponent style={flexOne}>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="always">
          <GlobalTextComponent fontSize="regular" id="liveShare-description-prompt" textAlign="center" />
          <GlobalViewComponent style={styles.field}>
            {label('reusable-prompt-pageTitle')}
            <GlobalTextInputComponent
              onChangeText={props.onChangeDescription}
              spokenName={translate('reusable-prompt-pageTitle')}
              testID="fleet-live-share-description-input"
              value={props.description}
            />
          </GlobalViewComponent>
          <GlobalViewComponent style={styles.field}>
            {label('reusable-prompt-expirationDateOptional')}
            <FleetVehicleShowLiveShareRequestTimeSettingComponent />
          </GlobalViewComponent>
        </ScrollView>
        <GlobalHorizontalDividerComponent />
        <GlobalViewComponent style={styles.button}>
          <GlobalButtonComponent
            color="primary"
            isLoading={props.isPending}
            label={{ id: 'reusable-verb-share' }}
            onPress={props.onShare}
            testID="fleet-live-share-button"
          />
        </GlobalViewComponent>
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  content: { gap: distances.xl, padding: distances.xl },
  field: { gap: distances.xs },
  button: { padding: distances.regular },
});

export const FleetVehicleShowLiveSharePageComponent = makeConnectedComponent({
  name: 'FleetVehicleShowLiveSharePage',
  component: withTranslate(withTheme(FleetVehicleShowLiveSharePage)),
  selectors: {
    description: selectFleetLiveShareCurrentDescription,
    isPending: selectFleetLiveShareLinkIsPendingForCurrentVehicle,
  },
  mapDispatchToProps: {
    onChangeDescription: (description: string) => fleetLiveShareSetDescription({ description }),
    onShare: () => fleetCreateAndShowLiveShareUrl(),
    onClose: popNavigationCallback,
    onAbandonRequest: fleetLiveShareForceResetPending,
  },
  mocks: { description: [mockFleetLiveShareState.description, ''], isPending: [false, true] },
});
