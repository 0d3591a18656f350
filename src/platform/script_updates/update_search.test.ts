import '../../../test/apps/as_fleet_app.ts';
import { expect, test, vi } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { mockCodepushRemotePackage } from '#platform/script_updates/codepush_state.ts';
import { startFleetApp } from '../../../test/apps/fleet_app.ts';

test('an update that is found while she works takes no page from her, and runs from the next start on', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(globalNavigate(KorvaneFleetPaths.messagesCompose));
  const pages = new Set([app.page]);
  app.store.watch(() => pages.add(app.page));
  const install = vi.fn(async () => undefined);
  app.phone.offeredPackage = {
    ...mockCodepushRemotePackage,
    download: async () => ({ ...mockCodepushRemotePackage, install }),
  };
  await app.until(() => install.mock.calls.length > 0, 11 * MILLISECONDS_IN_MINUTE);
  await app.pass(11 * MILLISECONDS_IN_MINUTE);
  expect([[...pages], app.phone.restarts, install.mock.calls]).toEqual([
    [KorvaneFleetPaths.messagesCompose],
    0,
    [['onNextRestart']],
  ]);
});
