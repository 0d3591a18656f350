import type { BuildRecord } from '#device/system/build_record.ts';
import { MAP_CREDIT, tileAddressOf } from './picture_addresses.ts';

/** Public, like the real service's: it names a project, and opens nothing. */
export const staticMapsKey = 'local_static-maps_0a1b2c3d4e5f607182930';

/** With these settings a phone's maps are painted here. */
export const localMapSettings = {
  streetTilesUrl: tileAddressOf('street'),
  satelliteTilesUrl: tileAddressOf('satellite'),
  streetTilesAttribution: MAP_CREDIT,
  satelliteTilesAttribution: MAP_CREDIT,
  staticMapsKey,
} satisfies Partial<BuildRecord>;
