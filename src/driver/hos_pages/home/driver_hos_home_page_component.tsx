/*
 * Frames the hours page: a connectivity banner, the navigation bar, and below them either the
 * usual content or the notice for exempt drivers. The page chooses between the two and decides on
 * the flag; the clocks and charts get their data further down and not through these props. Its
 * callbacks lead back and to the hours settings.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { StatusBar } from '#device/screen/status_bar.tsx';
import { DriverConnectivityBannerComponent } from '#driver/connectivity/driver_connectivity_banner_component.tsx';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { DriverHosEldExemptHomePageContentComponent } from '#driver/hos_pages/home/driver_hos_eld_exempt_home_page_content_component.tsx';
import { DriverHosHomePageContentComponent } from '#driver/hos_pages/home/driver_hos_home_page_content_component.tsx';
import flagOfCanada from '#driver/hos_pages/home/flag_canada.svg';
import flagOfUnitedStates from '#driver/hos_pages/home/flag_united_states.svg';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverHosSettingsCanadaHosEnabled } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverIsHosHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToDriverHosSettingPage } from '#navigation/navigate_to_driver_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * Decides whether a flag is shown at all, while `driverCurrentlyInCanada` decides only which
   * one. A driver without the Canadian rules sees none, wherever he is.
   */
  readonly canadaHosEnabled: boolean;
  readonly driverCurrentlyInCanada: boolean;
  /**
   * Swaps only the content. The banner and the navigation bar stay, so an exempt driver can still
   * go back or open the settings.
   */
  readonly isEldExempt: boolean;
  /**
   * Bound to the action that pops the navigation, so it leads to the page below this one on the
   * stack.
   */
  readonly onPressHome: () => void;
  readonly onPressHosSettings: () => void;
}

/** The driver's clocks and his recent days. A flag tells a driver who crosses the border whose rules they follow. */
export function DriverHosHomePage(props: Props) {
  const { translate } = props;
  // The page is told not to keep to the safe area itself, so the insets are applied by hand as
  // margins on the body. The top inset is left out here, and the status bar is transparent, so the
  // body extends up beneath it.
  const { left, right, bottom } = useSafeAreaInsets();
  // Worked out on every render but used only when Canadian hours are enabled; otherwise `iconSrc`
  // is undefined. Enabled and in Canada gives the Canadian flag, enabled and elsewhere that of the
  // United States.
  const flag = { uri: props.driverCurrentlyInCanada ? flagOfCanada : flagOfUnitedStates };
  return (
    <GlobalPageComponent safeView={false} testID="DriverHosHomePage">
      <StatusBar backgroundColor={colors.transparent} />
      <GlobalViewComponent style={[styles.body, { marginLeft: left, marginRight: right, marginBottom: bottom }]}>
        <DriverConnectivityBannerComponent />
        <GlobalNavbarComponent
          iconSrc={props.canadaHosEnabled ? flag : undefined}
          leftButton="<"
          leftButtonOnPress={props.onPressHome}
          rightButton={translate('reusable-noun-settings')}
          rightButtonOnPress={props.onPressHosSettings}
          title={translate('reusable-noun-hoursOfService')}
        />
        {props.isEldExempt ? <DriverHosEldExemptHomePageContentComponent /> : <DriverHosHomePageContentComponent />}
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Lets the body fill the page, which the content below needs: the exempt notice centres itself in
 * the height that is left.
 */
const styles = StyleSheet.create({ body: { flex: 1 } });

/**
 * The wrapper adds only translation; no theme is asked for, since the one colour used here is a
 * fixed transparent.
 */
export const DriverHosHomePageComponent = makeConnectedComponent({
  name: 'DriverHosHomePage',
  component: withTranslate(DriverHosHomePage),
  selectors: {
    canadaHosEnabled: selectDriverHosSettingsCanadaHosEnabled,
    driverCurrentlyInCanada: selectDriverHosCurrentlyInCanada,
    isEldExempt: selectDriverIsEldExempt,
  },
  mapDispatchToProps: { onPressHome: popNavigationCallback, onPressHosSettings: navigateToDriverHosSettingPage },
  shouldFreezeComponent: selectDriverIsHosHomePageHidden,
  mocks: { canadaHosEnabled: [false, true], driverCurrentlyInCanada: [false, true], isEldExempt: [false, true] },
});
