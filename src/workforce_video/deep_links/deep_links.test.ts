/*
 * Opens links in the running sites app and checks the page, organization, stream time and audit
 * entries that follow. Receiving a link and opening it are two steps, since the store holds a link
 * that waits in between. The helpers sign a user in, wait for the downloads and then take both
 * steps. The last tests cover a change of organization, push notifications and the choice of an
 * organization.
 */
import '#test/apps/as_sites_app.ts';
import { expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { foods, haulage } from '#local/cloud/demo/organizations.ts';
import { streamAuditEntries } from '#local/cloud/demo/sites.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoCameras, getStandInCamera } from '#local/sites/stand_in_cameras.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import { globalResetSelectedOrgId } from '#organizations/organizations_actions.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import { encodeDeepLinkSearchParamData } from '#platform/deep_links/deep_link_data.ts';
import { WorkforceVideoDeepLinkType_OldStream } from '#platform/deep_links/deep_link_paths_constants.ts';
import { globalSelectOptimalOrgCommand } from '#platform/org_switcher/organizations_commands.ts';
import { workforceVideoOnPushNotification } from '#platform/push_notifications/push_notifications_actions.ts';
import { DEFAULT_NOW_MS } from '#test/apps/screenless_app.ts';
import type { SitesApp } from '#test/apps/sites_app.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';
import { workforceVideoReceiveLink } from '#workforce_video/deep_links/links_actions.ts';
import { openWaitingLink } from '#workforce_video/deep_links/links_commands.ts';
import {
  selectWorkforceVideoDeepLinkNotFound,
  selectWorkforceVideoDeepLinkTriggered,
} from '#workforce_video/deep_links/links_selectors.ts';
import { selectWorkforceVideoCurrentStream } from '#workforce_video/routes/route_selectors.ts';
import {
  selectWorkforceVideoAllCameras,
  selectWorkforceVideoStreamsMap,
} from '#workforce_video/streams/camera_streams_selectors.ts';
import { workforceVideoSetStreamTime } from '#workforce_video/streams/streams_actions.ts';
import { LIVE_STREAM_TIME } from '#workforce_video/streams/streams_constants.ts';
import { selectWorkforceVideoSelectedStreamTime } from '#workforce_video/streams/streams_selectors.ts';
import { selectWorkforceVideoViewsWithStreams } from '#workforce_video/streams/views_selectors.ts';

const { loadingDock, bottlingLine } = demoCameras;
const { streamShow, streamSeamless, notFound } = KorvaneWorkforceVideoPaths;
/**
 * Lies a minute before the app's start, and `PAST_MS` five seconds before it. As the two differ, a
 * test can tell a time taken from the link from one that was left alone.
 */
const EARLIER_MS = DEFAULT_NOW_MS - 60_000;
const PAST_MS = DEFAULT_NOW_MS - 5000;
const dock = `https://cloud.korvane.example/o/${haulage}/workforce/streams/${loadingDock}`;
/**
 * Placed in a template string, the parameters turn into `dl=` and the encoded value, ready to
 * follow a `?` or `&`.
 */
const ofType = (deepLinkType: string) => new URLSearchParams({ dl: encodeDeepLinkSearchParamData({ deepLinkType }) });

async function signInAndOpen(name: DemoUser, url: string): Promise<SitesApp> {
  const app = await startSitesApp();
  await app.signIn(name);
  await openLink(app, url);
  return app;
}

async function openLink(app: SitesApp, url: string): Promise<void> {
  // The views have to be there before the link is. The first test looks for the current stream
  // without letting any time pass, which works only if opening the link keeps what was downloaded.
  await app.until(selectWorkforceVideoViewsWithStreams);
  // Gives the player a known time beforehand, so that a link without a usable time shows up as
  // `EARLIER_MS` unchanged.
  app.dispatch(workforceVideoSetStreamTime(EARLIER_MS));
  app.dispatch(workforceVideoReceiveLink(url));
  openWaitingLink(app.store.getState, app.store.dispatch);
}

test.each([
  [`?t=${PAST_MS}`, PAST_MS],
  [`?t=${PAST_MS}&dl=eyJk`, PAST_MS],
  [`?t=${DEFAULT_NOW_MS + 3_600_000}`, LIVE_STREAM_TIME],
  ...['', '?t=0', '?t=soon', '?t=-5', '?t=1e20', '?t=Infinity'].map((query): [string, number] => [query, EARLIER_MS]),
])('a link that ends in "%s" plays from %d, and keeps the organization’s downloads', async (query, timeMs) => {
  const app = await signInAndOpen('vera', dock + query);
  expect([app.page, app.select(selectWorkforceVideoCurrentStream)?.id]).toEqual([streamShow, loadingDock]);
  expect(app.select(selectWorkforceVideoSelectedStreamTime)).toBe(timeMs);
});

// Each `replace` changes one part of the working link. The older path with device and stream
// segments still reaches the player, while stream 0, another organization, a page outside the
// workforce paths and plain text end on the not-found page.
test.each([
  [
    `${dock.replace(/streams.*/, `device/1/stream/2/${loadingDock}`)}?${ofType(WorkforceVideoDeepLinkType_OldStream)}`,
    streamShow,
  ],
  [dock.replace(`/${loadingDock}`, '/0'), notFound],
  [dock.replace(`/${haulage}/`, `/${foods}/`), notFound],
  [`${dock.replace(/workforce.*/, 'fleet/safety/event_review')}?streamId=1&${ofType('SafetyEvent')}`, notFound],
  ['no address', notFound],
])('%s ends on %s, in the user’s own organization', async (url, page) => {
  const app = await signInAndOpen('vera', url);
  expect([app.page, app.select(selectWorkforceVideoCurrentOrgId)]).toEqual([page, haulage]);
  // The not-found state keeps the address exactly as it was received, and is unset after a link
  // that worked.
  expect(app.select(selectWorkforceVideoDeepLinkNotFound)?.url).toBe(page === notFound ? url : undefined);
});

test('a link to another organization drops the former one’s cameras, and ends on the new one’s player, audited once', async () => {
  const app = await startSitesApp();
  await app.signIn('ines');
  // Puts a page of the former organization into the history, so that the check below has something
  // that must disappear.
  app.dispatch(globalNavigate(KorvaneWorkforceVideoPaths.camerasList));
  await openLink(app, `https://cloud.korvane.example/o/${foods}/workforce/streams/${bottlingLine}`);
  expect(app.store.getState().navigator.history.keys()).not.toContain(KorvaneWorkforceVideoPaths.camerasList);
  // These two checks run before any time passes: the former cameras go at the switch itself, not
  // when the new ones arrive.
  expect(app.select(selectWorkforceVideoViewsWithStreams)).toBeUndefined();
  expect(app.select(selectWorkforceVideoAllCameras)).toEqual([]);
  // Gives the new organization's downloads time to come, which both the player and the audit entry
  // wait for.
  await app.pass(30_000);
  expect(app.page).toBe(streamSeamless);
  // `toMatchObject` ignores further fields of an entry but does compare the array's length, so a
  // second entry would fail.
  expect(streamAuditEntries.all()).toMatchObject([
    { organizationId: foods, pageInfo: `stream on mobile for Site Camera ${getStandInCamera(bottlingLine).name}` },
  ]);
});

test.each([
  [true, dock],
  [false, undefined],
])('a notification that was tapped (%s) brings its link, which waits for a sign-in', async (userInteraction, url) => {
  const app = await startSitesApp();
  app.dispatch(
    workforceVideoOnPushNotification({ message: {}, data: { link: dock }, foreground: false, userInteraction }),
  );
  await app.pass(1000);
  // Nobody is signed in, so this call must leave the link where it is. The check after it finds
  // the tapped link still waiting, and none for a notification that was not tapped.
  openWaitingLink(app.store.getState, app.store.dispatch);
  expect(app.select(selectWorkforceVideoDeepLinkTriggered)?.url).toBe(url);
});

test('while no organization is chosen the first stands in, and its cameras go when the largest is picked', async () => {
  const app = await startSitesApp();
  await app.signIn('paul');
  app.dispatch(globalResetSelectedOrgId());
  // Serves first as the condition to wait for and then as a selector for the final check.
  const showsBottlingLine = (state: RootState) => selectWorkforceVideoStreamsMap(state).has(bottlingLine);
  await app.until(showsBottlingLine);
  // No time passes between this and the check, so the bottling line has to go with the switch to
  // the other organization and not with a later download.
  await globalSelectOptimalOrgCommand(app.store.getState, app.store.dispatch);
  expect([app.select(selectWorkforceVideoCurrentOrgId), app.select(showsBottlingLine)]).toEqual([haulage, false]);
});
