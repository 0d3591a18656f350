import { afterEach, describe, expect, test, vi } from 'vitest';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { selectDriverCurrentDispatchRouteTrailerLastLocation } from '#driver/dispatch/current_route_selectors.ts';
import {
  DispatchRouteEventType,
  DispatchRouteJobState,
  DispatchRouteState,
  PendingEventTrigger,
} from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchPendingEvent, DispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import { applyManualEvent } from '#driver/dispatch/manual_events.ts';
import { makeMockRoute } from '#driver/dispatch/mock_dispatch_routes.ts';
import { getDriverDispatchRoutesCalendarListDays, isRouteScheduledForDay } from '#driver/dispatch/route_calendar.ts';
import { getDestinationDetail } from '#driver/dispatch/route_rows.ts';
import {
  canDriverManuallyArrive,
  canDriverManuallyDepart,
  dispatchRouteStateFromJobStates,
  getNextJob,
  inPlannedOrder,
  jobsOf,
  withJob,
} from '#driver/dispatch/route_rules.ts';

const { Unassigned, Scheduled, EnRoute, Completed, Cancelled, Arrived } = DispatchRouteJobState;

afterEach(() => void vi.unstubAllEnvs());

test.each<[readonly DispatchRouteJobState[], keyof typeof DispatchRouteState]>([
  [[], 'Scheduled'],
  [[Scheduled, Unassigned], 'Scheduled'],
  [[Completed, Cancelled], 'Completed'],
  [[Scheduled, Arrived], 'Live'],
  [[Completed, Scheduled], 'Live'],
])('stops in the states %j make a route %s', (states, expected) => {
  expect(dispatchRouteStateFromJobStates(states)).toBe(DispatchRouteState[expected]);
});

test.each([0, MILLISECONDS_IN_DAY])(
  'a first stop due at %i is the start of the route, by the flag alone',
  (scheduledArrivalTime) => {
    const route = withJob(makeMockRoute(1, [EnRoute, Scheduled]), 101, { scheduledArrivalTime });
    const [start, second] = route.dispatchJobs;
    const facts = (flag: boolean) => [
      canDriverManuallyArrive(101, route, flag),
      getNextJob(flag, 101, route.dispatchJobs.slice(1), start),
      getNextJob(flag, 101, route.dispatchJobs, undefined),
    ];
    expect([facts(true), facts(false)]).toEqual([
      [false, second, second],
      [true, start, start],
    ]);
  },
);

test('a stop without a time keeps its place behind the one that it follows', () => {
  const route = makeMockRoute(1, [Scheduled, Scheduled, Scheduled, Scheduled]);
  const untimed = withJob(withJob(route, 103, { scheduledArrivalTime: 0 }), 104, {
    scheduledArrivalTime: MILLISECONDS_IN_DAY,
  });
  const ids = (entries: DispatchRoute['dispatchJobs']) => entries.map(({ job }) => job?.id);
  expect(ids(inPlannedOrder(untimed.dispatchJobs))).toEqual([101, 102, 103, 104]);
  const swapped = withJob(untimed, 101, { scheduledArrivalTime: Date.UTC(2030, 0, 1) });
  expect(ids(inPlannedOrder(swapped.dispatchJobs))).toEqual([102, 103, 104, 101]);
});

test.each([0, MILLISECONDS_IN_DAY])('a stop due at %i shows when it is left, or nothing', (scheduledArrivalTime) => {
  const [job] = jobsOf(makeMockRoute(1, [Scheduled]).dispatchJobs);
  const detailOf = (scheduledDepartureTime: number) =>
    job && getDestinationDetail({ ...job, scheduledArrivalTime, scheduledDepartureTime }, 'en-us', false);
  expect([detailOf(Date.UTC(2024, 5, 3, 14)), detailOf(0)]).toEqual(['06/03/2024 9:00 AM CDT', '']);
});

test('a driver who ends routes by hand leaves the last stop only where the route says so', () => {
  const route = makeMockRoute(1, [Arrived, Scheduled]);
  expect([
    canDriverManuallyDepart(101, route, true),
    canDriverManuallyDepart(102, route, true),
    canDriverManuallyDepart(102, route, false),
    canDriverManuallyDepart(102, { ...route, completeLastStopOnDeparture: true }, true),
    canDriverManuallyDepart(999, route, false),
  ]).toEqual([true, false, true, true, false]);
});

describe('events', () => {
  const event = {
    dispatchRouteId: 1,
    dispatchJobId: 0,
    eventMs: 0,
    driverHasExplicitRouteEnd: false,
    driverHasStartLocationJobProcessingEnabled: false,
  };

  test('a start puts the first entry with a stop en route, and only once', () => {
    const route = makeMockRoute(1, [Scheduled, Scheduled]);
    const dueMs = route.scheduledStartMs + MILLISECONDS_IN_HOUR;
    const start = { ...event, eventType: 'driverRouteStart', currentTimeMs: dueMs - 600_000 } as const;
    const started = applyManualEvent(
      { ...route, dispatchJobs: [{ job: null, timeToArrival: null }, ...route.dispatchJobs] },
      start,
    );
    expect(started).toMatchObject({
      actualStartMs: start.currentTimeMs,
      dispatchJobs: [
        { job: null },
        { job: { jobState: EnRoute, eta: { etaMs: dueMs, timeToArrival: 600_000 } } },
        { job: { jobState: Scheduled } },
      ],
    });
    expect(started && applyManualEvent(started, start)).toBeUndefined();
  });

  test('an end completes the stop where the driver stands and skips those ahead; a route that has not begun has none', () => {
    const end = { ...event, eventType: 'driverRouteEnd', currentTimeMs: 7 } as const;
    const jobs = jobsOf(applyManualEvent(makeMockRoute(1, [Arrived, EnRoute, Unassigned]), end)?.dispatchJobs ?? []);
    expect(jobs.map(({ jobState, departureTimeMs }) => [jobState, departureTimeMs])).toEqual([
      [Completed, 7],
      [Cancelled, 0],
      [Cancelled, 0],
    ]);
    expect(applyManualEvent(makeMockRoute(1, [Scheduled]), end)).toBeUndefined();
  });

  test('an answer is to the arrival that the driver was asked about, whatever else is open about the stop', () => {
    const { OutOfSequenceArrival, GeofenceOverlapWithArrivedJob } = PendingEventTrigger;
    const makePending = (trigger: PendingEventTrigger, eventAt: number): DispatchPendingEvent => ({
      jobId: 102,
      trigger,
      event: { eventType: DispatchRouteEventType.DispatchGeofenceEntryEvent, eventAt },
      resolvingEvent: null,
      dismissingEvent: null,
    });
    const pendingEvents = [
      makePending(GeofenceOverlapWithArrivedJob, 5),
      makePending(OutOfSequenceArrival, 9),
      makePending(OutOfSequenceArrival, 5),
    ];
    const confirmed = applyManualEvent(makeMockRoute(1, [EnRoute, Scheduled], { latestAuditLog: { pendingEvents } }), {
      ...event,
      eventType: 'driverConfirmPendingEvent',
      dispatchJobId: 102,
      eventMs: 20,
      detectedAtMs: 5,
      currentTimeMs: 20,
    });
    expect(confirmed).toMatchObject({
      dispatchJobs: [{}, { job: { jobState: Arrived, arrivalTimeMs: 5 } }],
      latestAuditLog: { pendingEvents: [...pendingEvents.slice(0, 2), { resolvingEvent: { eventAt: 20 } }] },
    });
  });
});

describe('the calendar', () => {
  test.each([
    ['2024-03-09T23:30', [7, 8, 9, 10, 11]],
    ['2024-03-11T00:30', [9, 10, 11, 12, 13]],
    ['2024-11-03T00:30', [1, 2, 3, 4, 5]],
    ['2024-11-04T23:30', [2, 3, 4, 5, 6]],
  ])('at %s, around a change of the clocks, has the days %j', (time, days) => {
    vi.stubEnv('TZ', 'America/Chicago');
    const starts = getDriverDispatchRoutesCalendarListDays(new Date(time).getTime());
    expect(starts.map((ms) => formatDateTime(ms, 'D HH:mm'))).toEqual(days.map((day) => `${day} 00:00`));
  });

  test('a route counts on every day that it touches, one without an end on its first', () => {
    const at = (day: number, hour: number) => new Date(2024, 5, day, hour).getTime();
    const daysOf = (endMs: number) =>
      [2, 3, 4, 5, 6].filter((day) => isRouteScheduledForDay(at(day, 12), at(3, 23), endMs));
    expect([daysOf(at(5, 1)), daysOf(0)]).toEqual([[3, 4, 5], [3]]);
  });
});

test('a trailer is where it was seen last, in whatever order the places come', () => {
  const { resultFunc } = selectDriverCurrentDispatchRouteTrailerLastLocation;
  type Route = NonNullable<Parameters<typeof resultFunc>[0]>;
  const location = [1, 3, 2].map((time) => ({ time }));
  expect(resultFunc({ trailerDevice: { location } } as unknown as Route)).toBe(location[1]);
});
