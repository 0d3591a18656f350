import '#test/apps/as_driver_app.ts';
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { mockDispatchRouteToday } from '#driver/dispatch/mock_dispatch_routes.ts';
import { isDispatchRoute } from '#driver/dispatch/route_checks.ts';
import { DriverDispatchRoutesListCalendarItemComponent } from '#driver/dispatch/route_lists/driver_dispatch_routes_list_calendar_item_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

test('a route whose places have neither names nor positions is let in, and has its card', () => {
  const unknown = ['startLocationName', 'destinationName', 'destinationLat', 'destinationLng'];
  const route: unknown = JSON.parse(JSON.stringify(mockDispatchRouteToday), (key, value) =>
    unknown.includes(key) ? null : value,
  );
  if (!isDispatchRoute(route)) expect.fail('The route is not let in');
  showWithStore(<DriverDispatchRoutesListCalendarItemComponent dispatchRoute={route} />);
  expect(screen.getByTestId(`driver-routes-item-${route.id}`).textContent).toContain(route.name);
});
