/*
 * Drives the whole driver app through the perf toggles and checks what reaches the perf server,
 * what is measured and which alerts show.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { getLogShipper } from '#device/diagnostics/perf_log_shipper.ts';
import { getIsMeasuringPerf } from '#device/diagnostics/performance_timers.ts';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import { selectInternalIsSendingPerfServerLogs } from '#frame/toggles/toggles_selectors.ts';
import { levers } from '#local/levers/levers.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

test('a recording reaches the perf server with its stream of lines, which then ends', async () => {
  const app = await startDriverApp();
  // The first isMeasuringPerf starts the recording and the second ends it; both options are
  // switched on before.
  for (const name of [
    'isMeasuringSelectorCausedRecomputations',
    'isSendingPerfServerLogs',
    'isMeasuringPerf',
    'isMeasuringPerf',
  ] as const) {
    app.dispatch(globalToggle(name));
    // The pause between those two gives the duration of 3000, and the last one outlasts the
    // one-second grace after which log sending is switched off.
    await app.pass(3000);
  }
  const { dumps, logLines } = levers.readPerfServer();
  expect(dumps).toMatchObject([
    {
      duration: 3000,
      logId: logLines[0]?.logId ?? 'none',
      perfs: {
        timings: expect.arrayContaining([expect.objectContaining({ area: 'dispatch', name: 'GLOBAL_HEARTBEAT' })]),
        selectorCausedRecomputations: { selectState: expect.any(Number) },
      },
    },
  ]);
  expect([app.select(selectInternalIsSendingPerfServerLogs), getLogShipper()]).toEqual([false, undefined]);
  expect(app.phone.alerts).toEqual([{ title: 'Sent perf', message: 'Go check perf server.' }]);
});

// No answer at all raises the alert; a body other than 'pong' stays silent. Either way the command
// returns before it sets the measuring flag.
test.each([
  ['does not answer', undefined, ['Failed']],
  ['is another', { body: 'hello' }, []],
])('nothing is recorded for a server that %s', async (_, answer, titles) => {
  const app = await startDriverApp();
  app.phone.http.answer = async () => answer;
  app.dispatch(globalToggle('isMeasuringPerf'));
  await app.pass(1000);
  expect([getIsMeasuringPerf(), app.phone.alerts.map(({ title }) => title)]).toEqual([false, titles]);
});
