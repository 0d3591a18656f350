import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { startOfDayMs } from '#core/time/date_time.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { WorkforceVideoFilterPillComponent } from '#workforce_video/activity/filters/filter_pill_component.tsx';
import { applyTimeOfDayOffset } from '#workforce_video/streams/day_times.ts';

interface Props {
  readonly selectedMs: number;
  /** Gets the picked day at the time of day of `selectedMs`. */
  readonly onConfirm: (ms: number) => void;
  readonly startOfCurrentDayMs: number;
  readonly showPicker: (options: DateTimePickerOptions) => void;
}

function WorkforceVideoDatePill({ selectedMs, onConfirm, startOfCurrentDayMs, showPicker }: Props) {
  const pickDay = () =>
    showPicker({
      selectedMs,
      maximumDate: startOfCurrentDayMs,
      mode: 'date',
      onConfirm: (dayMs) => onConfirm(applyTimeOfDayOffset(dayMs, selectedMs)),
    });
  return (
    <WorkforceVideoFilterPillComponent
      active={startOfDayMs(selectedMs) !== startOfCurrentDayMs}
      onPress={pickDay}
      name="Date"
      testID="activity-pill-date"
    >
      <GlobalIconComponent name="date-range" set="MaterialIcon" size={iconSizes.medium} />
    </WorkforceVideoFilterPillComponent>
  );
}

export const WorkforceVideoDatePillComponent = makeConnectedComponent({
  name: 'WorkforceVideoDatePill',
  component: WorkforceVideoDatePill,
  selectors: { startOfCurrentDayMs: selectGlobalStartOfCurrentDayMs },
  mapDispatchToProps: { showPicker: globalShowDateTimePicker },
  mocks: { selectedMs: [jan_2_2019_12pm_Utc], onConfirm: [() => {}], startOfCurrentDayMs: [jan_2_2019_12pm_Utc] },
});
