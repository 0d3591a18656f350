/*
 * Weighs a heartbeat during a wizard against one while the wizard is paused. Each round times
 * 2,000 heartbeats in the wizard, pauses it, times as many again and resumes it for the next
 * round; the median of the nine ratios is the figure. This import stands first because it is
 * loaded for its effect alone, before the modules below it.
 */
import '../test/as_driver_app.ts';
import { deviceNow } from '#core/synced_clock.ts';
import { driverPauseWizard, driverResumeWizard } from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { openDriverApp } from '../test/driver_app.ts';
import { giveWizard } from '../test/driver_wizards.ts';
import { median, millisecondsOf } from './timing.ts';

export const name = 'wizards';

const HEARTBEATS = 2000;
const RUNS = 9;

export async function run() {
  const { app, close } = openDriverApp();
  try {
    await app.start();
    giveWizard('tom', [{ name: 'certifyLogs' }]);
    await app.signIn('tom');
    const beat = () => {
      for (let i = 0; i < HEARTBEATS; i += 1) app.dispatch(globalHeartbeat(deviceNow()));
    };
    const ratios: number[] = [];
    for (let i = 0; i < RUNS; i += 1) {
      await app.pass(5000);
      // Had the wizard ended, both timings would be taken outside it and the ratio would come out
      // near 1, well within the limit.
      if (!app.select(selectDriverCurrentWizardIsActive)) throw new Error('The wizard has left its step');
      const inWizardMs = await millisecondsOf(beat);
      app.dispatch(driverPauseWizard());
      await app.pass(5000);
      // 30 ms inside against 20 ms outside gives 1.5.
      ratios.push(inWizardMs / (await millisecondsOf(beat)));
      app.dispatch(driverResumeWizard(KorvaneDriverPaths.home));
    }
    return [
      {
        figure: 'a heartbeat on a step whose loading is over, against one outside a wizard',
        value: median(ratios),
        limit: 2,
      },
    ];
  } finally {
    await close();
  }
}
