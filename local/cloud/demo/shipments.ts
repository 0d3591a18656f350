/** What the maker has sent out: orders, and gateways in their boxes. The start page lists the serials. */

import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { TR90_PRODUCT_ID } from '#fleet/installer/cables/cable_constants.ts';
import { normalizeSerial } from '#fleet/installer/serials.ts';
import { firstStartMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import { couriers, haulage, smallFirm } from './organizations.ts';
import type { Vehicle } from './vehicles.ts';

export interface GatewayBox {
  /** Its serial in the form in which serials are compared. */
  readonly id: string;
  /** As it is printed. */
  readonly serial: string;
  readonly productId: number;
  /** Begins with the day on which it was built. */
  readonly firmware: string;
  /** Only this organization may activate it; without it, whoever holds the box. */
  readonly soldTo?: number;
  readonly neverConnects?: boolean;
  /** The camera that comes with the gateway gives no stills. */
  readonly stillsFail?: boolean;
  /** Once it is activated. */
  readonly vehicleId?: number;
}

export type BoxTraits = Partial<Omit<GatewayBox, 'id' | 'serial' | 'vehicleId'>>;

export const TR70_PRODUCT_ID = 24;
export const USUAL_FIRMWARE = '2024-03-12-release';

export const demoSerials = {
  tr70: 'GTRA-247-AAA',
  tr90: 'GTRN-249-AAA',
  neverConnects: 'GTRN-DEA-DXX',
  oldFirmware: 'GTRA-AGE-DXX',
  stillsFail: 'GTRN-DAR-KXX',
  soldToAnother: 'GTRN-ELS-EXX',
} as const;

function makeBox(serial: string, traits: BoxTraits = {}): GatewayBox {
  return { id: normalizeSerial(serial), serial, productId: TR90_PRODUCT_ID, firmware: USUAL_FIRMWARE, ...traits };
}

export const gatewayBoxes = makeTable<GatewayBox>('gateway box', () => [
  ...['AAA', 'BBB', 'CCC', 'DDD', 'EEE'].flatMap((letters) => [
    makeBox(demoSerials.tr70.replace('AAA', letters), { productId: TR70_PRODUCT_ID }),
    makeBox(demoSerials.tr90.replace('AAA', letters)),
  ]),
  makeBox(demoSerials.neverConnects, { neverConnects: true }),
  makeBox(demoSerials.oldFirmware, { productId: TR70_PRODUCT_ID, firmware: '2020-06-17-release' }),
  makeBox(demoSerials.stillsFail, { stillsFail: true }),
  makeBox(demoSerials.soldToAnother, { soldTo: smallFirm }),
]);

/** One more, with a serial that nobody has seen. */
export function shipGatewayBox(traits: BoxTraits): GatewayBox {
  const digits = String(gatewayBoxes.all().length).padStart(6, '0');
  return gatewayBoxes.put(makeBox(`GNEW-${digits.slice(0, 3)}-${digits.slice(3)}`, traits));
}

/** Undefined for devices that were installed before the world began. */
export function shippedBoxOf({ serial }: Vehicle): GatewayBox | undefined {
  return gatewayBoxes.find(normalizeSerial(serial));
}

export interface Order {
  readonly id: number;
  readonly organizationId: number;
  readonly createdAtMs: number;
}

export const orders = makeTable<Order>('order', () => [
  { id: 90_411, organizationId: haulage, createdAtMs: firstStartMs() - 40 * MILLISECONDS_IN_WEEK },
  { id: 90_412, organizationId: couriers, createdAtMs: firstStartMs() - 9 * MILLISECONDS_IN_WEEK },
  { id: 90_413, organizationId: haulage, createdAtMs: firstStartMs() - MILLISECONDS_IN_WEEK },
]);
