import type { MutationRequest } from '#connection/mutations/mutation_types.ts';
import { queueMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action, StateWrappedAction } from '#core/store/actions.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { QueuedMutationName } from '#documents/operations.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';

/** Carries a mapped download, over which the driver's unsent changes are laid. */
export const driverHosOptimisticUpdateAfterClearingStale = makeSimpleActionCreator<DriverHosEldState>(
  'DRIVER_HOS_OPTIMISTIC_UPDATE_AFTER_CLEARING_STALE',
);
/** Everything but the query window and its loading flag is replaced. */
export const driverReplaceHosEldState = makeSimpleActionCreator<DriverHosEldState>('DRIVER_REPLACE_HOS_ELD_STATE');

/** The action that queues a change of the hours, behind all earlier ones. */
export function enqueueHosMutation<Name extends QueuedMutationName>(
  triggeringSourceAction: Action,
  mutation: MutationRequest<Name>,
  uuid = deviceRandom.current.uuid(),
): StateWrappedAction {
  return queueMutation(triggeringSourceAction, mutation, QueueId.driverHosEld, uuid);
}
