import type { KeptBackendTime } from '#connection/backend_time/backend_time_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  selectDriverTrueVgTimeOffsetMs,
  selectDriverVgDirectConnectionVgTimeSyncedAtLocalMs,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import {
  selectDriverBackendTimeOffsetMs,
  selectDriverBackendTimeSyncedAtLocalMs,
  selectGlobalBackendAnsweredAtMs,
  selectGlobalLastChangeMs,
} from '#frame/clocks/heartbeat_selectors.ts';

const STEP_MS = 10 * MILLISECONDS_IN_MINUTE;

/**
 * The last measurement of a clock that can be trusted, the backend's or the gateway's: after a restart out of reach of both
 * it is all that the app knows of a wrong device clock. It is rounded, for the gateway's clock is read every few seconds.
 */
export const selectGlobalPersistableBackendTime = createSelector(
  'selectGlobalPersistableBackendTime',
  selectDriverBackendTimeSyncedAtLocalMs,
  selectDriverBackendTimeOffsetMs,
  selectDriverVgDirectConnectionVgTimeSyncedAtLocalMs,
  selectDriverTrueVgTimeOffsetMs,
  selectGlobalBackendAnsweredAtMs,
  selectGlobalLastChangeMs,
  (
    backendSyncedAtMs = -Infinity,
    backendOffsetMs,
    gatewaySyncedAtMs,
    gatewayOffsetMs,
    answeredAtMs,
    lastChangeMs,
  ): KeptBackendTime | undefined => {
    const isFromGateway = gatewayOffsetMs !== undefined && (gatewaySyncedAtMs ?? -Infinity) > backendSyncedAtMs;
    const offsetMs = isFromGateway ? gatewayOffsetMs : backendOffsetMs;
    const syncedAtMs = isFromGateway ? (gatewaySyncedAtMs ?? 0) : backendSyncedAtMs;
    if (offsetMs === undefined || syncedAtMs === -Infinity) return undefined;
    const syncedAtLocalMs = Math.floor(syncedAtMs / STEP_MS) * STEP_MS;
    const backendTimeOffsetMs = Math.round(offsetMs / MILLISECONDS_IN_SECOND) * MILLISECONDS_IN_SECOND;
    return {
      syncedAtLocalMs,
      backendTimeOffsetMs,
      backendMs: syncedAtLocalMs + backendTimeOffsetMs,
      answeredAtMs: answeredAtMs && Math.floor(answeredAtMs / STEP_MS) * STEP_MS,
      lastChangeMs,
    };
  },
  { outputsAreEqual: deepEquals },
);
