import { makeService } from '#device/service.ts';

/** The phone's own log of crashes, which also sees those that end the whole process. */
export interface CrashRecorder {
  recordError(error: unknown): void;
  setUserId(userId: string): void;
  setAttribute(name: string, value: string): void;
  /** Ends the app at once, without a chance to save anything. */
  crash(): void;
}

function makeBrowserCrashRecorder(): CrashRecorder {
  let userId = '';
  const attributes: Record<string, string> = {};
  return {
    recordError(error) {
      console.error('[crash recorder]', { userId, ...attributes }, error);
    },
    setUserId(given) {
      userId = given;
    },
    setAttribute(name, value) {
      attributes[name] = value;
    },
    crash() {
      // Leaving for an empty page stops every script of this one, as a dead process would.
      window.location.replace('about:blank');
    },
  };
}

export const crashRecorder = makeService<CrashRecorder>(makeBrowserCrashRecorder);
