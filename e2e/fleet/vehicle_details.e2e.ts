/*
 * Opens vehicles from the map and checks their sheet, their trips, the form that edits them and
 * the links that share them. Most tests sign in, go through MapScreen to a vehicle by its name,
 * and use shownVehicle to know that the sheet has changed over before they read it. Texts are read
 * through textOf, so a pattern can run across a whole widget. Tests that need time to pass, or a
 * truck to drive, move the world's clock instead of waiting.
 */
import { expect } from 'vitest';
import { BASE_DOMAIN } from '#connection/hosts/deployment_constants.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { haulage, organizations } from '#local/cloud/demo/organizations.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { encodeDeepLinkSearchParamData } from '#platform/deep_links/deep_link_data.ts';
import { AlertConditionsNameMap } from '#platform/deep_links/deep_link_type_constants.ts';
import { phoneTest } from '../phone.ts';
import { worldTest } from '../world.ts';
import type { FleetPhone } from './fleet_phone.ts';
import { openFleetApp } from './fleet_phone.ts';
import { MapScreen } from './map_screen.ts';
import { pickDay, shownVehicle } from './vehicle_steps.ts';

/**
 * Runs of whitespace, line breaks included, become one space, so a pattern needn't know how the
 * widget is laid out. It reads once, so a value that arrives late needs a poll around it.
 */
const textOf = async (fleet: FleetPhone, testID: string) =>
  (await fleet.control(testID).innerText()).replace(/\s+/g, ' ');

worldTest(
  'a truck shows its driver, trailer, fault codes and diagnostics, and its trailer the sensors',
  async ({ phone }) => {
    const fleet = await openFleetApp(phone);
    await fleet.signIn('ines');
    await new MapScreen(fleet).openVehicle('Unit 101');
    // The speed changes while the truck drives, so anything from 50 to 69 passes.
    expect(await textOf(fleet, 'fleet-vehicle-show-header-device-speed')).toMatch(/^[56]\d mph$/);
    expect(await textOf(fleet, 'fleet-vehicle-show-driver-widget')).toMatch(/\w+ \w+ Driving \d+:\d\d Remaining/);
    await fleet.openSheet();
    expect(await textOf(fleet, 'fleet-vehicle-show-fault-codes-widget-container')).toMatch(
      /^Fault Codes \(2\).*SPN: 110 - Engine Coolant Temperature FMI: 16 .* Count: 3 View repair instructions/,
    );
    // The $ makes the seatbelt the last entry; levels and mileage are left open because they vary.
    expect(await textOf(fleet, 'fleet-vehicle-show-diagnostics-widget')).toMatch(
      /Fuel \d+% DEF Level \d+% Check Engine Light Warning and Emissions Odometer [\d,]+ mi Engine Running Driver Seatbelt Buckled$/,
    );
    const still = fleet.control('fleet-vehicle-show-header-dashcam-image').locator('img');
    // naturalWidth is 0 until a picture has loaded, so 1280 proves that the still arrived and not
    // just its element.
    await expect.poll(() => still.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(1280);

    await fleet.control(`fleet-vehicle-show-trailer-row-${fleetCases.attachedTrailer}`).tap();
    await shownVehicle(fleet, 'Trailer 201').waitFor();
    expect(await textOf(fleet, 'fleet-vehicle-show-sensor-widget-container')).toMatch(/Rear door Closed/);
    // Absence is checked only after the trailer's title and sensors are there; before that, the
    // truck's widgets could still be on the sheet.
    expect(await fleet.sheet.innerText()).not.toMatch(/Fault Codes|Fuel/);
    expect(await fleet.control('fleet-vehicle-show-header-live-share-button').count()).toBe(0);
    // The way back from the trailer to its truck closes the circle.
    await fleet.control(`fleet-vehicle-show-tractor-row-${fleetCases.driving}`).tap();
    await shownVehicle(fleet, 'Unit 101').waitFor();
  },
);

worldTest('the trips of a chosen day are listed and drawn', async ({ phone, world }) => {
  const vehicleId = demoVehicles.truck22;
  // Kept from before the drive, because the day to pick later lies four days back.
  const startMs = Date.now();
  await world.pull('driveTruck', { vehicleId });
  // The half minute keeps the drive clear of a full minute's edge, and the list may then round it
  // to 40m or 41m.
  await world.passTime(40.5 * MILLISECONDS_IN_MINUTE);
  // Switching the engine off ends the trip, which gives the list its "Stopped at" entry.
  await world.pull('switchEngine', { vehicleId, isOn: false });
  // Four days put the drive outside the range that the page opens with, so the list starts empty.
  await world.passTime(4 * MILLISECONDS_IN_DAY);

  const fleet = await openFleetApp(phone);
  await fleet.signIn('ines');
  await new MapScreen(fleet).openVehicle('Truck 22');
  await fleet.control('fleet-trip-history-tooltip').waitFor();
  await fleet.control('fleet-location-row').tap();
  await fleet.page.getByText('No trip history in selected range').waitFor();

  await fleet.control('driver-date-range-input-left').tap();
  await pickDay(fleet, startMs);
  // The range has the next day too: the drive may have gone over midnight.
  await fleet.control('driver-date-range-input-right').tap();
  await pickDay(fleet, startMs + MILLISECONDS_IN_DAY);
  // The entries run from the latest to the earliest: the stop, the drive, the departure.
  const headers = fleet.page.getByTestId(/^trip-history-list-item-/).getByTestId('global-row-header');
  await expect
    .poll(() => headers.allInnerTexts())
    .toEqual([
      expect.stringMatching(/^Stopped at \w/),
      expect.stringMatching(/^Drove for 4[01]m$/),
      expect.stringMatching(/^Departed from \w/),
    ]);
  const trail = fleet.page.getByTestId(`vehicle-show-line-${vehicleId}`);
  // A path can be in the page without drawing anything, so its length is measured.
  await expect.poll(() => trail.evaluate((line: SVGPathElement) => line.getTotalLength())).toBeGreaterThan(50);

  await fleet.control('fleet-corner-back-button').tap();
  await shownVehicle(fleet, 'Truck 22').waitFor();
  // The hint was shown on the first visit, and must not come back once the trips have been opened.
  expect(await fleet.control('fleet-trip-history-tooltip').count()).toBe(0);
});

worldTest(
  'a bad VIN and a refused save keep the form; saved details are shown, HTML among them as text',
  async ({ phone }) => {
    // If the app rendered this name as HTML, the page would gain an image with the source x, which
    // the last line of the test looks for.
    const name = '<img src=x onerror=alert(1)>';
    const fleet = await openFleetApp(phone);
    await fleet.signIn('ines');
    await new MapScreen(fleet).openVehicle('Unit 103');
    await fleet.control('fleet-vehicle-show-header-device-edit-icon').tap();
    const nameField = fleet.control('fleet-installer-device-name-entry');
    await nameField.fill(name);
    // Only the VIN is filled anew for each try; the other fields keep what they hold, which is
    // what the test relies on. The toast must match exactly.
    const saveWithVin = async (vin: string, toast: string) => {
      await fleet.control('fleet-installer-vin-entry').fill(vin);
      await fleet.control('fleet-installer-single-input-done-button').tap();
      await fleet.page.getByText(toast, { exact: true }).waitFor();
    };
    // Four characters fail the form's own check. The next VIN has the full 17 but belongs to
    // another vehicle, so that save is refused instead.
    await saveWithVin('1KVA', 'Invalid VIN');
    // This VIN is Truck 17's.
    await saveWithVin('1KVAHHDR3RL000017', 'Failed to update vehicle details');
    // Both refusals have left the name in the form, so it needn't be entered again before the save
    // that succeeds.
    expect(await nameField.inputValue()).toBe(name);

    await fleet.control('fleet-installer-vehicle-details-tagId-nav-row').tap();
    await fleet.control(`fleet-tag-tree-row-${demoTags.longHaul}`).getByTestId('fleet-tag-checkbox').tap();
    await fleet.control('fleet-tag-select-page-done-button').tap();
    // One tag is ticked here and two are counted, so the vehicle had one before.
    await fleet.page.getByText('2 tags selected').waitFor();
    await fleet.control('fleet-installer-vehicle-details-odometer-input').fill('1234');
    // Seventeen letters pass the check, I, O and Q among them.
    await saveWithVin('ABCDEFGHIJKLMNOPQ', 'Vehicle details updated');

    await shownVehicle(fleet, name).waitFor();
    // Polled, as the sheet can show its title before the new mileage; 1234 is shown with a comma.
    await expect.poll(() => textOf(fleet, 'fleet-vehicle-show-diagnostics-widget')).toContain('Odometer 1,234 mi');
    expect(await textOf(fleet, 'fleet-vehicle-show-asset-stats-widget-container')).toContain('VIN ABCDEFGHIJKLMNOPQ');
    expect(await fleet.page.locator('img[src="x"]').count()).toBe(0);
  },
);

worldTest('a shared link opens without a sign-in, until it expires', async ({ phone, otherPhone, world }) => {
  // Without these permissions the browser could refuse the page's copy or the readText below.
  await phone.page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const fleet = await openFleetApp(phone);
  await fleet.signIn('ines');
  await new MapScreen(fleet).openVehicle('Unit 101');
  await fleet.control('fleet-vehicle-show-header-live-share-button').tap();
  await fleet.control('fleet-live-share-description-input').fill('Your delivery');
  await fleet.control('fleet-live-share-expiration').tap();
  // The link expires in two days, so it works at first and is out of date after the four days that
  // pass below.
  await pickDay(fleet, Date.now() + 2 * MILLISECONDS_IN_DAY);
  await fleet.control('fleet-live-share-button').tap();
  await fleet.page.getByRole('alertdialog').getByRole('button', { name: 'Copy' }).tap();
  await fleet.pageNamed('FleetVehicleShowLiveSharePage').waitFor({ state: 'detached' });
  const link = await fleet.page.evaluate(() => navigator.clipboard.readText());
  // The link is opened on the other phone, which never signed in, so no session can help it.
  await phone.close();

  await otherPhone.page.goto(link);
  // The s flag lets the dot cross line breaks between the speed and the vehicle's name.
  expect(await otherPhone.page.getByRole('main').innerText()).toMatch(
    /^Your delivery\s+.+, IL\s+Driving at \d+ mph.*Unit 101/s,
  );
  await world.passTime(4 * MILLISECONDS_IN_DAY);
  // Announced before the reload, which is answered with a 404 and makes the browser complain.
  otherPhone.expectComplaints('404');
  await otherPhone.page.reload();
  expect(await otherPhone.page.getByRole('main').innerText()).toMatch(/^This link shows nothing\s+It has expired/);
});

phoneTest('a link to a forbidden vehicle says so, and leaves the map', async ({ phone }) => {
  const fleet = await openFleetApp(phone);
  await fleet.signIn('milo');
  // The link carries its details encoded in the single parameter dl, and URLSearchParams escapes
  // them for the address.
  const dl = encodeDeepLinkSearchParamData({
    deepLinkType: AlertConditionsNameMap.AlertConditionType_DeviceHasVehicleFault,
    groupId: String(organizations.get(haulage).groups[0]?.id),
  });
  const path = `/o/${haulage}/alerts/incidents/v2/1/1/${fleetCases.driving}/1`;
  await fleet.openLink(`https://cloud.${BASE_DOMAIN}${path}?${new URLSearchParams({ dl })}`);
  await fleet.page.getByText('You do not have access to this vehicle.').waitFor();
  // The message is dismissed first, so that it can't lie over the map. Opening Unit 108 then shows
  // that the map still works for this user.
  await fleet.control('global-toast-tappable-dismiss-icon').tap();
  await new MapScreen(fleet).openVehicle('Unit 108');
});

phoneTest('a vehicle that never reported shows what the office knows of it', async ({ phone }) => {
  const fleet = await openFleetApp(phone);
  await fleet.signIn('ines');
  await new MapScreen(fleet).openVehicle('Unit 189');
  expect(await textOf(fleet, 'fleet-vehicle-show-header-device-speed')).toBe('0 mph');
  expect(await textOf(fleet, 'fleet-vehicle-show-asset-stats-widget-container')).toContain('License Plate KV 189');
  // The widget above has been read, so the sheet is filled and the missing diagnostics are no
  // matter of timing.
  expect(await fleet.control('fleet-vehicle-show-diagnostics-widget').count()).toBe(0);
  // Even an unknown location leads to the trips, where the empty state is shown.
  await fleet.control('fleet-location-row').getByText('Unknown').tap();
  await fleet.control('fleet-trip-history-empty-state-text').waitFor();
  await fleet.control('fleet-corner-back-button').tap();
  await shownVehicle(fleet, 'Unit 189').waitFor();
});
