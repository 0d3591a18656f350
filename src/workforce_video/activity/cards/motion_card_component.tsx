/*
 * Lets the user require motion in the events that are searched for. The card copies the stored
 * event types when it is mounted, and the switch and the Clear button change only that copy. "Show
 * events" writes it back and closes the card, while leaving by the mask or the back button drops
 * it.
 */
import { useState } from 'react';
import { withToggled } from '#core/values/lists.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { NEUTRAL_100 } from '#design_system/tokens/palette_constants.ts';
import {
  closeActivityFilterCard,
  workforceVideoSetActivityEventTypes,
} from '#workforce_video/activity/activity_actions.ts';
import { selectWorkforceVideoActivityEventTypes } from '#workforce_video/activity/activity_selectors.ts';
import {
  WorkforceVideoActivityFilterCardContentComponent,
  WorkforceVideoActivityFilterCardFooterComponent,
  WorkforceVideoActivityFilterCardHeaderComponent,
  WorkforceVideoActivityFilterCardToggleSwitchComponent,
} from '#workforce_video/activity/cards/filter_card_components.tsx';
import { EventTypeBadge } from '#workforce_video/activity/event_type_badge.tsx';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import { DEFAULT_EVENT_TYPES, MotionDetectionEventType } from '#workforce_video/streams/detection_constants.ts';

interface Props {
  /**
   * The types of every filter and not just motion. The card writes the whole list back, so it must
   * carry the others through untouched.
   */
  readonly storedTypes: readonly EventType[];
  readonly storeTypes: (eventTypes: readonly EventType[]) => void;
  readonly close: () => void;
}

function MotionCard({ storedTypes, storeTypes, close }: Props) {
  // The stored list is only the initial value, so a later change in the store does not show up
  // while the card is open.
  const [eventTypes, setEventTypes] = useState(storedTypes);
  return (
    <>
      <WorkforceVideoActivityFilterCardHeaderComponent
        icon={<EventTypeBadge eventType={MotionDetectionEventType} iconColor={NEUTRAL_100} size="large" />}
        onPressClearButton={() => setEventTypes(eventTypes.filter((type) => type !== MotionDetectionEventType))}
        title="Motion"
      />
      <WorkforceVideoActivityFilterCardContentComponent>
        <WorkforceVideoActivityFilterCardToggleSwitchComponent
          description="Must include motion"
          onChangeSwitchValue={() => setEventTypes(withToggled(eventTypes, MotionDetectionEventType))}
          value={eventTypes.includes(MotionDetectionEventType)}
        />
      </WorkforceVideoActivityFilterCardContentComponent>
      <WorkforceVideoActivityFilterCardFooterComponent
        onPressShowEventsButton={() => {
          // Stores the full edited list, even if nothing was changed.
          storeTypes(eventTypes);
          close();
        }}
      />
    </>
  );
}

/**
 * The selector and both actions are the card's whole link to the store, which is why the frame can
 * render it without props.
 */
export const WorkforceVideoActivityFilterCardMotionEventComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityFilterCardMotionEvent',
  component: MotionCard,
  selectors: { storedTypes: selectWorkforceVideoActivityEventTypes },
  mapDispatchToProps: { storeTypes: workforceVideoSetActivityEventTypes, close: closeActivityFilterCard },
  mocks: { storedTypes: [DEFAULT_EVENT_TYPES] },
});
