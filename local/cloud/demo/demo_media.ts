import type { MediaUpload } from '../storage/media_uploads.ts';
import { makeDemoDocumentMedia } from './documents.ts';
import { makeDemoInspectionMedia } from './inspections.ts';

/** Every picture that the demo data names. */
export function makeDemoMedia(): readonly MediaUpload[] {
  return [...makeDemoDocumentMedia(), ...makeDemoInspectionMedia()];
}
