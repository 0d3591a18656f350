/*
 * Checks how addresses of the driver app are rewritten to pass the backend's proxy, first by
 * calling the rewriter alone and then through the patched HTTP object of a fake phone. A bare
 * store collects log events, so a refused address shows up in dispatched. The region is module
 * state and is put back after each test. The patch has no undo, so a single test applies it and
 * checks all that depends on it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { BASE_DOMAIN, outsideHosts } from '#connection/hosts/deployment_constants.ts';
import {
  dangerouslyPatchCoreJsNetworkingApis,
  driverRefusedToProxyNonAllowlistedRequest,
  urlRewriter,
} from '#connection/hosts/driver_app_proxy.ts';
import { setDomain } from '#connection/hosts/service_hosts.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import type { Store } from '#core/store/store.ts';
import { deviceHttp } from '#device/network/http.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';

const config = { proxyEndpoint: 'https://proxy/driverappproxy' };
const allowed = outsideHosts.analytics;
const updateCheck = '/r/brix/v0.1/public/codepush/update_check?a=1';

let phone: FakePhone;
let dispatched: unknown[];
beforeEach(() => {
  phone = installFakePhone();
  dispatched = [];
  const store: Pick<Store, 'dispatch'> = { dispatch: (action) => void dispatched.push(action) };
  registerInfraStoreReferenceForLogging(store as Store);
});
afterEach(() => {
  setDomain(null);
  phone.restore();
});

// A rewritten address is the endpoint, a slash, the protocol with its colon, one more slash, and
// then host, path, query and hash. The hostname alone is looked up in the list, so port 8080
// doesn't matter there, yet it is kept in the result.
test.each([
  ['an allowed host goes through the proxy', `https://${allowed}/track?x=1#y`, `/https:/${allowed}/track?x=1#y`],
  ['a lone "/" is left out', `https://${allowed}/`, `/https:/${allowed}`],
  ['a "/" before a query stays', `https://${allowed}/?a=1`, `/https:/${allowed}/?a=1`],
  ['a port stays', `http://${allowed}:8080/a`, `/http:/${allowed}:8080/a`],
  ['a host below the cloud host', `https://us2.cloud.${BASE_DOMAIN}/r`, `/https:/us2.cloud.${BASE_DOMAIN}/r`],
  ['a remote-log host', `https://x-remotelog.${BASE_DOMAIN}/r`, `/https:/x-remotelog.${BASE_DOMAIN}/r`],
])('%s', (_, url, expected) => {
  expect(urlRewriter('android', config, url)).toBe(config.proxyEndpoint + expected);
});

// The rows pass by different exemptions. Maps are told by host on iOS, but by host and path on
// Android. The text /devtools counts anywhere in the address, even in the query of a host that is
// on the list.
test.each([
  ['ios', 'https://maps.apple.com/?q=x'],
  ['android', 'https://www.google.com/maps/dir'],
  ['android', 'http://192.168.42.1/status'],
  ['android', `https://${allowed}/a?from=/devtools`],
  ['android', 'file:///data/picture.jpg'],
  ['android', `https://prod-cloudserverproxy.cloud.eu.${BASE_DOMAIN}/r/graphql`],
  ['android', `https://prod-driverapptcpproxy.${BASE_DOMAIN}/driverappproxy/https:/${allowed}`],
] as const)('on %s, %s goes out as it is, without a word', async (system, url) => {
  expect(urlRewriter(system, config, url)).toBe(url);
  // The clock moves on first, so that an event logged with a short delay would be caught too.
  await phone.clock.advance(1);
  expect(dispatched).toEqual([]);
});

// Listed hosts count by their whole name, so a subdomain of one is refused. The name constructor
// is inherited by every plain object: a lookup that didn't ask for own keys would let it through.
test.each(['https://elsewhere.example/', `https://below.${allowed}/`, 'https://constructor/'])(
  '%s is on no list: it goes out as it is, and the log says so',
  async (url) => {
    expect(urlRewriter('android', config, url)).toBe(url);
    await phone.clock.advance(1);
    expect(dispatched).toMatchObject([
      { payload: { action: { type: driverRefusedToProxyNonAllowlistedRequest.acType, payload: url } } },
    ]);
  },
);

test('the update check follows the region, not the proxy', () => {
  setDomain('eu');
  // The default origin is cut off and the rest, query included, is put behind the host for the
  // current region. The endpoint in config plays no part.
  expect(urlRewriter('android', config, `https://driver.cloud.${BASE_DOMAIN}${updateCheck}`)).toBe(
    `https://prod-clouddriverserverproxy.cloud.eu.${BASE_DOMAIN}${updateCheck}`,
  );
});

test('once patched, every request passes the proxy', async () => {
  phone.http.answer = () => ({ body: 'ok' });
  dangerouslyPatchCoreJsNetworkingApis();
  // The flag behind this error lasts as long as the module, so a second test that patches would
  // fail here.
  expect(() => dangerouslyPatchCoreJsNetworkingApis()).toThrow('Applying these patches more than once is unsupported!');

  const url = `https://${allowed}/track`;
  const proxied = `https://prod-driverapptcpproxy.${BASE_DOMAIN}/driverappproxy/https:/${allowed}/track`;
  const http = deviceHttp.current;
  await http.fetch(url, { method: 'POST', body: 'from text' });
  // A Request is rebuilt for the new address, so its method, headers and body each have to be
  // carried over.
  await http.fetch(new Request(url, { method: 'PUT', headers: { 'x-a': '1' }, body: 'from a request' }));
  await http.openRequest('GET', url).send();
  await http.fetch(`https://cloud.${BASE_DOMAIN}/r`);
  // The proxy lies in the backend's domain: only what is for the backend brings the driver's session.
  expect(phone.http.requests.map(({ method, url, body, credentials }) => [method, url, body, credentials])).toEqual([
    ['POST', proxied, 'from text', 'omit'],
    ['PUT', proxied, 'from a request', 'omit'],
    ['GET', proxied, '', 'omit'],
    ['GET', proxied.replace(`${allowed}/track`, `cloud.${BASE_DOMAIN}/r`), '', 'include'],
  ]);
  expect(phone.http.requests[1]?.headers.get('x-a')).toBe('1');
  // The patched fetch parses the address before it makes a promise, so a bad one throws at once
  // instead of rejecting.
  expect(() => http.fetch('no address')).toThrow();
});
