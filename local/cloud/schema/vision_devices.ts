/*
 * Hands out a vision device's network configuration, chosen by the organization that the device
 * belongs to.
 */
import type { VisionDevice } from '../demo/vision_devices.ts';
import { networkConfigOf } from '../demo/vision_devices.ts';
import type { Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Device: { networkConfigBase64String: ({ organizationId }: VisionDevice) => networkConfigOf(organizationId) },
} satisfies Resolvers;
