import '#test/apps/as_driver_app.ts';
import { act, render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import type { FakeSocket } from '#device/testing/fake_network.ts';
import { driverVgDirectConnectionLogStateChange } from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import {
  DriverVgDirectConnectionAndCurrentVehicleChangeListenerComponent,
  DriverVgDirectConnectionStateChangeListenerComponent,
} from '#driver/gateway_link/driver_vg_direct_connection_listener_components.tsx';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { driverAppSetups } from '#local/cloud/demo/driver_app_setup.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { catchGatewaySockets } from '#test/driver/cab.ts';

/** Tom's app with both listeners, from an attempt that fails to a link that stands. */
async function linkUp(hasCanadaEldFeatures: boolean) {
  const app = await startDriverApp();
  const flags = { useEldStateMachineW6: true, hasCanadaEldFeatures, hasCanadaEldFeaturesTest: hasCanadaEldFeatures };
  driverAppSetups.change(haulage, { flags });
  const cab = catchGatewaySockets(app);
  await app.signIn('tom');
  render(
    <AppProviders store={app.store}>
      <DriverVgDirectConnectionStateChangeListenerComponent />
      <DriverVgDirectConnectionAndCurrentVehicleChangeListenerComponent />
    </AppProviders>,
  );
  await act(() => app.until(() => cab.sockets.length === 2));
  const socket = cab.sockets[1] as FakeSocket;
  act(() => socket.accept());
  return { app, socket };
}

test('a link that comes up is logged, the failed attempt before it is not', async () => {
  const { app, socket } = await linkUp(false);
  const logged = app.actions.filter(driverVgDirectConnectionLogStateChange.guard).map(({ payload }) => payload);
  expect(logged).toMatchObject([
    {
      oldState: { wifiStatus: 'CONNECTING', status: 'DISCONNECTED' },
      newState: { wifiStatus: 'OPEN', status: 'CONNECTED' },
    },
  ]);
  expect(socket.sent).toEqual(['{"Type":"ping"}']);
});

test('under the Canadian rules the gateway hears that the driver is in the vehicle, and that he has left it', async () => {
  const { app, socket } = await linkUp(true);
  act(() => app.dispatch(driverLeaveVehicle()));
  const told = socket.sent.slice(1).map((text) => JSON.parse(String(text)).SigninStatus.IsSignedIn);
  expect(told).toEqual([true, false]);
});
