/*
 * Follows a dashcam through an install in the running app: the automatic request to record,
 * photos, and the fresh start for another vehicle. The tests share a helper that brings the camera
 * to the ready state and then lets time pass, so that a recording has begun where firmware and
 * user allow it. Traits of the box and the choice of user decide which condition fails.
 */
import '#test/apps/as_fleet_app.ts';

import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetInstallerCanDeviceHubWrite } from '#fleet/installer/device_details_selectors.ts';
import {
  selectFleetInstallerDashcamIsReadyToRecord,
  selectFleetInstallerDashcamIsRecording,
} from '#fleet/installer/install_status_selectors.ts';
import {
  fleetInstallerCaptureStillImage,
  fleetInstallerDoneCalibrating,
  fleetInstallerSelectVehicle,
  fleetInstallerSetImageData,
  fleetInstallerStartVerificationCm,
  fleetInstallerUpdateTriggerRecordingLastCalled,
} from '#fleet/installer/installer_actions.ts';
import { untouchedCamera } from '#fleet/installer/installer_state.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import type { BoxTraits } from '#local/cloud/demo/shipments.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { installLevers } from '#local/levers/install_levers.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import {
  activateNewGateway,
  installerToastsOf,
  installOf,
  perform,
  startInstaller,
} from '#test/fleet/fleet_installs.ts';

async function installCamera(traits: BoxTraits = {}, user: DemoUser = 'igor'): Promise<FleetApp> {
  const app = await startInstaller(user);
  const serial = await activateNewGateway(app, traits, ['vg', 'dx5x']);
  installLevers.connectGateway({ serial });
  installLevers.advanceDashcam({ serial, to: 'ready' });
  await app.until(selectFleetInstallerDashcamIsReadyToRecord);
  // Being ready comes before recording; these 20 seconds leave time for the request and for the
  // status that follows it.
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  return app;
}

test('a camera that stands still is asked once to record', async () => {
  const app = await installCamera();
  // With the helper's 20 seconds this stays below the five minutes between requests, so a second
  // request would mean that the command's conditions did not hold it back.
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  expect(app.select(selectFleetInstallerDashcamIsRecording)).toBe(true);
  expect(app.actions.filter(fleetInstallerUpdateTriggerRecordingLastCalled.guard)).toHaveLength(1);
});

test.each<[string, BoxTraits, DemoUser]>([
  ['behind old firmware', { firmware: '2020-08-03-release' }, 'igor'],
  ['for a user who may not check it', {}, 'nora'],
])('a camera does not record %s, and a photo only brings the advice to drive', async (_, traits, user) => {
  const app = await installCamera(traits, user);
  await perform(app, fleetInstallerCaptureStillImage());
  expect(app.alert).toMatchObject({ title: { id: 'fleet-installer-cameraCalibrationTakeVehicleOnAShortTrip' } });
  // The user of the first row has this right, so there the old firmware alone prevents the
  // recording.
  expect(app.select(selectFleetInstallerCanDeviceHubWrite)).toBe(user === 'igor');
});

test('a failed capture is counted and told, once for two presses', async () => {
  const app = await installCamera({ stillsFail: true });
  // Not awaited, so that the second press comes while the first capture is still loading and is
  // ignored. That is why the count is 1 and not 2.
  app.dispatch(fleetInstallerCaptureStillImage());
  await perform(app, fleetInstallerCaptureStillImage());
  expect(installOf(app)).toMatchObject({ captureImageFailureCount: 1, isPhotoLoading: false });
  expect(installerToastsOf(app).at(-1)).toBe('cameraCalibrationUnableToTakePhoto');
});

test('another vehicle begins with an untouched camera, also when an answer for the former is still to come', async () => {
  const app = await installCamera({ stillsFail: true });
  const stills = { frontFacingImageData: 'data:front', driverFacingImageData: 'data:driver' };
  await perform(
    app,
    fleetInstallerStartVerificationCm(),
    fleetInstallerSetImageData(stills),
    fleetInstallerDoneCalibrating({ skipped: false }),
  );
  // The same serial in lower case is still the same vehicle, so the photos and the progress must
  // stay.
  app.dispatch(fleetInstallerSelectVehicle({ id: 1, name: 'The same', serial: installOf(app).serial.toLowerCase() }));
  expect(installOf(app)).toMatchObject({ ...stills, isDoneCalibrating: true, hasSeenDashcam: true });

  // Left running while the vehicle changes. It will fail, and that failure must not be counted for
  // the next vehicle.
  app.dispatch(fleetInstallerCaptureStillImage());
  const query = queries.BrixFleetDeviceInstallStatus;
  const result = app.select(selectGlobalSubscriptionState).BrixFleetDeviceInstallStatus?.value ?? { device: null };
  // Makes sure that the old status does hold a dashcam; with the empty fallback the last
  // expectation would prove nothing.
  expect(result.device?.dashcamConnected).toHaveLength(1);
  await perform(app, fleetInstallerSelectVehicle({ id: 2, name: 'Another', serial: 'GTRN-NOT-YET' }));
  // Delivers the former vehicle's status after the change, which must not mark a dashcam as seen
  // in the new install.
  await perform(app, globalUpdateWithSubscribedState({ query, result }));
  expect(installOf(app)).toMatchObject(untouchedCamera);
});
