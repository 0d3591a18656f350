import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { backButton } from '#device/input/back_button.ts';
import { saveJpeg, toJpeg } from '#device/media/jpeg_files.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { makeService } from '#device/service.ts';
import { deviceClock } from '#device/time/clock.ts';

export interface PhotoPickerOptions {
  readonly title: string;
  readonly takePhotoButton: string;
  readonly chooseFromLibraryButton: string;
  readonly cancelButton: string;
  /** Larger photos are scaled down to fit. */
  readonly maxWidth: number;
  readonly maxHeight: number;
  /** Of the JPEG, from 0 to 1. */
  readonly quality?: number;
}

/** A photo as a JPEG file of the app's own. */
export interface PhotoPickerAnswer {
  readonly path: string;
  readonly uri: string;
  /** The file's bytes in base64. */
  readonly data: string;
}

export interface PhotoPicker {
  /** Lets the user take a photo, or choose one; nothing when he does neither. Fails for a file that is no picture. */
  pick(options: PhotoPickerOptions): Promise<PhotoPickerAnswer | undefined>;
}

const defaultQuality = 0.9;

function makeBrowserPhotoPicker(): PhotoPicker {
  return {
    async pick(options) {
      const file = await askForFile(options);
      if (!file) return undefined;
      const uncover = coverPage();
      try {
        const photo = await scaleDown(file, options);
        return { ...(await saveJpeg(photo)), data: await toBase64(photo) };
      } finally {
        uncover();
      }
    },
  };
}

const LONGEST_COVER_MS = 30 * MILLISECONDS_IN_SECOND;

/** A slow phone takes seconds to make a photo ready. Whoever could go on meanwhile would send his form without it. */
function coverPage(): () => void {
  const cover = document.createElement('dialog');
  cover.style.cssText = 'border: 0; background: none';
  // Most photos are ready before anybody would see it.
  cover.append(document.createElement('progress'));
  cover.animate({ opacity: [0, 0] }, 400);
  cover.oncancel = (event) => event.preventDefault();
  document.body.append(cover);
  cover.showModal();
  const stopListening = backButton.current.onPress(() => true, 'phone');
  const timer = deviceClock.current.setTimeout(uncover, LONGEST_COVER_MS);
  function uncover(): void {
    deviceClock.current.clearTimeout(timer);
    stopListening();
    cover.remove();
  }
  return uncover;
}

function askForFile(options: PhotoPickerOptions): Promise<File | undefined> {
  return new Promise((resolve) => {
    // The browser opens its own chooser only while it handles a press, as here.
    const open = (isCamera: boolean) => () => {
      const input = document.createElement('input');
      input.type = 'file';
      input.accept = 'image/*';
      if (isCamera) input.setAttribute('capture', 'environment');
      input.onchange = () => resolve(input.files?.[0]);
      input.oncancel = () => resolve(undefined);
      input.click();
    };
    alertDialogs.current.show({
      title: options.title,
      buttons: [
        { text: options.takePhotoButton, onPress: open(true) },
        { text: options.chooseFromLibraryButton, onPress: open(false) },
        { text: options.cancelButton, style: 'cancel', onPress: () => resolve(undefined) },
      ],
    });
  });
}

async function scaleDown(
  file: Blob,
  { maxWidth, maxHeight, quality = defaultQuality }: PhotoPickerOptions,
): Promise<Blob> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, maxWidth / picture.width, maxHeight / picture.height);
  return toJpeg(picture, { width: picture.width * scale, height: picture.height * scale, quality }).finally(() =>
    picture.close(),
  );
}

function toBase64(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^.*?,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}

export const photoPicker = makeService<PhotoPicker>(makeBrowserPhotoPicker);
