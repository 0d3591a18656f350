/**
 * After a start at which the disk couldn't be read the driver has to sign in again. What he had begun, and what waited to be
 * sent, joins the new run.
 */

import '../../test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { selectGlobalCurrentToastMessage } from '#alerts/toasts/toast_messages_selectors.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { selectDriverDocuments } from '#driver/documents/driver_documents_selectors.ts';
import { driverDocumentStringFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import { driverSetDvirFormVehicleSafety } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverPersistableDvirDrafts } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import { demoVehicles } from '../../local/cloud/demo/vehicles.ts';
import { setFaults } from '../../local/faults.ts';
import type { DriverApp } from '../../test/apps/driver_app.ts';
import { openDvirForm, startOnDvirList } from '../../test/driver/driver_inspections.ts';
import {
  beginDocument,
  editField,
  receivedPhotos,
  startWithEngine,
  submitReceipt,
} from '../../test/driver/driver_paperwork.ts';

async function startFromUnreadableDisk(app: DriverApp, whileUnread = () => {}): Promise<void> {
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await app.kill();
  app.phone.storage.findFault = () => new Error('broken');
  await app.start();
  whileUnread();
  app.phone.storage.findFault = () => undefined;
  await app.pass(5 * MILLISECONDS_IN_SECOND);
}

test('a receipt that he is filling in', async () => {
  const app = await startWithEngine('library');
  await beginDocument(app, 'Fuel receipt');
  await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel'));
  await startFromUnreadableDisk(app);
  await app.signIn('sam');
  await app.restart();
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await beginDocument(app, 'Fuel receipt');
  expect(JSON.stringify(app.select(selectDriverDocuments).currentDocument)).toContain('Bend Fuel');
});

test('an inspection', async () => {
  const app = await startOnDvirList('maria', demoVehicles.truck22);
  await openDvirForm(app);
  app.dispatch(driverSetDvirFormVehicleSafety(VehicleSafety.safe));
  await startFromUnreadableDisk(app);
  await app.signIn('maria');
  await app.restart();
  expect(app.select(selectDriverPersistableDvirDrafts)).toMatchObject([{ vehicleSafety: VehicleSafety.safe }]);
});

test.each([
  ['a photo in the upload queue is sent', false],
  ['or told as lost where the disk is found empty', true],
])('%s', async (_, isEmptied) => {
  const app = await startWithEngine('queue');
  setFaults(app.line.id, { storageFails: true });
  await submitReceipt(app, ['first']);
  await app.pass(MILLISECONDS_IN_MINUTE);
  await startFromUnreadableDisk(app, () => {
    setFaults(app.line.id, { storageFails: false });
    if (!isEmptied) return;
    app.phone.storage.disk.clear();
    app.phone.files.contents.clear();
  });
  await app.signIn('sam');
  await app.pass(6 * MILLISECONDS_IN_MINUTE);
  const toast = app.select(selectGlobalCurrentToastMessage);
  expect([receivedPhotos('sam'), toast?.title]).toEqual(
    isEmptied
      ? [[[undefined]], { id: 'mediaUpload-message-lost', variables: { date: 'Mon, Jun 3' } }]
      : [[['first']], undefined],
  );
});
