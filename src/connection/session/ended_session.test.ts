/*
 * Checks what the fleet app does when the backend no longer accepts a session or token: a manager
 * whose session is over gets the sign-in page and later finds her organization again, while a
 * refused socket token or a passing refusal moves nobody. Each test signs in, then disturbs the
 * cookies, the HTTP answers or the sockets, lets time pass and looks at the page or the store.
 * Setting the HTTP answer back to the line's own send ends a disturbance.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { fleetGotCookie } from '#connection/session/connection_actions.ts';
import { selectGlobalGraphqlToken } from '#connection/session/connection_selectors.ts';
import { wirePaths } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { queries } from '#documents/operations.ts';
import { globalResubscribeToQuery } from '#frame/live_results/subscriptions_actions.ts';
import { foods } from '#local/cloud/demo/organizations.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

const isGraphql = (url: string) => url.includes(wirePaths.graphql);

/** Answers every request of the session with 401, as many a backend does. */
function answer401(app: FleetApp): void {
  app.phone.http.answer = (request) =>
    isGraphql(request.url) || request.url.includes(wirePaths.websocketToken)
      ? Promise.resolve({ status: 401, body: 'signed out' })
      : app.line.send(request);
  // The new answer concerns HTTP requests only; a socket that is already open would go on working.
  app.line.closeSockets();
}

// Each row is a name for the title and a function that ends the session of an app already signed
// in.
test.each([
  ['the phone has lost her cookies', () => cookieJars.current.clear('http')],
  [
    'the phone has lost them in a firm where nothing changes, and she opens a page',
    async (app: FleetApp) => {
      await app.switchTo(foods);
      await cookieJars.current.clear('http');
      app.dispatch(globalNavigate(KorvaneFleetPaths.alertsInbox));
    },
  ],
  ['the backend answers 401', async (app: FleetApp) => answer401(app)],
  [
    'GraphQL alone answers 401, while strangers get a token',
    async (app: FleetApp) => {
      await cookieJars.current.clear('http');
      // Requests for a socket token still get through, so the end of the session shows only in the
      // answers of GraphQL.
      app.phone.http.answer = (request) =>
        isGraphql(request.url) ? Promise.resolve({ status: 401, body: 'signed out' }) : app.line.send(request);
    },
  ],
])('a manager whose session has ended is asked to sign in, and goes on where she was: %s', async (_, end) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  await app.pass(15_000);
  await end(app);
  // Read after the session was ended, because one row switches to another organization while doing
  // so.
  const orgId = app.select(selectGlobalSelectedOrgId);
  await app.until(() => app.page === KorvaneFleetPaths.signinWebview, 5 * MILLISECONDS_IN_MINUTE);
  // Without this the rows that answer 401 would refuse the new sign-in as well.
  app.phone.http.answer = (request) => app.line.send(request);
  await app.pass(MILLISECONDS_IN_MINUTE);
  await app.signIn('ines');
  // The end of a session clears the token but keeps the user's id, so the same user coming back
  // doesn't count as a replacement.
  expect(app.select(selectGlobalSelectedOrgId)).toBe(orgId);
});

test('a socket whose token is refused gets a new one, and nobody notices', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  const { page } = app;
  // Taken before the sockets close, as the store will hold the renewed token later.
  const former = app.select(selectGlobalGraphqlToken);
  const renewed = 'renewed';
  const open = app.phone.sockets.onOpened;
  const urls: string[] = [];
  // Notes each address and closes the socket at once, as a backend does that refuses the token in
  // it.
  app.phone.sockets.onOpened = (socket) => {
    urls.push(socket.url);
    socket.close();
  };
  app.phone.http.answer = (request) =>
    request.url.includes(wirePaths.websocketToken)
      ? Promise.resolve({ body: JSON.stringify(renewed) })
      : app.line.send(request);
  app.line.closeSockets();
  await app.pass(MILLISECONDS_IN_MINUTE);
  // The first attempt still carries the former token, the last one "renewed". Had no socket been
  // opened, both lookups would give undefined and the test would fail.
  expect([urls[0]?.includes(String(former)), urls.at(-1)?.includes(renewed), app.page]).toEqual([true, true, page]);
  app.phone.sockets.onOpened = open;
});

test('the sign-in page stays while it asks for tokens, which strangers get too', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  answer401(app);
  await app.until(() => app.page === KorvaneFleetPaths.signinWebview, 5 * MILLISECONDS_IN_MINUTE);
  // The session has to end in the backend too; otherwise the cookie would be good again once the
  // 401 answers stop.
  endSession(lastSessionOf(app.line.id));
  app.phone.http.answer = (request) => app.line.send(request);
  const pages = new Set<string>();
  // Collects the pages at every change, so even a short jump away from the sign-in page fails the
  // test.
  app.store.watch(() => pages.add(app.page));
  // Starts the chain of CSRF token, GraphQL token and connection, as the sign-in page does.
  app.dispatch(fleetGotCookie());
  await app.pass(20_000);
  expect([...pages]).toEqual([KorvaneFleetPaths.signinWebview]);
});

// The numbers are the lengths of the refusals: one of 45 seconds, or three of 5 seconds with a
// working minute after each.
test.each([
  ['for a minute', [45_000]],
  ['for a moment, again and again', [5000, 5000, 5000]],
])('a backend that refuses everybody %s signs nobody out', async (_, refusalsMs) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  await app.pass(15_000);
  const pages = new Set([app.page]);
  app.store.watch(() => pages.add(app.page));
  for (const refusalMs of refusalsMs) {
    answer401(app);
    // Makes the app ask for the current user during the refusal, so that a short one can't pass
    // unseen.
    app.dispatch(globalResubscribeToQuery({ query: queries.CurrentUser }));
    await app.pass(refusalMs);
    app.phone.http.answer = (request) => app.line.send(request);
    await app.pass(MILLISECONDS_IN_MINUTE);
  }
  // Leaves time for a sign-out that would come late.
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  expect(pages.size).toBe(1);
});
