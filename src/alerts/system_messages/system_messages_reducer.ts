/*
 * Holds the outage messages and turns a request for one whole message into an alert on the device.
 * The alert leaves as a command beside an unchanged state, so the reducer itself shows nothing.
 */
import {
  globalAlertSystemMessage,
  globalUpdateSystemMessages,
} from '#alerts/system_messages/system_messages_actions.ts';
import type {
  DriverSystemMessagesState,
  GlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import { initialGlobalSystemMessagesState } from '#alerts/system_messages/system_messages_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';

export function globalSystemMessagesReducer(
  state: GlobalSystemMessagesState,
  action: Action,
): ReducerResult<GlobalSystemMessagesState> {
  // Signing out empties the outage list until the next update brings one.
  if (globalResetStateOnSignout.guard(action)) return initialGlobalSystemMessagesState;
  if (globalAlertSystemMessage.guard(action)) {
    const { title, message } = action.payload;
    // An empty title gets the fallback as well as a missing one, because of || instead of ??.
    const showAlert = makeCommand('globalSystemMessagesReducer.globalAlertSystemMessage', async () =>
      alertDialogs.current.show({ title: title || 'Important system message', message }),
    );
    return withSilentSideEffect(state, showAlert);
  }
  // The new list replaces the old one as a whole, so an empty list clears the outages.
  if (globalUpdateSystemMessages.guard(action)) return { messages: action.payload.messages };
  return state;
}

export function driverSystemMessagesReducer(state: DriverSystemMessagesState): DriverSystemMessagesState {
  return state;
}
