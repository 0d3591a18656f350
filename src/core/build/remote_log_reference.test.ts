import { expect, test } from 'vitest';
import {
  logAction_SPECIAL_USECASE_ONLY,
  registerInfraStoreReferenceForLogging,
} from '#core/build/remote_log_reference.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { Store } from '#core/store/store.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { deviceClock } from '#device/time/clock.ts';

const note = makeSimpleActionCreator<string>('TEST_NOTE');

test('actions reach the log in order, one timer turn later; one from before there is a store is dropped', async () => {
  const clock = makeFakeClock(1_600_000_000_000);
  const restoreClock = deviceClock.replace(clock);
  const dispatched: Dispatchable[] = [];
  logAction_SPECIAL_USECASE_ONLY(note('too early'));
  registerInfraStoreReferenceForLogging({ dispatch: (action) => dispatched.push(action) } as Pick<
    Store,
    'dispatch'
  > as Store);
  const logged: Action[] = [note('first'), note('second')];
  for (const action of logged) logAction_SPECIAL_USECASE_ONLY(action);
  expect(dispatched).toEqual([]);
  await clock.advance(0);
  expect(dispatched).toEqual(
    logged.map((action) => ({
      type: 'GLOBAL_REMOTE_LOG_EVENT',
      payload: { action, happenedAtMs: 1_600_000_000_000 },
    })),
  );
  restoreClock();
});
