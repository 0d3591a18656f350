import { logAction_SPECIAL_USECASE_ONLY } from '#core/build/remote_log_reference.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { tick, timeout } from '#core/time/waits.ts';
import { updateService } from '#device/system/update_service.ts';
import { forceSync, isStorageDenied } from '#frame/persistence/batched_storage_commands.ts';
import { globalSafelyRestartApp } from '#frame/persistence/safe_restart_actions.ts';

const FLUSH_LIMIT_MS = 10 * MILLISECONDS_IN_SECOND;
const PAUSE_BETWEEN_FLUSHES_MS = 500;

/** The one way to restart the script bundle: what the driver did is on the disk before. */
export async function safelyRestartApp(reason = 'unknown'): Promise<void> {
  logAction_SPECIAL_USECASE_ONLY(globalSafelyRestartApp({ reason }));
  // The log takes the record in the next turn, and it goes to the disk with the rest.
  await tick();
  let isGivenUp = false;
  // A disk that refuses for good must not keep the app from an update or a sign-out.
  const limit = timeout(FLUSH_LIMIT_MS).then(() => {
    isGivenUp = true;
  });
  await Promise.race([limit, flush(() => isGivenUp)]);
  updateService.current.restartApp();
}

async function flush(isGivenUp: () => boolean): Promise<void> {
  while (!isGivenUp()) {
    try {
      await forceSync();
      return;
    } catch (error) {
      if (isStorageDenied(error)) return;
      await timeout(PAUSE_BETWEEN_FLUSHES_MS);
    }
  }
}
