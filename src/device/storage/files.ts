import { makeService } from '#device/service.ts';
import { deviceClock } from '#device/time/clock.ts';
import { changeTable, onAppDatabaseLost, readOne } from './app_database.ts';

/** The app's own files. A path is a text such as "/documents/photos/1.jpg"; folders needn't be made. */
export interface DeviceFiles {
  /** Where files lie that the app keeps until it removes them. */
  readonly documentDirectoryPath: string;
  /** An answered write is on the disk. */
  write(path: string, content: Blob): Promise<void>;
  /** Nothing when there is no such file. */
  read(path: string): Promise<Blob | undefined>;
  remove(path: string): Promise<void>;
  /** A document of an earlier run outlives a disk that is cleared under this one, as those do that this one has written. */
  hold(path: string): Promise<void>;
}

function makeBrowserFiles(): DeviceFiles {
  const files = {
    documentDirectoryPath: '/documents',
    write: (path: string, content: Blob) => changeTable('files', (store) => store.put(content, path)),
    read: (path: string) => readOne<Blob>('files', path),
    remove: (path: string) => changeTable('files', (store) => store.delete(path)),
  };
  return withKeptDocuments(files, onAppDatabaseLost);
}

const REWRITE_AGAIN_AFTER_MS = 5000;

/** For `then`: whether it went well. */
const asAnswer = [() => true, () => false] as const;

/**
 * A photo that waits to be sent is nowhere else. So the running app holds the documents that it has written, and writes
 * them anew when everything has been removed under it.
 */
export function withKeptDocuments(
  files: Omit<DeviceFiles, 'hold'>,
  onLost: (listen: () => void) => unknown,
): DeviceFiles {
  const kept = new Map<string, Blob>();
  const lost = new Set<string>();

  async function rewrite(): Promise<void> {
    for (const path of [...lost]) {
      const content = kept.get(path);
      // The disk may be full.
      const isDone = !content || (await files.write(path, content).then(...asAnswer));
      if (isDone) lost.delete(path);
    }
    if (lost.size > 0) deviceClock.current.setTimeout(() => void rewrite(), REWRITE_AGAIN_AFTER_MS);
  }
  onLost(() => {
    for (const path of kept.keys()) lost.add(path);
    void rewrite();
  });

  return {
    documentDirectoryPath: files.documentDirectoryPath,
    async write(path, content) {
      await files.write(path, content);
      if (path.startsWith(`${files.documentDirectoryPath}/`)) kept.set(path, content);
    },
    read: async (path) => kept.get(path) ?? files.read(path),
    async remove(path) {
      kept.delete(path);
      await files.remove(path);
    },
    async hold(path) {
      if (kept.has(path)) return;
      const content = await files.read(path);
      // What the disk hands out may go with it.
      const bytes = await content?.arrayBuffer();
      if (content && bytes && !kept.has(path)) kept.set(path, new Blob([bytes], { type: content.type }));
    },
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
