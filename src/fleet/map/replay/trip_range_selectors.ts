/** The chosen days. The map and the live queries read them, so nothing here knows the map. */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { addCalendarDays } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { FleetTripHistoryState } from '#fleet/trip_history/trip_history_state.ts';
import { selectGlobalNowMsWithHoursPrecision } from '#frame/clocks/heartbeat_selectors.ts';

export const selectFleetTripHistory = createSelector(
  'selectFleetTripHistory',
  selectState,
  ({ fleetTripHistory }) => fleetTripHistory,
);

export const selectFleetTripHistoryTimeRangeStartMs = createSelector(
  'selectFleetTripHistoryTimeRangeStartMs',
  selectFleetTripHistory,
  ({ timerangeSelectionStartMs }) => timerangeSelectionStartMs,
);

export const selectFleetTripHistoryTimeRangeEndMs = createSelector(
  'selectFleetTripHistoryTimeRangeEndMs',
  selectFleetTripHistory,
  ({ timerangeSelectionEndMs }) => timerangeSelectionEndMs,
);

/** The end of the last chosen day, which may have 23 or 25 hours. Null stands for now. */
export const selectFleetTripHistorySubscriptionEndMs = createSelector(
  'selectFleetTripHistorySubscriptionEndMs',
  selectFleetTripHistoryTimeRangeEndMs,
  (endMs) => (endMs === null ? null : addCalendarDays(endMs, 1)),
);

/**
 * A range that runs up to now grows by the hour, since each change subscribes anew. It may have begun since the last
 * full hour.
 */
export const selectFleetTripHistorySubscriptionDurationMs = createSelector(
  'selectFleetTripHistorySubscriptionDurationMs',
  selectFleetTripHistoryTimeRangeStartMs,
  selectFleetTripHistorySubscriptionEndMs,
  selectGlobalNowMsWithHoursPrecision,
  (startMs, endMs, nowMs) => (startMs === null ? MILLISECONDS_IN_DAY : Math.max(0, (endMs ?? nowMs) - startMs)),
);

export const selectFleetPersistableTripHistory = createSelector(
  'selectFleetPersistableTripHistory',
  selectFleetTripHistory,
  (slice): FleetTripHistoryState => ({ ...slice, timerangeSelectionStartMs: null, timerangeSelectionEndMs: null }),
);
