/*
 * Tests the map through a running world: pictures are fetched over HTTP, decoded, and judged by
 * the colour of single pixels. A place on earth is projected to a tile and a pixel in it, so the
 * tests can ask what is painted under a coast or a truck. The names are checked without a picture,
 * by calling `namesOn` for neighbouring tiles. All tests share the world that is started before
 * them and closed after them.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { fleetCases } from '../cloud/demo/fleet_devices.ts';
import { demoVehicles } from '../cloud/demo/vehicles.ts';
import { vehicleReadingAt } from '../fleet/simulation.ts';
import { truckLevers } from '../levers/truck_levers.ts';
import type { World } from '../world.ts';
import { startWorld } from '../world.ts';
import { worldNowMs } from '../world_clock.ts';
import { staticMapsKey } from './map_settings.ts';
import type { Tile } from './mercator.ts';
import { boxOf, pointAt, project } from './mercator.ts';
import { namesOn } from './names.ts';
import { palettes } from './palettes.ts';

const { water, pavement, marking } = palettes.street;
let world: World;

beforeAll(async () => {
  // The addresses are built with `world.port`, the port that the started world reports. No test
  // here asks for a page, so the pages' part does nothing.
  world = await startWorld({ port: 0, startPages: async () => ({ answer: async () => {} }) });
});
afterAll(() => world.close());

const call = (path: string) => fetch(`http://127.0.0.1:${world.port}${path}`);

async function readPicture(path: string) {
  const image = await loadImage(Buffer.from(await (await call(path)).arrayBuffer()));
  const context = createCanvas(image.width, image.height).getContext('2d');
  context.drawImage(image, 0, 0);
  // Drops the alpha and writes the rest as lower-case "#rrggbb", the form that the palettes use.
  const colorAt = (x: number, y: number) =>
    `#${Buffer.from(context.getImageData(Math.floor(x), Math.floor(y), 1, 1).data.slice(0, 3)).toString('hex')}`;
  return { width: image.width, height: image.height, colorAt };
}

async function colorAt(zoom: number, latitude: number, longitude: number): Promise<string> {
  // `project` gives shares of the whole map. Longitude -45 is 0.375 of the width; at zoom 2 that
  // makes 1.5: tile 1, half way across.
  const [x = 0, y = 0] = project(latitude, longitude).map((share) => share * 2 ** zoom);
  const tile = await readPicture(`/tiles/street/${zoom}/${Math.floor(x)}/${Math.floor(y)}.png`);
  return tile.colorAt((x % 1) * tile.width, (y % 1) * tile.height);
}

// The first picture waits for the painter's thread and its data.
const slowly = { timeout: 60_000 };

test.each([
  ['the Atlantic', 2, 35, -45, true],
  ['the sea at the latitude of Wrangel Island, where a band would cross the world', 2, 71.25, 0, true],
  ['the Sahara', 2, 22, 5, false],
  ['Chukotka, east of the 180th meridian', 4, 67, -177, false],
  ['Lake Michigan', 13, 43, -87, true],
])('%s at zoom %i', slowly, async (_, zoom, latitude, longitude, isWater) => {
  expect((await colorAt(zoom, latitude, longitude)) === water).toBe(isWater);
});

test('trucks drive on painted roads, and stand on painted ground', slowly, async () => {
  // Asks the simulation where the vehicle is at that time, and the map for the colour of that very
  // spot.
  const colorUnder = (id: number, atMs: number) => {
    const { latitude, longitude } = vehicleReadingAt(id, atMs);
    return colorAt(17, latitude, longitude);
  };
  const nowMs = worldNowMs();
  for (const id of [fleetCases.idling, fleetCases.parked, demoVehicles.truck17]) {
    expect([pavement, marking]).toContain(await colorUnder(id, nowMs));
  }
  // The second is then in the middle of a straight of 90 km.
  truckLevers.driveTruck({ vehicleId: demoVehicles.pine1 });
  // The street layer's highway colour, #fbc96b, fits the pattern with red fb and blue 6b; white
  // fails with its blue of ff.
  for (const color of [
    await colorUnder(fleetCases.driving, nowMs),
    await colorUnder(demoVehicles.pine1, nowMs + 4_700_000),
  ]) {
    // Orange, or the cream of its middle line: nothing else is so full of red and short of blue.
    expect(color).toMatch(/^#f[b-f]..[6-9a-c].$/);
  }
});

test('a name on the edge of two tiles is on both', slowly, () => {
  for (const [zoom, x, y] of [
    [6, 16, 23],
    [7, 66, 42],
    [10, 261, 380],
  ] as const) {
    const [west, east] = [
      { zoom, x, y },
      { zoom, x: x + 1, y },
    ];
    // Names within 100 points of the edge that both tiles share, sorted because the two tiles may
    // list them differently.
    const onEdge = (tile: Tile) =>
      namesOn(tile)
        .filter(({ at }) => Math.abs(at[0] - boxOf(east).left) < 100 * pointAt(zoom))
        .map(({ text }) => text)
        .sort();
    // Two empty lists would be equal as well and prove nothing.
    expect(onEdge(west)).not.toEqual([]);
    expect(onEdge(west)).toEqual(onEdge(east));
  }
});

const routeAddress = (rest: string, key = staticMapsKey) =>
  `/maps/api/staticmap?size=375x196&scale=2&key=${key}&${rest}`;

test('the picture of a trip draws its way, from an address of 60 KB', slowly, async () => {
  // 2500 places of about 25 characters each. The twelve decimals are there for the length.
  const way = Array.from({ length: 2500 }, (_, step) => `${41 + step / 5000},${(-89 + step / 2500).toFixed(12)}`);
  const picture = await readPicture(routeAddress(`path=color:0x0D6EDE|weight:4|${way.join('|')}`));
  // The middle of the way lies 8 points below the picture's middle, as pins need room above: (98 +
  // 8) * 2 = 212.
  expect([picture.width, picture.height, picture.colorAt(375, 212)]).toEqual([750, 392, '#0d6ede']);
});

// Tiles that don't exist get 404: zoom 3 ends at column 7, and "constructor" is no layer. A wrong
// key gets 403. An order without places, with a place that is no number, or with a side above 2048
// gets 400.
test.each([
  ['/tiles/street/3/8/0.png', 404],
  ['/tiles/street/30/0/0.png', 404],
  ['/tiles/constructor/3/0/0.png', 404],
  [routeAddress('path=41,-88', 'guessed'), 403],
  [routeAddress('path=weight:4'), 400],
  [routeAddress('path=41,west'), 400],
  [routeAddress('path=41,-88').replace('375x', '99999x'), 400],
])('%s is answered with %i', async (path, status) => expect((await call(path)).status).toBe(status));
