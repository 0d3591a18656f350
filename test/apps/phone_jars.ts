/*
 * Adds the phone to each read, write and clear on jars that phones share, and answers with
 * promises.
 */
import type { CookieJars } from '#device/network/cookies.ts';
import type { CookieJars as JarsOfAllPhones } from '#local/phone_host/cookie_jars.ts';
import type { Phone } from '#local/phones.ts';

/** One phone's side of phone_host's cookie jars, for `cookieJars.replace`. */
export function jarsOfPhone(jars: JarsOfAllPhones, phone: Phone): CookieJars {
  return {
    areKept: () => true,
    // Keyed by name: of two cookies with the same name, the later one in the list wins.
    read: async (jar, url) => Object.fromEntries(jars.read(phone, jar, url).map((cookie) => [cookie.name, cookie])),
    write: async (jar, url, cookie) => jars.write(phone, jar, url, cookie),
    clear: async (jar) => jars.clear(phone, jar),
    // No change is ever reported, but the caller still gets a function to call.
    watch: () => () => undefined,
  };
}
