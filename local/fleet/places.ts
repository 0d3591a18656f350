/** Names places in the local world, by the phones' own list of towns. */
import { readFileSync } from 'node:fs';
import type { PlaceLookup } from '#eld_recording/auto_duty_types.ts';
import { findTownOfOwnCountry } from '#eld_recording/places/own_country.ts';
import { ReverseGeolocation } from '#eld_recording/places/reverse_geolocation.ts';

const townList = `${import.meta.dirname}/../../src/eld_recording/places/towns.generated.tsv`;
const geolocator = new ReverseGeolocation(() => readFileSync(townList, 'utf8'));

/** The list is read when somebody first asks. */
export function worldGeolocator(): ReverseGeolocation {
  geolocator.init();
  return geolocator;
}

/** Names a place together with the town from which a log takes its state or province. */
export const lookUpPlaceInWorld: PlaceLookup = (latitude, longitude) => {
  const town = findTownOfOwnCountry(worldGeolocator().records, latitude, longitude);
  return worldGeolocator().lookupEldLocationMetadataRelativeToCity(latitude, longitude, town);
};
