/**
 * What was changed in the cloud's tables, on the disk: a line for all changes that belong together. A line that a kill has
 * cut off counts for nothing, so nothing is ever half done.
 */
import { appendFileSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

type Id = number | string;
/** Null: the record was removed. */
type Change = readonly [table: string, id: Id, record: object | null];

export interface Journal {
  /** Of this run and all former ones, by id. */
  changesOf(table: string): ReadonlyMap<Id, object | null>;
  note(...change: Change): void;
  /** Writes what has been noted. */
  commit(): void;
  clear(): void;
}

/** Records are written whole at each change; after so much the file is written anew with the last of each. */
const REWRITE_AFTER_BYTES = 32 * 1024 * 1024;
const ownerOnly = { mode: 0o600 };

export function openJournal(file: string): Journal {
  const tables = new Map<string, Map<Id, object | null>>();
  const noted = new Map<string, Change>();
  let addedBytes = 0;

  function apply([table, id, record]: Change): void {
    tables.set(table, (tables.get(table) ?? new Map()).set(id, record));
  }

  function rewrite(): void {
    const lines = [...tables].map(([table, records]) =>
      lineOf([...records].map(([id, record]) => [table, id, record])),
    );
    writeFileSync(`${file}.new`, lines.join(''), ownerOnly);
    renameSync(`${file}.new`, file);
    addedBytes = 0;
  }

  function commit(): void {
    if (noted.size === 0) return;
    const line = lineOf([...noted.values()]);
    noted.clear();
    appendFileSync(file, line, ownerOnly);
    addedBytes += line.length;
    if (addedBytes > REWRITE_AFTER_BYTES) rewrite();
  }

  mkdirSync(dirname(file), { recursive: true });
  // What follows the last line end is nothing, or was cut off.
  const lines = readFileSync(file, { encoding: 'utf8', flag: 'a+' }).split('\n').slice(0, -1);
  for (const line of lines) (JSON.parse(line) as readonly Change[]).forEach(apply);
  rewrite();

  return {
    changesOf: (table) => tables.get(table) ?? new Map(),
    note(...change) {
      apply(change);
      // For changes that no answer waits for.
      if (noted.size === 0) setImmediate(commit);
      noted.set(JSON.stringify(change.slice(0, 2)), change);
    },
    commit,
    clear() {
      tables.clear();
      noted.clear();
      rewrite();
    },
  };
}

function lineOf(changes: readonly Change[]): string {
  return `${JSON.stringify(changes)}\n`;
}
