/*
 * Runs the script of the packed page in a fresh VM context and compares what it posts with what
 * the engine returns in this process. The script hangs its entry points on the window it finds
 * there and answers in JSON text through postToApp, which openPage collects in a list. The
 * context's built-ins are cut down before the script starts, so code that leans on a removed
 * method without a substitute fails here.
 */
import { createContext, runInContext } from 'node:vm';
import { expect, test } from 'vitest';
import type { EnginePage, EngineRequest } from '#hos_engine/engine_page.ts';
import document from '#hos_engine/engine_page.ts?page';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import { instantOf, parseLog, sampleArguments } from '#test/hours/hos_scenarios.ts';

/** A web view of 2017 lacks some methods, and sorting changes the order of what is equal. */
const becomeAnOldPhone = `
  const { sort } = Array.prototype;
  Array.prototype.sort = function (compare) { return sort.call(this.reverse(), compare); };
  for (const name of ['at', 'flat', 'flatMap', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'with']) {
    delete Array.prototype[name];
  }
  for (const name of ['fromEntries', 'hasOwn', 'groupBy']) delete Object[name];
  for (const name of ['replaceAll', 'at', 'matchAll']) delete String.prototype[name];
`;

function openPage() {
  const sent: string[] = [];
  const page: EnginePage = { postToApp: (text) => sent.push(text) };
  const script = /<script>(.*)<\/script>/s.exec(document)?.[1] ?? '';
  // The page object itself is the window, so the functions that the script assigns to it can also
  // be called from out here.
  const context = createContext({ window: page });
  runInContext(`${becomeAnOldPhone}${script}`, context);
  const call = (request: EngineRequest) => {
    // As a script, so that the lists too are the old phone's.
    runInContext(`window.__callRivudi(${JSON.stringify(request)})`, context);
    // Takes the newest message off the list; the boot message, if there was one, stays in it.
    return JSON.parse(sent.pop() ?? '');
  };
  return { page, sent, call };
}

const logs = parseLog('2025-03-04: 06:00 ON, 06:30 D, 12:00 SB, 19:00 ON, 19:00 D');
const args = sampleArguments(logs, instantOf('2025-03-04 22:00'));

test('the packed page answers as the engine in the process does, also on an old phone', () => {
  const { page, sent, call } = openPage();
  page.__boot?.();
  expect(sent).toEqual(['[{"booted":true}]']);
  expect(call({ funcName: 'logsDetailedHistory', uuid: 'a', args })).toEqual([
    { uuid: 'a', result: logsDetailedHistory(...args) },
  ]);
});

test.each<[string, string, readonly unknown[]]>([
  ['an unknown operation', 'newELD', [...args]],
  ['missing arguments', 'logsDetailedHistory', []],
  ['arguments that make no sense', 'logsDetailedHistory', [1, 2, 3, 4, 5, 6, null]],
])('the packed page answers to %s too', (_, funcName, sentArgs) => {
  // The empty list already fails the count of seven arguments, while the third case has seven and
  // gets as far as the engine.
  const answer = { uuid: 'b', result: { Summary: null, Detail: null, Err: { message: expect.any(String) } } };
  expect(openPage().call({ funcName, uuid: 'b', args: sentArgs })).toEqual([answer]);
});

test('the page is one small document that loads nothing', () => {
  expect(document.length).toBeLessThan(60_000);
  expect(document).not.toMatch(/\bsrc=|\bimport\(|https?:/);
  expect(document.match(/<\/script/g)).toHaveLength(1);
});
