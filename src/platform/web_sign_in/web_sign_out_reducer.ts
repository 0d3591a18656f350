import { globalSignOutPutOff } from '#connection/session/connection_actions.ts';
import type { ConnectionState } from '#connection/session/connection_state.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { makeWebSignOutCommand, tellThatSignOutNeedsNetwork } from '#platform/web_sign_in/web_sign_out_commands.ts';

/** "Sign out" in the apps whose users sign in on the cloud's own page: another one there ends the session. */
export const webSignOutReducer: Reducer<ConnectionState> = (state, action) => {
  if (globalSignOutPutOff.guard(action))
    return withActions(state, globalPopNavigation(), tellThatSignOutNeedsNetwork());
  const page = ownEntry(installedLogic.current.signOutPages ?? {}, action.type);
  return page ? withSilentSideEffect(state, makeWebSignOutCommand(page)) : state;
};
