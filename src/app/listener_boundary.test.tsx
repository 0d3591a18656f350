/*
 * Checks the boundary's restarts against fake time, with components that throw while a local flag
 * is set. The flag is read at each render, so clearing it lets the next restart succeed.
 */
import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ListenerBoundary } from '#app/listener_boundary.tsx';
import { crashReports } from '#device/diagnostics/crash_reports.ts';

test('a listener that fails leaves the others alone, and starts again after longer and longer pauses', () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const captureException = vi.spyOn(crashReports.current, 'captureException').mockImplementation(() => {});
  let isBroken = true;
  const Heartbeat = () => 'beating ';
  const Failing = () => {
    if (isBroken) throw new Error('cannot read the alert');
    return 'listening ';
  };
  const { container } = render(
    <>
      <ListenerBoundary>
        <Failing />
      </ListenerBoundary>
      <ListenerBoundary>
        <Heartbeat />
      </ListenerBoundary>
    </>,
  );
  // React applies a state change made inside act when act returns, so a restart renders at the end
  // of its step. One long step would allow a single restart; steps of a second let each new pause
  // begin on time.
  const wait = (seconds: number) => {
    for (let i = 0; i < seconds; i += 1) act(() => vi.advanceTimersByTime(1000));
  };
  wait(10);
  // Failures fall at 0, 1, 3 and 7 seconds, which makes four reports; the next restart is due at
  // 15, where wait(5) ends.
  expect([container.textContent, captureException.mock.calls.length]).toEqual(['beating ', 4]);
  isBroken = false;
  wait(5);
  expect(container.textContent).toBe('listening beating ');
});

test('one that has failed for an hour is back a minute after its trouble is gone', () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(crashReports.current, 'captureException').mockImplementation(() => {});
  let isBroken = true;
  const Alerts = () => {
    if (isBroken) throw new Error('cannot read the alert');
    return 'asking';
  };
  const { container } = render(
    <ListenerBoundary>
      <Alerts />
    </ListenerBoundary>,
  );
  // Each step holds one restart, so the pause reaches its limit of a minute within the first
  // seven.
  for (let minute = 0; minute < 60; minute += 1) act(() => vi.advanceTimersByTime(60_000));
  isBroken = false;
  act(() => vi.advanceTimersByTime(60_000));
  expect(container.textContent).toBe('asking');
});
