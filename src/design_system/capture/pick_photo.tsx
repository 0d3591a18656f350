import type { PhotoPickerAnswer, PhotoPickerOptions } from '#device/media/photo_picker.ts';
import { photoPicker } from '#device/media/photo_picker.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';

/**
 * Asks for a photo in the user's language. Undefined when the user cancels, or when the phone can't keep the photo,
 * which he is told.
 */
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
    tellOfLostPhoto(translate);
    return undefined;
  }
}

/** The file is no picture, or the disk is full. */
export function tellOfLostPhoto(translate: TranslateProps['translate']): void {
  alertDialogs.current.show({
    title: translate('reusable-error-unexpectedError'),
    buttons: [{ text: translate('reusable-interjection-okAllCaps') }],
  });
}
