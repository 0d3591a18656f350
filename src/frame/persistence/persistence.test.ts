/*
 * Runs the persistence commands against a fake disk, a fake clock and a frame store, and checks
 * what reaches the disk, which actions are dispatched and when the app restarts. The disk is the
 * map in texts, which outlives a process; startProcess builds everything else anew around it, so
 * calling it again plays a restart. A test fills texts, sets refuse to make accesses fail, calls
 * start, and then moves the clock by hand, since nothing that waits goes on without that. A change
 * to the state reaches the disk through a heartbeat, or at once by a forced write.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { globalSetCookieAndCsrfForPrincipal } from '#accounts/global_cookie_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { globalInit, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { keyValueStorage, storageErrorTexts } from '#device/storage/key_value_storage.ts';
import { updateService } from '#device/system/update_service.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import type { StorageOperation } from '#device/testing/fake_storage.ts';
import { makeFakeStorage } from '#device/testing/fake_storage.ts';
import { deviceClock } from '#device/time/clock.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { BatchedAsyncStorage, batchedStorage } from '#frame/persistence/batched_storage_commands.ts';
import { setItem, wipeStorageUntilRestart } from '#frame/persistence/device_storage_commands.ts';
import { globalForcePersistCommand } from '#frame/persistence/persistence_commands.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';
import { everyAppLogic } from '#test/apps/every_app.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';

const START_MS = 1_600_000_000_000;
/**
 * Tests wait this long after a heartbeat or a plain setItem before they look at the disk. A much
 * shorter wait, such as 10 ms, is used where the write must not wait for the batch.
 */
const SYNC_MS = 2200;

type Access = 'read' | 'write' | 'remove';

/**
 * The order matters little for the names, but the default does: whatever neither sets, merges,
 * removes nor clears counts as a read. So multiSet gives 'write', and an operation with "remove"
 * in its name gives 'remove'.
 */
function accessOf(operation: StorageOperation): Access {
  if (/set|merge/i.test(operation)) return 'write';
  return /remove|clear/i.test(operation) ? 'remove' : 'read';
}

let clock: FakeClock;
/**
 * The content of the disk. The fake storage holds on to the map it was made with, so a test that
 * assigns a new map has to call startProcess again, while one that changes the map in place need
 * not.
 */
let texts: Map<string, string>;
/**
 * Successful writes and removals since the last startProcess, in order. Reads and refused accesses
 * are left out, so an empty list means that the disk was not changed through this storage.
 */
let accesses: string[];
/**
 * Asked anew at each access, so a test can assign another function in the middle of a run to let
 * the disk fail or recover. A text is the message of the error, undefined lets the access through.
 */
let refuse: (access: Access) => string | undefined;
let restarts: number[];
let endings: (() => void)[];

beforeEach(() => {
  // The code that the app expects. With any other code, or none, the load would clear the storage
  // before it reads a single slice.
  texts = new Map([['persistence_version_code', 'brix-1']]);
  refuse = () => undefined;
  restarts = [];
  endings = [];
  startProcess();
});

afterEach(() => {
  // Backwards, because a test may put a replacement on top of one from startProcess: the later one
  // has to be undone first, or the earlier one would be put back in its place.
  for (const end of endings.reverse()) end();
});

/**
 * Only clock, accesses and the replaced services are new. The contents of texts, the refusals and
 * the count of restarts carry over, which is what lets a test follow the same phone through two
 * starts.
 */
function startProcess(): void {
  clock = makeFakeClock(START_MS);
  accesses = [];
  const storage = makeFakeStorage(texts);
  storage.findFault = (operation, keys) => {
    // A disk with a bad row still knows what it holds.
    if (operation === 'getAllKeys') return undefined;
    // One operation asks refuse once, however many keys it has.
    const access = accessOf(operation);
    const message = refuse(access);
    if (message) return new Error(message);
    if (access !== 'read') accesses.push(`${access} ${keys}`);
    return undefined;
  };
  endings.push(
    deviceClock.replace(clock),
    keyValueStorage.replace(storage),
    batchedStorage.replace(new BatchedAsyncStorage()),
    cookieJars.replace({ ...cookieJars.current, clear: async (jar) => void accesses.push(`clear cookies ${jar}`) }),
    updateService.replace({ ...updateService.current, restartApp: () => restarts.push(clock.nowMs()) }),
  );
}

async function start(...args: Parameters<typeof startFrameStore>) {
  const store = startFrameStore(...args);
  store.dispatch(globalInit({}));
  // Long enough for a load that succeeds at its first attempt, and shorter than the pause of one
  // second before the second. After a failed read the load is therefore still under way when this
  // returns.
  await clock.advance(500);
  const only = (type: string) => store.actions.filter((action) => action.type === type);
  const beat = async () => {
    store.dispatch(globalHeartbeat(clock.nowMs()));
    await clock.advance(SYNC_MS);
  };
  return { ...store, only, beat };
}

// A denial ends the load at its first error, without the attempts that follow other errors. The
// heartbeat afterwards must not ask either, so the count stays at 1.
test('a storage that is denied for good is asked once, and the user is told', async () => {
  let questions = 0;
  refuse = () => {
    questions += 1;
    return `${storageErrorTexts.denied}: cookies are blocked`;
  };
  const { only, beat } = await start({});
  await beat();
  expect([only('GLOBAL_LOADING_FAIL').length, only('GLOBAL_STORAGE_DENIED').length, questions]).toEqual([1, 1, 1]);
  // A restart has to work here too, and soon: there is nothing to gain from waiting for a disk
  // that is denied for good.
  void safelyRestartApp();
  await clock.advance(100);
  expect(restarts).toHaveLength(1);
});

// Without a version code the storage counts as a first run: the sign-in form is filled from the
// earlier record before the wipe takes that record, DeviceUUID is spared, and no restart follows.
test('the first run keeps who the device is and who signed in last, and nothing else', async () => {
  texts = new Map([
    ['unauthenticatedRecordPersistentStorage', '{"loginDomain":"acme","username":"jo"}'],
    ['DeviceUUID', 'device 1'],
    ['STATE_toggles', '{"isDebuggingPerf":true}'],
  ]);
  // The storage made by beforeEach still reads the map that was just replaced.
  startProcess();
  const { actions } = await start({});
  const dispatched = actions.filter(({ type }) => type !== 'GLOBAL_REMOTE_LOG_EVENT');
  expect(dispatched.map(({ type, payload }) => [type, payload])).toEqual([
    ['GLOBAL_INIT', {}],
    ['DRIVER_CHANGE_FLEET_ID', 'acme'],
    ['DRIVER_CHANGE_USERNAME', 'jo'],
    ['GLOBAL_PERSISTENCE_VERSION_CHANGE', { from: 'unset', to: 'brix-1' }],
    ['GLOBAL_LOADED', {}],
  ]);
  await clock.advance(SYNC_MS);
  expect([...texts]).toEqual([
    ['DeviceUUID', 'device 1'],
    ['persistence_version_code', 'brix-1'],
  ]);
  expect(restarts).toEqual([]);
});

// The first text doesn't parse, and the others hold no text under loginDomain or username. None of
// them may stop the load.
test.each(['{', '[]', 'null', '{"loginDomain":7}'])('the earlier sign-in record %s is ignored', async (record) => {
  texts = new Map([['unauthenticatedRecordPersistentStorage', record]]);
  startProcess();
  expect((await start({})).only('GLOBAL_LOADED')).toHaveLength(1);
});

// Unlike a missing code, an old one spares not even DeviceUUID and asks for a restart. The new
// code is stored before that restart, or each start would wipe and restart again.
test('state of another version is wiped, and the app starts anew once', async () => {
  texts.set('persistence_version_code', 'brix-0').set('STATE_toggles', '{}').set('DeviceUUID', 'device 1');
  const { only } = await start({});
  await clock.advance(1000);
  expect(only('GLOBAL_LOADED')[0]?.payload).toEqual({});
  expect([restarts.length, texts.get('persistence_version_code'), texts.has('DeviceUUID')]).toEqual([
    1,
    'brix-1',
    false,
  ]);
  // The second start finds 'brix-1' in the same map, so the count of restarts, which is also
  // carried over, stays at 1.
  startProcess();
  await start({});
  await clock.advance(1000);
  expect(restarts).toHaveLength(1);
});

test('a damaged text costs its own key alone', async () => {
  texts.set('STATE_toggles', '{"isDebugg').set('STATE_driverSettings', '{"themePreference":"night"}');
  expect((await start({})).only('GLOBAL_LOADED')[0]?.payload).toEqual({ driverSettings: { themePreference: 'night' } });
});

// Both early heartbeats come before GLOBAL_LOADED: one before the load begins, the other while it
// runs. Saving then would put the initial state over what the last run had stored.
test('a heartbeat writes what changed, and nothing before the stored state has been read', async () => {
  const store = startFrameStore({ toggles: togglesReducer });
  store.dispatch(globalHeartbeat(START_MS));
  store.dispatch(globalInit({}));
  store.dispatch(globalHeartbeat(START_MS));
  await clock.advance(SYNC_MS);
  expect(accesses).toEqual([]);

  const beat = async () => {
    store.dispatch(globalHeartbeat(clock.nowMs()));
    await clock.advance(SYNC_MS);
  };
  // The first save after the load writes all forms in a single batch, hence one access; the second
  // finds the same texts and writes nothing.
  await beat();
  expect(accesses).toHaveLength(1);
  await beat();
  expect(accesses).toHaveLength(1);
  store.dispatch(globalToggle('isPersistingNavigation'));
  await beat();
  store.dispatch(globalToggle('isPersistingNavigation'));
  await beat();
  // The first entry is the full save. While the toggle is on, navigator has a form to store; once
  // it is off the form is empty, so save removes the key instead of writing it.
  expect(accesses.slice(1)).toEqual([
    'write STATE_toggles,STATE_navigator',
    'remove STATE_navigator',
    'write STATE_toggles',
  ]);
});

// After 10 ms an ordinary batch would not be due yet, so the text can only come from a write that
// was forced.
test('a sign-out has everything on the device at once, with a heartbeat for each key', async () => {
  const { dispatch, only } = await start({});
  dispatch(globalResetStateOnSignout({}));
  await clock.advance(10);
  expect(texts.has('STATE_driverAuth')).toBe(true);
  expect(only('GLOBAL_HEARTBEAT')).toHaveLength(Object.keys(everyAppLogic.storedForms).length);
});

test('what a driver enters before he puts the phone away is on the device at once', async () => {
  const { dispatch } = await start({ toggles: togglesReducer });
  dispatch(globalToggle('isDebuggingPerf'));
  dispatch(globalUpdateAppState('background'));
  await clock.advance(10);
  expect(texts.get('STATE_toggles')).toContain('"isDebuggingPerf":true');
});

// Attempts come about a second apart. Those up to 5 s fail, the disk recovers at 5.5 s, and the
// attempt at about 6 s succeeds, well before the load would give up.
test('a device that refuses for a moment is asked again, so that nobody is signed out', async () => {
  texts.set('STATE_driverHosEld', '{"groupId":7}');
  refuse = (access) => (access === 'read' ? 'disk I/O error' : undefined);
  const { only } = await start({});
  await clock.advance(5000);
  refuse = () => undefined;
  await clock.advance(1000);
  expect(only('GLOBAL_LOADED')[0]?.payload).toEqual({ driverHosEld: { groupId: 7 } });
});

describe('after a load that failed', () => {
  const stored = (key: string) => JSON.parse(texts.get(`STATE_${key}`) ?? 'null');

  // Brings the app to where it runs without its stored state: 31 s of refused reads outlast the
  // load's attempts. The heartbeat after that must write nothing, since the driver's stored state
  // has not been read yet and would be overwritten.
  async function startUnread() {
    texts.set('STATE_driverHosEld', '{"groupId":7}').set('STATE_pendingActions', '{"dvirs":[{"uuid":"2"}]}');
    refuse = (access) => (access === 'read' ? 'disk I/O error' : undefined);
    const store = await start({});
    await clock.advance(31_000);
    expect(store.only('GLOBAL_LOADING_FAIL')).toHaveLength(1);
    await store.beat();
    expect(accesses).toEqual([]);
    return store;
  }

  // Two heartbeats, yet one action: the unsent changes may join only once, or they would be sent
  // twice. The stored driverHosEld is left for the next start, because save passes over an
  // unrestored key; toggles had nothing stored and is written as usual.
  test('the stored state stays, and what is unsent joins the running app once it can be read', async () => {
    const { only, beat } = await startUnread();
    refuse = () => undefined;
    await beat();
    await beat();
    expect(only('GLOBAL_LOADED_UNSENT_CHANGES').map(({ payload }) => payload)).toEqual([
      expect.objectContaining({ pendingActions: { dvirs: [{ uuid: '2' }] } }),
    ]);
    expect(stored('driverHosEld')).toEqual({ groupId: 7 });
    expect(stored('toggles')).toMatchObject({ isDebuggingPerf: false });
  });

  test('what is unsent also joins when it is read by a step of a sign-out that is over by then', async () => {
    const { only, getState } = await startUnread();
    refuse = () => undefined;
    // The dispatch given here drops everything, so the action can only arrive through the one that
    // the failed load handed to expectUnrestoredState. The clock moves alongside, since nobody
    // else would move it while the command is awaited.
    await Promise.all([globalForcePersistCommand(getState, () => undefined), clock.advance(SYNC_MS)]);
    expect(only('GLOBAL_LOADED_UNSENT_CHANGES')).toHaveLength(1);
  });

  const signIn = { cookie: 'a=1', principal: { driverId: 1 }, csrfToken: 'c', place: { domain: null, cell: 'prod' } };
  test.each([
    ['signs in', globalSetCookieAndCsrfForPrincipal(signIn)],
    ['signs out', globalResetStateOnSignout({})],
  ])('a driver who %s ends the earlier sign-in, before it could be read and after', async (_, action) => {
    // Both orders have to end alike. When the action comes first, the stored groupId 7 is still
    // unread; when it comes second, a heartbeat has already read it and kept it for the next
    // start. Afterwards the running state replaces it.
    for (const isReadFirst of [false, true]) {
      startProcess();
      const { beat, dispatch } = await startUnread();
      if (!isReadFirst) dispatch(action);
      await clock.advance(10);
      refuse = () => undefined;
      await beat();
      if (isReadFirst) dispatch(action);
      await beat();
      expect(stored('driverHosEld')).toMatchObject({ groupId: initialDriverHosEldState.groupId });
    }
  });
});

test('a phone that gives no answer starts the app after half a minute', async () => {
  const never = () => new Promise<never>(() => undefined);
  endings.push(keyValueStorage.replace({ ...keyValueStorage.current, getAllKeys: never }));
  // Somebody asks a moment before the load, which then waits for the same answer.
  void batchedStorage.current.getItem('DeviceUUID').catch(() => null);
  await clock.advance(100);
  const { only } = await start({});
  // The load began at 100 ms, so by now it has waited 30.5 s for an answer that never comes.
  await clock.advance(30_000);
  expect(only('GLOBAL_LOADING_FAIL')).toHaveLength(1);
});

test('a stored form that throws costs its own key, and is reported once', async () => {
  const captureException = vi.spyOn(crashReports.current, 'captureException').mockImplementation(() => {});
  // The form of toggles throws on null. readStoredForm catches that and save skips the key, while
  // the other slices are still stored.
  const broken = { toggles: null } as unknown as Partial<RootState>;
  const { beat } = await start({}, broken);
  await beat();
  await beat();
  expect(texts.has('STATE_driverAuth')).toBe(true);
  expect([texts.has('STATE_toggles'), captureException.mock.calls.length > 0]).toEqual([false, true]);
  // From here the count must stand still. The keys already reported are kept in a set that lives
  // as long as the module, so another test here that breaks toggles would get no report from
  // readStoredForm.
  const reports = captureException.mock.calls.length;
  await beat();
  expect(captureException).toHaveBeenCalledTimes(reports);
});

test('a full disk is told once until a write succeeds', async () => {
  const { only, beat } = await start({ toggles: togglesReducer });
  refuse = (access) => (access === 'write' ? 'no space left' : undefined);
  // Each of the five heartbeats meets the refusal, but only the first failure is told.
  for (let i = 0; i < 5; i += 1) await beat();
  expect(only('GLOBAL_ASYNC_STORAGE_ERROR').map(({ payload }) => payload)).toEqual([
    expect.objectContaining({ errorMsg: 'no space left' }),
  ]);
  refuse = () => undefined;
  await beat();
  expect(texts.has('STATE_toggles')).toBe(true);
});

test('a write during which the phone slept for hours has not failed', async () => {
  const { only, beat } = await start({ toggles: togglesReducer });
  const storage = keyValueStorage.current;
  let write: (() => void) | undefined;
  const multiSet: typeof storage.multiSet = (pairs) =>
    new Promise((resolve) => {
      // The disk neither stores nor answers until the test calls this, so the write stays open
      // across the sleep.
      write = () => resolve(storage.multiSet(pairs));
    });
  endings.push(keyValueStorage.replace({ ...storage, multiSet }));
  await beat();
  // Three hours pass asleep and then one second awake. If the sleep counted towards the time
  // allowed for an answer, the write would be reported as failed.
  clock.sleep(3 * MILLISECONDS_IN_HOUR);
  await clock.advance(1000);
  write?.();
  await clock.settle();
  expect([texts.has('STATE_toggles'), only('GLOBAL_ASYNC_STORAGE_ERROR')]).toEqual([true, []]);
});

test('reads that fail together on a bad row wipe the storage once, and the start goes on', async () => {
  texts.set('STATE_toggles', '{}');
  // Reads fail for as long as the row is there, so only a wipe can end it. The read of DeviceUUID
  // and the load's own read meet the same error.
  refuse = (access) => (access === 'read' && texts.has('STATE_toggles') ? 'Row too big to fit' : undefined);
  const uuid = batchedStorage.current.getItem('DeviceUUID').catch(() => null);
  const { only } = await start({});
  await uuid;
  expect(only('GLOBAL_LOADED')).toHaveLength(1);
  await clock.advance(SYNC_MS);
  expect([...texts]).toEqual([['persistence_version_code', 'brix-1']]);
});

test.each<[string, () => void]>([
  ['another version', () => texts.set('persistence_version_code', 'brix-0')],
  [
    'a bad row of something else',
    () => {
      // The code is the current one, so the wipe in this case comes from the bad row alone.
      texts.set('persistence_version_code', 'brix-1');
      refuse = (access) => (access === 'read' && texts.has('STATE_toggles') ? "Couldn't read row" : undefined);
    },
  ],
])('what has not been sent outlives %s', async (_, spoil) => {
  // The last two keys differ: the first is the slice under its storage key, the second belongs to
  // the media library and has no prefix. Being no stored form, the second is missing from the
  // payload and is checked on the disk.
  const unsent = {
    STATE_globalCookie: '{"cookieForPrincipalId":{"driver:7":"a=7"}}',
    STATE_mutationDocuments: '{}',
    STATE_pendingActions: '{"driverDocuments":[]}',
    STATE_driverMediaUpload: '{"driverMedia":{}}',
    driverMediaUpload: '{"photo":{}}',
  };
  for (const [key, text] of Object.entries({ ...unsent, STATE_toggles: '{}' })) texts.set(key, text);
  spoil();
  const { only } = await start({});
  expect(only('GLOBAL_LOADED')[0]?.payload).toEqual({
    globalCookie: { cookieForPrincipalId: { 'driver:7': 'a=7' } },
    mutationDocuments: {},
    pendingActions: { driverDocuments: [] },
    driverMediaUpload: { driverMedia: {} },
  });
  expect(texts.get('driverMediaUpload')).toBe('{"photo":{}}');
});

test('a restart flushes, for 10 s when the disk refuses, and not at all after a wipe', async () => {
  const { dispatch } = await start({ toggles: togglesReducer });
  dispatch(globalToggle('isDebuggingPerf'));
  void safelyRestartApp();
  await clock.advance(10);
  expect([restarts.length, texts.get('STATE_toggles')]).toEqual([1, expect.stringContaining('"isDebuggingPerf":true')]);

  refuse = (access) => (access === 'write' ? 'no space left' : undefined);
  // Makes the state differ from the disk again; otherwise there would be nothing to write and no
  // refusal to wait for.
  dispatch(globalToggle('isDebuggingPerf'));
  void safelyRestartApp();
  // At 9.9 s the restart still waits for the disk, at 10 s it goes ahead without the write.
  await clock.advance(9900);
  expect(restarts).toHaveLength(1);
  await clock.advance(100);
  expect(restarts).toHaveLength(2);

  refuse = () => undefined;
  // A flush after the wipe would put the old state back. The empty map shows that none took place,
  // and that not even the version code was written.
  void wipeStorageUntilRestart().then(() => safelyRestartApp());
  await clock.advance(5000);
  expect([restarts.length, texts.size]).toEqual([3, 0]);
  expect(accesses.slice(-2)).toEqual(['clear cookies http', 'clear cookies web']);
});

test('a full disk is wiped for a direct write, and what is saved from then on outlives a restart', async () => {
  const { beat } = await start({});
  await beat();
  texts.set('somebody else', 'large');
  refuse = (access) => (access === 'write' && texts.has('somebody else') ? storageErrorTexts.diskFull : undefined);
  // The caller hears of the failure although the value gets stored a moment later: the wipe makes
  // room, at the cost of the state's own keys, and the write then succeeds.
  await expect(setItem('photo', 'small', true)).rejects.toThrow(storageErrorTexts.diskFull);
  await clock.advance(10);
  expect([texts.get('photo'), texts.has('somebody else'), texts.has('STATE_driverAuth')]).toEqual([
    'small',
    false,
    false,
  ]);
  // The heartbeat saves the version code along with the state. Without the code the next start
  // would clear what was stored since the wipe.
  await beat();
  expect([texts.get('persistence_version_code'), texts.has('STATE_driverAuth')]).toEqual(['brix-1', true]);
});

// Texts equal to the last ones written are not written again, so a wipe must also make the batched
// storage forget them. Otherwise the second '5' would pass for unchanged and be lost.
test('what is set after a wipe is written, also when its text is the same as before', async () => {
  await start({});
  await setItem('InstalledAtMs', '5');
  await clock.advance(SYNC_MS);
  void batchedStorage.current.clear([]);
  await clock.advance(10);
  await setItem('InstalledAtMs', '5');
  await clock.advance(SYNC_MS);
  expect(texts.get('InstalledAtMs')).toBe('5');
});

// The batched storage doesn't know yet that the key exists, and must not take the removal for one
// with nothing to do.
test('a key removed before the storage has been read is removed', async () => {
  texts.set('STATE_connection', '{}');
  void batchedStorage.current.removeItem('STATE_connection');
  await clock.advance(SYNC_MS);
  expect(texts.has('STATE_connection')).toBe(false);
});

test('a value that can’t be written holds back no other, and is reported once', async () => {
  const { only } = await start({});
  const storage = makeFakeStorage(texts);
  // One oversized value makes the whole batch fail, whatever else is in it.
  storage.findFault = (operation, keys) =>
    operation === 'multiSet' && keys.includes('huge') ? new Error('quota') : undefined;
  endings.push(keyValueStorage.replace(storage));
  for (const key of ['huge', 'STATE_toggles', 'STATE_pendingActions']) await setItem(key, 'first');
  await clock.advance(2 * SYNC_MS);
  // STATE_pendingActions gets a write of its own next, although STATE_toggles was set before it.
  expect(storage.accesses[1]?.keys).toEqual(['STATE_pendingActions']);
  expect(texts.get('STATE_toggles')).toBe('first');

  // From now on the key is written at the first attempt.
  await setItem('STATE_pendingActions', 'second');
  // One interval is enough now, where the first round was given two.
  await clock.advance(SYNC_MS);
  expect(texts.get('STATE_pendingActions')).toBe('second');
  expect(only('GLOBAL_ASYNC_STORAGE_ERROR')).toHaveLength(1);
});

test('on a new phone the version code goes with the first batch that is written, or the next start would wipe that', async () => {
  // Emptied in place, so the storage already in use sees a phone without a version code.
  texts.clear();
  const storage = makeFakeStorage(texts);
  storage.findFault = (operation, keys) =>
    operation === 'multiSet' && keys.includes('huge') ? new Error('quota') : undefined;
  endings.push(keyValueStorage.replace(storage));
  await start({});
  for (const key of ['huge', 'STATE_pendingActions']) await setItem(key, 'first');
  await clock.advance(2 * SYNC_MS);
  // Batches with the oversized key were refused, so the first one without it is the first that
  // reached the disk.
  const firstWritten = storage.accesses.find(
    ({ operation, keys }) => operation === 'multiSet' && !keys.includes('huge'),
  );
  expect(firstWritten?.keys).toEqual(['STATE_pendingActions', 'persistence_version_code']);
});

test('what somebody clears on the device while the app runs is written again with the next write', async () => {
  const storage = makeFakeStorage(texts);
  endings.push(keyValueStorage.replace(storage), batchedStorage.replace(new BatchedAsyncStorage()));
  await start({});
  await setItem('InstalledAtMs', '5');
  await clock.advance(SYNC_MS);
  // The batched storage isn't told of the loss. InstalledAtMs is no stored form, so no heartbeat
  // would bring it back: its text has to come from what the batched storage remembers.
  storage.lose();
  await clock.advance(SYNC_MS);
  expect(Object.fromEntries(texts)).toEqual({ persistence_version_code: 'brix-1', InstalledAtMs: '5' });
});
