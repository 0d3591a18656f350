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

/** Empty: the one with which the phone itself speaks to the backend. */
export type AuthorSession = Pick<MutateRequest, 'cookieOverride' | 'csrfOverride' | 'originOverride'>;

const sessionOfPhone: AuthorSession = {};

/**
 * The session in which a change of this author goes out, whoever is signed in by now; undefined while he has none. A
 * driver's is kept until all that he has made is sent. A user's is only in the phone's jar, for as long as he is signed in.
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
    // The disk may have lost those of everybody. Without a token the backend has ended them; and of a team one may have
    // signed in again, whose session isn't the other's.
    const driverIds = selectDriverIdsOnPhone(state);
    const isSignedIn =
      Boolean(selectGlobalGraphqlToken(state)) &&
      driverIds.includes(author.driverId) &&
      !driverIds.some((driverId) => cookies[idOf(driverId)]) &&
      selectDriverIsImpersonationMode(state) === Boolean(author.isVisit);
    return isSignedIn ? sessionOfPhone : undefined;
  }
  // What the phone says of itself, and what versions queued that kept no user, has no author.
  if (!author.userId) return sessionOfPhone;
  // Where the sign-in page is open, the jar may already hold the next one's session.
  const isSignedIn = selectGlobalUserAuthState(state) === GlobalUserAuthState.signedIn;
  return isSignedIn && author.userId === selectGlobalCurrentUserId(state) ? sessionOfPhone : undefined;
}

/**
 * In whose name a change is sent now: his own, but one that names its author itself goes with any user of the same
 * organization.
 */
export function findSender(state: RootState, author: Principal, variables: Variables): Principal {
  const userId = selectGlobalCurrentUserId(state);
  const isColleague = selectGlobalAllCurrentUserOrgs(state).some(({ id }) => id === variables.orgId);
  return userId && isColleague && namesItsAuthor(variables) ? { userId } : author;
}

/** The next driver's organization may live in another region, where nobody knows this session. */
function findOrigin(state: RootState, principalId: string): string | undefined {
  const place = selectGlobalPlaceForPrincipalId(state)[principalId];
  return place && findOriginOf(state, place);
}

export function findOriginOf(state: RootState, { domain, cell }: BackendPlace): string {
  return resolveServiceStatelessly('http', domain, cell, selectGlobalService(state));
}
