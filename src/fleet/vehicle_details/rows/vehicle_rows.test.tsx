/*
 * Draws the driver row, the location row and the dashcam thumbnail and checks what a user would
 * see or trigger. The two rows are tested with tables of props against the text, and for the
 * driver also the color, that should appear.
 */
import { fireEvent, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { expect, test, vi } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { DashcamImage } from '#fleet/vehicle_details/dashcam_image_component.tsx';
import { FleetVehicleShowDriverWidgetComponent } from '#fleet/vehicle_details/rows/fleet_vehicle_show_driver_widget_component.tsx';
import { FleetVehicleShowLocationWidgetComponent } from '#fleet/vehicle_details/rows/fleet_vehicle_show_location_widget_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

type DriverProps = ComponentProps<typeof FleetVehicleShowDriverWidgetComponent>;
type LocationProps = ComponentProps<typeof FleetVehicleShowLocationWidgetComponent>;

// Each case gives only the props that differ from a driver on duty with no time left, then the
// expected text and color.
test.each<[string, DriverProps, string, string]>([
  ['without a time', { timeToViolation: undefined }, '-:--', colors.gray500],
  [
    'in violation, which wins over near it',
    { isInViolationToday: true, isNearViolationToday: true },
    '0:00',
    colors.red,
  ],
  ['near it', { isNearViolationToday: true, timeToViolation: 20 * MILLISECONDS_IN_MINUTE }, '0:20', colors.amber],
  ['in violation but off duty', { isInViolationToday: true, driverIsOffDuty: true }, '0:00', colors.black],
])('the time left of a driver %s', (_, props, text, color) => {
  // The case's props come last so that they win. An explicit undefined wins too, which is how the
  // first case gets rid of the time of 0.
  showWithStore(
    <FleetVehicleShowDriverWidgetComponent driverIsOffDuty={false} showHos timeToViolation={0} {...props} />,
  );
  const time = screen.getByTestId('fleet-vehicle-show-driver-time-remaining');
  // The computed style lists channels in decimal, so the color's hex digits are read in pairs: ff
  // becomes 255. This needs colors written with six digits.
  const channels = color.match(/\w\w/g)?.map((hex) => Number.parseInt(hex, 16));
  expect([time.textContent, getComputedStyle(time).color]).toEqual([text, `rgba(${channels?.join(', ')}, 1.00)`]);
});

const depot = { formatted: 'Harbor Road, Joliet, IL', address: { name: 'Depot', address: '1200 Harbor Road' } };
/**
 * Local time on 3 June at 14:05, which the row shows as Jun 3, 2:05 PM.
 */
const time = new Date(2024, 5, 3, 14, 5).getTime();

// The lines are the header and then the subheader. Without a location only the header is expected,
// as an empty subheader leaves no element, and the given address must displace 'Elsewhere'.
test.each<[string, LocationProps, string[]]>([
  ['nothing', {}, ['Unknown']],
  [
    'an address',
    { address: 'Lake Street, Gary, IN', location: { formatted: 'Elsewhere' } },
    ['Lake Street', 'Gary, IN'],
  ],
  ['a named place', { location: { ...depot, time } }, ['Depot', '1200 Harbor Road']],
  ['a named place with its time', { location: { ...depot, time }, showTime: true }, ['Depot', 'Jun 3, 2:05 PM']],
  [
    'a place with its time',
    { location: { formatted: 'Gary, IN', time }, showTime: true },
    ['Gary, IN', 'Jun 3, 2:05 PM'],
  ],
])('the location row of %s', (_, props, lines) => {
  showWithStore(<FleetVehicleShowLocationWidgetComponent {...props} />);
  // The pattern finds headers and subheaders in the order of the page, so the comparison covers
  // their order as well as their text.
  expect(screen.getAllByTestId(/^global-row-(header|subheader)/).map(({ textContent }) => textContent)).toEqual(lines);
});

test('a dashcam’s thumbnail opens the stills that there are, and is only a box without any', () => {
  const callback = vi.fn();
  showWithStore(
    <>
      <DashcamImage callback={callback} imageUrls={['']} testID="none" />
      <DashcamImage callback={callback} imageUrls={['', 'driver.jpg']} testID="one" />
    </>,
  );
  // The box holds the test id, but its first child takes the press. If that child were missing,
  // unreachable would fail the test at this point.
  fireEvent.click(screen.getByTestId('one').children[0] ?? expect.unreachable());
  // The empty address must be gone from the list that the callback gets, and the box without
  // stills must have no child to press.
  expect([screen.getByTestId('none').children.length, callback.mock.calls]).toEqual([0, [[['driver.jpg']]]]);
});
