/** Who is signed in, by the session cookie. Sessions outlive the program in a file, as the phones' cookies do. */
import { randomBytes } from 'node:crypto';
import { wireHeaders } from '#connection/wire_types.ts';
import { readPrivateFile, writePrivateFile } from '../private_files.ts';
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
  /** The drivers on the device: first the one whose data it shows. */
  readonly driverIds?: readonly number[];
}

/** The session of everybody who has none: the apps ask as nobody, too, and are told that nobody is signed in. */
export const nobody: Session = { id: '', csrfToken: '', socketToken: 'nobody' };

const sessions = new Map<string, Session>();
let sessionFile: string | undefined;

/** From now on in this file, beginning with those that it holds. */
export function keepSessionsIn(file: string): void {
  sessionFile = file;
  const stored = readPrivateFile(file);
  for (const session of Array.isArray(stored) ? (stored as Session[]) : []) sessions.set(session.id, session);
}

/**
 * The driver app goes on with the CSRF token that it signed in with, so that one becomes the session's; without one a
 * new one is drawn.
 */
export function startSession(person: Pick<Session, 'userId' | 'driverIds'>, csrfToken = drawToken()): Session {
  const session = { id: drawToken(), csrfToken, socketToken: drawToken(), ...person };
  sessions.set(session.id, session);
  save();
  return session;
}

export function endSession({ id }: Session): void {
  if (sessions.delete(id)) save();
}

/** Of a request's "cookie" header, which may also be the whole "Set-Cookie" text of a sign-in. */
export function findSession(cookieHeader: string | undefined): Session {
  const [, id = ''] = new RegExp(`(?:^|;\\s*)${sessionCookieName}=([^;]*)`).exec(cookieHeader ?? '') ?? [];
  return sessions.get(id) ?? nobody;
}

export function findSessionBySocketToken(socketToken: string): Session | undefined {
  return [nobody, ...sessions.values()].find((session) => session.socketToken === socketToken);
}

/** Nobody has rights that somebody could abuse, so any token is his. */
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

function drawToken(): string {
  return randomBytes(24).toString('base64url');
}

function save(): void {
  if (sessionFile) writePrivateFile(sessionFile, [...sessions.values()]);
}
