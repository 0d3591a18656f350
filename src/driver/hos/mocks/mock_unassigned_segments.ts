/** One vehicle's unassigned driving on two days: as downloaded, as stored, and grouped as the review lists it. */

import { formatDuration } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  mapGqlHosIgnoredDrivingSegments,
  mapGqlHosUnassignedDrivingSegments,
} from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { PersistedUnassignedSegment } from '#driver/hos_state/hos_download_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { nov_5_2020_12am_Pst, nov_9_2020_12am_Pst } from '#mocks/test_instants_constants.ts';

const vehicleId = 57;
const vehicleName = 'Yard truck';

const days = [
  {
    label: 'Thu, Nov 5',
    midnightMs: nov_5_2020_12am_Pst,
    stretches: [
      { statusCode: DRIVING_ID, from: 490, to: 505, timeRange: '8:10 AM - 8:25 AM' },
      { statusCode: ON_DUTY_ID, from: 505, to: 530, timeRange: '8:25 AM - 8:50 AM' },
      { statusCode: DRIVING_ID, from: 530, to: 551, timeRange: '8:50 AM - 9:11 AM' },
    ],
  },
  {
    label: 'Mon, Nov 9',
    midnightMs: nov_9_2020_12am_Pst,
    stretches: [
      { statusCode: DRIVING_ID, from: 845, to: 863, timeRange: '2:05 PM - 2:23 PM' },
      { statusCode: ON_DUTY_ID, from: 863, to: 935, timeRange: '2:23 PM - 3:35 PM' },
      { statusCode: DRIVING_ID, from: 935, to: 951, timeRange: '3:35 PM - 3:51 PM' },
    ],
  },
].map(({ label, midnightMs, stretches }) => ({
  label,
  stretches: stretches.map(({ from, to, ...stretch }) => ({
    ...stretch,
    startMs: midnightMs + from * MILLISECONDS_IN_MINUTE,
    endMs: midnightMs + to * MILLISECONDS_IN_MINUTE,
  })),
}));

/** Without statuses the backend reports the driving alone. */
const reported = <Stretch extends { statusCode: DutyStatusId }>(stretches: readonly Stretch[], withStatuses: boolean) =>
  stretches.filter(({ statusCode }) => withStatuses || statusCode === DRIVING_ID);

function downloaded(withStatuses: boolean): PersistedUnassignedSegment[] {
  return days
    .flatMap(({ stretches }) => reported(stretches, withStatuses))
    .map(({ startMs, endMs, statusCode }) => ({
      annotation: null,
      endMs,
      startMs,
      vehicle: { name: vehicleName },
      statusCode: withStatuses ? statusCode : null,
      vehicleId,
    }));
}

function groupedByDay(withStatuses: boolean) {
  return Object.fromEntries(
    days.map(({ label, stretches }) => [
      label,
      reported(stretches, withStatuses).map(({ startMs, endMs, statusCode, timeRange }) => ({
        timeRange,
        duration: formatDuration(endMs - startMs, ''),
        segment: { vehicleId, startMs, endMs, ...(withStatuses && { statusCode }), isSelected: false, vehicleName },
      })),
    ]),
  );
}

export const mockOrderedUnassignedSegments = downloaded(false);
export const mockOrderedAllDutyStatusUnassignedSegments = downloaded(true);
export const mockUnassignedSegments = mapGqlHosUnassignedDrivingSegments(mockOrderedUnassignedSegments);
export const mockUnassignedSegmentsAllDutyStatuses = mapGqlHosUnassignedDrivingSegments(
  mockOrderedAllDutyStatusUnassignedSegments,
);
export const mockGroupedUnassignedSegments = groupedByDay(false);
export const mockGroupedAllDutyStatusUnassignedSegments = groupedByDay(true);

/** The two of the first day. */
export const mockIgnoredSegments = mapGqlHosIgnoredDrivingSegments(
  mockOrderedUnassignedSegments
    .slice(0, 2)
    .map(({ startMs, endMs }) => ({ driverId: 88, orgId: 99, endMs, startMs, vehicleId })),
);
