import type { ReactElement } from 'react';
import { memo, useDeferredValue, useMemo } from 'react';
import { isTestEnv } from '#core/build/test_env.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { DailyLogSection } from '#driver/hos/daily_log/daily_log_section_types.ts';
import { selectDriverHosDailyLogPageAllSections } from '#driver/hos/daily_log/daily_log_sections_selectors.ts';
import { ChartPlaceholder } from '#driver/hos/log_chart/chart_placeholder.tsx';
import { DriverHosDailyLogAdditionalHoursRowComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_additional_hours_row_component.tsx';
import { DriverHosDailyLogExemptionRowComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_exemption_row_component.tsx';
import { DriverHosDailyLogFormRowComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_form_row_component.tsx';
import { DriverHosDailyLogLogRowComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_log_row_component.tsx';
import { DriverHosDailyLogPendingChangesHeaderComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_pending_changes_header_component.tsx';
import { DriverHosDailyLogRemarkRowComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_remark_row_component.tsx';
import { DriverHosDailyLogViolationRowComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_violation_row_component.tsx';

interface DailyLogListProps {
  readonly sections: readonly DailyLogSection[];
  /** Scrolls away with the sections. */
  readonly header: ReactElement;
}

/** Everything about a day that stands under its chart. */
function DriverHosDailyLogList({ sections, header }: DailyLogListProps) {
  // The rows follow the date bar a moment later, built in slices: at once they would stall a cheap phone.
  const shownSections = useDeferredValue<readonly DailyLogSection[]>(sections, EMPTY_ARRAY);
  return <SectionRows header={header} sections={shownSections} />;
}

/** What a phone shows under the chart. The list would draw visible rows beyond its first ones all at once. */
const FIRST_CELLS = 14;

const SectionRows = memo(function SectionRows({ sections, header }: DailyLogListProps) {
  const listSections = useMemo(() => sections.map(toListSection), [sections]);
  return (
    <GlobalSectionListComponent
      initialNumToRender={isTestEnv() ? 10_000 : FIRST_CELLS}
      ItemSeparatorComponent={RowDivider}
      keyExtractor={keyOfRow}
      ListHeaderComponent={header}
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={10}
      renderItem={renderRow}
      renderSectionHeader={renderSectionHeader}
      sections={listSections}
      stickySectionHeadersEnabled={false}
      testID="driver-hos-daily-log-list"
    />
  );
});

interface ListRow {
  readonly key: string;
  readonly element: ReactElement;
}

interface ListSection {
  readonly key: string;
  readonly title: string;
  readonly hasPendingChangesSwitch: boolean;
  readonly data: readonly ListRow[];
}

function toListSection(section: DailyLogSection): ListSection {
  const hasPendingChangesSwitch = section.key === 'logs' && section.header === 'pendingChanges';
  return { key: section.key, title: section.title, hasPendingChangesSwitch, data: rowsOf(section) };
}

function rowsOf(section: DailyLogSection): ListRow[] {
  switch (section.rowKind) {
    case 'violation':
      return drawRows(section, ({ key: _, ...row }) => <DriverHosDailyLogViolationRowComponent {...row} />);
    case 'form':
      return drawRows(section, ({ key: _, ...row }) => <DriverHosDailyLogFormRowComponent {...row} />);
    case 'log':
      return drawRows(section, (row) => <DriverHosDailyLogLogRowComponent {...row} />);
    case 'remark':
      return drawRows(section, (row) => <DriverHosDailyLogRemarkRowComponent {...row} />);
    case 'exemption':
      return drawRows(section, (row) => <DriverHosDailyLogExemptionRowComponent {...row} />);
    case 'plain':
    case 'more':
      return drawRows(section, ({ key, ...row }) =>
        key === 'additionalHours' ? <DriverHosDailyLogAdditionalHoursRowComponent /> : <GlobalRowComponent {...row} />,
      );
  }
}

function drawRows<Row>(
  section: { readonly data: readonly Row[]; readonly keyExtractor: (row: Row) => string },
  draw: (row: Row) => ReactElement,
): ListRow[] {
  return section.data.map((row) => ({ key: section.keyExtractor(row), element: draw(row) }));
}

const keyOfRow = ({ key }: ListRow) => key;
const renderRow = ({ item }: { readonly item: ListRow }) => item.element;

function renderSectionHeader({ section }: { readonly section: ListSection }) {
  return (
    <>
      <GlobalHorizontalDividerComponent section />
      <GlobalSectionHeaderComponent title={section.title} />
      {section.hasPendingChangesSwitch && <DriverHosDailyLogPendingChangesHeaderComponent />}
    </>
  );
}

function RowDivider() {
  return <GlobalHorizontalDividerComponent inset />;
}

const remarksSection: DailyLogSection = {
  key: 'remarks',
  title: 'Remarks',
  rowKind: 'remark',
  keyExtractor: () => 'add-remark',
  data: [{}],
};

export const DriverHosDailyLogListComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogList',
  component: DriverHosDailyLogList,
  selectors: { sections: selectDriverHosDailyLogPageAllSections },
  mapDispatchToProps: {},
  followsLater: true,
  mocks: { sections: [[remarksSection]], header: [<ChartPlaceholder key="header" />] },
});
