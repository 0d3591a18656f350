/** The bytes of stored objects: each in a file of its own beside the journal, or in memory where nothing is kept. */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { onRecordsReset } from '../records.ts';

interface Shelf {
  read(id: string): Buffer | undefined;
  write(id: string, bytes: Buffer): void;
  remove(id: string): void;
  clear(): void;
}

let shelf = makeMemoryShelf();
onRecordsReset(() => shelf.clear());

export function keepObjectsIn(folder: string): void {
  shelf = makeFolderShelf(folder);
}

export function objectBytes(): Omit<Shelf, 'clear'> {
  return shelf;
}

function makeMemoryShelf(): Shelf {
  const held = new Map<string, Buffer>();
  return {
    read: (id) => held.get(id),
    write: (id, bytes) => void held.set(id, bytes),
    remove: (id) => void held.delete(id),
    clear: () => held.clear(),
  };
}

function makeFolderShelf(folder: string): Shelf {
  // Phones choose the ids: none of their letters gets into a path.
  const fileOf = (id: string) => join(folder, createHash('sha256').update(id).digest('hex'));
  // One name for all: what a kill leaves half written is replaced by the next object.
  const unfinished = join(folder, 'unfinished');
  return {
    read: (id) => (existsSync(fileOf(id)) ? readFileSync(fileOf(id)) : undefined),
    write(id, bytes) {
      mkdirSync(folder, { recursive: true });
      writeFileSync(unfinished, bytes, { mode: 0o600 });
      renameSync(unfinished, fileOf(id));
    },
    remove: (id) => rmSync(fileOf(id), { force: true }),
    clear: () => rmSync(folder, { recursive: true, force: true }),
  };
}
