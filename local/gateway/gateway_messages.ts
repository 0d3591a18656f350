/** What a gateway says to the phone in its cab. */

import { MPH_PER_MILLIKNOT } from '#core/distances/distance_constants.ts';
import { WIRE_UNITS_PER_DEGREE } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import type { VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { VgEventType, VgMessageType } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { vehicles } from '../cloud/demo/vehicles.ts';
import type { VehicleReading } from '../fleet/legs.ts';
import { samplesBetween } from '../fleet/samples.ts';
import { vehicleReadingAt } from '../fleet/simulation.ts';
import type { VehicleGateway } from './gateway_settings.ts';

/** A gateway has a number of its own, beside its vehicle's. */
const GATEWAY_ID_OFFSET = 1_000_000;

/**
 * The caller checks `isSilent` first. With rubbish switched on the pong still comes, but without
 * its time.
 */
export function makePong(gateway: VehicleGateway, nowMs: number): string {
  if (gateway.sendsRubbish) return JSON.stringify({ Type: VgMessageType.PONG });
  return JSON.stringify({ Type: VgMessageType.PONG, NowUtcMs: nowMs + gateway.clockOffsetMs });
}

/**
 * The line passes the same instant twice to send just the latest sample, and later begins one
 * millisecond after the last one sent, so that none is repeated.
 */
export function makeEventsMessage(gateway: VehicleGateway, fromMs: number, untilMs: number): string {
  const events = samplesBetween(gateway.id, fromMs, untilMs).map((sample) => makeGpsEvent(gateway, sample));
  return JSON.stringify({ ...makeEventsHead(gateway), Events: events });
}

/**
 * Both ids come from the vehicle's: vehicle 42 has gateway 1000042.
 */
function makeEventsHead({ id }: VehicleGateway) {
  return { Type: VgMessageType.EVENTS, GatewayId: id + GATEWAY_ID_OFFSET, DeviceId: id };
}

/**
 * The clock offset goes onto both times, as it does in the pong, so a wrong clock is wrong by the
 * same amount everywhere.
 */
function makeGpsEvent({ id, clockOffsetMs }: VehicleGateway, sample: VehicleReading): VgGpsEvent {
  // The wire takes whole numbers: 60 mph is about 52,000 milliknots.
  const milliknots = Math.round(sample.speedMph / MPH_PER_MILLIKNOT);
  // With the engine off or disconnected the ECU speed is 0, while the GPS speed still tells of any
  // movement.
  const hasEcu = sample.isEngineOn && !vehicles.recall(id).isEngineDisconnected;
  return {
    Type: VgEventType.GPS,
    Data: {
      HappenedAtMs: sample.atMs + clockOffsetMs,
      PwsReceivedAtUtcMs: sample.atMs + clockOffsetMs,
      GpsSpeedMilliknots: milliknots,
      GpsLatitude: Math.round(sample.latitude * WIRE_UNITS_PER_DEGREE),
      GpsLongitude: Math.round(sample.longitude * WIRE_UNITS_PER_DEGREE),
      HasEcu: hasEcu,
      EcuSpeedMilliknots: hasEcu ? milliknots : 0,
    },
  };
}

/** Much of it looks like a vehicle at speed. The last is no JSON, at which a phone hangs up. */
export function makeRubbish(gateway: VehicleGateway, nowMs: number): readonly string[] {
  const head = makeEventsHead(gateway);
  // Only the speed is made up. Place, time and engine state are those of now, so with the engine
  // off just the GPS speed looks like driving.
  const { Type, Data } = makeGpsEvent(gateway, { ...vehicleReadingAt(gateway.id, nowMs), speedMph: 60 });
  const messages = [
    { Type: VgMessageType.PONG, NowUtcMs: 'noon' },
    { ...head, Events: [{ Type }, null, 7] },
    { ...head, Events: [{ Type, Data: { ...Data, HappenedAtMs: 'now' } }] },
    { ...head, Events: [{ Type, Data: { ...Data, GpsLatitude: null } }] },
    { ...head, Events: { Type, Data } },
    { ...head, DeviceId: 'truck', Events: [{ Type, Data }] },
    { Type: 'weather' },
    [head],
  ];
  // The broken text must stay last: a phone that hangs up on it has been sent the others by then.
  return [...messages.map((message) => JSON.stringify(message)), '{"Type":"eve'];
}
