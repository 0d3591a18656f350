/*
 * Plays through one manager's session with the fleet app while an update turns up, on a fake phone
 * whose time the test moves on itself. The update is first fetched while she writes a message;
 * then the app goes to the background and returns several times, and the phone's count of restarts
 * tells whether the update was run.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { mockCodepushRemotePackage } from '#platform/script_updates/codepush_state.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

/**
 * One minute longer than the 10 minutes of `CODEPUSH_FETCH_UPDATE_INTERVAL_MS`, so that a wait of
 * this length reaches past the interval.
 */
const BETWEEN_CHECKS_MS = 11 * MILLISECONDS_IN_MINUTE;

/**
 * Installing marks the package as waiting, which the test looks out for, and withdraws the offer
 * so that a later check does not find it again.
 */
function offerUpdate({ phone }: FleetApp): void {
  const install = async () => {
    phone.isPackageWaiting = true;
    phone.offeredPackage = undefined;
  };
  phone.offeredPackage = {
    ...mockCodepushRemotePackage,
    download: async () => ({ ...mockCodepushRemotePackage, install }),
  };
}

test('an update that is found while a manager works takes no page from her, and runs once she has left the app alone', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(globalNavigate(KorvaneFleetPaths.messagesCompose));
  // The page at the start is put in by hand, and the watcher adds those seen at store changes. A
  // set keeps each page once, so a single entry at the end means she was never moved.
  const pages = new Set([app.page]);
  app.store.watch(() => pages.add(app.page));
  offerUpdate(app);
  app.keepsQuery = () => false;
  await app.until(() => app.phone.isPackageWaiting, BETWEEN_CHECKS_MS);
  await app.pass(BETWEEN_CHECKS_MS);
  expect([...pages]).toEqual([KorvaneFleetPaths.messagesCompose]);

  // Gives the total of restarts so far, not those of this one absence.
  const restartsAfter = async (minutes: number) => {
    app.dispatch(globalUpdateAppState('background'));
    await app.pass(minutes * MILLISECONDS_IN_MINUTE);
    app.dispatch(globalUpdateAppState('active'));
    return app.phone.restarts;
  };
  const halfWritten = await restartsAfter(41);
  app.dispatch(globalPopNavigation());
  const looksElsewhere = await restartsAfter(25);
  const comment = (text: string) =>
    app.dispatch(globalChangeField({ field: 'eventReviewAddComment.others', value: { '212-1577865600000': text } }));
  comment('Who was');
  const commentBegun = await restartsAfter(41);
  comment('');
  // Array elements are evaluated in order, so the last absence begins only after the comment was
  // emptied; the earlier three are plain numbers by then.
  expect([halfWritten, looksElsewhere, commentBegun, await restartsAfter(41)]).toEqual([0, 0, 0, 1]);
});
