/*
 * Checks the notices in a DOM: what they show, what a press on them does and when the progress bar
 * moves. Each test gets a fake phone of its own, which records alerts and opened links, presses
 * the back button and has a clock that the test moves forward. `show` renders an element inside a
 * store that all tests share.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalBannerComponent } from '#design_system/notices/global_banner_component.tsx';
import { GlobalDataMarkdownComponent } from '#design_system/notices/global_data_markdown_component.tsx';
import { GlobalIndeterminateProgressBarComponent } from '#design_system/notices/global_indeterminate_progress_bar_component.tsx';
import { GlobalTooltipComponent } from '#design_system/notices/global_tooltip_component.tsx';
import type { GlobalBannerProps } from '#design_system/notices/notices_types.ts';
import { viewMotion } from '#device/screen/view_motion.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

/**
 * Installed anew before each test and restored after it, so that one test's alerts and links don't
 * count in the next.
 */
let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
});
afterEach(() => phone.restore());

/**
 * Holds no more than the app's layout, hence the cast. Its width of 390 is where the sweeps must
 * end.
 */
const state = { appLayoutListener: { appLayout: { x: 0, y: 0, width: 390, height: 844 } } };
/**
 * The reducer returns the state that it gets, so no action changes the layout and the tests can
 * share the store.
 */
const store = makeStore((current) => current, state as RootState);
const show = (element: ReactElement) => render(<StoreProvider store={store}>{element}</StoreProvider>);

// Each row has a name, the props, the line to be shown and the title of the alert that a press
// opens. `undefined` as the title means no alert, because the caller's `onPress` takes the press.
test.each<[string, Partial<GlobalBannerProps>, string, string | undefined]>([
  ['without a title', {}, 'No connection', 'Important system message'],
  ['with a title', { title: 'Maps' }, 'Maps: No connection', 'Maps'],
  ['with a handler', { title: 'Maps', onPress: () => {} }, 'Maps: No connection', undefined],
])('a banner %s', (_, props, line, alertTitle) => {
  show(<GlobalBannerComponent text="No connection" {...props} />);
  const banner = screen.getByTestId('global-banner');
  expect(banner.textContent).toContain(line);
  fireEvent.click(banner);
  expect(phone.alerts).toEqual(alertTitle ? [{ title: alertTitle, message: 'No connection' }] : []);
});

// `ways` names what must call `onDismiss`, and its length is the expected number of calls.
test.each([
  ['goes at a press on itself, and leaves the screen in use', false, ['bubble']],
  ['goes at a press anywhere and by the back button', true, ['bubble', 'surroundings', 'back']],
])('a tooltip %s', (_, visible, ways) => {
  const onDismiss = vi.fn();
  show(<GlobalTooltipComponent copy="Tap here" onDismiss={onDismiss} testID="bubble" visible={visible} />);
  // `queryByTestId` gives null where `getByTestId` would throw, and the first row expects the
  // element to be absent.
  const surroundings = screen.queryByTestId('global-tooltip-surroundings');
  expect(surroundings !== null).toBe(visible);
  fireEvent.click(screen.getByTestId('bubble'));
  if (surroundings) fireEvent.click(surroundings);
  // Pressed in both rows. In the first one it must do nothing, so the count stays at 1.
  phone.pressBack();
  expect(onDismiss).toHaveBeenCalledTimes(ways.length);
});

test('the progress bar fades in after its delay, then sweeps over the whole width until it goes', async () => {
  const moves: string[] = [];
  // Replaces the drawing of motions: it notes when each one starts and between which values, and
  // calls `onEnd` after `durationMs` on the fake clock, which keeps the bar's chain going.
  const restore = viewMotion.replace({
    move([motion], { durationMs }, onEnd) {
      moves.push(`${phone.clock.monotonicMs()}: ${JSON.stringify([motion?.from, motion?.to])}`);
      const timer = phone.clock.setTimeout(onEnd, durationMs);
      return { stop: () => phone.clock.clearTimeout(timer) };
    },
  });
  const { unmount } = show(
    <GlobalIndeterminateProgressBarComponent duration={1000} initialDelay={1500} loopDelay={250} />,
  );
  // The fade starts at 1500 and takes 500; with 250 of `loopDelay` the first sweep starts at 2250.
  // It ends at 3250, so the second starts at 3500 and is still under way at 4000.
  await act(() => phone.clock.advance(4000));
  expect(moves).toEqual([
    '1500: [{"opacity":0},{"opacity":1}]',
    '2250: [{"x":-120},{"x":390}]',
    '3500: [{"x":-120},{"x":390}]',
  ]);
  // Falls in the middle of the second sweep, so the timer left is the one that `stop` has to
  // clear.
  unmount();
  expect(phone.clock.waitingTimers).toBe(0);
  restore();
});

test('markdown shows HTML as text, and opens no address but those of pages, mail and telephones', () => {
  const source = [
    'Tom &amp; Ann, <b>bold</b>',
    'https://example.com [call](tel:5550100) [write](mailto:a@example.com)',
    '[run](javascript:run) [read](file:///etc/passwd) [data](data:text/html,x) [go](/home)',
  ];
  show(<GlobalDataMarkdownComponent>{source.join('\n\n')}</GlobalDataMarkdownComponent>);
  expect(screen.getByText('Tom & Ann, <b>bold</b>')).toBeTruthy();
  // The bare address is a link too, as the parser has `linkify` on. Those of the last paragraph
  // stay text and aren't found by their role.
  for (const link of screen.getAllByRole('link')) fireEvent.click(link);
  expect(phone.openedLinks).toEqual(['https://example.com', 'tel:5550100', 'mailto:a@example.com']);
});

test('markdown numbers its lists from where they begin', () => {
  // Both items are written as 3, yet the second must show 4, as only the first number counts. The
  // indented bullet belongs to the second item.
  const source = '3. Open the menu\n3. Press "Messages"\n\n   - twice';
  show(<GlobalDataMarkdownComponent>{source}</GlobalDataMarkdownComponent>);
  expect(document.body.textContent).toBe('3.Open the menu4.Press "Messages"•twice');
});
