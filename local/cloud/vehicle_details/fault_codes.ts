/** The faults that an engine reports, in the heavy vehicles' standard or in the cars'. */

import { helpHosts } from '#connection/hosts/deployment_constants.ts';
import { fleetCases, unitId } from '../demo/fleet_devices.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { demoVehicles } from '../demo/vehicles.ts';
import { makeTable } from '../records.ts';

/**
 * `spnId` tells what is affected and `fmiId` in which way it fails, so the same `spnId` can come
 * with different failures.
 */
export interface J1939Code {
  readonly txId: number;
  readonly spnId: number;
  readonly spnDescription?: string;
  readonly dtcDescription?: string;
  readonly fmiId: number;
  readonly fmiText: string;
  readonly occurrenceCount: number;
  readonly hasRepairInstructions?: boolean;
  /**
   * A code lights one lamp; `vehicleCodesOf` gathers those of all the codes of a vehicle.
   */
  readonly lamp: 'stop' | 'warning' | 'protect' | 'emissions';
}

export interface PassengerCode {
  readonly dtcId: number;
  readonly dtcShortCode: string;
  readonly dtcDescription?: string;
}

/**
 * `satisfies` checks each entry against the type, while `as const` keeps the exact keys and
 * values, so a misspelt name in the table below fails to compile.
 */
export const j1939Codes = {
  hotCoolant: {
    txId: 0,
    spnId: 110,
    spnDescription: 'Engine Coolant Temperature',
    fmiId: 16,
    fmiText: 'High - moderate severity',
    occurrenceCount: 3,
    hasRepairInstructions: true,
    lamp: 'warning',
  },
  sootedFilter: {
    txId: 0,
    spnId: 3719,
    spnDescription: 'Diesel Particulate Filter Soot Load',
    dtcDescription: 'Regeneration needed',
    fmiId: 15,
    fmiText: 'High - least severe',
    occurrenceCount: 1,
    lamp: 'emissions',
  },
  lowOilPressure: {
    txId: 0,
    spnId: 100,
    spnDescription: 'Engine Oil Pressure',
    fmiId: 1,
    fmiText: 'Low - most severe',
    occurrenceCount: 2,
    hasRepairInstructions: true,
    lamp: 'stop',
  },
  makersOwn: { txId: 11, spnId: 520_210, fmiId: 2, fmiText: 'Erratic', occurrenceCount: 12, lamp: 'protect' },
} as const satisfies Record<string, J1939Code>;

/**
 * The id is the four digits of the short code read as hexadecimal: P0301 is 0x0301, which is 769.
 */
const passengerCodes = {
  misfire: { dtcId: 0x03_01, dtcShortCode: 'P0301', dtcDescription: 'Cylinder 1 Misfire Detected' },
  makersOwn: { dtcId: 0x16_84, dtcShortCode: 'P1684' },
} as const satisfies Record<string, PassengerCode>;

interface EngineFaults {
  /** The vehicle's. */
  readonly id: number;
  /**
   * Left out for a light vehicle; `vehicleCodesOf` then answers with an empty list.
   */
  readonly j1939?: readonly J1939Code[];
  /** A light vehicle has this list, if only an empty one. */
  readonly passenger?: readonly PassengerCode[];
}

const engineFaults = makeTable<EngineFaults>('engine fault list', () => [
  { id: fleetCases.driving, j1939: [j1939Codes.hotCoolant, j1939Codes.sootedFilter] },
  { id: fleetCases.parked, passenger: [passengerCodes.misfire, passengerCodes.makersOwn] },
  { id: demoVehicles.truck17, j1939: [j1939Codes.sootedFilter] },
  { id: demoVehicles.truck21, j1939: [j1939Codes.lowOilPressure, j1939Codes.makersOwn] },
  { id: demoVehicles.van3, passenger: [passengerCodes.misfire] },
  { id: demoVehicles.van4, passenger: [] },
  ...[110, 125, 140, 155, 170].map((number) => ({ id: unitId(number), j1939: [j1939Codes.hotCoolant] })),
]);

export const repairInstructionsPath = '/repair_instructions/:spnId';

/**
 * A vehicle without an entry comes out like a heavy one without faults: no codes, and all four
 * lamps off.
 */
export function vehicleCodesOf({ id }: Vehicle) {
  const { j1939 = [], passenger } = engineFaults.find(id) ?? {};
  // One code is enough to light its lamp, and several can be lit at once: truck21 has both the
  // stop and the protect lamp on.
  const isOn = (lamp: J1939Code['lamp']) => j1939.some((code) => code.lamp === lamp);
  const lamps = {
    stopIsOn: isOn('stop'),
    warningIsOn: isOn('warning'),
    protectIsOn: isOn('protect'),
    emissionsIsOn: isOn('emissions'),
  };
  // The presence of the passenger list decides, not its length. The empty list of van4 still gives
  // a passenger light, which is off; if the list were left out, the van would get the four lamps
  // of a heavy vehicle.
  return {
    checkEngineLight: passenger ? { passenger: { isOn: passenger.length > 0 } } : { j1939: lamps },
    diagnosticTroubleCodes: { j1939, passenger: passenger ?? [] },
  };
}

/**
 * The address depends on `spnId` alone, so codes that differ only in `fmiId` share their
 * instructions. `hotCoolant` leads to `/repair_instructions/110`, while `sootedFilter`, which
 * lacks the flag, gives undefined.
 */
export function addressOfRepairInstructions({ spnId, hasRepairInstructions }: J1939Code): string | undefined {
  const path = repairInstructionsPath.replace(':spnId', String(spnId));
  return hasRepairInstructions ? `https://${helpHosts.knowledgeBase}${path}` : undefined;
}
