/** What the stories of routes and of messages share. */

import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

/** A Monday at one in the afternoon, wherever the tests run: which routes are today's depends on the phone's zone. */
export const DISPATCH_NOW_MS = new Date(2024, 5, 3, 13).getTime();

export async function signInAndGoHome(phone: TestPhone, username: DemoDriver): Promise<DriverPhone> {
  await phone.page.setViewportSize({ width: 360, height: 760 });
  const driver = await openDriverApp(phone);
  await driver.signIn(username);
  await driver.goHome();
  return driver;
}

export function textOn({ page }: DriverPhone, text: string | RegExp): Locator {
  return page.getByText(text).filter({ visible: true });
}

export function alertOf({ page }: DriverPhone): Locator {
  return page.getByRole('alertdialog');
}

/** The office's desk, on another device: a second tab would leave the phone's few frames, and each tap would take seconds. */
export async function openDesk({ page }: TestPhone, desk: string, username: DemoDriver): Promise<Page> {
  await page.setViewportSize({ width: 1000, height: 900 });
  await page.goto(`/local/office#desk=${desk}&driver=${demoDrivers[username]}`);
  return page;
}

/** A live query runs again ten seconds after its last run at the earliest: they pass, until what the office did shows. */
export function waitForDownload(world: TestWorld, shown: Locator): Promise<void> {
  return world.passTimeUntil(10 * MILLISECONDS_IN_SECOND, async () => expect(await shown.count()).toBeGreaterThan(0));
}

export async function putInFront({ page }: DriverPhone, isInFront: boolean): Promise<void> {
  await page.evaluate(
    (value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isInFront ? 'visible' : 'hidden',
  );
}
