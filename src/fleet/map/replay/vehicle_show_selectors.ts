/** The vehicle whose details are shown, and the tractor on which it hangs if it is a trailer. */

import { createSelector } from '#core/store/selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { getAttachedTractor, withDelayedEngineState, withDelayedLocation } from '#fleet/map/replay/replay.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import {
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalNowMsWithSecondsPrecision,
} from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/** The answer itself; the selector of the same name among the live queries asks for it. */
export const selectFleetVehicleShowSubscription = createSelector(
  'selectFleetVehicleShowSubscription',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetVehicleShow?.value,
);

/**
 * Kept apart from the value because the location selectors need to know whether the answer is a
 * cached one.
 */
export const selectFleetVehicleShowSubscriptionState = createSelector(
  'selectFleetVehicleShowSubscriptionState',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetVehicleShow?.state,
);

/**
 * Undefined while there is no answer, and also when the answer holds no group.
 */
export const selectFleetVehicleShowDevices = createSelector(
  'selectFleetVehicleShowDevices',
  selectFleetVehicleShowSubscription,
  (result) => result?.group?.devices,
);

/**
 * Takes the first device of the answer and checks it against the id of the current page. If the
 * page asks for 7 and the store still holds 9, the result is undefined, so facts of the former
 * vehicle don't appear under the new one.
 */
export const selectFleetVehicleShowDevice = createSelector(
  'selectFleetVehicleShowDevice',
  selectFleetVehicleShowDevices,
  selectFleetCurrentIdForVehicleShow,
  (devices, id) => takeIfAskedFor(devices?.[0], id),
);

/**
 * A cached answer still supplies the device's other facts, but its position is withheld as
 * possibly outdated. The selector with the delayed location then yields undefined too, and so does
 * the speed derived from it.
 */
export const selectFleetVehicleShowDeviceLocation = createSelector(
  'selectFleetVehicleShowDeviceLocation',
  selectFleetVehicleShowDevice,
  selectFleetVehicleShowSubscriptionState,
  (device, state) => (state === 'cached' ? undefined : device?.location),
);

/**
 * Follows the clock with minutes precision, so the engine state is worked out anew far less often
 * than the position, which follows the seconds.
 */
export const selectFleetVehicleShowDeviceWithDelayedEngineState = createSelector(
  'selectFleetVehicleShowDeviceWithDelayedEngineState',
  selectFleetVehicleShowDevice,
  selectGlobalNowMsWithMinutesPrecision,
  (device, nowMs) => device && withDelayedEngineState(device, nowMs),
);

/** A vehicle that never reported has an empty list of positions, and is shown without one. */
export const selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation = createSelector(
  'selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation',
  selectFleetVehicleShowDeviceWithDelayedEngineState,
  selectFleetVehicleShowDeviceLocation,
  selectGlobalNowMsWithSecondsPrecision,
  (device, location, nowMs) => (device && location ? withDelayedLocation(device, nowMs) : undefined),
  { outputsAreEqual: shallowEqual },
);

/**
 * Undefined for a vehicle without an attached tractor. The tractor's device is then undefined as
 * well, since no numeric id matches a missing one.
 */
export const selectFleetVehicleShowAttachedToTractorId = createSelector(
  'selectFleetVehicleShowAttachedToTractorId',
  selectFleetVehicleShowDevice,
  (device) => getAttachedTractor(device?.associatedTractors)?.id,
);

/** The answer itself; the selector of the same name among the live queries asks for it. */
export const selectFleetVehicleShowAttachedToTractorSubscription = createSelector(
  'selectFleetVehicleShowAttachedToTractorSubscription',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetVehicleShowAttachedToTractor?.value,
);

/**
 * Same path through the answer as for the shown vehicle, but from the tractor's own subscription.
 */
export const selectFleetVehicleShowAttachedToTractorDevices = createSelector(
  'selectFleetVehicleShowAttachedToTractorDevices',
  selectFleetVehicleShowAttachedToTractorSubscription,
  (result) => result?.group?.devices,
);

/**
 * When the trailer moves to another tractor, the id changes before the new answer arrives. The
 * check refuses the old tractor during that gap.
 */
export const selectFleetVehicleShowAttachedToTractorDevice = createSelector(
  'selectFleetVehicleShowAttachedToTractorDevice',
  selectFleetVehicleShowAttachedToTractorDevices,
  selectFleetVehicleShowAttachedToTractorId,
  (devices, id) => takeIfAskedFor(devices?.[0], id),
);

/**
 * Looks at the state of the trailer's answer, not of the tractor's. The attachment itself is read
 * from the trailer, so while that is merely cached, the tractor's position isn't shown as the
 * trailer's.
 */
export const selectFleetVehicleShowAttachedToTractorLocation = createSelector(
  'selectFleetVehicleShowAttachedToTractorLocation',
  selectFleetVehicleShowAttachedToTractorDevice,
  selectFleetVehicleShowSubscriptionState,
  (tractor, trailerState) => (trailerState === 'cached' ? undefined : tractor?.location),
);

/**
 * Uses the seconds clock, unlike its counterpart for the shown vehicle. Without a tractor it
 * passes on undefined and computes nothing.
 */
export const selectFleetVehicleShowAttachedToTractorWithDelayedEngineState = createSelector(
  'selectFleetVehicleShowAttachedToTractorWithDelayedEngineState',
  selectFleetVehicleShowAttachedToTractorDevice,
  selectGlobalNowMsWithSecondsPrecision,
  (tractor, nowMs) => tractor && withDelayedEngineState(tractor, nowMs),
);

/**
 * The location serves only as a gate here; the delayed position is computed from the tractor
 * itself. As the clock ticks, a new object may come out with the same fields, and the shallow
 * comparison then keeps the former one, so that dependents don't run again.
 */
export const selectFleetVehicleShowAttachedToTractorWithDelayedEngineStateAndLocation = createSelector(
  'selectFleetVehicleShowAttachedToTractorWithDelayedEngineStateAndLocation',
  selectFleetVehicleShowAttachedToTractorWithDelayedEngineState,
  selectFleetVehicleShowAttachedToTractorLocation,
  selectGlobalNowMsWithSecondsPrecision,
  (tractor, location, nowMs) => (tractor && location ? withDelayedLocation(tractor, nowMs) : undefined),
  { outputsAreEqual: shallowEqual },
);

/** The answer for the vehicle that was shown before stays in the store until the next one comes. */
function takeIfAskedFor<Device extends { readonly id: number }>(
  device: Device | undefined,
  id: number | undefined,
): Device | undefined {
  // Comparing as texts makes 12 and '12' equal, should the id from the route be a text at run
  // time. A missing id becomes 'undefined', which no numeric id can equal.
  return device && String(device.id) === String(id) ? device : undefined;
}
