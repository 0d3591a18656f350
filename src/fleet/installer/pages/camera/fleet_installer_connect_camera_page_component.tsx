/*
 * Asks the installer to plug in the camera, shows a picture of the cabled device, and starts the
 * camera's verification when they confirm. The layout, heading and button belong to
 * FleetInstallerInputPage; this page supplies the texts, the picture and the two callbacks. It
 * checks nothing itself, so pressing the button is only the installer's word that the cable is in.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { fleetInstallerStartVerificationCm } from '#fleet/installer/installer_actions.ts';
import { FleetInstallerInputPage } from '#fleet/installer/pages/frame/fleet_installer_input_page.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import { CabledCameraPicture } from '#fleet/installer/pictures/device_pictures.tsx';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The window layout is the only selected value; the rest is callbacks, theme and translation.
 */
interface Props extends ThemedProps, TranslateProps {
  readonly appLayout: AppLayout;
  readonly onSubmit: () => void;
  readonly onGoBack: () => void;
}

/**
 * The description is translated here because the input page takes it as a plain string, while the
 * header and button label go over as translation ids.
 */
function FleetInstallerConnectCameraPage({ appLayout, onSubmit, onGoBack, translate, theme }: Props) {
  // The picture is a square of four fifths of the window width, so a width of 400 gives 320 by
  // 320.
  const side = 0.8 * appLayout.width;
  return (
    <FleetInstallerInputPage
      buttonLabel={{ id: 'fleet-installer-connectCameraButtonCameraIsConnected' }}
      description={translate('fleet-installer-connectCameraOnceTheCameraIsConnected')}
      header={{ id: 'fleet-installer-connectCamera' }}
      inputNode={
        <GlobalViewComponent style={[fleetInstallerCommonStyles[theme].imageBorder, styles.picture]}>
          <CabledCameraPicture height={side} width={side} />
        </GlobalViewComponent>
      }
      onGoBack={onGoBack}
      onSubmit={onSubmit}
    />
  );
}

/**
 * alignSelf keeps the bordered box centred instead of stretched across the page.
 */
const styles = StyleSheet.create({ picture: { alignSelf: 'center', margin: distances.xxl } });

/**
 * Confirming dispatches the start of verification and not a navigation.
 */
export const FleetInstallerConnectCameraPageComponent = makeConnectedComponent({
  name: 'FleetInstallerConnectCameraPage',
  component: withTranslate(withTheme(FleetInstallerConnectCameraPage)),
  selectors: { appLayout: selectGlobalAppLayout },
  mapDispatchToProps: { onSubmit: fleetInstallerStartVerificationCm, onGoBack: popNavigationCallback },
  mocks: { appLayout: mockAppLayouts },
});
