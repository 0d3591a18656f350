import type { ComponentType, ErrorInfo, ReactNode } from 'react';
import { Component } from 'react';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Store } from '#core/store/store.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { crashRecorder } from '#device/diagnostics/crash_recorder.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { deviceRandom } from '#device/system/random.ts';
import { deviceClock } from '#device/time/clock.ts';
import { useStore } from '#frame/store_binding.tsx';
import { globalClearNavigationHistory } from '#navigation/navigation_actions.ts';
import type { NavigationHistory } from '#navigation/navigation_history.ts';
import { selectGlobalCurrentPath, selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';
import { globalLogFromErrorBoundary } from '#platform/event_logger/event_logger_actions.ts';
import { LOG_EVENT_MAX_SIZE } from '#platform/event_logger/event_logger_constants.ts';

/** The rest of a log entry is left to the message and the id. */
const LOGGED_STACK_SIZE = Math.round(0.7 * LOG_EVENT_MAX_SIZE);

interface BoundaryProps {
  readonly store: Store;
  readonly children: ReactNode;
}

interface Failure {
  readonly atMs: number;
  readonly path: string | undefined;
  /** The app's pages once the failure had been dealt with. */
  readonly history: NavigationHistory;
}

/** A page that fails again after this time is tried again, too. */
const TROUBLE_MS = MILLISECONDS_IN_MINUTE;

/**
 * Keeps a page that can't be drawn from taking the app off the screen. The page is tried once more, then the app starts
 * over from its first page; if that fails too, or leads back to the same page, the screen stays empty until somebody
 * goes elsewhere.
 */
class ErrorBoundary extends Component<BoundaryProps, { readonly isEmpty: boolean }> {
  static getDerivedStateFromError() {
    return { isEmpty: true };
  }

  override state = { isEmpty: false };

  private failuresHere = 0;
  private lastFailure: Failure | undefined;
  private stopWaiting: (() => void) | undefined;

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    const { store } = this.props;
    this.report(error, componentStack ?? '');
    const readHistory = () => selectGlobalNavigatorHistory(store.getState());
    const atMs = deviceClock.current.monotonicMs();
    const path = selectGlobalCurrentPath(store.getState());
    this.failuresHere = this.isSameTrouble(atMs, path, readHistory()) ? this.failuresHere + 1 : 1;
    if (this.failuresHere === 2) store.dispatch(globalClearNavigationHistory());
    const history = readHistory();
    this.lastFailure = { atMs, path, history };

    this.stopWaiting?.();
    if (this.failuresHere < 3) {
      const timer = deviceClock.current.setTimeout(() => this.drawAgain(), 0);
      this.stopWaiting = () => deviceClock.current.clearTimeout(timer);
    } else {
      this.stopWaiting = store.subscribe(() => {
        if (readHistory() !== history) this.drawAgain();
      });
    }
  }

  override componentWillUnmount() {
    this.stopWaiting?.();
  }

  private isSameTrouble(atMs: number, path: string | undefined, history: NavigationHistory): boolean {
    const last = this.lastFailure;
    return last !== undefined && atMs - last.atMs < TROUBLE_MS && (path === last.path || history === last.history);
  }

  private drawAgain() {
    this.stopWaiting?.();
    this.stopWaiting = undefined;
    this.setState({ isEmpty: false });
  }

  private report(error: unknown, componentStack: string) {
    const message = messageOf(error);
    const uuid = deviceRandom.current.uuid().replaceAll('-', '');
    const { dispatch, getState } = this.props.store;
    // A page that fails when it is first drawn has not told its route yet. The pattern holds no parameters.
    const route = allPathsMatcher(selectGlobalCurrentPath(getState()) ?? '').path;
    crashReports.current.setTag('route', route);
    crashRecorder.current.setAttribute('route', route);
    dispatch(globalLogFromErrorBoundary({ message, uuid, componentStack: componentStack.slice(0, LOGGED_STACK_SIZE) }));
    dispatch(
      globalEnqueueBaseBlockingAlert({
        title: { id: 'generic-error-description' },
        primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
        dismissOnPressMask: true,
      }),
    );
    crashReports.current.captureEvent({ message, eventId: uuid, extra: { stack: componentStack } });
    crashRecorder.current.recordError(error);
  }

  override render() {
    return this.state.isEmpty ? null : this.props.children;
  }
}

/** The component inside a boundary that logs, reports and tells the user what goes wrong while it is drawn. */
export function withGlobalErrorBoundary<P extends object>(Guarded: ComponentType<P>): ComponentType<P> {
  function WithErrorBoundary(props: P) {
    return (
      <ErrorBoundary store={useStore()}>
        <Guarded {...props} />
      </ErrorBoundary>
    );
  }
  WithErrorBoundary.displayName = Guarded.displayName ?? Guarded.name;
  return WithErrorBoundary;
}
