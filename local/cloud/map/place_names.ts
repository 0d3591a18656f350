import { worldGeolocator } from '../../fleet/places.ts';
import type { RoadPosition } from '../../fleet/road_positions.ts';

const KEPT_NAMES = 50_000;
/** A search for the nearest town costs as much as a hundred positions, and a trail is asked for again every five seconds. */
const names = new Map<string, string>();

/** "Joliet, IL" */
export function formatPlace({ latitude, longitude }: RoadPosition): string {
  const [lat, lng] = [toStep(latitude), toStep(longitude)];
  const key = `${lat} ${lng}`;
  const known = names.get(key);
  if (known) return known;
  if (names.size >= KEPT_NAMES) names.clear();
  const town = worldGeolocator().lookupNearestRecord(lat, lng);
  const name = town ? [town.city, town.state].filter(Boolean).join(', ') : 'Location Unknown';
  names.set(key, name);
  return name;
}

/** Of some 200 m. */
function toStep(degrees: number): number {
  return Math.round(degrees * 500) / 500;
}
