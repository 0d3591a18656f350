import { identityProvider } from '#connection/hosts/deployment_constants.ts';
import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';
import { DEFAULT_CELL, DEFAULT_DOMAIN, resolveServiceStatelessly } from '#connection/hosts/service_hosts.ts';
import { wirePaths } from '#connection/wire_types.ts';

/** Followed by the organization's id, it names the organization at the identity provider. */
export const SSO_CONNECTION_PREFIX = 'samlp-driver-orgid-';

export function makeCloudWebOrigin(domain: RegionalDomain): string {
  return resolveServiceStatelessly('http', domain, DEFAULT_CELL, 'cloudserver');
}

/** Whatever the organization's region. */
const defaultOrigin = makeCloudWebOrigin(DEFAULT_DOMAIN);

export const SSO_CALLBACK_URL = `${defaultOrigin}${wirePaths.ssoCallback}`;
export const SSO_LANDING_URL = `${defaultOrigin}${wirePaths.ssoLanding}`;

/** The web view encodes what an address may not hold. */
export function makeSsoAuthorizeUrl(connectionName: string): string {
  const parameters = {
    response_type: 'code',
    client_id: identityProvider.driverAppClientId,
    connection: connectionName,
    redirect_uri: SSO_CALLBACK_URL,
    state: JSON.stringify({ origin: SSO_LANDING_URL }),
    scope: 'openid email profile groups',
  };
  const query = Object.entries(parameters).map(([name, value]) => `${name}=${value}`);
  return `${identityProvider.origin}/authorize?${query.join('&')}`;
}
