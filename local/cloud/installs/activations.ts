/** A gateway joins an organization, and with it a new vehicle. */

import { isSameSerial, normalizeSerial } from '#fleet/installer/serials.ts';
import { switchOnGateway } from '../../gateway/new_gateway.ts';
import { worldNowMs } from '../../world_clock.ts';
import { largeFleet, organizations } from '../demo/organizations.ts';
import type { GatewayBox } from '../demo/shipments.ts';
import { gatewayBoxes } from '../demo/shipments.ts';
import { tags } from '../demo/tags.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { devicesOf, vehicles } from '../demo/vehicles.ts';
import { amendPapers } from '../equipment/vehicle_papers.ts';
import type { Asker } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { assertMay, makeRightFilter, mayForDevice } from '../rights.ts';

const FIRST_ID_OF_ACTIVATED = 212_014_918_700_000;

/** Whatever the dashes and the case of its letters. */
export function findDeviceBySerial(serial: string): Vehicle | undefined {
  const box = gatewayBoxes.find(normalizeSerial(serial));
  // A known box settles the answer: one without a vehicle has not been activated, and the devices
  // needn't be searched.
  if (box) return box.vehicleId === undefined ? undefined : vehicles.get(box.vehicleId);
  const findIn = (organizationId: number) =>
    devicesOf(organizationId).find((device) => isSameSerial(device.serial, serial));
  // The large fleet's devices are made when they are first listed.
  const others = organizations.all().filter(({ id }) => id !== largeFleet);
  // The large fleet comes last, and is listed only if no other organization has the serial.
  return others.map(({ id }) => findIn(id)).find(Boolean) ?? findIn(largeFleet);
}

interface Activation {
  readonly groupId: number;
  readonly identifiers: readonly string[];
  readonly tagIds: readonly number[];
}

/** Answers the serials that it has not activated, by their reason. */
export function activateGateways({ groupId, identifiers, tagIds }: Activation, asker: Asker) {
  // The request names only a group. Its organization is the one whose rights are checked and which
  // gets the vehicles.
  const organizationId = organizations.all().find(({ groups }) => groups.some(({ id }) => id === groupId))?.id;
  if (organizationId === undefined) throw new Refusal(`There is no group ${groupId}`, 'not found');
  // Stands before the loop, so a refusal leaves no part of the request activated.
  assertMayActivate(organizationId, tagIds, asker);

  const invalidIdentifiers: string[] = [];
  const unauthorizedIdentifiers: string[] = [];
  const conflictIdentifiers: string[] = [];
  const ignoredIdentifiers: { identifier: string; hasReadPermission: boolean }[] = [];
  // Each serial is looked up after the ones before it have been activated. If a request names a
  // new serial twice, the first adds the vehicle and the second ends among the ignored.
  for (const serial of identifiers) {
    const identifier = normalizeSerial(serial);
    const device = findDeviceBySerial(serial);
    // Looked up besides the device, because a missing device alone doesn't tell an unknown serial
    // from a box that still waits for activation.
    const box = gatewayBoxes.find(identifier);
    // The order decides the reason: a device already in this organization is ignored, one in
    // another is a conflict, a serial without a box is invalid, and a box sold to another
    // organization is unauthorized. A box without soldTo can go to whichever organization asks.
    if (device?.organizationId === organizationId) {
      ignoredIdentifiers.push({ identifier, hasReadPermission: mayForDevice('readDevices', device, asker) });
    } else if (device) conflictIdentifiers.push(identifier);
    else if (!box) invalidIdentifiers.push(identifier);
    else if ((box.soldTo ?? organizationId) !== organizationId) unauthorizedIdentifiers.push(identifier);
    else addVehicle(box, organizationId, tagIds);
  }
  return { invalidIdentifiers, unauthorizedIdentifiers, conflictIdentifiers, ignoredIdentifiers };
}

/** An installer who is limited to some tags must name at least one, and only tags of his. */
function assertMayActivate(organizationId: number, tagIds: readonly number[], asker: Asker): void {
  assertMay('activateDevices', organizationId, asker);
  const isHis = makeRightFilter('activateDevices', organizationId, asker);
  const mayGive = (id: number) => tags.find(id)?.organizationId === organizationId && isHis([id]);
  // The first test is needed for an empty list, on which every() is true by itself. The second
  // asks for each tag singly whether it belongs to this organization and to the asker.
  if (!isHis(tagIds) || !tagIds.every(mayGive)) throw new Refusal('These tags are not yours to give', 'unauthorized');
}

/** It is called by its serial until somebody names it. */
function addVehicle(box: GatewayBox, organizationId: number, tagIds: readonly number[]): void {
  // Counts the boxes that have a vehicle, so with three of them the next id is the first id plus
  // 3. The count has to be taken before this box gets its vehicle, and ids stay unique only as
  // long as no box loses its own.
  const id = FIRST_ID_OF_ACTIVATED + gatewayBoxes.all().filter(({ vehicleId }) => vehicleId).length;
  const { serial } = box;
  vehicles.put({
    id,
    name: serial,
    kind: 'vehicle',
    serial,
    vin: '',
    organizationId,
    tagIds: [...new Set(tagIds)],
    ...switchOnGateway(box, worldNowMs()),
  });
  amendPapers(id, { licensePlate: '' });
  // From here on findDeviceBySerial goes from the box to the vehicle, so the vehicle's record has
  // to exist already.
  gatewayBoxes.change(box.id, { vehicleId: id });
}
