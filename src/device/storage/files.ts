import { makeService } from '#device/service.ts';
import { changeTable, readOne } from './app_database.ts';

/** The app's own files. A path is a text such as "/documents/photos/1.jpg"; folders needn't be made. */
export interface DeviceFiles {
  /** Where files lie that the app keeps until it removes them. */
  readonly documentDirectoryPath: string;
  /** An answered write is on the disk. */
  write(path: string, content: Blob): Promise<void>;
  /** Undefined when there is no such file. */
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

/** On iOS addresses of files come without their scheme. */
export function uriToPath(uri: string): string {
  return uri.startsWith(fileScheme) ? uri.slice(fileScheme.length) : uri;
}

/** Fails where there is no such file. */
export async function readExistingFile(path: string): Promise<Blob> {
  const content = await deviceFiles.current.read(path);
  if (!content) throw new Error(`ENOENT: no such file or directory, open '${path}'`);
  return content;
}

/** Fails where the path names neither a file nor a folder. */
export async function readFileDetails(path: string): Promise<{ readonly isFile: boolean; readonly size: number }> {
  const isFolder = path.endsWith('/') || path === deviceFiles.current.documentDirectoryPath;
  return { isFile: !isFolder, size: isFolder ? 0 : (await readExistingFile(path)).size };
}

/** The path that an address of one of the app's own files names; nothing for any other address. */
export function pathOfOwnFile(address: string): string | undefined {
  const path = uriToPath(address);
  return path.startsWith(`${deviceFiles.current.documentDirectoryPath}/`) ? path : undefined;
}
