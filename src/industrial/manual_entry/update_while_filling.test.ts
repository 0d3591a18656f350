/*
 * Tests when an update of the scripts may restart the app: not while a form is being filled in,
 * but well on the list to which a submission leads. Both tests count the phone's restarts and
 * check the page.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { mockCodepushRemotePackage } from '#platform/script_updates/codepush_state.ts';
import { startManualEntryApp } from '#test/apps/manual_entry_app.ts';

test('an operator who has begun without a network keeps his form when the network comes back with an update', async () => {
  const app = await startManualEntryApp();
  await app.signIn('ines');
  app.goOffline();
  await app.restart();
  await app.openForm('Heating boiler');
  app.type('Pressure', 121);
  // Offered before the network returns, so the app can find the update as soon as it is online
  // again.
  app.phone.offeredPackage = mockCodepushRemotePackage;
  app.goOnline();
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  const installed = app.actions.some(({ type }) => type === 'GLOBAL_CODEPUSH_SUCCEEDED_UPDATE');
  // The update has been installed, yet the phone has not restarted and the form is still open.
  expect([app.page, app.phone.restarts, installed]).toEqual([KorvaneManualEntryPaths.createSubmission, 0, true]);
  expect(app.store.getState().connection.codepushCheckStatus).toBe('done');
});

test('a tablet that lies where its last reading was submitted restarts into its update', async () => {
  const app = await startManualEntryApp();
  await app.signIn('ines');
  await app.openForm('Heating boiler');
  app.type('Pressure', 121);
  app.submit();
  await app.untilSent();
  // The package already waits here, so the restart is all that is left to do.
  app.phone.isPackageWaiting = true;
  app.dispatch(globalUpdateAppState('background'));
  await app.pass(41 * MILLISECONDS_IN_MINUTE);
  expect([app.page, app.phone.restarts]).toEqual([KorvaneManualEntryPaths.assetSubmissionsList, 1]);
});
