import { expect, test, vi } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { getReducedEffects, getReducedState } from '#core/store/commands.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { DownloadProgress } from '#device/network/http.ts';
import { updateService } from '#device/system/update_service.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { driverManuallyInstallAppUpdate } from '#driver/settings/driver_settings_actions.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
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
import { globalCodepushReducer } from '#platform/script_updates/codepush_reducer.ts';
import {
  selectGlobalCodepushDownloadProgress,
  selectGlobalCodepushHasUpdateToDownload,
  selectGlobalCodepushHasUpdateToInstall,
  selectGlobalCodepushIsInstalling,
  selectGlobalCodepushState,
} from '#platform/script_updates/codepush_selectors.ts';
import { mockCodepushLocalPackage, mockCodepushRemotePackage } from '#platform/script_updates/codepush_state.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

const MINUTE_MS = MILLISECONDS_IN_MINUTE;

/** A signed-in driver, and an update whose transfer the test moves by hand. */
async function startWithUpdate() {
  const app = await startDriverApp();
  await app.signIn('maria');
  const transfers: {
    report: (progress: DownloadProgress) => void;
    finish: () => void;
    fail: (error: Error) => void;
  }[] = [];
  const install = vi.fn(async () => {});
  app.phone.offeredPackage = {
    ...mockCodepushRemotePackage,
    download: (report) =>
      new Promise((resolve, fail) => {
        transfers.push({ report, fail, finish: () => resolve({ ...mockCodepushRemotePackage, install }) });
      }),
  };
  app.dispatch(globalCodepushFetchUpdate(CodepushFetchReason.Periodic));
  await app.until(selectGlobalCodepushHasUpdateToDownload);
  return {
    app,
    transfers,
    install,
    lastFailure: () => app.actions.findLast(globalCodepushFailedUpdate.guard)?.payload,
  };
}

test('an update is downloaded once however often the driver asks, offered in a toast, and installed with a restart', async () => {
  const { app, transfers, install } = await startWithUpdate();
  app.dispatch(globalCodepushDownloadUpdate({}));
  app.dispatch(globalCodepushDownloadUpdate({}));
  transfers[0]?.report({ receivedBytes: 372, totalBytes: 1000 });
  app.dispatch(globalCodepushDownloadUpdate({}));
  expect(transfers).toHaveLength(1);
  expect(app.select(selectGlobalCodepushDownloadProgress)).toBe(38);
  await app.pass(2 * MINUTE_MS - 1000);
  transfers[0]?.finish();
  await app.until(selectGlobalCodepushHasUpdateToInstall);

  // The next check finds the update that the driver has already.
  app.dispatch(globalCodepushFetchUpdate(CodepushFetchReason.Periodic));
  await app.pass(0);
  expect(app.select(selectGlobalCodepushHasUpdateToDownload)).toBe(false);
  app.actions.findLast(globalCreateToastMessage.guard)?.payload.onPress?.();
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.settings);

  app.dispatch(driverManuallyInstallAppUpdate());
  await app.until(() => app.phone.restarts === 1);
  expect(install).toHaveBeenCalledWith('onNextRestart');
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.loading);
  await app.restart();
  expect(Object.keys(app.select(selectGlobalCodepushState))).toEqual(['lastFetchMs']);
});

test('a newer update takes the place of one that waits to be installed', () => {
  const waiting = { localPackage: mockCodepushLocalPackage };
  const found = getReducedState(globalCodepushReducer(waiting, globalCodepushFetchedUpdate(mockCodepushRemotePackage)));
  expect(found).toEqual({ remotePackage: mockCodepushRemotePackage });
});

test('a transfer that has had its two minutes shows no more progress', async () => {
  const { app, transfers, lastFailure } = await startWithUpdate();
  app.dispatch(globalCodepushDownloadUpdate({}));
  await app.pass(2 * MINUTE_MS + 1000);
  expect(lastFailure()).toEqual({ reason: 'timeout', triedAtMs: expect.any(Number) });
  transfers[0]?.report({ receivedBytes: 1, totalBytes: 2 });
  transfers[0]?.finish();
  await app.pass(0);
  expect(Object.keys(app.select(selectGlobalCodepushState))).toEqual(['lastFetchMs']);
});

test('a download or an install that fails, or has no package, leaves the app usable', async () => {
  const { app, transfers, lastFailure } = await startWithUpdate();
  app.dispatch(globalCodepushInstallUpdate({}));
  expect(app.select(selectGlobalCodepushIsInstalling)).toBe(false);
  expect(app.actions.findLast(globalCodepushCancelled.guard)?.payload.errorMessage).toBe('no local package found');

  app.dispatch(globalCodepushDownloadUpdate({}));
  transfers[0]?.fail(new Error('wrong hash'));
  await app.pass(0);
  expect(lastFailure()).toMatchObject({ reason: 'error', hash: 'mock-remote-hash', errorMessage: 'wrong hash' });

  app.dispatch(
    globalCodepushDownloadedUpdate({
      ...mockCodepushLocalPackage,
      install: () => Promise.reject(new Error('disk full')),
    }),
  );
  app.dispatch(globalCodepushInstallUpdate({}));
  await app.pass(15_000);
  expect(lastFailure()).toMatchObject({ reason: 'error', errorMessage: 'disk full' });
  expect([app.select(selectGlobalCodepushIsInstalling), app.phone.restarts]).toEqual([false, 0]);
});

test("a check names the driver's firm, is not made without one, and fails after 15 seconds", async () => {
  const app = await startDriverApp();
  const check = vi.spyOn(updateService.current, 'checkForUpdate');
  await app.pass(2000);
  expect(check).not.toHaveBeenCalled();
  await app.signIn('maria');
  expect(check).toHaveBeenLastCalledWith('{"app":"driver","os":"android","org_id":4001,"proxy":true}');
  check.mockReturnValue(new Promise(() => {}));
  app.actions.length = 0;
  app.dispatch(globalCodepushFetchUpdate(CodepushFetchReason.Periodic));
  await app.pass(14_900);
  expect(app.actions.some(globalCodepushFailedUpdate.guard)).toBe(false);
  await app.pass(200);
  expect(
    app.actions
      .map(({ type }) => type)
      .filter((type) => type.includes('CODEPUSH'))
      .slice(1),
  ).toEqual([globalCodepushFailedUpdate.acType, globalCodepushFetchedUpdate.acType]);
});

test.each([
  ['not before ten minutes of device time', 10 * MINUTE_MS - 1, 0],
  ['then', 10 * MINUTE_MS, 1],
  ['at once after the device’s clock was set back', -MILLISECONDS_IN_DAY, 1],
])('the next check comes %s, whatever the synced clock says', (_, laterMs, checks) => {
  const deviceMs = Date.UTC(2024, 5, 3);
  const request = {
    ...globalCodepushFetchUpdate('Periodic'),
    meta: { happenedAtDeviceMs: deviceMs, happenedAtMs: deviceMs - 60 * MINUTE_MS },
  };
  const state = getReducedState(globalCodepushReducer({}, request));
  expect(getReducedEffects(globalCodepushReducer(state, globalHeartbeat(deviceMs + laterMs)))).toHaveLength(checks);
});
