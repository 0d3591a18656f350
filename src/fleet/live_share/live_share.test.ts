import '#test/apps/as_fleet_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import { BASE_DOMAIN } from '#connection/hosts/deployment_constants.ts';
import { globalMutate, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { shareSheet } from '#device/system/share_sheet.ts';
import {
  fleetCreateAndShowLiveShareUrl,
  fleetLiveShareForceResetPending,
  fleetLiveShareSetDescription,
  fleetLiveShareSetExpirationAtMs,
  fleetLiveShareVehicle,
} from '#fleet/live_share/live_share_actions.ts';
import {
  selectFleetCurrentRouteIsLiveShare,
  selectFleetLiveShare,
  selectFleetLiveShareLinkIsPendingForCurrentVehicle,
} from '#fleet/live_share/live_share_selectors.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { findViewerToken } from '#local/cloud/vehicle_details/viewer_tokens.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { DEFAULT_NOW_MS } from '#test/apps/screenless_app.ts';
import { openVehicle, startAtVehicle, toastTitlesOf } from '#test/fleet/fleet_vehicles.ts';

const truck = fleetCases.driving;

async function openSharePage() {
  const app = await startAtVehicle(truck);
  const sheets: { readonly message: string; close(): void; fail(error: Error): void }[] = [];
  onTestFinished(
    shareSheet.replace({ share: ({ message }) => new Promise((close, fail) => sheets.push({ message, close, fail })) }),
  );
  app.dispatch(fleetLiveShareVehicle({ deviceId: truck, deviceName: 'Unit 101' }));
  await app.until(selectFleetCurrentRouteIsLiveShare);
  return { app, sheets };
}

type SharePage = Awaited<ReturnType<typeof openSharePage>>;

const settle = (app: FleetApp) => app.pass(2 * MILLISECONDS_IN_SECOND);

async function share(app: FleetApp): Promise<void> {
  app.dispatch(fleetCreateAndShowLiveShareUrl());
  await settle(app);
}

test('the link goes to the share sheet, and the page closes after that', async () => {
  const { app, sheets } = await openSharePage();
  const expirationAtMs = DEFAULT_NOW_MS + MILLISECONDS_IN_HOUR;
  app.dispatch(fleetLiveShareSetDescription({ description: 'For Sam' }));
  app.dispatch(fleetLiveShareSetExpirationAtMs({ expirationAtMs }));
  await share(app);
  const secret = sheets[0]?.message.replace(`https://cloud.${BASE_DOMAIN}/o/${haulage}/fleet/viewer/`, '') ?? '';
  expect(findViewerToken(haulage, secret, DEFAULT_NOW_MS)).toMatchObject({
    vehicleId: truck,
    name: 'For Sam - Fleet App',
    expirationAtMs,
  });
  expect(app.page).toBe(KorvaneFleetPaths.fleetVehicleLiveShare);
  sheets[0]?.close();
  await settle(app);
  expect(app.page).toBe(KorvaneFleetPaths.vehicleShow);

  app.dispatch(fleetLiveShareVehicle({ deviceId: truck, deviceName: 'Unit 101' }));
  expect(app.select(selectFleetLiveShare)).toEqual({ description: 'Unit 101', pendingLiveShareUID: '' });
});

test.each<[string, (page: SharePage) => Promise<void>]>([
  [
    'a refusal',
    ({ app }) => {
      app.dispatch(fleetLiveShareSetExpirationAtMs({ expirationAtMs: 1000 }));
      return share(app);
    },
  ],
  [
    'an answer without a token',
    async ({ app }) => {
      app.swallows = globalMutate.guard;
      await share(app);
      const { pendingLiveShareUID: uuid } = app.select(selectFleetLiveShare);
      app.dispatch(
        globalMutationSuccess({
          name: 'BrixFleetCreateFleetViewerToken',
          uuid,
          result: { createFleetViewerTokenV2: null },
        }),
      );
    },
  ],
  [
    'a share sheet that can’t open',
    async ({ app, sheets }) => {
      await share(app);
      sheets[0]?.fail(new Error('No sheet'));
    },
  ],
])('%s shows the toast, and the page is ready for another try', async (_, fail) => {
  const page = await openSharePage();
  const { app } = page;
  await fail(page);
  await settle(app);
  expect([toastTitlesOf(app), app.page]).toEqual([['Error'], KorvaneFleetPaths.fleetVehicleLiveShare]);
  expect(app.select(selectFleetLiveShareLinkIsPendingForCurrentVehicle)).toBe(false);
});

test('a request that the page has abandoned opens nothing', async () => {
  const { app, sheets } = await openSharePage();
  app.dispatch(fleetCreateAndShowLiveShareUrl());
  app.dispatch(fleetLiveShareForceResetPending());
  await settle(app);
  expect([sheets, toastTitlesOf(app)]).toEqual([[], []]);
});

test('after the page of a second vehicle, the way back leads past that of the first', async () => {
  const { app } = await openSharePage();
  await openVehicle(app, fleetCases.idling);
  app.dispatch(fleetLiveShareVehicle({ deviceId: fleetCases.idling, deviceName: 'Another' }));
  app.dispatch(globalPopNavigation());
  app.dispatch(globalPopNavigation());
  expect([app.page, app.select(selectFleetCurrentIdForVehicleShow)]).toEqual([KorvaneFleetPaths.vehicleShow, truck]);
});

test('a sheet that closes over another page leaves that one open', async () => {
  const { app, sheets } = await openSharePage();
  await share(app);
  app.dispatch(globalPopNavigation());
  sheets[0]?.close();
  await settle(app);
  expect([sheets.length, app.page]).toEqual([1, KorvaneFleetPaths.vehicleShow]);
});
