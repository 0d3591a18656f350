import { driverChangeFleetId, driverChangeUsername } from '#accounts/driver_auth_actions.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { deviceClock } from '#device/time/clock.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import {
  batchedStorage,
  isStorageDenied,
  STORAGE_ANSWER_LIMIT_MS,
} from '#frame/persistence/batched_storage_commands.ts';
import {
  clearStorageButUnsentWork,
  getItem,
  getObject,
  jsonTextOf,
  removeObject,
  reportWriteError,
  setItem,
  setObject,
} from '#frame/persistence/device_storage_commands.ts';
import {
  PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY,
  storageKeyOf,
} from '#frame/persistence/persisted_keys_constants.ts';
import {
  globalLoadedUnsentChanges,
  globalPersistenceVersionChange,
  globalStorageDenied,
} from '#frame/persistence/persistence_actions.ts';
import { selectGlobalIsLoaded, selectGlobalPersistenceVersionCode } from '#frame/persistence/persistence_selectors.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import {
  expectUnrestoredState,
  isUnrestored,
  mustReadUnrestoredState,
  readUnrestoredState,
} from '#frame/persistence/unrestored_state_commands.ts';

/** Left behind by an earlier generation of the driver app: who signed in last. */
const EARLIER_SIGN_IN_KEY = 'unauthenticatedRecordPersistentStorage';
/** These keys name the device, not its state, and are made while the first load runs. */
const keysOfTheDevice = ['DeviceUUID', 'InstalledAtMs'];
const PAUSE_BETWEEN_LOADS_MS = MILLISECONDS_IN_SECOND;

/**
 * Reads everything that the last run saved, by persisted key. A device that fails is asked again for a while: without its
 * state the driver would be signed out.
 */
export const globalLoadCommand = makeCommand('globalLoadCommand', async (getState, dispatch) => {
  expectUnrestoredState();
  const lastAttemptMs = deviceClock.current.monotonicMs() + STORAGE_ANSWER_LIMIT_MS - PAUSE_BETWEEN_LOADS_MS;
  for (;;) {
    try {
      return await readCompatibleValues(getState, dispatch);
    } catch (error) {
      if (isStorageDenied(error)) {
        dispatch(globalStorageDenied());
        throw error;
      }
      if (deviceClock.current.monotonicMs() >= lastAttemptMs) {
        expectUnrestoredState((stored) => dispatch(globalLoadedUnsentChanges(stored)));
        throw error;
      }
    }
    await timeout(PAUSE_BETWEEN_LOADS_MS);
  }
});

async function readCompatibleValues(getState: GetState, dispatch: Dispatch): Promise<StoredRecord> {
  await globalPersistenceEnsureCompatibilityAcrossVersionsCommand(getState, dispatch);
  return readStoredValues();
}

/** Storage that was written in another layout is cleared: its state could only do harm. */
export const globalPersistenceEnsureCompatibilityAcrossVersionsCommand = makeCommand(
  'globalPersistenceEnsureCompatibilityAcrossVersionsCommand',
  async (_getState, dispatch) => {
    const storedCode = await getItem(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY);
    const earlierSignIn = await getItem(EARLIER_SIGN_IN_KEY);
    if (!storedCode && earlierSignIn) fillSignInForm(earlierSignIn, dispatch);

    const currentCode = selectGlobalPersistenceVersionCode();
    if (storedCode === currentCode) return;
    dispatch(globalPersistenceVersionChange({ from: storedCode ?? 'unset', to: currentCode }));
    await clearStorageButUnsentWork(storedCode ? [] : keysOfTheDevice);
    await setItem(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY, currentCode);
    if (storedCode) void safelyRestartApp('globalPersistenceEnsureCompatibilityAcrossVersionsCommand');
  },
);

function fillSignInForm(text: string, dispatch: Dispatch): void {
  const { loginDomain, username } = parseRecord(text);
  if (typeof loginDomain === 'string' && loginDomain) dispatch(driverChangeFleetId(loginDomain));
  if (typeof username === 'string' && username) dispatch(driverChangeUsername(username));
}

function parseRecord(text: string): StoredRecord {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : {};
  } catch {
    // A damaged record is none: the driver types his name again.
    return {};
  }
}

/** An app stores only its own keys and the shared ones. */
function installedKeys(): readonly string[] {
  return Object.keys(installedLogic.current.storedForms);
}

async function readStoredValues(): Promise<StoredRecord> {
  const entries = await Promise.all(installedKeys().map(async (key) => [key, await readStoredValue(key)] as const));
  return Object.fromEntries(entries.filter(([, value]) => Boolean(value)));
}

async function readStoredValue(key: string): Promise<unknown> {
  try {
    return await getObject(storageKeyOf(key));
  } catch {
    // A damaged text costs its own key alone.
    return null;
  }
}

/** Follows each heartbeat. The storage compares what it is given, and writes only what changed. */
export const globalPersistCommand = makeCommand(
  'createPersistCommand-throttledKeyPersisters',
  async (getState, dispatch) => {
    if (!selectGlobalIsLoaded(getState())) return;
    batchedStorage.current.reportFor(selectDriverCurrentDriverId(getState()));
    if (mustReadUnrestoredState()) {
      try {
        await findUnrestoredState(getState, dispatch);
      } catch (error) {
        // The device still can't be read, and keeps nothing: the next heartbeat tries again.
        reportWriteError(error);
        return;
      }
    }
    const state = getState();
    // What fails is reported by the storage, which also tries again.
    const ignore = () => undefined;
    // A wipe takes the code too, and the next start would clear state without one.
    setItem(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY, selectGlobalPersistenceVersionCode()).catch(ignore);
    for (const key of installedKeys()) save(key, state, false).catch(ignore);
  },
);

/** Has everything on the device when it ends. */
export const globalForcePersistCommand = makeCommand(
  'createPersistCommand-immediateKeyPersisters',
  async (getState, dispatch) => {
    if (!selectGlobalIsLoaded(getState())) return;
    try {
      if (mustReadUnrestoredState()) await findUnrestoredState(getState, dispatch);
      const state = getState();
      await Promise.all(installedKeys().map((key) => save(key, state, true)));
    } catch {
      reportWriteError('');
    }
  },
);

function findUnrestoredState(getState: GetState, dispatch: Dispatch): Promise<void> {
  return readUnrestoredState(() => readCompatibleValues(getState, dispatch));
}

async function save(key: string, state: RootState, isForced: boolean): Promise<void> {
  const form = readStoredForm(key, state);
  if (!form || isUnrestored(key)) return;
  const storageKey = storageKeyOf(key);
  await (form.value ? setObject(storageKey, form.value, isForced) : removeObject(storageKey, isForced));
}

const brokenKeys = new Set<string>();

/** A form that can't be made costs its own key alone, which keeps what was stored before. */
function readStoredForm(key: string, state: RootState): { readonly value: unknown } | undefined {
  const select = installedLogic.current.storedForms[key];
  if (!select) return undefined;
  try {
    const value = select(state);
    if (value) jsonTextOf(value);
    return { value };
  } catch (error) {
    // Once is enough: it would be the same every second.
    if (!brokenKeys.has(key)) crashReports.current.captureException(error);
    brokenKeys.add(key);
    return undefined;
  }
}
