/** The colours of the two base layers. "Satellite" is the same map in dark earth colours. */

const street = {
  water: '#a9d3e8',
  land: '#e6edd9',
  fields: ['#e6edd9', '#e1ead1', '#ecefdc', '#efeedd', '#dde8cd'],
  woods: '#c9e2bd',
  town: '#ebe7e1',
  house: '#dad3ca',
  street: '#ffffff',
  streetEdge: '#d6d3cb',
  mainRoad: '#fff6cf',
  mainRoadEdge: '#d3c38c',
  highway: '#fbc96b',
  highwayEdge: '#dd9f3c',
  pavement: '#dcdde0',
  marking: '#ffffff',
  hall: '#c3bfbd',
  county: '#cfd3c4',
  state: '#a9a7b0',
  country: '#7c7a86',
  name: '#3b4045',
  faintName: '#858a92',
  halo: 'rgba(255, 255, 255, 0.85)',
};

/**
 * Taken from the street layer, so a colour added there is demanded of the other layer too. The
 * values are plain strings, which leaves each layer its own.
 */
export type Palette = Readonly<typeof street>;

/**
 * `satisfies` checks that no layer lacks a colour, yet keeps the layers' own names as keys; a
 * plain annotation would widen them to any string.
 */
export const palettes = {
  street,
  satellite: {
    water: '#12283c',
    land: '#37462c',
    fields: ['#37462c', '#435032', '#55553a', '#5f583f', '#31432a'],
    woods: '#22361f',
    town: '#4c4e47',
    house: '#74726b',
    street: '#7f7f79',
    streetEdge: '#3c3e39',
    mainRoad: '#a09c88',
    mainRoadEdge: '#4d4c41',
    highway: '#d2ab62',
    highwayEdge: '#5d4f32',
    pavement: '#696a6b',
    marking: '#c5c5c0',
    hall: '#a9abad',
    county: '#4b5840',
    state: '#a3a89c',
    country: '#e0e2da',
    name: '#ffffff',
    faintName: '#cfd3c8',
    halo: 'rgba(0, 0, 0, 0.65)',
  },
} satisfies Record<string, Palette>;

/**
 * "street" or "satellite". The same names stand in the tile addresses, so a layer added above gets
 * its address too.
 */
export type BaseLayer = keyof typeof palettes;
