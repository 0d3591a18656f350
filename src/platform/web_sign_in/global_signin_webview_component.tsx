import { GlobalSystemMessagesComponent } from '#alerts/system_messages/global_system_messages_component.tsx';
import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';
import { fleetGotCookie, globalChangeDomain } from '#connection/session/connection_actions.ts';
import {
  selectGlobalCookieDomainPattern,
  selectGlobalSignInWebviewHttpsUrl,
} from '#connection/session/connection_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { CloudPage, useSessionCookieWatch } from '#platform/web_sign_in/cloud_page.tsx';
import { getDomain } from '#platform/web_sign_in/regional_domain.ts';

interface Props extends TranslateProps {
  readonly signinBaseUrl: string;
  readonly cookieDomainPattern: string;
  readonly onGetCookie: () => void;
  readonly onChangeDomain: (domain: RegionalDomain) => void;
}

function SigninWebview({ signinBaseUrl, cookieDomainPattern, onGetCookie, onChangeDomain, translate }: Props) {
  useSessionCookieWatch(cookieDomainPattern, onGetCookie);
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
  },
  mapDispatchToProps: { onGetCookie: fleetGotCookie, onChangeDomain: globalChangeDomain },
  mocks: {},
});
