/*
 * Shows installation tips as sections of text and ends with links to further help. The content is
 * fixed: nothing is selected from the store, and the close button is the one action connected to
 * it. The sections get translation keys and have them translated further down, while the heading
 * gets texts that are translated here, so a key passed to the heading would be shown as it is.
 */
import { ScrollView } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { installerHelpLinks } from '#fleet/installer/installer_help_constants.ts';
import { InstallerHeading } from '#fleet/installer/pages/frame/installer_heading.tsx';
import { Tip } from '#fleet/installer/pages/help/tip.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Comes from the dispatch map below, so the page needs no knowledge of where it was opened from.
   */
  readonly onGoBack: () => void;
}

/**
 * Depends on no prop, so it stands outside the component and isn't built again on each render. The
 * texts are keys and not finished words, because translate is available only while rendering.
 */
const furtherHelp = [
  { text: 'fleet-installer-helpTipsInstallationVideo', url: installerHelpLinks.gatewayInstallation },
  { text: 'fleet-installer-helpTipsTroubleshooting', url: installerHelpLinks.gatewayTroubleshooting },
  { text: 'fleet-installer-helpTipsProductOverview', url: installerHelpLinks.gatewayProduct },
];

/** For a gateway that doesn't come online. */
function FleetInstallerHelpInstallTipsPage({ onGoBack, translate, theme }: Props) {
  // The last section has no body, so its links follow straight after the title. Sections carry
  // their own side margins and bottom padding, so they can be added or moved without any spacing
  // around them.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetInstallerInstallTipsPage">
      <GlobalNavbarComponent leftButton="x" leftButtonOnPress={onGoBack} title="" />
      <ScrollView>
        <InstallerHeading
          description={translate('fleet-installer-helpInstallationTipsSubheader')}
          header={translate('fleet-installer-helpInstallationTipsHeader')}
          theme={theme}
        />
        <Tip body="fleet-installer-helpTipsVerifyVehicleBody" title="fleet-installer-helpTipsVerifyVehicle" />
        <Tip body="fleet-installer-helpTipsTakeTheVehicleBody" title="fleet-installer-helpTipsTakeTheVehicle" />
        <Tip
          body="fleet-installer-helpTipsMakeSureCablesAreConnectedBody"
          title="fleet-installer-helpTipsMakeSureCablesAreConnected"
        />
        <Tip kbLinks={furtherHelp} title="fleet-installer-helpTipsAdditionalTips" />
      </ScrollView>
    </GlobalPageComponent>
  );
}

/**
 * No prop is selected, so the mocks have no states to vary and hold one onGoBack that does
 * nothing.
 */
export const FleetInstallerHelpInstallTipsPageComponent = makeConnectedComponent({
  name: 'FleetInstallerHelpInstallTipsPage',
  component: withTranslate(withTheme(FleetInstallerHelpInstallTipsPage)),
  selectors: {},
  mapDispatchToProps: { onGoBack: popNavigationCallback },
  mocks: { onGoBack: [() => {}] },
});
