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
  answer.setHeader('set-cookie', `${browserCookie}=${drawn}; Path=/; Max-Age=${yearSeconds}; HttpOnly; SameSite=Lax`);
  return drawn;
}
