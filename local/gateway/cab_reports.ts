/** What the panel beside a phone shows: POST "/local/cab". Its buttons pull the levers of `truck_levers.ts`. */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { json } from 'node:stream/consumers';
import { drivers } from '../cloud/demo/drivers.ts';
import { demoVehicles, vehicles } from '../cloud/demo/vehicles.ts';
import type { Faults } from '../faults.ts';
import { faultsOf } from '../faults.ts';
import type { TruckReport } from '../levers/truck_levers.ts';
import { truckLevers } from '../levers/truck_levers.ts';
import { isFromOwnPage } from '../phone_host/phone_host.ts';
import type { Phone } from '../phones.ts';
import { ensureBrowserId } from '../phones.ts';
import { worldNowMs } from '../world_clock.ts';
import { cabOf, chosenCabOf, driverIdsOn, putPhoneInCab } from './cabs.ts';

export interface CabRequest {
  /**
   * Names the phone together with the browser's id; an empty one is refused like a missing one.
   */
  readonly bundleId: string;
  /** Puts the asking browser's phone into this vehicle; null lets it go with its driver again. */
  readonly vehicleId?: number | null;
}

export interface CabAnswer {
  readonly nowMs: number;
  /** Of the driver's organization; all while nobody is signed in. */
  readonly vehicles: readonly { readonly id: number; readonly name: string }[];
  /**
   * Null without a choice made here, though `truck` can still be filled from the driver's last
   * session.
   */
  readonly chosenVehicleId: number | null;
  /** The one that the phone is in. */
  readonly truck: TruckReport | null;
  readonly faults: Faults;
}

/**
 * Turns a page of another origin away before its body is read. Whatever is thrown later, by
 * malformed JSON or while the cab is changed or described, becomes a 400 with the error's message
 * as its text.
 */
export async function answerCab(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
  if (!isFromOwnPage(incoming)) return void outgoing.writeHead(403).end('Only pages of this program may call here');
  const browserId = ensureBrowserId(incoming.headers, outgoing);
  try {
    const { bundleId, vehicleId } = (await json(incoming)) as Partial<CabRequest>;
    if (!bundleId) throw new Error('"bundleId" is needed');
    const phone = { browserId, bundleId };
    // Absent and null differ: absent leaves the choice as it is, null removes it. This comes
    // before the answer is made, so that the answer shows the new cab.
    if (vehicleId !== undefined) putPhoneInCab(phone, vehicleId);
    outgoing.setHeader('content-type', 'application/json').end(JSON.stringify(describeCab(phone)));
  } catch (error) {
    outgoing.writeHead(400).end(error instanceof Error ? error.message : '');
  }
}

function describeCab(phone: Phone): CabAnswer {
  // Only the first driver on the phone decides whose vehicles are listed.
  const [driverId] = driverIdsOn(phone);
  const ownId = driverId && drivers.get(driverId).organizationId;
  const vehicleId = cabOf(phone);
  // The phone's own vehicle joins the demo vehicles and passes the filter whatever its
  // organization, so the panel can name the truck it shows. The set keeps it from being listed
  // twice.
  return {
    nowMs: worldNowMs(),
    vehicles: [...new Set([...Object.values(demoVehicles), ...(vehicleId ? [vehicleId] : [])])]
      .map((id) => vehicles.get(id))
      .filter(({ id, organizationId }) => !ownId || organizationId === ownId || id === vehicleId)
      .map(({ id, name }) => ({ id, name })),
    chosenVehicleId: chosenCabOf(phone) ?? null,
    truck: vehicleId === undefined ? null : truckLevers.readTruck({ vehicleId }),
    faults: faultsOf(phone),
  };
}
