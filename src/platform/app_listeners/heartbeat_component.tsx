import { useEffect } from 'react';
import { driverMoveSyncedBackendClock, driverSyncBackendClock } from '#connection/backend_time/backend_time_actions.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { deviceClock } from '#device/time/clock.ts';
import { globalDeviceClockSetBack, globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';

/** The pause between two heartbeats. */
export const HEARTBEAT_INTERVAL = MILLISECONDS_IN_SECOND;

interface HeartbeatProps {
  readonly onHeartbeat: (deviceMs: number) => void;
  /** Somebody set the device's clock back; the jump is negative. */
  readonly onClockSetBack: (jumpMs: number) => void;
}

function Heartbeat({ onHeartbeat, onClockSetBack }: HeartbeatProps) {
  useEffect(() => {
    let timer: number | undefined;
    let last: { readonly deviceMs: number; readonly monotonicMs: number } | undefined;

    function tick() {
      try {
        const deviceMs = deviceNow();
        const monotonicMs = deviceClock.current.monotonicMs();
        const former = last;
        last = { deviceMs, monotonicMs };
        if (former && deviceMs < former.deviceMs) {
          const elapsedMs = Math.round(monotonicMs - former.monotonicMs);
          onClockSetBack(deviceMs - former.deviceMs - elapsedMs);
        }
        onHeartbeat(deviceMs);
      } catch {
        // Whatever failed was reported where it failed; everything periodic hangs on the next heartbeat.
      }
      timer = deviceClock.current.setTimeout(tick, HEARTBEAT_INTERVAL);
    }

    tick();
    return () => deviceClock.current.clearTimeout(timer);
  }, [onHeartbeat, onClockSetBack]);
  return null;
}

export const GlobalHeartbeatComponent = makeConnectedComponent({
  name: 'GlobalHeartbeat',
  component: Heartbeat,
  selectors: {},
  mapDispatchToProps: (dispatch) => ({
    onHeartbeat: (deviceMs: number) => dispatch(globalHeartbeat(deviceMs)),
    onClockSetBack: (jumpMs: number) => {
      dispatch(globalDeviceClockSetBack(jumpMs));
      dispatch(driverMoveSyncedBackendClock(jumpMs));
      dispatch(driverSyncBackendClock());
    },
  }),
  mocks: {},
});
