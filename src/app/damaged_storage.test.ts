import { beforeEach, expect, test, vi } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { makeRootReducer } from '#app/store.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { Selector } from '#core/store/selectors.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { windowMetrics } from '#device/screen/window_metrics.ts';
import { deviceLocale, makeLocale } from '#device/system/locale.ts';
import { updateService } from '#device/system/update_service.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { allSlicesLogic } from '../../test/apps/all_slices.ts';

const rootReducer = makeRootReducer(allSlicesLogic);

type Exports = Readonly<Record<string, unknown>>;
const join = (files: Record<string, Exports>): Exports => Object.assign({}, ...Object.values(files));
const samples = join(import.meta.glob('/src/**/*_state.ts', { eager: true }));
const selectors = Object.values(join(import.meta.glob('/src/**/*_selectors.ts', { eager: true }))).filter(
  (value): value is Selector<unknown> => typeof value === 'function' && 'resultFunc' in value,
);

/** Slices with something in them, as far as they have a sample. */
const filledState = Object.fromEntries(
  Object.entries(defaultReduxState).map(([slice, initialState]) => {
    const sample = `mock${slice.charAt(0).toUpperCase()}${slice.slice(1)}State`;
    const found = samples[sample] ?? initialState;
    return [slice, typeof found === 'function' ? found() : found];
  }),
) as unknown as RootState;

const rubbish = [null, -1, 'rubbish', true, [null], { rubbish: null }];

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

// What throws here throws at every start: the driver never gets into the app again.
test.each(Object.entries(allSlicesLogic.storedForms))('the app starts on a damaged "%s"', (key, selectStoredForm) => {
  const form: unknown = JSON.parse(JSON.stringify(selectStoredForm(filledState)) ?? 'null');
  for (const damaged of damagedForms(form)) {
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
