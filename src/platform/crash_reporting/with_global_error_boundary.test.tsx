/*
 * Drives the error boundary through its attempts with a store whose reducer handles only
 * navigation, and with timers that move when a test says so. What the boundary dispatches lands in
 * actions, and what it sends as crash events lands in reports, so the length of reports is the
 * number of failed attempts. Store, lists and timers are set up before each test; broken is not,
 * so a test that draws Screen has to set it first.
 */
import { act, render } from '@testing-library/react';
import { useEffect } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { Store } from '#core/store/store.ts';
import { makeStore } from '#core/store/store.ts';
import type { CrashEvent } from '#device/diagnostics/crash_reports.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { StoreProvider, useStore, useStoreValue } from '#frame/store_binding.tsx';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { initialNavigatorState } from '#navigation/navigator_state.ts';
import { withGlobalErrorBoundary } from '#platform/crash_reporting/with_global_error_boundary.tsx';

let store: Store;
let actions: Action[];
let reports: CrashEvent[];
/** Paths whose page can't be drawn; "" is the app's first page. */
let broken: readonly string[];
let restore: () => void;

/**
 * Reads the path straight from the store and does not subscribe to it. After a failure it is the
 * boundary's change of state that mounts it again.
 */
const Screen = withGlobalErrorBoundary(function Screen({ greeting }: { readonly greeting: string }) {
  const path = selectGlobalCurrentPath(store.getState()) ?? '';
  if (broken.includes(path)) throw new Error(`cannot draw ${path || 'the first page'}`);
  return `${greeting} ${path}`;
});

beforeEach(() => {
  vi.useFakeTimers();
  // React writes errors to the console even when a boundary catches them; this keeps the expected
  // ones out of the output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  actions = [];
  reports = [];
  const initialState = { navigator: initialNavigatorState } as Partial<RootState> as RootState;
  // Records an action before reducing it, so actions keeps the order of dispatch, with a test's
  // own navigation first.
  store = makeStore((state, action) => {
    actions.push(action);
    return { ...state, navigator: navigatorReducer(state.navigator, action) };
  }, initialState);
  // The spread keeps the other members, such as setTag, which the boundary calls as well.
  restore = crashReports.replace({ ...crashReports.current, captureEvent: (event) => void reports.push(event) });
});

afterEach(() => restore());

function draw() {
  return render(
    <StoreProvider store={store}>
      <Screen greeting="On" />
    </StoreProvider>,
  ).container;
}

/** Each attempt is drawn before the timer of the next one is set. */
function timersRun() {
  // The loop ends because the third failure in a row subscribes to the store and sets no timer.
  while (vi.getTimerCount() > 0) act(() => vi.runAllTimers());
}

test('an error is logged, reported under the same id and told; the page is then tried again', () => {
  broken = ['/driver/settings'];
  store.dispatch(globalNavigate('/driver/settings'));
  const container = draw();
  expect(container.textContent).toBe('');

  // The skipped first action is the navigation above.
  const [, log, alert] = actions;
  expect(log).toMatchObject({
    type: 'GLOBAL_LOG_FROM_ERROR_BOUNDARY',
    payload: { message: 'cannot draw /driver/settings', uuid: expect.stringMatching(/^[0-9a-f]{32}$/) },
  });
  expect(alert).toMatchObject({ payload: { content: { key: 'base', title: { id: 'generic-error-description' } } } });
  // One id joins the log entry to the crash event, so either can be found from the other.
  expect(log).toMatchObject({ payload: { uuid: reports[0]?.eventId } });

  broken = [];
  timersRun();
  expect(container.textContent).toBe('On /driver/settings');
});

test('a page that fails again gives way to the first page', () => {
  broken = ['/driver/settings'];
  store.dispatch(globalNavigate('/driver/settings'));
  const container = draw();
  // The first timer draws the settings page again, which fails as the second attempt. The boundary
  // then clears the history, and the next timer draws the first page, whose path is empty: hence
  // "On " and two reports.
  timersRun();
  expect(container.textContent).toBe('On ');
  expect(reports).toHaveLength(2);
});

test('a first page that leads back to the broken one is not drawn for ever', () => {
  const SignIn = withGlobalErrorBoundary(function SignIn() {
    const { dispatch } = useStore();
    const path = useStoreValue(selectGlobalCurrentPath);
    // Sends the first page on to the failing path as soon as it is drawn, so clearing the history
    // leads straight back to the same trouble.
    useEffect(() => {
      if (!path) dispatch(globalNavigate('/driver/signin'));
    }, [path, dispatch]);
    if (path) throw new Error('cannot draw');
    return null;
  });
  render(
    <StoreProvider store={store}>
      <SignIn />
    </StoreProvider>,
  );
  // The turns are bounded so that a boundary that kept trying would end in a wrong count and not
  // in a test that hangs. Three failures come from the first visit, the second attempt, and the
  // return after the history was cleared.
  for (let turn = 0; turn < 10; turn += 1) act(() => vi.runOnlyPendingTimers());
  expect(reports).toHaveLength(3);
});

test('when the first page fails too, the screen stays empty until somebody goes elsewhere', () => {
  broken = ['/driver/settings', ''];
  store.dispatch(globalNavigate('/driver/settings'));
  const container = draw();
  timersRun();
  expect(container.textContent).toBe('');
  // The third failure has another path than the second but the same history, since the boundary
  // remembers the history as it is after clearing. That makes it count as 3 and not as a new 1.
  expect(reports).toHaveLength(3);

  // No timer is left at this point; the changed history alone makes the boundary draw again.
  act(() => store.dispatch(globalNavigate('/driver/documents')));
  expect(container.textContent).toBe('On /driver/documents');
});
