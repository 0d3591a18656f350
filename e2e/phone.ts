/** A test with a phone in its hand: `phoneTest('name', async ({ phone }) => { await phone.open('com.korvane.driver') })`. */
import { setTimeout as passMs } from 'node:timers/promises';
import type { Browser, BrowserContext, Locator, Page, PageScreenshotOptions } from 'playwright-core';
import { chromium } from 'playwright-core';
import type { TestContext } from 'vitest';
import { expect, inject, test } from 'vitest';
import { BACKGROUND_WORK_LOCK } from '#device/system/app_state.ts';
import type { Faults, FaultsRequest } from '#local/faults.ts';
import { teachLocators } from './unhurried_finger.ts';

export interface TestPhone {
  /** The phone's screen, for everything that a person does and sees. */
  readonly page: Page;
  /** Opens the app itself, without the phone drawn around it. */
  open(bundleId: string, operatingSystem?: 'android' | 'ios'): Promise<void>;
  /** Sends the app to the background, where it saves at once, and closes it when it has. */
  close(): Promise<void>;
  /** Switches faults of this phone alone; other tests go on undisturbed. */
  setFaults(bundleId: string, faults: Partial<Faults>): Promise<void>;
  /** For a story that is about an error: the console may show errors that contain this text. */
  expectComplaints(text: string): void;
}

// Shorter than a test may take, so that a failure names what was waited for.
const PATIENCE_MS = 40_000;

interface Fixtures {
  browser: Browser;
  programUrl: string;
  phone: TestPhone;
  otherPhone: TestPhone;
  thirdPhone: TestPhone;
}

/** All these tests share one world: see `world.ts` for one that needs its own. */
export const phoneTest = test.extend<Fixtures>({
  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: Vitest reads the names of the fixtures that this one needs.
    async ({}, use) => {
      const browser = await chromium.connect(inject('browserUrl'));
      await use(browser);
      await browser.close();
    },
    { scope: 'file' },
  ],
  // biome-ignore lint/correctness/noEmptyPattern: as above.
  programUrl: ({}, use) => use(inject('programUrl')),
  phone: ({ browser, programUrl, task }, use) => withPhone({ browser, programUrl, task }, use),
  /** A second phone, for what two people see of each other. */
  otherPhone: ({ browser, programUrl, task }, use) => withPhone({ browser, programUrl, task }, use),
  thirdPhone: ({ browser, programUrl, task }, use) => withPhone({ browser, programUrl, task }, use),
});

const expectedByTest = new WeakMap<TestContext['task'], readonly string[]>();

/** Expects such errors on each of the test's phones. */
export function expectComplaintsIn(task: TestContext['task'], text: string): void {
  expectedByTest.set(task, [...(expectedByTest.get(task) ?? []), text]);
}

/** Takes a new phone out of its box: it shares no cookies and no storage with any other. */
async function withPhone(
  { browser, programUrl, task }: Pick<Fixtures, 'browser' | 'programUrl'> & Pick<TestContext, 'task'>,
  use: (phone: TestPhone) => Promise<void>,
): Promise<void> {
  const context = await browser.newContext({
    baseURL: programUrl,
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  });
  context.setDefaultTimeout(PATIENCE_MS);
  const page = await context.newPage();
  teachLocators(page.locator('body'));
  const complaints: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'error') complaints.push(`${message.text()} (${message.location().url})`);
  });
  page.on('pageerror', (error) => complaints.push(error.stack ?? error.message));

  await use({
    page,
    async open(bundleId, operatingSystem = 'android') {
      await page.goto(`/app/${bundleId}?os=${operatingSystem}`);
    },
    async close() {
      await page.evaluate(async (lock) => {
        Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
        // The app has asked for the lock by the next turn, and locks are given in the order of asking.
        await new Promise((resolve) => setTimeout(resolve));
        await navigator.locks.request(lock, () => undefined);
      }, BACKGROUND_WORK_LOCK);
      await page.goto('about:blank');
    },
    expectComplaints: (text) => expectComplaintsIn(task, text),
    async setFaults(bundleId, faults) {
      const data: FaultsRequest = { bundleId, faults };
      const answer = await context.request.post('/local/faults', { data, headers: { origin: programUrl } });
      expect(answer.ok()).toBe(true);
    },
  });
  if (task.result?.state === 'fail') await savePicture(page, task.name.replace(/\W+/g, '_'));
  await closeContext(context);
  const expectedTexts = expectedByTest.get(task) ?? [];
  const unexpected = complaints.filter((complaint) => !expectedTexts.some((text) => complaint.includes(text)));
  expect(unexpected, 'errors in the browser’s console').toEqual([]);
}

/** On a busy machine Chromium sometimes never answers this call, and no test's time limit covers it. */
async function closeContext(context: BrowserContext): Promise<void> {
  const closing = context.close();
  // If it is still open, the context ends with the browser. That is an error for code that still waits for the closing.
  closing.catch(() => undefined);
  await Promise.race([closing, passMs(PATIENCE_MS, undefined, { ref: false })]);
}

/**
 * Answers a question that may come at any time. If the app starts anew just then, the question goes with it, which is
 * as good.
 */
export async function tapWhileShown(control: Locator): Promise<void> {
  const [shown] = await control.elementHandles().catch(() => []);
  await shown?.tap().catch(() => undefined);
}

/** Saves a picture of the screen in `test-results/`, for people to look at. */
export async function savePicture(page: Page, name: string, options: PageScreenshotOptions = {}): Promise<void> {
  await page.screenshot({ ...options, path: `test-results/${name}.png` });
}
