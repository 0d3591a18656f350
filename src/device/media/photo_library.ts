import { makeService } from '#device/service.ts';
import { readExistingFile } from '#device/storage/files.ts';

/** Where the phone keeps its owner's pictures and videos. */
export interface PhotoLibrary {
  /** Copies one of the app's own files there. Answers the address that plays it. */
  saveVideo(path: string): Promise<string>;
}

/** Opens the photo library's own app on iOS. */
export const PHOTO_LIBRARY_APP_URL = 'photos-redirect://';

const savedAddresses: string[] = [];

/** What a browser plays for an address that leads into the library; for its app, the newest video. */
export function findSavedVideo(url: string): string | undefined {
  return url === PHOTO_LIBRARY_APP_URL ? savedAddresses.at(-1) : savedAddresses.find((address) => address === url);
}

/** The browser's downloads stand for the photo library. */
export const photoLibrary = makeService<PhotoLibrary>(() => ({
  async saveVideo(path) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([await readExistingFile(path)], { type: 'video/mp4' }));
    link.download = path.slice(path.lastIndexOf('/') + 1);
    link.click();
    savedAddresses.push(link.href);
    return link.href;
  },
}));
