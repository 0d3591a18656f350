/*
 * Shows the page on which a driver signs in with a fleet id or user name and a password, or goes
 * on to single sign-on. What he types lives in the store: the selectors bring it in as props, and
 * the handlers dispatch the changes. The page itself keeps only the language of the phone, the
 * count of taps on the logo, and whether the driver has said that he is not driving. From the last
 * one and the store's flag it works out the lock, which it hands to both the fields and the
 * button.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import {
  driverChangeFleetId,
  driverChangePassword,
  driverChangeUsername,
  driverCheckOrgType,
  driverShowSsoWebview,
  driverStartNextAuthFlow,
  driverToggleImpersonationSignin,
} from '#accounts/driver_auth_actions.ts';
import {
  selectDriverFleetId,
  selectDriverIsImpersonationMode,
  selectDriverisSsoOrg,
  selectDriverPassword,
  selectDriverUsername,
} from '#accounts/driver_auth_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalSystemMessagesComponent } from '#alerts/system_messages/global_system_messages_component.tsx';
import { LOCALHOST_BASE_URL } from '#connection/hosts/deployment_constants.ts';
import { selectGlobalIsConnectedToLocalhost } from '#connection/session/connection_selectors.ts';
import { BUNDLE_VERSION_AND_BUILD_NUMBER } from '#core/build/build_info.ts';
import { logRambundleInfo } from '#core/build/bundle_diagnostics.ts';
import type { Action } from '#core/store/actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { SvgOwlWithText } from '#design_system/pages/brand_glyphs.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { isTabletSize } from '#design_system/tokens/screen_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { deviceLocale } from '#device/system/locale.ts';
import { SigninButton } from '#driver/auth_flows/sign_in/signin_button.tsx';
import type { SigninFieldsProps } from '#driver/auth_flows/sign_in/signin_fields.tsx';
import { SigninFields } from '#driver/auth_flows/sign_in/signin_fields.tsx';
import { selectDriverShouldDisableSignin } from '#driver/hos/driving_rest_mode_popup/vehicle_in_motion_selectors.ts';
import { selectGlobalKeyboardIsVisible } from '#frame/phone/keyboard_listener_selectors.ts';
import { findNearestLanguage } from '#localization/language_constants.ts';
import type { TranslationVariables } from '#localization/translate.ts';
import { translate } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { opens } from '#navigation/navigation_actions.ts';

/**
 * The props of the fields are included because the page passes all its props on to them.
 * `isLocked` is left out, since the page works it out itself and nobody outside may set it.
 */
interface Props extends Omit<SigninFieldsProps, 'isLocked'>, ThemedProps {
  /**
   * Only the store's side of the lock. The driver's own answer can lift it for this page.
   */
  readonly shouldDisableSignin: boolean;
  /**
   * While the keyboard is up, the logo gives its room to the form, except on a tablet.
   */
  readonly isKeyboardVisible: boolean;
  readonly isConnectedToLocalhost: boolean;
  readonly toggleImpersonation: () => void;
  /**
   * Takes the place of `signIn` on the button as soon as the organization is known to use single
   * sign-on.
   */
  readonly showSsoWebview: () => void;
  readonly openEldKit: () => void;
  /**
   * Calls back only if the driver says that he is not driving; until then the page stays locked.
   */
  readonly showMotionPrompt: (onNotDriving: () => void) => void;
}

/**
 * A count high enough that a few stray taps on the logo do not switch the mode.
 */
const TAPS_FOR_IMPERSONATION = 7;

/**
 * The component without store and theme, which are added where it is exported.
 */
function DriverSigninPage(props: Props) {
  const { fleetId, username, password, isSsoOrg, isImpersonationMode, theme } = props;
  // No account says yet which language the driver reads.
  const [osLanguage] = useState(
    () => findNearestLanguage(deviceLocale.current.preferredLocales()[0]?.languageTag ?? '') ?? 'en',
  );
  // Texts go through this function so that they follow the phone's language, with English where no
  // near language is found. The motion prompt carries text ids instead, and so does not use it.
  const say = (key: string, variables?: TranslationVariables) => translate(osLanguage, key, variables);
  // Kept in the component and not in the store, so the answer holds only while this page stays
  // mounted. On the next visit a driver in a moving vehicle is asked again.
  const [clickedNotDriving, setClickedNotDriving] = useState(false);
  // A ref, because a tap changes nothing on the screen until the mode switches, and so needs no
  // render.
  const owlTapCount = useRef(0);
  useEffect(() => logRambundleInfo('mount driver signin page'), []);

  // The lock needs both: the vehicle is reported as moving, and the driver has not said that
  // somebody else drives. With the flag true it opens on his answer; with the flag false his
  // answer makes no difference.
  const isLocked = props.shouldDisableSignin && !clickedNotDriving;
  // With single sign-on the fleet id alone is enough, as the password is asked for elsewhere.
  // Otherwise "demo", "" and "secret" give true, while "", "" and "secret" give false, since
  // nothing says who signs in. `Boolean` is needed because the expression yields one of the texts,
  // not a flag.
  const isFilled = Boolean(isSsoOrg ? fleetId : (fleetId || username) && password);
  const colors = themedColors[theme];
  const tapOwl = () => {
    // The count is never set back, so the mode switches at 7, 14, 21 and so on: on, off, on.
    owlTapCount.current += 1;
    if (owlTapCount.current % TAPS_FOR_IMPERSONATION === 0) props.toggleImpersonation();
  };

  // While the page is locked, a touchable laid over the fields catches the taps and opens the
  // motion prompt. It is rendered after the fields so that it lies on top, and it covers only
  // them; the button stands outside and gets `isLocked` for itself. The logo is exempt from
  // debouncing, or quick taps would be lost from the count. `keyboardShouldPersistTaps` lets a tap
  // reach the button while the keyboard is open, where it would otherwise only close the keyboard.
  // The green background tells support staff that they are in token mode.
  return (
    <GlobalPageComponent
      backgroundColor={isImpersonationMode ? colors.green : colors.background}
      testID="DriverSigninPage"
    >
      <GlobalSystemMessagesComponent />
      <GlobalKeyboardAvoidingViewComponent>
        <ScrollView contentContainerStyle={styles.body} keyboardShouldPersistTaps="always">
          <GlobalViewComponent style={styles.form}>
            {(isTabletSize || !props.isKeyboardVisible) && (
              <GlobalTouchableComponent
                doNotDebounce
                onPress={tapOwl}
                role="none"
                style={styles.logo}
                testID="driver-signin-page-logo"
                withoutFeedback
              >
                <SvgOwlWithText color={colors.black} height={36} width={150} />
              </GlobalTouchableComponent>
            )}
            <GlobalTextComponent fontSize="xl" fontWeight="medium" textAlign="center">
              {say(isLocked ? 'auth-disabled-label' : 'auth-label-driverSignIn')}
            </GlobalTextComponent>
            <GlobalViewComponent>
              <SigninFields {...props} isLocked={isLocked} />
              {isLocked && (
                <GlobalViewComponent style={StyleSheet.absoluteFill}>
                  <GlobalTouchableComponent
                    onPress={() => props.showMotionPrompt(() => setClickedNotDriving(true))}
                    spokenName={say('auth-disabled-label')}
                    style={flexOne}
                    testID="driver-signin-page-lock"
                  />
                </GlobalViewComponent>
              )}
            </GlobalViewComponent>
            <SigninButton
              isFilled={isFilled}
              isLocked={isLocked}
              label={say(isSsoOrg ? 'auth-label-continue-sso' : 'auth-label-signIn')}
              onPress={isSsoOrg ? props.showSsoWebview : props.signIn}
              testID={isSsoOrg ? 'driver-signin-page-sso-button' : 'driver-signin-page-signin-button'}
              theme={theme}
            />
            <GlobalTextComponent fontColor={colors.gray900} fontSize="small" textAlign="center">
              {say('auth-message-askManagerForLoginInfo')}
            </GlobalTextComponent>
            {props.isConnectedToLocalhost && (
              <GlobalTextComponent fontSize="small" numberOfLines={1} textAlign="center">
                {`Connected to the development server at ${LOCALHOST_BASE_URL}`}
              </GlobalTextComponent>
            )}
          </GlobalViewComponent>

          <GlobalViewComponent style={styles.footer}>
            <GlobalTouchableComponent
              onPress={props.openEldKit}
              style={styles.link}
              testID="driver-signin-page-eld-kit-link"
            >
              <GlobalTextComponent fontColor={linkColors[theme]} fontSize="small" fontWeight="bold" textAlign="center">
                {say('eldCabKit-phrase-eldInCabMaterials')}
              </GlobalTextComponent>
            </GlobalTouchableComponent>
            <GlobalTextComponent fontColor={colors.gray800} fontSize="xs" textAlign="center">
              {say('reusable-phrase-versionNumber', { versionNumber: BUNDLE_VERSION_AND_BUILD_NUMBER })}
            </GlobalTextComponent>
          </GlobalViewComponent>
        </ScrollView>
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Builds the action and does not dispatch it; that happens because it is listed among the handlers
 * below. The action carries a live function from the mounted page, so it is of use only while that
 * page is there.
 */
function showMotionPrompt(onNotDriving: () => void): Action {
  // The countdown is 5 × 1000 = 5000 ms. The OK button has no handler of its own and so leaves the
  // page locked. Only the second button calls `onNotDriving`.
  return globalEnqueueBigButtonBlockingAlert({
    dismissOnPressMask: true,
    title: { id: 'auth-disabledPrompt-vehicleInMotion' },
    countdownMs: 5 * MILLISECONDS_IN_SECOND,
    buttons: [
      { label: { id: 'reusable-interjection-okAllCaps' }, color: 'primary', testID: 'driver-signin-motion-prompt-ok' },
      {
        label: { id: 'auth-disabledPromptButton-notDriving' },
        color: 'default',
        testID: 'driver-signin-motion-prompt-not-driving',
        onPress: onNotDriving,
      },
    ],
  });
}

/**
 * Holds one colour for each theme, not a style sheet, so it is read with the theme and given
 * straight to the text.
 */
const linkColors = createThemedObject((colors, _dayColors, theme) =>
  theme === Theme.night ? colors.blue400 : colors.blue,
);

/**
 * Both `body` and `form` grow, so on a tall screen the form fills the free height and pushes the
 * footer to the bottom, while a small screen scrolls. The form takes the full width up to 420: on
 * a tablet with 800 to spare it stays at 420, in the middle.
 */
const styles = StyleSheet.create({
  body: { alignItems: 'center', flexGrow: 1, paddingHorizontal: distances.xl },
  form: {
    flexGrow: 1,
    justifyContent: 'center',
    maxWidth: 420,
    paddingVertical: distances.xl,
    rowGap: distances.large,
    width: '100%',
  },
  logo: { alignSelf: 'center', marginBottom: distances.small },
  footer: { paddingBottom: distances.regular },
  link: { padding: distances.small },
});

/**
 * Stands in for the lookup of the organization in the mocks, so that they ask nobody.
 */
const noop = () => {};

/**
 * Ties the page to the store. Several of these props, such as the change handlers and
 * `checkOrgType`, are not named in the page at all but reach the fields through the spread, so
 * renaming one here breaks the fields. `signIn` only starts the flow; the tasks that follow belong
 * to the auth reducer.
 */
export const DriverSigninPageComponent = makeConnectedComponent({
  name: 'DriverSigninPage',
  component: withTheme(DriverSigninPage),
  selectors: {
    fleetId: selectDriverFleetId,
    username: selectDriverUsername,
    password: selectDriverPassword,
    isImpersonationMode: selectDriverIsImpersonationMode,
    isSsoOrg: selectDriverisSsoOrg,
    shouldDisableSignin: selectDriverShouldDisableSignin,
    isKeyboardVisible: selectGlobalKeyboardIsVisible,
    isConnectedToLocalhost: selectGlobalIsConnectedToLocalhost,
  },
  mapDispatchToProps: {
    changeFleetId: driverChangeFleetId,
    changeUsername: driverChangeUsername,
    changePassword: driverChangePassword,
    checkOrgType: driverCheckOrgType,
    signIn: driverStartNextAuthFlow,
    toggleImpersonation: driverToggleImpersonationSignin,
    showSsoWebview: driverShowSsoWebview,
    openEldKit: opens(KorvaneDriverPaths.eldKitPage),
    showMotionPrompt,
  },
  mocks: {
    fleetId: ['demo', ''],
    username: ['maria', ''],
    password: ['roadside', ''],
    isImpersonationMode: [false, true],
    isSsoOrg: [false, true],
    shouldDisableSignin: [false, true],
    isKeyboardVisible: [false, true],
    isConnectedToLocalhost: [false, true],
    checkOrgType: [noop],
  },
});
