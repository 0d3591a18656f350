import type { BackendTimeSync } from '#connection/backend_time/backend_time_state.ts';

/** How the backend's clock is read over a network whose delay nobody knows: three samples, and their mean. */

const SAMPLES = 3;
/** Offsets that scatter more than 2 s around their mean say more about the network than about the clock. */
const MAX_OFFSET_VARIANCE = 2000 ** 2;

interface SampleOptions {
  readonly getLocalNowMs: () => number;
  readonly fetchFunc: () => Promise<number>;
}

interface Sample {
  readonly localTimeMs: number;
  readonly backendTimeMs: number;
  readonly backendTimeOffsetMs: number;
}

export async function fetchMultipleAndTakeAverage(options: SampleOptions): Promise<BackendTimeSync> {
  const samples: Sample[] = [];
  for (let i = 0; i < SAMPLES; i += 1) samples.push(await fetchBackendTimeAndTakeOffset(options));

  const backendTimeOffsetMs = wholeMean(samples.map((sample) => sample.backendTimeOffsetMs));
  const variance = mean(samples.map((sample) => (backendTimeOffsetMs - sample.backendTimeOffsetMs) ** 2));
  if (variance > MAX_OFFSET_VARIANCE) throw new Error('max variance exceeded');
  return {
    syncedAtLocalMs: wholeMean(samples.map((sample) => sample.localTimeMs)),
    backendMs: wholeMean(samples.map((sample) => sample.backendTimeMs)),
    backendTimeOffsetMs,
  };
}

export async function fetchBackendTimeAndTakeOffset({ getLocalNowMs, fetchFunc }: SampleOptions): Promise<Sample> {
  const askedAtMs = getLocalNowMs();
  const backendTimeMs = await fetchFunc();
  const localTimeMs = wholeMean([askedAtMs, getLocalNowMs()]);
  return { localTimeMs, backendTimeMs, backendTimeOffsetMs: backendTimeMs - localTimeMs };
}

/** Halves are rounded away from zero, so that an offset and its opposite stay opposites. */
function wholeMean(values: readonly number[]): number {
  const exact = mean(values);
  return Math.sign(exact) * Math.round(Math.abs(exact));
}

function mean(values: readonly number[]): number {
  return values.reduce((sum, value) => sum + value, 0) / values.length;
}
