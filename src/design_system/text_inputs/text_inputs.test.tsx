/*
 * Renders the text, search and distance fields and drives them as a user would, on a fake phone
 * whose clock moves when a test advances it. The search tests go through SearchPage, or rerender
 * by hand where the order of queries matters, and the distance tests go through Odometer; both
 * hold the value as a real caller does. What is checked is the text in the field and what the
 * caller was told.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { pretendTestEnv } from '#core/build/test_env.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalDistanceTextComponent } from '#design_system/text_inputs/global_distance_text_component.tsx';
import { GlobalDistanceTextInputComponent } from '#design_system/text_inputs/global_distance_text_input_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { GlobalSearchBarProps } from '#design_system/text_inputs/text_inputs_types.ts';
import { deviceLocale, makeLocale } from '#device/system/locale.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { GlobalDistanceTarget } from '#localization/distances.ts';

let phone: FakePhone;

// The search bar skips its pause in a test environment, so the pretence must be switched off
// before anything is typed, or the tests of the pause would have nothing to wait for.
beforeEach(() => {
  phone = installFakePhone();
  pretendTestEnv(false);
});
afterEach(() => {
  pretendTestEnv(undefined);
  phone.restore();
});

/**
 * The reducer returns the state unchanged, so one store can serve all tests without carrying
 * anything from one to the next.
 */
const store = makeStore((state) => state, {} as RootState);
const field = () => screen.getByTestId<HTMLInputElement>('field');
/**
 * Replaces the whole text of the field in one change; typeKeys below adds key by key.
 */
const type = (text: string) => fireEvent.change(field(), { target: { value: text } });

test('a disabled field is out of reach of touches and keys, its icon is not', () => {
  const onPress = vi.fn();
  render(
    <StoreProvider store={store}>
      <GlobalTextInputComponent
        disabled
        IconRight={<GlobalIconComponent set="MaterialIcon" name="close" size={64} />}
        iconRightOnPress={onPress}
        testID="field"
        value="text"
      />
    </StoreProvider>,
  );
  // Being disabled takes the field out of the tab order but does not make it read-only.
  expect(field().tabIndex).toBe(-1);
  expect(field().readOnly).toBe(false);
  const icon = screen.getByText(String.fromCodePoint(0xe5cd));
  // The icon was passed with size 64, and the field's own icon size takes its place.
  expect(icon.style.fontSize).toBe('20px');
  fireEvent.click(icon);
  expect(onPress).toHaveBeenCalledOnce();
});

/**
 * Shared by the search tests, so those that use it clear it first; otherwise they would count the
 * calls of earlier ones.
 */
const searches = vi.fn();

/** Holds the query as a page does, and can be told another one. */
function SearchPage(props: Partial<GlobalSearchBarProps>) {
  const [query, setQuery] = useState('');
  const search = (text: string) => {
    searches(text);
    setQuery(text);
  };
  // The props are spread last, so a test can pin searchQuery and cut the page's own state off from
  // the bar.
  return (
    <StoreProvider store={store}>
      <GlobalSearchBarComponent
        onChangeSearch={search}
        onClearSearch={() => setQuery('')}
        searchQuery={query}
        testID="field"
        {...props}
      />
    </StoreProvider>
  );
}

/**
 * Gives null when the icon is absent, where a getBy query would throw, so it can also prove that
 * there is none.
 */
const clearIcon = () => screen.queryByText(String.fromCodePoint(0xe14c));

test.each([
  [200, {}],
  [1000, { useBackendSearchDebounceMs: true }],
])('a search starts when the typing has paused for %i ms', async (quietMs, props) => {
  searches.mockClear();
  render(<SearchPage {...props} />);
  for (const text of ['a', 'ab', 'abc']) {
    type(text);
    expect(field().value).toBe(text);
    // Stops one millisecond short each time. With 200 ms, three steps of 199 add up to 597 without
    // a search, which shows that each letter restarts the wait; the single millisecond after the
    // loop then sets it off.
    await phone.clock.advance(quietMs - 1);
  }
  expect(searches).not.toHaveBeenCalled();
  expect(clearIcon()).toBeNull();
  await phone.clock.advance(1);
  expect(searches.mock.calls).toEqual([['abc']]);
  expect(await screen.findByText(String.fromCodePoint(0xe14c))).toBeTruthy();
});

// The first pause makes "ab" the query, which brings up the clear icon. "abc" is still waiting
// when the icon is pressed, so it must never be reported, however far the clock moves.
test('clearing the bar takes away the text and the search that waits', async () => {
  searches.mockClear();
  render(<SearchPage />);
  type('ab');
  await phone.clock.advance(200);
  type('abc');
  fireEvent.click(await screen.findByText(String.fromCodePoint(0xe14c)));
  await phone.clock.advance(5000);
  expect(field().value).toBe('');
  expect(searches.mock.calls).toEqual([['ab']]);
});

test('leaving the page takes away the search that waits', async () => {
  searches.mockClear();
  const { unmount } = render(<SearchPage />);
  type('ab');
  unmount();
  await phone.clock.advance(5000);
  expect(searches).not.toHaveBeenCalled();
});

test('a query that comes back late does not undo what was typed since; another one does', async () => {
  const show = (searchQuery: string) => (
    <StoreProvider store={store}>
      <GlobalSearchBarComponent onChangeSearch={() => {}} searchQuery={searchQuery} testID="field" />
    </StoreProvider>
  );
  const { rerender } = render(show(''));
  type('ab');
  await phone.clock.advance(200);
  type('abc');
  // "ab" is what the bar itself handed over, so it counts as an echo and "abc" stays. "truck" was
  // never handed over and replaces the text.
  rerender(show('ab'));
  expect(field().value).toBe('abc');
  rerender(show('truck'));
  expect(field().value).toBe('truck');
});

// The query is pinned to "", so the letter is reported but never comes back, and the field stays
// empty.
test('without the pause each letter is a search, and the caller alone decides what is shown', () => {
  searches.mockClear();
  render(<SearchPage disableDebounce searchQuery="" />);
  type('a');
  expect(searches.mock.calls).toEqual([['a']]);
  expect(field().value).toBe('');
});

/**
 * The keep function stands for a caller that changes the distance before storing it, for instance
 * by rounding. Starting from 7000 makes a report of undefined distinguishable from no report at
 * all.
 */
function Odometer(props: { readonly locale: string; readonly keep?: (meters?: number) => number | undefined }) {
  const { locale, keep = (meters) => meters } = props;
  const [meters, setMeters] = useState<number | undefined>(7000);
  return (
    <>
      <GlobalDistanceTextInputComponent
        locale={locale}
        onChangeNum={(changed) => setMeters(keep(changed))}
        testID="field"
        valueMeters={meters}
      />
      <output>{String(meters)}</output>
    </>
  );
}

/** Key by key, each one added to what the field shows at that moment. */
function typeKeys(keys: string): void {
  // Emptying the field reports undefined first, which is why a lone "." in the table below ends
  // with undefined: it is shown, but reports nothing itself.
  type('');
  // The field is read again for each key, because a refused one leaves no trace: "1x2" goes from
  // "1" to "1" to "12".
  for (const key of keys) type(field().value + key);
}

// While typing, the draft is shown as typed; after the blur, the whole number is. So 1.5 miles are
// 1.5 * 1609.344 = 2414.016 m and end as "2". A blank is trimmed to nothing and counts as 0,
// whereas a truly empty field is undefined.
test.each([
  ['12', 'ca', '12', '12000', '12'],
  ['1.5', 'ca', '1.5', '1500', '2'],
  ['1.5', 'us', '1.5', '2414.016', '2'],
  ['.5', 'ca', '.5', '500', '1'],
  ['1x2', 'ca', '12', '12000', '12'],
  ['x', 'ca', '', 'undefined', ''],
  [' ', 'ca', ' ', '0', '0'],
  ['.', 'ca', '.', 'undefined', ''],
])('typing "%s" (%s) shows "%s", reports %s m and leaves "%s"', (keys, locale, shown, meters, left) => {
  render(<Odometer locale={locale} />);
  typeKeys(keys);
  expect(field().value).toBe(shown);
  expect(screen.getByRole('status').textContent).toBe(meters);
  fireEvent.blur(field());
  expect(field().value).toBe(left);
});

// In German a dot groups thousands, so "123.456" is 123456 miles, but "1.5" and "0.125" can't be
// grouped that way and are read as decimals. Rounding 2414.016 to 2414 moves the value by less
// than a meter, so the typed text stays.
test.each([
  ['de-DE', '1,5', '2414'],
  ['de-DE', '1.5', '2414'],
  ['de-DE', '123.456', '198683173'],
  ['de-DE', '0.125', '201'],
  ['en-GB', '123.456', '198683'],
])(
  'a distance is typed with the signs of a phone in %s: "%s", and may be kept in whole meters',
  (tag, text, meters) => {
    // The locale is replaced before the render, and the result of replace is run when the case
    // ends, so that later cases don't inherit it.
    onTestFinished(deviceLocale.replace(makeLocale([tag], 'Europe/Berlin')));
    render(<Odometer keep={(exact) => exact && Math.round(exact)} locale="gb" />);
    typeKeys(text);
    expect(field().value).toBe(text);
    expect(screen.getByRole('status').textContent).toBe(meters);
  },
);

// The "e" is not among the signs that the field takes, so the change is dropped before any
// conversion and the starting 7000 stands.
test('what is infinite is no distance', () => {
  render(<Odometer locale="ca" />);
  type('1e999');
  expect(screen.getByRole('status').textContent).toBe('7000');
});

// Half a kilometer rounds up to 1, while 500 m are about 0.31 miles and round down to 0. The last
// case shows that the unit override wins over the locale.
test.each([
  [500, 'ca', undefined, '1 km'],
  [500, 'us', undefined, '0 mi'],
  [1609.344, 'us', undefined, '1 mi'],
  [386_372 * 1609.344, 'us', undefined, '386,372 mi'],
  [3000, 'us', GlobalDistanceTarget.km, '3 km'],
])('%d m with locale "%s" and unit %s read "%s"', (valueMeters, locale, unitOverride, text) => {
  render(<GlobalDistanceTextComponent locale={locale} unitOverride={unitOverride} valueMeters={valueMeters} />);
  expect(screen.getByText(text)).toBeTruthy();
});
