/*
 * Serves a phone its recent remote commands, gives it a signed address for uploading a diagnostic
 * snapshot, and records that a command is completed. Each path first checks that the asker has a
 * current driver and that the session belongs to the device named in the request. Where that check
 * fails, the queue is merely empty, while both mutations throw.
 */
import { randomUUID } from 'node:crypto';
import { findCurrentDriver } from '../access.ts';
import type { InstalledDriverApp } from '../demo/driver_apps.ts';
import { diagnosticSnapshots, placeOfSnapshot, remoteCommands } from '../diagnostics/remote_commands.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { signAddress } from '../storage/objects.ts';

/** A phone's uuid stands in every log event: only the session that a driver has begun on that phone opens its commands. */
function isSignedInOn(deviceUuid: string, asker: Asker): boolean {
  return findCurrentDriver(asker) !== undefined && asker.session.deviceUuid === deviceUuid;
}

function assertSignedInOn(deviceUuid: string, asker: Asker): void {
  if (!isSignedInOn(deviceUuid, asker)) throw new Refusal('No driver is signed in on this device', 'unauthorized');
}

export const resolvers = {
  DriverApp: {
    commandQueue({ deviceUUID }: InstalledDriverApp, { durationMs }: { durationMs: number }, asker: Asker) {
      if (!isSignedInOn(deviceUUID, asker)) return [];
      // The start of the window is inclusive. A command whose issuedAt can't be parsed gives NaN,
      // fails the comparison and is left out.
      const sinceMs = asker.nowMs() - durationMs;
      return remoteCommands
        .all()
        .filter(({ deviceUuid, issuedAt }) => deviceUuid === deviceUUID && Date.parse(issuedAt) >= sinceMs);
    },
  },
  Mutation: {
    presignMobileAppDiagnosticSnapshotUrl(
      _: unknown,
      args: ArgsOf<'BrixGlobalMobileAppCommandPresignMobileAppDiagnosticSnapshotUrl'>,
      asker: Asker,
    ) {
      const { deviceUuid, diagnosticType = null, key, capturedAtMs, contentType } = args;
      assertSignedInOn(deviceUuid, asker);
      // The record is stored before the phone has uploaded anything, so its presence doesn't prove
      // that the picture arrived.
      const snapshot = diagnosticSnapshots.put({ id: randomUUID(), deviceUuid, diagnosticType, key, capturedAtMs });
      return signAddress(placeOfSnapshot(snapshot), { method: 'PUT', contentType });
    },
    completeMobileAppCommand(
      _: unknown,
      { commandId, deviceUuid, ...completion }: ArgsOf<'BrixGlobalCompleteMobileAppCommand'>,
      asker: Asker,
    ) {
      assertSignedInOn(deviceUuid, asker);
      const command = remoteCommands.get(commandId);
      // The session check covers only the device that the request names. This one ties the command
      // itself to that device.
      if (command.deviceUuid !== deviceUuid) throw new Refusal('The command is for another device', 'unauthorized');
      // A repeated completion keeps the first result and is still answered with true, so a phone
      // may send it again.
      if (command.completedAt == null) remoteCommands.change(commandId, completion);
      return true;
    },
  },
} satisfies Resolvers;
