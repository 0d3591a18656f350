/** What a driver has begun to fill in, while the truck comes to a stop and leaves it. */

import { expect } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { WizardStepSample } from '#driver/wizards/mock_wizards.ts';
import { makeWizardChain } from '#driver/wizards/mock_wizards.ts';
import { demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import { alertOf, DISPATCH_NOW_MS, textOn, waitForDownload } from './dispatch_steps.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';
import { signInspection } from './inspection_steps.ts';
import { Paperwork } from './paperwork.ts';

const { rosa } = demoDrivers;
const { southBend, elkhart } = demoStops;
const { truck17 } = demoVehicles;

/** Signs Rosa in to Truck 17, on her way to a stop, at this task. */
async function startAtTask(phone: TestPhone, world: TestWorld, task: WizardStepSample): Promise<DriverPhone> {
  // The chain has two steps, the choice of a vehicle and then the given task. The taps below do
  // the first, so the caller starts right at the second. The chain has to be in the cloud before
  // the sign-in that runs it.
  const driverSigninWizard = makeWizardChain([{ name: 'selectVehicle' }, task]);
  await world.pull('setWizards', { driverId: rosa, text: JSON.stringify({ driverSigninWizard }) });
  const driver = await openDriverApp(phone);
  await driver.startSignIn('rosa');
  await driver.control(`driver-vehicle-list-select-vehicle-${truck17}`).tap();
  await driver.control('driver-vehicle-confirm').tap();
  return driver;
}

/**
 * Puts the truck at the stop and returns once the arrival alert names it, so a caller can answer
 * the alert right away.
 */
async function comeTo(driver: DriverPhone, world: TestWorld, dispatchJobId: number, name: string): Promise<void> {
  await world.pull('enterStop', { dispatchJobId });
  await waitForDownload(world, alertOf(driver).getByText(name));
}

const nextTask = (driver: DriverPhone, name: string) => driver.control('driver-wizard-entry').getByText(name);

worldTest('an arrival closes no inspection, and a departure and a new start no document', async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
  // The driver leaves out the stop before Elkhart. With this flag off, the app doesn't ask about that.
  const flags = { hasDispatchMobileOutOfSequenceArrivalAlert: false };
  await world.pull('setFlags', { organizationId: haulage, flags });
  const driver = await startAtTask(phone, world, {
    name: 'performVehicleDvirV2',
    requisiteCondition: 'hasCreatedVehicleDvir',
  });
  const paperwork = new Paperwork(driver);
  await driver.control('driver-dvir-edit-vehicleDefects').tap();
  // After the prefix, the pattern wants a digit or a hyphen. This takes the rows of the list and
  // leaves out the check and comment controls inside them, whose IDs begin the same way.
  const tires = driver.page.getByTestId(/^driver-dvir-item-[\d-]/).filter({ visible: true, hasText: 'Tires' });
  await tires.getByTestId('driver-dvir-item-check').tap();
  await tires.getByTestId('driver-dvir-item-comment').fill('Cord shows');
  // The truck arrives while the inspection is half filled in. The alert is closed, and the comment
  // must still be there when the driver goes on.
  await comeTo(driver, world, elkhart, 'Maple Coachworks');
  await alertOf(driver).getByText('Close', { exact: true }).tap();
  await textOn(driver, 'Done').tap();
  await textOn(driver, 'Cord shows').waitFor();
  await signInspection(driver, 'unsafe');

  await nextTask(driver, 'Enter shipping IDs').tap();
  // Both steps have the same done button. Waiting for each step to show and then to vanish keeps
  // the second tap from hitting the first step again.
  for (const step of ['driver-assignments-add-shipping-id', 'driver-assignments-add-trailer']) {
    await driver.control(step).waitFor();
    await driver.control('driver-assignments-done').tap();
    await driver.control(step).waitFor({ state: 'hidden' });
  }
  await paperwork.openField(0);
  await driver.control('driver-document-input').fill('Toll Road Fuel');
  // The document has one field filled in and isn't submitted when the app closes. The text must be
  // found again through the task list.
  await driver.reopen();
  await driver.goHome();
  await nextTask(driver, 'Add document').tap();
  await driver.control('driver-document-field-0').getByText('Toll Road Fuel').waitFor();
  // The truck leaves in the middle of the document, and time passes so that the app can notice.
  // The next line needs the document still open.
  await world.pull('leaveStop', { dispatchJobId: elkhart });
  await world.passTime(15 * MILLISECONDS_IN_SECOND);
  await paperwork.openField(1);
  // Typed with a decimal comma, this must reach the cloud as the number 310.5.
  await driver.control('driver-document-input').fill('310,50');
  await paperwork.toSummary();
  await paperwork.submit();

  // The document must still belong to Elkhart, although the truck had left before it was sent. The
  // array needs exactly three fields; the third may hold anything but null or undefined.
  await expect
    .poll(() => world.pull('readDocuments', { driverId: rosa }))
    .toContainEqual(
      expect.objectContaining({
        dispatchJobId: elkhart,
        fieldInputs: [
          expect.objectContaining({ stringFieldInput: { value: 'Toll Road Fuel' } }),
          expect.objectContaining({ numberFieldInput: { value: 310.5 } }),
          expect.anything(),
        ],
      }),
    );
  // toMatchObject wants arrays of equal length, so there must be one inspection with one defect. A
  // second one, started by the arrival, would fail here.
  expect(await world.pull('readInspections', { vehicleId: truck17 })).toMatchObject([
    { vehicleDefects: [{ comment: 'Cord shows' }] },
  ]);
});

worldTest('a receipt that a stop asks for does not do the task that was begun', async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: DISPATCH_NOW_MS });
  const driver = await startAtTask(phone, world, { name: 'submitDocument', documentTemplateName: 'Proof of delivery' });
  const paperwork = new Paperwork(driver);
  await paperwork.openField(0);
  // This begins the task's own document, which is left unsubmitted for the rest of the story.
  await driver.control('driver-document-input').fill('PO-7');
  await comeTo(driver, world, southBend, 'Northfield Foods');
  await driver.control('driver-stopArrival-primary').tap();
  await driver.control('driver-stop-newDocument').tap();
  // The receipt is started from the stop and uses another template than the task, while the first
  // document is still open.
  await driver.control('driver-document-template').getByText('Fuel receipt').tap();
  await paperwork.openField(0);
  await driver.control('driver-document-input').fill('Toll Road Fuel');
  await paperwork.next('Amount paid');
  await driver.control('driver-document-input').fill('310.5');
  await paperwork.toSummary();
  await paperwork.submit();
  // Sending the receipt leads back to the stop it was started from, not on to a next task.
  await driver.pageNamed('DriverDispatchJobDetailsPage').waitFor();

  await driver.reopen();
  // The proof of delivery is shown again after the restart. Had the receipt counted as the task,
  // the wizard would have moved past it.
  await driver.pageNamed('DriverDocumentSummaryPage').getByText('Proof of delivery').waitFor();
});
