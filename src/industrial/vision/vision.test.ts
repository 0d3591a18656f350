/*
 * Runs the app's store against a fake radio, fake permissions and a fake phone whose clock the
 * tests move by hand. Actions go in as the pages would dispatch them, and the tests then read the
 * state, the errors and the requests that the radio got. The variables below are shared by fakes
 * and tests and are set afresh before each test. The fakes read them at the time of each call, so
 * a test may change them until it acts.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { globalError, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { makeStore } from '#core/store/store.ts';
import type { BluetoothCentral, Characteristic, Peripheral } from '#device/network/bluetooth.ts';
import { bluetoothCentral } from '#device/network/bluetooth.ts';
import { androidPermissions } from '#device/system/android_permissions.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { industrialVisionConnectBluetoothToDevice } from '#industrial/vision/device_connection_actions.ts';
import {
  selectIndustrialVisionListWithBluetooth,
  selectIndustrialVisionListWithBluetoothNotInCurrentOrg,
} from '#industrial/vision/vision_devices_selectors.ts';
import {
  industrialVisionRescanBluetooth,
  industrialVisionStartBluetoothScan,
} from '#industrial/vision/vision_list_actions.ts';
import { rootReducer } from '#test/apps/every_app.ts';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

const second = 1000;
const characteristicOf = (characteristic: string, ...properties: string[]): Characteristic => ({
  service: '1',
  characteristic,
  properties,
});
/**
 * The first offers only a write without response, so the settings have to go to 'b'.
 */
const usualCharacteristics = [characteristicOf('a', 'Read', 'WriteWithoutResponse'), characteristicOf('b', 'Write')];

let phone: FakePhone;
let app: RunningApp;
let errors: string[];
/** What was asked of the radio, but for scans, in order. */
let asked: string[];
let scans: number;
let connected: Set<string>;
let unreachable: Set<string>;
/** How often each kind of request will still be refused. */
let refusals: { connect?: number; write?: number; scan?: number };
let characteristics: readonly Characteristic[];
let listeners: Set<(peripheral: Peripheral) => void>;
let permission: { apiLevel: number; isGranted: boolean; grants: boolean; requests: number };

/**
 * Counts down before it throws: with connect at 2, two calls are refused and the third goes
 * through. A missing or used-up count refuses nothing.
 */
function refuse(what: 'connect' | 'write' | 'scan'): void {
  const left = refusals[what] ?? 0;
  refusals[what] = left - 1;
  if (left > 0) throw new Error(what === 'scan' ? 'Bluetooth is off' : 'refused');
}

const central: BluetoothCentral = {
  start: async () => undefined,
  enable: async () => undefined,
  async scan() {
    refuse('scan');
    scans += 1;
  },
  // The function returned for unsubscribing does nothing, so listeners of earlier scans stay and
  // hear later finds too.
  onDiscover(listen) {
    listeners.add(listen);
    return () => undefined;
  },
  async connect(id) {
    // Both refusals come before the entry in asked, so that list holds only connections that were
    // made.
    refuse('connect');
    if (unreachable.has(id)) throw new Error('The device does not answer');
    asked.push(`connect ${id}`);
    connected.add(id);
  },
  isConnected: async (id) => connected.has(id),
  retrieveServices: async () => characteristics,
  async write(id, _service, characteristic, bytes) {
    refuse('write');
    asked.push(`write ${bytes.join(' ')} to ${id} ${characteristic}`);
  },
  async disconnect(id) {
    asked.push(`disconnect ${id}`);
    connected.delete(id);
  },
};

beforeEach(() => {
  phone = installFakePhone({ identity: { bundleId: 'com.korvane.vision' } });
  [errors, asked, scans, connected, listeners] = [[], [], 0, new Set(), new Set()];
  refusals = {};
  unreachable = new Set();
  characteristics = usualCharacteristics;
  permission = { apiLevel: 34, isGranted: true, grants: true, requests: 0 };
  bluetoothCentral.replace(central);
  androidPermissions.replace({
    // A getter, since tests change the level after this object has been installed.
    get apiLevel() {
      return permission.apiLevel;
    },
    check: async () => permission.isGranted,
    async request() {
      permission.requests += 1;
      return permission.grants;
    },
  });
  app = startApp(() =>
    makeStore((state, action) => {
      // Errors are noted on their way to the real reducer, which still gets the action.
      if (globalError.guard(action)) errors.push(action.payload.message);
      return rootReducer(state, action);
    }, defaultReduxState),
  );
});

afterEach(async () => {
  await app.kill();
  phone.restore();
});

/**
 * Reaches only listeners that a scan has registered, so a test has to start one before it can find
 * anything. Without a name the key is left out altogether.
 */
const find = (id: string, name?: string) => {
  for (const listen of listeners) listen({ id, rssi: -60, ...(name && { name }) });
};
const foundIds = () => app.store.getState().visionList.bluetoothScanResults.map(({ id }) => id);
const status = () => app.store.getState().industrialVisionDeviceBluetoothConnection.currentState;
const toasts = () => app.store.getState().globalToastMessageManager.toastMessages.map(({ title }) => title);
const tap = (deviceId: string, configProtoBytes = 'abc') =>
  app.store.dispatch(industrialVisionConnectBluetoothToDevice({ deviceId, configProtoBytes }));

describe('scanning', () => {
  // Each row overrides the defaults, a granted permission at API level 34. Android asks for
  // permissions at run time only since level 23.
  test.each([
    ['below API level 23 nothing is asked', { apiLevel: 22, isGranted: false }, { requests: 0, scans: 1 }],
    ['a granted permission is not asked for again', {}, { requests: 0, scans: 1 }],
    ['a missing one is', { isGranted: false }, { requests: 1, scans: 1 }],
    ['without it there is no scan', { isGranted: false, grants: false }, { requests: 1, scans: 0 }],
  ])('%s', async (_, given, expected) => {
    Object.assign(permission, given);
    app.store.dispatch(industrialVisionStartBluetoothScan());
    await phone.clock.advance(0);
    expect({ requests: permission.requests, scans }).toEqual(expected);
    expect(errors.includes('User refused Bluetooth permissions')).toBe(scans === 0);
  });

  test.each([
    ['start', () => industrialVisionStartBluetoothScan()],
    ['refresh', () => industrialVisionRescanBluetooth()],
  ])('at the %s the app says that Bluetooth is off', async (_, makeAction) => {
    refusals = { scan: 1 };
    app.store.dispatch(makeAction());
    await phone.clock.advance(0);
    expect(toasts()).toEqual(['Bluetooth is off']);
  });

  test('a sensor is called at its latest address, and two of one name stay two', async () => {
    const scan = async () => {
      app.store.dispatch(industrialVisionRescanBluetooth());
      await phone.clock.advance(0);
    };
    await scan();
    find('1', 'KOVN-VS-AAAA');
    find('2', 'KOVN-VS-BBBB');
    find('3', 'KOVN-VS-BBBB');
    expect(foundIds()).toEqual(['1', '2', '3']);
    await scan();
    find('3', 'KOVN-VS-BBBB');
    find('2', 'KOVN-VS-BBBB');
    find('4', 'KOVN-VS-AAAA');
    // 4 takes the place of 1, whose name it bears. 2 and 3 share a name yet both stay, and being
    // found in another order doesn't move them.
    expect(foundIds()).toEqual(['4', '2', '3']);
  });

  test('each sensor is kept once, as it was first found, also over a sign-out', async () => {
    app.store.dispatch(industrialVisionStartBluetoothScan());
    await phone.clock.advance(0);
    app.store.dispatch(industrialVisionRescanBluetooth());
    app.store.dispatch(industrialVisionRescanBluetooth());
    await phone.clock.advance(0);
    // Three actions have led to two listeners, so each find below is reported twice.
    expect(listeners.size).toBe(2);
    find('2', 'KOVN-VS-BBBB');
    find('1', 'KOVN-X');
    find('2', 'KOVN-VS-CCCC');
    find('3', 'kovn-vs-DDDD');
    find('4');
    // KOVN-X passes by its prefix alone; the prefix in small letters and the nameless sensor
    // don't. The second name for 2 is ignored.
    expect(foundIds()).toEqual(['2', '1']);
    app.store.dispatch(globalResetStateOnSignout({ wasImpersonation: false }));
    expect(app.store.getState().visionList.bluetoothScanResults[0]?.name).toBe('KOVN-VS-BBBB');
  });
});

test('sensors of the organization are known by the end of their serial number', () => {
  const deviceOf = (id: number, serial: string) => ({
    id,
    serial,
    name: `Camera ${id}`,
    showConnected: false,
    networkConfigBase64String: 'abc',
  });
  const devices = [deviceOf(1, 'X-AAAA'), deviceOf(2, 'Y-AAAA'), deviceOf(3, 'ABC'), deviceOf(4, 'X-bbbb')];
  const found = ['AAAA', 'ABC', 'BBBB', 'AAAA'].map((end, id) => ({ id: `${id}`, name: `KOVN-VS-${end}`, rssi: -60 }));
  const { store } = app;
  const withFound = () => ({ ...store.getState(), visionList: { bluetoothScanResults: found } });
  // Before the organization's sensors are known, the list is undefined rather than empty, and no
  // found sensor is called a stranger.
  expect(selectIndustrialVisionListWithBluetooth(withFound())).toBeUndefined();
  expect(selectIndustrialVisionListWithBluetoothNotInCurrentOrg(withFound())).toEqual([]);

  const result = { organization: { id: 1, devices } };
  store.dispatch(globalUpdateWithSubscribedState({ query: queries.VisionDevicesList, result }));
  const listed = selectIndustrialVisionListWithBluetooth(withFound())?.map((device) => device.bluetoothId);
  // Both AAAA sensors get the first match, '0', and the short serial ABC is matched whole. X-bbbb
  // gets '' because case counts, which leaves BBBB as the one stranger.
  expect(listed).toEqual(['0', '0', '1', '']);
  expect(selectIndustrialVisionListWithBluetoothNotInCurrentOrg(withFound())).toEqual([found[2]]);
});

describe('giving a sensor its settings', () => {
  test('it is synced once it has confirmed them and had its time, and then let go', async () => {
    // Two refusals and the success each cost a pause of 100 ms, so the sending step starts at 0.3
    // s. After its pauses of 900 and 500 ms the write falls at 1.7 s.
    refusals = { connect: 2 };
    tap('1');
    expect(status()).toBe('Connecting to device...');
    await phone.clock.advance(2 * second);
    expect(asked).toEqual(['connect 1', 'write 97 98 99 to 1 b']);
    expect(status()).toBe('Syncing...');
    // Now 35 s have passed in all. The sync time of 35 s began at 0.3 s, so it ends at 35.3 s,
    // within the next second.
    await phone.clock.advance(33 * second);
    expect(status()).toBe('Syncing...');
    await phone.clock.advance(second);
    expect(status()).toBe('Synced!');
    expect(asked.at(-1)).toBe('disconnect 1');

    app.store.dispatch(industrialVisionRescanBluetooth());
    await phone.clock.advance(0);
    find('2', 'KOVN-VS-BBBB');
    expect(status()).toBe('Synced!');
    find('1', 'KOVN-VS-AAAA');
    expect(status()).toBe('');
  });

  // Three refusals use up all the attempts. Without 'b' only WriteWithoutResponse is left, which
  // doesn't count as Write because whole entries are compared.
  test.each([
    ['it refuses every connection', 'Could not establish connection with device.', () => (refusals = { connect: 3 })],
    ['it refuses the settings', 'Could not write config to device', () => (refusals = { write: 1 })],
    [
      'it has nothing that confirms a write',
      'Could not connect to device',
      () => (characteristics = usualCharacteristics.slice(0, 1)),
    ],
  ])('%s: it is never called synced', async (_, message, arrange) => {
    arrange();
    tap('1');
    await phone.clock.advance(60 * second);
    expect(errors).toEqual([message]);
    expect(toasts()).toEqual([message]);
    expect(app.store.getState().industrialVisionDeviceBluetoothConnection).toMatchObject({
      currentState: '',
      deviceId: '',
    });
    // The last two cases do connect, so this shows that a failure lets the sensor go.
    expect(connected).toEqual(new Set());
  });

  test('without settings nothing is written', async () => {
    tap('1', '');
    await phone.clock.advance(60 * second);
    expect(errors).toEqual(['There are no network settings for this device']);
    // The lack of settings is noticed only in the sending step, after the connection.
    expect(asked).toEqual(['connect 1', 'disconnect 1']);
  });

  test('a tap on another sensor ends the exchange with the first', async () => {
    tap('1');
    await phone.clock.advance(second);
    tap('2', 'd');
    await phone.clock.advance(34.5 * second);
    // The first exchange would have written at 1.5 s, but finds the slot changed by the tap at 1
    // s. It ends with an error and no toast, and sensor 1 is let go because the new exchange is
    // with another.
    expect(errors).toEqual(['Sync was interrupted']);
    expect(toasts()).toEqual([]);
    expect(asked).toEqual(['connect 1', 'connect 2', 'disconnect 1', 'write 100 to 2 b']);
    // The second exchange began sending at 1.1 s, so at 35.5 s it still has until 36.1 s.
    expect(status()).toBe('Syncing...');
    await phone.clock.advance(2 * second);
    expect(status()).toBe('Synced!');
    expect(connected).toEqual(new Set());
  });

  test('a sensor that has got another address since it was found is called there', async () => {
    app.store.dispatch(industrialVisionStartBluetoothScan());
    await phone.clock.advance(0);
    find('1', 'KOVN-VS-AAAA');
    unreachable.add('1');
    tap('1');
    await phone.clock.advance(0);
    find('2', 'KOVN-VS-AAAA');
    await phone.clock.advance(40 * second);
    // The failed attempt at '1' isn't listed. Once '2' turns up under the same name, the attempts
    // stop and the tap is repeated for '2' with the same settings. The old exchange then counts as
    // interrupted, which disconnects '1' without a toast.
    expect(asked).toEqual(['connect 2', 'disconnect 1', 'write 97 98 99 to 2 b', 'disconnect 2']);
    expect(toasts()).toEqual([]);
    expect(app.store.getState().industrialVisionDeviceBluetoothConnection).toMatchObject({
      currentState: 'Synced!',
      deviceId: '2',
    });
  });

  test('a second tap on the same sensor starts anew and keeps the connection', async () => {
    tap('1');
    await phone.clock.advance(second);
    tap('1');
    await phone.clock.advance(34.5 * second);
    // There is no disconnect, since both exchanges are with the same sensor, and one write, since
    // the first exchange stopped before its own.
    expect(asked).toEqual(['connect 1', 'connect 1', 'write 97 98 99 to 1 b']);
    await phone.clock.advance(2 * second);
    expect(status()).toBe('Synced!');
  });

  test('after a sign-out nothing is written any more', async () => {
    tap('1');
    await phone.clock.advance(second);
    app.store.dispatch(globalResetStateOnSignout({ wasImpersonation: false }));
    expect(status()).toBe('');
    await phone.clock.advance(60 * second);
    // Signing out empties the id in the slot, so it differs from '1' and the sensor is let go.
    expect(asked).toEqual(['connect 1', 'disconnect 1']);
    expect(status()).toBe('');
  });
});
