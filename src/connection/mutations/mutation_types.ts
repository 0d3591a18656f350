import type { Variables } from '#connection/wire_types.ts';
import type { MutationName, QueryName, VariablesOf } from '#documents/operations.ts';

/** What a mutation takes; any record where its name is only a text. */
export type MutationVariables<Name> = VariablesOf<Name> & Variables;

/** A mutation that somebody asks for. */
export interface MutationRequest<Name extends MutationName> {
  readonly mutation: Name;
  readonly variables: MutationVariables<Name>;
  /** Live queries to subscribe afresh after the success. */
  readonly resubscribeToQueries?: readonly QueryName[];
}
