/*
 * Drives the overview of the fleet's map on a phone's screen: clusters, filters, the list, the
 * search, gestures, and the behaviour without pictures or network. Most tests sign in and then
 * wait for the whole fleet, because until then the camera is in flight and a spot read from the
 * screen is soon out of date. The header's text serves as the sign that the camera rests, so it is
 * awaited before counts and places are read. What arrives later, such as pictures, is polled.
 */
import { isDeepStrictEqual } from 'node:util';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags, tagIdsOfDevice } from '#local/cloud/demo/tags.ts';
import { vehiclesOf } from '#local/cloud/demo/vehicles.ts';
import { phoneTest } from '../phone.ts';
import { worldTest } from '../world.ts';
import { openFleetApp } from './fleet_phone.ts';
import { MapScreen } from './map_screen.ts';

/** Where the map's middle shows while the sheet is closed. */
const MIDDLE = { x: expect.closeTo(195, -1), y: expect.closeTo(338, -1) };

worldTest(
  'the map opens on the whole fleet; a cluster splits; the centering button leads to the phone',
  async ({ phone }) => {
    const { page } = phone;
    const hosts = new Set<string>();
    // The listener is set before the app opens, so the check of the hosts at the end covers the
    // first requests too.
    page.on('request', (request) => hosts.add(new URL(request.url()).hostname));
    const fleet = await openFleetApp(phone);
    const map = new MapScreen(fleet);
    await fleet.signIn('ines');
    await map.untilWholeFleet();
    await expect.poll(() => map.tileZooms('street')).toContain(4);
    // These are all devices but the one that never reported.
    await map.untilHeader('Zoom or search to see 149 assets');
    expect(await fleet.control('fleet-map-attribution').textContent()).toContain('GeoNames');

    const readCounts = async () => (await map.clusters.allTextContents()).map(Number);
    const counts = await readCounts();
    const largest = Math.max(...counts);
    // The texts and the locator share one order, so the index of the largest count finds its
    // cluster. Counts of 12, 87 and 50 lead to a tap on nth(1), and of two equal counts the first
    // is taken.
    await map.clusters.nth(counts.indexOf(largest)).tap();
    // Spreading an empty list into Math.max alone would give -Infinity; the 0 makes it 0.
    await expect.poll(async () => Math.max(0, ...(await readCounts()))).toBeLessThan(largest);
    await map.untilHeader(/\d assets/);

    const centre = fleet.control('fleet-map-centering-button');
    // Without a position a press changes nothing: the next one still leads to the phone.
    await centre.tap({ force: true });
    await page.context().setGeolocation({ latitude: 44.5, longitude: -88 });
    // The next press must come after the position has reached the map, or it would change nothing
    // like the first.
    await page.getByTestId('map-user-location').waitFor({ state: 'attached' });
    await centre.tap();
    await map.untilHeader('Showing 0 assets');
    await expect.poll(() => map.spotOf(page.getByTestId('map-user-location'))).toEqual(MIDDLE);
    // The button alternates: once the map is centred on the phone, another press shows the whole
    // fleet again.
    await centre.tap();
    await map.untilHeader('Zoom or search to see 149 assets');
    // Addresses such as data: and blob: have an empty hostname and are left out. What remains must
    // be the machine itself, so a single picture or font from an outside host fails the test.
    expect([...hosts].filter((host) => host && !/^(127\.0\.0\.1|(.+\.)?localhost)$/.test(host))).toEqual([]);
  },
);

worldTest('filters, tags, the order and the search change markers and list alike', async ({ phone }) => {
  const fleet = await openFleetApp(phone);
  const map = new MapScreen(fleet);
  await fleet.signIn('ines');
  await map.untilWholeFleet();

  await fleet.control('fleet-map-options-button').tap();
  await fleet.control('map-options-tile-Satellite').tap();
  await fleet.control('map-options-filter-row-filter_vehicle_types_vehicle').tap();
  await fleet.control('fleet-map-options-filters-tag').tap();
  await fleet.control(`fleet-tag-tree-row-${demoTags.canada}`).getByTestId('fleet-tag-checkbox').tap();
  await fleet.control('fleet-tag-select-page-done-button').tap();

  // The row ticked above is Canada, while the vehicles expected here carry the Toronto tag:
  // choosing a tag must also find what belongs to a tag beneath it.
  const inCanada = vehiclesOf(haulage).filter((vehicle) => tagIdsOfDevice(vehicle).includes(demoTags.toronto));
  // The vehicle that never reported gives an empty list, which flatMap drops, since it has no
  // marker. The names are sorted because the markers come in the order of the page.
  const names = inCanada.flatMap(({ id, name }) => (id === fleetCases.neverReported ? [] : name)).sort();
  await map.untilHeader(`Showing ${names.length} assets`);
  expect((await map.markerNames()).sort()).toEqual(names);
  await expect.poll(() => map.tileZooms('satellite')).not.toEqual([]);

  await fleet.openSheet();
  // The list must start in another order, or the next check would say nothing about the sort
  // button.
  expect(await map.rowNames()).not.toEqual(names);
  await fleet.control('fleet-overview-sort-button').tap();
  await fleet.control('fleet-overview-sort-alphabetically').tap();
  await expect.poll(() => map.rowNames()).toEqual(names);

  // Unit 106 is in the list at this point, so its absence later on is the work of the two status
  // filters.
  await map.rows.filter({ hasText: 'Unit 106' }).tap();
  await fleet.control('fleet-corner-back-button').tap();
  await fleet.control('fleet-map-options-button').tap();
  await fleet.control('map-options-filter-row-filter_vehicle_status_idling').tap();
  await fleet.control('map-options-filter-row-filter_vehicle_status_offline').tap();
  await fleet.control('fleet-map-options-apply-button').tap();
  // Markers and rows are read together, since the markers leave one after the other.
  const whereMarkersAndRowsAgree = async () => {
    const [markers, rows] = [(await map.markerNames()).sort(), await map.rowNames()];
    // An empty list stands for "not yet", since the poll asks for at least one name. Only the
    // markers are sorted here, so the rows must still be in the alphabetical order chosen before.
    return isDeepStrictEqual(markers, rows) ? rows : [];
  };
  await expect
    .poll(whereMarkersAndRowsAgree)
    .toSatisfy((shown: string[]) => shown.length > 0 && !shown.includes('Unit 106'));

  // Of the filters, the search obeys the type alone.
  await map.search('trailer 240');
  await fleet.pageNamed('FleetSearchPage').getByText('No results').waitFor();
  // The search page is already open, so the field is filled directly; map.search would first tap
  // the bar on the overview.
  await fleet.pageNamed('FleetSearchPage').locator('input').fill('unit 101');
  await expect.poll(() => map.rowNames()).toEqual(['Unit 101']);
});

worldTest('a long list draws only the rows in view, and scrolls to its end', async ({ phone }) => {
  const fleet = await openFleetApp(phone);
  const map = new MapScreen(fleet);
  await fleet.signIn('ines');
  await map.untilWholeFleet();
  await fleet.control('fleet-map-options-button').tap();
  await fleet.control('map-options-filter-row-filter_vehicle_types_trailer').tap();
  await fleet.control('fleet-map-options-apply-button').tap();
  await map.untilHeader('Showing 52 assets');
  await fleet.openSheet();
  // Fewer than 25 of the 52 rows may be in the page at once.
  expect(await map.rows.count()).toBeLessThan(25);

  await expect
    .poll(async () => {
      // Each round of the poll drags the list up by 550 pixels and then reads the rows, so the
      // polling itself does the scrolling.
      await map.drag({ x: 200, y: 650 }, { x: 200, y: 100 });
      return map.rowNames();
    })
    .toContain('Trailer 240');
  // Rows that have left the view must be gone again; a list that only added rows would pass the
  // first count and fail here.
  expect(await map.rows.count()).toBeLessThan(25);
});

worldTest(
  'on an iPhone a touch that moves nothing, and a flight that a finger stops, end at rest',
  async ({ phone }) => {
    const { page } = phone;
    const fleet = await openFleetApp(phone);
    const map = new MapScreen(fleet);
    // The app is opened again as on an iPhone, before anyone signs in. MapScreen looks its
    // elements up at each use, so the one made above still serves.
    await phone.open(App.admin, 'ios');
    await fleet.signIn('ines');
    await map.untilWholeFleet();

    await page.mouse.move(60, 600);
    await page.mouse.down();
    // The finger is still down here: the touch alone sets the header to loading, and lifting it
    // without a move must bring the count back.
    await map.untilHeader('Loading');
    await page.mouse.up();
    await map.untilHeader('149 assets');

    await fleet.control('fleet-map-centering-button').tap();
    await map.drag({ x: 60, y: 600 }, { x: 70, y: 560 });
    await map.untilHeader('149 assets');

    // Dragging the map by a cluster doesn't open it.
    const before = await map.spotOf(map.clusters.first());
    await map.dragMap(before, { x: before.x, y: before.y + 40 });
    await map.untilHeader('149 assets');
    // The drag went straight down, so x may differ by less than 5 pixels. Opening the cluster
    // would have zoomed the map and moved it sideways.
    expect((await map.spotOf(map.clusters.first())).x).toBeCloseTo(before.x, -1);
  },
);

worldTest(
  'without its pictures the map still works, and after a lost network it is back as it was',
  async ({ phone }) => {
    phone.expectComplaints('/tiles/');
    await phone.page.route('**/tiles/**', (route) => route.abort());
    const fleet = await openFleetApp(phone);
    const map = new MapScreen(fleet);
    await fleet.signIn('ines');
    await map.untilHeader('149 assets');
    await map.openVehicle('Unit 103');
    const truck = map.marker(fleetCases.parked);
    // The open sheet covers the lower part of the map, so the middle lies at a y of 211 instead of
    // the 338 of MIDDLE.
    const aboveSheet = { x: expect.closeTo(195, -1), y: expect.closeTo(211, -1) };
    await expect.poll(() => map.spotOf(truck)).toEqual(aboveSheet);
    // The truck's trail shows when the camera's flight is over.
    await phone.page.getByTestId(`vehicle-show-line-${fleetCases.parked}`).waitFor();
    // tileZooms counts only images that have a width, so a picture whose request was aborted
    // doesn't appear.
    expect(await map.tileZooms('street')).toEqual([]);

    await fleet.goOffline();
    // The sheet must be gone before the network returns, or the checks below could be met by the
    // old page.
    await fleet.sheet.waitFor({ state: 'detached' });
    // The pictures are allowed again while the phone is offline, so they can load as soon as it is
    // back.
    await phone.page.unroute('**/tiles/**');
    await fleet.goOnline();
    await fleet.control('fleet-vehicle-show-header-device-name').getByText('Unit 103').waitFor();
    await expect.poll(() => map.spotOf(truck)).toEqual(aboveSheet);
    await expect.poll(() => map.tileZooms('street')).toContain(16);
  },
);

worldTest('two fingers zoom the map, also when the cluster under them is drawn anew', async ({ phone, world }) => {
  const fleet = await openFleetApp(phone);
  const map = new MapScreen(fleet);
  await fleet.signIn('ines');
  await map.untilWholeFleet();
  const largest = map.clusters.first();
  const { x, y } = await map.spotOf(largest);
  // Gives two spots at the same height on both sides of the cluster's middle: with x at 200, a
  // reach of 8 gives 192 and 208.
  const apart = (reach: number) => [-reach, reach].map((dx) => ({ x: x + dx, y }));
  // The handle keeps this very element, whereas the locator would find whichever cluster comes
  // first at the time.
  const touched = await largest.elementHandle();

  const fingers = await map.fingers();
  await fingers.put(...apart(8));
  await fingers.move(...apart(20));
  // The cluster's middle moves with its trucks, which makes it another cluster.
  await world.passTimeUntil(MILLISECONDS_IN_HOUR, async () => expect(await touched?.isVisible()).toBe(false));
  // A browser goes on sending a touch to the element it began on, even after that element has left
  // the page, so the map must still hear the fingers.
  await fingers.move(...apart(128));
  await fingers.lift();
  // The map starts at zoom 4. Spreading the fingers from 16 to 40 pixels adds about 1.3 levels,
  // which stays below 6; only with the second move, to 256 pixels, does the zoom get past it.
  await expect.poll(async () => Math.max(...(await map.tileZooms('street')))).toBeGreaterThan(6);
  await map.untilHeader(/\d assets/);
});

phoneTest('the sheet of a firm without devices leads to the installer', async ({ phone }) => {
  const fleet = await openFleetApp(phone);
  await fleet.signIn('finn');
  // untilWholeFleet would never end here, as it waits for a marker or a cluster.
  await new MapScreen(fleet).untilHeader('Showing 0 assets');
  await fleet.openSheet();
  await fleet.control('fleet-overview-list-installer-link').tap();
  await fleet.pageNamed('FleetInstallerSelectInstall').waitFor();
});

phoneTest('no light line shines between the pictures of the ground, at any zoom', async ({ phone }) => {
  const { page } = phone;
  const black = createCanvas(256, 256);
  black.getContext('2d').fillRect(0, 0, 256, 256);
  const body = black.toBuffer('image/png');
  // The same black picture answers every request for the ground, so any light pixel in the
  // screenshot comes from between the pictures.
  await page.route('**/tiles/**', (route) => route.fulfill({ contentType: 'image/png', body }));
  const fleet = await openFleetApp(phone);
  await fleet.signIn('ines');
  await new MapScreen(fleet).untilWholeFleet();

  // The screenshot hides Leaflet's other panes, such as the one with the markers. The map pane is
  // spared because it contains the tile pane.
  const brightest = async () => {
    const ground = await page.screenshot({
      clip: { x: 0, y: 100, width: 300, height: 300 },
      style: '.leaflet-pane:not(.leaflet-map-pane, .leaflet-tile-pane) { visibility: hidden }',
    });
    const image = await loadImage(ground);
    const pen = createCanvas(image.width, image.height).getContext('2d');
    pen.drawImage(image, 0, 0);
    const { data } = pen.getImageData(0, 0, image.width, image.height);
    // Each pixel has four values: red, green, blue and alpha. Only red is read, since a white or
    // grey line raises it as well, while the alpha of an opaque picture is 255 everywhere and
    // would hide the result.
    return data.reduce((most, value, at) => (at % 4 === 0 ? Math.max(most, value) : most), 0);
  };
  // The wheel acts where the mouse is, so the mouse has to be over the map first.
  await page.mouse.move(160, 250);
  // The 0 looks at the zoom the app opened with. The turns add up, so the last look comes after
  // 180 in all.
  for (const wheel of [0, -70, -110]) {
    await page.mouse.wheel(0, wheel);
    await expect.poll(brightest).toBe(0);
  }
});
