/*
 * Runs the fleet app on the demo data and checks what becomes of a manager's choices when a tag
 * they rest on goes away: a filter of drivers, a drafted message and a limit on notifications. The
 * tests sign in and pick the tag first, as it has to exist by then. The demo data is then changed
 * behind the app's back and time passes, before the test goes on as the manager would and looks at
 * the outcome.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { UserRoles } from '#accounts/user_role_constants.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  selectFleetDriversListDrivers,
  selectFleetDriversListTagIds,
} from '#fleet/drivers/list/drivers_list_selectors.ts';
import {
  fleetMessagesCreateBatchMessage,
  fleetMessagesSelectDriverIds,
  fleetMessagesSelectTagIds,
  fleetMessagesUpdateBatchDraftMessageText,
  fleetNavigateToComposeMessage,
} from '#fleet/messages/fleet_messages_actions.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import {
  fleetTagsEnterSettingsMessagesTagSelect,
  fleetUserPreferencesApplyMessagesTagSelector,
  fleetUserPreferencesSetNewValue,
} from '#fleet/settings/user_preferences_actions.ts';
import { selectFleetMessagePushNotifications } from '#fleet/settings/user_preferences_selectors.ts';
import { fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags, tags } from '#local/cloud/demo/tags.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import { messagesOf } from '#local/cloud/dispatch/driver_messages.ts';
import { fleetAppLevers } from '#local/levers/fleet_app_levers.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToDriverList } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import { PATIENCE_MS } from '#test/apps/screenless_app.ts';

async function startBeforeDeletion(): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn('ines');
  return app;
}

/**
 * Removes the tag from the demo data itself, not through an action of the app, so the app has to
 * learn of it while the 30,000 ms pass. Call it after the tag has been picked.
 */
async function deleteTag(app: FleetApp): Promise<void> {
  tags.remove(demoTags.trainees);
  await app.pass(30 * MILLISECONDS_IN_SECOND);
}

test('the list of drivers is no longer narrowed by a tag that was deleted', async () => {
  const app = await startBeforeDeletion();
  app.dispatch(navigateToDriverList());
  // Two tags, so that the test also shows that the one that still exists stays in the filter.
  const tagIds = [demoTags.trainees, demoTags.toronto];
  app.dispatch(fleetTagSelectTagIds({ featureSet: FleetTagSetFeature.DriversListFilters, tagIds }));
  // The filter has to be in use before the deletion, so the test waits for the list first.
  await app.until(selectFleetDriversListDrivers);
  await deleteTag(app);
  expect(app.select(selectFleetDriversListTagIds)).toEqual([demoTags.toronto]);
});

const openRecipients = () =>
  fleetNavigateToComposeMessage({ recipientIds: [], source: ComposeFlowSource.MessagesInbox });

/**
 * Only tries to send: it doesn't check that the message went out, which lets the offline case use
 * it for an attempt that fails.
 */
async function send(app: FleetApp): Promise<void> {
  app.dispatch(globalNavigate(KorvaneFleetPaths.messagesCompose));
  app.dispatch(fleetMessagesCreateBatchMessage());
  await app.pass(PATIENCE_MS);
}

// Each case is a title and what happens between writing the draft and the last attempt to send it.
test.each<[string, (app: FleetApp) => Promise<void>]>([
  ['when one of its tags was deleted', deleteTag],
  [
    'when one of them is no longer the manager’s',
    async (app) => {
      // Both ends change here: Tom keeps only the Toronto tag, and the manager's role is now
      // limited to Great Lakes.
      drivers.change(demoDrivers.tom, { tagIds: [demoTags.toronto] });
      const tagIds = [demoTags.greatLakes];
      const membership = { organizationId: haulage, roleId: UserRoles.admin.id, tagIds };
      fleetAppLevers.setUserRole({ userId: demoUsers.ines, ...membership });
      await app.pass(30 * MILLISECONDS_IN_SECOND);
    },
  ],
  [
    'when it has failed, and its tag was deleted before the manager tries again',
    async (app) => {
      // The first attempt is made offline and the tag goes only after it, so the `send` at the end
      // of the test is the second attempt with the same draft.
      app.goOffline();
      await send(app);
      app.goOnline();
      await deleteTag(app);
    },
  ],
])('a message goes to the others %s', async (_, meanwhile) => {
  const app = await startBeforeDeletion();
  app.dispatch(openRecipients());
  app.dispatch(fleetMessagesSelectTagIds([String(demoTags.trainees)]));
  // Maria and Tom are picked by themselves besides the tag, so the draft still has recipients
  // without it.
  app.dispatch(fleetMessagesSelectDriverIds([demoDrivers.maria, demoDrivers.tom]));
  app.dispatch(fleetMessagesUpdateBatchDraftMessageText('Class at nine'));
  await meanwhile(app);
  await send(app);
  expect(messagesOf(demoDrivers.maria).at(-1)?.messageBody).toBe('Class at nine');
});

test('notifications that were limited to a deleted tag are on for all once the tags are applied', async () => {
  const app = await startBeforeDeletion();
  const messagePushNotifications = { enabled: true, tagIds: [demoTags.trainees] };
  app.dispatch(fleetUserPreferencesSetNewValue({ messagePushNotifications }));
  await deleteTag(app);
  app.dispatch(fleetTagsEnterSettingsMessagesTagSelect());
  await app.pass(MILLISECONDS_IN_SECOND);
  app.dispatch(fleetUserPreferencesApplyMessagesTagSelector());
  await app.untilSent();
  // `toEqual` passes over undefined properties, so `tagIds` may be absent or undefined, but an
  // empty list would fail.
  expect(app.select(selectFleetMessagePushNotifications)).toEqual({ enabled: true });
});
