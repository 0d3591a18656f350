import { makeService } from '#device/service.ts';
import { changeTable, readOne } from './app_database.ts';

/** The app's own files. A path is a text such as "/documents/photos/1.jpg"; folders needn't be made. */
export interface DeviceFiles {
  /** Where files lie that the app keeps until it removes them. */
  readonly documentDirectoryPath: string;
  /** An answered write is on the disk. */
  write(path: string, content: Blob): Promise<void>;
  /** Nothing when there is no such file. */
  read(path: string): Promise<Blob | undefined>;
  remove(path: string): Promise<void>;
}

function makeBrowserFiles(): DeviceFiles {
  return {
    documentDirectoryPath: '/documents',
    write: (path, content) => changeTable('files', (store) => store.put(content, path)),
    read: (path) => readOne<Blob>('files', path),
    remove: (path) => changeTable('files', (store) => store.delete(path)),
  };
}

export const deviceFiles = makeService<DeviceFiles>(makeBrowserFiles);

const fileScheme = 'file://';

/** The path that an address of one of the app's own files names; nothing for any other address. */
export function pathOfOwnFile(address: string): string | undefined {
  // On iOS addresses of files come without their scheme.
  const path = address.startsWith(fileScheme) ? address.slice(fileScheme.length) : address;
  return path.startsWith(`${deviceFiles.current.documentDirectoryPath}/`) ? path : undefined;
}
