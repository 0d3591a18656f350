import { selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import { selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
import type { Principal } from '#accounts/principals.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import type { RootState } from '#app/root_state.ts';
import {
  selectGlobalCookieForPrincipalId,
  selectGlobalCsrfForPrincipalId,
  selectGlobalPlaceForPrincipalId,
} from '#connection/credentials/global_cookie_selectors.ts';
import type { BackendPlace } from '#connection/hosts/service_hosts.ts';
import { resolveServiceStatelessly } from '#connection/hosts/service_hosts.ts';
import { namesItsAuthor } from '#connection/queues/pending_action_types.ts';
import {
  GlobalUserAuthState,
  selectGlobalGraphqlToken,
  selectGlobalService,
  selectGlobalUserAuthState,
} from '#connection/session/connection_selectors.ts';
import type { MutateRequest } from '#connection/transports/operation_types.ts';
import type { Variables } from '#connection/wire_types.ts';
import { selectGlobalAllCurrentUserOrgs, selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';

/** What a request carries to be sent in another session than the phone's own. Empty for the phone's own. */
export type AuthorSession = Pick<MutateRequest, 'cookieOverride' | 'csrfOverride' | 'originOverride'>;

const sessionOfPhone: AuthorSession = {};

/**
 * The session in which a change of this author is sent, whoever is signed in by now. Undefined while the author has
 * none. A driver's session is kept until everything that he has made is sent. A user's is only in the phone's cookie
 * jar, for as long as he is signed in.
 */
export function findSessionOfAuthor(state: RootState, author: Principal): AuthorSession | undefined {
  if (author.driverId) {
    const cookies = selectGlobalCookieForPrincipalId(state);
    const idOf = (driverId: number) => getPrincipalIdForPrincipal({ ...author, driverId });
    const cookieOverride = cookies[idOf(author.driverId)];
    const csrfOverride = selectGlobalCsrfForPrincipalId(state)[idOf(author.driverId)];
    if (cookieOverride && csrfOverride) {
      return { cookieOverride, csrfOverride, originOverride: findOrigin(state, idOf(author.driverId)) };
    }
    // The disk may have lost the sessions of all drivers on the phone. Then the phone's own session counts for each of
    // them, unless the backend has ended it, which takes its token away. It doesn't count where another driver of the
    // team has a session here: he may have signed in again, and then the phone's own is his alone.
    const driverIds = selectDriverIdsOnPhone(state);
    const isSignedIn =
      Boolean(selectGlobalGraphqlToken(state)) &&
      driverIds.includes(author.driverId) &&
      !driverIds.some((driverId) => cookies[idOf(driverId)]) &&
      selectDriverIsImpersonationMode(state) === Boolean(author.isVisit);
    return isSignedIn ? sessionOfPhone : undefined;
  }
  // Reports of the phone about itself have no author, nor have changes from older versions that kept no user.
  if (!author.userId) return sessionOfPhone;
  // While the sign-in page is open, the cookie jar may already hold the next user's session.
  const isSignedIn = selectGlobalUserAuthState(state) === GlobalUserAuthState.signedIn;
  return isSignedIn && author.userId === selectGlobalCurrentUserId(state) ? sessionOfPhone : undefined;
}

/**
 * The person in whose name a change is sent now: its author. A change that names its author in its variables is also
 * sent by any signed-in user of the same organization.
 */
export function findSender(state: RootState, author: Principal, variables: Variables): Principal {
  const userId = selectGlobalCurrentUserId(state);
  const isColleague = selectGlobalAllCurrentUserOrgs(state).some(({ id }) => id === variables.orgId);
  return userId && isColleague && namesItsAuthor(variables) ? { userId } : author;
}

/**
 * Where the author's session counts. The next driver's organization may live in another region, which doesn't know this
 * session.
 */
function findOrigin(state: RootState, principalId: string): string | undefined {
  const place = selectGlobalPlaceForPrincipalId(state)[principalId];
  return place && findOriginOf(state, place);
}

export function findOriginOf(state: RootState, { domain, cell }: BackendPlace): string {
  return resolveServiceStatelessly('http', domain, cell, selectGlobalService(state));
}
