/** Whether a restart for an update would take something from whoever uses the app. */

import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalAuthCodepushCheckStatus } from '#connection/session/connection_selectors.ts';
import { EMPTY_OBJECT } from '#core/store/selectors.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { getValue } from '#frame/forms/form_values_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectGlobalForms } from '#frame/forms/forms_selectors.ts';
import {
  LEAST_ABSENCE_MS,
  selectGlobalAppForegroundStateStatus,
  selectGlobalAppLastBackgroundTime,
} from '#frame/phone/app_state_listener_selectors.ts';
import { selectGlobalIsKorvaneAdmin } from '#frame/phone/device_info_selectors.ts';
import { isFormPage } from '#navigation/form_pages_constants.ts';
import { selectGlobalIsAtTopOfNavigatorStack, selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';

/**
 * The fleet app shows its pages only once the search for updates at its start is over. In the other apps somebody may
 * have begun something by then.
 */
export function selectGlobalIsAppInUse(state: RootState): boolean {
  if (selectGlobalAuthCodepushCheckStatus(state) === 'done') return true;
  return !selectGlobalIsKorvaneAdmin() && !selectGlobalIsAtTopOfNavigatorStack(state);
}

/**
 * A restart would lose a form that somebody has begun. Some outlive their page, such as a comment on a safety event.
 */
function hasBegunForm(state: RootState): boolean {
  const { 'eventReviewAddComment.event': _, 'eventReviewAddComment.others': __, ...fields } = selectGlobalForms(state);
  const others = getValue('eventReviewAddComment.others', EMPTY_OBJECT, selectGlobalForms(state));
  return [...Object.values(fields), ...Object.values(others)].some((value) => value !== cleanFormValue && value !== '');
}

/**
 * Whether nobody has looked at the app for a while, and nothing in it is half done. The pages on the way back count,
 * too: what somebody has begun there is still in them.
 */
export function selectGlobalIsAppLeftAlone(state: RootState): boolean {
  return (
    selectGlobalAppForegroundStateStatus(state) === 'background' &&
    deviceNow() - selectGlobalAppLastBackgroundTime(state) >= LEAST_ABSENCE_MS &&
    selectGlobalNavigatorHistory(state)
      .keys()
      .every((path) => !isFormPage(allPathsMatcher(path).path)) &&
    !hasBegunForm(state) &&
    selectGlobalBlockingAlertAlertsQueue(state).length === 0 &&
    !selectGlobalToastMessages(state).some(({ sticky }) => sticky)
  );
}
