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
  /** Only a change from a queue has it, and a message. */
  readonly queueingUploaderMutationMetadata?: QueuedMutationMetadata | undefined;
  /** Live queries to subscribe afresh after the success. */
  readonly resubscribeToQueries?: readonly string[] | undefined;
  readonly principal?: Principal | undefined;
  /** Where it is told, whatever part of the backend the phone speaks to by then. */
  readonly place?: BackendPlace | undefined;
  /** Sent in place of the registry's document. */
  readonly documentStringOverride?: string | undefined;
}

/** For a change that was queued, perhaps by an older version that knew other names. Features use the next one. */
export const globalMutateFromQueue = makeSimpleActionCreator<MutatePayload>('GLOBAL_MUTATE');

/**
 * Sends a mutation at once; exactly one success or failure with its uuid follows. Features name the first three. What
 * must not get lost goes through a queue instead, see `withQueueingMutation`.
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

/** The same for a message, which its writer may send again after a lost answer: under the same uuid the backend does it only once. */
export function globalMutateAgainAs<Name extends MutationName>(
  uuid: string,
  mutation: Name,
  variables: MutationVariables<Name>,
): Action<MutatePayload> {
  const isDrivers = mutation === mutations.BrixDriverCreateDriverMessage.name;
  const queueId = isDrivers ? QueueId.driverMessages : QueueId.fleetMessages;
  return globalMutate(mutation, variables, uuid, { queueId, mutationUuid: uuid });
}

/** The same for what the phone says of itself, and only there where it happened. */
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
  /** Left out where it says nothing about the change: no network, no answer in time, a backend in trouble. */
  readonly reason?: MutationFailureReason | undefined;
}

/** The backend's own answer about this change; or its author has no session, so that it never left. */
export type MutationFailureReason = 'refused' | 'no session';

interface HappenedAt {
  readonly happenedAtMs: number;
  readonly happenedAtDeviceMs: number;
  /** `monotonicMs`: what was asked for later knows of it. */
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

/** For a screen that waits for its own mutation: the outcome of one that a driver had sent who has signed out since. */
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
