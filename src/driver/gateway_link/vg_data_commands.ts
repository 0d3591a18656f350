/** What follows from the gateway's data: the motion rule, automatic duty status, the clock, the event log. */

import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { setSyncedClockState } from '#core/time/synced_clock.ts';
import {
  driverVgDirectConnectionComputeMotionStatusChanges,
  driverVgDirectConnectionLogMissedData,
  driverVgDirectConnectionLogMotionStatusChange,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import { MAX_MOTION_STATUS_CHANGES } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import { selectDriverVgDirectConnectionDeviceId } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { GatewayClock } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { VgDataGap, VgEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  driverHosRunOfflineAutoDutyAfterManualDutyStatusChange,
  driverHosRunOfflineAutoDutyAfterMotionStatusInputChanges,
} from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_actions.ts';
import {
  selectDriverOfflineAutoDutyHangsOnPlaces,
  selectDriverOfflineAutoDutyLoggedStart,
  selectDriverVehicleMotionOptions,
} from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_selectors.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverHosVehicleAssignments,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { wasDrivenAt } from '#driver/hos_state/vehicle_assignments.ts';
import type { VehicleMotionStatusChangedEvent } from '#eld_recording/auto_duty_types.ts';
import { selectDriverUseEldStateMachineW6 } from '#frame/feature_flags/driver_features_selectors.ts';

/**
 * Hands a batch on to the motion rule, then reports what is missing before it. The reducer returns
 * this command from two places: for a message from the gateway, with the gap it may have found,
 * and for a long silence, with one made-up standing event and no gap.
 */
export function driverVgDirectConnectionUpdateDataCommand(
  events: readonly VgEvent[],
  prevMotionStatusChange: VehicleMotionStatusChangedEvent | undefined,
  gap: VgDataGap | undefined,
): Command<void> {
  return makeCommand(
    'driverVgDirectConnectionReducer.driverVgDirectConnectionUpdateData',
    async (getState, dispatch) => {
      // The rule needs the last known change to tell which samples are new and whether the vehicle
      // was moving. While the slice has no change of its own, the start found in the driver's log
      // stands in, and the reducer then puts it first in its list.
      dispatch(
        driverVgDirectConnectionComputeMotionStatusChanges({
          events,
          prevMotionStatusChange: prevMotionStatusChange ?? selectDriverOfflineAutoDutyLoggedStart(getState()),
          maxMotionStatusChangesToKeep: MAX_MOTION_STATUS_CHANGES,
          vehicleMotionOptions: selectDriverVehicleMotionOptions(getState()),
        }),
      );
      // The reducer finds gaps for whichever vehicle the gateway belongs to. Only one of the
      // driver's current vehicle is logged: in the test, device 1 is silent from 300 to 400 s and
      // nothing is logged.
      if (gap?.deviceId === selectDriverCurrentVehicleId(getState()))
        dispatch(driverVgDirectConnectionLogMissedData(gap));
    },
  );
}

/**
 * Runs once the reducer has stored new changes, and is not called for an empty list. The replay of
 * automatic duty is asked for first, then each change is logged by itself.
 */
export function driverVgDirectConnectionMotionChangedCommand(
  changes: readonly VehicleMotionStatusChangedEvent[],
): Command<void> {
  const name = 'driverVgDirectConnectionReducer.driverVgDirectConnectionComputeMotionStatusChanges';
  return makeCommand(name, async (getState, dispatch) => {
    const state = getState();
    // The changes don't say whose they are, so the vehicle is taken from the slice. All the checks
    // below read this one snapshot of the state.
    const deviceId = selectDriverVgDirectConnectionDeviceId(state);
    // A stop is known only minutes after it, when the driver may have left the vehicle.
    const concernsLog =
      deviceId === selectDriverCurrentVehicleId(state) ||
      changes.some(({ ChangedAtMs }) => wasDrivenAt(selectDriverHosVehicleAssignments(state), deviceId, ChangedAtMs));
    // One change that falls into a time when the driver had this vehicle is enough for a replay,
    // even if the current vehicle is another by now. Without a device id there is none.
    if (deviceId && concernsLog && selectDriverUseEldStateMachineW6(state)) {
      dispatch(driverHosRunOfflineAutoDutyAfterMotionStatusInputChanges(selectDriverHosEld(state)));
    }
    // This stands outside the condition above: changes are logged also for a vehicle that doesn't
    // concern the driver's log, where no replay is run.
    for (const { InMotion, ChangedAtMs, Location } of changes) {
      dispatch(
        driverVgDirectConnectionLogMotionStatusChange({
          inMotion: InMotion,
          changedAtMs: ChangedAtMs,
          latitude: Location.Lat,
          longitude: Location.Lng,
        }),
      );
    }
  });
}

/** With a network the backend tells what it has recorded. */
export const driverVgDirectConnectionPlaceKeptCommand = makeCommand(
  'driverVgDirectConnectionPlaceKeptCommand',
  async (getState, dispatch) => {
    const state = getState();
    // A kept place matters only while the offline result depends on places. Without this check
    // each newly kept place would start a replay for nothing.
    if (selectGlobalNetInfoIsInternetReachable(state) || !selectDriverOfflineAutoDutyHangsOnPlaces(state)) return;
    dispatch(driverHosRunOfflineAutoDutyAfterMotionStatusInputChanges(selectDriverHosEld(state)));
  },
);

/** `now()` stands outside the store, and has to be told separately. */
export function driverVgDirectConnectionSetSyncedClockCommand(clock: GatewayClock): Command<void> {
  // The three values are written with no await between them, so no other task can run while only
  // part of the clock is set. Values that are undefined are passed on as they are.
  return async () => {
    setSyncedClockState('vgTimeSyncedAtLocalMs', clock.vgTimeSyncedAtLocalMs);
    setSyncedClockState('vgTimeOffsetMs', clock.vgTimeOffsetMs);
    setSyncedClockState('vgTimeMs', clock.vgTimeMs);
  };
}

/** With a network the next download brings the backend's answer to the change. */
export const driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChangeCommand = makeCommand(
  'driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChangeCommand',
  async (getState, dispatch) => {
    const state = getState();
    // Both conditions must hold: no reachable network, and the feature switched on for this
    // driver. Otherwise the change of duty status starts no replay here.
    if (selectGlobalNetInfoIsInternetReachable(state) || !selectDriverUseEldStateMachineW6(state)) return;
    dispatch(driverHosRunOfflineAutoDutyAfterManualDutyStatusChange(selectDriverHosEld(state)));
  },
);
