import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import {
  selectDriverCoachableSafetyEvents,
  selectDriverNumCoachableSafetyEvents,
} from '#driver/safety/coaching/coachable_events_selectors.ts';
import { DriverCoachableEventsListComponent } from '#driver/safety/coaching/driver_coachable_events_list_component.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';

interface Props {
  readonly numSafetyEvents: number;
  readonly hasAnswer: boolean;
  readonly onGoBack: () => void;
}

function DriverCoachableEventsListPage({ numSafetyEvents, hasAnswer, onGoBack }: Props) {
  const noEvents = <GlobalEmptyStateComponent label="No Safety Events" />;
  return (
    <GlobalPageComponent testID="DriverCoachableEventsListPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={onGoBack} title="Safety Event Review" />
      {!hasAnswer && <GlobalWaitingComponent>{noEvents}</GlobalWaitingComponent>}
      {hasAnswer && (numSafetyEvents === 0 ? noEvents : <DriverCoachableEventsListComponent />)}
    </GlobalPageComponent>
  );
}

export const DriverCoachableEventsListPageComponent = makeConnectedComponent({
  name: 'DriverCoachableEventsListPage',
  component: DriverCoachableEventsListPage,
  selectors: {
    numSafetyEvents: selectDriverNumCoachableSafetyEvents,
    hasAnswer: (state) => selectDriverCoachableSafetyEvents(state) !== undefined,
  },
  mapDispatchToProps: { onGoBack: popNavigationCallback },
  mocks: { numSafetyEvents: [0], hasAnswer: [true] },
});
