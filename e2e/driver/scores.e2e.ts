/*
 * Plays a driver's scores, event videos, leaderboard and trip log through the app's own screens.
 * Every story enters by openHome, which prepares the world before the app opens and hands back the
 * phone's driver. From there the stories tap controls by test ID, and the trip story also pulls
 * from the world what the cloud has received. Values that change after a tap are polled, because
 * counts and text lists are read at once and don't wait.
 */
import { expect } from 'vitest';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

/**
 * Months count from zero in Date.UTC, so this is 5 June 2024, 17:37 UTC.
 */
const NOW_MS = Date.UTC(2024, 5, 5, 17, 37);

/**
 * The clock and the settings are put in place before the app opens, so the sign-in already finds
 * them. With the automatic rest screen off, that screen can't cover the home page that the stories
 * tap on.
 */
async function openHome(phone: TestPhone, world: TestWorld, username: DemoDriver): Promise<DriverPhone> {
  await world.pull('beginAt', { atMs: NOW_MS });
  await world.pull('setDriverSettings', {
    driverId: demoDrivers[username],
    settings: { enabledRestModeAutoPopup: false },
  });
  const driver = await openDriverApp(phone);
  await driver.signIn(username);
  await driver.goHome();
  return driver;
}

const back = (driver: DriverPhone) => driver.control('nav-bar-left-button-content').tap();
/** The tabs beside the shown one are there too. */
const inShownTab = (driver: DriverPhone, testID: string) =>
  driver.control(testID).and(driver.page.locator(':not([inert] *)'));

worldTest('a driver reads his scores of two periods, his factors and his web page', async ({ phone, world }) => {
  const driver = await openHome(phone, world, 'tom');
  const { page } = driver;
  await driver.control('driver-home-scoreDashboard').tap();
  const timeDriven = driver.control('driverScoreDashboard-activitySummary-timeDriven');
  // parseInt keeps the leading digits, so a text like "42h 10m" would give 42. A missing text
  // becomes '' and then NaN, which fails the comparisons below instead of passing as zero.
  const hoursDriven = async () => Number.parseInt((await timeDriven.textContent()) ?? '', 10);
  const ofWeek = await hoursDriven();
  // The lower bound gives the later comparison its weight: with 0 hours in the week, any positive
  // number would count as more than double.
  expect(ofWeek).toBeGreaterThan(10);
  await driver.control('DriverScorePagePillThirtyDays').tap();
  // The figure of the week may still stand there just after the tap, hence the poll. From 11 hours
  // in the week, the longer period must show at least 23.
  await expect.poll(hoursDriven).toBeGreaterThan(2 * ofWeek);

  await page.getByRole('tab', { name: 'Fuel Efficiency' }).tap();
  // Joins the score of each factor into one string, so that a single pattern checks their number,
  // order and form. It is a function because the poll has to read the page anew on every try.
  const factors = () =>
    driver
      .control('driverScoreDashboard-ecoDriving-factorScore')
      .allTextContents()
      .then((texts) => texts.join(' '));
  // Seven texts are expected: six numbers and then a dash for a factor without a score, as in "90
  // 85 70 100 64 88 -". A tap on the card turns the same six into letters, and the dash stays.
  await expect.poll(factors).toMatch(/^(\d+ ){6}-$/);
  await inShownTab(driver, 'driverScoreDashboard-detailCard').tap();
  await expect.poll(factors).toMatch(/^([A-G] ){6}-$/);

  await page.getByRole('tab', { name: 'Safety' }).tap();
  await driver.control('driverScoreDashboard-safetyRanking-driverName').first().waitFor();
  // The score is read before the link leaves the dashboard, because the web page in the frame must
  // name the same number.
  const score = await inShownTab(driver, 'driverScoreDashboard-detailCard-scoreText').textContent();
  await driver.control('driver-score-detail-link').tap();
  await page.frameLocator('iframe[data-testid="driver-safety-webview"]').getByText(`${score} of 100`).waitFor();
  await back(driver);
  // Without a network the link must end in an alert, and after its OK the driver is still on the
  // dashboard.
  await driver.goOffline();
  await driver.control('driver-score-safety-shared-events-link').tap();
  await page.getByRole('alertdialog').getByText('OK').tap();
  await driver.pageNamed('DriverScoreDashboardPage').waitFor();
});

worldTest('a coachable event waits for its video, plays, or plays blurred', async ({ phone, world }) => {
  const driver = await openHome(phone, world, 'tom');
  const { page } = driver;
  await driver.control('driver-home-videoReview').tap();
  // nth counts from zero, so this is the second event, whose video is still pending. The first one
  // plays, and the third is the blurred one.
  await driver.control('driver-coachable-event').nth(1).tap();
  await driver.control('fleet-safety-video-pending').waitFor();
  await back(driver);
  await driver.control('driver-coachable-event').first().tap();
  // Gives one boolean for each video element on the page, true once it has played beyond half a
  // second. [true, true] therefore means two videos that both run, and [] means that no video
  // element is left.
  const times = () =>
    page
      .locator('video')
      .evaluateAll((videos: HTMLVideoElement[]) => videos.map(({ currentTime }) => currentTime > 0.5));
  await expect.poll(times).toEqual([true, true]);
  await back(driver);
  // The page must be empty of videos before the third event opens. Otherwise the last poll could
  // be met by the two videos of the first event.
  await expect.poll(times).toEqual([]);
  // The third event has blurred videos only. They come once there is a network.
  await driver.goOffline();
  await driver.control('driver-coachable-event').nth(2).tap();
  await driver.control('fleet-safety-video-offline').waitFor();
  await driver.goOnline();
  await expect.poll(times).toEqual([true, true]);
});

worldTest(
  'without the dashboard the home page has a gauge, which leads to the leaderboard',
  async ({ phone, world }) => {
    const driver = await openHome(phone, world, 'sam');
    const score = await driver.control('driver-home-safetyScore').textContent();
    await driver.control('driver-home-driver').tap();
    const ownRow = driver.control(`driver_leaderboard_page__leaderboard_row__${demoDrivers.sam}`);
    // textContent joins the parts of the row without spaces. With a score of 87 the pattern
    // accepts "#2Sam Pine87": a rank of one digit, the name, and the very score that the gauge
    // showed at home.
    expect(await ownRow.textContent()).toMatch(new RegExp(`^#\\dSam Pine${score}$`));
    // count doesn't wait for rows, but reading the driver's own row above has already waited for
    // the list.
    expect(await driver.control('driver_leaderboard_row__driver_name').count()).toBe(3);
    await driver.control('leaderboardPage_info_button').tap();
    await driver.control('DriverHomePageConnectivityModalDismiss').tap();
    await back(driver);
    await driver.home.waitFor();
  },
);

worldTest('a trip marked as work offline arrives, and a report says whether it was sent', async ({ phone, world }) => {
  const driver = await openHome(phone, world, 'jana');
  // Reads the last trip in the cloud's log, not on the phone. An empty log gives undefined, which
  // fails the toMatchObject checks.
  const readNewest = async () => (await world.pull('readTripLog', { driverId: demoDrivers.jana })).at(-1);
  await driver.control('driver-home-trips-tile').tap();
  const pending = inShownTab(driver, 'DriverTripsListDetails');
  // Waits for one row first, since count would otherwise return 0 for a list that is still
  // loading.
  await pending.first().waitFor();
  const pendingCount = await pending.count();
  await pending.first().tap();
  // naturalWidth stays 0 until the image has been loaded and decoded. The map is awaited here
  // because the phone goes offline next.
  await expect
    .poll(() =>
      driver
        .control('driver-trip-map')
        .locator('img')
        .evaluate((image: HTMLImageElement) => image.naturalWidth),
    )
    .toBeGreaterThan(0);
  await driver.goOffline();
  await driver.control('DriverTripPurposeSelectionWork').tap();
  const texts = { businessPartner: 'Frau Keller', company: 'Keller & Co.', reason: 'Pakete' };
  // The keys of texts serve twice: as the endings of the input's test IDs, and later as the fields
  // expected on the trip in the cloud.
  for (const [field, text] of Object.entries(texts)) await driver.control(`driver-trip-details-${field}`).fill(text);
  // A double click presses save twice in a row. The list must still lose just one trip, which is
  // checked here and again after the sync.
  await driver.control('driver-trip-details-page-save').dblclick();
  await expect.poll(() => pending.count()).toBe(pendingCount - 1);
  // The phone has been offline since before the choice, so the cloud must still hold the trip
  // without a purpose.
  expect(await readNewest()).toMatchObject({ tripPurpose: TripPurpose.unset });

  // The app is closed before the network returns. The change can therefore reach the cloud only if
  // the phone has kept it across the restart.
  await driver.reopen();
  await driver.goOnline();
  await world.passTimeUntil(10_000, async () =>
    expect(await readNewest()).toMatchObject({ tripPurpose: TripPurpose.work, ...texts }),
  );
  await driver.goHome();
  await driver.control('driver-home-trips-tile').tap();
  // Once the cloud has the trip, the list must neither bring it back nor drop another one.
  await expect.poll(() => pending.count()).toBe(pendingCount - 1);

  const send = async (email: string) => {
    await driver.control('nav-bar-right-button-content').tap();
    await driver.control('driver-trips-export-email-input').fill(email);
    await driver.control('DriverTripsExportPageSendLogs').tap();
  };
  // The complaint is announced before the send that causes it. The address without an @ is meant
  // to be refused.
  phone.expectComplaints('That is no e-mail address');
  await send('buero');
  await driver.page.getByText('Etwas ist schiefgelaufen').waitFor();
  await send('buero@rhine.example');
  await driver.page.getByText(/buero@rhine\.example/).waitFor();
  const reports = await world.pull('readMileageReports');
  // toEqual compares the whole list, so the refused send must have left no report. The one report
  // must end with the trip that was filled in offline, known by its reason.
  expect(reports.map(({ email, trips }) => [email, trips.at(-1)?.reason])).toEqual([['buero@rhine.example', 'Pakete']]);
});
