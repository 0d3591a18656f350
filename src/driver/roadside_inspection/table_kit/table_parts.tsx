/** What stands inside a table of the Canadian report. A container hands its children the props that begin with "_". */

import type { ReactNode } from 'react';
import { Children, cloneElement, isValidElement } from 'react';
import flattenChildren from 'react-keyed-flatten-children';
import { StyleSheet } from 'react-native';
import { isDevBundle } from '#core/build/build_info.ts';
import { roundWithPrecision } from '#core/time/time_arithmetic.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import type { FontWeight } from '#design_system/tokens/type_constants.ts';

interface Nested {
  readonly children?: ReactNode;
}

/**
 * Set by numberChildren and counted from 0. Both are optional, since a part rendered without its
 * container gets neither.
 */
interface Placed {
  readonly _index?: number;
  readonly _childrenLength?: number;
}

/**
 * Handed down two levels: the head gives these to its rows, and each row passes them on to its
 * cells.
 */
interface Lettered {
  readonly _fontWeight?: FontWeight | undefined;
  readonly _alignItems?: 'flex-end' | undefined;
}

interface CellProps extends Nested, Lettered {
  /** The column's weight within its row. */
  readonly size?: number | undefined;
  /**
   * Ends up on the cell's text, not on the view around it.
   */
  readonly testID?: string | undefined;
  readonly _width?: `${number}%`;
}

/**
 * An element's type may also be a string or a fragment's symbol; reading displayName from those
 * gives undefined.
 */
type Named = { readonly displayName?: string | undefined };

/** A developer's bundle leaves out a container that is wrongly filled; any other doesn't look. */
export function hasDisallowedChildren(
  children: readonly ReactNode[],
  allowedNames: readonly (string | undefined)[],
): boolean {
  if (!isDevBundle()) return false;
  // An empty list passes. Text and numbers have no name and so are refused, as is a component that
  // merely returns an allowed part: the check sees the wrapper, not what it renders.
  return children.some((child) => {
    const name = isValidElement(child) ? (child.type as Named).displayName : undefined;
    return name === undefined || !allowedNames.includes(name);
  });
}

/** Each with its place among them. */
export function numberChildren(children: readonly ReactNode[]): ReactNode {
  // The place counts everything in the list, dividers too. Whatever isn't an element becomes
  // false, which React renders as nothing. Cloning keeps the keys that flattening gave.
  return children.map(
    (child, _index) =>
      isValidElement<Placed>(child) && cloneElement(child, { _index, _childrenLength: children.length }),
  );
}

export const TableTitle = withTheme(function Title({
  backgroundColor = 'gray',
  children,
  theme,
}: Nested & ThemedProps & { readonly backgroundColor?: string }) {
  // The text is always white, so a backgroundColor passed in has to be dark enough to read it on.
  return (
    <GlobalViewComponent style={[styles[theme].tableTitle, { backgroundColor }]}>
      <GlobalTextComponent fontColor="white" fontWeight="bold">
        {children}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
});

export const TableHead = withTheme(function Head({ children, theme }: Nested & ThemedProps) {
  // Unlike in the body, fragments aren't opened here: rows have to be direct children. They aren't
  // numbered either, so each keeps place 0 and no heading row is striped.
  const rows = Children.toArray(children);
  if (hasDisallowedChildren(rows, [TableRow.displayName])) return null;
  return (
    <GlobalViewComponent style={styles[theme].head}>
      {rows.map(
        (row) => isValidElement<Lettered>(row) && cloneElement(row, { _fontWeight: 'bold', _alignItems: 'flex-end' }),
      )}
    </GlobalViewComponent>
  );
});

export const TableBody = withTheme(function Body({
  children,
  _index = 0,
  _childrenLength,
  theme,
}: Nested & Placed & ThemedProps) {
  // Opening fragments lets a caller group a divider with its rows under one key, while the count
  // runs on through the whole body.
  const rows = flattenChildren(children);
  if (hasDisallowedChildren(rows, [TableRow.displayName, TableRowDivider.displayName])) return null;
  const themed = styles[theme];
  // Only the last part of the table draws the bottom line: after a head, a single body has place 1
  // of 2, and 1 + 1 equals 2. Without a table around it the length is undefined, and the line is
  // left off.
  return (
    <GlobalViewComponent style={[themed.body, _index + 1 === _childrenLength && themed.closed]}>
      {numberChildren(rows)}
    </GlobalViewComponent>
  );
});

export const TableRow = withTheme(function Row({
  children,
  _index = 0,
  _fontWeight = 'normal',
  _alignItems,
  theme,
}: Nested & Placed & Lettered & ThemedProps) {
  // Cells must be direct children, as a fragment isn't opened here.
  const listed = Children.toArray(children);
  if (hasDisallowedChildren(listed, [TableCell.displayName])) return null;
  const cells = listed.filter((child) => isValidElement<CellProps>(child));
  // Weights count only against the others in the same row, so rows must repeat the same sizes for
  // their columns to line up. A missing size weighs 1: four cells without sizes get 25% each, but
  // one beside a cell of 68 gets 1 / 69, or 1.45%.
  const total = cells.reduce((sum, { props }) => sum + (props.size ?? 1), 0);
  const themed = styles[theme];
  // Odd places are striped, so a row straight after an opening divider is shaded.
  return (
    <GlobalViewComponent style={[themed.row, _index % 2 === 1 && themed.striped]}>
      {cells.map((cell) =>
        cloneElement(cell, {
          _width: `${roundWithPrecision(((cell.props.size ?? 1) / total) * 100, 2)}%`,
          _fontWeight,
          _alignItems,
        }),
      )}
    </GlobalViewComponent>
  );
});

export const TableCell = withTheme(function Cell({
  children,
  testID,
  _width,
  _fontWeight,
  _alignItems,
  theme,
}: CellProps & ThemedProps) {
  const themed = styles[theme];
  // The cell lays out its content as a row, so 'flex-end' moves a heading to the bottom, level
  // with taller neighbours. Body cells get undefined and keep the default.
  return (
    <GlobalViewComponent style={[themed.cell, { width: _width, alignItems: _alignItems }]}>
      <GlobalTextComponent
        fontColor={themedColors[theme].neutral900}
        fontSize="xs"
        fontWeight={_fontWeight}
        styleOverrideDesignSystemWithDesignerApproval={themed.text}
        testID={testID}
      >
        {children}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
});

/**
 * Stands between rows, not in one, so it gets no column width. It does take a place in the body's
 * count and thereby shifts the stripes after it.
 */
export const TableRowDivider = withTheme(function RowDivider({ children, theme }: Nested & ThemedProps) {
  return (
    <GlobalViewComponent style={styles[theme].rowDivider}>
      <GlobalTextComponent fontColor={themedColors[theme].black} fontSize="xs" fontWeight="bold">
        {children}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
});

// A cell draws its top and left lines, and its container closes the others: no line is drawn twice.
const styles = createThemedObject((colors) => {
  const line = borderWidths.small;
  const borderColor = colors.neutral200;
  // Head and body close the right side, and the top lines of the cells below close the head. Cells
  // may grow but not shrink: three equal ones at 33.33% make 99.99%, and growing fills the rest.
  return StyleSheet.create({
    tableTitle: {
      marginBottom: distances.small,
      marginHorizontal: distances.xxs,
      padding: distances.xs,
      borderRadius: borderRadii.small,
    },
    head: { backgroundColor: colors.blue100, borderColor, borderRightWidth: line },
    body: { borderColor, borderRightWidth: line },
    closed: { borderBottomWidth: line },
    row: { flexDirection: 'row', width: '100%' },
    striped: { backgroundColor: colors.gray100 },
    rowDivider: {
      paddingHorizontal: distances.xxs,
      paddingVertical: distances.xs,
      backgroundColor: colors.gray200,
      borderColor,
      borderLeftWidth: line,
    },
    cell: {
      flexDirection: 'row',
      flexGrow: 1,
      flexShrink: 0,
      padding: distances.xxs,
      borderColor,
      borderLeftWidth: line,
      borderTopWidth: line,
    },
    text: { flex: 1 },
  });
});
