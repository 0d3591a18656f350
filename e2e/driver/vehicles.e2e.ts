/** What a driver takes on his trip: a truck, trailers and a load. */

import { expect } from 'vitest';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { savePicture } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

const { maria, tom, noah } = demoDrivers;
const { truck17, truck18, truck22 } = demoVehicles;
const patiently = { timeout: 40_000 };

/**
 * Playwright rejects an action on a locator that matches more than one element, so the visible
 * matches are narrowed to the first. `exact` keeps “Truck 1” from matching “Truck 17”; it has no
 * effect on a regular expression.
 */
const see = (driver: DriverPhone, text: string | RegExp) =>
  driver.page.getByText(text, { exact: true }).filter({ visible: true }).first();

/**
 * Polls for up to 40 seconds, since what is tapped on the phone reaches the office later. Only the
 * fields given are compared, but an array among them must agree in length and order. Nothing is
 * checked unless the caller awaits the promise.
 */
function expectInOffice(world: TestWorld, driverId: number, equipment: object): Promise<void> {
  return expect.poll(() => world.pull('readEquipment', { driverId }), patiently).toMatchObject(equipment);
}

worldTest(
  'a driver picks a truck that stands near and two trailers, one of them new, and corrects the odometer',
  async ({ phone, world }) => {
    // The phone is put exactly where the office has the truck, before the app opens, so that the
    // list can mark the truck as “Nearby”.
    const { latitude, longitude } = await world.pull('readTruck', { vehicleId: truck17 });
    await phone.page.context().grantPermissions(['geolocation']);
    await phone.page.context().setGeolocation({ latitude, longitude });
    const driver = await openDriverApp(phone);
    await driver.signIn('maria');

    await driver.control('driver-assignments-vehicle').tap();
    const truck = driver.control(`driver-vehicle-list-select-vehicle-${truck17}`);
    await truck.getByText('Nearby').waitFor();
    await savePicture(phone.page, 'vehicle_picker');
    await truck.tap();
    await driver.control('driver-vehicle-confirm').tap();
    await driver.control('driver-assignments-vehicle').getByText('Truck 17').waitFor();

    await driver.control('driver-assignments-add-trailer').tap();
    await see(driver, 'Flatbed 2').tap();
    await driver.control('driver-assignments-add-trailer').tap();
    await driver.control('driver-trailer-list-search').fill('Tanker 1');
    await see(driver, '+ Add "Tanker 1" to trailers list?').tap();
    await driver.control('driver-trailer-creation-license-plate').fill('TK 2291');
    await see(driver, 'Create and select').tap();
    // The new trailer has to be in the list before the missing add button can be put down to the
    // limit of two.
    await driver.control('driver-assignment-remove-Tanker 1').waitFor();
    // The firm allows two trailers at most.
    await driver.control('driver-assignments-add-trailer').waitFor({ state: 'hidden' });

    // The present reading isn't known here, so the pattern takes digits and commas before “ mi”,
    // for example “98,765 mi”.
    await driver
      .control('driver-assignments-odometer')
      .getByText(/^[\d,]+ mi$/)
      .tap();
    await driver.control('driver-odometer-input').fill('123,456');
    await driver.control('driver-odometer-save').tap();
    await see(driver, '123,456 mi').waitFor();
    // The edit page must be gone before the picture, or it could still cover the assignments.
    await driver.pageNamed('DriverOdometerEditPage').waitFor({ state: 'hidden' });
    await savePicture(phone.page, 'assignments');
    // 123,456 miles of 1,609.344 metres are 198,683,172.864 metres, rounded to 198,683,173. The
    // office is read once without polling, so it must have the value by now.
    expect(await world.pull('readOdometer', { vehicleId: truck17 })).toMatchObject({ odometerMeters: 198_683_173 });

    await driver.control('driver-assignments-done').tap();
    await driver.control('driver-assignments-edit-button').getByText('Flatbed 2, Tanker 1').waitFor();
    await expectInOffice(world, maria, { vehicleId: truck17, trailerNames: ['Flatbed 2', 'Tanker 1'] });
  },
);

worldTest('a driver takes a truck from another, whose phone says so', async ({ phone, otherPhone, world }) => {
  // Both drivers must be signed in before the truck is chosen: the claim needs a holder, and the
  // notice needs his open app.
  const [taker, holder] = await Promise.all([openDriverApp(phone), openDriverApp(otherPhone)]);
  await Promise.all([taker.signIn('maria'), holder.signIn('tom')]);

  await taker.chooseVehicle(truck18);
  await see(taker, 'Another driver is currently using vehicle Truck 18').waitFor();
  await see(taker, 'Claim anyway').tap();
  await taker.control('driver-assignments-vehicle').getByText('Truck 18').waitFor();

  // Nothing was tapped on this phone since the sign-in; the notice comes from the claim made on
  // the other one.
  await see(holder, 'You have been removed from Vehicle Truck 18').waitFor();
  await holder.control('driver-mutex-alert-select-vehicle').tap();
  await holder.control(`driver-vehicle-list-select-vehicle-${truck22}`).tap();
  await holder.control('driver-vehicle-confirm').tap();
  await expectInOffice(world, maria, { vehicleId: truck18 });
  await expectInOffice(world, tom, { vehicleId: truck22 });
});

worldTest('a driver accepts the carrier’s assignment, and calls the next one incorrect', async ({ phone, world }) => {
  const driver = await openDriverApp(phone);
  await driver.signIn('noah');
  await see(driver, 'You have a new equipment assignment').waitFor();
  await see(driver, 'Review').tap();
  for (const item of ['Truck 22', 'T101', 'Reefer 4', 'BOL-4471', 'BOL-4472']) {
    await driver.control(`driver-assignments-review-tick-${item}`).tap();
  }
  // The count is that of the ticks: one truck, two trailers and two shipping IDs.
  await see(driver, 'Accept (5)').tap();
  const summary = driver.control('driver-assignments-edit-button');
  for (const text of ['Truck 22', 'T101, Reefer 4', 'BOL-4471, BOL-4472']) await summary.getByText(text).waitFor();
  // The moment itself can't be foreseen, so any time above 0 will do. A 0 stands for what hasn't
  // happened, as in `rejectedAt: 0` below.
  const hasHappened = expect.toSatisfy((atMs: number) => atMs > 0);
  // The office lists the trailers in another order than the summary on the phone, and the order
  // counts in this comparison.
  await expectInOffice(world, noah, {
    vehicleId: truck22,
    trailerNames: ['Reefer 4', 'T101'],
    assignment: { firstSeenAt: hasHappened, acceptedAt: hasHappened, rejectedAt: 0 },
  });

  // The office assigns another truck while the driver is signed in, and the summary has to show it
  // without a reload.
  await world.pull('assignEquipment', { driverId: noah, vehicleId: truck17 });
  await summary.getByText('New assignment').tap();
  await driver.control('driver-assignments-new-assignment').tap();
  await see(driver, 'This assignment is incorrect').tap();
  // Rejecting leaves him the truck he had. The `acceptedAt` of 0 shows that this is the new
  // assignment, as the first one was accepted.
  await expectInOffice(world, noah, { vehicleId: truck22, assignment: { acceptedAt: 0, rejectedAt: hasHappened } });
});
