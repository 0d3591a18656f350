import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { selectFleetSafetyTabIdx } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { FleetSafetyInboxTabsComponent } from '#fleet/safety/inbox/fleet_safety_inbox_tabs_component.tsx';
import { FleetSafetyVideoRetrievalRequestButtonComponent } from '#fleet/safety/inbox/fleet_safety_video_retrieval_request_button_component.tsx';
import {
  selectFleetHasVideoRetrievalReadPermissions,
  selectFleetHasVideoRetrievalWritePermissions,
  selectFleetViewerCanBaseSafetyPagesRead,
} from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { SafetyTab } from '#navigation/fleet_paths_constants.ts';

interface Props {
  readonly currentTab: number;
  readonly mayReadEvents: boolean;
  readonly mayReadRetrievals: boolean;
  readonly mayRequestVideo: boolean;
}

function FleetSafetyInboxPage({ currentTab, mayReadEvents, mayReadRetrievals, mayRequestVideo }: Props) {
  // Without the two tabs of events, that of the retrieved videos is the only one, and shows whatever the route says.
  const showsRetrievals = mayReadRetrievals && (!mayReadEvents || currentTab === SafetyTab.VideoRetrieval);
  return (
    <GlobalPageComponent testID="FleetSafetyInboxPage">
      <FleetSafetyInboxTabsComponent currentTab={currentTab} isSearch={false} />
      {showsRetrievals && mayRequestVideo && <FleetSafetyVideoRetrievalRequestButtonComponent />}
    </GlobalPageComponent>
  );
}

export const FleetSafetyInboxPageComponent = makeConnectedComponent({
  name: 'FleetSafetyInboxPage',
  component: FleetSafetyInboxPage,
  selectors: {
    currentTab: selectFleetSafetyTabIdx,
    mayReadEvents: selectFleetViewerCanBaseSafetyPagesRead,
    mayReadRetrievals: selectFleetHasVideoRetrievalReadPermissions,
    mayRequestVideo: selectFleetHasVideoRetrievalWritePermissions,
  },
  mapDispatchToProps: {},
  mocks: { currentTab: [0, 1, 2], mayReadEvents: [true], mayReadRetrievals: [true], mayRequestVideo: [true, false] },
});
