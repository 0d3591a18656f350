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
import { concernsDriver } from '#connection/queues/changed_records.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import {
  GlobalUserAuthState,
  selectGlobalGraphqlToken,
  selectGlobalService,
  selectGlobalUserAuthState,
} from '#connection/session/connection_selectors.ts';
import type { MutateRequest } from '#connection/transports/operation_types.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';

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
 * The drivers without a session whose waiting changes go out with that of this one: his own, and where the session of a team has
 * ended and he alone is back, those of the others. Each may have entered something for both, as their sign-out.
 */
export function findAuthorsWaitingFor(state: RootState, driverId: number): readonly number[] {
  if (selectDriverIsImpersonationMode(state)) return EMPTY_ARRAY;
  const cookies = selectGlobalCookieForPrincipalId(state);
  // A team's session may have ended unheard. Were the others given his new one only when that is refused, their changes would
  // come behind his: a truck that is taken after it was left stays taken.
  const former = cookies[getPrincipalIdForPrincipal({ driverId })];
  const waiting = selectGlobalPendingActionsQueuesMap(state)[QueueId.driverHosEld] ?? EMPTY_ARRAY;
  const authors = waiting.flatMap(({ cookieMetadata: { principal }, lacksSession }) => {
    const cookie = cookies[getPrincipalIdForPrincipal(principal)];
    const isWaiting = lacksSession || !cookie || cookie === former;
    return principal.driverId && !principal.isVisit && isWaiting ? [principal.driverId] : [];
  });
  const areTeam = (otherId: number) =>
    selectDriverIdsOnPhone(state).includes(otherId) ||
    waiting.some((change) => concernsDriver(change, driverId) && concernsDriver(change, otherId));
  return [...new Set(authors)].filter(areTeam);
}

/** The next driver's organization may live in another region, where nobody knows this session. */
function findOrigin(state: RootState, principalId: string): string | undefined {
  const place = selectGlobalPlaceForPrincipalId(state)[principalId];
  return place && findOriginOf(state, place);
}

export function findOriginOf(state: RootState, { domain, cell }: BackendPlace): string {
  return resolveServiceStatelessly('http', domain, cell, selectGlobalService(state));
}
