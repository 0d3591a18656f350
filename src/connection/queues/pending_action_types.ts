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
  /** The action by which the change was made. It is laid over each download until the backend's answer contains it. */
  readonly triggeringSourceAction: Action;
  readonly mutation: {
    readonly uuid: string;
    readonly mutation: Name;
    readonly variables: Taken;
    readonly resubscribeToQueries?: readonly string[];
  };
  readonly cookieMetadata: CookieMetadata;
  /**
   * The document that the change was made for, by the hash of its text. Without a hash the registry's document is sent.
   */
  readonly mutationDocumentHash?: number;
  /** Grows with each change of the queue, whose list doesn't stay in the order in which they were made. */
  readonly order?: number;
  /** How often the backend itself has refused the change. */
  readonly refusalCount?: number;
  /**
   * The change waits until its author signs in again. A start of the app forgets this, and tries the change once more.
   */
  readonly lacksSession?: true;
  /**
   * The change was refused, and a later one of the same record has arrived. It is never sent again, and stays until its
   * author knows.
   */
  readonly isOvertaken?: true;
}

export type AnyPendingAction = PendingAction<string, Variables>;

export interface SucceededPendingAction extends AnyPendingAction {
  /** The uptime (`monotonicMs`) at which the backend's answer came. */
  readonly arrivedAtUptimeMs: number;
}

/** Whether the backend itself has refused the change again and again. It is still tried, but its author has to know. */
export function isRefused({ refusalCount = 0 }: AnyPendingAction): boolean {
  return refusalCount >= REFUSALS_UNTIL_OTHERS_PASS;
}

/**
 * Whether the phone has made the change by itself. Nobody is told what becomes of it: a driver would look in vain for
 * something that he has entered.
 */
export function isMadeByPhone({ mutation }: AnyPendingAction): boolean {
  return findMutationFacts(mutation.mutation)?.kind === 'report';
}

/**
 * Whether the change names its author, as the readings of a plant do. The backend takes it from any of his colleagues.
 */
export function namesItsAuthor({ createdBy }: Variables): boolean {
  return typeof createdBy === 'number';
}

/**
 * The changes in the order in which they were made, which replays have to follow. In a queue, a change that can't be
 * sent steps behind the others.
 */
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
