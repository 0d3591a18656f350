import type { CivilDate } from '#core/time/civil_date.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { selectDriverHosLogSelectedDate } from '#driver/hos/days/chart_date_selectors.ts';
import { ChartPlaceholder } from '#driver/hos/log_chart/chart_placeholder.tsx';
import { DriverHosDailyLogGraphicComponent } from '#driver/hos/log_chart/driver_hos_daily_log_graphic_component.tsx';
import { sampleDate } from '#driver/hos/mocks/mock_log_day.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

interface Props {
  readonly selectedDate: CivilDate | undefined;
}

/** The selected day's chart, which follows the date a moment later. */
function DriverHosDailyLogChartBlock({ selectedDate }: Props) {
  return (
    <GlobalLazyComponent key={selectedDate?.hashCode()} placeholder={<ChartPlaceholder />}>
      <GlobalInteractableComponent interactionId={KorvaneDriverPaths.hosDailyLog} />
      <DriverHosDailyLogGraphicComponent />
    </GlobalLazyComponent>
  );
}

export const DriverHosDailyLogChartBlockComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogChartBlock',
  component: DriverHosDailyLogChartBlock,
  selectors: { selectedDate: selectDriverHosLogSelectedDate },
  mapDispatchToProps: {},
  mocks: { selectedDate: [sampleDate] },
});
