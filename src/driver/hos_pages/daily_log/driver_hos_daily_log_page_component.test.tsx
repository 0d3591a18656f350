/*
 * Drives the daily log page through a rendered driver app and checks what the driver can read and
 * press there. Each test opens the page for a named driver and a day offset, acts through the
 * returned helpers, and then reads the screen by test id or text. Actions are awaited before the
 * next read, because the assertions look at the screen as it stands at that moment.
 */
import '#test/apps/as_driver_app.ts';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { BORDER_CHECK_NOTE, BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { isDisabled, openDailyLog, textOf } from '#test/driver/log_pages.tsx';

/**
 * Takes the flag first and returns a function, so that the setting is changed when that function
 * is called and not while the arguments of openDailyLog are being built.
 */
const allowEdits = (editCertifiedHosLogsEnabled: boolean) => () =>
  driverAppLevers.setOrganizationSettings({
    organizationId: haulage,
    settings: { settingsProto: { editCertifiedHosLogsEnabled } },
  });

test('a certified day that may not be edited says so, for each log with its own reason', async () => {
  const pages = await openDailyLog('maria', 1, allowEdits(false));
  // The page hands the bar an empty label when the day is locked, and the test expects no button
  // content at all from that.
  expect(screen.queryByTestId('nav-bar-right-button-content')).toBeNull();
  expect(textOf('hosDailyLogPage_certifyAndSubmit_button')).toBe('Certified');
  expect(isDisabled('hosDailyLogPage_certifyAndSubmit_button')).toBe(true);
  for (const [row, id] of [
    [1, 'hos-message-certifiedLogsCannotBeEdited'],
    [2, 'hos-message-autoDutyLogsCannotBeEdited'],
  ]) {
    await pages.press(`hosLogRow_${row}_edit_button`);
    expect(pages.app.alert).toMatchObject({ title: { id } });
    // The alert of row 1 has to be answered before row 2 is pressed, or the second pass could meet
    // the first alert.
    await pages.step(() => pages.app.press());
  }
});

test('where it may, a change of its forms asks for the certification again', async () => {
  const pages = await openDailyLog('maria', 1, allowEdits(true));
  await pages.press('driver-hos-daily-log-page-shippingId-button');
  // getByText throws when nothing matches, so this line is an assertion without an expect.
  screen.getByText('You must re-certify this log for your edits to take effect.');
  expect(textOf('globalInputTextPage-confirm-button')).toBe('Agree - Save and Re-certify');
  // Going back leaves the text page without a save, so the entry below starts from the log again.
  await pages.pressBackButton();
  await pages.enterText('driver-hos-daily-log-page-shippingId-button', 'BOL-9');
  expect(textOf('driver-hos-daily-log-page-shippingId-button')).toContain('BOL-9');
});

test('a trailer that is shown with its plate is saved without it', async () => {
  const pages = await openDailyLog('tom', 0);
  const row = 'driver-hos-daily-log-page-trailer-button';
  const shown = textOf(row);
  expect(shown).toMatch(/T108 \(.+\)/);
  await pages.press(row);
  await pages.press('globalInputTextPage-confirm-button');
  // Confirming without typing must leave the row exactly as it was, plate included.
  expect(textOf(row)).toBe(shown);
  await pages.enterText(row, 'T108, T110');
  expect(textOf(row)).toMatch(/T108 \(.+\), T110/);
});

test('the log that the border check makes up has no way to be edited', async () => {
  const pages = await openDailyLog('claire', 0);
  // A function and not a stored value, since the button has to be looked up again after the region
  // changes.
  const editsLast = () => screen.queryByTestId('hosLogRow_last_edit_button') !== null;
  expect(editsLast()).toBe(true);
  await pages.step(() => pages.app.dispatch(driverSetBorderCheckRegion(BorderCheckRegions.US)));
  screen.getByText(BORDER_CHECK_NOTE);
  expect(editsLast()).toBe(false);
  // The first row keeps its button, which shows that editing is withdrawn from the last row and
  // not from the whole day.
  screen.getByTestId('hosLogRow_0_edit_button');
});

test('the arrows stop at today, and a press on a violation picks it out on the chart', async () => {
  const pages = await openDailyLog('tom', 0);
  expect(isDisabled('globalArrowNavBar_right_button')).toBe(true);
  for (let day = 0; day < 3; day += 1) await pages.press('globalArrowNavBar_left_button');
  // Three steps back from an offset of 0 end on May 31st, so the test's today is June 3rd, 2024.
  screen.getByText('Friday, May 31st, 2024');

  const shading = () => screen.getAllByTestId('driver-hos-chart-range')[0]?.getAttribute('opacity');
  const pressViolation = () =>
    pages.step(() => fireEvent.click(screen.getAllByTestId(/^driver-daily-log-page-violation-row-/)[0] as HTMLElement));
  expect(shading()).toBe('0.4');
  await pressViolation();
  expect(shading()).toBe('0.9');
  // The second press on the same row clears the selection, and the shading falls back from 0.9 to
  // 0.4.
  await pressViolation();
  expect(shading()).toBe('0.4');
});
