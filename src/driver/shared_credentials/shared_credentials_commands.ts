/*
 * Shares the driver's session cookie with a separate agent app. The command first lets the auth
 * flow move on, then gathers cookie and cell, binds to the agent under a time limit and sends one
 * message. On iOS, or with the feature off, it stops after the first step. A failed attempt ends
 * in an action that carries the error text, not in a rejected command.
 */
import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { getPrincipalIdForDriver } from '#accounts/principals.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalCookieForPrincipalId } from '#connection/credentials/global_cookie_selectors.ts';
import { selectGlobalCell } from '#connection/session/connection_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { agentBinding } from '#device/system/agent_binding.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import {
  driverFailedToBindToForegroundService,
  driverWriteSharedCredentials,
} from '#driver/shared_credentials/shared_credentials_actions.ts';
import { selectDriverShouldBindToKorvaneAgent } from '#frame/feature_flags/driver_features_selectors.ts';

const BINDING_TIMEOUT_MS = 30 * MILLISECONDS_IN_SECOND;

/** Hands the driver's session to the agent app, or tells it that there is none any more. No flow waits for this. */
export const driverWriteSharedCredentialsCommand = makeCommand(
  'driverWriteSharedCredentialsCommand',
  async (getState, dispatch) => {
    // Comes before the binding, which may take up to 30 seconds; placed after it, the auth flow
    // would be held up that long.
    dispatch(driverExecuteNextAuthTask(driverWriteSharedCredentials.acType));
    const state = getState();
    if (deviceIdentity.current.operatingSystem === 'ios' || !selectDriverShouldBindToKorvaneAgent(state)) return;

    // The agent reads the inner record as a text of its own.
    const payload = JSON.stringify({ cookie: findCookieToShare(state), cell: selectGlobalCell(state) });
    // A missing package name, a rejected or timed-out binding and an error while sending all end
    // in the one catch below and are reported by the same action.
    try {
      const { agentPackageName } = buildRecord.current;
      if (!agentPackageName) throw new Error('no agent app is set');
      await withTimeLimit(
        agentBinding.current.bindToAgent(agentPackageName),
        BINDING_TIMEOUT_MS,
        'service binding timed out',
      );
      agentBinding.current.sendStringPayloadToAgent(JSON.stringify({ type: 'cookie', payload }));
    } catch (error) {
      // String() keeps the error's name: new Error('no agent app is set') is reported as 'Error:
      // no agent app is set'.
      dispatch(driverFailedToBindToForegroundService({ error: String(error) }));
    }
  },
);

function findCookieToShare(state: RootState): string | null {
  const driverId = selectDriverCurrentDriverId(state);
  // During the sign-out a driver id may still be in the store, so the status is checked as well.
  // The null is sent on and tells the agent to drop the session.
  if (driverId === undefined || selectDriverAuthState(state) === DriverAuthStatus.signingOut) return null;
  // Cookies are keyed by principal id, so the driver id is converted first. A missing entry
  // becomes null, which JSON.stringify writes out, whereas it would leave out an undefined cookie.
  return selectGlobalCookieForPrincipalId(state)[getPrincipalIdForDriver(driverId)] ?? null;
}
