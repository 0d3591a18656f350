/*
 * Renders the safety part of the driver's score page over a store built by hand and checks the
 * figures it shows and the paths its links lead to. The subscription's result is in the store from
 * the start, so no live query has to answer. The same store is read after each click, which is how
 * the test sees the navigation.
 */
import '#test/apps/as_driver_app.ts';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import {
  mockDriverCurrentDriver,
  mockDriverCurrentDriversState,
} from '#driver/current_drivers/driver_current_drivers_state.ts';
import { DriverScorePageSafetyComponent } from '#driver/safety/dashboard/driver_score_page_safety_component.tsx';
import { mockDriverSafetyScore, mockSafetySummary } from '#driver/safety/score_samples.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

test('a driver without a score of his own sees how his fleet stands, and each link opens its own tab', async () => {
  // Just the driver's own report is taken away. The rest of the summary stays, so the fleet's
  // figures can still be checked while his rank becomes a dash, '# - / 25'.
  const scoreLatest = { ...mockSafetySummary, currentDriverSafetyReport: null };
  const { store } = showWithStore(<DriverScorePageSafetyComponent />, {
    ...defaultReduxState,
    persistence: 'loaded',
    driverAuth: mockDriverAuthState,
    driverCurrentDrivers: mockDriverCurrentDriversState,
    subscriptions: {
      ...defaultReduxState.subscriptions,
      BrixDriverSafetyScore: {
        state: 'subscribed',
        resubscribeKey: 0,
        value: { currentDriver: { ...mockDriverSafetyScore, id: mockDriverCurrentDriver.id, scoreLatest } },
      },
    },
  });
  const figureOf = (name: string) => screen.getByTestId(`driverScoreDashboard-safety-${name}`).textContent;
  await screen.findByText('Dana Reyes');
  expect(['myRank', 'myFleetsAverage', 'topFivePercent', 'topTwentyFivePercent'].map(figureOf)).toEqual([
    '# - / 25',
    '84',
    '93',
    '85',
  ]);
  for (const [link, tab] of [
    ['driver-score-detail-link', 'driver'],
    ['driver-score-safety-shared-events-link', 'inbox'],
  ] as const) {
    // Nothing goes back between the two clicks, so the second link must still be there after the
    // first has changed the path.
    fireEvent.click(screen.getByTestId(link));
    expect(selectGlobalCurrentPath(store.getState())).toBe(`/driver/safetyWebview/${tab}`);
  }
});
