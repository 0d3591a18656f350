/** Led through the day's tasks after the sign-in. */

import type { Locator, Page, Request } from 'playwright-core';
import { expect } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import { DvirTargetType } from '#driver/dvirs/model/dvir_constants.ts';
import { makeWizardChain, premadeSigninWizard } from '#driver/wizards/mock_wizards.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';
import { signInspection } from './inspection_steps.ts';
import { Paperwork } from './paperwork.ts';

const { wanda, ivan, maria } = demoDrivers;
const { truck18, truck23, truck25 } = demoVehicles;

/**
 * Copies of a text that aren't visible are passed over, and of several visible ones the first is
 * taken, since Playwright won't tap an ambiguous match.
 */
const see = (driver: DriverPhone, text: string | RegExp) =>
  driver.page.getByText(text, { exact: true }).filter({ visible: true }).first();
const pauseButton = (driver: DriverPhone) => driver.control('nav-bar-left-button-content');
/**
 * The same button reads “Skip”, “Help” or “Submit” depending on the step, so the text is part of
 * the search.
 */
const rightButton = (driver: DriverPhone, text: string) =>
  driver.control('nav-bar-right-button-content').getByText(text);
const bar = (driver: DriverPhone) => driver.control('global-navbar');
const banner = (driver: DriverPhone) => driver.control('driver-wizard-entry');

/** Waits until the page of the step before has slid away. */
async function reachStep(driver: DriverPhone, title: string): Promise<void> {
  // While one page slides over another there are two bars, and the list has two entries. It equals
  // a list of one only when a single bar is left and has the title. `allTextContents` doesn't wait
  // for anything, hence the poll.
  await expect.poll(() => bar(driver).allTextContents()).toEqual([expect.stringContaining(title)]);
}

/**
 * Waits for the alert at both ends: before the tap so that the button belongs to this alert, and
 * after it so that the alert can't take the next tap.
 */
async function confirmAlert(driver: DriverPhone, shown: Locator): Promise<void> {
  await shown.waitFor();
  await driver.control('globalBaseAlert_confirm_button').tap();
  await shown.waitFor({ state: 'hidden' });
}

/**
 * The wizard is sent as text, in the form in which the app gets it, and is always maria's. It must
 * be there before she signs in.
 */
function giveWizard(world: TestWorld, driverSigninWizard: object): Promise<unknown> {
  return world.pull('setWizards', { driverId: maria, text: JSON.stringify({ driverSigninWizard }) });
}

/** Records the pages that are drawn. The returned function tells which there were, for however short a time. */
async function recordPages(page: Page): Promise<() => Promise<string[]>> {
  // The set lives in the page and the handle points to it, so the names gathered meanwhile can be
  // fetched later. A reload would destroy it, so the result has to be read before one.
  const drawn = await page.evaluateHandle(() => {
    const names = new Set<string>();
    new MutationObserver(() => {
      // Each change leads to a search of the whole document, not just of the added nodes, so a
      // page that was there from the start is recorded too. The set keeps each name once, in the
      // order of first appearance.
      for (const { ariaLabel } of document.querySelectorAll('[aria-label^="Driver"][aria-label$="Page"]'))
        names.add(`${ariaLabel}`);
    }).observe(document.body, { childList: true, subtree: true });
    return names;
  });
  return () => drawn.evaluate((names) => [...names]);
}

worldTest('a driver does all eleven tasks, and the office has what he did', async ({ phone, world }) => {
  // Any other prompt would cover a step, and take the next tap.
  const driver = await openDriverApp(phone, { skipsReminder: false });
  const paperwork = new Paperwork(driver);
  // Every step checked this way must offer both a pause and a skip. The title comes first, or the
  // buttons of the step before could satisfy the check.
  const step = async (title: string) => {
    await reachStep(driver, title);
    await Promise.all([pauseButton(driver).waitFor(), rightButton(driver, 'Skip').waitFor()]);
  };
  await driver.startSignIn('wanda');

  await step('Select Vehicle');
  await driver.control(`driver-vehicle-list-select-vehicle-${truck25}`).tap();
  await driver.control('driver-vehicle-confirm').tap();

  await driver.control('unassigned-select-all-button').tap();
  await driver.control('DriverBulkAssignDrivingSegmentsClaim').tap();
  await driver.control('globalBaseAlert_confirm_button').tap();

  // With nothing left to claim the wizard goes on by itself.
  await step('Add Trailers');
  await driver.control('driver-assignments-add-trailer').tap();
  await see(driver, 'T105').tap();
  // The trailer has to be in the list before the page is left with “Done”.
  await driver.control('driver-assignment-remove-T105').waitFor();
  await driver.control('driver-assignments-done').tap();

  await step('Add Shipping IDs');
  await driver.control('driver-assignments-add-shipping-id').tap();
  await driver.control('globalInputTextPage-text-input').fill('BOL-77');
  await driver.control('globalInputTextPage-confirm-button').tap();
  await driver.control('driver-assignment-remove-BOL-77').waitFor();
  await driver.control('driver-assignments-done').tap();

  await step('Certify Logs');
  await driver.control('driver-hos-certify-log-agree-button').tap();

  await step('Review Carrier Edits');
  // The edits cover two days, and the bar tells which one is shown. The second tap waits until
  // that text has changed, or it could hit the button of the first day again.
  const firstDay = await bar(driver).textContent();
  await driver.control('driver-hos-carrier-edits-submit-button').tap();
  await expect.poll(() => bar(driver).textContent()).not.toBe(firstDay);
  await driver.control('driver-hos-carrier-edits-submit-button').tap();

  await step('Go on Duty');
  await driver.control('driverHosGoOnDutyPage_goOnDutyButton').tap();

  await step('Create DVIR');
  await signInspection(driver, 'safe');

  // The truck's inspection and the choice of a next target share the title “Create DVIR”, so only
  // the page's name tells that the first one is over.
  await driver.pageNamed('DriverDvirSelectTargetPage').waitFor();
  await step('Create DVIR');
  await driver.control(`driver-dvir-target-${DvirTargetType.trailer}`).tap();
  await signInspection(driver, 'safe');
  await driver.control('driver-dvir-targets-done').tap();

  await step('Add document');
  await paperwork.openField(0);
  await driver.control('driver-document-input').fill('Joliet Fuel');
  await paperwork.next('Amount paid');
  await driver.control('driver-document-input').fill('310.5');
  await paperwork.toSummary();
  await paperwork.submit();

  await step('Review Assignments');
  // BOL-5120 was never typed in, unlike BOL-77 above: it belongs to the carrier's assignment. The
  // truck and the trailer are those picked before.
  for (const item of ['Truck 25', 'T105', 'BOL-5120'])
    await driver.control(`driver-assignments-review-tick-${item}`).tap();
  await driver.control('driver-assignments-review-accept').tap();

  await see(driver, 'All tasks complete').waitFor();
  await banner(driver).getByText('No tasks to complete').waitFor();
  await driver.home.tap();

  await expect
    .poll(() => world.pull('readEquipment', { driverId: wanda }))
    .toMatchObject({
      vehicleId: truck25,
      trailerNames: ['T105'],
      assignment: { acceptedAt: expect.toSatisfy((atMs: number) => atMs > 0) },
    });
  // Reduces the hours to the few facts that the steps should have changed. The poll compares them
  // all at once and reads anew until every one of them has arrived.
  const readHours = async () => {
    // The last chart is taken as today's. It is left out of the uncertified ones below, since
    // certifying covers the days before it.
    const { hosLogs, hosCharts, pendingCarrierEdits } = await world.pull('readHours', { driverId: wanda });
    const today = hosCharts.at(-1);
    // Looks back 46 hours, from Wednesday 12:00 to Monday 14:00 for example, so that older driving
    // can't pass for the claimed segments.
    const lastTwoDays = hosLogs.filter(({ logAtMs }) => logAtMs > Date.now() - 46 * MILLISECONDS_IN_HOUR);
    return {
      dutyStatus: hosLogs.at(-1)?.dutyStatus,
      hasClaimed: lastTwoDays.some(({ dutyStatus }) => dutyStatus === DRIVING_ID),
      shippingDocs: today?.shippingDocs,
      uncertified: hosCharts.filter((chart) => !chart.submitted && chart !== today).length,
      pendingCarrierEdits,
    };
  };
  await expect.poll(readHours).toEqual({
    dutyStatus: ON_DUTY_ID,
    hasClaimed: true,
    shippingDocs: expect.stringContaining('BOL-5120'),
    uncertified: 0,
    pendingCarrierEdits: [],
  });
  // Two inspections were signed, but the trailer's isn't listed under the truck.
  await expect.poll(() => world.pull('readInspections', { vehicleId: truck25 })).toHaveLength(1);
  // There must be exactly one document with three fields. The empty objects accept any content, so
  // only the first value is compared.
  await expect
    .poll(() => world.pull('readDocuments', { driverId: wanda }))
    .toMatchObject([{ fieldInputs: [{ stringFieldInput: { value: 'Joliet Fuel' } }, {}, {}] }]);
});

worldTest(
  'steps with nothing to review need no press; a pause, a reload and a lost network lose no step',
  async ({ phone, world }) => {
    // Four review steps stand before the two that need the driver, so he should arrive at “Select
    // Vehicle” without a press.
    const names = ['reviewCarrierEdits', 'reviewUnassignedHours', 'certifyLogs', 'reviewCarrierAssignment'];
    await giveWizard(world, makeWizardChain([...names, 'selectVehicle', 'goOnDuty'].map((name) => ({ name }))));
    const driver = await openDriverApp(phone);
    // Recording has to begin before the sign-in, since a step that passes by itself may be drawn
    // for a moment only.
    const readPages = await recordPages(phone.page);
    await driver.startSignIn('maria');
    await reachStep(driver, 'Select Vehicle');
    // Of the four reviews two show their page briefly, and the carrier's edits and assignment are
    // passed without one. The sign-in page is dropped because it was there when the recording
    // began.
    expect((await readPages()).filter((name) => name !== 'DriverSigninPage')).toEqual([
      'DriverBulkAssignDrivingSegmentsPage',
      'DriverHosCertifyLogPage',
      'DriverVehiclePickerPage',
    ]);

    // After the browser's way back the step must still have its pause button. The banner then
    // names the same task and leads back to it.
    await phone.page.goBack();
    await pauseButton(driver).tap();
    await banner(driver).getByText('NEXT TASK').waitFor();
    await banner(driver).getByText('Select vehicle').tap();
    await driver.control(`driver-vehicle-list-select-vehicle-${truck18}`).tap();
    await driver.control('driver-vehicle-confirm').tap();
    // Tom still holds the vehicle.
    await see(driver, 'Claim anyway').tap();
    await reachStep(driver, 'Go on Duty');

    // The app starts again without a network, so the wizard and the place reached in it have to
    // come from the phone. The last step is also done offline, and the office learns of it only
    // after `goOnline`.
    await driver.goOffline();
    await driver.reopen();
    await driver.control('driverHosGoOnDutyPage_goOnDutyButton').tap();
    await see(driver, 'All tasks complete').waitFor();
    await driver.control('driver-assignments-edit-button').getByText('Truck 18').waitFor();
    await driver.goOnline();
    await expect
      .poll(async () => (await world.pull('readHours', { driverId: maria })).hosLogs.at(-1))
      .toMatchObject({ dutyStatus: ON_DUTY_ID, vehicleId: truck18 });
  },
);

worldTest('a required step waits for its vehicle, and is left only with an explanation', async ({ phone, world }) => {
  const driver = await openDriverApp(phone);
  await driver.startSignIn('ivan');
  await reachStep(driver, 'Select Vehicle');
  // `count` doesn't wait, so it means something only because `reachStep` has seen the bar settle.
  // This step can be skipped, but not paused.
  expect(await pauseButton(driver).count()).toBe(0);
  await rightButton(driver, 'Skip').tap();
  // The inspection comes next and needs the vehicle that was skipped, so an alert asks for one.
  await driver.control('driverHosGoOnDutyPage_goOnDutyButton').tap();
  await see(driver, 'This step must be completed').waitFor();
  await confirmAlert(driver, see(driver, 'Select a vehicle'));

  // The vehicle is chosen outside the wizard, from the home page. The banner then takes him back
  // to the waiting inspection.
  await driver.control('driver-assignments-edit-button').tap();
  await driver.chooseVehicle(truck23);
  await driver.control('driver-assignments-done').tap();
  await banner(driver).getByText('Create vehicle DVIR').tap();
  await reachStep(driver, 'Create DVIR');
  // Neither a pause nor a skip is offered here; the way out leads through “Help” to an
  // explanation.
  expect([await pauseButton(driver).count(), await rightButton(driver, 'Skip').count()]).toEqual([0, 0]);

  await rightButton(driver, 'Help').tap();
  await driver.control('driver-wizard-help-continue').tap();
  await reachStep(driver, 'Explain');
  await driver.control('driver-wizard-feedback-text').fill('The truck is on the lift.');
  await rightButton(driver, 'Submit').tap();
  await see(driver, 'All tasks complete').waitFor();
  await driver.home.waitFor();

  // Other events may stand in the list and other properties in the event, so only these are
  // compared. `currNodeName` ties the message to the inspection that was left undone.
  await expect
    .poll(() => world.pull('readAnalyticsEvents'))
    .toContainEqual(
      expect.objectContaining({
        event: 'brix.driver.driver_wizard_submit_feedback',
        properties: expect.objectContaining({
          message: 'The truck is on the lift.',
          currNodeName: 'performVehicleDvirV2',
        }),
      }),
    );
  // Leaving the inspection doesn't take the vehicle from him.
  expect(await world.pull('readEquipment', { driverId: ivan })).toMatchObject({ vehicleId: truck23 });
});

/**
 * A valid node to build the broken tree from, so that its child is the only thing wrong with it.
 */
const { nodesById } = makeWizardChain([{ id: 'a', name: 'goOnDuty' }]);
const trees = (driverSigninWizard: object) => JSON.stringify({ driverSigninWizard });

worldTest('a wizard that cannot be read leaves the driver on a page that he can use', async ({ phone, world }) => {
  const driver = await openDriverApp(phone);
  // A step of an unknown name, a node that is its own child and would lead round for ever, and a
  // text that isn't JSON. The first two bring up an alert; the last has no `isTold`, so no alert
  // is awaited.
  const cases = [
    { text: trees(makeWizardChain([{ name: 'washTruck' }])), isTold: true },
    { text: trees({ rootNodeId: 'a', nodesById: { a: { ...nodesById.a, child: 'a' } } }), isTold: true },
    { text: '<html>' },
  ];
  // One app goes through all the cases. Each text is set before its sign-in, and each round ends
  // signed out so that the next can begin.
  for (const { text, isTold } of cases) {
    await world.pull('setWizards', { driverId: maria, text });
    await driver.startSignIn('maria');
    if (isTold) await confirmAlert(driver, see(driver, 'Something unexpected happened'));
    await driver.goHome();
    await driver.signOut();
  }
});

worldTest('the sign-in goes on without a wizard whose query is never answered', async ({ phone, world }) => {
  const isForWizards = (request: Request) => Boolean(request.postData()?.includes('mobileAppWizards'));
  // A wizard request is neither continued nor aborted, so it stays open with no answer and no
  // error. The route has to be in place before the app opens.
  await phone.page.route(`**${phoneHostPaths.http}?*`, async (route) => {
    if (!isForWizards(route.request())) await route.continue();
  });
  // There is a wizard to be had, so a missing banner at the end is due to the unanswered query.
  await giveWizard(world, premadeSigninWizard());
  const driver = await openDriverApp(phone);
  // Listening begins together with the sign-in, since a request sent before `waitForRequest` would
  // be missed. It also proves that the query was really made.
  await Promise.all([phone.page.waitForRequest(isForWizards), driver.startSignIn('maria')]);
  await world.passTime(MILLISECONDS_IN_MINUTE);
  await driver.goHome();
  expect(await banner(driver).count()).toBe(0);
});
