import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import { drawToken } from '../sessions.ts';

/** Lets its bearer in as a driver, once and for a few minutes. */
interface OneTimeToken {
  readonly id: string;
  readonly driverId: number;
  /** The identity provider's code for the cloud, or what support staff type in place of a password. */
  readonly purpose: 'singleSignOn' | 'impersonation';
  readonly expiresAtMs: number;
}

const LIFETIME_MS = 10 * MILLISECONDS_IN_MINUTE;

const oneTimeTokens = makeTable<OneTimeToken>('one-time token');

export function issueOneTimeToken(purpose: OneTimeToken['purpose'], driverId: number): string {
  return oneTimeTokens.put({ id: drawToken(), driverId, purpose, expiresAtMs: worldNowMs() + LIFETIME_MS }).id;
}

/** The id of its driver; nothing for a token that is unknown, used, too old, or meant for something else. */
export function redeemOneTimeToken(purpose: OneTimeToken['purpose'], id: string): number | undefined {
  const token = oneTimeTokens.find(id);
  if (token?.purpose !== purpose) return undefined;
  oneTimeTokens.remove(id);
  return worldNowMs() < token.expiresAtMs ? token.driverId : undefined;
}
