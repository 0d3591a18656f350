/** A courier's status under the EU's rules, and the hours that her tachograph counts. */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';

/**
 * Returns a polling assertion, so the matcher that follows is retried until the text fits.
 */
const read = (control: Locator) => expect.poll(() => control.textContent());

worldTest(
  'a status set offline arrives once; while the tachograph records driving nobody changes it, and the gauges run out',
  async ({ phone, world }) => {
    const driverId = demoDrivers.jana;
    const vehicleId = demoVehicles.van3;
    await world.pull('beginAt', { atMs: Date.UTC(2024, 5, 3, 5) });
    const driver = await openDriverApp(phone);
    const row = driver.control('driver-eu-hos-status-row');
    await driver.signIn('jana');
    await driver.goHome();
    await row.tap();
    // The starting status is awaited online, so that the change to W below is a real change made
    // without a network.
    await driver.control('driverEuHosStatus_OFF_selected').waitFor();
    await driver.goOffline();
    await driver.control('driver-eu-hos-status-button-W').tap();
    await driver.control('driver-eu-hos-status-save').tap();
    await read(driver.control('driver-eu-hos-status-row-value')).toMatch(/ \(00:00\)$/);
    // The status word is taken from the screen and not written into the test: of "X (00:00)" the
    // part before " (" is kept and compared later, when the duration has moved on.
    const working = await driver.control('driver-eu-hos-status-row-value').textContent();
    // Reopened while still offline, so the status can only come from what the phone itself has
    // stored.
    await driver.reopen();
    await driver.goHome();
    await read(driver.control('driver-eu-hos-status-row-value')).toContain(working?.split(' (')[0]);
    await driver.goOnline();
    // An array matches only at equal length, so a status that was sent twice would fail here.
    await expect
      .poll(() => world.pull('readEuStatuses', { driverId }))
      .toMatchObject([{ status: EuHosStatusType.WORKING, source: EuHosSource.Mobile }]);

    await world.pull('insertTachographCard', { vehicleId, driverId });
    await world.pull('setTachographActivity', { vehicleId, activity: 'DRIVING' });
    await read(driver.control('driver-eu-hos-status-row-value')).not.toContain(working?.split(' (')[0]);
    await row.tap();
    // While the card records driving, a tap on the row brings up an alert, which has to be closed
    // before going on.
    await driver.page.getByRole('alertdialog').getByRole('button').tap();
    await driver.control('driver-home-tile-euHours').tap();
    const untilBreak = driver.control('driver-liveTacho-untilBreakGauge');
    const caption = driver.control('driver-liveTacho-untilBreakGaugeLabel');
    await read(untilBreak).toMatch(/^4:(30|29)$/);
    const captionInTime = await caption.textContent();
    await world.passTime(5 * MILLISECONDS_IN_HOUR);
    // Of the 4:30 allowed, five hours of driving leave minus 0:30. The gauge shows this without a
    // sign, so it is the changed caption that tells time overrun from time left.
    await read(untilBreak).toMatch(/^0:(29|3[01])$/);
    expect(await caption.textContent()).not.toBe(captionInTime);
    // The daily gauge counts down from nine hours: 9:00 less 5:00 leaves 4:00.
    await read(driver.control('driver-liveTacho-remainingDailyGauge')).toMatch(/^(4:00|3:59)$/);

    await world.pull('setTachographActivity', { vehicleId, activity: 'BREAK/REST' });
    await world.passTime(45 * MILLISECONDS_IN_MINUTE);
    // A break of 45 minutes in one piece gives back the full 4:30.
    await read(untilBreak).toBe('4:30');
  },
);
