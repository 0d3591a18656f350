// The client adds little to the time that WebRTC itself takes.

import { dashcamIdOf } from '#local/cloud/demo/dashcams.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { LivestreamPage } from '../../e2e/fleet/livestream_page.tsx';
import { openLivestreamPage } from '../../e2e/fleet/livestream_steps.ts';
import { phone, withBenchedProgram } from './benched_page.ts';
import { median } from './timing.ts';

/**
 * Exists only in the page. The declaration gives the type to the functions passed to `evaluate`,
 * and using the name outside them would fail here in Node.
 */
declare const livestream: LivestreamPage;

export const name = 'livestream';

const RUNS = 7;

export function run() {
  return withBenchedProgram(async (browser, baseURL) => {
    const page = await browser.newPage({ ...phone, baseURL });
    await openLivestreamPage(page);
    const dashcamId = dashcamIdOf(demoVehicles.truck17);
    const times = { bare: [] as number[], client: [] as number[] };
    for (let i = 0; i < RUNS; i += 1) {
      // `finally` passes the measured time through and stops the stream even after a failure, so
      // the next start never meets one that still runs. The bare connection comes first in each
      // round, as the measure for the client's start after it.
      times.bare.push(await page.evaluate((id) => livestream.startBare(id).finally(livestream.stop), dashcamId));
      times.client.push(
        await page.evaluate((id) => livestream.start(id, ['FORWARD_CAMERA']).finally(livestream.stop), dashcamId),
      );
    }
    return [
      {
        figure: 'from the start to the first picture, against a bare peer connection',
        value: median(times.client) / median(times.bare),
        limit: 2,
      },
    ];
  });
}
