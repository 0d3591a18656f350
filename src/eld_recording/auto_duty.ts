import type { AutoDutyOperations, PlaceLookup } from '#eld_recording/auto_duty_types.ts';
import { replayLog } from '#eld_recording/log_replay.ts';
import { findMotionChanges } from '#eld_recording/vehicle_motion.ts';

/** Motion and automatic duty status, bound to the list of towns that names their places. */
export function makeAutoDutyOperations(lookUpPlace: PlaceLookup): AutoDutyOperations {
  return {
    // The gateway's time makes no standstill longer: only samples prove one.
    getVehicleMotionStatusChanges: (wasInMotion, samples, options, gatewayNowMs) =>
      findMotionChanges(wasInMotion, samples, options, lookUpPlace, gatewayNowMs),
    NewMotionStatusInput: (input) => ({ kind: 'motion', ...input }),
    NewLocationEventInput: (input) => ({ kind: 'location', ...input }),
    CreateEldStateMachineOptions: (options) => options,
    ReplayLogsAndInputs: (request) => [replayLog(request, lookUpPlace), null],
  };
}
