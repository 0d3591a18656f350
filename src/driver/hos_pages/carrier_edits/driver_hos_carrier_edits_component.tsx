import { Fragment, memo, useMemo } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { CarrierEditChartRow } from '#driver/hos/carrier_edits/carrier_edit_chart_types.ts';
import { hosChartRows } from '#driver/hos/charts/chart_graphic_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { DriverHosChartGraphicComponent } from '#driver/hos/log_chart/driver_hos_chart_graphic_component.tsx';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { sampleCarrierEditChart, sampleCarrierEditRows } from '#driver/hos/mocks/mock_carrier_edits.ts';
import { sampleDay } from '#driver/hos/mocks/mock_log_day.ts';
import type { AnswerCarrierEdit } from '#driver/hos_pages/carrier_edits/carrier_edit_log_row.tsx';
import { CarrierEditLogRow } from '#driver/hos_pages/carrier_edits/carrier_edit_log_row.tsx';
import { DriverHosTeamDriverSwapRowComponent } from '#driver/hos_pages/carrier_edits/driver_hos_team_driver_swap_row_component.tsx';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

export interface DriverHosCarrierEditsProps {
  readonly logs: readonly CarrierEditChartRow[];
  readonly chart: Pick<HosChart, 'startMs' | 'timezone'> | undefined;
  readonly chartHours: readonly string[];
  readonly logMaxEndMs: number | undefined;
  /** Without it the list can only be read. */
  readonly onPress?: AnswerCarrierEdit | undefined;
}

/** One version of the day under review: its chart, and its logs below. */
export function DriverHosCarrierEdits({
  logs,
  chart,
  chartHours,
  logMaxEndMs,
  onPress,
  translate,
}: DriverHosCarrierEditsProps & TranslateProps) {
  const hosLogs = useMemo(
    () =>
      logs.map(
        ({ startMs, dutyStatusEntry }): HosLog => ({
          logAtMs: startMs,
          dutyStatus: dutyStatusEntry?.Id ?? OFF_DUTY_ID,
        }),
      ),
    [logs],
  );
  const blocks = useMemo(() => groupSwaps(logs), [logs]);

  const drawBlock = (entries: Block) => {
    const [first] = entries;
    if (first.teamDriverSwapUuid) {
      return (
        chart &&
        onPress && (
          <DriverHosTeamDriverSwapRowComponent
            key={first.startMs}
            chart={chart}
            onLogCheckedPress={onPress}
            teamDriverSwapLogs={entries}
          />
        )
      );
    }
    return (
      first.dutyStatusEntry && (
        <Fragment key={first.startMs}>
          <CarrierEditLogRow answered={first} entry={first} onAnswer={onPress} timezone={chart?.timezone ?? ''} />
          <GlobalHorizontalDividerComponent />
        </Fragment>
      )
    );
  };

  return (
    <GlobalViewComponent style={styles.tab}>
      <DriverHosChartGraphicComponent
        hosLogs={hosLogs}
        hours={chartHours}
        logMaxEndMs={logMaxEndMs}
        rowMetadata={hosChartRows}
        startMsOfFirstDepictedHour={chart?.startMs ?? 0}
      />
      {/* The next day is read from its start. */}
      <ScrollView key={chart?.startMs}>
        <GlobalSectionComponent>
          <GlobalSectionHeaderComponent title={translate('reusable-noun-logs')} />
          <GlobalHorizontalDividerComponent />
          {blocks.map(drawBlock)}
        </GlobalSectionComponent>
      </ScrollView>
    </GlobalViewComponent>
  );
}

type Block = [CarrierEditChartRow, ...CarrierEditChartRow[]];

/** Neighbours of one swap stand together; every other entry stands alone. */
function groupSwaps(entries: readonly CarrierEditChartRow[]): Block[] {
  const blocks: Block[] = [];
  for (const entry of entries) {
    const last = blocks.at(-1);
    if (entry.teamDriverSwapUuid && entry.teamDriverSwapUuid === last?.[0].teamDriverSwapUuid) last.push(entry);
    else blocks.push([entry]);
  }
  return blocks;
}

const styles = StyleSheet.create({ tab: { flex: 1, paddingTop: distances.small } });

export const DriverHosCarrierEditsComponent = makeDumbComponent<DriverHosCarrierEditsProps>({
  name: 'DriverHosCarrierEdits',
  component: memo(withTranslate(DriverHosCarrierEdits)),
  mocks: {
    logs: [sampleCarrierEditRows, []],
    chart: [sampleCarrierEditChart],
    chartHours: [sampleDay.hours],
    logMaxEndMs: [sampleDay.logMaxEndMs],
    onPress: [() => {}, undefined],
  },
});
