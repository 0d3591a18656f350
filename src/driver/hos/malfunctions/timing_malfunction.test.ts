import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { DriverClockDriftOnSignInPromptListenerComponent } from '#driver/hos/prompts/sign_in_prompt_listener_components.tsx';
import { selectDriverHosHasActiveTimingMalfunctionForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { activeCodesOf } from '#local/cloud/hours/malfunctions.ts';
import { changeGateway } from '#local/gateway/gateway_settings.ts';
import { worldNowMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';
import { putAppInCab } from '#test/driver/cab.ts';
import { untilSettled } from '#test/driver/driver_equipment.ts';

const { tom, eli } = demoDrivers;
const MINUTE = MILLISECONDS_IN_MINUTE;
const HOUR = MILLISECONDS_IN_HOUR;

const setGateway = (_: DriverApp, aheadMs: number) => {
  changeGateway(demoVehicles.truck18, { clockOffsetMs: aheadMs });
};
const setPhone = (app: DriverApp, aheadMs: number) => {
  app.clockAheadMs = aheadMs;
};

test.each([
  ['a gateway that is fast', setGateway, HOUR],
  ['a gateway that is slow', setGateway, -HOUR],
  ['a phone that is fast', setPhone, HOUR],
  ['a phone that is slow', setPhone, -HOUR],
])('%s is a malfunction from then on, and none once its clock is right', async (_, setClock, aheadMs) => {
  const app = await startDriverApp();
  DriverClockDriftOnSignInPromptListenerComponent.listenTo(app.store);
  putAppInCab(app, demoVehicles.truck18);
  await app.signIn('tom');
  await app.pass(2 * MINUTE);
  for (const [isActive, ms] of [
    [true, aheadMs],
    [false, 0],
  ] as const) {
    const setAtMs = worldNowMs();
    setClock(app, ms);
    await app.pass(3 * MINUTE);
    await untilSettled(app);
    const last = hoursOf(tom).malfunctionEvents.at(-1);
    expect(last?.isLogged).toBe(isActive);
    expect(Math.abs((last?.timeMs ?? 0) - setAtMs)).toBeLessThan(10 * MILLISECONDS_IN_SECOND);
    expect(activeCodesOf(tom)('TimingMalfunction')).toBe(isActive);
    expect(app.select(selectDriverHosHasActiveTimingMalfunctionForViewingDriver)).toBe(isActive);
  }
  expect(hoursOf(tom).malfunctionEvents).toHaveLength(2);
});

test('a phone whose clock was put right while it was off has none', async () => {
  const app = await startDriverApp();
  const listen = () => DriverClockDriftOnSignInPromptListenerComponent.listenTo(app.store);
  listen();
  putAppInCab(app, demoVehicles.truck18);
  await app.signIn('tom');
  setPhone(app, HOUR);
  await app.pass(2 * MINUTE);
  expect(activeCodesOf(tom)('TimingMalfunction')).toBe(true);
  await app.kill();
  setPhone(app, 0);
  await app.start();
  listen();
  await app.pass(2 * MINUTE);
  await untilSettled(app);
  expect(hoursOf(tom).malfunctionEvents.map(({ isLogged }) => isLogged)).toEqual([true, false]);
});

test('once the clock is right, nobody of a team keeps the malfunction, whoever is shown', async () => {
  const app = await startDriverApp();
  DriverClockDriftOnSignInPromptListenerComponent.listenTo(app.store);
  putAppInCab(app, demoVehicles.truck18);
  await app.signIn('tom');
  await app.addCoDriver('eli');
  const haveMalfunction = () => [tom, eli].map((id) => activeCodesOf(id)('TimingMalfunction'));
  setPhone(app, HOUR);
  for (const driverId of [tom, eli]) {
    app.dispatch(driverChangeViewingDriverId(driverId));
    await app.pass(2 * MINUTE);
  }
  await untilSettled(app);
  expect(haveMalfunction()).toEqual([true, true]);
  setPhone(app, 0);
  await app.pass(3 * MINUTE);
  await untilSettled(app);
  expect(haveMalfunction()).toEqual([false, false]);
  for (const id of [tom, eli]) expect(hoursOf(id).malfunctionEvents).toHaveLength(2);
});

test('of a driver’s two phones the one that is right leaves the malfunction to the other, until that is gone', async () => {
  const start = async (app: DriverApp) => {
    await app.start();
    DriverClockDriftOnSignInPromptListenerComponent.listenTo(app.store);
    await app.pass(MINUTE);
  };
  const listEvents = () => hoursOf(tom).malfunctionEvents.map(({ isLogged }) => isLogged);
  const right = await startDriverApp();
  const wrong = await startDriverAppBeside(right);
  for (const app of [right, wrong]) {
    DriverClockDriftOnSignInPromptListenerComponent.listenTo(app.store);
    await app.signIn('tom');
  }
  await right.pass(MINUTE);
  setPhone(wrong, HOUR);
  await right.pass(3 * MINUTE);
  expect(listEvents()).toEqual([true]);

  // After a restart, the phone whose clock is right clears the malfunction: it can't know that the wrong one is still
  // there. That one records it once more.
  await right.kill();
  await start(right);
  await right.pass(3 * MINUTE);
  expect(listEvents()).toEqual([true, false, true]);

  setPhone(right, -HOUR);
  await right.pass(MINUTE);
  setPhone(right, 0);
  await right.pass(3 * MINUTE);
  expect(activeCodesOf(tom)('TimingMalfunction')).toBe(true);

  const former = listEvents();
  await wrong.kill();
  await right.kill();
  await start(right);
  expect(listEvents()).toEqual([...former, false]);
});
