/*
 * Walks through the activity list of the sites app with its two kinds of filters, pills and cards,
 * and from a tile into its video. The account that signs in decides which kind is shown, and every
 * test starts once the first tile has its picture. Pictures are read back for the camera, the time
 * and the person in them, so the tests judge what is seen and not only the texts. After a change
 * of filters they wait for the former list to go or poll for the new results, since the old tiles
 * may stay for a moment.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { demoCameras, getStandInCamera } from '#local/sites/stand_in_cameras.ts';
import type { TestPhone } from '../phone.ts';
import { phoneTest } from '../phone.ts';
import { SeamlessScreen } from './seamless_screen.ts';
import { waitForPicture } from './site_picture.ts';
import { openSitesApp } from './sites_phone.ts';
import { StreamScreen } from './stream_screen.ts';

const { bottlingLine } = demoCameras;

async function openActivity(phone: TestPhone, row: 'pills' | 'cards') {
  const sites = await openSitesApp(phone);
  await (row === 'pills' ? sites.signIn('ines') : sites.signInToNorthfield());
  await sites.tab('Activity').tap();
  // A locator is looked up anew at each use, so `tiles` also serves for the list that a later
  // search brings.
  const tiles = sites.page.getByTestId(/^WorkforceVideoActivityTile-/);
  await waitForPicture(stillOf(tiles.first()));
  return { sites, tiles, list: sites.control('activity-list') };
}

const stillOf = (tile: Locator) => tile.getByTestId('still').locator('img');

/** Does what begins another search, and waits until the former list has gone. */
async function searchAnew(list: Locator, change: () => Promise<void>): Promise<void> {
  // The handle is taken before the change and stays bound to the old element. A locator would find
  // the new list under the same test id and never see the old one go. An element that has been
  // removed counts as hidden too.
  const former = await list.elementHandle();
  await change();
  await former?.waitForElementState('hidden');
}

phoneTest(
  'pills filter; more is loaded; a person is opened, and the list is found as it was left',
  async ({ phone }) => {
    const { sites, tiles, list } = await openActivity(phone, 'pills');
    await searchAnew(list, () => sites.control('activity-pill-person').tap());
    await sites.control('activity-load-more').tap();
    // A scroll position can be a fraction, and the place is later compared for equality.
    const readPlace = () => list.evaluate(({ scrollTop }) => Math.round(scrollTop));
    // Counts the screens from the top of the visible part to the end. With 4200 pixels of content
    // in a list 700 high, it gives 6 at the top and 5 after scrolling by one screen.
    const countScreensBelow = () => list.evaluate((it) => (it.scrollHeight - it.scrollTop) / it.clientHeight);
    await expect.poll(countScreensBelow).toBeGreaterThan(5);
    await list.evaluate((element) => element.scrollBy(0, 1000));
    // Of forty tiles, only those near the screen are drawn, and the three that a list always keeps.
    await expect.poll(() => tiles.count()).toBeLessThan(15);

    // The point is the middle of a screen 390 wide and 844 high. It may hit a picture or a text,
    // so the search climbs to the tile around it, and gives nothing if the point lies between
    // tiles.
    const readMiddleTile = () =>
      sites.page.evaluate(
        () =>
          document.elementFromPoint(195, 400)?.closest<HTMLElement>('[data-testid^=WorkforceVideoActivityTile-]')
            ?.dataset.testid,
      );
    await expect.poll(readMiddleTile).toBeDefined();
    // Kept by its id, since its position among the drawn tiles changes as the list scrolls.
    const tileId = (await readMiddleTile()) ?? '';
    const still = await waitForPicture(stillOf(sites.control(tileId)));
    // The tap would itself scroll a half-hidden tile into view. Doing that first keeps the place
    // that is read next true until the list is left.
    await sites.control(tileId).scrollIntoViewIfNeeded();
    const place = await readPlace();
    await sites.control(tileId).tap();
    // The video has to show a person on the same camera less than a minute from the still: for a
    // still of 10:00:00, anything from just after 9:59:00 to just before 10:01:00.
    await waitForPicture(
      new StreamScreen(sites).video,
      ({ streamId, timeMs, showsPerson }) =>
        showsPerson && streamId === still.streamId && Math.abs(timeMs - still.timeMs) < MILLISECONDS_IN_MINUTE,
    );
    await sites.control('stream-back').tap();
    await expect.poll(readPlace).toBe(place);
    await waitForPicture(stillOf(sites.control(tileId)));
  },
);

phoneTest(
  'the date pill and the time alert lead to yesterday morning; an empty search is cleared',
  async ({ phone }) => {
    const { sites, tiles } = await openActivity(phone, 'pills');
    await sites.control('activity-pill-date').tap();
    await sites.pickDate(Date.now() - MILLISECONDS_IN_DAY);
    await sites.control('activity-pill-time').tap();
    for (const [button, minute] of [
      [/^From /, '0'],
      [/^To /, '15'],
    ] as const) {
      await sites.page.getByText(button).tap();
      const picker = sites.control('global-modal-date-time-picker');
      // The last of the picker's lists chooses between AM and PM. It is set each time, since the
      // picker may open in the afternoon.
      await picker.locator('select').last().selectOption('AM');
      await picker.getByLabel('Hour').selectOption('9');
      await picker.getByLabel('Minute').selectOption(minute);
      await sites.control('global-modal-date-time-picker-confirm').tap();
    }
    await sites.text('9:00 AM - 9:15 AM').waitFor();
    await sites.text('Ok').tap();
    // Worked out in the page, whose time zone decides which day the tiles name. The imported
    // constants do not exist there, hence the plain number for a day.
    const yesterday = await sites.page.evaluate(() =>
      new Date(Date.now() - 86_400_000).toLocaleDateString('en-US', { month: 'short', day: 'numeric' }),
    );
    // The first tile must come from the last minutes of the chosen quarter of an hour: 9:09:00 and
    // 9:15:59 pass, 9:08:59 does not.
    await expect.poll(() => tiles.first().textContent()).toMatch(new RegExp(`${yesterday}, 9:(09|1[0-5]):\\d\\d AM`));

    // No activity is kept for sixty days.
    await sites.control('activity-pill-date').tap();
    await sites.pickDate(Date.now() - 60 * MILLISECONDS_IN_DAY);
    await sites.text('No matching activity found').waitFor();
    await sites.text('Clear all filters').tap();
    // A picture from the last hour shows that the date was cleared along with the time.
    await waitForPicture(stillOf(tiles.first()), ({ timeMs }) => timeMs > Date.now() - MILLISECONDS_IN_HOUR);
  },
);

phoneTest(
  'cards filter by camera, person and clothing; a card that is tapped away changes nothing',
  async ({ phone }) => {
    const { sites, tiles, list } = await openActivity(phone, 'cards');
    const { name } = getStandInCamera(bottlingLine);
    const showEvents = () => searchAnew(list, () => sites.text('Show events').tap());

    await sites.control('activity-pill-motion').tap();
    await sites.control('activity-card-switch').tap();
    // A tap in the corner closes the card without "Show events", so the switch must be found off
    // again when the card is reopened.
    await sites.control('workforce-video-activity-filter-card').tap({ position: { x: 20, y: 20 } });
    await sites.control('activity-pill-motion').tap();
    expect(await sites.page.getByRole('switch').isChecked()).toBe(false);
    await sites.control('workforce-video-activity-filter-card').tap({ position: { x: 20, y: 20 } });

    await sites.control('activity-pill-cameras').tap();
    // Drops the first letter and changes the case, so the search must find a name from its middle
    // and in capitals: "Dock" would be sought as "OCK".
    await sites.page.getByPlaceholder('Search').fill(name.slice(1).toUpperCase());
    await expect.poll(() => sites.page.getByTestId(/^activity-camera-\d+$/).count()).toBe(1);
    await sites.control(`activity-camera-${bottlingLine}`).tap();
    await showEvents();
    await sites.control('activity-pill-person').tap();
    await sites.control('activity-clothing-upper-1').tap();
    // Nobody touched the switch: choosing a piece of clothing has turned it on.
    expect(await sites.page.getByRole('switch').isChecked()).toBe(true);
    // A mouse reaches the last colors with its wheel.
    await sites.control('activity-clothing-upper-1').hover();
    // The wheel turns whatever lies under the mouse, which is why the mouse was first moved over
    // the colors.
    await sites.page.mouse.wheel(0, 1000);
    await expect
      .poll(async () => (await sites.control('activity-clothing-upper-11').boundingBox())?.x)
      .toBeLessThan(350);
    await sites.control('activity-clothing-clear').tap();
    await showEvents();
    // `every` is true for an empty list, so the check below would prove nothing before a tile is
    // there.
    await tiles.first().waitFor();
    expect(await tiles.allTextContents()).toSatisfy((texts: string[]) => texts.every((text) => text.includes(name)));

    await tiles.nth(1).tap();
    await waitForPicture(new SeamlessScreen(sites).video, (seen) => seen.showsPerson && seen.streamId === bottlingLine);
  },
);
