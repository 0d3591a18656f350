import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { HosChartsListRow } from '#driver/hos/charts/charts_list_selectors.ts';
import { selectDriverHosChartsListRowsProps } from '#driver/hos/charts/charts_list_selectors.ts';
import { mockHosChartListRowsProps } from '#driver/hos/mocks/mock_screen_samples.ts';
import { DriverHosDailyChartRowComponent } from '#driver/hos_pages/home/driver_hos_daily_chart_row_component.tsx';
import { selectDriverIsNotOnAPageWithChartsList } from '#driver/routes/driver_route_selectors.ts';

interface Props {
  /** Newest day first, and at most a month of them. */
  readonly propsForChartRows: readonly HosChartsListRow[] | undefined;
}

export function DriverHosChartsList({ propsForChartRows: rows = EMPTY_ARRAY }: Props) {
  return (
    <GlobalViewComponent style={styles.list} testID={`length ${rows.length} hos chart list`}>
      <ScrollView>
        <RowsFrom first={0} rows={rows} />
      </ScrollView>
    </GlobalViewComponent>
  );
}

const ROWS_PER_STEP = 3;

/** A few rows, and the others a moment later: laid out and painted at once they would stall a cheap phone. */
function RowsFrom({ first, rows }: { readonly first: number; readonly rows: readonly HosChartsListRow[] }) {
  const next = first + ROWS_PER_STEP;
  return (
    <>
      {rows.slice(first, next).map((row, i) => (
        <Fragment key={row.civilDate.hashCode()}>
          <DriverHosDailyChartRowComponent {...row} testID={`driver-hos-chart-row-${first + i}`} />
          <GlobalHorizontalDividerComponent />
        </Fragment>
      ))}
      {next < rows.length && (
        <GlobalLazyComponent>
          <RowsFrom first={next} rows={rows} />
        </GlobalLazyComponent>
      )}
    </>
  );
}

// As high as its rows inside the scrolling hours page; on a page of its own it scrolls in the room that is left.
const styles = StyleSheet.create({ list: { flexShrink: 1 } });

export const DriverHosChartsListComponent = makeConnectedComponent({
  name: 'DriverHosChartsList',
  component: DriverHosChartsList,
  selectors: { propsForChartRows: selectDriverHosChartsListRowsProps },
  mapDispatchToProps: {},
  shouldFreezeComponent: selectDriverIsNotOnAPageWithChartsList,
  mocks: {
    propsForChartRows: [mockHosChartListRowsProps, []],
  },
});
