/*
 * Tests the paired radio buttons, the date range input and the feedback form through what they
 * render and call. `show` wraps an element in the store and safe area providers. The date tests
 * play the part of the picker: they catch the request, answer it by hand and look at the reported
 * range. The feedback test also records the dispatched actions, to tell typing from sending.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { expect, test, vi } from 'vitest';
import { GlobalFeedbackInputComponent } from '#alerts/feedback/global_feedback_input_component.tsx';
import type { DatePickerRequest } from '#design_system/choice_inputs/choice_inputs_types.ts';
import { GlobalAdjacentRadioButtonsComponent } from '#design_system/choice_inputs/global_adjacent_radio_buttons_component.tsx';
import { GlobalDateRangeInputComponent } from '#design_system/choice_inputs/global_date_range_input_component.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { selectFleetFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { createTestStore } from '#test/apps/every_app.ts';

/**
 * Shared by all tests in this file, so what one of them dispatches is still there for the next.
 * The feedback test counts on finding no text at its start.
 */
const store = createTestStore();
const show = (element: ReactElement) =>
  render(
    <StoreProvider store={store}>
      <SafeAreaProvider>{element}</SafeAreaProvider>
    </StoreProvider>,
  );

test('a choice is marked in its own color', () => {
  const onPress = vi.fn();
  // Both options are selected and share `onPress`. So the differing borders below come from
  // `redOnSelected` alone, and the single call comes from the click on 'red'.
  const button = { textTranslatorId: 'dvir-label-safeToDrive', onPress, selected: true };
  show(
    <GlobalAdjacentRadioButtonsComponent
      leftOptions={{ ...button, testID: 'blue' }}
      rightOptions={{ ...button, redOnSelected: true, testID: 'red' }}
    />,
  );
  const borders = ['blue', 'red'].map((id) => getComputedStyle(screen.getByTestId(id)).borderTopColor);
  expect(new Set(borders).size).toBe(2);
  fireEvent.click(screen.getByTestId('red'));
  expect(onPress).toHaveBeenCalledOnce();
});

// In London it is the next day already, in UTC not yet.
const startDateMs = Date.UTC(2024, 5, 1, 23, 30);
/**
 * London is an hour ahead of UTC in June, so this is 00:30 on June 8 there, hence the expected
 * 'Jun 8'.
 */
const endDateMs = Date.UTC(2024, 5, 7, 23, 30);

// Each row holds the side, the date it starts from, the picker's answer and the expected calls.
// Cancelling reports nothing. Picking 7 on the left changes the start and keeps the end. Picking 7
// on the right lies before the start, so the start moves along and both become 7.
test.each([
  ['left', startDateMs, (request: DatePickerRequest) => request.onCancel(), []],
  ['left', startDateMs, (request: DatePickerRequest) => request.onConfirm(7), [[7, endDateMs]]],
  ['right', endDateMs, (request: DatePickerRequest) => request.onConfirm(7), [[7, 7]]],
] as const)('the %s date stands out while its picker is open', async (side, dateMs, answer, changes) => {
  const openDatePicker = vi.fn<(request: DatePickerRequest) => void>();
  const onChangeDates = vi.fn();
  show(
    <GlobalDateRangeInputComponent
      datetimeFormat="l"
      endDateMs={endDateMs}
      maximumDate={endDateMs}
      onChangeDates={onChangeDates}
      openDatePicker={openDatePicker}
      startDateMs={startDateMs}
      timezone="Europe/London"
    />,
  );
  const texts = ['left', 'right'].map((each) => screen.getByTestId(`global-date-range-input-${each}-text`));
  expect(texts.map((text) => text.textContent)).toEqual(['Jun 2', 'Jun 8']);

  const date = screen.getByTestId(`global-date-range-input-${side}-text`);
  const plainColor = date.style.color;
  fireEvent.click(screen.getByTestId(`driver-date-range-input-${side}`));
  expect(date.style.color).not.toBe(plainColor);
  const request = openDatePicker.mock.lastCall?.[0];
  expect(request).toMatchObject({
    mode: 'date',
    selectedMs: dateMs,
    maximumDate: endDateMs,
    timezone: 'Europe/London',
  });
  // The condition is there for the type checker, as a missing request has failed the match above.
  // The answer comes from outside a React event, so `act` is needed to apply the new color before
  // the next check.
  if (request) act(() => answer(request));
  expect(date.style.color).toBe(plainColor);
  expect(onChangeDates.mock.calls).toEqual(changes);
});

test('feedback is kept letter by letter, and can be sent once there is some', () => {
  const actions: unknown[] = [];
  // Records each action and still passes it on, so the form's text really reaches the store. The
  // copy given to the provider shares its state with `store`, which lets
  // `selectFleetFeedbackFormText` read it below.
  const dispatch: typeof store.dispatch = (action) => {
    actions.push(action);
    return store.dispatch(action);
  };
  render(
    <StoreProvider store={{ ...store, dispatch }}>
      <SafeAreaProvider>
        <GlobalFeedbackInputComponent app="admin" />
      </SafeAreaProvider>
    </StoreProvider>,
  );
  // `Object(action)` makes reading `type` possible even for undefined or null, which would throw
  // otherwise.
  const submissions = () => actions.filter((action) => Object(action).type === 'GLOBAL_SUBMIT_FEEDBACK');
  // Sending with no text must dispatch no submission. The same click after typing gives exactly
  // one, so the first one wasn't merely delayed.
  fireEvent.click(screen.getByText('Send'));
  expect(submissions()).toEqual([]);
  fireEvent.change(screen.getByPlaceholderText('What could we improve?'), { target: { value: 'Maps' } });
  expect(selectFleetFeedbackFormText(store.getState())).toBe('Maps');
  fireEvent.click(screen.getByText('Send'));
  expect(submissions()).toMatchObject([{ payload: 'admin' }]);
});
