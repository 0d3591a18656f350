import type { CookieMetadata } from '#accounts/principals.ts';
import { findMutationFacts } from '#connection/mutations/mutation_facts_constants.ts';
import type { MutationVariables } from '#connection/mutations/mutation_types.ts';
import { REFUSALS_UNTIL_OTHERS_PASS } from '#connection/queues/queue_constants.ts';
import type { Variables } from '#connection/wire_types.ts';
import type { Action } from '#core/store/actions.ts';
import type { MutationName } from '#documents/operations.ts';

/** A change that waits to be sent. It goes through the disk as JSON, so everything in it is plain data. */
export interface PendingAction<Name extends string = string, Taken = MutationVariables<Name>> {
  /** The mutation's uuid as well: outcomes are matched by it, and the backend knows a repeat by it. */
  readonly uuid: string;
  readonly queueId: string;
  /** What the driver did: laid over each download until the backend's answer contains it. */
  readonly triggeringSourceAction: Action;
  readonly mutation: {
    readonly uuid: string;
    readonly mutation: Name;
    readonly variables: Taken;
    readonly resubscribeToQueries?: readonly string[];
  };
  readonly cookieMetadata: CookieMetadata;
  /** The document that it was made for, by the hash of its text; without one the registry's is sent. */
  readonly mutationDocumentHash?: number;
  /** Grows with each change of the queue, which doesn't stay in the order in which they were made. */
  readonly order?: number;
  /** How often the backend itself has refused it. */
  readonly refusalCount?: number;
  /** It waits until whoever made it signs in again. A start of the app forgets this, and tries it once more. */
  readonly lacksSession?: true;
  /** It was refused, and a later change of the same has arrived: it is never sent again, and stays until its author knows. */
  readonly isOvertaken?: true;
}

export type AnyPendingAction = PendingAction<string, Variables>;

export interface SucceededPendingAction extends AnyPendingAction {
  /** The uptime (`monotonicMs`) at which its answer came. */
  readonly arrivedAtUptimeMs: number;
}

/** The backend itself has refused it again and again. It is still tried, but whoever made it has to know. */
export function isRefused({ refusalCount = 0 }: AnyPendingAction): boolean {
  return refusalCount >= REFUSALS_UNTIL_OTHERS_PASS;
}

/** Nobody is told what becomes of it: he would look in vain for what he has entered. */
export function isMadeByPhone({ mutation }: AnyPendingAction): boolean {
  return findMutationFacts(mutation.mutation)?.kind === 'report';
}

/** As the readings of a plant do, which the backend takes from any of the author's colleagues. */
export function namesItsAuthor({ createdBy }: Variables): boolean {
  return typeof createdBy === 'number';
}

/** As they were made, which replays have to follow: in a queue, one that can't go steps behind the others. */
export function inOrderMade<Change extends AnyPendingAction>(changes: readonly Change[]): readonly Change[] {
  return changes.toSorted((a, b) => (a.order ?? 0) - (b.order ?? 0));
}

/** Finds the queued changes of one kind. */
export function guardPendingAction<Name extends MutationName>(
  name: Name,
  value: unknown,
): value is PendingAction<Name> {
  const mutation = (value as Partial<AnyPendingAction> | null | undefined)?.mutation;
  return mutation?.mutation === name;
}
