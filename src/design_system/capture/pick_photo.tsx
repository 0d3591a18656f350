import type { PhotoPickerAnswer, PhotoPickerOptions } from '#device/media/photo_picker.ts';
import { photoPicker } from '#device/media/photo_picker.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';

/** Asks for a photo in the user's language. Nothing when he cancels. */
export async function pickPhoto(
  translate: TranslateProps['translate'],
  options: Pick<PhotoPickerOptions, 'title' | 'maxWidth' | 'maxHeight' | 'quality'>,
): Promise<PhotoPickerAnswer | undefined> {
  try {
    return await photoPicker.current.pick({
      ...options,
      takePhotoButton: translate('driverDocuments-photoField-takePhoto'),
      chooseFromLibraryButton: translate('driverDocuments-photoField-chooseFromLibrary'),
      cancelButton: translate('reusable-verb-cancel'),
    });
  } catch {
    // A file that is no picture: all stays as it was, as after a cancelled choice.
    return undefined;
  }
}
