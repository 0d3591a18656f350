import type { ReactNode } from 'react';
import { Component } from 'react';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { deviceClock } from '#device/time/clock.ts';

/**
 * Around everything that answers to the store beside the app's pages: one that fails would otherwise take the whole app
 * off the screen, the heartbeat with it, and nothing more would be saved. It starts again after a pause, since what it
 * failed on may be gone by then; each further pause is twice as long, up to a minute.
 */
export class ListenerBoundary extends Component<{ readonly children: ReactNode }, { readonly hasFailed: boolean }> {
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override state = { hasFailed: false };

  private pauseMs = MILLISECONDS_IN_SECOND;
  private timer: number | undefined;

  override componentDidCatch(error: unknown) {
    crashReports.current.captureException(error);
    deviceClock.current.clearTimeout(this.timer);
    this.timer = deviceClock.current.setTimeout(() => this.setState({ hasFailed: false }), this.pauseMs);
    this.pauseMs = Math.min(2 * this.pauseMs, MILLISECONDS_IN_MINUTE);
  }

  override componentWillUnmount() {
    deviceClock.current.clearTimeout(this.timer);
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
