import { deviceClock } from '#device/time/clock.ts';

/** Named timers, one group an area of the program. They cost one check while nobody measures. */
export interface PerformanceTimer {
  /** Starts the timer `name`; the returned function stops it. */
  start(name: string): () => void;
}

export interface Timing {
  readonly area: string;
  readonly name: string;
  readonly startedAtMs: number;
  readonly durationMs: number;
}

let isMeasuring = false;
let isDebugging = false;
let isSendingServerLogs = false;
let isCountingRecomputations = false;
let timings: Timing[] = [];
let recomputations = new Map<string, number>();
let timingLog: ((timing: Timing) => void) | undefined;

/** A measurement that nobody collects must not fill the phone's memory. */
const MOST_TIMINGS_KEPT = 50_000;

export function getIsMeasuringPerf(): boolean {
  return isMeasuring;
}

export function setIsMeasuringPerf(value: boolean): void {
  isMeasuring = value;
}

/** While this is on, boxes show by their colour what draws again. */
export function getIsDebuggingPerf(): boolean {
  return isDebugging;
}

export function setIsDebuggingPerf(value: boolean): void {
  isDebugging = value;
}

export function setIsSendingPerfServerLogs(value: boolean): void {
  isSendingServerLogs = value;
}

/** Sets the function that hears of each timing at once, while logs are sent. */
export function setTimingLog(log: typeof timingLog): void {
  timingLog = log;
}

export function getIsMeasuringSelectorCausedRecomputations(): boolean {
  return isCountingRecomputations && isMeasuring;
}

export function setIsMeasuringSelectorCausedRecomputations(value: boolean): void {
  isCountingRecomputations = value;
}

/** A new value of this selector has made another compute again. */
export function countCausedRecomputation(selectorName: string): void {
  recomputations.set(selectorName, (recomputations.get(selectorName) ?? 0) + 1);
}

/** The timings and the counts since the last call. */
export function flushAllPerfsToJson() {
  const selectorCausedRecomputations = Object.fromEntries(recomputations);
  recomputations = new Map();
  return { timings: flushTimings(), selectorCausedRecomputations };
}

/** Hands over what was measured since the last call. */
export function flushTimings(): readonly Timing[] {
  const flushed = timings;
  timings = [];
  return flushed;
}

const ignored = () => {};

function makeTimer(area: string): PerformanceTimer {
  return {
    start(name) {
      if (!isMeasuring) return ignored;
      const startedAtMs = deviceClock.current.monotonicMs();
      return () => {
        const timing = { area, name, startedAtMs, durationMs: deviceClock.current.monotonicMs() - startedAtMs };
        if (timings.length < MOST_TIMINGS_KEPT) timings.push(timing);
        if (isSendingServerLogs) timingLog?.(timing);
      };
    },
  };
}

export const commandPerf = makeTimer('command');
export const reducerPerf = makeTimer('reducer');
export const dispatchPerf = makeTimer('dispatch');
export const reduxLoopPerf = makeTimer('reduxLoop');
export const storagePerf = makeTimer('storage');
export const graphqlPerf = makeTimer('graphql');
export const hosEnginePerf = makeTimer('hosEngine');
