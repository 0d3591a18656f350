/*
 * Checks the transfer page and the transfer button on the state of the app alone, without a cloud.
 * The tests read the mutation that a submission puts out, then play the backend by sending a
 * success or failure for it, and look at the page, the toasts and whether a transfer is still
 * pending. The outcome has to carry the name and uuid of the mutation it answers, which is why the
 * helper hands both back.
 */
import { describe, expect, test } from 'vitest';
import { selectGlobalOldestBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { globalMutate, globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { driverSelectTransferButton } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { driverHosTransferLogsSubmit } from '#driver/hos/transfer/driver_hos_transfer_logs_actions.ts';
import {
  selectDriverHosTransferLogsDuration,
  selectDriverHosTransferLogsIsPending,
  selectDriverHosTransferLogsVettedErrorsIsPending,
} from '#driver/hos/transfer/driver_hos_transfer_logs_selectors.ts';
import type { DriverTransferLogsRequestType } from '#navigation/driver_paths_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToDriverHosHomePage, navigateToTransferLogs } from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import { at, makeDaysState, startDays, underCanadaEld } from '#test/driver/driver_days.ts';
import { DRIVER_ID } from '#test/driver/driver_hours_state.ts';

/**
 * The blanks around the address are deliberate: the variables and the toast expected below hold it
 * without them.
 */
const forms = {
  'driverHosLogsTransferPage.email.text': ' officer@example.com ',
  'driverHosLogsTransferPage.emailSender.text': 'me@example.com',
};
/**
 * What the ways by mail have in common. The comment is null because these forms leave that field
 * out.
 */
const byEmail = {
  driverId: DRIVER_ID,
  orgId: 1,
  driverComment: null,
  emailSender: 'me@example.com',
  datafileVersion: false,
  borderCheckJurisdiction: 'NONE',
};
const toDot = { driverId: DRIVER_ID, driverComment: null, endMs: at('06-10 15:00'), requestedByOrigin: 2 };
const sentToAuthority = 'Success: sent HOS logs. Delivery may take several minutes.';
const sentToOfficer = 'Success: sent HOS logs to officer@example.com. Delivery may take several minutes.';

/**
 * Presses the button twice without an answer in between, so that each test that uses it starts
 * with a transfer under way. Options are spread last: forms given there replace the default ones
 * as a whole and are not merged with them.
 */
async function submit(requestType: DriverTransferLogsRequestType, options?: DaysOptions) {
  const app = startDays({ forms, ...options });
  // The home page is opened first, so that there is a page to return to when the transfer closes
  // its own.
  await app.send(
    navigateToDriverHosHomePage(),
    navigateToTransferLogs(requestType),
    driverHosTransferLogsSubmit(),
    driverHosTransferLogsSubmit(),
  );
  const sent = app.actions.filter(globalMutate.guard).map(({ payload }) => payload);
  // If nothing was sent, the blanks keep the helper from throwing, and the test fails at its own
  // comparison instead.
  return { ...app, sent, outcome: { name: sent[0]?.mutation ?? '', uuid: sent[0]?.uuid ?? '' } };
}

// The two rows for a custom recipient show that the features of Canada alone do not make a
// transfer Canadian: with only these the flag is false, and with the full Canadian options it is
// true. For Transport Canada it is true even with no options.
test.each<[DriverTransferLogsRequestType, DaysOptions, object, string]>([
  ['wirelessWebServices', {}, { ...toDot, transferType: 'WEBSERVICE' }, sentToAuthority],
  [
    'emailToDot',
    { forms: { 'driverHosLogsTransferPage.comments.text': 'A17' } },
    { ...toDot, transferType: 'EMAIL', driverComment: 'A17' },
    sentToAuthority,
  ],
  [
    'emailToCustomRecipient',
    { features: underCanadaEld().features ?? {} },
    { ...byEmail, emailRecipient: 'officer@example.com', isCanadaTransfer: false },
    sentToOfficer,
  ],
  [
    'emailToCustomRecipient',
    underCanadaEld(),
    { ...byEmail, emailRecipient: 'officer@example.com', isCanadaTransfer: true },
    sentToOfficer,
  ],
  [
    'emailToTransportCanada',
    {},
    { ...byEmail, emailRecipient: 'TRANSPORT_CANADA_EMAIL_PLACEHOLDER', isCanadaTransfer: true, shouldEncrypt: true },
    sentToAuthority,
  ],
])('%s is sent once for two presses, and closes its page (%$)', async (requestType, options, variables, toast) => {
  const app = await submit(requestType, options);
  // The list has one entry although the button was pressed twice, so the second press was dropped
  // while the first transfer was pending.
  expect(app.sent.map((sent) => sent.variables)).toEqual([variables]);
  await app.send(globalMutationSuccess({ ...app.outcome, result: {} }));
  expect([app.path(), app.toasts(), app.select(selectDriverHosTransferLogsIsPending)]).toEqual([
    KorvaneDriverPaths.hosHome,
    [toast],
    false,
  ]);
});

test('a late success closes no other page', async () => {
  const app = await submit('emailToDot');
  // The driver has left the page before the success arrives. He stays on the home page, but is
  // still told of the success.
  await app.send(globalPopNavigation(), globalMutationSuccess({ ...app.outcome, result: {} }));
  expect([app.path(), app.toasts()]).toEqual([KorvaneDriverPaths.hosHome, [sentToAuthority]]);
});

test('a failure is told, and the driver can send again', async () => {
  const app = await submit('emailToDot');
  // The text of the failure becomes the subtitle of the alert. The page stays open and nothing is
  // pending any more, which is what lets the driver press again.
  await app.send(globalMutationFailure({ ...app.outcome, result: 'No service' }));
  expect(app.select(selectGlobalOldestBlockingAlert)?.content).toMatchObject({
    title: { id: 'hos-error-failedToTransferLogs' },
    subtitle: 'No service',
  });
  expect([app.path(), app.select(selectDriverHosTransferLogsIsPending)]).toEqual([
    '/driver/hos/transferLogs/emailToDot',
    false,
  ]);
});

test('nothing is sent from another page', async () => {
  const app = startDays();
  // No navigation comes first, so the transfer page is not open. The submission ends in an error
  // instead of guessing a way.
  await app.send(driverHosTransferLogsSubmit());
  expect(app.errors()).toEqual(['Tried to submit logs from page that was not HOS transfer logs page']);
});

describe('the transfer button', () => {
  const unplugged = { currentVehicle: { id: 1, engineIsConnected: false } };

  // After the options come the button to press in the warning, if there is one, and the title of
  // the alert expected in the end. The same unplugged engine is used throughout, so only the
  // Canadian options bring the warning up.
  test.each<[string, DaysOptions, string | undefined, string | undefined]>([
    ['offers the ways at once', unplugged, undefined, 'driverHosTransferLogs'],
    [
      'in Canada warns of an engine that is not connected',
      { ...underCanadaEld(), ...unplugged },
      'driver-hos-transfer-logs-engine-connectivity-confirm',
      'driverHosTransferLogs',
    ],
    [
      'and can be cancelled then',
      { ...underCanadaEld(), ...unplugged },
      'driver-hos-transfer-logs-engine-connectivity-cancel',
      undefined,
    ],
  ])('%s', async (_, options, answer, alert) => {
    const app = startDays(options);
    await app.send(driverSelectTransferButton());
    if (answer) await app.press(answer);
    // The check is pending exactly when the alert with the ways has come up, since both start
    // together. After a cancel there is neither.
    expect([app.alertTitle(), app.select(selectDriverHosTransferLogsVettedErrorsIsPending)]).toEqual([
      alert,
      alert !== undefined,
    ]);
  });
});

// Eight days unless something else applies, seven with the feature. Under the Canadian options it
// is 15 although the feature is on, so these come before it.
test.each<[DaysOptions, number]>([
  [{}, 8],
  [{ features: { useSevenDayRangeForEldTransfer: { enabled: true } } }, 7],
  [underCanadaEld({ useSevenDayRangeForEldTransfer: { enabled: true } }), 15],
])('a transfer holds days: %$', (options, days) => {
  expect(selectDriverHosTransferLogsDuration(makeDaysState(options))).toBe(days);
});
