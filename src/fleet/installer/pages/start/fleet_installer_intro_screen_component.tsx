import { StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { fleetInstallerOnWelcomeScreenNext } from '#fleet/installer/installer_actions.ts';
import { BrandHeaderPicture, MechanicPicture } from '#fleet/installer/pictures/welcome_pictures.tsx';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';

interface Props extends ThemedProps {
  readonly appLayout: AppLayout;
  readonly onNext: () => void;
}

const PICTURE_HEIGHT = 150;

/** Greets, once, a user who does nothing but install. */
function FleetInstallerIntroScreen({ appLayout, onNext, theme }: Props) {
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetInstallerMainForm">
      <BrandHeaderPicture height={PICTURE_HEIGHT} width={appLayout.width} />
      <GlobalViewComponent style={styles.greeting}>
        <MechanicPicture height={PICTURE_HEIGHT} width={PICTURE_HEIGHT} />
        <GlobalTextComponent
          fontSize="xl"
          fontWeight="bold"
          id="fleet-installer-introScreenWelcomeToKorvane"
          textAlign="center"
        />
        <GlobalTextComponent
          fontColor={themedColors[theme].gray800}
          fontSize="large"
          id="fleet-installer-introScreenKorvanesFleetAppWillGuide"
          textAlign="center"
        />
      </GlobalViewComponent>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'fleet-installer-introScreenStartInstallation' },
          onPress: onNext,
          testID: 'fleet-installer-welcome-start-button',
        }}
      />
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  greeting: { ...centerContents, gap: distances.large, paddingBottom: distances.xxl, paddingHorizontal: distances.xxl },
});

export const FleetInstallerIntroScreenComponent = makeConnectedComponent({
  name: 'FleetInstallerIntroScreen',
  component: withTheme(FleetInstallerIntroScreen),
  selectors: { appLayout: selectGlobalAppLayout },
  mapDispatchToProps: { onNext: fleetInstallerOnWelcomeScreenNext },
  mocks: { appLayout: mockAppLayouts },
});
