import { wireHeaders, wirePaths } from '#connection/wire_types.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';

/**
 * The CSRF token of the session that the phone's cookies carry, or of the one whose cookie is given. An empty cookie
 * asks for the token of a phone without a session.
 */
export async function readCsrfToken(origin: string, cookie?: string): Promise<string> {
  const ofOther = { ...(cookie && { headers: { [wireHeaders.cookie]: cookie } }), credentials: 'omit' as const };
  const answer = await fetchInTime(`${origin}${wirePaths.csrf}`, cookie === undefined ? undefined : ofOther);
  const body: unknown = await answer.json();
  const token = isRecord(body) ? body.csrf_token : undefined;
  if (typeof token !== 'string' || !token) throw new Error('no token in csrf response');
  return token;
}

/** The tokens that a connection's requests share: one look-up for each origin, until somebody clears them. */
export class CsrfTokens {
  private readonly tokens = new Map<string, Promise<string>>();
  private readonly expired = new Set<string>();

  /** With a cookie: the token of its session, and not of the phone's own. */
  getToken(origin: string, cookie?: string): Promise<string> {
    const key = `${origin} ${cookie}`;
    const held = this.tokens.get(key) ?? readCsrfToken(origin, cookie);
    this.tokens.set(key, held);
    return held;
  }

  hasExpired(token: string): boolean {
    return this.expired.has(token);
  }

  /** The backend doesn't take this token any more. */
  expire(token: string): void {
    this.expired.add(token);
    this.clear();
  }

  clear(): void {
    this.tokens.clear();
  }
}
