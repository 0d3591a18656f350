/*
 * Finds the stored sessions that can go and has them removed with a single action.
 * globalCookieReducer starts it as a side effect of a heartbeat, and the same reducer then takes
 * the ids out of its tables. An id stays only if somebody needs it and its cookie still counts.
 */
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { globalClearCookieForPrincipalIds } from '#accounts/global_cookie_actions.ts';
import { getPrincipalIdForDriver, getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import { checkCookieIsValid } from '#connection/credentials/cookie_validity.ts';
import { selectGlobalCookieForPrincipalId } from '#connection/credentials/global_cookie_selectors.ts';
import { selectInternalCurrentPrincipal } from '#connection/mutations/principal_selectors.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { hasUnrestoredState } from '#frame/persistence/unrestored_state_commands.ts';

/** Forgets the sessions that nobody on the device and no queued change needs, and those that have run out. */
export const globalClearIrrelevantPrincipalTokensCommand = makeCommand(
  'globalClearIrrelevantPrincipalTokensCommand',
  async (getState, dispatch) => {
    // The next start may restore a driver whom this run doesn't know, and he will need his session.
    if (hasUnrestoredState()) return;
    // Where no such function is installed, nobody is added on account of files.
    const photographers = (await installedLogic.current.findDriversWithUnsentFiles?.(getState())) ?? [];
    // Read only after the wait. With a state from before it, a driver who signed in or queued a
    // change meanwhile would look unneeded and lose his session.
    const state = getState();
    const nowMs = selectGlobalNowMsWithSecondsPrecision(state);
    const queued = Object.values(selectGlobalPendingActionsQueuesMap(state)).flat();
    const needed = new Set([
      ...photographers.map(getPrincipalIdForDriver),
      getPrincipalIdForPrincipal(selectInternalCurrentPrincipal(state)),
      ...selectDriverAllDriverIds(state).map(getPrincipalIdForDriver),
      ...queued.map(({ cookieMetadata }) => getPrincipalIdForPrincipal(cookieMetadata.principal)),
    ]);
    // Being needed doesn't save a cookie that has run out: in the test, driver 5 is on the device
    // and is dropped all the same.
    const irrelevant = Object.entries(selectGlobalCookieForPrincipalId(state))
      .filter(([id, cookie]) => !needed.has(id) || !checkCookieIsValid(cookie, nowMs))
      .map(([id]) => id);
    // With nothing to forget, no action is sent and the state stays untouched.
    if (irrelevant.length > 0) dispatch(globalClearCookieForPrincipalIds(irrelevant));
  },
);
