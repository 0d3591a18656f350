import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { driverHosNavigateToOldLogsPage } from '#driver/hos/download/query_window_actions.ts';
import { selectDriverHosIsLoadingEldData } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { navigateToDriverHosHomePage } from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

test('a driver who returns from his older logs without a network finds his hours of today', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.untilSent();
  app.dispatch(navigateToDriverHosHomePage());
  app.goOffline();
  for (const stayMs of [5 * MILLISECONDS_IN_SECOND, 2 * MILLISECONDS_IN_MINUTE]) {
    app.dispatch(driverHosNavigateToOldLogsPage());
    await app.pass(stayMs);
    expect(app.select(selectDriverHosIsLoadingEldData)).toBe(true);
    app.dispatch(globalPopNavigation());
    await app.pass(5 * MILLISECONDS_IN_SECOND);
    expect(app.select(selectDriverHosIsLoadingEldData)).toBe(false);
    expect(app.select(selectDriverHosChartDetailForToday)).toBeDefined();
  }
});
