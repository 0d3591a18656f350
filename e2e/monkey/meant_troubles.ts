/** Errors and screens that would be a finding anywhere else, and are meant here. Each row is as narrow as it can be. */
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import type { Faults } from '#local/faults.ts';
import type { Screen } from './screen_reading.ts';

/**
 * What can make a request fail on purpose. One that is under way while the clock jumps runs out of time, and one that
 * outlives the session is refused.
 */
export type Trouble = keyof Faults | 'passedTime' | 'signOut';

/** The first line of an error in the console, and the troubles that the program reports by it. */
const reports: readonly (readonly [RegExp, readonly Trouble[]])[] = [
  // A live query that runs again, and fails.
  [new RegExp(`^TypeError: ${NETWORK_REQUEST_FAILED}$`), ['noNetwork', 'noInternet', 'losesAnswers', 'passedTime']],
  [/^HTTPStatusError: HTTP status error 500: /, ['answers500']],
  [/^HTTPStatusError: HTTP status error 401: Unauthorized, csrf$/, ['refusesTokens']],
  // The browser's own word on a picture, a video or a web page.
  [/^Failed to load resource: the server responded with a status of 500 /, ['answers500']],
  [/^Failed to load resource: the server responded with a status of 403 /, ['signOut']],
];

export function isMeantReport(text: string, troubles: ReadonlySet<Trouble>): boolean {
  const [firstLine = ''] = text.split('\n');
  return reports.some(([report, causes]) => report.test(firstLine) && causes.some((cause) => troubles.has(cause)));
}

/** The developer's buttons that crash the app, restart it, or send it to another cloud. */
export function isMeantToBreak(controlName: string): boolean {
  return /^(driver-devtools-crashNow-button|devtools-(native-crash|restart|url-))/.test(controlName);
}

/** The web page that ends a session works unseen, for as long as the network takes. */
export function isSigningOut({ page }: Screen): boolean {
  return page === 'webviewSignoutPage';
}

/** The developer's tools and the style guide show values as they are. */
export function isMeantToBeRaw({ path }: Screen): boolean {
  return /\/devtools|^\/design_system\/styleGuide/.test(path);
}

/** The style guide has samples of spinners. */
export function isMeantToWait({ path }: Screen): boolean {
  return /^\/design_system\/styleGuide/.test(path);
}

/**
 * Whether the page is meant to have no way out: the developer's tools, and the report that is locked for the officer's
 * hands.
 */
export function isMeantToHold(path: string): boolean {
  return /\/devtools|^\/driver\/hos\/dotInspection/.test(path);
}
