/*
 * Decides which actions stay out of the remote log. isKeptFromLog looks up a filter by the
 * action's type and asks it about the payload; a type without a filter is logged. Payloads have no
 * known shape here, so fieldOf reads them and gives undefined for whatever isn't a record.
 */
import { tellsOfPhone } from '#connection/mutations/mutation_facts_constants.ts';
import type { UnstampedAction } from '#core/store/actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';

const fieldOf = (value: unknown, name: string) => (isRecord(value) ? value[name] : undefined);
const always = () => true;

/** By type: which actions are never logged. Else the log would log its own uploads, and fill up with being offline. */
export const globalLoggerActionFilters: Readonly<Record<string, (action: UnstampedAction) => boolean>> = Object.freeze({
  GLOBAL_MUTATE: ({ payload }) => tellsOfPhone(fieldOf(payload, 'mutation')),
  GLOBAL_MUTATION_SUCCESS: ({ payload }) => tellsOfPhone(fieldOf(payload, 'name')),
  GLOBAL_MUTATION_FAILURE: ({ payload }) => tellsOfPhone(fieldOf(payload, 'name')),
  // The mutation's name lies one level deeper here, at payload.mutation.mutation, so fieldOf is
  // applied twice.
  GLOBAL_ENQUEUE_PENDING_ACTION: ({ payload }) => tellsOfPhone(fieldOf(fieldOf(payload, 'mutation'), 'mutation')),
  GLOBAL_ERROR: ({ payload }) => fieldOf(payload, 'message') === NETWORK_REQUEST_FAILED,
  GLOBAL_REMOTE_LOG_EVENT: always,
  GLOBAL_REMOTE_META_LOG_EVENT_THROTTLED: always,
  GLOBAL_REMOTE_META_LOG_EVENT_TOO_LARGE: always,
});

export function isKeptFromLog(action: UnstampedAction): boolean {
  return ownEntry(globalLoggerActionFilters, action.type)?.(action) ?? false;
}
