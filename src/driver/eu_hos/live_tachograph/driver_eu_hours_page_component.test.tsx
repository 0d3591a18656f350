/*
 * Renders the hours page without its store connection, to check what it shows at the very minute a
 * break falls due.
 */
import { screen } from '@testing-library/react';
import type { ComponentType } from 'react';
import { expect, test } from 'vitest';
import { connectedComponentToDumbComponent } from '#design_system/component_factory.tsx';
import { DriverEUHoursPageComponent } from '#driver/eu_hos/live_tachograph/driver_eu_hours_page_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

test('the gauges stay in the minute when the break is due', () => {
  const Page = connectedComponentToDumbComponent(DriverEUHoursPageComponent, new Map()) as ComponentType<object>;
  // A time of 0 is a known value, so the page must show its gauges and not the spinner. The
  // loading flag is left out and counts as false.
  const props = {
    driverStatus: { assigned: false },
    timeUntilBreak: 0,
    totalShiftTime: 0,
    numExtendedDriveTimeTaken: 0,
    numReducedDailyRestTaken: 3,
    windowWidth: 390,
  };
  showWithStore(<Page {...props} />);
  const texts = ['status-label', 'untilBreakGauge', 'untilDailyRestGauge', 'reducedDailyRestTaken-amountLeft'].map(
    (id) => screen.getByTestId(`driver-liveTacho-${id}`).textContent,
  );
  // With no shift time, the whole 24 - 11 = 13 hours remain before the daily rest, and 3 of 3
  // reduced rests taken leave 0.
  expect(texts).toEqual(['No card inserted', '-', '13:00', '0 left']);
});
