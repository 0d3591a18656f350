import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverHosOfflineAutoDutySetLatestOfflineAutoDutyLogMs,
  driverHosRunOfflineAutoDutyAfterManualDutyStatusChange,
  driverHosRunOfflineAutoDutyAfterMotionStatusInputChanges,
  driverHosRunOfflineAutoDutyAfterStateDownload,
} from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_actions.ts';
import { driverRunOfflineAutoDutyCommand } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_commands.ts';
import type { DriverHosOfflineAutoDutyState } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_state.ts';
import { initialDriverHosOfflineAutoDutyState } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_state.ts';
import { DriverHosOfflineAutoDutyTriggeringSource } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_types.ts';

const { BackendStateDownload, ManualDutyStatusChange, MotionStatusInputChanges } =
  DriverHosOfflineAutoDutyTriggeringSource;

export const driverHosOfflineAutoDutyReducer: Reducer<DriverHosOfflineAutoDutyState> = (state, action) => {
  if (driverHosRunOfflineAutoDutyAfterStateDownload.guard(action)) {
    return withSilentSideEffect(state, driverRunOfflineAutoDutyCommand(action.payload, BackendStateDownload));
  }
  if (driverHosRunOfflineAutoDutyAfterMotionStatusInputChanges.guard(action)) {
    return withSilentSideEffect(state, driverRunOfflineAutoDutyCommand(action.payload, MotionStatusInputChanges));
  }
  if (driverHosRunOfflineAutoDutyAfterManualDutyStatusChange.guard(action)) {
    return withSilentSideEffect(state, driverRunOfflineAutoDutyCommand(action.payload, ManualDutyStatusChange));
  }
  if (driverHosOfflineAutoDutySetLatestOfflineAutoDutyLogMs.guard(action)) {
    return { latestOfflineAutoDutyLogMs: action.payload.latestOfflineAutoDutyLogMs };
  }
  return globalResetStateOnSignout.guard(action) ? initialDriverHosOfflineAutoDutyState : state;
};
