/*
 * Feeds made-up devices into the store under the name of the overview's own query, so that the
 * selectors read them like an answer from the backend. The toggle, the shown vehicle and the group
 * come in as props from the store, and an effect turns them into a repeated `onUpdate`. The
 * component draws nothing: it is mounted for that effect alone.
 */
import { useEffect } from 'react';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { deviceClock } from '#device/time/clock.ts';
import { queries } from '#documents/operations.ts';
import { makeMockDevices, makeMockViewport } from '#fleet/map/mock_server/mock_devices.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import type { QueryUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { selectInternalIsUsingMockVehicleStates } from '#frame/toggles/toggles_selectors.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';

interface Props {
  readonly isUsingMockVehicleStates: boolean | undefined;
  /**
   * Undefined while no vehicle is shown.
   */
  readonly vehicleId: number | undefined;
  /**
   * Null while there is no current group; then there is nothing to answer for.
   */
  readonly groupId: number | null;
  readonly onUpdate: (update: QueryUpdate<'BrixFleetListPageDetailedClusters'>) => void;
}

/**
 * As long as the step between two samples of a mock truck, so each answer brings about one new
 * sample per truck.
 */
const UPDATE_MS = 5 * MILLISECONDS_IN_SECOND;

/**
 * Answers in place of the overview's query while a developer has switched that off. Like the query, it doesn't while a
 * vehicle is shown.
 */
function FleetMockServerListener({ isUsingMockVehicleStates, vehicleId, groupId, onUpdate }: Props) {
  const isAnswering = isUsingMockVehicleStates && vehicleId === undefined;
  useEffect(() => {
    if (!isAnswering || groupId === null) return;
    // The devices are made anew from the current time on each call; that is what moves them.
    const answer = () => {
      const clusteredDevices = { onScreen: makeMockDevices(now()), allDevicesViewport: makeMockViewport() };
      const result = { group: { id: groupId, organization: null, clusteredDevices } };
      onUpdate({ query: queries.BrixFleetListPageDetailedClusters, result, state: 'subscribed' });
    };
    // The interval first fires after five seconds, and the map would have nothing to show until
    // then.
    answer();
    const timer = deviceClock.current.setInterval(answer, UPDATE_MS);
    // Runs when the toggle goes off, a vehicle is opened or the group changes. A timer left behind
    // would go on writing results with the old group's id.
    return () => deviceClock.current.clearInterval(timer);
  }, [isAnswering, groupId, onUpdate]);
  return null;
}

export const FleetMockServerListenerComponent = makeConnectedComponent({
  name: 'FleetMockServerListener',
  component: FleetMockServerListener,
  selectors: {
    isUsingMockVehicleStates: selectInternalIsUsingMockVehicleStates,
    vehicleId: selectFleetCurrentIdForVehicleShow,
    groupId: selectGlobalCurrentGroupId,
  },
  mapDispatchToProps: { onUpdate: globalUpdate },
  mocks: {},
});
