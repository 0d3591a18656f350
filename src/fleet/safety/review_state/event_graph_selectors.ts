/** Speed and pedals during the clip of the event under review. */

import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectFleetSafetyEventReviewActiveEvent } from '#fleet/safety/review_state/active_event_selectors.ts';
import {
  makeAccelerationSeries,
  makeBrakeSeries,
  makeSpeedSeries,
  pointsDuringClip,
} from '#safety_events/event_series.ts';

export const selectFleetSafetyEventReviewHarshEvent = createSelector(
  'selectFleetSafetyEventReviewHarshEvent',
  selectFleetSafetyEventReviewActiveEvent,
  (event) => event?.harshEvent?.graphData?.points,
);

export const selectFleetSafetyEventReviewHarshEventDataPoints = createSelector(
  'selectFleetSafetyEventReviewHarshEventDataPoints',
  selectFleetSafetyEventReviewHarshEvent,
  (state: RootState) => selectFleetSafetyEventReviewActiveEvent(state)?.dashcamEvent,
  pointsDuringClip,
);

export const selectFleetSafetyEventReviewHarshEventDataSpeed = createSelector(
  'selectFleetSafetyEventReviewHarshEventDataSpeed',
  selectFleetSafetyEventReviewHarshEventDataPoints,
  makeSpeedSeries,
);

export const selectFleetSafetyEventReviewHarshEventDataBrake = createSelector(
  'selectFleetSafetyEventReviewHarshEventDataBrake',
  selectFleetSafetyEventReviewHarshEventDataPoints,
  makeBrakeSeries,
);

export const selectFleetSafetyEventReviewHarshEventDataAcceleration = createSelector(
  'selectFleetSafetyEventReviewHarshEventDataAcceleration',
  selectFleetSafetyEventReviewHarshEventDataPoints,
  makeAccelerationSeries,
);
