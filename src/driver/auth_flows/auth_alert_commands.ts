/** What a driver is told about a flow: why it has stopped, and what the backend has to say as he signs in. */

import type { SigninMessage } from '#accounts/driver_auth_types.ts';
import {
  DriverAuthCancelReason,
  DriverAuthStatus,
  DriversSigninResponseMessageLevel,
} from '#accounts/driver_auth_types.ts';
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { IconProps } from '#design_system/icons/icons_types.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { translate } from '#localization/translate.ts';

/**
 * The reason picks the texts. `status` matters only for a timeout, and `errorString` only for a
 * forbidden sign-in, so for other reasons a caller's error text isn't shown.
 */
export function showAlertForCancelReason(
  reason: DriverAuthCancelReason,
  status: DriverAuthStatus,
  language: string,
  errorString?: string,
): void {
  const say = (key: string) => translate(language, key);
  const show = (titleKey: string, message: string) => alertDialogs.current.show({ title: say(titleKey), message });
  switch (reason) {
    case DriverAuthCancelReason.forbidden:
      // The backend's own text comes first. If it is missing or only whitespace, trimming leaves
      // nothing that counts as true, and the advice to restart takes its place: ' Account locked '
      // is shown as 'Account locked', but '  ' as the advice.
      show('auth-error-signinFailed', errorString?.trim() || formatRestartAdvice(language));
      break;
    case DriverAuthCancelReason.unknown:
    case DriverAuthCancelReason.network:
      // An unknown reason falls through to here and is shown as a problem with the connection, not
      // as an unexpected error.
      show('reusable-noun-connectivityError', say('reusable-message-checkConnectivity'));
      break;
    case DriverAuthCancelReason.unauthorized:
      show('auth-error-incorrectCredentials', say('auth-error-checkCredentialsOrGetHelp2'));
      break;
    case DriverAuthCancelReason.noCookie:
      show('auth-error-signinFailed', say('reusable-message-nothingSaved'));
      break;
    case DriverAuthCancelReason.timeout: {
      // Only `signingOut` gets the title for a sign-out. The other statuses, a co-driver's sign-in
      // among them, get the one for a sign-in.
      const titleKey = status === DriverAuthStatus.signingOut ? 'auth-error-signoutFailed' : 'auth-error-signinFailed';
      show(titleKey, say('reusable-message-tryLater'));
      break;
    }
    default:
      // Reasons without a case of their own end here, whichever flow was running, in spite of the
      // function's name.
      showAlertForUnexpectedSignoutError(language);
  }
}

export function showAlertForUnexpectedSignoutError(language: string): void {
  const title = translate(language, 'reusable-error-unexpectedError');
  alertDialogs.current.show({ title, message: formatRestartAdvice(language) });
}

/**
 * The translation has two slots that must be given, and trimming removes whitespace left at the
 * ends once they are filled.
 */
function formatRestartAdvice(language: string): string {
  return translate(language, 'auth-error-restartApplication', { requestIdMessage: '', errorDetails: '' }).trim();
}

const infoIcon: IconProps = { name: 'info', size: 'xl', color: colors.blue };
const warningIcon: IconProps = { name: 'warning', size: 'xl', color: colors.amber };

/**
 * Only builds the action; nothing is shown until the caller dispatches it. Any level but `Warn`
 * gets the blue icon.
 */
export function mapSigninMessageToAlert({ title, body, level }: SigninMessage): Action {
  return globalEnqueueBigButtonBlockingAlert({
    passesLockAs: 'signOut',
    dismissOnPressMask: false,
    title,
    subtitle: body,
    iconProps: level === DriversSigninResponseMessageLevel.Warn ? warningIcon : infoIcon,
    buttons: [{ label: { id: 'reusable-interjection-okay' }, color: 'default' }],
  });
}

/**
 * The language is read when the command runs, so the alert follows the driver's language at that
 * moment.
 */
export const driverShowUnexpectedErrorCommand = makeCommand('driverShowUnexpectedErrorCommand', async (getState) =>
  showAlertForUnexpectedSignoutError(selectDriverLanguage(getState())),
);
