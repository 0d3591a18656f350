/*
 * Runs the edit page inside the driver app on demo data, from the daily log through to the saved
 * result. The tests press elements by test id, read the screen, and look into the store where the
 * screen does not show enough. Between them they cover recorded driving with and without a
 * possible swap, a recorded location, the wait for the violation check, and form values left over
 * from another day. The import without names is there for its effects and stands first so that it
 * runs before the modules below.
 */
import '#test/apps/as_driver_app.ts';
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { selectDriverHosAddRemarkPageTimeMs } from '#driver/hos/daily_log/remark_form_selectors.ts';
import { selectDriverHosGraphEditStartTimeMs } from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import { changeDriverHosGraphEditDutyStatusId } from '#driver/hos_pages/graph_edit/graph_edit_form_actions.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import type { Flags } from '#local/cloud/demo/driver_app_flags.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { isDisabled, openDailyLog, textOf } from '#test/driver/log_pages.tsx';

/**
 * Returns a function and does nothing yet, so openDailyLog can decide when the flags are set.
 */
const setFlags = (flags: Flags) => () => driverAppLevers.setFlags({ organizationId: haulage, flags });
/** In the demo's shifts the third log of a day is the first drive. */
const firstDrive = 'hosLogRow_2';

// Needs a log that is automatic and has no swap tab, the one case in which the page has no tabs
// and falls back to the notice.
test('recorded driving that nobody can take over offers a remark, never an empty page', async () => {
  const pages = await openDailyLog('tom', 2, setFlags({ hasHosRestrictedTimeRemarkEditDriver: true }));
  await pages.press(`${firstDrive}_remark_button`);
  const startMs = pages.app.select(selectDriverHosGraphEditStartTimeMs);
  // Makes the later comparison mean something: the page passes a time on only when the start is a
  // real number and not cleanFormValue.
  expect(startMs).toEqual(expect.any(Number));
  screen.getByText('Per the ELD mandate, automatically recorded driving time cannot be edited.');
  await pages.press('driver-hos-graph-edit-add-remark-button');
  screen.getByLabelText('DriverHosAddRemarkPage');
  // The page passes on the later of the log's start and the chart's start, so equality holds
  // because this drive begins within the day.
  expect(pages.app.select(selectDriverHosAddRemarkPageTimeMs)).toBe(startMs);
  // One step back reaches the daily log, because the remark page took the edit page's place in the
  // navigation.
  await pages.press('nav-bar-left-button-content');
  screen.getByLabelText('DriverHosDailyLogPage');
});

test('a recorded place cannot be changed, and the row says why', async () => {
  const pages = await openDailyLog('tom', 2);
  await pages.press('hosLogRow_1_edit_button');
  expect(textOf('driver-hos-graph-edit-remark-row')).toContain('Pre-Trip Inspection');
  // This row is disabled, so the alert shows that a disabled press still gets an answer.
  await pages.press('driver-hos-graph-edit-location-row');
  expect(pages.app.alert).toMatchObject({ title: expect.stringContaining('locations must be automatically recorded') });
});

test('a new edit starts empty, and cannot be saved while a change is being examined', async () => {
  const pages = await openDailyLog('tom', 2);
  await pages.press('nav-bar-right-button-content');
  expect(screen.queryByTestId('driver-hos-chart-choice')).toBeNull();
  // One hour is picked and the chart reads 1:00 AM, the first time the choice appears on it.
  await pages.pickTime('driver-hos-graph-edit-start-time-row', MILLISECONDS_IN_HOUR);
  expect(textOf('driver-hos-chart-choice')).toBe('1:00 AM');

  // Dispatched inside act so that React has rendered the change before the next line looks at the
  // button.
  act(() => pages.app.dispatch(changeDriverHosGraphEditDutyStatusId(ON_DUTY_ID)));
  expect(isDisabled('driver-hos-graph-edit-save-button')).toBe(true);
  // The step does nothing itself; it gives the pending check the chance to finish, after which the
  // button is enabled.
  await pages.step(() => {});
  expect(isDisabled('driver-hos-graph-edit-save-button')).toBe(false);
});

test('recorded driving of a team opens as a swap, which goes to the co-driver who was there', async () => {
  const pages = await openDailyLog('dana', 2);
  await pages.press(`${firstDrive}_edit_button`);
  // With the swap as the only tab, the page renders it without a tab bar, so the other tab's title
  // must be absent.
  expect(screen.queryByText('My Log')).toBeNull();
  expect(isDisabled('driver-hos-team-driver-swap-save-button')).toBe(true);
  await pages.press('driver-hos-team-driver-swap-codriver-row');
  await pages.press(`driver-hos-team-driver-swap-option-${demoDrivers.eli}`);
  await pages.press('driver-hos-team-driver-swap-save-button');
  screen.getByLabelText('DriverHosDailyLogPage');
  expect(hoursOf(demoDrivers.eli).pendingCarrierEdits).not.toEqual([]);
});

test("a new swap doesn't start with the range of a log that was opened on another day", async () => {
  const pages = await openDailyLog('dana', 2);
  await pages.press(`${firstDrive}_edit_button`);
  // Shows that the first log did fill in the start time; without this, the last expectation could
  // pass with nothing to clear.
  expect(textOf('driver-hos-team-driver-swap-start-time-row')).not.toContain('Required');
  await pages.pressBackButton();

  await pages.openDay(3);
  await pages.press('nav-bar-right-button-content');
  // A new edit offers both tabs, so the swap has to be opened by its title.
  await pages.step(() => fireEvent.click(screen.getByText('Team Driver Swap')));
  expect(textOf('driver-hos-team-driver-swap-start-time-row')).toContain('Required');
});
