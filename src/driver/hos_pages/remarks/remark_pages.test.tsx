/*
 * Drives the remark and additional hours pages through the driver app, starting from the daily log
 * of a demo driver. The number given when a log is opened counts days back, with 0 for today.
 * Results are read from the screen and, for a saved remark, also from the stored charts.
 */
import '#test/apps/as_driver_app.ts';
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { isDisabled, openDailyLog, textOf } from '#test/driver/log_pages.tsx';

const timeRow = 'driver-hos-add-remark-time-row';
const remarkRow = 'driver-hos-add-remark-remark-row';
const save = 'driver-hos-add-remark-save-button';
const addRemark = 'driver-hos-daily-log-add-remark-button';

// The second driver's day runs past midnight, so 1:00 AM under the heading of May 31 is already
// June 1.
test.each([
  ['starts at midnight', 'tom', 'Friday, May 31', '05-31 01:00'],
  ['starts at noon', 'noah', 'Friday, May 31', '06-01 01:00'],
] as const)(
  'on a day that %s, a remark lands on that day in the zone of the log',
  async (_, driver, subtitle, landsAt) => {
    const pages = await openDailyLog(driver, 3);
    await pages.press(addRemark);
    screen.getByText(subtitle);
    // The picker opens at the present time of day, and stays on that date.
    await pages.pickTime(timeRow, -12 * MILLISECONDS_IN_HOUR);
    // The picker opens at 1:00 PM, and twelve hours less is 1:00 AM. For the day that starts at
    // noon this falls before its start, so the page has to move it to the next date.
    expect(textOf(timeRow)).toContain('1:00 AM');

    await pages.enterText(remarkRow, '   ');
    expect(isDisabled(save)).toBe(true);
    await pages.enterText(remarkRow, 'Flat tire');
    await pages.press(save);
    await pages.step(() => {});
    expect(textOf('driver-hos-daily-log-remark-row')).toContain('Flat tire1:00 AM');
    // Searches the remarks of all the driver's charts, so one filed under another day is still
    // found and its time compared.
    const stored = hoursOf(demoDrivers[driver])
      .hosCharts.flatMap(({ remarks }) => remarks)
      .find(({ notes }) => notes === 'Flat tire');
    // Without a stored remark the time falls back to 0, which cannot match the expected date.
    expect(formatDateTime(stored?.timeMs ?? 0, 'MM-DD HH:mm', 'America/Chicago')).toBe(landsAt);
  },
);

test('what the back button left in the form stays for its own day, and is gone on another', async () => {
  const pages = await openDailyLog('tom', 3);
  await pages.press(addRemark);
  await pages.pickTime(timeRow);
  await pages.pressBackButton();
  await pages.press(addRemark);
  expect(textOf(timeRow)).toContain('1:00 PM');

  await pages.pressBackButton();
  await pages.openDay(2);
  await pages.press(addRemark);
  // "Required" in the time row shows that the time picked for the other day was cleared.
  expect(textOf(timeRow)).toContain('Required');
});

test('a Canadian marks a past day as additional hours; today has no such row', async () => {
  const row = 'driver-hos-daily-log-more-section-additionalHours';
  const pages = await openDailyLog('claire', 0);
  expect(screen.queryByTestId(row)).toBeNull();
  await pages.openDay(1);
  await pages.press(row);
  await pages.press('driver-hos-additional-hours-option-2');
  await pages.press('driver-hos-additional-hours-save-button');
  expect(textOf(row)).toContain('Option 2');
});
