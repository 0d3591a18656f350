import { makeTable } from '../records.ts';
import { couriers, foods } from './organizations.ts';

/** A camera that looks at products on a line. */
export interface VisionDevice {
  readonly id: number;
  readonly name: string;
  readonly serial: string;
  readonly organizationId: number;
  /** Whether the cloud hears from it. */
  readonly isConnected: boolean;
}

export const visionDevices = makeTable<VisionDevice>('vision device', () => [
  { id: 6001, name: 'Cap check', serial: 'VS1X-0001-7Q2M', organizationId: foods, isConnected: true },
  { id: 6002, name: 'Label check', serial: 'VS1X-0001-K4TX', organizationId: foods, isConnected: false },
  { id: 6003, name: 'Date stamp', serial: 'VS1X-0001-9WDE', organizationId: foods, isConnected: false },
  { id: 6004, name: 'Pallet wrap', serial: 'VS1X-0001-H3NB', organizationId: foods, isConnected: false },
  { id: 6005, name: 'Cold store door', serial: 'VS1X-0001-P6LA', organizationId: foods, isConnected: true },
  { id: 6006, name: 'Sorting belt', serial: 'VS1X-0001-D8RR', organizationId: couriers, isConnected: false },
]);

/** What a sensor of the organization needs to reach the cloud by itself. */
export function networkConfigOf(organizationId: number): string {
  const config = { network: `plant-${organizationId}`, passphrase: 'sterile-conveyor', address: 'automatic' };
  return Buffer.from(JSON.stringify(config)).toString('base64');
}
