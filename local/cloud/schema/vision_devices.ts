import type { Organization } from '../demo/organizations.ts';
import type { VisionDevice } from '../demo/vision_devices.ts';
import { networkConfigOf, visionDevices } from '../demo/vision_devices.ts';
import type { Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Organization: {
    visionDevices: ({ id }: Organization) => visionDevices.all().filter(({ organizationId }) => organizationId === id),
  },
  VisionDevice: {
    showConnected: ({ isConnected }: VisionDevice) => isConnected,
    networkConfigBase64String: ({ organizationId }: VisionDevice) => networkConfigOf(organizationId),
  },
} satisfies Resolvers;
