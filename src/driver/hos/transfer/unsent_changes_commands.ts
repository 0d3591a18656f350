/** The cloud makes the file of a transfer: so whatever the driver has changed last goes up first. */

import { selectDriverIdsOnPhone, selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { concernsDriver, isSettling } from '#connection/queues/changed_records.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { guardPendingAction, inOrderMade, isRefused } from '#connection/queues/pending_action_types.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import { MAX_MS_BETWEEN_UPLOAD_RETRIES, QueueId } from '#connection/queues/queue_constants.ts';
import { isHeldBack } from '#connection/queues/queue_order_producers.ts';
import type { Dispatch, Dispatchable, GetState } from '#core/store/actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { getDutyStatus } from '#design_system/duty_status/duty_status_entries.ts';
import { deviceRandom } from '#device/system/random.ts';
import { deviceClock } from '#device/time/clock.ts';
import {
  driverHosTransferLogsGiveUpWaiting,
  driverHosTransferLogsWaitForChanges,
} from '#driver/hos/transfer/driver_hos_transfer_logs_actions.ts';
import {
  selectDriverHosTransferLogsIsPending,
  selectDriverHosTransferLogsRequest,
  selectDriverHosTransferLogsState,
} from '#driver/hos/transfer/driver_hos_transfer_logs_selectors.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentHosTransferLogsRequestType } from '#driver/routes/driver_route_params_selectors.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';
import { translate } from '#localization/translate.ts';

/**
 * How long the phone waits while nothing more arrives: an officer stands there. Longer than the queue waits between two
 * attempts, so that a change that was refused is tried at least once more.
 */
const PATIENCE_MS = MAX_MS_BETWEEN_UPLOAD_RETRIES + 10 * MILLISECONDS_IN_SECOND;
const LOOK_EVERY_MS = 3 * MILLISECONDS_IN_SECOND;

/** The file also names the driver's trailers. */
const queueIds = [QueueId.driverHosEld, QueueId.driverTrailers];

/** `makeTransfer` is called when the file can be made. */
export async function sendWhenComplete(
  getState: GetState,
  dispatch: Dispatch,
  driverId: number,
  makeTransfer: () => Dispatchable,
): Promise<void> {
  if (findUnsentChanges(getState(), driverId).length === 0) return void dispatch(makeTransfer());

  const id = deviceRandom.current.uuid();
  dispatch(
    driverHosTransferLogsWaitForChanges({
      id,
      driverId,
      requestType: selectDriverCurrentHosTransferLogsRequestType(getState()),
      request: selectDriverHosTransferLogsRequest(getState()),
    }),
  );
  await untilSent(getState, driverId);
  // The driver may have signed out meanwhile, or asked for another transfer.
  if (selectDriverHosTransferLogsState(getState()).waiting?.id !== id) return;

  const unsent = findUnsentChanges(getState(), driverId);
  if (unsent.length === 0) return void dispatch(makeTransfer());
  dispatch(driverHosTransferLogsGiveUpWaiting());
  const title = { id: 'hos-error-failedToTransferLogs' };
  const refused = unsent.filter((change) => change.refusalCount || isHeldBack(change));
  const changes = refused.map((change) => nameChange(getState(), change)).join('\n');
  const subtitle = changes
    ? { id: 'hos-error-transferLacksRefusedChanges', variables: { changes } }
    : { id: 'hos-error-transferLacksChanges' };
  if (refused.length < unsent.length) {
    const primaryButtonText = { id: 'reusable-interjection-okAllCaps' };
    const alert = { title, subtitle, primaryButtonText, passesLockAs: 'transfer', dismissOnPressMask: true } as const;
    return void dispatch(globalEnqueueBaseBlockingAlert(alert));
  }
  // The refused changes may never arrive, and the officer has a right to the rest.
  const sendAnyway = () => {
    if (!selectDriverHosTransferLogsIsPending(getState())) dispatch(makeTransfer());
  };
  dispatch(
    globalEnqueueBigButtonBlockingAlert({
      passesLockAs: 'transfer',
      dismissOnPressMask: false,
      title,
      subtitle,
      buttons: [
        { label: { id: 'reusable-prompt-transferAnyways' }, color: 'primary', onPress: sendAnyway },
        { label: { id: 'reusable-prompt-cancelTransfer' } },
      ],
    }),
  );
}

/**
 * The unsent changes of the driver's hours, also those made by a former co-driver. Nobody is held up by what somebody
 * else has to send of his own. Changes that are never sent again are left out: the phone shows nothing of them either.
 */
function findUnsentChanges(state: RootState, driverId: number): readonly AnyPendingAction[] {
  const queues = selectGlobalPendingActionsQueues(state);
  const waiting = queueIds.flatMap((queueId) => queues[queueId]?.queue ?? EMPTY_ARRAY);
  const crewIds = selectDriverIdsOnPhone(state);
  // A driver who couples a trailer does it for his whole team.
  const isTrailerOfCrew = ({ queueId, cookieMetadata }: AnyPendingAction) =>
    queueId === QueueId.driverTrailers && crewIds.includes(cookieMetadata.principal.driverId ?? 0);
  return inOrderMade(waiting).filter(
    (change) =>
      (concernsDriver(change, driverId) || isTrailerOfCrew(change) || isAcceptedSwapWith(state, driverId, change)) &&
      !change.isOvertaken &&
      !(isRefused(change) && isSettling(change)),
  );
}

/**
 * Whether the change is a co-driver's yes to a swap with the driver. With it, hours at the wheel change hands in both
 * logs: an officer would read them twice if it were missing.
 */
function isAcceptedSwapWith(state: RootState, driverId: number, change: AnyPendingAction): boolean {
  if (!guardPendingAction('BrixDriverBulkAcceptRejectCarrierEdits', change) || isHeldBack(change)) return false;
  const swaps = selectDriverHosLogsStateByDriverId(state)[driverId]?.pendingTeamDriverSwaps ?? EMPTY_ARRAY;
  return change.mutation.variables.input.pendingCarrierEdits.some(
    ({ accept, teamDriverSwapUuid }) => accept && swaps.some(({ uuid }) => uuid === teamDriverSwapUuid),
  );
}

/** Ends early where only changes are left that the backend has refused for good, or whose author has no session. */
async function untilSent(getState: GetState, driverId: number): Promise<void> {
  const { monotonicMs } = deviceClock.current;
  let count = Infinity;
  let arrivedAtMs = monotonicMs();
  for (;;) {
    const unsent = findUnsentChanges(getState(), driverId);
    if (unsent.every(isHeldBack)) return;
    if (unsent.length < count) arrivedAtMs = monotonicMs();
    if (monotonicMs() - arrivedAtMs >= PATIENCE_MS) return;
    count = unsent.length;
    await timeout(LOOK_EVERY_MS);
  }
}

/** "Sleeper Berth, Jun 3, 1:05 PM" */
function nameChange(state: RootState, { queueId, triggeringSourceAction }: AnyPendingAction): string {
  const { payload, meta } = triggeringSourceAction;
  const { dutyStatus, startMs, logAtMs = startMs } = isRecord(payload) ? payload : {};
  const entry = isFiniteNumber(dutyStatus) ? getDutyStatus(dutyStatus) : undefined;
  const atMs = entry && isFiniteNumber(logAtMs) ? logAtMs : meta.happenedAtMs;
  const subject = queueId === QueueId.driverTrailers ? 'reusable-noun-trailer' : 'reusable-noun-logs';
  const name = translate(selectDriverLanguage(state), entry?.LabelId ?? subject);
  return `${name}, ${formatDateTime(atMs, 'l, LT', selectDriverHosSettingsTimezone(state))}`;
}
