import { beforeEach, expect, test, vi } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { makeRootReducer } from '#app/store.ts';
import type { Action } from '#core/store/actions.ts';
import { mapValues } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { Selector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { windowMetrics } from '#device/screen/window_metrics.ts';
import { deviceLocale, makeLocale } from '#device/system/locale.ts';
import { updateService } from '#device/system/update_service.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import { allSlicesLogic } from '#test/apps/all_slices.ts';
import { fillState } from '#test/apps/filled_state.ts';

const rootReducer = makeRootReducer(allSlicesLogic);

type Exports = Readonly<Record<string, unknown>>;
const exported: Exports = Object.assign(
  {},
  ...Object.values(import.meta.glob<Exports>('/src/**/*_selectors.ts', { eager: true })),
);
const selectors = Object.values(exported).filter(
  (value): value is Selector<unknown> => typeof value === 'function' && 'resultFunc' in value,
);

const filledState = await fillState();

/** The stored forms of all slices, as the disk gives them back. */
function storedFormsOf(state: RootState): StoredRecord {
  const forms = Object.entries(allSlicesLogic.storedForms).map(([key, select]) => [key, select(state)]);
  return JSON.parse(JSON.stringify(Object.fromEntries(forms)));
}

const rubbish = [null, -1, 'rubbish', true, [null], { rubbish: null }];

/** One entry of each shape: the others would be damaged in the same ways. */
function withOneOfEach(value: unknown): unknown {
  if (Array.isArray(value)) return [...new Map(value.map((entry) => [shapeOf(entry), withOneOfEach(entry)])).values()];
  if (!isRecord(value)) return value;
  const entries = Object.entries(value).map(([key, entry]) => [key, withOneOfEach(entry)] as const);
  const isTable = entries.length > 1 && entries.every(([key]) => !/^[a-z]+$/i.test(key));
  return Object.fromEntries(isTable ? new Map(entries.map((entry) => [shapeOf(entry[1]), entry])).values() : entries);
}

function shapeOf(value: unknown): string {
  return isRecord(value) ? Object.keys(value).sort().join() : typeof value;
}

/** The form with one value after the other replaced by rubbish, itself first. */
function* damagedForms(form: unknown): Generator<unknown> {
  yield* rubbish;
  if (typeof form !== 'object' || form === null) return;
  for (const [key, value] of Object.entries(form)) {
    for (const damaged of damagedForms(value)) {
      const changed = { ...form, [key]: damaged };
      yield Array.isArray(form) ? Object.values(changed) : changed;
    }
  }
}

const faults: unknown[] = [];

beforeEach(() => {
  faults.length = 0;
  vi.spyOn(crashReports.current, 'captureException').mockImplementation((error) => void faults.push(error));
  vi.spyOn(updateService.current, 'restartApp').mockImplementation(() => {});
  vi.spyOn(windowMetrics.current, 'read').mockReturnValue({ width: 400, height: 800 });
  deviceLocale.replace(makeLocale(['en-US'], 'UTC'));
});

/**
 * The paths of the fields that differ, such as `driverAuth.tasks`, without the places in lists. Null counts as missing.
 */
function differencesBetween(before: unknown, after: unknown, path = ''): string[] {
  if (deepEquals(before ?? null, after ?? null)) return [];
  const areLists = Array.isArray(before) && Array.isArray(after) && before.length === after.length;
  if (!areLists && !(isRecord(before) && isRecord(after))) return [path];
  const [former, latter] = [Object(before), Object(after)];
  const differences = Object.keys({ ...former, ...latter }).flatMap((key) =>
    differencesBetween(former[key], latter[key], areLists ? path : `${path && `${path}.`}${key}`),
  );
  return [...new Set(differences)];
}

/** The value with something in each field: one that gets lost comes back empty, and differs only then. */
function withNothingEmpty(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withNothingEmpty);
  if (isRecord(value)) return mapValues(withNothingEmpty, value);
  if (value === '') return 'text';
  return value === 0 ? 1 : value === false || value;
}

test('what was stored comes back whole, but for what a start begins anew', () => {
  // The device's info describes the run that stored it.
  const formsOf = (state: RootState) => ({ ...storedFormsOf(state), deviceInfo: undefined });
  const filled = formsOf(filledState);
  expect(differencesBetween(filled, formsOf(defaultReduxState)).map((path) => path.split('.')[0])).toEqual(
    expect.arrayContaining(Object.keys(filled).filter((key) => key !== 'deviceInfo')),
  );
  // A slice's own plain fields stay as the driver's day has left them. The records in it get something in each field.
  const withFullRows = (field: unknown) => (typeof field === 'object' ? withNothingEmpty(field) : field);
  const stored = mapValues((form) => (isRecord(form) ? mapValues(withFullRows, form) : form), filled);
  const restored = getReducedState(rootReducer(defaultReduxState, globalLoaded(stored)));
  expect(differencesBetween(stored, formsOf(restored))).toEqual([
    // Times of arrival are counted from the start of the app.
    'arrivedChanges.driverHosEld.arrivedAtUptimeMs',
    'driverAuth.ssoState.inSsoFlow',
    'driverAuth.currentTaskStartedAtMs',
    'driverDispatchRoutes.currentDateSelected',
    'driverTrailers.results.resultMetadata.isPendingToggle',
    'fleetInstallerExperience.inProgressInstalls.isActivateLoading',
    'fleetInstallerExperience.inProgressInstalls.cableRecsAreLoading',
    'fleetInstallerExperience.inProgressInstalls.isPhotoLoading',
    // The phone registers anew for notifications, and remembers for whom it was registered before.
    'globalPushNotifications.registeredPrincipalsForOrg.4001',
    'globalPushNotifications.restoredPrincipalsForOrg.4001',
  ]);
});

/** Starts the app on what was stored, lets a heartbeat pass, and asks every selector. */
function startOn(stored: StoredRecord, ...more: readonly Action[]): void {
  let state = defaultReduxState;
  for (const action of [globalLoaded(stored), globalHeartbeat(filledState.heartbeat), ...more]) {
    state = getReducedState(rootReducer(state, action));
    for (const select of selectors) {
      try {
        select(state);
      } catch (error) {
        faults.push([select.selectorName, error]);
      }
    }
  }
}

const whole = storedFormsOf(filledState);

// Many selectors read little while the driver's other slices are empty, so damage is tried among whole ones, too. Only
// every seventh, or it would take minutes; each of the six kinds of rubbish still has its turn.
test.each(Object.entries(whole))(
  'the app starts on a damaged "%s", alone and among all other slices of a driver',
  (key, form) => {
    for (const [index, damaged] of [...damagedForms(withOneOfEach(form))].entries()) {
      startOn({ [key]: damaged }, globalResetStateOnSignout({}));
      if (index % 7 === 0) startOn({ ...whole, [key]: damaged });
      if (faults.length > 0) expect(faults, JSON.stringify(damaged)).toEqual([]);
    }
  },
);
