/** The backend's numbers and names for routes. */

export const DispatchRouteJobState = {
  Unassigned: 0,
  Scheduled: 1,
  EnRoute: 2,
  Completed: 3,
  /** Skipped, to the driver. */
  Cancelled: 4,
  Arrived: 5,
} as const;
export type DispatchRouteJobState = (typeof DispatchRouteJobState)[keyof typeof DispatchRouteJobState];

/** Follows from the states of a route's stops, and is never stored. */
export const DispatchRouteState = { Scheduled: 0, Live: 1, Completed: 2 } as const;
export type DispatchRouteState = (typeof DispatchRouteState)[keyof typeof DispatchRouteState];

export const RoutingOrgSettingTypes = {
  TrackingWindowStart: 0,
  TrackingWindowEnd: 1,
  ArrivalThreshold: 2,
  DepartureThreshold: 3,
  JobDuration: 4,
  ManualRouteStart: 5,
} as const;

export const RoutingOrgSettingBoolValues = { False: 0, True: 1 } as const;

export const DispatchRouteEventType = {
  DispatchClockEvent: 1,
  DispatchValidationEvent: 2,
  DispatchStoppedEvent: 3,
  DispatchMovingEvent: 4,
  AdminArrivalEvent: 9,
  AdminCompletionEvent: 10,
  DriverArrivalEvent: 11,
  DriverCompletionEvent: 12,
  DispatchGeofenceEntryEvent: 13,
  DispatchGeofenceExitEvent: 14,
  DriverDismissPendingEvent: 15,
  DriverConfirmPendingEvent: 16,
  DriverRouteStartEvent: 17,
  DriverRouteEndEvent: 18,
} as const;
export type DispatchRouteEventType = (typeof DispatchRouteEventType)[keyof typeof DispatchRouteEventType];

export const PendingEventTrigger = { GeofenceOverlapWithArrivedJob: 0, OutOfSequenceArrival: 1 } as const;
export type PendingEventTrigger = (typeof PendingEventTrigger)[keyof typeof PendingEventTrigger];

/** Every failure to fetch the routes counts as the first, every failure to take one as the second. */
export const UnassignedRoutesErrorTypes = { None: 0, QueryTimeout: 1, MutationError: 2 } as const;
export type UnassignedRoutesErrorTypes = (typeof UnassignedRoutesErrorTypes)[keyof typeof UnassignedRoutesErrorTypes];

/** What a driver can enter by hand about a route. */
export const DispatchManualEventType = {
  driverArrival: 'driverArrival',
  driverCompletion: 'driverCompletion',
  driverRouteStart: 'driverRouteStart',
  driverRouteEnd: 'driverRouteEnd',
  driverDismissPendingEvent: 'driverDismissPendingEvent',
  driverConfirmPendingEvent: 'driverConfirmPendingEvent',
} as const;
export type DispatchManualEventType = keyof typeof DispatchManualEventType;
