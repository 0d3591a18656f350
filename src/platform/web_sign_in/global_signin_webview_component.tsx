import { useEffect } from 'react';
import { GlobalSystemMessagesComponent } from '#alerts/system_messages/global_system_messages_component.tsx';
import type { RootState } from '#app/root_state.ts';
import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';
import { fleetGotCookie, globalChangeDomain } from '#connection/session/connection_actions.ts';
import {
  selectGlobalCookieDomainPattern,
  selectGlobalGraphqlToken,
  selectGlobalSignInWebviewHttpsUrl,
} from '#connection/session/connection_selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { deviceClock } from '#device/time/clock.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { CloudPage, useSessionCookieWatch } from '#platform/web_sign_in/cloud_page.tsx';
import { getDomain } from '#platform/web_sign_in/regional_domain.ts';

const ASK_AGAIN_MS = 10 * MILLISECONDS_IN_SECOND;

interface Props extends TranslateProps {
  readonly signinBaseUrl: string;
  readonly cookieDomainPattern: string;
  readonly hasToken: boolean;
  readonly onGetCookie: () => void;
  readonly onChangeDomain: (domain: RegionalDomain) => void;
}

function SigninWebview(props: Props) {
  const { signinBaseUrl, cookieDomainPattern, hasToken, onGetCookie, onChangeDomain, translate } = props;
  useSessionCookieWatch(cookieDomainPattern, onGetCookie);
  // The network may fail between the cookie and the tokens, and the page that says "signed in" has nothing to press.
  useEffect(() => {
    if (hasToken) return undefined;
    let timer: number;
    const askLater = () => {
      timer = deviceClock.current.setTimeout(() => {
        askLater();
        onGetCookie();
      }, ASK_AGAIN_MS);
    };
    askLater();
    return () => deviceClock.current.clearTimeout(timer);
  }, [hasToken, onGetCookie]);
  return (
    <GlobalPageComponent testID="webview_signinPage">
      <GlobalSystemMessagesComponent />
      <CloudPage
        url={`${signinBaseUrl}/signin?is_mobile_webview_signin=true`}
        title={translate('auth-label-signIn')}
        onLoaded={(url) => {
          // First the region: the tokens that follow the cookie are asked for there.
          onChangeDomain(getDomain(url));
          onGetCookie();
        }}
      />
    </GlobalPageComponent>
  );
}

/** The cloud's sign-in page. It never closes itself: the app goes elsewhere once its user is known. */
export const GlobalSigninWebviewComponent = makeConnectedComponent({
  name: 'GlobalSigninWebview',
  component: withTranslate(SigninWebview),
  selectors: {
    signinBaseUrl: selectGlobalSignInWebviewHttpsUrl,
    cookieDomainPattern: selectGlobalCookieDomainPattern,
    hasToken: (state: RootState) => Boolean(selectGlobalGraphqlToken(state)),
  },
  mapDispatchToProps: { onGetCookie: fleetGotCookie, onChangeDomain: globalChangeDomain },
  mocks: { signinBaseUrl: ['https://cloud.example'], cookieDomainPattern: ['example'], hasToken: [true] },
});
