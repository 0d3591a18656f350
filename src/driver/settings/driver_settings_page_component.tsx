/*
 * Draws the driver's settings page as one scrolling list: rows that lead to other pages, a version
 * row and up to two switches. Selectors decide which optional rows exist and what they show, and
 * the dispatch props turn presses into navigation or setting actions. A switch press goes out as a
 * setting action, the settings reducer changes the stored value and queues the mutation, and the
 * new value comes back through the selectors. The page keeps no state of its own.
 */
import { ScrollView } from 'react-native';
import {
  selectDriverLanguageOverride,
  selectDriverSwitches,
  selectDriverThemePreference,
} from '#accounts/driver_settings_selectors.ts';
import type { DriverSwitch, ThemePreference } from '#accounts/driver_settings_types.ts';
import { ThemePreferenceTranslateKey } from '#accounts/driver_settings_types.ts';
import { BUNDLE_VERSION_AND_BUILD_NUMBER } from '#core/build/build_info.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { driverSettingActions } from '#driver/settings/driver_settings_actions.ts';
import { mockDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { DriverSettingsUpdateRowComponent } from '#driver/settings/driver_settings_update_row_component.tsx';
import {
  selectDriverShowsAutoOpenSwitches,
  selectDriverShowsHosSettingsRow,
} from '#driver/settings/settings_page_selectors.ts';
import { selectDriverHasRestModeScreen } from '#frame/feature_flags/driver_features_selectors.ts';
import { findLanguageChoice, getLanguageLabelFromOverride } from '#localization/language_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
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

/**
 * The first six come from the selectors and the callbacks from mapDispatchToProps at the bottom,
 * under the same names; translate comes in through withTranslate. A new prop needs its entry there
 * as well.
 */
interface Props extends TranslateProps {
  readonly showsHosSettings: boolean;
  readonly showsAutoOpenSwitches: boolean;
  /**
   * Consulted only inside the switch section, so it has no effect while showsAutoOpenSwitches is
   * false.
   */
  readonly hasRestModeScreen: boolean;
  /**
   * Null leaves out the language row. Otherwise the override is first matched to a listed choice
   * and the label is taken from that choice, which is how 'en-ca' comes to read "English".
   */
  readonly languageOverride: string | null;
  /**
   * Null leaves out the theme row; otherwise the value picks the translation key of the subheader.
   */
  readonly themePreference: ThemePreference | null;
  /**
   * Not nullable, unlike the two above: selectDriverSwitches yields a record even when the
   * settings are null, and SettingSwitch reads from it without a check.
   */
  readonly switches: Readonly<Record<DriverSwitch, boolean>>;
  readonly goBack: () => void;
  readonly openHelp: () => void;
  readonly openHosSettings: () => void;
  readonly openLanguages: () => void;
  readonly openThemes: () => void;
  readonly openFeedback: () => void;
  readonly openPinnedVehicle: () => void;
  readonly openReleaseNotes: () => void;
  /**
   * Reached by a long press on the version row, whose ordinary press opens the release notes.
   */
  readonly openDevtools: () => void;
  /**
   * Takes the wanted value and is not a toggle: the caller works out the opposite of what is
   * shown.
   */
  readonly setSwitch: (setting: DriverSwitch, isOn: boolean) => void;
}

/**
 * Conditional rows drop out without changing the order of the others, which the page test compares
 * exactly. The update row is a connected component of its own, so this page needs no props for it.
 * The part of a test ID after 'driver-settings-' is what that test reads, so renaming one means
 * changing the test too.
 */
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
            subheaders={[getLanguageLabelFromOverride(findLanguageChoice(languageOverride))]}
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

/**
 * Takes the page's props whole and passes them on to both switches. The divider belongs to this
 * section, so it goes away together with the switches; the rest switch additionally needs
 * hasRestModeScreen.
 */
function AutoOpenSwitches(props: Props) {
  return (
    <>
      <GlobalHorizontalDividerComponent section />
      <SettingSwitch
        {...props}
        description="settings-label-autoShowDrivingScreenDescription"
        header="settings-label-autoOpenDrivingScreen"
        setting="enabledInMotionScreenAutoPopup"
        testID="driver-settings-autoOpenDrivingScreen"
      />
      {props.hasRestModeScreen && (
        <SettingSwitch
          {...props}
          description="settings-label-autoShowRestScreenDescription"
          header="settings-label-autoOpenRestScreen"
          setting="enabledRestModeAutoPopup"
          testID="driver-settings-autoOpenRestScreen"
        />
      )}
    </>
  );
}

/**
 * Names just the three page props that a switch uses, although the caller spreads the lot. The
 * setting serves both as the key to read from switches and as the key of the action to dispatch.
 */
interface SettingSwitchProps extends Pick<Props, 'setSwitch' | 'switches' | 'translate'> {
  readonly setting: DriverSwitch;
  readonly header: TranslationKey;
  readonly description: TranslationKey;
  readonly testID: string;
}

/**
 * Draws the stored value and holds no copy of it. While the settings are null the reducer leaves
 * them null, so a press queues the change but does not move the switch by itself.
 */
function SettingSwitch({ setting, header, description, testID, ...props }: SettingSwitchProps) {
  // Used for both the drawing and the next value: with enabledRestModeAutoPopup false the row is
  // unselected, and a press calls setSwitch('enabledRestModeAutoPopup', true).
  const isOn = props.switches[setting];
  return (
    <GlobalSelectableRowComponent
      header={props.translate(header)}
      onPress={() => props.setSwitch(setting, !isOn)}
      selectState={isOn ? 'selected' : 'unselected'}
      style="switch"
      subheaders={[props.translate(description)]}
      testID={testID}
    />
  );
}

/**
 * Binds the page to the store. The mocks for switches run the selector's own result function on
 * full settings and on null, so they keep the shape that the selector really returns.
 */
export const DriverSettingsPageComponent = makeConnectedComponent({
  name: 'DriverSettingsPage',
  component: withTranslate(DriverSettingsPage),
  selectors: {
    showsHosSettings: selectDriverShowsHosSettingsRow,
    showsAutoOpenSwitches: selectDriverShowsAutoOpenSwitches,
    hasRestModeScreen: selectDriverHasRestModeScreen,
    languageOverride: selectDriverLanguageOverride,
    themePreference: selectDriverThemePreference,
    switches: selectDriverSwitches,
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
    // Wrapped so that nothing a caller passes, such as a press event, reaches the action creator.
    openDevtools: () => navigateToInternalDevtoolsPage(),
    // The setting's name picks the action creator, and the reducer finds the field again from the
    // action's type. Both sides therefore rest on driverSettingActions having a distinct action
    // type for each setting.
    setSwitch: (setting: DriverSwitch, isOn: boolean) => driverSettingActions[setting](isOn),
  },
  mocks: {
    showsHosSettings: [true, false],
    showsAutoOpenSwitches: [true, false],
    hasRestModeScreen: [true, false],
    languageOverride: ['en-us', 'en-ca', null],
    themePreference: ['auto', 'device', null],
    switches: [mockDriverSettingsState, null].map(selectDriverSwitches.resultFunc),
  },
});
