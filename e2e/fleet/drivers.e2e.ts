/** The drivers list, and one driver's hours beside those on his own phone. */

import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { driverCases } from '#local/cloud/demo/fleet_drivers.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { openDriverApp } from '../driver/driver_phone.ts';
import type { TestPhone } from '../phone.ts';
import { worldTest } from '../world.ts';
import type { FleetPhone } from './fleet_phone.ts';
import { openFleetApp } from './fleet_phone.ts';

/**
 * Two stories about the drivers list, both starting from openDrivers, which signs a manager in and
 * waits until all 60 drivers are counted. The first narrows the list by search, tag and duty
 * status and checks which rows are left. The second changes a driver's status on her own phone,
 * moves the world's time on, and compares the clocks on both phones. Rows are found by driver id,
 * so a story can name the demo driver whose case it needs.
 */
const rowsOf = ({ page }: FleetPhone) => page.locator('[data-testid^="fleet-hos-driver-row-"]');
const rowOf = (fleet: FleetPhone, driverId: number) => fleet.control(`fleet-hos-driver-row-${driverId}`);
/**
 * Gives back a poll still without its matcher, so callers add one and await it. The names are read
 * anew at each try and must match in number and order.
 */
const namesOf = (fleet: FleetPhone) =>
  expect.poll(() => rowsOf(fleet).getByTestId('global-row-header').allTextContents());

async function openDrivers(phone: TestPhone): Promise<FleetPhone> {
  const fleet = await openFleetApp(phone);
  await fleet.signIn('ines');
  await fleet.openFromMore('Drivers');
  await fleet.page.getByText('Showing 60 of 60 drivers').waitFor();
  return fleet;
}

worldTest('a manager finds drivers by name, by tag and by status', async ({ phone }) => {
  const fleet = await openDrivers(phone);
  const search = fleet.control('fleet-hos-driver-search-bar');
  // The spaces and the small h are part of the test: the search has to find "Earl Hutchins" all
  // the same.
  await search.fill(' hutch ');
  await namesOf(fleet).toEqual(['Earl Hutchins']);
  await rowOf(fleet, driverCases.inViolation)
    .getByText(/^\d:\d\d Shift Driving Limit/)
    .waitFor();
  await rowOf(fleet, driverCases.inViolation).tap();
  await fleet.sheet.getByText(/^Shift Driving Limit +\(\d:\d\d\)$/).waitFor();
  // Read once, without a retry, so it has to come after the wait for the sheet's text. A driver in
  // violation has no driving time left.
  expect(await fleet.control('fleet-hos-details-countdown-DRIVE').textContent()).toBe('0:00');
  await fleet.page.goBack();
  await search.fill('');
  // The search waits for a pause in the typing, and is given up with the page.
  await fleet.page.getByText('Showing 60 of 60 drivers').waitFor();

  await fleet.page.getByText('Filter', { exact: true }).tap();
  await fleet.control('fleet-drivers-list-filters-tags').tap();
  await fleet.control(`fleet-tag-tree-row-${demoTags.trainees}`).getByTestId('fleet-tag-checkbox').tap();
  await fleet.control('fleet-tag-select-page-done-button').tap();
  await fleet.page.getByText('1 selected').waitFor();
  await fleet.control('fleet-installer-single-input-done-button').tap();
  // Both numbers follow the filter: the total falls from 60 to 5 as well.
  await fleet.page.getByText('Showing 5 of 5 drivers').waitFor();
  await rowOf(fleet, driverCases.exemptWithoutVehicle).getByText('ELD Exempt').waitFor();

  await fleet.page.getByText('Filter (1)').tap();
  // The tag goes first, or the duty status would be asked of the five trainees only.
  await fleet.page.getByText('Clear', { exact: true }).tap();
  await fleet.control(`fleet-drivers-list-filters-duty-status-${DutyStatusId.Driving}`).tap();
  await fleet.control('fleet-installer-single-input-done-button').tap();
  // Matches 0:10 to 0:29, so the row must show a driver with less than half an hour left.
  await rowOf(fleet, driverCases.nearLimit)
    .getByText(/^0:[12]\d Drive Remaining$/)
    .waitFor();
  expect(await rowOf(fleet, driverCases.offDuty).count()).toBe(0);
});

worldTest(
  'a driver’s clocks are those on her own phone, and follow when she goes on duty there',
  async ({ phone, otherPhone, world }) => {
    const [fleet, driver] = await Promise.all([openDrivers(phone), openDriverApp(otherPhone)]);
    await driver.signIn('maria');
    await driver.goHome();
    await driver.control('driver-home-tile-hos').tap();
    await fleet.control('fleet-hos-driver-search-bar').fill('maria');
    await namesOf(fleet).toEqual(['Maria Lopez']);
    await rowOf(fleet, demoDrivers.maria).tap();
    const status = () => fleet.control('fleet-hos-details-duty-status-label').textContent();
    // Sets the starting point: without it, the later "On Duty" would not prove a change.
    await expect.poll(status).toMatch(/^Off Duty/);

    await driver.control('driver-hos-duty-status-row-value').last().tap();
    await driver.control('hosDutyStatusEmblem_statusON_button').tap();
    await driver.control('driverHosDutyStatus_ON_selected').waitFor();
    await driver.control('dutyStatusChangePage_save_button').tap();
    await driver.page.getByText('My log will not have a location').tap();
    // Asks the world itself, not a screen. While there are no logs this is undefined, and the poll
    // goes on.
    const lastStatus = async () =>
      (await world.pull('readHours', { driverId: demoDrivers.maria })).hosLogs.at(-1)?.dutyStatus;
    // The change must have reached the world before time is moved on, as the fleet app can only
    // show what has arrived there.
    await expect.poll(lastStatus).toBe(DutyStatusId.OnDuty);
    // A live query waits ten seconds between two answers.
    await world.passTimeUntil(10_000, async () => expect(await status()).toMatch(/^On Duty \(00:0\d\)$/));

    await world.passTime(2 * MILLISECONDS_IN_HOUR);
    // Two hours on, 11:50 to 11:59 are left, so the countdown stood between 13:50 and 13:59 before
    // the jump. The minutes leave room for the time the story itself has used.
    await expect.poll(() => fleet.control('fleet-hos-details-countdown-SHIFT').textContent()).toMatch(/^11:5\d$/);
    // Takes each h:mm out of the joined texts in the order shown, and gives null when there is
    // none.
    const clocksIn = async (clocks: Locator) => (await clocks.allInnerTexts()).join(' ').match(/\d+:\d\d/g);
    await expect
      .poll(async () => {
        // Both phones are read in the same try, so a minute that turns between the two readings
        // only costs another try. The demand for four clocks keeps two pages without any from
        // passing as equal, since null would match null.
        const own = await clocksIn(driver.page.getByTestId(/^gauge-/).filter({ visible: true }));
        return (
          own?.length === 4 && String(own) === String(await clocksIn(fleet.control('fleet-hos-details-hos-countdowns')))
        );
      })
      .toBe(true);
  },
);
