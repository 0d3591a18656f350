/** Blocking alerts where there is no screen to show them. */

import type { BlockingAlert } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalDismissBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalOldestBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import type { Store } from '#core/store/store.ts';
import type { TranslatableText } from '#localization/translate.ts';

export function shownAlertOf(store: Store): BlockingAlert | undefined {
  return selectGlobalOldestBlockingAlert(store.getState()) ?? undefined;
}

/** What each button of the shown alert does, by its test id or else the key of its text. */
export function alertButtonsOf(store: Store): ReadonlyMap<string, (() => void) | undefined> {
  const alert = shownAlertOf(store)?.content;
  const keyOf = (text: TranslatableText = '') => (typeof text === 'string' ? text : text.id);
  if (alert?.key === 'stopArrival') {
    return new Map([
      [alert.primaryButtonText, alert.primaryButtonOnPress],
      [keyOf(alert.secondaryButtonText), alert.secondaryButtonOnPress],
    ]);
  }
  if (alert?.key === 'bigButton' || alert?.key === 'dispatchRouteManualStart')
    return new Map(alert.buttons.map(({ testID, label, onPress }) => [testID ?? keyOf(label), onPress]));
  if (alert?.key === 'driverConfiguration') return new Map([['driver-configuration', alert.primaryButtonOnPress]]);
  if (alert?.key !== 'base') return new Map();
  return new Map([
    [keyOf(alert.primaryButtonText), alert.primaryButtonCallback],
    [keyOf(alert.cancelButtonText), alert.cancelButtonCallback],
  ]);
}

/** Without a name the alert just closes. */
export function pressAlertButton(store: Store, name?: string): void {
  const shown = shownAlertOf(store);
  const buttons = alertButtonsOf(store);
  if (!shown || (name && !buttons.has(name))) throw new Error(`No button "${name}" among: ${[...buttons.keys()]}`);
  store.dispatch(globalDismissBlockingAlert(shown.id));
  if (name) buttons.get(name)?.();
}

/** The buttons with which a driver gets through the questions of a sign-out. */
const signOutButtons = [
  'driver-pending-carrier-alert-signout-anyway',
  'hos-alerts-uncertified-logs-signout-anyway',
  'driver-configuration',
  'feedback-prompt-close',
  'home-tile-signout',
  'hosRemainInDutyStatusSignoutPrompt_goOffDuty_button',
  'auth-network-error-signout-anyway',
];

export function findSignOutButton(store: Store): string | undefined {
  const buttons = alertButtonsOf(store);
  return signOutButtons.find((name) => buttons.has(name));
}
