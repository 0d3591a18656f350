/*
 * Checks how a service's address is put together from scheme, region, cell and service name. The
 * table covers the function that gets all four handed in; the last test covers the callers that
 * take region and cell from module state. That state outlives a test, so it is put back after each
 * one.
 */
import { afterEach, expect, test } from 'vitest';
import { BASE_DOMAIN } from '#connection/hosts/deployment_constants.ts';
import {
  getProxyConfig,
  resolveService,
  resolveServiceStatelessly,
  setCell,
  setDomain,
} from '#connection/hosts/service_hosts.ts';

afterEach(() => {
  setDomain(null);
  setCell('prod');
});

// With a region set, the cell us2 gives way to prod, which cloudserver then hides: cloud.eu.BASE.
// Without a region, us2 and the socket label are joined by a hyphen before the service's own
// separator: us2-ws.cloud.BASE. A service without a row, such as livestream, uses its name as the
// label. Localhost ignores region and cell and gets no secure scheme.
test.each([
  ['http', null, 'prod', 'cloudserver', 'https://cloud.BASE'],
  ['ws', null, 'prod', 'cloudserver', 'wss://ws.cloud.BASE'],
  ['http', null, 'us2', 'cloudserver', 'https://us2.cloud.BASE'],
  ['ws', null, 'us2', 'cloudserver', 'wss://us2-ws.cloud.BASE'],
  ['http', 'eu', 'us2', 'cloudserver', 'https://cloud.eu.BASE'],
  ['ws', 'eu', 'us2', 'cloudserver', 'wss://ws.cloud.eu.BASE'],
  [undefined, null, 'prod', 'cloudserver', 'cloud.BASE'],
  ['http', null, 'prod', 'clouddriverserver', 'https://driver.cloud.BASE'],
  ['http', null, 'us2', 'clouddriverserver', 'https://us2-driver.cloud.BASE'],
  ['http', null, 'prod', 'cloudserverproxy', 'https://prod-cloudserverproxy.cloud.BASE'],
  ['ws', null, 'us2', 'cloudserverproxy', 'wss://us2-cloudserverproxy.cloud.BASE'],
  ['http', 'eu', 'us2', 'cloudserverproxy', 'https://prod-cloudserverproxy.cloud.eu.BASE'],
  ['http', null, 'prod', 'clouddriverserverproxy', 'https://prod-clouddriverserverproxy.cloud.BASE'],
  ['http', 'eu', 'us2', 'driverapptcpproxy', 'https://prod-driverapptcpproxy.eu.BASE'],
  ['ws', null, 'us2', 'livestream', 'wss://us2-livestream.BASE'],
  ['http', 'eu', 'us2', 'localhost', 'http://localhost:3000'],
  [undefined, null, 'prod', 'localhost', 'localhost:3000'],
] as const)('%s, region %s, cell %s, %s: %s', (scheme, domain, cell, service, expected) => {
  expect(resolveServiceStatelessly(scheme, domain, cell, service)).toBe(expected.replace('BASE', BASE_DOMAIN));
});

test('addresses follow the region and cell that were set last', () => {
  setCell('us2');
  expect(resolveService('http', 'cloudserver')).toBe(`https://us2.cloud.${BASE_DOMAIN}`);
  // The cell is still us2 here, but the region overrides it, hence prod in the endpoint below.
  setDomain('eu');
  expect(getProxyConfig()).toEqual({
    proxyEndpoint: `https://prod-driverapptcpproxy.eu.${BASE_DOMAIN}/driverappproxy`,
  });
});
