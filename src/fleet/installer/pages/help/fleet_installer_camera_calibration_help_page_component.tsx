/*
 * Shows three tips on mounting a camera, with pictures sized to the phone. The layout's width less
 * the page margins gives the picture width, and fixed ratios turn that into heights, so a change
 * of layout resizes the pictures together. The divider, the framed picture and the list of
 * warnings are built first and then placed into Tip sections on one scrolling page.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { InstallerHeading } from '#fleet/installer/pages/frame/installer_heading.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import { Tip } from '#fleet/installer/pages/help/tip.tsx';
import {
  CeilingPicture,
  HiddenFacePicture,
  LevelViewPicture,
  PlacementPicture,
  VisorPicture,
} from '#fleet/installer/pictures/mounting_pictures.tsx';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Just its width is used; the height doesn't matter, because the page scrolls.
   */
  readonly appLayout: AppLayout;
  readonly onGoBack: () => void;
}

/**
 * Height over width, about 0.824. It must match the shape of the placement picture.
 */
const PLACEMENT_RATIO = 894 / 1085;
/**
 * Height over width, about 0.565, for the three bad views and the level view alike, so these four
 * pictures must keep the same proportions.
 */
const VIEW_RATIO = 199 / 352;

/**
 * Stands in the order of the page. `as const` makes each pair a tuple, so that destructuring gives
 * a component and a key; without it both would have the union type of the two. The warning keys
 * also serve as React keys and so must differ.
 */
const badViews = [
  [HiddenFacePicture, 'fleet-installer-cameraCalibrationDriversFace'],
  [CeilingPicture, 'fleet-installer-cameraCalibrationCeilingDominates'],
  [VisorPicture, 'fleet-installer-cameraCalibrationVisorDoesNotObstruct'],
] as const;

function FleetInstallerCameraCalibrationHelpPage({ appLayout, onGoBack, translate, theme }: Props) {
  const common = fleetInstallerCommonStyles[theme];
  // Takes off the side margins that Tip's bodyContainer sets, once for the left and once for the
  // right. If xxl were 30, a layout 390 wide would give pictures 330 wide.
  const width = appLayout.width - 2 * distances.xxl;
  // The left and right border together, or the top and bottom one. React Native draws borders
  // inside a box, so the framed picture has to be smaller by this much both ways. With a width of
  // 330 and borders of 1, the picture is 328 by about 269.9 and its frame 330 by about 271.9.
  const borders = 2 * borderWidths.small;
  // No borders are taken off here, as these pictures have no frame. A width of 330 gives a height
  // of about 186.6.
  const viewSize = { width, height: width * VIEW_RATIO };
  // One element placed twice, which React allows. It pads just the space below the line, since the
  // Tip above already ends with the same padding.
  const divider = (
    <GlobalViewComponent style={common.bodyPadding}>
      <GlobalHorizontalDividerComponent />
    </GlobalViewComponent>
  );
  const placement = (
    <GlobalViewComponent style={common.imageBorder}>
      <PlacementPicture height={width * PLACEMENT_RATIO - borders} width={width - borders} />
    </GlobalViewComponent>
  );
  // The first picture gets no top padding of its own, because Tip already puts that padding above
  // its content; with both, the gap would double. For index 0 the style is false, which React
  // Native ignores.
  const warnings = badViews.map(([BadView, warningKey], index) => (
    <GlobalViewComponent key={warningKey} style={index > 0 && common.paddingTopXl}>
      <BadView {...viewSize} />
      <GlobalViewComponent style={styles.warning}>
        <GlobalIconComponent set="MaterialIcon" name="cancel" size={iconSizes.medium} color={themedColors[theme].red} />
        <GlobalViewComponent style={flexOne}>
          <GlobalTextComponent fontSize="regular" fontWeight="light" id={warningKey} />
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  ));
  // The navbar stands outside the ScrollView, so the close button stays in reach however far the
  // page is scrolled.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetInstallerCameraCalibrationHelpPage">
      <GlobalNavbarComponent leftButton="x" leftButtonOnPress={onGoBack} title="" />
      <ScrollView>
        <InstallerHeading header={translate('fleet-installer-cameraCalibrationTipsHeader')} theme={theme} />
        <Tip
          body="fleet-installer-cameraCalibrationOptimalPosition"
          subBodyContent={placement}
          title="fleet-installer-cameraCalibrationCentralPlace"
        />
        {divider}
        <Tip
          body="fleet-installer-cameraCalibrationAvoidPositions"
          subBodyContent={warnings}
          title="fleet-installer-cameraCalibrationNothingBlocks"
        />
        {divider}
        <Tip
          body="fleet-installer-cameraCalibrationHoodToFall"
          subBodyContent={<LevelViewPicture {...viewSize} />}
          title="fleet-installer-cameraCalibrationFieldOfViewLevel"
        />
      </ScrollView>
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({ warning: { flexDirection: 'row', gap: distances.xs, paddingTop: distances.xs } });

/**
 * The layout is selected from the store and not measured once, so the page draws again with new
 * picture sizes when it changes.
 */
export const FleetInstallerCameraCalibrationHelpPageComponent = makeConnectedComponent({
  name: 'FleetInstallerCameraCalibrationHelpPage',
  component: withTranslate(withTheme(FleetInstallerCameraCalibrationHelpPage)),
  selectors: { appLayout: selectGlobalAppLayout },
  mapDispatchToProps: { onGoBack: popNavigationCallback },
  mocks: { appLayout: mockAppLayouts },
});
