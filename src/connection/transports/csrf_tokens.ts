import { wirePaths } from '#connection/wire_types.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';

/** The token of the session that the phone's cookies carry. */
export async function readCsrfToken(origin: string): Promise<string> {
  const answer = await fetchInTime(`${origin}${wirePaths.csrf}`);
  const body: unknown = await answer.json();
  const token = isRecord(body) ? body.csrf_token : undefined;
  if (typeof token !== 'string' || !token) throw new Error('no token in csrf response');
  return token;
}

/** The tokens that a connection's requests share: one look-up for each origin, until somebody clears them. */
export class CsrfTokens {
  private readonly tokens = new Map<string, Promise<string>>();

  getToken(origin: string): Promise<string> {
    const held = this.tokens.get(origin) ?? readCsrfToken(origin);
    this.tokens.set(origin, held);
    return held;
  }

  clear(): void {
    this.tokens.clear();
  }
}
