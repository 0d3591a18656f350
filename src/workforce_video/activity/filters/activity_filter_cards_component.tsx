import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { workforceVideoSetActivityOpenFilterType } from '#workforce_video/activity/activity_actions.ts';
import { ActivityFilterType } from '#workforce_video/activity/activity_constants.ts';
import { mockActivityRange } from '#workforce_video/activity/activity_mocks_constants.ts';
import {
  selectWorkforceVideoActivityEventTypes,
  selectWorkforceVideoActivitySelectedCameraStreamIds,
  selectWorkforceVideoActivityShownRange,
} from '#workforce_video/activity/activity_selectors.ts';
import { WorkforceVideoCamerasPillComponent } from '#workforce_video/activity/filters/cameras_pill_component.tsx';
import { FilterRow } from '#workforce_video/activity/filters/filter_row.tsx';
import { WorkforceVideoTimeRangePillComponent } from '#workforce_video/activity/filters/time_range_pill_component.tsx';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import {
  DEFAULT_EVENT_TYPES,
  MotionDetectionEventType,
  PersonDetectionEventType,
  USER_VISIBLE_EVENT_TYPES,
} from '#workforce_video/streams/detection_constants.ts';

const cardOfEventType: Partial<Record<EventType, ActivityFilterType>> = {
  [PersonDetectionEventType]: ActivityFilterType.Person,
  [MotionDetectionEventType]: ActivityFilterType.Motion,
};

interface Props {
  readonly range: TimeRange;
  readonly eventTypes: readonly EventType[];
  readonly streamIds: readonly number[] | undefined;
  readonly openCard: (type: ActivityFilterType | undefined) => void;
}

/** The row whose pills open cards. */
function WorkforceVideoActivityFilterCards({ range, eventTypes, streamIds, openCard }: Props) {
  return (
    <FilterRow eventTypes={eventTypes} onPressEventType={(type) => openCard(cardOfEventType[type])}>
      <WorkforceVideoTimeRangePillComponent onPress={() => openCard(ActivityFilterType.Time)} selected={range} />
      <WorkforceVideoCamerasPillComponent
        onPressFilterPill={() => openCard(ActivityFilterType.Cameras)}
        selectedCameraIds={streamIds}
      />
    </FilterRow>
  );
}

export const WorkforceVideoActivityFilterCardsComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityFilterCards',
  component: WorkforceVideoActivityFilterCards,
  selectors: {
    range: selectWorkforceVideoActivityShownRange,
    eventTypes: selectWorkforceVideoActivityEventTypes,
    streamIds: selectWorkforceVideoActivitySelectedCameraStreamIds,
  },
  mapDispatchToProps: { openCard: workforceVideoSetActivityOpenFilterType },
  mocks: {
    range: [mockActivityRange],
    eventTypes: [DEFAULT_EVENT_TYPES, USER_VISIBLE_EVENT_TYPES],
    streamIds: [undefined, [1]],
  },
});
