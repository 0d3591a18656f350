/*
 * Draws a trip's route as a picture from a static-map service, inside a box of known size. The
 * map's props and the theme's blue go into makeTripMapAddress, and its answer decides whether
 * there is a picture to lay over the box.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import type { TripMap } from '#driver/trips/details/trip_map_address.ts';
import { makeTripMapAddress, tripMapHeights } from '#driver/trips/details/trip_map_address.ts';
import { mockDriverTrip } from '#driver/trips/trip_samples.ts';
import { TripMapSize } from '#driver/trips/trips_constants.ts';

function DriverTripMap({ theme, ...map }: TripMap & ThemedProps) {
  const { blue, gray200 } = themedColors[theme];
  const uri = makeTripMapAddress(map, blue);
  // One size serves both the box and the picture, so the layout holds while the picture loads or
  // when uri is undefined. For TripMapSize.lg at width 320 that leaves a gray area of 320 by 196.
  const size = { width: map.width, height: tripMapHeights[map.mapSize] };
  return (
    <GlobalViewComponent style={{ ...size, backgroundColor: gray200 }} testID="driver-trip-map">
      {uri && <GlobalImageComponent {...size} resizeMode="cover" uri={uri} />}
    </GlobalViewComponent>
  );
}

/**
 * The empty list among the coordinates shows the box without a picture.
 */
export const DriverTripMapComponent = makeDumbComponent<TripMap>({
  name: 'DriverTripMap',
  component: withTheme(DriverTripMap),
  mocks: {
    coordinates: [mockDriverTrip.locations ?? [], []],
    mapSize: [TripMapSize.lg, TripMapSize.sm],
    width: [320],
    language: ['de-de'],
  },
});
