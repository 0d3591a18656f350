import { greatestBy } from '#core/values/lists.ts';
import { worldGeolocator } from '../../fleet/places.ts';
import type { RoadPosition } from '../../fleet/road_positions.ts';
import { distanceBetween, meterAt, project } from '../../tiles/mercator.ts';
import { townsIn } from '../../tiles/towns.ts';

const KEPT_NAMES = 50_000;
const FARTHEST_TOWN_METERS = 30_000;
/** A search for the nearest town costs as much as a hundred positions, and a trail is asked for again every five seconds. */
const names = new Map<string, string>();

/** "Joliet, IL" */
export function formatPlace({ latitude, longitude }: Pick<RoadPosition, 'latitude' | 'longitude'>): string {
  const [lat, lng] = [toStep(latitude), toStep(longitude)];
  const key = `${lat} ${lng}`;
  const known = names.get(key);
  if (known) return known;
  if (names.size >= KEPT_NAMES) names.clear();
  const town = worldGeolocator().lookupNearestRecord(lat, lng);
  const name = town
    ? [town.city, town.state].filter(Boolean).join(', ')
    : (findTownOnMap(lat, lng) ?? 'Location Unknown');
  names.set(key, name);
  return name;
}

/** The phones' list of towns, from which logs are written, ends with North America. The map's doesn't. */
function findTownOnMap(latitude: number, longitude: number): string | undefined {
  const at = project(latitude, longitude);
  const reach = FARTHEST_TOWN_METERS * meterAt(at[1]);
  const around = { left: at[0] - reach, top: at[1] - reach, right: at[0] + reach, bottom: at[1] + reach };
  return greatestBy([...townsIn(around, 1)], (town) => -distanceBetween(at, town.at))?.name;
}

/** Of some 200 m. */
function toStep(degrees: number): number {
  return Math.round(degrees * 500) / 500;
}
