/** A driver's app of `driver_app.ts` in a truck of the local world. */

import { onTestFinished } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { MPH_PER_MILLIKNOT } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import type { FakeSocket } from '#device/testing/fake_network.ts';
import { WIRE_UNITS_PER_DEGREE, webSocketUrl } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import { selectDriverVgDirectConnectionStatus } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { ConnectionStatus } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { recordDriving } from '#local/cloud/hours/auto_duty.ts';
import { onRecordsChanged } from '#local/cloud/records.ts';
import { openGatewayLine } from '#local/gateway/gateway_line.ts';
import type { DriverApp } from '../apps/driver_app.ts';

export interface Cab {
  /** The gateway's ends of the sockets that the phone has opened to it, the latest last. */
  readonly sockets: readonly FakeSocket[];
}

/** Keeps the phone's attempts to reach a gateway from the cloud, and leaves them to the test. */
export function catchGatewaySockets(app: DriverApp, onOpened?: (socket: FakeSocket) => void): Cab {
  const sockets: FakeSocket[] = [];
  const openToCloud = app.phone.sockets.onOpened;
  app.phone.sockets.onOpened = (socket) => {
    if (socket.url !== webSocketUrl) return openToCloud(socket);
    sockets.push(socket);
    onOpened?.(socket);
  };
  return { sockets };
}

/** From now on the vehicle's gateway answers the phone, and the cloud records its driving. */
export function putAppInCab(app: DriverApp, vehicleId: number): Cab & Walk {
  onTestFinished(keepRecording(app.phone.clock));
  return carryApp(app, vehicleId);
}

/** The cloud records what the trucks do, as its server has it do. The returned function ends it. */
export function keepRecording(clock: FakeClock): () => void {
  const timer = clock.setInterval(recordDriving, MILLISECONDS_IN_SECOND);
  const stopListening = onRecordsChanged(recordDriving);
  return () => {
    clock.clearInterval(timer);
    stopListening();
  };
}

export interface Walk {
  /** Takes the driver and his phone to a vehicle. Without one he is out of reach of every gateway. */
  goTo(vehicleId: number | undefined): void;
}

export function carryApp(app: DriverApp, firstVehicleId?: number): Cab & Walk {
  const { clock } = app.phone;
  let vehicleId = firstVehicleId;
  const cab = catchGatewaySockets(app, (socket) => {
    if (vehicleId === undefined) return socket.close();
    const line = openGatewayLine(vehicleId, clock.nowMs, (text) => queueMicrotask(() => socket.deliver(text)));
    const speaking = clock.setInterval(line.speak, MILLISECONDS_IN_SECOND);
    socket.onSent = (message) => line.hear(String(message));
    socket.onClosed = () => clock.clearInterval(speaking);
    socket.accept();
    line.speak();
  });
  const goTo = (nextId: number | undefined) => {
    if (nextId === vehicleId) return;
    vehicleId = nextId;
    for (const socket of cab.sockets) socket.close();
  };
  return { ...cab, goTo };
}

/** The cloud is out of reach, and the Wi-Fi of the cab still there. */
export async function loseInternet(app: DriverApp): Promise<void> {
  app.goOffline();
  app.phone.network.report({ connectionType: 'wifi', isInternetReachable: false });
  await app.until(isLinkedToGateway);
}

export function isLinkedToGateway(state: RootState): boolean {
  return selectDriverVgDirectConnectionStatus(state) === ConnectionStatus.CONNECTED;
}

/** As the gateway's protocol has it; 2 miles south of Joliet unless told otherwise. */
export function makeVgGpsEvent(atMs: number, mph = 0, latitude = 41.496): VgGpsEvent {
  const GpsSpeedMilliknots = mph / MPH_PER_MILLIKNOT;
  const place = { GpsLatitude: latitude * WIRE_UNITS_PER_DEGREE, GpsLongitude: -88.082 * WIRE_UNITS_PER_DEGREE };
  return {
    Type: 'gps',
    Data: { HappenedAtMs: atMs, GpsSpeedMilliknots, ...place, HasEcu: false, EcuSpeedMilliknots: 0 },
  };
}
