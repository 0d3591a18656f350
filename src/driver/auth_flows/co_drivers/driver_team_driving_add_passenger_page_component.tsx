/*
 * Shows the form in which a second driver signs in, or in which the driver whose session has ended
 * signs in again. What is typed goes to the store with each change and comes back as the fields'
 * values, so the sign-in action carries no credentials. Opening the page empties the password, and
 * for a co-driver the name too; leaving it puts the current driver's name back. The auth status
 * from the store decides whether the form counts as busy.
 */
import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { ScrollView, StyleSheet } from 'react-native';
import {
  driverChangePassword,
  driverChangeUsername,
  driverSetUsernameToCurrentDriver,
} from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuthState,
  selectDriverIsImpersonationMode,
  selectDriverPassword,
  selectDriverUsername,
} from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverHasLostSession } from '#driver/auth/ended_session_selectors.ts';
import {
  CredentialField,
  credentialFieldStyles,
  ONE_TIME_TOKEN_LABEL,
} from '#driver/auth_flows/sign_in/credential_field.tsx';
import {
  driverPassengerAbandonSigninFlow,
  driverPassengerStartSigninFlow,
} from '#driver/current_drivers/co_driver_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The state values come from the selectors below and the callbacks from mapDispatchToProps, while
 * the theme and the translate function are added by the two wrappers around the page.
 */
interface Props extends ThemedProps, TranslateProps {
  readonly username: string;
  readonly password: string;
  /**
   * Only signingInPassenger makes a difference here: any other status leaves the done key working
   * and the button without its loading state.
   */
  readonly currentAuthStatus: DriverAuthStatus;
  /** The driver's session has ended, and he himself signs in here once more. */
  readonly hasLostSession: boolean;
  /** Support staff, whose session has ended, need another token. */
  readonly isImpersonationMode: boolean;
  readonly changeUsername: (username: string) => void;
  /**
   * Writes nothing when no current driver's name is known, in which case the field keeps what was
   * typed.
   */
  readonly restoreUsername: () => void;
  readonly changePassword: (password: string) => void;
  readonly signIn: () => void;
  /**
   * Closes the page through the reducer, which also restores the name but leaves the auth status
   * alone.
   */
  readonly abandon: () => void;
}

function DriverTeamDrivingAddPassengerPage(props: Props) {
  const { changeUsername, restoreUsername, changePassword, theme, translate } = props;
  // Lets the "next" key of the name field move the focus on to the password. The ref is null until
  // that field is mounted, hence the optional call.
  const passwordField = useRef<TextInput>(null);
  // The field still holds the name of the driver who is signed in, and gets it back however the page is left.
  const isSigningInAgain = useRef(props.hasLostSession).current;
  // The callbacks must keep their identity between renders: a new one would run the cleanup and
  // then this effect again, and wipe a co-driver's name while he types. As isSigningInAgain is
  // fixed at the first render, a session that comes back midway neither empties the field nor
  // changes the title.
  useEffect(() => {
    if (!isSigningInAgain) changeUsername('');
    // Runs on unmount, so it also covers ways out that do not pass through the abandon action.
    // After an abandon the name is restored twice, and the second run writes the same one.
    return () => void restoreUsername();
  }, [isSigningInAgain, changeUsername, restoreUsername]);
  // A co-driver may have typed his password here before, and gone back.
  useEffect(() => void changePassword(''), [changePassword]);
  // While this is true the done key has no handler, so the keyboard cannot start the flow a second
  // time before the first has ended.
  const isSigningIn = props.currentAuthStatus === DriverAuthStatus.signingInPassenger;

  return (
    <GlobalPageComponent backgroundColor={themedColors[theme].background} testID="DriverTeamDrivingPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.abandon}
        title={translate(isSigningInAgain ? 'auth-label-driverSignIn' : 'drivingTeam-label-addPassenger')}
      />
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="always">
        <GlobalViewComponent style={credentialFieldStyles[theme].block}>
          <CredentialField
            accessibilityLabel="driverTeamDrivingAddPassenger_username_input"
            autoFocus
            onChangeText={changeUsername}
            onSubmitEditing={() => passwordField.current?.focus()}
            placeholder={translate('reusable-label-username')}
            returnKeyType="next"
            testID="driver-team-driving-signin-page-username-input"
            value={props.username}
          />
          <GlobalViewComponent style={credentialFieldStyles[theme].divider} />
          <CredentialField
            accessibilityLabel="driverTeamDrivingAddPassenger_password_input"
            onChangeText={changePassword}
            onSubmitEditing={isSigningIn ? undefined : props.signIn}
            placeholder={props.isImpersonationMode ? ONE_TIME_TOKEN_LABEL : translate('reusable-label-password')}
            returnKeyType="done"
            secureTextEntry
            testID="driver-team-driving-signin-page-password-input"
            textInputRef={passwordField}
            value={props.password}
          />
        </GlobalViewComponent>
        <GlobalButtonComponent
          accessibilityLabel="driverTeamDrivingAddPassenger_signin_button"
          color="primary"
          isLoading={isSigningIn}
          label={{ id: 'auth-label-signIn' }}
          onPress={props.signIn}
          style="medium"
          testID="driver-team-driving-signin-page-signing-button"
        />
      </ScrollView>
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({ content: { minHeight: 56, padding: distances.regular, rowGap: distances.regular } });

/**
 * The mocks hold both sides of each choice that the page makes: filled and empty fields, idle and
 * busy, a co-driver and a returning driver, password and token.
 */
export const DriverTeamDrivingAddPassengerPageComponent = makeConnectedComponent({
  name: 'DriverTeamDrivingAddPassengerPage',
  component: withTranslate(withTheme(DriverTeamDrivingAddPassengerPage)),
  selectors: {
    username: selectDriverUsername,
    password: selectDriverPassword,
    currentAuthStatus: selectDriverAuthState,
    hasLostSession: selectDriverHasLostSession,
    isImpersonationMode: selectDriverIsImpersonationMode,
  },
  mapDispatchToProps: {
    changeUsername: driverChangeUsername,
    restoreUsername: driverSetUsernameToCurrentDriver,
    changePassword: driverChangePassword,
    signIn: driverPassengerStartSigninFlow,
    abandon: driverPassengerAbandonSigninFlow,
  },
  mocks: {
    username: ['eli', ''],
    password: ['roadside', ''],
    currentAuthStatus: [DriverAuthStatus.signedIn, DriverAuthStatus.signingInPassenger],
    hasLostSession: [false, true],
    isImpersonationMode: [false, true],
  },
});
