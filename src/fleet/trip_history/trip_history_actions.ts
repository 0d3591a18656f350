import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { FleetTripHistoryState } from '#fleet/trip_history/trip_history_state.ts';

/** With the vehicle's id. */
export const fleetTripHistoryNavigateToEntrypoint = makeSimpleActionCreator<number>(
  'FLEET_TRIP_HISTORY_NAVIGATE_TO_ENTRYPOINT',
);

/** The starts of the first and of the last chosen day. */
export const fleetTripHistoryChangeDateRange = makeSimpleActionCreator<readonly [startMs: number, endMs: number]>(
  'FLEET_TRIP_HISTORY_CHANGE_DATE_RANGE',
);

export const fleetTripHistoryClearDateRange = makePayloadlessActionCreator('FLEET_TRIP_HISTORY_CLEAR_DATE_RANGE');

export const fleetTripHistorySetState =
  makeSimpleActionCreator<Partial<FleetTripHistoryState>>('FLEET_TRIP_HISTORY_SET_STATE');
