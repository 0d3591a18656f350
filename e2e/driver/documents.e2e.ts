/*
 * Fills in driver documents page by page and compares what the office, a second phone and other
 * drivers then see. The first story carries one document through all its fields, keeps the base64
 * of each picture as the phone showed it, and looks for the same bytes in the cloud, at the
 * office's desk and on the other phone. The others cover mistakes in the input, a phone without a
 * camera, and a change of driver. `Paperwork` does the paging: `openField` takes a zero-based
 * index, and `next` the text expected on the page that follows.
 */
import { expect } from 'vitest';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { pointCameraAtBarcode } from '../fake_camera.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';
import { Paperwork } from './paperwork.ts';

/**
 * Gives undefined while the driver has no documents, so a poll on it simply tries again.
 */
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
    // The leading space is deliberate: the office must receive `PO-77` without it.
    await input.fill(' PO-77');
    await paperwork.next('Delivered at');
    await driver.control('driver-document-date-time').tap();
    await page.getByTestId(/picker-confirm$/).click();
    await paperwork.next('Max 2 decimal places');
    await input.fill('12.56');
    await paperwork.next('Condition');
    await driver.control('driver-document-option-1').tap();
    await paperwork.next('What is damaged');
    await input.fill('A corner');
    await paperwork.next('Photos of the damage');
    await paperwork.addPhoto('damaged_carton.jpg');
    const photo = await paperwork.readShownPicture('driver-document-picture-0');
    await paperwork.next('Photos of the load');
    // Passed without a picture, which is why the office later gets an empty list for this field.
    await paperwork.next('Received by');
    await input.fill('Pat Kim');
    const readTurn = () => page.evaluate(() => document.documentElement.dataset.turn);
    // Replaces the orientation calls of this page with ones that write to `data-turn` on the root
    // element, where `readTurn` finds it. Must be in place before the signature page opens, since
    // that page locks the screen.
    await page.evaluate(() => {
      const { dataset } = document.documentElement;
      screen.orientation.lock = async (way) => {
        dataset.turn = way;
      };
      screen.orientation.unlock = () => {
        dataset.turn = 'free';
      };
    });
    await paperwork.next('Clear');
    expect(await readTurn()).toBe('landscape');
    // A drawing that was not accepted is gone at the next visit.
    await paperwork.sign();
    await driver.control('driver-document-next').getByText('Accept').waitFor();
    await driver.control('driver-document-previous').tap();
    await input.waitFor();
    await paperwork.next('Clear');
    // The button says "Accept" while a drawing waits to be accepted, so "Next" shows that the pad
    // is empty again.
    expect(await driver.control('driver-document-next').innerText()).toBe('Next');
    await paperwork.sign();
    await paperwork.next('Bill of lading');
    // Leaving the signature page must release the lock that it took.
    expect(await readTurn()).toBe('free');
    await driver.control('driver-document-add-page').tap();
    await page.getByRole('alertdialog').getByText('allow').click();
    // `videoWidth` is 0 until the stream's size is known, and 0 keeps the wait going. A shutter
    // pressed earlier would have no frame to take.
    await page.waitForFunction(() => document.querySelector('video')?.videoWidth);
    await driver.control('driver-document-shutter').tap();
    const scan = await paperwork.readShownPicture('driver-document-picture-0');
    await paperwork.next('Seals');
    await driver.control('driver-document-scan-barcode').tap();
    // The barcode scanner asks for itself, although the camera was allowed for the scan before.
    await page.getByRole('alertdialog').getByText('allow').click();
    await page.getByText('Accept').tap();
    await paperwork.next('Notes');
    await input.fill('Dock 4');
    await paperwork.next('Submit Document');
    // Counted from 0, "Received by" is field 7: the order number is 0, the photos of the damage 5,
    // those of the load 6. Accepting the signature moved straight on to the next page, so it is
    // read on a second visit.
    await paperwork.openField(7);
    const signature = await paperwork.readShownPicture('driver-document-signature');
    await paperwork.toSummary();
    await paperwork.submit();

    await expect
      .poll(() => newestDocumentOf(world, 'maria'))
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
    // Keeps the order of the fields: photo, signature, scan. A signature carries its uuid itself,
    // other fields give those of their pictures, and fields without pictures add nothing. The
    // three files below are compared in this order.
    const uuids = inputs.flatMap(
      (field) => field.signatureFieldInput?.uuid ?? picturesOfInput(field).map(({ uuid }) => uuid),
    );
    await expect
      .poll(() => Promise.all(uuids.map(async (uuid) => (await world.pull('readMediaUpload', { uuid })).file)))
      .toEqual([
        { contentType: 'image/jpeg', base64: photo },
        { contentType: 'image/png', base64: signature },
        { contentType: 'image/jpeg', base64: scan },
      ]);
    // The phone reports each picture as uploaded after its bytes, and the office takes this very tab.
    await expect
      .poll(() => world.pull('listUploadedMedia', { driverId: demoDrivers.maria }))
      .toEqual(expect.arrayContaining(uuids));

    await page.goto(`/local/office#desk=documents&driver=${demoDrivers.maria}`);
    const received = page.locator('article', { hasText: 'PO-77' });
    await expect
      .poll(() => received.getByAltText('Received by').getAttribute('src'))
      .toBe(`data:image/png;base64,${signature}`);

    // This phone took none of the pictures, so it has to get them from the cloud.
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
    await there.next('Bill of lading');
    expect(await there.readShownPicture('driver-document-picture-0')).toBe(scan);
  },
);

worldTest('what a driver cannot do leaves him a way on', async ({ phone, world }) => {
  const driver = await openDriverApp(phone);
  const paperwork = new Paperwork(driver);
  const input = driver.control('driver-document-input');
  await driver.signIn('sam');
  await paperwork.openList();
  await paperwork.begin('Parcel scan');
  await driver.page.getByText('Document contains unsupported field type.').waitFor();
  await driver.control('globalBaseAlert_confirm_button').tap();

  // Closing the alert leaves the list of templates open, so another one can be tapped directly.
  await driver.control('driver-document-template').getByText('Fuel receipt').tap();
  await paperwork.openField(1);
  // Types key by key. The third decimal is accepted into the field and complained about, so one
  // Backspace turns `12.567` into `12.56`.
  await input.pressSequentially('12.567');
  await driver.page.getByText('Please check this number').waitFor();
  await input.press('Backspace');
  expect(await input.inputValue()).toBe('12.56');
  await paperwork.toSummary();
  // `force` skips Playwright's wait for a button that is ready to be pressed. The tap must not
  // submit: the summary still counts one field, the merchant's name at index 0.
  await driver.control('driver-document-submit').tap({ force: true });
  await driver.page.getByText('1 field to complete').waitFor();
  await paperwork.openField(0);
  await input.fill('Bend Fuel');
  await paperwork.toSummary();
  await paperwork.submit();
  await expect
    .poll(async () => (await newestDocumentOf(world, 'sam'))?.fieldInputs)
    .toMatchObject([{ stringFieldInput: { value: 'Bend Fuel' } }, { numberFieldInput: { value: 12.56 } }, {}]);
});

// Unlike the first story, this one never calls `pointCameraAtBarcode`.
worldTest('without a camera, both pages that would use one have a way out', async ({ phone }) => {
  const driver = await openDriverApp(phone);
  const paperwork = new Paperwork(driver);
  await driver.signIn('maria');
  await paperwork.openList();
  await paperwork.begin('Proof of delivery');
  // Field 8 is the bill of lading. The loop dismisses its scanner, goes on to the seals at 9, and
  // does the same there.
  await paperwork.openField(8);
  for (const [opener, nextStep] of [
    ['driver-document-add-page', 'Seals'],
    ['driver-document-scan-barcode', 'Notes'],
  ] as const) {
    await driver.control(opener).tap();
    await driver.control('global-scanner-no-permission').waitFor();
    await driver.control('global-scanner-dismiss').tap();
    await paperwork.next(nextStep);
  }
});

worldTest('a co-driver and the next driver see nothing of a driver’s documents', async ({ phone, world }) => {
  const { tom, eli } = demoDrivers;
  // Without this setting the rest screen would open as the view changes to a driver who is off duty.
  for (const driverId of [tom, eli]) {
    await world.pull('setDriverSettings', { driverId, settings: { enabledRestModeAutoPopup: false } });
  }
  const driver = await openDriverApp(phone);
  const paperwork = new Paperwork(driver);
  const back = () => driver.control('nav-bar-left-button-content').tap();
  // Ends with the list open, so a caller that needs the home page has to go back first.
  const expectNoDocuments = async () => {
    await paperwork.openList();
    await driver.page.getByText('You have not created any documents.').waitFor();
  };
  // The receipt comes first, so that there is something which the other two drivers could wrongly
  // see.
  await driver.signIn('tom');
  await paperwork.openList();
  await paperwork.submitFuelReceipt('Bend Fuel');
  await back();

  await driver.control('driver-home-tile-teamDriving').tap();
  await driver.control('driver-team-driving-add-passenger').tap();
  await driver.control('driver-team-driving-signin-page-username-input').fill('eli');
  await driver.control('driver-team-driving-signin-page-password-input').fill('roadside');
  await driver.control('driver-team-driving-signin-page-signing-button').tap();
  await driver.control(`driver-team-view-account-${eli}`).tap();
  // The button for Tom's account shows once the view has changed to Eli. Opening the list sooner
  // could still show Tom's documents.
  await driver.control(`driver-team-view-account-${tom}`).waitFor();
  await back();
  await expectNoDocuments();
  // `signOut` starts from the home page.
  await back();

  await driver.signOut();
  // Noah signs in on the same phone, so whatever it has kept of Tom's documents must stay out of
  // his list.
  await driver.signIn('noah');
  await expectNoDocuments();
});
