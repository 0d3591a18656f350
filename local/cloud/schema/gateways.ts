import { authorIn, belongsTo } from '../access.ts';
import type { Gateway } from '../demo/gateways.ts';
import { gatewayRenamings, gateways } from '../demo/gateways.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Query: {
    device(_: unknown, { id }: { id: number }, asker: Asker) {
      const gateway = gateways.find(id);
      return gateway && belongsTo(asker, gateway.organizationId) ? gateway : undefined;
    },
  },
  Device: {
    renamings: ({ id }: Gateway) => gatewayRenamings.all().filter(({ gatewayId }) => gatewayId === id),
  },
  Mutation: {
    updateDeviceName(_: unknown, { deviceId, name }: { deviceId: number; name: string }, asker: Asker) {
      const renamedBy = authorIn(gateways.get(deviceId).organizationId, asker);
      const id = gatewayRenamings.all().length + 1;
      gatewayRenamings.put({ id, gatewayId: deviceId, name, renamedBy, atMs: asker.nowMs() });
      return gateways.change(deviceId, { name });
    },
  },
} satisfies Resolvers;
