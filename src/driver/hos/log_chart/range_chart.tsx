/*
 * Shows a day's chart with a handle at both ends of a range and turns finger movement into times.
 * While a finger moves, the range lives in local state and replaces the given annotations with a
 * single one of its own. On release the changed ends go to the callbacks and the local range is
 * cleared, after which the props decide again what is shown. Distances in points become hours
 * through the measured width of the frame, so layout has to come before a drag.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { CappedHosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import { getChartSizeInUnits, makeChartGrid, xOnGrid } from '#driver/hos/log_chart/chart_geometry.ts';
import { hourWidthInUnits } from '#driver/hos/log_chart/chart_geometry_constants.ts';
import { ChartPlaceholder } from '#driver/hos/log_chart/chart_placeholder.tsx';
import type { DayChartProps } from '#driver/hos/log_chart/day_chart.tsx';
import { DayChart } from '#driver/hos/log_chart/day_chart.tsx';
import type { RangeEdge } from '#driver/hos/log_chart/range_dragging.ts';
import { dragRangeEdge } from '#driver/hos/log_chart/range_dragging.ts';
import { GRIP_SIZE, RangeHandle } from '#driver/hos/log_chart/range_handle.tsx';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export interface RangeChartProps extends DayChartProps {
  /**
   * The clean value means that no time is chosen yet.
   */
  readonly startTimeMs: number | CleanFormValue;
  readonly endTimeMs: number | CleanFormValue;
  /** What the range is to become: its line follows the finger. */
  readonly dutyStatusId?: DutyStatusId | undefined;
  /**
   * Called on release, and not when the drag is cancelled or ends where it began.
   */
  readonly onChangeStartTimeMs: (ms: number) => void;
  readonly onChangeEndTimeMs: (ms: number) => void;
}

/**
 * A day's chart with a range whose ends can be dragged. The range under the finger is this component's own state: the
 * form hears of it on release, so that neither the page nor the store works while the finger moves.
 */
export const RangeChart = withTheme(function RangeChart(props: RangeChartProps & ThemedProps) {
  const { day, startTimeMs, endTimeMs, dutyStatusId, theme } = props;
  // Undefined while there is nothing to show beyond the chosen range.
  const [dragged, setDragged] = useState<TimeRange>();
  // A finger may lift before its last move is drawn.
  const latestDragged = useRef<TimeRange>(undefined);
  // Set by onLayout. Starting at 1 keeps the division in drag from being one by zero.
  const widthInPoints = useRef(1);

  const grid = makeChartGrid(day.hours.length, day.rowMetadata.length);
  const { graphicWidthInUnits } = getChartSizeInUnits(day.hours.length, day.rowMetadata.length);
  // The end has to lie before logMaxEndMs and not after the present. With logMaxEndMs at
  // 15:42:00.000 the latest end is 15:41:59.999, or the present if that is earlier.
  const limits = { startMs: day.chartStartMs, endMs: Math.min(day.logMaxEndMs - 1, now()) };
  // An end that isn't chosen yet waits where its picker would open.
  const times = { startMs: startTimeMs, endMs: endTimeMs };
  const chosen = {
    startMs: startTimeMs === cleanFormValue ? limits.startMs : startTimeMs,
    endMs: endTimeMs === cleanFormValue ? limits.endMs : endTimeMs,
  };

  // Sets ref and state together. Moves that lead to the same range stop here, so a finger within
  // one step causes no new render.
  const show = (range: TimeRange | undefined) => {
    if (deepEquals(range, latestDragged.current)) return;
    latestDragged.current = range;
    setDragged(range);
  };
  // The distance counts from where the finger went down, since it is applied to the chosen range
  // and not to the last dragged one. On a frame 370 points wide with 24 hours, 25 points are 25 /
  // 370 * 37 = 2.5 units, and 2.5 / 1.25 = 2 hours.
  const drag = (edge: RangeEdge, byPoints: number) => {
    const hours = ((byPoints / widthInPoints.current) * graphicWidthInUnits) / hourWidthInUnits;
    const range = dragRangeEdge(chosen, edge, hours * MILLISECONDS_IN_HOUR, limits);
    // Back at its chosen time the edge counts as not dragged, so a release there reports nothing.
    show(range[edge] === chosen[edge] ? undefined : range);
  };
  const release = (isCancelled: boolean) => {
    const range = latestDragged.current;
    show(undefined);
    if (!range || isCancelled) return;
    if (range.startMs !== startTimeMs) props.onChangeStartTimeMs(range.startMs);
    if (range.endMs !== endTimeMs) props.onChangeEndTimeMs(range.endMs);
  };

  // The handles use the same grid as the chart beneath. Noon on a day of 24 hours lies at 3 + 15 =
  // 18 units, so its handle gets the position 18 / 37, about 0.49 of the width.
  const span = { ...grid, startMsOfFirstDepictedHour: day.chartStartMs, chartEndMs: day.chartEndMs };
  return (
    <GlobalViewComponent
      onLayout={({ nativeEvent }) => {
        // The frame has padding above and below but none at its sides, so its width is also that
        // of the drawing.
        widthInPoints.current = nativeEvent.layout.width;
      }}
      style={styles.frame}
    >
      <DayChart annotations={dragged ? [annotationOf(dragged, dutyStatusId)] : props.annotations} day={day} />
      {edges.map((edge) => (
        <RangeHandle
          key={edge}
          edge={edge}
          isUnset={!dragged && times[edge] === cleanFormValue}
          onDrag={(byPoints) => drag(edge, byPoints)}
          onRelease={release}
          position={xOnGrid((dragged ?? chosen)[edge], span) / graphicWidthInUnits}
          theme={theme}
        />
      ))}
    </GlobalViewComponent>
  );
});

/** As high as the chart with its grips. */
export function RangeChartPlaceholder() {
  // It shares the frame's style, so the padding for the grips is there before the chart is.
  return (
    <GlobalViewComponent style={styles.frame}>
      <ChartPlaceholder />
    </GlobalViewComponent>
  );
}

/**
 * These are the keys of TimeRange, so one name reads the chosen, dragged and raw values alike.
 */
const edges = ['startMs', 'endMs'] as const;

/**
 * One log from the start of the range is enough, as its line runs to the range's end. Without a
 * duty status, rowOfLog finds no row for it.
 */
function annotationOf({ startMs, endMs }: TimeRange, dutyStatus: DutyStatusId | undefined): CappedHosChartAnnotation {
  return { type: 'capped', timeMs: startMs, endTimeMs: endMs, editHosLogs: [{ logAtMs: startMs, dutyStatus }] };
}

/**
 * The grips hang below the chart, and the bottom padding makes room for them, because overflow is
 * cut off.
 */
const styles = StyleSheet.create({
  frame: { paddingTop: distances.xs, paddingBottom: GRIP_SIZE + distances.xxs, overflow: 'hidden' },
});
