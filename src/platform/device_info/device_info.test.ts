/*
 * Runs the whole app on a fake phone and backend to check what it learns about the device, keeps
 * and reports. Each start replaces the device's answers, locale and state inspector before the app
 * runs, and the inspector collects the actions that the tests count. A test that needs a second
 * run calls end itself and starts again, with the same disk if something is to survive; the last
 * run is ended after the test.
 */
import { afterEach, expect, test } from 'vitest';
import type { FakeBackend } from '#connection/testing/fake_backend.ts';
import { installFakeBackend } from '#connection/testing/fake_backend.ts';
import type { Action } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { stateInspector } from '#device/diagnostics/state_inspector.ts';
import type { DeviceInfo } from '#device/system/device_info.ts';
import { deviceInfo } from '#device/system/device_info.ts';
import { deviceLocale, makeLocale } from '#device/system/locale.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { globalCodepushVersionChanged, globalReportDeviceInfoMetrics } from '#frame/phone/device_info_actions.ts';
import { selectGlobalDeviceUuid } from '#frame/phone/device_info_selectors.ts';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

let phone: FakePhone;
let backend: FakeBackend;
let app: RunningApp;
let actions: Action[];
let restores: (() => void)[] = [];

/**
 * The only questions with an answer of their own. The proxy in start answers others with
 * undefined, and carrier stands for one that fails.
 */
const answers: Partial<DeviceInfo> = {
  carrier: async () => {
    throw new Error('no SIM card');
  },
  userAgent: async () => 'Test browser',
  totalMemoryBytes: async () => 4000,
};

interface Circumstances {
  readonly disk?: Map<string, string>;
  readonly languages?: readonly string[];
  readonly hasUnreadableStorage?: boolean;
}

async function start({ disk = new Map(), languages = ['de-DE'], hasUnreadableStorage }: Circumstances = {}) {
  phone = installFakePhone({ identity: { bundleId: 'com.korvane.manualentry' }, disk });
  backend = installFakeBackend(phone.http);
  if (hasUnreadableStorage) phone.storage.findFault = () => new Error('broken');
  actions = [];
  restores = [
    deviceInfo.replace(
      new Proxy(answers as DeviceInfo, { get: (known, key) => Reflect.get(known, key) ?? (async () => undefined) }),
    ),
    deviceLocale.replace(makeLocale(languages, 'Europe/Berlin')),
    stateInspector.replace({ connect: () => ({ send: (action) => void actions.push(action as Action) }) }),
  ];
  app = startApp();
  // Gathering is asynchronous, so the clock moves on until the answers have reached the state.
  await phone.clock.advance(2000);
}

async function end() {
  await app.kill();
  // Undone in the opposite order of the replacing, and only once the app that uses them has been
  // killed.
  for (const restore of restores.reverse()) restore();
  phone.restore();
}

afterEach(end);

const info = () => app.store.getState().deviceInfo;
/**
 * Takes an action creator and compares its acType with the type of each recorded action.
 */
const countOf = ({ acType }: { readonly acType: string }) => actions.filter(({ type }) => type === acType).length;

test('the device keeps its id from the first start on; each start is told to the backend once', async () => {
  // Shared by both runs, so the second finds the id and the install time that the first one wrote.
  const disk = new Map<string, string>();
  await start({ disk });
  const { deviceUuid, installedAtMs } = info();
  expect(deviceUuid).toMatch(/^[0-9a-f-]{36}$/);
  const entries = backend.operations.filter(({ name }) => name === 'BrixGlobalCreateDeviceInfoEntry');
  expect(entries).toHaveLength(1);
  expect(entries[0]?.variables).toMatchObject({ deviceUuid, platform: 'android', nativeBuildNumber: 7429 });
  await phone.clock.advance(5000);
  await end();
  await start({ disk });
  expect(info()).toMatchObject({ deviceUuid, installedAtMs });
  // Both runs are of the same build, so there is no change to announce.
  expect(countOf(globalCodepushVersionChanged)).toBe(0);
});

test('a question that fails leaves its answer out, and the others in', async () => {
  await start();
  expect(info()).toMatchObject({ carrier: undefined, totalMemory: 4000, userAgent: 'Test browser' });
  await end();
  // Without storage the id can be neither read nor written. Its question fails like any other, and
  // the selector gives "unknown" in its place.
  await start({ hasUnreadableStorage: true });
  expect(info().userAgent).toBe('Test browser');
  expect(selectGlobalDeviceUuid(app.store.getState())).toBe('unknown');
});

test('metrics go out at the start, and then once an hour', async () => {
  await start();
  expect(countOf(globalReportDeviceInfoMetrics)).toBe(1);
  // The first report starts the hour: 59 minutes later it isn't over, and after 2 more, at 61, a
  // heartbeat has found it due once.
  await phone.clock.advance(59 * MILLISECONDS_IN_MINUTE);
  expect(countOf(globalReportDeviceInfoMetrics)).toBe(1);
  await phone.clock.advance(2 * MILLISECONDS_IN_MINUTE);
  expect(countOf(globalReportDeviceInfoMetrics)).toBe(2);
});

test('another build than last time is announced once it is known', async () => {
  // The stored state is that of a run of build 41. Its number is used for the comparison, while
  // its model must not come back.
  await start({
    disk: new Map([
      ['persistence_version_code', 'brix-1'],
      ['STATE_deviceInfo', '{"codepushBuildNumber":41,"model":"old"}'],
    ]),
  });
  const announced = actions.filter(globalCodepushVersionChanged.guard);
  expect(announced.map(({ payload }) => payload)).toEqual([
    { from: { codepushBuildNumber: 41 }, to: { codepushBuildNumber: 7429 } },
  ]);
  expect(info().model).not.toBe('old');
});

// Only the first language counts, so "en-US" in the first row has no effect. The tag is put in
// lower case as a whole, and id is the country's part of it.
test.each([
  [['de-DE', 'en-US'], { language: 'de-de', id: 'de', currency: 'EUR', decimalSeparator: ',' }],
  [['es-UN'], { language: 'es-us', currency: 'USD' }],
])('the locale of a phone in %j', async (languages, expected) => {
  await start({ languages });
  expect(info().deviceLocale).toMatchObject(expected);
});
