/*
 * Runs the whole driver app on demo data and checks that a status which the driver may not take
 * now is refused with a reason, whichever way he asks for it. The first test tries Driving as a
 * passenger by each route in turn; the second edits up to now without a vehicle. The app shows its
 * alert in one shared place, so each attempt has to dismiss what it raised before the next one
 * starts, or the next would read an old text.
 */
import { expect, test } from 'vitest';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { driverShowDrivingStoppedPrompt } from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import { DRIVING_ID, OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { translatedProp } from '#localization/translate.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { editLogOnPage } from '#test/driver/driver_app_days.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

/**
 * The entries are named functions because the test puts the name into its assertion: a failure
 * then says which way let Driving through.
 */
const waysToDriving: readonly ((app: DriverApp) => unknown)[] = [
  function onStatusPage(app) {
    app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(DRIVING_ID));
    app.dispatch(driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt());
  },
  function byEditUpToNow(app) {
    // Rounding down and adding a minute puts the end just past now: at 12:00:30 the range runs
    // from 11:56 to 12:01. An end in the past would make this a correction of old hours, not a
    // choice of the present status.
    const endMs = floorMinutes(app.phone.clock.nowMs()) + MILLISECONDS_IN_MINUTE;
    return editLogOnPage(app, { startMs: endMs - 5 * MILLISECONDS_IN_MINUTE, endMs }, DRIVING_ID);
  },
  function asAnswerToStop(app) {
    app.dispatch(driverShowDrivingStoppedPrompt({ timeMs: app.phone.clock.nowMs() }));
    app.press('driver-prompt-stayInDutyStatus');
  },
];

function readAlert({ alert }: DriverApp): string | undefined {
  // An alert without a title, or no alert at all, reads as undefined, so the comparison fails with
  // a clear difference instead of throwing.
  return alert && 'title' in alert ? translatedProp('en-us', alert.title) : undefined;
}

test.each<[string, (app: DriverApp) => unknown, string]>([
  [
    'a passenger',
    async (app) => {
      // Maria has claimed the truck, so making Eli the viewing driver turns the person at the
      // phone into a passenger.
      await app.addCoDriver('eli');
      app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
    },
    'Driving cannot be selected as a passenger. Only the current vehicle driver can be in a driving status.',
  ],
])('%s is told why he can’t choose Driving, in whatever way he tries', async (_, prepare, reason) => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await claimVehicle(app, demoVehicles.truck22);
  await prepare(app);
  await untilSettled(app);
  // Signing in and claiming the truck may leave alerts open. They go first, so that the one read
  // below comes from the attempt.
  while (app.alert) app.press();
  for (const choose of waysToDriving) {
    await choose(app);
    await app.pass(MILLISECONDS_IN_SECOND);
    expect([choose.name, readAlert(app)]).toEqual([choose.name, reason]);
    while (app.alert) app.press();
  }
  expect(app.select(selectDriverHosCurrentDutyStatusId)).toBe(OFF_DUTY_ID);
});

test('an edit up to now gives no status that the page doesn’t offer: no truck, no driving', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  while (app.alert) app.press();
  for (const status of [DRIVING_ID, YARD_MOVE_ID, PERSONAL_CONVEYANCE_ID]) {
    const endMs = floorMinutes(app.phone.clock.nowMs()) + MILLISECONDS_IN_MINUTE;
    await editLogOnPage(app, { startMs: endMs - 5 * MILLISECONDS_IN_MINUTE, endMs }, status);
    await app.pass(MILLISECONDS_IN_SECOND);
    expect(readAlert(app)).toMatch(/^Logs without a vehicle selected cannot be edited/);
    app.press();
  }
  // Checked once after all three attempts: had one been let through, the status would no longer be
  // off duty.
  expect(app.select(selectDriverHosCurrentDutyStatusId)).toBe(OFF_DUTY_ID);
});
