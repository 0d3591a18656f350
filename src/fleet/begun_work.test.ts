/*
 * Runs one scenario twice: an install is begun and named, the app is killed, and it starts again
 * in one of the two ways listed in `restarts`. After sign-in the install must still be in progress
 * under its name. Each entry pairs the words for the test's title with a function that spoils the
 * disk and starts the app, so a further case needs only another entry.
 */
import '../../test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetInstallerExperienceSetDeviceName } from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerInProgressInstalls } from '#fleet/installer/installer_selectors.ts';
import { PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY } from '#frame/persistence/persisted_keys_constants.ts';
import type { FleetApp } from '../../test/apps/fleet_app.ts';
import { activateNewGateway, perform, startInstaller } from '../../test/fleet/fleet_installs.ts';

/** What may become of a disk while the app is closed. */
const restarts: readonly [string, (app: FleetApp) => Promise<void>][] = [
  [
    'an update that clears the storage',
    async (app) => {
      app.phone.storage.disk.set(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY, 'older');
      await app.start();
    },
  ],
  [
    'a start from a disk that can’t be read',
    async (app) => {
      app.phone.storage.findFault = () => new Error('broken');
      await app.start();
      // The fault covers this one start. The ordinary restart at the end of the test reads the
      // disk again.
      app.phone.storage.findFault = () => undefined;
    },
  ],
];

async function restartBy(app: FleetApp, start: (app: FleetApp) => Promise<void>): Promise<void> {
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await app.kill();
  await start(app);
  await app.pass(5 * MILLISECONDS_IN_SECOND);
}

test.each(restarts)('a begun install outlives %s', async (_, start) => {
  const app = await startInstaller();
  await activateNewGateway(app);
  await perform(app, fleetInstallerExperienceSetDeviceName('Mine'));
  await restartBy(app, start);
  await app.signIn('igor');
  const names = () => app.select(selectFleetInstallerInProgressInstalls).map(({ install }) => install.name);
  expect(names()).toEqual(['Mine']);
  // A second restart shows that the install is still kept, and wasn't merely held in memory after
  // the first.
  await app.restart();
  await app.untilPage();
  expect(names()).toEqual(['Mine']);
});
