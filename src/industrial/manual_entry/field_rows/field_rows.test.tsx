import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import type { RootState } from '#app/root_state.ts';
import { makeStore } from '#core/store/store.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { deviceLocale, makeLocale } from '#device/system/locale.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';
import { ManualEntryEditableSubmissionFieldRowComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_component.tsx';
import type { ManualEntryFieldValue } from '#industrial/manual_entry/manual_entry_types.ts';

let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
  entered.length = 0;
  onValidate.mockClear();
});
afterEach(() => phone.restore());

const entered: ManualEntryFieldValue[] = [];
const onValidate = vi.fn();

/** Opens the editor of a field whose value is held as the store holds it. The returned function takes the form away. */
function open(field: Partial<ManualEntryFieldRowProps>) {
  let picker: DateTimePickerOptions = {};
  const store = makeStore(
    (state, action) => {
      if (globalShowDateTimePicker.guard(action)) picker = action.payload;
      return state;
    },
    { appearanceListener: { appearance: 'light' } } as RootState,
  );
  function Field() {
    const [fieldValue, setFieldValue] = useState(field.fieldValue);
    return (
      <ManualEntryEditableSubmissionFieldRowComponent
        dataInputId={1}
        displayUnits=""
        failedValidation={false}
        fieldName="Reading"
        fieldOptions={undefined}
        fieldType="Number"
        localCalculatedDataInput={false}
        previousRef={false}
        validationFormula={undefined}
        variables={undefined}
        {...field}
        fieldValue={fieldValue}
        onChange={(value) => {
          entered.push(value);
          setFieldValue(value);
        }}
        onValidate={onValidate}
      />
    );
  }
  const { unmount } = render(
    <StoreProvider store={store}>
      <Field />
    </StoreProvider>,
  );
  return {
    leave: unmount,
    openPicker() {
      fireEvent.click(input());
      return picker;
    },
  };
}

const input = () => screen.getByTestId<HTMLInputElement>('manual-entry-field-1');

describe('a number', () => {
  test.each<[string, language: string, texts: string[], value: number | undefined, left: string]>([
    ['with a decimal point', 'en-US', ['1', '12', '12.', '12.5'], 12.5, '12.5'],
    ['below one', 'en-US', ['0', '0.', '0.0', '0.05'], 0.05, '0.05'],
    ['below zero', 'en-US', ['-', '-.', '-.5'], -0.5, '-0.5'],
    ['with a comma where numbers have one', 'de-DE', ['12', '12,', '12,5'], 12.5, '12,5'],
    ['with a comma where they have none', 'en-US', ['12', '12,', '12,5'], 12.5, '12.5'],
    ['with a comma after a lone 0', 'en-US', ['0,125'], 0.125, '0.125'],
    ['in groups', 'en-US', ['1,', '1,25', '1,250'], 1250, '1250'],
    ['in several groups', 'en-US', ['-1,000,250.5'], -1_000_250.5, '-1000250.5'],
    ['in German groups', 'de-DE', ['1.250', '1.250,5'], 1250.5, '1250,5'],
    ['in French groups', 'fr-FR', ['1 250,5'], 1250.5, '1250,5'],
    ['in groups of another country', 'en-US', ['1.250,5'], 1250.5, '1250.5'],
    ['with a blank in it', 'en-US', ['1 250'], 1250, '1250'],
    ['with three decimals that are no group', 'de-DE', ['1,125'], 1.125, '1,125'],
    ['with a point where numbers have a comma', 'de-DE', ['1.025'], 1.025, '1,025'],
    ['with such a point and units', 'de-DE', ['1.025 kg'], 1.025, '1,025'],
    ['in German groups with units', 'de-DE', ['1.250,5 kg'], 1250.5, '1250,5'],
    ['with a point before four digits', 'de-DE', ['1.2505'], 1.2505, '1,2505'],
    ['with something behind it', 'en-US', ['7', '7k', '7kg'], 7, '7'],
    ['that is none', 'en-US', ['a', 'ab'], undefined, ''],
    ['that no number reaches', 'en-US', ['1e999'], undefined, ''],
    ['that is taken back', 'en-US', ['4', ''], undefined, ''],
  ])('%s', (_, language, texts, value, left) => {
    const restoreLocale = deviceLocale.replace(makeLocale([language], 'UTC'));
    open({ fieldValue: 3, variables: {}, validationFormula: 'x > 0' });
    fireEvent.focus(input());
    for (const text of texts) {
      fireEvent.change(input(), { target: { value: text } });
      expect(input().value).toBe(text);
    }
    expect(entered.at(-1)).toBe(value);
    fireEvent.blur(input());
    expect(input().value).toBe(left);
    expect(onValidate.mock.calls).toEqual(value === undefined ? [] : [[{}, 'x > 0', value]]);
    restoreLocale();
  });

  test('is checked too when the page goes away under the field', () => {
    const { leave } = open({ fieldValue: 3, variables: { y: 1 }, validationFormula: 'x > y' });
    fireEvent.focus(input());
    fireEvent.change(input(), { target: { value: '0' } });
    leave();
    expect(onValidate.mock.calls).toEqual([[{ y: 1 }, 'x > y', 0]]);
  });

  test('that breaks its formula shows it with the values of the others', () => {
    open({
      fieldValue: 30,
      failedValidation: true,
      validationFormula: 'x <= limit + low',
      variables: { limit: 20, low: 0 },
    });
    screen.getByText('Error in x <= 20 + low');
    screen.getByText('Your value ( x ) must satisfy the formula');
  });
});

test('a number that is calculated from itself says so', () => {
  open({ fieldValue: '', previousRef: true, isCircular: true });
  for (const text of ['The formula refers to itself', 'Please contact your administrator']) screen.getByText(text);
});

test.each([
  ['2024-11-03', 'the clock is set back'],
  ['2024-03-10', 'the clock is set forward'],
])('a time is that of the clock on the wall on %s, when %s', (day) => {
  vi.stubEnv('TZ', 'America/New_York');
  phone.clock.setNowMs(Date.parse(`${day}T12:00:00Z`));
  const { openPicker } = open({ fieldType: 'Time', fieldValue: 16.5 * MILLISECONDS_IN_HOUR });
  expect(screen.getByDisplayValue('16:30')).toBeDefined();
  const { selectedMs, onConfirm } = openPicker();
  expect(selectedMs).toBe(Date.parse(`${day}T16:30:00-0${day.startsWith('2024-11') ? 5 : 4}:00`));
  onConfirm?.(Date.parse(`${day}T07:30:00-0${day.startsWith('2024-11') ? 5 : 4}:00`));
  expect(entered).toEqual([7.5 * MILLISECONDS_IN_HOUR]);
});

test('a date is today’s until another is chosen or it is cleared', async () => {
  vi.stubEnv('TZ', 'America/New_York');
  phone.clock.setNowMs(Date.parse('2024-03-01T02:00:00Z'));
  const { openPicker } = open({ fieldType: 'Date' });
  await screen.findByDisplayValue('February 29, 2024');
  const { selectedMs, onConfirm } = openPicker();
  expect(selectedMs).toBe(Date.parse('2024-02-29T00:00:00-05:00'));
  onConfirm?.(Date.parse('2024-03-02T12:00:00-05:00'));
  expect(entered).toEqual(['February 29, 2024', 'March 2, 2024']);
});

test('a date that was cleared stays so when the form is opened again', () => {
  open({ fieldType: 'Date', fieldValue: '', isEntered: true });
  expect([entered, input().querySelector('input')?.value]).toEqual([[], '']);
});

test('a choice takes its first option until another is chosen', () => {
  open({ fieldType: 'Enum', fieldOptions: ['Good', 'Bad'] });
  fireEvent.change(input(), { target: { value: 'Bad' } });
  expect(entered).toEqual(['Good', 'Bad']);
});

test('a former value stays as it is', () => {
  open({ fieldType: 'Boolean', fieldValue: 1, previousRef: true });
  fireEvent.click(input());
  expect(entered).toEqual([]);
});
