import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import { globalModalDateTimePickerReducer } from '#alerts/date_time_picker/date_time_picker_reducer.ts';
import { initialGlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { GlobalModalDateTimePickerComponent } from '#alerts/date_time_picker/global_modal_date_time_picker_component.tsx';
import type { RootState } from '#app/root_state.ts';
import { getReducedState } from '#core/store/commands.ts';
import { makeStore } from '#core/store/store.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

const timezone = 'America/New_York';

function open(options: DateTimePickerOptions) {
  const initialState = {
    appearanceListener: { appearance: 'light' },
    globalModalDateTimePicker: initialGlobalModalDateTimePickerState,
  } as Partial<RootState> as RootState;
  const store = makeStore(
    (state, action) => ({
      ...state,
      globalModalDateTimePicker: getReducedState(
        globalModalDateTimePickerReducer(state.globalModalDateTimePicker, action),
      ),
    }),
    initialState,
  );
  const onConfirm = vi.fn();
  store.dispatch(globalShowDateTimePicker({ onConfirm, timezone, is24Hour: true, ...options }));
  render(
    <StoreProvider store={store}>
      <GlobalModalDateTimePickerComponent />
    </StoreProvider>,
  );
  return {
    store,
    choose: (label: string, value: string) =>
      fireEvent.change(screen.getByLabelText(label, { selector: 'input, select' }), { target: { value } }),
    confirmed: () => {
      fireEvent.click(screen.getByText('OK'));
      return new Date(onConfirm.mock.lastCall?.[0]).toISOString();
    },
  };
}

const at = (text: string) => Date.parse(text);

test.each<[string, DateTimePickerOptions, Record<string, string>, string]>([
  [
    'the clock of the zone at that instant counts, not the one of today',
    { mode: 'time', selectedMs: at('2024-11-01T12:00:00-04:00') },
    { Hour: '13' },
    '2024-11-01T17:00:00.000Z',
  ],
  [
    'an untouched picker gives back its own instant',
    { mode: 'time', selectedMs: at('2024-11-03T01:30:15.250-05:00') },
    {},
    '2024-11-03T06:30:15.250Z',
  ],
  [
    'the end of a day stays one on another day',
    { mode: 'date', selectedMs: at('2024-06-05T23:59:59.999-04:00') },
    { Date: '2024-12-31' },
    '2025-01-01T04:59:59.999Z',
  ],
  [
    'a time that comes twice is the one nearer to the first choice',
    { mode: 'time', selectedMs: at('2024-11-03T01:30:00-05:00') },
    { Minute: '45' },
    '2024-11-03T06:45:00.000Z',
  ],
  [
    'a time that the clock jumps over',
    { mode: 'datetime', selectedMs: at('2024-03-09T02:30:00-05:00') },
    { Date: '2024-03-10' },
    '2024-03-10T07:30:00.000Z',
  ],
  [
    'nothing beyond the limits',
    { mode: 'datetime', selectedMs: at('2024-06-10T12:00:00-04:00'), maximumDate: at('2024-06-10T15:20:00-04:00') },
    { Hour: '18' },
    '2024-06-10T19:20:00.000Z',
  ],
  [
    'not even what it opened with',
    { mode: 'datetime', selectedMs: at('2024-06-10T18:00:00-04:00'), maximumDate: at('2024-06-10T15:20:00-04:00') },
    {},
    '2024-06-10T19:20:00.000Z',
  ],
])('%s', (_, options, choices, expected) => {
  const picker = open(options);
  for (const [label, value] of Object.entries(choices)) picker.choose(label, value);
  expect(picker.confirmed()).toBe(expected);
  expect(picker.store.getState().globalModalDateTimePicker).toEqual({ isVisible: false });
});

test('the afternoon on a clock of twelve hours', () => {
  const picker = open({ mode: 'time', selectedMs: at('2024-06-10T09:00:00-04:00'), is24Hour: false });
  picker.choose('AM or PM', '12');
  picker.choose('Hour', '0');
  expect(picker.confirmed()).toBe('2024-06-10T16:00:00.000Z');
});
