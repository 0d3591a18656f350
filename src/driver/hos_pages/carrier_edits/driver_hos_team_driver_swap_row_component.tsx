/*
 * Draws the logs of one swap between team drivers as rows on a common background, with a divider
 * above each. Every row is given the first log of the swap as the one to answer, which ties the
 * rows to a single answer. The exported component adds the theme and skips renders when its props
 * are unchanged.
 */
import { Fragment, memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { CarrierEditChartRow } from '#driver/hos/carrier_edits/carrier_edit_chart_types.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { sampleCarrierEditRows } from '#driver/hos/mocks/mock_carrier_edits.ts';
import { sampleDay } from '#driver/hos/mocks/mock_log_day.ts';
import type { AnswerCarrierEdit } from '#driver/hos_pages/carrier_edits/carrier_edit_log_row.tsx';
import { CarrierEditLogRow } from '#driver/hos_pages/carrier_edits/carrier_edit_log_row.tsx';

interface DriverHosTeamDriverSwapRowProps {
  /**
   * May be empty, and then nothing is drawn. The order counts, because the first log stands for
   * the swap.
   */
  readonly teamDriverSwapLogs: readonly CarrierEditChartRow[];
  /**
   * Only the time zone is needed, so a caller need not have a whole chart.
   */
  readonly chart: Pick<HosChart, 'timezone'>;
  readonly onLogCheckedPress: AnswerCarrierEdit;
}

/** The logs of one swap between team drivers, which is accepted or rejected as a whole. */
export function DriverHosTeamDriverSwapRow({
  teamDriverSwapLogs,
  chart,
  onLogCheckedPress,
  theme,
}: DriverHosTeamDriverSwapRowProps & ThemedProps) {
  // Taken before the filter below, so the first log is the one answered even if it has no
  // `dutyStatusEntry` and gets no row. Of three logs where only the first lacks an entry, two rows
  // appear, and both answer the first.
  const [first] = teamDriverSwapLogs;
  if (!first) return null;
  // `startMs` is the key, so logs of one swap that have an entry must differ in their start.
  return (
    <GlobalViewComponent style={styles[theme].swap} testID="driver-hos-team-driver-swap-row">
      {teamDriverSwapLogs
        .filter(({ dutyStatusEntry }) => dutyStatusEntry)
        .map((entry) => (
          <Fragment key={entry.startMs}>
            <GlobalHorizontalDividerComponent />
            <CarrierEditLogRow
              answered={first}
              entry={entry}
              isPendingLog
              onAnswer={onLogCheckedPress}
              timezone={chart.timezone}
            />
          </Fragment>
        ))}
    </GlobalViewComponent>
  );
}

const styles = createThemedObject(({ neutral200 }) =>
  StyleSheet.create({ swap: { backgroundColor: neutral200, paddingVertical: distances.xxs } }),
);

/**
 * `memo` compares props by identity: a new array or handler on each render of the parent would
 * undo its use.
 */
export const DriverHosTeamDriverSwapRowComponent = makeDumbComponent<DriverHosTeamDriverSwapRowProps>({
  name: 'DriverHosTeamDriverSwapRow',
  component: memo(withTheme(DriverHosTeamDriverSwapRow)),
  mocks: {
    teamDriverSwapLogs: [sampleCarrierEditRows.filter(({ teamDriverSwapUuid }) => teamDriverSwapUuid)],
    chart: [sampleDay],
    onLogCheckedPress: [() => {}],
  },
});
