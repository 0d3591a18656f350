/** What a driver has begun to fill in, while a stop, a truck, another task or a flat battery comes between. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { driverPressAssignmentsDone } from '#driver/assignments/driver_assignments_page_actions.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverDocumentSelected } from '#driver/documents/driver_documents_actions.ts';
import {
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsTemplates,
} from '#driver/documents/driver_documents_selectors.ts';
import {
  driverDocumentNumberFieldUpdate,
  driverDocumentStringFieldUpdate,
} from '#driver/documents/fields/document_field_actions.ts';
import { DocumentState, emptyFieldInputs } from '#driver/documents/model/document_types.ts';
import { driverSetDvirFormHasVehicleDefect, driverSetDvirLicensePlate } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirForm } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { selectDriverAvailableDvirTargets } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { selectDriverLostVehicleName } from '#driver/vehicles/driver_vehicles_selectors.ts';
import {
  driverExecuteNextWizardNode,
  driverPauseWizard,
  driverResumeWizard,
  driverSkipWizardNode,
} from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentDispatchJobId } from '#driver/wizards/driver_wizards_selectors.ts';
import { demoRoutes, demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import { demoTemplateUuid } from '#local/cloud/demo/document_templates.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { documentsOfDriver, driverDocuments } from '#local/cloud/documents/documents.ts';
import { inspections } from '#local/cloud/inspections/inspection_records.ts';
import { dispatchLevers } from '#local/levers/dispatch_levers.ts';
import { documentLevers } from '#local/levers/document_levers.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { equipmentLevers } from '#local/levers/equipment_levers.ts';
import { inspectionLevers } from '#local/levers/inspection_levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { confirmVehicle, pressTrailer, untilSettled } from '#test/driver/driver_equipment.ts';
import { openDvirForm, signDvirForm } from '#test/driver/driver_inspections.ts';
import { beginDocument, editField, submitDocumentOn } from '#test/driver/driver_paperwork.ts';
import { comeTo, leave, startOnRoute } from '#test/driver/driver_stops.ts';
import { atHome, describeWizard, doInWizard, giveStopTasks, inStep } from '#test/driver/driver_wizards.ts';

/**
 * The tests name up to three stops of the demo route. South Bend is the one the driver comes to
 * first in nearly all of them; Elkhart and Fort Wayne stand for what follows after it.
 */
const { southBend, elkhart, fortWayne } = demoStops;
const { home } = KorvaneDriverPaths;
/**
 * The key of the one defect these tests enter. It is a string because the form keeps its defects
 * in an object by key, and the tests look it up there again.
 */
const LIGHTS = '18';
const delivery = { name: 'submitDocument', documentTemplateName: 'Proof of delivery' };
const receipt = { name: 'submitDocument', documentTemplateName: 'Fuel receipt' };
/**
 * The same step as the plain receipt, but with a requisite. The selector behind
 * hasCompletedDocument returns true whatever the state, so this condition by itself never makes
 * the step fail.
 */
const required = { ...receipt, requisiteCondition: 'hasCompletedDocument' };
/**
 * Unlike the document's requisite, this one is answered from the reports that were signed, so the
 * step does hold the driver until there is one.
 */
const requiredInspection = { name: 'performVehicleDvirV2', requisiteCondition: 'hasCreatedVehicleDvir' };
/**
 * What a resumed wizard looks like with the document's page open on top of home. Tests compare
 * with it as a whole, so a page too many in the stack fails them as well.
 */
const inDocument = inStep('submitDocument', 'home documentSummary');
const pageOf = (dispatchJobId: number) =>
  makePath(KorvaneDriverPaths.dispatchJob, { dispatchRouteId: demoRoutes.live, dispatchJobId });

/**
 * Leaves a mark in the open form without signing it. If the mark is still there later, the form is
 * the one the driver had begun and not a fresh one.
 */
const findDefect = (app: DriverApp) =>
  app.dispatch(driverSetDvirFormHasVehicleDefect({ key: LIGHTS, hasDefect: true }));
const defects = (app: DriverApp) => app.select(selectDriverDvirForm).vehicleDefects;
/**
 * Gives undefined where no document is open and an object with an empty value where a blank one
 * is. A test that expects the empty value therefore proves also that a document has been opened.
 */
const station = (app: DriverApp) => app.select(selectDriverDocumentsCurrentDocument)?.fields[0]?.value;
const typeStation = (app: DriverApp, text: string) => editField(app, 0, driverDocumentStringFieldUpdate(text));
/**
 * Reads the local cloud and not the app, so a paper counts only once it has arrived there as
 * submitted. Drafts are left out. Each entry pairs the station with the stop, as in ['Gary Fuel',
 * null] for a receipt that belongs to no stop.
 */
const sentStations = () =>
  documentsOfDriver(demoDrivers.rosa)
    .filter(({ state }) => state === DocumentState.submitted)
    .map(({ fieldInputs, dispatchJobId }) => [fieldInputs[0]?.stringFieldInput?.value, dispatchJobId]);

/**
 * Fills in the second field and sends the open document. The station in the first field has to be
 * typed before, since this helper leaves it alone.
 */
async function submit(app: DriverApp): Promise<void> {
  await editField(app, 1, driverDocumentNumberFieldUpdate(310.5));
  await submitDocumentOn(app);
  await app.pass(10);
}

// The first list holds the tasks of the stop, the second those of the sign-in. The inspection is
// thus already running when the stop's receipt comes up, and must not be replaced by it.
test('a required inspection outlasts the arrival at a stop, whose tasks follow it', async () => {
  const app = await startOnRoute([receipt], [{ name: 'selectVehicle' }, requiredInspection]);
  await confirmVehicle(app, demoVehicles.truck17);
  const inInspection = describeWizard(app);
  expect(inInspection).toMatchObject({ step: 'performVehicleDvirV2', pages: expect.stringMatching(/driverDvirForm$/) });
  findDefect(app);
  await comeTo(app, southBend);
  expect(app.alert).toMatchObject({ title: { id: 'routeStopArrival-title-stopArrival-2' } });
  // Several alerts can stand in a row, and each press closes the one in front. The page below is
  // compared only when none is left.
  while (app.alert) app.press();
  // The step, the pages and the entered defect must all be as they were before the arrival.
  expect([describeWizard(app), defects(app)]).toMatchObject([inInspection, { [LIGHTS]: { hasDefect: true } }]);

  // Signing ends the last task of the sign-in. The receipt of the stop is then the next step, but
  // it waits with the driver at home until he resumes the wizard.
  await signDvirForm(app, 'unsafe');
  expect(describeWizard(app)).toEqual({ ...atHome, step: 'submitDocument' });
  expect(await doInWizard(app, driverResumeWizard(home))).toEqual(inDocument);
  await untilSettled(app);
  // Exactly one report: neither the arrival nor the change from one wizard to the other has made
  // the driver's form go out twice.
  expect(inspectionLevers.readInspections({ vehicleId: demoVehicles.truck17 })).toHaveLength(1);
});

test('what was begun before the battery died is there when the same task is opened again', async () => {
  const app = await startOnRoute([receipt]);
  // Two things are begun before the restart: an inspection form, opened apart from the stop's
  // task, and then the receipt of that task. Both have to come back, each from its own place.
  await openDvirForm(app);
  findDefect(app);
  app.dispatch(driverSetDvirLicensePlate('KV 1'));
  await comeTo(app, southBend);
  app.press('wizard-node-submitDocument');
  await typeStation(app, 'Joliet Fuel');
  await app.restart();
  // The truck gets another name and VIN after the driver has filled in his form. The 30 seconds
  // that follow give the app time to download the change.
  vehicles.change(demoVehicles.truck17, { name: 'Truck 17 B', vin: '1KVAHHDR2RL000025' });
  await app.pass(30_000);
  while (app.alert) app.press();
  expect(await doInWizard(app, driverResumeWizard(home))).toEqual(inDocument);
  expect(station(app)).toEqual({ value: 'Joliet Fuel' });

  await openDvirForm(app);
  // The form is a mixture: name and VIN are the truck's new ones, while the defect and the plate
  // 'KV 1' are what the driver had entered. Restoring the whole old form would fail here, and so
  // would a blank one.
  expect(app.select(selectDriverDvirForm)).toMatchObject({
    target: { instanceName: 'Truck 17 B' },
    vehicleDefects: { [LIGHTS]: { hasDefect: true } },
    licensePlate: 'KV 1',
    vin: '1KVAHHDR2RL000025',
    location: expect.stringMatching(/./),
  });
});

test('a receipt that a driver opens from the list a day after he began one at a stop is a new one, and of no stop', async () => {
  const app = await startOnRoute([receipt]);
  await comeTo(app, southBend);
  app.press('wizard-node-submitDocument');
  await typeStation(app, 'Joliet Fuel');
  await doInWizard(app, driverPauseWizard());
  await leave(app, southBend);
  // Killed and started apart, unlike a plain restart, so that the day goes by while the app isn't
  // running.
  await app.kill();
  await app.pass(MILLISECONDS_IN_DAY);
  await app.start();
  // The document is chosen by the name of its template, so the templates must have been loaded
  // first.
  await app.until(selectDriverDocumentsTemplates);
  await beginDocument(app, 'Fuel receipt');
  // The draft from the stop held 'Joliet Fuel'. An empty station shows that the list has opened a
  // new document and not that draft.
  expect(station(app)).toEqual({ value: '' });
  await typeStation(app, 'Gary Fuel');
  await submit(app);
  await untilSettled(app);
  // One paper in all, with null for its stop. The draft begun at South Bend was neither sent along
  // nor did it pass its stop on to the new receipt.
  expect(sentStations()).toEqual([['Gary Fuel', null]]);
});

// Both ways of turning away from an opened document are put through the same restart. The function
// in each row takes the driver from the open document to the moment before it.
test.each<[string, (app: DriverApp) => Promise<unknown>]>([
  ['skipped', (app) => doInWizard(app, driverSkipWizardNode())],
  [
    'put off until he drove on',
    async (app) => {
      await doInWizard(app, driverPauseWizard());
      await leave(app, southBend);
    },
  ],
])('a stop’s document that the driver has %s does not stand before him at the next start', async (_, turnAway) => {
  const app = await startOnRoute([receipt]);
  await comeTo(app, southBend);
  app.press('wizard-node-submitDocument');
  await app.pass(10);
  await turnAway(app);
  await app.restart();
  // The receipt was open once, so an app that simply restored the last page would show it again.
  // Home is all that may be there.
  expect(describeWizard(app).pages).toBe('home');
});

test('a step is done by its own paper alone', async () => {
  const app = await startOnRoute([{ ...delivery, requisiteCondition: 'hasCompletedDocument' }, requiredInspection]);
  await comeTo(app, southBend);
  app.press('wizard-node-submitDocument');
  await typeStation(app, 'Order 7');
  // The driver goes to the stop's page without pausing, so the wizard still stands at its first
  // step while he fills in a paper of another kind.
  app.dispatch(globalNavigate(pageOf(southBend)));
  await beginDocument(app, 'Fuel receipt');
  await typeStation(app, 'Joliet Fuel');
  await submit(app);
  // A receipt was sent, but the step asks for a proof of delivery. Papers count for a step only if
  // their template has the same name, so the wizard has not moved on to the inspection.
  expect(describeWizard(app)).toMatchObject({ step: 'submitDocument', isActive: true });
  expect(await doInWizard(app, driverResumeWizard(home))).toEqual(inDocument);
  // Resuming opens a blank document: the 'Joliet Fuel' of the receipt has not got into the proof
  // of delivery.
  expect(station(app)).toEqual({ value: '' });
});

test('a required receipt that was begun before the battery died goes on with its task, which it ends', async () => {
  // The second task is there to show where the wizard goes once the receipt is sent; with the
  // receipt alone it would simply end.
  const app = await startOnRoute([required, { name: 'enterShippingIds' }]);
  await comeTo(app, southBend);
  app.press('wizard-node-submitDocument');
  await typeStation(app, 'Joliet Fuel');
  await app.restart();
  await app.until(selectDriverDocumentsTemplates);
  while (app.alert) app.press();
  expect(await doInWizard(app, driverResumeWizard(home))).toEqual(inDocument);
  expect(station(app)).toEqual({ value: 'Joliet Fuel' });
  await submit(app);
  // Sending the restored document must end the step it was begun for, although the app has been
  // restarted in between.
  expect(describeWizard(app)).toMatchObject({ step: 'enterShippingIds', isActive: true });
  await untilSettled(app);
  // The stop is kept through the restart too. A receipt begun from the list would have null in
  // this place.
  expect(sentStations()).toEqual([['Joliet Fuel', southBend]]);
});

test('the next stop’s tasks come where one download tells of both the departure and the arrival', async () => {
  const app = await startOnRoute([receipt]);
  giveStopTasks(elkhart, [receipt]);
  await comeTo(app, southBend);
  // No departure from South Bend is reported by itself before this, so the app has to work out
  // both changes from what it downloads next.
  await comeTo(app, elkhart);
  while (app.alert) app.press();
  expect(describeWizard(app).step).toBe('submitDocument');
  // Both stops ask for the same receipt, so the name of the step cannot tell them apart. Only the
  // job's id shows that the task is Elkhart's.
  expect(app.select(selectDriverCurrentDispatchJobId)).toBe(elkhart);
});

test('a stop at which the driver says that he has not arrived asks for nothing until he does', async () => {
  const app = await startOnRoute([]);
  // The flag has to reach the app before the arrival, hence the 15 seconds after it. Elkhart is
  // then entered without South Bend, which is out of sequence.
  driverAppLevers.setFlags({
    organizationId: haulage,
    flags: { hasDispatchMobileOutOfSequenceArrivalAlert: true },
  });
  await app.pass(15_000);
  giveStopTasks(elkhart, [required]);
  await comeTo(app, elkhart);
  expect(describeWizard(app).step).toBe('submitDocument');
  // With this button the driver denies the arrival that the app has noticed. The task, which was
  // already set up behind the alert, has to be withdrawn.
  app.press('routeStopArrival-secondary-outOfSequence');
  await app.pass(15_000);
  // Neither a step nor an alert with a button into the wizard may remain, or the driver could
  // still get to the tasks of a stop he is not at.
  expect([describeWizard(app).step, app.alert]).toMatchObject([undefined, { wizardButton: undefined }]);
  app.press();
  await comeTo(app, elkhart);
  expect(describeWizard(app).step).toBe('submitDocument');
});

test('a lost truck waits until the form is closed', async () => {
  const app = await startOnRoute([]);
  await openDvirForm(app);
  findDefect(app);
  // The truck is taken from the driver in the cloud while his form is open. The app learns of it
  // within the 30 seconds, but must not cover the form with its alert.
  equipmentLevers.removeFromVehicle({ driverId: demoDrivers.rosa });
  await app.pass(30_000);
  expect(describeWizard(app).pages).toMatch(/driverDvirForm$/);
  await signDvirForm(app, 'unsafe');
  expect(describeWizard(app).pages).toMatch(/mutexAlert$/);
  expect(app.select(selectDriverLostVehicleName)).toBe('Truck 17');
});

test.each([
  ['the tasks of his sign-in', [{ name: 'selectVehicle' }]],
  ['nothing else to do', []],
])('a driver who signs in at a stop with %s comes to its tasks', async (_, signInTasks) => {
  // The callback has the driver at South Bend when he signs in, so there is no later arrival that
  // could start the stop's tasks.
  const app = await startOnRoute([receipt], signInTasks, () => dispatchLevers.enterStop({ dispatchJobId: southBend }));
  // Gets through the sign-in's steps if there are some. The stop's own task must wait inactive at
  // this point, since the loop would otherwise skip it and the last check would fail.
  while (describeWizard(app).isActive) await doInWizard(app, driverSkipWizardNode());
  while (app.alert) app.press();
  expect(await doInWizard(app, driverResumeWizard(home))).toMatchObject({ step: 'submitDocument', isActive: true });
});

test('what the office has asked for and the driver has sent from his other phone shows as it was sent, not as he had begun it here', async () => {
  const app = await startOnRoute([]);
  const { id } = documentLevers.requireDocument({
    driverId: demoDrivers.rosa,
    templateUuid: demoTemplateUuid(haulage, 'fuel'),
  });
  await app.pass(15_000);
  app.dispatch(driverDocumentSelected(id));
  await typeStation(app, 'Joliet');
  // Another document becomes the current one, so that selecting the first again has to fetch it
  // anew instead of showing what is still open.
  await beginDocument(app, 'Parcel scan');
  const fieldInputs = [{ ...emptyFieldInputs, stringFieldInput: { value: 'Gary Fuel' } }];
  // Stands for the other phone: the same document is now submitted in the cloud with 'Gary Fuel',
  // while this phone still holds the unsent 'Joliet'. The submitted one has to win.
  driverDocuments.change(id, { state: DocumentState.submitted, fieldInputs });
  await app.pass(15_000);
  app.dispatch(driverDocumentSelected(id));
  expect(station(app)).toEqual({ value: 'Gary Fuel' });
});

test.each([['enterShippingIds'], ['certifyLogs']])(
  'a receipt that a stop offers and the driver never opened holds up no later stop, after he drove off from the task %s',
  async (name) => {
    // Three stops in a row: one whose task is begun and left, one whose receipt is never opened,
    // and one with a required inspection that must come up at its arrival.
    const app = await startOnRoute([{ name }]);
    giveStopTasks(elkhart, [receipt]);
    giveStopTasks(fortWayne, [requiredInspection]);
    await comeTo(app, southBend);
    while (app.alert) app.press();
    await doInWizard(app, driverResumeWizard(home));
    await leave(app, southBend);
    await comeTo(app, elkhart);
    await leave(app, elkhart);
    while (app.alert) app.press();
    await comeTo(app, fortWayne);
    // Were the receipt still in the way, this would read 'submitDocument' and Elkhart.
    expect([describeWizard(app).step, app.select(selectDriverCurrentDispatchJobId)]).toEqual([
      'performVehicleDvirV2',
      fortWayne,
    ]);
  },
);

test('the tasks of a sign-in go on when the truck leaves the stop at which the driver has signed in', async () => {
  const app = await startOnRoute([receipt], [{ name: 'selectVehicle' }, { name: 'enterShippingIds' }], () =>
    dispatchLevers.enterStop({ dispatchJobId: southBend }),
  );
  await confirmVehicle(app, demoVehicles.truck17);
  while (app.alert) app.press();
  expect(describeWizard(app)).toMatchObject({ step: 'enterShippingIds', isActive: true });
  // The wizard belongs to the sign-in and not to the stop, so leaving the stop must change
  // nothing. The same check stands before and after it.
  await leave(app, southBend);
  expect(describeWizard(app)).toMatchObject({ step: 'enterShippingIds', isActive: true });
});

test.each([
  ['a sign-in', false],
  ['a stop', true],
])(
  'of two trailers that %s requires, the one inspected before the battery died is not asked for again',
  async (_, isAtStop) => {
    const trailerInspection = { name: 'performTrailerDvirV2', requisiteCondition: 'hasCreatedTrailerDvir' };
    const tasks = [trailerInspection, { name: 'enterShippingIds' }];
    // At a stop the trailers are chosen outside the wizard; at a sign-in the selectTrailer step
    // comes first, and confirming the choice leads on to the inspection.
    const app = isAtStop ? await startOnRoute(tasks) : await startOnRoute([], [{ name: 'selectTrailer' }, ...tasks]);
    for (const name of ['Flatbed 2', 'Flatbed 3']) pressTrailer(app, name);
    app.dispatch(driverPressAssignmentsDone());
    await untilSettled(app);
    if (isAtStop) {
      await comeTo(app, southBend);
      while (app.alert) app.press();
      await doInWizard(app, driverResumeWizard(home));
    }
    // The form is opened by the target's place in the list. That place is looked up at each call,
    // because it need not be the same for both trailers or after the restart.
    const inspect = async (name: string) => {
      const targets = app.select(selectDriverAvailableDvirTargets);
      await openDvirForm(
        app,
        targets.findIndex(({ instanceName }) => instanceName === name),
      );
      await signDvirForm(app, 'safe');
    };
    await inspect('Flatbed 2');
    await app.restart();
    await app.pass(10_000);
    expect(await doInWizard(app, driverResumeWizard(home))).toMatchObject({ step: 'performTrailerDvirV2' });
    // One of two trailers is done. The step must neither be taken as finished nor have forgotten
    // the first report, which the second inspection alone then proves.
    expect((await doInWizard(app, driverExecuteNextWizardNode({}))).alert).toBe('wizard-stepMustBeCompleted');
    app.press();
    await inspect('Flatbed 3');
    expect(await doInWizard(app, driverExecuteNextWizardNode({}))).toMatchObject({ step: 'enterShippingIds' });
  },
);

test('a trailer that a driver has taken over is inspected by him, whatever the one before signs about it since', async () => {
  const app = await startOnRoute([{ name: 'performTrailerDvirV2', requisiteCondition: 'hasCreatedTrailerDvir' }]);
  pressTrailer(app, 'Flatbed 2');
  app.dispatch(driverPressAssignmentsDone());
  await untilSettled(app);
  // This inspection comes before the arrival and so before the step begins. It is too early to
  // count for the stop's task.
  await openDvirForm(app, 1);
  await signDvirForm(app, 'safe');
  await comeTo(app, southBend);
  while (app.alert) app.press();
  await doInWizard(app, driverResumeWizard(home));
  await app.pass(5000);
  // The newest record is the driver's own. A copy with another id, another author and the present
  // time makes a report on the same trailer that is late enough for the step, and differs from a
  // valid one in its author.
  const [own] = inspections.all().slice(-1);
  if (own) inspections.put({ ...own, id: 9001, authorDriverId: demoDrivers.maria, authorSignedAtMs: worldNowMs() });
  await untilSettled(app);
  expect((await doInWizard(app, driverExecuteNextWizardNode({}))).alert).toBe('wizard-stepMustBeCompleted');
});

test('of a team one inspects the trailer for both', async () => {
  const app = await startOnRoute([{ name: 'performTrailerDvirV2', requisiteCondition: 'hasCreatedTrailerDvir' }]);
  await app.addCoDriver('maria');
  pressTrailer(app, 'Flatbed 2');
  app.dispatch(driverPressAssignmentsDone());
  await untilSettled(app);
  await comeTo(app, southBend);
  while (app.alert) app.press();
  await doInWizard(app, driverResumeWizard(home));
  // The form is signed in the name of the driver whose view is open. The view goes to the
  // co-driver for the inspection and back again before the step is checked.
  app.dispatch(driverChangeViewingDriverId(demoDrivers.maria));
  await app.pass(5000);
  await openDvirForm(app, 1);
  await signDvirForm(app, 'safe');
  app.dispatch(driverChangeViewingDriverId(demoDrivers.rosa));
  await app.pass(5000);
  expect(await doInWizard(app, driverResumeWizard(home))).toMatchObject({ step: 'performTrailerDvirV2' });
  // The step has been done by the other member of the team, so it lets the first one pass, and as
  // the only task it ends the wizard.
  expect(await doInWizard(app, driverExecuteNextWizardNode({}))).toEqual(atHome);
});
