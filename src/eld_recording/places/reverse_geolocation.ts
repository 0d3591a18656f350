import type { PlaceRelativeToCity } from '#eld_recording/auto_duty_types.ts';
import {
  getDescriptionOfLocationRelativeToCity,
  getELDLocationMetadataRelativeToCity,
} from '#eld_recording/places/place_geometry.ts';
import type { GeolocationRecord } from '#eld_recording/places/town_list.ts';
import { extractGeolocationRecordsFromMinTsv, parseTsv } from '#eld_recording/places/town_list.ts';
import { findNearestTown } from '#eld_recording/places/town_search.ts';

/** Names places by a list of towns. Every lookup answers nothing until the list has been read, and none throws. */
export class ReverseGeolocation {
  initialized = false;
  records: readonly GeolocationRecord[] = [];
  readonly #readText: () => string | undefined;

  /** `readText` answers nothing while the list is still on its way. */
  constructor(readText: () => string | undefined) {
    this.#readText = readText;
  }

  /** Reads the list, once. That takes some milliseconds: never inside a reducer. */
  init(): void {
    if (this.initialized || this.#readText() === undefined) return;
    this.parse();
    this.initialized = true;
  }

  parse(): void {
    this.records = extractGeolocationRecordsFromMinTsv(parseTsv(this.#readText() ?? ''));
  }

  lookupNearestRecord(latitude: number, longitude: number): GeolocationRecord | undefined {
    return findNearestTown(this.records, latitude, longitude);
  }

  lookupEldLocationMetadataRelativeToCity(
    latitude: number,
    longitude: number,
    town = this.lookupNearestRecord(latitude, longitude),
  ): PlaceRelativeToCity | undefined {
    if (!town) return undefined;
    return getELDLocationMetadataRelativeToCity({
      pointLatitude: latitude,
      pointLongitude: longitude,
      cityLatitude: town.lat,
      cityLongitude: town.lng,
      cityString: town.city,
      cityStateString: town.state ?? '',
    });
  }

  /** In the form that logs carry. */
  lookupEldLocationMetadata(latitude: number, longitude: number) {
    const place = this.lookupEldLocationMetadataRelativeToCity(latitude, longitude);
    if (!place) return undefined;
    return {
      nearestCity: { city: place.NearestCity.City, state: place.NearestCity.State },
      metersFromNearestCity: place.MetersFromNearestCity,
      headingFromNearestCity: place.HeadingFromNearestCity,
    };
  }

  /** "3 mi NNE of Springfield, IL", or the empty text. */
  lookup(latitude: number, longitude: number): string {
    const town = this.lookupNearestRecord(latitude, longitude);
    if (!town) return '';
    return getDescriptionOfLocationRelativeToCity(latitude, longitude, town.lat, town.lng, town.city, town.state ?? '');
  }
}
