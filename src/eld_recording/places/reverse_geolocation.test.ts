/*
 * Checks how a point gets its town, against the generated list and against texts of a few rows
 * made here. The generated list is parsed once and shared by the lookups, the cases along the
 * Canadian border and a comparison with a plain search through the towns. The small texts pass
 * through the same parser and show the edges: the radius, the date line, the pole, and what a list
 * must look like.
 */
import { expect, test } from 'vitest';
import { EARTH_RADIUS_METERS, greatCircleMeters, toDegrees } from '#core/distances/great_circle.ts';
import { findTownOfOwnCountry } from '#eld_recording/places/own_country.ts';
import { getCellIdForLocation } from '#eld_recording/places/place_geometry.ts';
import { ReverseGeolocation } from '#eld_recording/places/reverse_geolocation.ts';
import type { GeolocationRecord } from '#eld_recording/places/town_list.ts';
import { extractGeolocationRecords } from '#eld_recording/places/town_list.ts';
import { seededRandom } from '#local/seeded_random.ts';
import townList from './towns.generated.tsv?raw';

/**
 * The text is there from the start, so init parses it at once, and what the parser throws comes
 * out of here.
 */
function load(text: string): ReverseGeolocation {
  const geolocator = new ReverseGeolocation(() => text);
  geolocator.init();
  return geolocator;
}

/**
 * The search picks its candidates by id, so a row needs the true one. Rows must be joined in the
 * order of their ids, which the parser does not check.
 */
const rowOf = (city: string, lat: number, lng: number) =>
  `${city}\t\t${lat}\t${lng}\t${getCellIdForLocation(lat, lng)}\n`;
const towns = load(townList);

// Less than half a mile rounds to 0 and leaves the town alone. In mid-ocean no town lies within
// 100 km, and NaN or degrees beyond the earth give no cells to search.
test.each([
  [39.8418, -89.6221, '3 mi NNE of Springfield, IL'],
  [39.8017, -89.6437, 'Springfield, IL'],
  [42.985, -82.37, '2 mi ENE of Sarnia, ON'],
  [60.01, -134.66, '51 mi SSE of Whitehorse, YT'],
  // No code in Mexico: this one would be "NL".
  [25.6751, -100.3185, 'Monterrey'],
  [35, -50, ''],
  [Number.NaN, 0, ''],
  [39_801_700_000, -89_643_700_000, ''],
])('%f, %f is "%s"', (latitude, longitude, name) => expect(towns.lookup(latitude, longitude)).toBe(name));

// If the nearest town lies across the border, a second search takes the towns of the right
// country, up to 300 km away instead of 100. A nearest town without a state is returned as it is.
test.each([
  ['the customs plaza in Windsor, ON', 42.3055, -83.072, 'ON'],
  ['that in Detroit, MI', 42.315, -83.076, 'MI'],
  ['the Peace Bridge in Fort Erie, ON', 42.9068, -78.913, 'ON'],
  ['its end in Buffalo, NY', 42.9045, -78.901, 'NY'],
  ['Queenston, ON', 43.1535, -79.051, 'ON'],
  ['Lewiston, NY', 43.1525, -79.0375, 'NY'],
  ['Niagara Falls, ON', 43.0905, -79.0725, 'ON'],
  ['Niagara Falls, NY', 43.089, -79.0635, 'NY'],
  ['Sarnia, ON', 42.9985, -82.41, 'ON'],
  ['Port Huron, MI', 42.998, -82.429, 'MI'],
  ['Sault Ste. Marie, ON', 46.515, -84.348, 'ON'],
  ['Sault Ste. Marie, MI', 46.5005, -84.36, 'MI'],
  ['Cornwall, ON', 45.019, -74.735, 'ON'],
  ['Massena, NY', 44.98, -74.74, 'NY'],
  ['Lansdowne, ON', 44.356, -75.985, 'ON'],
  ['Surrey, BC', 49.005, -122.735, 'BC'],
  ['Blaine, WA', 48.999, -122.734, 'WA'],
  ['Emerson, MB', 49.006, -97.238, 'MB'],
  ['Coutts, AB', 49.002, -111.96, 'AB'],
  ['Sweetgrass, MT', 48.995, -111.96, 'MT'],
  ['Wild Horse, AB, whose next town is far', 49.005, -110.2, 'AB'],
  ['Lacolle, QC', 45.016, -73.454, 'QC'],
  ['Champlain, NY', 45.008, -73.452, 'NY'],
  ['Houlton, ME', 46.137, -67.786, 'ME'],
  ['Machias, ME', 44.715, -67.461, 'ME'],
  ['a pier in Seattle', 47.603, -122.342, 'WA'],
  ['Port Angeles, WA, at the ferry', 48.1225, -123.435, 'WA'],
  ['a ferry on Lake Michigan', 43.4, -87.4, 'WI'],
  ['Mexico, whose towns tell no state', 25.6751, -100.3185, ''],
])('in %s a log names a state or province of that country', (_, latitude, longitude, state) =>
  expect(findTownOfOwnCountry(towns.records, latitude, longitude)?.state).toBe(state),
);

test('the town found is the one that a search through all towns finds', () => {
  const random = seededRandom(1);
  let found = 0;
  for (let count = 0; count < 10_000; count += 1) {
    const near = random.pick(towns.records);
    // Two degrees of latitude are 222 km, so a point can also have no town in reach, and that
    // answer is compared too.
    const [lat, lng] = [near.lat + random.integer(-2000, 2000) / 1000, near.lng + random.integer(-2000, 2000) / 1000];
    let nearest: GeolocationRecord | undefined;
    let nearestMeters = 100_000;
    // Of equally near towns the first in the list wins, here and in the lookup, whose ranges of
    // ids ascend.
    for (const town of towns.records) {
      // A degree of latitude is 111 km everywhere.
      const meters = Math.abs(town.lat - lat) < 1 ? greatCircleMeters(town.lat, town.lng, lat, lng) : Infinity;
      if (meters < nearestMeters) [nearest, nearestMeters] = [town, meters];
    }
    expect(towns.lookupNearestRecord(lat, lng), `${lat}, ${lng}`).toBe(nearest);
    if (nearest) found += 1;
  }
  // Two searches that find nothing agree as well, so without this the comparison could prove
  // little.
  expect(found).toBeGreaterThan(8000);
});

// Latitudes 1.1 to 1.3 all fall into row 182, so A, B and C share the id 182181000 and each has to
// be measured.
test.each([
  ['99,999 m are near enough', rowOf('A', 0, 0), toDegrees(99_999 / EARTH_RADIUS_METERS), 0, 'A'],
  ['100,001 m are not', rowOf('A', 0, 0), toDegrees(100_001 / EARTH_RADIUS_METERS), 0, undefined],
  ['over the date line', rowOf('A', 52, 179.9), 52, -179.9, 'A'],
  ['over the pole', rowOf('A', 89.8, 10), 89.8, -170, 'A'],
  ['among towns of one cell', rowOf('A', 1.1, 1) + rowOf('B', 1.2, 1) + rowOf('C', 1.3, 1), 1, 1, 'A'],
])('%s', (_, text, latitude, longitude, city) =>
  expect(load(text).lookupNearestRecord(latitude, longitude)?.city).toBe(city),
);

// A lone carriage return is not an empty row: it stays as a row of one field and fails the count
// of five.
test.each([
  ['', 'Geolocation data must end with CR'],
  ['A\tIL\t1\t2\n', 'Fewer than expected columns in geolocation DB data'],
  ['\r\n', 'Fewer than expected columns in geolocation DB data'],
  ['A\tIL\tnorth\t2\t3\n', 'Lat or Lng is not a number'],
])('the list %j is refused', (text, message) => expect(() => load(text)).toThrow(message));

// parseFloat stops at the N, fields after the fifth are ignored, and the id is taken from the row,
// not worked out from the degrees.
test('a number may have letters behind it, and empty rows are skipped', () => {
  expect(load('\nA\t\t1.5N\t2\t3\tmore\n').records).toEqual([{ city: 'A', state: '', lat: 1.5, lng: 2, cellId: '3' }]);
});

test('nothing has a name until the list has come', () => {
  let text: string | undefined;
  const geolocator = new ReverseGeolocation(() => text);
  // Without a text init does not count as done, so the later call can still read the list.
  geolocator.init();
  expect(geolocator.lookupEldLocationMetadata(0, 0.1)).toBeUndefined();
  text = rowOf('A', 0, 0);
  geolocator.init();
  // A tenth of a degree on the equator is about 11,119 m, and the precision of -1 allows 5 m
  // either way.
  expect(geolocator.lookupEldLocationMetadata(0, 0.1)).toEqual({
    nearestCity: { city: 'A', state: '' },
    metersFromNearestCity: expect.closeTo(11_119, -1),
    headingFromNearestCity: 'E',
  });
});

test('wide rows come back in the order of their cells, with a state in the United States alone', () => {
  const wide = (city: string, lat: string, country: string) =>
    Object.assign(Array(16).fill(''), { 1: city, 3: lat, 4: '-80', 7: country, 9: 'XX' });
  // Latitude 44 is row 268 and latitude 30 is row 240, so the two must change places.
  const records = extractGeolocationRecords([wide('North', '44', 'CA'), wide('South', '30', 'US')]);
  expect(records.map(({ city, state }) => [city, state])).toEqual([
    ['South', 'XX'],
    ['North', undefined],
  ]);
});
