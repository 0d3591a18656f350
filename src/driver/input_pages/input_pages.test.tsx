/*
 * Tests the input pages against a real test store, from the press on an input row to the callbacks
 * of the form. The path in the store decides whether the row or a page is drawn, so opening and
 * leaving a page are tested along with its content. The callbacks write to one shared list, which
 * shows both what was handed back and in which order. The option page is rendered directly, with a
 * mock of its own.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { expect, test, vi } from 'vitest';
import type { Store } from '#core/store/store.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { GlobalInputNumberPageComponent } from '#driver/input_pages/global_input_number_page_component.tsx';
import type { GlobalInputRowProps } from '#driver/input_pages/global_input_row_component.tsx';
import { GlobalInputRowComponent } from '#driver/input_pages/global_input_row_component.tsx';
import { GlobalInputTextPageComponent } from '#driver/input_pages/global_input_text_page_component.tsx';
import { GlobalOptionSelectInputPageComponent } from '#driver/input_pages/global_option_select_input_page_component.tsx';
import type { NumberFormDetails, TextFormDetails } from '#frame/forms/active_input_form_state.ts';
import { StoreProvider, useStoreValue } from '#frame/store_binding.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { createTestStore } from '#test/apps/every_app.ts';

/**
 * Shared by the tests and emptied by `openPage`; a test that renders in another way would still
 * find the entries of the one before.
 */
const events: string[] = [];

/**
 * Takes the part of the navigator. A path other than the two forms unmounts the input page and its
 * component state, which the test of the half-typed input relies on.
 */
function FormOrInputPage(props: GlobalInputRowProps) {
  const path = useStoreValue(selectGlobalCurrentPath);
  if (path === KorvaneDriverPaths.inputFormText) return <GlobalInputTextPageComponent />;
  if (path === KorvaneDriverPaths.inputFormNumber) return <GlobalInputNumberPageComponent />;
  return <GlobalInputRowComponent {...props} testID="row" />;
}

/**
 * Replaced at each `show`, and kept here for tests that dispatch to it themselves.
 */
let store: Store;

function show(page: ReactElement): void {
  store = createTestStore();
  render(
    <StoreProvider store={store}>
      <SafeAreaProvider>{page}</SafeAreaProvider>
    </StoreProvider>,
  );
}

/**
 * `getByText` throws unless exactly one element matches, so a press also checks that its label is
 * there once.
 */
const press = (text: string) => fireEvent.click(screen.getByText(text));
const field = () => screen.getByRole<HTMLInputElement>('textbox');
/**
 * Replaces the whole content in one change event, not key by key.
 */
const type = (text: string) => fireEvent.change(field(), { target: { value: text } });
const colorOf = (text: string) => screen.getByText(text).style.color;

/**
 * Renders the row and presses it, so the page gets its form the way the app gives it. The given
 * props come last and can replace the defaults, the recording callbacks included.
 */
function openPage(props: Partial<GlobalInputRowProps>): void {
  events.length = 0;
  show(
    <FormOrInputPage
      inputType="text"
      label="Remark"
      onBack={() => events.push('back')}
      onComplete={(value) => events.push(`complete "${value}"`)}
      submitButtonText="Save"
      {...props}
    />,
  );
  fireEvent.click(screen.getByTestId('row'));
}

const openTextPage = (textFormDetails: TextFormDetails, value?: string) => openPage({ textFormDetails, value });
const openNumberPage = (numberFormDetails: NumberFormDetails, value?: number) =>
  openPage({ inputType: 'number', numberFormDetails, value });

// The number 0 has to appear in the field as "0", although the title says "Enter" and not "Edit".
// The option case passes a placeholder for a text form, which must not turn up in the field.
test.each<[string, Partial<GlobalInputRowProps>, string, string]>([
  ['text', { value: 'ABC' }, 'Edit Remark', 'ABC'],
  ['text without a value', {}, 'Enter Remark', ''],
  ['number', { inputType: 'number', value: 0 }, 'Enter Remark', '0'],
  ['option', { inputType: 'option', textFormDetails: { placeholder: 'none' } }, 'Enter Remark', ''],
])('the page for a %s opens with its own form', (_, props, title, value) => {
  openPage(props);
  expect(screen.getByText(title)).toBeTruthy();
  expect(field().value).toBe(value);
  expect(field().placeholder).toBe('');
});

// The order matters: the value is handed over before the form hears that the page is left. The row
// at the end proves that the navigation was popped.
test('what is entered goes back to the form, and the page goes', () => {
  openTextPage({}, 'ABC');
  type('ABCD');
  press('Save');
  expect(events).toEqual(['complete "ABCD"', 'back']);
  expect(screen.getByTestId('row')).toBeTruthy();
});

test('the back arrow gives nothing back', () => {
  openTextPage({});
  type('ABCD');
  fireEvent.click(screen.getByTestId('nav-bar-left-button-content'));
  expect(events).toEqual(['back']);
  expect(screen.getByTestId('row')).toBeTruthy();
});

// Going to the messages unmounts the page, so the "12" found afterwards can only come from the
// store. Leaving by the back arrow and pressing the row again opens the form anew, and then the
// field has to be empty.
test.each([['text'], ['number']] as const)(
  'a half-typed %s is there again after a message that the driver has read',
  (inputType) => {
    openPage({ inputType });
    type('12');
    act(() => store.dispatch(globalNavigate(KorvaneDriverPaths.messages)));
    act(() => store.dispatch(globalPopNavigation()));
    expect(field().value).toBe('12');
    fireEvent.click(screen.getByTestId('nav-bar-left-button-content'));
    fireEvent.click(screen.getByTestId('row'));
    expect(field().value).toBe('');
  },
);

/**
 * Judges by the events, since a press on a disabled button records none. An accepted press also
 * leaves the page, so notes and colors have to be read before this is called.
 */
const isAccepted = () => {
  press('Save');
  return events.length > 0;
};

// Each case gives the limits, the typed text, the notes in the order they are drawn, and whether
// it is accepted. A full text of 8 leaves 0 and drops the note on the minimum. With leading
// blanks, 3 + 58 makes 61 characters: the counter sees 58 of 60 and shows 2 remaining, yet the
// whole length of 61 is refused.
test.each<[string, TextFormDetails, string, string[], boolean]>([
  ['without limits the empty text counts', {}, '', [], true],
  ['too short', { characterLimit: 255, characterMin: 5 }, '', ['255 characters remaining', '(minimum 5)'], false],
  ['full', { characterLimit: 8, characterMin: 5 }, 'x'.repeat(8), ['0 characters remaining'], true],
  ['too long', { characterLimit: 8 }, 'x'.repeat(9), ['-1 characters remaining'], false],
  ['a minimum alone', { characterMin: 2 }, 'xx', ['Minimum 2 characters'], true],
  [
    'leading blanks are not shown as used, but count',
    { characterLimit: 60, ignoreLeadingWhiteSpaceInCharCount: true },
    `   ${'x'.repeat(58)}`,
    ['2 characters remaining'],
    false,
  ],
])('the length of a text: %s', (_, details, text, notes, accepted) => {
  openTextPage(details);
  type(text);
  const shown = screen.queryAllByText(/character|minimum/i).map((note) => note.textContent);
  expect(shown).toEqual(notes);
  // Trimmed because the color follows the counter: the case with leading blanks is refused, but
  // its note keeps the normal color.
  const isOver = text.trim().length > (details.characterLimit ?? 255);
  for (const note of notes) expect(colorOf(note)).toBe(isOver ? rgba(colors.red) : rgba(colors.gray800));
  expect(isAccepted()).toBe(accepted);
});

/**
 * Turns a color such as "#ff8000" into "rgba(255, 128, 0, 1.00)", the form in which the rendered
 * style holds it. It reads two digits each from positions 1, 3 and 5, so it needs the six-digit
 * notation.
 */
function rgba(hex: string): string {
  const bytes = [1, 3, 5].map((start) => Number.parseInt(hex.slice(start, start + 2), 16));
  return `rgba(${bytes.join(', ')}, 1.00)`;
}

// Case is ignored when matching, so "ab" finds "ABC123" too. Once "abc" is typed, the identical
// suggestion drops out. The minimum of 20 keeps the button disabled throughout, so only the press
// on the suggestion can have completed the form.
test('suggestions narrow down to what is typed, and are taken at a press even while the text is too short', () => {
  openTextPage({ suggestions: ['ABC123', 'abc', 'X'], characterMin: 20 });
  const shown = () => screen.queryAllByTestId('globalInputTextPage-suggestion').map((row) => row.textContent);
  expect(shown()).toEqual(['ABC123', 'abc', 'X']);
  type('ab');
  expect(shown()).toEqual(['ABC123', 'abc']);
  type('abc');
  expect(shown()).toEqual(['ABC123']);
  press('ABC123');
  expect(events).toEqual(['complete "ABC123"', 'back']);
});

test('a changed text can be brought back to the value of the form', () => {
  // The icon is drawn as a character, so it can be found as text by its code point.
  const cancel = String.fromCodePoint(0xe5c9);
  openTextPage({}, 'ABC');
  expect(screen.queryByText(cancel)).toBeNull();
  type('');
  press(cancel);
  expect(field().value).toBe('ABC');
  expect(screen.queryByText(cancel)).toBeNull();
});

test('the checkbox of a text page', () => {
  const checkboxOnPress = vi.fn();
  openTextPage({ checkboxText: 'Remember', checkboxOnPress, checked: true });
  // Compares the whole markup of the row, so the test needs no knowledge of how a checked box is
  // drawn. The second press has to restore it exactly.
  const box = () => screen.getByTestId('globalInputTextPage-checkbox').innerHTML;
  const checked = box();
  press('Remember');
  expect(checkboxOnPress).toHaveBeenCalledOnce();
  expect(box()).not.toBe(checked);
  press('Remember');
  expect(box()).toBe(checked);
});

// The number counts, not its spelling: "3.10" is 3.1 and passes with one decimal place. A maximum
// of -1 refuses even "3", whose 0 decimals are more than -1. The empty text is accepted, while
// "1e999" overflows to infinity and is refused without any limit set.
test.each<[string, NumberFormDetails, string | undefined, boolean]>([
  ['3.14', { maxNumDecimalPlaces: 2 }, 'Max 2 decimal places', true],
  ['3.141', { maxNumDecimalPlaces: 2 }, 'Max 2 decimal places', false],
  ['3.10', { maxNumDecimalPlaces: 1 }, 'Max 1 decimal place', true],
  ['3.1', { maxNumDecimalPlaces: 0 }, 'Max 0 decimal place', false],
  ['3', { maxNumDecimalPlaces: -1 }, 'Max -1 decimal place', false],
  ['', { validatorText: 'In tons' }, 'In tons', true],
  ['12x', { validatorText: 'In tons' }, 'In tons', false],
  ['1e999', {}, undefined, false],
  ['3.14159', {}, undefined, true],
])('the number "%s" with %o', (text, details, note, accepted) => {
  // The form starts with 7, so that typing the empty text is a change as well.
  openNumberPage(details, 7);
  type(text);
  if (note) expect(colorOf(note)).toBe(rgba(accepted ? colors.gray800 : colors.red));
  expect(isAccepted()).toBe(accepted);
  // The text is handed back as typed: "3.10" arrives with its last zero.
  expect(events).toEqual(accepted ? [`complete "${text}"`, 'back'] : []);
});

// Both sets of limits would refuse the input, a minimum of 50 characters for the text and a
// maximum of -1 decimal places for the number, so acceptance can only come from the validator. For
// a number it is asked with the parsed 12, not with the typed blanks.
test.each([
  ['text', '12', '12'],
  ['number', ' 12 ', 12],
] as const)("a form's own rule for a %s decides alone", (inputType, typed, asked) => {
  const validator = vi.fn(() => true);
  openPage({
    inputType,
    validator,
    textFormDetails: { characterMin: 50 },
    numberFormDetails: { maxNumDecimalPlaces: -1 },
  });
  type(typed);
  expect(validator).toHaveBeenLastCalledWith(asked);
  expect(isAccepted()).toBe(true);
});

// No option is marked at first, so the first press on the button must do nothing. Pressing "Night"
// only marks it, and the last press hands over that option once.
test('an option counts when the button is pressed', () => {
  const onComplete = vi.fn();
  const options = [
    { label: 'Day', value: 1 },
    { label: 'Night', sublabel: 'Dark', value: 2 },
  ];
  show(<GlobalOptionSelectInputPageComponent inputProps={{ options, onComplete }} navbarProps={{ title: 'Theme' }} />);
  press('Select');
  expect(onComplete).not.toHaveBeenCalled();
  press('Night');
  expect(onComplete).not.toHaveBeenCalled();
  press('Select');
  expect(onComplete.mock.calls).toEqual([[options[1]]]);
});
