import { ScrollView } from 'react-native';
import {
  selectDriverEnabledInMotionScreenAutoPopup,
  selectDriverEnabledRestModeAutoPopup,
  selectDriverLanguageOverride,
  selectDriverThemePreference,
} from '#accounts/driver_settings_selectors.ts';
import type { ThemePreference } from '#accounts/driver_settings_types.ts';
import { ThemePreferenceTranslateKey } from '#accounts/driver_settings_types.ts';
import { BUNDLE_VERSION_AND_BUILD_NUMBER } from '#core/build/build_info.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import {
  driverUpdateSettingEnabledInMotionScreenAutoPopup,
  driverUpdateSettingEnabledRestModeAutoPopup,
} from '#driver/settings/driver_settings_actions.ts';
import { DriverSettingsUpdateRowComponent } from '#driver/settings/driver_settings_update_row_component.tsx';
import {
  selectDriverShowsAutoOpenSwitches,
  selectDriverShowsHosSettingsRow,
} from '#driver/settings/settings_page_selectors.ts';
import { selectDriverHasRestModeScreen } from '#frame/feature_flags/driver_features_selectors.ts';
import { getLanguageLabelFromOverride } from '#localization/language_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import {
  navigateToDriverFeedbackPage,
  navigateToDriverHosSettingPage,
  navigateToDriverReleaseNotesPage,
  navigateToHelpPage,
  navigateToPinnedVehiclePage,
  navigateToSelectLanguageOverridePage,
  navigateToThemePage,
} from '#navigation/navigate_to_driver_actions.ts';
import { navigateToInternalDevtoolsPage } from '#navigation/navigate_to_internal_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly showsHosSettings: boolean;
  readonly showsAutoOpenSwitches: boolean;
  readonly hasRestModeScreen: boolean;
  readonly languageOverride: string | null;
  readonly themePreference: ThemePreference | null;
  readonly opensDrivingScreen: boolean;
  readonly opensRestScreen: boolean;
  readonly goBack: () => void;
  readonly openHelp: () => void;
  readonly openHosSettings: () => void;
  readonly openLanguages: () => void;
  readonly openThemes: () => void;
  readonly openFeedback: () => void;
  readonly openPinnedVehicle: () => void;
  readonly openReleaseNotes: () => void;
  readonly openDevtools: () => void;
  readonly setOpensDrivingScreen: (isOn: boolean) => void;
  readonly setOpensRestScreen: (isOn: boolean) => void;
}

function DriverSettingsPage(props: Props) {
  const { languageOverride, themePreference, translate } = props;
  return (
    <GlobalPageComponent testID="DriverSettingsPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.goBack}
        title={translate('reusable-noun-settings')}
      />
      <ScrollView>
        <DriverSettingsUpdateRowComponent />
        <GlobalNavRowComponent
          header={translate('reusable-verb-help')}
          onPress={props.openHelp}
          testID="driver-settings-help"
        />
        {props.showsHosSettings && (
          <GlobalNavRowComponent
            header={translate('hos-label-hosSettings')}
            onPress={props.openHosSettings}
            testID="driver-settings-hosSettings"
          />
        )}
        {languageOverride && (
          <GlobalNavRowComponent
            header={translate('reusable-noun-language')}
            onPress={props.openLanguages}
            subheaders={[getLanguageLabelFromOverride(languageOverride)]}
            testID="driver-settings-language"
          />
        )}
        {themePreference && (
          <GlobalNavRowComponent
            header={translate('reusable-noun-theme')}
            onPress={props.openThemes}
            subheaders={[translate(ThemePreferenceTranslateKey[themePreference])]}
            testID="driver-settings-theme"
          />
        )}
        <GlobalNavRowComponent
          header={translate('settings-label-sendFeedback')}
          onPress={props.openFeedback}
          testID="driver-settings-feedback"
        />
        <GlobalNavRowComponent
          header={translate('pinVehicle-header')}
          onPress={props.openPinnedVehicle}
          testID="driver-settings-pinVehicle"
        />
        <GlobalRowComponent
          header={translate('reusable-noun-version')}
          onLongPress={() => props.openDevtools()}
          onPress={props.openReleaseNotes}
          subheaders={[BUNDLE_VERSION_AND_BUILD_NUMBER]}
          testID="driver-settings-version"
        />
        {props.showsAutoOpenSwitches && <AutoOpenSwitches {...props} />}
      </ScrollView>
    </GlobalPageComponent>
  );
}

function AutoOpenSwitches(props: Props) {
  const { opensDrivingScreen, opensRestScreen, translate } = props;
  return (
    <>
      <GlobalHorizontalDividerComponent section />
      <GlobalSelectableRowComponent
        header={translate('settings-label-autoOpenDrivingScreen')}
        onPress={() => props.setOpensDrivingScreen(!opensDrivingScreen)}
        selectState={opensDrivingScreen ? 'selected' : 'unselected'}
        style="switch"
        subheaders={[translate('settings-label-autoShowDrivingScreenDescription')]}
        testID="driver-settings-autoOpenDrivingScreen"
      />
      {props.hasRestModeScreen && (
        <GlobalSelectableRowComponent
          header={translate('settings-label-autoOpenRestScreen')}
          onPress={() => props.setOpensRestScreen(!opensRestScreen)}
          selectState={opensRestScreen ? 'selected' : 'unselected'}
          style="switch"
          subheaders={[translate('settings-label-autoShowRestScreenDescription')]}
          testID="driver-settings-autoOpenRestScreen"
        />
      )}
    </>
  );
}

export const DriverSettingsPageComponent = makeConnectedComponent({
  name: 'DriverSettingsPage',
  component: withTranslate(DriverSettingsPage),
  selectors: {
    showsHosSettings: selectDriverShowsHosSettingsRow,
    showsAutoOpenSwitches: selectDriverShowsAutoOpenSwitches,
    hasRestModeScreen: selectDriverHasRestModeScreen,
    languageOverride: selectDriverLanguageOverride,
    themePreference: selectDriverThemePreference,
    opensDrivingScreen: selectDriverEnabledInMotionScreenAutoPopup,
    opensRestScreen: selectDriverEnabledRestModeAutoPopup,
  },
  mapDispatchToProps: {
    goBack: popNavigationCallback,
    openHelp: navigateToHelpPage,
    openHosSettings: navigateToDriverHosSettingPage,
    openLanguages: navigateToSelectLanguageOverridePage,
    openThemes: navigateToThemePage,
    openFeedback: navigateToDriverFeedbackPage,
    openPinnedVehicle: navigateToPinnedVehiclePage,
    openReleaseNotes: navigateToDriverReleaseNotesPage,
    openDevtools: () => navigateToInternalDevtoolsPage(),
    setOpensDrivingScreen: driverUpdateSettingEnabledInMotionScreenAutoPopup,
    setOpensRestScreen: driverUpdateSettingEnabledRestModeAutoPopup,
  },
  mocks: {
    showsHosSettings: [true, false],
    showsAutoOpenSwitches: [true, false],
    hasRestModeScreen: [true, false],
    languageOverride: ['en-us', 'en-ca', null],
    themePreference: ['auto', 'device', null],
    opensDrivingScreen: [true, false],
    opensRestScreen: [false, true],
  },
});
