import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeEquals } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { mockActivityRange } from '#workforce_video/activity/activity_mocks_constants.ts';
import { wholeDayAround } from '#workforce_video/activity/activity_ranges.ts';
import { WorkforceVideoFilterPillComponent } from '#workforce_video/activity/filters/filter_pill_component.tsx';

interface Props {
  readonly selected: TimeRange;
  readonly onPress: () => void;
  readonly startOfCurrentDayMs: number;
}

function WorkforceVideoTimeRangePill({ selected, onPress, startOfCurrentDayMs }: Props) {
  return (
    <WorkforceVideoFilterPillComponent
      active={!timeRangeEquals(selected, wholeDayAround(startOfCurrentDayMs))}
      onPress={onPress}
      name="Time"
      testID="activity-pill-time"
    >
      <GlobalIconComponent name="access-time" set="MaterialIcon" size={iconSizes.medium} />
    </WorkforceVideoFilterPillComponent>
  );
}

export const WorkforceVideoTimeRangePillComponent = makeConnectedComponent({
  name: 'WorkforceVideoTimeRangePill',
  component: WorkforceVideoTimeRangePill,
  selectors: { startOfCurrentDayMs: selectGlobalStartOfCurrentDayMs },
  mapDispatchToProps: {},
  mocks: { selected: [mockActivityRange], onPress: [() => {}], startOfCurrentDayMs: [jan_2_2019_12pm_Utc] },
});
