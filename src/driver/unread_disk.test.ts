/**
 * After a start at which the disk couldn't be read, or was cleared, the driver has to sign in again. What waited to be sent
 * joins the new run.
 */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectGlobalCurrentToastMessage } from '#alerts/toasts/toast_messages_selectors.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { storageErrorTexts } from '#device/storage/key_value_storage.ts';
import { selectDriverDocumentsCurrentDocument } from '#driver/documents/driver_documents_selectors.ts';
import { driverDocumentStringFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import { driverSetDvirFormVehicleSafety } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverPersistableDvirDrafts } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import { driverMessagesUpdateNewMessageValue } from '#driver/messages/driver_messages_actions.ts';
import { selectDriverMessagesNewMessageValue } from '#driver/messages/driver_messages_selectors.ts';
import {
  storageKeyOf,
  PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY as VERSION_KEY,
} from '#frame/persistence/persisted_keys_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { setFaults } from '#local/faults.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { confirmVehicle } from '#test/driver/driver_equipment.ts';
import { openDvirForm, startOnDvirList } from '#test/driver/driver_inspections.ts';
import {
  beginDocument,
  editField,
  receivedPhotos,
  startWithEngine,
  submitReceipt,
} from '#test/driver/driver_paperwork.ts';
import { describeWizard, giveWizard } from '#test/driver/driver_wizards.ts';

async function startFromUnreadableDisk(
  app: DriverApp,
  whileUnread: () => void | Promise<void> = () => undefined,
): Promise<void> {
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await app.kill();
  app.phone.storage.findFault = () => new Error('broken');
  await app.start();
  await whileUnread();
  app.phone.storage.findFault = () => undefined;
  await app.pass(5 * MILLISECONDS_IN_SECOND);
}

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

test.each<[string, DemoDriver, (app: DriverApp) => void]>([
  ['whose new version stores in another way', 'maria', ({ phone }) => phone.storage.disk.set(VERSION_KEY, 'older')],
  [
    'that finds a damaged record',
    'rosa',
    ({ phone: { storage } }) => {
      const hours = storageKeyOf('driverHosEld');
      storage.findFault = (operation, keys) =>
        /get/i.test(operation) && keys.includes(hours) && storage.disk.has(hours)
          ? new Error(storageErrorTexts.unreadableRow)
          : undefined;
    },
  ],
])(
  'an app %s clears its storage, but nothing that the driver has begun, and shows that to nobody else',
  async (_, first, spoil) => {
    const app = await startOnDvirList('maria', demoVehicles.truck22);
    await openDvirForm(app);
    app.dispatch(driverSetDvirFormVehicleSafety(VehicleSafety.safe));
    app.dispatch(driverMessagesUpdateNewMessageValue('I am late, since'));
    await beginDocument(app, 'Fuel receipt');
    await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel'));
    await app.pass(5 * MILLISECONDS_IN_SECOND);
    await app.kill();
    spoil(app);
    await app.start();
    expect(app.select(selectDriverAuthState)).toBe(DriverAuthStatus.signedOut);
    const begun = () => [
      app.select(selectDriverDocumentsCurrentDocument)?.fields[0]?.value,
      app.select(selectDriverMessagesNewMessageValue),
    ];
    await app.signIn(first);
    expect(begun()).toEqual(first === 'maria' ? [{ value: 'Bend Fuel' }, 'I am late, since'] : [undefined, '']);
    await app.signOut();
    await app.signIn('maria');
    expect(begun()).toEqual([undefined, 'I am late, since']);
    expect(app.select(selectDriverPersistableDvirDrafts)).toMatchObject([{ vehicleSafety: VehicleSafety.safe }]);
  },
);

test('an app that has cleared its storage in the middle of the sign-in’s tasks begins them anew', async () => {
  const app = await startDriverApp();
  giveWizard('rosa', [{ name: 'selectVehicle' }, { name: 'performVehicleDvirV2' }]);
  await app.signIn('rosa');
  await confirmVehicle(app, demoVehicles.truck17);
  expect(describeWizard(app).step).toBe('performVehicleDvirV2');
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await app.kill();
  app.phone.storage.disk.set(VERSION_KEY, 'older');
  await app.start();
  await app.signIn('rosa');
  expect(describeWizard(app)).toMatchObject({ step: 'selectVehicle', isActive: true, alert: undefined });
});
