/*
 * Plays a driver's day with dispatched routes on the phone: opening them, arriving and departing,
 * filing documents, and starting or taking a route. A test sets the world's clock first and then
 * signs in, since the demo routes are judged against that time. Events come from the driver's
 * taps, from the world, or from a dispatcher's desk on a second phone. The results are checked on
 * the phone, on the desk and in the world's records.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { demoRoutes, demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import type { TestPhone } from '../phone.ts';
import { worldTest } from '../world.ts';
import {
  alertOf,
  DISPATCH_NOW_MS,
  openDesk,
  putInFront,
  signInAndGoHome,
  textOn,
  waitForDownload,
} from './dispatch_steps.ts';
import type { DriverPhone } from './driver_phone.ts';
import { Paperwork } from './paperwork.ts';

const rosa = { driverId: demoDrivers.rosa };

/**
 * The clock must be set before this call. It ends once the calendar page shows, though the routes
 * may still be loading, so callers wait for the card they need.
 */
async function openCalendar(phone: TestPhone, username: DemoDriver): Promise<DriverPhone> {
  const driver = await signInAndGoHome(phone, username);
  await driver.control('driver-home-tile-routes').tap();
  await driver.pageNamed('DriverDispatchRoutesListCalendarPage').waitFor();
  return driver;
}

/** The element on the day that shows. The other days lie beside it. */
function ofShownDay({ page }: DriverPhone, testID: string): Locator {
  // A neighbouring day sits inside an inert element yet may count as visible, so both conditions
  // are needed to get a single match.
  return page.locator(`[data-testid="${testID}"]:not([inert] *)`).filter({ visible: true });
}

/**
 * Needs the route's details page to be open. Waiting until it is hidden keeps the next step from
 * finding a control on the page that is being left.
 */
async function openStop(driver: DriverPhone, dispatchJobId: number): Promise<void> {
  await driver.control(`driver-route-stop-${dispatchJobId}`).tap();
  await driver.pageNamed('DriverDispatchRouteDetailsPage').waitFor({ state: 'hidden' });
}

/**
 * The picker's hours run from 0 to 11: 13 becomes 1, and 12 becomes 0. The half of the day isn't
 * chosen here and stays as the picker has it, so use this for times in the half already shown.
 */
async function pickTime({ page }: DriverPhone, hour: number, minute: number): Promise<void> {
  await page.getByLabel('Hour').selectOption(String(hour % 12));
  await page.getByLabel('Minute').selectOption(String(minute));
  await page.getByTestId('global-modal-date-time-picker-confirm').click();
}

/** Fills in and submits the open form of a fuel receipt. */
async function fileFuelReceipt(driver: DriverPhone): Promise<void> {
  // The first field must be open already, so callers use openField(0) before this.
  const paperwork = new Paperwork(driver);
  await driver.control('driver-document-input').fill('Toll Road Fuel');
  await paperwork.next('Amount paid');
  await driver.control('driver-document-input').fill('310.5');
  await paperwork.toSummary();
  await paperwork.submit();
}

worldTest('the tile leads through the calendar and a route to a stop', async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
  const driver = await openCalendar(phone, 'rosa');
  // Accepts 20 to 29 minutes, so the time that the sign-in takes doesn't matter.
  await ofShownDay(driver, `driver-routes-item-${demoRoutes.live}`)
    .getByText(/^ETA .* EDT \(2\dm away\)$/)
    .waitFor();
  await driver.control('driver-calendar-day-1').tap();
  await ofShownDay(driver, `driver-routes-item-${demoRoutes.yesterday}`)
    .getByText('3/4 completed • 1 skipped • 45m late')
    .waitFor();
  const leftEdge = async () =>
    (await ofShownDay(driver, `driver-routes-item-${demoRoutes.yesterday}`).boundingBox())?.x;
  // Yesterday lies to the left, so its card has a negative edge while it slides in. The next day
  // is tapped only after the edge has come into view.
  await expect.poll(leftEdge).toBeGreaterThan(0);
  await driver.control('driver-calendar-day-2').tap();
  await ofShownDay(driver, `driver-routes-open-${demoRoutes.live}`).tap();
  await textOn(driver, 'Trailer: Reefer 7').waitFor();
  await openStop(driver, demoStops.southBend);
  await driver.control('driver-document-status').getByText('Required').waitFor();
});

worldTest(
  'without a network a driver arrives at a picked time, files a document and departs; the desk shows each once',
  async ({ phone, otherPhone, world }) => {
    await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
    const driver = await openCalendar(phone, 'rosa');
    await ofShownDay(driver, `driver-routes-open-${demoRoutes.live}`).tap();
    await openStop(driver, demoStops.southBend);

    await driver.control('driver-stop-manualEvent').tap();
    await driver.control('driver-manualEvent-time').tap();
    // The app measures the clock anew each minute, and may find that it is not yet as late as the picker's present.
    await world.passTime(MILLISECONDS_IN_MINUTE);
    // 13:55 lies ahead of the world's clock, which stands a few minutes after one, so the picker
    // is expected to fall back to the present.
    await pickTime(driver, 13, 55);
    // The picker stops at the present.
    await driver
      .control('driver-manualEvent-time')
      .getByText(/1:0\d PM/)
      .waitFor();
    await driver.control('driver-manualEvent-time').tap();
    await pickTime(driver, 12, 40);
    await driver.control('driver-manualEvent-time').getByText('12:40 PM').waitFor();
    // The stop's estimate changes while the form is open. The time already picked must survive
    // this, as the desk's 12:40 shows at the end.
    await world.pull('changeEta', { dispatchJobId: demoStops.southBend, inMinutes: 50 });
    // From here until the network returns, the arrival, the document and the departure exist on
    // the phone alone.
    await driver.goOffline();
    await driver.control('driver-manualEvent-submit').tap();
    await driver.control('driver-stop-times').getByText('Arrived at').waitFor();

    await driver.control('driver-stop-newDocument').tap();
    await driver.control('driver-document-template').getByText('Fuel receipt').tap();
    await new Paperwork(driver).openField(0);
    await fileFuelReceipt(driver);
    await textOn(driver, 'Fuel receipt').first().waitFor();
    await driver.control('driver-stop-manualEvent').getByText('Manually depart').tap();
    await driver.control('driver-manualEvent-submit').tap();
    await driver.control('driver-stop-times').getByText('Departed at').waitFor();

    // The restart happens while still offline, so the three entries must have been stored and not
    // merely held in memory.
    await driver.reopen();
    await driver.goHome();
    await driver.control('driver-home-tile-routes').tap();
    const card = ofShownDay(driver, `driver-routes-item-${demoRoutes.live}`);
    await card.getByText('3/6 completed').waitFor();
    await driver.goOnline();
    await waitForDownload(world, card.getByText('Maple Coachworks'));

    const desk = await openDesk(otherPhone, 'routes', 'rosa');
    const events = desk.getByRole('article', { name: 'Toll Road east' }).getByRole('listitem');
    // Waits for the second entry before the whole list is read. The exact comparison then shows
    // that neither event was sent twice, and that the arrival kept its picked time while the
    // departure has the present one.
    await events.nth(1).waitFor();
    expect(await events.allTextContents()).toEqual([
      expect.stringMatching(/12:40.PM: Arrival by hand at Northfield Foods$/),
      expect.stringMatching(/1:0\d.PM: Departure by hand from Northfield Foods$/),
    ]);
    // Counts the documents of this stop alone, as the driver may have others.
    const filed = async () =>
      (await world.pull('readDocuments', rosa)).filter(({ dispatchJobId }) => dispatchJobId === demoStops.southBend);
    await expect.poll(filed).toHaveLength(2);
  },
);

worldTest(
  'an arriving truck raises a notification in the background, and an alert with the stop’s tasks in front',
  async ({ phone, otherPhone, world }) => {
    await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
    const driver = await openCalendar(phone, 'rosa');
    await ofShownDay(driver, `driver-routes-item-${demoRoutes.live}`).waitFor();
    const alert = alertOf(driver);

    // With the app in the background, the arrival has to come as a notification in the tray around
    // the phone.
    await putInFront(driver, false);
    await world.pull('enterStop', { dispatchJobId: demoStops.southBend });
    const notification = phone.page.getByRole('log', { name: 'Notifications' }).getByText('Arrival at stop 3 detected');
    await waitForDownload(world, notification);
    await notification.tap();
    await putInFront(driver, true);
    await driver.control('driver-stop-manualEvent').getByText('Manually depart').waitFor();
    // The stop already offers a departure, so the arrival is known, and no alert may repeat what
    // the notification said.
    expect(await alert.count()).toBe(0);

    const desk = await openDesk(otherPhone, 'routes', 'rosa');
    // Now the app is in front. Leaving the one stop and entering the next must raise the alert
    // inside the app.
    await desk.getByRole('button', { name: 'Leave Northfield Foods' }).click();
    await desk.getByRole('button', { name: 'Enter Maple Coachworks' }).click();
    await waitForDownload(world, alert.getByText('3 tasks'));
    await driver.control('driver-stopArrival-tasks').getByText('Enter shipping IDs').tap();
    // Both steps use the same button to finish. Waiting for each step to show and then to vanish
    // keeps the second tap from landing on the first step.
    for (const step of ['driver-assignments-add-shipping-id', 'driver-assignments-add-trailer']) {
      await driver.control(step).waitFor();
      await driver.control('driver-assignments-done').tap();
      await driver.control(step).waitFor({ state: 'hidden' });
    }
    await new Paperwork(driver).openField(0);
    await fileFuelReceipt(driver);
    await driver.pageNamed('DriverDispatchJobDetailsPage').getByText('Maple Coachworks').waitFor();
    expect(await alert.count()).toBe(0);
  },
);

worldTest('an arrival out of order is once declined, and once confirmed', async ({ phone, otherPhone, world }) => {
  await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
  // Stop 3 is finished before the app opens. Entering the depot then passes over stops 4 and 5,
  // which makes it stop 6 and the arrival out of order.
  await world.pull('enterStop', { dispatchJobId: demoStops.southBend });
  await world.pull('leaveStop', { dispatchJobId: demoStops.southBend });
  const driver = await openCalendar(phone, 'rosa');
  await ofShownDay(driver, `driver-routes-item-${demoRoutes.live}`).waitFor();
  const alert = alertOf(driver);
  const desk = await openDesk(otherPhone, 'routes', 'rosa');

  await desk.getByRole('button', { name: 'Enter Glass City Depot' }).click();
  await waitForDownload(world, alert.getByText('Stops 4-5 have been skipped'));
  await alert.getByText('Decline arrival').tap();
  await alert.getByText('Stop will not be marked as arrived.').waitFor();
  // The refusal must also reach the dispatcher, not just close the alert.
  await desk.getByText('Arrival declined at Glass City Depot').waitFor();
  await alert.getByText('Go to Route Details').tap();
  await driver.pageNamed('DriverDispatchRouteDetailsPage').waitFor();

  await desk.getByRole('button', { name: 'Enter Glass City Depot' }).click();
  await waitForDownload(world, alert.getByText('Confirm arrival'));
  // The question has to stay open for two minutes, as the next tap is made in the same alert.
  await world.passTime(2 * MILLISECONDS_IN_MINUTE);
  await alert.getByText('Add comment').tap();
  await driver.control('confirmArrival-option-hadToReroute').tap();
  await driver.control('driver-confirmArrival-comment').fill('US 30 is closed');
  await driver.control('driver-confirmArrival-submit').tap();
  await desk.getByText('confirmed at Glass City Depot').waitFor();
  // The depot is the last of the six stops, so confirming the arrival there leaves nothing to
  // drive to.
  await waitForDownload(world, textOn(driver, 'No remaining stops'));
  expect(await alert.count()).toBe(0);
});

worldTest(
  'two phones take the same route, and one is told so; offline the list says why it is empty',
  async ({ phone, otherPhone, world }) => {
    await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
    // Both phones sign in side by side, as different drivers in the same world.
    const [driver, other] = await Promise.all([openCalendar(phone, 'rosa'), openCalendar(otherPhone, 'maria')]);
    const alert = alertOf(driver);
    // The fourth of the unassigned routes, which the alert below calls Gary express.
    const route = `driver-unassignedRoute-${demoRoutes.firstUnassigned + 3}`;

    await ofShownDay(other, 'driver-calendar-addRoute').tap();
    await other.control(route).waitFor();
    await ofShownDay(driver, `driver-routes-item-${demoRoutes.live}`).waitFor();
    await driver.control('nav-bar-right-button-content').getByText('Add route').tap();
    // Capitals and the order of the words must not matter to the search. The first unassigned
    // route vanishing shows that the list has been filtered.
    await driver.control('driver-unassignedRoutes-search').fill('EXPRESS gary');
    await driver.control(`driver-unassignedRoute-${demoRoutes.firstUnassigned}`).waitFor({ state: 'hidden' });
    await other.control(route).tap();
    await alertOf(other).getByText('Select route', { exact: true }).tap();
    // The other driver's choice must have gone through before this one taps the same route, or it
    // would be open who comes first.
    await other.pageNamed('DriverDispatchRoutesListUnassignedPage').waitFor({ state: 'hidden' });
    await driver.control(route).tap();
    await alert.getByText('Select route', { exact: true }).tap();
    await alert.getByText('Gary express was just selected by another driver.').waitFor();
    await alert.getByText('Select different route').tap();

    const taken = ofShownDay(other, `driver-routes-item-${demoRoutes.firstUnassigned + 3}`);
    await waitForDownload(world, taken.getByText('Up next'));
    await other.goOffline();
    await other.control('nav-bar-right-button-content').getByText('Add route').tap();
    const excuse = textOn(other, "you're not able to search for routes while offline");
    await world.passTimeUntil(30 * MILLISECONDS_IN_SECOND, async () => expect(await excuse.count()).toBe(1));
  },
);

worldTest('a route is started too early, then in time while another is live', async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
  const driver = await openCalendar(phone, 'rosa');
  const alert = alertOf(driver);
  const start = ofShownDay(driver, `driver-routes-start-${demoRoutes.evening}`);
  await start.tap();
  await alert.getByText('It is too early to start Aurora shuttle').waitFor();
  await alert.getByText('OK').tap();
  // From shortly after one, six and a quarter hours lead to about a quarter past seven, when the
  // evening route may be started.
  await world.passTime(6.25 * MILLISECONDS_IN_HOUR);
  await start.tap();
  await alert.getByText('Stops 3-6 of your current route will be marked as skipped.').waitFor();
  await alert.getByText('Start New Route').tap();
  // Stops 3 to 6 were still open on the live route, which makes four skipped.
  await ofShownDay(driver, `driver-routes-item-${demoRoutes.live}`).getByText('4 skipped').waitFor();
  // Flattens the histories into pairs of route and event. The exact list shows that the live route
  // was ended, that the evening one was started, and that the refused first attempt left no trace.
  const heard = async () =>
    (await world.pull('readRoutes', rosa)).flatMap(({ id, history }) => history.map(({ kind }) => [id, kind]));
  await expect.poll(heard).toEqual([
    [demoRoutes.live, 'driverRouteEnd'],
    [demoRoutes.evening, 'driverRouteStart'],
  ]);
});

worldTest('a firm without the calendar has a list, in the driver’s language', async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
  // Set before the sign-in, so that the app has the language from its first page on.
  await world.pull('setDriverSettings', { driverId: demoDrivers.sam, settings: { languageOverride: 'de-de' } });
  const driver = await signInAndGoHome(phone, 'sam');
  await driver.control('driver-home-tile-routes').tap();
  await ofShownDay(driver, `driver-routes-view-${demoRoutes.pineToday}`).waitFor();
  // Tabs count from 0, so this is the second one, which holds tomorrow's route.
  await driver.control('global-tab-view-tab-bar-tab-1').tap();
  await ofShownDay(driver, `driver-routes-view-${demoRoutes.pineTomorrow}`).tap();
  await driver.control('driver-route-stop-0').getByText('Pine yard').waitFor();
  // A stop's ID here is the route's ID times 100 plus its number, so the first stop of a route 7
  // would be 701. The yard above is listed under 0 instead.
  await openStop(driver, demoRoutes.pineTomorrow * 100 + 1);
  await textOn(driver, '900 NW Lamonta Rd').waitFor();
});
