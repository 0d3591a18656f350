import { makeListeners } from '#device/listeners.ts';
import type { KeyValueStorage, StoredPair } from '#device/storage/key_value_storage.ts';
import type { DeviceClock } from '#device/time/clock.ts';
import type { SeededRandom } from '#local/seeded_random.ts';

/** How much of the time the disk misbehaves, in percent of its accesses. */
export interface DiskHealth {
  readonly failing: number;
  /** Gives no answer, whether or not it did what it was asked for. */
  readonly mute: number;
  /** Lets everything wait for a long time, then goes on in order. */
  readonly stalling: number;
}

export const goodDisk: DiskHealth = { failing: 0, mute: 0, stalling: 0 };

interface Access {
  readonly doneAtMs: number;
  /** Undefined for a read, and for a change that the disk refuses. */
  apply: (() => void) | undefined;
  isCutOff: boolean;
}

/** Times in which the disk did not do what it was asked for. */
interface Refusal {
  readonly fromMs: number;
  toMs: number;
}

const ANSWER_LIMIT_MS = 30_000;
const WRITE_INTERVAL_MS = 2000;
const PAUSE_IN_ROUND_MS = 150;
/**
 * What a death may cost of the time in which the disk did its work: a write interval, a heartbeat, and the pause between
 * removals and writes.
 */
export const MOST_UNSAVED_MS = WRITE_INTERVAL_MS + 1000 + PAUSE_IN_ROUND_MS;

/** A phone's storage that outlives its processes and fails at random. Each access is done whole or not at all. */
export class FailingDisk {
  readonly texts = new Map<string, string>();
  health = goodDisk;
  /** Every read that meets its row fails, until the row is gone. */
  unreadableKey: string | undefined;
  /** Too large for the disk: every batch that holds it fails. */
  unwritableKey: string | undefined;
  private readonly random: SeededRandom;
  private clock: DeviceClock;
  private queue: Access[] = [];
  private freeAtMs = 0;
  private refusals: Refusal[] = [];
  private hasRefusedKey = false;
  private losses = makeListeners<void>();
  /** When the last access of a round with a failure in it was answered. */
  private failedRoundAtMs = Number.NEGATIVE_INFINITY;

  private readonly trace: (line: string) => void;

  constructor(random: SeededRandom, clock: DeviceClock, trace: (line: string) => void) {
    this.random = random;
    this.clock = clock;
    this.trace = trace;
  }

  /** The storage as one process sees it. */
  connect(clock: DeviceClock): KeyValueStorage {
    this.clock = clock;
    this.freeAtMs = clock.nowMs();
    this.refusals = [];
    this.hasRefusedKey = false;
    this.losses = makeListeners();
    const read = <T>(answer: () => T) => this.access('read', answer, undefined);
    const change = (name: string, apply: () => void) => this.access(name, () => undefined, apply);
    const unused = () => Promise.reject(new Error('Nobody asks for this here'));
    return {
      getAllKeys: () => read(() => [...this.texts.keys()]),
      multiGet: (keys) => read(() => keys.map((key) => [key, this.readRow(key)] as const)),
      multiSet: (pairs: readonly StoredPair[]) =>
        pairs.some(([key]) => key === this.unwritableKey)
          ? this.refuseKey()
          : change(`write ${pairs.map(([key]) => key)}`, () => {
              for (const [key, text] of pairs) this.texts.set(key, text);
            }),
      multiRemove: (keys) =>
        change(`remove ${keys}`, () => {
          for (const key of keys) this.texts.delete(key);
        }),
      // Beside the mirror, and without a fault: its rounds of accesses are counted.
      getItem: async (key) => this.readRow(key),
      setItem: unused,
      removeItem: unused,
      mergeItem: unused,
      clear: unused,
      onLost: this.losses.add,
    };
  }

  private readRow(key: string): string | null {
    if (key === this.unreadableKey && this.texts.has(key)) throw new Error("Couldn't read row 0, col 0");
    return this.texts.get(key) ?? null;
  }

  /** Somebody clears it while the app runs: what is under way fails, and the next access finds it empty. */
  lose(): void {
    const nowMs = this.clock.nowMs();
    this.trace('the disk is cleared');
    for (const access of this.queue) {
      access.apply = undefined;
      // What was written before the clearing may be answered only after it.
      access.isCutOff = this.random.integer(0, 1) === 1;
    }
    this.texts.clear();
    // The round under way has still to end. A caller that waits for an answer that never comes goes on waiting.
    this.refusals.push({ fromMs: nowMs, toMs: Math.max(nowMs, this.freeAtMs) + WRITE_INTERVAL_MS });
    this.losses.tell();
  }

  /** The process has died: what was under way is done up to some point. */
  cut(): void {
    const done = this.random.integer(0, this.queue.length);
    for (const { apply } of this.queue.slice(0, done)) apply?.();
    this.queue = [];
  }

  /** The latest moment before which the disk has had so much time in which it did what it was asked for. */
  willingTimeBefore(endMs: number, willingMs: number): number {
    let atMs = endMs;
    let missingMs = willingMs;
    for (const { fromMs, toMs } of [...this.refusals].sort((a, b) => b.toMs - a.toMs)) {
      const goodMs = Math.max(0, atMs - toMs);
      if (goodMs >= missingMs) break;
      missingMs -= goodMs;
      atMs = Math.min(atMs, fromMs);
    }
    return atMs - missingMs;
  }

  private async access<T>(name: string, answer: () => T, apply: (() => void) | undefined): Promise<T> {
    const issuedAtMs = this.clock.nowMs();
    const kind = this.pickKind();
    const durationMs = kind === 'stalling' ? this.random.integer(3000, 70_000) : this.random.integer(0, 40);
    const doneAtMs = Math.max(issuedAtMs, this.freeAtMs) + durationMs;
    this.freeAtMs = doneAtMs;
    const isDone = kind === 'good' || kind === 'stalling' || this.random.integer(0, 1) === 1;
    const queued: Access = { doneAtMs, apply: isDone ? apply : undefined, isCutOff: false };
    this.queue.push(queued);
    this.noteRefusal(kind, issuedAtMs, doneAtMs);
    this.trace(`disk, ${kind} for ${doneAtMs - issuedAtMs} ms, ${isDone ? 'done' : 'not done'}: ${name}`);

    await new Promise<void>((resolve) => {
      this.clock.setTimeout(resolve, doneAtMs - issuedAtMs);
    });
    this.queue.splice(this.queue.indexOf(queued), 1);
    queued.apply?.();
    if (kind === 'mute') await new Promise(() => undefined);
    if (queued.isCutOff) throw new Error('The database connection is closing');
    if (kind === 'failing') throw new Error(`disk I/O error ${this.random.integer(1, 3)}`);
    return answer();
  }

  /** Only the first time is an excuse: from then on the program knows the key. */
  private async refuseKey(): Promise<void> {
    const nowMs = this.clock.nowMs();
    if (!this.hasRefusedKey) this.noteRefusal('failing', nowMs, nowMs);
    this.hasRefusedKey = true;
    throw new Error('quota exceeded');
  }

  private pickKind(): 'good' | keyof DiskHealth {
    const { failing, mute, stalling } = this.health;
    const dice = this.random.integer(1, 100);
    if (dice <= failing) return 'failing';
    if (dice <= failing + mute) return 'mute';
    return dice <= failing + mute + stalling ? 'stalling' : 'good';
  }

  /** A refusal ends with the next round of accesses; the program may take one write interval for that, and no more. */
  private noteRefusal(kind: 'good' | keyof DiskHealth, issuedAtMs: number, doneAtMs: number): void {
    const last = this.refusals.at(-1);
    if (last) last.toMs = Math.min(last.toMs, Math.max(issuedAtMs, last.fromMs));
    const givenUpAtMs = kind === 'mute' ? Number.POSITIVE_INFINITY : doneAtMs;
    const answeredAtMs = Math.min(givenUpAtMs, issuedAtMs + ANSWER_LIMIT_MS);
    const isGood =
      answeredAtMs === doneAtMs && kind !== 'failing' && issuedAtMs > this.failedRoundAtMs + PAUSE_IN_ROUND_MS;
    if (!isGood) this.failedRoundAtMs = answeredAtMs;
    // The pause before a write that fails helps nobody, and each new round has one.
    const fromMs = isGood ? issuedAtMs : issuedAtMs - PAUSE_IN_ROUND_MS;
    this.refusals.push({ fromMs, toMs: isGood ? answeredAtMs : answeredAtMs + WRITE_INTERVAL_MS });
  }
}
