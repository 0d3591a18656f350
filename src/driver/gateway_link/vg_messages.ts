/**
 * What the gateway says is checked here, where it enters: its clock stamps the driver's logs, and its events are read
 * inside reducers. What has not the right types is dropped.
 */

import { MPH_PER_MILLIKNOT } from '#core/distances/distance_constants.ts';
import { parseJsonOrNothing } from '#core/values/json_texts.ts';
import { WIRE_UNITS_PER_DEGREE } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import type { VgEvent, VgEventBatch, VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { VgEventType, VgMessageType } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import type { VehicleMotionSample } from '#eld_recording/auto_duty_types.ts';
import { isFiniteNumber, isFlag, isRecord, isText } from '#frame/persistence/restored_values.ts';

export type VgMessage =
  | { readonly kind: 'pong'; readonly vgNowMs: number }
  | { readonly kind: 'events'; readonly batch: VgEventBatch }
  | { readonly kind: 'ignored' }
  /** Not JSON, or its null. */
  | { readonly kind: 'unreadable' };

/** The last instant that a date can name. */
const MAX_INSTANT_MS = 8.64e15;

export function readVgMessage(text: string): VgMessage {
  const message = parseJsonOrNothing(text);
  if (message == null) return { kind: 'unreadable' };
  if (!isRecord(message)) return { kind: 'ignored' };
  if (message.Type === VgMessageType.PONG && isInstant(message.NowUtcMs)) {
    return { kind: 'pong', vgNowMs: message.NowUtcMs };
  }
  const batch = message.Type === VgMessageType.EVENTS ? readBatch(message) : undefined;
  return batch ? { kind: 'events', batch } : { kind: 'ignored' };
}

/** Only these tell a place and a speed. */
export function isVgGpsEvent(event: VgEvent): event is VgGpsEvent {
  return event.Type === VgEventType.GPS;
}

/** In degrees. */
export function vgEventCoordinates({ Data }: VgGpsEvent): { latitude: number; longitude: number } {
  return { latitude: Data.GpsLatitude / WIRE_UNITS_PER_DEGREE, longitude: Data.GpsLongitude / WIRE_UNITS_PER_DEGREE };
}

export function convertVgEventToMotionSample(event: VgGpsEvent): VehicleMotionSample {
  const { HappenedAtMs, GpsSpeedMilliknots, EcuSpeedMilliknots = Number.NaN, HasEcu = false } = event.Data;
  const { latitude, longitude } = vgEventCoordinates(event);
  return {
    happenedAtMs: HappenedAtMs,
    gpsSpeedMph: GpsSpeedMilliknots * MPH_PER_MILLIKNOT,
    ecuSpeedMph: EcuSpeedMilliknots * MPH_PER_MILLIKNOT,
    hasEcu: HasEcu,
    latitude,
    longitude,
  };
}

/** What the gateway would say if its vehicle still stood there. */
export function makeStandingEvent({ latitude, longitude }: VehicleMotionSample, atMs: number): VgGpsEvent {
  const GpsLatitude = latitude * WIRE_UNITS_PER_DEGREE;
  const GpsLongitude = longitude * WIRE_UNITS_PER_DEGREE;
  return { Type: VgEventType.GPS, Data: { HappenedAtMs: atMs, GpsSpeedMilliknots: 0, GpsLatitude, GpsLongitude } };
}

function readBatch({ GatewayId, DeviceId, Events }: Readonly<Record<string, unknown>>): VgEventBatch | undefined {
  const sent = Events ?? [];
  if (!isFiniteNumber(GatewayId) || !isFiniteNumber(DeviceId) || !Array.isArray(sent)) return undefined;
  const events = sent.filter(isVgEvent);
  // An empty list clears the latest event, which a list of nothing but rubbish must not.
  if (events.length === 0 && sent.length > 0) return undefined;
  return { gatewayId: GatewayId, deviceId: DeviceId, events };
}

function isVgEvent(value: unknown): value is VgEvent {
  if (!isRecord(value) || !isText(value.Type) || !isRecord(value.Data)) return false;
  const { HappenedAtMs, GpsLatitude, GpsLongitude, GpsSpeedMilliknots, HasEcu, EcuSpeedMilliknots } = value.Data;
  if (!isInstant(HappenedAtMs)) return false;
  if (value.Type !== VgEventType.GPS) return true;
  return (
    isAngleUpTo(90, GpsLatitude) &&
    isAngleUpTo(180, GpsLongitude) &&
    isFiniteNumber(GpsSpeedMilliknots) &&
    (HasEcu === undefined || isFlag(HasEcu)) &&
    (EcuSpeedMilliknots === undefined || isFiniteNumber(EcuSpeedMilliknots))
  );
}

function isInstant(value: unknown): value is number {
  return isFiniteNumber(value) && value >= 0 && value <= MAX_INSTANT_MS;
}

function isAngleUpTo(degrees: number, value: unknown): boolean {
  return isFiniteNumber(value) && Math.abs(value) <= degrees * WIRE_UNITS_PER_DEGREE;
}
