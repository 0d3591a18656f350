import { deviceNow } from '#core/time/synced_clock.ts';
import type { ConnectionType } from '#device/network/network_reports.ts';

export interface GlobalNetInfoState {
  readonly connectionType: ConnectionType;
  /** Null while the phone doesn't know. */
  readonly isInternetReachable: boolean | null;
  /** When the internet was last tried. Device time. */
  readonly lastCheckedAtMs: number;
}

export const initialGlobalNetInfoState: GlobalNetInfoState = Object.freeze({
  connectionType: 'unknown',
  isInternetReachable: false,
  lastCheckedAtMs: deviceNow(),
});

export const mockGlobalNetInfoState: GlobalNetInfoState = {
  connectionType: 'wifi',
  isInternetReachable: true,
  lastCheckedAtMs: deviceNow(),
};
