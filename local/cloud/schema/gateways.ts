/*
 * Finds a single gateway for a driver or a user of the office, and renames one while noting who
 * did it. Gateways and vehicles share their records and ids here.
 */
import { authorIn, findCurrentDriver } from '../access.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { gatewayRenamings, renameGateway, vehicles } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { findDeviceBySerial } from '../installs/activations.ts';
import { mayForDevice } from '../rights.ts';
import { findWatchedGateway } from '../sites/site_access.ts';

export const resolvers = {
  Query: {
    device(_: unknown, { id, serial }: { id?: number | null; serial?: string | null }, asker: Asker) {
      // A serial takes precedence over an id. If nothing is found, the id is tried among the
      // watched gateways, with 0 in place of a missing one.
      const gateway = typeof serial === 'string' ? findDeviceBySerial(serial) : vehicles.find(id ?? 0);
      if (!gateway) return findWatchedGateway(id ?? 0, asker);
      // False when no driver is signed in, since undefined equals no organization's id. The
      // office's right then decides.
      const isOwnDriver = findCurrentDriver(asker)?.organizationId === gateway.organizationId;
      return isOwnDriver || mayForDevice('readDevices', gateway, asker) ? gateway : undefined;
    },
  },
  Device: {
    renamings: ({ id }: Vehicle) => gatewayRenamings.all().filter(({ gatewayId }) => gatewayId === id),
  },
  Mutation: {
    updateDeviceName(_: unknown, { deviceId, name }: { deviceId: number; name: string }, asker: Asker) {
      const device = vehicles.recall(deviceId);
      // Checked before the device is sought on the list, so an asker without the right is refused
      // even for one that has been removed.
      const renamedBy = authorIn(device.organizationId, asker);
      // The office has taken the device off the list since.
      if (!vehicles.find(deviceId)) return device;
      return renameGateway(deviceId, name, renamedBy, asker.nowMs());
    },
  },
} satisfies Resolvers;
