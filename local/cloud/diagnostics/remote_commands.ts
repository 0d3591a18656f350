/** Commands for one installed driver app, and the snapshots with which it answers them. */

import { parseJsonOrNothing } from '#core/values/json_texts.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import type { MobileAppCommand } from '#platform/remote_commands/mobile_app_command_types.ts';
import { makeTable } from '../records.ts';
import type { ObjectPlace } from '../storage/objects.ts';
import { placeIn, readObject } from '../storage/objects.ts';

export interface RemoteCommand extends MobileAppCommand {
  readonly deviceUuid: string;
}

interface Snapshot {
  /** Its key in the object storage. The phone's own key is a time to the second, which several may share. */
  readonly id: string;
  readonly deviceUuid: string;
  readonly diagnosticType: string | null;
  readonly key: string;
  readonly capturedAtMs: number;
}

export const remoteCommands = makeTable<RemoteCommand>('remote command');
export const diagnosticSnapshots = makeTable<Snapshot>('diagnostic snapshot');

export function placeOfSnapshot({ id }: Snapshot): ObjectPlace {
  return placeIn('mobile-app-snapshots', id);
}

/** What the phone has uploaded for a completed command. */
export function readCommandResult({
  deviceUuid,
  commandType,
  completedAt,
  completionResultKey,
}: RemoteCommand): { readonly status: unknown; readonly message?: unknown } | undefined {
  const results = diagnosticSnapshots
    .all()
    .filter(
      (known) =>
        known.deviceUuid === deviceUuid && known.key === completionResultKey && known.capturedAtMs === completedAt,
    )
    .map((snapshot) => parseJsonOrNothing(String(readObject(placeOfSnapshot(snapshot))?.bytes)))
    .map((body) => (isRecord(body) ? ownEntry(body, commandType) : undefined));
  const result = results.find(isRecord);
  return result && { status: result.status, message: result.message };
}
