import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { CookieJarName, CookiesAnswer, CookiesRequest, PhoneCookie } from './phone_host_protocol.ts';
import { phoneHostPaths } from './phone_host_protocol.ts';

export type { CookieJarName, PhoneCookie };

/** The phone's two cookie jars of the installed app: "http" of its HTTP client, "web" of its web views. */
export interface CookieJars {
  /** False: the browser refuses cookies, and no request would find the session that one before it has begun. */
  areKept(): boolean;
  /** The cookies that a request to this address would carry, by name. */
  read(jar: CookieJarName, url: string): Promise<Readonly<Record<string, PhoneCookie>>>;
  write(jar: CookieJarName, url: string, cookie: PhoneCookie): Promise<void>;
  clear(jar: CookieJarName): Promise<void>;
  /**
   * Tells of each change that web pages make to the cookies of this name, on any host whose name contains the pattern.
   * The returned function ends it.
   */
  watch(domainPattern: string, cookieName: string, onChange: () => void): () => void;
}

const WATCH_PERIOD_MS = 500;

async function ask(request: CookiesRequest): Promise<readonly PhoneCookie[]> {
  const answer = await fetch(phoneHostPaths.cookies, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(request),
  });
  if (!answer.ok) throw new Error(`The cookie jars answered with status ${answer.status}`);
  return ((await answer.json()) as CookiesAnswer).cookies;
}

function makeBrowserCookieJars(): CookieJars {
  const { bundleId } = deviceIdentity.current;

  return {
    areKept() {
      try {
        // One setting refuses both. `navigator.cookieEnabled` says yes all the same.
        return Boolean(localStorage);
      } catch {
        return false;
      }
    },
    async read(jar, url) {
      const cookies = await ask({ bundleId, jar, do: 'read', url });
      return Object.fromEntries(cookies.map((cookie) => [cookie.name, cookie]));
    },
    async write(jar, url, cookie) {
      await ask({ bundleId, jar, do: 'write', url, cookie });
    },
    async clear(jar) {
      await ask({ bundleId, jar, do: 'clear' });
    },
    watch(domainPattern, name, onChange) {
      let isWatching = true;
      let known: string | undefined;
      async function look() {
        try {
          const cookies = await ask({ bundleId, jar: 'web', do: 'find', name, domainPattern });
          if (!isWatching) return;
          const values = JSON.stringify(cookies.map(({ value }) => value));
          if (known !== undefined && known !== values) onChange();
          known = values;
        } catch {
          // The host is busy or restarting: the next look compares with the same known values.
        }
        if (isWatching) timer = deviceClock.current.setTimeout(look, WATCH_PERIOD_MS);
      }
      let timer: number | undefined;
      void look();
      return () => {
        isWatching = false;
        deviceClock.current.clearTimeout(timer);
      };
    },
  };
}

export const cookieJars = makeService<CookieJars>(makeBrowserCookieJars);
