import '#test/apps/as_fleet_app.ts';

import { act, render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { fleetSetVideoRetrievalSelectedCameras } from '#fleet/safety/inbox/safety_inbox_actions.ts';
import { FleetSafetyVideoRetrievalRequestPageComponent } from '#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_page_component.tsx';
import {
  selectFleetVideoRetrievalRequestDuration,
  selectFleetVideoRetrievalSelectedCameraIds,
} from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import { selectFleetVideoRetrievalDevices } from '#fleet/video_retrieval/retrieval_devices_selectors.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { useStoreValue } from '#frame/store_binding.tsx';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { KorvaneFleetPaths, SafetyTab } from '#navigation/fleet_paths_constants.ts';
import { navigateToSafetyVideoRetrievalRequestPage } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

function RequestPage() {
  const path = useStoreValue(selectFleetCurrentPath);
  return path === KorvaneFleetPaths.safetyVideoRetrievalRequest && <FleetSafetyVideoRetrievalRequestPageComponent />;
}

test('the chosen cameras and duration outlast a loss of the network, and end with the page', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  // The list of retrieved videos loads the vehicles.
  app.dispatch(globalNavigate(makePath(KorvaneFleetPaths.safety, { safetyTabIdx: SafetyTab.VideoRetrieval })));
  await app.until(selectFleetVideoRetrievalDevices);
  app.dispatch(navigateToSafetyVideoRetrievalRequestPage({ safetyVideoRetrievalRequestTabIdx: 0 }));
  app.dispatch(globalChangeField({ field: 'videoRetrievalRequest.device', value: fleetCases.driving }));
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <RequestPage />
      </SafeAreaProvider>
    </AppProviders>,
  );
  const durationMs = 5 * MILLISECONDS_IN_MINUTE;
  act(() => {
    app.dispatch(globalChangeField({ field: 'videoRetrievalRequest.duration', value: durationMs }));
    app.dispatch(fleetSetVideoRetrievalSelectedCameras({ 3: null }));
  });
  const readChoice = () => [
    app.select(selectFleetVideoRetrievalRequestDuration),
    app.select(selectFleetVideoRetrievalSelectedCameraIds),
  ];

  app.goOffline();
  await act(() => app.until(() => app.page === KorvaneFleetPaths.offline));
  app.goOnline();
  await act(() => app.until(() => app.page === KorvaneFleetPaths.safetyVideoRetrievalRequest));
  expect(readChoice()).toEqual([durationMs, [3]]);

  act(() => app.dispatch(popNavigationCallback()));
  expect(readChoice()).toEqual([cleanFormValue, []]);
});
