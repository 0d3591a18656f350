/*
 * Runs the whole driver app through a day without a network, in which the co-driver either moves
 * to another truck with Claire or is left behind. The setup must reach the backend before the
 * network goes; after that the app is killed and started again before each change of duty status,
 * so what it knows of the co-driver has to survive on the phone. At the end the driving dial and
 * the co-driver's name are read for the current day and for the day before.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverHosCodriversJoinString } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosDrivingDialsMap } from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { DRIVING_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { openDay } from '#test/driver/driver_app_days.ts';
import { claimVehicle } from '#test/driver/driver_equipment.ts';
import { instantOf } from '#test/hours/hos_scenarios.ts';
import { recordHours } from '#test/hours/hours_stories.ts';

const { claire, luc } = demoDrivers;
/**
 * Hours may run past 24: 25:00 is four hours after 21:00, one o'clock in the following night.
 */
const at = (clock: string) => instantOf(`2024-06-04 ${clock}`, 'America/Toronto');

/**
 * The vehicle is left while Luc is the driver in view, so it is he who goes. The view must return
 * to Claire, because the duty statuses that follow are entered for the driver in view.
 */
async function leaveClaire(app: DriverApp): Promise<void> {
  app.dispatch(driverChangeViewingDriverId(luc));
  app.dispatch(driverLeaveVehicle());
  await app.pass(MILLISECONDS_IN_SECOND);
  app.dispatch(driverChangeViewingDriverId(claire));
}

/**
 * SOR/2005-313, s. 19: two rests of four hours in the berth make one of eight for a team, and for nobody else. From
 * 15:00 Claire has driven six hours of 13, and some seconds. Alone she has had no rest that counts since 05:00, and 16
 * hours are over.
 */
test.each([
  ['changes trucks with her', (app: DriverApp) => claimVehicle(app, demoVehicles.unit301), '6:59', 'Luc Gagnon (luc)'],
  ['leaves the truck', leaveClaire, '0:00', ''],
])(
  'without a network a driver’s clocks and the officer know that her co-driver %s',
  async (_, change, drive, nextDay) => {
    // Ten minutes before the first driving begins, which leaves time to sign in, claim the truck
    // and add Luc.
    const app = await startDriverApp({ nowMs: at('04:50') });
    recordHours({
      driver: 'claire',
      log: ['2024-06-02: 05:00 ON ON, 06:00 OFF'],
      settings: { canadaHosEnabled: true },
    });
    await app.signIn('claire');
    await claimVehicle(app, demoVehicles.unit302);
    await app.addCoDriver('luc');
    await app.untilSent();
    await app.pass(MILLISECONDS_IN_MINUTE);
    // Everything so far has been sent, so the change of truck or co-driver is the first thing that
    // the backend can't hear of.
    app.goOffline();
    await change(app);
    for (const [clock, status] of [
      ['05:00', DRIVING_ID],
      ['11:00', SLEEPER_ID],
      ['15:00', DRIVING_ID],
      ['21:00', SLEEPER_ID],
      ['25:00', DRIVING_ID],
    ] as const) {
      // The phone lies in a drawer meanwhile.
      await app.pass(10 * MILLISECONDS_IN_SECOND);
      // The ten seconds before this count towards the step: the clock then advances by what is
      // left until the next time, so the delays don't add up.
      await app.kill();
      await app.phone.clock.advance(at(clock) - app.phone.clock.nowMs());
      await app.start();
      app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(status));
      app.dispatch(driverHosDutyStatusChangeComponentSubmit());
    }
    // It is past 01:00 by now, so day 0 is the new day and day 1 the one on which Luc was added.
    await openDay(app, 0);
    await app.pass(4 * MILLISECONDS_IN_SECOND);
    // The rests from 11:00 to 15:00 and from 21:00 to 25:00 make eight hours for a team. Of 13
    // hours six are used from 15:00 to 21:00, and the seconds since 25:00 turn 7:00 into 6:59.
    expect(app.select(selectDriverHosDrivingDialsMap).canadaDrive?.progressLabel).toBe(drive);
    expect(app.select(selectDriverHosCodriversJoinString)).toBe(nextDay);
    await openDay(app, 1);
    // Luc was in the truck at the start of that day in both cases, so his name stays there even
    // when he left later.
    expect(app.select(selectDriverHosCodriversJoinString)).toBe('Luc Gagnon (luc)');
  },
);
