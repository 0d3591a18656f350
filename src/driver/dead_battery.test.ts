/** A phone that dies right after something was sent knows of it at its next start: nobody is asked for it again. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  driverDocumentNumberFieldUpdate,
  driverDocumentStringFieldUpdate,
} from '#driver/documents/fields/document_field_actions.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import { driverSetDvirLicensePlate } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirForm } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import {
  driverMessagesCreateMessage,
  driverMessagesUpdateNewMessageValue,
} from '#driver/messages/driver_messages_actions.ts';
import { selectDriverMessagesNewMessageValue } from '#driver/messages/driver_messages_selectors.ts';
import { driverResumeWizard } from '#driver/wizards/driver_wizards_actions.ts';
import { demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { messagesOf } from '#local/cloud/dispatch/driver_messages.ts';
import { documentsOfDriver } from '#local/cloud/documents/documents.ts';
import { dispatchLevers } from '#local/levers/dispatch_levers.ts';
import { inspectionLevers } from '#local/levers/inspection_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { confirmVehicle, untilSettled } from '#test/driver/driver_equipment.ts';
import { openDvirForm, signDvirForm, startOnDvirList } from '#test/driver/driver_inspections.ts';
import { editField, submitDocumentOn } from '#test/driver/driver_paperwork.ts';
import { describeWizard, doInWizard, giveStopTasks, giveWizard } from '#test/driver/driver_wizards.ts';

const { truck17, truck22 } = demoVehicles;
const requiredInspection = { name: 'performVehicleDvirV2', requisiteCondition: 'hasCreatedVehicleDvir' };
const requiredReceipt = {
  name: 'submitDocument',
  documentTemplateName: 'Fuel receipt',
  requisiteCondition: 'hasCompletedDocument',
};

/** What the driver has entered is on the disk as a draft. What he does last is not yet. */
async function dieAfter(app: DriverApp, send: () => unknown): Promise<void> {
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await send();
  await app.pass(MILLISECONDS_IN_SECOND);
  await app.kill();
  await app.start();
}

const countInspections = (vehicleId: number) => inspectionLevers.readInspections({ vehicleId }).length;

test('an inspection', async () => {
  const app = await startOnDvirList('maria', truck22);
  await openDvirForm(app);
  app.dispatch(driverSetDvirLicensePlate('KV 9'));
  await dieAfter(app, () => signDvirForm(app, VehicleSafety.safe));
  await openDvirForm(app);
  expect(app.select(selectDriverDvirForm).licensePlate).not.toBe('KV 9');
  expect(countInspections(truck22)).toBe(1);
});

test('an inspection that the sign-in requires', async () => {
  const app = await startDriverApp();
  giveWizard('rosa', [{ name: 'selectVehicle' }, requiredInspection, { name: 'enterShippingIds' }]);
  await app.signIn('rosa');
  await confirmVehicle(app, truck17);
  app.dispatch(driverSetDvirLicensePlate('KV 9'));
  await dieAfter(app, () => signDvirForm(app, VehicleSafety.safe));
  expect([countInspections(truck17), describeWizard(app).step]).toEqual([1, 'enterShippingIds']);
});

test('a receipt that a stop requires', async () => {
  const app = await startDriverApp();
  giveStopTasks(demoStops.southBend, [requiredReceipt, { name: 'enterShippingIds' }]);
  await app.signIn('rosa');
  await confirmVehicle(app, truck17);
  await untilSettled(app);
  while (app.alert) app.press();
  dispatchLevers.enterStop({ dispatchJobId: demoStops.southBend });
  await app.pass(15 * MILLISECONDS_IN_SECOND);
  while (app.alert) app.press();
  await doInWizard(app, driverResumeWizard(KorvaneDriverPaths.home));
  await editField(app, 0, driverDocumentStringFieldUpdate('Joliet Fuel'));
  await editField(app, 1, driverDocumentNumberFieldUpdate(310.5));
  await dieAfter(app, () => submitDocumentOn(app));
  const sent = documentsOfDriver(demoDrivers.rosa).filter(({ state }) => state === DocumentState.submitted);
  expect([sent.length, describeWizard(app).step]).toEqual([1, 'enterShippingIds']);
});

test('a message', async () => {
  const app = await startOnDvirList('maria');
  app.dispatch(driverMessagesUpdateNewMessageValue('I am late'));
  await dieAfter(app, () => app.dispatch(driverMessagesCreateMessage()));
  await app.pass(MILLISECONDS_IN_MINUTE);
  const sent = messagesOf(demoDrivers.maria).filter(({ messageBody }) => messageBody === 'I am late');
  expect([sent.length, app.select(selectDriverMessagesNewMessageValue)]).toEqual([1, '']);
});
