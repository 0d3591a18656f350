/** Devices that need no backend: a few trucks that drive in circles, and one that is parked. */
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { Viewport } from '#fleet/map/map_types.ts';
import { ENGINE_STATE_ON } from '#fleet/map/replay/engine_state_constants.ts';
import type { OverviewDevice } from '#fleet/map/replay/overview_types.ts';
import { VEHICLE_DELAY_BUFFER_MS } from '#fleet/map/replay/replay.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

const CENTER = { latitude: 41.88, longitude: -87.9 };
const SAMPLE_MS = 5 * MILLISECONDS_IN_SECOND;
/**
 * A lap is 120 samples of five seconds, or 3 degrees of the circle per sample.
 */
const LAP_MS = 10 * MILLISECONDS_IN_MINUTE;
const CIRCLE_DEGREES = 0.01;
const CIRCLING_TRUCKS = 3;

/**
 * Also the base of the circling trucks, which override what differs. Its only sample has a fixed
 * time, so it never moves.
 */
export const mockParkedDevice: OverviewDevice = {
  id: 1,
  name: 'Mock truck 1',
  isAsset: false,
  isMoving: false,
  location: [{ ...CENTER, time: jan_2_2019_12pm_Utc, formatted: 'Northlake, IL', ecuOrGpsSpeed: 0 }],
  engineState: [],
  deviceCable: null,
  dashcamGateway: null,
  currentDriver: null,
  trailers: [],
  associatedTractors: { tractors: [] },
};

export function makeMockDevices(nowMs: number): readonly OverviewDevice[] {
  const circling = Array.from({ length: CIRCLING_TRUCKS }, (_, index) => makeCirclingTruck(index + 1, nowMs));
  return [mockParkedDevice, ...circling];
}

export function makeMockViewport(): Viewport {
  // The radius of the outermost circle, 3 × 0.01 = 0.03 degrees, so the viewport just holds all
  // the trucks.
  const reach = CIRCLING_TRUCKS * CIRCLE_DEGREES;
  return {
    northEast: { lat: CENTER.latitude + reach, lng: CENTER.longitude + reach },
    southWest: { lat: CENTER.latitude - reach, lng: CENTER.longitude - reach },
  };
}

function makeCirclingTruck(circle: number, nowMs: number): OverviewDevice {
  // Rounded down to a whole step: 23,400 becomes 20,000. Calls at different times therefore put
  // their samples on the same grid, and overlapping answers agree.
  const newestMs = nowMs - (nowMs % SAMPLE_MS);
  // One more than the number of steps, so that the samples span the whole delay: 30 seconds would
  // need 7.
  const count = VEHICLE_DELAY_BUFFER_MS / SAMPLE_MS + 1;
  const location = Array.from({ length: count }, (_, index) => {
    // Oldest first; the last index gives `newestMs`.
    const time = newestMs - (count - 1 - index) * SAMPLE_MS;
    // Depends on the time alone, so a sample keeps its place in every answer. Adding `circle` in
    // radians keeps the trucks from standing in one line.
    const angle = 2 * Math.PI * ((time % LAP_MS) / LAP_MS) + circle;
    // The speed grows with the circle, since a wider one is driven in the same lap time.
    return {
      time,
      latitude: CENTER.latitude + circle * CIRCLE_DEGREES * Math.cos(angle),
      longitude: CENTER.longitude + circle * CIRCLE_DEGREES * Math.sin(angle),
      formatted: 'Near Northlake, IL',
      ecuOrGpsSpeed: 23 * circle,
    };
  });
  // The parked truck has id 1, so these get 2, 3 and 4.
  const id = mockParkedDevice.id + circle;
  const engineState = [{ time: newestMs, value: ENGINE_STATE_ON }];
  return { ...mockParkedDevice, id, name: `Mock truck ${id}`, isMoving: true, location, engineState };
}
