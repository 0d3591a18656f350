import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** Every accepted press starts a measurement named after its control. */
export const globalStartMeasurement = makeSimpleActionCreator<{ readonly measurementId: string }>(
  'GLOBAL_START_MEASUREMENT',
  { mock: { measurementId: 'mock_measurement_id' } },
);

/** `delayMs` is the worst lag of the script thread since the press. */
export const globalReportPerfMeasurement = makeSimpleActionCreator<{
  readonly measurementId: string;
  readonly delayMs: number;
  readonly perfSessionTag: string;
  readonly currentRouteId: string | undefined;
  readonly webviewIsActive: boolean;
}>('GLOBAL_REPORT_PERF_MEASUREMENT', {
  mock: {
    measurementId: 'mock_measurement_id',
    delayMs: 250,
    perfSessionTag: 'none',
    currentRouteId: '/driver/home',
    webviewIsActive: false,
  },
});

/** From now on the reports carry a tag, by which a developer finds his own. */
export const globalTagPerfSession = makePayloadlessActionCreator('GLOBAL_TAG_PERF_SESSION');
export const globalRemovePerfSessionTag = makePayloadlessActionCreator('GLOBAL_REMOVE_PERF_SESSION_TAG');

/** Asks for the worst lag of the next full window; the sampler answers with the action below. */
export const globalSetLagginessLatencyMetricInteractableId = makeSimpleActionCreator<string>(
  'GLOBAL_SET_LAGGINESS_LATENCY_METRIC_INTERACTABLE_ID',
);
export const globalSetMaxLag = makeSimpleActionCreator<number>('GLOBAL_SET_MAX_LAG');
