/**
 * A driver parks, answers the question about the stop, chooses the sleeper berth, and closes the app a few seconds
 * later. Nothing may ring while he sleeps, though a run that goes through all clocks was under way.
 */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { DriverHosAutoDutyPromptListenerComponent } from '#driver/hos/prompts/driver_hos_auto_duty_prompt_listener_component.tsx';
import { SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { putAppInCab } from '#test/driver/cab.ts';
import { claimVehicle } from '#test/driver/driver_equipment.ts';
import { choose } from '#test/driver/hours_of_drivers.ts';
import { instantOf } from '#test/hours/hos_scenarios.ts';
import { recordHours } from '#test/hours/hours_stories.ts';

const { truck17 } = demoVehicles;

test.each([3, 8])(
  'nothing rings for a driver who sleeps, with the app closed %i seconds after the choice',
  async (seconds) => {
    const app = await startDriverApp({ nowMs: instantOf('2024-10-21 15:30') });
    recordHours({
      driver: 'maria',
      log: ['2024-10-18: 08:00 ON IL, 17:00 OFF', '2024-10-21: 06:00 ON, 06:30 D, 12:00 OFF, 12:45 ON'],
    });
    putAppInCab(app, truck17);
    DriverHosAutoDutyPromptListenerComponent.listenTo(app.store);
    await app.signIn('maria');
    await claimVehicle(app, truck17);
    truckLevers.driveTruck({ vehicleId: truck17 });
    await app.pass(10 * MILLISECONDS_IN_MINUTE);
    truckLevers.stopTruck({ vehicleId: truck17 });
    await app.until(() => app.alertButtons.has('driver-prompt-goDutyStatus'), 10 * MILLISECONDS_IN_MINUTE);
    app.press('driver-prompt-goDutyStatus');
    await app.pass(4 * MILLISECONDS_IN_SECOND);
    choose(app, SLEEPER_ID);
    await app.pass(seconds * MILLISECONDS_IN_SECOND);
    await app.kill();
    const ringing = app.phone.scheduledNotifications
      .waiting()
      .map(({ title, dueMs }) => `${new Date(dueMs - 5 * 3_600_000).toISOString().slice(11, 16)} ${title}`);
    expect(ringing).toEqual([]);
  },
);
