/*
 * Proves that the documents of the in-cab kit open without a network and before any sign-in. The
 * test waits until the files it counts on have been fetched, goes offline, and blocks PDFs and
 * scripts as well. Then it opens the documents one after another and returns to the sign-in page.
 */
import { expect } from 'vitest';
import { phoneTest, savePicture } from '../phone.ts';
import { openDriverApp } from './driver_phone.ts';

/**
 * The first text is part of both the file's address and the row's test id; the second must occur
 * in the opened document.
 */
const documents = [
  ['instruction-manual-english', 'If the ELD malfunctions'],
  ['instruction-manual-french', 'En cas de défaillance du DCE'],
  ['transfer-instructions-us-english', 'E-mail to DOT'],
  ['transfer-instructions-can-english', 'Transferring your logs in Canada'],
  ['transfer-instructions-can-french', 'Transférer vos rapports au Canada'],
] as const;

/** The languages that the app fetches last. */
const languages = ['french', 'canadian_french', 'spanish', 'latin_american_spanish', 'dutch', 'german', 'italian'];

phoneTest(
  'every document of the in-cab kit is read before signing in, with nothing more coming from any server',
  async ({ phone }) => {
    const { page } = phone;
    // Parts of addresses that are struck off as matching requests finish. The listener has to be
    // in place before the app opens, or early downloads would be missed and the poll would never
    // see an empty set.
    const awaited = new Set([
      '/pdf-',
      '/pdf.worker',
      ...documents.map(([name]) => `/${name}-`),
      ...languages.map((name) => `/${name}.generated-`),
    ]);
    page.on('requestfinished', (request) => {
      for (const name of awaited) if (request.url().includes(name)) awaited.delete(name);
    });
    const driver = await openDriverApp(phone);
    await expect.poll(() => [...awaited], { timeout: 40_000 }).toEqual([]);
    await driver.goOffline();
    await page.route(/\.(pdf|m?js)$/, (route) => route.abort());

    await driver.control('driver-signin-page-eld-kit-link').tap();
    for (const [name, text] of documents) {
      await driver.control(`driver-eld-kit-row-${name}`).tap();
      await page.locator('canvas', { hasText: text }).waitFor();
      await savePicture(page, `driver_kit_${name}`);
      await driver.control('nav-bar-left-button-content').tap();
    }
    await driver.pageNamed('DriverEldCabKitPage').waitFor();
    await driver.control('nav-bar-left-button-content').tap();
    await driver.signInPage.waitFor();
  },
);
