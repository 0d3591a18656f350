/*
 * Draws the connectivity banner of the driver's home page, or whatever fills its place while no
 * banner is due. The props come from the store selectors at the end; `chooseModal` turns them into
 * the name of a modal, and that name picks both the banner's text and the explanation behind its
 * link. The link puts the name into the home route, so nothing about an open modal is kept here.
 * If there is internet but the session is lost, the same link dispatches a new sign-in instead.
 */
import { StyleSheet } from 'react-native';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import { selectGlobalIsConnectedToLocalhost } from '#connection/session/connection_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { selectDriverHasLostSession } from '#driver/auth/ended_session_selectors.ts';
import {
  selectDriverHasHosEnabledAndNotExempt,
  selectDriverHasPendingUploads,
  selectDriverHasVgDirectConnection,
  selectDriverShouldShowConnectivityBanner,
} from '#driver/connectivity/connectivity_selectors.ts';
import { HomeBanner, HomeBannerSpacer } from '#driver/connectivity/home_banner.tsx';
import { driverSignInAgain } from '#driver/current_drivers/co_driver_actions.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { isLandscape, mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import type { DriverHomePageModals } from '#navigation/driver_paths_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Null counts as no internet, because it is only ever tested for truth here: the banner then
   * says that the driver works offline.
   */
  readonly hasInternet: boolean | null;
  readonly appLayout: AppLayout;
  readonly hasVgConnection: boolean;
  readonly hasEld: boolean;
  readonly hasPendingUploads: boolean;
  readonly shouldShowBanner: boolean;
  readonly isLocalhost: boolean;
  readonly hasLostSession: boolean;
  readonly signIn: () => void;
  readonly navModal: (modal: DriverHomePageModals) => void;
}

/**
 * Both offline modals share this text and test ID; they differ only in the explanation that the
 * link opens.
 */
const offline = { textKey: 'connectivity-phrase-workingOffline', testID: 'driver-connectivityBanner-offline' };

/** What the banner says, by the modal that explains it. */
const messages: Readonly<Record<DriverHomePageModals, { readonly textKey: string; readonly testID: string }>> = {
  ConnectivityInfoUploading: {
    textKey: 'connectivity-phrase-savingChanges',
    testID: 'driver-connectivityBanner-online',
  },
  ConnectivityInfoEldConnection: {
    textKey: 'connectivity-phrase-limitedEldConnection',
    testID: 'driver-connectivityBanner-limitedEld',
  },
  ConnectivityInfoOffline: offline,
  ConnectivityInfoOfflineNoVG: offline,
};

/**
 * Only internet together with a live session leads to the uploading or the ELD text; all else is
 * told as offline. With `hasInternet` true, no lost session and pending uploads the result is
 * `ConnectivityInfoUploading`; with `hasInternet` null and no VG connection it is
 * `ConnectivityInfoOfflineNoVG`.
 */
function chooseModal({ hasInternet, hasLostSession, hasPendingUploads, hasVgConnection }: Props): DriverHomePageModals {
  if (hasInternet && !hasLostSession)
    return hasPendingUploads ? 'ConnectivityInfoUploading' : 'ConnectivityInfoEldConnection';
  // A lost session ends here even with internet. The name then matters only for the text, which is
  // the same in both cases, since the link leads to the sign-in and not to the modal.
  return hasVgConnection ? 'ConnectivityInfoOffline' : 'ConnectivityInfoOfflineNoVG';
}

function DriverConnectivityBanner(props: Props) {
  // Neither branch returns null, as the page below counts on this place being filled up to the
  // height of the status bar. A banner that is due wins over the localhost strip.
  if (!props.shouldShowBanner) return props.isLocalhost ? <LocalhostStrip /> : <HomeBannerSpacer />;
  const { hasInternet, hasEld, hasVgConnection, translate } = props;
  const { gray800, red400, blue, blue400 } = themedColors[props.theme];
  const modal = chooseModal(props);
  // Being offline is not enough: the driver must also need an ELD and have no direct VG
  // connection. With `hasEld` false the extra sentence stays away and the cloud icon stays grey.
  const lacksEldLink = !hasInternet && hasEld && !hasVgConnection;
  const isInline = isLandscape(props.appLayout);
  // Either false or one element, which goes to one of two places: behind the message in landscape,
  // or on a second line of its own otherwise. `isInline` guards both places, so it can't appear
  // twice.
  const noEldLink = lacksEldLink && (
    <GlobalTextComponent
      fontColor={gray800}
      fontSize="small"
      id="connectivity-phrase-noDirectVgConnection"
      testID="driver-connectivityBanner-noDirectVgConnection"
      textAlign="center"
    />
  );
  // Signing in again needs the network, so an offline driver with a lost session still gets the
  // link to the explanation.
  const mustSignIn = hasInternet && props.hasLostSession;
  // Three outcomes: a spinner while changes upload, no icon (`false`) when online with nothing to
  // upload, and the crossed-out cloud when offline or when the driver must sign in. The cloud is
  // red only if the ELD link is missing as well.
  const icon =
    hasInternet && !mustSignIn ? (
      props.hasPendingUploads && <GlobalSpinnerComponent size={iconSizes.small} />
    ) : (
      <GlobalIconComponent
        set="MaterialIcon"
        name="cloud-off"
        size={iconSizes.small}
        color={lacksEldLink ? red400 : gray800}
      />
    );
  return (
    <HomeBanner testID="driver-connectivityBanner" icon={icon} secondLine={!isInline && noEldLink}>
      <GlobalTextComponent fontSize="small" textAlign="center">
        <GlobalTextComponent fontSize="small" fontWeight="medium" testID={messages[modal].testID}>
          {translate(messages[modal].textKey)}
        </GlobalTextComponent>
        {'. '}
        {isInline && noEldLink && (
          <>
            {noEldLink}
            {'. '}
          </>
        )}
        <GlobalTextComponent
          fontColor={props.theme === Theme.night ? blue400 : blue}
          fontSize="small"
          fontWeight="medium"
          id={mustSignIn ? 'auth-label-signIn' : 'reusable-prompt-learnMore'}
          onPress={mustSignIn ? props.signIn : () => props.navModal(modal)}
          testID={mustSignIn ? 'driver-connectivityBanner-signIn' : 'driver-connectivityBanner-learnMore'}
        />
      </GlobalTextComponent>
    </HomeBanner>
  );
}

/** Tells a developer that the app talks to his own backend. */
function LocalhostStrip() {
  // The inset is a minimum height, not a fixed one: on a screen whose top inset is 0 the strip
  // still grows to fit its text.
  return (
    <GlobalViewComponent style={[styles.localhost, { minHeight: useSafeAreaInsets().top }]}>
      <GlobalTextComponent fontColor={colors.white} fontSize="xs" textAlign="center">
        CONNECTED TO LOCALHOST
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

/**
 * `flex-end` pushes the text to the lower edge of the strip, away from the status bar that covers
 * its top.
 */
const styles = StyleSheet.create({ localhost: { backgroundColor: colors.orange, justifyContent: 'flex-end' } });

export const DriverConnectivityBannerComponent = makeConnectedComponent({
  name: 'DriverConnectivityBanner',
  component: withTranslate(withTheme(DriverConnectivityBanner)),
  selectors: {
    hasInternet: selectGlobalNetInfoIsInternetReachable,
    appLayout: selectGlobalAppLayout,
    hasVgConnection: selectDriverHasVgDirectConnection,
    hasEld: selectDriverHasHosEnabledAndNotExempt,
    hasPendingUploads: selectDriverHasPendingUploads,
    shouldShowBanner: selectDriverShouldShowConnectivityBanner,
    isLocalhost: selectGlobalIsConnectedToLocalhost,
    hasLostSession: selectDriverHasLostSession,
  },
  mapDispatchToProps: {
    signIn: driverSignInAgain,
    // Opens the modal by navigation: the name travels as a parameter of the home path, so it must
    // be one of the names that the explanations are listed under.
    navModal: (modal: DriverHomePageModals) => globalNavigate(makePath(KorvaneDriverPaths.home, { modal })),
  },
  mocks: {
    hasInternet: [false, true],
    appLayout: [...mockAppLayouts],
    hasVgConnection: [false, true],
    hasEld: [true, false],
    hasPendingUploads: [true, false],
    shouldShowBanner: [true, false],
    isLocalhost: [false, true],
    hasLostSession: [false, true],
  },
});
