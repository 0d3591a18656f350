/**
 * What the cloud holds: one table a kind of record, filled with demo data. Records are never changed in
 * place; each change tells the live queries that something may look different now. They are plain JSON, since
 * what was changed is kept on the disk.
 */
import type { Journal } from './journal.ts';
import { openJournal } from './journal.ts';

/** The cloud can't or won't do what it was asked; the phone gets the message. */
export class Refusal extends Error {
  /** Sorts the refusal, for the phone's log. */
  readonly status: string | undefined;

  constructor(message: string, status?: string) {
    super(message);
    this.status = status;
  }
}

interface TableRecord {
  readonly id: number | string;
}

interface TableOptions {
  /** No phone is ever told what stands there, so a change is no reason to look at the live queries again. */
  readonly isUntold?: boolean;
}

export interface Table<R extends TableRecord> {
  all(): readonly R[];
  find(id: R['id']): R | undefined;
  /** Refuses where there is no such record. */
  get(id: R['id']): R;
  /** Also one that has been removed since: what was done with it while it was there, perhaps offline, still holds. */
  recall(id: R['id']): R;
  /** The same, but undefined where there never was such a record. */
  findEver(id: R['id']): R | undefined;
  /** Adds the record, or puts it in the place of the one with its id. */
  put(record: R): R;
  change(id: R['id'], changes: Partial<R>): R;
  remove(id: R['id']): void;
}

const resets = new Set<() => void>();
const listeners = new Set<() => void>();
const tableNames = new Set<string>();
let willTell = false;
let journal: Journal | undefined;

/** Before any table is read: the tables begin with what former runs have changed, and changes are added there. */
export function keepRecordsIn(file: string): void {
  journal = openJournal(file);
}

/** Before somebody is told that a change is made: it is on the disk then, whole. */
export function commitRecords(): void {
  journal?.commit();
}

/** `name` is what one record is called, in a refusal and on the disk: "vehicle". The demo data is made when somebody first asks. */
export function makeTable<R extends TableRecord>(
  name: string,
  makeDemoData: () => readonly R[] = () => [],
  { isUntold = false }: TableOptions = {},
): Table<R> {
  if (tableNames.has(name)) throw new Error(`Two tables are called "${name}"`);
  tableNames.add(name);
  let held: Map<R['id'], R> | undefined;
  const removed = new Map<R['id'], R>();
  resets.add(() => {
    held = undefined;
    removed.clear();
  });
  const forget = (from: Map<R['id'], R>, id: R['id']): boolean => {
    const record = from.get(id);
    if (record) removed.set(id, record);
    return from.delete(id);
  };
  const records = () => {
    if (held) return held;
    held = new Map(makeDemoData().map((record) => [record.id, record]));
    for (const [id, record] of journal?.changesOf(name) ?? []) {
      if (record) held.set(id, record as R);
      else forget(held, id);
    }
    return held;
  };
  const table: Table<R> = {
    all: () => [...records().values()],
    find: (id) => records().get(id),
    get(id) {
      const record = records().get(id);
      if (!record) throw new Refusal(`There is no ${name} ${id}`, 'not found');
      return record;
    },
    recall: (id) => table.findEver(id) ?? table.get(id),
    findEver: (id) => records().get(id) ?? removed.get(id),
    put(record) {
      records().set(record.id, record);
      journal?.note(name, record.id, record);
      if (!isUntold) tellChange();
      return record;
    },
    change: (id, changes) => table.put({ ...table.get(id), ...changes }),
    remove(id) {
      if (!forget(records(), id)) return;
      journal?.note(name, id, null);
      if (!isUntold) tellChange();
    },
  };
  return table;
}

/** For data that lives elsewhere than in a table. Changes that are made together are told once. */
export function tellChange(): void {
  if (willTell) return;
  willTell = true;
  queueMicrotask(() => {
    willTell = false;
    for (const listener of [...listeners]) listener();
  });
}

/** The returned function ends it. */
export function onRecordsChanged(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** For what must not outlive the records that it is about. */
export function onRecordsReset(reset: () => void): void {
  resets.add(reset);
}

/** Puts everything back as it was at the first start. */
export function resetRecords(): void {
  journal?.clear();
  for (const reset of resets) reset();
  tellChange();
}
