/** Pictures of the camera and the picker become JPEG files of the app's own. */
import { deviceFiles } from '#device/storage/files.ts';
import { deviceRandom } from '#device/system/random.ts';

interface JpegOptions {
  readonly width: number;
  readonly height: number;
  /** From 0 to 1. */
  readonly quality: number;
}

export function toJpeg(picture: CanvasImageSource, { width, height, quality }: JpegOptions): Promise<Blob> {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width);
  canvas.height = Math.round(height);
  const context = canvas.getContext('2d');
  if (!context) return Promise.reject(new Error('The photo is too large'));
  // A JPEG has no transparent places: they would be black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve, reject) => {
    const finish = (photo: Blob | null) => (photo ? resolve(photo) : reject(new Error('The photo is too large')));
    canvas.toBlob(finish, 'image/jpeg', quality);
  });
}

export async function saveJpeg(photo: Blob): Promise<{ readonly path: string; readonly uri: string }> {
  const path = `${deviceFiles.current.documentDirectoryPath}/images/${deviceRandom.current.uuid()}.jpg`;
  await deviceFiles.current.write(path, photo);
  return { path, uri: `file://${path}` };
}
