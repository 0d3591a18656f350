/*
 * Renders the driver's home page against a running app and the local cloud, and checks its tiles,
 * banners and navigation. Each test calls showHome, which starts an app, signs a driver in and
 * draws the page on that app's store. The tests then change the cloud, the line or the truck, let
 * time pass and compare the page with the state of the store.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { selectDriverDriverName } from '#accounts/driver_current_drivers_selectors.ts';
import { AppProviders } from '#app/app_providers.tsx';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { DriverHomePageComponent } from '#driver/home/driver_home_page_component.tsx';
import { driverFailedToOpenCustomTileUrl, driverOpenedCustomTileUrl } from '#driver/home/menu/custom_tile_actions.ts';
import { selectDriverIsTooBusyToChangeVehicle } from '#driver/home/menu/menu_selectors.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { driverShowInvalidStatusToChangeVehiclePrompt } from '#driver/vehicles/driver_vehicles_actions.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { haulage, smallFirm } from '#local/cloud/demo/organizations.ts';
import { recordDriving } from '#local/cloud/hours/auto_duty.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalClearNavigationHistory, globalPopNavigation } from '#navigation/navigation_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { meetGivenBackend } from '#test/apps/given_backend.ts';

const press = (testID: string) => fireEvent.click(screen.getByTestId(testID));
/**
 * Reads the labels in document order, so the comparisons below also check the order of the tiles.
 */
const tileNames = () =>
  [...screen.getByTestId('driver-home-menu').querySelectorAll('[aria-label]')].map((tile) =>
    tile.getAttribute('aria-label'),
  );

/**
 * The order matters: setUp runs before the sign-in, so the firm's settings and the backend are in
 * place when the app first asks for them. The page is drawn last, once the app is back at the
 * start of its navigation.
 */
async function showHome(driver: DemoDriver, setUp: (app: DriverApp) => void = () => {}) {
  const app = await startDriverApp();
  setUp(app);
  await app.signIn(driver);
  app.dispatch(globalClearNavigationHistory());
  // Closes the alerts that came up during sign-in, one after another, until none is left to cover
  // the page.
  while (app.alert) app.press();
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <DriverHomePageComponent />
      </SafeAreaProvider>
    </AppProviders>,
  );
  // Time passes inside act so that React has applied the resulting updates before a test looks at
  // the page.
  return { app, pass: (ms = 1000) => act(() => app.pass(ms)) };
}

/**
 * Returns a function because showHome calls it as setUp. The tiles all get the same name, so a
 * test can fetch the whole set by one label.
 */
const setTiles = (urls: readonly string[]) => () =>
  driverAppLevers.setOrganizationSettings({
    organizationId: haulage,
    settings: {
      driverAppFeatureSettings: { customTileConfig: urls.map((url) => ({ tileName: 'Fuel', url, color: 'teal' })) },
    },
  });

test.each<[DemoDriver, string[]]>([
  ['maria', ['HoS', 'DVIR', 'Routes', 'Docs', 'Trip Log', 'Vehicle', 'Driving Team', 'Weather']],
  ['sam', ['HoS', 'DVIR', 'Routes', 'Docs', 'Vehicle', 'Driving Team']],
])('%s has the tiles of the firm', async (driver, names) => {
  await showHome(driver);
  expect(tileNames()).toEqual(names);
});

test('the page stands while the backend has no message for drivers', async () => {
  // The void operator drops the result, since setUp is meant to return nothing.
  await showHome('maria', (app) => void meetGivenBackend(app));
  expect(tileNames()).not.toEqual([]);
});

test('a firm without hours, wizards or the assignments page', async () => {
  const { app, pass } = await showHome('sam', () => {
    // Both levers act on the firm and not on the driver, and are set before the sign-in. The
    // settings are null as a whole, so the page must cope with their absence.
    driverAppLevers.setFlags({
      organizationId: smallFirm,
      flags: { hasWizardsPhase2: false, hasAssignmentsPage: false },
    });
    driverAppLevers.setOrganizationSettings({
      organizationId: smallFirm,
      settings: { driverAppFeatureSettings: null },
    });
  });
  expect(tileNames()).toEqual(['Vehicle']);
  expect(screen.queryByTestId('driver-hos-duty-status-row')).toBeNull();
  expect(screen.getByTestId('driver-home-signOut').textContent).toContain('Sign Out');
  // getByTestId throws if the element is missing, so these two lines are checks even without an
  // expect.
  screen.getByTestId('driver-noVehicleBanner');
  screen.getByTestId('driver-home-selectVehicle');
  press('driver-home-tile-vehicle');
  await pass();
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehiclePicker);
});

test('custom tiles open web pages and other apps, but nothing that runs code or reads the phone', async () => {
  const opened = ['https://fuel.example/card', 'fuelapp://card'];
  // The schemes come with a leading space, a line break inside and capitals, because URL parsers
  // ignore all of these: ' java\nscript:' is read as 'javascript:'. A plain comparison of the
  // prefix wouldn't catch them.
  const refused = [
    ' java\nscript:alert(1)',
    'DATA:text/html,hi',
    'vbscript:run',
    'blob:https://fuel.example/1',
    'file:///etc/passwd',
  ];
  const { app, pass } = await showHome('maria', setTiles([...opened, ...refused]));
  // The tiles are clicked in the order of the settings, two to be opened and five to be refused,
  // and the lists below must match in that same order.
  for (const tile of screen.getAllByLabelText('Fuel')) fireEvent.click(tile);
  await pass();
  expect(app.phone.openedLinks).toEqual(opened);
  expect(app.actions.filter(driverOpenedCustomTileUrl.guard).map(({ payload }) => payload.url)).toEqual(opened);
  // The failure actions carry the address as it was configured, with its space and line break, not
  // a tidied form.
  expect(app.actions.filter(driverFailedToOpenCustomTileUrl.guard).map(({ payload }) => payload.url)).toEqual(refused);
  expect(app.alert).toMatchObject({ title: { id: 'url-unable-to-open' } });
});

test('offline, the banner says so and explains how to reach the ELD; hidden, the page stands still', async () => {
  const { app, pass } = await showHome('maria');
  act(() => app.goOffline());
  await pass(5000);
  expect(screen.getByTestId('driver-connectivityBanner').textContent).toContain(
    'Working offline. Learn moreNo direct ELD connection',
  );
  press('driver-connectivityBanner-learnMore');
  await pass();
  expect(screen.getByTestId('driver-connectivityModal-ConnectivityInfoOfflineNoVG').textContent).toContain(
    'open Settings > Wi-Fi and select Lakeside Cab',
  );
  press('driver-connectivityModal-close');
  await pass();
  expect(screen.queryByText('Korvane is working offline')).toBeNull();

  // Opening the settings puts another page over the home page, which stays mounted in this test
  // but counts as hidden.
  press('driver-home-settings');
  drivers.change(demoDrivers.maria, { name: 'Maria Ruiz' });
  act(() => app.goOnline());
  await pass(10_000);
  // Compares both at the same moment: the store already has the new name, while the hidden page
  // still shows the old one.
  expect([app.select(selectDriverDriverName), screen.getByTestId('driver-home-name').textContent]).toEqual([
    'Maria Ruiz',
    'Maria Lopez',
  ]);
  // Going back makes the page visible again, and it must catch up at once, without any time
  // passing.
  act(() => app.dispatch(globalPopNavigation()));
  expect(screen.getByTestId('driver-home-name').textContent).toBe('Maria Ruiz');
});

test('a driver cannot change the vehicle that he is driving', async () => {
  const { app, pass } = await showHome('tom');
  // The fallback to 0 only satisfies the type; the driver is expected to have a vehicle here.
  truckLevers.driveTruck({ vehicleId: app.select(selectDriverCurrentVehicleId) ?? 0 });
  await pass(20_000);
  // In this process nothing else makes the cloud look at its trucks.
  recordDriving();
  // Waits for the selector that blocks the change. Pressing the tile earlier could open the
  // picker, because the app wouldn't know of the driving yet.
  await act(() => app.until(selectDriverIsTooBusyToChangeVehicle));
  act(() => app.dispatch(globalClearNavigationHistory()));
  await pass();
  press('driver-home-tile-vehicle');
  await pass();
  // The prompt alone isn't enough: the path must also still be home, so the picker wasn't opened
  // behind it.
  expect(app.actions.some(driverShowInvalidStatusToChangeVehiclePrompt.guard)).toBe(true);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.home);
});

test('a driver whose session has ended sees that he works offline until he signs in, also when he has put that off', async () => {
  const { app, pass } = await showHome('sam');
  const isTold = () => Boolean(screen.queryByTestId('driver-connectivityBanner-offline'));
  // Taken before the session ends, to show that the banner comes from the ended session and wasn't
  // there from the start.
  const before = isTold();
  endSession(lastSessionOf(app.line.id));
  // Five and a half minutes, 330 000 ms, after which the app must have noticed the ended session
  // and be showing its prompt.
  await pass(5 * MILLISECONDS_IN_MINUTE + 30_000);
  // Puts the prompt off; the banner must stay all the same.
  app.press('driver-prompt-notNow');
  await pass();
  expect([before, isTold()]).toEqual([false, true]);
  press('driver-connectivityBanner-signIn');
  await pass();
  // Signing in again goes through the page for adding a passenger, which is why the next step uses
  // the co-driver sign-in with the same driver.
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.teamDrivingAddPassenger);
  app.startCoDriverSignIn('sam');
  await pass(30_000);
  expect(isTold()).toBe(false);
});
