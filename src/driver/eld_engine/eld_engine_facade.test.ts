/*
 * Checks that the facade answers null without an engine, passes on the engine's answers once one
 * is installed, and records timings only while measuring is on. The steps build on each other, so
 * their order matters.
 */
import { afterEach, expect, test } from 'vitest';
import { flushTimings, setIsMeasuringPerf } from '#device/diagnostics/performance_timers.ts';
import {
  getAvailableExemptionTypes,
  logsDetailedHistoryLegacy,
  shiftSettingForShiftTypeAndTimeMs,
} from '#driver/eld_engine/eld_engine_facade.ts';
import { hosCalculationBackend } from '#driver/eld_engine/hos_calculation_backend.ts';
import * as hosEngine from '#hos_engine/hos_engine.ts';
import { instantOf, parseLog, sampleArguments } from '#test/hours/hos_scenarios.ts';

const nowMs = instantOf('2025-03-04 10:30');
const args = sampleArguments(parseLog('2025-03-04: 06:00 D'), nowMs);
const [logs, rulesets, charts, claims, zones, codrivers, metadata] = args;
/**
 * Bundles three calls so that the same questions can be put in each state.
 */
const askAll = () => [
  logsDetailedHistoryLegacy(...args),
  getAvailableExemptionTypes(logs, rulesets, charts, claims, zones, metadata, [], codrivers, nowMs),
  shiftSettingForShiftTypeAndTimeMs(1, nowMs)?.MaxDrivingHours ?? null,
];

// The switch outlives a test, so it is reset even after a failure.
afterEach(() => setIsMeasuringPerf(false));

test('the operations answer once an engine is installed, and are timed while somebody measures', () => {
  expect(askAll()).toEqual([null, null, null]);
  const remove = hosCalculationBackend.replace(hosEngine);
  // Empties the timings first, so that the next flush can only hold calls made after this point.
  flushTimings();
  expect(askAll()).toEqual([hosEngine.logsDetailedHistory(...args), [0, 1, 4], 11]);
  expect(flushTimings()).toEqual([]);
  setIsMeasuringPerf(true);
  askAll();
  // Timings come out in the order of the calls, each under the name given by the facade.
  expect(flushTimings().map(({ area, name }) => `${area} ${name}`)).toEqual([
    'hosEngine logsDetailedHistory',
    'hosEngine getAvailableExemptionTypes',
    'hosEngine shiftSettingForShiftTypeAndTimeMs',
  ]);
  remove();
});
