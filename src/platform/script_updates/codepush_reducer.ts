import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { restoreFields } from '#frame/persistence/restored_values.ts';
import {
  CodepushFetchReason,
  globalCodepushDownloadedUpdate,
  globalCodepushDownloadUpdate,
  globalCodepushFailedUpdate,
  globalCodepushFetchedUpdate,
  globalCodepushFetchUpdate,
  globalCodepushInstallUpdate,
  globalCodepushNotifyAppReady,
  globalSetCodepushDownloadProgress,
} from '#platform/script_updates/codepush_actions.ts';
import {
  globalCodepushDownloadedUpdateCommand,
  globalCodepushDownloadUpdateCommand,
  globalCodepushFetchUpdateCommand,
  globalCodepushInstallUpdateCommand,
  globalCodepushNotifyAppReadyCommand,
} from '#platform/script_updates/codepush_commands.ts';
import type { GlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import { globalCodepushRules, initialGlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import { CODEPUSH_FETCH_UPDATE_INTERVAL_MS } from '#platform/script_updates/script_update_constants.ts';

/** Finds, downloads and installs updates of the script bundle. When to take the next step is each app's own choice. */
export const globalCodepushReducer: Reducer<GlobalCodepushState> = (state, action) => {
  if (globalHeartbeat.guard(action)) {
    return isCheckDue(state, action.payload)
      ? withActions(state, globalCodepushFetchUpdate(CodepushFetchReason.Periodic))
      : state;
  }
  if (globalResetStateOnSignout.guard(action)) return initialGlobalCodepushState;
  if (globalLoaded.guard(action)) return restoreFields(state, action.payload.globalCodepush, globalCodepushRules);
  if (globalCodepushFetchUpdate.guard(action)) {
    return withSilentSideEffect(
      { ...state, lastFetchMs: action.meta.happenedAtDeviceMs },
      globalCodepushFetchUpdateCommand,
    );
  }
  if (globalCodepushFetchedUpdate.guard(action)) {
    return action.payload ? { ...state, remotePackage: action.payload, localPackage: undefined } : state;
  }
  if (globalCodepushDownloadUpdate.guard(action)) {
    if (state.isDownloading || state.downloadProgress !== undefined) return state;
    const downloading = state.remotePackage ? { ...state, isDownloading: true } : state;
    return withSilentSideEffect(downloading, globalCodepushDownloadUpdateCommand);
  }
  if (globalSetCodepushDownloadProgress.guard(action)) {
    return action.payload === state.downloadProgress ? state : { ...state, downloadProgress: action.payload };
  }
  if (globalCodepushDownloadedUpdate.guard(action)) {
    const { remotePackage, downloadProgress, isDownloading, ...kept } = state;
    return withSilentSideEffect(
      { ...kept, localPackage: action.payload.localPackage },
      globalCodepushDownloadedUpdateCommand,
    );
  }
  if (globalCodepushInstallUpdate.guard(action)) {
    // Without a package no restart follows, and nothing else would end the loading page.
    return withSilentSideEffect(
      { ...state, isInstalling: state.localPackage !== undefined },
      globalCodepushInstallUpdateCommand,
    );
  }
  if (globalCodepushFailedUpdate.guard(action)) return { lastFetchMs: state.lastFetchMs };
  if (globalCodepushNotifyAppReady.guard(action))
    return withSilentSideEffect(state, globalCodepushNotifyAppReadyCommand);
  return state;
};

/** Also after the phone's clock was set back: else it would not look again until it had caught up. */
function isCheckDue({ lastFetchMs }: GlobalCodepushState, deviceMs: number): boolean {
  return lastFetchMs === undefined || Math.abs(deviceMs - lastFetchMs) >= CODEPUSH_FETCH_UPDATE_INTERVAL_MS;
}
