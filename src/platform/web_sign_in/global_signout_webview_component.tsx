import { useEffect, useEffectEvent, useRef } from 'react';
import { fleetGotCookie, globalSignedOut, globalSignOutPutOff } from '#connection/session/connection_actions.ts';
import {
  selectGlobalCookieDomainPattern,
  selectGlobalCurrentHttpsUrl,
} from '#connection/session/connection_selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { tick } from '#core/time/waits.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { cookieJars } from '#device/network/cookies.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';
import { CloudPage, useSessionCookieWatch } from '#platform/web_sign_in/cloud_page.tsx';

/** From a loaded page to its cookie in the app's HTTP client, by operating system. */
const cookieDelaysMs = { ios: 1000, android: 1 } as const;
/** A weak network or a backend in trouble may need for ever, and the page has nothing to press. */
const PATIENCE_MS = 30 * MILLISECONDS_IN_SECOND;

interface Props extends TranslateProps {
  readonly baseURL: string;
  readonly cookieDomainPattern: string;
  readonly onGetCookie: () => void;
  readonly onSignedOut: () => void;
  readonly onPutOff: () => void;
}

function SignoutWebview({ baseURL, cookieDomainPattern, translate, ...props }: Props) {
  const { onGetCookie, onSignedOut, onPutOff } = props;
  const course = useRef<'begun' | 'loaded' | 'put off'>('begun');
  useSessionCookieWatch(cookieDomainPattern, onGetCookie);
  const putOff = () => {
    course.current = 'put off';
    onPutOff();
  };
  const giveUp = useEffectEvent(putOff);
  useEffect(() => {
    const timer = deviceClock.current.setTimeout(() => giveUp(), PATIENCE_MS);
    return () => deviceClock.current.clearTimeout(timer);
  }, []);
  useOnClosed(async () => {
    if (course.current === 'put off') return;
    await forgetSession();
    onSignedOut();
  });
  return (
    <GlobalPageComponent testID="webviewSignoutPage">
      <GlobalWaitingComponent>{null}</GlobalWaitingComponent>
      <CloudPage
        url={`${baseURL}/signout?close_on_success=true`}
        title={translate('home-tile-signout')}
        isHidden
        // Until the app has learnt that its session is over, which closes this page.
        isRepeated
        onFailed={() => {
          if (course.current === 'begun') putOff();
        }}
        onLoaded={() => {
          course.current = 'loaded';
          deviceClock.current.setTimeout(onGetCookie, cookieDelaysMs[deviceIdentity.current.operatingSystem]);
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * Forgets the session's cookie. A page that was left by the back button without a network has ended no session, and its
 * cookie would sign the user in again.
 */
async function forgetSession(): Promise<void> {
  try {
    await cookieJars.current.clear('http');
    await cookieJars.current.clear('web');
  } catch {
    // The user signs out in any case.
  }
}

/**
 * Calls back when the page has closed, but not when React's strict mode takes it away for a moment, to put it back in
 * the same turn.
 */
function useOnClosed(onClosed: () => void): void {
  const latest = useRef(onClosed);
  useEffect(() => {
    latest.current = onClosed;
  });
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      void tick().then(() => {
        if (!isOpen.current) latest.current();
      });
    };
  }, []);
}

/** Ends the user's session on the cloud's site, unseen. Closing it is what signs the app out. */
export const GlobalSignoutWebviewComponent = makeConnectedComponent({
  name: 'GlobalSignoutWebview',
  component: withTranslate(SignoutWebview),
  selectors: { baseURL: selectGlobalCurrentHttpsUrl, cookieDomainPattern: selectGlobalCookieDomainPattern },
  mapDispatchToProps: {
    onGetCookie: fleetGotCookie,
    onSignedOut: globalSignedOut,
    onPutOff: globalSignOutPutOff,
  },
  mocks: { baseURL: ['https://cloud.example'], cookieDomainPattern: ['example'] },
});
