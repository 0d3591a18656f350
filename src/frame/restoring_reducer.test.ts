/*
 * Checks the second attempt that withoutFatalRestores gives a slice whose reducer throws on loaded
 * state, with a reducer that records each payload it receives.
 */
import { expect, test, vi } from 'vitest';
import type { Action } from '#core/actions.ts';
import { crashReports } from '#device/crash_reports.ts';
import { globalLoaded } from '#frame/persistence_actions.ts';
import { withoutFatalRestores } from '#frame/restoring_reducer.ts';

test('a slice that throws on its stored value gets the rest without it', () => {
  // The stub keeps the expected error out of real reporting and counts the reports.
  const captureException = vi.spyOn(crashReports.current, 'captureException').mockImplementation(() => {});
  const seen: unknown[] = [];
  const { pendingActions } = withoutFatalRestores({
    pendingActions: (state: string, action: Action) => {
      seen.push(action.payload);
      // Throws only while the stored value is present, so the second call succeeds.
      if (globalLoaded.guard(action) && action.payload.mutationDocuments) throw new Error('damaged');
      return `${state} restored`;
    },
  });
  const loaded = globalLoaded({ pendingActions: 1, mutationDocuments: 2, connection: 3 });
  expect(pendingActions('initial', loaded)).toBe('initial restored');
  // Both pendingActions and mutationDocuments are gone from the second payload, since both keys
  // belong to this slice; connection belongs to another and stays.
  expect(seen).toEqual([loaded.payload, { connection: 3 }]);
  expect(captureException).toHaveBeenCalledOnce();
});
