/** The vehicles that the maker knows by their VIN, and the cables that have fitted them. */
import type { CablePair } from '#fleet/installer/cables/cable_constants.ts';
import { CableReturnType, TR90_PRODUCT_ID } from '#fleet/installer/cables/cable_constants.ts';
import type { VehiclePapers } from '../equipment/vehicle_papers.ts';

/**
 * Answers which cables may fit a vehicle, from fixed tables that stand in for a maker's data.
 * lookUpCables passes the VIN to findKnownVehicle, which compares model codes, and then flattens
 * each fitting cable into one candidate with a single SKU. A VIN of unknown model gives an empty
 * list, whereas a known vehicle without cables gives one entry whose own cable list is empty.
 */
export const demoVins = {
  plainCable: '1KVAHHDR4RL552234',
  van: '1KVBVANE7RL663345',
  rp1226: '1KVCRPXK5RL774456',
  ninePinJ1708: '1KVDAGED3TL885567',
  noCable: '1KVEELEC9RL996678',
  noVehicle: '9ZZZZZZZ2ZZ223344',
} as const;

interface KnownCable {
  readonly cableId: number;
  readonly skus: CablePair;
  readonly returnType: number;
}

const { plain, rp1226, ninePinJ1708 } = CableReturnType;

/**
 * A cableId is not unique here: j1939 and rp1226 share 1 and differ by returnType, as do j1708 and
 * ninePinJ1708 with 3.
 */
const cables = {
  j1939: { cableId: 1, skus: { older: 'WRH-TR-MTQ-Q5', newer: 'WRH-TR-NTQ' }, returnType: plain },
  j1708: { cableId: 3, skus: { older: 'WRH-TR-MTW', newer: 'WRH-TR-NTW' }, returnType: plain },
  obd: { cableId: 4, skus: { older: 'WRH-TR-MPX-Q6', newer: 'WRH-TR-NPX-Q6' }, returnType: plain },
  rp1226: { cableId: 1, skus: { older: 'WRH-TR-MSU', newer: 'WRH-TR-NSU' }, returnType: rp1226 },
  ninePinJ1708: { cableId: 3, skus: { older: 'WRH-TR-MTW-4K', newer: 'WRH-TR-NTQ' }, returnType: ninePinJ1708 },
} as const satisfies Record<string, KnownCable>;

interface KnownVehicle {
  readonly info: VehiclePapers['vehicleInfo'];
  /**
   * The probabilities of a list that isn't empty add up to 1.
   */
  readonly fits: readonly (readonly [cable: KnownCable, probability: number])[];
}

/** The first eight characters of a VIN name the maker and the model. */
const MODEL_CODE_LENGTH = 8;

const knownVehicles: readonly (readonly [vin: string, vehicle: KnownVehicle])[] = [
  [
    demoVins.plainCable,
    {
      info: { make: 'Corvid', model: 'Longhaul 680', year: 2022 },
      fits: [
        [cables.j1708, 0.1],
        [cables.j1939, 0.9],
      ],
    },
  ],
  [demoVins.van, { info: { make: 'Corvid', model: 'Courier', year: 2021 }, fits: [[cables.obd, 1]] }],
  [
    demoVins.rp1226,
    {
      info: { make: 'Brightline', model: 'Ridge 9', year: 2023 },
      fits: [
        [cables.rp1226, 0.7],
        [cables.j1939, 0.3],
      ],
    },
  ],
  [
    demoVins.ninePinJ1708,
    { info: { make: 'Tamarack', model: 'Classic', year: 1996 }, fits: [[cables.ninePinJ1708, 1]] },
  ],
  [demoVins.noCable, { info: { make: 'Brightline', model: 'Volt E', year: 2024 }, fits: [] }],
];

export function findKnownVehicle(vin: string): KnownVehicle | undefined {
  // Only the given VIN is put in upper case, because the samples already are. '1kvbvane' with any
  // ending finds the van, while fewer than eight characters match nothing.
  const modelCode = vin.slice(0, MODEL_CODE_LENGTH).toUpperCase();
  return knownVehicles.find(([sample]) => sample.slice(0, MODEL_CODE_LENGTH) === modelCode)?.[1];
}

/** One vehicle or none, with its cables in the series of that gateway. */
export function lookUpCables(vin: string, productId: number) {
  const vehicle = findKnownVehicle(vin);
  if (!vehicle) return [];
  // Taking skus out keeps both series out of the answer. The order of fits stays, so the first
  // candidate need not be the likeliest: plainCable yields 0.1 before 0.9.
  const candidates = vehicle.fits.map(([{ skus, ...cable }, probability]) => ({
    ...cable,
    cableSku: productId === TR90_PRODUCT_ID ? skus.newer : skus.older,
    probability,
  }));
  return [{ ...vehicle.info, cables: candidates }];
}
