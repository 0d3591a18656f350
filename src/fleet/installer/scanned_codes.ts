/** Picks a serial or a VIN out of whatever the camera has read. */

import { validateVinSkipCheckDigit } from '#core/texts/vin.ts';
import type { RecognizedText } from '#device/media/camera.ts';

const PRINTED_SERIAL_LENGTH = 12;
const PRINTED_SERIAL_GROUPS = 3;
/** A box carries shorter codes too, which aren't serials. */
const MIN_SERIAL_BARCODE_LENGTH = 8;

export interface CodeReader {
  readonly acceptsBarcode: (data: string) => boolean;
  readonly findInText: (text: RecognizedText) => string | undefined;
}

export const serialReader: CodeReader = {
  acceptsBarcode: (data) => data.length >= MIN_SERIAL_BARCODE_LENGTH,
  findInText: (text) =>
    wordsOf(text)
      .find((word) => word.length === PRINTED_SERIAL_LENGTH && word.split('-').length === PRINTED_SERIAL_GROUPS)
      ?.toUpperCase(),
};

export const vinReader: CodeReader = {
  acceptsBarcode: validateVinSkipCheckDigit,
  findInText: (text) => wordsOf(text).find((word) => validateVinSkipCheckDigit(word) && /^[A-Z\d]+$/.test(word)),
};

function wordsOf({ textBlocks }: RecognizedText): readonly string[] {
  return textBlocks.flatMap(({ value }) => value.split(/[ \r\n]/));
}
