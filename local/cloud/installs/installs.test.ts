/*
 * Sends the installer's operations as demo users and checks who is refused, how an activated
 * gateway comes online and when a camera gives pictures. Each request goes through runOperation
 * with its document's text, so rights and results are tested as a caller meets them. The
 * operations are prepared once, while the records are reset before each test, since the tests
 * activate a gateway and start a recording. Time passes only where a test moves the world's clock,
 * so nothing here waits.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { OperationTypes } from '#documents/documents.generated.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import { moveWorldClock, worldNowMs } from '../../world_clock.ts';
import { demoVins } from '../demo/cable_guide.ts';
import { haulage, organizations } from '../demo/organizations.ts';
import { demoSerials } from '../demo/shipments.ts';
import { demoTags } from '../demo/tags.ts';
import type { DemoUser } from '../demo/users.ts';
import { demoUsers } from '../demo/users.ts';
import { demoVehicles, devicesOf } from '../demo/vehicles.ts';
import type { Asker } from '../graphql_schema.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { resetRecords } from '../records.ts';
import { startSession } from '../sessions.ts';

beforeAll(prepareOperations);
beforeEach(resetRecords);

const GROUP_ID = organizations.get(haulage).groups[0]?.id;
const deviceId = demoVehicles.truck17;

/**
 * Starts a new session for each request, so one test can speak for several users. A refusal
 * rejects the promise instead of coming back as JSON.
 */
async function ask(user: DemoUser, name: keyof typeof documentTexts, variables: Record<string, unknown>) {
  const asker: Asker = { session: startSession({ userId: demoUsers[user] }), nowMs: worldNowMs };
  return JSON.parse(await runOperation({ query: documentTexts[name], variables }, asker));
}

/**
 * Without an argument it names no tags, which is itself a case for an installer who is limited to
 * some.
 */
const activation = (tagIds: number[] = []) => ({ groupId: GROUP_ID, identifiers: [demoSerials.tr90], tagIds });

// Each row is a user, an operation and its variables. Tina stands here twice for the activation,
// once with no tag and once with two.
test.each<[DemoUser, keyof OperationTypes, Record<string, unknown>]>([
  ['vera', 'BrixFleetActivateGateway', activation()],
  ['pat', 'BrixFleetActivateGateway', activation()],
  ['tina', 'BrixFleetActivateGateway', activation()],
  ['tina', 'BrixFleetActivateGateway', activation([demoTags.milwaukee, demoTags.joliet])],
  ['tina', 'BrixFleetSetGatewayVin', { deviceId, vin: demoVins.van }],
  ['vera', 'BrixFleetInstallerCableVerify', { cableRequest: { productId: 53, vin: demoVins.van } }],
  ['nora', 'BrixFleetInstallerTriggerDashcamRecording', { deviceId, durationMs: 1000 }],
  ['nora', 'BrixFleetCaptureStillImageFromDevice', { deviceId }],
  ['igor', 'BrixFleetInstallerDiscovery', { orgId: haulage }],
])('%s is refused %s with %j', async (user, name, variables) => {
  // Only the wordings of a refusal for want of rights match. An error such as an unknown group
  // would fail the test rather than pass for a refusal.
  await expect(ask(user, name, variables)).rejects.toThrow(/right|not yours|Only who/);
});

test('a gateway is activated once, connects by itself, and its camera follows step by step', async () => {
  // Counted beforehand, because the demo's organization may have devices of its own.
  const count = devicesOf(haulage).length;
  await ask('igor', 'BrixFleetActivateGateway', activation());
  // The repeat doesn't throw: the serial is then among the ignored, and the count below shows that
  // no second vehicle was added.
  await ask('igor', 'BrixFleetActivateGateway', activation());
  expect(devicesOf(haulage)).toHaveLength(count + 1);

  // The seconds add up over the calls: the four looks below come 0, 20, 30 and 40 seconds after
  // the activation.
  const statusAfter = async (seconds: number) => {
    moveWorldClock(seconds * MILLISECONDS_IN_SECOND);
    const read = () => ask('igor', 'BrixFleetDeviceInstallStatus', { serial: 'gtrn249aaa', withCMStatus: true });
    // A look may move the camera on; the change notice then brings the next.
    await read();
    const { device } = await read();
    // The last entry is undefined as long as the device has no dashcamGateway, which differs from
    // an empty list of states.
    return [device.healthStatus, device.dashcamConnected.length, device.dashcamGateway?.dashcamState.length];
  };
  expect(await statusAfter(0)).toEqual(['Not Installed', 0, undefined]);
  expect(await statusAfter(20)).toEqual(['Connected', 0, undefined]);
  expect(await statusAfter(10)).toEqual(['Connected', 1, undefined]);
  expect(await statusAfter(10)).toEqual(['Connected', 1, 1]);
});

test('a camera gives its two JPEGs only while it records', async () => {
  const capture = async () =>
    (await ask('igor', 'BrixFleetCaptureStillImageFromDevice', { deviceId })).captureStillImageFromDevice;
  expect(await capture()).toMatchObject({ imageNotFound: true });
  await ask('igor', 'BrixFleetInstallerTriggerDashcamRecording', { deviceId, durationMs: MILLISECONDS_IN_MINUTE });
  // Compares only the beginning of the text, so the two pictures needn't be the same.
  const jpeg = expect.stringMatching(/^\/9j\//);
  expect(await capture()).toMatchObject({ imageType: 'jpeg', base64Data: jpeg, driverFacingBase64Data: jpeg });
  // Moves the clock by exactly the recording's length, so the end itself no longer counts as
  // recording.
  moveWorldClock(MILLISECONDS_IN_MINUTE);
  expect(await capture()).toMatchObject({ imageNotFound: true });
});
