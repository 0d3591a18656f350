/*
 * Decides what a loading page says, from the update state, the kind of app and the driver's
 * sign-in. Both selectors ask in the same order, so the lines fit together: a restart outranks a
 * download, and a download outranks the driver's state. The first yields a key for the page to
 * translate, the second finished text.
 */
import { selectDriverAuth, selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { hasCompletedDriverAuth } from '#driver/auth/driver_auth_stored_form_selectors.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalCurrentLanguage } from '#localization/current_locale_selectors.ts';
import { translate } from '#localization/translate.ts';
import {
  selectGlobalCodepushDownloadProgress,
  selectGlobalCodepushIsInstalling,
} from '#platform/script_updates/codepush_selectors.ts';

/** What the app is busy with while it shows no page: a translation key. */
export const selectGlobalLoadingMessageKey = createSelector(
  'selectGlobalLoadingMessageKey',
  selectGlobalCodepushIsInstalling,
  selectGlobalCodepushDownloadProgress,
  selectGlobalIsKorvaneDriver,
  selectDriverAuth,
  (isInstalling, downloadProgress, isDriverApp, auth) => {
    if (isInstalling) return 'reusable-verb-restarting';
    // Compared with undefined so that a download at 0 percent counts as one.
    if (downloadProgress !== undefined) return 'codepush-app-downloading';
    return isDriverApp ? driverMessageKey(auth) : 'reusable-verb-loading';
  },
);

function driverMessageKey(auth: RootState['driverAuth']): string {
  switch (auth.status) {
    case DriverAuthStatus.signingIn:
    case DriverAuthStatus.signingInPassenger:
      // While the status still says signing in, a completed authentication already changes the
      // text: with the task 'DRIVER_FETCH_WIZARDS' it is the general loading message.
      return hasCompletedDriverAuth(auth) ? 'reusable-verb-loading' : 'home-label-signingIn';
    case DriverAuthStatus.signingOut:
    case DriverAuthStatus.signingOutGivingFeedback:
      return 'auth-label-signingOut';
    // Takes in the remaining states, such as a driver who is already signed in.
    default:
      return 'home-label-loading';
  }
}

/** A second line, ready to be shown. */
export const selectGlobalLoadingSubmessage = createSelector(
  'selectGlobalLoadingSubmessage',
  selectGlobalCodepushIsInstalling,
  selectGlobalCodepushDownloadProgress,
  selectGlobalIsKorvaneDriver,
  selectDriverAuthState,
  selectGlobalCurrentLanguage,
  (isInstalling, downloadProgress, isDriverApp, authStatus, language) => {
    // A percentage left over from the download is not shown during the restart.
    if (isInstalling) return undefined;
    // 37 gives '37%'. 0 is falsy and gives no percentage, so the sign-out warning may still
    // appear.
    if (downloadProgress) return `${downloadProgress}%`;
    // Whoever writes feedback on the way out is not waiting, so there is nothing to warn about.
    if (!isDriverApp || authStatus !== DriverAuthStatus.signingOut) return undefined;
    return translate(language, 'auth-label-signingOutCloseAppWarning');
  },
);
