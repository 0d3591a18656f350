/*
 * Lays out days as rows of centred text cells, with an optional header row above a thin rule.
 * Cells are matched to headers by position alone, so the values of a row must follow the order of
 * the headers. The file also provides the headers for the date and the two hour columns, and
 * sample rows that other mocks and tests reuse.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { UnsubmittedChartDayRow } from '#driver/hos/daily_log/certification_rows_selectors.ts';

/**
 * Either `id` or `value` gives the title; if both are set, `id` wins and `value` is ignored.
 */
export interface CertifyTableHeader {
  /** Names the column in the code. */
  readonly description: string;
  /** The key of its title; without one `value` is shown as it is. */
  readonly id?: string;
  /**
   * Shown untranslated, which suits short codes that read the same in each language.
   */
  readonly value?: string;
  /**
   * The test id adds "_header" to it: "certifyLogTable_date" becomes
   * "certifyLogTable_date_header". Without a prefix the cell has no test id.
   */
  readonly testIDPrefix?: string;
}

interface DriverHosCertifyLogTableProps {
  /**
   * Left out for a table of dates alone; the rows then fall back to the column index for their
   * keys.
   */
  readonly headers?: readonly CertifyTableHeader[] | undefined;
  /**
   * An empty list gives no rows, but the header row still shows if there are headers.
   */
  readonly rowData: readonly UnsubmittedChartDayRow[];
}

/** The days that are about to be certified, one a row. */
function DriverHosCertifyLogTable({ headers, rowData, theme }: DriverHosCertifyLogTableProps & ThemedProps) {
  // The first column is bold because it holds the date. A row's `color` applies to all its cells,
  // and a row without one keeps the default text colour.
  return (
    <GlobalViewComponent>
      {headers && (
        <GlobalViewComponent style={[styles.row, headerStyles[theme].rule]}>
          {headers.map(({ description, id, value, testIDPrefix }) => (
            <GlobalTextComponent
              key={description}
              {...cell}
              dangerouslyInjectUntranslatedText={id ? undefined : value}
              fontWeight="medium"
              id={id}
              testID={testIDPrefix && `${testIDPrefix}_header`}
            />
          ))}
        </GlobalViewComponent>
      )}
      {rowData.map(({ values, color }, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a day's text names no year, and rows hold no state
        <GlobalViewComponent key={row} style={styles.row} testID="driver-hos-certify-log-table-row">
          {values.map((value, column) => (
            <GlobalTextComponent
              key={headers?.[column]?.description ?? column}
              {...cell}
              fontColor={color}
              fontWeight={column === 0 ? 'bold' : 'normal'}
            >
              {value}
            </GlobalTextComponent>
          ))}
        </GlobalViewComponent>
      ))}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', paddingVertical: distances.xs } });
/**
 * Shared by header and body cells, so that their columns line up. `as const` keeps the literal
 * types that the text component's props ask for.
 */
const cell = { fontSize: 'xs', textAlign: 'center', styleOverrideDesignSystemWithDesignerApproval: flexOne } as const;

/**
 * Apart from the other styles because the colour of the rule depends on the theme.
 */
const headerStyles = createThemedObject(({ gray300 }) =>
  StyleSheet.create({ rule: { borderBottomColor: gray300, borderBottomWidth: hairlineWidth } }),
);

/**
 * The order is that of the values in a row: date, "D", then "D+ON". Descriptions must be unique,
 * since they serve as keys.
 */
export const certifyTableHeaders: readonly CertifyTableHeader[] = [
  { id: 'reusable-noun-date', description: 'Date', testIDPrefix: 'certifyLogTable_date' },
  { value: 'D', description: 'D', testIDPrefix: 'certifyLogTable_driving' },
  { value: 'D+ON', description: 'D+ON', testIDPrefix: 'certifyLogTable_worked' },
];

/**
 * The first row has a colour and the second none, so both cases are covered. In each row the third
 * time is at least the second, as with 11:40 and 13:05.
 */
export const mockCertifyTableRows: readonly UnsubmittedChartDayRow[] = [
  { values: ['Mon, Nov 9', '11:40', '13:05'], color: 'red' },
  { values: ['Sun, Nov 8', '7:15', '9:00'] },
];

export const DriverHosCertifyLogTableComponent = makeDumbComponent<DriverHosCertifyLogTableProps>({
  name: 'DriverHosCertifyLogTable',
  component: memo(withTheme(DriverHosCertifyLogTable)),
  mocks: { headers: [certifyTableHeaders, undefined], rowData: [mockCertifyTableRows, []] },
});
