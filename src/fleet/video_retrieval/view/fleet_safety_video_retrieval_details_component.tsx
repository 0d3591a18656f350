/*
 * Draws the details sheet of a retrieved video: the vehicle, the driver with a call button, and
 * the route from start to end. Its data comes from the same selector that feeds the menu and the
 * page, so the three agree on which video is open. While that selector gives undefined, the sheet
 * still renders, with fallback texts in place of the driver and the addresses.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { fontSizes } from '#design_system/tokens/type_constants.ts';
import { CallDriverButton, DetailsTitle } from '#fleet/safety/review_page/details_sheet_parts.tsx';
import { FleetVehicleShowDriverWidgetComponent } from '#fleet/vehicle_details/rows/fleet_vehicle_show_driver_widget_component.tsx';
import { FleetVehicleShowLocationWidgetComponent } from '#fleet/vehicle_details/rows/fleet_vehicle_show_location_widget_component.tsx';
import { mockRetrievedVideoRecord } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievedVideoRecord } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { selectFleetVideoRetrievalViewDeviceAndVideo } from '#fleet/video_retrieval/view/retrieved_video_selectors.ts';
import { selectFleetViewerCanDriverRead } from '#frame/feature_flags/fleet_permissions_selectors.ts';

interface Props extends ThemedProps {
  /**
   * Undefined as long as the subscription holds no footage for the video that the route names;
   * each read of it below therefore uses optional chaining.
   */
  readonly video: RetrievedVideoRecord | undefined;
  readonly hasDriverReadPermissions: boolean;
}

/**
 * The theme comes from withTheme, the other props from the selectors at the end.
 */
function FleetSafetyVideoRetrievalDetails({ video, hasDriverReadPermissions, theme }: Props) {
  const color = themedColors[theme].gray500;
  // Both icons are built once and placed twice below. That works because an element is a mere
  // description: React mounts a separate icon for each place.
  const pin = <GlobalIconComponent color={color} name="location-on" set="MaterialIcon" size={fontSizes.xxl} />;
  const dots = <GlobalIconComponent color={color} name="dots-three-vertical" set="Entypo" size={iconSizes.small} />;
  // The selector turns a missing driver name into an empty string, so the fallback needs || here:
  // with ?? an empty name would pass through and the row would stay blank instead of reading
  // 'Unassigned'. The same operator gives 'Unknown' for a location that is missing or has an empty
  // address.
  return (
    <GlobalViewComponent>
      <DetailsTitle fontSize="xxl" name={video?.vehicleName} />
      <FleetVehicleShowDriverWidgetComponent name={video?.driverName || 'Unassigned'} showHos={false} />
      <CallDriverButton hasDriverReadPermissions={hasDriverReadPermissions} phone={video?.driverPhone} />
      <GlobalHorizontalDividerComponent inset />
      <GlobalViewComponent style={styles.route}>
        <GlobalViewComponent style={styles.icons}>
          {pin}
          {dots}
          {dots}
          {pin}
        </GlobalViewComponent>
        <GlobalViewComponent style={flexOne}>
          <FleetVehicleShowLocationWidgetComponent
            address={video?.startLocation?.formatted || 'Unknown'}
            showIcon={false}
          />
          <FleetVehicleShowLocationWidgetComponent
            address={video?.endLocation?.formatted || 'Unknown'}
            showIcon={false}
          />
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * In the row, the icon column stretches to the height of the two addresses beside it. With
 * space-between the pins go to its top and bottom and the dots spread between them, so the column
 * follows addresses that wrap onto more lines.
 */
const styles = StyleSheet.create({
  route: { flexDirection: 'row', paddingLeft: distances.xl },
  icons: { alignItems: 'center', justifyContent: 'space-between', paddingVertical: distances.xl },
});

/**
 * The theme wrapper goes inside the connected component, so the selectors need to supply just the
 * two remaining props. The mocks include an undefined video to cover the fallback texts.
 */
export const FleetSafetyVideoRetrievalDetailsComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalDetails',
  component: withTheme(FleetSafetyVideoRetrievalDetails),
  selectors: {
    video: selectFleetVideoRetrievalViewDeviceAndVideo,
    hasDriverReadPermissions: selectFleetViewerCanDriverRead,
  },
  mapDispatchToProps: {},
  mocks: { video: [mockRetrievedVideoRecord, undefined], hasDriverReadPermissions: [true, false] },
});
