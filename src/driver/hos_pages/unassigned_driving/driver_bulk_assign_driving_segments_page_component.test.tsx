/*
 * Renders the bulk assign page over a store filled with driving and ignored time ranges, and reads
 * the rows as text. The two tests differ in the vehicle of the ignored range: in another vehicle
 * it leaves the rows whole, in the same one it splits them.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import {
  mapGqlHosIgnoredDrivingSegments,
  mapGqlHosUnassignedDrivingSegments,
} from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { DriverBulkAssignDrivingSegmentsPageComponent } from '#driver/hos_pages/unassigned_driving/driver_bulk_assign_driving_segments_page_component.tsx';
import { navigateToBulkAssignDrivingSegments } from '#navigation/navigate_to_driver_actions.ts';
import { DRIVER_ID, makeHoursState, timeOfDayMs } from '#test/driver/driver_hours_state.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

/**
 * Adds the minutes to the start instant, so a stretch may run past midnight: `23:30` with 60
 * minutes ends at 12:30 AM the next day.
 */
const stretch = (from: string, minutes: number, vehicleId = 1) => ({
  vehicleId,
  startMs: timeOfDayMs(from),
  endMs: timeOfDayMs(from) + minutes * MILLISECONDS_IN_MINUTE,
});

/**
 * Both lists pass through the same mapping functions that handle GraphQL data, so the tests cover
 * the cutting as well as the page.
 */
function showPage(
  segments: readonly VehicleStretch[],
  ignored: readonly VehicleStretch[],
  forceReviewUnassignedHosEnabled = false,
) {
  const state = makeHoursState({
    unassignedDrivingSegments: mapGqlHosUnassignedDrivingSegments(segments),
    ignoredHosTimeRanges: mapGqlHosIgnoredDrivingSegments(
      ignored.map((range) => ({ ...range, orgId: 1, driverId: DRIVER_ID })),
    ),
    eldSettings: { forceReviewUnassignedHosEnabled },
  });
  const { store } = showWithStore(<DriverBulkAssignDrivingSegmentsPageComponent />, state);
  // The tab index comes from the route, so the navigation is needed before the rows are read.
  act(() => store.dispatch(navigateToBulkAssignDrivingSegments()));
}

/**
 * The pattern skips ids with an underscore after the prefix. Time and duration are separate texts
 * in a row, and `textContent` joins them without a space. With no match the result is an empty
 * list.
 */
const rows = () =>
  screen.queryAllByTestId(/^driver-unassigned-driving-segment-item-[^_]*M$/).map((row) => row.textContent);

test('a day is selected as a whole, and time ignored in another truck cuts nothing', () => {
  showPage([stretch('09:00', 90), stretch('23:30', 60)], [stretch('09:30', 10, 2)]);
  expect(rows()).toEqual(['9:00 AM - 10:30 AM1h 30m', '11:30 PM - 12:30 AM1h']);
  // `getByText` throws when there is no match or more than one, so it serves as the assertion: the
  // stretch that ends after midnight does not repeat this heading.
  screen.getByText('Mon, Jun 3');
  fireEvent.click(screen.getByText('Select'));
  for (const text of ['Deselect', 'Clear All', 'Claim (2)']) screen.getByText(text);
});

// Ten ignored minutes from 9:30 cut the 90 minutes into 30 before and 50 after.
test('a forced review has a way out when only pieces are left that cannot be selected', () => {
  showPage([stretch('09:00', 90)], [stretch('09:30', 10)], true);
  expect(rows()).toEqual(['9:00 AM - 9:30 AM30m', '9:40 AM - 10:30 AM50m']);
  screen.getByText('Done');
});
