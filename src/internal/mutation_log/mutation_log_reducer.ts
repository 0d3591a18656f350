/*
 * Records how mutations ended, for the devtools. Successes and failures both pass through
 * withEntry, which masks the result and bounds the log, and other actions return the same state.
 */
import { MutationResultStatus } from '#connection/mutations/mutate_commands.ts';
import { globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { isLogUpload } from '#connection/mutations/mutation_facts_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import type { InternalMutationLogState, MutationLogEntry } from '#internal/mutation_log/mutation_log_state.ts';

const KEPT_ENTRIES = 20;

/**
 * Only successful log uploads are skipped: a failed one is recorded like other failures.
 */
export const internalMutationLogReducer: Reducer<InternalMutationLogState> = (state, action) => {
  if (globalMutationSuccess.guard(action)) {
    // Uploads of the remote log would push everything else out.
    return isLogUpload(action.payload.name) ? state : withEntry(state, MutationResultStatus.success, action.payload);
  }
  return globalMutationFailure.guard(action) ? withEntry(state, MutationResultStatus.failure, action.payload) : state;
};

/**
 * Appends to a new array and keeps its last 20 entries, so a 21st pushes out the oldest. A shorter
 * log is kept whole.
 */
function withEntry(
  log: InternalMutationLogState,
  status: MutationLogEntry['status'],
  { name, result }: Omit<MutationLogEntry, 'status'>,
): InternalMutationLogState {
  // Some answers are sessions or signed addresses, and this log outlives a sign-out.
  return [...log, { status, result: withoutSecrets(result), name }].slice(-KEPT_ENTRIES);
}
