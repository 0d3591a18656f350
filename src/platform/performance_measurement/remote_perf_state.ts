import { deviceNow } from '#core/time/synced_clock.ts';
import type { AppStateListenerState } from '#frame/phone/app_state_listener_state.ts';

/** What the rest of the program knows of the lag sampler; the samples themselves stay out of the store. */
export interface GlobalRemotePerfState {
  /** The test id of the control that was pressed last. */
  readonly activeMeasurementId: string;
  /** Milliseconds; handed over for the measurement that waited for it. */
  readonly maxLag: number;
  /** The app has come to the front or left it: its timers stood still, which is no lag. */
  readonly dropNextSample: boolean;
  readonly appState: AppStateListenerState['appState'];
  readonly perfSessionTag?: string;
  /** The latency measurement that waits for a full window of samples. */
  readonly lagginessLatencyMetricInteractableId?: string;
  // No action changes the last four.
  readonly lagMsSamples: readonly number[];
  readonly lastCheckDeviceTimestamp: number;
  readonly isLogging: boolean;
  readonly lastReportedAtDeviceMs: number;
}

export const initialGlobalRemotePerfState: GlobalRemotePerfState = {
  activeMeasurementId: '',
  maxLag: 0,
  dropNextSample: false,
  appState: 'inactive',
  lagMsSamples: [],
  lastCheckDeviceTimestamp: deviceNow(),
  isLogging: false,
  lastReportedAtDeviceMs: deviceNow(),
};

export const mockGlobalRemotePerfState: GlobalRemotePerfState = {
  activeMeasurementId: 'prior_measurement_id',
  maxLag: 17,
  dropNextSample: true,
  appState: 'inactive',
  lagMsSamples: [6, 16, 17, 12],
  lastCheckDeviceTimestamp: 0,
  isLogging: true,
  lastReportedAtDeviceMs: 0,
};
