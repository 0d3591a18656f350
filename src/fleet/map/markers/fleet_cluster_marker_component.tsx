/*
 * Draws a cluster as a dark disc with a lighter-looking halo and the number of its devices. The
 * cluster's data comes from the parent, while the store supplies the debugging flag and the action
 * that a tap dispatches with the region made from the cluster's viewport. With performance
 * debugging on, the same disc grows into a rounded box that shows the raw stats.
 */
import { StyleSheet, View } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { MapRegion } from '#device/maps/map_surface.ts';
import { MapMarker } from '#device/maps/map_view.tsx';
import { regionFromViewport } from '#fleet/map/camera/regions.ts';
import { fleetMapAnimateToRegionChange } from '#fleet/map/map_actions.ts';
import type { LatLng, Viewport } from '#fleet/map/map_types.ts';
import type { ClusterStats } from '#fleet/map/replay/overview_types.ts';
import { countClusteredDevices } from '#fleet/map/replay/overview_types.ts';
import { selectInternalIsDebuggingPerf } from '#frame/toggles/toggles_selectors.ts';

interface Props {
  readonly stats: ClusterStats | null | undefined;
  readonly latLng: LatLng | null | undefined;
  readonly viewport: Viewport | null | undefined;
  readonly isDebuggingPerf: boolean | undefined;
  readonly animateToRegion: (region: MapRegion) => void;
}

/**
 * The disc's width in points for a total of one digit; each further digit adds SIZE_PER_DIGIT.
 */
const ONE_DIGIT_SIZE = 30;
const SIZE_PER_DIGIT = 8;
const HALO_WIDTH = 5;

/** How many devices are too close to draw apart; a tap flies to them. */
function FleetClusterMarker({ stats, latLng, viewport, isDebuggingPerf, animateToRegion }: Props) {
  // All three are needed: the stats for the text, the point for the place and the viewport for the
  // tap. If one is missing, nothing is drawn.
  if (!stats || !latLng || !viewport) return null;
  const total = String(countClusteredDevices(stats));
  // Only the number of digits counts, so the disc doesn't change its size between 10 and 99: 9
  // gives 30, 12 gives 38 and 1200 gives 30 + 8 * 3 = 54. Debugging makes these four times as
  // large to hold the JSON text.
  const size = (ONE_DIGIT_SIZE + SIZE_PER_DIGIT * (total.length - 1)) * (isDebuggingPerf ? 4 : 1);
  // Half the width as radius makes a circle; a twentieth leaves a box with slightly rounded
  // corners, in which lines of text fit.
  const makeDisc = (across: number) => ({
    width: across,
    height: across,
    borderRadius: across / (isDebuggingPerf ? 20 : 2),
  });
  // The halo comes first so that the badge is painted over it. It is 5 wider on each side and the
  // style shifts it by -5 both ways, which keeps the two concentric; its absolute position leaves
  // the badge's place untouched.
  return (
    <MapMarker
      coordinate={{ latitude: latLng.lat, longitude: latLng.lng }}
      onPress={() => animateToRegion(regionFromViewport(viewport))}
      size={size}
      testID="cluster-marker"
    >
      <View style={[styles.halo, makeDisc(size + 2 * HALO_WIDTH)]} />
      <View style={[styles.badge, makeDisc(size)]}>
        <GlobalTextComponent
          allowFontScaling={false}
          fontColor={colors.white}
          fontSize={isDebuggingPerf ? 'xs' : 'large'}
        >
          {isDebuggingPerf ? JSON.stringify(stats, null, 2) : total}
        </GlobalTextComponent>
      </View>
    </MapMarker>
  );
}

const styles = StyleSheet.create({
  halo: { position: 'absolute', top: -HALO_WIDTH, left: -HALO_WIDTH, backgroundColor: colors.gray900, opacity: 0.5 },
  badge: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.gray900 },
});

/**
 * The mocked counts of 9, 12 and 1200 differ in their number of digits, on which the size depends.
 */
export const FleetClusterMarkerComponent = makeConnectedComponent({
  name: 'FleetClusterMarker',
  component: FleetClusterMarker,
  selectors: { isDebuggingPerf: selectInternalIsDebuggingPerf },
  mapDispatchToProps: { animateToRegion: fleetMapAnimateToRegionChange },
  mocks: {
    stats: [9, 12, 1200].map((movingVehicles) => ({
      movingVehicles,
      idleVehicles: 0,
      offVehicles: 0,
      cableOnAssets: 0,
      cableOffAssets: 0,
    })),
    latLng: [{ lat: 41.5, lng: -87.5 }],
    viewport: [{ northEast: { lat: 42, lng: -87 }, southWest: { lat: 41, lng: -88 } }],
    isDebuggingPerf: [false, true],
  },
});
