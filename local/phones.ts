/**
 * The phones that this program serves. One browser holds one phone for each bundle id; a cookie tells the browsers
 * apart, since pages of one address share everything else.
 */
import { randomUUID } from 'node:crypto';
import type { IncomingHttpHeaders, ServerResponse } from 'node:http';

export interface Phone {
  readonly browserId: string;
  readonly bundleId: string;
}

/** What tells the local cloud which phone asks. phone_host writes it; no page can. */
export const phoneHeader = 'x-phone';

const browserCookie = 'phone_browser';
const yearSeconds = 365 * 24 * 60 * 60;

export function phoneKey({ browserId, bundleId }: Phone): string {
  return `${browserId}/${bundleId}`;
}

export function readPhoneHeader(headers: IncomingHttpHeaders): Phone | undefined {
  const [browserId, bundleId] = String(headers[phoneHeader] ?? '').split('/');
  return browserId && bundleId ? { browserId, bundleId } : undefined;
}

export function readBrowserId(headers: IncomingHttpHeaders): string | undefined {
  return new RegExp(`(?:^|;\\s*)${browserCookie}=([0-9a-f-]{36})(?:;|$)`).exec(headers.cookie ?? '')?.[1];
}

/** The browser's id, drawn and handed to it where it has none yet. */
export function ensureBrowserId(headers: IncomingHttpHeaders, answer: ServerResponse): string {
  const known = readBrowserId(headers);
  if (known) return known;
  const drawn = randomUUID();
  // "Strict" would hide it when a link on another site leads here: the browser would get a new id, and be signed out.
  answer.appendHeader(
    'set-cookie',
    `${browserCookie}=${drawn}; Path=/; Max-Age=${yearSeconds}; HttpOnly; SameSite=Lax`,
  );
  return drawn;
}

/**
 * A browser that last saw another world is told to empty its phones: what they hold, and have still to send, is about
 * records that are gone. Cookies know no ports, so each port has one of its own.
 */
export function forgetFormerWorld(
  headers: IncomingHttpHeaders,
  answer: ServerResponse,
  port: number,
  worldId: string,
): void {
  const name = `phone_world_${port}`;
  const known = new RegExp(`(?:^|;\\s*)${name}=([^;]+)`).exec(headers.cookie ?? '')?.[1];
  if (known === worldId || !headers.accept?.includes('text/html')) return;
  if (known) answer.setHeader('clear-site-data', '"storage"');
  answer.appendHeader('set-cookie', `${name}=${worldId}; Path=/; Max-Age=${yearSeconds}; HttpOnly; SameSite=Lax`);
}
