/*
 * Tests the calls to the hours engine in the hidden page, with a fake page in place of a real one.
 * Mounting the component opens that page and keeps its options; injected scripts run against a
 * small scope that gathers the requests, and the tests send the replies themselves. The clock is
 * moved by hand, and warnings are read back from the actions the store has seen.
 */
import { render } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { InlinePageOptions } from '#device/web_views/inline_pages.ts';
import { inlinePages } from '#device/web_views/inline_pages.ts';
import { DriverHosCalcWebviewComponent } from '#driver/hos/calculations/driver_hos_calc_webview_component.tsx';
import type { RivudiRequest } from '#driver/hos/calculations/webview_events.ts';
import {
  getWebviewHasBootedToggle,
  incrementRpcSuccessCount,
  registerStoreForWebviewHosCalcs,
  rivudiWebviewRpc,
} from '#driver/hos/calculations/webview_hos_calcs_commands.ts';
import { selectDriverWebviewIsActive } from '#driver/hos/calculations/webview_hos_calcs_selectors.ts';
import { formsReducer } from '#frame/forms/forms_reducer.ts';
import { selectDriverWebviewHosCalcsRpcSuccessCount } from '#frame/forms/forms_selectors.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';
import type { FrameStore } from '#test/screens/frame_store.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';

let clock: FakeClock;
let store: FrameStore;
let page: InlinePageOptions | undefined;
let requests: RivudiRequest[];
/**
 * Undoes the replaced clock and page after each test, the last one first.
 */
let endings: (() => void)[];

beforeEach(() => {
  clock = makeFakeClock(1_600_000_000_000);
  requests = [];
  page = undefined;
  // Runs what is injected, as the hidden page would.
  const scope = {
    // Booting reports back at once, but a call is only noted, so each test decides when, and in
    // what order, it is answered.
    __boot: () => page?.onMessage('[{"booted":true}]'),
    __callRivudi: (request: RivudiRequest) => requests.push(request),
  };
  endings = [
    deviceClock.replace(clock),
    inlinePages.replace({
      open(options) {
        page = options;
        // The script receives the scope under the name window, so what it calls there are the fake
        // functions above.
        return { run: (script) => new Function('window', script)(scope), close: () => {} };
      },
    }),
  ];
  store = startFrameStore({ toggles: togglesReducer, forms: formsReducer });
  registerStoreForWebviewHosCalcs(store);
});

afterEach(() => {
  for (const end of endings.reverse()) end();
});

const mount = () => render(<DriverHosCalcWebviewComponent hasLibcWebviewFix={false} />);
/**
 * A reply carries the uuid of the request at that index, which ties it to its call.
 */
const reply = (index: number, result: unknown) =>
  page?.onMessage(JSON.stringify([{ uuid: requests[index]?.uuid, result }]));

async function warnings(): Promise<readonly string[]> {
  await clock.advance(0);
  const logged = store.actions.filter(({ type }) => type === 'GLOBAL_REMOTE_LOG_EVENT');
  return logged.map(({ payload }) => (payload as { action: Action<{ message: string }> }).action.payload.message);
}

test('calls wait for the page, carry what drivers type unharmed, and get their own replies', async () => {
  // Holds text that could end a script element, break a line or close a string, if it were put
  // into the injected script unescaped.
  const trailer = '</script><script>alert(1)</script>\u2028\u2029"\\';
  const first = rivudiWebviewRpc('logsDetailedHistory', [trailer]);
  const second = rivudiWebviewRpc('logsDetailedHistory', [2]);
  // Ten seconds without a page are still within the half minute, so the calls neither fail nor go
  // out.
  await clock.advance(10_000);
  expect(requests).toEqual([]);

  const { unmount } = mount();
  page?.onLoaded();
  expect(getWebviewHasBootedToggle()).toBe(true);
  await clock.advance(500);
  expect(requests.map(({ funcName, args }) => [funcName, args])).toEqual([
    ['logsDetailedHistory', [[trailer]]],
    ['logsDetailedHistory', [[2]]],
  ]);
  // The replies come in reverse order, yet the first call must get 'one' and the second 'two'.
  reply(1, 'two');
  reply(0, 'one');
  expect(await Promise.all([first, second])).toEqual(['one', 'two']);

  incrementRpcSuccessCount();
  expect(selectDriverWebviewHosCalcsRpcSuccessCount(store.getState())).toBe(1);
  // The flag is switched on in a copy of the state; the store itself keeps its own.
  const driverFeatures = { ...store.getState().driverFeatures, localOverrides: { useWebviewHosCalculations: true } };
  expect(selectDriverWebviewIsActive({ ...store.getState(), driverFeatures })).toBe(true);
  unmount();
  expect(getWebviewHasBootedToggle()).toBe(false);
});

test('a call ends after half a minute, the wait for the page included, whatever the clock says', async () => {
  let timeOfDayMs = clock.nowMs();
  // Each reading of the time goes back a second, so a limit measured by the time of day would
  // never be reached.
  vi.spyOn(clock, 'nowMs').mockImplementation(() => {
    timeOfDayMs -= 1000;
    return timeOfDayMs;
  });
  const withoutPage = rivudiWebviewRpc('logsDetailedHistory').catch(String);
  await clock.advance(31_000);
  expect(await withoutPage).toBe('Error: Timed out waiting for webview to boot');

  const unanswered = rivudiWebviewRpc('logsDetailedHistory').catch(String);
  await clock.advance(10_000);
  mount();
  page?.onLoaded();
  // Ten seconds without the page and nineteen with it make 29, so the request is out and the call
  // still waits. Two more make 31, which is past the limit.
  await clock.advance(19_000);
  expect(requests).toHaveLength(1);
  await clock.advance(2000);
  expect(await unanswered).toBe('Error: Timed out waiting to execute logsDetailedHistory');
  // The call has already ended, so this reply must add nothing to the two warnings below.
  reply(0, 'too late');
  expect(await warnings()).toEqual([
    'Timed out waiting for webview to boot',
    'Timed out waiting to execute logsDetailedHistory',
  ]);
});

test('messages that nobody understands are logged and dropped', async () => {
  mount();
  // This message is understood: it does not count as booted, and it is not among the warnings
  // expected at the end.
  page?.onMessage('[{"booted":false}]');
  expect(getWebviewHasBootedToggle()).toBe(false);
  page?.onLoaded();
  // In turn: no array, an empty array, no JSON at all, and a result without a uuid. Each is logged
  // with its own text.
  const unreadable = ['{}', '[]', 'booted', '[{"result":1}]'];
  for (const text of unreadable) page?.onMessage(text);
  expect(await warnings()).toEqual(unreadable.map((text) => `Error handling message from webview: ${text}`));
});
