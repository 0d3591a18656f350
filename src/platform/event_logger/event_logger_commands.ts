import { isSamePlace } from '#connection/hosts/service_hosts.ts';
import { globalMutateAt } from '#connection/mutations/mutation_actions.ts';
import { selectGlobalPlace } from '#connection/session/connection_selectors.ts';
import { bundleId, isDriverApp } from '#core/build/app_identity.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mutations } from '#documents/operations.ts';
import { setObject } from '#frame/persistence/device_storage_commands.ts';
import { storageKeyOf } from '#frame/persistence/persisted_keys_constants.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { selectGlobalDeviceUuid, selectGlobalSessionUuid } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalOrgId } from '#organizations/organizations_selectors.ts';
import {
  selectGlobalEventLoggerAppInfo,
  selectGlobalEventLogs,
} from '#platform/event_logger/event_logger_selectors.ts';
import type { LogEventRecord } from '#platform/event_logger/event_logger_state.ts';
import { findPlace } from '#platform/event_logger/event_logger_state.ts';

const appInfoOfNobody = JSON.stringify({ driverIds: [] });

/**
 * The log doesn't go through the queues of changes: it has its own buffer and its own retries, and is sent also while
 * nobody is signed in.
 */
export const globalEnqueueRemoteLogEventCommand = (records: readonly LogEventRecord[]) =>
  makeCommand('globalEnqueueRemoteLogEventCommand', async (getState, dispatch) => {
    const state = getState();
    const place = findPlace(records);
    // Records from a user of another region go there, where the people who are on the phone now aren't known.
    const isElsewhere = place !== undefined && !isSamePlace(place, selectGlobalPlace(state));
    const sender = {
      ...(!isDriverApp(bundleId()) && { orgId: (!isElsewhere && selectGlobalOrgId(state)) || null }),
      deviceId: selectGlobalDeviceUuid(state),
      sessionUuid: selectGlobalSessionUuid(state),
      appInfo: isElsewhere ? appInfoOfNobody : selectGlobalEventLoggerAppInfo(state),
    };
    const logEvents = records.map(({ eventType, jsonParams, happenedAtMs, uuid = deviceRandom.current.uuid() }) => ({
      eventType,
      jsonParams,
      happenedAtMs,
      uuid,
      ...sender,
    }));
    dispatch(
      globalMutateAt(place, mutations.BrixGlobalCreateLogEvents.name, { logEvents }, deviceRandom.current.uuid()),
    );
  });

/** Before a restart, which doesn't wait for the heartbeat that would save the log. */
export const saveEventLogsCommand = makeCommand('saveEventLogsCommand', async (getState) => {
  if (selectGlobalIsLoaded(getState()))
    await setObject(storageKeyOf('globalEventLogs'), selectGlobalEventLogs(getState()));
});
