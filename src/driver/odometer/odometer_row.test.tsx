import '#test/apps/as_driver_app.ts';
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { DriverOdometerRowComponent } from '#driver/odometer/driver_odometer_row_component.tsx';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { confirmVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

test.each([
  ['without a vehicle nobody is led to a reading that he cannot save', undefined],
  ['in a vehicle the driver is led to its reading', demoVehicles.truck17],
])('%s', async (_, vehicleId) => {
  const app = await startDriverApp();
  await app.signIn('maria');
  if (vehicleId) await confirmVehicle(app, vehicleId);
  await untilSettled(app);
  render(
    <AppProviders store={app.store}>
      <DriverOdometerRowComponent />
    </AppProviders>,
  );
  fireEvent.click(screen.getByTestId('driver-assignments-odometer'));
  await app.pass(0);
  expect(app.select(selectDriverCurrentPath) === KorvaneDriverPaths.vehicleOdometerEdit).toBe(vehicleId !== undefined);
});
