/*
 * Plays the phone and the identity provider against the cloud's real routes, without a network.
 * `ask` turns a method and an address into a request and flattens the answer, and the small
 * helpers below build on it. Cookies are handed from one call to the next by the tests themselves,
 * since nothing here keeps a jar. One more test compares the start page with the demo's drivers.
 */
import { readFileSync } from 'node:fs';
import { beforeEach, expect, test } from 'vitest';
import { wirePaths } from '#connection/wire_types.ts';
import { makeSsoAuthorizeUrl, SSO_CONNECTION_PREFIX } from '#driver/auth_flows/sign_in/sso_addresses.ts';
import { worldNowMs } from '../../world_clock.ts';
import { assertMayActFor, findCurrentDrivers } from '../access.ts';
import { demoDrivers, drivers } from '../demo/drivers.ts';
import { fleetDriverIds } from '../demo/fleet_drivers.ts';
import { organizations, singleSignOnFirm } from '../demo/organizations.ts';
import { resetRecords } from '../records.ts';
import { loadCloudRoutes, startCloud } from '../server.ts';
import { findSession } from '../sessions.ts';

const cloud = startCloud(await loadCloudRoutes());
beforeEach(resetRecords);

async function ask(method: string, url: string, { cookie = '', body = '' } = {}) {
  // The base serves bare paths only; a full address, like that of the identity provider, keeps its
  // own host name.
  const { hostname, pathname: path, searchParams: query } = new URL(url, 'https://cloud.korvane.example');
  // A session that has a token must be sent that one; without a session yet, some text has to
  // stand in for it.
  const headers = { cookie, 'x-csrf-token': findSession(cookie).csrfToken || 'new' };
  const readBody = async () => Buffer.from(body);
  const answer = await cloud.respond({
    method,
    hostname,
    path,
    query,
    headers,
    phone: undefined,
    readBody,
    nowMs: worldNowMs,
  });
  return {
    status: answer?.status ?? 200,
    body: String(answer?.body),
    cookie: String(answer?.headers?.['set-cookie'] ?? ''),
    location: String(answer?.headers?.location ?? ''),
  };
}

const signIn = (fleetId: string, username: string, cookie = '', password = 'roadside') =>
  ask('POST', wirePaths.driverSignIn, { cookie, body: JSON.stringify({ login_domain: fleetId, username, password }) });
/**
 * Without a username, the sign-in relies on what the identity provider said about this session.
 */
const signInByCookie = (cookie: string) => ask('POST', wirePaths.driverSignIn, { cookie, body: '{"login_domain":""}' });
const askerWith = (cookie: string) => ({ session: findSession(cookie), nowMs: worldNowMs });
const driversWith = (cookie: string) => findCurrentDrivers(askerWith(cookie)).map(({ username }) => username);

test('a session is joined by co-drivers of its fleet until they sign out, and speaks for them afterwards', async () => {
  const { cookie } = await signIn('demo', 'dana');
  await signIn('demo', 'eli', cookie);
  expect((await signIn('pine', 'sam', cookie)).status).toBe(403);
  await ask('GET', wirePaths.driverSignOut, { cookie });

  // The session is signed out, so maria doesn't join dana and eli but gets one of her own.
  expect(driversWith((await signIn('demo', 'maria', cookie)).cookie)).toEqual(['maria']);
  // The old cookie still leads to its drivers, so that what they queued can be sent, but it
  // doesn't speak for maria.
  expect(driversWith(cookie)).toEqual(['dana', 'eli']);
  expect(() => assertMayActFor(demoDrivers.maria, askerWith(cookie))).toThrow('is not signed in here');
});

test('the identity provider lets a driver in once for each password that he types', async () => {
  const authorizeUrl = makeSsoAuthorizeUrl(`${SSO_CONNECTION_PREFIX}${singleSignOnFirm}`);
  // First a wrong password, then a right one of a driver from another fleet.
  for (const body of ['username=ava&password=wrong', 'username=maria&password=roadside']) {
    expect((await ask('POST', authorizeUrl, { body })).location).toBe('');
  }
  const { location } = await ask('POST', authorizeUrl, { body: 'username=ava&password=roadside' });
  const { cookie } = await ask('GET', location);
  // The provider has vouched for ava, but she is signed in only after the phone's own request.
  expect(driversWith(cookie)).toEqual([]);
  expect(driversWith((await signInByCookie(cookie)).cookie)).toEqual(['ava']);

  // Neither the address nor the vouching works a second time, and a password typed into the app is
  // refused for this fleet.
  expect((await ask('GET', location)).cookie).toBe('');
  expect((await signInByCookie(cookie)).status).toBe(401);
  expect((await signIn('summit', 'ava')).status).toBe(403);
});

test('the start page names every driver of the demo, with his fleet id and password', () => {
  const page = readFileSync(new URL('../../../index.html', import.meta.url), 'utf8');
  // A row holds a fleet id, names parted by commas, and a password; it yields one entry for each
  // name.
  const named = [...page.matchAll(/<tr>\s*<td>(.*)<\/td>\s*<td>(.*)<\/td>\s*<td>(.*)<\/td>/g)].flatMap(
    ([, fleetId, names = '', password]) => names.split(', ').map((name) => `${fleetId} ${name} ${password}`),
  );
  const known = drivers
    .all()
    .filter(({ id }) => !fleetDriverIds.includes(id))
    .map(
      ({ organizationId, username, password }) =>
        `${organizations.get(organizationId).loginDomain} ${username} ${password}`,
    );
  // Sorted, since the order on the page doesn't matter. A name that is missing, surplus or listed
  // twice fails the test.
  expect(named.toSorted()).toEqual(known.toSorted());
});
