/** What a driver does with his hands in an inspection. */

import { fileURLToPath } from 'node:url';
import type { Locator } from 'playwright-core';
import type { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import type { DemoPicture } from '#local/cloud/demo/demo_pictures.ts';
import type { DriverPhone } from './driver_phone.ts';

export function pathOfDemoPicture(picture: DemoPicture): string {
  return fileURLToPath(new URL(`../../local/cloud/demo/pictures/${picture}`, import.meta.url));
}

/** Gives the verdict and signs, on the open form, which lacks nothing else. */
export async function signInspection(driver: DriverPhone, verdict: VehicleSafety): Promise<void> {
  await driver.control(`driver-dvir-${verdict}`).tap();
  await driver.control('driver-dvir-next').tap();
  await driver.control('driver-dvir-certify').tap();
  await driver.pageNamed('DriverDvirSignPage').waitFor({ state: 'hidden' });
}

/** Presses a photo's tile, and chooses this file from the library. */
export async function chooseInspectionPhoto({ page }: DriverPhone, tile: Locator, file: string): Promise<void> {
  await tile.tap();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('alertdialog').getByRole('button').nth(1).click();
  await (await choosing).setFiles(file);
}

export function walkaroundTile(driver: DriverPhone, index: number): Locator {
  return driver.control('driver-dvir-walkaround-photos').getByTestId(`global-multi-image-select-image-idx-${index}`);
}

/** Waits until a picture within the element has loaded. */
export async function waitForPicture(within: Locator): Promise<void> {
  await within
    .locator('img')
    .first()
    .evaluate((image: HTMLImageElement) => image.decode());
}
