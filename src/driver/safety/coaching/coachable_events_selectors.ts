import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { namesOtherDriver } from '#driver/current_drivers/viewed_driver_results.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import type { CoachableEvent } from '#driver/safety/coaching/coachable_event_types.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { isDriverOnlyType, isFootagePending } from '#safety_events/event_footage.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { isSameSafetyEvent } from '#safety_events/safety_event_types.ts';

export const selectDriverCoachableSafetyEventsSubscriptionResult = createSelector(
  'selectDriverCoachableSafetyEventsSubscriptionResult',
  selectGlobalSubscriptionState,
  selectDriverCurrentDriverId,
  ({ BrixDriverCoachingEvents: entry }, driverId) =>
    namesOtherDriver(entry?.value?.driver, driverId)
      ? undefined
      : (entry?.value?.coachableSafetyEventsForDriver ?? undefined),
);

/** Those that a dashcam has seen, the newest first. */
export const selectDriverCoachableSafetyEvents = createSelector(
  'selectDriverCoachableSafetyEvents',
  selectDriverCoachableSafetyEventsSubscriptionResult,
  (events): readonly CoachableEvent[] | undefined =>
    events?.filter(({ dashcamEvent }) => dashcamEvent).sort((a, b) => b.harshEventMs - a.harshEventMs),
);

export const selectDriverNumCoachableSafetyEvents = createSelector(
  'selectDriverNumCoachableSafetyEvents',
  selectDriverCoachableSafetyEvents,
  (events) => events?.length ?? 0,
);

export const selectDriverCurrentDriverSafetyEventId = createSelector(
  'selectDriverCurrentDriverSafetyEventId',
  selectDriverCurrentRoute,
  ({ path, routeParams }): SafetyEventId | undefined =>
    path === KorvaneDriverPaths.coachableEventDetail
      ? { eventMs: Number(routeParams.eventMs) || 0, deviceId: Number(routeParams.deviceId) || 0 }
      : undefined,
);

export const selectDriverSafetyEvent = createSelector(
  'selectDriverSafetyEvent',
  selectDriverCurrentDriverSafetyEventId,
  selectDriverCoachableSafetyEvents,
  (id, events) =>
    events?.find(({ deviceId, harshEventMs }) => isSameSafetyEvent(id, { deviceId, eventMs: harshEventMs })),
);

/** A blurred video is all that some organizations ever give a driver. */
export const selectDriverSafetyEventIsPending = createSelector(
  'selectDriverSafetyEventIsPending',
  selectDriverSafetyEvent,
  (event) => {
    const hasBlurredVideo = event?.dashcamEvent?.forwardBlurredVideoUrl || event?.dashcamEvent?.driverBlurredVideoUrl;
    return event !== undefined && isFootagePending(event) && !hasBlurredVideo;
  },
);

export const selectDriverSafetyEventOnlyDriverVideo = createSelector(
  'selectDriverSafetyEventOnlyDriverVideo',
  selectDriverSafetyEvent,
  (event) => isDriverOnlyType(event?.harshEvent?.accelType),
);
