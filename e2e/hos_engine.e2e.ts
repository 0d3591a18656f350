/*
 * Runs one calculation in the engine's frame and compares the reply with the same function called
 * directly in the test. Then scripts in that frame try to touch storage and the parent's document,
 * which the browser must refuse.
 */
import { expect } from 'vitest';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import { instantOf, parseLog, sampleArguments } from '#test/hours/hos_scenarios.ts';
import { buildPage, openBuiltPage } from './built_page.ts';
import type { HosEnginePage } from './hos_engine_page.tsx';
import { phoneTest } from './phone.ts';

/** What the page defines. */
declare const hosEnginePage: HosEnginePage;

phoneTest('the hours engine answers from a frame that can reach nothing of the app', async ({ phone: { page } }) => {
  await openBuiltPage(page, await buildPage('hos_engine_page.tsx'));

  const args = sampleArguments(parseLog('2025-03-04: 06:00 ON, 06:30 D'), instantOf('2025-03-04 10:30'));
  // The arguments cross to the page as plain JSON data, and the engine's reply comes back as JSON
  // text.
  const reply = await page.evaluate((given) => hosEnginePage.calculate(given), JSON.parse(JSON.stringify(args)));
  expect(JSON.parse(reply)).toEqual([{ uuid: 'a', result: logsDetailedHistory(...args) }]);

  // The script posts either "reached" or the error's name. `ask` takes the next message as its
  // answer, so one call must end before another begins.
  const reach = (expression: string) =>
    page.evaluate(
      (text) => hosEnginePage.ask(`try { ${text}; postToApp('reached'); } catch (error) { postToApp(error.name); }`),
      expression,
    );
  expect(await reach('localStorage')).toBe('SecurityError');
  expect(await reach('parent.document')).toBe('SecurityError');
});
