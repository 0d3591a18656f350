import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { AudioSource } from '#frame/audio/audio_constants.ts';

/** Plays a sound from its start, while the app is in front. */
export const globalPlayAudio = makeSimpleActionCreator<AudioSource>('GLOBAL_PLAY_AUDIO');
