import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectGlobalDeviceUuid } from '#frame/phone/device_info_selectors.ts';

export const selectGlobalMobileAppCommandsState = createSelector(
  'selectGlobalMobileAppCommandsState',
  selectState,
  (state) => state.globalMobileAppCommands,
);

/** Null while no change has been dropped: only few phones ever get such a command. */
export const selectGlobalPersistableDroppedChanges = createSelector(
  'selectGlobalPersistableDroppedChanges',
  selectGlobalMobileAppCommandsState,
  ({ droppedChanges }) => (Object.keys(droppedChanges).length > 0 ? droppedChanges : null),
);

/** The commands that are still open. */
export const selectGlobalMobileAppCommands = createSelector(
  'selectGlobalMobileAppCommands',
  selectGlobalMobileAppCommandsState,
  ({ commands }) => commands.filter(({ completedAt }) => completedAt == null),
);

export const selectGlobalNewestCommandIssuedAtMs = createSelector(
  'selectGlobalNewestCommandIssuedAtMs',
  selectGlobalMobileAppCommands,
  (commands) => {
    const newest = commands.at(-1);
    return newest ? Date.parse(newest.issuedAt) : 0;
  },
);

/** Whether the completion of a command waits to be sent. */
export const selectGlobalCurrentlyExecutingMobileAppCommands = createSelector(
  'selectGlobalCurrentlyExecutingMobileAppCommands',
  selectGlobalPendingActionsQueues,
  (queues) => Boolean(queues[QueueId.globalMobileAppCommands]?.queue.length),
);

/** The phone's id: it only names the phone. The right to its commands comes with the driver's session. */
export const selectGlobalMobileAppCommandAuthToken = createSelector(
  'selectGlobalMobileAppCommandAuthToken',
  selectGlobalDeviceUuid,
  (deviceUuid) => deviceUuid,
);
