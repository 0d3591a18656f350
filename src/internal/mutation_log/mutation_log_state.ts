export interface MutationLogEntry {
  readonly status: 'success' | 'failure';
  /** The backend's answer, or the error. */
  readonly result: unknown;
  readonly name: string;
}

/** The latest outcomes of mutations, oldest first, for the devtools. */
export type InternalMutationLogState = readonly MutationLogEntry[];

export const initialInternalMutationLogState: InternalMutationLogState = [];
