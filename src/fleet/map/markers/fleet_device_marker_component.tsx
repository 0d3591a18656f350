/*
 * Draws a device's marker and moves it along its glide. `useGlide` supplies the plan and the
 * current leg; each frame's position goes through refs to the marker and to the trail's gap line,
 * while the leg decides the heading and how far the solid trail reaches. On the vehicle's own page
 * each leg is also passed on, so that the camera can follow. The connection at the end picks the
 * device's data by page: the shown vehicle's, or that of one marker in the overview.
 */
import { useRef } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { MapCamera } from '#device/maps/map_surface.ts';
import type { MapMarkerHandle } from '#device/maps/map_view.tsx';
import { MapMarker } from '#device/maps/map_view.tsx';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import { selectFleetMapPathIsVehicleShow } from '#fleet/map/map_route_selectors.ts';
import type { FollowedLeg, VehicleShowRequest } from '#fleet/map/map_types.ts';
import type { TrailHead } from '#fleet/map/markers/device_trail.tsx';
import { DeviceTrail } from '#fleet/map/markers/device_trail.tsx';
import { getRestingHeading, MarkerAnimationState } from '#fleet/map/markers/glide.ts';
import { MARKER_SIZE, MarkerBubble, MarkerRig } from '#fleet/map/markers/marker_pictures.tsx';
import type { MarkerInfo } from '#fleet/map/markers/marker_types.ts';
import {
  selectFleetMapDisableAnimations,
  selectFleetOverviewMarkerInfo,
  selectFleetOverviewMarkerInfoLabel,
} from '#fleet/map/markers/overview_markers_selectors.ts';
import { useGlide } from '#fleet/map/markers/use_glide.tsx';
import { selectFleetVehicleShowMarkerInfo } from '#fleet/map/markers/vehicle_marker_selectors.ts';
import { getDeviceCableState, locationIsNotNull } from '#fleet/map/replay/replay.ts';
import { fleetMapAnimateToVehicle } from '#fleet/map/vehicle_show_actions.ts';
import { isText } from '#frame/persistence/restored_values.ts';
import { selectFleetIsDebuggingAnimation, selectInternalIsDebuggingPerf } from '#frame/toggles/toggles_selectors.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

/**
 * The parent gives `id` and `mapRef`; the connection below supplies the others.
 */
interface Props {
  /** The device's, as a decimal text. */
  readonly id: string;
  /** Given to the marker of the vehicle that is shown, which the camera may follow. */
  readonly mapRef?: MapCamera | undefined;
  readonly device: MarkerInfo;
  /**
   * Without a label no bubble is drawn, as on the vehicle's own page.
   */
  readonly label: string | undefined;
  readonly isVehicleShow: boolean;
  readonly mapDisableAnimations: boolean;
  readonly isDebuggingPerf: boolean | undefined;
  readonly isDebuggingAnimation: boolean | undefined;
  /**
   * Called on a tap, with the id parsed to a number. On the vehicle's own page the marker has no
   * tap handler, since that vehicle is open already.
   */
  readonly onOpen: (request: VehicleShowRequest) => void;
  readonly onLegStart: (leg: FollowedLeg) => void;
}

/** One vehicle or asset on the map; on its own page, with the trail of where it has been. */
function FleetDeviceMarker(props: Props) {
  const { id, mapRef, device, label, isVehicleShow, isDebuggingAnimation } = props;
  const { currLocation, isAsset, isMoving, engineIsOn, trailers } = device;
  const marker = useRef<MapMarkerHandle>(null);
  const trail = useRef<TrailHead>(null);

  // A device that isn't moving doesn't glide, even where animations are allowed.
  const disableAnimations = props.mapDisableAnimations || !isMoving;
  const { animationState, glide, step } = useGlide({
    device,
    disableAnimations,
    // Both handles may be null, for instance when the trail isn't drawn in the overview; the frame
    // is then skipped for that one.
    onFrame(position) {
      marker.current?.moveTo(position);
      trail.current?.moveTo(position);
    },
    onLeg({ latitude, longitude, duration }) {
      // In the overview many markers may glide at once, so only the shown vehicle's legs reach the
      // camera.
      if (isVehicleShow) props.onLegStart({ mapRefAccessFunction: () => mapRef, latitude, longitude, duration });
    },
  });
  // This return must stay below the hooks: React needs the same hooks in the same order at each
  // render, also when the device has no fix.
  if (!locationIsNotNull(currLocation)) return null;

  // Starting counts as running here. A glide may still be at hand while the state is idle, and
  // must not be used then.
  const running = animationState === MarkerAnimationState.IDLE ? undefined : glide;
  // The sample at the start of the current leg: during steps[2] it is steps[1]. During steps[0],
  // or before any leg is announced, the index is -1, which finds nothing, so the glide's own start
  // is taken.
  const reached = running ? (running.steps[step ? running.steps.indexOf(step) - 1 : -1] ?? running.from) : currLocation;
  // Before the first leg is announced the arrow already points along it; without a glide it points
  // to the next sample. A standing device is drawn at 0, with its trailers straight below it.
  const heading = isMoving ? ((step ?? running?.steps[0])?.heading ?? getRestingHeading(device)) : 0;
  // In the overview there is no path, and so no trail.
  const path = isVehicleShow ? device.location : undefined;
  const isCableOn = getDeviceCableState(device.deviceCable);
  const rig = { isAsset, isMoving, engineIsOn, isCableOn, trailerCount: trailers?.length ?? 0 };

  // While a glide runs the marker gets no coordinate, because its place then comes from `moveTo`
  // in `onFrame`. The debugging waypoints can use their time as key, as the times in a glide
  // strictly rise.
  return (
    <>
      {path && (
        <DeviceTrail
          id={id}
          isDebuggingAnimation={isDebuggingAnimation}
          isGliding={Boolean(running)}
          path={path}
          reached={reached}
          ref={trail}
        />
      )}
      {props.isDebuggingPerf && (
        <MapMarker coordinate={currLocation} size={MARKER_SIZE} testID={`debug-info-static-marker-label-${id}`}>
          <MarkerBubble
            text={[
              label ?? id,
              `disableAnimations: ${disableAnimations}`,
              `animationState: ${MarkerAnimationState[animationState]}`,
              `hasListener: ${Boolean(path && glide)}`,
            ].join('\n')}
          />
        </MapMarker>
      )}
      <MapMarker
        accessibilityLabel={device.name}
        coordinate={running ? undefined : currLocation}
        onPress={isVehicleShow ? undefined : () => props.onOpen({ id: Number.parseInt(id, 10), source: 'map-marker' })}
        ref={marker}
        size={MARKER_SIZE}
        testID={`device-marker-${id}`}
      >
        {label && <MarkerBubble text={formatLabel(label, trailers)} />}
        <MarkerRig {...rig} heading={heading} />
      </MapMarker>
      {isDebuggingAnimation &&
        running?.steps.map((waypoint) => (
          <MapMarker coordinate={waypoint} key={waypoint.time} size={MARKER_SIZE} testID="debug-waypoint">
            <MarkerRig {...rig} heading={waypoint.heading} opacity={0.7} />
          </MapMarker>
        ))}
    </>
  );
}

/**
 * 'Truck 12' with trailers A and B gives 'Truck 12', then 'Trailers: A,B' on a second line. With
 * an empty or absent list the label stays as it is.
 */
function formatLabel(label: string, trailers: MarkerInfo['trailers']): string {
  return trailers?.length ? `${label}\nTrailers: ${trailers.map(({ name }) => name).join(',')}` : label;
}

/**
 * The mocked path has this one sample, so there is no later one to glide to, and the arrow of the
 * moving mock points north.
 */
const samplePlace = { time: jan_2_2019_12pm_Utc, latitude: 41.88, longitude: -87.63 };
const sampleDevice = { location: [samplePlace], currLocation: samplePlace, currLocationIndex: 0 };

export const FleetDeviceMarkerComponent = makeConnectedComponent({
  name: 'FleetDeviceMarker',
  component: FleetDeviceMarker,
  selectors: {
    isVehicleShow: selectFleetMapPathIsVehicleShow,
    mapDisableAnimations: selectFleetMapDisableAnimations,
    isDebuggingPerf: selectInternalIsDebuggingPerf,
    isDebuggingAnimation: selectFleetIsDebuggingAnimation,
  },
  mapStateToProps(state, props) {
    // This selector takes no props: it gives the vehicle that the page shows, whatever `id` the
    // marker has.
    if (props.isVehicleShow) return { device: selectFleetVehicleShowMarkerInfo(state), label: undefined };
    const label = selectFleetOverviewMarkerInfoLabel(state, props);
    // A label that isn't text becomes undefined, so the component sees a string or nothing.
    return { device: selectFleetOverviewMarkerInfo(state, props), label: isText(label) ? label : undefined };
  },
  mapDispatchToProps: { onOpen: fleetNavigateToVehicleShow, onLegStart: fleetMapAnimateToVehicle },
  mocks: {
    id: ['1'],
    device: [
      { ...sampleDevice, isMoving: true, engineIsOn: true, trailers: [{ name: 'Trailer 501' }] },
      { ...sampleDevice, engineIsOn: true },
      { ...sampleDevice, isAsset: true },
    ],
    label: ['Truck 12 (Maria Alvarez)', undefined],
    isVehicleShow: [false],
    mapDisableAnimations: [false],
  },
});
