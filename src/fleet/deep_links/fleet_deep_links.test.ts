/*
 * Runs the fleet app's deep link handler against a started app with demo data and checks where
 * each link lands: organization, group and path. Most tests sign in first and pass a URL through
 * `open`, which starts the handler, moves the app's time on and reports what the store has
 * selected. Small helpers build the URLs, with ids in the path and query and an encoded type in
 * the `dl` parameter. The last two tests go through the listener instead, so that a starting link,
 * restarts and a script update meet.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import { CLOUD_WEB_HOST, SHORT_LINK_HOST } from '#connection/hosts/deployment_constants.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceLinks } from '#device/system/links.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetAlertsInboxAvailableFilters } from '#fleet/alerts_inbox/alert_filters_selectors.ts';
import { fleetHandleOpenDeepLinkUrl } from '#fleet/deep_links/fleet_deep_link_commands.ts';
import { fleetSelectTagIds } from '#fleet/map/search/overview_search_actions.ts';
import { selectFleetSelectedTagIds } from '#fleet/map/search/overview_search_selectors.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { canadians, couriers, haulage } from '#local/cloud/demo/organizations.ts';
import { shortLinkOf } from '#local/cloud/demo/short_links.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { vehicleShowPath } from '#navigation/path_matchers.ts';
import { selectGlobalCurrentUser } from '#organizations/current_user_selectors.ts';
import { selectGlobalSelectedOrgGroupId, selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';
import {
  encodeDeepLinkSearchParamData,
  extractURLDeepLinkDataWithDefaults,
} from '#platform/deep_links/deep_link_data.ts';
import {
  URL_MATCH_FAILED_STRING,
  WorkforceVideoDeepLinkType_Stream,
} from '#platform/deep_links/deep_link_paths_constants.ts';
import { watchIncomingLinks } from '#platform/deep_links/incoming_links_commands.ts';
import { mockCodepushRemotePackage } from '#platform/script_updates/codepush_state.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import { openVehicle } from '#test/fleet/fleet_vehicles.ts';

const van = demoVehicles.van3;
const web = `https://${CLOUD_WEB_HOST}`;
/**
 * Inside a template string the parameters turn into `dl=…` with the value escaped, so the result
 * can follow an `&` as it stands.
 */
const about = (deepLinkType: string) => new URLSearchParams({ dl: encodeDeepLinkSearchParamData({ deepLinkType }) });
/**
 * The query goes in raw, so a test can leave out the group, spoil it or add ids that contradict
 * the path. For a harsh event, the van and the 500 of this path come back in the path of the
 * review page.
 */
const incident = (type: string, query = 'groupId=40031', org = couriers) =>
  `${web}/o/${org}/alerts/incidents/v2/1/1/${van}/500?${query}&${about(`AlertConditionType_${type}`)}`;
/**
 * `event` joins two numbers with a hyphen: `77-500` has to lead to
 * `/fleet/safety/eventReview/77/500`.
 */
const safetyEvent = (event: string) =>
  `${web}/o/${couriers}/fleet/safety/event_review?groupId=40031&selectedEvent=${event}&${about('SafetyEvent')}`;
const video = (query: string) =>
  `${web}/o/${couriers}/fleet/reports/dashcam/${van}/trip/500?groupId=40031&${query}&${about('VideoRetrieval')}`;

async function open(app: FleetApp, url: string) {
  // The first page that the link leads to: a page whose event doesn't exist closes itself again.
  let path: string | undefined;
  // `??=` keeps the first path that isn't undefined, so later navigation can't overwrite it. The
  // watcher is set before the handler starts, or a quick first page could be missed.
  app.store.watch((state) => {
    path ??= selectGlobalCurrentPath(state);
  });
  // Not awaited at once: the handler may need answers that arrive only as `app.pass` moves the
  // time on, and waiting for it first could block the test.
  const handling = fleetHandleOpenDeepLinkUrl(app.store.getState, app.store.dispatch)(url);
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await handling;
  return { ...app.select(selectGlobalSelectedOrgGroupId), path };
}

test.each([
  ['an alert', incident('EngineIdle'), vehicleShowPath(van)],
  ['one battery alert', incident('BatteryVoltageBelow'), vehicleShowPath(van)],
  ['the other battery alert', incident('WidgetBatteryVoltageLow'), vehicleShowPath(van)],
  [
    'an alert whose query names other ids than its path',
    incident('EngineIdle', 'groupId=40031&orgId=1&objectId=2'),
    vehicleShowPath(van),
  ],
  ['a harsh event', incident('HarshEvent'), `/fleet/safety/eventReview/${van}/500`],
  ['a safety event', safetyEvent('77-500'), '/fleet/safety/eventReview/77/500'],
  ['a video', video('assetMs=1&eventId=9'), `/fleet/safety/videoRetrievalView/${van}/9/500`],
  ['a short link', shortLinkOf('van'), vehicleShowPath(van)],
])('%s opens its page in its organization', async (_, url, path) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  // Ines starts in haulage with group 40011, so couriers and 40031 show that the link has switched
  // both.
  expect(await open(app, url)).toEqual({ org: couriers, group: 40031, path });
  expect(app.page).not.toBe(KorvaneFleetPaths.loading);
});

test('what leads nowhere changes nothing, and only the short links’ own host is asked', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  // A short link needs the exact host: the name in a query, as the start of a longer host or
  // before an `@` doesn't count. A group has to be present, numeric and one of the link's
  // organization; 40011 belongs to haulage, while the path names couriers. A safety event needs
  // exactly two numbers, and a video both `assetMs` and a plain event id.
  const ignored = [
    'no address',
    `https://elsewhere.example/?from=${SHORT_LINK_HOST}`,
    `https://${SHORT_LINK_HOST}.elsewhere.example/l/van`,
    `https://${SHORT_LINK_HOST}@elsewhere.example/l/van`,
    `${web}/l/van`,
    shortLinkOf('unknown'),
    shortLinkOf('stranger'),
    incident('HosViolation'),
    incident('EngineIdle', ''),
    incident('EngineIdle', 'groupId=40031x'),
    incident('EngineIdle', 'groupId=40011'),
    safetyEvent('77'),
    safetyEvent('77-500-9'),
    safetyEvent('77-x'),
    video('eventId=9'),
    video('assetMs=1&eventId=../9'),
  ];
  // One app takes the links in turn, so a change left behind by one would also fail the next. The
  // second argument of `expect` names the link that failed.
  for (const url of ignored) expect(await open(app, url), url).toEqual({ org: haulage, group: 40011, path: undefined });
  // Keeps the requests for a short link path or a foreign host. `/l/van` on the web host would
  // match as well, so its absence from the result shows that it wasn't asked.
  const asked = app.phone.http.requests.map(({ url }) => url).filter((url) => /\/l\/|elsewhere/.test(url));
  expect(asked).toEqual([shortLinkOf('unknown'), shortLinkOf('stranger')]);
});

test('the link of an event in the organization at hand leaves the alerts their filters', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  const filters = app.select(selectFleetAlertsInboxAvailableFilters);
  // Without this check, two empty lists would satisfy the comparison at the end.
  expect(filters).not.toEqual([]);
  await open(app, shortLinkOf('harsh-event'));
  // Waits well beyond the five seconds of `open`, so that filters lost by something slower would
  // show too.
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(app.select(selectFleetAlertsInboxAvailableFilters)).toEqual(filters);
});

test.each([
  ['stay for an event of the same organization', shortLinkOf('harsh-event'), [demoTags.joliet]],
  ['go for an event of another', incident('HarshEvent'), []],
  ['go for a video of another', video('assetMs=1&eventId=9'), []],
])('the tags that narrow the map %s', async (_, url, tagIds) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  // The tag goes in as a string, but the selection is compared with the id as the demo data hold
  // it.
  app.dispatch(fleetSelectTagIds([String(demoTags.joliet)]));
  await open(app, url);
  expect([...app.select(selectFleetSelectedTagIds)]).toEqual(tagIds);
});

test.each([
  ['into another organization leads to the map', incident('HarshEvent'), []],
  ['into the same leads to the page before it', shortLinkOf('harsh-event'), [vehicleShowPath(demoVehicles.truck18)]],
])('the way back from a link %s', async (_, url, pagesBefore) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  await openVehicle(app, demoVehicles.truck18);
  // Begins with the truck's page, since the watcher below adds a path only when it differs from
  // the last one.
  const paths = [app.select(selectGlobalCurrentPath)];
  app.store.watch((state) => {
    const path = selectGlobalCurrentPath(state);
    if (path !== paths.at(-1)) paths.push(path);
  });
  await open(app, url);
  // Goes back until no page is left, which is the bare map.
  while (app.select(selectGlobalCurrentPath)) app.dispatch(globalPopNavigation());
  // Drops the gaps without a path, then the truck's page where it all began. For the same
  // organization, truck, review, truck leaves `[truck]` as the way back; for another, truck,
  // review leaves `[]`.
  const [, review, ...wayBack] = paths.filter(Boolean);
  expect(review).toContain('/eventReview/');
  expect(wayBack).toEqual(pagesBefore);
});

test('of two links the later one counts, also where the earlier one takes longer', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  const slow = shortLinkOf('van');
  // The first link's answer comes after about 5000 ms. The second link is sent at 1000 ms and
  // answered at about 1020 ms, so the older answer arrives last and must not win.
  app.phone.http.answer = (request) => app.line.send(request, { delayMs: request.url === slow ? 5000 : 20 });
  const receive = fleetHandleOpenDeepLinkUrl(app.store.getState, app.store.dispatch);
  // Neither call is awaited, because both links have to be under way at once.
  void receive(slow);
  await app.pass(1000);
  void receive(shortLinkOf('harsh-event'));
  await app.pass(10_000);
  expect([app.select(selectGlobalSelectedOrgId), app.select(selectGlobalCurrentPath)]).toEqual([
    haulage,
    expect.stringContaining('/eventReview/'),
  ]);
});

test('the backend lets one of the staff into an organization that isn’t hers', async () => {
  const app = await startFleetApp();
  await app.signIn('stella');
  // The same link is ignored for Ines above, so what differs here is the user who is signed in.
  expect(await open(app, shortLinkOf('stranger'))).toMatchObject({ org: canadians });
});

test('an organization of the user that doesn’t tell its groups is open to a link', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  const user = app.select(selectGlobalCurrentUser);
  // With `groups` null there is no list to hold the link's 40031 against, and the link has to open
  // all the same. The group is therefore left out of the comparison below.
  const organizations = user?.organizations?.map((org) => org && { ...org, groups: null }) ?? [];
  const result = { currentUser: user ? { ...user, organizations } : null };
  app.dispatch(globalUpdateWithSubscribedState({ query: queries.CurrentUser, result }));
  expect(await open(app, incident('EngineIdle'))).toMatchObject({ org: couriers, path: vehicleShowPath(van) });
});

test('a link that starts the app waits for its user; one for nobody is dropped', async () => {
  const app = await startFleetApp();
  await open(app, incident('EngineIdle'));
  // Signing in after the link was dropped must leave the user's own organization selected, not the
  // link's.
  await app.signIn('ines');
  expect(app.select(selectGlobalSelectedOrgId)).toBe(haulage);

  // Slows the answers so that the restart is over before the user has arrived; the check after it
  // proves that the link really comes too early.
  app.line.delayMs = 1000;
  await app.restart();
  expect(app.select(selectGlobalCurrentUser)).toBeUndefined();
  expect(await open(app, incident('EngineIdle'))).toMatchObject({ org: couriers, path: vehicleShowPath(van) });
});

test('with defaults, a link without a type is of the default one, and a wrong path is marked', () => {
  const defaults = {
    decodedSearchParamData: { deepLinkType: WorkforceVideoDeepLinkType_Stream },
    pathData: {},
    searchParamData: {},
  };
  const read = (path: string) => extractURLDeepLinkDataWithDefaults(web + path, defaults);
  expect(read('/o/1/workforce/streams/2?t=3')).toEqual({
    ...defaults.decodedSearchParamData,
    orgId: '1',
    streamId: '2',
    t: '3',
  });
  // A path that fails to match yields none of its parts: even the `1` after `/o/` is missing from
  // the result.
  expect(read('/o/1/else')).toEqual({ ...defaults.decodedSearchParamData, urlMatch: URL_MATCH_FAILED_STRING });
});

/** Hears links as the app's listener does at the start. */
function listen({ store }: FleetApp): () => void {
  // Errors are thrown on, so that a failing link fails the test. The returned function stops the
  // listening.
  return watchIncomingLinks(store, fleetHandleOpenDeepLinkUrl(store.getState, store.dispatch), (error) => {
    throw error;
  });
}

/** Each start of the app finds the link, until it is forgotten. */
function startWithLink(url: string): void {
  // Lives outside the app, so it outlasts `app.restart()` and is gone only once the app asks to
  // forget it.
  let link: string | null = url;
  // The device links are shared by the whole module, so the replacement is undone when the test
  // ends.
  const restore = deviceLinks.replace({
    ...deviceLinks.current,
    readInitialUrl: async () => link,
    forgetInitialUrl: () => {
      link = null;
    },
  });
  onTestFinished(restore);
}

test('a link that starts the app opens after the update that is found then, and not at the next start', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  startWithLink(shortLinkOf('van'));
  app.phone.offeredPackage = {
    ...mockCodepushRemotePackage,
    download: async () => ({ ...mockCodepushRemotePackage, install: async () => undefined }),
  };
  const pages: (string | undefined)[] = [];
  // Three starts: the first finds the update, the second has to open the link, and the third has
  // to find it forgotten.
  for (const isUpdated of [false, true, true]) {
    if (isUpdated) app.phone.offeredPackage = undefined;
    await app.restart();
    const stop = listen(app);
    await app.pass(10_000);
    // The first round records undefined whatever is open. The second counts only if the update has
    // restarted the phone's app exactly once.
    pages.push(app.phone.restarts === 1 && isUpdated ? app.select(selectGlobalCurrentPath) : undefined);
    // Stops this round's listener, so that it doesn't act beside the next one.
    stop();
  }
  expect(pages).toEqual([undefined, vehicleShowPath(demoVehicles.van3), undefined]);
});

test('a link that has started the app for nobody doesn’t open for the next user, whom an update restarts', async () => {
  const app = await startFleetApp();
  startWithLink(shortLinkOf('van'));
  const stopFirst = listen(app);
  // Gives the app time to take the link and drop it while nobody is signed in.
  await app.pass(10_000);
  stopFirst();
  await app.signIn('ines');
  // Stands for the restart by an update: the listener starts anew and would open the link if it
  // were still there.
  await app.restart();
  const stop = listen(app);
  await app.pass(10_000);
  expect(app.select(selectGlobalCurrentPath)).toBeUndefined();
  stop();
});
