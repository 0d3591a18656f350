/*
 * Follows a driver's settings between the app's state, its disk and the demo cloud while the
 * network is cut, the app is killed or another driver takes over. A change must show at once,
 * reach the record of the driver who made it and leave other drivers' settings alone. The last
 * test sends mutations that the cloud has to refuse.
 */
import { expect, test } from 'vitest';
import { selectDriverLanguage, selectDriverLocaleLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import {
  selectDriverEnabledInMotionScreenAutoPopup,
  selectDriverSettingsState,
  selectDriverThemePreference,
} from '#accounts/driver_settings_selectors.ts';
import { globalMutate, guardMutationFailure } from '#connection/mutations/mutation_actions.ts';
import { globalError } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { mutations, queries } from '#documents/operations.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverReplaceSettingsState,
  driverUpdateSettingEnabledInMotionScreenAutoPopup,
  driverUpdateSettingEnabledRestModeAutoPopup,
  driverUpdateSettingLanguageOverride,
  driverUpdateSettingThemePreference,
} from '#driver/settings/driver_settings_actions.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { driverSettings } from '#local/cloud/demo/driver_settings.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

/**
 * A function and not a value, so that each call reads the record as the cloud has it at that
 * moment.
 */
const inCloud = () => driverSettings.get(demoDrivers.maria);

test('a change made offline shows at once, survives a crash a second later and an older download, and arrives', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  app.goOffline();
  app.dispatch(driverUpdateSettingThemePreference('night'));
  app.dispatch(driverUpdateSettingLanguageOverride('de-de'));
  app.dispatch(driverUpdateSettingEnabledRestModeAutoPopup(false));
  const changed = { themePreference: 'night', languageOverride: 'de-de', enabledRestModeAutoPopup: false };
  // The changes have one second to reach the disk, as the app is killed right after it.
  await app.pass(MILLISECONDS_IN_SECOND);
  await app.kill();
  await app.start();
  // This download contradicts each of the three unsent changes and also brings a setting that
  // wasn't touched. Only the latter may come through; the unsent changes stay on top of the rest.
  const driver = {
    themePreference: 'day',
    languageOverride: null,
    enabledRestModeAutoPopup: true,
    enabledInMotionScreenAutoPopup: false,
  };
  app.dispatch(globalUpdateWithSubscribedState({ query: queries.DriverSettings, result: { driver } }));
  expect(app.select(selectDriverSettingsState)).toEqual({ ...changed, enabledInMotionScreenAutoPopup: false });

  app.goOnline();
  await app.untilSent();
  // The killed app had sent nothing, so the changes can only arrive if they were kept on disk as
  // work still to be sent, and not just as values to show.
  expect(inCloud()).toMatchObject(changed);
  await app.until((state) => selectDriverLocaleLanguage(state) === 'de-de');
  await app.signOut();
  expect(app.select(selectDriverSettingsState)).toBeNull();
});

// Two ways for another driver to come into view: a co-driver takes over while the phone is still
// offline, or someone new signs in, for which the network has to return first.
test.each<[string, (app: DriverApp) => Promise<void> | void]>([
  ['his co-driver', (app) => app.dispatch(driverChangeViewingDriverId(demoDrivers.eli))],
  [
    'the next driver',
    async (app) => {
      await app.signOut();
      app.goOnline();
      await app.signIn('tom');
    },
  ],
])('what a driver has changed offline is not laid over the settings of %s', async (_, handOver) => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.addCoDriver('eli');
  await app.untilSent();
  app.goOffline();
  app.dispatch(driverUpdateSettingThemePreference('night'));
  await handOver(app);
  app.goOnline();
  await app.untilSent();
  // Leaves a minute for late downloads and sends, which could still lay the first driver's change
  // over the settings now in view.
  await app.pass(MILLISECONDS_IN_MINUTE);
  // Both halves matter: the change still reaches the record of the driver who made it, and the
  // driver now in view keeps `device`.
  expect(inCloud().themePreference).toBe('night');
  expect(app.select(selectDriverThemePreference)).toBe('device');
});

test('without a network each of a team reads his own language, also one that he has just chosen', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.addCoDriver('eli');
  await app.untilSent();
  app.goOffline();
  // The view goes to the co-driver first and then back, so the second step shows that the offline
  // choice is found again after it has been out of view.
  const readers = [
    [demoDrivers.eli, 'en-us'],
    [demoDrivers.maria, 'es-es'],
  ] as const;
  app.dispatch(driverUpdateSettingLanguageOverride('es-es'));
  for (const [driverId, language] of readers) {
    await app.pass(MILLISECONDS_IN_SECOND);
    app.dispatch(driverChangeViewingDriverId(driverId));
    expect(app.select(selectDriverLanguage)).toBe(language);
  }
});

test('before the settings have arrived a change is sent all the same; without a driver it is not', async () => {
  const app = await startDriverApp();
  // Nobody has signed in yet, so there is no driver to send the change for, and it must end in an
  // error.
  app.dispatch(driverUpdateSettingEnabledInMotionScreenAutoPopup(false));
  await app.pass(0);
  expect(app.actions.findLast(globalError.guard)?.payload.message).toBe('No driver id');
  await app.signIn('maria');
  // Clears the settings as if none had arrived. The next change then has nothing to be laid over,
  // so the state stays null, yet it is sent, and in the end the switch reads as off.
  app.dispatch(driverReplaceSettingsState(null));
  app.dispatch(driverUpdateSettingEnabledInMotionScreenAutoPopup(false));
  expect(app.select(selectDriverSettingsState)).toBeNull();
  await app.until((state) => !selectDriverEnabledInMotionScreenAutoPopup(state));
});

// `constructor` is a name that plain JavaScript objects inherit, so a bare property lookup would
// take it for a known setting.
test.each([
  ["another driver's", { driverId: demoDrivers.tom, settingType: 'theme_preference', value: 'night' }],
  ['an unknown one', { driverId: demoDrivers.maria, settingType: 'constructor', value: 'night' }],
  ['a value that it cannot have', { driverId: demoDrivers.maria, settingType: 'theme_preference', value: 'pink' }],
])('the cloud refuses a setting: %s', async (_, variables) => {
  const app = await startDriverApp();
  await app.signIn('maria');
  // The records of all drivers are compared, as a refused change may touch neither the sender's
  // nor anyone else's.
  const before = driverSettings.all();
  // Sends the mutation directly, because the setting actions carry only a value and can name
  // neither a driver nor a setting.
  app.dispatch(globalMutate('UpdateDriverStringSetting', variables, 'uuid'));
  await app.until(() =>
    app.actions.some((action) => guardMutationFailure(mutations.UpdateDriverStringSetting, action)),
  );
  expect(driverSettings.all()).toEqual(before);
});
