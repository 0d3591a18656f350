import type { CookieMetadata } from '#accounts/principals.ts';
import type { MutationVariables } from '#connection/mutations/mutation_types.ts';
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
}

export type AnyPendingAction = PendingAction<string, Variables>;

export interface SucceededPendingAction extends AnyPendingAction {
  /** Synced time. */
  readonly succeededAtMs: number;
}

/** Finds the queued changes of one kind. */
export function guardPendingAction<Name extends MutationName>(
  name: Name,
  value: unknown,
): value is PendingAction<Name> {
  const mutation = (value as Partial<AnyPendingAction> | null | undefined)?.mutation;
  return mutation?.mutation === name;
}
