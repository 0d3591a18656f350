/*
 * Checks both lists by what they put on the page, and the flat list also by the actions it sends.
 * Before each test a fake phone is installed, whose clock the tests move by hand, and `reports` is
 * emptied. `show` then renders a flat list on a store that records what reaches its reducer; the
 * section list is rendered without a store.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import type { GlobalFlatListProps } from '#design_system/lists/lists_types.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

let phone: FakePhone;
let reports: unknown[][];
beforeEach(() => {
  phone = installFakePhone();
  reports = [];
});
afterEach(() => phone.restore());

function show(first: Partial<GlobalFlatListProps<string>>) {
  // The reducer serves as the recorder: it notes the type and payload of an action and hands the
  // state back as it was.
  const store = makeStore((state, { type, payload }) => {
    reports.push([type, payload]);
    return state;
  }, {} as RootState);
  const list = (props: Partial<GlobalFlatListProps<string>>) => (
    <StoreProvider store={store}>
      <GlobalFlatListComponent
        data={[]}
        keyExtractor={(item) => item}
        renderItem={({ item }) => <Text>{item}</Text>}
        testID="list"
        {...props}
      />
    </StoreProvider>
  );
  const { container, rerender, unmount } = render(list(first));
  // `update` lays its props over the defaults, not over the previous props, so a test has to
  // repeat what should stay, as the load tests do with `perfMeasurementId`.
  return { container, unmount, update: (props: Partial<GlobalFlatListProps<string>>) => rerender(list(props)) };
}

test.each<[string, Partial<GlobalFlatListProps<string>>, string, boolean]>([
  ['its items', { data: ['Truck 1', 'Truck 2'], emptyDataDisplayText: 'No trucks' }, 'Truck 1Truck 2', false],
  ['that there are none', { isLoading: false, emptyDataDisplayText: 'No trucks' }, 'No trucks', false],
  ['that they are on their way', { isLoading: true, emptyDataDisplayText: 'No trucks' }, '', true],
  ['nothing when it has no words for it', {}, '', false],
])('a list shows %s', (_, props, text, hasSpinner) => {
  expect(show(props).container.textContent).toBe(text);
  expect(screen.queryByTestId('global-spinner-icon-container') !== null).toBe(hasSpinner);
  // Holds for the empty state as well, which is given the list's `testID`.
  expect(screen.getByTestId('list')).toBeTruthy();
});

const completed = (loadDurationMs: number) => [
  'GLOBAL_LIST_COMPLETE_LOADING',
  { loadDurationMs, measurementId: 'Inbox' },
];

// Each array holds the values of `isLoading` in turn: the first at mount, the others after 800 ms.
// With true, false, true, false the first false reports 800 and the second adds nothing; with
// false at mount the report says 0 and the later load goes unreported.
test.each<[string, (boolean | undefined)[], unknown[][]]>([
  ['once when its data has come', [true, false, true, false], [completed(800)]],
  ['at once when it was there', [false, true, false], [completed(0)]],
  [
    'that nobody waited for it',
    [true],
    [['GLOBAL_LIST_ABORT_LOADING', { loadDurationMs: 800, measurementId: 'Inbox' }]],
  ],
  ['nothing when it never says whether it loads', [undefined], []],
])('a list reports %s', async (_, [first, ...rest], expected) => {
  const { update, unmount } = show({ isLoading: first, perfMeasurementId: 'Inbox' });
  await phone.clock.advance(800);
  for (const isLoading of rest) update({ isLoading, perfMeasurementId: 'Inbox' });
  // Unmounting is what triggers the abort report for `[true]`; after a completed load it must add
  // nothing.
  unmount();
  expect(reports).toEqual(expected);
});

test('the end of a scroll is told once the list has come to rest', async () => {
  const onMomentumScrollEnd = vi.fn();
  show({ data: ['Truck 1'], onMomentumScrollEnd });
  fireEvent.scroll(screen.getByTestId('list'));
  await act(() => phone.clock.advance(100));
  // 100 ms after the scroll event the list doesn't count as resting yet; by 200 ms it does, and
  // the handler has run once.
  expect(onMomentumScrollEnd).not.toHaveBeenCalled();
  await act(() => phone.clock.advance(100));
  expect(onMomentumScrollEnd).toHaveBeenCalledOnce();
});

test.each([
  ['has no sections', [], 'No logs'],
  ['has a section without items', [{ title: 'Monday', data: [] }], 'Monday'],
])('a section list that %s', (_, sections, text) => {
  const { container } = render(
    <GlobalSectionListComponent
      emptyDataDisplayText="No logs"
      renderItem={({ item }) => <Text>{item}</Text>}
      renderSectionHeader={({ section }) => <Text>{section.title}</Text>}
      sections={sections}
    />,
  );
  expect(container.textContent).toBe(text);
});

// The empty `sections` don't bring up the empty state here, as the list is loading and has no text
// for it.
test("a caller's own footer takes the place of the spinner", () => {
  const { container } = render(
    <GlobalSectionListComponent
      isLoading
      ListFooterComponent={<Text>More</Text>}
      renderItem={() => null}
      sections={[]}
    />,
  );
  expect([container.textContent, screen.queryByTestId('global-spinner-icon-container')]).toEqual(['More', null]);
});
