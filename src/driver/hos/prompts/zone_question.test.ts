/*
 * Plays one day of a driver through the phone app and the local hours behind it: at the wheel from
 * 06:00, marks north of latitude 60 from 13:00, off duty at 14:00. The question about the
 * operating zone has to stay away while she drives, through a switch of the viewed driver and a
 * restart, and come up once she has stopped. The steps share one clock and one record of hours, so
 * each builds on those before it.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverHosDrivingDialsMap } from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import { driverHosOperatingZoneChangedPromptConfirmed } from '#driver/hos/prompts/operating_zone_actions.ts';
import { DRIVING_ID, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { addDriverLog } from '#local/cloud/hours/phone_producers.ts';
import { standingOf } from '#local/cloud/hours/standings.ts';
import { navigateToDriverHosHomePage } from '#navigation/navigate_to_driver_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { instantOf } from '#test/hours/hos_scenarios.ts';
import { recordHours } from '#test/hours/hours_stories.ts';

const { claire, luc } = demoDrivers;
const at = (clock: string) => instantOf(`2024-06-04 ${clock}`, 'America/Toronto');
const inTheNorth = { locState: 'YT', locLat: 61, locLng: -130 };
/**
 * Repeats the driving status at a northern place, so her duty does not change, just where she is.
 */
const addMark = (clock: string) =>
  addDriverLog(claire, {
    ...inTheNorth,
    logAtMs: at(clock),
    dutyStatus: DRIVING_ID,
    logType: LOG_TYPE.IMPLICIT_INTERMEDIATE,
  });

/**
 * The minute lets the home page and its dials catch up; she is off duty by then, so it costs no
 * drive time.
 */
async function readDriveTime(app: DriverApp): Promise<string | undefined> {
  app.dispatch(navigateToDriverHosHomePage());
  await app.pass(MILLISECONDS_IN_MINUTE);
  return app.select(selectDriverHosDrivingDialsMap).canadaDrive?.progressLabel;
}

test('a driver north of 60 is asked once she stands, and keeps the southern rules when she says no', async () => {
  const app = await startDriverApp({ nowMs: at('13:30') });
  recordHours({ driver: 'claire', log: ['2024-06-04: 05:00 ON BC 58, 06:00 D, 11:00 ~'] });
  await app.signIn('claire');
  await app.addCoDriver('luc');
  // Alerts left from signing in would otherwise be taken for the zone question below.
  while (app.alert) app.press();

  addMark('13:00');
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  expect(app.alert).toBeUndefined();
  // Claire's co-driver isn't asked either: he could only close the question.
  app.dispatch(driverChangeViewingDriverId(luc));
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  expect(app.alert).toBeUndefined();
  app.dispatch(driverChangeViewingDriverId(claire));
  await app.restart();
  // The steps above have used up part of the half hour, so the wait is worked out from the phone's
  // own clock.
  await app.pass(at('14:00') - app.phone.clock.nowMs());
  expect(app.alert).toBeUndefined();
  addDriverLog(claire, { ...inTheNorth, logAtMs: at('14:00'), dutyStatus: OFF_DUTY_ID });
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  // The question names the first northern mark, 13:00, and not the stop at 14:00 that brought it
  // up.
  expect(app.alert).toMatchObject({ key: 'operatingZoneChange', operatingZoneChangedAtMs: at('13:00') });

  app.press();
  app.dispatch(
    driverHosOperatingZoneChangedPromptConfirmed({
      driverId: claire,
      operatingZoneChangedAtMs: at('13:00'),
      promptConfirmedAtMs: app.phone.clock.nowMs(),
      acceptedOperatingZoneChange: false,
    }),
  );
  // What is left of the south's 13 hours at the wheel. The north has 15.
  expect(await readDriveTime(app)).toBe('5:00');
  // The gateway was out of reach until now.
  addMark('12:00');
  // She drove from 06:00 to 14:00, so 13 - 8 leaves 5 hours, where the north would leave 7. A mark
  // from before the refused change must not undo her answer.
  expect(await readDriveTime(app)).toBe('5:00');
  expect(standingOf(claire).summary.shiftDriveRemainingMs).toBe(at('05:00') - at('00:00'));
});
