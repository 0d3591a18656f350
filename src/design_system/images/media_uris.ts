/** How pictures on the phone are addressed, from the picker on to the upload. */

import type { PhotoPickerAnswer } from '#device/media/photo_picker.ts';
import { deviceIdentity } from '#device/system/identity.ts';

const fileScheme = 'file://';

export interface PickedImage {
  readonly uri: string;
  readonly isStatic: boolean;
}

export function pathToUri(path: string): string {
  return path.startsWith(fileScheme) ? path : `${fileScheme}${path}`;
}

/** The empty address when the picker names no file. */
export function getUriFromImagePickerResponse({ path, uri = '' }: Partial<PhotoPickerAnswer>): PickedImage {
  const isAndroid = deviceIdentity.current.operatingSystem === 'android';
  if (isAndroid) return { uri: path ? pathToUri(path) : '', isStatic: true };
  return { uri: uri.replace(fileScheme, ''), isStatic: true };
}

export function normalizeUri(image: PickedImage): PickedImage {
  return { ...image };
}
