/*
 * Renders the certify page with props given by hand and checks which handlers its controls call,
 * and in what order. `showPage` records the calls by name in one array, so a test can compare the
 * whole sequence at once. The table of cases covers the page outside a wizard, the group after it
 * the page inside one.
 */
import { fireEvent, screen } from '@testing-library/react';
import { describe, expect, test } from 'vitest';
import { connectedComponentToDumbComponent } from '#design_system/component_factory.tsx';
import { DriverHosCertifyLogPageComponent } from '#driver/hos_pages/certifying/driver_hos_certify_log_page_component.tsx';
import { mockCertifyTableRows } from '#driver/hos_pages/certifying/driver_hos_certify_log_table_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const Page = connectedComponentToDumbComponent(DriverHosCertifyLogPageComponent, new Map());

/** Answers with what the page has dispatched. */
function showPage(props: object) {
  // Returned while the page is still open: later clicks go on filling the same array, so a test
  // must compare it after its last click.
  const calls: string[] = [];
  const handlers = ['certify', 'finishStep', 'markSignInPromptShown', 'pauseWizard', 'skipStep', 'showWizardHelp'].map(
    (name) => [name, () => calls.push(name)],
  );
  // Two recent days and one older day, which the row counts below rest on.
  const days = { recentDays: mockCertifyTableRows, olderDays: [{ values: ['Tue, Sep 29'] }] };
  // `props` is spread last, so that a case can override each default and handler.
  showWithStore(<Page certifyType="bulk" hasLogsToCertify {...days} {...Object.fromEntries(handlers)} {...props} />);
  return calls;
}

// The last number is the count of rows: none for a single day even with six months of logs, 2
// recent ones for "bulk", and 2 + 1 = 3 with the older day.
test.each([
  ['one day has no table', { certifyType: 'single', hasSixMonthsOfLogs: true }, 0],
  ['all days are listed', {}, 2],
  ['with the older ones, where six months are kept', { hasSixMonthsOfLogs: true }, 3],
])('%s', (_, props, rows) => {
  const calls = showPage(props);
  expect(screen.queryAllByTestId('driver-hos-certify-log-table-row')).toHaveLength(rows);
  fireEvent.click(screen.getByText('Agree - Submit'));
  expect(calls).toEqual(['certify']);
});

describe('in a wizard', () => {
  // The sign-in mark comes first because an effect sets it on mount, before any click.
  test('agreeing goes on to the next step, and the sign-in does not ask again', () => {
    const calls = showPage({ isInWizard: true });
    for (const control of [
      'nav-bar-left-button-content',
      'nav-bar-right-button-content',
      'driver-hos-certify-log-agree-button',
    ])
      fireEvent.click(screen.getByTestId(control));
    expect(calls).toEqual(['markSignInPromptShown', 'pauseWizard', 'skipStep', 'certify', 'finishStep']);
  });

  // A disabled button must swallow the click, and without logs the effect must not set the sign-in
  // mark either, so the list stays empty.
  test('a required step that is still looking for logs offers nothing', () => {
    const calls = showPage({
      isInWizard: true,
      hasLogsToCertify: false,
      isStepRequired: true,
      hasRequiredStepsLeft: true,
      isWizardLoading: true,
    });
    screen.getByText('Checking for uncertified logs…');
    fireEvent.click(screen.getByText('Agree & Certify'));
    expect(screen.queryAllByTestId(/^nav-bar-.*-button-content$/)).toEqual([]);
    expect(calls).toEqual([]);
  });
});
