import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { pretendTestEnv } from '#core/build/test_env.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { GlobalTouchableProps } from '#design_system/touchable/touchable_types.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

let phone: FakePhone;
let events: string[];

beforeEach(() => {
  phone = installFakePhone();
  events = [];
  pretendTestEnv(false);
});
afterEach(() => {
  pretendTestEnv(undefined);
  phone.restore();
});

function show(props: GlobalTouchableProps) {
  const store = makeStore((state, action) => {
    const payload = action.payload as { measurementId?: string };
    if (payload.measurementId) events.push(`${action.type} ${payload.measurementId}`);
    return state;
  }, {} as RootState);
  render(
    <StoreProvider store={store}>
      <GlobalTouchableComponent testID="button" {...props}>
        <Text>press me</Text>
      </GlobalTouchableComponent>
    </StoreProvider>,
  );
}

const press = () => fireEvent.click(screen.getByText('press me'));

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
