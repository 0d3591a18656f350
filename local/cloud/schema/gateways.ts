import { authorIn, findCurrentDriver } from '../access.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { gatewayRenamings, renameGateway, vehicles } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { mayForDevice } from '../rights.ts';

export const resolvers = {
  Query: {
    device(_: unknown, { id }: { id: number }, asker: Asker) {
      const gateway = vehicles.find(id);
      if (!gateway) return undefined;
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
      const renamedBy = authorIn(device.organizationId, asker);
      // The office has taken it off the list since.
      if (!vehicles.find(deviceId)) return device;
      return renameGateway(deviceId, name, renamedBy, asker.nowMs());
    },
  },
} satisfies Resolvers;
