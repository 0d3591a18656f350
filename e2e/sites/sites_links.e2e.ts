/*
 * Opens streams by address instead of through the menus, with the app closed, signed out or
 * already running. The first test carries a copied link from one phone to another, whose user last
 * worked in a different organization, and counts the audit entries that result. The second feeds
 * one phone a row of links, from a good one to a garbled one, so each check has to tell its own
 * page from the one before.
 */
import { expect } from 'vitest';
import { foods, haulage } from '#local/cloud/demo/organizations.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import { demoCameras, getStandInCamera } from '#local/sites/stand_in_cameras.ts';
import type { TestPhone } from '../phone.ts';
import { phoneTest } from '../phone.ts';
import { worldTest } from '../world.ts';
import { waitForPicture } from './site_picture.ts';
import type { SitesPhone } from './sites_phone.ts';
import { openSitesApp, openSitesAppBy } from './sites_phone.ts';
import { openStream, StreamScreen } from './stream_screen.ts';

const { loadingDock, bottlingLine } = demoCameras;

/** Paul works in Northfield Foods, and closes the app. */
async function leaveInNorthfield(phone: TestPhone): Promise<SitesPhone> {
  // The returned object is used again after the restart, to drive the app that the link opens on
  // the same phone.
  const sites = await openSitesApp(phone);
  await sites.signInToNorthfield();
  await phone.close();
  return sites;
}

worldTest(
  'a copied link starts a colleague’s app in the other organization, at that moment, with one audit entry',
  async ({ phone, otherPhone, world }) => {
    // The two phones don't depend on each other yet, so they are prepared side by side.
    const [colleague, { sites, stream }] = await Promise.all([
      leaveInNorthfield(otherPhone),
      openStream(phone, loadingDock),
    ]);
    await stream.press('pause');
    await sites.drag(stream.scrubber, { x: 100 });
    const sharedMs = await stream.readTime();
    await sites.lift();
    // The video has to stand at the chosen time before the link is made, since the link carries
    // the moment.
    await stream.waitForTime(sharedMs);
    await stream.press('share');
    const link = await sites.copyLink();
    await sites.text('Link copied!').waitFor();
    await phone.close();

    await openSitesAppBy(otherPhone, link);
    const shared = new StreamScreen(colleague);
    const picture = await waitForPicture(shared.video);
    expect(picture.streamId).toBe(loadingDock);
    // The video plays from the shared moment while the test waits for it, so up to 10 s later is
    // fine, but an earlier picture is not.
    expect(picture.timeMs - sharedMs).toSatisfy((playedMs: number) => playedMs >= 0 && playedMs < 10_000);
    await shared.press('back');
    await colleague.text('Warehouse').waitFor();

    // Viewing on the first phone may leave entries too, so only Paul's are kept. The match also
    // compares the length of the list, so a second entry of his would fail it.
    const readEntries = async () =>
      (await world.pull('readStreamAuditEntries')).filter(({ userId }) => userId === demoUsers.paul);
    await expect
      .poll(readEntries)
      .toMatchObject([
        { organizationId: haulage, pageInfo: `stream on mobile for Site Camera ${getStandInCamera(loadingDock).name}` },
      ]);
  },
);

phoneTest('a link waits for the sign-in; a foreign and a garbled one end on "Page not found"', async ({ phone }) => {
  const linkTo = (orgId: number, streamId: number) =>
    `https://cloud.korvane.example/o/${orgId}/workforce/streams/${streamId}`;
  const sites = await openSitesAppBy(phone, linkTo(haulage, loadingDock));
  await sites.startSignIn('vera');
  // The link names no time, so the stream opens live once the sign-in is done.
  expect((await new StreamScreen(sites).waitForLive()).streamId).toBe(loadingDock);

  // The bottling line is a camera of Northfield, so under the other organization's address it
  // can't be found.
  await sites.openLink(linkTo(haulage, bottlingLine));
  await sites.text('(Camera Missing)').waitFor();
  await sites.control('stream-back').tap();
  await sites.text('(Camera Missing)').waitFor({ state: 'detached' });

  // A locator looks at the page afresh on each count(), so the same one gives 1 for the foreign
  // link and 0 for the garbled one.
  const hint = sites.text('Please ensure you have access to this organization.');
  await sites.openLink(linkTo(foods, bottlingLine));
  await sites.text('Page not found').waitFor();
  await sites.text(linkTo(foods, bottlingLine)).waitFor();
  expect(await hint.count()).toBe(1);

  // "%%" is no valid percent encoding, so this address can't be decoded. The test waits for the
  // address itself, because "Page not found" may still stand there from the link before.
  await sites.openLink('korvane:/o/40%%/work');
  await sites.text('korvane:/o/40%%/work').waitFor();
  expect(await hint.count()).toBe(0);
  // The app must still be usable after a link that it couldn't read.
  await sites.tab('Views').tap();
  await sites.text('Warehouse').waitFor();
});
