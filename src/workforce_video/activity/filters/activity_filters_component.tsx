import type { TimeRange } from '#core/time/time_ranges.ts';
import { withToggled } from '#core/values/lists.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import {
  workforceVideoSetActivityEventTypes,
  workforceVideoSetActivityRange,
} from '#workforce_video/activity/activity_actions.ts';
import { mockActivityRange } from '#workforce_video/activity/activity_mocks_constants.ts';
import {
  selectWorkforceVideoActivityEventTypes,
  selectWorkforceVideoActivityShownRange,
} from '#workforce_video/activity/activity_selectors.ts';
import { FilterRow } from '#workforce_video/activity/filters/filter_row.tsx';
import { WorkforceVideoTimeRangePillAlertComponent } from '#workforce_video/activity/filters/time_range_pill_alert_component.tsx';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import { DEFAULT_EVENT_TYPES, USER_VISIBLE_EVENT_TYPES } from '#workforce_video/streams/detection_constants.ts';

interface Props {
  readonly range: TimeRange;
  readonly eventTypes: readonly EventType[];
  readonly setRange: (range: TimeRange) => void;
  readonly setEventTypes: (eventTypes: readonly EventType[]) => void;
}

/** The row whose pills change the search at once. */
function WorkforceVideoActivityFilters({ range, eventTypes, setRange, setEventTypes }: Props) {
  return (
    <FilterRow eventTypes={eventTypes} onPressEventType={(type) => setEventTypes(withToggled(eventTypes, type))}>
      <WorkforceVideoTimeRangePillAlertComponent onConfirm={setRange} selected={range} />
    </FilterRow>
  );
}

export const WorkforceVideoActivityFiltersComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityFilters',
  component: WorkforceVideoActivityFilters,
  selectors: { range: selectWorkforceVideoActivityShownRange, eventTypes: selectWorkforceVideoActivityEventTypes },
  mapDispatchToProps: { setRange: workforceVideoSetActivityRange, setEventTypes: workforceVideoSetActivityEventTypes },
  mocks: { range: [mockActivityRange], eventTypes: [DEFAULT_EVENT_TYPES, USER_VISIBLE_EVENT_TYPES] },
});
