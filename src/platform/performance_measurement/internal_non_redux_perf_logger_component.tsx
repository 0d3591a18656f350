/*
 * Keeps a LagSampler running while the host is mounted and draws its figures when there is a
 * session tag. The sampler keeps its numbers outside the store and outside React, so the figures
 * are read afresh by a render that a timer forces. The host creates and starts the sampler and
 * passes it down to SamplerFigures, which only reads it.
 */
import { useEffect, useState } from 'react';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { deviceClock } from '#device/time/clock.ts';
import type { HosCalculationSelectors } from '#frame/app_record_types.ts';
import { useStore } from '#frame/store_binding.tsx';
import { FiguresOverlay } from '#platform/performance_measurement/figures_overlay.tsx';
import { LagSampler, LOGGING_INTERVAL_MS } from '#platform/performance_measurement/lag_sampler_commands.ts';
import { selectGlobalRemotePerfSessionTag } from '#platform/performance_measurement/remote_perf_selectors.ts';

interface Props {
  /** Only the driver app calculates hours. */
  readonly hosCalculations?: HosCalculationSelectors | undefined;
  readonly perfSessionTag: string | undefined;
}

function LagSamplerHost({ hosCalculations, perfSessionTag }: Props) {
  const store = useStore();
  // The initializer runs for the first render only, so one sampler with its samples lives through
  // later renders.
  const [sampler] = useState(() => new LagSampler(store, hosCalculations?.selectWebviewIsActive));
  // start returns its own stop function, which React calls as the cleanup on unmount.
  useEffect(() => sampler.start(), [sampler]);
  return perfSessionTag ? (
    <SamplerFigures hosCalculations={hosCalculations} perfSessionTag={perfSessionTag} sampler={sampler} />
  ) : null;
}

function SamplerFigures({ hosCalculations, perfSessionTag, sampler }: Props & { readonly sampler: LagSampler }) {
  const state = useStore().getState();
  const [, setRefreshes] = useState(0);
  useEffect(() => {
    // The count itself is not used: changing it makes React draw again. The updater form needs no
    // current count, so the effect can run once.
    const interval = deviceClock.current.setInterval(() => setRefreshes((count) => count + 1), LOGGING_INTERVAL_MS);
    return () => deviceClock.current.clearInterval(interval);
  }, []);
  // Without hosCalculations this is 0 and the line reads 0 sec ago; 12,500 ms would read 12.
  const sinceCalculationMs = hosCalculations?.selectTimeSinceLastCalculationMs(state) ?? 0;
  const lines = [
    `size:${sampler.sampleCount}`,
    `tag:${perfSessionTag}`,
    sampler.measurementId,
    `webview is active: ${hosCalculations?.selectWebviewIsActive(state) ?? false}`,
    `last eld calc: ${Math.floor(sinceCalculationMs / MILLISECONDS_IN_SECOND)} sec ago`,
    'Max',
    `(${sampler.maxLagMs})`,
    '',
    ...sampler.samples,
  ];
  return <FiguresOverlay lines={lines} testID="lag-sampler-figures" />;
}

/** Runs the sampler for as long as the app does, and shows its figures during a tagged session. */
export const InternalNonReduxPerfLoggerComponent = makeConnectedComponent({
  name: 'InternalNonReduxPerfLogger',
  component: LagSamplerHost,
  selectors: { perfSessionTag: selectGlobalRemotePerfSessionTag },
  mapDispatchToProps: {},
  mocks: { perfSessionTag: ['5f3a9c01', undefined] },
});
