/** The three requests of a sign-in. Each yields its value or throws an `AuthError`. */

import {
  driverAuth,
  driverGetCsrfToken,
  driverGetCsrfTokenSuccess,
  driverGetGraphqlToken,
} from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuth,
  selectDriverIsImpersonationMode,
  selectDriverIsInSsoFlow,
} from '#accounts/driver_auth_selectors.ts';
import type { SigninMessage, SigninResult } from '#accounts/driver_auth_types.ts';
import {
  DriverAuthCancelReason,
  DriverAuthStatus,
  DriversSigninResponseMessageLevel,
} from '#accounts/driver_auth_types.ts';
import { selectDriverAllDriverUsernames, selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
import { globalSetCookieAndCsrfForPrincipal } from '#accounts/global_cookie_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { baseHeaders } from '#connection/session/connection_commands.ts';
import {
  selectGlobalCsrfToken,
  selectGlobalCurrentHttpsUrl,
  selectGlobalDomain,
  selectGlobalGraphqlToken,
} from '#connection/session/connection_selectors.ts';
import { readCsrfToken } from '#connection/transports/csrf_tokens.ts';
import { wireHeaders, wirePaths } from '#connection/wire_types.ts';
import type { Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { AuthError, makeAuthErrorFromResponse, toAuthError } from '#driver/auth/auth_error.ts';
import { clearCookieJars } from '#driver/auth/cookie_jar_commands.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { callDriverAuthEndpointWithTimeout } from '#driver/auth_flows/auth_time_limit_commands.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isFiniteNumber, isRecord, isText, restoreList, restoreValue } from '#frame/persistence/restored_values.ts';
import { selectGlobalKorvaneClientHeaderValue } from '#frame/phone/device_info_selectors.ts';
import { selectDriverAppInfo } from '#platform/device_info/driver_app_info_selectors.ts';

export const driverGetCsrfTokenCommand = makeRequestCommand(
  'driverGetCsrfTokenCommand',
  DriverAuthCancelReason.unknownCsrf,
  async (getState, dispatch) => {
    const baseUrl = getBaseUrl(getState());
    if (!cookieJars.current.areKept()) throw new AuthError({ reason: DriverAuthCancelReason.noCookie });
    // An app that died after the backend had accepted a driver has left his session behind, and this one would join it
    // as a co-driver. The single sign-on has emptied the jars before its web view filled them.
    if (!selectDriverIsInSsoFlow(getState())) await clearCookieJars();
    const response = await callDriverAuthEndpointWithTimeout({
      fetchInput: `${baseUrl}${wirePaths.csrf}`,
      fetchInit: { credentials: 'include' },
      currentTask: driverGetCsrfToken.acType,
      dispatch,
    });
    const { csrf_token: token } = await readRecord(response);
    if (!isText(token) || !token) throw makeAuthErrorFromResponse(response, DriverAuthCancelReason.noCsrfToken);
    return token;
  },
);

/** For a driver and for a co-driver, whose session becomes that of everybody on the phone. */
export const driverSigninCommand = makeRequestCommand(
  'driverSigninCommand',
  DriverAuthCancelReason.unknownSignInCommand,
  async (getState, dispatch): Promise<SigninResult> => {
    const auth = selectDriverAuth(getState());
    const isSigningInAgain =
      auth.status === DriverAuthStatus.signingInPassenger && !selectGlobalGraphqlToken(getState());
    const csrfToken = isSigningInAgain
      ? await beginSession(getBaseUrl(getState()), auth, dispatch)
      : getCsrfToken(getState());
    const response = await askToSignIn(getState(), dispatch, csrfToken);
    const state = getState();
    if (response.status !== 200) throw await readRefusal(response);

    const answer = await readRecord(response);
    const driver = pickDriver(restoreList(answer.drivers, isListedDriver), auth, selectDriverAllDriverUsernames(state));
    if (!driver) throw makeAuthErrorFromResponse(response, DriverAuthCancelReason.unauthorized);
    if (isSigningInAgain && !selectDriverIdsOnPhone(state).includes(driver.id)) {
      // Somebody else would see what the phone holds, and work on in it: first its driver has to sign out.
      await clearCookieJars();
      throw makeAuthErrorFromResponse(response, DriverAuthCancelReason.unauthorized);
    }

    const result = readSigninAnswer(answer);
    const place = { domain: selectGlobalDomain(state), cell: result.cell };
    const cookie = response.headers.get('set-cookie');
    if (cookie) {
      // A team's session is that of all its drivers. One that has begun anew has only the driver who began it.
      for (const { id: driverId } of restoreList(answer.drivers, isListedDriver)) {
        const principal = { driverId, ...(auth.isImpersonationMode && { isVisit: true as const }) };
        dispatch(globalSetCookieAndCsrfForPrincipal({ cookie, principal, csrfToken: getCsrfToken(getState()), place }));
      }
    }
    return { ...result, driverId: driver.id, username: auth.username.trim() };
  },
);

function askToSignIn(state: RootState, dispatch: Dispatch, csrfToken: string): Promise<Response> {
  const auth = selectDriverAuth(state);
  return callDriverAuthEndpointWithTimeout({
    fetchInput: `${getBaseUrl(state)}${auth.isImpersonationMode ? wirePaths.driverImpersonation : wirePaths.driverSignIn}`,
    fetchInit: {
      method: 'POST',
      headers: {
        ...baseHeaders,
        [wireHeaders.csrf]: csrfToken,
        [wireHeaders.client]: selectGlobalKorvaneClientHeaderValue(),
      },
      body: JSON.stringify({ ...makeCredentials(auth), ...selectDriverAppInfo(state) }),
      credentials: 'include',
    },
    currentTask: driverAuth.acType,
    dispatch,
  });
}

/** The cookies that the phone still holds belong to the session that the backend has ended. */
async function beginSession(baseUrl: string, { ssoState }: DriverAuthState, dispatch: Dispatch): Promise<string> {
  // In a single sign-on the web view has just left a new cookie.
  if (!ssoState.inSsoFlow) await clearCookieJars();
  const csrfToken = await readCsrfToken(baseUrl);
  dispatch(driverGetCsrfTokenSuccess(csrfToken));
  return csrfToken;
}

export const driverGetGraphqlTokenCommand = makeRequestCommand(
  'driverGetGraphqlTokenCommand',
  DriverAuthCancelReason.unknownGql,
  async (getState, dispatch) => {
    const state = getState();
    const query = selectDriverIsImpersonationMode(state) ? '?impw=true' : '';
    const response = await callDriverAuthEndpointWithTimeout({
      fetchInput: `${getBaseUrl(state)}${wirePaths.websocketToken}${query}`,
      fetchInit: { headers: { ...baseHeaders, [wireHeaders.csrf]: getCsrfToken(state) }, credentials: 'include' },
      currentTask: driverGetGraphqlToken.acType,
      dispatch,
    });
    if (!response.ok) throw makeAuthErrorFromResponse(response);
    const token: unknown = JSON.parse(await response.text());
    if (!isText(token) || !token) throw new Error('no token in gql token response');
    return token;
  },
);

/** `reason` is that of every failure that has none of its own: the network's, or an answer that can't be read. */
function makeRequestCommand<Result>(name: string, reason: DriverAuthCancelReason, request: Command<Result>) {
  return makeCommand(name, async (getState, dispatch) => {
    try {
      return await request(getState, dispatch);
    } catch (error) {
      throw toAuthError(error, reason);
    }
  });
}

export function getBaseUrl(state: RootState): string {
  const baseUrl = selectGlobalCurrentHttpsUrl(state);
  if (!baseUrl) throw new AuthError({ reason: DriverAuthCancelReason.noBaseUrl });
  return baseUrl;
}

export function getCsrfToken(state: RootState): string {
  const csrfToken = selectGlobalCsrfToken(state);
  if (!csrfToken) throw new AuthError({ reason: DriverAuthCancelReason.noCsrfToken });
  return csrfToken;
}

export async function readRecord(response: Response): Promise<StoredRecord> {
  const body: unknown = await response.json();
  return isRecord(body) ? body : {};
}

/** In a single sign-on the cookie that the web view has left speaks for the driver. */
function makeCredentials({ ssoState, status, fleetId, username, password }: DriverAuthState) {
  return ssoState.inSsoFlow
    ? { login_domain: '', update_mobile_app_viewing_driver: status !== DriverAuthStatus.signingInPassenger }
    : { login_domain: fleetId.trim(), username: username.trim(), password };
}

async function readRefusal(response: Response): Promise<AuthError> {
  const domain = response.status === 422 ? (await readRecord(response)).domain : undefined;
  const explanation = response.status === 403 ? await response.text() : undefined;
  return makeAuthErrorFromResponse(response, undefined, restoreValue(domain, isText, undefined), explanation);
}

interface ListedDriver {
  readonly id: number;
  readonly username: string;
}

function isListedDriver(value: unknown): value is ListedDriver {
  return isRecord(value) && isFiniteNumber(value.id) && isText(value.username);
}

/** The answer lists everybody on the phone, and doesn't say who of them has just signed in. */
function pickDriver(
  drivers: readonly ListedDriver[],
  { ssoState, status, username }: DriverAuthState,
  usernamesOnDevice: readonly string[],
): ListedDriver | undefined {
  if (!ssoState.inSsoFlow)
    return drivers.find((driver) => driver.username.toUpperCase() === username.trim().toUpperCase());
  if (status !== DriverAuthStatus.signingInPassenger) return drivers[0];
  const known = usernamesOnDevice.map((name) => name.toLowerCase());
  const isNew = (driver: ListedDriver) => !known.includes(driver.username.toLowerCase());
  // A driver who is alone in the session has signed in again.
  return drivers.find(isNew) ?? (drivers.length === 1 ? drivers[0] : undefined);
}

/** The app has a prompt of its own for a clock that is wrong. */
const WRONG_CLOCK_MESSAGE_TITLE = 'Incorrect Time';

function readSigninAnswer({ org_id: orgId, group_id: groupId, cell, messages }: StoredRecord) {
  if (!isText(cell)) throw new Error('no cell in sign-in response');
  if (!isFiniteNumber(orgId) || !isFiniteNumber(groupId)) throw new Error('no organization in sign-in response');
  const { Info, Warn } = DriversSigninResponseMessageLevel;
  return {
    orgId,
    groupId,
    cell: cell.replace('-driver', ''),
    messages: restoreList(messages, isRecord)
      .filter(({ title }) => title !== WRONG_CLOCK_MESSAGE_TITLE)
      .map(
        ({ title, body, level }): SigninMessage => ({
          title: restoreValue(title, isText, ''),
          body: restoreValue(body, isText, ''),
          level: level === Warn ? Warn : Info,
        }),
      ),
  };
}
