/*
 * Takes a driver through sign-in, a document of many steps and a message to the office with the
 * keyboard as the sole input. The helpers walk the focus to a control with Tab before they press
 * or type, so a control that Tab can't reach fails the test. The steps build on each other: each
 * starts from the page and the focus that the one before left. What was sent is checked in the
 * world's data through world.pull, not on the screen.
 */
import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';

const DOUBLE_TAP_MS = 500;
/**
 * Compares the calendar day in the time zone of the test's own process and ignores the time of
 * day, since the test types a date only.
 */
const isPickedDay = (ms: number) => new Date(ms).toDateString() === 'Sat Mar 14 2026';

/** Moves with the Tab key, like a person who sees only the frame around the focus. */
async function tabTo(page: Page, control: Locator): Promise<void> {
  // Matches an element that is both focused and the wanted control, so the count turns from 0 to 1
  // when the focus arrives.
  const stand = page.locator(':focus').and(control);
  // Each round presses Tab once and then looks. A control that already has the focus is therefore
  // left first and has to be reached again.
  await expect
    .poll(async () => {
      await page.keyboard.press('Tab');
      return stand.count();
    })
    .toBe(1);
}

worldTest(
  'with the keyboard alone a driver signs in, fills in, signs and sends a document, and writes to the office',
  async ({ phone, world }) => {
    const driver = await openDriverApp(phone);
    const { page } = driver;
    const press = async (testID: string, key = 'Enter') => {
      // A second press of one button within half a second would count as a double tap.
      await world.passTime(DOUBLE_TAP_MS);
      await tabTo(page, driver.control(testID));
      await page.keyboard.press(key);
    };
    const type = async (testID: string, text: string) => {
      await tabTo(page, driver.control(testID));
      await page.keyboard.type(text);
    };
    const next = async (shown: string) => {
      await press('driver-document-next');
      // Without this wait the next walk with Tab could still run through the controls of the
      // former step.
      await page.getByText(shown).filter({ visible: true }).first().waitFor();
    };

    await type('driver-signin-page-fleet-id-input', 'demo');
    await type('driver-signin-page-username-input', 'maria');
    await type('driver-signin-page-password-input', 'roadside');
    // The focus is still in the password field, so Enter sends the form from there.
    await page.keyboard.press('Enter');
    await press('driver-assignments-done');

    await press('driver-home-tile-documents');
    await press('driver-documents-create');
    await tabTo(page, driver.control('driver-document-template').filter({ hasText: 'Proof of delivery' }));
    await page.keyboard.press('Enter');
    await press('driver-document-field-0');
    await type('driver-document-input', 'PO-78');
    await next('Delivered at');
    await press('driver-document-date-time');
    const date = page.getByLabel('Date', { exact: true }).and(page.locator('input'));
    // Typed keys go to whatever has the focus, so the date must wait until the picker has put it
    // into its input.
    await expect.poll(() => date.and(page.locator(':focus')).count()).toBe(1);
    await page.keyboard.type('03142026');
    await press('global-modal-date-time-picker-confirm');
    await next('Max 2 decimal places');
    await next('Condition');
    await press('driver-document-option-0', 'Space');
    await next('Photos of the load');
    await next('Received by');
    await type('driver-document-input', 'Pat Kim');
    await next('Clear');
    await press('driver-document-signature-pad');
    await next('Bill of lading');
    await press('nav-bar-left-button-content');
    await press('driver-document-submit');
    // An empty object accepts any field, but the array's length counts: the document must have
    // exactly ten fields.
    await expect
      .poll(async () => (await world.pull('readDocuments', { driverId: demoDrivers.maria }))[0]?.fieldInputs)
      .toMatchObject([
        { stringFieldInput: { value: 'PO-78' } },
        { dateTimeFieldInput: { dateTimeMs: expect.toSatisfy(isPickedDay) } },
        {},
        { optionSelectFieldInput: { optionValues: [{ selected: true }, { selected: false }, { selected: false }] } },
        {},
        {},
        {},
        { signatureFieldInput: { name: 'Pat Kim' } },
        {},
        {},
      ]);

    await page.keyboard.press('Escape');
    await press('driver-home-messages');
    await type('driver-messages-input', 'Pat has signed');
    await press('driver-messages-send');
    await expect
      .poll(async () => (await world.pull('readMessages', { driverId: demoDrivers.maria })).messages.at(-1))
      .toMatchObject({ messageBody: 'Pat has signed' });
  },
);
