/** What the office changes of a vehicle or an asset. */

import { validateVinSkipCheckDigit } from '#core/texts/vin.ts';
import { tagIdsOfDevice, tags } from '../demo/tags.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { devicesOf, renameGateway, vehicles } from '../demo/vehicles.ts';
import { amendPapers, correctOdometer } from '../equipment/vehicle_papers.ts';
import type { ArgsOf, Asker } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { assertMayForDevice, makeRightFilter } from '../rights.ts';

type DeviceConfig = ArgsOf<'BrixFleetUpdateDevice'>['config'];

/** Everything is checked before anything is changed. */
export function updateDevice(device: Vehicle, config: DeviceConfig, asker: Asker): Vehicle {
  const user = assertMayForDevice('writeDevices', device, asker);
  const name = config.name?.trim() ?? device.name;
  const vin = config.vin ?? device.vin;
  if (!name) throw new Refusal('A device needs a name', 'invalid');
  if (vin !== device.vin) assertVinIsFree(device, vin);
  const tagIds = config.tagIds ? checkTags(device, config.tagIds, asker) : undefined;

  // It has checks of its own, so it is the first change.
  if (typeof config.manualOdometerMeters === 'number')
    correctOdometer(device, config.manualOdometerMeters, asker.nowMs());
  if (typeof config.licensePlate === 'string') amendPapers(device.id, { licensePlate: config.licensePlate.trim() });
  if (name !== device.name) renameGateway(device.id, name, `user:${user.id}`, asker.nowMs());
  return vehicles.change(device.id, { vin, ...(tagIds && { tagIds }) });
}

/** A log names its vehicle by the VIN. */
function assertVinIsFree({ organizationId }: Vehicle, vin: string): void {
  if (vin === '') return;
  if (!validateVinSkipCheckDigit(vin)) throw new Refusal('A VIN has 17 characters', 'invalid');
  if (devicesOf(organizationId).some((other) => other.vin === vin))
    throw new Refusal('Another vehicle has this VIN', 'invalid');
}

/** A user who is limited to some tags may not hand the device to others, or to nobody. */
function checkTags(device: Vehicle, tagIds: readonly number[], asker: Asker): readonly number[] {
  const { organizationId } = device;
  const foreignId = tagIds.find((id) => tags.find(id)?.organizationId !== organizationId);
  if (foreignId !== undefined) throw new Refusal(`There is no tag ${foreignId}`, 'not found');
  const isHis = makeRightFilter('writeDevices', organizationId, asker);
  const added = tagIds.filter((id) => !tagIdsOfDevice(device).includes(id));
  if (!isHis(tagIds) || !added.every((id) => isHis([id])))
    throw new Refusal('These tags are not yours to give', 'unauthorized');
  return [...new Set(tagIds)];
}
