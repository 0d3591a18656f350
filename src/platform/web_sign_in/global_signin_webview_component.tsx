import { useEffect, useState } from 'react';
import { GlobalSystemMessagesComponent } from '#alerts/system_messages/global_system_messages_component.tsx';
import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';
import { fleetGotCookie, globalChangeDomain } from '#connection/session/connection_actions.ts';
import {
  selectGlobalCookieDomainPattern,
  selectGlobalSignInWebviewHttpsUrl,
} from '#connection/session/connection_selectors.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { deviceClock } from '#device/time/clock.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { CloudPage, useSessionCookieWatch } from '#platform/web_sign_in/cloud_page.tsx';
import { getDomain } from '#platform/web_sign_in/regional_domain.ts';

const FIRST_PAUSE_MS = 10 * MILLISECONDS_IN_SECOND;
const LONGEST_PAUSE_MS = MILLISECONDS_IN_MINUTE;

interface Props extends TranslateProps {
  readonly signinBaseUrl: string;
  readonly cookieDomainPattern: string;
  readonly onGetCookie: () => void;
  readonly onChangeDomain: (domain: RegionalDomain) => void;
}

function SigninWebview(props: Props) {
  const { signinBaseUrl, cookieDomainPattern, onGetCookie, onChangeDomain, translate } = props;
  const [loadedPages, setLoadedPages] = useState(0);
  useSessionCookieWatch(cookieDomainPattern, onGetCookie);
  // The network may fail between the cookie and the user's data, and the page that says "signed in" has nothing to
  // press. A token proves nothing: a phone that isn't signed in has one, too.
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each page the pauses are short again
  useEffect(() => {
    let timer: number;
    const askLater = (pauseMs: number) => {
      timer = deviceClock.current.setTimeout(() => {
        // Each answer replaces the connection, over which a slow network may just then bring the user.
        askLater(Math.min(2 * pauseMs, LONGEST_PAUSE_MS));
        onGetCookie();
      }, pauseMs);
    };
    askLater(FIRST_PAUSE_MS);
    return () => deviceClock.current.clearTimeout(timer);
  }, [loadedPages, onGetCookie]);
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
          setLoadedPages((count) => count + 1);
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
  },
  mapDispatchToProps: { onGetCookie: fleetGotCookie, onChangeDomain: globalChangeDomain },
  mocks: { signinBaseUrl: ['https://cloud.example'], cookieDomainPattern: ['example'] },
});
