/*
 * Plays gateway activation from the installer's side and checks toasts, the held install, the open
 * page and the devices in the local cloud. Most tests begin an install, submit a serial and then
 * wait for a toast or a page. Others change the order of events: a second press, an install left
 * or deleted before the answer, results that never come, a lost network. The timed tests step the
 * app's time to just before and just after a limit, so their numbers depend on the waits in the
 * code they test.
 */
import '#test/apps/as_fleet_app.ts';

import { expect, test } from 'vitest';
import type { Dispatchable } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetInstallerDeviceId } from '#fleet/installer/device_details_selectors.ts';
import {
  fleetInstallerActivateGateway,
  fleetInstallerDeleteCurrentInstall,
  fleetInstallerExperienceActivationSuccess,
  fleetInstallerExperienceSetSerial,
  fleetInstallerSelectInstall,
  fleetInstallerSelectTagIds,
  fleetInstallerStartVerificationVg,
  fleetInstallerSubmitSerialForActivation,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerExperience } from '#fleet/installer/installer_selectors.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { demoSerials } from '#local/cloud/demo/shipments.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { findDeviceBySerial } from '#local/cloud/installs/activations.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToInstallerVGVerificationPage } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import {
  activateNewGateway,
  beginInstall,
  installerToastsOf,
  installOf,
  perform,
  startInstaller,
  submitSerial,
} from '#test/fleet/fleet_installs.ts';

const { installerActivateGateway, installerActivateTagSelect, installerExpeditedForm } = KorvaneFleetPaths;

/**
 * Only tells that some toast was shown, so it returns at once if an earlier step has already left
 * one.
 */
const untilToast = (app: FleetApp) => app.until(() => installerToastsOf(app).length > 0);

// The last column is the expected toast, and success is derived from it: only deviceIdentified
// means that the install is activated and the page moves on. A device that the organization has
// already is a success for igor, but the same device is refused for tina, who has no access to it.
test.each<[string, DemoUser, string, string]>([
  ['a new box', 'igor', demoSerials.tr90, 'deviceIdentified'],
  ['the same in small letters, without dashes', 'igor', 'gtrn249aaa', 'deviceIdentified'],
  ['a device that the organization has already', 'igor', 'GDEM-000-017', 'deviceIdentified'],
  ['no serial at all', 'igor', 'GTRN-249', 'invalidSerialLabel'],
  ['a box that was sold to another', 'igor', demoSerials.soldToAnother, 'otherOrgAlreadyActivatedLabel'],
  ["another organization's device", 'igor', 'GDEM-000-401', 'otherOrgAlreadyActivatedLabel'],
  ['a device beyond the installer’s tag, however it is typed', 'tina', 'gdem-000-017', 'noDeviceAccess'],
])('activating %s', async (_, user, serial, toast) => {
  const app = await startInstaller(user);
  await beginInstall(app, 'vg');
  submitSerial(app, serial);
  await untilToast(app);
  const hasActivated = toast === 'deviceIdentified';
  expect(installerToastsOf(app)).toEqual([toast]);
  // The install keeps the serial as it was typed, even in small letters and without dashes.
  // Ignoring such differences is left to the comparison.
  expect(installOf(app)).toMatchObject({ serial, hasActivated, isActivateLoading: false });
  expect([app.page, Boolean(app.select(selectFleetInstallerDeviceId))]).toEqual([
    hasActivated ? installerExpeditedForm : installerActivateGateway,
    hasActivated,
  ]);
});

test('an installer of several tags picks the gateway’s, and comes back when the serial isn’t his; one tag is taken unasked', async () => {
  const app = await startInstaller('tina');
  // No tag is selected by this test for tina, yet the new device carries Milwaukee.
  expect(findDeviceBySerial(await activateNewGateway(app))?.tagIds).toEqual([demoTags.milwaukee]);

  await app.signOut();
  await app.signIn('theo');
  await beginInstall(app, 'vg');
  submitSerial(app, 'GDEM-000-017');
  // For an installer with several tags the serial alone activates nothing. He stays on the tag
  // page until the activation is dispatched below.
  await perform(app, fleetInstallerSelectTagIds([String(demoTags.iowa)]));
  expect(app.page).toBe(installerActivateTagSelect);
  await perform(app, fleetInstallerActivateGateway());
  // The refusal for lack of access leads back to the serial, because another tag wouldn't help
  // with this device.
  expect(app.page).toBe(installerActivateGateway);
  // The tag isn't selected again. The Iowa tag found on the new device shows that the first choice
  // outlives the refusal and the change of serial.
  await perform(
    app,
    fleetInstallerExperienceSetSerial(demoSerials.tr70),
    fleetInstallerSubmitSerialForActivation(),
    fleetInstallerActivateGateway(),
  );
  await app.until(() => app.page === installerExpeditedForm);
  expect(findDeviceBySerial(demoSerials.tr70)?.tagIds).toEqual([demoTags.iowa]);
});

test('while an activation runs, neither the next box nor a second press counts', async () => {
  const app = await startInstaller();
  await beginInstall(app, 'vg');
  // The spaces around the serial have to be gone in the end, as the install is expected to hold
  // the bare serial.
  app.dispatch(fleetInstallerExperienceSetSerial(` ${demoSerials.tr90} `));
  app.dispatch(fleetInstallerActivateGateway());
  // Comes while the first activation is still loading, so neither this serial nor the press after
  // it may take effect. The second serial must stay unknown to the cloud.
  app.dispatch(fleetInstallerExperienceSetSerial(demoSerials.tr70));
  await perform(app, fleetInstallerActivateGateway());
  await untilToast(app);
  expect([installOf(app).serial, findDeviceBySerial(demoSerials.tr70)]).toEqual([demoSerials.tr90, undefined]);
  expect(app.actions.filter(fleetInstallerExperienceActivationSuccess.guard)).toHaveLength(1);
});

// The second column holds what happens between the press and the answer. The third lists the
// installs expected to remain: two in the first case, of which only the asking one is activated,
// and one untouched install after the deletion.
test.each<[string, readonly Dispatchable[], object[], string[]]>([
  ['goes to the install that asked', [], [{ hasActivated: true }, { hasActivated: false }], ['deviceIdentified']],
  ['is dropped with its install', [fleetInstallerDeleteCurrentInstall()], [{ hasActivated: false }], []],
])('a late answer %s', async (_, before, installs, toasts) => {
  const app = await startInstaller();
  await beginInstall(app, 'vg');
  app.dispatch(fleetInstallerExperienceSetSerial(demoSerials.tr90));
  for (const action of [fleetInstallerActivateGateway(), ...before, fleetInstallerSelectInstall(undefined)])
    app.dispatch(action);
  // Longer than the 15 seconds that an activation may wait for first results, so nothing is still
  // pending when the state is read.
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  const held = app.select(selectFleetInstallerExperience).inProgressInstalls;
  // toMatchObject also compares the length of an array, so an install too many or too few fails
  // here.
  expect(held).toMatchObject(installs.map((install) => ({ ...install, isActivateLoading: false })));
  expect([installerToastsOf(app), app.page]).toEqual([toasts, KorvaneFleetPaths.installerSelectTargetDevices]);
});

test('an activation waits 15 s for the first results, and is a success without them', async () => {
  const app = await startInstaller();
  await beginInstall(app, 'vg');
  // Without the install status the pair of awaited results can never be complete, even if the
  // device details arrive. Only the time limit can end the wait.
  app.swallows = (action) => guardUpdateAction(queries.BrixFleetDeviceInstallStatus, action);
  submitSerial(app, demoSerials.tr90);
  await app.pass(14 * MILLISECONDS_IN_SECOND);
  // At 14 seconds the success is already recorded while loading goes on. Two more seconds make 16,
  // past the limit of 15.
  expect(installOf(app)).toMatchObject({ hasActivated: true, isActivateLoading: true });
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  expect([installOf(app).isActivateLoading, installerToastsOf(app), app.page]).toEqual([
    false,
    ['deviceIdentified'],
    installerExpeditedForm,
  ]);
});

test('without a network an activation fails visibly, and works on the next press', async () => {
  const app = await startInstaller();
  await beginInstall(app, 'vg');
  app.goOffline();
  submitSerial(app, demoSerials.tr90);
  await untilToast(app);
  app.goOnline();
  // The serial isn't set again: the failed attempt must leave it in place and end the loading, or
  // this press would do nothing.
  await perform(app, fleetInstallerSubmitSerialForActivation());
  await app.until(() => app.page === installerExpeditedForm);
  expect(installerToastsOf(app)).toEqual(['couldNotIdentifyDevice', 'deviceIdentified']);
});

test('a gateway that stays silent brings the tips after 2 minutes and the question after 20, once and only on its page', async () => {
  const app = await startInstaller();
  await activateNewGateway(app, { neverConnects: true });
  await perform(app, fleetInstallerStartVerificationVg());
  app.press('fleet-installer-verify-installation-modal-yes-button');
  const hintsAfter = async (ms: number) => {
    await app.pass(ms);
    // Leaves out the first toast, which belongs to the activation, so that only the hints are
    // compared.
    return installerToastsOf(app).slice(1);
  };
  expect(await hintsAfter(119 * MILLISECONDS_IN_SECOND)).toEqual([]);
  // 119 and 3 seconds make 122, just past the 2 minutes.
  expect(await hintsAfter(3 * MILLISECONDS_IN_SECOND)).toEqual(['toastViewInstallationTips']);
  app.dispatch(popNavigationCallback());
  // 19 more minutes bring the total to 21 minutes and 2 seconds, past the 20. Away from the page
  // the question must still not appear, so the count stays at the one tip.
  expect(await hintsAfter(19 * MILLISECONDS_IN_MINUTE)).toHaveLength(1);
  app.dispatch(navigateToInstallerVGVerificationPage());
  // Back on the page the overdue question comes within 5 seconds, and the tips aren't repeated.
  expect(await hintsAfter(5 * MILLISECONDS_IN_SECOND)).toEqual([
    'toastViewInstallationTips',
    'toastIsYourInstallTakingAWhile',
  ]);
});
