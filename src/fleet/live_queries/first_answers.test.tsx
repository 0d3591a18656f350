/*
 * Checks that three screens do not claim to be empty before the backend has answered. Each case
 * renders a screen on the default state, expects a spinner and no empty text, then dispatches an
 * empty answer and expects the text.
 */
import { act, screen } from '@testing-library/react';
import type { ComponentType } from 'react';
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { StateWrappedAction } from '#core/store/actions.ts';
import { queries } from '#documents/operations.ts';
import { FleetSearchPageComponent } from '#fleet/map/search/fleet_search_page_component.tsx';
import { initialFleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { FleetVehicleTripHistoryComponent } from '#fleet/trip_history/fleet_vehicle_trip_history_component.tsx';
import { FleetSafetyVideoRetrievalTabComponent } from '#fleet/video_retrieval/list/fleet_safety_video_retrieval_tab_component.tsx';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

/**
 * Gives the search screen a typed query. The other two cases get the same state, so one setup
 * serves the whole table.
 */
const fleetOverviewSearch = { ...initialFleetOverviewSearchState, fleetOmnibarSearchQuery: 'Unit 7' };

// Each row holds the text, the screen and the answer. The answers contain the full path down to an
// empty list, such as `edges: []`, so they count as an answer with no items rather than as missing
// data.
test.each<[string, ComponentType, StateWrappedAction]>([
  [
    'No results',
    FleetSearchPageComponent,
    globalUpdateWithSubscribedState({
      query: queries.BrixFleetOverviewSearch,
      result: { group: { devicesConnection: { edges: [] } } },
    }),
  ],
  [
    'No trip history in last 24 hours',
    FleetVehicleTripHistoryComponent,
    globalUpdateWithSubscribedState({
      query: queries.BrixFleetVehicleTripHistory,
      result: { device: { id: 1, vehicleActivityReport: { tripEntries: [] } } },
    }),
  ],
  [
    'No video retrievals have been requested',
    FleetSafetyVideoRetrievalTabComponent,
    globalUpdateWithSubscribedState({
      query: queries.BrixFleetSafetyVideoRetrieval,
      result: { group: { id: 1, devices: [] } },
    }),
  ],
])('"%s" is said only once the backend has', (text, Screen, answer) => {
  const { store } = showWithStore(<Screen />, { ...defaultReduxState, fleetOverviewSearch });
  // Uses `queryByText`, which returns null when nothing matches, where `getByText` would throw.
  expect(screen.queryByText(text)).toBeNull();
  expect(screen.queryByTestId('global-spinner-icon-container')).not.toBeNull();
  // `act` flushes the React updates caused by the dispatch, so the next line sees the new render.
  act(() => store.dispatch(answer));
  expect(screen.queryByText(text)).not.toBeNull();
});
