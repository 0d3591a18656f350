/*
 * Shows the identity provider's pages in a web view and starts the app's own sign-in once they
 * lead to the landing address. Each loaded address is looked at twice: for a region, which moves
 * the app to that domain, and for the landing, which starts the flow. The same page serves a first
 * driver and a co-driver, and which of the two flows runs is settled when it opens.
 */
import { useRef } from 'react';
import { driverStartSsoSigninFlow } from '#accounts/driver_auth_actions.ts';
import { selectDriverOrgSsoConnectionName } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriver } from '#accounts/driver_current_drivers_selectors.ts';
import { GlobalSystemMessagesComponent } from '#alerts/system_messages/global_system_messages_component.tsx';
import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';
import { globalChangeDomain } from '#connection/session/connection_actions.ts';
import { selectGlobalCookieDomainPattern } from '#connection/session/connection_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { WebView } from '#device/web_views/web_view.tsx';
import { makeSsoAuthorizeUrl, SSO_LANDING_URL } from '#driver/auth_flows/sign_in/sso_addresses.ts';
import { driverStartPassengerSsoSigninFlow } from '#driver/current_drivers/co_driver_actions.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { useSessionCookieWatch } from '#platform/web_sign_in/cloud_page.tsx';
import { getDomain } from '#platform/web_sign_in/regional_domain.ts';

interface Props extends TranslateProps {
  readonly cookieDomainPattern: string;
  readonly orgSsoConnectionName: string;
  /**
   * Somebody who is signed in already. If there is one, whoever signs in here joins as a
   * passenger.
   */
  readonly currentDriver: DriverCurrentDriver | undefined;
  readonly startSignin: () => void;
  readonly startPassengerSignin: () => void;
  readonly changeDomain: (domain: RegionalDomain) => void;
  readonly popNavigation: () => void;
}

const noop = () => {};

/** The identity provider's pages. Once it has handed the driver back, the sign-in goes on with the cookie that they left. */
function DriverSigninWebview(props: Props) {
  // The landing starts the sign-in, not the cookie; the watch only keeps the jars in step.
  useSessionCookieWatch(props.cookieDomainPattern, noop);
  // `useRef` takes its argument on the first render only. A current driver who appears later, for
  // instance through this very sign-in, therefore does not turn it into a passenger's.
  const start = useRef(props.currentDriver ? props.startPassengerSignin : props.startSignin);
  const authorizeUrl = makeSsoAuthorizeUrl(props.orgSsoConnectionName);

  const onLoaded = (url: string) => {
    const domain = getDomain(url);
    // Has to come before the start below, so that the sign-in is begun with the region already
    // set. An address without a known region leaves the domain as it is.
    if (domain) props.changeDomain(domain);
    // Compared by its beginning, because the landing address may carry a query behind it. Pages on
    // the way there end here.
    if (!url.startsWith(SSO_LANDING_URL)) return;
    // A redirect may land twice.
    start.current();
    // Emptying the ref takes effect at once, without waiting for a render, so a second landing
    // right after the first finds nothing to start.
    start.current = noop;
  };

  // The web view shares its cookies with the app; without that, the sign-in would not find the
  // session that these pages leave. The bar shows the address, so the driver can see whose page he
  // is on.
  return (
    <GlobalPageComponent testID="driver_webview_signinPage">
      <GlobalSystemMessagesComponent />
      <GlobalNavbarComponent
        leftButton="Cancel"
        leftButtonOnPress={props.popNavigation}
        title={authorizeUrl}
        titleEllipsizeMode="tail"
      />
      <WebView
        onLoaded={onLoaded}
        sharesCookies
        testID="driver-signin-webview"
        title={props.translate('auth-label-signIn-sso')}
        url={authorizeUrl}
      />
    </GlobalPageComponent>
  );
}

/**
 * The two start handlers have the same shape, which is what lets the component put either of them
 * into one ref.
 */
export const DriverSigninWebviewComponent = makeConnectedComponent({
  name: 'DriverSigninWebview',
  component: withTranslate(DriverSigninWebview),
  selectors: {
    cookieDomainPattern: selectGlobalCookieDomainPattern,
    orgSsoConnectionName: selectDriverOrgSsoConnectionName,
    currentDriver: selectDriverCurrentDriver,
  },
  mapDispatchToProps: {
    startSignin: driverStartSsoSigninFlow,
    startPassengerSignin: driverStartPassengerSsoSigninFlow,
    changeDomain: globalChangeDomain,
    popNavigation: popNavigationCallback,
  },
  mocks: { cookieDomainPattern: ['korvane'], orgSsoConnectionName: ['samlp-driver-orgid-4006'] },
});
