/*
 * Draws a titled frame that holds either a grid scrolling sideways or content supplied by the
 * caller. Given both headers and values, it puts them in a horizontal ScrollView and keeps two
 * widths in state: that of the content and the right edge shown so far. Comparing them decides
 * whether an arrow appears beside the title, and pressing the arrow scrolls to the end. Rows go
 * through a memoised component that compares its props by content.
 */
import type { ReactNode } from 'react';
import { memo, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { deepEquals } from '#core/values/deep_equality.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { withBreaksAfterSlashes } from '#device/screen/slash_breaks.ts';
import type {
  InspectionTableLabel,
  InspectionTableRow,
} from '#driver/roadside_inspection/us_report/inspection_row_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface TableProps {
  readonly title: InspectionTableLabel;
  /**
   * The grid needs both this and values; if either is undefined, children are drawn instead. The
   * number of headers also sets the minimum width of the grid, and their ids serve as keys, so an
   * id must not appear twice.
   */
  readonly headers?: readonly InspectionTableLabel[] | undefined;
  /**
   * An empty list still counts as given: the grid then shows its header line with no rows, and
   * children are ignored.
   */
  readonly values?: readonly InspectionTableRow[] | undefined;
  /** In place of columns. */
  readonly children?: ReactNode;
}

/** Holds "Cuentakilómetros" and "Conveyance" unbroken. Where the screen has less for each column, the table scrolls. */
const MIN_COLUMN_WIDTH = 104;

/** The ruled table of the US report. */
function DriverHosDotInspectionTable({
  title,
  headers,
  values,
  children,
  theme,
  translate,
}: TableProps & ThemedProps & TranslateProps) {
  const themed = styles[theme];
  // Null until the ScrollView mounts, and for as long as children are drawn in its place, hence
  // the optional call in onPress.
  const columns = useRef<ScrollView>(null);
  // An officer has to see at once that there is more than the phone can show.
  const [{ widthPx, shownUpToPx }, setScroll] = useState({ widthPx: 0, shownUpToPx: 0 });
  // The shown edge starts at 0, which keeps the arrow hidden until the first layout. The margin of
  // 1 absorbs fractions of a pixel. Five columns need 5 × 104 = 520; in a view 360 wide, 160 is
  // left over and the arrow shows. Scrolled to the end, the edge is 160 + 360 = 520, nothing is
  // left and the arrow goes, to return when the user scrolls back.
  const hasMore = Boolean(headers && values) && shownUpToPx > 0 && widthPx - shownUpToPx > 1;
  return (
    <GlobalViewComponent style={themed.box} testID={`roadside-table-${title.id}`}>
      <GlobalViewComponent style={[themed.title, themed.ruled]}>
        <GlobalTextComponent fontSize="small" fontWeight="medium" id={title.id} textAlign="center" />
        {hasMore && (
          <GlobalTouchableComponent
            onPress={() => columns.current?.scrollToEnd()}
            style={themed.more}
            testID="roadside-table-more"
          >
            <GlobalIconComponent
              color={themedColors[theme].blue}
              name="arrow-forward"
              set="MaterialIcon"
              size={iconSizes.medium}
            />
          </GlobalTouchableComponent>
        )}
      </GlobalViewComponent>
      {headers && values ? (
        <ScrollView
          contentContainerStyle={[themed.columns, { minWidth: headers.length * MIN_COLUMN_WIDTH }]}
          horizontal
          onContentSizeChange={(contentPx) => setScroll((scroll) => ({ ...scroll, widthPx: contentPx }))}
          onLayout={({ nativeEvent: { layout } }) => setScroll((scroll) => ({ ...scroll, shownUpToPx: layout.width }))}
          onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
            // The offset has to be added because layoutMeasurement is just the width of the view.
            // At an offset of 100 in a view 360 wide, the content is shown up to 460.
            const shownPx = contentOffset.x + layoutMeasurement.width;
            // Both widths share one state object, and separate events set them in no fixed order.
            // Building on the previous state keeps the width that onContentSizeChange stored.
            setScroll((scroll) => ({ ...scroll, shownUpToPx: shownPx }));
          }}
          ref={columns}
          scrollEventThrottle={100}
        >
          <GlobalViewComponent style={[themed.line, themed.ruled]}>
            {headers.map(({ id }) => (
              <GlobalTextComponent
                key={id}
                fontSize="xs"
                fontWeight="medium"
                styleOverrideDesignSystemWithDesignerApproval={themed.cell}
              >
                {withBreaksAfterSlashes(translate(id))}
              </GlobalTextComponent>
            ))}
          </GlobalViewComponent>
          {values.map((row, index) => (
            <TableRow
              // biome-ignore lint/suspicious/noArrayIndexKey: rows hold no state, and two may read the same
              key={index}
              columnCount={headers.length}
              isLast={index === values.length - 1}
              row={row}
              theme={theme}
            />
          ))}
        </ScrollView>
      ) : (
        children
      )}
    </GlobalViewComponent>
  );
}

interface RowProps extends ThemedProps {
  readonly row: InspectionTableRow;
  /**
   * Sizes the lead of a footer to one column. It comes from the headers because a row may have no
   * values of its own, and dividing by that length would give no usable width.
   */
  readonly columnCount: number;
  readonly isLast: boolean;
}

function Row({ row: { rowValues, footer }, columnCount, isLast, theme }: RowProps) {
  const themed = styles[theme];
  // Called by map with a text and its index, and directly with the lead alone, where the default
  // of 0 applies. Keys are positions, so equal texts in one row do not clash.
  const drawCell = (text: string, column = 0) => (
    <GlobalTextComponent key={column} fontSize="xs" styleOverrideDesignSystemWithDesignerApproval={themed.cell}>
      {text}
    </GlobalTextComponent>
  );
  // The lead is compared with undefined because an empty string has a use: it keeps the first
  // column blank so that the remark starts under the second. With four columns the lead takes 25%
  // and the remark the rest. Without a lead, the remark starts at the left edge.
  return (
    <GlobalViewComponent style={!isLast && themed.ruled} testID="roadside-table-row">
      <GlobalViewComponent style={themed.line}>{rowValues.map(drawCell)}</GlobalViewComponent>
      {footer && (
        <GlobalViewComponent style={themed.line}>
          {footer.lead !== undefined && (
            <GlobalViewComponent style={[themed.line, { width: `${100 / columnCount}%` }]}>
              {drawCell(footer.lead)}
            </GlobalViewComponent>
          )}
          <GlobalTextComponent
            fontSize="xs"
            id="hos-label-remark"
            styleOverrideDesignSystemWithDesignerApproval={themed.cell}
            variables={{ annotation: footer.remark }}
          />
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

// Each calculation of the hours brings new rows that read the same.
const TableRow = memo(Row, deepEquals);

/**
 * Cells share a line equally, which aligns the header with the rows without measuring text. The
 * column direction overrides the row that a horizontal ScrollView uses by default, so that rows
 * stack. The arrow is positioned absolutely to keep the title centred.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    box: {
      marginTop: 10,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.large,
    },
    title: { justifyContent: 'center', padding: distances.xs },
    more: { position: 'absolute', right: distances.xs },
    ruled: { borderBottomColor: colors.gray300, borderBottomWidth: borderWidths.hairline },
    columns: { flexDirection: 'column', width: '100%' },
    line: { flexDirection: 'row' },
    cell: { flex: 1, padding: distances.xxs },
  }),
);

/**
 * Nothing here comes from the store; the caller passes the table's content. The mocks include
 * undefined headers to cover the case without a grid.
 */
export const DriverHosDotInspectionTableComponent = makeDumbComponent<TableProps>({
  name: 'DriverHosDotInspectionTable',
  component: withTranslate(withTheme(DriverHosDotInspectionTable)),
  mocks: {
    title: [
      { id: 'reusable-noun-logs', description: 'Logs' },
      { id: 'reusable-noun-recap', description: 'Recap' },
    ],
    headers: [
      [
        { id: 'reusable-noun-start', description: 'Start' },
        { id: 'reusable-noun-status', description: 'Status' },
      ],
      undefined,
    ],
    values: [
      [
        { rowValues: ['12:00 AM', 'Off Duty'] },
        { rowValues: ['6:00 AM', 'On Duty'], footer: { lead: '', remark: 'Pre-Trip Inspection' } },
      ],
      [],
    ],
  },
});
