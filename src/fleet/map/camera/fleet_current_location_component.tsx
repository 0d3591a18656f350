/*
 * Obtains the fine-location permission and, while it is granted, feeds position reports into the
 * store through the dispatched prop. Nothing is drawn; the work lies in three effects that meet in
 * the flag `isGranted`, which the two asking effects may set and the watching effect reads.
 */
import { useCallback, useEffect, useState } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { DevicePosition } from '#device/system/geolocation.ts';
import { positionWatch } from '#device/system/geolocation.ts';
import { fleetUpdateUserLocation } from '#fleet/map/map_actions.ts';
import { selectFleetMapHasLoadedOnce } from '#fleet/map/map_selectors.ts';
import { requestPermission } from '#platform/permissions/runtime_permissions.ts';

interface Props {
  readonly mapHasLoadedOnce: boolean;
  readonly onUpdateUserLocation: (position: DevicePosition) => void;
}

/** Asks for the phone's position, once more when the map has come, and keeps the store told of it. */
function FleetCurrentLocation({ mapHasLoadedOnce, onUpdateUserLocation }: Props) {
  const [isGranted, setIsGranted] = useState(false);

  const ask = useCallback(async () => {
    const answer = await requestPermission(
      'ACCESS_FINE_LOCATION',
      'Permission To Use Location',
      'Korvane Fleet needs permission to display your current location on the map.',
    );
    // A refusal leaves the flag false, so a later ask can still turn it on. A second grant sets
    // the same value and does not restart the watch.
    if (answer === 'granted') setIsGranted(true);
  }, []);

  useEffect(() => {
    void ask();
  }, [ask]);
  useEffect(() => {
    if (mapHasLoadedOnce) void ask();
  }, [ask, mapHasLoadedOnce]);
  // What `start` returns becomes React's cleanup, run on unmount or before the effect runs again.
  useEffect(
    () => (isGranted ? positionWatch.current.start(onUpdateUserLocation) : undefined),
    [isGranted, onUpdateUserLocation],
  );
  return null;
}

export const FleetCurrentLocationComponent = makeConnectedComponent({
  name: 'FleetCurrentLocation',
  component: FleetCurrentLocation,
  selectors: { mapHasLoadedOnce: selectFleetMapHasLoadedOnce },
  mapDispatchToProps: { onUpdateUserLocation: fleetUpdateUserLocation },
  mocks: {},
});
