/**
 * The phones' cookies: a browser would keep one jar for all apps, and hide the cookies of other hosts. Like a phone's,
 * they outlive the program, in a file that only its owner may read.
 */
import { Cookie, CookieJar } from 'tough-cookie';
import type { CookieJarName, PhoneCookie } from '#device/network/phone_host_protocol.ts';
import type { Phone } from '../phones.ts';
import { phoneKey } from '../phones.ts';
import { readPrivateFile, writePrivateFile } from '../private_files.ts';

export interface CookieJars {
  /** The value of the "cookie" header, empty when no cookie fits the address. The first jar that has a name wins. */
  headerFor(phone: Phone, jars: readonly CookieJarName[], url: string): string;
  /** Keeps the cookies of an answer's "set-cookie" headers. One that the rules forbid is dropped, as browsers do. */
  keep(phone: Phone, jars: readonly CookieJarName[], url: string, setCookies: readonly string[] | undefined): void;
  read(phone: Phone, jar: CookieJarName, url: string): PhoneCookie[];
  /** The cookies of this name on every host whose name contains the pattern. */
  find(phone: Phone, jar: CookieJarName, name: string, domainPattern: string): PhoneCookie[];
  write(phone: Phone, jar: CookieJarName, url: string, cookie: PhoneCookie): void;
  clear(phone: Phone, jar: CookieJarName): void;
}

/** Without a file the cookies end with the program. */
export function makeCookieJars(file?: string): CookieJars {
  const jars = new Map<string, CookieJar>(file ? readJars(file) : []);

  function jarOf(phone: Phone, name: CookieJarName): CookieJar {
    const key = `${phoneKey(phone)}/${name}`;
    const jar = jars.get(key) ?? makeJar();
    jars.set(key, jar);
    return jar;
  }

  function save(): void {
    if (file) writeJars(file, jars);
  }

  return {
    headerFor(phone, names, url) {
      const cookies = new Map<string, string>();
      for (const cookie of names.flatMap((name) => jarOf(phone, name).getCookiesSync(url))) {
        if (!cookies.has(cookie.key)) cookies.set(cookie.key, cookie.cookieString());
      }
      return [...cookies.values()].join('; ');
    },
    keep(phone, names, url, setCookies = []) {
      for (const name of names) {
        for (const text of setCookies) jarOf(phone, name).setCookieSync(text, url, { ignoreError: true });
      }
      if (setCookies.length > 0) save();
    },
    read: (phone, name, url) => jarOf(phone, name).getCookiesSync(url).map(toPhoneCookie),
    find: (phone, jar, name, domainPattern) =>
      (jarOf(phone, jar).serializeSync()?.cookies ?? [])
        .map((stored) => Cookie.fromJSON(stored))
        .filter((cookie) => cookie !== undefined)
        .filter(({ key, domain }) => key === name && domain?.includes(domainPattern))
        .map(toPhoneCookie),
    write(phone, name, url, cookie) {
      jarOf(phone, name).setCookieSync(fromPhoneCookie(cookie), url);
      save();
    },
    clear(phone, name) {
      jarOf(phone, name).removeAllCookiesSync();
      save();
    },
  };
}

// The local cloud's hosts end in names that are reserved for such use.
const jarOptions = { allowSpecialUseDomain: true, rejectPublicSuffixes: false };

function makeJar(): CookieJar {
  return new CookieJar(undefined, jarOptions);
}

function readJars(file: string): [string, CookieJar][] {
  const stored = (readPrivateFile(file) ?? {}) as Readonly<Record<string, string>>;
  return Object.entries(stored).map(([key, jar]) => [key, CookieJar.deserializeSync(jar)]);
}

function writeJars(file: string, jars: ReadonlyMap<string, CookieJar>): void {
  writePrivateFile(file, Object.fromEntries([...jars].map(([key, jar]) => [key, JSON.stringify(jar.serializeSync())])));
}

function toPhoneCookie(cookie: Cookie): PhoneCookie {
  return {
    name: cookie.key,
    value: cookie.value,
    ...(cookie.domain && !cookie.hostOnly ? { domain: cookie.domain } : {}),
    ...(cookie.path ? { path: cookie.path } : {}),
    ...(cookie.expires instanceof Date ? { expires: cookie.expires.toISOString() } : {}),
    secure: cookie.secure,
    httpOnly: cookie.httpOnly,
  };
}

function fromPhoneCookie({ name, value, domain, path, expires, secure, httpOnly }: PhoneCookie): Cookie {
  return new Cookie({
    key: name,
    value,
    domain: domain?.replace(/^\./, '') ?? null,
    path: path ?? '/',
    expires: expires ? new Date(expires) : 'Infinity',
    secure: secure ?? false,
    httpOnly: httpOnly ?? false,
  });
}
