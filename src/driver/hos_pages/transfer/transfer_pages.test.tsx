/*
 * Runs the transfer screens against a real store and checks what the driver sees and where he ends
 * up. The options alert is tested as a table of check results and expected paths, the form page
 * through one visit from opening to unmounting, and the errors page by its texts. The fake phone's
 * clock is fixed, so the dates in the expected texts hold on any day.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import type { DriverHosTransferLogsState } from '#driver/hos/transfer/driver_hos_transfer_logs_state.ts';
import { initialDriverHosTransferLogsState } from '#driver/hos/transfer/driver_hos_transfer_logs_state.ts';
import { DriverHosTransferLogsErrorsPageComponent } from '#driver/hos_pages/transfer/driver_hos_transfer_logs_errors_page_component.tsx';
import { DriverHosTransferLogsOptionsAlertComponent } from '#driver/hos_pages/transfer/driver_hos_transfer_logs_options_alert_component.tsx';
import { DriverHosTransferLogsPageComponent } from '#driver/hos_pages/transfer/driver_hos_transfer_logs_page_component.tsx';
import { selectDriverHosTransferLogsEmailSenderFormText } from '#frame/forms/forms_selectors.ts';
import { DriverTransferLogsRequestType, KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToTransferLogs } from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { HoursOptions } from '#test/driver/driver_hours_state.ts';
import { inCanada, makeHoursState, timeOfDayMs } from '#test/driver/driver_hours_state.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

/**
 * The feature flag is needed besides the Canadian settings, since the page shows the sender field
 * only with it.
 */
const canadaEld: HoursOptions = { ...inCanada(), log: 'ON 08:00', features: { hasCanadaEldFeatures: true } };
const errorsPage = KorvaneDriverPaths.hosTransferLogsErrors;
/**
 * One error code is enough to count as refused.
 */
const refused = { vettedErrors: [0] };
/**
 * The error list is empty here because the check is still running, which must not be taken for a
 * passed check.
 */
const checking = { vettedErrors: [], isLoadingVettedErrors: true };

/**
 * Replaces the whole transfer slice of the state. The initial slice is spread first, so a test
 * names only the fields that differ from it.
 */
function withCheck(options: HoursOptions, check: Partial<DriverHosTransferLogsState>): RootState {
  return { ...makeHoursState(options), driverHosTransferLogs: { ...initialDriverHosTransferLogsState, ...check } };
}

// Vitest calls a function returned from `beforeEach` after the test, so returning `restore` undoes
// the fake phone each time.
beforeEach(() => installFakePhone({ nowMs: timeOfDayMs('12:00') }).restore);

// Each row holds the option's test id, the state of the check, the hours setup and the expected
// path. `undefined` means the click leads nowhere, as for the DOT email while the check runs.
// Found errors divert the web services and Transport Canada options to the errors page, while
// mailing to oneself goes ahead even with errors and a running check.
test.each<[string, Partial<DriverHosTransferLogsState>, HoursOptions, string | undefined]>([
  ['hos-prompt-emailToDot', {}, {}, '/driver/hos/transferLogs/emailToDot'],
  ['hos-prompt-emailToDot', checking, {}, undefined],
  ['reusable-noun-wirelessWebServices-2', refused, {}, errorsPage],
  ['hos-prompt-emailToSelf', { ...checking, ...refused }, {}, '/driver/hos/transferLogs/emailToCustomRecipient'],
  ['hos-prompt-emailToTransportCanada', {}, canadaEld, '/driver/hos/transferLogs/emailToTransportCanada'],
  ['hos-prompt-emailToTransportCanada', refused, canadaEld, errorsPage],
])('the option %s with the check at %j', (testID, check, options, path) => {
  // `dismiss` does nothing, as only the path after the click matters here.
  const alert = <DriverHosTransferLogsOptionsAlertComponent blockingAlertId="1" dismiss={() => {}} />;
  const { store } = showWithStore(alert, withCheck(options, check));
  fireEvent.click(screen.getByTestId(testID));
  expect(selectGlobalCurrentPath(store.getState())).toBe(path);
});

test('the page names the days, stays while it slides away, and then forgets what was typed', () => {
  const { store, unmount } = showWithStore(<DriverHosTransferLogsPageComponent />, makeHoursState(canadaEld));
  // The page takes its request type from the route and renders nothing without one, so this has to
  // come before any lookup.
  act(() => store.dispatch(navigateToTransferLogs(DriverTransferLogsRequestType.emailToTransportCanada)));
  // Fifteen days back from Jun 3 is May 19: three days reach May 31, twelve more reach May 19.
  expect(screen.getByText('Send logs from May 19, 2024 to Jun 3, 2024')).toBeTruthy();
  fireEvent.change(screen.getByTestId('hosTransferPage-input-senderEmail'), {
    target: { value: 'claire@maple.example' },
  });
  // The route loses its request type here while the component stays mounted. Without the freeze
  // the page would render null and the next lookup would fail.
  act(() => store.dispatch(globalPopNavigation()));
  expect(screen.getByDisplayValue('claire@maple.example')).toBeTruthy();
  // Only unmounting runs the cleanup that clears the form, so the store is read after it.
  unmount();
  expect(selectDriverHosTransferLogsEmailSenderFormText(store.getState())).toBe('');
});

// Two codes go in and two texts have to come out, one of them the general fallback, so an
// unfamiliar code neither breaks the page nor disappears.
test('the errors page words every reason, also one that this version does not know', () => {
  showWithStore(<DriverHosTransferLogsErrorsPageComponent />, withCheck({}, { vettedErrors: [0, 11] }));
  expect(screen.getByText('The DOT number for the carrier must be entered.')).toBeTruthy();
  expect(screen.getByText('Unknown error (contact administrator)')).toBeTruthy();
});
