/*
 * Runs the command that belongs to a perf toggle when that toggle is switched. The action gives
 * only the toggle's name; the command reads the new value from the store, so the toggles' own
 * state must have changed by the time it runs. The reducer's own state stays null throughout.
 */
import type { Command, Reducer } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import {
  setIsDebuggingPerf,
  setIsMeasuringSelectorCausedRecomputations,
} from '#device/diagnostics/performance_timers.ts';
import { globalToggle, globalToggleOff, globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { selectInternalIsDebuggingPerf } from '#frame/toggles/toggles_selectors.ts';
import type { ToggleName } from '#frame/toggles/toggles_state.ts';
import { globalSendPerfCommand, globalSendRemoteLogCommand } from '#platform/perf_recording/perf_recording_commands.ts';
import { selectInternalIsMeasuringSelectorCausedRecomputations } from '#platform/perf_recording/perf_recording_selectors.ts';

/**
 * One command serves flip, on and off alike, since it looks up the value itself; Boolean turns an
 * undefined toggle into false.
 */
const commandsByToggle: { readonly [T in ToggleName]?: Command } = {
  isMeasuringPerf: globalSendPerfCommand,
  isSendingPerfServerLogs: globalSendRemoteLogCommand,
  isDebuggingPerf: makeCommand('perfReducer-isDebuggingPerf', async (getState) =>
    setIsDebuggingPerf(Boolean(selectInternalIsDebuggingPerf(getState()))),
  ),
  isMeasuringSelectorCausedRecomputations: makeCommand(
    'perfReducer-isMeasuringSelectorCausedRecomputations',
    async (getState) =>
      setIsMeasuringSelectorCausedRecomputations(
        Boolean(selectInternalIsMeasuringSelectorCausedRecomputations(getState())),
      ),
  ),
};

/** Holds nothing: it does what a flip of one of the perf switches calls for. */
export const perfReducer: Reducer<null> = (_state, action) => {
  if (!globalToggle.guard(action) && !globalToggleOn.guard(action) && !globalToggleOff.guard(action)) return null;
  const command = commandsByToggle[action.payload];
  // Toggles without an entry in the table start nothing.
  return command ? withSilentSideEffect(null, command) : null;
};
