import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { queries } from '#documents/operations.ts';
import {
  fleetLanguageSwitcherApplyLanguageChange,
  fleetLanguageSwitcherSetSearchQuery,
} from '#fleet/language/language_switcher_actions.ts';
import {
  selectFleetLanguageCurrentlySelectedOverride,
  selectFleetLanguageSwitcherOptions,
} from '#fleet/language/language_switcher_selectors.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import {
  fleetTagsEnterSettingsMessagesTagSelect,
  fleetUserPreferencesApplyMessagesTagSelector,
  fleetUserPreferencesSetNewValue,
} from '#fleet/settings/user_preferences_actions.ts';
import { UserPreferencesKeyMappings } from '#fleet/settings/user_preferences_constants.ts';
import {
  selectFleetMessagePushNotifications,
  selectFleetUserPreferences,
} from '#fleet/settings/user_preferences_selectors.ts';
import { fleetTagClearSelectedTagIds, fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { globalUpdate, globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { fleetAppSetups } from '#local/cloud/demo/fleet_app_features.ts';
import { couriers, foods, haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { preferenceIdOf, userPreferences } from '#local/cloud/demo/user_preferences.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

const { joliet, chicago, milwaukee } = demoTags;
const { backendKey } = UserPreferencesKeyMappings.messagePushNotifications;
const idOf = (organizationId: number) => preferenceIdOf(demoUsers.ines, organizationId, backendKey);
const storedFor = (organizationId: number) => userPreferences.find(idOf(organizationId))?.value;

test('the question about notifications waits for the sign-in, and consent counts for all organizations of the user', async () => {
  const app = await startFleetApp();
  await app.pass(10_000);
  app.dispatch(
    globalUpdateWithSubscribedState({ query: queries.BrixFleetUserPreferences, result: { organization: null } }),
  );
  app.dispatch(
    globalUpdate({
      query: queries.BrixFleetUserPreferences,
      result: { organization: { id: haulage, messagePushNotifications: [] } },
      state: 'cached',
    }),
  );
  expect(app.alert).toBeUndefined();

  await app.signIn('ines', { keepsQuestion: true });
  app.press('fleet-settings-opt-in-modal-primary-button');
  await app.until((state) => selectFleetCurrentPath(state) === KorvaneFleetPaths.settings);
  await app.untilSent();
  expect([haulage, foods, couriers].map(storedFor)).toEqual(Array(3).fill('{"enabled":true}'));
});

test('a question about notifications that was put off comes again only after a sign-out', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  await app.switchTo(foods);
  await app.restart();
  await app.untilPage();
  expect(app.alert).toBeUndefined();
  await app.signOut();
  await app.signIn('ines', { keepsQuestion: true });
  expect(app.alert).toBeDefined();
});

test('a user is asked only in an organization that has messages', async () => {
  const app = await startFleetApp();
  fleetAppSetups.put({ id: haulage, features: {} });
  await app.signIn('ines', { keepsQuestion: true });
  expect(app.alert).toBeUndefined();
  await app.switchTo(couriers);
  expect(app.alert).toBeDefined();
});

test.each([
  ['a setting that is off is one', '{"enabled":false}', false],
  ['a text that is no JSON is none', '{enabled', true],
  ['nor is other JSON', '"yes"', true],
])('%s', async (_, value, isAsked) => {
  const app = await startFleetApp();
  userPreferences.put({ id: idOf(haulage), value });
  await app.signIn('ines', { keepsQuestion: true });
  expect(app.alert !== undefined).toBe(isAsked);
});

test('a change outlasts a download that is older, and stays out of the next organization', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(fleetUserPreferencesSetNewValue({ messagePushNotifications: { enabled: true } }));
  app.dispatch(
    globalUpdateWithSubscribedState({
      query: queries.BrixFleetUserPreferences,
      result: { organization: { id: haulage, messagePushNotifications: [] } },
    }),
  );
  expect(app.select(selectFleetMessagePushNotifications)).toEqual({ enabled: true });
  await app.switchTo(foods);
  expect(app.select(selectFleetUserPreferences)).toEqual({});
  await app.untilSent();
  expect([haulage, foods].map(storedFor)).toEqual(['{"enabled":true}', undefined]);
});

test('the tag page begins with the saved tags, and none of them means all', async () => {
  const featureSet = FleetTagSetFeature.MessagesPushNotifications;
  const app = await startFleetApp();
  userPreferences.put({ id: idOf(haulage), value: `{"enabled":true,"tagIds":[${chicago},${joliet}]}` });
  await app.signIn('ines');
  app.dispatch(globalNavigate(KorvaneFleetPaths.settings));
  const applyAfter = async (change: Action) => {
    app.dispatch(fleetTagSelectTagIds({ featureSet, tagIds: [99] }));
    app.dispatch(fleetTagsEnterSettingsMessagesTagSelect());
    await app.until((state) => selectFleetCurrentPath(state) === KorvaneFleetPaths.messagesSettingsTagSelection);
    app.dispatch(change);
    app.dispatch(fleetUserPreferencesApplyMessagesTagSelector());
    expect(app.page).toBe(KorvaneFleetPaths.settings);
    await app.untilSent();
    return storedFor(haulage);
  };
  expect(await applyAfter(fleetTagSelectTagIds({ featureSet, tagIds: [milwaukee] }))).toBe(
    `{"enabled":true,"tagIds":[${chicago},${joliet},${milwaukee}]}`,
  );
  expect(await applyAfter(fleetTagClearSelectedTagIds({ featureSet }))).toBe('{"enabled":true}');
});

test('a language that the backend refuses is told, and changes nothing', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(fleetLanguageSwitcherSetSearchQuery(' FRAN '));
  expect(
    app
      .select(selectFleetLanguageSwitcherOptions)
      .map(({ value }) => value)
      .sort(),
  ).toEqual(['fr-ca', 'fr-fr']);
  app.dispatch(fleetLanguageSwitcherApplyLanguageChange('xx'));
  await app.until(() => app.actions.some(globalCreateToastMessage.guard));
  expect(app.actions.find(globalCreateToastMessage.guard)?.payload.title).toEqual({
    id: 'language-error-switchFailed',
  });
  expect(app.select(selectFleetLanguageCurrentlySelectedOverride)).toBe('en-us');
});
