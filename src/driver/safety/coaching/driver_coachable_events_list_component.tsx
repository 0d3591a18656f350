import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { mockDriverCoachableEvent } from '#driver/safety/coaching/coachable_event_samples.ts';
import type { CoachableEvent } from '#driver/safety/coaching/coachable_event_types.ts';
import { selectDriverCoachableSafetyEvents } from '#driver/safety/coaching/coachable_events_selectors.ts';
import { DriverCoachableEventListItemComponent } from '#driver/safety/coaching/driver_coachable_event_list_item_component.tsx';
import { navigateToDriverCoachableEventDetail } from '#navigation/navigate_to_driver_actions.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { safetyEventKey } from '#safety_events/safety_event_types.ts';

interface Props {
  readonly events: readonly CoachableEvent[] | undefined;
  readonly onPressItem: (event: SafetyEventId) => void;
}

function DriverCoachableEventsList({ events, onPressItem }: Props) {
  if (!events) return null;
  return (
    <GlobalFlatListComponent<CoachableEvent>
      data={events}
      keyExtractor={({ deviceId, harshEventMs }) => safetyEventKey({ deviceId, eventMs: harshEventMs })}
      renderItem={({ item }) => <DriverCoachableEventListItemComponent {...item} onPress={onPressItem} />}
    />
  );
}

export const DriverCoachableEventsListComponent = makeConnectedComponent({
  name: 'DriverCoachableEventsList',
  component: DriverCoachableEventsList,
  selectors: { events: selectDriverCoachableSafetyEvents },
  mapDispatchToProps: { onPressItem: (event: SafetyEventId) => navigateToDriverCoachableEventDetail({ ...event }) },
  mocks: { events: [[mockDriverCoachableEvent]] },
});
