/*
 * Plays the driver app through claiming and ignoring a truck's unassigned driving, and compares
 * what the phone shows with what the local cloud holds. All tests but one start from reviewTruck,
 * which leaves the review open with nothing else on the screen. They then claim or ignore, often
 * offline or with uploads held back or refused, and look at the outcome once the queue has been
 * sent. The phone is read through app.select, the cloud through hoursOf and unassignedSegmentsOf.
 * What another driver does meanwhile is written straight into the cloud with claimSegment.
 */
import { expect, test } from 'vitest';
import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { globalMutateFromQueue } from '#connection/mutations/mutation_actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import { queries } from '#documents/operations.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverHosSummaryCycleTimeRemainingMs } from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isUnassignedDrivingLog } from '#driver/hos/logs/log_type.ts';
import { DriverUnassignedSegmentsListenerComponent } from '#driver/hos/unassigned_driving/driver_unassigned_segments_listener_component.tsx';
import {
  selectDriverHosCurrentlySelectedDrivingSegments,
  selectDriverHosCurrentlyVisibleDrivingSegments,
} from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import { driverClearStaleDrivingSegmentMutationsCommand } from '#driver/hos/unassigned_driving/stale_segment_commands.ts';
import {
  driverCreateToggleUnassignedSegmentSelection,
  driverSelectAllUnassignedSegments,
  driverShowClaimUnassignedSegmentsConfirmationPrompt,
  driverShowIgnoreUnassignedSegmentsConfirmationPrompt,
} from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import {
  selectDriverHasReviewedUnassignedHours,
  selectDriverHosAnnotatedIgnoredDrivingSegments,
} from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import {
  selectDriverHosEldUnassignedVehicleId,
  selectDriverHosLogsStateByDriverId,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { globalResubscribeToQuery } from '#frame/live_results/subscriptions_actions.ts';
import { PERSONAL_CONVEYANCE_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { statusAt } from '#local/cloud/hours/log_lookups.ts';
import { claimSegment, unassignedSegmentsOf } from '#local/cloud/hours/unassigned_driving.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { moveWorldClock } from '#local/world_clock.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigation, globalReplaceNavigation } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { confirmVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

const { truck17, truck22, truck23 } = demoVehicles;
const { eli, maria } = demoDrivers;

/** Maria in a truck with three segments. */
async function reviewTruck(): Promise<DriverApp> {
  const app = await startDriverApp();
  // The rest of the record is kept by the spread; its name is compared in a later test.
  vehicles.put({ ...vehicles.get(truck23), hasUnassignedDriving: true });
  // Listening starts before the sign-in, so that the change to truck23 below cannot be missed.
  DriverUnassignedSegmentsListenerComponent.listenTo(app.store);
  await app.signIn('maria');
  await confirmVehicle(app, truck23);
  await untilSettled(app);
  app.press('hos-unassigned-driving-time-prompt-review');
  // With no alert left over, a later press can only answer a prompt that the test itself has
  // raised.
  expect(app.alert).toBeUndefined();
  return app;
}

/**
 * Selects by toggling, so the first pieces must not be selected yet. It returns as soon as the
 * prompt is certified and does not wait for the upload; the callers decide when that may happen.
 */
function claim(app: DriverApp, count: number): void {
  const pieces = app.select(selectDriverHosCurrentlyVisibleDrivingSegments).slice(0, count);
  app.dispatch(driverCreateToggleUnassignedSegmentSelection(pieces));
  app.dispatch(driverShowClaimUnassignedSegmentsConfirmationPrompt());
  app.press('reusable-verb-certify');
}

/**
 * The range may be a whole segment or just a part of one. The phone's clock gives the time of the
 * edit, so a test that needs the edit to be later than the claim lets time pass between them.
 */
function makePersonal(app: DriverApp, { startMs, endMs }: TimeRange): void {
  app.dispatch(
    driverSetDutyStatusForTimeRange({
      startMs,
      endMs,
      orgId: app.select(selectDriverOrgId) ?? 0,
      groupId: app.select(selectDriverGroupId) ?? 0,
      driverId: maria,
      dutyStatus: PERSONAL_CONVEYANCE_ID,
      createdAtMs: app.phone.clock.nowMs(),
      annotation: 'On my way home',
      hasEnableEditingPreviouslyUnassignedTime: false,
    }),
  );
}

/** Downloads come, but what Maria sends gets nowhere for ten seconds. */
async function holdUploadsFor(app: DriverApp, meanwhile: () => unknown): Promise<void> {
  // Only the sending from the queue is swallowed. Going offline would stop the downloads too, and
  // it is their effect on a waiting change that is tested. This must be set before meanwhile runs,
  // or a claim made in it could already go up.
  app.swallows = (action) => globalMutateFromQueue.guard(action);
  await meanwhile();
  await app.pass(10_000);
  app.swallows = undefined;
  await app.untilSent(10 * MILLISECONDS_IN_MINUTE);
}

/**
 * The refusal arrives as an ordinary 200 with an error in its body, so the network itself seems to
 * work. The predicate is asked anew for each claim request, which lets a test change its mind
 * halfway; other requests go through untouched.
 */
function refuseClaims(app: DriverApp, isRefused: (claim: string) => boolean): void {
  app.phone.http.answer = async (request) =>
    request.body.includes('driverHosAssignUnassignedSegments(') && isRefused(request.body)
      ? { status: 200, body: '{"error":"Refused"}' }
      : app.line.send(request);
}

/**
 * Gives the start times of the logs that come from claimed driving. A stretch that was later made
 * personal conveyance no longer counts as such.
 */
const claimedIn = (logs: readonly HosLog[]) =>
  logs
    .filter(({ dutyStatus, logType }) => isUnassignedDrivingLog({ state: dutyStatus, logType }))
    .map(({ logAtMs }) => logAtMs);
const claimedBy = (driverId: number) => claimedIn(hoursOf(driverId).hosLogs);
/**
 * Keeps just the fields in which a log made on the phone must agree with the one that the backend
 * makes of it.
 */
const summary = ({ logAtMs, dutyStatus, logType, vehicleId }: HosLog) => ({ logAtMs, dutyStatus, logType, vehicleId });
const startsIn = (vehicleId: number) => unassignedSegmentsOf(vehicleId).map(({ startMs }) => startMs);

test('a driver is told of the unassigned driving of a truck each time that she changes to it', async () => {
  const app = await reviewTruck();
  // The prompt for truck23 has already been answered once in reviewTruck. Coming back to it from
  // truck17 has to raise it again.
  for (const [vehicleId, isTold] of [
    [truck17, false],
    [truck23, true],
  ] as const) {
    await confirmVehicle(app, vehicleId);
    await untilSettled(app);
    // The vehicle is compared along with the prompt, so that a missing prompt cannot pass merely
    // because the phone still has the previous truck.
    expect([
      app.select(selectDriverHosEldUnassignedVehicleId),
      app.alertButtons.has('hos-unassigned-driving-time-prompt-review'),
    ]).toEqual([vehicleId, isTold]);
  }
});

test('a download leaves what the driver has selected on the open review, and ends what she has left selected there', async () => {
  const app = await reviewTruck();
  const afterDownload = async () => {
    // Subscribing again brings a fresh download, which replaces the listed segments and with them
    // their flags.
    app.dispatch(globalResubscribeToQuery({ query: queries.BrixDriverHosEld }));
    await app.pass(10_000);
    return app.select(selectDriverHosCurrentlySelectedDrivingSegments).map(({ startMs }) => startMs);
  };
  app.dispatch(driverSelectAllUnassignedSegments());
  expect(await afterDownload()).toEqual(startsIn(truck23));
  app.dispatch(globalPopNavigation());
  // With the review closed, the selector falls back to the unassigned tab and still reads the same
  // truck's segments. The empty result therefore means that the flags are gone, not the list.
  expect(await afterDownload()).toEqual([]);
});

test('a claim outlives a change of truck before it is sent', async () => {
  const app = await reviewTruck();
  const [first, ...others] = startsIn(truck23);
  await holdUploadsFor(app, async () => {
    claim(app, 1);
    await confirmVehicle(app, truck17);
    // From here on the download lists the segments of truck17, and the claimed one is missing from
    // it. That must not pass for settled: dropSettledSegments compares only changes for the
    // vehicle that the download reports on.
    await app.until((state) => selectDriverHosEldUnassignedVehicleId(state) === truck17);
  });
  expect([claimedBy(maria), startsIn(truck23)]).toEqual([[first], others]);
});

test('what one of a team has claimed is not offered to the other while it waits', async () => {
  const app = await reviewTruck();
  await app.addCoDriver('eli');
  // Eli's logs must have reached the phone before the network goes, since his view is opened
  // offline.
  await app.until((state) => selectDriverHosLogsStateByDriverId(state)[eli]);
  await app.pass(20_000);
  const [first, ...others] = startsIn(truck23);
  app.goOffline();
  claim(app, 1);
  app.dispatch(driverChangeViewingDriverId(eli));
  // Nothing has been sent yet, so the cloud still has all the segments. Only the claim waiting in
  // the phone's queue can keep the first one from Eli.
  expect(app.select(selectDriverHosCurrentlyVisibleDrivingSegments).map(({ startMs }) => startMs)).toEqual(others);
  app.goOnline();
  await app.untilSent();
  expect(claimedBy(maria)).toEqual([first]);
});

test('a segment that was ignored without a network still names its vehicle to an officer', async () => {
  const app = await reviewTruck();
  app.goOffline();
  app.dispatch(driverSelectAllUnassignedSegments());
  app.dispatch(driverShowIgnoreUnassignedSegmentsConfirmationPrompt());
  app.press('reusable-interjection-okSentenceCase');
  const names = app.select(selectDriverHosAnnotatedIgnoredDrivingSegments).map(({ vehicleName }) => vehicleName);
  // The sets compare the names without regard to how many segments there are. An empty list would
  // fail, as its set lacks the truck's name.
  expect(new Set(names)).toEqual(new Set([vehicles.get(truck23).name]));
});

test('a claim outlives a download that says nothing of the driver', async () => {
  const app = await reviewTruck();
  const [first] = startsIn(truck23);
  await holdUploadsFor(app, () => {
    claim(app, 1);
    // Without an entry for Maria, the command leaves the queue alone. Were that read as an empty
    // list, the claim would be dropped: its truck is the reported one, and nothing listed would
    // overlap its segment.
    const withoutDrivers = { ...app.store.getState().driverHosEld, stateByDriverId: {} };
    return driverClearStaleDrivingSegmentMutationsCommand(withoutDrivers)(app.store.getState, app.store.dispatch);
  });
  expect(claimedBy(maria)).toEqual([first]);
});

test('where another driver has taken one of the claimed segments, the others are the claimant’s, as she has edited them', async () => {
  const app = await reviewTruck();
  const [taken, edited, last] = unassignedSegmentsOf(truck23);
  if (!taken || !edited || !last) throw new Error('Nothing to claim');
  app.goOffline();
  claim(app, 3);
  // The minute makes the edit later than the claim, so the edit has to win where both cover the
  // same time.
  await app.pass(MILLISECONDS_IN_MINUTE);
  makePersonal(app, edited);
  claimSegment(eli, taken);
  await app.pass(10 * MILLISECONDS_IN_MINUTE);
  app.goOnline();
  await untilSettled(app);
  // The claim names three segments, of which one is gone and two are left, so it goes up whole.
  // Maria's claimed driving is then only the last one, as the middle one has become personal
  // conveyance.
  expect([claimedBy(eli), claimedBy(maria)]).toEqual([[taken.startMs], [last.startMs]]);
  expect(statusAt(hoursOf(maria).hosLogs, edited.startMs)).toBe(PERSONAL_CONVEYANCE_ID);
});

test('where the backend refuses a claim since another driver has taken a part, the rest is offered again', async () => {
  const app = await reviewTruck();
  const [taken, ...others] = unassignedSegmentsOf(truck23);
  if (!taken) throw new Error('Nothing to claim');
  // The start of the taken segment is in the body of this claim at each attempt, so it is refused
  // every time. A later claim without that segment would go through.
  refuseClaims(app, (claimed) => claimed.includes(`${taken.startMs}`));
  app.goOffline();
  claim(app, 2);
  claimSegment(eli, taken);
  app.goOnline();
  // The queue can empty only because the refused claim is dropped. One of its two segments is
  // still free, which would keep a claim that was not refused in the queue.
  await app.untilSent(10 * MILLISECONDS_IN_MINUTE);
  await app.pass(10_000);
  // The second segment was in the dropped claim and is offered again beside the third, which was
  // never claimed.
  expect(app.select(selectDriverHosCurrentlyVisibleDrivingSegments).map(({ startMs }) => startMs)).toEqual(
    others.map(({ startMs }) => startMs),
  );
});

test('a claim that the backend has refused for a while is still made after a change of truck', async () => {
  const app = await reviewTruck();
  const [first] = startsIn(truck23);
  let isRefusing = true;
  refuseClaims(app, () => isRefusing);
  claim(app, 1);
  // Ten minutes of refusals come before the change of truck. A refused claim may be dropped even
  // where something of it is left, but only while its own truck is the reported one.
  await app.pass(10 * MILLISECONDS_IN_MINUTE);
  await confirmVehicle(app, truck17);
  await app.until((state) => selectDriverHosEldUnassignedVehicleId(state) === truck17);
  // The predicate given to refuseClaims reads this variable at each request, so the next attempt
  // gets through.
  isRefusing = false;
  await app.untilSent(10 * MILLISECONDS_IN_MINUTE);
  expect(claimedBy(maria)).toEqual([first]);
});

test('where another driver has driven in a part of a claimed segment, the rest is the claimant’s, as she has edited it', async () => {
  const app = await reviewTruck();
  const [first] = unassignedSegmentsOf(truck23);
  if (!first) throw new Error('Nothing to claim');
  // Two minutes stay free at either end: of a segment from 10:00 to 10:20, Eli would drive from
  // 10:02 to 10:18. The segment must be longer than four minutes for this.
  const [fromMs, untilMs] = [first.startMs + 2 * MILLISECONDS_IN_MINUTE, first.endMs - 2 * MILLISECONDS_IN_MINUTE];
  await holdUploadsFor(app, () => {
    claim(app, 1);
    makePersonal(app, { startMs: first.startMs, endMs: fromMs });
    claimSegment(eli, { ...first, startMs: fromMs, endMs: untilMs });
  });
  // The claimed segment is no longer listed as it was, but the two ends still overlap it, so the
  // claim is kept and sent. Maria gets the last two minutes as driving, while the first two stay
  // as she edited them.
  expect([claimedBy(eli), claimedBy(maria)]).toEqual([[fromMs], [untilMs]]);
  expect(statusAt(hoursOf(maria).hosLogs, first.startMs)).toBe(PERSONAL_CONVEYANCE_ID);
});

test('what a driver has ignored he can still claim, from whatever page he confirms it; a repeat changes nothing', async () => {
  const app = await reviewTruck();
  const [first] = unassignedSegmentsOf(truck23);
  app.dispatch(driverSelectAllUnassignedSegments());
  app.dispatch(driverShowIgnoreUnassignedSegmentsConfirmationPrompt());
  app.press('reusable-interjection-okSentenceCase');
  await untilSettled(app);
  expect(app.select(selectDriverHasReviewedUnassignedHours)).toBe(true);

  // Opens the review on its second tab, where the visible segments are the ignored ones.
  app.dispatch(
    globalReplaceNavigation(makePath(KorvaneDriverPaths.bulkAssignDrivingSegments, { drivingAssignmentsTabIdx: 1 })),
  );
  app.dispatch(
    driverCreateToggleUnassignedSegmentSelection(
      app.select(selectDriverHosCurrentlyVisibleDrivingSegments).slice(0, 1),
    ),
  );
  app.dispatch(driverShowClaimUnassignedSegmentsConfirmationPrompt());
  // The page is left while the prompt is still open. The visible list then falls back to the
  // unassigned tab, so the claim must hold on to what was selected when the prompt was raised.
  app.dispatch(globalPopNavigation());
  app.press('reusable-verb-certify');
  await untilSettled(app);
  const hours = hoursOf(maria);
  // The ignored ranges must match the segments that are still unassigned, so the claimed one may
  // not stay behind in either list.
  expect([claimedBy(maria), hours.ignoredHosTimeRanges.map(({ startMs }) => startMs)]).toEqual([
    [first?.startMs],
    startsIn(truck23),
  ]);
  if (first) claimSegment(maria, first);
  // This compares identity, not content: claiming the same segment again must not even replace the
  // driver's hours with an equal copy.
  expect(hoursOf(maria)).toBe(hours);
});

test('a truck that moves with nobody in it makes a segment once it has stopped; one with a driver makes none', async () => {
  await startDriverApp();
  const minutesOf = (vehicleId: number) =>
    unassignedSegmentsOf(vehicleId).map((segment) => timeRangeDuration(segment) / MILLISECONDS_IN_MINUTE);
  // Both trucks drive 10 minutes, stand 2, drive 10, stand 20, drive 7 and stand 1.
  for (const [drivenMinutes, stoodMinutes] of [
    [10, 2],
    [10, 20],
    [7, 1],
  ] as const) {
    for (const vehicleId of [truck22, demoVehicles.truck18]) truckLevers.driveTruck({ vehicleId });
    moveWorldClock(drivenMinutes * MILLISECONDS_IN_MINUTE);
    for (const vehicleId of [truck22, demoVehicles.truck18]) truckLevers.stopTruck({ vehicleId });
    moveWorldClock(stoodMinutes * MILLISECONDS_IN_MINUTE);
  }
  // The stop of 2 minutes does not split the drive, and its time is counted: 10 + 2 + 10 = 22. The
  // last 7 minutes are not a segment yet, as the truck has stood for only one minute.
  expect(minutesOf(truck22)).toEqual([22]);
  moveWorldClock(5 * MILLISECONDS_IN_MINUTE);
  // After 6 minutes of standing the last drive has become a segment of its own.
  expect([minutesOf(truck22), minutesOf(demoVehicles.truck18)]).toEqual([[22, 7], []]);
});

test('what a driver claims without a network is in her log at once, for the dial and for an officer too', async () => {
  const app = await reviewTruck();
  const left = () => app.select(selectDriverHosSummaryCycleTimeRemainingMs) ?? 0;
  await app.pass(10_000);
  const before = left();
  app.goOffline();
  claim(app, 3);
  // The cloud knows nothing of the claim yet, so it still lists all three segments to compare
  // with.
  const segments = unassignedSegmentsOf(truck23);
  const claimedOnPhone = () => claimedIn(app.select(selectDriverHosLogsStateByDriverId)[maria]?.hosLogs ?? []);
  expect(claimedOnPhone()).toEqual(segments.map(({ startMs }) => startMs));
  await app.pass(10_000);
  const drivenMs = segments.reduce((sum, { startMs, endMs }) => sum + endMs - startMs, 0);
  // The match is exact to the millisecond: the claimed driving comes off the cycle, and the ten
  // seconds that pass meanwhile do not.
  expect(before - left()).toBe(drivenMs);

  const logged = app.select(selectDriverHosLogsStateByDriverId)[maria]?.hosLogs.map(summary);
  app.goOnline();
  await app.untilSent();
  await app.pass(20_000);
  // By now the backend's logs have come down. They must equal what the phone had worked out by
  // itself, so that nothing shifts in the log once the claim is sent.
  expect(app.select(selectDriverHosLogsStateByDriverId)[maria]?.hosLogs.map(summary)).toEqual(logged);
  expect(claimedBy(maria)).toEqual(claimedOnPhone());
});

test('what a driver has made of claimed driving, all without a network, stands over the claim', async () => {
  const app = await reviewTruck();
  const [first] = unassignedSegmentsOf(truck23);
  if (!first) throw new Error('Nothing to claim');
  app.goOffline();
  claim(app, 3);
  // Claim and edit wait in the same queue. The minute between them gives the edit the later time,
  // and the cloud must end up with the edit on top of the driving.
  await app.pass(MILLISECONDS_IN_MINUTE);
  makePersonal(app, first);
  await app.pass(MILLISECONDS_IN_MINUTE);
  app.goOnline();
  await untilSettled(app);
  expect(statusAt(hoursOf(maria).hosLogs, first.startMs)).toBe(PERSONAL_CONVEYANCE_ID);
});

test('what somebody else has claimed meanwhile leaves the driver’s log again', async () => {
  const app = await reviewTruck();
  const [first] = unassignedSegmentsOf(truck23);
  if (!first) throw new Error('Nothing to claim');
  app.goOffline();
  claim(app, 1);
  // The claim has just this one segment, so once Eli has it nothing is left for Maria to get.
  claimSegment(eli, first);
  app.goOnline();
  await app.untilSent();
  await app.pass(20_000);
  expect([claimedBy(maria), claimedBy(eli)]).toEqual([[], [first.startMs]]);
  // The phone had put the driving into her log when she claimed it. Checking the cloud alone would
  // not show whether that entry is gone again.
  expect(claimedIn(app.select(selectDriverHosLogsStateByDriverId)[maria]?.hosLogs ?? [])).toEqual([]);
});
