/** What the app's maker reads about the phones, and asks of them. */

import { driverApps } from '../cloud/demo/driver_apps.ts';
import { readCommandResult, remoteCommands } from '../cloud/diagnostics/remote_commands.ts';
import {
  analyticsEvents,
  latencyHistograms,
  logEvents,
  perfDumps,
  perfLogLines,
  receivedCrashReports,
} from '../cloud/diagnostics/telemetry.ts';
import { worldNowMs } from '../world_clock.ts';

export const diagnosticsLevers = {
  // A missing or empty event type filters nothing out, so the whole log is answered.
  readLogEvents: ({ eventType }: { eventType?: string }) =>
    logEvents.all().filter((event) => !eventType || event.eventType === eventType),
  readAnalyticsEvents: () => analyticsEvents.all(),
  readLatencyHistograms: () => latencyHistograms.all(),
  readCrashReports: () => receivedCrashReports.all(),
  readPerfServer: () => ({ dumps: perfDumps.all(), logLines: perfLogLines.all() }),
  /** Sends a command to the newest phone, unless another is named. The answer is the command's id. */
  issueRemoteCommand({
    commandType,
    queueName,
    deviceUuid = driverApps.all().at(-1)?.deviceUUID,
  }: {
    commandType: string;
    queueName?: string;
    deviceUuid?: string;
  }) {
    // The default is looked up anew at each call and is undefined while no driver app is listed.
    // An empty uuid from the caller ends here too.
    if (!deviceUuid) throw new Error('No driver app has signed in yet');
    // Ids count up from 1, so with two commands stored the next one is 3; this relies on commands
    // staying in the store. The parameters are keyed by the command's own type: type "x" with
    // queue "q" gives {"x":{"queue_name":"q"}}, and no queue gives {}.
    return remoteCommands.put({
      id: remoteCommands.all().length + 1,
      deviceUuid,
      issuedAt: new Date(worldNowMs()).toISOString(),
      commandType,
      commandParamsJson: JSON.stringify(queueName ? { [commandType]: { queue_name: queueName } } : {}),
    }).id;
  },
  readRemoteCommand({ id }: { id: number }) {
    const command = remoteCommands.get(id);
    // The result is worked out at each reading and placed last, so it wins over a field of the
    // same name in the command.
    return { ...command, result: readCommandResult(command) };
  },
};
