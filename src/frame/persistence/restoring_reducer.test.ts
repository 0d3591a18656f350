import { expect, test, vi } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { withoutFatalRestores } from '#frame/persistence/restoring_reducer.ts';

test.each([
  ['its stored value gets the rest without it', 'mutationDocuments', { connection: 3 }],
  ['the value of another gets nothing', 'connection', {}],
])('a slice that throws on %s', (_, damagedKey, rest) => {
  const captureException = vi.spyOn(crashReports.current, 'captureException').mockImplementation(() => {});
  let seen: unknown;
  const reducers = {
    pendingActions: (state: string, action: Action) => {
      seen = action.payload;
      if (globalLoaded.guard(action) && action.payload[damagedKey]) throw new Error('damaged');
      return `${state} restored`;
    },
  };
  const { pendingActions } = withoutFatalRestores(reducers, {
    pendingActions: ['mutationDocuments', 'pendingActions'],
  });
  const loaded = globalLoaded({ pendingActions: 1, mutationDocuments: 2, connection: 3 });
  expect(pendingActions('initial', loaded)).toBe('initial restored');
  expect(seen).toEqual(rest);
  expect(captureException).toHaveBeenCalled();
});
