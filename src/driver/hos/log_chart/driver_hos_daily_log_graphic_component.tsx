/*
 * Connects the day chart to the store: selectors supply the selected day, its annotations and
 * whether the app is in the foreground. It draws nothing without a day, nor on iOS while the app
 * is not active.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { deviceIdentity } from '#device/system/identity.ts';
import { selectDriverHosChartAnnotationsForSelectedChartDate } from '#driver/hos/charts/chart_annotations_selectors.ts';
import type { DayChartProps } from '#driver/hos/log_chart/day_chart.tsx';
import { DayChart } from '#driver/hos/log_chart/day_chart.tsx';
import type { SelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { selectDriverHosSelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { selectGlobalAppForegroundStateStatus } from '#frame/phone/app_state_listener_selectors.ts';

interface Props extends Pick<DayChartProps, 'annotations'> {
  readonly day: SelectedDay | undefined;
  /**
   * Undefined counts as not active, so on iOS nothing is drawn until a state is known.
   */
  readonly appState: string | undefined;
}

/** The selected day with its remarks and violations. */
function DriverHosDailyLogGraphic({ day, annotations, appState }: Props) {
  // iOS may discard a drawing while the app is away, so it is made anew on the return.
  const isAway = deviceIdentity.current.operatingSystem === 'ios' && appState !== 'active';
  // Returning null unmounts the chart, and the change back to "active" mounts a new one. Hiding it
  // by style would keep the old drawing. On other systems the state of the app has no effect.
  return day && !isAway ? <DayChart annotations={annotations} day={day} /> : null;
}

/**
 * The keys of the selectors are the names of the props they fill. No actions are mapped, since
 * this chart is for display.
 */
export const DriverHosDailyLogGraphicComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogGraphic',
  component: DriverHosDailyLogGraphic,
  selectors: {
    day: selectDriverHosSelectedDay,
    annotations: selectDriverHosChartAnnotationsForSelectedChartDate,
    appState: selectGlobalAppForegroundStateStatus,
  },
  mapDispatchToProps: {},
  mocks: { day: [sampleDay], annotations: [[], [{ type: 'uncapped', timeMs: sampleHour(9) }]], appState: ['active'] },
});
