import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { CallDriverButton, DetailsTitle } from '#fleet/safety/review_page/details_sheet_parts.tsx';
import { mockReviewedEvent } from '#fleet/safety/review_page/review_page_mocks.tsx';
import { selectFleetSafetyEventReviewActiveEvent } from '#fleet/safety/review_state/active_event_selectors.ts';
import type { ActiveSafetyEvent } from '#fleet/safety/review_state/active_event_state.ts';
import { FleetVehicleShowDriverWidgetComponent } from '#fleet/vehicle_details/rows/fleet_vehicle_show_driver_widget_component.tsx';
import { FleetVehicleShowLocationWidgetComponent } from '#fleet/vehicle_details/rows/fleet_vehicle_show_location_widget_component.tsx';
import { selectFleetViewerCanDriverRead } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends Pick<TranslateProps, 'translate'> {
  readonly event: ActiveSafetyEvent | null;
  readonly hasDriverReadPermissions: boolean;
}

function FleetSafetyEventReviewDetails({ event, hasDriverReadPermissions, translate }: Props) {
  const driver = event?.trip?.driver;
  return (
    <GlobalViewComponent>
      <DetailsTitle fontSize="xl" name={event?.device?.name} />
      <CallDriverButton hasDriverReadPermissions={hasDriverReadPermissions} phone={driver?.phone} />
      <FleetVehicleShowDriverWidgetComponent
        name={driver?.name || translate('reusable-label-unassigned')}
        showHos={false}
      />
      <GlobalHorizontalDividerComponent inset />
      <FleetVehicleShowLocationWidgetComponent location={event?.location} />
    </GlobalViewComponent>
  );
}

export const FleetSafetyEventReviewDetailsComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewDetails',
  component: withTranslate(FleetSafetyEventReviewDetails),
  selectors: {
    event: selectFleetSafetyEventReviewActiveEvent,
    hasDriverReadPermissions: selectFleetViewerCanDriverRead,
  },
  mapDispatchToProps: {},
  mocks: { event: [mockReviewedEvent, null], hasDriverReadPermissions: [true, false] },
});
