import { globalSetCookieAndCsrfForPrincipal } from '#connection/credentials/global_cookie_actions.ts';
import {
  selectGlobalCookieForPrincipalId,
  selectGlobalCsrfForPrincipalId,
} from '#connection/credentials/global_cookie_selectors.ts';
import { getPrincipalIdForDriver } from '#connection/mutations/principals.ts';
import { makeCommand } from '#core/commands.ts';
import { selectDriverAuthId } from '#driver/auth/driver_auth_selectors.ts';
import { selectDriverAllDriverIds } from '#driver/current_drivers/driver_current_drivers_selectors.ts';

/**
 * A co-driver whose sign-in went through, but whose answer was lost, is on the phone without a session of his own. What he
 * queues would be sent with whatever session the phone holds by then: after a sign-out it would be refused for ever, and hold
 * up everybody's hours behind it.
 */
export const driverShareSessionWithTeamCommand = makeCommand(
  'driverShareSessionWithTeamCommand',
  async (getState, dispatch) => {
    const state = getState();
    const driverIds = selectDriverAllDriverIds(state);
    const signedInId = selectDriverAuthId(state);
    if (signedInId === null || !driverIds.includes(signedInId)) return;
    const cookies = selectGlobalCookieForPrincipalId(state);
    const cookie = cookies[getPrincipalIdForDriver(signedInId)];
    const csrfToken = selectGlobalCsrfForPrincipalId(state)[getPrincipalIdForDriver(signedInId)];
    if (!cookie || !csrfToken) return;
    for (const driverId of driverIds.filter((id) => cookies[getPrincipalIdForDriver(id)] !== cookie)) {
      dispatch(globalSetCookieAndCsrfForPrincipal({ cookie, principal: { driverId }, csrfToken }));
    }
  },
);
