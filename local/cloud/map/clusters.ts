/** What a map shows of a fleet: the devices in its viewport, those that stand too close as one count. */
import Supercluster from 'supercluster';
import type { VehicleReading } from '../../fleet/legs.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { engineActivityOf } from './reports.ts';

export interface LatLng {
  readonly lat: number;
  readonly lng: number;
}

export interface Viewport {
  readonly northEast: LatLng;
  readonly southWest: LatLng;
}

export interface LocatedDevice {
  readonly device: Vehicle;
  readonly report: VehicleReading;
}

export interface ClusterOptions {
  readonly viewPort: Viewport;
  /** At 0 the viewport is as wide as the world; each level halves it. */
  readonly zoomLevel: number;
  readonly noClusters: boolean;
  readonly minClusterSize: number;
  /** Fewer in the viewport are all shown singly. */
  readonly minNumDevicesToCluster: number;
}

/** From here on a yard fills the screen, and must be opened however full it is. */
const STREET_ZOOM_LEVEL = 13;
/** Of the viewport's width. Small enough that the flight to a cluster's box always reaches the next level. */
const CLUSTER_RADIUS = { radius: 1, extent: 7 };

/** Each group is a cluster, or one device. The clusters come first. */
export function groupOnScreen(
  located: readonly LocatedDevice[],
  { viewPort, zoomLevel, noClusters, minClusterSize, minNumDevicesToCluster }: ClusterOptions,
): readonly (readonly LocatedDevice[])[] {
  const onScreen = located.filter(({ report }) => isInside(report, viewPort));
  if (noClusters || zoomLevel >= STREET_ZOOM_LEVEL || onScreen.length < minNumDevicesToCluster) {
    return onScreen.map((single) => [single]);
  }
  const zoom = Math.max(0, zoomLevel);
  const minPoints = Math.max(2, minClusterSize);
  const index = new Supercluster<LocatedDevice>({ ...CLUSTER_RADIUS, minZoom: zoom, maxZoom: zoom, minPoints }).load(
    onScreen.map((properties) => ({
      type: 'Feature',
      properties,
      geometry: { type: 'Point', coordinates: [properties.report.longitude, properties.report.latitude] },
    })),
  );
  return index
    .getClusters([-180, -90, 180, 90], zoom)
    .map(({ properties }) =>
      'cluster_id' in properties
        ? index.getLeaves(properties.cluster_id, Infinity).map((leaf) => leaf.properties)
        : [properties],
    )
    .sort((a, b) => b.length - a.length);
}

/** A viewport may reach over the 180th meridian, with its edges wrapped or not. */
function isInside({ latitude, longitude }: VehicleReading, { northEast, southWest }: Viewport): boolean {
  const eastOfEdge = (lng: number) => (((lng - southWest.lng) % 360) + 360) % 360;
  const isWholeWorld = northEast.lng - southWest.lng >= 360;
  return (
    latitude >= southWest.lat &&
    latitude <= northEast.lat &&
    (isWholeWorld || eastOfEdge(longitude) <= eastOfEdge(northEast.lng))
  );
}

/** Of at least one device. */
export function viewportAround(located: readonly LocatedDevice[]): Viewport {
  const lats = located.map(({ report }) => report.latitude);
  const lngs = located.map(({ report }) => report.longitude);
  return {
    northEast: { lat: Math.max(...lats), lng: Math.max(...lngs) },
    southWest: { lat: Math.min(...lats), lng: Math.min(...lngs) },
  };
}

const vehicleCounts = { on: 'movingVehicles', idle: 'idleVehicles', off: 'offVehicles' } as const;

export function describeCluster(members: readonly LocatedDevice[]) {
  const stats = { movingVehicles: 0, idleVehicles: 0, offVehicles: 0, cableOnAssets: 0, cableOffAssets: 0 };
  const latLng = { lat: 0, lng: 0 };
  for (const { device, report } of members) {
    // An asset has power while its tractor's engine runs.
    const assetCount = report.isEngineOn ? 'cableOnAssets' : 'cableOffAssets';
    stats[device.kind === 'vehicle' ? vehicleCounts[engineActivityOf(report)] : assetCount] += 1;
    latLng.lat += report.latitude / members.length;
    latLng.lng += report.longitude / members.length;
  }
  return { stats, latLng, viewport: viewportAround(members) };
}
