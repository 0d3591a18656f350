/*
 * Measures lag with a one-second timer and reports the worst of it per measurement. The samples
 * fill a window of recent lags; a watcher on the store sees a new measurement id, upon which the
 * old window is reported and a new one opened. A second timer closes a measurement that no other
 * follows in time. Apart from that, the maximum of a full window goes to the store while the store
 * asks for it.
 */
import type { RootState } from '#app/root_state.ts';
import type { Store } from '#core/store/store.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceClock } from '#device/time/clock.ts';
import { globalReportPerfMeasurement, globalSetMaxLag } from '#frame/measurements/performance_measurement_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import {
  selectGlobalRemotePerf,
  selectGlobalRemotePerfSessionTag,
  selectGlobalRemotePerfShouldSaveLagAsLatencyMetric,
} from '#platform/performance_measurement/remote_perf_selectors.ts';

export const LOGGING_INTERVAL_MS = MILLISECONDS_IN_SECOND;
/** The longest that a measurement stays open. */
export const REPORTING_INTERVAL_MS = 10 * MILLISECONDS_IN_SECOND;
const WINDOW_SIZE = 10;

/** Notes every second how much later than due its timer ran: so long the script thread was busy. */
export class LagSampler {
  /** The press that the window belongs to; empty between two measurements. */
  measurementId = '';
  /** Milliseconds, newest first. */
  samples: readonly number[] = [];
  /**
   * Counts on across measurements; a report empties samples but not this.
   */
  sampleCount = 0;
  private dropsNextSample = false;
  private lastSampleAtMs = 0;
  private reportTimer: number | undefined;
  private readonly store: Store;
  private readonly selectWebviewIsActive: (state: RootState) => boolean;

  constructor(store: Store, selectWebviewIsActive: (state: RootState) => boolean = () => false) {
    this.store = store;
    this.selectWebviewIsActive = selectWebviewIsActive;
  }

  get maxLagMs(): number {
    // The 0 gives an empty window a lag of 0, where Math.max of nothing is -Infinity.
    return Math.max(0, ...this.samples);
  }

  /** The returned function ends it. */
  start(): () => void {
    const clock = deviceClock.current;
    this.lastSampleAtMs = deviceNow();
    const interval = clock.setInterval(() => this.sample(), LOGGING_INTERVAL_MS);
    let seen = selectGlobalRemotePerf(this.store.getState());
    const stopWatching = this.store.watch((state) => {
      const before = seen;
      // Moved on before anything is dispatched, so a watch call caused by that dispatch compares
      // with the newest state.
      seen = selectGlobalRemotePerf(state);
      if (seen.dropNextSample && !before.dropNextSample) this.dropsNextSample = true;
      if (seen.activeMeasurementId !== before.activeMeasurementId) this.beginMeasurement(seen.activeMeasurementId);
    });
    return () => {
      stopWatching();
      clock.clearInterval(interval);
      clock.clearTimeout(this.reportTimer);
    };
  }

  private sample(): void {
    const nowMs = deviceNow();
    // Last sample at 5000, this one at 6040: 40 ms late.
    const lagMs = nowMs - this.lastSampleAtMs - LOGGING_INTERVAL_MS;
    const isDropped = lagMs < 0 || this.dropsNextSample;
    // Set for a dropped sample too, or the next one would count the same pause again.
    this.lastSampleAtMs = nowMs;
    this.dropsNextSample = false;
    if (isDropped) return;
    this.samples = [lagMs, ...this.samples].slice(0, WINDOW_SIZE);
    this.sampleCount += 1;
    if (
      this.samples.length === WINDOW_SIZE &&
      selectGlobalRemotePerfShouldSaveLagAsLatencyMetric(this.store.getState())
    ) {
      this.store.dispatch(globalSetMaxLag(this.maxLagMs));
    }
  }

  private beginMeasurement(measurementId: string): void {
    // Must come before the new id is set: the report needs the old id, and the reset clears it and
    // the old timer.
    this.reportAndReset();
    this.measurementId = measurementId;
    this.reportTimer = deviceClock.current.setTimeout(() => this.reportAndReset(), REPORTING_INTERVAL_MS);
  }

  private reportAndReset(): void {
    const state = this.store.getState();
    const report = globalReportPerfMeasurement({
      measurementId: this.measurementId || 'default',
      delayMs: this.maxLagMs,
      perfSessionTag: selectGlobalRemotePerfSessionTag(state) ?? 'none',
      currentRouteId: selectGlobalCurrentPath(state),
      webviewIsActive: this.selectWebviewIsActive(state),
    });
    deviceClock.current.clearTimeout(this.reportTimer);
    this.samples = [];
    this.measurementId = '';
    // Built first, dispatched last: the report holds the figures from before the reset, and
    // watchers meet an emptied window.
    this.store.dispatch(report);
  }
}
