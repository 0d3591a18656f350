import { makeService } from '#device/service.ts';

/** Reading aloud. */
export interface DeviceSpeech {
  /** After what it is still reading. `language` is a tag such as "de-de". A phone without a voice stays silent. */
  speak(text: string, language: string): void;
}

function makeBrowserSpeech(): DeviceSpeech {
  return {
    speak(text, lang) {
      window.speechSynthesis?.speak(Object.assign(new SpeechSynthesisUtterance(text), { lang }));
    },
  };
}

export const deviceSpeech = makeService<DeviceSpeech>(makeBrowserSpeech);
