/*
 * Keeps three tables side by side, cookie, token and place, under the same principal ids. A
 * sign-in fills them, a clearing action empties them for the given ids, and stored values come
 * back through restore, in two ways that differ in who wins. Heartbeats change only the time of
 * the last audit and start the command that picks the sessions to clear, which returns here as a
 * clearing action.
 */
import {
  globalClearCookieForPrincipalIds,
  globalSetCookieAndCsrfForPrincipal,
} from '#accounts/global_cookie_actions.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import { globalClearIrrelevantPrincipalTokensCommand } from '#connection/credentials/global_cookie_commands.ts';
import type { GlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { initialGlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { isBackendPlace } from '#connection/hosts/service_hosts.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { truthyMerge } from '#core/values/truthy_merge.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded, globalLoadedUnsentChanges } from '#frame/persistence/persistence_actions.ts';
import {
  isFiniteNumber,
  isRecord,
  isText,
  readBy,
  restoreFields,
  restoreTable,
} from '#frame/persistence/restored_values.ts';

/**
 * The distance must be greater than this; at exactly 10 minutes nothing is due yet.
 */
export const COOKIE_AUDIT_INTERVAL_MS = 10 * MILLISECONDS_IN_MINUTE;

/** The sessions outlive sign-outs: what a driver has queued is sent with his own, whoever is signed in then. */
export const globalCookieReducer: Reducer<GlobalCookieState> = (state, action) => {
  if (globalHeartbeat.guard(action)) {
    // The initial lastAuditMs of 0 makes the first heartbeat due. If the clock goes back by an
    // hour, the distance is 3,600,000 ms and the audit runs at once; a signed difference would
    // hold it up for over an hour.
    const nowMs = action.payload;
    // A time that lies ahead is from before somebody set the clock back.
    const isDue = Math.abs(nowMs - state.lastAuditMs) > COOKIE_AUDIT_INTERVAL_MS;
    // The time is noted as the command starts, not when it ends, so later heartbeats don't start a
    // second one meanwhile. A run that gives up early is therefore repeated only after the next
    // interval.
    return isDue
      ? withSilentSideEffect({ ...state, lastAuditMs: nowMs }, globalClearIrrelevantPrincipalTokensCommand)
      : state;
  }
  if (globalSetCookieAndCsrfForPrincipal.guard(action)) {
    const { cookie, principal, csrfToken, place } = action.payload;
    const id = getPrincipalIdForPrincipal(principal);
    // An empty token doesn't overwrite the one already kept, whereas cookie and place are replaced
    // each time.
    return {
      ...state,
      cookieForPrincipalId: { ...state.cookieForPrincipalId, [id]: cookie },
      csrfForPrincipalId: csrfToken ? { ...state.csrfForPrincipalId, [id]: csrfToken } : state.csrfForPrincipalId,
      placeForPrincipalId: { ...state.placeForPrincipalId, [id]: place },
    };
  }
  if (globalClearCookieForPrincipalIds.guard(action)) {
    const cleared = action.payload;
    // All three tables lose the ids together, so no token or place stays behind without its
    // cookie. Ids that aren't there do no harm.
    return {
      ...state,
      cookieForPrincipalId: without(state.cookieForPrincipalId, cleared),
      csrfForPrincipalId: without(state.csrfForPrincipalId, cleared),
      placeForPrincipalId: without(state.placeForPrincipalId, cleared),
    };
  }
  // Here the stored tables win over those in the state.
  if (globalLoaded.guard(action)) return restore(state, action.payload.globalCookie);
  if (globalLoadedUnsentChanges.guard(action)) {
    // A driver who has signed in since the start keeps his new session.
    const stored = restore(initialGlobalCookieState, action.payload.globalCookie);
    // The later spread wins, so stored entries only fill gaps, table by table. The time of the
    // last audit stays that of this run.
    return {
      ...state,
      cookieForPrincipalId: { ...stored.cookieForPrincipalId, ...state.cookieForPrincipalId },
      csrfForPrincipalId: { ...stored.csrfForPrincipalId, ...state.csrfForPrincipalId },
      placeForPrincipalId: { ...stored.placeForPrincipalId, ...state.placeForPrincipalId },
    };
  }
  return state;
};

function without<T>(table: Readonly<Record<string, T>>, ids: readonly string[]): Readonly<Record<string, T>> {
  return Object.fromEntries(Object.entries(table).filter(([id]) => !ids.includes(id)));
}

/**
 * Damaged storage must not break the start: entries that fail their check are dropped one by one,
 * and a table that is no record is left out, so the state's own stays.
 */
function restore(state: GlobalCookieState, stored: unknown): GlobalCookieState {
  const texts = readBy((table) => (isRecord(table) ? restoreTable(table, isText) : undefined));
  const restored = restoreFields<Partial<GlobalCookieState>>({}, stored, {
    cookieForPrincipalId: texts,
    csrfForPrincipalId: texts,
    placeForPrincipalId: readBy((table) => (isRecord(table) ? restoreTable(table, isBackendPlace) : undefined)),
    lastAuditMs: isFiniteNumber,
  });
  // Merges whole tables, not their entries: a restored table takes the place of the former one.
  return truthyMerge(state, restored);
}
