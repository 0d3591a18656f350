/*
 * Plays stories of the Sites app on a test's phone and judges them by the pictures:
 * `waitForPicture` hands back a camera id and a time read from a still or video, so a test can
 * tell the right camera from a wrong one and a playing picture from a frozen one. The page helpers
 * do the tapping, while `world.pull` gives the numbers and records that the screen doesn't show.
 * Since `count()` doesn't wait, each such check follows a step that does.
 */
import { expect } from 'vitest';
import { foods, haulage } from '#local/cloud/demo/organizations.ts';
import { demoViews } from '#local/cloud/demo/sites.ts';
import type { StripReading } from '#local/sites/picture/picture_format.ts';
import { demoCameras, getStandInCamera } from '#local/sites/stand_in_cameras.ts';
import { phoneTest } from '../phone.ts';
import { worldTest } from '../world.ts';
import { waitForPicture } from './site_picture.ts';
import { openSitesApp } from './sites_phone.ts';
import { openStream, StreamScreen } from './stream_screen.ts';

const { loadingDock, aisleA, aisleB, workshop, bottlingLine } = demoCameras;
const isRecent = ({ timeMs }: StripReading) => Math.abs(Date.now() - timeMs) <= 10_000;

worldTest(
  'views show stills, a view plays all its tiles, and a tile opens its camera live',
  async ({ phone, world }) => {
    const sites = await openSitesApp(phone);
    await sites.signIn('ines');
    // The order matters: it is the order of the tiles and of the names in the audit entry, and
    // `names[1]` below is `aisleA`, the tile that gets tapped.
    const warehouse = [loadingDock, aisleA, aisleB, workshop];
    const tiles = sites.control(`ViewRow-${demoViews.warehouse}`).getByTestId(/^StillStrip-stream-/);
    for (const [place, id] of warehouse.entries()) {
      const still = tiles.nth(place).getByTestId('still').locator('img');
      expect((await waitForPicture(still)).streamId).toBe(id);
    }

    await sites.text('Warehouse').tap();
    for (const id of warehouse) {
      const video = sites.control(`view-tile-${id}`).locator('video');
      const first = await waitForPicture(video, ({ streamId }) => streamId === id);
      // A still keeps its time, so a later time from the same tile proves that it plays.
      await waitForPicture(video, ({ timeMs }) => timeMs > first.timeMs);
    }
    await sites.turn();
    // Turned, the phone is 844 wide, so the second tile starts at 422 if two share a row. Polled,
    // since the layout follows the new size.
    await expect.poll(async () => (await sites.control(`view-tile-${aisleA}`).boundingBox())?.x).toBe(844 / 2);
    await sites.turn();

    await sites.control(`view-tile-${aisleA}`).tap();
    const stream = new StreamScreen(sites);
    const first = await waitForPicture(stream.video, isRecent);
    expect(first.streamId).toBe(aisleA);
    await waitForPicture(stream.video, ({ timeMs }) => timeMs > first.timeMs);
    expect(await sites.page.locator('video').count()).toBe(1);

    const names = warehouse.map((id) => getStandInCamera(id).name);
    // `toEqual` takes neither a further entry nor another order: first the view with its four
    // cameras, then the one camera.
    await expect
      .poll(async () => (await world.pull('readStreamAuditEntries')).map(({ pageInfo }) => pageInfo))
      .toEqual([
        `streams on mobile in View Warehouse - All: ${names.join(', ')}`,
        `stream on mobile for Site Camera ${names[1]}`,
      ]);
  },
);

worldTest(
  'a sign-out closes the gateway’s socket, and the next user sees no camera of the first',
  async ({ phone, world }) => {
    const { sites } = await openStream(phone, loadingDock);
    // One open socket has to be seen first, or the zero after the sign-out would prove nothing.
    await expect.poll(() => world.pull('countVisionSockets')).toBe(1);
    await sites.switchOrganization(haulage, foods);
    await sites.tab('Cameras').tap();
    await sites.text(getStandInCamera(bottlingLine).name).waitFor();
    await sites.signOut();
    await expect.poll(() => world.pull('countVisionSockets')).toBe(0);

    await sites.signIn('vera');
    await sites.tab('Cameras').tap();
    // Waits for a camera of this user's list, as a list still empty would also hold no
    // `bottlingLine`.
    await sites.text(getStandInCamera(loadingDock).name).waitFor();
    expect(await sites.text(getStandInCamera(bottlingLine).name).count()).toBe(0);
  },
);

worldTest(
  'without a network a live picture gets the spinner; opened again with a network, the camera plays',
  async ({ phone }) => {
    const { sites, stream } = await openStream(phone, loadingDock);
    await stream.spinner.waitFor({ state: 'detached' });
    await sites.goOffline();
    await stream.spinner.waitFor();
    // The spinner stays, also when the player's next reports are due.
    const stalledAtMs = await stream.readTime();
    // The time above the scrubber has to run on without a picture: stalled at 5000 ms, the check
    // passes from 7001 ms.
    await expect.poll(() => stream.readTime()).toBeGreaterThan(stalledAtMs + 2000);
    expect(await stream.spinner.count()).toBe(1);

    await stream.press('back');
    await sites.goOnline();
    await sites.openCamera(loadingDock);
    await stream.waitForLive();
    await stream.spinner.waitFor({ state: 'detached' });
  },
);

phoneTest('a user without access to any site can only sign out', async ({ phone }) => {
  const sites = await openSitesApp(phone);
  // `signIn` would wait for the list of views, which this user doesn't reach.
  await sites.startSignIn('pat');
  await sites.text('No organizations').waitFor();
  await sites.control('sites-sign-out').tap();
  await sites.pageNamed('webview_signinPage').waitFor();
});
