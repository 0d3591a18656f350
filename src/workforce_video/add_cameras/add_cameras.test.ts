import '#test/apps/as_sites_app.ts';
import { beforeEach, describe, expect, test } from 'vitest';
import { withBlankedSecrets, withoutSecrets } from '#core/texts/secret_masking.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { foods, haulage } from '#local/cloud/demo/organizations.ts';
import { demoSiteGateways, factoryLogin, lockedCameraLogin } from '#local/sites/stand_in_cameras.ts';
import type { SitesApp } from '#test/apps/sites_app.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';
import {
  workforceVideoCamerasAddRequestAuth,
  workforceVideoCamerasAddRequestCreate,
  workforceVideoCamerasAddRequestDiscovery,
  workforceVideoCamerasAddSetForm,
} from '#workforce_video/add_cameras/add_cameras_actions.ts';
import {
  selectWorkforceVideoCamerasAdd,
  selectWorkforceVideoCamerasAddCreatedCameras,
} from '#workforce_video/add_cameras/add_cameras_selectors.ts';
import { initialWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type { WorkforceVideoCamerasAddForm } from '#workforce_video/add_cameras/add_cameras_types.ts';

const { depot, garyYard } = demoSiteGateways;
const LOCKED = '10.0.1.112';
const OPEN = '10.0.1.113';
const requestFailed = { state: 'error', message: 'Sorry, something went wrong. Please try again.' };

let app: SitesApp;
const slice = () => app.select(selectWorkforceVideoCamerasAdd);
const keyOf = (ipAddress: string) => `${depot}/${ipAddress}`;

beforeEach(async () => {
  app = await startSitesApp();
  await app.signIn('ines');
});

function discover(vmsId: number = depot): void {
  app.dispatch(workforceVideoCamerasAddRequestDiscovery({ step: 'cameras', orgId: haulage, vmsId }));
}

function goTo(step: WorkforceVideoCamerasAddForm['step']): void {
  app.dispatch(workforceVideoCamerasAddSetForm({ ...slice().form, step }));
}

function logIn(): void {
  app.dispatch(workforceVideoCamerasAddRequestAuth({ ...slice().form, step: 'auth', ...lockedCameraLogin }));
}

function create(cameraKeyToName = {}): void {
  app.dispatch(workforceVideoCamerasAddRequestCreate({ ...slice().form, step: 'create', cameraKeyToName }));
}

async function selectBothCameras(): Promise<void> {
  discover();
  await app.until(() => slice().discoveryResult?.state === 'success');
  app.dispatch(workforceVideoCamerasAddSetForm({ ...slice().form, cameraKeys: [OPEN, LOCKED].map(keyOf) }));
}

async function addBothCameras(cameraKeyToName = {}): Promise<void> {
  await selectBothCameras();
  logIn();
  await app.until(() => slice().form.step === 'cameras');
  create(cameraKeyToName);
  await app.until((state) => selectWorkforceVideoCamerasAddCreatedCameras(state).length === 2);
}

test('an untouched name stays, an emptied one is sent empty, and the stills of the scan stand by', async () => {
  await addBothCameras({ [keyOf(OPEN)]: '' });
  expect(app.select(selectWorkforceVideoCamerasAddCreatedCameras)).toMatchObject([
    { name: OPEN, cameraStreams: [{ stillUrl: { fallbackUrl: expect.stringContaining('/scan/113/') } }] },
    { name: 'Bullet 112', cameraStreams: [{ stillUrl: { fallbackUrl: expect.stringContaining('/scan/112/') } }] },
  ]);
});

test("no camera's password is left in what is logged of the actions and the state", async () => {
  await addBothCameras();
  const passwords = new RegExp(`${lockedCameraLogin.password}|${factoryLogin.password}`);
  const everything = [app.store.getState(), ...app.actions.map(({ payload }) => payload)];
  expect(JSON.stringify(slice())).toMatch(passwords);
  for (const mask of [withoutSecrets, withBlankedSecrets]) {
    expect(JSON.stringify(everything.map((value) => mask(value)))).not.toMatch(passwords);
  }
  expect(withoutSecrets('rtsp://admin:p@ss@10.0.0.5:554/a?pwd=x')).toBe(
    'rtsp://admin:[hidden]@10.0.0.5:554/a?pwd=[hidden]',
  );
  expect(withoutSecrets('http://localhost:3000/to/ines@demo.example')).toBe(
    'http://localhost:3000/to/ines@demo.example',
  );
});

describe('an answer that nobody waits for is dropped', () => {
  const settle = () => app.pass(10 * MILLISECONDS_IN_SECOND);

  test('that of the gateway picked before', async () => {
    app.line.delayMs = 3 * MILLISECONDS_IN_SECOND;
    discover(garyYard);
    await app.pass(MILLISECONDS_IN_SECOND);
    app.line.delayMs = 20;
    discover(depot);
    await settle();
    expect(slice().discoveryResult?.state).toBe('success');
  });

  test('that of a login which was left', async () => {
    await selectBothCameras();
    logIn();
    goTo('cameras');
    goTo('gateway');
    await settle();
    expect(slice()).toMatchObject({ form: { step: 'gateway' }, authResult: undefined });
  });

  test.each([
    ['a scan', () => discover()],
    ['a login', logIn],
    ['a creation', () => create()],
  ])('that of %s in the former organization', async (_, request) => {
    await selectBothCameras();
    request();
    await app.switchTo(foods);
    await settle();
    expect(slice()).toEqual(initialWorkforceVideoCamerasAddState);
  });
});

test('choosing the same organization again keeps the form', async () => {
  await selectBothCameras();
  const before = slice();
  await app.switchTo(haulage);
  expect(slice()).toBe(before);
});

test.each([
  ['a scan', () => discover(), 'discoveryResult', requestFailed],
  ['a login', logIn, 'authResult', requestFailed],
  ['a creation', () => create(), 'creationResult', { state: 'error' }],
] as const)('%s fails after a minute without an answer', async (_, request, field, result) => {
  await selectBothCameras();
  app.line.delayMs = MILLISECONDS_IN_HOUR;
  request();
  await app.pass(MILLISECONDS_IN_MINUTE - MILLISECONDS_IN_SECOND);
  expect(slice()[field]).toEqual({ state: 'loading' });
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  expect(slice()[field]).toMatchObject(result);
});
