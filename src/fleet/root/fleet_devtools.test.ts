/*
 * Checks, in a started fleet app, that what the devtools change can be read back from the store,
 * and which of the overrides are kept over a restart.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { driverFeatureFlagList } from '#frame/feature_flags/driver_feature_flag_list_actions.ts';
import { fleetFeatureFlagList } from '#frame/feature_flags/fleet_feature_flag_list_actions.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import { workforceVideoChangeUseVisionServerLocalhost } from '#workforce_video/vision_server/vision_connection_actions.ts';
import { selectWorkforceVideoUseVisionServerLocalhost } from '#workforce_video/vision_server/vision_connection_selectors.ts';

// The flags are read in the order of `lists`, the fleet app's first. So `[false, true]` means that
// the fleet override is gone and the driver's is still there.
test('the devtools override the flags of both apps, and only the driver’s outlive a restart', async () => {
  const app = await startFleetApp();
  const lists = [fleetFeatureFlagList, driverFeatureFlagList];
  const readFlags = () => lists.map((list) => app.select(list.selectFlags).testDevelopmentFlag);
  for (const list of lists) app.dispatch(list.override({ testDevelopmentFlag: true }));
  expect(readFlags()).toEqual([true, true]);
  await app.restart();
  expect(readFlags()).toEqual([false, true]);
});

// Covers the running app only: there is no restart here.
test('the devtools’ switch for a local vision server holds', async () => {
  const app = await startFleetApp();
  app.dispatch(workforceVideoChangeUseVisionServerLocalhost(true));
  expect(app.select(selectWorkforceVideoUseVisionServerLocalhost)).toBe(true);
});
