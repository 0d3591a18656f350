import type { PersistedKey } from '#frame/persisted_keys_constants.ts';
import type { StoredRecord } from '#frame/restored_values.ts';
import { isRecord } from '#frame/restored_values.ts';

/**
 * After a load that failed, the device still holds the state of an earlier run, unsent changes among it. This run started
 * without it and saves around it; the next start restores it.
 */
type UnrestoredState =
  | { readonly step: 'none' }
  /** The device could not be read so far. */
  | { readonly step: 'unread' }
  | { readonly step: 'kept'; readonly stored: StoredRecord };

let unrestored: UnrestoredState = { step: 'none' };
let reading: Promise<void> | undefined;

export function expectUnrestoredState(isExpected: boolean): void {
  unrestored = { step: isExpected ? 'unread' : 'none' };
  reading = undefined;
}

export function mustReadUnrestoredState(): boolean {
  return unrestored.step === 'unread';
}

/** Callers that come while one reads wait for him. */
export function readUnrestoredState(read: () => Promise<StoredRecord>): Promise<void> {
  reading ??= read()
    .then((stored) => {
      unrestored = { step: 'kept', stored };
    })
    .finally(() => {
      reading = undefined;
    });
  return reading;
}

/** A driver who signs out ends the earlier sign-in too. What was queued under it is still to be sent. */
export function keepOnlyUnrestoredQueues(): void {
  if (unrestored.step !== 'kept') return;
  const queues = Object.entries(unrestored.stored).filter(([key]) => key in joinsOfQueues);
  unrestored = { step: 'kept', stored: Object.fromEntries(queues) };
}

type Join = (stored: StoredRecord, current: StoredRecord) => StoredRecord;

const joinsOfQueues: { readonly [K in PersistedKey]?: Join } = {
  pendingActions: (stored, current) => {
    const joined = Object.entries(current).map(([queueId, actions]) => [
      queueId,
      [...listOf(stored[queueId]), ...listOf(actions)],
    ]);
    return { ...stored, ...Object.fromEntries(joined) };
  },
  mutationDocuments: (stored, current) => ({ ...stored, ...current }),
};

function listOf(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : [];
}

/** What may be written for the key; nothing when its stored value has to stay as it is. */
export function joinWithUnrestored(key: PersistedKey, value: unknown): { readonly value: unknown } | undefined {
  const stored = unrestored.step === 'kept' ? unrestored.stored[key] : undefined;
  if (stored === undefined) return { value };
  const join = joinsOfQueues[key];
  return join && isRecord(stored) && isRecord(value) ? { value: join(stored, value) } : undefined;
}
