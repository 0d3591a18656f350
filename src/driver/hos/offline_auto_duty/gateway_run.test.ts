import { expect, test } from 'vitest';
import { runGateway } from '#test/random_runs/gateway_run.ts';

// More seeds: npx tsx tools/check_gateway.ts
test('offline, with a bad link to the truck, the log on the phone says what happened', async () => {
  await expect(runGateway(6, undefined, 10)).resolves.toBeUndefined();
}, 120_000);
