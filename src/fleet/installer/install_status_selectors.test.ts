import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { ResultOf } from '#documents/operations.ts';
import { DashcamState } from '#fleet/installer/device_state_constants.ts';
import {
  selectFleetInstallerDashcamHeartbeatHasCorrectOrg,
  selectFleetInstallerDashcamIsConnectedOrRebooting,
  selectFleetInstallerDashcamIsReadyToRecord,
  selectFleetInstallerDashcamIsRecording,
  selectFleetInstallerDeviceIsInstalled,
  selectFleetInstallerVGFirmwareVersionByDate,
} from '#fleet/installer/install_status_selectors.ts';
import { selectFleetInstallerShouldShowUninstalledDevicesTooltip } from '#fleet/installer/installer_entry_selectors.ts';
import { initialFleetInstallerExperienceState, newIndividualInstallState } from '#fleet/installer/installer_state.ts';

const NOW_MS = Date.UTC(2024, 5, 3, 18);
const minutesAgo = (minutes: number) => NOW_MS - minutes * MILLISECONDS_IN_MINUTE;

type Status = NonNullable<ResultOf<'BrixFleetDeviceInstallStatus'>['device']>;

function stateWith(status: Partial<Status>): RootState {
  const device = { serial: 'GTRN-249-AAA', healthStatus: null, korvaneOdometer: null, heartbeat: [], ...status };
  const install = { ...newIndividualInstallState(), serial: 'gtrn249aaa', hasSeenDashcam: true };
  return {
    ...defaultReduxState,
    heartbeat: NOW_MS + 59 * MILLISECONDS_IN_SECOND,
    fleetInstallerExperience: { ...initialFleetInstallerExperienceState, inProgressInstalls: [install] },
    subscriptions: {
      ...defaultReduxState.subscriptions,
      BrixFleetDeviceInstallStatus: { value: { device }, state: 'subscribed', resubscribeKey: 0 },
    },
  };
}

test.each<[Partial<Status>, boolean]>([
  [{ healthStatus: 'Vehicle Off' }, true],
  [{ healthStatus: 'Not Installed' }, false],
  [{ healthStatus: 'Status Not Set' }, false],
  [{ healthStatus: 'Splendid' }, false],
  [{ healthStatus: 'Connected', serial: 'GTRN-249-BBB' }, false],
])('%o counts as installed: %s', (status, isInstalled) => {
  expect(selectFleetInstallerDeviceIsInstalled(stateWith(status))).toBe(isInstalled);
});

test.each([
  ['2020-08-04-abc', true],
  ['2020-08-03-abc', false],
  ['2020-09-01', true],
  ['2021-01-01', true],
  ['2019-12-31', false],
  ['nightly', false],
  [null, null],
])('the firmware %s can be asked to record: %s', (build, isNewEnough) => {
  const heartbeat = [{ protoValue: { hubServerDeviceHeartbeat: { connection: { deviceHello: { build } } } } }];
  expect(selectFleetInstallerVGFirmwareVersionByDate(stateWith({ heartbeat }))).toBe(isNewEnough);
});

test.each([
  ['recording 5 minutes ago', true, DashcamState.CAMERA_RECORDING, 5, 'detected ready recording'],
  ['stopped 5 minutes ago', true, DashcamState.CAMERA_STOPPED, 5, 'detected ready'],
  ['recording 6 minutes ago', true, DashcamState.CAMERA_RECORDING, 6, 'detected'],
  ['faulty', true, DashcamState.CAMERA_ERROR, 0, 'detected'],
  ['gone for a minute', false, DashcamState.CAMERA_RECORDING, 1, 'detected'],
  ['gone for two', false, DashcamState.CAMERA_RECORDING, 2, ''],
])('a camera that was %s', (_, connectedState, cameraState, minutes, expected) => {
  const timeMs = minutesAgo(minutes);
  const state = stateWith({
    dashcamConnected: [{ timeMs, protoValue: { dashcamConnectionState: { connectedState } } }],
    dashcamGateway: { heartbeat: [], dashcamState: [{ timeMs, cameraState }] },
  });
  const facts = [
    selectFleetInstallerDashcamIsConnectedOrRebooting(state) && 'detected',
    selectFleetInstallerDashcamIsReadyToRecord(state) && 'ready',
    selectFleetInstallerDashcamIsRecording(state) && 'recording',
  ];
  expect(facts.filter(Boolean).join(' ')).toBe(expected);
});

test.each([
  ['its own', 1001, true],
  ['another', 1002, false],
])('a camera that reports to %s organization is paired: %s', (_, orgId, isPaired) => {
  const heartbeat = [{ protoValue: { hubServerDeviceHeartbeat: { connection: { deviceHello: { orgId } } } } }];
  const { resultFunc } = selectFleetInstallerDashcamHeartbeatHasCorrectOrg;
  expect(resultFunc({ heartbeat, dashcamState: [] }, 1001)).toBe(isPaired);
});

test.each([
  ['20 days old', 20, [7], true],
  ['three weeks old', 21, [], false],
  ['dismissed', 1, [9], false],
  ['after two other dismissals', 1, [7, 8], false],
])('the hint at an order that is %s', (_, days, dismissedIds, isShown) => {
  const order = { id: 9, createdAt: new Date(NOW_MS - days * MILLISECONDS_IN_DAY).toISOString() };
  const { resultFunc } = selectFleetInstallerShouldShowUninstalledDevicesTooltip;
  expect(resultFunc(true, true, order, dismissedIds, NOW_MS)).toBe(isShown);
});
