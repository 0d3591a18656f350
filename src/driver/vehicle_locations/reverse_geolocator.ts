import type { PlaceLookup } from '#eld_recording/auto_duty_types.ts';
import { ReverseGeolocation } from '#eld_recording/places/reverse_geolocation.ts';

let townListText: string | undefined;

/** The program's one list of towns. It outlives every sign-out. */
export const reverseGeolocator = new ReverseGeolocation(() => townListText);

/** The list is too big for the first screen: it is fetched right after it, so that it is there without a network. */
export async function loadReverseGeolocator(): Promise<void> {
  townListText ??= (await import('#eld_recording/places/towns.generated.tsv?raw')).default;
  reverseGeolocator.init();
}

export const lookUpPlaceOnPhone: PlaceLookup = (latitude, longitude) =>
  reverseGeolocator.lookupEldLocationMetadataRelativeToCity(latitude, longitude);
