/** The vision sensors that this program plays, as a phone's radio meets them. */

import type { Characteristic, Peripheral } from '#device/network/phone_host_protocol.ts';
import { networkConfigOf, visionDevices } from '../cloud/demo/vision_devices.ts';

export interface SensorStandIn extends Peripheral {
  readonly name: string;
  readonly isInRange: boolean;
  readonly fault?: 'refuses to connect' | 'refuses to be written';
}

/** Each belongs to a device of the cloud's demo data, whose serial number ends like the name. */
export const sensorStandIns: readonly SensorStandIn[] = [
  { id: 'C4:7F:51:0A:33:01', name: 'KOVN-VS-7Q2M', rssi: -58, isInRange: true },
  { id: 'C4:7F:51:0A:33:02', name: 'KOVN-VS-K4TX', rssi: -64, isInRange: true },
  { id: 'C4:7F:51:0A:33:03', name: 'KOVN-VS-9WDE', rssi: -71, isInRange: true, fault: 'refuses to be written' },
  { id: 'C4:7F:51:0A:33:04', name: 'KOVN-VS-H3NB', rssi: -99, isInRange: false },
  { id: 'C4:7F:51:0A:33:05', name: 'KOVN-VS-D8RR', rssi: -83, isInRange: true },
];

/** The settings can be written to the second service only; what stands before it looks alike. */
export const sensorCharacteristics: readonly Characteristic[] = [
  { service: '180a', characteristic: '2a25', properties: ['Read'] },
  { service: '180a', characteristic: '2a28', properties: ['Read', 'WriteWithoutResponse'] },
  {
    service: '8d1f0001-6c2b-4f0e-9a57-3b1de8a40c11',
    characteristic: '8d1f0002-6c2b-4f0e-9a57-3b1de8a40c11',
    properties: ['Read', 'Write'],
  },
];

const RESTART_MS = 4_000;

/** Once the phone lets go of it, a sensor tries the settings that it was given; only the right ones lead to the cloud. */
export function applySettings({ name }: SensorStandIn, settings: string): void {
  const device = visionDevices.all().find(({ serial }) => name.endsWith(serial.slice(-4)));
  if (!device || settings !== networkConfigOf(device.organizationId)) return;
  setTimeout(() => visionDevices.change(device.id, { isConnected: true }), RESTART_MS).unref();
}
