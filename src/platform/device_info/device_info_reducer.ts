/*
 * Decides when the device is asked and when it is reported. The app's start triggers the
 * gathering, whose answers are merged into the state and passed on to the backend. Heartbeats then
 * bring a report once an hour, and the loaded state of an earlier run serves only to notice a
 * change of build.
 */
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalInit } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';
import { globalCodepushVersionChanged, globalGotDeviceInfo } from '#frame/phone/device_info_actions.ts';
import type { DeviceInfoState } from '#frame/phone/device_info_state.ts';
import {
  globalGetDeviceInfoCommand,
  globalGotDeviceInfoCommand,
  globalReportDeviceInfoHourlyCommand,
} from '#platform/device_info/device_info_commands.ts';

/** Describes this run of the app, so nothing of it is restored. A sign-out changes nothing about the phone either. */
export const deviceInfoReducer: Reducer<DeviceInfoState> = (state, action) => {
  if (globalInit.guard(action)) {
    return withSideEffect(state, globalGetDeviceInfoCommand, { successActionCreator: globalGotDeviceInfo });
  }
  if (globalLoaded.guard(action)) return withBuildCompared(state, action.payload.deviceInfo);
  if (globalGotDeviceInfo.guard(action)) {
    return withSilentSideEffect({ ...state, ...action.payload }, globalGotDeviceInfoCommand(action));
  }
  if (globalHeartbeat.guard(action)) {
    // An empty userAgent means that no answers have come yet. A failed question leaves undefined
    // there, which counts as gathered, so one failure doesn't stop the reports.
    const hasGathered = state.userAgent !== '';
    // With a last report at 1,000,000 ms, the next is due from 4,600,000 ms on.
    const isDue = action.payload - (state.lastReportedTimeMs ?? 0) >= MILLISECONDS_IN_HOUR;
    // The time is set in the same step that starts the command; otherwise the next heartbeat would
    // find the report due again.
    return hasGathered && isDue
      ? withSilentSideEffect({ ...state, lastReportedTimeMs: action.payload }, globalReportDeviceInfoHourlyCommand)
      : state;
  }
  return state;
};

function withBuildCompared(state: DeviceInfoState, stored: unknown): ReducerResult<DeviceInfoState> {
  const { codepushBuildNumber } = state;
  const storedBuildNumber = isRecord(stored) && stored.codepushBuildNumber;
  // No announcement on a first run, where nothing is stored, nor for a stored value that isn't a
  // usable number. A stored 41 under build 7429 gets past this.
  if (!storedBuildNumber || !isFiniteNumber(storedBuildNumber) || storedBuildNumber === codepushBuildNumber) {
    return state;
  }
  return withActions(
    state,
    globalCodepushVersionChanged({
      from: { codepushBuildNumber: storedBuildNumber },
      to: { codepushBuildNumber },
    }),
  );
}
