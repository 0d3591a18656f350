import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';

export const ENV = { DEV: 'DEV', PROD: 'PROD' } as const;

/** How long the prompts about the automatic duty status wait. */
export const AutoDuty = {
  [ENV.PROD]: {
    EXPLICIT_DUTY_TIMEOUT: 30 * MILLISECONDS_IN_SECOND,
    MODAL_OPEN_TIMEOUT: 5 * MILLISECONDS_IN_MINUTE,
    MODAL_CLOSE_TIMEOUT: MILLISECONDS_IN_MINUTE,
    MODAL_SUCCESSIVE_DELAY: 5 * MILLISECONDS_IN_MINUTE,
  },
  [ENV.DEV]: {
    EXPLICIT_DUTY_TIMEOUT: 10 * MILLISECONDS_IN_SECOND,
    MODAL_OPEN_TIMEOUT: 30 * MILLISECONDS_IN_SECOND,
    MODAL_CLOSE_TIMEOUT: 30 * MILLISECONDS_IN_SECOND,
    MODAL_SUCCESSIVE_DELAY: 30 * MILLISECONDS_IN_SECOND,
  },
} as const;

export function getAutoDutySettings({ env }: { readonly env?: string | undefined }) {
  return env === ENV.DEV ? AutoDuty.DEV : AutoDuty.PROD;
}

/** How long a driver is asked about what the automatic duty status did, and how long his answer counts. */
export const PROMPT_LOOK_BACK_MS = 12 * MILLISECONDS_IN_MINUTE;

export const defaultDrivingStoppedPromptCountdownMs = MILLISECONDS_IN_MINUTE;
export const defaultEngineRestartPromptCountdownMs = 5 * MILLISECONDS_IN_MINUTE;
export const defaultYmSpeedLimitPromptCountdownMs = MILLISECONDS_IN_MINUTE;
export const defaultPcDistanceLimitPromptCountdownMs = MILLISECONDS_IN_MINUTE;
