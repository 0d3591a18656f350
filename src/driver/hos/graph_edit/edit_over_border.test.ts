import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  driverHosEditBeginNew,
  driverHosEditFetchViolations,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import { selectDriverHosGraphEditViolations } from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { fillForms, openDay } from '#test/driver/driver_app_days.ts';
import { instantOf } from '#test/hours/hos_scenarios.ts';
import { recordHours } from '#test/hours/hours_stories.ts';

// With the edit the driver has driven for 12 hours and 40 minutes: one more than the law of Michigan allows, not that
// of Ontario.
test.each([
  ['14:30 ~ MI', ['Shift Driving Limit']],
  ['14:30 ~', []],
])('an edit is judged by the rules of the place that the marks tell: %s', async (mark, violations) => {
  const at = (clock: string) => instantOf(`2024-06-04 ${clock}`, 'America/Toronto');
  const app = await startDriverApp({ nowMs: at('19:00') });
  recordHours({ driver: 'claire', log: [`2024-06-04: 05:00 ON ON, 05:30 D, 12:00 OFF, 12:30 D, ${mark}, 17:00 ON`] });
  await app.signIn('claire');
  await openDay(app, 0);
  app.dispatch(driverHosEditBeginNew());
  await app.pass(MILLISECONDS_IN_SECOND);
  fillForms(app, {
    'driverHosGraphEdit.startTimeMs': at('17:00'),
    'driverHosGraphEdit.endTimeMs': at('18:40'),
    'driverHosGraphEdit.dutyStatusId': DRIVING_ID,
    'driverHosGraphEdit.remark': 'Forgot it',
  });
  app.dispatch(driverHosEditFetchViolations());
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  expect(app.select(selectDriverHosGraphEditViolations).map(({ Description }) => Description)).toEqual(violations);
});
