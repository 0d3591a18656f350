/*
 * Checks the touchable from outside, through clicks and rendered attributes: which presses count,
 * in what order a press is measured and handled, and what a screen reader is told. A store with a
 * recording reducer and the handlers of the cases write into the same `events` list, which makes
 * their order visible. Time comes from the fake phone's clock, so the debounce cases never wait.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { pretendTestEnv } from '#core/build/test_env.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { GlobalTouchableProps } from '#design_system/touchable/touchable_types.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

const icon = <GlobalIconComponent name="close" set="MaterialIcon" />;
/**
 * Can be pressed, but shows no feedback and has no id: the case that expects no role and a tab
 * index of -1.
 */
const surface = { onPress: () => {}, withoutFeedback: true, testID: undefined };

let phone: FakePhone;
/**
 * Replaced before each test. The handlers in the tables below look it up when they are pressed,
 * not when the table is built, so they write into the current test's list.
 */
let events: string[];

beforeEach(() => {
  phone = installFakePhone();
  events = [];
  pretendTestEnv(false);
});
// Takes back both replacements made in `beforeEach`, so neither leaks into another test.
afterEach(() => {
  pretendTestEnv(undefined);
  phone.restore();
});

function show(props: GlobalTouchableProps) {
  const store = makeStore((state, action) => {
    const payload = action.payload as { measurementId?: string };
    // Actions without a measurement id are passed over, so the expected lists hold only
    // measurements and what the handlers push.
    if (payload.measurementId) events.push(`${action.type} ${payload.measurementId}`);
    return state;
  }, {} as RootState);
  // The props come after `testID`, so a case can remove the default id by passing undefined.
  render(
    <StoreProvider store={store}>
      <GlobalTouchableComponent testID="button" {...props}>
        <Text>press me</Text>
      </GlobalTouchableComponent>
    </StoreProvider>,
  );
}

/**
 * Clicks the text inside; the event bubbles up to the touchable around it.
 */
const press = () => fireEvent.click(screen.getByText('press me'));

// The columns are the time between the presses, whether debouncing is off, and how many calls are
// expected. The blocked span includes its end at 300 ms. A negative time must not block, or a
// clock set back by an hour would leave the button dead until it caught up.
test.each([
  ['200 ms after the first is dropped', 200, false, 1],
  ['exactly 300 ms after the first is dropped', 300, false, 1],
  ['301 ms after the first counts', 301, false, 2],
  ['counts at once where presses come in any rhythm', 0, true, 2],
  ['counts when the phone was set back by an hour', -3_600_000, false, 2],
])('a second press %s', (_, afterMs, doNotDebounce, count) => {
  const onPress = vi.fn();
  show({ onPress, doNotDebounce });
  press();
  phone.clock.setNowMs(phone.clock.nowMs() + afterMs);
  press();
  expect(onPress).toHaveBeenCalledTimes(count);
});

// Compares the whole list, so an extra, absent or misplaced entry fails the case. An ignored press
// must leave no measurement either.
test.each<[string, GlobalTouchableProps, string[]]>([
  [
    'is measured before its handler runs',
    { onPress: () => events.push('press') },
    ['GLOBAL_START_MEASUREMENT button', 'press'],
  ],
  [
    'without a test id is measured as "default"',
    { onPress: () => {}, testID: undefined },
    ['GLOBAL_START_MEASUREMENT default'],
  ],
  ['while disabled does nothing', { onPress: () => events.push('press'), disabled: true }, []],
  [
    'while disabled goes to the handler for that',
    { onPress: () => events.push('press'), onDisabledPress: () => events.push('why not'), disabled: true },
    ['GLOBAL_START_MEASUREMENT button', 'why not'],
  ],
  ['without any handler is none', {}, []],
  ['where only long presses count is none', { onLongPress: () => {} }, []],
])('a press %s', (_, props, expected) => {
  show(props);
  press();
  expect(events).toEqual(expected);
});

test.each<[string, GlobalTouchableProps, object]>([
  ['a button', { onPress: () => {} }, { role: 'button', label: 'button' }],
  [
    'what it says it is',
    { onPress: () => {}, role: 'checkbox', 'aria-checked': true },
    { role: 'checkbox', checked: 'true' },
  ],
  ['also where nothing can be pressed', { role: 'radio', 'aria-checked': false }, { role: 'radio', checked: 'false' }],
  ['by the name of its only icon', { onPress: () => {}, testID: undefined, children: icon }, { label: 'Close' }],
  [
    'in its own words before that',
    { onPress: () => {}, testID: undefined, children: icon, spokenId: 'reusable-verb-reject' },
    { label: 'Reject' },
  ],
  ['nothing where it only takes the touches around something', surface, { role: null, tabIndex: '-1' }],
])('a screen reader takes a touchable for %s', (_, props, expected) => {
  // Does not use `show`, whose own text child would override the `children` of a case, and the
  // icon could then not supply the name.
  const { container } = render(
    <StoreProvider store={makeStore((state) => state, {} as RootState)}>
      <GlobalTouchableComponent testID="button" {...props} />
    </StoreProvider>,
  );
  // Reads the outermost element, in the order of the names on the left. An attribute that is not
  // set comes back as null, which is how a case expects no role.
  const [role, label, checked, tabIndex] = ['role', 'aria-label', 'aria-checked', 'tabindex'].map((name) =>
    container.firstElementChild?.getAttribute(name),
  );
  // A case names only the attributes it is about; the others are not compared.
  expect({ role, label, checked, tabIndex }).toMatchObject(expected);
});
