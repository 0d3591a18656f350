/*
 * Checks the rows through what they render: the text of the whole container, the test ids of their
 * parts, and the handlers that a click reaches. Each case renders through one helper, which puts
 * the element under a store. Tables cover the rules for subheaders, left content and empty
 * accordions, where a few props change the outcome; the tests in between follow presses and state.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { TextInput } from 'react-native';
import { expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalAccordionRowComponent } from '#design_system/rows/global_accordion_row_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { GlobalRowProps } from '#design_system/rows/rows_types.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

/**
 * The reducer returns its state unchanged and the state is empty: the rows need a store around
 * them, but these tests put nothing into it.
 */
const store = makeStore((state) => state, {} as RootState);
/**
 * A second call within a test adds another container and leaves the first one in the document.
 */
const show = (element: ReactElement) => render(<StoreProvider store={store}>{element}</StoreProvider>).container;

// Each entry has the end of the test's name, the props, and the lines expected under the header.
test.each<[string, GlobalRowProps, string[]]>([
  ['drops empty lines before it counts them', { subheaders: ['', 'On duty', null] }, ['On duty']],
  ['asks for what is missing', { subheaders: ['', null], isRequired: true }, ['Required']],
  ['asks for nothing that is there', { subheaders: ['On duty'], isRequired: true }, ['On duty']],
])('a row %s', (_, props, lines) => {
  // `textContent` joins the texts without a gap, so the first case reads "StatusOn duty".
  const { textContent } = show(<GlobalRowComponent header="Status" {...props} />);
  expect(textContent).toBe(`Status${lines.join('')}`);
  // The line that is left has number 0 although it was second in the list, as numbering follows
  // the filter. "Required" has no such id, hence the empty list.
  expect(screen.queryAllByTestId(/^global-row-subheader-/).map(({ dataset }) => dataset.testid)).toEqual(
    lines[0] === 'Required' ? [] : ['global-row-subheader-0'],
  );
});

// The id tells the layouts apart: "leftContent-truck" is the centered box, "header-truck" the line
// that the left content shares with the header.
test.each<[string, GlobalRowProps, string[]]>([
  ['is centered on a row of one line', { topAlignedLeftContent: true }, ['leftContent-truck']],
  ['stands beside the header', { topAlignedLeftContent: true, subheaders: ['On duty'] }, ['header-truck']],
  ['stands beside the header over "Required" too', { topAlignedLeftContent: true, isRequired: true }, ['header-truck']],
  ['is centered unless it asks for the top', { subheaders: ['On duty'] }, ['leftContent-truck']],
])('left content %s', (_, props, ids) => {
  show(<GlobalRowComponent header="Truck" leftContent={<i />} testID="truck" {...props} />);
  // The pattern is tied to the start of the id, so the header text's own "global-row-header" isn't
  // caught.
  const shown = screen.queryAllByTestId(/^(leftContent|header)-/).map(({ dataset }) => dataset.testid);
  expect(shown).toEqual(ids);
});

test('a disabled row says why, and does nothing else', () => {
  const [onPress, onDisabledPress] = [vi.fn(), vi.fn()];
  show(<GlobalRowComponent disabled header="Truck" onDisabledPress={onDisabledPress} onPress={onPress} />);
  fireEvent.click(screen.getByText('Truck'));
  // The click lands on the header text and rises to the touchable, which calls `onDisabledPress`
  // in place of `onPress`.
  expect([onPress, onDisabledPress].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});

test('only a row that leads somewhere has a chevron', () => {
  show(
    <>
      <GlobalNavRowComponent header="Open" onPress={() => {}} testID="open" />
      <GlobalNavRowComponent header="Closed" testID="closed" />
    </>,
  );
  // The row without a handler has no right part at all, so only the id of the other one turns up.
  expect(screen.queryAllByTestId(/^rightContent-/).map(({ dataset }) => dataset.testid)).toEqual(['rightContent-open']);
});

test('a switch reports its new value, and refuses changes while it is disabled', () => {
  const onPress = vi.fn();
  const row = (disabled: boolean) => (
    <GlobalSelectableRowComponent
      disabled={disabled}
      header="Alerts"
      onPress={onPress}
      selectState="indeterminate"
      style="switch"
    />
  );
  show(row(false));
  const control = screen.getByRole<HTMLInputElement>('switch');
  // An indeterminate switch is on. The label with the state in it is the one for QA builds, so the
  // tests run as such a build.
  expect([control.checked, control.getAttribute('aria-label')]).toEqual([
    true,
    'global-selectable-row-switch-indeterminate',
  ]);
  // The header comes first, to show that a press beside the switch reports nothing.
  fireEvent.click(screen.getByText('Alerts'));
  expect(onPress).not.toHaveBeenCalled();
  fireEvent.click(control);
  // Comparing all calls proves that there was exactly one, with false as its only argument.
  expect(onPress.mock.calls).toEqual([[false]]);

  show(row(true));
  // The first row is still in the document, so there are two switches: the enabled one, then the
  // disabled one.
  expect(screen.getAllByRole<HTMLInputElement>('switch').map(({ disabled }) => disabled)).toEqual([false, true]);
});

test('an accordion keeps what was typed into it while it is closed', () => {
  show(
    <GlobalAccordionRowComponent initialOpened title="Remarks">
      <TextInput testID="remark" />
    </GlobalAccordionRowComponent>,
  );
  // The box around the field is the accordion's content box, whose display style changes on
  // closing.
  const field = screen.getByTestId<HTMLInputElement>('remark');
  fireEvent.change(field, { target: { value: 'Fuel stop' } });
  const isHidden = () => getComputedStyle(field.parentElement as Element).display === 'none';
  fireEvent.click(screen.getByText('Remarks'));
  expect(isHidden()).toBe(true);
  fireEvent.click(screen.getByText('Remarks'));
  // The field is looked up again because a remounted one would be a new element with an empty
  // value.
  expect([isHidden(), screen.getByTestId<HTMLInputElement>('remark').value]).toEqual([false, 'Fuel stop']);
});

// The expected text is the title followed by the content. In the last case the list has two
// entries, so it counts as content although neither draws anything.
test.each([
  ['says that there is nothing in it', { children: [] }, 'DefectsNo results'],
  ['in its own words', { emptyStateLabel: 'No defects' }, 'DefectsNo defects'],
  ['or is not there at all', { showEmptyState: false }, ''],
  ['and takes a list of empty entries for content', { children: [null, false] }, 'Defects'],
])('an empty accordion %s', (_, props, text) => {
  const { textContent } = show(<GlobalAccordionRowComponent initialOpened title="Defects" {...props} />);
  // The arrow is a character of an icon font and is part of `textContent`. Such fonts use
  // Unicode's private use area, which is cut out here.
  expect(textContent?.replace(/[\uE000-\uF8FF]/g, '')).toBe(text);
});
