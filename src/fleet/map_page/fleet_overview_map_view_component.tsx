import type { ReactNode } from 'react';
import { useContext, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { hexToRGB, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import type { MapCamera, MapRegion } from '#device/maps/map_surface.ts';
import { MapView } from '#device/maps/map_view.tsx';
import { SafeAreaInsetsContext } from '#device/screen/safe_area.tsx';
import { transformView } from '#device/screen/view_transform.ts';
import type { DevicePosition } from '#device/system/geolocation.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { selectFleetBottomsheetTranslation } from '#fleet/bottom_sheet/bottom_sheet_selectors.ts';
import type { CameraLink } from '#fleet/map/camera/camera_link_commands.ts';
import { makeCameraLink } from '#fleet/map/camera/camera_link_commands.ts';
import { selectFleetMapPathIsVehicleShow } from '#fleet/map/map_route_selectors.ts';
import {
  selectFleetCurrentRegion,
  selectFleetMapBaseLayer,
  selectFleetMapHasLoaded,
  selectFleetMapHelicopterMode,
  selectFleetUserLocation,
} from '#fleet/map/map_selectors.ts';
import { initialMapState, mockMapStates } from '#fleet/map/map_state.ts';
import { MapBaseLayer } from '#fleet/map/map_types.ts';
import { FleetClusterMarkerComponent } from '#fleet/map/markers/fleet_cluster_marker_component.tsx';
import { FleetDeviceMarkerComponent } from '#fleet/map/markers/fleet_device_marker_component.tsx';
import { selectFleetResultDeviceIdsForMap } from '#fleet/map/markers/overview_markers_selectors.ts';
import { selectFleetVehicleShowLocationTimeBoundsWithHoursPrecision } from '#fleet/map/markers/vehicle_marker_selectors.ts';
import { selectFleetOverviewClusters } from '#fleet/map/replay/overview_selectors.ts';
import type { OverviewCluster } from '#fleet/map/replay/overview_types.ts';
import { getBaseLayerLook } from '#fleet/map_page/base_layers.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import type { LiveValue } from '#frame/animation/live_value.ts';
import { makeLiveValue } from '#frame/animation/live_value.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { selectGlobalAppForegroundIndex } from '#frame/phone/app_state_listener_selectors.ts';
import { useStore } from '#frame/store_binding.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly appLayout: { readonly width: number; readonly height: number };
  readonly bottomsheetTranslation: LiveValue | undefined;
  readonly currentRegion: MapRegion;
  readonly gpsLocation: DevicePosition | undefined;
  readonly mapBaseLayer: MapBaseLayer;
  readonly helicopterMode: boolean;
  readonly mapHasLoaded: boolean;
  readonly mapDeviceIds: readonly number[] | undefined;
  readonly clusters: readonly OverviewCluster[];
  readonly foregroundIndex: number;
  readonly currentFleetMapPathIsVehicleShow: boolean;
  readonly currentVehicleId: number | undefined;
  readonly vehicleShowLocationTimeBounds: { readonly startMs: number; readonly endMs: number | null } | null;
}

/**
 * The map follows the sheet between these shares of the app's height, so that the map's middle stays in what is left.
 */
const FOLLOWED_SHEET_RANGE = { from: 0.5, to: 0.8 } as const;
const ATTRIBUTION_HEIGHT = 16;

function FleetOverviewMapView(props: Props) {
  const store = useStore();
  const link = useMemo(() => makeCameraLink(store), [store]);
  useLayoutEffect(() => link.open(), [link]);

  const { appLayout, bottomsheetTranslation } = props;
  if (!appLayout.width || !appLayout.height || !bottomsheetTranslation) return null;
  return <MapBehindSheet {...props} link={link} translation={bottomsheetTranslation} />;
}

function MapBehindSheet(props: Props & { readonly link: CameraLink; readonly translation: LiveValue }) {
  const { link, translation, mapHasLoaded, currentFleetMapPathIsVehicleShow: isVehicleShow } = props;
  const { width, height } = props.appLayout;
  const [camera, setCamera] = useState<MapCamera>();

  const layer = isVehicleShow && props.helicopterMode ? MapBaseLayer.Satellite : props.mapBaseLayer;
  const look = useMemo(() => getBaseLayerLook(layer), [layer]);

  const frame = useRef<View>(null);
  const credit = useRef<View>(null);
  const topInset = useContext(SafeAreaInsetsContext)?.top ?? 0;
  useLayoutEffect(() => {
    function follow(sheetY: number): void {
      const highest = FOLLOWED_SHEET_RANGE.from * height;
      const followedY = Math.min(Math.max(sheetY, highest), FOLLOWED_SHEET_RANGE.to * height);
      if (frame.current) transformView(frame.current, { y: -0.5 * (height - followedY) });
      if (credit.current) transformView(credit.current, { y: Math.max(topInset + sheetY, highest) });
    }
    follow(translation.get());
    return translation.addListener(follow);
  }, [translation, height, topInset]);

  return (
    <View style={{ width, height }}>
      <View ref={frame} style={StyleSheet.absoluteFill}>
        <MapView
          spokenName={props.translate('reusable-label-map')}
          initialRegion={props.currentRegion}
          onDrag={link.onDrag}
          onMapReady={(ready) => {
            setCamera(ready);
            link.onMapReady(ready);
          }}
          onRest={link.onRest}
          onTouchStart={deviceIdentity.current.operatingSystem === 'ios' ? link.onDrag : undefined}
          testID="fleet-map"
          tiles={mapHasLoaded ? look : undefined}
          userLocation={props.gpsLocation?.coords}
        >
          {renderMarkers(props, camera)}
        </MapView>
      </View>
      <View pointerEvents="none" ref={credit} style={styles.creditLine}>
        {look.url && look.attribution ? (
          <View style={styles.credit}>
            <GlobalTextComponent
              fontColor={colors.gray900}
              fontSize="xxs"
              numberOfLines={1}
              testID="fleet-map-attribution"
            >
              {look.attribution}
            </GlobalTextComponent>
          </View>
        ) : null}
      </View>
    </View>
  );
}

/** A marker with another key starts over: after a time without frames, and when its trail covers another time. */
function renderMarkers(props: Props, camera: MapCamera | undefined): ReactNode {
  const { currentVehicleId, foregroundIndex, vehicleShowLocationTimeBounds: bounds } = props;
  if (props.currentFleetMapPathIsVehicleShow && currentVehicleId !== undefined) {
    const identity = [currentVehicleId, foregroundIndex, bounds?.startMs ?? 'none', bounds?.endMs ?? 'now'].join('-');
    return (
      <FleetDeviceMarkerComponent
        id={String(currentVehicleId)}
        key={`single-device-marker-${identity}`}
        mapRef={camera}
      />
    );
  }
  return (
    <>
      {props.mapDeviceIds?.map((id) => (
        <FleetDeviceMarkerComponent id={String(id)} key={`device-marker-${id}-${foregroundIndex}`} />
      ))}
      {props.clusters.map(({ stats, latLng, viewport }) => (
        <FleetClusterMarkerComponent
          key={`${latLng.lat}-${latLng.lng}`}
          latLng={latLng}
          stats={stats}
          viewport={viewport}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  // The credit line rides on the sheet's edge: the map's own corners lie under the sheet and the search bar.
  creditLine: {
    position: 'absolute',
    top: -ATTRIBUTION_HEIGHT - distances.xxs,
    left: distances.xs,
    right: distances.xs,
    alignItems: 'flex-start',
  },
  credit: {
    maxWidth: '100%',
    height: ATTRIBUTION_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: distances.xxs,
    borderRadius: borderRadii.small,
    backgroundColor: hexToRGB(WHITE, 0.7),
  },
});

export const FleetOverviewMapViewComponent = makeConnectedComponent({
  name: 'FleetOverviewMapView',
  component: withTranslate(FleetOverviewMapView),
  selectors: {
    appLayout: selectGlobalAppLayout,
    bottomsheetTranslation: selectFleetBottomsheetTranslation,
    currentRegion: selectFleetCurrentRegion,
    gpsLocation: selectFleetUserLocation,
    mapBaseLayer: selectFleetMapBaseLayer,
    helicopterMode: selectFleetMapHelicopterMode,
    mapHasLoaded: selectFleetMapHasLoaded,
    mapDeviceIds: selectFleetResultDeviceIdsForMap,
    clusters: selectFleetOverviewClusters,
    foregroundIndex: selectGlobalAppForegroundIndex,
    currentFleetMapPathIsVehicleShow: selectFleetMapPathIsVehicleShow,
    currentVehicleId: selectFleetCurrentIdForVehicleShow,
    vehicleShowLocationTimeBounds: selectFleetVehicleShowLocationTimeBoundsWithHoursPrecision,
  },
  mapDispatchToProps: {},
  mocks: {
    appLayout: [{ width: 320, height: 480 }],
    bottomsheetTranslation: [makeLiveValue(480)],
    currentRegion: [initialMapState.currentRegion, mockMapStates.dirty.currentRegion],
    gpsLocation: [undefined, mockMapStates.currentLocation.currentUserLocation],
    mapBaseLayer: Object.values(MapBaseLayer),
    mapHasLoaded: [true],
    clusters: [[]],
  },
});
