import { makeCommand } from '#core/store/commands.ts';
import type { Sound } from '#device/media/sounds.ts';
import { soundPlayer } from '#device/media/sounds.ts';
import { AudioSource } from '#frame/audio/audio_constants.ts';
import dingUrl from './ding.mp3';

const soundUrls: Readonly<Record<AudioSource, string>> = { [AudioSource.Ding]: dingUrl };

/** Loaded once for the whole process, whoever is signed in. */
const sounds = new Map<string, Sound>();

export function initializeSoundSources(): void {
  soundPlayer.current.setCategory('Ambient', false);
  for (const [source, url] of Object.entries(soundUrls)) sounds.set(source, soundPlayer.current.load(url));
}

export const globalLoadSoundsCommand = makeCommand('globalAudioReducer.globalInit', async () =>
  initializeSoundSources(),
);

export const makeGlobalPlayAudioCommand = (source: AudioSource) =>
  makeCommand('globalAudioReducer.globalPlayAudio', async () => {
    const sound = sounds.get(source);
    if (!sound) return;
    await sound.stop();
    // A sound only draws attention to something on the screen, which is there without it too.
    await sound.play().catch(() => {});
  });
