/*
 * Answers actions with audio commands and hands its state back untouched. A request that comes
 * before the load command has run finds no sound in the command's map and ends quietly.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalInit } from '#core/store/global_actions.ts';
import { appStateReports } from '#device/system/app_state.ts';
import { globalPlayAudio } from '#frame/audio/audio_actions.ts';
import { globalLoadSoundsCommand, makeGlobalPlayAudioCommand } from '#frame/audio/audio_commands.ts';
import type { GlobalAudioState } from '#frame/audio/audio_state.ts';

export const globalAudioReducer: Reducer<GlobalAudioState> = (state, action) => {
  if (globalInit.guard(action)) return withSilentSideEffect(state, globalLoadSoundsCommand);
  // The app state is read when the action is reduced, so a request from the background is dropped,
  // not queued.
  if (globalPlayAudio.guard(action) && appStateReports.current.read() === 'active') {
    return withSilentSideEffect(state, makeGlobalPlayAudioCommand(action.payload));
  }
  return state;
};
