import { makeService } from '#device/service.ts';

export interface Sound {
  stop(): Promise<void>;
  /** From its start. Fails where the phone refuses, as a browser does before the first touch. */
  play(): Promise<void>;
}

/** Short sounds that come with the app. */
export interface SoundPlayer {
  /** How the app's sounds get on with those of other apps, and with the phone's silent switch. */
  setCategory(category: 'Ambient', mixesWithOthers: boolean): void;
  load(url: string): Sound;
}

function makeBrowserSoundPlayer(): SoundPlayer {
  return {
    setCategory(_category, mixesWithOthers) {
      // Only Safari lets a page say so.
      const { audioSession } = navigator as Navigator & { audioSession?: { type: string } };
      if (audioSession) audioSession.type = mixesWithOthers ? 'ambient' : 'transient';
    },
    load(url) {
      const audio = new Audio(url);
      audio.preload = 'none';
      return {
        stop: async () => audio.pause(),
        play() {
          audio.currentTime = 0;
          return audio.play();
        },
      };
    },
  };
}

export const soundPlayer = makeService<SoundPlayer>(makeBrowserSoundPlayer);
