import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { NEUTRAL_100 } from '#design_system/tokens/palette_constants.ts';
import { EventTypeBadge } from '#workforce_video/activity/event_type_badge.tsx';
import { WorkforceVideoFilterPillComponent } from '#workforce_video/activity/filters/filter_pill_component.tsx';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import { EVENT_TYPE_HUMANIZED_MAP, USER_VISIBLE_EVENT_TYPES } from '#workforce_video/streams/detection_constants.ts';

interface Props {
  readonly eventType: EventType;
  readonly isActive: boolean;
  readonly onPressFilterPill: () => void;
}

function WorkforceVideoEventTypePill({ eventType, isActive, onPressFilterPill }: Props) {
  return (
    <WorkforceVideoFilterPillComponent
      active={isActive}
      onPress={onPressFilterPill}
      name={EVENT_TYPE_HUMANIZED_MAP[eventType]}
      role="checkbox"
      testID={`activity-pill-${EVENT_TYPE_HUMANIZED_MAP[eventType].toLowerCase()}`}
    >
      <EventTypeBadge eventType={eventType} iconColor={isActive ? NEUTRAL_100 : undefined} size="large" />
    </WorkforceVideoFilterPillComponent>
  );
}

export const WorkforceVideoEventTypePillComponent = makeDumbComponent<Props>({
  name: 'WorkforceVideoEventTypePill',
  component: WorkforceVideoEventTypePill,
  mocks: { eventType: [...USER_VISIBLE_EVENT_TYPES], isActive: [false, true], onPressFilterPill: [() => {}] },
});
