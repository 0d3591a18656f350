import { authorIn, belongsTo } from '../access.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { gatewayRenamings, vehicles } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Query: {
    device(_: unknown, { id }: { id: number }, asker: Asker) {
      const gateway = vehicles.find(id);
      return gateway && belongsTo(asker, gateway.organizationId) ? gateway : undefined;
    },
  },
  Device: {
    renamings: ({ id }: Vehicle) => gatewayRenamings.all().filter(({ gatewayId }) => gatewayId === id),
  },
  Mutation: {
    updateDeviceName(_: unknown, { deviceId, name }: { deviceId: number; name: string }, asker: Asker) {
      const renamedBy = authorIn(vehicles.get(deviceId).organizationId, asker);
      const id = gatewayRenamings.all().length + 1;
      gatewayRenamings.put({ id, gatewayId: deviceId, name, renamedBy, atMs: asker.nowMs() });
      return vehicles.change(deviceId, { name });
    },
  },
} satisfies Resolvers;
