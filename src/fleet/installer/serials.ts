/** Serials are compared only in this form. */
export function normalizeSerial<S extends string | null | undefined>(serial: S): S | string {
  return serial ? serial.replaceAll('-', '').toUpperCase() : serial;
}

export function isSameSerial(a: string | null | undefined, b: string | null | undefined): boolean {
  return normalizeSerial(a) === normalizeSerial(b);
}

/** As it is printed on the device. Takes a serial without dashes. */
export function formatSerial(serial: string): string {
  return `${serial.slice(0, 4)}-${serial.slice(4, 7)}-${serial.slice(7, 17)}`;
}
