// The package has no types.
declare module 'd3-geo-projection' {
  import type { GeoProjection } from 'd3-geo';
  import type { GeoJSON } from 'geojson';

  export function geoProject(shapes: GeoJSON, projection: GeoProjection): GeoJSON;
}
