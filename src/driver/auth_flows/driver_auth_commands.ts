/*
 * Commands that read the store and act only if their condition holds: one installs a downloaded
 * script update or lets the auth tasks go on without it, one puts the current driver's name back
 * into the username field, and one clears the cookies after a sign-out.
 */
import {
  driverChangeUsername,
  driverExecuteNextAuthTask,
  driverWaitForThenApplyCodepush,
} from '#accounts/driver_auth_actions.ts';
import { selectDriverHasAttemptedCodepushFetch } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverUsername } from '#accounts/driver_current_drivers_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { clearCookieJars } from '#driver/auth/cookie_jar_commands.ts';
import { selectDriverHasOfflineCookieClear } from '#frame/feature_flags/driver_features_selectors.ts';
import { globalCodepushInstallUpdate } from '#platform/script_updates/codepush_actions.ts';
import {
  selectGlobalCodepushLocalPackage,
  selectGlobalCodepushRemotePackage,
} from '#platform/script_updates/codepush_selectors.ts';

/** Where the search for an update has not answered yet, or the download still runs, the slice goes on when they do. */
export const driverWaitForThenApplyCodepushCommand = makeCommand(
  'driverWaitForThenApplyCodepushCommand',
  async (getState, dispatch) => {
    const state = getState();
    // A downloaded package comes first, and on this path no next task is requested.
    if (selectGlobalCodepushLocalPackage(state)) {
      dispatch(globalCodepushInstallUpdate({}));
    } else if (selectDriverHasAttemptedCodepushFetch(state) && !selectGlobalCodepushRemotePackage(state)) {
      // Goes on only when the search is over and found nothing. With a remote package known but no
      // local one yet, neither branch runs.
      dispatch(driverExecuteNextAuthTask(driverWaitForThenApplyCodepush.acType));
    }
  },
);

/** A co-driver types his name into the same field. */
export const driverSetUsernameToCurrentDriverCommand = makeCommand(
  'driverSetUsernameToCurrentDriverCommand',
  async (getState, dispatch) => {
    const username = selectDriverCurrentDriverUsername(getState());
    // A missing or empty name is not written over the field.
    if (username) dispatch(driverChangeUsername(username));
  },
);

export const driverClearCookiesAfterSignoutCommand = makeCommand(
  'driverClearCookiesAfterSignoutCommand',
  async (getState) => {
    // With the flag off, the cookies stay.
    if (selectDriverHasOfflineCookieClear(getState())) await clearCookieJars();
  },
);
