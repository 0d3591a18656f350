/** What a driver does on the pages of his documents. */
import { fileURLToPath } from 'node:url';
import type { Locator } from 'playwright-core';
import type { DemoPicture } from '#local/cloud/demo/demo_pictures.ts';
import type { DriverPhone } from './driver_phone.ts';

/**
 * Keeps no state but the driver, so the caller must already be on the page that a method needs:
 * openList leads to begin, openField to next, and toSummary to submit.
 */
export class Paperwork {
  private readonly driver: DriverPhone;

  constructor(driver: DriverPhone) {
    this.driver = driver;
  }

  /**
   * A locator is looked up anew at each use, so a caller may keep it and count the rows again
   * after a change.
   */
  get rows(): Locator {
    return this.driver.control('driver-document-row');
  }

  /** Opens the list of documents from the driver's first page. */
  async openList(): Promise<void> {
    await this.driver.goHome();
    await this.driver.control('driver-home-tile-documents').tap();
    await this.driver.pageNamed('DriverDocumentsListPage').waitFor();
  }

  /**
   * Needs the list of documents, and returns right after the tap without waiting for the new
   * document's page.
   */
  async begin(templateName: string): Promise<void> {
    await this.driver.control('driver-documents-create').tap();
    await this.driver.control('driver-document-template').getByText(templateName).tap();
  }

  /** Submits a fuel receipt with a photo, from the list of documents and back. Returns the photo's bytes, in base64. */
  async submitFuelReceipt(station: string): Promise<string> {
    // One locator serves two steps: it finds the station's field first and, after next, the field
    // for the amount.
    const input = this.driver.control('driver-document-input');
    await this.begin('Fuel receipt');
    await this.openField(0);
    await input.fill(station);
    await this.next('Amount paid');
    await input.fill('310.5');
    await this.next('Photo of the receipt');
    await this.addPhoto('receipt.jpg');
    const photo = await this.readShownPicture('driver-document-picture-0');
    await this.toSummary();
    await this.submit();
    return photo;
  }

  /**
   * The index is the one in the control's test ID, starting at 0. Waiting until the summary is
   * hidden keeps later steps from touching a page that is on its way out.
   */
  async openField(index: number): Promise<void> {
    await this.driver.control(`driver-document-field-${index}`).tap();
    await this.driver.pageNamed('DriverDocumentSummaryPage').waitFor({ state: 'hidden' });
  }

  /** Presses the advance button, and waits for what the next step shows. */
  async next(shown: string): Promise<void> {
    await this.driver.control('driver-document-next').tap();
    await this.driver.page.getByText(shown).filter({ visible: true }).first().waitFor();
  }

  async toSummary(): Promise<void> {
    await this.driver.control('nav-bar-left-button-content').tap();
    await this.driver.pageNamed('DriverDocumentMultiStepPage').waitFor({ state: 'hidden' });
  }

  /**
   * Ends when the summary has closed. Whether the document has reached the cloud is for the caller
   * to check.
   */
  async submit(): Promise<void> {
    await this.driver.control('driver-document-submit').tap();
    await this.driver.pageNamed('DriverDocumentSummaryPage').waitFor({ state: 'hidden' });
  }

  async addPhoto(picture: DemoPicture): Promise<void> {
    const { page } = this.driver;
    const tiles = page.getByTestId(/^driver-document-remove-picture/);
    // The count before adding is also the index of the new tile: with two photos there, the wait
    // at the end is for nth(2), the third.
    const count = await tiles.count();
    await this.driver.control('driver-document-add-photos').tap();
    // The listener must stand before the click that opens the chooser, or the event could pass
    // unnoticed. It is awaited only after the click.
    const choosing = page.waitForEvent('filechooser');
    await page.getByRole('alertdialog').getByRole('button').nth(1).click();
    await (await choosing).setFiles(
      fileURLToPath(new URL(`../../local/cloud/demo/pictures/${picture}`, import.meta.url)),
    );
    await tiles.nth(count).waitFor();
  }

  async sign(): Promise<void> {
    const { mouse } = this.driver.page;
    const pad = await this.driver.control('driver-document-signature-pad').boundingBox();
    if (!pad) throw new Error('The pad is not on the screen');
    // Gives a zigzag around the middle of the pad. Step 0 lies at 15% of the width and 40 pixels
    // below the middle, step 1 at 25% and 40 above, and step 7 at 85%, so the stroke stays within
    // the width.
    const at = (step: number) =>
      [pad.x + pad.width * (0.15 + step * 0.1), pad.y + pad.height / 2 + (step % 2 ? -40 : 40)] as const;
    // The mouse goes to the first point before the button is pressed, so that the stroke begins on
    // the pad. The button then stays down through all seven lines, which makes them one stroke.
    await mouse.move(...at(0));
    await mouse.down();
    for (let step = 1; step < 8; step += 1) await mouse.move(...at(step), { steps: 2 });
    await mouse.up();
  }

  /** The bytes of the picture that a control shows, in base64. */
  readShownPicture(testID: string): Promise<string> {
    // The fetch runs inside the page, where the picture's address is valid, and the bytes come
    // back as text because evaluate returns serialized values.
    return this.driver
      .control(testID)
      .locator('img')
      .evaluate(async ({ src }: HTMLImageElement) => {
        const bytes = new Uint8Array(await (await fetch(src)).arrayBuffer());
        // btoa takes a string whose characters each stand for one byte, so every byte becomes a
        // character of its own first.
        return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
      });
  }
}
