import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalAuthCodepushCheckStatus } from '#connection/session/connection_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import type { DownloadProgress } from '#device/network/http.ts';
import type { RemotePackage } from '#device/system/update_service.ts';
import { updateService } from '#device/system/update_service.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { globalForcePersistCommand } from '#frame/persistence/persistence_commands.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalOrgId } from '#organizations/organizations_selectors.ts';
import { selectGlobalIsAppInUse, selectGlobalIsAppLeftAlone } from '#platform/script_updates/app_use_selectors.ts';
import {
  globalCodepushCancelled,
  globalCodepushDownloadedUpdate,
  globalCodepushFailedUpdate,
  globalCodepushFetchedUpdate,
  globalCodepushInstallUpdate,
  globalCodepushNotifiedAppReady,
  globalCodepushSucceededUpdate,
  globalSetCodepushDownloadProgress,
} from '#platform/script_updates/codepush_actions.ts';
import {
  selectGlobalCodepushLocalPackage,
  selectGlobalCodepushRemotePackage,
  selectGlobalCodepushState,
} from '#platform/script_updates/codepush_selectors.ts';
import { selectGlobalCodepushDeploymentKey } from '#platform/script_updates/deployment_key_selectors.ts';
import {
  CODEPUSH_CHECK_TIMEOUT_MS,
  CODEPUSH_DOWNLOAD_TIMEOUT_MS,
  CODEPUSH_INSTALL_TIMEOUT_MS,
} from '#platform/script_updates/script_update_constants.ts';

export const globalCodepushFetchUpdateCommand = makeCommand(
  'globalCodepushFetchUpdateCommand',
  async (getState, dispatch) => {
    if (!selectGlobalOrgId(getState())) {
      // Updates belong to organizations. The fleet app's pages wait for this search, also once one is chosen later.
      const isAwaited = selectGlobalAuthCodepushCheckStatus(getState()) === 'fetching';
      return isAwaited ? dispatch(globalCodepushFetchedUpdate(undefined)) : undefined;
    }
    const triedAtMs = selectGlobalNowMsWithSecondsPrecision(getState());
    let found: RemotePackage | undefined;
    let hasAnswer = true;
    try {
      const check = updateService.current.checkForUpdate(selectGlobalCodepushDeploymentKey(getState()));
      found = await withTimeLimit(check, CODEPUSH_CHECK_TIMEOUT_MS, 'The update service gave no answer');
    } catch {
      // Whatever went wrong, nobody can do more about it than ask again later.
      dispatch(globalCodepushFailedUpdate({ reason: 'timeout', triedAtMs }));
      hasAnswer = false;
    }
    const { remotePackage, localPackage } = selectGlobalCodepushState(getState());
    if (found && [remotePackage?.packageHash, localPackage?.packageHash].includes(found.packageHash)) return;
    dispatch(globalCodepushFetchedUpdate(found));
    // Only after an answer: without a network the page might not come back from the restart.
    if (!found && hasAnswer) await restartForWaitingUpdateCommand(getState, dispatch);
  },
);

/**
 * Restarts an app that nobody uses just now, if an update waits. One that is never closed would run its first version
 * for good.
 */
const restartForWaitingUpdateCommand = makeCommand('restartForWaitingUpdateCommand', async (getState) => {
  if (selectGlobalIsKorvaneDriver() || !selectGlobalIsAppLeftAlone(getState())) return;
  const isWaiting = await updateService.current.isPackageWaiting();
  if (isWaiting && selectGlobalIsAppLeftAlone(getState())) void safelyRestartApp('restartForWaitingUpdateCommand');
});

const downloadTimedOut = 'The download took too long';

export const globalCodepushDownloadUpdateCommand = makeCommand(
  'globalCodepushDownloadUpdateCommand',
  async (getState, dispatch) => {
    const triedAtMs = selectGlobalNowMsWithSecondsPrecision(getState());
    const remotePackage = selectGlobalCodepushRemotePackage(getState());
    if (!remotePackage)
      return dispatch(globalCodepushCancelled({ triedAtMs, errorMessage: 'no remote package found' }));

    // A transfer can't be stopped. Progress after its time, a failed check or a sign-out would stay on the screen for good.
    let isOver = false;
    const report = ({ receivedBytes, totalBytes }: DownloadProgress) => {
      if (isOver || !selectGlobalCodepushState(getState()).isDownloading || !totalBytes) return;
      dispatch(globalSetCodepushDownloadProgress(Math.min(100, Math.ceil((100 * receivedBytes) / totalBytes))));
    };
    try {
      const localPackage = await withTimeLimit(
        remotePackage.download(report),
        CODEPUSH_DOWNLOAD_TIMEOUT_MS,
        downloadTimedOut,
      );
      dispatch(globalCodepushDownloadedUpdate(localPackage));
    } catch (error) {
      const errorMessage = messageOf(error);
      dispatch(
        globalCodepushFailedUpdate(
          errorMessage === downloadTimedOut
            ? { reason: 'timeout', triedAtMs }
            : { reason: 'error', hash: remotePackage.packageHash, triedAtMs, errorMessage },
        ),
      );
    } finally {
      isOver = true;
    }
  },
);

/** A driver installs when it suits him. On the settings page he sees the offer without a toast. */
export const globalCodepushDownloadedUpdateCommand = makeCommand(
  'globalCodepushDownloadedUpdateCommand',
  async (getState, dispatch) => {
    const state = getState();
    if (!selectGlobalIsKorvaneDriver() || selectDriverAuthState(state) !== DriverAuthStatus.signedIn) return;
    if (selectDriverCurrentPath(state) === KorvaneDriverPaths.settings) return;
    dispatch(
      globalCreateToastMessage({
        id: 'codepush-ready-to-install',
        icon: 'check',
        title: { id: 'codepush-updateReadyToInstall' },
        testID: 'driver-codepush-install-available-toast',
        onPress: () => dispatch(globalNavigate(KorvaneDriverPaths.settings)),
      }),
    );
  },
);

const globalCodepushInstallForNextStartCommand = makeCommand(
  'globalCodepushInstallForNextStartCommand',
  async (getState, dispatch): Promise<boolean> => {
    const triedAtMs = selectGlobalNowMsWithSecondsPrecision(getState());
    const localPackage = selectGlobalCodepushLocalPackage(getState());
    if (!localPackage) {
      dispatch(globalCodepushCancelled({ triedAtMs, errorMessage: 'no local package found' }));
      return false;
    }
    try {
      await withTimeLimit(
        localPackage.install('onNextRestart'),
        CODEPUSH_INSTALL_TIMEOUT_MS,
        'The disk gave no answer',
      );
    } catch (error) {
      const failure = { hash: localPackage.packageHash, triedAtMs, errorMessage: messageOf(error) };
      dispatch(globalCodepushFailedUpdate({ reason: 'error', ...failure }));
      return false;
    }
    dispatch(globalCodepushSucceededUpdate({}));
    return true;
  },
);

/**
 * An update that is found at the start is installed at once. Later a restart would take the page from a user who is at
 * work, and what he is writing: the update waits until he has left the app alone, or for its next start.
 */
export const globalCodepushInstallFoundUpdateCommand = makeCommand(
  'globalCodepushInstallFoundUpdateCommand',
  async (getState, dispatch) => {
    if (!selectGlobalIsAppInUse(getState())) return dispatch(globalCodepushInstallUpdate({}));
    const isInstalled = await globalCodepushInstallForNextStartCommand(getState, dispatch);
    // The search of the start is over with it.
    if (isInstalled) dispatch(globalCodepushFetchedUpdate(undefined));
  },
);

export const globalCodepushInstallUpdateCommand = makeCommand(
  'globalCodepushInstallUpdateCommand',
  async (getState, dispatch) => {
    if (!(await globalCodepushInstallForNextStartCommand(getState, dispatch))) return;
    await globalForcePersistCommand(getState, dispatch);
    void safelyRestartApp('globalCodepushInstallUpdateCommand');
  },
);

export const globalCodepushNotifyAppReadyCommand = makeCommand(
  'globalCodepushReducer.globalCodepushNotifyAppReady',
  async (_getState, dispatch) => dispatch(globalCodepushNotifiedAppReady(await updateService.current.notifyAppReady())),
);
