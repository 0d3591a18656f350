export type EldEngineBackend = Readonly<Record<string, (...args: readonly unknown[]) => null>>;

/**
 * Stands where the device maker's engine would be linked into the program: every operation exists, under any name, and
 * answers nothing. Its callers treat that as "no engine".
 */
export const eldEngineBackend: EldEngineBackend = new Proxy<EldEngineBackend>({}, { get: () => answerNothing });

function answerNothing(): null {
  return null;
}
