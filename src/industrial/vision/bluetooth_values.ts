/** Length of every scan. */
export const defaultBleScanDurationSeconds = 15;

/** Every sensor's name begins with it. */
export const sensorNamePrefix = 'KOVN-';

function stringToBytes(text: string): readonly number[] {
  return Array.from(text, (_, at) => text.charCodeAt(at));
}

/** Texts become one number for each letter. The texts in use are Base64, whose letters fit in a byte each. */
export const convertString = {
  stringToBytes,
  stringToBytesOuter: stringToBytes,
  bytesToString: (codes: readonly number[]) => String.fromCharCode(...codes),
} as const;

/** The name under which a sensor makes itself known to phones. */
export function makeSensorName(serial: string): string {
  return `${sensorNamePrefix}VS-${serial.slice(-4)}`;
}
