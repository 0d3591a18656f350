import { SESSION_COOKIE_NAME } from '#connection/wire_types.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { PhoneCookie } from '#device/network/cookies.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';

const COOKIE_JAR_TIMEOUT_MS = 10 * MILLISECONDS_IN_SECOND;

/** The session in the jars decides whom a sign-in joins. What a driver has queued keeps a cookie of its own. */
export async function clearCookieJars(): Promise<void> {
  const clearing = Promise.all([cookieJars.current.clear('http'), cookieJars.current.clear('web')]);
  await withTimeLimit(clearing, COOKIE_JAR_TIMEOUT_MS, 'failed to clear cookies');
}

export const driverClearCookiesCommand = makeCommand('driverClearCookiesCommand', clearCookieJars);

export async function readSessionCookie(url: string): Promise<PhoneCookie | undefined> {
  const reading = cookieJars.current.read('http', url);
  return (await withTimeLimit(reading, COOKIE_JAR_TIMEOUT_MS, 'failed to get cookie'))[SESSION_COOKIE_NAME];
}

/** As a request carries it. */
export function formatCookie({ name, value }: PhoneCookie): string {
  return `${name}=${value}`;
}

export function writeSessionCookie(url: string, cookie: PhoneCookie): Promise<void> {
  return withTimeLimit(cookieJars.current.write('http', url, cookie), COOKIE_JAR_TIMEOUT_MS, 'failed to set cookie');
}
