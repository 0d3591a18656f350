import { selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import { selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
import type { Principal } from '#accounts/principals.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import type { RootState } from '#app/root_state.ts';
import {
  selectGlobalCookieForPrincipalId,
  selectGlobalCsrfForPrincipalId,
} from '#connection/credentials/global_cookie_selectors.ts';
import { selectGlobalGraphqlToken } from '#connection/session/connection_selectors.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';

/** Empty: the one with which the phone itself speaks to the backend. */
type AuthorSession = { readonly cookieOverride?: string; readonly csrfOverride?: string };

const sessionOfPhone: AuthorSession = {};

/**
 * The session in which a change of this author goes out, whoever is signed in by now; undefined while he has none. A
 * driver's is kept until all that he has made is sent. A user's is only in the phone's jar, for as long as he is signed in.
 */
export function findSessionOfAuthor(state: RootState, author: Principal): AuthorSession | undefined {
  if (author.driverId) {
    const id = getPrincipalIdForPrincipal(author);
    const cookieOverride = selectGlobalCookieForPrincipalId(state)[id];
    const csrfOverride = selectGlobalCsrfForPrincipalId(state)[id];
    if (cookieOverride && csrfOverride) return { cookieOverride, csrfOverride };
    // The disk may have lost it; without a token the backend has ended it.
    const isSignedIn =
      Boolean(selectGlobalGraphqlToken(state)) &&
      selectDriverIdsOnPhone(state).includes(author.driverId) &&
      selectDriverIsImpersonationMode(state) === Boolean(author.isVisit);
    return isSignedIn ? sessionOfPhone : undefined;
  }
  // What the phone says of itself, and what versions queued that kept no user, has no author.
  if (!author.userId || author.userId === selectGlobalCurrentUserId(state)) return sessionOfPhone;
  return undefined;
}
