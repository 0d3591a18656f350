/*
 * Checks how the driver's flags are put together from defaults, two delivered documents and local
 * overrides, and how long they last. The first test dispatches results straight into the store,
 * while the others go through sign-in, sign-out and restart against the local cloud. The last one
 * follows a flag out of the store into the synced clock, whose state lies outside it and is
 * therefore set by hand.
 */
import { expect, test } from 'vitest';
import { deviceNow, now, setSyncedClockState } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverOrganizationState } from '#driver/organization/driver_organization_selectors.ts';
import {
  driverFeaturesUpdated,
  driverOverrideFeatures,
  driverResetFeatureOverrides,
} from '#frame/feature_flags/driver_features_actions.ts';
import { defaultDriverFeatures, driverFeatureKeys } from '#frame/feature_flags/driver_features_constants.ts';
import {
  selectDriverAllFeatures,
  selectDriverEnabledFeatures,
  selectDriverHasVideoReview,
  selectDriverMaxDriverAppSessionInHours,
  selectDriverUseRuleRangesV1,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { flagsOf } from '#local/cloud/demo/driver_app_setup.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

/**
 * Without an organization the result has no group, which stands for an answer that brings no
 * flags. Only results in the state 'subscribed' are meant to count.
 */
const deliver = (
  query: typeof queries.BrixDriverFeatures | typeof queries.BrixDriverLaunchDarklyFeatures,
  organization?: object,
  state: 'subscribed' | 'cached' = 'subscribed',
) => globalUpdate({ query, result: { group: organization && { organization } }, state });

test('an override beats the later of the two results, which beats the earlier one and the default', async () => {
  const app = await startDriverApp();
  const seen = () => app.select(selectDriverHasVideoReview);
  app.dispatch(deliver(queries.BrixDriverFeatures, { hasVideoReview: true }, 'cached'));
  expect(seen()).toBe(false);
  app.dispatch(deliver(queries.BrixDriverFeatures, { hasVideoReview: true, hasSomethingNewer: true }));
  app.dispatch(deliver(queries.BrixDriverFeatures));
  expect(seen()).toBe(true);
  // A flag that the app doesn't know is kept and comes after the known ones in the list of enabled
  // flags.
  expect(app.select(selectDriverEnabledFeatures).at(-1)).toBe('hasSomethingNewer');
  app.dispatch(deliver(queries.BrixDriverLaunchDarklyFeatures, { hasVideoReview: false }));
  expect(seen()).toBe(false);
  app.dispatch(driverOverrideFeatures({ hasVideoReview: true }));
  // The second override must leave the first in place, so the payload below is expected to hold
  // both.
  app.dispatch(driverOverrideFeatures({ useRuleRangesV1: true }));
  expect(app.actions.findLast(driverFeaturesUpdated.guard)?.payload).toMatchObject({
    hasVideoReview: true,
    useRuleRangesV1: true,
  });
  // The override put a plain true where a record stood, and this selector doesn't count that as
  // enabled.
  expect(app.select(selectDriverUseRuleRangesV1)).toBeFalsy();
  app.dispatch(driverResetFeatureOverrides());
  expect(seen()).toBe(false);
});

test("the two documents bring every flag of a firm; they outlive a sign-out until the next firm's arrive", async () => {
  const app = await startDriverApp();
  // Each boolean flag gets the opposite of its default, so one that neither document brought would
  // keep its default and show up in the comparison.
  const flipped = Object.fromEntries(
    driverFeatureKeys
      .filter((key) => typeof defaultDriverFeatures[key] === 'boolean')
      .map((key) => [key, !defaultDriverFeatures[key]]),
  );
  const records = { useRuleRangesV1: { enabled: false }, maxDriverAppSessionInHours: { float64: 12.5 } };
  driverAppLevers.setFlags({ organizationId: haulage, flags: { ...flipped, ...records } });
  await app.signIn('maria');
  expect(app.select(selectDriverAllFeatures)).toEqual(flagsOf(haulage));
  await app.signOut();
  // After the restart the flags can only come from storage, while the organization itself is gone
  // with the sign-out.
  await app.restart();
  expect(app.select(selectDriverMaxDriverAppSessionInHours)).toBe(12.5);
  expect(app.select(selectDriverOrganizationState)).toBeNull();
  await app.signIn('sam');
  expect(app.select(selectDriverAllFeatures)).toEqual(defaultDriverFeatures);
});

test('the clock that stamps actions follows the flag from the start, without waiting for a network', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  app.goOffline();
  // Turned off by hand, so that only the restart, offline and from stored flags, can turn it on
  // again.
  setSyncedClockState('shouldUseSyncedClockInDriverApp', false);
  await app.restart();
  // These three values describe one measurement and have to agree: the backend's time is the local
  // time plus the offset of an hour.
  setSyncedClockState('backendSyncedAtLocalMs', deviceNow());
  setSyncedClockState('backendTimeOffsetMs', MILLISECONDS_IN_HOUR);
  setSyncedClockState('backendMs', deviceNow() + MILLISECONDS_IN_HOUR);
  expect(Math.abs(now() - deviceNow())).toBe(MILLISECONDS_IN_HOUR);
});
