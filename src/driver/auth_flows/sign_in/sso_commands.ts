/** Single sign-on: whether an organization has it, and the way into its web view. */

import { driverSetSsoEnabledAndOrgUrl } from '#accounts/driver_auth_actions.ts';
import { selectDriverFleetId } from '#accounts/driver_auth_selectors.ts';
import type { SsoInfo } from '#accounts/driver_auth_types.ts';
import { baseHeaders } from '#connection/session/connection_commands.ts';
import { selectGlobalCurrentHttpsUrl, selectGlobalDomain } from '#connection/session/connection_selectors.ts';
import { wirePaths } from '#connection/wire_types.ts';
import { makeCommand } from '#core/store/commands.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { clearCookieJars, readSessionCookie, writeSessionCookie } from '#driver/auth/cookie_jar_commands.ts';
import { selectDriverHasLostSession } from '#driver/auth/ended_session_selectors.ts';
import { readRecord } from '#driver/auth_flows/sign_in/sign_in_request_commands.ts';
import { makeCloudWebOrigin, SSO_CONNECTION_PREFIX } from '#driver/auth_flows/sign_in/sso_addresses.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

export const driverCheckOrgTypeCommand = makeCommand('driverCheckOrgTypeCommand', async (getState, dispatch) => {
  const fleetId = selectDriverFleetId(getState());
  const info = await driverGetSsoInfoFromFleetIdCommand(getState, dispatch);
  // Answers overtake each other while the driver types.
  if (selectDriverFleetId(getState()) === fleetId) dispatch(driverSetSsoEnabledAndOrgUrl(info));
});

const withoutSso: SsoInfo = { orgSsoConnectionName: '', hasSsoEnabled: false };

const driverGetSsoInfoFromFleetIdCommand = makeCommand(
  'driverGetSsoInfoFromFleetIdCommand',
  async (getState): Promise<SsoInfo> => {
    const baseUrl = selectGlobalCurrentHttpsUrl(getState());
    if (!baseUrl) throw new Error('no base URL for sso signin_check_org_type endpoint request :(');
    const query = `?login_domain=${encodeURIComponent(selectDriverFleetId(getState()))}`;
    const response = await fetchInTime(`${baseUrl}${wirePaths.checkOrgType}${query}`, {
      headers: baseHeaders,
    });
    if (response.status !== 200) return withoutSso;
    const { driver_sso_enabled: isEnabled, org_id: orgId } = await readRecord(response);
    return isEnabled ? { orgSsoConnectionName: `${SSO_CONNECTION_PREFIX}${orgId}`, hasSsoEnabled: true } : withoutSso;
  },
);

/** With the cookies of the former driver, the identity provider would take this one for him. */
export const driverShowSsoWebviewCommand = makeCommand('driverShowSsoWebviewCommand', async (_getState, dispatch) => {
  await clearCookieJars();
  dispatch(globalNavigate(KorvaneDriverPaths.signinWebview));
});

/** The same for a co-driver; the session stays, since he is to join it. One that has ended has nothing left to join. */
export const driverSaveAndClearViewingDriverCookiesCommand = makeCommand(
  'driverSaveAndClearViewingDriverCookiesCommand',
  async (getState) => {
    const origin = makeCloudWebOrigin(selectGlobalDomain(getState()));
    const cookie = await readSessionCookie(origin);
    if (!cookie && !selectDriverHasLostSession(getState())) throw new Error('no cookie');
    await clearCookieJars();
    if (cookie) await writeSessionCookie(origin, cookie);
    return {};
  },
);
