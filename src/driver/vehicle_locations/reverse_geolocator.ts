import { firstPicture } from '#device/screen/first_picture.ts';
import type { PlaceLookup } from '#eld_recording/auto_duty_types.ts';
import type { findTownOfOwnCountry } from '#eld_recording/places/own_country.ts';
import { ReverseGeolocation } from '#eld_recording/places/reverse_geolocation.ts';

let townListText: string | undefined;
let findTown: typeof findTownOfOwnCountry | undefined;

/** The program's one list of towns. It outlives every sign-out. */
export const reverseGeolocator = new ReverseGeolocation(() => townListText);

/** The list is too big for the first screen: it is fetched right after it, so that it is there without a network. */
export async function loadReverseGeolocator(): Promise<void> {
  await firstPicture();
  findTown ??= (await import('#eld_recording/places/own_country.ts')).findTownOfOwnCountry;
  townListText ??= (await import('#eld_recording/places/towns.generated.tsv?raw')).default;
  reverseGeolocator.init();
}

/** For the state or province that a log names, by which the rules are chosen, and the report that an officer reads. */
export const lookUpPlaceOnPhone: PlaceLookup = (latitude, longitude) => {
  const town = findTown?.(reverseGeolocator.records, latitude, longitude);
  return reverseGeolocator.lookupEldLocationMetadataRelativeToCity(latitude, longitude, town);
};
