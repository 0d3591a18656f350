import type { Principal } from '#accounts/principals.ts';
import type { BackendPlace } from '#connection/hosts/service_hosts.ts';
import type { MutationVariables } from '#connection/mutations/mutation_types.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { QueuedMutationMetadata, Variables } from '#connection/wire_types.ts';
import type { Action } from '#core/store/actions.ts';
import { makeActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import { deviceNow, now } from '#core/time/synced_clock.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { GraphqlOperation, MutationName, QueryName, ResultOf } from '#documents/operations.ts';
import { mutations } from '#documents/operations.ts';

export interface MutatePayload {
  readonly mutation: string;
  readonly variables: Variables;
  readonly uuid: string;
  /** Only for changes from a queue, and for messages. */
  readonly queueingUploaderMutationMetadata?: QueuedMutationMetadata | undefined;
  /** Live queries to subscribe afresh after the success. */
  readonly resubscribeToQueries?: readonly string[] | undefined;
  readonly principal?: Principal | undefined;
  /** The part of the backend that is told, whichever the phone speaks to by then. */
  readonly place?: BackendPlace | undefined;
  /** Sent in place of the registry's document. */
  readonly documentStringOverride?: string | undefined;
}

/** For a change that was queued, perhaps by an older version that knew other names. Features use `globalMutate`. */
export const globalMutateFromQueue = makeSimpleActionCreator<MutatePayload>('GLOBAL_MUTATE');

/**
 * Sends a mutation at once; exactly one success or failure with its uuid follows. Features give the first three
 * arguments. A change that must not get lost goes through a queue instead, see `withQueueingMutation`.
 */
export const globalMutate = Object.assign(
  <Name extends MutationName>(
    mutation: Name,
    variables: MutationVariables<Name>,
    uuid: string,
    queueingUploaderMutationMetadata?: QueuedMutationMetadata,
    resubscribeToQueries?: readonly QueryName[],
    principal?: Principal,
    documentStringOverride?: string,
  ): Action<MutatePayload> =>
    globalMutateFromQueue({
      mutation,
      variables,
      uuid,
      queueingUploaderMutationMetadata,
      resubscribeToQueries,
      principal,
      documentStringOverride,
    }),
  { acType: globalMutateFromQueue.acType, guard: globalMutateFromQueue.guard },
);

/**
 * Sends a message at once. Its writer may send it again after a lost answer: under the same uuid the backend takes it
 * only once.
 */
export function globalMutateAgainAs<Name extends MutationName>(
  uuid: string,
  mutation: Name,
  variables: MutationVariables<Name>,
): Action<MutatePayload> {
  const isDrivers = mutation === mutations.BrixDriverCreateDriverMessage.name;
  const queueId = isDrivers ? QueueId.driverMessages : QueueId.fleetMessages;
  return globalMutate(mutation, variables, uuid, { queueId, mutationUuid: uuid });
}

/** Sends a report of the phone about itself to the part of the backend to which the phone spoke when it happened. */
export function globalMutateAt<Name extends MutationName>(
  place: BackendPlace | undefined,
  mutation: Name,
  variables: MutationVariables<Name>,
  uuid: string,
): Action<MutatePayload> {
  return globalMutateFromQueue({ mutation, variables, uuid, place });
}

interface Outcome<Name = string> {
  readonly name: Name;
  readonly uuid: string;
  readonly isOfFormerDriver?: true;
}

export interface MutationSuccess<Name = string, Result = ResultOf<Name>> extends Outcome<Name> {
  readonly result: Result;
  readonly resubscribeToQueries?: readonly string[] | undefined;
}

/** `result` is the error's message. */
export interface MutationFailure<Name = string> extends Outcome<Name> {
  readonly result: string;
  /** Left out where the failure says nothing about the change: no network, no answer in time, a backend in trouble. */
  readonly reason?: MutationFailureReason | undefined;
}

/**
 * Either the backend itself has refused this change, or the change's author has no session in which it could be sent.
 */
export type MutationFailureReason = 'refused' | 'no session';

interface HappenedAt {
  readonly happenedAtMs: number;
  readonly happenedAtDeviceMs: number;
  /** The uptime (`monotonicMs`): data that was asked for later contains the change. */
  readonly happenedAtUptimeMs: number;
}

const SUCCESS = 'GLOBAL_MUTATION_SUCCESS';
const FAILURE = 'GLOBAL_MUTATION_FAILURE';

export const globalMutationSuccess = makeActionCreator({
  type: SUCCESS,
  actionCreator: (success: MutationSuccess<string, unknown>) => ({
    type: SUCCESS,
    payload: { ...success, ...happenedNow() },
  }),
});

export const globalMutationFailure = makeActionCreator({
  type: FAILURE,
  actionCreator: (failure: MutationFailure) => ({ type: FAILURE, payload: { ...failure, ...happenedNow() } }),
});

function happenedNow(): HappenedAt {
  return {
    happenedAtMs: now(),
    happenedAtDeviceMs: deviceNow(),
    happenedAtUptimeMs: deviceClock.current.monotonicMs(),
  };
}

/** Takes any outcome of the operation, also of a change that another screen has sent. */
export function guardMutationSuccess<Name extends MutationName>(
  operation: GraphqlOperation<Name>,
  action: Action,
): action is Action<MutationSuccess<Name> & HappenedAt> {
  return globalMutationSuccess.guard(action) && action.payload.name === operation.name;
}

export function guardMutationFailure<Name extends MutationName>(
  operation: GraphqlOperation<Name>,
  action: Action,
): action is Action<MutationFailure<Name> & HappenedAt> {
  return globalMutationFailure.guard(action) && action.payload.name === operation.name;
}

/**
 * Whether the driver who sent the mutation has signed out since. A screen that waits for a mutation of its own doesn't
 * take such an outcome for it.
 */
export function isOutcomeOfFormerDriver(action: Action): boolean {
  return (
    (globalMutationSuccess.guard(action) || globalMutationFailure.guard(action)) &&
    action.payload.isOfFormerDriver === true
  );
}

// The last three change no slice: analytics records them.

export const globalMutationTriedForUnknownPrincipal = makeSimpleActionCreator<{
  readonly principal: Principal;
  readonly mutation: string;
}>('GLOBAL_MUTATION_TRIED_FOR_UNKNOWN_PRINCIPAL');

export const globalSucceededMutationForDeauthenticatedPrincipal = makeSimpleActionCreator<{
  readonly mutation: string;
}>('GLOBAL_SUCCEEDED_MUTATION_FOR_DEAUTHENTICATED_PRINCIPAL');

export const globalSucceededMutationForDeauthenticatedPrincipalUsingAuthedActions = makeSimpleActionCreator<{
  readonly mutation: string;
}>('GLOBAL_SUCCEEDED_MUTATION_FOR_DEAUTHENTICATED_PRINCIPAL_USING_AUTHED_ACTIONS');
