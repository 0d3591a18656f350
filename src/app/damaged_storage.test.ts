import { beforeEach, expect, test, vi } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { makeRootReducer } from '#app/store.ts';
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
import { allSlicesLogic } from '../../test/apps/all_slices.ts';
import { fillState } from '../../test/apps/filled_state.ts';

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

/** As the disk gives them back. */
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

/** `driverAuth.tasks`, or the key alone where the form is no record. What is null says as little as what is missing. */
function differencesBetween(before: StoredRecord, after: StoredRecord): string[] {
  const withoutNulls = (form: unknown): unknown =>
    JSON.parse(JSON.stringify(form, (_, value) => value ?? undefined) ?? 'null');
  const areEqual = (former: unknown, latter: unknown) => deepEquals(withoutNulls(former), withoutNulls(latter));
  return Object.keys(before).flatMap((key) => {
    const [former, latter] = [before[key], after[key]];
    if (!isRecord(former) || !isRecord(latter)) return areEqual(former, latter) ? [] : [key];
    const fields = [...new Set([...Object.keys(former), ...Object.keys(latter)])];
    return fields.filter((field) => !areEqual(former[field], latter[field])).map((field) => `${key}.${field}`);
  });
}

test('what was stored comes back whole, but for what a start begins anew', () => {
  // It describes the run that stored it.
  const { deviceInfo: _, ...stored } = storedFormsOf(filledState);
  const untouched = storedFormsOf(defaultReduxState);
  expect(differencesBetween(stored, untouched).map((field) => field.split('.')[0])).toEqual(
    expect.arrayContaining(Object.keys(stored)),
  );
  const restored = getReducedState(rootReducer(defaultReduxState, globalLoaded(stored)));
  expect(differencesBetween(stored, storedFormsOf(restored))).toEqual([
    // When they arrived is counted from the start of the app.
    'arrivedChanges.driverHosEld',
    'driverAuth.currentTaskStartedAtMs',
    'driverDispatchRoutes.currentDateSelected',
    // The phone registers again, and remembers for whom it had.
    'globalPushNotifications.registeredPrincipalsForOrg',
    'globalPushNotifications.restoredPrincipalsForOrg',
  ]);
});

test.each(Object.entries(storedFormsOf(filledState)))('the app starts on a damaged "%s"', (key, form) => {
  for (const damaged of damagedForms(withOneOfEach(form))) {
    let state = defaultReduxState;
    for (const action of [globalLoaded({ [key]: damaged }), globalHeartbeat(1e12), globalResetStateOnSignout({})]) {
      state = getReducedState(rootReducer(state, action));
      for (const select of selectors) {
        try {
          select(state);
        } catch (error) {
          faults.push([select.selectorName, error]);
        }
      }
    }
    expect(faults, JSON.stringify(damaged)).toEqual([]);
  }
});

// Many selectors read nothing of a driver without the rest of him. Every third damage: all would take minutes.
test('the app of a signed-in driver starts on damaged hours', () => {
  const whole = storedFormsOf(filledState);
  const damagedHours = [...damagedForms(withOneOfEach(whole.driverHosEld))].filter((_, i) => i % 3 === 0);
  for (const driverHosEld of damagedHours) {
    const loaded = getReducedState(rootReducer(defaultReduxState, globalLoaded({ ...whole, driverHosEld })));
    const state = getReducedState(rootReducer(loaded, globalHeartbeat(1e12)));
    for (const select of selectors) {
      try {
        select(state);
      } catch (error) {
        faults.push([select.selectorName, error]);
      }
    }
    expect(faults).toEqual([]);
  }
});
