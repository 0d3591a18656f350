/** A document and its photo reach the office once, whichever engine carries the photo and whatever the network does. */

import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { HttpAnswerHead } from '#device/network/phone_host_protocol.ts';
import { decodeHeader, httpAnswerHeader, phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { smallFirm } from '#local/cloud/demo/organizations.ts';
import { ADDRESS_LIFE_MS } from '#local/cloud/storage/objects.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';
import { Paperwork } from './paperwork.ts';

/**
 * Each row runs both receipt stories below once. `engine` goes into the title and `flags` to
 * `setFlags`; the third row keeps the queue's flag on beside its own.
 */
const engines = [
  { engine: 'the library', flags: {} },
  { engine: 'the queue', flags: { hasUseDriverMediaUploadQueue: true } },
  { engine: 'the background uploader', flags: { hasUseDriverMediaUploadQueue: true, hasBackgroundUploader: true } },
];
const LONGEST_RETRY_MS = 5 * MILLISECONDS_IN_MINUTE;

/**
 * The stories take element 0 as the newest document.
 */
const readDocuments = (world: TestWorld) => world.pull('readDocuments', { driverId: demoDrivers.sam });

/**
 * Waits for a first row, so the driver needs at least one stored document, or this never returns.
 */
async function openList(phone: TestPhone): Promise<[DriverPhone, Paperwork]> {
  const driver = await openDriverApp(phone);
  const paperwork = new Paperwork(driver);
  await driver.signIn('sam');
  await paperwork.openList();
  await paperwork.rows.first().waitFor();
  return [driver, paperwork];
}

/**
 * Expects that the newest document has this one photo, that there are `count` documents in all, and that the list shows
 * the newest as done.
 */
async function expectDelivered(world: TestWorld, { rows }: Paperwork, photo: string, count: number): Promise<void> {
  // `evaluateAll` doesn't wait: for a row that has no "Submitted" text yet it gives undefined.
  const colorOfRow = (index: number) =>
    rows
      .nth(index)
      .getByText('Submitted')
      .evaluateAll(([status]) => status && getComputedStyle(status).color);
  // A failed expectation in here means "not yet": the callback runs again after more time has
  // passed.
  await world.passTimeUntil(LONGEST_RETRY_MS, async () => {
    const documents = await readDocuments(world);
    const photos = documents[0]?.fieldInputs.flatMap(picturesOfInput) ?? [];
    expect(documents).toHaveLength(count);
    expect(photos).toMatchObject([{ state: DriverMediaUploadState.Uploaded }]);
    // Compared with `===` so that a failure prints true or false, not two whole pictures in
    // base64.
    expect((await world.pull('readMediaUpload', { uuid: photos[0]?.uuid ?? '' })).file?.base64 === photo).toBe(true);
    // The row below is the model of a finished one. If it has no "Submitted" text, the fallback
    // can't equal a computed color; two undefined values would have passed as equal.
    expect(await colorOfRow(0)).toBe((await colorOfRow(1)) ?? 'a color');
  });
}

/** Notes how the storage answers each PUT. The first one after a refused address gets no answer at all. */
async function watchPuts(page: Page) {
  // The story reads this same object while the route handler fills it.
  const puts = { statuses: [] as number[], isOneHeld: false };
  const isPut = ({ pathname, search }: URL) => pathname === phoneHostPaths.http && search.startsWith('?PUT');
  await page.context().route(isPut, async (route) => {
    if (puts.statuses.includes(403) && !puts.isOneHeld) {
      // Returning without fulfilling or aborting leaves the request hanging. The flag makes this
      // happen once, so the PUT after a reload goes through.
      puts.isOneHeld = true;
      return;
    }
    const response = await route.fetch();
    // The storage's own status travels in this header, so the status of the response itself isn't
    // looked at.
    const head = response.headers()[httpAnswerHeader];
    if (head) puts.statuses.push((decodeHeader(head) as HttpAnswerHead).status);
    await route.fulfill({ response });
  });
  return puts;
}

worldTest.for(engines)(
  'with $engine a receipt that was sent without a network arrives once',
  async ({ flags }, { phone, world }) => {
    await world.pull('setFlags', { organizationId: smallFirm, flags });
    // Taken before the receipt, as the baseline: with 2 documents here the end must show exactly
    // 3, and a receipt sent twice would make 4.
    const before = await readDocuments(world);
    const [driver, paperwork] = await openList(phone);
    await driver.goOffline();
    const photo = await paperwork.submitFuelReceipt('Bend Fuel');
    await paperwork.rows.first().getByText('Pending upload').waitFor();

    await driver.reopen();
    await paperwork.openList();
    // The phone is still offline after the reload, so this row can only come from what the phone
    // itself has kept.
    await paperwork.rows.first().getByText('Pending upload').waitFor();
    await driver.goOnline();
    await expectDelivered(world, paperwork, photo, before.length + 1);
  },
);

worldTest.for(engines)(
  'with $engine a receipt arrives once after lost answers, an expired address and a reload during the upload',
  async ({ flags }, { phone, world }) => {
    await world.pull('setFlags', { organizationId: smallFirm, flags });
    const before = await readDocuments(world);
    const [driver, paperwork] = await openList(phone);
    // Watches before the receipt is submitted, so that its first PUT is noted as well.
    const puts = await watchPuts(phone.page);
    phone.expectComplaints('Network request failed');

    await phone.setFaults(App.driver, { storageFails: true });
    const photo = await paperwork.submitFuelReceipt('Bend Fuel');
    // The document gets through while the storage fails; its photo has an address but no stored
    // bytes.
    await world.passTimeUntil(LONGEST_RETRY_MS, async () => {
      const [newest] = await readDocuments(world);
      expect(newest?.fieldInputs.flatMap(picturesOfInput)).toMatchObject([{ state: DriverMediaUploadState.Presigned }]);
    });
    await paperwork.rows.first().getByText('Pending upload').waitFor();

    await phone.setFaults(App.driver, { losesAnswers: true });
    await world.passTime(2 * MILLISECONDS_IN_MINUTE);
    await phone.setFaults(App.driver, { losesAnswers: false });
    await world.passTimeUntil(LONGEST_RETRY_MS, () => expect(puts.statuses).toContain(503));
    // Outlives the address that the photo was given. The storage works again only after that, so
    // the next PUT to the old address meets a 403, not a 503.
    await world.passTime(ADDRESS_LIFE_MS);
    await phone.setFaults(App.driver, { storageFails: false });
    // True only once a 403 was noted and another PUT followed it, which means that the phone tried
    // again after the refusal.
    await world.passTimeUntil(LONGEST_RETRY_MS, () => expect(puts.isOneHeld).toBe(true));

    // Reloads while that PUT is still without an answer.
    await driver.reopen();
    await paperwork.openList();
    await expectDelivered(world, paperwork, photo, before.length + 1);
  },
);

worldTest('a stored document is edited without a network: one photo out, one in', async ({ phone, world }) => {
  const before = await readDocuments(world);
  const [driver, paperwork] = await openList(phone);
  await paperwork.rows.getByText('Fuel receipt').first().tap();
  await paperwork.openField(2);
  // The stored picture has to be on the page before the network goes.
  await driver.control('driver-document-remove-picture-0').waitFor();
  await driver.goOffline();

  await paperwork.addPhoto('pallets.jpg');
  // The old picture has index 0 and the new one index 1. It is read before the removal below can
  // change that order.
  const photo = await paperwork.readShownPicture('driver-document-picture-1');
  await driver.control('driver-document-remove-picture-0').tap();
  await paperwork.toSummary();
  await paperwork.submit();
  await paperwork.rows.getByText('Pending upload').waitFor();
  await driver.goOnline();
  // No `+ 1` here: an edit must not create a second document. The same call expects exactly one
  // photo, so the old one must have left the document.
  await expectDelivered(world, paperwork, photo, before.length);

  const [edited] = await readDocuments(world);
  // `before` still holds the document as it was, and so the uuid of the picture that was taken
  // out.
  const [removed] = before.find(({ id }) => id === edited?.id)?.fieldInputs.flatMap(picturesOfInput) ?? [];
  await world.passTimeUntil(LONGEST_RETRY_MS, async () =>
    expect((await world.pull('readMediaUpload', { uuid: removed?.uuid ?? '' })).file).toBeNull(),
  );
});
