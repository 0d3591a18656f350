/**
 * Makes the samples of a steady hum from three sine waves, whose loudness swells and fades twelve
 * times a second.
 */
export const SAMPLES_IN_SECOND = 48_000;

/** What a dashcam's microphone hears. */
export function makeEngineHum(seconds: number): Float32Array<ArrayBuffer> {
  return Float32Array.from({ length: seconds * SAMPLES_IN_SECOND }, (_, at) => {
    const wave = (hertz: number) => Math.sin((2 * Math.PI * hertz * at) / SAMPLES_IN_SECOND);
    return 0.04 * (wave(90) + wave(180) / 2 + wave(270) / 3) * (1 + wave(12) / 3);
  });
}
