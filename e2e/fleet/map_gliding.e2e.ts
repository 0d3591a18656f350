/*
 * Tests how the map treats a truck in motion and the way back from a vehicle to the overview. The
 * first two tests go through followTruck, which lets the simulated truck drive before the app
 * opens on its page. Positions come from the marker's box in the browser, so the checks compare
 * what is drawn on the screen and not the app's own state. Both helpers that measure the marker
 * run their code inside the page.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { toDegrees } from '#core/distances/great_circle.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { wrapDegrees } from '#device/maps/wrapped_degrees.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { openDriverApp } from '../driver/driver_phone.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import { openFleetApp } from './fleet_phone.ts';
import type { Spot } from './map_screen.ts';
import { MapScreen } from './map_screen.ts';

/**
 * followTruck drives by this id but opens the page by the name "Truck 18", so the id and that name
 * must belong to the same vehicle.
 */
const vehicleId = demoVehicles.truck18;

/** The marker's place on the screen in the frames of one second. */
function watch(marker: Locator): Promise<Spot[]> {
  // The whole loop runs in the page, because a round trip from the test for each sample would miss
  // frames.
  return marker.evaluate(async (element) => {
    const spots = [];
    // The loop ends when a second has passed and six spots are gathered. At two frames a second it
    // goes on for three seconds, so the caller, which wants more than four different places, still
    // gets enough samples.
    for (const startMs = performance.now(); performance.now() - startMs < 1000 || spots.length < 6; ) {
      await new Promise(requestAnimationFrame);
      const { x, y, width, height } = element.getBoundingClientRect();
      spots.push({ x: x + width / 2, y: y + height / 2 });
    }
    return spots;
  });
}

function readHeading(marker: Locator): Promise<number> {
  return marker.getByTestId('device-icon-Moving').evaluate((icon) => {
    // The computed transform is a matrix with a as the cosine and b as the sine of the rotation. A
    // quarter turn clockwise gives a = 0 and b = 1, which atan2 turns into 90.
    const { a, b } = new DOMMatrix(getComputedStyle(icon).transform);
    return (Math.atan2(b, a) * 180) / Math.PI;
  });
}

/** Opens a truck's page ten minutes after the truck has set out. */
async function followTruck(phone: TestPhone, world: TestWorld) {
  await world.pull('driveTruck', { vehicleId });
  await world.passTime(10 * MILLISECONDS_IN_MINUTE);
  const fleet = await openFleetApp(phone);
  const map = new MapScreen(fleet);
  await fleet.signIn('ines');
  await map.openVehicle('Truck 18');
  return { fleet, map };
}

worldTest(
  'a truck that a driver rides in glides along its road with its trail',
  async ({ phone, otherPhone, world }) => {
    const { page } = phone;
    const driver = await openDriverApp(otherPhone);
    await driver.signIn('tom');
    // followTruck sets the truck going, so the test first waits until the world itself counts the
    // driver as signed in.
    await expect.poll(async () => (await world.pull('readTruck', { vehicleId })).gateway.isDriverSignedIn).toBe(true);
    const { fleet, map } = await followTruck(phone, world);
    await fleet
      .control('fleet-vehicle-show-driver-widget')
      .filter({ hasText: /Tom Becker.*Driving/ })
      .waitFor();
    const truck = map.marker(vehicleId);
    await page.getByTestId(`vehicle-show-line-${vehicleId}`).waitFor();

    // A marker that jumped from sample to sample would be at two places at most, and a turn spoils only one look.
    await expect
      .poll(async () => {
        const spots = await watch(truck);
        // The cast holds because watch returns at least six spots.
        const [first, last] = [spots[0], spots.at(-1)] as [Spot, Spot];
        // The screen's y grows downwards, so first.y - last.y is the way up. A marker that moves
        // 10 pixels to the right gives atan2(10, 0), a course of 90, which is counted clockwise
        // from the top like the icon's rotation.
        const course = toDegrees(Math.atan2(last.x - first.x, first.y - last.y));
        // The difference is wrapped because 179 and -179 lie two degrees apart, though plain
        // subtraction gives 358.
        return {
          glides: new Set(spots.map(({ x, y }) => `${x} ${y}`)).size > 4,
          pointsItsWay: Math.abs(wrapDegrees(course - (await readHeading(truck)))) < 5,
        };
      })
      .toEqual({ glides: true, pointsItsWay: true });
    await page.getByTestId(`vehicle-show-gap-line-${vehicleId}`).waitFor();
  },
);

worldTest('in helicopter mode the camera follows the truck', async ({ phone, world }) => {
  const { fleet, map } = await followTruck(phone, world);
  const truck = map.marker(vehicleId);
  await phone.page.getByTestId(`vehicle-show-line-${vehicleId}`).waitFor();

  // After this time the truck has left the screen.
  await world.passTime(MILLISECONDS_IN_MINUTE);
  // The point (195, 211) is the middle of the map above the open sheet. A marker at (198, 215) is
  // 3 and 4 pixels off, which makes a distance of 5.
  const readDistance = async () => {
    const { x, y } = await map.spotOf(truck);
    return Math.hypot(x - 195, y - 211);
  };
  // Without this check the next one could pass before the camera had moved at all.
  await expect.poll(readDistance).toBeGreaterThan(200);
  await fleet.control('fleet-map-helicopter-button').tap();
  await expect.poll(readDistance).toBeLessThan(10);
  await expect.poll(() => map.tileZooms('satellite')).not.toEqual([]);
});

worldTest('a tap on a marker opens its vehicle, and going back finds the overview as it was', async ({ phone }) => {
  const fleet = await openFleetApp(phone);
  const map = new MapScreen(fleet);
  await fleet.signIn('ines');
  await map.untilWholeFleet();
  // The drag makes the overview differ from the view that the app opens with, so a camera that
  // merely fitted the fleet again on the way back would fail.
  await map.dragMap({ x: 60, y: 600 }, { x: 60, y: 560 });
  await map.untilHeader('149 assets');
  // This picture is fixed to the ground, so its place on the screen tells where the camera stands.
  const readGround = () => map.spotOf(phone.page.locator('img[src$="/street/4/4/5.png"]'));
  const overview = await readGround();

  // Markers overlap at this zoom, so the tap opens whichever lies on top there.
  const names = await map.markerNames();
  const { x, y } = await map.spotOf(map.markers.last());
  await phone.page.touchscreen.tap(x, y);
  expect(names).toContain(await fleet.control('fleet-vehicle-show-header-device-name').textContent());
  await expect.poll(() => map.tileZooms('street')).toContain(16);
  // These counts are read once and not polled, so they come after the wait for the pictures of
  // zoom 16.
  expect([await map.markers.count(), await map.clusters.count()]).toEqual([1, 0]);

  await fleet.control('fleet-corner-back-button').tap();
  await map.untilHeader('149 assets');
  // A precision of -0.5 allows half of 10 to the power 0.5, about 1.6 pixels either way.
  await expect.poll(readGround).toEqual({ x: expect.closeTo(overview.x, -0.5), y: expect.closeTo(overview.y, -0.5) });
});
