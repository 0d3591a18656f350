import { expect } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time_constants.ts';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import type { DemoDriver } from '../../local/cloud/demo/drivers.ts';
import { demoDrivers } from '../../local/cloud/demo/drivers.ts';
import { smallFirm } from '../../local/cloud/demo/organizations.ts';
import { pointCameraAtBarcode } from '../fake_camera.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';
import { Paperwork } from './paperwork.ts';

const arrives = { timeout: 30_000 };

async function newestDocumentOf(world: TestWorld, driver: DemoDriver) {
  return (await world.pull('readDocuments', { driverId: demoDrivers[driver] }))[0];
}

worldTest(
  'a proof of delivery with every kind of field reaches the office and a second phone',
  async ({ phone, otherPhone, world }) => {
    await pointCameraAtBarcode(phone.page);
    const driver = await openDriverApp(phone);
    const { page } = driver;
    const paperwork = new Paperwork(driver);
    const input = driver.control('driver-document-input');
    await driver.signIn('maria');
    await paperwork.openList();
    await paperwork.begin('Proof of delivery');
    await page.getByText('3 fields to complete').waitFor();

    await paperwork.openField(0);
    await input.fill(' PO-77');
    await paperwork.next('Delivered at');
    await driver.control('driver-document-date-time').tap();
    await page.getByTestId(/picker-confirm$/).click();
    await paperwork.next('Max 2 decimal places');
    await input.pressSequentially('12.567');
    expect(await input.inputValue()).toBe('12.56');
    await paperwork.next('Condition');
    await driver.control('driver-document-option-1').tap();
    await paperwork.next('What is damaged');
    await input.fill('A corner');
    await paperwork.next('Photos of the damage');
    await paperwork.addPhoto('damaged_carton.jpg');
    const photo = await paperwork.readShownPicture('driver-document-picture-0');
    await paperwork.next('Photos of the load');
    await paperwork.next('Received by');
    await input.fill('Pat Kim');
    await paperwork.next('Clear');
    // A drawing that was not accepted is gone at the next visit.
    await paperwork.sign();
    await driver.control('driver-document-next').getByText('Accept').waitFor();
    await driver.control('driver-document-previous').tap();
    await input.waitFor();
    await paperwork.next('Clear');
    expect(await driver.control('driver-document-next').innerText()).toBe('Next');
    await paperwork.sign();
    await paperwork.next('Bill of lading');
    await driver.control('driver-document-add-page').tap();
    await page.getByRole('alertdialog').getByText('allow').click();
    await page.waitForFunction(() => document.querySelector('video')?.videoWidth);
    await driver.control('driver-document-shutter').tap();
    const scan = await paperwork.readShownPicture('driver-document-picture-0');
    await paperwork.next('Seals');
    await driver.control('driver-document-scan-barcode').tap();
    await page.getByRole('alertdialog').getByText('allow').click();
    await page.getByText('Accept').tap();
    await paperwork.next('Notes');
    await input.fill('Dock 4');
    await paperwork.next('Submit Document');
    await paperwork.openField(7);
    const signature = await paperwork.readShownPicture('driver-document-signature');
    await paperwork.toSummary();
    await paperwork.submit();

    await expect
      .poll(() => newestDocumentOf(world, 'maria'), arrives)
      .toMatchObject({
        notes: 'Dock 4',
        fieldInputs: [
          { stringFieldInput: { value: 'PO-77' } },
          { dateTimeFieldInput: { dateTimeMs: expect.toSatisfy((ms: number) => Math.abs(ms - Date.now()) < 600_000) } },
          { numberFieldInput: { value: 12.56 } },
          { optionSelectFieldInput: { optionValues: [{ selected: false }, { selected: true }, { selected: false }] } },
          { stringFieldInput: { value: 'A corner' } },
          { mediaUploadFieldInput: { values: [{ state: 2 }] } },
          { mediaUploadFieldInput: { values: [] } },
          { signatureFieldInput: { name: 'Pat Kim' } },
          { scannedDocumentFieldInput: { values: [{ state: 2 }] } },
          { barcodeFieldInput: { barcodes: [{ barcodeValue: 'A12', barcodeType: 'CODE_39' }] } },
        ],
      });
    const inputs = (await newestDocumentOf(world, 'maria'))?.fieldInputs ?? [];
    const uuids = inputs.flatMap(
      (field) => field.signatureFieldInput?.uuid ?? picturesOfInput(field).map(({ uuid }) => uuid),
    );
    await expect
      .poll(() => Promise.all(uuids.map(async (uuid) => (await world.pull('readMediaUpload', { uuid })).file)), arrives)
      .toEqual([
        { contentType: 'image/jpeg', base64: photo },
        { contentType: 'image/png', base64: signature },
        { contentType: 'image/jpeg', base64: scan },
      ]);

    const second = await openDriverApp(otherPhone);
    const there = new Paperwork(second);
    await second.signIn('maria');
    await there.openList();
    await there.rows.first().tap();
    await there.openField(5);
    expect(await there.readShownPicture('driver-document-picture-0')).toBe(photo);
    await there.next('Photos of the load');
    await there.next('Received by');
    expect(await there.readShownPicture('driver-document-signature')).toBe(signature);

    // This phone has no camera: both ways in have a way out.
    for (const [label, opener] of [
      ['Bill of lading', 'driver-document-add-page'],
      ['Seals', 'driver-document-scan-barcode'],
    ] as const) {
      await there.next(label);
      await second.control(opener).tap();
      await second.control('global-scanner-no-permission').waitFor();
      await second.control('global-scanner-dismiss').tap();
      await second.control(opener).waitFor();
    }

    await page.goto(`/local/office#desk=documents&driver=${demoDrivers.maria}`);
    const received = page.locator('article', { hasText: 'PO-77' });
    await expect
      .poll(() => received.getByAltText('Received by').getAttribute('src'))
      .toBe(`data:image/png;base64,${signature}`);
  },
);

worldTest.for([
  { engine: 'the library', flags: {} },
  { engine: 'the queue', flags: { hasUseDriverMediaUploadQueue: true } },
  { engine: 'the background uploader', flags: { hasUseDriverMediaUploadQueue: true, hasBackgroundUploader: true } },
])(
  'with $engine a receipt that was sent and edited without a network arrives once',
  async ({ flags }, { phone, world }) => {
    await world.pull('setFlags', { organizationId: smallFirm, flags });
    const before = await world.pull('readDocuments', { driverId: demoDrivers.sam });
    const driver = await openDriverApp(phone);
    const paperwork = new Paperwork(driver);
    await driver.signIn('sam');
    await paperwork.openList();
    await paperwork.rows.first().waitFor();
    await driver.goOffline();

    await paperwork.begin('Parcel scan');
    await driver.page.getByText('Document contains unsupported field type.').waitFor();
    await driver.control('globalBaseAlert_confirm_button').tap();
    await driver.control('driver-document-template').getByText('Fuel receipt').tap();
    await paperwork.openField(0);
    await driver.control('driver-document-input').fill('Bend Fuel');
    await paperwork.next('Amount paid');
    await driver.control('driver-document-input').fill('310.5');
    await paperwork.next('Photo of the receipt');
    await paperwork.addPhoto('pallets.jpg');
    await paperwork.toSummary();
    await paperwork.submit();
    await paperwork.rows.first().getByText('Pending upload').waitFor();

    // The wrong photo out, the right one in.
    await paperwork.rows.first().tap();
    await paperwork.openField(2);
    await paperwork.addPhoto('receipt.jpg');
    const photo = await paperwork.readShownPicture('driver-document-picture-1');
    await driver.control('driver-document-remove-picture-0').tap();
    await paperwork.toSummary();
    await paperwork.submit();

    await driver.reopen();
    await paperwork.openList();
    await paperwork.rows.first().getByText('Pending upload').waitFor();
    await driver.goOnline();
    await expect
      .poll(
        async () => {
          await world.passTime(MILLISECONDS_IN_MINUTE);
          return (await newestDocumentOf(world, 'sam'))?.fieldInputs;
        },
        { ...arrives, interval: 400 },
      )
      .toMatchObject([
        { stringFieldInput: { value: 'Bend Fuel' } },
        {},
        { mediaUploadFieldInput: { values: [{ state: 2 }] } },
      ]);
    const [document, ...older] = await world.pull('readDocuments', { driverId: demoDrivers.sam });
    expect(older).toEqual(before);
    const uuid = document?.fieldInputs[2]?.mediaUploadFieldInput?.values[0]?.uuid ?? '';
    expect((await world.pull('readMediaUpload', { uuid })).file?.base64).toBe(photo);
    const colorOfRow = (index: number) =>
      paperwork.rows
        .nth(index)
        .getByText('Submitted')
        .evaluate((status) => getComputedStyle(status).color);
    await expect.poll(() => colorOfRow(0), arrives).toBe(await colorOfRow(1));
  },
);
