/*
 * Checks, on mock segments, how the review groups driving by day and which queued changes go stale
 * once segments are settled. Both functions are called directly, without a store or an app.
 */
import { expect, test } from 'vitest';
import { makePendingHosEldActions } from '#driver/hos/mocks/mock_driver_hos_eld_state.ts';
import {
  mockGroupedAllDutyStatusUnassignedSegments,
  mockGroupedUnassignedSegments,
  mockIgnoredSegments,
  mockUnassignedSegments,
  mockUnassignedSegmentsAllDutyStatuses,
} from '#driver/hos/mocks/mock_unassigned_segments.ts';
import { groupSegmentsByDays } from '#driver/hos/unassigned_driving/segment_day_groups.ts';
import { staleDrivingSegmentMutations } from '#driver/hos/unassigned_driving/stale_segment_commands.ts';
import { driverSelectAllUnassignedSegments } from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';

test.each([
  ['driving alone', mockUnassignedSegments, mockGroupedUnassignedSegments],
  ['every status', mockUnassignedSegmentsAllDutyStatuses, mockGroupedAllDutyStatusUnassignedSegments],
])('with %s, the review lists the pieces of each day with their times and lengths', (_, segments, grouped) => {
  // The days are those of the zone passed here, for which the expected groups are written.
  expect(groupSegmentsByDays(Object.values(segments), 'America/Los_Angeles')).toEqual(grouped);
});

test('a queued change goes stale with any one of its segments, and another change stays', () => {
  const [first, second, third, fourth] = Object.values(mockUnassignedSegments);
  const queue = makePendingHosEldActions([
    { mutation: 'BrixDriverHosAssignUnassignedSegments', segments: [third, fourth] },
    { mutation: 'BrixDriverHosIgnoreUnassignedSegments', segments: [second, third] },
    { mutation: 'BrixDriverHosUnignoreDrivingSegments', segments: [first] },
    { mutation: 'BrixDriverHosSetCurrentDutyStatus', segments: [first] },
  ]).map((pending) => ({ ...pending, triggeringSourceAction: driverSelectAllUnassignedSegments() }));
  // The ignored mocks lend their keys as the settled ones, and `listed` is what remains without
  // them.
  const settled = new Set(Object.keys(mockIgnoredSegments));
  const listed = Object.fromEntries(Object.entries(mockUnassignedSegments).filter(([key]) => !settled.has(key)));
  // The first and second segments are settled. The assignment of the third and fourth therefore
  // stays, the ignore of the second and third goes stale because of the second, and the unignore
  // of the first goes stale too. The duty status change also names the first but stays, as it is
  // not a change to segments.
  expect(staleDrivingSegmentMutations(queue, listed)).toEqual([queue[1], queue[2]]);
});
