/*
 * Colors the phone's status bar from two inputs: the theme, which `withTheme` takes from context,
 * and an app id, which the connected wrapper selects from the store. The theme alone decides the
 * background, while the style of the signs also depends on the app.
 */
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { StatusBar } from '#device/screen/status_bar.tsx';
import { selectGlobalMobileAppAppId } from '#frame/phone/device_info_selectors.ts';

interface Props extends ThemedProps {
  readonly currentAppBundleId: MobileAppAppId | undefined;
}

/** The phone's bar with time and signal, in the colors of the theme. Screens draw under it. */
function ThemedStatusBar({ theme, currentAppBundleId }: Props) {
  const isNight = theme === Theme.night;
  // Light signs on the black bar of the night, dark ones by day. For an app id other than the
  // driver's, or one still undefined, this value goes unused and `barStyle` stays undefined.
  const driverAppStyle = isNight ? 'light-content' : 'dark-content';
  return (
    <StatusBar
      backgroundColor={isNight ? 'black' : undefined}
      barStyle={currentAppBundleId === MobileAppAppId.driver ? driverAppStyle : undefined}
    />
  );
}

export const GlobalThemedStatusBarComponent = makeConnectedComponent({
  name: 'GlobalThemedStatusBar',
  component: withTheme(ThemedStatusBar),
  selectors: { currentAppBundleId: selectGlobalMobileAppAppId },
  mapDispatchToProps: {},
  mocks: {},
});
