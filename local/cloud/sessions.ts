/** The sessions of signed-in people, by their cookie. They outlive the program in a file, as the phones' cookies do. */
import { randomBytes } from 'node:crypto';
import { BASE_DOMAIN } from '#connection/hosts/deployment_constants.ts';
import { wireHeaders } from '#connection/wire_types.ts';
import type { Phone } from '../phones.ts';
import { phoneKey } from '../phones.ts';
import { readPrivateFile, writePrivateFile } from '../private_files.ts';
import { tellChange } from './records.ts';
import type { CloudRequest } from './server.ts';

export const sessionCookieName = 'korvane-session';

export interface Session {
  /** The cookie's value; empty when nobody is signed in. */
  readonly id: string;
  readonly csrfToken: string;
  /** Opens the socket. It stands in addresses, so it tells nothing else. */
  readonly socketToken: string;
  /** A user of the web pages and of the apps that sign in there. */
  readonly userId?: number;
  /** The drivers on the device, in the order in which they signed in. */
  readonly driverIds?: readonly number[];
  /** The one of them whose data the device shows; the first, when left out. */
  readonly viewingDriverId?: number;
  /** A driver for whom the identity provider has vouched. The app is about to sign him in. */
  readonly vouchedDriverId?: number | undefined;
  /** Its drivers have signed out: what they have queued is still accepted, but nobody joins them any more. */
  readonly isSignedOut?: boolean;
  /** An ended session lets nobody in any more, but still tells which drivers were a team on that phone. */
  readonly isEnded?: boolean;
  /** The phone on which its drivers signed in, by `phoneKey`. */
  readonly phone?: string | undefined;
  /** What the app on that phone calls itself. */
  readonly deviceUuid?: string;
}

type SessionPeople = Omit<Session, 'id' | 'csrfToken' | 'socketToken'>;

/** The session of everybody who has none: the apps ask as nobody, too, and are told that nobody is signed in. */
export const nobody: Session = { id: '', csrfToken: '', socketToken: 'nobody' };

const sessions = new Map<string, Session>();
let sessionFile: string | undefined;

/** Keeps the sessions in this file from now on, beginning with those that it holds. */
export function keepSessionsIn(file: string): void {
  sessionFile = file;
  const stored = readPrivateFile(file);
  for (const session of Array.isArray(stored) ? (stored as Session[]) : []) sessions.set(session.id, session);
}

/**
 * The driver app goes on with the CSRF token that it signed in with, so that one becomes the session's; without one a
 * new one is drawn.
 */
export function startSession(person: SessionPeople, csrfToken = drawToken()): Session {
  const session = { id: drawToken(), csrfToken, socketToken: drawToken(), ...person };
  sessions.set(session.id, session);
  save();
  return session;
}

/** The cookie stays the same, and the live queries that were asked with it follow. */
export function changeSession(session: Session, changes: SessionPeople): Session {
  const changed = { ...latestOf(session), ...changes };
  sessions.set(changed.id, changed);
  save();
  tellChange();
  return changed;
}

/** A live query remembers the session that it was first asked with; co-drivers may have joined it since. */
export function latestOf(session: Session): Session {
  return sessions.get(session.id) ?? session;
}

/** The other sessions that one of its drivers has had on the same phone. */
export function sessionsOfSameDrivers(session: Session): { readonly earlier: Session[]; readonly later: Session[] } {
  const { id, phone, driverIds = [] } = latestOf(session);
  const related = [...sessions.values()].filter(
    (other) => phone && other.phone === phone && other.driverIds?.some((driverId) => driverIds.includes(driverId)),
  );
  const place = related.findIndex((other) => other.id === id);
  return { earlier: related.slice(0, place), later: related.slice(place + 1) };
}

/** By the phone: the id of the session that it last asked with. */
const lastSessionIds = new Map<string, string>();

export function noteSessionOf(phone: Phone | undefined, session: Session): void {
  if (phone && session !== nobody) lastSessionIds.set(phoneKey(phone), session.id);
}

/** Tells the world around a phone who holds it. It gives no rights: those come with a request's own cookie. */
export function lastSessionOf(phone: Phone): Session {
  return findOpen(lastSessionIds.get(phoneKey(phone)) ?? '') ?? nobody;
}

export function endSession({ id }: Session): void {
  const session = findOpen(id);
  if (!session) return;
  if (session.driverIds) sessions.set(id, { ...session, isEnded: true });
  else sessions.delete(id);
  save();
}

function findOpen(id: string): Session | undefined {
  const session = sessions.get(id);
  return session?.isEnded ? undefined : session;
}

/** Of a request's "cookie" header, which may also be the whole "Set-Cookie" text of a sign-in. */
export function findSession(cookieHeader: string | undefined): Session {
  const [, id = ''] = new RegExp(`(?:^|;\\s*)${sessionCookieName}=([^;]*)`).exec(cookieHeader ?? '') ?? [];
  return findOpen(id) ?? nobody;
}

export function findSessionBySocketToken(socketToken: string): Session | undefined {
  return [nobody, ...sessions.values()].find((session) => session.socketToken === socketToken && !session.isEnded);
}

/** The token of a session. Without a session there are no rights that somebody could abuse, so any token will do. */
export function csrfTokenFor({ csrfToken }: Session): string {
  return csrfToken || drawToken();
}

export function ownsCsrfToken(session: Session, { headers }: Pick<CloudRequest, 'headers'>): boolean {
  const token = headers[wireHeaders.csrf.toLowerCase()];
  return session === nobody ? Boolean(token) : token === session.csrfToken;
}

/** The "Set-Cookie" text that signs in, and the one that signs out. */
export function sessionCookie({ id }: Session): string {
  return `${sessionCookieName}=${id}; Path=/; HttpOnly; SameSite=Lax`;
}

export const expiredSessionCookie = `${sessionCookieName}=; Path=/; HttpOnly; SameSite=Lax; Max-Age=0`;

/** The driver app and its web views call several of the cloud's hosts with one session. */
export function driverCookieDomain(hostname: string): string | undefined {
  return hostname.endsWith(`.${BASE_DOMAIN}`) ? BASE_DOMAIN : undefined;
}

/** Either of the two texts above, for all of those hosts. */
export function asDriverCookie(setCookie: string, { hostname }: Pick<CloudRequest, 'hostname'>): string {
  const domain = driverCookieDomain(hostname);
  return domain ? `${setCookie}; Domain=${domain}` : setCookie;
}

export function drawToken(): string {
  return randomBytes(24).toString('base64url');
}

function save(): void {
  if (sessionFile) writePrivateFile(sessionFile, [...sessions.values()]);
}
