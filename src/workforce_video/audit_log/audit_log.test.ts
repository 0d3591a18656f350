/*
 * Runs the sites app against the demo cloud and checks which audit entries arrive after a series
 * of navigations. Each case is a list of steps: the actions of one step are dispatched back to
 * back, and five seconds pass after each step. The grouping therefore decides whether downloads
 * can come in between two actions.
 */
import '#test/apps/as_sites_app.ts';
import { expect, test } from 'vitest';
import { globalReset } from '#core/store/global_actions.ts';
import { demoViews, streamAuditEntries } from '#local/cloud/demo/sites.ts';
import { demoCameras, getStandInCamera } from '#local/sites/stand_in_cameras.ts';
import {
  navigateToWorkforceVideoCamerasListPage,
  navigateToWorkforceVideoStreamPage,
  navigateToWorkforceVideoViewPage,
} from '#navigation/navigate_to_workforce_video_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';

const { loadingDock, frontGate } = demoCameras;
const openDock = () => navigateToWorkforceVideoStreamPage({ streamId: loadingDock });
const openEntrance = () => navigateToWorkforceVideoViewPage({ viewUuid: demoViews.entrance });
const dockEntry = `stream on mobile for Site Camera ${getStandInCamera(loadingDock).name}`;
/**
 * The text ends after one name, so the case also relies on the entrance view having the front gate
 * as its only camera.
 */
const entranceEntry = `streams on mobile in View Entrance - All: ${getStandInCamera(frontGate).name}`;
/** Drops the downloads, which then come again. */
const forget = globalReset;

test.each([
  ['each navigation is an entry', [[openDock], [openDock]], [dockEntry, dockEntry]],
  ['going back is none', [[openEntrance], [openDock], [globalPopNavigation]], [entranceEntry, dockEntry]],
  ['a stream waits for its camera, and is entered once', [[forget, openDock], [forget]], [dockEntry]],
  ['a view waits for its cameras', [[forget, openEntrance]], [entranceEntry]],
  ['a page that is left while it is blank has none', [[forget, openDock, globalPopNavigation]], []],
  [
    'unless the user comes back to it',
    [[forget, openDock, navigateToWorkforceVideoCamerasListPage], [globalPopNavigation]],
    [dockEntry],
  ],
])('%s', async (_, steps, entries) => {
  const app = await startSitesApp();
  await app.signIn('ines');
  for (const step of steps) {
    // No time passes inside this loop. In `[forget, openDock, globalPopNavigation]` the page is
    // thus left before its cameras can come again.
    for (const makeAction of step) app.dispatch(makeAction());
    await app.pass(5000);
  }
  // The whole list is compared, so a repeated entry or a wrong order fails just as a missing one
  // does.
  expect(streamAuditEntries.all().map(({ pageInfo }) => pageInfo)).toEqual(entries);
});
