/** A short run of the monkey in each app. `tools/check_monkey.ts` has the long ones, and takes a failing walk again. */
import { expect } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { appNames } from './monkey/monkey_apps.ts';
import { runMonkey } from './monkey/monkey_run.ts';
import { worldTest } from './world.ts';

/** On a busy machine the monkey takes fewer steps, rather than hold up all other tests. */
const short = { steps: 40, withinMs: 20 * MILLISECONDS_IN_SECOND };

for (const appName of appNames) {
  worldTest(`a monkey finds nothing wrong in the app "${appName}"`, async ({ browser, programUrl }) => {
    const { failures } = await runMonkey({ browser, programUrl }, { appName, seed: 1, ...short });
    expect(failures, failures.join('\n\n')).toEqual([]);
  });
}
