import { selectDriverAuthId, selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { globalSetCookieAndCsrfForPrincipal } from '#accounts/global_cookie_actions.ts';
import type { Principal } from '#accounts/principals.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import type { RootState } from '#app/root_state.ts';
import {
  selectGlobalCookieForPrincipalId,
  selectGlobalCsrfForPrincipalId,
  selectGlobalPlaceForPrincipalId,
} from '#connection/credentials/global_cookie_selectors.ts';
import type { BackendPlace } from '#connection/hosts/service_hosts.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import {
  selectGlobalCsrfToken,
  selectGlobalCurrentHttpsUrl,
  selectGlobalGraphqlToken,
  selectGlobalPlace,
} from '#connection/session/connection_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { formatCookie, readSessionCookie } from '#driver/auth/cookie_jar_commands.ts';

/**
 * Everybody on the phone needs a session of his own: a driver's queued changes would else be sent with whatever session
 * the phone holds by then. After a sign-out they would be refused for ever, and hold up everybody's hours behind them.
 * A co-driver has none when his sign-in went through but its answer was lost, a driver when the disk has lost it.
 */
export const driverShareSessionWithTeamCommand = makeCommand(
  'driverShareSessionWithTeamCommand',
  async (getState, dispatch) => {
    const signedInId = findSignedInId(getState());
    if (signedInId === undefined) return;
    const session = findKeptSession(getState(), signedInId) ?? (await readHeldSession(getState()));
    // Reading the cookie jar takes a moment, in which the driver may have signed out.
    const state = getState();
    if (!session || findSignedInId(state) !== signedInId) return;
    const cookies = selectGlobalCookieForPrincipalId(state);
    const places = selectGlobalPlaceForPrincipalId(state);
    for (const driverId of selectDriverAllDriverIds(state)) {
      const principal = asPrincipal(state, driverId);
      const id = getPrincipalIdForPrincipal(principal);
      if (cookies[id] === session.cookie && places[id]) continue;
      dispatch(globalSetCookieAndCsrfForPrincipal({ ...session, principal }));
    }
  },
);

function findSignedInId(state: RootState): number | undefined {
  // The backend has ended the session that the jar still holds.
  if (!selectGlobalGraphqlToken(state)) return undefined;
  const signedInId = selectDriverAuthId(state);
  if (signedInId === null) return undefined;
  const driverIds = selectDriverAllDriverIds(state);
  // A full disk brings back the driver of a team who signed in last, also where another one has since begun a new
  // session alone.
  return driverIds.includes(signedInId) ? signedInId : driverIds[0];
}

function asPrincipal(state: RootState, driverId: number): Principal {
  return selectDriverIsImpersonationMode(state) ? { driverId, isVisit: true } : { driverId };
}

interface Session {
  readonly cookie: string;
  readonly csrfToken: string;
  readonly place: BackendPlace;
}

function findKeptSession(state: RootState, driverId: number): Session | undefined {
  const id = getPrincipalIdForPrincipal(asPrincipal(state, driverId));
  const cookie = selectGlobalCookieForPrincipalId(state)[id];
  const csrfToken = selectGlobalCsrfForPrincipalId(state)[id];
  const place = selectGlobalPlaceForPrincipalId(state)[id] ?? selectGlobalPlace(state);
  // A full disk brings back the session that has ended, while the phone's jar holds the one that the driver has begun
  // since.
  const hasEnded = Object.values(selectGlobalPendingActionsQueuesMap(state))
    .flat()
    .some((change) => change.lacksSession && getPrincipalIdForPrincipal(change.cookieMetadata.principal) === id);
  return cookie && csrfToken && !hasEnded ? { cookie, csrfToken, place } : undefined;
}

/** The session with which the phone itself speaks to the backend. */
async function readHeldSession(state: RootState): Promise<Session | undefined> {
  const cookie = await readSessionCookie(selectGlobalCurrentHttpsUrl(state));
  const csrfToken = selectGlobalCsrfToken(state);
  const place = selectGlobalPlace(state);
  return cookie && csrfToken ? { cookie: formatCookie(cookie), csrfToken, place } : undefined;
}
