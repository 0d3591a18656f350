/*
 * Gives out UUIDs drawn by the platform's own `crypto.randomUUID`, as a service.
 */
import { makeService } from '#device/service.ts';

export interface DeviceRandom {
  /** A random UUID (version 4). */
  uuid(): string;
}

export const deviceRandom = makeService<DeviceRandom>(() => ({ uuid: () => crypto.randomUUID() }));
