/** The value of an engine-state sample. */
export const ENGINE_STATE_OFF = 0;
export const ENGINE_STATE_ON = 1;
export const ENGINE_STATE_IDLE = 2;
