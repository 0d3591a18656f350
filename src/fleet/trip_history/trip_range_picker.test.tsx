/*
 * Presses the left end of the date range picker and checks which day it offers to openDatePicker.
 * Yesterday must be found by calendar date, since going back a fixed 24 hours misses midnight when
 * the clocks change.
 */
import { fireEvent, screen } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { connectedComponentToDumbComponent } from '#design_system/component_factory.tsx';
import type { DescribedComponent } from '#design_system/component_registry.ts';
import { FleetTripHistoryDateRangePickerComponent } from '#fleet/trip_history/fleet_trip_history_date_range_picker_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const RangePicker = connectedComponentToDumbComponent(
  FleetTripHistoryDateRangePickerComponent as DescribedComponent,
  new Map(),
);

test.each([
  ['23 hours', 3, 11],
  ['25 hours', 11, 4],
])('after a day of %s, yesterday still begins at midnight', (_, month, today) => {
  // The zone has to change its clocks on these days: in Chicago, 10 March 2024 lasts 23 hours and
  // 3 November 2024 lasts 25.
  vi.stubEnv('TZ', 'America/Chicago');
  onTestFinished(() => void vi.unstubAllEnvs());
  const startOfDay = (day: number) => new Date(2024, month - 1, day).getTime();
  const openDatePicker = vi.fn();
  showWithStore(<RangePicker nowMs={startOfDay(today)} openDatePicker={openDatePicker} />);
  fireEvent.click(screen.getByTestId('driver-date-range-input-left'));
  expect(openDatePicker.mock.calls).toMatchObject([[{ selectedMs: startOfDay(today - 1) }]]);
});
