import type { ConnectionState } from '#connection/session/connection_state.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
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
  globalCodepushInstallUpdate,
} from '#platform/script_updates/codepush_actions.ts';

/**
 * Every sign-in starts a search for an update of the app, whose progress stands beside the session; in the driver app the
 * sign-in's own tasks go on with it.
 */
export const updateSearchReducer: Reducer<ConnectionState> = (state, action) => {
  if (guardSubscribedUpdateAction(queries.CurrentUser, action)) {
    return action.payload.result.currentUser && state.codepushCheckStatus === 'unstarted'
      ? withActions(
          { ...state, codepushCheckStatus: 'fetching' },
          globalCodepushFetchUpdate(CodepushFetchReason.SigningIn),
        )
      : state;
  }
  if (globalCodepushFetchedUpdate.guard(action)) {
    if (selectGlobalIsKorvaneDriver()) return state;
    return action.payload
      ? withActions({ ...state, codepushCheckStatus: 'downloading' }, globalCodepushDownloadUpdate({}))
      : { ...state, codepushCheckStatus: 'done' };
  }
  if (globalCodepushDownloadedUpdate.guard(action)) {
    return selectGlobalIsKorvaneDriver() ? state : withActions(state, globalCodepushInstallUpdate({}));
  }
  if (globalCodepushFailedUpdate.guard(action) || globalCodepushCancelled.guard(action)) {
    return { ...state, codepushCheckStatus: 'done' };
  }
  return state;
};
