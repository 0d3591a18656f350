/** A driver's work on the days of his log, and what the cloud holds afterwards. */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { RangeEdge } from '#driver/hos/log_chart/range_dragging.ts';
import { CanadaCycleTwo } from '#hos_rules/cycle_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { ExemptionTypeAdverseWeather } from '#hos_rules/exemption_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

/** A Monday, at one in the afternoon in Chicago. */
const NOW_MS = Date.UTC(2024, 5, 3, 18);
/**
 * Weekday and time in the driver's zone, whatever the zone of the machine: NOW_MS gives "Mon
 * 13:00".
 */
const clock = (ms: number) => formatDateTime(ms, 'ddd HH:mm', 'America/Chicago');

/**
 * Sets the world's time before the app opens, so that the sign-in and the log already belong to
 * that Monday. Ends on the hours page, from which each test goes on.
 */
async function openHours(phone: TestPhone, world: TestWorld, username: DemoDriver): Promise<DriverPhone> {
  await world.pull('beginAt', { atMs: NOW_MS });
  const driver = await openDriverApp(phone);
  await driver.signIn(username);
  await driver.goHome();
  await driver.control('driver-home-tile-hos').tap();
  return driver;
}

/**
 * Gives back a polling expectation, not a text: it needs a matcher and an `await`, and reads the
 * control again until the matcher is content. The texts of nested elements come joined without
 * spaces.
 */
const read = (control: Locator) => expect.poll(() => control.textContent());

/** Finds the bar by its title: while a page slides, two bars show. */
function pressInBar(driver: DriverPhone, title: string, side: 'left' | 'right'): Promise<void> {
  return driver.control('global-navbar').filter({ hasText: title }).getByTestId(`nav-bar-${side}-button-content`).tap();
}

/**
 * Presses a control further down in a list. The list draws only the rows near the screen, and rows that are still on
 * their way push the others further down.
 */
async function pressFurtherDown(driver: DriverPhone, testID: string): Promise<void> {
  const control = driver.control(testID);
  const list = driver.control('driver-hos-daily-log-list');
  await expect
    .poll(async () => {
      // `count` doesn't wait, so a row that isn't drawn yet leads straight to the scrolling below.
      if ((await control.count()) > 0) {
        // A tap that finds no steady target within two seconds becomes a plain answer instead of
        // an error, and the poll tries again.
        const press = control.tap({ timeout: 2000 });
        return press.then(
          () => 'pressed',
          () => 'moved away',
        );
      }
      // Goes down only, so the control must not lie above the place where the list stands at the
      // start.
      await list.evaluate((element) => element.scrollBy(0, 300));
      return 'not there yet';
    })
    .toBe('pressed');
}

/**
 * The options are chosen by the text they show, so hour and minute have to be written as in the
 * picker, such as "9" and "30".
 */
async function pickTime(driver: DriverPhone, rowTestID: string, hour: string, minute: string, half: 'AM' | 'PM') {
  await driver.control(rowTestID).tap();
  await driver.page.getByLabel('Hour', { exact: true }).selectOption({ label: hour });
  await driver.page.getByLabel('Minute').selectOption({ label: minute });
  await driver.page.getByLabel('AM or PM').selectOption({ label: half });
  await driver.control('global-modal-date-time-picker-confirm').tap();
}

/**
 * `fill` replaces whatever the field held before.
 */
async function enterText(driver: DriverPhone, rowTestID: string, text: string) {
  await driver.control(rowTestID).tap();
  await driver.control('globalInputTextPage-text-input').fill(text);
  await driver.control('globalInputTextPage-confirm-button').tap();
}

/** Takes a handle of the chart and moves it by this many hours of the grid. */
async function dragHandle(driver: DriverPhone, edge: RangeEdge, hours: number, pointer: 'finger' | 'mouse') {
  const handle = driver.control(`driver-hos-chart-handle-${edge}`);
  // A trial tap presses nothing. It waits until the handle is visible, at rest and not covered,
  // whereas boundingBox would measure it in the middle of a movement.
  await handle.tap({ trial: true });
  const [box, chart] = [await handle.boundingBox(), await driver.control('driver-hos-chart').boundingBox()];
  if (!box || !chart) throw new Error('The chart is not on the screen');
  const from = { x: box.x + box.width / 2, y: box.y + box.height - 20 };
  // Three points on one level, at a quarter, a half and the whole of the way, so that the app sees
  // a drag and not a single jump. On a chart 370 pixels wide an hour is 370 * 1.25 / 37 = 12.5
  // pixels, so two hours end 25 pixels to the right, by way of 6.25 and 12.5. Negative hours go
  // left.
  const way = [0.25, 0.5, 1].map((part) => ({ ...from, x: from.x + (part * hours * chart.width * 1.25) / 37 }));
  if (pointer === 'mouse') {
    const { mouse } = driver.page;
    await mouse.move(from.x, from.y);
    await mouse.down();
    for (const { x, y } of way) await mouse.move(x, y);
    await mouse.up();
    return;
  }
  // Playwright's own touchscreen can only tap, so the finger's moves go through the browser's
  // debugging protocol. Each is awaited, which keeps them in order.
  const session = await driver.page.context().newCDPSession(driver.page);
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
  for (const point of way) await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [point] });
  // The protocol wants an empty list of points when the last finger is lifted.
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

worldTest(
  'a driver edits a stretch by dragging, and is warned that recorded driving stays',
  async ({ phone, world }) => {
    const driver = await openHours(phone, world, 'tom');
    // Asks the cloud anew at each call, so the polls below see changes as they arrive.
    const inCloud = () => world.pull('readHours', { driverId: demoDrivers.tom });
    // Three days before NOW_MS is Friday at 13:00, so only the latest Saturday passes, and none
    // from earlier weeks in the log.
    const saturday = async () =>
      (await inCloud()).hosLogs.filter(
        ({ logAtMs }) => logAtMs > NOW_MS - 3 * MILLISECONDS_IN_DAY && clock(logAtMs).startsWith('Sat'),
      );
    const drives = async () =>
      (await saturday()).filter(({ dutyStatus }) => dutyStatus === DRIVING_ID).map(({ logAtMs }) => logAtMs);
    // Has to be read before the edit, as the measure for the last check.
    const recordedDrives = await drives();

    // The rows count back from today: 0 is Monday, 1 Sunday and 2 Saturday.
    await driver.control('driver-hos-chart-row-2').tap();
    // Gives null when the button lies outside such a row, and the check then fails.
    const restBesideEdit = await driver.control('hosLogRow_2_edit_button').evaluate((edit) => {
      const row = edit.closest('[data-testid="hosLogRow_2"]');
      return row && row.getBoundingClientRect().right - edit.getBoundingClientRect().right;
    });
    // The line under the row ends there too.
    expect(restBesideEdit).toBe(24);
    await pressInBar(driver, 'Daily Log', 'right');
    // The stretch begins as the whole day. The start goes from midnight to 0 + 2 = 2:00, and the
    // end from 24:00 to 24 - 19 = 5:00. One handle is moved by finger and the other by mouse, so
    // both kinds of input are covered.
    await dragHandle(driver, 'startMs', 2, 'finger');
    await read(driver.control('driver-hos-graph-edit-start-time-row')).toContain('2:00 AM');
    await dragHandle(driver, 'endMs', -19, 'mouse');
    await read(driver.control('driver-hos-graph-edit-end-time-row')).toContain('5:00 AM');
    await driver.control('hosDutyStatusEmblem_statusSB_button').tap();

    // The alert lists the recorded drives that stay, and the first of Saturday's must be among
    // them, in the driver's own time.
    await driver.control('driver-hos-graph-edit-conflict-row').tap();
    await read(driver.control('globalBigButtonAlert_subtitle_label')).toContain(
      `• ${formatDateTime(recordedDrives[0] ?? 0, 'LT', 'America/Chicago')}`,
    );
    await driver.control('globalBigButtonAlert_0_button').tap();
    await enterText(driver, 'driver-hos-graph-edit-remark-row', 'Slept in the cab');
    await driver.control('driver-hos-graph-edit-save-button').tap();
    // Saving asks first: the edit goes through only once this warning is confirmed.
    await read(driver.control('globalBaseAlert_title_label')).toBe('Warning');
    await driver.control('globalBaseAlert_confirm_button').tap();
    await read(driver.control('hosLogRow_1_dutyStatus')).toBe('Sleeper Berth');
    // The screen is ahead of the cloud, so the new entry has to be waited for.
    await expect
      .poll(async () =>
        (await saturday()).filter(({ dutyStatus }) => dutyStatus === SLEEPER_ID).map(({ logAtMs }) => clock(logAtMs)),
      )
      .toContain('Sat 02:00');
    // Comes after the wait above, since the log before the edit would pass just as well. The edit
    // may add driving entries of its own, but none of the recorded ones may be missing.
    expect(await drives()).toEqual(expect.arrayContaining(recordedDrives));
  },
);

worldTest(
  'a driver adds a remark to a past day, and gains two hours by claiming adverse driving',
  async ({ phone, world }) => {
    const driver = await openHours(phone, world, 'tom');
    const inCloud = () => world.pull('readHours', { driverId: demoDrivers.tom });

    await driver.control('driver-hos-chart-row-2').tap();
    await pressFurtherDown(driver, 'driver-hos-daily-log-add-remark-button');
    await pickTime(driver, 'driver-hos-add-remark-time-row', '9', '30', 'AM');
    await enterText(driver, 'driver-hos-add-remark-remark-row', 'Flat tire on the trailer');
    await driver.control('driver-hos-add-remark-save-button').tap();
    // The remark must show as a mark on the day's chart. Looking within the named page keeps marks
    // on other mounted pages out of it.
    await driver.pageNamed('DriverHosDailyLogPage').getByTestId('driver-hos-chart-mark').waitFor();
    await expect
      .poll(async () =>
        (await inCloud()).hosCharts.flatMap(({ remarks }) =>
          remarks.map(({ timeMs, notes }) => `${clock(timeMs)} ${notes}`),
        ),
      )
      .toContain('Sat 09:30 Flat tire on the trailer');

    await pressInBar(driver, 'Daily Log', 'left');
    // The driver has driven 9:52 of his eleven hours.
    await read(driver.control('drive')).toBe('1:08');
    // Opens today's log, for the claim must apply to the current day to change the hours that are
    // left.
    await driver.control('hosActionShortcutRow_log_button').tap();
    await pressFurtherDown(driver, `driver-hos-daily-log-exemption-row-${ExemptionTypeAdverseWeather}-unclaimed`);
    await pickTime(driver, 'driver-hos-exemption-time-row', '11', '00', 'AM');
    await driver.control('driver-hos-exemption-remark-input').fill('Fog');
    await driver.control('driver-hos-exemption-claim-button').tap();
    await pressInBar(driver, 'Daily Log', 'left');
    // The claim adds two hours to what was left: 1:08 + 2:00 = 3:08.
    await read(driver.control('drive')).toBe('3:08');
    // The whole list is compared, so there must be exactly one claim. The cloud's remark has the
    // name of the exemption before the driver's own word.
    await expect
      .poll(async () =>
        (await inCloud()).exemptionClaimEvents.map(({ appliesAtMs, remark }) => `${clock(appliesAtMs)} ${remark}`),
      )
      .toEqual(['Mon 11:00 Adverse Driving (USA): Fog']);
  },
);

worldTest(
  'a driver accepts one edit of the carrier and rejects another, certifies a day and then all',
  async ({ phone, world }) => {
    const driver = await openHours(phone, world, 'tom');
    const inCloud = () => world.pull('readHours', { driverId: demoDrivers.tom });
    // Kept from before the answers, because the pending list is empty afterwards and the start
    // times are still needed.
    const edits = (await inCloud()).pendingCarrierEdits;

    await driver.control('driver-hos-review-carrier-edits-button').tap();
    const truckWash = driver.control('carrierEditLogRow').filter({ hasText: 'Truck wash' });
    const paperwork = driver.control('carrierEditLogRow').filter({ hasText: 'Paperwork in the office' });
    await read(truckWash).toContain('On Duty');
    // The cross rejects the edit, and the row then shows the status that holds without it. An edit
    // that isn't touched counts as accepted when it is submitted.
    await truckWash.getByTestId('DriverHosLogPressCross').tap();
    await read(truckWash).toContain('Off Duty');
    await driver.control('driver-hos-carrier-edits-submit-button').tap();
    await read(paperwork).toContain('On Duty');
    // The first submission leaves the paperwork still to be answered, so it takes a second one to
    // empty the list.
    await driver.control('driver-hos-carrier-edits-submit-button').tap();

    await expect.poll(async () => (await inCloud()).pendingCarrierEdits).toEqual([]);
    const { hosLogs } = await inCloud();
    // The status at a moment is that of the last entry at or before it: with entries at 8:00 and
    // 10:00, the one of 8:00 holds at 9:00. This relies on the log being in order of time.
    const statusAt = (ms: number) => hosLogs.findLast(({ logAtMs }) => logAtMs <= ms)?.dutyStatus;
    expect(Object.fromEntries(edits.map(({ notes, startMs }) => [notes, statusAt(startMs)]))).toEqual({
      'Paperwork in the office': ON_DUTY_ID,
      'Safety meeting before the run': ON_DUTY_ID,
      'Truck wash': OFF_DUTY_ID,
    });

    // The weekdays that are not certified yet, in the order of the cloud's charts: "Fri 00:00" is
    // cut to "Fri". Like `read`, it needs a matcher and an `await`.
    const openDays = () =>
      expect.poll(async () =>
        (await inCloud()).hosCharts
          .filter(({ submitted }) => !submitted)
          .map(({ startMs }) => clock(startMs).slice(0, 3)),
      );
    await driver.control('driver-hos-chart-row-2').tap();
    await driver.control('hosDailyLogPage_certifyAndSubmit_button').tap();
    await driver.control('driver-hos-certify-log-agree-button').tap();
    await read(driver.control('hosDailyLogPage_certifyAndSubmit_button')).toBe('Certified');
    // Saturday alone was certified, so it alone is missing here.
    await openDays().toEqual(['Fri', 'Sun', 'Mon']);

    // The sign-out asks the driver to certify the other days.
    await pressInBar(driver, 'Daily Log', 'left');
    await pressInBar(driver, 'Hours of Service', 'left');
    await driver.control('driver-home-signOut').tap();
    await driver.control('hos-alerts-uncertified-logs-primary').tap();
    // The later day comes first. The cells of a row run together: "Sun, Jun 2", "0:00" and "0:00"
    // read as "Sun, Jun 20:000:00". Today is not in the table.
    await expect
      .poll(() => driver.control('driver-hos-certify-log-table-row').allTextContents())
      .toEqual([expect.stringMatching(/^Sun, Jun 20:000:00$/), expect.stringMatching(/^Fri, May 3111:20/)]);
    // The computed style gives a colour in the rgb form however it was written, so it can be
    // compared as text.
    const colorOf = (date: string) =>
      driver
        .pageNamed('DriverHosCertifyLogPage')
        .getByText(date)
        .evaluate((text) => getComputedStyle(text).color);
    expect(await colorOf('Fri, May 31')).toBe('rgb(255, 0, 0)');
    expect(await colorOf('Sun, Jun 2')).not.toBe('rgb(255, 0, 0)');
    await driver.control('driver-hos-certify-log-agree-button').tap();
    // Agreeing covers just the days in the table, so the current day stays open.
    await openDays().toEqual(['Mon']);
  },
);

worldTest(
  'a rested Canadian changes her cycle, and looks at her hours from across the border',
  async ({ phone, world }) => {
    const driver = await openHours(phone, world, 'claire');
    await pressInBar(driver, 'Hours of Service', 'right');
    await read(driver.control('hos-settings-cycle')).toContain('Cycle 1');
    await driver.control('hos-settings-cycle').tap();
    await driver.control('driver-hos-cycle-change-option-2').tap();
    await driver.control('driver-hos-cycle-change-save-button').tap();
    // Two alerts follow each other. The first asks whether to change and is confirmed by its
    // button; the second only informs that no vehicle is selected, and doesn't stop the change.
    await read(driver.control('globalBigButtonAlert_title_label')).toBe('Change HOS Cycle');
    await driver.control('globalBigButtonAlert_0_button').tap();
    await read(driver.control('globalBigButtonAlert_title_label')).toBe('No Vehicle Selected');
    await driver.page.getByText('OK', { exact: true }).tap();
    await read(driver.control('hos-settings-cycle')).toContain('Cycle 2');
    // Exactly one change must have reached the cloud, so confirming must not send it twice.
    await expect
      .poll(async () =>
        (await world.pull('readHours', { driverId: demoDrivers.claire })).cycleChanges.map(
          ({ cycleNumber }) => cycleNumber,
        ),
      )
      .toEqual([CanadaCycleTwo]);

    await driver.control('DriverHosSettingsBorderCheckRow').tap();
    await driver.control('driver-hos-border-check-option-US').tap();
    await driver.control('option-select-input-button-primary').tap();
    // The choice takes effect on the hours page, so the settings are left before anything is
    // checked.
    await pressInBar(driver, 'HOS Settings', 'left');
    await driver.control('gauge-break').waitFor();
    await read(driver.control('driver-hos-border-check-banner')).toContain('Border Check is ON');
  },
);
