/*
 * Moves `codepushCheckStatus` through the search for an update: from 'unstarted' to 'fetching'
 * when a user arrives, on to 'downloading' when a package is found, and to 'done' when there is
 * none or the attempt ends. Each step asks for the next by an action or a side effect, whose
 * outcome comes back here as another action.
 */
import type { ConnectionState } from '#connection/session/connection_state.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { queries } from '#documents/operations.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';
import {
  CodepushFetchReason,
  globalCodepushCancelled,
  globalCodepushDownloadedUpdate,
  globalCodepushDownloadUpdate,
  globalCodepushFailedUpdate,
  globalCodepushFetchedUpdate,
  globalCodepushFetchUpdate,
} from '#platform/script_updates/codepush_actions.ts';
import { globalCodepushInstallFoundUpdateCommand } from '#platform/script_updates/codepush_commands.ts';

/**
 * Every sign-in starts a search for an update of the app, whose progress stands beside the session; in the driver app the
 * sign-in's own tasks go on with it.
 */
export const updateSearchReducer: Reducer<ConnectionState> = (state, action) => {
  if (guardSubscribedUpdateAction(queries.CurrentUser, action)) {
    // A subscription can deliver the user many times; only the first delivery finds 'unstarted',
    // so later ones start no second search.
    return action.payload.result.currentUser && state.codepushCheckStatus === 'unstarted'
      ? withActions(
          { ...state, codepushCheckStatus: 'fetching' },
          globalCodepushFetchUpdate(CodepushFetchReason.SigningIn),
        )
      : state;
  }
  if (globalCodepushFetchedUpdate.guard(action)) {
    if (selectGlobalIsKorvaneDriver()) return state;
    if (!action.payload) return { ...state, codepushCheckStatus: 'done' };
    // A package can also turn up after the search is over. It is downloaded all the same, but the
    // status stays 'done' and does not fall back to 'downloading'.
    const isOver = state.codepushCheckStatus === 'done';
    return withActions(
      isOver ? state : { ...state, codepushCheckStatus: 'downloading' },
      globalCodepushDownloadUpdate({}),
    );
  }
  if (globalCodepushDownloadedUpdate.guard(action)) {
    // The status is left as it is here; only the installation is set going.
    return selectGlobalIsKorvaneDriver() ? state : withSilentSideEffect(state, globalCodepushInstallFoundUpdateCommand);
  }
  // No check of the app here: a failure or a cancellation ends the search in the driver app, too.
  if (globalCodepushFailedUpdate.guard(action) || globalCodepushCancelled.guard(action)) {
    return { ...state, codepushCheckStatus: 'done' };
  }
  return state;
};
