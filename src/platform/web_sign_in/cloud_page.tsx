import type { ComponentProps } from 'react';
import { useEffect, useState } from 'react';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import { SESSION_COOKIE_NAME } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { deviceClock } from '#device/time/clock.ts';
import { WebView } from '#device/web_views/web_view.tsx';
import { useStoreChanges } from '#frame/store_binding.tsx';

const RELOAD_DELAY_MS = 10 * MILLISECONDS_IN_SECOND;

interface CloudPageProps extends Pick<ComponentProps<typeof WebView>, 'url' | 'title' | 'isHidden'> {
  readonly onLoaded: (url: string) => void;
  /** Loads the page again and again for as long as it is open, also when nothing has failed. */
  readonly isRepeated?: boolean;
  readonly onFailed?: () => void;
}

/**
 * A page of the cloud's web site that signs the app's user in or out. Its cookies are those of the app. One that could
 * not be loaded is tried again once there is a network, and at the latest after 10 s.
 */
export function CloudPage({ onLoaded, onFailed, isRepeated = false, ...page }: CloudPageProps) {
  const [attempt, setAttempt] = useState(0);
  const [isDone, setIsDone] = useState(true);
  const reload = () => {
    setIsDone(true);
    setAttempt((count) => count + 1);
  };
  useStoreChanges(selectGlobalNetInfoIsInternetReachable, (isReachable) => {
    if (isReachable && !isDone) reload();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: `reload` is the same in every render
  useEffect(() => {
    if (isDone) return undefined;
    const timer = deviceClock.current.setTimeout(reload, RELOAD_DELAY_MS);
    return () => deviceClock.current.clearTimeout(timer);
  }, [isDone]);

  return (
    <WebView
      {...page}
      key={attempt}
      sharesCookies
      onLoaded={(url) => {
        setIsDone(!isRepeated);
        onLoaded(url);
      }}
      onFailed={() => {
        setIsDone(false);
        onFailed?.();
      }}
    />
  );
}

/** Tells of each change of the session's cookie, whatever has changed it. */
export function useSessionCookieWatch(domainPattern: string, onChange: () => void): void {
  useEffect(() => cookieJars.current.watch(domainPattern, SESSION_COOKIE_NAME, onChange), [domainPattern, onChange]);
}
