/** What the engine's replay is given beside the logs. */

import {
  CreateEldStateMachineOptions,
  NewLocationEventInput,
  NewMotionStatusInput,
} from '#driver/eld_engine/eld_engine_facade.ts';
import type { VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { vgEventCoordinates } from '#driver/gateway_link/vg_messages.ts';
import type {
  EldStateMachineOptions,
  LocationEventInput,
  MotionStatusInput,
  VehicleMotionStatusChangedEvent,
} from '#eld_recording/auto_duty_types.ts';
import { motionChangeAsInput } from '#eld_recording/vehicle_inputs.ts';

export function convertVehicleMotionStatusChangedEventToMotionStatusInput(
  change: VehicleMotionStatusChangedEvent,
): MotionStatusInput {
  return answered(NewMotionStatusInput(motionChangeAsInput(change)));
}

export function convertVgEventToLocationEventInput(event: VgGpsEvent): LocationEventInput {
  const timeMs = event.Data.HappenedAtMs;
  return answered(NewLocationEventInput({ timeMs, ...vgEventCoordinates(event), state: '', city: '' }));
}

export function createEldStateMachineOptions(
  YmSpeedLimitEnabled: boolean,
  PcDailyDistanceLimitEnabled: boolean,
  CanadaEldMandateEnabled: boolean,
  PersistIntermediateLogsEnabled: boolean,
): EldStateMachineOptions {
  return answered(
    CreateEldStateMachineOptions({
      YmSpeedLimitEnabled,
      PcDailyDistanceLimitEnabled,
      CanadaEldMandateEnabled,
      PersistIntermediateLogsEnabled,
    }),
  );
}

/** Only a program without an engine gets null. */
export function answered<T>(answer: T | null): T {
  if (answer === null) throw new Error('The ELD engine gave no answer');
  return answer;
}
