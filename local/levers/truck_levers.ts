/** What a driver does with his truck, and what goes wrong with its gateway. */

import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import { vehicles } from '../cloud/demo/vehicles.ts';
import type { VehicleReading } from '../fleet/legs.ts';
import { worldGeolocator } from '../fleet/places.ts';
import type { Region } from '../fleet/roads.ts';
import { roadsBehindLines } from '../fleet/roads.ts';
import { SAMPLE_PERIOD_MS } from '../fleet/samples.ts';
import { beginLeg, vehicleReadingAt } from '../fleet/simulation.ts';
import type { GatewaySettings, VehicleGateway } from '../gateway/gateway_settings.ts';
import { assertGatewaySettings, changeGateway, gatewayOf } from '../gateway/gateway_settings.ts';
import { worldNowMs } from '../world_clock.ts';
import { clockLevers } from './clock_levers.ts';

interface OfTruck {
  readonly vehicleId: number;
}

export interface TruckReport extends VehicleReading {
  readonly name: string;
  /** "3 mi NNE of Springfield, IL"; empty far from any town. */
  readonly place: string;
  readonly gateway: VehicleGateway;
}

const CRUISING_MPH = 55;
const TOP_MPH = 120;

export const truckLevers = {
  readTruck({ vehicleId }: OfTruck): TruckReport {
    const reading = vehicleReadingAt(vehicleId, worldNowMs());
    const place = worldGeolocator().lookup(reading.latitude, reading.longitude);
    return { ...reading, name: vehicles.get(vehicleId).name, place, gateway: gatewayOf(vehicleId) };
  },

  /** Without its engine it stands. */
  switchEngine: ({ vehicleId, isOn }: OfTruck & { isOn: boolean }) =>
    beginLeg(vehicleId, isOn ? { isEngineOn: true } : { isEngineOn: false, speedMph: 0 }),

  /** Starts the engine too. The next sample shows it, within five seconds. */
  driveTruck({ vehicleId, speedMph = CRUISING_MPH }: OfTruck & { speedMph?: number }) {
    if (!(speedMph > 0 && speedMph <= TOP_MPH)) throw new Error(`No truck drives ${speedMph} miles an hour`);
    beginLeg(vehicleId, { isEngineOn: true, speedMph });
  },

  stopTruck: ({ vehicleId }: OfTruck) => beginLeg(vehicleId, { speedMph: 0 }),

  /** Stops, and lets as much time pass as it takes for that to count as a stop. */
  async standFiveMinutes({ vehicleId }: OfTruck) {
    beginLeg(vehicleId, { speedMph: 0 });
    // From the first sample of the standstill to one five minutes later.
    await clockLevers.moveClock({ byMs: STOP_MS + 2 * SAMPLE_PERIOD_MS });
  },

  /** Saves the hours of the way there: the truck is set down just behind the line, and drives on. */
  crossInto({ vehicleId, region }: OfTruck & { region: Region }) {
    if (!Object.hasOwn(roadsBehindLines, region)) throw new Error(`No road leads to "${region}"`);
    beginLeg(vehicleId, { isEngineOn: true, speedMph: CRUISING_MPH, roadId: roadsBehindLines[region], roadMeters: 0 });
  },

  setGateway({ vehicleId, ...settings }: OfTruck & Partial<GatewaySettings>) {
    assertGatewaySettings(settings);
    changeGateway(vehicleId, settings);
  },
};
