/** The long-distance roads between the big fleets' yards, roughly where the real ones run. */

export type RoadPoint = readonly [latitude: number, longitude: number];

/** Each at the edge of its city: where its lane begins. */
export const yards = {
  atlanta: [33.655, -84.29],
  chicago: [41.735, -87.93],
  columbus: [39.985, -83.16],
  dallas: [32.655, -96.72],
  denver: [39.765, -104.76],
  desMoines: [41.665, -93.52],
  harrisburg: [40.325, -76.79],
  houston: [29.905, -95.3],
  indianapolis: [39.865, -86.29],
  kansasCity: [39.165, -94.49],
  losAngeles: [34.045, -117.55],
  memphis: [35.025, -89.87],
  milwaukee: [42.925, -88.01],
  minneapolis: [44.835, -93.12],
  nashville: [36.065, -86.64],
  oklahomaCity: [35.435, -97.68],
  phoenix: [33.435, -112.22],
  sacramento: [38.645, -121.47],
  saltLakeCity: [40.745, -112.0],
  stLouis: [38.755, -90.03],
  toronto: [43.715, -79.66],
} as const satisfies Record<string, RoadPoint>;

/**
 * A new yard widens this type by itself, and the keys of `highways` are checked against it, so a
 * misspelt yard does not compile. Keep hyphens out of yard names, because highway ids are taken
 * apart at the hyphen. List a highway in one direction; the other is derived by reversing its
 * course. Its numbers must stay in pairs, in the order of travel from the first yard to the
 * second, without the yards themselves, which are added later. How many numbers there are also
 * seeds the bends, so adding a point changes the seed for the whole road.
 */
export type YardId = keyof typeof yards;

/** The points between two yards, as latitude and longitude in turn. Each is driven both ways. */
export const highways = {
  'chicago-desMoines': [41.78, -88.25, 41.9, -88.75, 41.81, -89.47, 41.6, -90.3, 41.7, -91.5, 41.71, -92.72],
  'chicago-indianapolis': [41.57, -87.8, 41.55, -87.33, 41.1, -87.26, 40.75, -87.12, 40.43, -86.82, 40.04, -86.49],
  'chicago-milwaukee': [41.95, -87.96, 42.2, -87.92, 42.55, -87.96],
  'chicago-stLouis': [41.6, -88.18, 41.1, -88.45, 40.52, -89.03, 40.15, -89.42, 39.78, -89.59, 39.18, -89.67],
  'columbus-harrisburg': [39.94, -82.9, 39.95, -82.0, 40.06, -80.7, 40.2, -79.6, 40.0, -78.25, 40.22, -77.2],
  'dallas-houston': [32.1, -96.45, 31.46, -96.08, 30.72, -95.57, 30.3, -95.46],
  'dallas-memphis': [32.9, -96.46, 33.12, -95.6, 33.47, -94.07, 34.16, -93.07, 34.77, -92.26, 35.16, -90.2],
  'denver-kansasCity': [39.72, -104.2, 39.27, -103.68, 39.33, -101.7, 38.9, -99.3, 38.87, -97.6, 39.05, -95.7],
  'denver-saltLakeCity': [40.2, -104.9, 41.1, -104.87, 41.3, -105.6, 41.78, -107.2, 41.58, -109.2, 41.26, -110.96],
  'desMoines-kansasCity': [41.5, -93.78, 41.03, -93.8, 40.26, -94.01, 39.74, -94.23],
  'desMoines-minneapolis': [42.02, -93.57, 43.14, -93.35, 43.66, -93.32, 44.3, -93.29],
  'indianapolis-columbus': [39.92, -86.1, 39.82, -85.77, 39.86, -84.9, 39.87, -84.19, 39.9, -83.8],
  'indianapolis-nashville': [39.7, -86.2, 39.2, -85.96, 38.25, -85.73, 37.7, -85.83, 36.95, -86.41, 36.3, -86.71],
  'indianapolis-stLouis': [39.66, -86.4, 39.43, -87.4, 39.13, -88.56, 38.97, -89.12],
  'kansasCity-oklahomaCity': [38.85, -94.82, 38.42, -96.18, 37.68, -97.25, 36.8, -97.34, 35.65, -97.43],
  'losAngeles-phoenix': [34.05, -117.2, 33.92, -116.8, 33.7, -116.15, 33.61, -114.6, 33.5, -112.94],
  'losAngeles-sacramento': [34.15, -118.1, 34.42, -118.58, 34.95, -118.93, 36.25, -120.25, 37.7, -121.33],
  'memphis-nashville': [35.22, -89.75, 35.66, -88.83, 35.88, -87.8, 36.07, -87.0],
  'milwaukee-minneapolis': [43.05, -88.25, 43.11, -89.28, 43.6, -89.8, 44.0, -90.5, 44.78, -91.5, 44.96, -92.75],
  'nashville-atlanta': [35.82, -86.4, 35.22, -85.83, 35.0, -85.25, 34.5, -84.92, 33.92, -84.48],
  'oklahomaCity-dallas': [35.2, -97.49, 34.18, -97.17, 33.22, -97.16, 32.85, -96.88],
  'sacramento-saltLakeCity': [
    38.9, -121.07, 39.33, -120.2, 39.54, -119.78, 40.97, -117.74, 40.84, -115.76, 40.7, -112.6,
  ],
  'stLouis-kansasCity': [38.78, -90.5, 38.82, -91.14, 38.97, -92.33, 39.0, -93.96],
  'stLouis-memphis': [38.45, -90.38, 37.9, -90.1, 37.3, -89.6, 36.2, -89.72, 35.2, -90.21],
  'toronto-columbus': [
    43.42, -80.3, 42.93, -81.23, 42.42, -82.15, 42.26, -83.0, 42.1, -83.3, 41.55, -83.62, 40.8, -83.3,
  ],
} as const satisfies Partial<Record<`${YardId}-${YardId}`, readonly number[]>>;
