/*
 * Checks the columns by the styles that the page computes for them, and the section header by its
 * text and by what a press passes on.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { View } from 'react-native';
import { expect, test, vi } from 'vitest';
import { GlobalColumnLayoutComponent } from '#design_system/layout/global_column_layout_component.tsx';
import { GlobalColumnsLayoutComponent } from '#design_system/layout/global_columns_layout_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import type { GlobalColumnLayoutProps, GlobalSectionHeaderProps } from '#design_system/layout/layout_types.ts';

/**
 * Gives the left and right margin of each child of the outermost element, in order, or an empty
 * list when nothing is rendered.
 */
function margins(container: HTMLElement) {
  return [...(container.firstElementChild?.children ?? [])].map((column) => {
    const { marginLeft, marginRight } = getComputedStyle(column);
    return [marginLeft, marginRight];
  });
}

test('columns have even gaps between them and none at the edges, whatever is left out', () => {
  const column = <GlobalColumnLayoutComponent />;
  const { container, rerender } = render(
    <GlobalColumnsLayoutComponent spacing="large">
      {column}
      {null}
      {column}
      {column}
      {false}
    </GlobalColumnsLayoutComponent>,
  );
  // A gap is made of two halves: 10px to the right of one column and 10px to the left of the next
  // make 20px. The `false` after the third column doesn't keep it from being the last, so its
  // right margin is 0.
  expect(margins(container)).toEqual([
    ['0px', '10px'],
    ['10px', '10px'],
    ['10px', '0px'],
  ]);
  rerender(<GlobalColumnsLayoutComponent>{column}</GlobalColumnsLayoutComponent>);
  expect(margins(container)).toEqual([['0px', '0px']]);
});

// The fixed width is the sum 110 + 50 = 160, to which the `null` child adds nothing, and it wins
// over `equalWidth` when both are set. A child without a width in its style leaves no sum, and the
// column grows as usual.
test.each<[string, GlobalColumnLayoutProps, object]>([
  ['takes its natural width and more', {}, { flexBasis: 'auto', flexGrow: '1' }],
  ['takes an equal share', { equalWidth: true }, { flexBasis: '0px', flexGrow: '1' }],
  ['is as wide as its children', { fixedWidth: true, equalWidth: true }, { width: '160px', flexGrow: '0' }],
  ['without a width to go by is as any other', { fixedWidth: true, children: <View /> }, { flexGrow: '1' }],
])('a column %s', (_, props, expected) => {
  const { container } = render(
    <GlobalColumnLayoutComponent {...props}>
      {props.children ?? [<View key="a" style={{ width: 110 }} />, <View key="b" style={{ width: 50 }} />, null]}
    </GlobalColumnLayoutComponent>,
  );
  expect(getComputedStyle(container.firstElementChild as Element)).toMatchObject(expected);
});

// The text of the whole header is compared, so a case also fails when something extra appears:
// `selected` without `onPress` must add no action.
test.each<[GlobalSectionHeaderProps, string]>([
  [{ selected: true }, 'Drivers'],
  [{ onPress: () => {} }, 'DriversSelect'],
  [{ onPress: () => {}, selected: true, required: true }, 'DriversRequiredDeselect'],
])('a section header with %j', (props, text) => {
  expect(render(<GlobalSectionHeaderComponent title="Drivers" {...props} />).container.textContent).toBe(text);
});

test("a section header's action calls its handler without arguments", () => {
  const onPress = vi.fn();
  render(<GlobalSectionHeaderComponent onPress={onPress} title="Drivers" />);
  fireEvent.click(screen.getByText('Select'));
  // One call with an empty argument list; had the click event been passed on, it would stand in
  // the inner array.
  expect(onPress.mock.calls).toEqual([[]]);
});
