/*
 * Gives read access to the lag sampler's slice. Each field selector builds on the one for the
 * whole slice, so the slice's place in the root state is written down once.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { GlobalRemotePerfState } from '#platform/performance_measurement/remote_perf_state.ts';

export const selectGlobalRemotePerf = createSelector(
  'selectGlobalRemotePerf',
  selectState,
  (state) => state.globalRemotePerf,
);

/**
 * K ties the result to the field: 'maxLag' gives a number, 'perfSessionTag' a string or undefined.
 */
function selectPerfField<K extends keyof GlobalRemotePerfState>(name: string, field: K) {
  return createSelector(name, selectGlobalRemotePerf, (perf) => perf[field]);
}

export const selectGlobalRemotePerfSessionTag = selectPerfField('selectGlobalRemotePerfSessionTag', 'perfSessionTag');
/**
 * Gives the waiting id itself, not a boolean; it is undefined when nothing waits.
 */
export const selectGlobalRemotePerfShouldSaveLagAsLatencyMetric = selectPerfField(
  'selectGlobalRemotePerfShouldSaveLagAsLatencyMetric',
  'lagginessLatencyMetricInteractableId',
);
export const selectGlobalRemotePerfActiveMeasurementId = selectPerfField(
  'selectGlobalRemotePerfActiveMeasurementId',
  'activeMeasurementId',
);
export const selectGlobalRemotePerfMaxLag = selectPerfField('selectGlobalRemotePerfMaxLag', 'maxLag');
export const selectGlobalRemotePerfLagMsSamples = selectPerfField('selectGlobalRemotePerfLagMsSamples', 'lagMsSamples');
export const selectGlobalRemotePerfDropNextSample = selectPerfField(
  'selectGlobalRemotePerfDropNextSample',
  'dropNextSample',
);
