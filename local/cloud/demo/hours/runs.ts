/** The day runs of the demo's drivers: from the terminal through a town to the customer, and back the same way. */

export interface RunTown {
  readonly city: string;
  readonly state: string;
  /**
   * Decimal degrees; longitudes in North America are negative.
   */
  readonly lat: number;
  readonly lng: number;
}

/**
 * The terminal, the town between and the customer correspond to stops 0, 1 and 2 of a `Step`.
 */
export interface Terminal {
  readonly town: RunTown;
  /**
   * A run is a fixed pair in the order of the way out. The way back isn't listed, since it passes
   * the same town.
   */
  readonly runs: readonly (readonly [via: RunTown, customer: RunTown])[];
}

/**
 * Latitude comes before longitude. Both are plain numbers, so the compiler wouldn't notice if they
 * were swapped.
 */
const town = (city: string, state: string, lat: number, lng: number): RunTown => ({ city, state, lat, lng });

/**
 * The five customers are in five different states. `tollRoadRun` takes its town from here, so this
 * constant must be defined before it.
 */
export const jolietTerminal: Terminal = {
  town: town('Joliet', 'IL', 41.525, -88.082),
  runs: [
    [town('Bloomington', 'IL', 40.484, -88.994), town('Springfield', 'IL', 39.802, -89.644)],
    [town('Lafayette', 'IN', 40.417, -86.875), town('Indianapolis', 'IN', 39.768, -86.158)],
    [town('Rockford', 'IL', 42.271, -89.094), town('Madison', 'WI', 43.073, -89.401)],
    [town('Geneseo', 'IL', 41.448, -90.154), town('Iowa City', 'IA', 41.661, -91.53)],
    [town('Benton Harbor', 'MI', 42.117, -86.454), town('Grand Rapids', 'MI', 42.963, -85.668)],
  ],
};

/**
 * These runs stay within Ontario; the one that crosses the border is kept apart in
 * `mississaugaBorderRun`, which shares this town.
 */
export const mississaugaTerminal: Terminal = {
  town: town('Mississauga', 'ON', 43.579, -79.658),
  runs: [
    [town('Cobourg', 'ON', 43.96, -78.165), town('Kingston', 'ON', 44.23, -76.481)],
    [town('London', 'ON', 42.983, -81.233), town('Sarnia', 'ON', 42.979, -82.404)],
    [town('Orillia', 'ON', 44.609, -79.421), town('North Bay', 'ON', 46.317, -79.466)],
  ],
};

/**
 * Both runs stay within Oregon.
 */
export const bendTerminal: Terminal = {
  town: town('Bend', 'OR', 44.058, -121.315),
  runs: [
    [town('Madras', 'OR', 44.633, -121.129), town('Portland', 'OR', 45.523, -122.676)],
    [town('Sweet Home', 'OR', 44.398, -122.736), town('Eugene', 'OR', 44.052, -123.087)],
  ],
};

/** Along the stops of the live route. */
export const tollRoadRun: Terminal = {
  town: jolietTerminal.town,
  runs: [[town('Gary', 'IN', 41.593, -87.346), town('South Bend', 'IN', 41.676, -86.252)]],
};

/** Into the United States and back. */
export const mississaugaBorderRun: Terminal = {
  town: mississaugaTerminal.town,
  runs: [[town('Fort Erie', 'ON', 42.902, -78.972), town('Rochester', 'NY', 43.155, -77.616)]],
};
