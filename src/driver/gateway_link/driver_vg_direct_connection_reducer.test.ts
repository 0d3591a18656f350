import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deviceNow, now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { usbBridge } from '#device/network/usb_bridge.ts';
import type { FakeSocket } from '#device/testing/fake_network.ts';
import { makeFakeUsbAccessory } from '#device/testing/fake_usb_accessory.ts';
import {
  driverVgDirectConnectionAssignWifiWebSocketAndSetConnectTimeout,
  driverVgDirectConnectionCloseWifiWebSocketConnection,
  driverVgDirectConnectionSendMessageSigninStatus,
  driverVgDirectConnectionWifiWebSocketOnClose,
  driverVgDirectConnectionWifiWebSocketOnError,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import {
  selectDriverVgDirectConnectionMaterialIconName,
  selectDriverVgDirectConnectionMaterialIconNameForCurrentVehicle,
} from '#driver/gateway_link/driver_vg_direct_connection_icon_selectors.ts';
import {
  selectDriverVgDirectConnection,
  selectDriverVgDirectConnectionIsUsb,
  selectDriverVgDirectConnectionLatestVgResponseMs,
  selectDriverVgDirectConnectionVgTimeOffsetMs,
  selectDriverVgWifiWebSocketConnectionState,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { selectDriverSyncedNowMs, selectGlobalHeartbeat } from '#frame/clocks/heartbeat_selectors.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { makeRubbish } from '#local/gateway/gateway_messages.ts';
import { gatewayOf } from '#local/gateway/gateway_settings.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { catchGatewaySockets, isLinkedToGateway, makeVgGpsEvent } from '#test/driver/cab.ts';

const truck = demoVehicles.truck18;

/** Tom's app, which has just asked for a socket to the gateway. */
async function startLinking() {
  const app = await startDriverApp();
  const cab = catchGatewaySockets(app);
  await app.signIn('tom');
  await app.until(() => cab.sockets.at(-1)?.state === 'connecting');
  return { app, cab, socket: cab.sockets.at(-1) as FakeSocket };
}

const wifiStateOf = (app: DriverApp) => app.select(selectDriverVgWifiWebSocketConnectionState);
const closeReasonsOf = (app: DriverApp) =>
  app.actions.filter(driverVgDirectConnectionCloseWifiWebSocketConnection.guard).map(({ payload }) => payload.reason);
const pong = (NowUtcMs: unknown) => JSON.stringify({ Type: 'pong', NowUtcMs });
const events = (Events: unknown, more = {}) =>
  JSON.stringify({ Type: 'events', GatewayId: 7, DeviceId: truck, Events, ...more });

test('the phone pings at once and three seconds after each pong, gives up without one, and tries again ten seconds later', async () => {
  const { app, cab, socket } = await startLinking();
  socket.accept();
  expect(app.select(isLinkedToGateway)).toBe(true);
  socket.deliver(pong(app.phone.clock.nowMs()));
  await app.pass(2000);
  expect(socket.sent).toEqual(['{"Type":"ping"}']);
  await app.pass(3000);
  expect([socket.sent.length, wifiStateOf(app)]).toEqual([2, 'OPEN']);

  await app.until(() => socket.state === 'closed', 1000);
  expect(closeReasonsOf(app)).toEqual(['pong timeout has passed']);
  const attempts = cab.sockets.length;
  await app.pass(9000);
  expect([cab.sockets.length, wifiStateOf(app)]).toEqual([attempts, 'CLOSED_WAITING_FOR_RECONNECT']);
  await app.pass(1000);
  expect([cab.sockets.length, wifiStateOf(app)]).toEqual([attempts + 1, 'CONNECTING']);

  app.dispatch(driverVgDirectConnectionWifiWebSocketOnClose({ socket: { state: 'closed', send() {}, close() {} } }));
  await app.pass(4000);
  expect(wifiStateOf(app), 'after a late event of another socket').toBe('CONNECTING');
  await app.pass(1000);
  expect(closeReasonsOf(app).at(-1)).toBe('timeout has passed while waiting to connect');
});

test('a socket that never finishes closing is given up after three seconds, however often it is asked', async () => {
  const { app } = await startLinking();
  const socket = { state: 'closing' as const, send() {}, close() {} };
  app.dispatch(
    driverVgDirectConnectionAssignWifiWebSocketAndSetConnectTimeout({
      socket,
      nowMs: app.select(selectGlobalHeartbeat),
    }),
  );
  app.dispatch(driverVgDirectConnectionWifiWebSocketOnError({ socket }));
  await app.pass(2000);
  app.dispatch(driverVgDirectConnectionCloseWifiWebSocketConnection({ reason: 'again' }));
  expect(wifiStateOf(app)).toBe('CLOSING');
  await app.pass(1000);
  expect(wifiStateOf(app)).toBe('CLOSED_WAITING_FOR_RECONNECT');
});

test.each<[string, (app: DriverApp) => unknown]>([
  ['in the background', (app) => app.dispatch(globalUpdateAppState('background'))],
  ['off the Wi-Fi', (app) => app.phone.network.report({ connectionType: 'cellular' })],
  ['at the sign-out', (app) => app.dispatch(globalResetStateOnSignout({}))],
])('the socket closes %s, and stays closed', async (_, leave) => {
  const { app, cab, socket } = await startLinking();
  socket.accept();
  leave(app);
  await app.pass(0);
  expect(socket.state).toBe('closed');
  await app.pass(15_000);
  expect([wifiStateOf(app), cab.sockets.at(-1)]).toEqual(['CLOSED', socket]);
});

test('a firm without the feature never looks for a gateway', async () => {
  const app = await startDriverApp();
  const cab = catchGatewaySockets(app);
  await app.signIn('sam');
  await app.pass(15_000);
  expect(cab.sockets).toEqual([]);
});

test('the gateway’s clock becomes the phone’s, in whole milliseconds, as long as it agrees with the cloud’s', async () => {
  const { app, socket } = await startLinking();
  const pingMs = app.select(selectGlobalHeartbeat);
  socket.accept();
  app.dispatch(globalHeartbeat(pingMs + 1));
  socket.deliver(pong(pingMs + 4 * MILLISECONDS_IN_SECOND));
  await app.pass(0);
  expect(app.select(selectDriverVgDirectConnectionVgTimeOffsetMs)).toBe(4 * MILLISECONDS_IN_SECOND - 0.5);
  expect(now() - deviceNow()).toBe(4 * MILLISECONDS_IN_SECOND);
});

test.each([-MILLISECONDS_IN_HOUR, MILLISECONDS_IN_HOUR])(
  'a clock that is set by %i ms moves neither the gateway’s time nor the next ping',
  async (jumpMs) => {
    const { app, socket } = await startLinking();
    socket.accept();
    socket.deliver(pong(app.phone.clock.nowMs()));
    await app.pass(0);
    const beforeMs = now();
    app.clockAheadMs = jumpMs;
    await app.pass(1000);
    expect(now()).toBe(beforeMs + 1000);
    expect(socket.sent.length).toBe(2);
    // As of the last heartbeat.
    expect(app.select(selectDriverSyncedNowMs)).toBeGreaterThan(beforeMs);
  },
);

test('rubbish changes nothing, and what is no JSON ends the connection', async () => {
  const { app, socket } = await startLinking();
  socket.accept();
  const sound = makeVgGpsEvent(app.phone.clock.nowMs());
  socket.deliver(events([{ Type: 'gps' }, sound, { Type: 'fuel', Data: null }]));
  await app.pass(0);
  const before = app.select(selectDriverVgDirectConnection);
  expect(before).toMatchObject({ latestVgEvent: sound, locationEvents: [sound] });

  const rubbish = makeRubbish(gatewayOf(truck), app.phone.clock.nowMs());
  for (const text of [pong(undefined), pong(1e300), ...rubbish.slice(0, -1)]) socket.deliver(text);
  await app.pass(0);
  expect(app.select(selectDriverVgDirectConnection)).toBe(before);

  socket.deliver('null');
  await app.pass(0);
  expect(closeReasonsOf(app)).toEqual(['error is thrown while parsing JSON payload']);
});

test('the cable wins over the Wi-Fi, carries messages both ways, and is still known after a sign-out', async () => {
  const cable = makeFakeUsbAccessory();
  onTestFinished(usbBridge.replace({ UsbAccessory: cable }));
  const { app, socket } = await startLinking();
  socket.accept();
  const request = (IsSignedIn: boolean) => ({ Type: 'datareq', SigninStatus: { IsSignedIn } });
  cable.deliver(events(undefined));
  app.dispatch(driverVgDirectConnectionSendMessageSigninStatus(false));
  expect(app.select(selectDriverVgDirectConnectionMaterialIconName)).toBeNull();
  expect(socket.sent.at(-1)).toBe(JSON.stringify(request(false)));

  cable.setAttached(true);
  for (const text of ['{', pong(5), events(undefined)]) cable.deliver(text);
  app.dispatch(driverVgDirectConnectionSendMessageSigninStatus(true));
  expect(cable.sent).toEqual([request(true)]);
  expect(app.select(selectDriverVgDirectConnectionMaterialIconNameForCurrentVehicle)).toBe('usb');
  expect(app.select(selectDriverVgDirectConnectionLatestVgResponseMs)).toBeUndefined();

  cable.deliver(events([], { DeviceId: demoVehicles.truck17 }));
  expect(app.select(selectDriverVgDirectConnectionMaterialIconNameForCurrentVehicle)).toBeNull();

  await app.signOut();
  await app.signIn('maria');
  expect(app.select(selectDriverVgDirectConnectionIsUsb)).toBe(true);
});
