/** The documents themselves; `tools/generate/build_eld_kit.ts` makes them of the texts beside them. */

import { pdfReader } from '#device/media/pdf_reader.ts';
import type { DriverEldResourceType } from '#navigation/driver_paths_constants.ts';
import manualEnglish from './documents/instruction-manual-english.pdf?url';
import manualFrench from './documents/instruction-manual-french.pdf?url';
import canadaEnglish from './documents/transfer-instructions-can-english.pdf?url';
import canadaFrench from './documents/transfer-instructions-can-french.pdf?url';
import usEnglish from './documents/transfer-instructions-us-english.pdf?url';

export const eldKitFileUrls: Readonly<Record<DriverEldResourceType, string>> = {
  'instruction-manual-english': manualEnglish,
  'instruction-manual-french': manualFrench,
  'transfer-instructions-can-english': canadaEnglish,
  'transfer-instructions-can-french': canadaFrench,
  'transfer-instructions-us-english': usEnglish,
};

/** An officer asks for them at the roadside, where there may be no network. */
export function fetchEldKit(): Promise<unknown> {
  return pdfReader.current.prepare(Object.values(eldKitFileUrls));
}
