import type { MapTiles } from '#device/maps/map_surface.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { MapBaseLayer } from '#fleet/map/map_types.ts';

export interface BaseLayerLook extends MapTiles {
  readonly attribution: string;
}

/** Every deployment names its own host of map pictures. */
export function getBaseLayerLook(layer: MapBaseLayer): BaseLayerLook {
  const settings = buildRecord.current;
  return layer === MapBaseLayer.Satellite
    ? { url: settings.satelliteTilesUrl, attribution: settings.satelliteTilesAttribution, groundColor: '#39452f' }
    : { url: settings.streetTilesUrl, attribution: settings.streetTilesAttribution, groundColor: '#e6edd8' };
}
