/*
 * Restarts the app when the feature is on and both the session and the absence have lasted long
 * enough. Each condition that fails ends the command early, before safelyRestartApp is reached.
 */
import { makeCommand } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  selectDriverHasRestartMobileAppSessionJS,
  selectDriverMaxDriverAppSessionInHours,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import { LEAST_ABSENCE_MS, selectGlobalAppLastBackgroundTime } from '#frame/phone/app_state_listener_selectors.ts';
import { selectGlobalDeviceSessionStartTime, selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';

/** The driver app starts afresh when its driver comes back to a long session after a long absence. */
export const globalRestartAppSessionCommand = makeCommand('globalRestartAppSessionCommand', async (getState) => {
  const state = getState();
  if (!selectGlobalIsKorvaneDriver() || !selectDriverHasRestartMobileAppSessionJS(state)) return;
  const maxSessionHours = selectDriverMaxDriverAppSessionInHours(state);
  // A limit of 0 or undefined means no restart; without this check, 0 hours would make every
  // session too long.
  if (!maxSessionHours) return;
  // One reading serves both spans, so they end at the same instant.
  const nowMs = deviceNow();
  const sessionMs = nowMs - selectGlobalDeviceSessionStartTime(state);
  const absenceMs = nowMs - selectGlobalAppLastBackgroundTime(state);
  // Both limits are inclusive: with 12 hours, a session of exactly 43,200,000 ms qualifies.
  if (sessionMs < maxSessionHours * MILLISECONDS_IN_HOUR || absenceMs < LEAST_ABSENCE_MS) return;
  await safelyRestartApp('globalRestartAppSessionCommand');
});
