/** The bulk of the two big fleets: trucks that keep a timetable, their trailers, and what stands about in the yards. */
import { endsOf, highwaysFrom } from '../../fleet/highway_courses.ts';
import type { YardId } from '../../fleet/highways.ts';
import { yards } from '../../fleet/highways.ts';
import type { Timetable } from '../../fleet/timetables.ts';
import { seededRandom } from '../../seeded_random.ts';
import { haulage, largeFleet } from './organizations.ts';
import type { Vehicle } from './vehicles.ts';

const FIRST_ID = 212_014_918_500_000;
export const FIRST_ID_OF_LARGE_FLEET = 212_014_918_600_000;
export const LARGE_FLEET_SIZE = 5000;

/** The haulier's "Unit 101" to "Unit 190". */
export const UNIT_COUNT = 90;

export function unitId(number: number): number {
  return FIRST_ID + number;
}

/** Units to try something with, as they are at the world's first start. Each stays so for half an hour at least. */
export const fleetCases = {
  /** Half an hour out of Chicago, with "Trailer 201". */
  driving: unitId(101),
  /** At its customer's. */
  idling: unitId(102),
  /** Back in its yard, for the night. */
  parked: unitId(103),
  /** Has driven 10 hours 40 minutes, and drives on. */
  nearLimit: unitId(104),
  /** Has driven 11 hours 20 minutes, and drives on. */
  overLimit: unitId(105),
  /** On its way from Toronto, and never leaves Ontario. */
  inCanada: unitId(106),
  neverReported: unitId(189),
  /** Last heard of three days ago. */
  silent: unitId(190),
  attachedTrailer: unitId(201),
  looseTrailer: unitId(240),
} as const;

const caseTimetables: Readonly<Record<number, Partial<Timetable>>> = {
  [fleetCases.driving]: { roadId: 'chicago-stLouis', shiftBegunMinutes: 50 },
  [fleetCases.idling]: { roadId: 'chicago-desMoines', shiftBegunMinutes: 224, speedMph: 58 },
  [fleetCases.parked]: { roadId: 'chicago-indianapolis', shiftBegunMinutes: 720 },
  // 105 minutes of a shift lie before its last drive without being driven.
  [fleetCases.nearLimit]: { roadId: 'chicago-desMoines', shiftBegunMinutes: 745, heldUpDriveMinutes: 170 },
  [fleetCases.overLimit]: { roadId: 'indianapolis-stLouis', shiftBegunMinutes: 785, heldUpDriveMinutes: 180 },
  [fleetCases.inCanada]: { roadId: 'toronto-columbus', shiftBegunMinutes: 60 },
};

/** The yards to which the units belong, in turn. Chicago comes most often, and so is the biggest. */
const haulageYards: readonly YardId[] = [
  'chicago',
  'milwaukee',
  'indianapolis',
  'chicago',
  'stLouis',
  'desMoines',
  'chicago',
  'indianapolis',
  'milwaukee',
  'toronto',
];

/** Undefined for vehicles that stand in their organization's own yard. */
export function yardOf({ timetable, parking }: Vehicle): YardId | undefined {
  const roadId = (timetable ?? parking)?.roadId;
  return roadId && endsOf(roadId)[0];
}

/** 142, which are 150 with the trucks that the levers drive. */
export function makeHaulageFleet(): readonly Vehicle[] {
  const make = (name: string, number: number) => makeDevice(haulage, FIRST_ID, name, number, haulageYards);
  const units = numbers(101, UNIT_COUNT).map((number) => asTruck(make('Unit', number), number));
  return [
    ...units.map(withCase),
    ...numbers(201, 40).map((number, at) => asTrailer(make('Trailer', number), at < 30 ? units[2 * at] : undefined)),
    ...numbers(301, 8).map((number): Vehicle => ({ ...make('Container', number), kind: 'unpowered' })),
    ...numbers(401, 4).map((number): Vehicle => ({ ...make('Generator', number), kind: 'equipment' })),
  ];
}

export function makeLargeFleet(): readonly Vehicle[] {
  const yardIds = Object.keys(yards) as YardId[];
  const make = (name: string, number: number) => makeDevice(largeFleet, FIRST_ID_OF_LARGE_FLEET, name, number, yardIds);
  const trailerCount = LARGE_FLEET_SIZE / 10;
  return [
    ...numbers(1001, LARGE_FLEET_SIZE - trailerCount).map((number) => asTruck(make('Rig', number), number)),
    ...numbers(7001, trailerCount).map((number) => asTrailer(make('Trailer', number), undefined)),
  ];
}

type ParkedDevice = Vehicle & Required<Pick<Vehicle, 'parking'>>;

const GOLDEN_RATIO = 0.618_033_988_75;
const MINUTES_IN_DAY = 24 * 60;
const roadsByYard = new Map<YardId, ReturnType<typeof highwaysFrom>>();

function makeDevice(
  organizationId: number,
  firstId: number,
  name: string,
  number: number,
  yardIds: readonly YardId[],
): ParkedDevice {
  const yardId = yardIds[number % yardIds.length] ?? 'chicago';
  const roadIds = roadsByYard.get(yardId) ?? highwaysFrom(yardId);
  roadsByYard.set(yardId, roadIds);
  const digits = String(number).padStart(6, '0');
  return {
    id: firstId + number,
    name: `${name} ${number}`,
    kind: 'vehicle',
    serial: `GFLT-${digits.slice(0, 3)}-${digits.slice(3)}`,
    vin: '',
    organizationId,
    // Multiples of the golden ratio keep apart, however many there are.
    parking: { roadId: seededRandom(number).pick(roadIds), space: (number * GOLDEN_RATIO) % 1 },
  };
}

function asTruck({ parking, ...device }: ParkedDevice, number: number): Vehicle {
  const random = seededRandom(7 * number);
  // Two in three are at work when the world begins.
  const shiftBegunMinutes = random.integer(0, number % 3 ? 480 : MINUTES_IN_DAY - 1);
  return {
    ...device,
    vin: makeVin(number),
    hasDashcam: number % 4 !== 3,
    timetable: {
      ...parking,
      shiftBegunMinutes,
      firstFreeDay: random.integer(1, 5),
      speedMph: random.integer(54, 64),
      ...caseTimetables[device.id],
    },
  };
}

function withCase(unit: Vehicle): Vehicle {
  const { timetable, ...parked } = unit;
  if (!timetable) return unit;
  const parking = { roadId: timetable.roadId, space: timetable.space };
  if (unit.id === fleetCases.neverReported) return { ...parked, parking, hasNeverReported: true };
  return unit.id === fleetCases.silent ? { ...parked, parking, silentForDays: 3 } : unit;
}

function asTrailer(device: ParkedDevice, tractor: Vehicle | undefined): Vehicle {
  if (!tractor?.timetable) return { ...device, kind: 'trailer' };
  const parking = { ...device.parking, roadId: tractor.timetable.roadId };
  return { ...device, kind: 'trailer', parking, tractorId: tractor.id };
}

const vinWeightsOfNumber = [7, 6, 5, 4, 3, 2];
/** What the letters of "1KVAHHDR_RM" add to the check digit's sum. */
const VIN_SUM_OF_LETTERS = 1 * 8 + 2 * 7 + 5 * 6 + 1 * 5 + 8 * 4 + 8 * 3 + 4 * 2 + 9 * 10 + 9 * 9 + 4 * 8;

function makeVin(number: number): string {
  const digits = String(number).padStart(6, '0');
  const sum = vinWeightsOfNumber.reduce((total, weight, at) => total + weight * Number(digits[at]), VIN_SUM_OF_LETTERS);
  return `1KVAHHDR${'0123456789X'[sum % 11]}RM${digits}`;
}

function numbers(first: number, count: number): readonly number[] {
  return Array.from({ length: count }, (_, at) => first + at);
}
