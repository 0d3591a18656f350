/*
 * Beats once at mounting and then after each pause, and tells of a jump in the device's clock
 * before the beat that found it. Each tick sets the timer for the next, so beats don't overlap,
 * and unmounting ends the chain.
 */
import { useEffect } from 'react';
import { tellOfSetClock } from '#connection/backend_time/backend_time_commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { deviceClock } from '#device/time/clock.ts';
import { watchDeviceClock } from '#frame/clocks/device_clock_watch.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';

/** The pause between two heartbeats. */
export const HEARTBEAT_INTERVAL = MILLISECONDS_IN_SECOND;

interface HeartbeatProps {
  readonly onHeartbeat: (deviceMs: number) => void;
  /** Somebody set the device's clock; the jump is negative when he set it back. */
  readonly onClockSet: (jumpMs: number) => void;
}

function Heartbeat({ onHeartbeat, onClockSet }: HeartbeatProps) {
  // A new identity of either callback ends this loop and starts another, with an immediate extra
  // beat.
  useEffect(() => {
    let timer: number | undefined;
    const clock = watchDeviceClock();

    function tick() {
      try {
        const jumpMs = clock.readJumpMs();
        // Told before the beat, so that the heartbeat's handlers run after the correction. If this
        // throws, the beat of this tick is skipped.
        if (jumpMs !== 0) onClockSet(jumpMs);
        onHeartbeat(deviceNow());
      } catch {
        // Whatever failed was reported where it failed; everything periodic hangs on the next heartbeat.
      }
      // Stands outside the `try`, so that a failed tick still sets the next one.
      timer = deviceClock.current.setTimeout(tick, HEARTBEAT_INTERVAL);
    }

    tick();
    // `timer` holds the latest timeout, which is the only one pending.
    return () => {
      clock.end();
      deviceClock.current.clearTimeout(timer);
    };
  }, [onHeartbeat, onClockSet]);
  return null;
}

export const GlobalHeartbeatComponent = makeConnectedComponent({
  name: 'GlobalHeartbeat',
  component: Heartbeat,
  selectors: {},
  // Takes `dispatch` itself because `tellOfSetClock` does its own dispatching instead of returning
  // an action.
  mapDispatchToProps: (dispatch) => ({
    onHeartbeat: (deviceMs: number) => dispatch(globalHeartbeat(deviceMs)),
    onClockSet: (jumpMs: number) => tellOfSetClock(dispatch, jumpMs),
  }),
  mocks: {},
});
