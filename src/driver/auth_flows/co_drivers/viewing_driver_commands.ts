import { driverSetUsernameToCurrentDriver } from '#accounts/driver_auth_actions.ts';
import { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import type { MutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { SESSION_COOKIE_NAME } from '#connection/wire_types.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { VariablesOf } from '#documents/operations.ts';
import { mutations } from '#documents/operations.ts';
import { AuthError } from '#driver/auth/auth_error.ts';
import { formatCookie, readSessionCookie, writeSessionCookie } from '#driver/auth/cookie_jar_commands.ts';
import { getBaseUrl, getCsrfToken } from '#driver/auth_flows/sign_in/sign_in_request_commands.ts';
import { selectDriverAppInfo } from '#platform/device_info/driver_app_info_selectors.ts';

const MUTATION = mutations.BrixDriverChangeViewingDriver.name;

/** Tells the backend whose data the phone shows; the slice has switched already. */
export function driverChangeViewingDriverCommand(change: Action<number>) {
  return makeCommand('driverChangeViewingDriverCommand', async (getState, dispatch) => {
    const baseUrl = getBaseUrl(getState());
    const cookie = await readSessionCookie(baseUrl);
    if (!cookie) throw new AuthError({ reason: DriverAuthCancelReason.noCookie });
    const appInfo = selectDriverAppInfo(getState());
    const variables: VariablesOf<typeof MUTATION> = {
      cookie: formatCookie(cookie),
      csrfToken: getCsrfToken(getState()),
      baseUrl,
      deviceType: appInfo.device_type ?? '',
      deviceUuid: appInfo.device_uuid_v4 ?? '',
      driverId: change.payload,
      appId: appInfo.app_id,
    };
    // The backend answers a uuid that it knows as it did before: another team's change must never have this one.
    const uuid = deviceRandom.current.uuid();
    const mutation = { uuid, mutation: MUTATION, variables };
    dispatch(
      globalEnqueuePendingAction({ uuid, queueId: QueueId.driverAuth, triggeringSourceAction: change, mutation }),
    );
    dispatch(driverSetUsernameToCurrentDriver());
  });
}

/**
 * The answer's session takes the place of the one that the change was made with, and of no other: a change can wait
 * past its team's sign-out, and would hand their session to the next driver.
 */
export function driverKeepViewingDriverCookieCommand({ uuid, result }: MutationSuccess<typeof MUTATION>) {
  return makeCommand('driverKeepViewingDriverCookieCommand', async (getState) => {
    const answered = result.changeViewingDriver?.find(({ name }) => name === SESSION_COOKIE_NAME);
    const sent = selectGlobalPendingActionsQueuesMap(getState())[QueueId.driverAuth]?.find(
      (queued) => queued.uuid === uuid,
    );
    if (!answered || !guardPendingAction(MUTATION, sent)) return;
    const baseUrl = getBaseUrl(getState());
    const held = await readSessionCookie(baseUrl);
    if (!held || formatCookie(held) !== sent.mutation.variables.cookie) return;

    const { value, domain, path, expires } = answered;
    const expiresAtMs = Date.parse(expires ?? '');
    await writeSessionCookie(baseUrl, {
      ...held,
      value,
      ...(domain && { domain }),
      ...(path && { path }),
      ...(Number.isFinite(expiresAtMs) && { expires: new Date(expiresAtMs).toISOString() }),
    });
  });
}
