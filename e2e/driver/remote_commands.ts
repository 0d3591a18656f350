/** What support does to a phone from afar. */

import { expect } from 'vitest';
import type { TestWorld } from '../world.ts';

/** Issues the command, waits until the phone has completed it, and gives what the phone uploaded. */
export async function runRemoteCommand(world: TestWorld, commandType: string, queueName?: string) {
  const id = await world.pull('issueRemoteCommand', { commandType, ...(queueName && { queueName }) });
  const read = () => world.pull('readRemoteCommand', { id });
  await expect.poll(async () => (await read()).completedAt).toBeDefined();
  return (await read()).result;
}
